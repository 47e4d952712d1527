#include "TestGame.h"

namespace {

using TechUpgradesTest = GameTest;

}

TEST_F(TechUpgradesTest, HardwareGrowsAloneAndSoftwareWithWhatWasBought) {
    game.tuning.Set("TechUpgrades.TU1BonusExponent", 1.5);
    game.tuning.Set("TechUpgrades.TU2BonusExponent", 0.25);
    game.bonuses.Raise(Feature::Core, Goal::Hardware, [] { return 2; });
    game.bonuses.Raise(Feature::Core, Goal::Software, [] { return 4; });
    MM.QuorbGeneratorsMK[1] = 100;
    MM.TULevel[2] = 3;
    EXPECT_EQ(game.generatorManager.MKProduction(1), 100); // nothing yet: no hardware, nothing bought
    EXPECT_EQ(Text("TextHandler.TU1BonusText"), "x1.00");
    EXPECT_EQ(Text("TextHandler.TU1NextBonusText"), "x3.00");

    MM.QuorbGeneratorsMKManual[1] = 10;
    MM.TULevel[1] = 2;
    EXPECT_EQ(game.techUpgrades.TUBonus(1), 4.5);
    EXPECT_EQ(game.techUpgrades.TUBonus(2), 31);
    EXPECT_EQ(game.generatorManager.MKProduction(1), 100 * 4.5 * 31);
    EXPECT_EQ(game.generatorManager.MKProduction(2), 0);
}

TEST_F(TechUpgradesTest, PricesJumpAtLevel30) {
    const struct {
        int upgrade;
        double level, exponent;
    } cases[] = {
        {1, 0, 0}, {1, 29, 29}, {1, 30, 30 * (1 + 5 * 0.006000000052154064)}, {16, 30, 30 * (1 + 5 * 0.03999999910593033)}};
    for (const auto& [upgrade, level, exponent] : cases) {
        const std::string name = "TechUpgrades.TU" + std::to_string(upgrade);
        game.tuning.Set(name + "StartCost", 1);
        game.tuning.Set(name + "CostExponent", 10);
        game.tuning.Set(name + "GrowthExponent", 0);
        MM.TULevel[upgrade] = level;
        EXPECT_NEAR(Log10(game.techUpgrades.TUCost(upgrade)), exponent, 1e-12) << upgrade << " at " << level;
    }
}

TEST_F(TechUpgradesTest, APurchaseCountsEverywhere) {
    MM.Quorbs = game.techUpgrades.TUCost(4);
    game.Tap("TechUpgrades.BuyTU4");
    EXPECT_EQ(game.events.Take(), (std::vector<Event>{{Event::Sound, "TechUpPurchase"}}));
    EXPECT_EQ(MM.Quorbs, 0);
    EXPECT_EQ(MM.TULevel[4], 1);
    EXPECT_EQ(Text("TextHandler.TU4LevelText"), "LVL. 1");
    EXPECT_TRUE(MM.TUFirstUnlockStat[4]);
    EXPECT_EQ(MM.ShipRankProgress[2], 1);

    game.Tap("TechUpgrades.BuyTU4");
    EXPECT_EQ(game.events.Take(), (std::vector<Event>{{Event::Sound, "PurchaseDeniedClip"}}));
    MM.Quorbs = 1e9;
    game.techUpgrades.OfflineBuyTU(6);
    EXPECT_FALSE(MM.TUFirstUnlockStat[6]); // bought for the player, not by them
    EXPECT_EQ(MM.TechUpgradesAllTime, 2);
    EXPECT_EQ(MM.TechUpgradeLevels[ThisConstruction], 2);
    EXPECT_EQ(MM.AchievementTechUpsProgress, 2);
    EXPECT_TRUE(game.events.Take().empty());
}
