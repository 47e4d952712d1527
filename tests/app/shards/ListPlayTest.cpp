/*
 * Plays the list of shard upgrades: unlocking, buying, sorting, folding and buying many at once.
 * The prices of the fixture let each purchase send its upgrade behind the others of its old level,
 * so the order after every tap can be foretold. Own gives levels, Visit rebuilds and opens the
 * list, and ButtonOf finds a button by the name beside it. Several tests tap one place repeatedly,
 * because rows may slide under the finger.
 */
#include "Player.h"

namespace {

// On the smallest phone. Upgrade n costs 100 + n, and 1,000 times as much with each further level; it opens at 10 (n - 1) levels.
class AtTheShardList : public PlayTest {
protected:
    AtTheShardList() {
        for (int upgrade = 1; upgrade <= milestoneCount; ++upgrade) {
            // The price is this start times 1,000 for each level owned. Upgrade 1 costs 0.101 at
            // level 0, 101 at level 1 and 101,000 at level 2. Unlocking gives level 1 for nothing,
            // so 101 is the first price a player meets.
            Tune(upgrade, "StartCost", (100 + upgrade) / 1000.0);
            Tune(upgrade, "CostExponent", 1000);
            Tune(upgrade, "GrowthExponent", 0);
            Tune(upgrade, "UnlockReq", 10 * (upgrade - 1));
        }
        // Ship 5 was owned once but is not now, so the mining rests and the shards change only
        // through purchases.
        MM.ShipUnlocked[2] = MM.ShipFirstUnlockStat[2] = MM.ShipFirstUnlockStat[5] = MM.FirstShardMilestoneOpen = true;
        MM.AdCountersResetTime = {machine.now.steps + 20'000 * DateTime::second}; // no chest pays meanwhile
        // Pays for everything here; tests that need scarcity set their own amount.
        MM.Shards = BigDouble::FromParts(1, 5000);
        player.game.Tap("StartGameSetter.StartButton");
    }

    void Tune(int upgrade, const char* what, double value) {
        player.game.tuning.Set("ShardMining.SU" + std::to_string(upgrade) + what, value);
    }

    void Own(int upgrades, int level = 1) {
        // The first element belongs to upgrade 1, not to an unused place 0.
        std::fill_n(MM.SUUnlocked.begin(), upgrades, true);
        std::fill_n(MM.SULevel.begin(), upgrades, level);
    }

    // The default of half a second outlasts the time after opening in which taps are ignored.
    // Tests of that time pass 0.
    void Visit(double seconds = 0.5) {
        player.game.shardUpgrades.list.ShowUnfinished();
        player.Look({360, 640});
        player.game.navigationManager.Open("ShardMilestonesPanel");
        player.Play(seconds);
    }

    QString Name(int upgrade) { return player.Text("ShardMining.SU" + std::to_string(upgrade) + "Name"); }
    // Needs the name in sight. The button is tapped at a fixed distance from it, so the place
    // follows the row when it moves.
    QPoint ButtonOf(int upgrade) { return {290, player.Find(Name(upgrade)).y() + 16}; }
    void Tap(QPoint at) { QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, at); }

    // The upgrades whose names are in sight, from the top.
    std::vector<int> InSight() {
        std::vector<int> seen;
        player.Draw();
        // Compares every text with every name, so the names must all differ. A row counts if the
        // middle of its name can be seen.
        for (const auto& text : player.Items("QQuickText"))
            for (int upgrade = 1; upgrade <= milestoneCount; ++upgrade)
                if (text->property("text") == Name(upgrade) && Player::InSight(*text).contains(Player::Centre(*text)))
                    seen.push_back(upgrade);
        return seen;
    }
};

using Rows = std::vector<int>;

}

TEST_F(AtTheShardList, UnlockingIsFreeAndItsDoubleTapBuysNothing) {
    const BigDouble shards = MM.Shards = 1000;
    Visit();
    player.Find("Mining rests until the Demeter is rebuilt.");
    player.Find("0 / 10 LEVELS");
    // Upgrade 2 asks for 10 levels and there are none yet.
    Tap(ButtonOf(2));
    EXPECT_FALSE(MM.SUUnlocked[2]);

    const QPoint at = ButtonOf(1);
    Tap(at);
    player.Find("UNLOCKED!");
    Tap(at);
    EXPECT_EQ(MM.SULevel[1], 1);
    EXPECT_EQ(MM.Shards, shards);

    player.Play(0.5);
    // The first purchase costs 101 of the 1,000 shards and the next would cost 101,000, so even a
    // long hold ends at level 2.
    player.Hold("BUY", 2);
    EXPECT_EQ(MM.SULevel[1], 2);
    EXPECT_TRUE(player.Answers("LV. 2 / 100"));
    player.Find("2 / 10 LEVELS");
}

TEST_F(AtTheShardList, ADoubleTapOnAnUnlockBuysNothingOfTheRowSortedThere) {
    MM.InstantSorting = MM.ShardCheapestSorting = true;
    Own(1, 10);
    Visit();
    const QPoint at = ButtonOf(2);
    // Upgrade 2 is unlocked at level 1 and, being far cheaper than upgrade 1 at level 10, moves to
    // the top. Upgrade 1 slides under the finger, and the second tap must not buy it: 10 and 1
    // make 11.
    Tap(at);
    EXPECT_EQ(InSight()[0], 2);
    Tap(at);
    EXPECT_EQ(player.game.shardUpgrades.TotalMilestoneLevels(), 11);
}

TEST_F(AtTheShardList, TheOrderIsKeptUntilATabOrTheSwitchIsTapped) {
    Own(4);
    // One level short of the maximum, and so dear that it sorts last.
    MM.SULevel[2] = 99;
    Visit();
    player.Click("Cheapest\nfirst");
    EXPECT_EQ(InSight(), (Rows{1, 3, 4, 2}));
    Tap(ButtonOf(1));
    Tap(ButtonOf(2));
    player.Find("MAX");
    player.Key(Qt::Key_Escape);
    player.game.navigationManager.Open("ShardMilestonesPanel");
    player.Play(0);
    // Upgrade 1 is now dearer than 3 and 4, and 2 is finished, yet even leaving the page and
    // coming back does not sort them.
    EXPECT_EQ(InSight(), (Rows{1, 3, 4, 2}));

    player.Click("FINISHED");
    EXPECT_EQ(InSight(), Rows{2});
    player.Click("UNFINISHED");
    // The tab sorts anew: 1 goes behind 3 and 4, 2 is gone, and 5, which is not unlocked, comes
    // last.
    EXPECT_EQ(InSight(), (Rows{3, 4, 1, 5}));
    player.Click("Cheapest\nfirst");
    EXPECT_EQ(InSight(), (Rows{1, 3, 4, 5}));
}

TEST_F(AtTheShardList, QuickTapsOnTheTopRowEachBuyTheCheapest) {
    MM.InstantSorting = MM.ShardCheapestSorting = true;
    Own(milestoneCount);
    Visit();
    const QPoint at = ButtonOf(1);
    // Becomes null if the item is destroyed, so it shows whether the row was moved or built again.
    const QPointer<QQuickItem> second = player.Showing(Name(2));
    Tap(at);
    EXPECT_EQ(player.Showing(Name(2)), second.data()) << "built anew";
    EXPECT_FALSE(player.Answers("LV. 1 / 100")) << "the flash stayed in the slot";

    // Each double click is two taps. Together with the first tap that is two full rounds and one
    // more, so every upgrade rises from 1 to 3 and upgrade 1 to 4.
    for (int pair = 0; pair < milestoneCount; ++pair) // with no picture in between
        QTest::mouseDClick(&player.ui->window(), Qt::LeftButton, {}, at);
    for (int upgrade = 1; upgrade <= milestoneCount; ++upgrade)
        EXPECT_EQ(MM.SULevel[upgrade], upgrade == 1 ? 4 : 3) << upgrade;
    EXPECT_EQ(ButtonOf(2), at);
}

TEST_F(AtTheShardList, AScrolledListStaysWhereItIsWhileRowsChangePlaces) {
    MM.InstantSorting = MM.ShardCheapestSorting = true;
    Own(milestoneCount);
    Visit();
    player.Wheel(-7);
    for (const int slot : {0, 1, 1, 0, 0}) {
        const Rows before = InSight();
        const QPoint top = ButtonOf(before[0]), at = ButtonOf(before[slot]);
        Tap(at);
        EXPECT_EQ(MM.SULevel[before[slot]], 2);
        // The bought row goes behind the others, and the next one moves up into its place.
        EXPECT_EQ(ButtonOf(before[slot + 1]), at);
        // After a tap on the top row the second one is now on top; otherwise the top row has not
        // moved. The comparison gives index 1 or 0.
        EXPECT_EQ(ButtonOf(before[slot == 0]), top);
    }
    player.Wheel(30);
    EXPECT_EQ(InSight(), (Rows{1, 2, 3, 4}));
}

TEST_F(AtTheShardList, AFoldAndANewTierBelongToTheirUpgrade) {
    MM.InstantSorting = MM.ShardCheapestSorting = true;
    Own(milestoneCount, 30);
    // One level below a new tier, and cheaper than all the others at 30.
    MM.SULevel[1] = MM.SULevel[2] = 24;
    Visit();
    EXPECT_FALSE(player.Showing("LV. 25"));
    player.Click(Name(1));
    player.Find("LV. 25");

    Tap(ButtonOf(1));
    // At 25 it is dearer than upgrade 2 at 24 but still cheaper than the rest, so it moves down
    // one place and takes its fold along.
    EXPECT_EQ(InSight()[1], 1);
    EXPECT_EQ(player.Around("NEW BONUS!", "upgrade"), 1);
    EXPECT_EQ(player.Around(Name(2), "unfolded"), false);
    player.Wheel(-30);
    player.Wheel(30);
    EXPECT_EQ(player.Around(player.Text("TextHandler.SU1Bonus2Text"), "upgrade"), 1);
    EXPECT_FALSE(player.Showing("NEW BONUS!"));
}

TEST_F(AtTheShardList, FastBuyComesWithItsLevelsAndSaysWhatItBought) {
    Own(milestoneCount, 0);
    // One level short of the 3,900 in all at which the fast buy appears.
    MM.SULevel[29] = 3'899;
    MM.Shards = 0.5; // for four first levels
    Visit();
    EXPECT_FALSE(player.Showing("FAST BUY"));
    player.Wheel(-40);
    player.Find(player.Text("ShardMining.DescBox"));
    player.Wheel(40);
    Tap(ButtonOf(1));
    player.Click("FAST BUY");
    // The tap took 0.101 of the 0.5 shards. The fast buy adds three levels for 0.102, 0.103 and
    // 0.104, and the 0.09 left over is too little for the next at 0.105.
    EXPECT_EQ(player.game.shardUpgrades.TotalMilestoneLevels(), 3'903);
    player.Photograph("shard-list-bought");
    EXPECT_TRUE(player.Named("popUp").isVisible());

    player.Click("TOTALS");
    player.Find("3903");
    EXPECT_TRUE(std::ranges::any_of(player.Items("QQuickText"), [](const auto& text) {
        return text->property("reading") == "TextHandler.SMTotalQuorbsGainedBonusText";
    }));
}

TEST_F(AtTheShardList, ADoubleTapOnTheWayInBuysNothing) {
    Own(milestoneCount);
    MM.SULevel[29] = 3'900;
    Visit(0);
    Tap({290, 230});
    Tap({180, 550});
    EXPECT_EQ(MM.TotalShardMilestones, 0);
    player.Play(0.5);
    // The same two taps now do buy, which proves that the first pair was aimed at something.
    Tap({290, 230});
    Tap({180, 550});
    EXPECT_EQ(MM.TotalShardMilestones, milestoneCount);
}
