/*
 * Checks the research laboratory in play and after time away: what a study yields and when, what
 * staff and tools cost, and what the resets and statistics make of it. Most tests set levels and
 * factors, run an action through Finds or Changes, and compare what it changed, by field name,
 * with a sum of By or with Studied. A tick lasts eight seconds, and a study takes ten ticks unless
 * it is shortened. With one scientist and no bonus it brings 5 points, the number from which most
 * expected values are worked out.
 */
#include "research/ResearchTest.h"

namespace {

class StudiesTest : public ResearchTest {
protected:
    // Gives the ticks, counted from 1 at the call, in which the number of studies grew. Several
    // studies in one tick count as one entry.
    std::vector<int> TicksThatStudy(int ticks) {
        std::vector<int> studying;
        for (int tick = 1; tick <= ticks; ++tick) {
            const auto before = MM.Studies[AllTime];
            Ticks(1);
            if (MM.Studies[AllTime] != before)
                studying.push_back(tick);
        }
        return studying;
    }
    Amounts Study() {
        return Finds([&] { Ticks(10); });
    }
};

class StudiesAwayTest : public ResearchTest {
protected:
    // The time away is given in seconds, eight for each tick.
    Amounts Away(int ticks) {
        return Finds([&] { ComeBackAfter(8 * ticks); });
    }
    std::string Summary() const {
        return Text("TextHandler.StudyCompletedOfflineGainsText") + " " + Text("TextHandler.ResearchPointsOfflineGainsText");
    }
};

// Each of the three costs 100 at first, and its price grows from a base of 1.1 by 0.3 a level.
class StaffTest : public ResearchTest {
protected:
    // The names follow the game's fields, which say Scientist in some places and Scientists in
    // others. The last number is what each level adds to the exponent from the second level on.
    struct Item {
        std::string name, field, buy, hold;
        float extra;
    };

    StaffTest() {
        // The fixture begins with a scientist; without him all three start from level 0 and the
        // same price.
        MM.ResearchScientistsLevel = 0;
        for (const Item& item : items) {
            Tune(Lab(item.name + "StartCost"), 100);
            Tune(Lab(item.field + "CostExponent"), 1.1);
            Tune(Lab(item.name + "GrowthExponent"), 0.3);
        }
    }

    // The laboratory counts its items from 1, so the first entry of items has number 1 here.
    double Cost(int item) const { return game.researchLaboratory.FinalCost(item).ToDouble(); }

    const Item items[3] = {{"Scientist", "Scientists", Lab("BuyBioScient"), Lab("StartBioScientistHold"), 0.02f},
                           {"Equipment", "Equipment", Lab("BuyEquipment"), Lab("StartEquipmentHold"), 0.1f},
                           {"QuantumTech", "QuantumTech", Lab("BuyQuantumTech"), Lab("StartQuantumHold"), 0.4f}};
};

using LaboratoryTest = ResearchTest;

}

// Studies

TEST_F(StudiesTest, AStudyTakesItsTicksDropsTheSurplusAndNeverLessThanOne) {
    EXPECT_EQ(TicksThatStudy(29), (std::vector{10, 20}));
    // Nine ticks of the third study are done when its length drops to 7. The next tick ends it,
    // and the surplus of 3 is dropped: the following studies come at 8 and 15, where a surplus
    // carried over would bring one at 5.
    ShortenStudies(3);
    EXPECT_EQ(Fill(Lab("StudyFill")), 1);
    EXPECT_EQ(TicksThatStudy(15), (std::vector{1, 8, 15}));
    // A cut of 9 leaves one tick, and larger cuts leave one as well. Two ticks then bring two
    // studies of 5 points.
    for (const int cut : {9, 10, 25}) {
        ShortenStudies(cut);
        EXPECT_EQ(game.researchLaboratory.FinalStudyTickGoal(), 1);
        EXPECT_EQ(Finds([&] { Ticks(2); }), Studied(10, 2));
    }
}

TEST_F(StudiesTest, WithoutShip6NothingIsStudiedOrDrainedButHerRanksGoOn) {
    MM.ShipUnlocked[6] = false;
    // This is enough progress for a rank in each of the 25 ticks.
    MM.ShipRankProgress[6] = 1e300;
    MM.ResearchPoints = 50;
    game.Tap(Toggle(1));
    EXPECT_EQ(Finds([&] { Ticks(25); }), nothing);
    EXPECT_EQ(MM.ShipRank[6], 25);
}

TEST_F(StudiesTest, TheYieldIsTheProductOfStaffToolsAndBonuses) {
    EXPECT_EQ(Study(), Studied(5, 1));
    MM.ResearchScientistsLevel = 4;
    MM.ResearchEquipmentLevel = 3;
    MM.ResearchQuantumTechLevel = 2;
    Tune("LoopModifiers.LM119BonusExponent", 0.25);
    Set("LM119Level", 2);
    Tune(Lab("TotalResearchBonus"), 7);
    Own(10, {11});
    game.bonuses.Raise(Feature::Core, Goal::ResearchPoints, [] { return 13; });
    // Four scientists with 5 points each, tools of 2 + 2 x 0.25 = 2.5 to the third power, and
    // quantum tech of 3 squared make 2812.5 before the three other factors.
    EXPECT_NEAR(Study()["ResearchPoints"], 4 * 5 * std::pow(2.5, 3) * 9 * 7 * 11 * 13, 1e-6);
}

TEST_F(StudiesTest, TheTwoFactorsOfAPrintAreRoundedApartWithHalvesToEven) {
    MM.ResearchScientistsLevel = 10;
    Set("LM122Level", 1);
    // 3.5 and 2.5 become 4 and 2, so 8 are printed; rounding the product 8.75 would give 9.
    // Likewise 1.4 twice gives 1 x 1, and not 2 for 1.96.
    for (const auto& [modifier, research, printed] : {std::tuple{2.5, 1.5, 4}, {3.5, 2.5, 8}, {1.4, 1.4, 1}}) {
        Tune("LoopModifiers.LM122BonusExponent", modifier);
        Own(20, {research});
        EXPECT_EQ(Yield(), 10 * printed * 5);
        EXPECT_EQ(Shown("RLBioScientistPerPrintText"), "PRINT " + std::to_string(printed) + " BIO-SCIENTIST");
        EXPECT_EQ(Shown("RLBioScientistProducedText"), std::to_string(10 * printed));
    }
}

TEST_F(StudiesTest, ModifiersAndBadgeBringMoreStudiesAndTheCardOnlyMoreRankProgress) {
    BuyDahl(1.5);
    Set("LM102Level", 2);
    // The two levels add to the one study: 1 + 2 = 3. The card's 1.5 raises only the rank
    // progress, to 4.5, which rounds to 4.
    EXPECT_EQ(Study(), Studied(15, 3));
    EXPECT_EQ(std::exchange(MM.ShipRankProgress[6], 0), 4); // halves go to the even neighbour
    EXPECT_EQ(Shown("StudiesThisRunText"), "4.00");

    Set("LM120Level", 1);
    GiveBadge(3);
    // Modifiers add up and the badge multiplies: (1 + 2 + 1) x 3 = 12 studies, and 12 x 1.5 = 18
    // for the rank.
    EXPECT_EQ(Study(), Studied(60, 12));
    EXPECT_EQ(std::exchange(MM.ShipRankProgress[6], 0), 18);

    Set("LM123Level", 1);
    // Studies without scientists bring no points but still count, also for the rank: 15 x 1.5 =
    // 22.5, rounded to 22.
    MM.ResearchScientistsLevel = 0;
    EXPECT_EQ(Study(), Studied(0, 15));
    EXPECT_EQ(MM.ShipRankProgress[6], 22);
    EXPECT_EQ(Shown("RLBioScientistIndividualOutputText"), "0.00");
}

TEST_F(StudiesTest, EachOfSeveralStudiesHasTheYieldOfItsMoment) {
    // The factor grows with each study of the same tick, so the three bring 5, 10 and 15.
    game.bonuses.Raise(Feature::Core, Goal::ResearchPoints, [&] { return 1 + MM.Studies[ThisLoop]; });
    GiveBadge(3);
    EXPECT_EQ(Study(), Studied(5 + 10 + 15, 3));
}

TEST_F(StudiesTest, AStudyRanksShip6UpBeforeItsProgressAndTheTickAfterIt) {
    Tune("FleetManager.Ship6StartRankRequirement", 1);
    GiveBadge(1000);
    Ticks(10);
    // The study finds no progress yet and adds its own. The tick then ranks her up once.
    EXPECT_EQ(MM.ShipRank[6], 1);
    MM.ShipRankProgress[6] = 1e300;
    Ticks(10);
    // Now each of the ten ticks brings a rank, and the study one more.
    EXPECT_EQ(MM.ShipRank[6], 1 + 10 + 1);
}

TEST_F(StudiesTest, AStudyTellsOfItsAchievement) {
    // A study brings 5 points, so the second one reaches the goal.
    Tune("AchievementManager.ResearchStartGoal", 10);
    const auto told = [&] {
        Study();
        return std::ranges::any_of(heard, [](const Event& event) { return event.text.find("Research") != std::string::npos; });
    };
    EXPECT_FALSE(told());
    EXPECT_TRUE(told());
}

TEST_F(StudiesTest, InItsTickAStudyComesAfterGainsAndShardsAndBeforeDrainAndLoopGoals) {
    Ticks(9);
    game.Tap(Toggle(1));
    // The factor is 1 before the study and 2 after it, so each amount below shows on which side of
    // the study it was worked out.
    game.bonuses.Raise(Feature::Core, Goal::Quorbs + Goal::ModPoints + Goal::Shards, [&] { return 1 + MM.Studies[ThisLoop]; });
    MM.ShipUnlocked[3] = MM.ShipUnlocked[5] = true;
    MM.SMPhaseActive = {{false, false, false, false, false, true}};
    // These values make each of the other gains fall due in the same tick as the study.
    MM.SMPhaseTickProgress[6] = 1000;
    MM.QuorbGeneratorsMK[1] = 1;
    MM.CurrentLoopTickProgress = 1e6;
    MM.Quorbs = 0;
    // Measured before the tick, while the factor is still 1.
    const BigDouble quorbs = game.generatorManager.QuorbProduction(), shards = game.shardMining.FinalShardsPerOperation(),
                    batch = game.loopCycle.FinalMPPerBatch();
    game.tickHandler.Frame(8);
    EXPECT_EQ(MM.Quorbs, quorbs);
    EXPECT_EQ(MM.Shards, shards);
    // There were no points to drain before. A tenth of the study's 5 shows that the drain comes
    // after it.
    EXPECT_EQ(MM.RUCurrentDrain[1], 0.5);
    EXPECT_EQ(MM.ModPointsToBeGained, 2 * batch);
}

TEST_F(StudiesTest, TheTextsSpeakOfSeveralStudiesOnlyWithAModifier) {
    const auto texts = [&] {
        return Names{Shown("RLStudyTickCountdownText"), Shown("RLRPPerStudyDescriptionText"), Shown("RLRPGainedPerStudyText"),
                     Shown("RPPerStudyText")};
    };
    GiveBadge(3);
    BuyDahl(1.5);
    EXPECT_EQ(texts(), (Names{"STUDY COMPLETES IN 10 TICKS", "RP PER STUDY", "5.00", "5.00/STUDY"}));
    Ticks(9);
    Set("LM123Level", 1);
    // The texts count the card as well: (1 + 1) x 3 x 1.5 = 9 studies, with 5 points each.
    EXPECT_EQ(texts(), (Names{"9 STUDIES COMPLETES IN 1 TICKS", "RP GAINED (9 STUDIES)", "45.00", "45.00/STUDY"}));
    EXPECT_FLOAT_EQ(static_cast<float>(Fill(Lab("StudyFill"))), 0.9f);
    // Half a tick more moves only the smooth bar: (9 + 0.5) / 10 = 0.95.
    game.tickHandler.Frame(4);
    EXPECT_DOUBLE_EQ(Fill(Lab("StudyProgress")), 0.95);
}

// Time away

TEST_F(StudiesAwayTest, WholeStudiesArePaidInBatchesAndLeaveTheOneUnderWay) {
    ShortenStudies(8);
    // Studies take two ticks now, and this one leaves a study half done. The time away doesn't
    // complete it: 9 ticks give 4 studies, not 5.
    Ticks(1);
    // The results fit batches of 1 below 100 studies, of 10 from 100 and of 20 from 1000, with the
    // rest dropped. So 345 gives 34 x 10 = 340, and 2355 gives 117 x 20 = 2340.
    const std::pair<int, int> cases[] = {{9, 4},         {2 * 99, 99},     {2 * 101, 100},  {2 * 345, 340},
                                         {2 * 999, 990}, {2 * 1019, 1000}, {2 * 2355, 2340}};
    for (const auto& [ticks, studies] : cases) {
        EXPECT_EQ(Away(ticks), Studied(5 * studies, studies)) << ticks;
        EXPECT_EQ(std::exchange(MM.ShipRankProgress[6], 0), studies);
    }
}

TEST_F(StudiesAwayTest, AllHaveTheYieldOfTheFirstAndTheCardCountsForNothing) {
    // The factor would grow with each study and each step of rank progress if it were worked out
    // anew.
    game.bonuses.Raise(Feature::Core, Goal::ResearchPoints, [&] { return 1 + MM.Studies[ThisLoop] + MM.ShipRankProgress[6]; });
    Set("LM120Level", 1);
    GiveBadge(3);
    BuyDahl(1.5);
    // 110 study times with (1 + 1) x 3 studies each make 660, at the first one's 5 points. The
    // card's 1.5 is left out, also from the rank progress.
    EXPECT_EQ(Away(10 * 110), Studied(5 * 660, 660));
    EXPECT_EQ(MM.ShipRankProgress[6], 660);
    EXPECT_EQ(Summary(), "660 3.30k");
}

TEST_F(StudiesAwayTest, TwentyDrainStepsFollowTheStudiesAndBringOneLevelAtMost) {
    game.Tap(Toggle(1));
    Away(10 * 20);
    // The 20 studies bring 100 points first, and then each step drains a tenth of what is left,
    // down to about 12.16.
    EXPECT_NEAR(MM.ResearchPoints.ToDouble(), 100 * std::pow(0.9, 20), 1e-9);
    EXPECT_NEAR(MM.RUCurrentDrain[1].ToDouble(), 100 - 100 * std::pow(0.9, 20), 1e-9);
    Away(10 * 1000);
    EXPECT_EQ(MM.RULevel[1], 1);
    EXPECT_EQ(Selection(), "0:");
    // The level costs 100, of which about 87.84 were drained before. The missing 12.16 are just
    // what was left over, so the new 5000 stay whole. The selection is then empty, and no second
    // level begins.
    EXPECT_NEAR(MM.ResearchPoints.ToDouble(), 5000, 1e-9);
    EXPECT_EQ(Summary(), "1.00k 5.00k");
    EXPECT_EQ(Text("TextHandler.OfflineResearchReachedText"), Text(RU(1, "Name")) + " REACHED LEVEL 1");
    // A further absence without a level clears the texts of the last one.
    Away(10);
    EXPECT_EQ(Text("TextHandler.OfflineResearchReachedText") + Text("TextHandler.OfflineResearchGainedText"), "");
}

TEST_F(StudiesAwayTest, Ship6GetsTenRanksAtMostAndWithoutHerNothingIsStudiedOrListed) {
    MM.ShipRankProgress[6] = 1e300;
    for (const bool built : {true, false}) {
        MM.ShipUnlocked[6] = built;
        EXPECT_EQ(Away(10 * 30), built ? Studied(150, 30) : nothing);
        // Both rounds have progress for far more than ten ranks, and her ranks go on even while
        // she is locked.
        EXPECT_EQ(std::exchange(MM.ShipRank[6], 0), 10);
        EXPECT_EQ(Summary(), built ? "30 150.00" : "0 0.00");
        EXPECT_EQ(Flag("UnlockHandler.OfflineRPPoints"), built);
        EXPECT_TRUE(Flag("OfflineManager.Ship6LoadingCheckmark"));
        // The second round therefore has a research selected, and still nothing may be drained.
        game.Tap(Toggle(1));
    }
}

TEST_F(StudiesAwayTest, ALiveStudyDuringTheRunIsListedButCountsOnce) {
    const auto comeBack = [&] {
        // 200 ticks away make 20 studies. The ten live ticks during the settling add one, which
        // makes 21 in all.
        ComeBackToTheQuestion(8 * 10 * 20);
        Answer();
        for (int tick = 0; tick < 10; ++tick)
            game.tickHandler.Frame(8);
        SettleTheTime();
    };
    EXPECT_EQ(Finds(comeBack), Studied(105, 21));
    EXPECT_EQ(Summary(), "21 105.00");
    // Once the time is settled, a live study no longer changes the summary.
    Ticks(10);
    EXPECT_EQ(Summary(), "21 105.00");
}

// Staff and tools

TEST_F(StaffTest, PricesSteepenFromTheSecondLevelAndOnlyScientistsGetCheaper) {
    // At level 1 this makes a factor of 4, by which the price of scientists is divided.
    Tune("LoopModifiers.LM104BonusExponent", 4);
    Set("LM104Level", 1);
    for (int number = 1; const Item& item : items) {
        for (const int level : {0, 1, 2, 7}) {
            Set("Research" + item.field + "Level", level);
            const auto single = static_cast<float>(level);
            // The first two work in float and the third in double, and the test has to do the
            // same: a float's rounding of 1.1 is far larger than the tolerance of 1e-11.
            const double base = number == 3 ? 1.1 + 0.3 * level : 1.1f + 0.3f * single;
            // A scientist at level 2 costs 100 x 1.7 to the power of 1.04 x 2, about 301.5, and a
            // quarter of that with the modifier. Below level 2 nothing is added.
            const double extra = level < 2 ? 1 : 1 + item.extra * single;
            EXPECT_NEAR(Cost(number) / (100 * std::pow(base, extra * level)), number == 1 ? 0.25 : 1, 1e-11) << item.name << level;
        }
        ++number;
    }
}

TEST_F(StaffTest, ALevelCostsItsPriceAndOnlyAPurchaseByHandIsHeardAndRemembered) {
    for (int number = 1; const Item& item : items) {
        SCOPED_TRACE(item.name);
        const std::string level = "Research" + item.field + "Level", lit = "ButtonRecoloring.Research" + item.name + "Recoloring";
        // OfflineBuy pays and raises the level like a tap, but without a sound and without marking
        // the item as once bought.
        const auto silently = [&] { game.researchLaboratory.OfflineBuy(number); };
        MM.Quorbs = 99.5;
        EXPECT_FALSE(Flag(lit));
        ExpectRefused(item.buy, denied);
        EXPECT_EQ(Changes(silently), nothing);
        EXPECT_EQ(heard, silence);

        MM.Quorbs = 100;
        EXPECT_TRUE(Flag(lit));
        EXPECT_EQ(Changes(silently), By(-100, "Quorbs") + By(1, level));
        EXPECT_EQ(heard, silence);

        // Back at level 0 the price is 100 again. The 250 would also pay for the next level, but
        // one tap buys only one.
        Set(level, 0);
        MM.Quorbs = 250;
        EXPECT_EQ(Tap(item.buy), By(-100, "Quorbs") + By(1, level + " Research" + item.field + "FirstUnlockStat"));
        EXPECT_EQ(heard, Heard{Sound("LoopModPurchase")});
        ++number;
    }
}

TEST_F(StaffTest, AHeldButtonBuysFasterAndFaster) {
    for (const Item& item : items) {
        SCOPED_TRACE(item.name);
        // With this exponent and no growth the price stays at 100, so the money doesn't limit the
        // count.
        Tune(Lab(item.field + "CostExponent"), 1);
        Tune(Lab(item.name + "GrowthExponent"), 0);
        MM.Quorbs = 1e6;
        const auto bought = [&](double seconds) {
            // Steps of half a millisecond keep the length of a frame from blurring the times.
            return Changes([&] { Pass(seconds, 0.0005); })["Research" + item.field + "Level"];
        };
        game.buttonWithHold.Press(item.buy, item.hold);
        EXPECT_EQ(bought(0.33), 0);
        EXPECT_EQ(bought(0.40), 4);
        EXPECT_EQ(bought(0.04), 2); // the sixth follows the fifth at once
        EXPECT_EQ(bought(0.41), 8);
        bought(0.1);
        EXPECT_NEAR(bought(0.2), 39, 3);
        // Ten frames of 0.02 seconds bring 20 levels: however fast the button has become, a frame
        // buys two at most.
        EXPECT_EQ(Changes([&] { Pass(0.2, 0.02); })["Research" + item.field + "Level"], 20); // two a frame
        game.buttonWithHold.Release(item.buy);
        // Letting go brings one last level, and then the buying ends.
        EXPECT_EQ(bought(0.5), 1);
    }
}

TEST_F(StaffTest, TextsShowEachNumberInItsForm) {
    for (const auto& [number, price] : {std::pair{0, 750.0}, {1, 1500}, {2, 1e40}}) {
        Tune(Lab(items[number].name + "StartCost"), price);
        Tune(Lab(items[number].field + "CostExponent"), 1);
        Tune(Lab(items[number].name + "GrowthExponent"), 0);
    }
    Tune("LoopModifiers.LM119BonusExponent", 0.5);
    Set("LM119Level", 1);
    MM.ResearchScientistsLevel = 1200;
    MM.ResearchEquipmentLevel = 2;
    MM.ResearchQuantumTechLevel = 3;
    MM.ResearchPoints = 5;
    MM.Studies[ThisLoop] = 1500;
    // Levels are written in full while amounts are shortened. The output of one scientist is 5 x
    // 6.25 x 27 = 843.75.
    const std::pair<const char*, const char*> texts[] = {
        {"CurrentRPText", "5.00"},
        {"StudiesThisRunText", "1.50k"},
        {"RLScientistCostText", "750"},
        {"RLBioScientistLevelText", "LEVEL 1200"},
        {"RLBioScientistProducedText", "1.20k"},
        {"RLBioScientistIndividualOutputText", "843.75"},
        {"RLEquipmentCostText", "1.50k"},
        {"RLEquipmentLevelText", "LEVEL 2"},
        {"RLEquipmentMultiplierPerLevelText", "x2.50"},
        {"RLEquipmentFinalMultiplierText", "x6.25"},
        {"RLQuantumTechCostText", "1.00e40"},
        {"RLQuantumTechLevelText", "LEVEL 3"},
        {"RLQuantumTechMultiplierPerLevelText", "x3.00"},
        {"RLQuantumTechFinalMultiplierText", "x27.00"},
    };
    for (const auto& [name, text] : texts)
        EXPECT_EQ(Shown(name), text) << name;

    Tune(Lab("QuantumTechBaseMultiplier"), 10);
    MM.ResearchQuantumTechLevel = 400;
    MM.ResearchEquipmentLevel = 0;
    // 5 x 10 to the power of 400 is beyond a double, so the product has to stay a BigDouble up to
    // the text.
    EXPECT_EQ(Shown("RLBioScientistIndividualOutputText"), "5.00e400");
}

// Resets and statistics

TEST_F(LaboratoryTest, TheLoopResetTakesPointsAndStaffAndTheDrainGoesOnWithTheNextShip) {
    Own(20, {2});
    BuyDahl(2);
    Learn(1);
    MM.ResearchScientistsLevel = MM.ResearchTotalScientistsPrinted = 4;
    MM.ResearchEquipmentLevel = 2;
    MM.ResearchQuantumTechLevel = 1;
    MM.ResearchEquipmentFirstUnlockStat = true;
    MM.Scientists[ThisConstruction] = 100;
    MM.EquipmentRating[ThisConstruction] = 3;
    MM.QuantumTech[ThisConstruction] = 9;
    Ticks(13);
    game.Tap(Toggle(1));
    MM.RUCurrentDrain[1] = 20;

    // One study brings 4 x 2 scientists x 5 x 4 x 3 = 480 points, and the card lets it count as 2
    // for the last loop. Scientists add to the construction's sum, while ratings keep the best:
    // tools go from 3 to 4, and quantum tech stays at 9 since 3 is less.
    EXPECT_EQ(Finds([&] { game.loopCycle.PerformLoop(); }),
              By(-480, "ResearchPoints ResearchPointsThisLoop") + By(480, "ResearchPointsLastLoop") +
                  By(-1, "StudiesThisLoop ResearchLevelsThisLoop ResearchQuantumTechLevel") + By(2, "StudiesLastLoop") +
                  By(1, "ResearchLevelsLastLoop") + By(-3, "ResearchTickProgress") +
                  By(-4, "ResearchScientistsLevel ResearchTotalScientistsPrinted") + By(-2, "ResearchEquipmentLevel") +
                  By(8, "ResearchScientistsLastLoop ResearchScientistsThisConstruction") +
                  By(4, "ResearchEquipmentRatingLastLoop") + By(4 - 3, "ResearchEquipmentRatingThisConstruction") +
                  By(3, "ResearchQuantumTechLastLoop"));
    EXPECT_EQ(Selection(), "1:1");
    EXPECT_EQ(Shown("TotalResearchLevels"), "2");

    Tune("FleetManager.Ship6UnlockCost", 0);
    game.Tap("FleetManager.UnlockShip6");
    Ticks(10);
    // The selected research and its drain of 20 outlast the reset. The first study with the new
    // ship adds a tenth of its 10 points.
    EXPECT_EQ(MM.RUCurrentDrain[1], 21);
}

TEST_F(LaboratoryTest, TheOuroborosTakesTheResearchesTooAndLocksThemAgain) {
    for (int level = 0; level < 3; ++level)
        Learn(1);
    game.Tap("NavigationManager.IncompleteResearches");
    MM.ResearchEquipmentLevel = MM.ResearchQuantumTechLevel = 1;
    MM.ResearchEquipmentFirstUnlockStat = true;
    Ticks(13);
    game.Tap(Toggle(3));
    MM.RUCurrentDrain[3] = MM.RUCurrentDrain[80] = 20;
    MM.Scientists[ThisConstruction] = MM.EquipmentRating[ThisConstruction] = MM.QuantumTech[ThisConstruction] = 7;

    // One study brought 5 x 2 x 3 = 30 points. The sevens move to the last construction as they
    // are, so the staff of the loop that was still running isn't added to them.
    EXPECT_EQ(
        Finds([&] { OuroborosReset(); }),
        By(-30, "ResearchPoints ResearchPointsThisLoop ResearchPointsThisConstruction") +
            By(-7,
               "ResearchScientistsThisConstruction ResearchEquipmentRatingThisConstruction ResearchQuantumTechThisConstruction") +
            By(7,
               "ResearchScientistsLastConstruction ResearchEquipmentRatingLastConstruction ResearchQuantumTechLastConstruction") +
            By(30, "ResearchPointsLastConstruction") + By(3, "ResearchLevelsLastConstruction") +
            By(-3, "ResearchLevelsThisLoop ResearchLevelsThisConstruction ResearchTickProgress") +
            By(-1, "StudiesThisLoop ResearchScientistsLevel ResearchEquipmentLevel ResearchQuantumTechLevel"));
    EXPECT_EQ(Selection(), "0:");
    EXPECT_EQ(std::ranges::count(MM.RULevel, 0), researchCount);
    EXPECT_EQ(std::ranges::count(MM.RUCurrentDrain, BigDouble(0)), researchCount);
    EXPECT_EQ(MM.FullyCompletedResearches, 0);
    EXPECT_TRUE(Locked(RU(3, "Overlay")));
    // The list of incomplete researches starts with 1 again, which shows that it follows the
    // reset.
    EXPECT_TRUE(Text("NavigationManager.ResearchRows").starts_with("1 2 3 "));
}

TEST_F(LaboratoryTest, TheStartNotesTheScientistsPrintedUnlessItKnowsThem) {
    MM.ResearchScientistsLevel = 12;
    // A saved 0 means that the number isn't known, so the level of 12 is taken. A saved 5 stays,
    // although the level is higher.
    for (const auto& [saved, loaded] : {std::pair{0, 12}, {5, 5}}) {
        MM.ResearchTotalScientistsPrinted = saved;
        Restart();
        EXPECT_EQ(MM.ResearchTotalScientistsPrinted, loaded);
    }
}

TEST_F(LaboratoryTest, TheStatisticsShowThisLoopLiveAndNoRatingBeforeShip6) {
    const Names periods = Words("ThisLoop LastLoop ThisConstruction LastConstruction");
    const auto row = [&](const std::string& name) {
        std::string text;
        for (const std::string& period : periods)
            text += Text("TextHandler.Stats" + name + period + "Text") + " ";
        return text;
    };
    int next = 10;
    // The fields get 11, 12, 13 and so on in this order, so a wrong field shows at once: points
    // have 11 to 14, scientists 15 to 18, and levels end with 30.
    for (const std::string& name : Words("Points Scientists EquipmentRating QuantumTech Levels"))
        for (const std::string& period : periods)
            Set("Research" + name + period, ++next);
    MM.ResearchPoints = 1500;
    MM.ResearchPointsEarned[AllTime] = 1e40;
    MM.ResearchEquipmentLevel = MM.ResearchQuantumTechLevel = 2;
    Know(7);
    EXPECT_EQ(row("ResearchPoints"), "11.00 12.00 13.00 14.00 ");
    // For this loop the text shows the staff of the moment, 1, and not the stored 15. The ratings
    // do the same, with 2 squared and 3 squared.
    EXPECT_EQ(row("Scientists"), "1.00 16.00 17.00 18.00 ");
    EXPECT_EQ(row("EquipmentRating"), "4.00 20.00 21.00 22.00 ");
    EXPECT_EQ(row("QuantumTech"), "9.00 24.00 25.00 26.00 ");
    EXPECT_EQ(Text("TextHandler.StatsResearchPointsCurrentText"), "1.50k");
    EXPECT_EQ(Text("TextHandler.StatsResearchPointsAllTimeText"), "1.00e40");
    EXPECT_EQ(Text("TextHandler.StatsResearchLevelsThisConstructionText"), "7");
    EXPECT_EQ(Text("TextHandler.StatsResearchLevelsLastConstructionText"), "30");

    // A ship that is locked again doesn't hide the ratings, as long as she was unlocked once.
    MM.ShipUnlocked[6] = false;
    EXPECT_EQ(row("QuantumTech"), "9.00 24.00 25.00 26.00 ");
    MM.ShipFirstUnlockStat[6] = false; // by a new construction
    MM.ResearchEquipmentLevel = 0;
    MM.EquipmentRating[LastLoop] = MM.EquipmentRating[ThisConstruction] = 1;
    // A rating of 1 stands for no tools at all and is shown as 0 here. The 22 of the last
    // construction is above that and stays.
    EXPECT_EQ(row("EquipmentRating"), "0 0 0 22.00 ");
}
