#include "shards/ShardTest.h"

namespace {

// " 6 7 8", to go behind the rows that a test names.
std::string Numbers(int first, int last) {
    return first > last ? "" : " " + std::to_string(first) + Numbers(first + 1, last);
}

// Upgrade 2 is locked, 5 is finished, and all from 7 on are locked. 1 and 4 cost the same.
class ShardListTest : public ShardTest {
protected:
    ShardListTest() {
        for (const auto& [upgrade, price] : {std::pair{1, 15}, {3, 20}, {4, 15}, {6, 10}}) {
            Own(upgrade, 1);
            Tune(SU(upgrade, "StartCost"), price);
        }
        Own(5, 100);
        Tune(SU(2, "StartCost"), 1);
        MM.InstantSorting = false;
        MM.ShardCheapestSorting = true;
        MM.Shards = 1e300;
        game.Tap(unfinishedTab);
    }

    std::string Rows() const { return Text("NavigationManager.ShardRows"); }
    std::string RowsAfter(const std::string& tap) {
        game.Tap(tap);
        return Rows();
    }
    const std::vector<int>& BuyOrder() const { return game.shardUpgrades.list.BuyOrder(); }

    const std::string toggle = "NavigationManager.OnShardSortToggle", locked = " 2" + Numbers(7, milestoneCount);
};

// 80 rows that get cheaper towards the end, with two caps, and whose locked rows have no placeholders.
class LongListTest : public GameTest {
protected:
    LongListTest() { MM.ResearchCheapestSorting = MM.InstantSorting = false; }

    std::string RowsAfter(const std::string& tap) {
        game.Tap("NavigationManager." + tap);
        return " " + Text("NavigationManager.LongRows");
    }

    Numbered<int, 80> levels = {};
    std::set<int> open = {2, 40, 41, 78, 79};
    SortedList list{game,
                    {.name = "Long",
                     .unfinishedTab = "Incomplete",
                     .finishedTab = "Completed",
                     .count = 80,
                     .cheapestFirst = &SavedState::ResearchCheapestSorting,
                     .lockedLast = false,
                     .isLocked = [this](int row) { return !open.contains(row); },
                     .isFinished = [this](int row) { return levels[row] >= (row <= 40 ? 3 : 6); },
                     .cost = [](int row) { return BigDouble::FromParts(1, 1000 - row / 2); }}};
};

}

TEST_F(ShardListTest, TheSwitchChoosesTheOrderOfTheRowsButNotOfFastBuy) {
    EXPECT_EQ(Rows(), "6 4 1 3" + locked);
    EXPECT_EQ(BuyOrder(), (std::vector{6, 1, 4, 3}));
    EXPECT_TRUE(Flag("NavigationManager.ShardSortToggleOn"));

    EXPECT_EQ(Tap(toggle), By(-1, "ShardCheapestSorting"));
    EXPECT_EQ(Rows(), "1 3 4 6" + locked);
    EXPECT_EQ(BuyOrder(), (std::vector{6, 1, 4, 3}));
    EXPECT_FALSE(Flag("NavigationManager.ShardSortToggleOn"));
}

TEST_F(ShardListTest, ManyRowsOfOnePriceKeepTheirOrder) {
    std::vector<int> all;
    for (int upgrade = 1; upgrade <= milestoneCount; ++upgrade) {
        Own(upgrade, 1);
        Price(upgrade, 10);
        all.push_back(upgrade);
    }
    game.Tap(unfinishedTab);
    EXPECT_EQ(BuyOrder(), all);
    EXPECT_EQ(game.shardUpgrades.list.Rows(), std::vector(all.rbegin(), all.rend()));
}

TEST_F(ShardListTest, TheFinishedTabListsByNumberWhateverTheSwitchSays) {
    Own(3, 140);
    MM.SULevel[9] = 100; // but locked
    Own(28, 100);
    EXPECT_EQ(RowsAfter(finishedTab), "3 5 28");
    EXPECT_EQ(RowsAfter(toggle), "3 5 28");
    EXPECT_TRUE(Flag("NavigationManager.ShardViewFinished"));
    EXPECT_EQ(RowsAfter(unfinishedTab), "1 4 6 2" + Numbers(7, 27) + Numbers(29, milestoneCount));
    EXPECT_FALSE(Flag("NavigationManager.ShardViewFinished"));
}

TEST_F(ShardListTest, NoRowMovesUntilTheListIsRebuilt) {
    const std::string before = Rows();
    Tune(SU(8, "UnlockReq"), 0);
    MM.SULevel[4] = 99;
    MM.ShipFirstUnlockStat[2] = true;
    for (const std::string& tap :
         {Buy(6), Buy(6), Buy(4), Unlock(8), fastBuy, std::string("NavigationManager.OpenShardMilestonesPanel")})
        EXPECT_EQ(RowsAfter(tap), before) << tap;
    Ticks(21);
    game.loopCycle.PerformLoop();
    EXPECT_EQ(Rows(), before);
    EXPECT_EQ(BuyOrder(), (std::vector{6, 1, 4, 3}));

    EXPECT_EQ(RowsAfter(unfinishedTab), "1 3 8 6 2 7" + Numbers(9, milestoneCount));
    EXPECT_EQ(BuyOrder(), (std::vector{1, 3, 6, 8}));
}

TEST_F(ShardListTest, InstantSortingRebuildsAfterAPurchaseOrUnlockButNotAfterFastBuy) {
    game.Tap("StartGameSetter.ToggleSortingSetting");
    EXPECT_EQ(RowsAfter(Buy(6)), "4 1 6 3" + locked);
    Tune(SU(2, "UnlockReq"), 0);
    const std::string sorted = "2 4 1 6 3" + Numbers(7, milestoneCount);
    EXPECT_EQ(RowsAfter(Unlock(2)), sorted);

    MM.SULevel[4] = 99;
    EXPECT_EQ(RowsAfter(Buy(7)), sorted); // refused
    EXPECT_EQ(RowsAfter(fastBuy), sorted);
    EXPECT_EQ(RowsAfter(Buy(2)), "2 1 6 3" + Numbers(7, milestoneCount));
}

TEST_F(ShardListTest, ARowWhoseCapRisesChangesItsTabAtOnceAndMovesNoOpenRow) {
    MM.SULevel[6] = 50;
    RaiseTheCapBy(1 / 64.0); // room for two levels
    EXPECT_EQ(Rows(), "6 4 1 3 5" + locked);
    for (int level = 0; level < 2; ++level)
        EXPECT_EQ(RowsAfter(Buy(5)), "6 4 1 3 5" + locked);

    EXPECT_EQ(RowsAfter(finishedTab), "5");
    RaiseTheCapBy(0.25);
    EXPECT_EQ(Rows(), "");
}

TEST_F(ShardListTest, ALoadTheStartButtonAndTheOuroborosRebuild) {
    MM.SULevel[6] = 5;
    game.Tap(finishedTab);
    game.Close();
    Game next(machine.platform());
    for (const int upgrade : {1, 3, 4, 6})
        next.tuning.Set(SU(upgrade, "StartCost"), std::pow(1e9, -upgrade));
    next.Start();
    EXPECT_EQ(next.shardUpgrades.list.BuyOrder(), (std::vector{6, 4, 3, 1}));
    next.state.SUUnlocked[4] = false;
    next.Tap("StartGameSetter.StartButton");
    EXPECT_EQ(next.shardUpgrades.list.BuyOrder(), (std::vector{6, 3, 1}));

    OuroborosReset();
    EXPECT_EQ(Rows(), "1" + Numbers(2, milestoneCount));
    EXPECT_TRUE(BuyOrder().empty());
}

TEST_F(LongListTest, LockedRowsStandInTheirPlaceOrBelowTheSortedOnes) {
    EXPECT_EQ(RowsAfter("Incomplete"), Numbers(1, 80));
    EXPECT_EQ(RowsAfter("OnLongSortToggle"), " 79 78 41 40 2 1" + Numbers(3, 39) + Numbers(42, 77) + " 80");
    EXPECT_TRUE(MM.ResearchCheapestSorting);
    EXPECT_FALSE(MM.ShardCheapestSorting);
    EXPECT_EQ(RowsAfter("OnLongSortToggle"), Numbers(1, 80));
}

TEST_F(LongListTest, ARowChangesItsTabAtItsOwnCap) {
    RowsAfter("Incomplete");
    levels[40] = levels[41] = 3;
    levels[79] = 6;
    list.OnPurchase();
    EXPECT_EQ(list.Rows().size(), 80);
    MM.InstantSorting = true;
    list.OnPurchase();
    EXPECT_EQ(" " + Text("NavigationManager.LongRows"), Numbers(1, 39) + Numbers(41, 78) + " 80");
    EXPECT_EQ(RowsAfter("Completed"), " 40 79");
    EXPECT_EQ(RowsAfter("OnLongSortToggle"), " 40 79");
}
