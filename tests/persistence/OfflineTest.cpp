/*
 * Tests what the game pays for time in which it was not running. A test moves the machine's clock,
 * then opens a new Game on the same files or resumes the old one; the resulting run spreads its
 * work over frames while OfflineLoading is set. A tick stands for 8 seconds, so expected counts
 * are the seconds away divided by 8. The OfflineTest cases cover when and how much is paid, the
 * RunTest cases what happens when a run with more at work is interrupted.
 */
#include "automation/AutomationTest.h"

namespace {

class OfflineTest : public GameTest {
protected:
    // Ten seconds of play complete one tick and leave 2 seconds towards the next.
    OfflineTest() { Play(10); }

    // Moves only the clock, by whole seconds; the game learns of it at a later frame or on
    // resuming.
    void Pass(double seconds) { machine.now.steps += std::llround(seconds) * DateTime::second; }

    // The player comes back to this game after closing it, as it was last saved.
    std::unique_ptr<Game> Reopen(double secondsAway) {
        Pass(secondsAway);
        // The fixture's own game stays in memory, so its state can serve as the "before" of a
        // comparison.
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
        // The clock must move between Pause and Resume, so that no frame runs within the absence.
        game.Pause();
        Pass(seconds);
        game.Resume();
        Play(0.1);
    }

    // The limit on frames turns a run that does not end into a failure instead of a hang, and the
    // tiny frames add little play time of their own.
    static void Finish(Game& run) {
        for (int frame = 0; frame < 10'000 && run.state.OfflineLoading; ++frame)
            run.Frame(0.001);
        ASSERT_FALSE(run.state.OfflineLoading);
    }

    static double TicksPaid(Game& run, const Game& before) {
        return (run.state.Ticks[AllTime] - before.state.Ticks[AllTime]).ToDouble();
    }
};

// All that earns is at work: marks, shards, studies, automations and a loadout.
class RunTest : public LoadoutTest {
protected:
    RunTest() {
        MM.QuorbGeneratorsMK[1] = 10;
        MM.ResearchScientistsLevel = 1;
        MM.ShipLoadoutList[1][1] = {1, 1, 1, 1, 1, 1};
        MM.ShipLoadoutActivated[1] = true;
        // Points for the loadout to spend; a run that leaves 0 of them has put the loadout to
        // work.
        MM.ShipRankPoints[1] = 4;
        Automate("", 2);
    }

    // Steps single frames, so that a test can stop in the middle of a run.
    void GoOn(int frames) {
        for (int frame = 0; frame < frames; ++frame)
            game.clock.FastFrame(0.01);
    }
};

}

TEST_F(OfflineTest, PaysTheTimeAwayInTicks) {
    MM.QuorbGeneratorsMK[1] = 10;
    MM.ShipUnlocked[3] = true;
    MM.CurrentTickLoopAmount = 1000; // the next goal is too far to take any of the ticks
    game.Close();
    // 58 seconds are too few to be paid or to open the panel. 60 seconds are 7.5 ticks and pay 8,
    // two hours pay 7200 / 8 = 900, and 30 hours are cut to a day: 86,400 / 8 = 10,800.
    const struct { double away, ticks; } cases[] = {{58, 0}, {60, 8}, {2 * 3600, 900}, {30 * 3600, 10'800}};
    const MemoryFiles closed = machine.files;
    const DateTime then = machine.now;
    for (const auto& [away, ticks] : cases) {
        // Files and clock go back to the moment of closing, or each case would start from what the
        // one before had saved.
        machine.files = closed;
        machine.now = then;
        const auto next = Reopen(away);
        EXPECT_EQ(next->navigationManager.Showing("OfflineIncomePanel"), ticks > 0);
        Finish(*next);
        EXPECT_EQ(TicksPaid(*next, game), ticks) << away;
        // Ten generators of the first mark make 10 Quorbs a tick.
        EXPECT_EQ(next->state.Quorbs - MM.Quorbs, 10 * ticks);
        EXPECT_NEAR(next->state.TimeOfSave.SecondsSince(machine.now), 0, 1);
        EXPECT_EQ(next->state.Ticks[ThisLoop] - MM.Ticks[ThisLoop], ticks);
        EXPECT_EQ(next->state.Ticks[ThisConstruction] - MM.Ticks[ThisConstruction], ticks);
        EXPECT_EQ(next->state.AchievementTickProgress - MM.AchievementTickProgress, ticks);
        EXPECT_EQ(next->state.CurrentLoopTickProgress - MM.CurrentLoopTickProgress, ticks);
        // The total counts only paid time, so it stays 0 after 58 seconds and stops at a day after
        // 30 hours.
        EXPECT_NEAR(next->state.AllTimeOfflineSeconds, ticks > 0 ? std::min(away, 86'400.0) : 0, 2);
    }
}

TEST_F(OfflineTest, ANightAfterAResetTellsThatShip3WasNotRebuilt) {
    // The notice needs all three: the ship was built once, is missing now, and the absence was
    // long. Each later row takes away one of them.
    const struct {
        bool wasBuilt, isRebuilt;
        double hours;
        bool told;
    } cases[] = {{true, false, 8, true}, {true, true, 8, false}, {false, false, 8, false}, {true, false, 0.5, false}};
    for (const auto& [wasBuilt, isRebuilt, hours, told] : cases) {
        MM.ShipFirstUnlockStat[3] = wasBuilt;
        game.loopCycle.PerformLoop();
        // Set after the loop, so that its reset cannot undo the value.
        MM.ShipUnlocked[3] = isRebuilt;
        ComeBackAfter(hours * 3600);
        Finish(game);
        EXPECT_EQ(Flag("OfflineManager.Ship3NotRebuilt"), told) << wasBuilt << isRebuilt << hours;
    }
}

TEST_F(OfflineTest, NothingIsWrittenDuringARunAndItsEndIsSaved) {
    // With this set, the run waits for an answer about automation, which keeps it open until the
    // tap on "No" below.
    MM.ShipFirstUnlockStat[4] = true;
    ComeBackAfter(800);
    const auto before = machine.files.files;
    for (const char* button : {"SaveSystem.ManualSaveGame", "SaveSystem.SaveBackup"}) {
        // Empties the queue, so that the one event counted below comes from this button.
        game.events.Take();
        game.Tap(button);
        Play(2);
        EXPECT_EQ(game.events.Take().size(), 1u) << button;
    }
    // 52 ticks of play go by, and still the files must not change.
    Play(52 * 8);
    EXPECT_TRUE(machine.files.files == before);

    game.Tap("OfflineManager.SetOfflineAutomationNo");
    Finish(game);
    // Opened without closing the first game, so the ticks can only come from the save made at the
    // run's end.
    Game next(machine.platform());
    next.Start();
    EXPECT_EQ(next.state.Ticks[AllTime], MM.Ticks[AllTime]);
}

TEST_F(OfflineTest, AClockThatSays1970IsNoAnswer) {
    game.Close();
    // Worked out before the clock is set wrong, so that two hours lie between closing and the
    // corrected time.
    const DateTime later{machine.now.steps + 7200 * DateTime::second};
    machine.now = *DateTime::Parse("1970-01-01 00:00:20");
    // Two sessions pass under the wrong clock; neither may move the time of the last good save.
    Reopen(0)->Close();
    const auto next = Reopen(30);
    EXPECT_EQ(next->state.TimeOfSave, MM.TimeOfSave);

    machine.now = later;
    next->Frame(0.01);
    next->Frame(0.01);
    Finish(*next);
    // The absence is still owed in full once the clock is right: 7200 / 8 = 900.
    EXPECT_NEAR(TicksPaid(*next, game), 900, 1);
}

TEST_F(OfflineTest, NoTimeAwayIsPaidDuringTheIntroduction) {
    // Set before both ways of coming back, resuming and reopening, since each is checked below.
    MM.IntroductionTutorialFinished = MM.ShipIntroDone = MM.TutorialDisabled = false;
    ComeBackAfter(3600);
    game.Close();
    const auto next = Reopen(3600);
    for (const Game* one : {&game, next.get()}) {
        EXPECT_FALSE(one->navigationManager.Showing("OfflineIncomePanel"));
        // The one tick is from the fixture's ten seconds of play; the two hours away add none.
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
    // Of the later frames only the last counts: 3 fell in the pause, 5 was the first after it, and
    // 3600 is too long to have been played.
    EXPECT_NEAR(MM.PlayTimeInSeconds, 10 + 2, 0.1);
}

TEST_F(OfflineTest, ANewPlayerHasNotBeenAway) {
    // A machine of its own, as the fixture's has already been played on.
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

TEST_F(OfflineTest, AMachineThatSleptWithTheGameOpenPaysToo) {
    MM.QuorbGeneratorsMK[1] = 10;
    // No Pause comes first, so only the jump of the clock tells of the absence.
    Pass(3600);
    Play(0.1);
    // A short run may already be over after these frames, hence either sign will do.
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
    // The second absence begins while the first run still waits for its answer.
    game.Pause();
    Pass(800);
    game.Resume();
    game.Frame(0.01);
    // Each absence gets its own run and its own question, 800 / 8 = 100 ticks apiece and 200
    // together.
    for (int run = 0; run < 2; ++run) {
        game.Tap("OfflineManager.SetOfflineAutomationNo");
        Finish(game);
        game.Frame(0.01);
    }
    EXPECT_EQ(MM.Ticks[AllTime] - ticks, 200);
    EXPECT_NEAR(machine.now.SecondsSince(MM.TimeOfSave), 0, 1);
}

TEST_F(OfflineTest, TheServiceMayFailOrAnswerNonsense) {
    // With a host set, the time comes from replies to requests, which this test fills in by hand.
    machine.files.files["/settings.txt"] = "timeHost = https://time.example\n";
    MM.QuorbGeneratorsMK[1] = 10;
    game.Close();
    const auto next = Reopen(3600);
    const DateTime saved = next->state.TimeOfSave;
    const auto answer = [&](const std::string& text, const std::string& error) {
        // Exchanging the list for an empty one first keeps requests made during the next frame for
        // the next answer.
        for (const auto& [address, reply] : std::exchange(machine.requests, {})) {
            EXPECT_EQ(address, "https://time.example/Kestrum/time.php");
            *reply = {.done = true, .error = error, .text = text};
        }
        next->Frame(0.01);
    };
    next->Frame(8);
    EXPECT_EQ(next->state.TimeOfSave, saved); // stands still until the time away is settled
    answer("<html>Welcome to our hotel</html>", "");
    EXPECT_EQ(machine.log.back(), "OFFLINE ENUM FAIL");
    next->Frame(8);
    EXPECT_EQ(next->state.TimeOfSave.SecondsSince(saved), 8); // runs on by ticks
    EXPECT_EQ(next->state.NetworkErrorStrings.size(), 1u);
    EXPECT_EQ(next->state.DailyResetTime, game.state.DailyResetTime);

    const std::pair<std::string, std::string> nonsense{"<html>", ""}, failure{"", "Connection refused"};
    // The last answer before the absence decides: after a failure the hour is not paid, after
    // nonsense it is, whatever came earlier.
    const struct {
        std::vector<std::pair<std::string, std::string>> answers; // before an hour away
        bool pays;
    } cases[] = {{{}, true}, {{nonsense}, true}, {{failure}, false}, {{nonsense, failure}, false}, {{failure, nonsense}, true}};
    for (const auto& [answers, pays] : cases) {
        SCOPED_TRACE(testing::PrintToString(answers));
        const auto comeBack = [&](const std::string& text, const std::string& error) {
            next->Pause();
            next->Resume();
            answer(text, error);
        };
        for (const auto& [text, error] : answers)
            comeBack(text, error);
        Pass(3600);
        comeBack(machine.now.DateText() + "T" + machine.now.TimeText() + "Z", "");
        EXPECT_EQ(next->navigationManager.Showing("OfflineIncomePanel"), pays);
        // Holds in the unpaid cases too, so a lost hour is not paid at the next return.
        EXPECT_NEAR(machine.now.SecondsSince(next->state.TimeOfSave), 0, 1);
        while (next->state.OfflineLoading)
            next->Frame(0.01);
        // Closes the panel, which would otherwise still be showing in the next case.
        next->navigationManager.Back();
    }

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
        // Ties the save to the present, so that the absence is exactly the day given to Reopen.
        live.state.TimeOfSave = machine.now;
        live.saveSystem.SaveSerialized();
        const auto away = Reopen(86'400);
        Finish(*away);
        // The same day played tick by tick: 86,400 / 8 = 10,800.
        for (int tick = 0; tick < 10'800; ++tick)
            live.generatorManager.Gains();
        // A ratio, since the amounts differ widely between the sets of marks; the run may be off
        // by 5 percent.
        EXPECT_NEAR((away->state.QuorbsEarned[AllTime] / live.state.QuorbsEarned[AllTime]).ToDouble(), 1, 0.05);
        EXPECT_GT(away->state.ShipRank[4], 0);
    }
}

TEST_F(OfflineTest, ADayBeginsWithoutTheNetwork) {
    // The day must still be counted from the machine's clock: the gift count goes from 1 to 2.
    game.offlineManager.OnNetStatusChanged(false);
    ComeBackAfter(86'400);
    Finish(game);
    EXPECT_EQ(MM.DailyGiftCycleCount, 2);
}

TEST_F(OfflineTest, TheLogTellsOfTheTimeAndOfANewDay) {
    machine.log.clear();
    ComeBackAfter(86'400);
    Finish(game);
    const auto times = [this](const std::string& line) { return std::ranges::count(machine.log, line); };
    // The time may be logged more than once, but the absence and the new day exactly once.
    EXPECT_GE(times("GotTime: " + machine.now.DateText() + ": " + machine.now.TimeText()), 1);
    EXPECT_EQ(times("Time Away: 86400"), 1);
    EXPECT_EQ(times("DAY ADDED"), 1);
}

TEST_F(OfflineTest, GiftsAndChestsResetAtThePlayersOwnTimeOfDay) {
    EXPECT_EQ(MM.FirstDailyTime.TimeText(), "18:00:00");
    EXPECT_EQ(MM.DailyResetTime.SecondsSince(MM.FirstDailyTime), 86'400);

    // No tick comes between the return and the look at the gifts.
    const auto afterAnAbsenceOf = [&](double seconds) {
        // A count of 4 makes a reset visible, which leaves 1.
        MM.TokenAdCount = 4;
        ComeBackAfter(seconds);
        Finish(game);
        return std::pair(MM.DailyGiftCycleCount, MM.TokenAdCount);
    };
    // 23 hours stay short of the reset; the next 2 make 25 and pass it.
    EXPECT_EQ(afterAnAbsenceOf(23 * 3600), std::pair(1, 4));
    EXPECT_EQ(afterAnAbsenceOf(2 * 3600), std::pair(2, 1)); // the new day's own chest
    MM.AdCountersResetTime = machine.now;                   // alone
    EXPECT_EQ(afterAnAbsenceOf(60), std::pair(2, 1));
}

// A run

TEST_F(RunTest, LastsUntilAllItsPartsAreDoneAndIsSavedWithThem) {
    // The absence is also 10,000 ticks, the size set here, so the marks are done within the first
    // few frames while other parts still have work.
    for (const std::string& size : Words("Small Medium Large"))
        Tune("OfflineManager." + size + "Tick", 10'000);
    ComeBackToTheQuestion(8 * 10'000);
    Answer();
    GoOn(5);
    EXPECT_TRUE(Flag("OfflineManager.MK1LoadingCheckmark"));
    const Names others = Words("Ship5 Ship6");
    for (const std::string& part : others)
        EXPECT_FALSE(Flag("OfflineManager." + part + "LoadingCheckmark")) << part;
    SettleTheTime();
    for (const std::string& part : others)
        EXPECT_TRUE(Flag("OfflineManager." + part + "LoadingCheckmark")) << part;

    // A copy, because MM holds the reopened game's state afterwards.
    const SavedState paid = MM;
    Reopen();
    EXPECT_EQ(MM.ShardsEarned[AllTime], paid.ShardsEarned[AllTime]);
    EXPECT_EQ(MM.ResearchPointsEarned[AllTime], paid.ResearchPointsEarned[AllTime]);
}

TEST_F(RunTest, LeftAtAnyMomentItLosesNothingAndPaysNothingTwice) {
    game.Close();
    const MemoryFiles closed = machine.files;
    // Ten absences of 600 seconds, each cut off at another point and ended both with and without
    // closing. Zero frames means that the question is left unanswered.
    for (const int frames : {0, 1, 5, 50, 280})
        for (const bool killed : {true, false}) {
            machine.now.steps += 600 * DateTime::second;
            Reopen();
            AwaitTheQuestion();
            if (frames > 0)
                Answer(true);
            else
                game.Frame(9); // the game saves every 8 seconds, but not now
            GoOn(frames);
            if (!killed)
                game.Close();
        }
    const auto payAll = [&] {
        Reopen();
        AwaitTheQuestion();
        Answer(true);
        SettleTheTime();
        return SavedState(MM);
    };
    const SavedState disturbed = payAll();
    // All ten absences are paid once: 6000 / 8 = 750.
    EXPECT_EQ(disturbed.Ticks[AllTime], 10 * 600 / 8);
    EXPECT_EQ(disturbed.ShipRankPoints[1], 0); // the loadout has spent them
    // Only the files go back, not the clock, so the same 6000 seconds are now one undisturbed
    // absence, which must end in an equal state.
    machine.files = closed;
    EXPECT_EQ(Differences(disturbed, payAll()), Names());
}

TEST_F(RunTest, EndsWithTheGameThatItWasFor) {
    for (const bool answered : {false, true}) {
        ComeBackToTheQuestion(8 * 1000);
        if (answered) {
            Answer();
            GoOn(1);
        }
        // Resets while the run is waiting for its answer in the first round and already paying in
        // the second.
        game.saveSystem.HardReset();
        EXPECT_FALSE(game.navigationManager.Showing("OfflineIncomePanel"));
        // Saving is refused during a run, so success shows that the run has ended.
        EXPECT_TRUE(game.saveSystem.SaveGame());
        const SavedState fresh = MM;
        GoOn(200);
        // 200 more frames must bring nothing of the old run into the new game.
        EXPECT_EQ(Differences(fresh, MM), Names());
        ComeBackAfter(0); // sets the new game's clock
    }
    ComeBackAfter(80);
    // 80 / 8 = 10: the new game is paid for its own absence and for nothing before it.
    EXPECT_EQ(MM.Ticks[AllTime], 10);
}
