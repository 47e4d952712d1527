/*
 * Plays the exchange of materials and Tokenium for other goods, and the pages on which this
 * happens. Exchanged materials fill the bar of an item, and a full bar raises its multiplier
 * level. The cases compare the fields changed by a tap, by a held button or by opening a page.
 */
#include "academy/AcademyTest.h"

namespace {

class MaterialsTest : public AcademyTest {
protected:
    // Ten Difar give 35 samples and a bar takes 100, so the third exchange from an empty bar is
    // the first to fill it.
    MaterialsTest() {
        MM.FirstLootClaimDone = MM.FirstGearPieceDone = true;
        Tune("Inventory.DifarStartCost", 10);
        Tune("Inventory.DifarCostExponent", 1);
        Tune("Inventory.TechSamplesPerDifar", 35);
        Tune("Inventory.MultiplerRequirement", 100);
    }
};

}

TEST_F(MaterialsTest, AnExchangeFillsTheBarOfItsItem) {
    MM.Material[1] = 9;
    ExpectRefused("Inventory.ExchangeDifar", silence);
    MM.Material[1] = 10;
    Tune("Inventory.DifarCostExponent", 2); // only the next one is dearer
    const Amounts full = {{"TechSampleProgress", -100}, {"TechSampleMultiplierLevel", 1}};
    const Amounts once = {{"DifarNew", -10}, {"DifarExchangeLevel", 1}, {"TechSamples", 35}, {"TechSampleProgress", 35}};
    EXPECT_EQ(Tap("Inventory.ExchangeDifar"), once);
    EXPECT_EQ(heard, silence);
    Tune("Inventory.DifarCostExponent", 1);

    MM.Material[1] = 20;
    // 65 + 35 is exactly 100: the bar counts as full at the requirement, not just above it, and
    // returns to 0.
    MM.ProcessedItemProgress[1] = 65; // just full
    EXPECT_EQ(Tap("Inventory.ExchangeDifar"), once + full);
    EXPECT_EQ(MM.ProcessedItemProgress[1], 0);
    // 250 + 35 = 285 would be enough for two levels. The exchange takes one and leaves 185, then
    // opening the page takes the second and leaves 85.
    MM.ProcessedItemProgress[1] = 250; // one level at a time; the page brings the next
    EXPECT_EQ(Tap("Inventory.ExchangeDifar").at("TechSampleMultiplierLevel"), 1);
    MM.MaterialUnlocked[1] = true;
    EXPECT_EQ(Tap("Inventory.OpenDifar"), full);
    EXPECT_EQ(MM.ProcessedItemProgress[1], 85);
}

TEST_F(MaterialsTest, AHeldExchangeEndsWithTheRelease) {
    MM.Material[1] = 1e6;
    // Counts the exchanges made within a time. The very short frames let the moments of the
    // repeats show, where a long frame would lump several together.
    const auto made = [&](double seconds, double frame = 0.0005) {
        return Changes([&] { Pass(seconds, frame); })["DifarExchangeLevel"];
    };
    game.buttonWithHold.Press("Inventory.ExchangeDifar", "Inventory.StartDifarHold");
    EXPECT_EQ(made(0.33), 0);
    EXPECT_EQ(made(0.40), 4);
    EXPECT_EQ(made(0.04), 2); // the sixth follows the fifth at once
    // The hold quickens: four exchanges came in the earlier 0.40 seconds, and now eight come in
    // 0.41.
    EXPECT_EQ(made(0.41), 8);
    made(0.1);
    EXPECT_EQ(made(0.2, 0.02), 20); // two a frame
    game.buttonWithHold.Release("Inventory.ExchangeDifar");
    EXPECT_EQ(made(0.5), 0);
}

TEST_F(MaterialsTest, AnExchangeOpensWithItsFirstMaterial) {
    const char* materials[] = {"Difar", "Kento", "Chromium", "Exon", "Organium", "Adamorphium", "Moskom", "Darkseid"};
    for (int material = 1; material <= Loot::materials; ++material) {
        const std::string page = "ItemExchange" + std::to_string(material <= 3 ? 1 : material <= 6 ? 2 : 3);
        // Leaving for another view first keeps the page of the previous material from passing as
        // this one's, since up to three share a page.
        game.navigationManager.Open("Generators");
        game.Tap("Inventory.Open" + std::string(materials[material - 1]));
        EXPECT_FALSE(game.navigationManager.Showing(page)) << page;
        MM.MaterialUnlocked[material] = true;
        game.Tap("Inventory.Open" + std::string(materials[material - 1]));
        EXPECT_TRUE(game.navigationManager.Showing(page)) << page;
    }
}

TEST_F(MaterialsTest, DiamondsRaiseWhatTokeniumIsWorth) {
    Tune("Inventory.BaseTokensPerTokenium", 3);
    Tune("Inventory.TokeniumDiamondUpgExponent", 0.5);
    Tune("Inventory.TokeniumDiamondUpgBaseCost", 40);
    Tune("Inventory.TokeniumDiamondUpgCostIncrease", 10);
    Tune("Inventory.TokeniumDiamondUpgMaxLevel", 2);
    ExpectRefused("Inventory.ExchangeTokenium", silence);
    // Four Tokenium at 3 tokens give 12, then 18 and 24 with the upgrades, which cost 40 and 50.
    // At level 2, the highest, even the full 60 diamonds must stay untouched.
    for (int level = 0; level <= 2; ++level) {
        MM.Tokenium = 4;
        EXPECT_EQ(Tap("Inventory.ExchangeTokenium"), Paid(Gain::Tokens, 12 * (1 + 0.5 * level)) + By(-4, "Tokenium"));
        const int cost = 40 + 10 * level;
        MM.Diamonds = cost - 1;
        ExpectRefused("Inventory.TokeniumDiamondUpgrade", silence);
        MM.Diamonds = cost;
        EXPECT_EQ(Tap("Inventory.TokeniumDiamondUpgrade"),
                  level < 2 ? Amounts({{"Diamonds", -cost}, {"TokeniumDiamondUpgLevel", 1}}) : nothing);
    }
}

TEST_F(MaterialsTest, TheTokeniumPageForgetsWhatIsBeyondTheLimit) {
    Tune("Inventory.DailyTokeniumLimit", 50);
    game.bonuses.Raise(Feature::Core, Goal::TokeniumLimit, [] { return 20; });
    // The limit is 50 + 20 = 70, so opening the page cuts 90 by 20.
    MM.DailyTokenium = 90;
    EXPECT_EQ(Tap("Inventory.OpenTokenium"), nothing); // there has been none
    MM.TokeniumUnlocked = true;
    EXPECT_EQ(Tap("Inventory.OpenTokenium"), (Amounts{{"DailyTokenium", -20}}));
}
