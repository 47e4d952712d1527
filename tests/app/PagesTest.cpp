#include "Player.h"

#include "ui/GeneralFunctionsManager.h"

namespace {

void OpenMark(MasterManager& MM, int mark, BigDouble owned, int bought) {
    MM.MKUnlockedBool[mark] = MM.MKFirstUnlockStat[mark] = true;
    MM.MKFirstTimeUnlocked[mark] = "2191-04-30 - 18:00";
    MM.QuorbGeneratorsMKAllTime[mark] = owned;
    MM.QuorbGeneratorsMK[mark] = owned;
    MM.QuorbGeneratorsMKManual[mark] = MM.QuorbGeneratorsMKLevel[mark] = bought;
    if (mark >= 4)
        MM.LMLevel[LMPosition(mark)] = 1;
}

void New(MasterManager&) {}

void Middle(MasterManager& MM) {
    MM.PlayerLevel = 12;
    MM.CurrentXP = 7.31e8;
    MM.GoalXP = 1.25e9;
    MM.AvailableLPLevels = 3;
    MM.CurrentSpendLPLevels = 4;
    MM.LPBonusLevel[1] = 8;
    MM.ShipUnlocked[2] = MM.ShipFirstUnlockStat[2] = true;
    MM.PlayTimeInSeconds = 97'654;
    MM.TicksAllTime = MM.TicksThisLoop = 12'207;
    MM.QuorbsAllTime = 9.16e9;
    MM.Diamonds = 1250;
    MM.AdTokens = 340;
    MM.Quorbs = 4.82e8;
    OpenMark(MM, 1, 1.42e6, 72);
    OpenMark(MM, 2, 38204, 46);
    OpenMark(MM, 3, 412, 31);
    OpenMark(MM, 4, 9, 16);
    MM.MKGenIsMinimized[3] = true;
    MM.LMLevel[LMPosition(5)] = 1;
    for (int upgrade = 1; upgrade <= 6; ++upgrade)
        MM.TULevel[upgrade] = 21 - 3 * upgrade;
}

void Largest(MasterManager& MM) {
    MM.Username = "WWWWWWWWWWWWWWWWWWWWWWWW";
    MM.PlayerLevel = 1284;
    MM.CurrentXP = BigDouble::FromParts(8.88, 123456);
    MM.GoalXP = BigDouble::FromParts(9.99, 123456);
    MM.AvailableLPLevels = 1284;
    MM.CurrentSpendLPLevels = 9;
    MM.LPMultiplierFlatAmount = 12345;
    MM.LPBonusLevel[1] = MM.LPBonusLevel[2] = MM.LPBonusLevel[3] = 12345;
    for (int ship = 1; ship <= 8; ++ship)
        MM.ShipUnlocked[ship] = MM.ShipFirstUnlockStat[ship] = true;
    MM.PlayTimeInSeconds = 35'999'999;
    MM.TicksAllTime = MM.QuorbsAllTime = BigDouble::FromParts(1, 1234);
    MM.Diamonds = 1234567;
    MM.AdTokens = 99999;
    MM.Quorbs = BigDouble::FromParts(1, 1234);
    for (int mark = 1; mark <= 8; ++mark) {
        OpenMark(MM, mark, mark % 2 ? 999.99e15 : BigDouble::FromParts(1, 1234), 1250 * mark);
        MM.TULevel[2 * mark - 1] = MM.TULevel[2 * mark] = 1888;
    }
    MM.MKGenIsMinimized[4] = MM.MKGenIsMinimized[5] = true;
}

// Ship 1 with a crew that is complete, and the money to evolve.
void Evolvable(MasterManager& MM) {
    Middle(MM);
    MM.Quorbs = BigDouble::FromParts(4.8, 190);
    MM.ShipUnlocked[1] = MM.ShipFirstUnlockStat[1] = true;
    MM.ShipEvoLevel[1] = 2;
    MM.ShipCrewLevel[1] = 100;
    MM.ShipCrewLevel[2] = 14;
    MM.ShipEvoLevel[2] = 1;
    MM.ShipRank[1] = 31;
    MM.ShipRankPoints[1] = 4;
    MM.ShipRankProgress[1] = 71;
    for (int install = 1; install <= 6; ++install)
        MM.InstallLevel[1][install] = 10 - 2 * install + install / 6 * 4;
}

void Grown(MasterManager& MM) {
    Evolvable(MM);
    MM.Quorbs = 3.1e8;
    MM.ShipCrewLevel[1] = 48;
    MM.ShipRankPoints[1] = 1;
}

void LastStage(MasterManager& MM) {
    Evolvable(MM);
    MM.ShipEvoLevel[1] = 7;
    MM.ShipCrewLevel[1] = 1234;
}

void NewShip(MasterManager& MM) {
    MM.PlayerLevel = 1;
    MM.Quorbs = 4200;
    MM.ShipUnlocked[1] = MM.ShipFirstUnlockStat[1] = true;
    MM.ShipCrewLevel[1] = 1;
}

void LargestFleet(MasterManager& MM) {
    Largest(MM);
    for (int ship = 1; ship <= treeCount; ++ship) {
        MM.ShipEvoLevel[ship] = startShips[ship].maxEvo - 1;
        MM.ShipCrewLevel[ship] = 9999;
        MM.ShipRank[ship] = MM.ShipRankPoints[ship] = 123456;
        MM.ShipRankProgress[ship] = BigDouble::FromParts(8.88, 123456);
        for (int install = 1; install <= installCount; ++install)
            MM.InstallLevel[ship][install] = startInstalls[ship][install].maxLevel;
    }
}

void Title(Game&) {}

auto GoTo(Place place) {
    return [=](Game& game) { game.navigationManager.Open(place); };
}

// What Pim has to say, with his sentence complete.
auto Listen(DialogueManager::Tutorial tutorial, const std::function<void(Game&)>& open) {
    return [=](Game& game) {
        open(game);
        game.state.TutorialDisabled = false;
        game.dialogueManager.Begin(tutorial);
    };
}

void Home(Game& game) {
    game.Tap("StartGameSetter.StartButton");
}

auto Open(const std::string& place) {
    return [=](Game& game) {
        Home(game);
        game.Tap("NavigationManager.Open" + place);
    };
}

auto Fleet(int ship, const std::string& page = "") {
    return [=](Game& game) {
        Open("Fleet")(game);
        for (int step = 1; step < shipCount; ++step)
            game.Tap("FleetManager.PreviousShipButton");
        for (int step = 1; step < ship; ++step)
            game.Tap("FleetManager.NextShipButton");
        if (!page.empty())
            game.Tap("NavigationManager.Open" + page);
    };
}

void FirstShip(Game& game) {
    game.state.ShipIntroDone = false;
    game.navigationManager.Open("Fleet");
}

void Construct(Game& game) {
    game.state.ShipUnlocked[2] = game.state.ShipFirstUnlockStat[2] = false;
    game.state.Quorbs = 1e5;
    Fleet(2)(game);
    game.fleetManager.UnlockShip(2);
}

void Evolve(Game& game) {
    game.state.ShipEvoLevel[1] = 2;
    game.state.ShipCrewLevel[1] = 100;
    game.state.Quorbs = BigDouble::FromParts(1, 190);
    Fleet(1, "ShipEvolvePage")(game);
    game.fleetManager.ShipEvoleShip(1);
}

// A new start after 7 hours and 42 minutes; a second one finds no time away.
void ComeBack(Game& game) {
    game.state.IntroductionTutorialFinished = true;
    if (game.state.TimeOfSave == DateTime())
        game.state.TimeOfSave = {game.platform.universalTime().steps - 27'720 * DateTime::second};
    Home(game);
}

void LoadOlderSave(Game& game) {
    Home(game);
    game.saveSystem.SaveGame();
    game.platform.files.Rename("/DATA.text", "/CLOUDDATA.text");
    game.state.TicksAllTime *= 2;
    game.saveSystem.LoadByCloudDeSerialization();
}

void LoseNetworkAndDim(Game& game) {
    Home(game);
    game.offlineManager.OnNetStatusChanged(false);
    game.state.DimScreenSetting = 3;
}

void LevelUp(Game& game) {
    Home(game);
    game.playerManager.LevelUp();
}

void FailToSave(Game& game) {
    Open("SettingsMenu")(game);
    game.events.Emit({Event::Notice, "Message", "Your save was damaged, and there is no backup. The file is kept aside.", 4});
    game.events.Emit(PopUp(Gain::Diamonds, 25));
}

struct State {
    const char* name;
    void (*prepare)(MasterManager&);
    std::function<void(Game&)> open;
    int settles = 600;  // milliseconds until what has opened stands still
    QString click = {}; // a text to touch before the picture
};

void PrintTo(const State& state, std::ostream* out) {
    *out << state.name;
}

const State states[] = {
    {"notice", New, GoTo("AcceptCanvas")},
    {"title", New, Title},
    {"cradle", New, Listen(DialogueManager::Introduction, GoTo("TheCradle"))},
    {"home-first", New, Listen(DialogueManager::HomePagePre, Home)},
    {"home-long-sentence", Middle, Listen(DialogueManager::FleetMain, Home)},
    {"home-fleet-opens", Middle, Listen(DialogueManager::Level1, Home)},
    {"player-first", Middle, Listen(DialogueManager::PlayerMenu, Open("PlayerMenu"))},
    {"home-new", New, Home},
    {"home", Middle, Home},
    {"home-largest", Largest, Home},
    {"home-level-up", Middle, LevelUp},
    {"home-offline-dim", New, LoseNetworkAndDim},
    {"menu", Middle, Open("NavConsole")},
    {"menu-new", New, Open("NavConsole")},
    {"upgrades", Middle, Open("UpgradesConsole")},
    {"tech", Middle, Open("TechUpgradesMainMenu")},
    {"tech-largest", Largest, Open("TechUpgradesMainMenu")},
    {"player", Middle, Open("PlayerMenu")},
    {"player-largest", Largest, Open("PlayerMenu")},
    {"statistics", Middle, Open("StatisticsPage")},
    {"statistics-new", New, Open("StatisticsPage")},
    {"statistics-largest", Largest, Open("StatisticsPage")},
    {"settings", Middle, Open("SettingsMenu")},
    {"settings-messages", Middle, FailToSave},
    {"away", Middle, ComeBack},
    {"away-largest", Largest, ComeBack}, // with the question
    {"load", Largest, LoadOlderSave},
    {"fleet-first", New, FirstShip},
    {"fleet-new", NewShip, Fleet(1)},
    {"fleet", Grown, Fleet(1)},
    {"fleet-evolvable", Evolvable, Fleet(1)},
    {"fleet-last-stage", LastStage, Fleet(1)},
    {"fleet-unbuilt", NewShip, Fleet(2)},
    {"fleet-later", Grown, Fleet(4)},
    {"fleet-8", Largest, Fleet(8)},
    {"fleet-largest", LargestFleet, Fleet(7)},
    {"installs", Grown, Fleet(1, "ShipUpgradesPage")},
    {"installs-sheet", Grown, Fleet(1, "ShipUpgradesPage"), 600, "2/10"},
    {"installs-sheet-locked", Grown, Fleet(1, "ShipUpgradesPage"), 600, "0/25"},
    {"installs-sheet-largest", LargestFleet, Fleet(7, "ShipUpgradesPage"), 600, "10/10"},
    {"installs-largest", LargestFleet, Fleet(7, "ShipUpgradesPage")},
    {"evolve", Grown, Fleet(1, "ShipEvolvePage")},
    {"evolve-ready", Evolvable, Fleet(1, "ShipEvolvePage")},
    {"evolve-largest", LargestFleet, Fleet(4, "ShipEvolvePage")},
    {"evolve-last-stage", LastStage, Fleet(1, "ShipEvolvePage")},
    {"constructed", Grown, Construct, 1500},
    {"evolved", Grown, Evolve, 1500},
    {"ouroboros", Largest, Fleet(8, "OuroborosResetPanel")},
};

}

class Pages : public testing::TestWithParam<State> {};

// Every page, in prepared states and at three sizes, as pictures to look at. Then whatever can be touched is touched.
TEST_P(Pages, RenderAndAnswerWithoutWarnings) {
    const State& state = GetParam();
    for (const QSize size : {QSize(360, 640), QSize(412, 915), QSize(800, 1280)}) {
        TestMachine machine;
        Player player(machine);
        state.prepare(player.game.state);
        state.open(player.game);
        player.Look(size);
        player.Play(5);
        if (!state.click.isEmpty())
            player.Click(state.click);
        QTest::qWait(state.settles);
        player.Photograph(state.name);

        for (const auto& text : player.Items("QQuickText")) {
            const double width = text->property("contentWidth").toDouble(), left = text->mapToScene({}).x();
            EXPECT_TRUE(width <= text->width() + 1 && left >= 0 && left + text->width() <= size.width())
                << "cut off at " << size.width() << ": " << text->property("text").toString().toStdString();
        }

        std::size_t touched = 0;
        for (auto touchable = player.Items("QQuickMouseArea"); touched < touchable.size(); ++touched) {
            const QPoint centre = Player::Centre(*touchable[touched]);
            if (QRect({}, size).contains(centre))
                QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, centre);
            player.Play(0);
            state.open(player.game); // for the next one, if this one led elsewhere
            player.Play(0);
            touchable = player.Items("QQuickMouseArea");
        }
        EXPECT_GT(touched, 0u);
    }
}

INSTANTIATE_TEST_SUITE_P(, Pages, testing::ValuesIn(states), [](const auto& info) {
    std::string name = info.param.name;
    std::ranges::replace(name, '-', '_');
    return name;
});
