/*
 * Buys, prices and reads the loop modifiers through the running game, by tap and reading names,
 * and holds the results against values worked out by hand. A case tunes the numbers under "LM" +
 * id or sets levels first, then buys or reads, so that the reading sees them. The ids come from
 * the shared lists all, forSale, unsold and endless. Where saving matters, the game is closed
 * before the next start, so that levels and switches pass through the save.
 */
#include "loopmods/LoopTest.h"
#include "ui/GeneralFunctionsManager.h"

namespace {

class ModifierTreeTest : public LoopTest {
protected:
    // Terms follow the order of the names below and may stop early: {30} tunes StartCost alone and
    // leaves the other values as they were. There must be no more than four.
    void Price(const std::string& id, const std::vector<double>& terms) {
        constexpr const char* fields[] = {"StartCost", "CostExponent", "AdditiveCostIncrease", "CostGrowthExponent"};
        for (std::size_t term = 0; term < terms.size(); ++term)
            Tune("LM" + id + fields[term], terms[term]);
    }

    // The ids keep the order of all, so the result can be compared with a word list or with all
    // itself. Each look also holds two answers against one another: the overlay's text must be
    // empty exactly when Available says yes.
    Names Open() const {
        Names open;
        for (const std::string& id : all) {
            const bool available = game.loopModifiers.Available(Position(id));
            EXPECT_EQ(Text("LoopModifiers.LM" + id + "Overlay").empty(), available) << id;
            if (available)
                open.push_back(id);
        }
        return open;
    }
    // Goes through Open, so asking for one id checks the overlays of the others too.
    bool IsOpen(const std::string& id) const { return std::ranges::count(Open(), id) == 1; }

    std::string NodeText(const std::string& name) const { return Text("TextHandlerLoopMods.LM" + name + "Text"); }
};

}

TEST_F(ModifierTreeTest, PricesHaveTheirShapesAndWidths) {
    // A full set of terms gives (start + additive * level) * (exponent + growth * level) ^ level.
    // With {10, 1.5, 2, 0.5} level 2 costs 14 * 2.5^2 = 87.5 and level 3 costs 16 * 3^3 = 432. For
    // 156 and 160 the next price is expected to equal the present one.
    const struct {
        const char* id;
        std::vector<double> terms; // start, exponent, additive, growth
        int level;
        // The width of the arithmetic shows in the results. A float can't hold 16777217, so
        // modifier 0 stays at 16777216 where 20 and 101 reach 16777217. The f suffixes matter for
        // the same reason: 0.1f * 3 is rounded to float before it is widened and added to 1, while
        // the row of 128 reckons in double throughout.
        BigDouble cost, next;
    } cases[] = {
        {"4", {30}, 2, 30, 30},
        {"167", {10, 3}, 2, 90, 270},
        {"0", {10, 1.5, 2, 0.5}, 0, 10, 24},
        {"0", {10, 1.5, 2, 0.5}, 2, 87.5, 432},
        {"156", {10, 1.5, 2, 0.5}, 2, 87.5, 87.5},
        {"160", {10, 1.5, 2, 0.5}, 2, 87.5, 87.5},
        {"0", {16777216, 1, 1, 0}, 1, 16777216, 16777218},
        {"20", {16777216, 1, 1, 0}, 1, 16777217, 16777218},
        {"101", {16777216, 1, 1, 0}, 1, 16777217, 16777218},
        {"20", {1, 1, 0.1, 0}, 3, 1 + double(0.1f * 3), 1 + double(0.1f * 4)},
        {"0", {1, 1.1, 0, 0.1}, 1, 1.1f + 0.1f, std::pow(double(1.1f + 0.1f * 2), 2)},
        {"128", {1, 1.1, 0, 0.1}, 1, 1.1 + 0.1, std::pow(1.1 + 0.1 * 2, 2)},
    };
    for (const auto& [id, terms, level, cost, next] : cases) {
        Price(id, terms);
        Level(id) = level;
        EXPECT_EQ(Cost(id), cost) << id << " at " << level;
        EXPECT_EQ(game.loopModifiers.NextCost(Position(id)), next) << id << " at " << level;
    }
}

// The exponent jumps at certain levels, and NextCost raises the present exponent to the next level
// instead of looking up the new one. For 217 at level 499 the next price is 10 * 2^500, though at
// level 500 the cost turns out to be 10 * 2.08^500.
TEST_F(ModifierTreeTest, SomePricesLeapAndTheNextPriceDoesNotSeeItComing) {
    // clang-format off
    const struct {
        const char* id;
        std::map<int, double> exponentAt;
    } cases[] = {
        {"91",  {{4, 2}, {5, 1.5e39}, {50, 1.5e39}}},
        {"217", {{499, 2}, {500, 2.08}, {999, 2.08}, {1000, 2.16}}},
        {"221", {{499, 2}, {500, 2.06}, {1500, 2.18}}},
        {"226", {{499, 2}, {500, 2.1}, {1000, 2.2}}},
        {"235", {{49, 2}, {50, 100'002}, {100, 200'002}}},
        {"240", {{49, 2}, {50, 2.2}, {149, 2.4}}},
        {"223", {{9, 2}, {10, 1e15}, {19, 1e15}, {20, 1e30}, {30, 1e30 + 1e20}, {50, 2e30 + 1e20}, {90, 3e30 + 1e20}}},
        {"234", {{9, 2}, {10, 2e5}, {20, 2e15}, {30, 2e30}, {49, 2e50}, {50, 2e75}, {90, 2e75}}},
    };
    // clang-format on
    Price("91", {1, 2, 0, 0});
    // The loop tunes just the first two terms, so the zeros given to 91 above stay in force for
    // its additive and growth terms.
    for (const auto& [id, exponentAt] : cases) {
        Price(id, {10, 2});
        for (const auto& [level, exponent] : exponentAt) {
            Level(id) = level;
            // Compared as logarithms, because 10 * 1.5e39^50 is near 1e1960, far beyond a double.
            // The 1 is the logarithm of the start cost 10.
            EXPECT_NEAR(Log10(Cost(id)), 1 + level * std::log10(exponent), 1e-10) << id << " at " << level;
            // Dividing the two prices cancels the start cost and the shared powers, which leaves
            // the exponent that NextCost used.
            EXPECT_NEAR(Log10(game.loopModifiers.NextCost(Position(id)) / Cost(id)), std::log10(exponent), 1e-9) << id;
        }
    }
}

// The whole state after a purchase is built by hand and compared, so a field that changes on the
// side shows up as a difference.
TEST_F(ModifierTreeTest, APurchasePaysCountsAndGrantsAndDoesNothingElse) {
    // A 0 means that nothing of the kind is granted. Marks and loadouts are numbered from 1, which
    // leaves 0 free for that.
    struct Grant {
        std::vector<int> rankPoints = {}; // from ship 1 on
        int levelPoints = 0, diamonds = 0, cores = 0, mark = 0, loadout = 0;
    };
    // clang-format off
    std::map<std::string, Grant> grants = {
        {"22", {{1}}}, {"23", {{0, 1}}}, {"24", {{0, 0, 1}}}, {"25", {{0, 0, 0, 1}}}, {"26", {{0, 0, 0, 0, 1}}},
        {"98", {{0, 0, 0, 0, 0, 1}}},    {"167", {{0, 0, 0, 0, 0, 0, 1}}}, {"97", {{3, 3, 0, 0, 3}, 6}},
        {"164", {{4, 4, 5, 5, 4, 5}}},   {"218", {{7, 7, 7, 7, 7, 7, 7}}}, {"239", {{8}}},
        {"229", {{1, 1, 1, 1, 1, 1, 1}}}, {"240", {{1, 1, 1, 1, 1, 1, 1}}},
        {"27", {.levelPoints = 1}},   {"173", {.levelPoints = 2}},  {"190", {.levelPoints = 9}},
        {"206", {.levelPoints = 10}}, {"220", {.levelPoints = 11}}, {"235", {.levelPoints = 12}},
        {"22v2", {.diamonds = 1000}}, {"38", {.diamonds = 1000}},   {"126", {.diamonds = 1000}},
        {"44v3", {.diamonds = 13}},   {"215", {.diamonds = 14}},    {"199", {.cores = 15}},
        {"4", {.mark = 4}}, {"5", {.mark = 5}}, {"6", {.mark = 6}}, {"7", {.mark = 7}}, {"8", {.mark = 8}},
        {"106", {.loadout = 1}}, {"107", {.loadout = 2}}, {"108", {.loadout = 3}}, {"109", {.loadout = 4}},
        {"110", {.loadout = 5}}, {"111", {.loadout = 6}}, {"171", {.loadout = 7}},
    };
    // Fractions are cut off when paid: with 4.9 and 5.9 modifier 164 gives 4 points to ships 1, 2
    // and 5 and 5 points to ships 3, 4 and 6, and 13.9 pays 13 diamonds.
    const std::map<std::string, double> amounts = {
        {"164BonusExponent2", 4.9}, {"164BonusExponent3", 5.9}, {"218BonusExponent4", 7},  {"239BonusExponent1", 8.9},
        {"190BonusExponent1", 9},   {"206BonusExponent1", 10},  {"220BonusExponent2", 11}, {"235BonusExponent2", 12},
        {"44v3BonusExponent", 13.9}, {"215BonusExponent1", 14}, {"199BonusExponent1", 15},
        {"38BonusExponent", 16},    {"240BonusExponent1", 17}, // these two are not what is paid
    };
    // clang-format on
    for (const auto& [field, amount] : amounts)
        Tune("LM" + field, amount);
    // Starting from 50 instead of 0 tells adding from overwriting, and lets the reset of the
    // cooldown by 0v3 be seen.
    MM.ArcadeCooldown = MM.Diamonds = MM.InnovationCores = MM.AvailableLPLevels = 50;
    std::ranges::fill(MM.ShipRankPoints, 50);
    const MasterManager start = MM;

    // A purchase from level 2 must pay the same grant as the first one from level 0.
    for (const std::string& id : forSale)
        for (const int level : {0, 2}) {
            SCOPED_TRACE("LM" + id + " from level " + std::to_string(level));
            MM = start;
            Level(id) = level;
            MasterManager expected = MM;
            // The lookup adds an empty Grant for an id without an entry, so such a modifier is
            // expected to grant nothing.
            const Grant& grant = grants[id];
            expected.ModPoints = 0;
            expected.LMLevel[Position(id)] += 1;
            expected.AchievementLoopModProgress += 1;
            // The index is raised before it is used, so the first entry goes to ship 1 and index 0
            // gets no points.
            for (int ship = 0; const int points : grant.rankPoints)
                expected.ShipRankPoints[++ship] += points;
            expected.AvailableLPLevels += grant.levelPoints;
            expected.AllTimeLP += grant.levelPoints;
            expected.Diamonds += grant.diamonds;
            expected.DiamondsAllTime += grant.diamonds;
            expected.InnovationCores += grant.cores;
            if (grant.mark)
                expected.LoopMKUnlocked[grant.mark] = true;
            if (grant.loadout)
                expected.ShipLoadoutAutomationPurchased[grant.loadout] = true;
            // Loadouts 1 to 6 count as automations too, while that of ship 7 sets its flag and
            // nothing more.
            if (grant.loadout && grant.loadout != 7) {
                expected.AutomationsAcquired += 1;
                expected.AchievementAutomationProgress += 1;
            }
            if (id == "0v3") {
                expected.ArcadeCooldown = 0;
                expected.FirstArcadeUnlock = expected.ArcadeLMTutorialDone = true;
            }
            // The order counts in the comparison: the pop-up comes before the sound. 215 pays its
            // diamonds without a pop-up, and 167 and 229 make no purchase sound.
            std::vector<Event> events;
            if (grant.diamonds && id != "215")
                events.push_back(PopUp(Gain::Diamonds, grant.diamonds));
            if (id != "167" && id != "229")
                events.push_back(Sound("LoopModPurchase"));

            Buy(id);
            // An ASSERT ends the test at the first mismatch, so one mistake isn't repeated for the
            // modifiers that follow.
            ASSERT_EQ(Differences(MM, expected), Names());
            // This count is not raised in expected, so it gets a check of its own.
            ASSERT_EQ(MM.LoopModsThisConstruction, 1);
            ASSERT_EQ(game.events.Take(), events);
        }
}

TEST_F(ModifierTreeTest, APurchaseIsRefusedBelowItsPriceAndAtItsMaximum) {
    // The events are emptied first, so that the later Take returns what this one tap caused. A
    // refusal must change neither the state nor the count of the construction, and must sound
    // exactly once.
    const auto expectRefused = [&](const std::string& id) {
        const MasterManager before = MM;
        game.events.Take();
        EXPECT_FALSE(Flag("ButtonRecoloring.LM" + id + "Button")) << id;
        game.Tap("LoopModifiers.BuyLM" + id);
        EXPECT_EQ(Differences(MM, before), Names()) << id;
        EXPECT_EQ(MM.LoopModsThisConstruction, before.LoopModsThisConstruction) << id;
        EXPECT_EQ(game.events.Take(), std::vector{Sound("PurchaseDeniedClip")}) << id;
    };
    for (const std::string& id : forSale) {
        // Level 99 is one short of the maximum of 100, so the purchase below brings a modifier
        // that isn't endless to its end.
        Level(id) = 99;
        MM.ModPoints = Cost(id) * 0.999;
        expectRefused(id);
        MM.ModPoints = Cost(id) * 3;
        // Worked out before the tap, because the purchase raises the level that Cost depends on.
        const BigDouble left = MM.ModPoints - Cost(id);
        EXPECT_TRUE(Flag("ButtonRecoloring.LM" + id + "Button")) << id;
        game.Tap("LoopModifiers.BuyLM" + id);
        EXPECT_EQ(MM.ModPoints, left) << id;
        EXPECT_EQ(Flag("LoopModifiers.LM" + id + "MaxLevelOverlay"), !endless.contains(id)) << id;
        // With exactly the price at hand, the maximum is the one reason left to refuse.
        MM.ModPoints = Cost(id);
        if (!endless.contains(id))
            expectRefused(id);
    }
    for (const std::string& id : unsold) {
        EXPECT_FALSE(game.taps.Find("LoopModifiers.BuyLM" + id)) << id;
        EXPECT_FALSE(Flag("LoopModifiers.LM" + id + "ForSale")) << id;
    }
}

// The purchase doubles the 1e9 hand-bought generators of one mark, and the 1e9 gained count as
// rank progress of ship 1. The list tells how many ranks that must bring, from 10 for mark 1 down
// to 1 for mark 8.
TEST_F(ModifierTreeTest, ADoublingCountsWhatWasBoughtTwiceAndRanksShip1Up) {
    const MasterManager start = MM;
    for (int mark = 0; const int rankUps : {10, 5, 3, 2, 2, 2, 2, 1}) {
        // The id uses mark before it is raised, so 127 goes with mark 1 and 148 with mark 8. From
        // here on mark is the index into the generator arrays.
        const std::string id = std::to_string(127 + 3 * mark++);
        MM = start;
        MM.QuorbGeneratorsMKManual[mark] = 1e9;
        MM.ShipRankProgress[1] = 1e9;
        // Plays the rank-ups ahead by paying one requirement after another out of the 1e9. The
        // rank is stepped in MM itself, since RankRequirement is given just the ship.
        for (; MM.ShipRank[1] < rankUps; ++MM.ShipRank[1])
            MM.ShipRankProgress[1] -= game.fleetManager.RankRequirement(1);
        // Keeps the remainder as the expected value and clears the trial run, so that the purchase
        // starts from rank 0 without progress.
        const BigDouble progressLeft = std::exchange(MM.ShipRankProgress[1], 0);
        MM.ShipRank[1] = 0;

        Buy(id);
        EXPECT_EQ(MM.QuorbGeneratorsMKManual[mark], 2e9) << id;
        EXPECT_EQ(MM.QuorbGeneratorsMK[mark], start.QuorbGeneratorsMK[mark]) << id;
        // The achievement ends at the 1e9 that were added, the all-time count at 2e9, the full
        // number after the doubling.
        EXPECT_EQ(MM.AchievementManualGenProgress, 1e9) << id;
        EXPECT_EQ(MM.ManualGensAllTime, 2e9) << id;
        EXPECT_EQ(MM.ShipRank[1], rankUps) << id;
        EXPECT_EQ(MM.ShipRankPoints[1], rankUps) << id;
        EXPECT_EQ(MM.ShipRankProgress[1], progressLeft) << id;
    }
}

// A level of its own does not open a modifier: 44 and 239 are bought while closed and stay off the
// list, though 44v2, 44v3, 233 and 240 join it. Having 36 and 214 leaves 38 and 215 closed, and
// they are open once 37 and 213 are bought as well.
TEST_F(ModifierTreeTest, AModifierOpensWhenItsParentsHaveALevel) {
    EXPECT_EQ(Open(), Words("0"));
    Buy("0");
    EXPECT_EQ(Open(), Words("0 0v2 0v3 1 4 9 14"));
    Buy("44");
    Buy("239");
    Buy("36");
    Buy("214");
    EXPECT_EQ(Open(), Words("0 0v2 0v3 1 4 9 14 44v2 44v3 233 240"));
    Buy("37");
    Buy("213");
    EXPECT_TRUE(IsOpen("38") && IsOpen("215"));

    SetAllLevels(0);
    // Open is asked once a round, so what a purchase opens is bought in the next round. Thirty
    // rounds must reach the whole tree, with the unsold modifiers left at level 0.
    for (int depth = 0; depth < 30; ++depth)
        for (const std::string& id : Open())
            if (!unsold.contains(id) && Level(id) == 0)
                Buy(id);
    EXPECT_EQ(Open(), all);
}

TEST_F(ModifierTreeTest, AMarkThatWaitsNamesItsModifier) {
    MM.ShipFirstUnlockStat[3] = true;
    const std::pair<const char*, const char*> waiting[] = {
        {"UnlockHandler.MK4LoopOverlay", "4"},
        {"UnlockHandler.MK5LoopOverlay", "5"},
        {"UnlockHandler.MK6LoopOverlay", "6"},
        {"UnlockHandler.MK7LoopOverlay", "7"},
        {"UnlockHandler.MK8LoopOverlay", "8"},
        {"AutomationManager.Ship1LoadoutOverlay", "106"},
        {"AutomationManager.Ship7LoadoutOverlay", "171"},
    };
    // The expected name is taken from the modifier's row, so a renamed modifier needs no change
    // here. Buying it must empty the text of the lock.
    for (const auto& [lock, modifier] : waiting) {
        EXPECT_TRUE(Text(lock).ends_with(game.loopModifiers.Row(Position(modifier)).name)) << lock;
        Buy(modifier);
        EXPECT_EQ(Text(lock), "");
    }
}

TEST_F(ModifierTreeTest, EdgesFollowTheLevelsButThatOfTheMinersFollowsThem) {
    // Half a miner a level keeps levels and miners apart. After one purchase 40 has a level but
    // gives 0.5 miners, and the edge of 41 appears with the second, when they make 1.
    Tune("LM40BonusExponent3", 0.5);
    Buy("40");
    EXPECT_TRUE(Flag("LoopModifiers.LM40Skeleton"));
    EXPECT_FALSE(Flag("LoopModifiers.LM42Skeleton"));
    EXPECT_FALSE(Flag("LoopModifiers.LM41Skeleton"));
    Buy("40");
    EXPECT_TRUE(Flag("LoopModifiers.LM41Skeleton"));
}

TEST_F(ModifierTreeTest, OutlinesTellHowManyLevelsCanBePaid) {
    const auto outline = [&](const std::string& id, double modPoints) {
        MM.ModPoints = modPoints;
        return Text("ButtonRecoloring.LM" + id + "Outline");
    };
    // Two levels of 0 cost 10 + 20 = 30, two of 4 cost 10 + 10 = 20. The outline is red below the
    // first price, yellow from there on and green once the sum for two levels is reached.
    Price("0", {10, 2, 0, 0});
    Price("4", {10});
    MM.LMCostIndicators = false;
    EXPECT_EQ(Text("ButtonRecoloring.CostIndicatorText"), "OFF");
    EXPECT_EQ(outline("0", 30), "grey");
    game.Tap("ButtonRecoloring.ToggleLMCostIndicators");
    EXPECT_EQ(Text("ButtonRecoloring.CostIndicatorText"), "ON");
    EXPECT_EQ(outline("0", 9.9), "red");
    EXPECT_EQ(outline("0", 10), "yellow");
    EXPECT_EQ(outline("0", 29.9), "yellow");
    EXPECT_EQ(outline("0", 30), "green");
    EXPECT_EQ(outline("4", 1e99), "grey"); // closed
    // At level 100 modifier 0 has nothing more to sell, so it is grey however much is at hand. The
    // same level opens 4.
    Level("0") = 100;
    EXPECT_EQ(outline("0", 1e99), "grey");
    EXPECT_EQ(outline("4", 19), "yellow");
    EXPECT_EQ(outline("4", 20), "green");
}

TEST_F(ModifierTreeTest, TheZoomAndTheSwitchOfTheOutlinesAreSaved) {
    EXPECT_EQ(Text("ZoomHandler.ZoomButtonText"), "ZOOM OUT");
    game.Tap("ZoomHandler.PerkTreeZoom");
    game.Tap("ButtonRecoloring.ToggleLMCostIndicators");
    game.Close();
    // The second game stands beside the first, whose state stays available for the comparison
    // below.
    const auto next = Restart();
    EXPECT_EQ(next->Read("ZoomHandler.ZoomButtonText"), Value("ZOOM IN"));
    EXPECT_EQ(next->state.LMCostIndicators, MM.LMCostIndicators);
    // One more tap has to undo the zoom, which shows that the switch itself was loaded and not
    // just its label.
    next->Tap("ZoomHandler.PerkTreeZoom");
    EXPECT_EQ(next->Read("ZoomHandler.ZoomedOut"), Value(false));
}

TEST_F(ModifierTreeTest, ASheetTellsLevelPriceAndBonusesNowAndNext) {
    MM.PlayerLevel = 30;
    // clang-format off
    const struct {
        std::string id;
        int level;
        const char* field;
        // Modifier 0 at level 2 with 1.5 reads 1.5^2 = x2.25, 1v2 at level 3 with 2 divides by 2^3
        // = 8, 14 at level 2 takes off 2 * 0.25 = 0.50 seconds, and 119 adds 2 * 0.5 to its base
        // of 0.1. At its maximum of 100 modifier 0 has no next bonus, so that text is empty.
        double value;
        const char *reading, *text;
    } cases[] = {
        {"45",  3,    "MaxLevel",                10,     "Level",           "LEVEL 3/10"},
        {"45",  3,    "MaxLevel",                10,     "ScrollViewLevel", "3/10"},
        {"226", 1500, nullptr,                   0,      "Level",           "LEVEL 1500"},
        {"221", 1500, nullptr,                   0,      "ScrollViewLevel", "LV. 1500"},
        {"41",  1500, nullptr,                   0,      "ScrollViewLevel", "1.50k"},
        {"41",  1500, nullptr,                   0,      "Bonus1",          "1500"},
        {"45",  0,    "StartCost",               12,     "Cost",            "12.00"},
        {"126", 1,    "StartCost",               1e36,   "Cost",            "1.00e36"},
        {"0",   2,    "Bonus1Exponent",          1.5,    "Bonus1",          "x2.25"},
        {"0",   1,    "Bonus1Exponent",          1.5,    "Bonus1Next",      "x2.25"},
        {"0",   100,  nullptr,                   0,      "Bonus1Next",      ""},
        {"0",   2,    "Bonus2LoopTickReduction", 5,      "Bonus2",          "-10 Ticks"},
        {"0v2", 0,    nullptr,                   0,      "Bonus1",          "INACTIVE"},
        {"0v3", 1,    nullptr,                   0,      "Bonus1",          "ACTIVE"},
        {"1v2", 3,    "Divider",                 2,      "Bonus1",          "COST/8"},
        {"14",  2,    "BonusTickSpeedReduction", 0.25,   "Bonus1",          "-0.50 Sec"},
        {"40",  2,    "BonusExponent3",          10,     "Bonus3",          "20"},
        {"40",  2,    "BonusExponent2",          1,      "Bonus2",          "x1.60"},
        {"72",  2,    "Bonus1Exponent",          1,      "Bonus1",          "-2 Req"},
        {"95",  2,    "Bonus1Exponent",          1,      "Bonus1",          "+12 Ticks"},
        {"102", 0,    "BonusExponent",           2,      "Bonus1",          "+0"},
        {"105", 0,    "BonusInt",                700,    "Bonus1",          "0"},
        {"105", 2,    "BonusInt",                700,    "Bonus1",          "-1400"},
        {"119", 2,    "BonusExponent",           0.5,    "Bonus1",          "x1.10"},
        {"169", 1,    "BonusExponent1",          1,      "Bonus1",          "x8.00"},
        {"184", 1,    "BonusExponent1",          5,      "Bonus1",          "+5.00"},
        {"207", 3,    "BonusExponent1",          5,      "Bonus1",          "-15.00"},
        {"207", 3,    nullptr,                   0,      "Bonus2",          "+3"},
        {"215", 0,    "BonusExponent1",          2500,   "Bonus1",          "+2500"},
        {"215", 0,    nullptr,                   0,      "Bonus1Next",      ""},
        {"222", 2,    "BonusExponent1",          0.125,  "Bonus1",          "25%"},
        {"235", 3,    "BonusExponent1",          2,      "Bonus1",          "x8.00"},
        {"235", 3,    "BonusExponent2",          2,      "Bonus2",          "+7"},
        {"235", 3,    "BonusExponent3",          4,      "Bonus3",          "+13"},
        {"246", 1,    "BonusExponent1",          2,      "Bonus1",          "+2"},
        {"246", 1,    "BonusExponent2",          0.5,    "Bonus2",          "x2.25"},
    };
    // clang-format on
    MM.ShipCrewLevel[7] = 3;
    // Levels are cleared for each row but tuned values are not, so a row with a null field may
    // still read what an earlier one tuned.
    for (const auto& [id, level, field, value, reading, text] : cases) {
        SetAllLevels(0);
        Level(id) = level;
        if (field)
            Tune("LM" + id + field, value);
        EXPECT_EQ(NodeText(id + reading), text) << id << reading;
        // Telling the next bonus must not leave the level raised.
        EXPECT_EQ(Level(id), level);
    }

    // The table left 40 with 10 miners a level, and the 1.5 of 51 turns them into the 15 of the
    // description.
    Tune("LM51BonusExponent", 1.5);
    Tune("LM41v2BonusExponent", 2);
    Level("51") = Level("41v2") = 1;
    EXPECT_TRUE(NodeText("40Desc").ends_with("\nConstructs 15 Robotic Miners on purchase."));
    EXPECT_TRUE(NodeText("41Desc").starts_with("This upgrade gives you 6.75 additional Robotic Miner(s) ("));
    // The promise is held against the gain: one more level of 41 must raise the total by the same
    // 6.75 that its description names.
    const BigDouble before = game.loopModifiers.TotalRoboticMiners();
    ++Level("41");
    EXPECT_EQ(game.loopModifiers.TotalRoboticMiners() - before, 6.75);
}

TEST_F(ModifierTreeTest, WhatASheetPromisesIsWhatTheMineAndTheLaboratoryDo) {
    for (int phase = 1; phase <= 6; ++phase) {
        // Mining phases 1 to 6 belong to modifiers 45 to 50.
        const std::string id = std::to_string(44 + phase), ticks = "TextHandler.SMPhase" + std::to_string(phase) + "TickGoalText";
        EXPECT_EQ(NodeText(id + "Bonus1") + " > " + NodeText(id + "Bonus1Next"), "0 > 1");
        EXPECT_EQ(Text(ticks), "10 TICKS");
        Buy(id);
        EXPECT_EQ(Text(ticks), "9 TICKS");
        EXPECT_EQ(Text("TextHandlerLoopMods.LM" + id + "Bonus1Caption"), "Ticks off mining phase " + std::to_string(phase));
    }
    EXPECT_EQ(Text("TextHandlerLoopMods.LM230Bonus1Caption"), "Crew price of ship 1 to ship 7 and MK1 to MK7 price divided by");
    EXPECT_EQ(Text("TextHandlerLoopMods.LM119Bonus1Caption"), "What each equipment level adds");
    // The first round reads the base of 0.10 and then buys a level, so the second reads 0.11. The
    // laboratory shows the same figure on top of 1.
    for (const char* hundredths : {"10", "11"}) {
        EXPECT_EQ(NodeText("119Bonus1"), "x0." + std::string(hundredths));
        EXPECT_EQ(Text("TextHandlerResearch.RLEquipmentMultiplierPerLevelText"), "x1." + std::string(hundredths));
        Buy("119");
    }
}

TEST_F(ModifierTreeTest, ABonusThatNoLevelMovesSaysWhatItWaitsFor) {
    // Now and next must both read x1.00, meaning that one more level would change nothing, before
    // the text that gives the reason is handed back.
    const auto rule = [&](const std::string& id) {
        EXPECT_EQ(NodeText(id + "Bonus1") + NodeText(id + "Bonus1Next"), "x1.00x1.00") << id;
        return NodeText(id + "Bonus1Rule");
    };
    std::ranges::fill(MM.ShipFirstUnlockStat, true);
    MM.ShipUnlocked = {};
    MM.CurrentQuorbLoopAmount = MM.CurrentTickLoopAmount = 0;
    for (const char* id : {"61", "66", "42v2"}) // her ranks, her crew, her operations
        EXPECT_TRUE(rule(id).ends_with(" Ship 5 is not built.")) << rule(id);
    EXPECT_TRUE(rule("39").ends_with(" No loops filled so far.")) << rule("39");
    // A ship that is built but has no ranks must give another reason than one that is not built.
    MM.ShipUnlocked[5] = true;
    EXPECT_TRUE(rule("61").ends_with(" No ranks of ship 5 so far.")) << rule("61");
    MM.ShipRank[5] = 1;
    // Read without the lambda, which insists on x1.00 for the next level too. With a rank to work
    // on, the reason is gone and the text ends with the rule itself.
    EXPECT_TRUE(NodeText("61Bonus1Rule").ends_with("compounding."));
}

TEST_F(ModifierTreeTest, ALoadKeepsLevelsInTheirRangeAndTheFlagsWithThem) {
    // The levels are written directly and no purchase sets the flags, so loading has to derive
    // them from the levels.
    std::ranges::fill(MM.LMLevel, 1);
    game.Close();
    auto next = Restart();
    EXPECT_TRUE(std::ranges::equal(next->state.LMLevel, MM.LMLevel));
    EXPECT_TRUE(next->state.LoopMKUnlocked[8] && next->state.ShipLoadoutAutomationPurchased[7]);
    EXPECT_EQ(next->Read("TextHandler.TotalLoopModsPurchasedText"), Value(std::to_string(modifierCount)));

    // Out of range on both sides: 900 is cut to 100 unless the modifier is endless, and -3 becomes
    // 0. The flag of mark 5 is saved as true and must still be cleared, because its modifier ends
    // without a level.
    std::ranges::fill(MM.LMLevel, 900);
    Level("5") = -3;
    MM.LoopMKUnlocked[5] = true;
    game.Close();
    // The same game starts again here, so MM itself holds the loaded values.
    game.Start();
    for (const std::string& id : all)
        EXPECT_EQ(Level(id), id == "5" ? 0 : endless.contains(id) ? 900 : 100) << id;
    EXPECT_EQ(Level("270"), 900);
    EXPECT_FALSE(MM.LoopMKUnlocked[5]);
}

TEST_F(ModifierTreeTest, LevelPointsStillAddUp) {
    game.playerManager.LevelUp();
    for (const std::string& id : Words("27 27 97 173 190 206 220 235 235"))
        Buy(id);
    // The sum must still hold after a loop, not just right after the purchases.
    game.loopCycle.PerformLoop();
    game.playerManager.CompareLP();
    EXPECT_EQ(std::ranges::count(machine.log, "WRONG LP"), 0);
    // A level that was not bought paid no point, so the sum no longer fits. This shows that
    // CompareLP does complain, and that its silence above means something.
    Level("27") += 1;
    game.playerManager.CompareLP();
    EXPECT_EQ(machine.log.back(), "WRONG LP");
}
