/*
 * Checks how quorbs and ticks fill loops, how filled loops add mod points to a pot, and how a
 * reset pays out that pot and starts the next loop. The fixture fixes the tuning and unlocks ship
 * 3, so the expected numbers can be worked out by hand. Tests write the state in MM directly,
 * drive the game with frames, taps or loop.PerformLoop(), and then read MM, the texts or the event
 * queue. Time away and restarts go through the clock and files of the simulated machine. A reset
 * clears much of MM, so a test that goes on after one must set up again what it needs.
 */
#include "loopmods/LoopTest.h"

#include <fnmatch.h>

namespace {

class LoopCycleTest : public LoopTest {
protected:
    // The literals in the tests below follow from these values: the first quorb goal is 1000, the
    // first tick goal 100, and the first batch 3 * 2 = 6. Changing one here shifts expectations
    // throughout the file.
    LoopCycleTest() {
        Tune("StartTicksNeeded", 100);
        Tune("StartGoalQuorbs", 1000);
        Tune("StartQuorbsGoalExponent", 2);
        Tune("QuorbsExtraGoalExponent", 0.5);
        Tune("BaseMPPerBatch", 2);
        Tune("ModPointsBonus", 3);
        Tune("LM226BonusExponent1", 1);
        Tune("LM226BonusExponent2", 1);
        // Without ship 3 no goal progress is collected, so nearly every test here needs it
        // unlocked.
        MM.ShipUnlocked[3] = MM.ShipFirstUnlockStat[3] = MM.ShipFirstUnlockStat[2] = true;
    }

    // The exponent stops growing at 4.11, which is reached between 17 loops (about 4.09) and 18
    // (about 4.27 without the cap); the base keeps rising beyond that.
    static double Batch(int loops) { return 3 * std::pow(2 + 0.0184 * loops, std::min(1 + loops / 5.5, 4.11)); }

    // Eight seconds make exactly one tick, so a test can count its ticks by its calls.
    void Tick() { game.Frame(8); }

    // Meets the requirement exactly, by quorb loops alone, and stops at the open confirmation
    // panel. The ASSERT leaves just this helper on failure, not the calling test.
    void AskForTheReset() {
        MM.CurrentQuorbLoopAmount = static_cast<int>(loop.ResetRequirement());
        game.Tap("NavigationManager.OpenLoopModMainMenu");
        game.Tap("LoopModifiers.PerformLoopButton");
        ASSERT_TRUE(Showing("LoopResetConfirmationPanel"));
    }
    bool Showing(const char* place) const { return game.navigationManager.Showing(place); }

    // Moves the clock between pause and resume without running a frame. The time away is worked
    // off in the frames that the caller runs afterwards.
    void ComeBackAfter(int seconds) {
        game.Pause();
        machine.now.steps += seconds * DateTime::second;
        game.Resume();
    }

    // Reads each value the game offers for display. Texts are searched for traces of a failed
    // number or a doubled sign, doubles must be finite, and values of other types pass unchecked.
    static void ExpectAllPrintable(const Game& run) {
        for (const auto& [name, read] : run.readings) {
            const Value value = read();
            if (const auto* text = std::get_if<std::string>(&value))
                for (const char* broken : {"inf", "nan", "--", "+-"}) {
                    EXPECT_EQ(text->find(broken), std::string::npos) << name << ": " << *text;
                }
            else if (const double* number = std::get_if<double>(&value)) {
                EXPECT_TRUE(std::isfinite(*number)) << name;
            }
        }
    }

    LoopCycle& loop = game.loopCycle;
};

}

TEST_F(LoopCycleTest, GoalsGrow) {
    Tune("LM28BonusExponent", 0.25);
    Tune("LM29BonusExponent", 0.125);
    Tune("LM0Bonus2LoopTickReduction", 30);
    // The quorb goal is 1000 * factor^goals, with a factor of 2 + goals / 2 at first. For 4 goals
    // and level 2 it is 4 - 2 * 0.25 - 4 * 2 * 0.125 = 2.5. Below 20 goals the ticks are 100 + 60
    // * goals + goals^2, less 30 per level of 0: 356 - 60 = 296. With no goals and level 4 that
    // would be -20, and the result is held at 1. The rows at 19 and 20, and at 149 and 150, sit on
    // both sides of a step.
    const struct {
        int goals, levels;
        double factor, ticks;
    } cases[] = {
        {0, 0, 2, 100},   {1, 0, 2.5, 161},       {19, 0, 11.5, 1601},     {20, 0, 12, 2550}, {23, 0, 13.5, 3164},
        {4, 2, 2.5, 296}, {149, 0, 76.5, 147614}, {150, 0, 80.75, 150100}, {0, 4, 1, 1},      {245, 0, 247, 533128},
    };
    Level("226") = 7; // free loops are no goals
    for (const auto& [goals, levels, factor, ticks] : cases) {
        MM.CurrentQuorbLoopAmount = MM.CurrentTickLoopAmount = goals;
        Level("0") = Level("28") = Level("29") = levels;
        // Compared as logarithms, because the larger goals lie far beyond what a double can hold
        // exactly.
        EXPECT_NEAR(Log10(loop.FinalQuorbsNeeded()), 3 + goals * std::log10(factor), 1e-4) << goals;
        EXPECT_EQ(loop.FinalTicksNeeded(), ticks) << goals;
    }
}

TEST_F(LoopCycleTest, TheBatchGrowsWithAllLoopsDone) {
    // 17 and 18 lie on either side of the exponent's cap.
    for (const int loops : {0, 3, 17, 18, 400}) {
        // Splits the count over three sources, so leaving one out would show: 17 becomes 5 tick
        // loops, 5 free loops and 7 quorb loops.
        MM.CurrentTickLoopAmount = Level("226") = loops / 3;
        MM.CurrentQuorbLoopAmount = loops - 2 * (loops / 3);
        // The ratio is compared, so the tolerance is relative and fits small and large batches
        // alike.
        EXPECT_NEAR(loop.FinalMPPerBatch().ToDouble() / Batch(loops), 1, 1e-5) << loops;
    }
    const BigDouble before = loop.FinalMPPerBatch();
    MM.LPBonusLevel[2] = 3;
    EXPECT_GT(loop.FinalMPPerBatch(), before);
}

TEST_F(LoopCycleTest, TheRequirementRisesInTiersAndModifiersLowerIt) {
    // Neighbouring keys such as 4 and 5 or 100 and 101 catch a tier that begins one reset too
    // early or too late.
    const std::map<float, double> requirements = {{0, 3},      {1, 4},       {4, 6},       {5, 7},     {99, 97},
                                                  {100, 98},   {101, 100},   {150, 163},   {200, 248}, {300, 490},
                                                  {500, 1494}, {1000, 8097}, {1600, 23817}};
    for (const auto& [resets, loops] : requirements) {
        MM.LoopResetsPerformedThisConstruction = resets;
        EXPECT_EQ(loop.ResetRequirement(), loops) << resets;
    }
    Tune("LM72Bonus1Exponent", 0.75);
    MM.LoopResetsPerformedThisConstruction = 5;
    // Five resets ask for 7 loops. Two levels at 0.75 take off 1.5, and the two tick loops already
    // done leave 3.5, so the requirement may be a fraction.
    Level("72") = MM.CurrentTickLoopAmount = 2;
    EXPECT_EQ(Text("TextHandler.LoopRequirementText"), "3.5 LEFT");
    // 50 levels would take off 37.5 of 7; the requirement never falls below one loop here.
    Level("72") = 50;
    EXPECT_EQ(loop.ResetRequirement(), 1);
}

TEST_F(LoopCycleTest, AGoalFillsALoopAndEarnsTheBatchOfThoseBefore) {
    // Two filled loops make one rank of ship 3, which is what the rank checks below count on.
    game.tuning.Set("FleetManager.Ship3StartRankRequirement", 2);
    // Both goals are one step short: no quorbs are earned in this tick, and the tick itself brings
    // the count to 99.
    MM.CurrentLoopQuorbProgress = 999;
    MM.CurrentLoopTickProgress = 98;
    Tick();
    EXPECT_EQ(MM.LoopsFilled, 0);

    // The next tick is the 100th, so both goals fill at once.
    MM.CurrentLoopQuorbProgress = 1000;
    Tick();
    EXPECT_EQ(MM.CurrentLoopQuorbProgress, 0);
    EXPECT_EQ(MM.CurrentLoopTickProgress, 0);
    // Each goal is paid with the batch as it stood before that goal counted: 6 for the first and
    // about 6.88 for the second. The points stay in the pot and ModPoints remains 0 until a reset.
    EXPECT_NEAR(MM.ModPointsToBeGained.ToDouble(), Batch(0) + Batch(1), 1e-4);
    EXPECT_EQ(MM.ModPoints, 0);
    EXPECT_EQ(MM.ShipRank[3], 1);
    EXPECT_EQ(MM.ShipRankProgress[3], 0);

    // The second quorb goal costs 1000 * 2.5 = 2500, so 100 must be carried over instead of being
    // lost.
    MM.CurrentLoopQuorbProgress = 2600;
    Tick();
    EXPECT_EQ(MM.CurrentLoopQuorbProgress, 100);
    EXPECT_EQ(MM.LoopsFilled, 3);
    EXPECT_EQ(std::tuple(MM.CurrentQuorbLoopAmount, MM.QuorbLoops[ThisConstruction], MM.QuorbLoops[AllTime]), std::tuple(2, 2, 2));
    EXPECT_EQ(std::tuple(MM.CurrentTickLoopAmount, MM.TickLoops[ThisConstruction], MM.TickLoops[AllTime]), std::tuple(1, 1, 1));
}

TEST_F(LoopCycleTest, ATickBringsOneGoalOfEachKindOrMoreQuorbGoalsWithAModifier) {
    BeginTheFirstDay();
    // Enough for many goals, so what limits the count is the number allowed per tick.
    MM.CurrentLoopQuorbProgress = MM.CurrentLoopTickProgress = 1e9;
    Tick();
    EXPECT_EQ(MM.LoopsFilled, 2);
    // Two levels allow two more quorb goals per tick: 1 + 3 = 4 in total, while tick goals still
    // come one at a time.
    Level("207") = 2;
    Tick();
    EXPECT_EQ(MM.CurrentQuorbLoopAmount, 4);
    EXPECT_EQ(MM.CurrentTickLoopAmount, 2);
    // The four goals cost 1000, 1000 * 2.5, 1000 * 3^2 and 1000 * 3.5^3.
    EXPECT_EQ(MM.CurrentLoopQuorbProgress, 1e9 - 1000 - 2500 - 9000 - 42'875);
}

TEST_F(LoopCycleTest, GoalsComeAfterTheGainsAndTheLevelUpOfTheirTick) {
    BeginTheFirstDay();
    Tune("LM163BonusExponent1", 1); // each player level doubles the batch
    Level("163") = 1;
    // One tick of this output both reaches the first quorb goal and raises the player level.
    MM.QuorbGeneratorsMK[1] = 1e9;
    Tick();
    ASSERT_EQ(MM.PlayerLevel, 1);
    // The doubled batch proves the order: had the goal been filled before the level-up, it would
    // have paid 6 instead of 12.
    EXPECT_EQ(MM.ModPointsToBeGained, 2 * Batch(0));
}

TEST_F(LoopCycleTest, WithoutShip3NothingFills) {
    MM.ShipUnlocked[3] = false;
    MM.CurrentLoopQuorbProgress = 0;
    MM.QuorbGeneratorsMK[1] = 1e9;
    Tick();
    EXPECT_EQ(Text("TextHandler.GoalsWaitingText"), "");
    // 200 ticks of time away, so the offline path is held to the same rule as the live one.
    ComeBackAfter(8 * 200);
    Play(1);
    EXPECT_GT(MM.Ticks[ThisLoop], 200);
    // None of the three can be negative here, so a sum of 0 means that each is 0. Progress is not
    // even stored up for the day the ship is unlocked.
    EXPECT_EQ(MM.CurrentLoopQuorbProgress + MM.CurrentLoopTickProgress + MM.LoopsFilled, 0);
}

TEST_F(LoopCycleTest, TimeAwayFillsQuorbGoalsAsItGoesAndFiveTickGoalsAtItsEnd) {
    BeginTheFirstDay();
    MM.QuorbGeneratorsMK[1] = 1e100;
    ComeBackAfter(90'000); // on a new day, whose chests fill loops, too
    // The first frame runs regardless, since loading may begin only within it; the upper bound
    // keeps a run that never ends from hanging the test. The tiny frames add next to no live time.
    for (int frame = 0; frame < 10'000 && (frame == 0 || MM.OfflineLoading); ++frame)
        game.Frame(0.001);
    EXPECT_GT(MM.CurrentQuorbLoopAmount, 5);
    // No affordable quorb goal may be left over, unlike the tick goals below.
    EXPECT_LT(MM.CurrentLoopQuorbProgress, loop.FinalQuorbsNeeded());
    EXPECT_EQ(MM.CurrentTickLoopAmount, 5);
    // 10,800 ticks are 86,400 seconds, so of the 90,000 seconds away one day is counted. The five
    // goals took 1,130 of them; the 9,670 left would pay for more goals, which is why some are
    // still waiting.
    EXPECT_EQ(MM.CurrentLoopTickProgress, 10'800 - 100 - 161 - 224 - 289 - 356);
    EXPECT_NE(Text("TextHandler.GoalsWaitingText"), "");
    // A game restarted from the files must already hold these points, so the gain is saved without
    // a SaveGame here.
    EXPECT_EQ(Restart()->state.ModPointsToBeGained, MM.ModPointsToBeGained);
    EXPECT_EQ(MM.DailyGiftCycleCount, 2);
    EXPECT_EQ(Text("TextHandler.OfflineLoopsText"), "+" + std::to_string(MM.LoopsFilled));
    EXPECT_EQ(Text("TextHandler.OfflineModPointsText"), "+" + Text("TextHandler.ModPointsToBeGainedText"));

    // Subtracting the old count is what tells a fresh report from one that keeps adding up.
    const int before = MM.LoopsFilled;
    ComeBackAfter(80);
    Play(0.2);
    EXPECT_EQ(Text("TextHandler.OfflineLoopsText"), "+" + std::to_string(MM.LoopsFilled - before)); // each run has its own report
}

TEST_F(LoopCycleTest, MarksLeadToTheNewMenuToAResetAndToWhatCanBePaid) {
    const auto marks = [&] { return game.navigationManager.Waits("UpgradesConsole"); };
    MM.ShipFirstUnlockStat[2] = MM.ShipFirstUnlockStat[3] = true;
    MM.ALMT = true; // the gift for the tips has a mark of its own
    EXPECT_EQ(marks(), 1);
    game.Tap("NavigationManager.OpenLoopModMainMenu");
    EXPECT_EQ(marks(), 0);
    // Three loops are the requirement before any reset, so this mark is for the reset that has
    // become possible.
    MM.CurrentQuorbLoopAmount = 3;
    EXPECT_EQ(marks(), 1);
    // Enough points to make price no obstacle, so the marks after the reset depend on which
    // modifiers are open to buy.
    MM.ModPointsToBeGained = 1e9;
    loop.PerformLoop();
    EXPECT_EQ(marks(), 1); // the root
    Level("0") = 100;
    EXPECT_EQ(marks(), 6);

    // Rank points for ship 4
    Level("24") = 1;
    // The count is taken after level 24 is set, so the difference below comes from ship 4 alone.
    const int without = marks();
    EXPECT_EQ(Text("TextHandlerLoopMods.LM25DescText"), "It is of no use before ship 4.");
    MM.ShipFirstUnlockStat[4] = true;
    EXPECT_EQ(Text("TextHandlerLoopMods.LM25DescText"), "");
    EXPECT_EQ(marks(), without + 2); // and the loadout of ship 3
}

TEST_F(LoopCycleTest, AResetCallsOnceItPaysWhatTheLastOneDid) {
    // Silences the marks for the first visit and the gift, leaving the reset as the one thing that
    // can be counted.
    MM.FirstLoopModOpen = MM.ALMT = true;
    MM.CurrentQuorbLoopAmount = 3;
    const struct {
        double last, won;
        bool calls;
        const char* text;
    } cases[] = {{0, 0, true, ""}, {1.2e33, 9.54e27, false, "1.20d"}, {1.2e33, 1.2e33, true, "1.20d"}, {7, 8, true, "7.00"}};
    // An equal payout is enough to call; the mark is held back only while the last loop paid
    // strictly more.
    for (const auto& [last, won, calls, text] : cases) {
        MM.ModPointsEarned[LastLoop] = last;
        MM.ModPointsToBeGained = won;
        EXPECT_EQ(Flag("LoopModifiers.LastLoopPaidMore"), !calls) << won;
        EXPECT_EQ(game.navigationManager.Waits("UpgradesConsole"), calls) << won;
        EXPECT_EQ(Text("TextHandler.LastLoopPaidText"), text);
    }
    // The last case would still pay more than before, 8 against 7, but two loops of three do not
    // allow a reset.
    MM.CurrentQuorbLoopAmount = 2;
    EXPECT_EQ(game.navigationManager.Waits("UpgradesConsole"), 0);
}

TEST_F(LoopCycleTest, ThePagesTellHowFarTheLoopIs) {
    // Free loops count here: 5 and the one filled show as 6, and the batch is Batch(6), about
    // 14.30. Ten resets ask for 12 loops, so 6 are left and the bar stands at one half.
    Level("226") = 5;
    MM.LoopResetsPerformedThisConstruction = 10;
    MM.CurrentQuorbLoopAmount = MM.LoopsFilled = 1;
    MM.CurrentLoopQuorbProgress = 625;
    MM.CurrentLoopTickProgress = 75;
    MM.ModPointsToBeGained = 1500;
    MM.Quorbs = 12;
    MM.Shards = 13;
    MM.ResearchPoints = 14;
    MM.ShipUnlocked[5] = true;
    MM.ModPointsEarned[LastLoop] = MM.QuorbLoops[LastLoop] = 21;
    MM.ModPointsEarned[ThisConstruction] = MM.TickLoops[ThisConstruction] = 22;
    MM.ModPointsEarned[AllTime] = MM.QuorbLoops[AllTime] = 23;
    MM.LoopModLevelsLastConstruction = 24;
    const std::map<std::string, std::string> texts = {
        {"CurrentModPointsQuorbs", "625.00 OF"},
        {"RequiredModPointsQuorb", "2.50k"},
        {"CurrentModPointsTick", "75 OF"},
        {"RequiredModPointsTick", "100"},
        {"ModPointsPerBatch", "14.30 / LOOP"},
        {"ModPointsToBeGained", "1.50k"},
        {"LoopsFilled", "6"},
        {"LoopRequirement", "6 LEFT"},
        {"TotalLoopResetsDone", "10"},
        {"LoopResetQuorbCurrency", "12.00 QUORBS"},
        {"LoopResetShardCurrency", "13.00 SHARDS"},
        {"LoopResetRPCurrency", ""},
        {"StatsModPointsCurrent", "1.50k"},
        {"StatsModPointsLastLoop", "21.00"},
        {"StatsModPointsThisConstruction", "22.00"},
        {"StatsModPointsAllTime", "23.00"},
        {"StatsQuorbLoopsThisLoop", "1"},
        {"StatsQuorbLoopsLastLoop", "21"},
        {"StatsQuorbLoopsAllTime", "23"},
        {"StatsTickLoopsThisLoop", "0"},
        {"StatsTickLoopsThisConstruction", "22"},
        {"StatsLoopModLevelsCurrent", "5"},
        {"StatsLoopModLevelsLastConstruction", "24"},
    };
    for (const auto& [name, text] : texts)
        EXPECT_EQ(Text("TextHandler." + name + "Text"), text) << name;
    // One quorb loop is done, so the goal is 2500 and 625 is a quarter of it.
    EXPECT_EQ(game.Read("LoopModifiers.QuorbFill"), Value(0.25));
    EXPECT_EQ(game.Read("LoopModifiers.TickFill"), Value(0.75));
    EXPECT_EQ(game.Read("LoopModifiers.ReqFill"), Value(0.5));
    // With a goal of a single tick the bar reads full even at progress 0; a plain division would
    // give 0.
    Tune("StartTicksNeeded", 1);
    MM.CurrentLoopTickProgress = 0;
    EXPECT_EQ(game.Read("LoopModifiers.TickFill"), Value(1.0));
}

TEST_F(LoopCycleTest, TooEarlyThereIsANoticeAndNoReset) {
    MM.CurrentQuorbLoopAmount = 2;
    game.Tap("NavigationManager.OpenLoopModMainMenu");
    // Empties the queue, so that the comparison below sees just what the button causes.
    game.events.Take();
    game.Tap("LoopModifiers.PerformLoopButton");
    const Event notice{Event::Notice, "LoopRequiredBox", "Fill 1 more loop to reset", 4};
    EXPECT_EQ(game.events.Take(), (std::vector{notice, Sound("PurchaseDeniedClip")}));
    // Goes around the button straight to the confirmation. The tapped action checks the
    // requirement itself, whereas loop.PerformLoop(), called directly in other tests, resets
    // without any loops filled.
    game.Tap("NavigationManager.OpenLoopResetConfirmationPanel");
    game.Tap("LoopModifiers.PerformLoop");
    EXPECT_EQ(MM.LoopResetsPerformedAllTime, 0);

    // A free loop closes the gap: 2 + 1 = 3.
    Level("226") = 1;
    game.Tap("LoopModifiers.PerformLoopButton");
    EXPECT_EQ(game.events.Take(), std::vector{Sound("OpenTooltipClip")});
    EXPECT_TRUE(Showing("LoopResetConfirmationPanel"));
    game.navigationManager.Back();
    EXPECT_TRUE(Showing("LoopModMainMenu"));
}

TEST_F(LoopCycleTest, EachQuarterOfTheWayToAResetIsHeard) {
    MM.CurrentLoopQuorbProgress = 1e300;
    MM.LoopResetsPerformedThisConstruction = 5;
    ASSERT_EQ(loop.ResetRequirement(), 7);
    // A quarter of 7 is 1.75, so the stages are first reached on goals 2, 4, 6 and 7. Goals in
    // between and the one past the requirement make no sound.
    for (const char* clip : {"", "LoopResetStage1", "", "LoopResetStage2", "", "LoopResetStage3", "LoopResetStage4", ""}) {
        loop.CompleteQuorbGoal();
        EXPECT_EQ(game.events.Take(), *clip ? std::vector{Sound(clip)} : std::vector<Event>());
    }
}

TEST_F(LoopCycleTest, TheResetKeepsMovesAndClearsJustWhatItShould) {
    // Gives each numeric field its own value where the type allows, so a field copied from the
    // wrong source shows up as a difference. Bools just become true. The special cases that follow
    // must come after this sweep, which would overwrite them.
    int next = 1000;
    for (const SavedField& field : SavedFields())
        field.In(MM, [&]<class T>(T* value) {
            if constexpr (std::is_arithmetic_v<T> || std::is_same_v<T, BigDouble>)
                if (value)
                    *value = static_cast<T>(++next);
        });
    SetAllLevels(0);
    for (const std::string& id : Words("0 4 5 6 7 8 106 107 108 109 110 111 171"))
        Level(id) = 1;
    MM.ShipIntroDone = false;
    // Keeps the new loop from starting with operations already completed, which the next test
    // covers.
    MM.InstallLevel[5][1] = 0;
    // The declared counts are 50 above the raw fields, which shows that the records for the last
    // loop take the counted total and not the field.
    game.bonuses.Declare(Counted::Operations, [&] { return MM.Operations[ThisLoop] + 50; });
    game.bonuses.Declare(Counted::Studies, [&] { return MM.Studies[ThisLoop] + 50; });
    game.bonuses.Declare(Counted::Missions, [&] { return MM.MissionsCompleted[ThisLoop] + 50; });
    game.tuning.Set("StartGameSetter.StartQuorbs", 77);
    MM.MilestoneAcquired = {}; // of those that act on the reset, none
    MM.RULevel = {};
    MM.RULevel[2] = 2;
    game.tuning.Set("ResearchLaboratory.EquipmentBaseMultiplier", 2);
    game.tuning.Set("ResearchLaboratory.QuantumTechBaseMultiplier", 3);
    MM.ResearchEquipmentLevel = 2;
    MM.ResearchQuantumTechLevel = 1;
    // Below the 2^2 = 4 and 3^1 = 3 that the levels above produce, so both records have to rise.
    MM.EquipmentRating[ThisConstruction] = MM.QuantumTech[ThisConstruction] = 2;

    const MasterManager was = MM;
    MasterManager expected = was;
    // An extended glob over the saved field names, which needs FNM_EXTMATCH. The !(...) part
    // spares four fields ending in ThisLoop, and Ship[1-7] leaves ship 8 out. A new saved field
    // that the reset should clear must match here, or the test fails.
    const char* cleared = "@(Shards|ResearchPoints|ModPointsToBeGained|LoopsFilled|CurrentLoop*Progress|Current*LoopAmount|"
                          "!(MK?Unlocked|ModPoints|ResearchQuantumTech|SMOperations)ThisLoop|ResearchTickProgress|"
                          "Research@(Scientists|Equipment|QuantumTech)Level|ResearchTotalScientistsPrinted|"
                          "NewSMOperationsCompleted|NewSMOpsFrom*|SM@(Phase?|Cooldown)@(Active|TickProgress)|"
                          "MK?UnlockedBool|QuorbGeneratorsMK[1-8]?(Manual|Level)|TU+([0-9])Level|"
                          "Ship[1-7]@(Unlocked|CrewLevel|Rank|RankPoints|RankProgress|LoadoutProgress)|"
                          "RU*@(Gen|Tech|Loop|Auto|Shard|Research|Academy)Level)";
    for (const SavedField& field : SavedFields())
        if (fnmatch(cleared, field.name.c_str(), FNM_EXTMATCH) == 0) {
            field.In(expected, [](auto* value) { *value = {}; });
            // Without the suffix, rfind gives npos and substr returns the whole name, so no
            // counterpart is looked up. Otherwise the old value moves to the field of the same
            // stem ending in LastLoop, if there is one. It is read from was, because expected has
            // just been cleared.
            const std::string loop = "ThisLoop", counted = field.name.substr(0, field.name.rfind(loop));
            if (const SavedField* last = counted == field.name ? nullptr : FindSavedField(counted + "LastLoop"))
                last->In(expected, [&]<class T>(T* value) { *value = field.Value<T>(was); });
        }
    // From here on come the exceptions to the pattern. They must follow the loop above, which
    // would clear or overwrite some of them.
    expected.Quorbs = 77;
    expected.InstallLevel[7][13] = was.InstallLevel[7][13];
    // The current amounts do not end in ThisLoop, so the move to the last loop is spelled out.
    expected.QuorbLoops[LastLoop] = was.CurrentQuorbLoopAmount;
    expected.TickLoops[LastLoop] = was.CurrentTickLoopAmount;
    // Counted before PerformLoop, which clears the upgrade levels.
    expected.TechUpgradeLevels[LastLoop] = game.techUpgrades.TechUpgradesCount();
    expected.QuorbGeneratorsMKLastLoop = was.QuorbGeneratorsMK;
    expected.QuorbGeneratorsMKManualLastLoop = was.QuorbGeneratorsMKManual;
    expected.SMPhaseActive[1] = true;
    expected.Operations[LastLoop] = was.Operations[ThisLoop] + 50;
    expected.Scientists[LastLoop] = was.ResearchScientistsLevel;
    expected.Scientists[ThisConstruction] += was.ResearchScientistsLevel;
    expected.EquipmentRating[LastLoop] = expected.EquipmentRating[ThisConstruction] = 4;
    expected.QuantumTech[LastLoop] = expected.QuantumTech[ThisConstruction] = 3;
    expected.Studies[LastLoop] = was.Studies[ThisLoop] + 50;
    expected.MissionsCompleted[LastLoop] = was.MissionsCompleted[ThisLoop] + 50;
    expected.ModPointsEarned[LastLoop] = was.ModPointsToBeGained;
    // The pot is paid into four totals at once; the pot itself is cleared by the pattern.
    for (BigDouble* total : {&expected.ModPoints, &expected.ModPointsEarned[ThisConstruction], &expected.ModPointsEarned[AllTime],
                             &expected.AchievementMPProgress})
        *total += was.ModPointsToBeGained;
    expected.LoopResetsPerformedThisConstruction += 1;
    expected.LoopResetsPerformedAllTime += 1;
    expected.ShipIntroDone = true;

    loop.PerformLoop();
    // An empty list of names means that every compared field matches; on failure the names point
    // to the culprits.
    EXPECT_EQ(Differences(MM, expected), Names());

    loop.PerformLoop(); // without equipment, so there is no record
    EXPECT_EQ(MM.EquipmentRating[ThisConstruction], 4);
    EXPECT_EQ(MM.QuantumTech[ThisConstruction], 3);
}

TEST_F(LoopCycleTest, TheNewLoopHasItsHeadStartFromTheOldOne) {
    // The 24 operations expected below equal 2 * 3 * 4: this bonus, the crew of ship 5 and its
    // install level.
    game.tuning.Set("FleetManager.RU1ShardBaseBonus", 2);
    MM.ShipCrewLevel[5] = 3;
    MM.InstallLevel[5][1] = 4;
    MM.ShipCrewLevel[6] = 5;
    game.bonuses.Raise(Feature::Core, Goal::KeptOperations, [&] { return MM.ShipCrewLevel[6]; });
    // 5 + 0.9 must become 5, so the fraction is cut off and not rounded.
    game.bonuses.Raise(Feature::Core, Goal::KeptStudies, [&] { return MM.ShipCrewLevel[6] + 0.9; });
    Tune("LM222BonusExponent1", 0.125);
    // Two levels at 0.125 keep a quarter of all missions: 10 gives 2.5 and, further down, 14 gives
    // 3.5.
    Level("222") = 2;
    MM.MissionsCompleted[AllTime] = 10;
    loop.PerformLoop();
    EXPECT_EQ(MM.NewSMOpsFromAOTCThisRun, 24);
    EXPECT_EQ(MM.NewSMOpsFromRetentionThisRun, 5);
    EXPECT_EQ(MM.NewSMOperationsCompleted, 29);
    EXPECT_EQ(MM.Studies[ThisLoop], 5);
    EXPECT_EQ(MM.MissionsCompleted[ThisLoop], 2); // halves go to the even neighbour

    MM.MissionsCompleted[AllTime] = 14;
    loop.PerformLoop();
    EXPECT_EQ(MM.MissionsCompleted[ThisLoop], 4);
    // The first reset cleared the crews of ships 5 and 6, so the second finds nothing to build a
    // head start from.
    EXPECT_EQ(MM.NewSMOperationsCompleted, 0);
}

TEST_F(LoopCycleTest, RankPointsAreSetToTheirGrant) {
    // Each grant is cut to a whole number before adding: 3 * 1.25 gives 3, 3 * 2.25 gives 6 and
    // 100.75 gives 100. Hence 103 and 106, where adding first would have made 104 and 107.
    Tune("LM164BonusExponent2", 1.25);
    Tune("LM164BonusExponent3", 2.25);
    Tune("LM240BonusExponent1", 100.75);
    Level("164") = 3;
    Level("240") = Level("22") = 1;
    // The old 50 must vanish from the first seven entries, since points are set and not added; the
    // last entry is outside the reset and keeps it.
    std::ranges::fill(MM.ShipRankPoints, 50);
    loop.PerformLoop();
    EXPECT_EQ(std::vector(MM.ShipRankPoints.begin(), MM.ShipRankPoints.end()),
              (std::vector{104, 103, 106, 106, 103, 106, 100, 50}));

    // The grant is now far beyond an int. It has to stop at the maximum, and the purchase that
    // follows must not push it over.
    Level("240") = 1'000'000'000;
    loop.PerformLoop();
    Buy("22");
    EXPECT_EQ(MM.ShipRankPoints[1], std::numeric_limits<int>::max());
}

TEST_F(LoopCycleTest, ADoubleTapResetsOnceAndLeadsToTheTree) {
    MM.ModPointsToBeGained = 9;
    AskForTheReset();
    game.Tap("LoopModifiers.PerformLoop");
    game.Tap("LoopModifiers.PerformLoop");
    EXPECT_EQ(MM.LoopResetsPerformedAllTime, 1);
    EXPECT_EQ(std::ranges::count(game.events.Take(), Event{Event::Moment, "LoopReset"}), 1);
    // A second reset would have replaced this 9 with an empty pot.
    EXPECT_EQ(MM.ModPointsEarned[LastLoop], 9);
    EXPECT_TRUE(Showing("LoopModUpgradesView"));
    EXPECT_EQ(Text("NavigationManager.LoopModUpgradesViewClosed"), "");
    game.navigationManager.Back();
    EXPECT_TRUE(Showing("Generators"));

    // The reset locked ship 3 again.
    MM.ShipUnlocked[3] = true;
    for (const char* tap : {"NavigationManager.OpenLoopModUpgradesView", "LoopModifiers.OpenLM45ToolTip"})
        game.Tap(tap);
    EXPECT_EQ(Text("LoopModifiers.Selected"), "45");
    // The first step back closes the tooltip, so the view beneath it is still there.
    for (const char* place : {"LoopModUpgradesView", "LoopModMainMenu", "Generators"}) {
        game.navigationManager.Back();
        EXPECT_TRUE(Showing(place)) << place;
    }
}

TEST_F(LoopCycleTest, NoResetWhileTimeAwayIsBeingPaid) {
    MM.ShipFirstUnlockStat[4] = true; // the run waits for an answer
    AskForTheReset();
    ComeBackAfter(800);
    // A frame of no length starts the payment without playing any time.
    game.Frame(0);
    ASSERT_TRUE(MM.OfflineLoading && Showing("LoopResetConfirmationPanel"));
    // The panel is open and the requirement met, so the pending time away is all that can stop
    // this reset.
    game.Tap("LoopModifiers.PerformLoop");
    EXPECT_EQ(MM.LoopResetsPerformedAllTime, 0);
}

TEST_F(LoopCycleTest, KilledAroundTheResetTheGameComesBackBeforeOrAfterIt) {
    MM.ModPointsToBeGained = 9;
    AskForTheReset();
    game.saveSystem.SaveGame();
    EXPECT_EQ(Restart()->state.ModPointsToBeGained, 9);

    const int writes = machine.files.writes;
    game.Tap("LoopModifiers.PerformLoop");
    // A reset saved in two writes could be cut in half when the game is killed between them.
    EXPECT_EQ(machine.files.writes, writes + 1); // so there is no state between the two
    const MasterManager loadedAfter = Restart()->state;
    EXPECT_EQ(loadedAfter.ModPointsEarned[AllTime], 9);
    game.saveSystem.SaveGame();
    // What the running game holds after the reset equals what was loaded, so nothing was changed
    // in memory after that one write.
    EXPECT_EQ(Differences(Restart()->state, loadedAfter), Names());
}

TEST_F(LoopCycleTest, TheOuroborosResetTakesAllLevelsButTheRoots) {
    std::ranges::fill(MM.LMLevel, 2);
    // Applies the unlocks that the levels bring, so that the reset has something to take away.
    game.loopModifiers.LoopInitiator();
    MM.ShipUnlocked[8] = MM.MKUnlockedThisLoop[4] = true;
    ASSERT_TRUE(MM.LoopMKUnlocked[4] && MM.ShipLoadoutAutomationPurchased[1]);
    game.Tap("NavigationManager.OpenOuroborosResetPanel");
    game.Tap("OuroborosResetter.PerformOuruborosReset");
    EXPECT_EQ(MM.LoopModLevelsLastConstruction, 2 * modifierCount);
    EXPECT_EQ(MM.LoopModsThisConstruction, 2 * modifierCount);
    EXPECT_EQ(Level("0"), 2);
    // All entries but one are zero, and the check above shows that the one left is the root.
    EXPECT_EQ(std::ranges::count(MM.LMLevel, 0), MM.LMLevel.size - 1);
    EXPECT_FALSE(MM.MKUnlockedThisLoop[4] || MM.LoopMKUnlocked[4] || MM.ShipLoadoutAutomationPurchased[1]);
}

// Undefined behaviour shows in the build with the sanitizers.
TEST_F(LoopCycleTest, AbsurdLevelsAndCountsLoadIntoAGameThatRuns) {
    constexpr int most = std::numeric_limits<int>::max();
    const MasterManager start = MM;
    // Each pair starts from the same clean state, covering both extremes together, each alone, and
    // large negative values.
    for (const auto& [level, count] : {std::pair(most, most), {most, 0}, {1, most}, {-most, -most}}) {
        SCOPED_TRACE(std::to_string(level) + ", " + std::to_string(count));
        MM = start;
        std::ranges::fill(MM.LMLevel, level);
        MM.CurrentQuorbLoopAmount = MM.CurrentTickLoopAmount = MM.LoopsFilled = count;
        // About 2.1e38 at the most, just inside the range of a float, so the value itself is still
        // finite.
        MM.LoopResetsPerformedThisConstruction = MM.CurrentLoopTickProgress = static_cast<float>(count) * 1e29f;
        // Widened before multiplying: the product, about 4.6e18, fits 64 bits but not an int.
        MM.MissionsCompleted[AllTime] = std::int64_t{count} * most;
        MM.ModPoints = MM.CurrentLoopQuorbProgress = count * Pow(10, 1e18);
        MM.QuorbGeneratorsMK[1] = 1;
        game.saveSystem.SaveGame();

        // The values reach this game through the save, so loading is tested along with the first
        // tick, the purchases and a reset.
        const auto next = Restart();
        next->Tap("StartGameSetter.StartButton");
        next->Frame(8);
        EXPECT_EQ(next->state.Ticks[AllTime], 1);
        ExpectAllPrintable(*next);
        for (const std::string& id : forSale)
            next->Tap("LoopModifiers.BuyLM" + id);
        next->loopCycle.PerformLoop();
        next->Frame(8);
        ExpectAllPrintable(*next);
    }
}

TEST_F(LoopCycleTest, After300ResetsWithHighLevelsAllIsFiniteAndSurvivesTheSave) {
    game.saveSystem.SaveGame();
    game.saveSystem.LoadByDeSerialization(); // a first load fills in some defaults
    SetAllLevels(100);
    for (const std::string& id : endless)
        Level(id) = 2000;
    Tune("LM217BonusExponent1", 2);
    Tune("LM217BonusExponent2", 2);
    // The first round plays without a reset, so there are 301 rounds and 300 resets.
    for (int reset = 0; reset <= 300; ++reset) {
        if (reset > 0)
            loop.PerformLoop();
        // Each reset locks the ship and clears the generators, so both are given back; otherwise
        // later rounds would earn nothing.
        MM.ShipUnlocked[3] = true;
        std::ranges::fill(MM.QuorbGeneratorsMK, 10);
        Tick();
        Tick();
    }
    EXPECT_GT(Log10(MM.ModPoints), 600);
    EXPECT_LT(Log10(MM.QuorbsEarned[AllTime]), 1e12); // far from the largest number
    ExpectAllPrintable(game);

    game.saveSystem.SaveGame();
    // Copied after saving, so it is the state at the time of the save that the loaded one is
    // compared with.
    const MasterManager saved = MM;
    game.saveSystem.LoadByDeSerialization();
    EXPECT_EQ(Differences(MM, saved), Names());
    EXPECT_TRUE(std::ranges::none_of(machine.log, [](const std::string& line) { return line.starts_with("Saved a finite"); }));
}
