#include "shards/ShardTest.h"

namespace {

const Event purchase = Sound("ShardsPurchase"), refusal = Sound("PurchaseDeniedClip");

class ShardUpgradesTest : public ShardTest {
protected:
    bool Lit(int upgrade) const { return Flag("ButtonRecoloring.SU" + std::to_string(upgrade) + "Recolor"); }
    static std::string Field(int upgrade, const std::string& what) { return "SU" + std::to_string(upgrade) + what; }
    static Amounts Bought(const std::vector<int>& upgrades, double shards) {
        Amounts changes = By(-shards, "Shards");
        for (const int upgrade : upgrades)
            changes = changes + By(1, Field(upgrade, "Level TotalShardMilestones"));
        return changes;
    }
};

class ShardPlacesTest : public ShardTest {
protected:
    ShardPlacesTest() { MM.ShipFirstUnlockStat[2] = true; }

    bool Reaches(const std::string& place) {
        game.Tap("NavigationManager.Open" + place);
        return places.Showing(place);
    }
    Names Entries() const {
        Names entries = Words(Text("NavigationManager.UpgradesConsoleEntries"));
        std::erase_if(entries, [](const std::string& entry) { return !entry.starts_with("Shard"); });
        return entries;
    }

    NavigationManager& places = game.navigationManager;
};

}

TEST_F(ShardUpgradesTest, TheLevelsOfAllUnlockEachForFreeAndOnce) {
    for (int upgrade = 1; upgrade <= milestoneCount; ++upgrade) {
        SCOPED_TRACE(upgrade);
        MM.Shards = 1e6;
        Tune(SU(upgrade, "UnlockReq"), upgrade); // one more than the unlocks before it have brought
        EXPECT_FALSE(Lit(upgrade));
        ExpectRefused(Unlock(upgrade), silence);

        Tune(SU(upgrade, "UnlockReq"), upgrade - 1);
        ExpectRefused(Buy(upgrade), denied);
        MM.Shards = 0;
        EXPECT_TRUE(Lit(upgrade));
        EXPECT_FALSE(Flag(SU(upgrade, "Unlocked")));
        EXPECT_EQ(Tap(Unlock(upgrade)), By(1, Field(upgrade, "Level ") + Field(upgrade, "Unlocked")));
        EXPECT_EQ(heard, Heard{purchase});
        EXPECT_TRUE(Flag(SU(upgrade, "Unlocked")));
        EXPECT_FALSE(Lit(upgrade));
        ExpectRefused(Unlock(upgrade), silence);
    }
}

TEST_F(ShardUpgradesTest, ALevelCostsItsPriceToTheShard) {
    for (int upgrade = 1; upgrade <= milestoneCount; ++upgrade) {
        SCOPED_TRACE(upgrade);
        Own(upgrade, 3);
        MM.Shards = 80 * upgrade - 0.01;
        EXPECT_FALSE(Lit(upgrade));
        ExpectRefused(Buy(upgrade), denied);
        MM.Shards = 80 * upgrade;
        EXPECT_TRUE(Lit(upgrade));
        EXPECT_EQ(Tap(Buy(upgrade)), Bought({upgrade}, 80 * upgrade));
        EXPECT_EQ(heard, Heard{purchase});
    }
}

TEST_F(ShardUpgradesTest, BuyingEndsAtTheCapUntilItRises) {
    Own(7, 99);
    const auto buyToTheCap = [&] {
        MM.Shards = BigDouble::Huge(5000);
        for (int tap = 0; tap < 500 && !Flag(SU(7, "MaxOverlay")); ++tap) {
            EXPECT_TRUE(Lit(7));
            game.Tap(Buy(7));
        }
        EXPECT_FALSE(Lit(7));
        ExpectRefused(Buy(7), denied);
        return MM.SULevel[7];
    };
    EXPECT_EQ(buyToTheCap(), 100);
    RaiseTheCapBy(0.25);
    EXPECT_EQ(Shown("SU7Level"), "LV. 100 / 125");
    EXPECT_EQ(buyToTheCap(), 125);
    RaiseTheCapBy(0.375);
    EXPECT_EQ(buyToTheCap(), 138); // the first level that is not below 137.5
    RaiseTheCapBy(0.5);
    game.bonuses.Raise(Feature::Core, Goal::ShardLevelCap, [] { return 2; });
    EXPECT_EQ(buyToTheCap(), 300);
}

TEST_F(ShardUpgradesTest, TheAffordableCountAddsPricesUpFromTheCheapest) {
    for (int upgrade = 1; upgrade <= milestoneCount; ++upgrade)
        Price(upgrade, 101);
    const struct {
        double shards, first, second, third;
        int count;
    } cases[] = {{100, 30, 30, 30, 3}, {100, 80, 20, 10, 2}, {100, 70, 10, 20, 3}, {0, 1, 1, 1, 0}, {1e6, 1, 1, 1, milestoneCount}};
    for (const auto& [shards, first, second, third, count] : cases) { // of upgrades that are still locked
        MM.Shards = shards;
        Price(2, first);
        Price(9, second);
        Price(29, third);
        EXPECT_EQ(Text("ShardMining.AffordableText"), std::to_string(count)) << first;
    }
    Own(9, 100);
    Price(9, 1e-60);
    EXPECT_EQ(Text("ShardMining.AffordableText"), std::to_string(milestoneCount - 1));
}

TEST_F(ShardUpgradesTest, FastBuyIsOfferedFrom3900Levels) {
    MM.SULevel[1] = 3'000;
    for (const bool offered : {false, true}) {
        MM.SULevel[29] = 899 + offered;
        EXPECT_EQ(Flag("ShardMining.FastBuyButton"), offered);
        EXPECT_EQ(Text("ShardMining.DescBox").empty(), offered);
    }
}

TEST_F(ShardUpgradesTest, FastBuyTakesOneLevelOfEachFromTheCheapestAndCountsThem) {
    for (const auto& [upgrade, price] : {std::pair{1, 50}, {2, 20}, {3, 10}, {4, 20}}) {
        Own(upgrade, 1);
        Price(upgrade, price);
    }
    Own(5, 100); // neither this nor the locked ones are tried
    game.Tap(unfinishedTab);
    const auto popUp = [](const char* text) { return Event{Event::PopUp, "shard", text, 1}; };

    MM.Shards = 1000;
    EXPECT_EQ(Tap(fastBuy), Bought({1, 2, 3, 4}, 100));
    EXPECT_EQ(heard, (Heard{popUp("4 Levels bought"), purchase}));

    MM.Shards = 49; // of two with one price the earlier
    EXPECT_EQ(Tap(fastBuy), Bought({3, 2}, 30));
    EXPECT_EQ(heard, (Heard{refusal, refusal, popUp("2 Levels bought"), purchase}));

    MM.Shards = 10;
    EXPECT_TRUE(Flag("ButtonRecoloring.FastBuyShardsRecolor"));
    EXPECT_EQ(Tap(fastBuy), Bought({3}, 10));
    EXPECT_EQ(heard, (Heard{refusal, refusal, refusal, popUp("1 Levels bought"), purchase}));

    MM.Shards = 9;
    Price(6, 1); // locked
    EXPECT_FALSE(Flag("ButtonRecoloring.FastBuyShardsRecolor"));
    ExpectRefused(fastBuy, {refusal, refusal, refusal, refusal, purchase});

    Price(3, 500); // it keeps its turn, at its price of now, and holds up no other
    MM.Shards = 40;
    EXPECT_EQ(Tap(fastBuy), Bought({2, 4}, 40));
    EXPECT_EQ(heard, (Heard{refusal, refusal, popUp("2 Levels bought"), purchase}));
}

TEST_F(ShardUpgradesTest, ARowTellsItsLevelPriceAndRequirement) {
    Own(3, 12);
    Own(29, 1500);
    Tune(SU(4, "UnlockReq"), 1500);
    EXPECT_EQ(Shown("SU3Level"), "LV. 12 / 100");
    EXPECT_EQ(Shown("SU3Cost"), "122.88k");
    EXPECT_EQ(Shown("SU4Cost"), "40.00");
    EXPECT_EQ(Shown("SU4CostUnlock"), "1500");
    EXPECT_EQ(Shown("SMMilestonesLevelsText"), "1512");
}

TEST_F(ShardUpgradesTest, ASaveWithLevelsBeyondTheCapOrAbsurdOnesGoesOn) {
    for (int upgrade = 1; upgrade <= milestoneCount; ++upgrade)
        Tune(SU(upgrade, "Bonus1"), 1.5);
    for (const int level : {101, 5'000, std::numeric_limits<int>::max(), std::numeric_limits<int>::min()}) {
        SCOPED_TRACE(level);
        for (int upgrade = 1; upgrade <= milestoneCount; ++upgrade)
            Own(upgrade, level);
        MM.Shards = 0;
        MM.QuorbGeneratorsMK[1] = 1;
        Restart();
        EXPECT_EQ(MM.SULevel[29], std::clamp(level, 0, 5'000'000));
        EXPECT_EQ(Shown("SMMilestonesLevelsText"), std::to_string(milestoneCount * MM.SULevel[29]));
        EXPECT_EQ(Text("NavigationManager.ShardRows").empty(), level > 0);
        for (const auto& [name, read] : game.readings)
            if (const Value value = read(); name.find(".S") != std::string::npos && std::holds_alternative<std::string>(value))
                for (const char* broken : {"inf", "nan", "Infinity", "NaN"}) {
                    EXPECT_FALSE(std::get<std::string>(value).ends_with(broken)) << name;
                }

        Ticks(21);
        const BigDouble mined = MM.Shards;
        EXPECT_GE(mined, level > 0 ? 1e17 : 1);
        ExpectRefused(Buy(5), denied);
        Restart();
        EXPECT_NEAR(Log10(MM.Shards / mined), 0, 1e-9);
    }
}

// Places

TEST_F(ShardPlacesTest, TheMenuOpensWithShip5AndWithoutHerOnTheUpgrades) {
    MM.ShipUnlocked[5] = MM.ShipFirstUnlockStat[5] = false;
    EXPECT_EQ(Text("NavigationManager.ShardMilestonesPanelClosed"), "OPENS WITH SHIP 5");
    for (const std::string& place : Words("ShardMainPanel ShardOperationsPanel ShardMilestonesPanel ShardTotals"))
        EXPECT_FALSE(Reaches(place)) << place;

    BuildShip5();
    EXPECT_EQ(Entries(), Names{"ShardMainPanel"});
    for (const std::string& place : Words("ShardOperationsPanel ShardMilestonesPanel")) {
        EXPECT_TRUE(Reaches(place));
        places.Back();
        EXPECT_TRUE(places.Showing("ShardMainPanel")) << place;
    }

    game.loopCycle.PerformLoop();
    EXPECT_EQ(Entries(), Names{"ShardMilestonesPanel"});
    EXPECT_FALSE(Reaches("ShardMainPanel") || Reaches("ShardOperationsPanel"));
    EXPECT_TRUE(Reaches("ShardTotals") && Reaches("ShardMilestonesPanel"));
    places.Back();
    EXPECT_TRUE(places.Showing("Generators"));

    OuroborosReset();
    MM.ShipFirstUnlockStat[2] = true;
    EXPECT_FALSE(Reaches("ShardMilestonesPanel"));
}

TEST_F(ShardPlacesTest, MarksLeadToTheFirstVisitAndToWhatCanBeUnlocked) {
    const int others = places.Waits("UpgradesConsole") - 1;
    const auto marks = [&] {
        return std::array{places.Waits("UpgradesConsole") - others, places.Waits("ShardMainPanel"),
                          places.Waits("ShardMilestonesPanel")};
    };
    EXPECT_EQ(marks(), (std::array{1, 1, 0}));
    Reaches("ShardMainPanel");
    EXPECT_EQ(marks(), (std::array{0, 0, 0}));
    Tune(SU(1, "UnlockReq"), 0);
    Tune(SU(2, "UnlockReq"), 1);
    Tune(SU(3, "UnlockReq"), 1);
    EXPECT_EQ(marks(), (std::array{1, 1, 1}));
    game.Tap(Unlock(1));
    EXPECT_EQ(marks(), (std::array{2, 2, 2}));
    MM.ShipUnlocked[5] = false;
    EXPECT_EQ(marks(), (std::array{2, 0, 2}));
    MM.ShipFirstUnlockStat[5] = false;
    EXPECT_EQ(marks(), (std::array{0, 0, 0}));
}

TEST_F(ShardPlacesTest, PimExplainsEachPageAtTheFirstVisit) {
    MM.TutorialDisabled = false;
    const struct {
        const char *place, *picture, *fields;
    } visits[] = {{"ShardMainPanel", "Astronaut2-Gotcha", "FirstShardMenuOpen ShardMainTutorialDone"},
                  {"ShardOperationsPanel", "Astronaut7-ThumpsUp", "FirstShardOperationOpen ShardOperationTutorialDone"},
                  {"ShardMilestonesPanel", "Astronaut5-Energized", "FirstShardMilestoneOpen ShardMilestoneTutorialDone"}};
    for (const auto& visit : visits) {
        const auto listen = [&] {
            Reaches(visit.place);
            EXPECT_EQ(Text("DialogueManager.AstronautGuy"), visit.picture);
            for (int tap = 0; tap < 20; ++tap)
                game.dialogueManager.ContinueButton();
        };
        EXPECT_EQ(Changes(listen), By(1, visit.fields));
    }
    for (const auto& visit : visits) {
        Reaches(visit.place);
        EXPECT_FALSE(Flag("DialogueManager.TutorialBox")) << visit.place;
    }
}
