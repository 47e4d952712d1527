#include "arcade/ArcadeTest.h"

namespace {

class ArcadeManagerTest : public ArcadeTest {
protected:
    using Wins = std::array<double, 4>; // points, points of all time, games played, ticks

    Wins Balance() const {
        return {double(MM.ArcadePoints), double(MM.ArcadePointsAllTime), double(MM.SnekGamesPlayed + MM.BlingBlongGamesPlayed),
                MM.Ticks[AllTime].ToDouble()};
    }
    Wins Won(const std::function<void()>& action) const {
        const Wins before = Balance();
        action();
        Wins won = Balance();
        std::ranges::transform(won, before, won.begin(), std::minus());
        return won;
    }

    std::string Lock() const { return Text("NavigationManager.MainArcadeClosed"); }
    void LoseAllLives() {
        for (int life = 0; life < 3; ++life)
            game.arcadeManager.LoseLife();
    }
    void LoadFromCloud(const std::string& save) {
        machine.files.files["/CLOUDDATA.text"] = save;
        game.saveSystem.LoadByCloudDeSerialization();
        ASSERT_FALSE(machine.files.files.contains("/CLOUDDATA.text"));
    }
};

}

// A visit

TEST_F(ArcadeManagerTest, ItCountsDownAndPlaysAMinuteAndASecond) {
    for (const Games wanted : {Snek, BlingBlong}) {
        Begin(wanted);
        Steps(25); // of a game that is left
        Visit(wanted);
        game.Tap("ArcadeManager.StartGameButton");
        std::string counted;
        for (; Shows("CountDownPanel"); Pass(1)) {
            counted += Shown("CountDownText") + " ";
            EXPECT_FALSE(Shows("IntroductionPanel"));
            game.Tap("ArcadeManager.StartGameButton");
        }
        EXPECT_EQ(counted, "3 2 1 GO ");
        game.Tap("ArcadeManager.StartGameButton");

        EXPECT_EQ(Shown("TimeLeftText"), "60");
        game.arcadeManager.LoseLife(); // the clock runs on while that is seen
        Steps(30 * 50);
        EXPECT_EQ(Shown("TimeLeftText"), "30");
        EXPECT_EQ(Fill("ArcadeManager.TimeLeftFill"), 0.5);
        for (int frame = 0; frame < 10; ++frame)
            game.arcadeManager.Frame(5); // nobody can steer through it, so it counts as a tenth of a second
        EXPECT_NEAR(std::stoi(Shown("TimeLeftText")), 29, 1);
        Steps(30 * 50 - 10);
        EXPECT_EQ(Shown("TimeLeftText"), "0");
        EXPECT_TRUE(Shows("InPlay"));
        Steps(20);
        EXPECT_TRUE(Shows("RewardsPanel"));
    }
}

TEST_F(ArcadeManagerTest, AGameWaitsUntilAPanelHasHadItsAnswer) {
    Begin(Snek);
    game.navigationManager.Open("OtherGameWarning"); // a late answer of the cloud
    Pass(100, 0.02);
    EXPECT_EQ(Shown("TimeLeftText"), "60");
    game.navigationManager.Back();
    Pass(0.6, 0.02); // in which the player finds in again
    EXPECT_EQ(Shown("TimeLeftText"), "60");
    Pass(2, 0.02);
    EXPECT_EQ(Shown("TimeLeftText"), "59");
}

TEST_F(ArcadeManagerTest, TheGamesTakeTurnsWhenOneWasPlayed) {
    const auto visit = [&](bool play) {
        MM.ArcadeCooldown = 0;
        EXPECT_EQ(Shown("NextGame"), MM.BlingBlongNext ? "BLING BLONG" : "SNEK");
        game.Tap("NavigationManager.OpenMainArcade");
        const std::string title = Text("NavigationManager.MainArcadeTitle");
        game.Tap("ArcadeManager.StartGameButton");
        Pass(play ? 4 : 2);
        Leave();
        EXPECT_TRUE(!play || MM.SnakeNext != MM.BlingBlongNext);
        return title;
    };
    EXPECT_EQ(visit(false), "SNEK");
    EXPECT_EQ(visit(true), "SNEK");
    Restart();
    EXPECT_EQ(visit(false), "BLING BLONG");
    EXPECT_EQ(visit(true), "BLING BLONG");
    Restart();
    EXPECT_EQ(visit(true), "SNEK");
}

TEST_F(ArcadeManagerTest, LeavingBeforePlayCostsTheCooldownAndNothingElse) {
    for (const double countedDown : {-1, 0, 2}) {
        Visit(BlingBlong);
        if (countedDown >= 0)
            game.Tap("ArcadeManager.StartGameButton");
        Pass(std::max(countedDown, 0.0));
        const Wins won = Won([&] {
            End();
            game.navigationManager.Back();
            EXPECT_EQ(game.arcadeManager.IsOpen(), countedDown >= 0); // only what leads elsewhere ends a countdown
            Leave();
            EXPECT_EQ(Lock(), "IN 10:00 OF PLAY");
            for (int second = 0; second < 120; ++second)
                game.Frame(1);
        });
        EXPECT_EQ(won, Wins{}) << countedDown;
        EXPECT_TRUE(MM.BlingBlongNext && !MM.SnakeNext);
        EXPECT_FALSE(game.arcadeManager.IsOpen());
    }
}

TEST_F(ArcadeManagerTest, HoweverAGameEndsItPaysOnce) {
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"ended twice", [&] { End(), End(); }},
        {"ended again after its rewards", [&] { End(), Pass(2, 0.1), End(); }},
        {"out of lives", [&] { LoseAllLives(), Steps(30); }},
        {"the last life in the last step", [&] { Steps(61 * 50 - 1), LoseAllLives(), Steps(100); }},
        {"out of time, then ended", [&] { Steps(61 * 50), End(); }},
        {"left in play", [&] { Leave(); }},
        {"left while ticks are given", [&] { End(), Pass(0.2, 0.05), Leave(); }},
        {"suspended in play", [&] { game.Pause(), game.Resume(); }},
        {"suspended while ticks are given", [&] { End(), Pass(0.2, 0.05), game.Pause(), game.Resume(); }},
        {"closed in play", [&] { Restart(); }},
        {"closed while ticks are given", [&] { End(), Pass(0.2, 0.05), Restart(); }},
    };
    for (const Games wanted : {Snek, BlingBlong})
        for (const auto& [way, end] : ends) {
            SCOPED_TRACE(way);
            Begin(wanted);
            Score(4);
            Score(5);
            const Wins won = Won([&] {
                end();
                Pass(2, 0.1);
                EXPECT_FALSE(MM.ArcadeRewardsLoading);
                Leave();
                Pass(2);
            });
            EXPECT_EQ(won, (Wins{9, 9, 1, 9}));
            EXPECT_GT(MM.ArcadeCooldown, 590);
        }
}

// It goes on from the last save.
TEST_F(ArcadeManagerTest, AKillNeverPaysTwice) {
    const auto save = [&] { game.saveSystem.SaveGame(); };
    const struct {
        const char* moment;
        std::function<void()> before;
        Wins won;
    } kills[] = {
        {"in play", [&] { save(); }, {}},
        {"in play, and its end was not saved", [&] { save(), End(); }, {}},
        {"while ticks are given", [&] { End(), Pass(0.2, 0.05), save(); }, {9, 9, 1, 3}},
        {"at the summary", [&] { End(), Pass(2, 0.1); }, {9, 9, 1, 9}},
    };
    for (const auto& [moment, before, expected] : kills) {
        SCOPED_TRACE(moment);
        Begin(Snek);
        Score(9);
        const Wins won = Won([&] {
            before();
            Reopen();
            Pass(5);
            End();
            Pass(5);
        });
        EXPECT_EQ(won, expected);
        EXPECT_EQ(Shown("NextGame"), "BLING BLONG");
        EXPECT_EQ(Lock().empty(), expected == Wins{});
        EXPECT_FALSE(MM.ArcadeRewardsLoading);
    }
}

TEST_F(ArcadeManagerTest, OnlyAHigherScoreIsANewBest) {
    for (const Games wanted : {Snek, BlingBlong}) {
        const float& best = wanted == Snek ? MM.SnekHighscore : MM.BlingBlongHighscore;
        const struct {
            double score;
            bool isNew;
            float best;
        } cases[] = {{0, false, 0}, {7, true, 7}, {7, false, 7}, {3, false, 7}, {12, true, 12}};
        for (const auto& [score, isNew, then] : cases) {
            Begin(wanted);
            Score(score);
            EXPECT_EQ(Shown("CurrentScoreText"), std::to_string(int(score)));
            End();
            EXPECT_EQ(Shows("NewHighscoreObject"), isNew) << score;
            EXPECT_EQ(best, then);
            EXPECT_EQ(Shown("HighscoreText"), std::to_string(int(then)));
        }
        EXPECT_EQ(Shown("IntroGamesPlayed"), "5");
    }
}

// The way in

TEST_F(ArcadeManagerTest, TheCooldownRunsOnlyWhileTheGameDoes) {
    Tune("ArcadeManager.CooldownInSeconds", 3'700);
    Visit(Snek);
    Leave();
    EXPECT_EQ(Lock(), "IN 01:01:40 OF PLAY");
    Pass(50);
    EXPECT_EQ(MM.ArcadeCooldown, 3'650);
    Restart(30);
    EXPECT_NEAR(MM.ArcadeCooldown, 3'650, 1);

    MM.ArcadeCooldown = 3;
    Pass(2);
    EXPECT_EQ(Lock(), "IN 00:01 OF PLAY");
    game.Tap("NavigationManager.OpenMainArcade");
    EXPECT_FALSE(game.arcadeManager.IsOpen());
    Pass(1);
    EXPECT_EQ(Lock(), "");
}

TEST_F(ArcadeManagerTest, TheOuroborosResetLocksItAndKeepsWhatWasWon) {
    Begin(Snek);
    Score(9);
    Leave();
    MM.MGAULevel[2][1] = 3;
    OuroborosReset();
    EXPECT_NE(Lock(), "");
    EXPECT_EQ(Lock().find("PLAY"), std::string::npos);
    EXPECT_TRUE(Locked("NavigationManager.ArcadeShopClosed"));
    EXPECT_EQ(MM.ArcadePoints, 9);
    EXPECT_EQ(MM.MGAULevel[2][1], 3);
    Pass(10);
    EXPECT_EQ(MM.ArcadeCooldown, 600);

    MM.ModPoints = 1e300;
    game.Tap("LoopModifiers.BuyLM0v3");
    EXPECT_EQ(Lock(), "");
    MM.ArcadeCooldown = 10;
    Pass(11);
    EXPECT_EQ(Lock(), "");
}

TEST_F(ArcadeManagerTest, ChoosingAGameFoldsTheListUnlessItIsStillMoving) {
    for (const double rested : {1.0, 0.3}) {
        game.Tap("DropDownButton.DropDownMethod");
        Pass(rested, 0.1);
        Visit(Snek);
        EXPECT_EQ(Flag("DropDownButton.IsDown"), rested < 0.6);
        Pass(1);
    }
}

// Other games and other times

TEST_F(ArcadeManagerTest, AVisitLeavesNoTraceInAnotherSave) {
    game.saveSystem.SaveGame();
    const std::string other = machine.files.files["/DATA.text"];
    const std::pair<const char*, std::function<void()>> moments[] = {
        {"countdown", [&] { Visit(Snek), game.Tap("ArcadeManager.StartGameButton"), Pass(2); }},
        {"play", [&] { Begin(Snek), Score(9); }},
        {"rewards", [&] { Begin(Snek), Score(9), End(), Pass(0.2, 0.05); }},
    };
    for (const auto& [moment, before] : moments)
        for (const bool isNewGame : {false, true}) {
            SCOPED_TRACE(moment);
            before();
            if (isNewGame)
                game.saveSystem.HardReset();
            else
                LoadFromCloud(other);
            Leave();
            Pass(5, 0.1);
            EXPECT_EQ(Balance(), Wins{});
            EXPECT_EQ(MM.ArcadeCooldown, 0);
            EXPECT_FALSE(game.arcadeManager.IsOpen() || MM.SnakeNext || MM.BlingBlongNext || MM.ArcadeRewardsLoading);
            LoadFromCloud(other);
        }
}

TEST_F(ArcadeManagerTest, ADamagedSaveNeitherCrashesNorLocksIt) {
    for (const double damage : {-2e9, 2e9}) {
        for (const SavedField& field : SavedFields())
            if (field.name.starts_with("MG") || field.name.starts_with("Arcade") || field.name.starts_with("Snek") ||
                field.name.starts_with("BlingBlong"))
                Set(field.name, damage);
        game.saveSystem.SaveGame();
        Reopen();
        EXPECT_LE(MM.ArcadeCooldown, 600);
        for (const Games wanted : {Snek, BlingBlong}) {
            Begin(wanted);
            Steps(50);
            Score(9);
            EXPECT_EQ(Won([&] { Leave(); }), (Wins{9, 9, 1, 9}));
        }
        EXPECT_GE(MM.ArcadePoints, 0);
    }
}

TEST_F(ArcadeManagerTest, TimeAwayIsPaidBesidesTheGameThatItEnded) {
    const auto away = [&](bool asleep) {
        if (!asleep)
            return ComeBackAfter(800);
        machine.now.steps += 800 * DateTime::second;
        SettleTheTime();
    };
    for (const bool asleep : {false, true}) {
        Begin(Snek);
        Score(9);
        EXPECT_EQ(Won([&] { away(asleep); }), (Wins{9, 9, 1, 109}));
        EXPECT_TRUE(Shows("ContinueButton"));

        Visit(Snek);
        game.Tap("ArcadeManager.StartGameButton");
        Pass(2);
        EXPECT_EQ(Won([&] { away(asleep); }), (Wins{0, 0, 0, 100}));
        Pass(5);
        EXPECT_TRUE(Shows("IntroductionPanel"));
    }
}

TEST_F(ArcadeManagerTest, TimeAwayThatIsToldInPlayIsPaidLater) {
    machine.files.files["/settings.txt"] = "timeHost = https://time.example\n";
    game.Close();
    Reopen();
    const auto answer = [&] {
        for (const auto& [address, reply] : std::exchange(machine.requests, {}))
            *reply = {.done = true, .error = {}, .text = machine.now.DateText() + " " + machine.now.TimeText()};
        SettleTheTime();
    };
    answer();
    Visit(Snek);
    game.Pause();
    machine.now.steps += 8'000 * DateTime::second;
    game.Resume();
    game.Frame(0.02);
    game.Tap("ArcadeManager.StartGameButton");
    Pass(4);
    EXPECT_EQ(Won(answer), Wins{});
    EXPECT_TRUE(Shows("InPlay"));
    Leave();
    Pass(1);
    EXPECT_GE(Won(answer)[3], 1'000);
}
