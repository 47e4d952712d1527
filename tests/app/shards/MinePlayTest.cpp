/*
 * Plays shard mining through its pages, from buying ship 5 to the first shard and back out again.
 * The fixture starts the game, Enter opens the mine, and Ticks drives shardMining directly, so
 * that a long operation needs no played time. The tests then compare what the pages show with the
 * state in MM.
 */
#include "Player.h"

namespace {

// On the smallest phone, with the Quorbs for ship 5.
class InTheMine : public PlayTest {
protected:
    // The state is filled in before the tap that starts the game; the player looks at the screen
    // last.
    InTheMine() {
        MM.PlayerLevel = 1;
        BuildShips(MM, 3);
        MM.Quorbs = startShips[5].unlockCost;
        game.Tap("StartGameSetter.StartButton");
        player.Look({360, 640});
    }

    // Grants the ship without spending the Quorbs. UPGRADES must be in sight when this is called.
    void Enter() {
        MM.ShipUnlocked[5] = MM.ShipFirstUnlockStat[5] = true;
        player.Click("UPGRADES");
        player.Click("SHARD MINING");
    }

    void Ticks(int count) {
        for (int tick = 0; tick < count; ++tick) {
            game.shardMining.Tick();
            // Lets the page take in each tick by itself instead of the sum of them all.
            player.Play(0);
        }
    }

    // Lets a tenth of a second pass, so that a sign set off by the last tick can come up;
    // IsArriving looks without moving time.
    bool ShardsArrive() {
        player.Play(0.1);
        return IsArriving();
    }
    bool IsArriving() const {
        return std::ranges::any_of(player.Items("QQuickItem"), [](const auto& item) { return item->objectName() == "arrival"; });
    }

    // The countdown is read from the game, so a test fixes the rate alone.
    void FindRate(const std::string& shards) {
        player.Find(QString::fromStdString(shards) + " / OP  ·  next in " + player.Text("TextHandler.SMTimeToPayText"));
    }

    void Back() { player.Key(Qt::Key_Escape); }
};

}

TEST_F(InTheMine, FromTheShipToTheFirstShard) {
    player.Construct(5, "MENU UNLOCKED:");
    player.Click("UPGRADES");
    player.Click("SHARD MINING");
    for (const char* text : {"0.00", "10 LEFT", "COOLDOWN", "OPERATIONS", "BOOSTER", "SHARD UPGRADES"})
        player.Find(text);
    FindRate("1.00");
    EXPECT_FALSE(player.Wheel(-5));

    // Holds one tick: 10 LEFT becomes 9 LEFT.
    player.Play(8.1);
    player.Find("9 LEFT");
    // With the tick above this makes 59, one short of the operation's end. The 60th comes in
    // played time below, so that its arrival can be watched.
    Ticks(58);
    player.Find("1 LEFT");
    EXPECT_FALSE(ShardsArrive());
    EXPECT_TRUE(player.PlayUntil([&] { return IsArriving(); }, 8.1));
    for (const char* text : {"+1.00", "1.00", "5 LEFT"})
        player.Find(text);
    // The finished operation itself raises the rate, by the x1.02 that the operations page lists.
    FindRate("1.02");
    player.Photograph("mine-arrival");

    player.Click("OPERATIONS");
    player.Find("x1.02");
    EXPECT_FALSE(player.Showing("Kept by research"));
    EXPECT_FALSE(player.Showing("Added by the Elysium card"));
}

TEST_F(InTheMine, ShardsArriveOnlyWhileThePlayerWatchesThemPaid) {
    Enter();
    Ticks(59);
    // A balance that grows by other means than mining must set off no sign.
    MM.Shards = 5;
    EXPECT_FALSE(ShardsArrive());

    player.Click("OPERATIONS");
    // The 60th tick pays 1.00 onto the 5 while another page covers the mine, hence 6.00 and no
    // sign, neither on return nor on entering anew.
    Ticks(1);
    Back();
    player.Find("6.00");
    EXPECT_FALSE(ShardsArrive());

    Back();
    Enter();
    EXPECT_FALSE(ShardsArrive());
}

TEST_F(InTheMine, APhaseShortenedBelowItsProgressCountsNothing) {
    Enter();
    Ticks(8);
    player.Find("2 LEFT");
    // Takes 7 off the 10 ticks, leaving a phase of 3 with 8 already done. A plain subtraction
    // would show -5 LEFT, so the page must name the length instead.
    game.bonuses.Raise(Feature::Core, Target{Goal::PhaseTicks, 1}, [] { return 7; });
    player.Play(0);
    player.Find("3 TICKS");
    EXPECT_TRUE(player.Texts().filter("LEFT").isEmpty());
}

TEST_F(InTheMine, TheBoosterRisesOverTheMine) {
    Enter();
    player.Click("BOOSTER");
    player.Click("TAP HERE TO BOOST");
    player.Play(1);
    Back();
    // No operation is finished yet, so the booster alone turns 1.00 into 1.05.
    FindRate("1.05");
}

TEST_F(InTheMine, BackLeadsThroughTheMineOnlyWithHerShip) {
    Enter();
    player.Click("SHARD UPGRADES");
    Back();
    EXPECT_TRUE(game.navigationManager.Showing("ShardMainPanel"));
    Back();
    EXPECT_TRUE(game.navigationManager.Showing("Generators"));

    // After the loop the upgrades are still offered but the mine is not, so Back must skip the
    // mine and go straight to Generators.
    game.loopCycle.PerformLoop();
    player.Play(0);
    player.Click("UPGRADES");
    player.Find("SHARD UPGRADES");
    EXPECT_FALSE(player.Showing("SHARD MINING"));
    player.Click("SHARD UPGRADES");
    Back();
    EXPECT_TRUE(game.navigationManager.Showing("Generators"));
}
