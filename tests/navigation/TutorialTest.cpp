#include "LedgerTest.h"

namespace {

// Somebody who has never seen the game, and reads every sentence.
class NewPlayer : public testing::Test {
protected:
    NewPlayer() { game.Start(); }

    void Play(double seconds) {
        for (int frame = 0; frame < seconds * 30; ++frame)
            game.Frame(1 / 30.0);
    }

    int Listen() {
        int sentences = 0;
        for (; Flag("DialogueManager.TutorialBox"); ++sentences) {
            EXPECT_LT(Text("DialogueManager.dialogueText").size(), 10u);
            EXPECT_LE(Text("DialogueManager.CurrentSentence").size(), 115u); // what the box has room for
            game.Tap("DialogueManager.ContinueButton");                      // completes the sentence
            EXPECT_GT(Text("DialogueManager.dialogueText").size(), 10u);
            EXPECT_NE(Text("DialogueManager.AstronautGuy"), "");
            game.Tap("DialogueManager.ContinueButton");
        }
        return sentences;
    }

    std::string Text(const std::string& name) const { return std::get<std::string>(game.Read(name)); }
    bool Flag(const std::string& name) const { return std::get<bool>(game.Read(name)); }

    TestMachine machine;
    Game game{machine.platform()};
    MasterManager& MM = game.state;
};

}

TEST_F(NewPlayer, IsLedFromTheTitleToTheSecondMark) {
    Play(0.7);
    EXPECT_TRUE(game.navigationManager.Showing("Title"));
    EXPECT_TRUE(game.navigationManager.Showing("AcceptCanvas"));
    game.Tap("StartGameSetter.AcceptContinue"); // not without a tick
    game.Tap("NavigationManager.Back");
    EXPECT_TRUE(game.navigationManager.Showing("AcceptCanvas"));
    game.Tap("StartGameSetter.AcceptPrivacyToggle");
    game.Tap("StartGameSetter.AcceptContinue");
    EXPECT_FALSE(game.navigationManager.PanelIsOpen());
    EXPECT_EQ(Text("NavigationManager.Sky"), ""); // no ship is in front of it

    game.Tap("StartGameSetter.StartButton");
    EXPECT_TRUE(game.navigationManager.Showing("TheCradle"));
    Play(2.6);
    EXPECT_EQ(Listen(), 5);
    EXPECT_TRUE(game.navigationManager.Showing("Fleet"));
    EXPECT_FALSE(Flag("NavigationManager.BottomMenu"));
    game.Tap("NavigationManager.Back");
    EXPECT_TRUE(game.navigationManager.Showing("Fleet"));
    game.Tap("FleetManager.UnlockShip1");
    Play(1.1);
    EXPECT_EQ(Listen(), 1);
    EXPECT_TRUE(game.navigationManager.Showing("Generators"));
    Play(0.6);
    EXPECT_EQ(Listen(), 1);
    Play(1);
    EXPECT_EQ(Listen(), 0); // said once
    game.Tap("UnlockHandler.UnlockMK1");
    EXPECT_EQ(Listen(), 3);
    MM.Quorbs = 1e6;
    game.Tap("UnlockHandler.UnlockMK2");
    EXPECT_EQ(Listen(), 2);
    MM.CurrentXP = MM.GoalXP;
    for (int frame = 0; frame < 400 && !Flag("DialogueManager.TutorialBox"); ++frame)
        game.Frame(1 / 30.0);
    EXPECT_EQ(Listen(), 1);

    MM.ShipUnlocked[2] = MM.ShipFirstUnlockStat[2] = true;
    const struct {
        const char* tap;
        int sentences;
    } visits[] = {{"NavigationManager.OpenFleet", 1},
                  {"FleetManager.OpenUpgradeMenu", 2},
                  {"FleetManager.OpenEvolveMenu", 2},
                  {"NavigationManager.OpenPlayerMenu", 2},
                  {"NavigationManager.OpenTechUpgradesMainMenu", 2},
                  {"NavigationManager.OpenLoopModMainMenu", 6}};
    MM.ShipUnlocked[3] = true;
    for (const auto& [tap, sentences] : visits) {
        game.Tap(tap);
        EXPECT_EQ(Listen(), sentences) << tap;
        game.Tap(tap);
        EXPECT_EQ(Listen(), 0) << tap;
    }
}

// Whether it is started again, or loaded as a copy from the cloud into another game.
TEST_F(NewPlayer, GetsHomeWhereverTheGameIsKilledOnTheWay) {
    game.Tap("StartGameSetter.StartButton");
    Play(2.6);
    const std::pair<const char*, std::function<void()>> steps[] = {
        {"introduced", [&] { Listen(); }}, {"built", [&] { game.Tap("FleetManager.UnlockShip1"); }},
        {"she flies", [&] { Play(1.1); }}, {"on the way home", [&] { Listen(); }},
        {"home", [&] { Play(0.6); }},
    };
    for (const auto& [when, happens] : steps) {
        happens();
        game.saveSystem.SaveGame();
        for (const std::string file : {"/DATA.text", "/CLOUDDATA.text"}) {
            SCOPED_TRACE(when + (" " + file));
            TestMachine another;
            another.files.files[file] = machine.files.files.at("/DATA.text");
            Game next{another.platform()};
            next.Start();
            next.Tap("StartGameSetter.StartButton");
            next.saveSystem.LoadByCloudDeSerialization(); // if there is a copy
            EXPECT_EQ(next.state.ShipUnlocked[1], MM.ShipUnlocked[1]);
            EXPECT_TRUE(next.navigationManager.Showing(MM.ShipIntroDone ? "Generators" : "Fleet"));
            for (int frame = 0; frame < 60 && !next.navigationManager.Showing("Generators"); ++frame) {
                next.Tap("FleetManager.UnlockShip1");
                next.Tap("DialogueManager.ContinueButton");
                next.Frame(1 / 30.0);
            }
            EXPECT_TRUE(next.navigationManager.Showing("Generators"));
            EXPECT_TRUE(std::get<bool>(next.Read("NavigationManager.BottomMenu")));
        }
    }
}

TEST_F(NewPlayer, WhoWantsNoTutorialStillGoesItsWay) {
    MM.TutorialDisabled = true;
    game.Tap("StartGameSetter.StartButton");
    Play(2.6);
    game.Tap("FleetManager.UnlockShip1");
    Play(2);
    EXPECT_TRUE(game.navigationManager.Showing("Generators"));
    EXPECT_TRUE(MM.IntroductionTutorialFinished && MM.ShipIntroDone && MM.HomePagePreTutorialDone);
    game.Tap("UnlockHandler.UnlockMK1");
    EXPECT_TRUE(MM.HomePagePostTutorialDone);
    EXPECT_FALSE(Flag("DialogueManager.TutorialBox"));
}

TEST_F(NewPlayer, HearsPimOnceAPanelHasHadItsAnswer) {
    for (const char* place : {"FleetAnimationPanel", "MainArcade"}) {
        game.dialogueManager.Begin(DialogueManager::Level1);
        game.navigationManager.Open(place);
        game.Frame(0.1);
        EXPECT_EQ(Listen(), 0) << place;
        game.navigationManager.Back();
        EXPECT_EQ(Listen(), 1) << place;
    }
}

namespace {

// Somebody who visits everything for the first time.
class Visitor : public LedgerTest {
protected:
    Visitor() {
        BuildShips(MM, 6);
        MM.PlayerLevel = 2;
        MM.TutorialDisabled = false;
    }

    bool Speaks() const { return Flag("DialogueManager.TutorialBox"); }
    bool Says(const char* words) const { return Speaks() && Text("DialogueManager.CurrentSentence").starts_with(words); }
    void Go(const std::string& place) { game.Tap("NavigationManager.Open" + place); }
    void HearHimOut() {
        while (Speaks())
            game.Tap("DialogueManager.ContinueButton");
    }
};

}

// He may be speaking just then of what the level has opened.
TEST_F(Visitor, HearsOfTheFirstLevelAfterwardsAndUnlessHeHasSeenTheFleet) {
    for (const std::string place : {"PlayerMenu", "Fleet"}) {
        MM.PlayerLevel = 0;
        MM.ReachedLevel1 = false;
        game.playerManager.LevelUp();
        Play(2);
        Go(place);
        const std::string words = Text("DialogueManager.CurrentSentence");
        Play(5);
        EXPECT_EQ(Text("DialogueManager.CurrentSentence"), words);
        HearHimOut();
        Play(0.1);
        EXPECT_EQ(Speaks(), place != "Fleet");
        HearHimOut();
        EXPECT_TRUE(MM.ReachedLevel1);
    }
}

TEST_F(Visitor, HearsOfTheFirstLevelAlsoWhenTheGameIsClosedBefore) {
    MM.PlayerLevel = 0;
    MM.ReachedLevel1 = false;
    game.dialogueManager.Begin(DialogueManager::HomePagePost);
    game.playerManager.LevelUp();
    Play(5);
    game.playerManager.LevelUp(); // or in the time away
    Restart();
    EXPECT_TRUE(Says("It hums!"));
    Play(4);
    HearHimOut();
    Play(0.1);
    EXPECT_TRUE(Says("Level one!"));
    Restart();
    Play(4);
    EXPECT_TRUE(Says("Level one!"));

    Go("Fleet"); // as he has said
    EXPECT_TRUE(Says("Your fleet!"));
    Go("Generators");
    Play(4);
    EXPECT_FALSE(Speaks());
    Restart();
    Play(4);
    EXPECT_FALSE(Speaks());
}

TEST_F(Visitor, HearsOfAPlaceAnewUntilHeHasHeardHimOut) {
    const std::function<void()> leaves[] = {
        [this] { game.Tap("NavigationManager.Back"); },
        [this] { Restart(); },
        [this] { // and hears something else
            Restart();
            game.dialogueManager.Begin(DialogueManager::FirstMK2);
            HearHimOut();
        },
        [this] {
            HearHimOut();
            Go("Generators");
        },
    };
    for (const auto& leave : leaves) {
        Go("PlayerMenu");
        EXPECT_TRUE(Says("So this is you!"));
        game.Tap("DialogueManager.ContinueButton");
        game.Tap("DialogueManager.ContinueButton");
        leave();
        EXPECT_FALSE(Speaks());
        EXPECT_TRUE(MM.FirstPlayerMenyOpen);
    }
    Go("PlayerMenu");
    EXPECT_FALSE(Speaks());
}

TEST_F(Visitor, HearsNothingOfTheGameThatHeHasGivenUp) {
    game.dialogueManager.Begin(DialogueManager::FirstMK2);
    game.saveSystem.HardReset();
    Go("Generators");
    EXPECT_FALSE(Speaks());
}

TEST_F(Visitor, HearsAnewOfWhatDoesntHappenTwice) {
    const struct {
        DialogueManager::Tutorial tutorial;
        const char *words, *place;
    } cases[] = {
        {DialogueManager::HomePagePre, "Home!", "Generators"},
        {DialogueManager::HomePagePost, "It hums!", "Generators"},
        {DialogueManager::FirstMK2, "An MK2!", "Generators"},
        {DialogueManager::ArcadeModifier, "The arcade is open!", "Generators"},
        {DialogueManager::AcademyAfterOutpost, "Look at her!", "MainAcademyView"},
        {DialogueManager::AcademyAfterPersonnel, "Our first cadets!", "MainAcademyView"},
    };
    BuildShips(MM, 7);
    MM.OutpostBuilt = true;
    for (const auto& [tutorial, words, place] : cases) {
        SCOPED_TRACE(words);
        game.dialogueManager.Begin(tutorial);
        Go("PlayerMenu"); // of which he speaks first
        EXPECT_TRUE(Says("So this is you!"));
        Go(place);
        EXPECT_TRUE(Says(words));
        Restart();
        Go(place);
        EXPECT_TRUE(Says(words));
        HearHimOut();
        Restart();
        Go(place);
        EXPECT_FALSE(Speaks());
    }
}

TEST_F(Visitor, HearsOfAPlaceOnlyWhileHeIsThere) {
    const struct {
        std::string place;
        std::vector<std::string> way;
        bool leaves;
    } cases[] = {
        {"Fleet", {"NavConsole", "SettingsMenu"}, true}, // which leads back to the fleet
        {"Fleet", {"Generators"}, true},
        {"Fleet", {"NavConsole"}, false},
        {"Fleet", {"Ship2MainPage"}, false},
        {"Fleet", {"Ship2EvolvePage"}, false}, // he speaks on, of that
        {"Fleet", {"Ship2EvolvePage", "Ship2MainPage"}, true},
        {"PlayerMenu", {"StatisticsPage"}, false},
        {"AutomationMenu", {"AutomationTab2", "AutomationInfo1"}, false},
        {"LoopModUpgradesView", {"LoopModMainMenu"}, false}, // he speaks of both
        {"LoopModUpgradesView", {"UpgradesConsole", "Generators"}, true},
    };
    const MasterManager before = MM;
    for (const auto& [place, way, leaves] : cases) {
        SCOPED_TRACE(place + " " + way.back());
        MM = before;
        Go(place);
        EXPECT_TRUE(Speaks());
        for (const std::string& step : way)
            Go(step);
        EXPECT_EQ(Speaks(), !leaves);
        game.dialogueManager.Abandon();
        Go("Generators");
    }
}

TEST_F(Visitor, LeavesEachShopWithItsGiftAndOnlyOnce) {
    const auto owned = [this] { return std::tuple(MM.Diamonds, MM.AdTokens); };
    Go("InsideDiamondShopMenu");
    Go("NavConsole");
    EXPECT_EQ(owned(), std::tuple(0, 0));
    Go("TokenShop");
    EXPECT_EQ(owned(), std::tuple(200, 0));
    EXPECT_TRUE(Speaks()); // now of tokens
    for (int visit = 0; visit < 2; ++visit) {
        game.Tap("NavigationManager.Back");
        EXPECT_FALSE(Speaks());
        game.Tap("DialogueManager.ContinueButton");
        EXPECT_EQ(owned(), std::tuple(200, 10));
        Go("InsideDiamondShopMenu");
        Go("TokenShop");
    }
}

TEST_F(Visitor, HearsToTheEndWhatHasHappenedWhereverHeGoes) {
    game.dialogueManager.Begin(DialogueManager::FirstMK2);
    for (const char* place : {"SettingsMenu", "Generators"}) {
        Go(place);
        EXPECT_TRUE(Speaks());
    }
}
