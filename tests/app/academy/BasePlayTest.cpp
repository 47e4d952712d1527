#include "Pages.h"

namespace {

// On the smallest phone, with ship 7 and Quorbs for some units.
class AtTheBase : public testing::Test {
protected:
    AtTheBase() {
        BuildShips(MM(), 7);
        MM().PlayerLevel = 1;
        MM().FirstFleetMainOpen = true;
        MM().Quorbs = 1e250;
        MM().TutorialDisabled = false;
        Begin();
    }

    MasterManager& MM() { return player->game.state; }
    void Begin() {
        player->game.Tap("StartGameSetter.StartButton");
        player->Look({360, 640});
    }

    // What the machine does when the battery dies: only what was saved is left.
    void BeginAgain() {
        ASSERT_TRUE(player->game.saveSystem.SaveGame());
        player.emplace(machine);
        MM().TutorialDisabled = false;
        Begin();
    }

    bool Showing(const char* place) { return player->game.navigationManager.Showing(place); }
    void Enter() {
        if (!Showing("Generators"))
            player->Click("GENERATORS");
        player->Play(0);
        player->Click("UPGRADES");
        player->Play(0);
        player->Click("SPACE ACADEMY");
        player->Play(0);
    }
    void Listen() {
        while (std::get<bool>(player->game.Read("DialogueManager.TutorialBox"))) {
            player->Draw();
            QTest::mouseClick(&player->ui->window(), Qt::LeftButton, {}, Player::Centre(player->Named("pim")));
            player->Play(0);
        }
        EXPECT_TRUE(player->PlayUntil([&] { return !player->Named("pim").isVisible(); }));
    }

    // The first words of all buttons that call the eye; a mark is none
    QStringList Lit() {
        QStringList lit;
        for (const auto& button : player->Items("QQuickRectangle"))
            if (const QVariant look = button->property("look"); look.isValid() && look == 0)
                for (const auto& text : player->Items("QQuickText"))
                    if (button->isAncestorOf(text) && text->property("text").toString().toInt() == 0 &&
                        !text->property("text").toString().isEmpty()) {
                        lit << text->property("text").toString();
                        break;
                    }
        return lit;
    }

    TestMachine machine;
    std::optional<Player> player{std::in_place, machine};
};

}

TEST_F(AtTheBase, TheOutpostRisesBeforeThePlayersEyes) {
    Enter();
    Listen();
    EXPECT_FALSE(player->Showing("PERSONNEL"));
    player->Click("BUILD OUTPOST");
    player->Play(1.2);
    player->Photograph("base-frame");
    EXPECT_FALSE(player->Showing("BUILD OUTPOST"));
    player->Play(1.2);
    player->Photograph("base-rising");
    EXPECT_FALSE(player->Showing("PERSONNEL"));
    player->Play(3);
    player->Find("PERSONNEL");
}

// Whoever only follows the light comes to the missions, whatever happens on his way.
TEST_F(AtTheBase, OneLightAtATimeLeadsToTheMissions) {
    enum Interruption { None, Killed, SwitchedOff };
    const MasterManager start = MM();
    QStringList way;
    for (const auto& [interruption, at] : {std::pair(None, 0), {Killed, 1}, {Killed, 3}, {SwitchedOff, 0}, {SwitchedOff, 3}}) {
        SCOPED_TRACE(std::to_string(interruption) + " at " + std::to_string(at));
        MM() = start;
        BeginAgain();
        way.clear();
        int point = 0;
        const auto interrupt = [&] {
            if (point++ != at)
                return;
            if (interruption == Killed)
                BeginAgain();
            else if (interruption == SwitchedOff)
                MM().TutorialDisabled = true;
        };
        while (!Showing("MissionOverview") && way.size() < 5) {
            Enter();
            interrupt();
            if (!Showing("MainAcademyView"))
                continue;
            Listen();
            const QStringList lit = Lit();
            ASSERT_EQ(lit.size(), 1) << lit.join(", ").toStdString();
            way << lit;
            player->Click(lit[0]);
            player->Play(1.5);
            if (Showing("PersonnelPanel")) {
                Listen();
                EXPECT_EQ(Lit(), QStringList("PRINT 1"));
                player->Click("PRINT 1");
            }
            interrupt();
            player->Play(3);
            Listen();
            player->Play(1.1);
        }
        EXPECT_TRUE(Showing("MissionOverview"));
        EXPECT_TRUE(interruption != None || way == QStringList({"BUILD OUTPOST", "PERSONNEL"})) << way.join(", ").toStdString();
    }
}

TEST_F(AtTheBase, UnitsArePrintedByTapAndByHoldAndEvolve) {
    MM().OutpostBuilt = MM().PersonnelBuilt = MM().TutorialDisabled = true;
    player->game.tuning.Set("Personnel.MiningPodEvoRequirement", 10);
    player->game.navigationManager.Open("PersonnelPanel");
    player->Play(0);
    player->Find("EVOLVE MINING PODS FIRST");
    player->Click("PRINT 1");
    EXPECT_EQ(MM().PersonnelLevel[1], 1);
    MM().Quorbs = BigDouble::Huge(1000);
    player->Play(0);
    player->Click("EVOLVE");
    EXPECT_EQ(MM().PersonnelEvo[1], 0);
    player->Hold("PRINT 1", 3);
    ASSERT_GE(MM().PersonnelLevel[1], 10);

    for (const bool waits : {true, false}) {
        const int evolution = MM().PersonnelEvo[1];
        player->Play(0);
        player->Click("EVOLVE NOW!!!");
        player->Play(0);
        EXPECT_EQ(MM().PersonnelEvo[1], evolution + 1);
        player->Play(evolution ? 0.5 : 1.2); // past the guard against a double tap; the first time until she has changed
        player->Photograph("personnel-evolution-" + QString::number(evolution + 1));
        player->Find("EVOLVED");
        EXPECT_EQ(player->Showing("YOU CAN NOW PRINT FIRETEAM CARRIERS") != nullptr, evolution == 0);
        if (waits)
            player->Play(4.1);
        else
            player->Click("EVOLVED");
        player->Play(0);
        EXPECT_FALSE(Showing("PersonnelEvoAnimation"));
        MM().PersonnelEvoProgress[1] = 10;
    }
    player->Find("EVOLVE FIRETEAM CARRIERS FIRST");
}

TEST_F(AtTheBase, TheStatisticsKeepTheAcademyOnceItWasMet) {
    player->game.navigationManager.Open("StatisticsPage");
    for (const auto& [ship7, ship8] : {std::pair(false, false), {true, false}, {false, true}}) {
        MM().ShipFirstUnlockStat[7] = ship7;
        MM().ShipFirstUnlockStat[8] = ship8;
        player->Play(0);
        EXPECT_EQ(player->Texts().contains("Academy points gained"), ship7 || ship8);
    }
}

// The panel goes, the building rises where all can see it, and the panel comes back.
TEST_F(AtTheBase, AnExpansionIsClaimedAndRisesBeforeThePlayersEyes) {
    MM().OutpostBuilt = MM().FirstAcademyMainOpen = MM().FirstLootClaimDone = MM().TutorialDisabled = true;
    MM().ProjectLevel[1] = MM().ProjectsMainPageProgress = 17;
    player->game.tuning.Set("ConstructionProjects.ExpansionProjectBaseRequirement", 15);
    Enter();
    player->Click("BUILD THE HANGAR");
    player->Play(0);
    player->Click("BUILD THE HANGAR");
    player->Play(1);
    player->Photograph("expansion-frame");
    EXPECT_TRUE(Showing("MainAcademyView"));
    player->Play(2);
    player->Photograph("expansion-rising");
    player->Find("2 / 30 PROJECTS");
    player->Play(3);
    EXPECT_TRUE(Showing("ExpansionPanel"));
    player->Find("x17.00");
    EXPECT_FALSE(player->Showing("BUILD THE GREENHOUSE"));
}

// The workshop's preview leaves out what it will multiply.
TEST_F(AtTheBase, NoExpansionSeemsToTakeSomethingAway) {
    MM().ProjectLevel[1] = 60;
    MM().ProjectsMainPageLevel = 3;
    MM().PlanetCampaignProgress[1] = 4;
    MM().QuorbGeneratorsMKManual[1] = 100;
    player->game.navigationManager.Open("ExpansionPanel");
    player->Play(0);
    EXPECT_EQ(player->Texts().count("x3.24m"), 2);
}
