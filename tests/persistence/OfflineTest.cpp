#include "TestGame.h"

namespace {

class OfflineTest : public GameTest {
protected:
    OfflineTest() { Play(10); }

    void Pass(double seconds) { machine.now.steps += std::llround(seconds) * DateTime::second; }

    // The player comes back to this game after closing it, as it was last saved.
    std::unique_ptr<Game> Reopen(double secondsAway) {
        Pass(secondsAway);
        auto next = std::make_unique<Game>(machine.platform());
        next->tuning.Set("AdManager.TokenAdTimeSkipBaseAmount", 0); // the chests of a new day add no Quorbs
        next->tuning.Set("AdManager.DiamondAdTimeSkipBaseAmount", 0);
        next->Start();
        next->Tap("StartGameSetter.StartButton");
        next->Frame(0.01);
        return next;
    }

    // The player comes back to this game, which was in the background.
    void ComeBackAfter(double seconds) {
        game.Pause();
        Pass(seconds);
        game.Resume();
        Play(0.1);
    }

    static void Finish(Game& run) {
        for (int frame = 0; frame < 10'000 && run.state.OfflineLoading; ++frame)
            run.Frame(0.001);
        ASSERT_FALSE(run.state.OfflineLoading);
    }

    static double TicksPaid(Game& run, const Game& before) {
        return (run.state.Ticks[AllTime] - before.state.Ticks[AllTime]).ToDouble();
    }
};

}

TEST_F(OfflineTest, PaysTheTimeAwayInTicks) {
    MM.QuorbGeneratorsMK[1] = 10;
    MM.ShipUnlocked[3] = true;
    MM.CurrentTickLoopAmount = 1000; // the next goal is too far to take any of the ticks
    game.Close();
    const struct { double away, ticks; } cases[] = {{58, 0}, {60, 8}, {2 * 3600, 900}, {30 * 3600, 10'800}};
    const MemoryFiles closed = machine.files;
    const DateTime then = machine.now;
    for (const auto& [away, ticks] : cases) {
        machine.files = closed;
        machine.now = then;
        const auto next = Reopen(away);
        EXPECT_EQ(next->navigationManager.Showing("OfflineIncomePanel"), ticks > 0);
        Finish(*next);
        EXPECT_EQ(TicksPaid(*next, game), ticks) << away;
        EXPECT_EQ(next->state.Quorbs - MM.Quorbs, 10 * ticks);
        EXPECT_NEAR(next->state.TimeOfSave.SecondsSince(machine.now), 0, 1);
        EXPECT_EQ(next->state.Ticks[ThisLoop] - MM.Ticks[ThisLoop], ticks);
        EXPECT_EQ(next->state.Ticks[ThisConstruction] - MM.Ticks[ThisConstruction], ticks);
        EXPECT_EQ(next->state.AchievementTickProgress - MM.AchievementTickProgress, ticks);
        EXPECT_EQ(next->state.CurrentLoopTickProgress - MM.CurrentLoopTickProgress, ticks);
        EXPECT_NEAR(next->state.AllTimeOfflineSeconds, ticks > 0 ? std::min(away, 86'400.0) : 0, 2);
    }
}

TEST_F(OfflineTest, NothingIsWrittenDuringARunAndItsEndIsSaved) {
    MM.ShipFirstUnlockStat[4] = true;
    ComeBackAfter(800);
    const auto before = machine.files.files;
    for (const char* button : {"SaveSystem.ManualSaveGame", "SaveSystem.SaveBackup"}) {
        game.events.Take();
        game.Tap(button);
        Play(2);
        EXPECT_EQ(game.events.Take().size(), 1u) << button;
    }
    Play(52 * 8);
    EXPECT_TRUE(machine.files.files == before);

    game.Tap("OfflineManager.SetOfflineAutomationNo");
    Finish(game);
    Game next(machine.platform());
    next.Start();
    EXPECT_EQ(next.state.Ticks[AllTime], MM.Ticks[AllTime]);
}

TEST_F(OfflineTest, ARunEndsWithTheGameThatItWasFor) {
    for (const bool answered : {false, true}) {
        MM.ShipFirstUnlockStat[4] = true;
        ComeBackAfter(800);
        ASSERT_TRUE(MM.OfflineLoading);
        if (answered)
            game.Tap("OfflineManager.SetOfflineAutomationNo");
        game.saveSystem.HardReset();
        EXPECT_FALSE(game.navigationManager.Showing("OfflineIncomePanel"));
        EXPECT_TRUE(game.saveSystem.SaveGame());
        ComeBackAfter(0); // sets the new game's clock
    }
    ComeBackAfter(80);
    Finish(game);
    for (int frame = 0; frame < 200; ++frame)
        game.clock.FastFrame(0.01);
    EXPECT_EQ(MM.Ticks[AllTime], 10);
}

TEST_F(OfflineTest, ACloudCopyWaitsForTheRun) {
    MM.ShipFirstUnlockStat[4] = true;
    ComeBackAfter(8000);
    machine.files.files["/CLOUDDATA.text"] = machine.files.files["/DATA.text"];
    game.saveSystem.LoadByCloudDeSerialization();
    Play(1);
    EXPECT_TRUE(game.navigationManager.Showing("OfflineIncomePanel"));
    game.Tap("OfflineManager.SetOfflineAutomationNo");
    Finish(game);
    Play(1);
    EXPECT_TRUE(game.navigationManager.Showing("CloudProgressWarningPanel")); // it is 1000 ticks behind by now
}

TEST_F(OfflineTest, AClockThatSays1970IsNoAnswer) {
    game.Close();
    const DateTime later{machine.now.steps + 7200 * DateTime::second};
    machine.now = *DateTime::Parse("1970-01-01 00:00:20");
    Reopen(0)->Close();
    const auto next = Reopen(30);
    EXPECT_EQ(next->state.TimeOfSave, MM.TimeOfSave);

    machine.now = later;
    next->Frame(0.01);
    next->Frame(0.01);
    Finish(*next);
    EXPECT_NEAR(TicksPaid(*next, game), 900, 1);
}

TEST_F(OfflineTest, NoTimeAwayIsPaidDuringTheIntroduction) {
    MM.IntroductionTutorialFinished = MM.ShipIntroDone = MM.TutorialDisabled = false;
    ComeBackAfter(3600);
    game.Close();
    const auto next = Reopen(3600);
    for (const Game* one : {&game, next.get()}) {
        EXPECT_FALSE(one->navigationManager.Showing("OfflineIncomePanel"));
        EXPECT_EQ(one->state.Ticks[AllTime], 1);
    }
    EXPECT_NEAR(machine.now.SecondsSince(next->state.TimeOfSave), 0, 1); // nor is it owed for later
}

// The window's first frame after standing still brings all of the time since its last.
TEST_F(OfflineTest, TimeSuspendedIsNotTimePlayed) {
    game.Pause();
    game.Frame(3);
    game.Resume();
    game.Frame(5);
    game.Frame(3600); // stopped without a word
    game.Frame(2);
    game.Close();
    EXPECT_NEAR(MM.PlayTimeInSeconds, 10 + 2, 0.1);
}

TEST_F(OfflineTest, ANewPlayerHasNotBeenAway) {
    TestMachine fresh;
    Game first(fresh.platform());
    first.Start();
    first.Frame(8); // a tick on the title screen moves the unset clock
    first.Tap("StartGameSetter.StartButton");
    first.Frame(0.01);
    EXPECT_FALSE(first.state.OfflineLoading);
    EXPECT_EQ(first.state.AllTimeOfflineSeconds, 0);
    EXPECT_EQ(first.state.TimeOfSave, fresh.now);
}

TEST_F(OfflineTest, LeavingAtAnyMomentLosesNothingAndPaysNothingTwice) {
    MM.QuorbGeneratorsMK[1] = 10;
    MM.ShipFirstUnlockStat[4] = true;
    game.Close();
    for (int leave = 0; leave < 6; ++leave) {
        const auto next = Reopen(600);
        ASSERT_TRUE(next->state.OfflineLoading);
        if (leave % 2) {
            next->Tap("OfflineManager.SetOfflineAutomationNo");
            next->clock.FastFrame(0.01);
        } else {
            next->Frame(9); // the game saves every 8 seconds, but not now
        }
        if (leave > 2)
            next->Close();
    }
    const auto last = Reopen(600);
    last->Tap("OfflineManager.SetOfflineAutomationYes");
    EXPECT_TRUE(last->state.AutomationStatus);
    Finish(*last);
    EXPECT_NEAR(TicksPaid(*last, game), 7 * 600 / 8, 1);
}

TEST_F(OfflineTest, AMachineThatSleptWithTheGameOpenPaysToo) {
    MM.QuorbGeneratorsMK[1] = 10;
    Pass(3600);
    Play(0.1);
    EXPECT_TRUE(MM.OfflineLoading || game.navigationManager.Showing("OfflineIncomePanel"));
    Finish(game);
    EXPECT_NEAR(MM.Ticks[AllTime].ToDouble(), (10 + 3600) / 8, 2);
}

TEST_F(OfflineTest, ComingBackAgainDuringARunIsRemembered) {
    MM.ShipFirstUnlockStat[4] = true;
    const BigDouble ticks = MM.Ticks[AllTime];
    game.Pause();
    Pass(800);
    game.Resume();
    game.Frame(0.01);
    ASSERT_TRUE(MM.OfflineLoading);
    game.Pause();
    Pass(800);
    game.Resume();
    game.Frame(0.01);
    for (int run = 0; run < 2; ++run) {
        game.Tap("OfflineManager.SetOfflineAutomationNo");
        Finish(game);
        game.Frame(0.01);
    }
    EXPECT_EQ(MM.Ticks[AllTime] - ticks, 200);
    EXPECT_NEAR(machine.now.SecondsSince(MM.TimeOfSave), 0, 1);
}

TEST_F(OfflineTest, TheServiceMayFailOrAnswerNonsense) {
    machine.files.files["/settings.txt"] = "timeHost = https://time.example\n";
    MM.QuorbGeneratorsMK[1] = 10;
    game.Close();
    const auto next = Reopen(3600);
    const DateTime saved = next->state.TimeOfSave;
    const auto answer = [&](const std::string& text, const std::string& error) {
        for (const auto& [address, reply] : std::exchange(machine.requests, {})) {
            EXPECT_EQ(address, "https://time.example/Kestrum/time.php");
            *reply = {.done = true, .error = error, .text = text};
        }
        next->Frame(0.01);
    };
    next->Frame(8);
    EXPECT_EQ(next->state.TimeOfSave, saved); // stands still until the time away is settled
    answer("<html>Not found</html>", "");
    EXPECT_TRUE(next->state.LastCheckFailed);
    next->Frame(8);
    EXPECT_EQ(next->state.TimeOfSave.SecondsSince(saved), 8); // runs on by ticks
    EXPECT_EQ(next->state.NetworkErrorStrings.size(), 1u);
    EXPECT_EQ(next->state.DailyResetTime, game.state.DailyResetTime);

    next->Pause();
    next->Resume();
    answer(machine.now.DateText() + " " + machine.now.TimeText(), "");
    EXPECT_FALSE(next->navigationManager.Showing("OfflineIncomePanel")); // an absence behind a failed request is not paid
    EXPECT_NEAR(machine.now.SecondsSince(next->state.TimeOfSave), 0, 1);

    Pass(3600);
    next->Pause();
    next->Resume();
    answer(machine.now.DateText() + "T" + machine.now.TimeText() + "Z", "");
    EXPECT_TRUE(next->navigationManager.Showing("OfflineIncomePanel"));

    machine.requests.clear();
    for (int second = 0; second < 180; ++second)
        next->Frame(1); // it is asked again of the game's own accord
    EXPECT_FALSE(machine.requests.empty());
}

// The marks make each other, so a chunk that is too large pays too much.
TEST_F(OfflineTest, ADayAwayPaysWhatADayOfPlayDoes) {
    for (const std::vector<double>& marks : {std::vector<double>{1e3, 50, 8}, {0, 0, 0, 0, 0, 0, 0, 1}, {5, 4, 3, 2, 1}}) {
        machine = TestMachine();
        Game live(machine.platform());
        live.Start();
        for (std::size_t mark = 0; mark < marks.size(); ++mark)
            live.state.QuorbGeneratorsMK[static_cast<int>(mark) + 1] = marks[mark];
        live.state.DULevel[12] = 10;            // raises all generators
        live.state.ShipRankProgress[4] = 1e300; // enough for every rank
        live.state.IntroductionTutorialFinished = true;
        live.state.TimeOfSave = machine.now;
        live.saveSystem.SaveSerialized();
        const auto away = Reopen(86'400);
        Finish(*away);
        for (int tick = 0; tick < 10'800; ++tick)
            live.generatorManager.Gains();
        EXPECT_NEAR((away->state.QuorbsEarned[AllTime] / live.state.QuorbsEarned[AllTime]).ToDouble(), 1, 0.05);
        EXPECT_GT(away->state.ShipRank[4], 0);
    }
}

TEST_F(OfflineTest, ADayBeginsWithoutTheNetwork) {
    game.offlineManager.OnNetStatusChanged(false);
    ComeBackAfter(86'400);
    Finish(game);
    EXPECT_EQ(MM.DailyGiftCycleCount, 2);
}

TEST_F(OfflineTest, GiftsResetAtThePlayersOwnTimeOfDay) {
    const DateTime first = MM.FirstDailyTime;
    EXPECT_EQ(first.TimeText(), "18:00:00");
    EXPECT_EQ(MM.DailyGiftCycleCount, 1);
    EXPECT_TRUE(MM.DailyQuorbRewardReady && MM.DailyMPRewardReady);
    EXPECT_EQ(MM.DailyResetTime.SecondsSince(first), 86'400);

    // No tick comes between the return and the look at the gifts.
    const auto comeBackAfter = [&](double seconds) {
        ComeBackAfter(seconds);
        Finish(game);
    };
    MM.DailyQuorbRewardReady = false;
    MM.TokenAdCount = 4;
    comeBackAfter(23 * 3600);
    EXPECT_EQ(MM.DailyGiftCycleCount, 1);
    comeBackAfter(2 * 3600);
    EXPECT_EQ(MM.DailyGiftCycleCount, 2);
    EXPECT_TRUE(MM.DailyQuorbRewardReady);
    EXPECT_EQ(MM.TokenAdCount, 1); // the new day's own chest

    MM.DailyGiftCycleCount = 12;
    comeBackAfter(24 * 3600);
    EXPECT_EQ(MM.DailyGiftCycleCount, 1);

    MM.DailyGiftCycleCount = 5;
    MM.DailyGiftClaimed[3] = true;
    comeBackAfter(54 * 3600); // a whole day missed
    EXPECT_EQ(MM.DailyGiftCycleCount, 1);
    EXPECT_FALSE(MM.DailyGiftClaimed[3]);

    MM.TokenAdCount = 4;
    MM.AdCountersResetTime = machine.now; // alone
    comeBackAfter(60);
    EXPECT_EQ(MM.TokenAdCount, 1);
}
