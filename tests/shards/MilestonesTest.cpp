/*
 * Checks the bonuses, texts and prices of the shard upgrades against two tables, one of tiers and
 * one of price walls, both indexed by upgrade number from 1. ForEachTier takes a check through the
 * first table, and MovesOfLevel tells which amounts a new level moves and by how much. Levels and
 * tuned numbers stay in the game's state until they are set again, so the order of steps within a
 * test matters. The ShardTableTest cases at the end run on GameTest and tune nothing.
 */
#include "shards/ShardTest.h"

namespace {

// A tier works from level from on and gives its bonus to the power of level minus offset. With
// {25, 20} and a bonus of 2, level 24 gives nothing and level 25 gives 2 to the 5th, 32. raises
// lists the targets, separated by spaces; Tick marks a tier that subtracts time instead of
// multiplying.
struct ExpectedTier {
    int from, offset;
    std::string raises;
};

// clang-format off
const Table<std::vector<ExpectedTier>, milestoneCount> tiersOf = {{
    {{1, 0, "Quorbs"}, {25, 20, "MK5"}, {50, 45, "Shards"}},
    {{1, 0, "MP"}, {25, 20, "MK4"}, {50, 45, "Quorbs"}},
    {{1, 0, "MK1"}, {25, 20, "MK2"}, {50, 45, "MK3"}},
    {{1, 0, "MP"}, {25, 20, "MP"}, {50, 45, "MP"}, {75, 70, "Tick"}},
    {{1, 0, "Shards"}, {25, 20, "Quorbs"}, {50, 45, "MK5"}},
    {{1, 0, "MK2"}, {25, 20, "MK3"}, {50, 45, "MK4"}},
    {{1, 0, "Quorbs"}, {25, 20, "MP"}, {50, 45, "Quorbs"}, {75, 70, "MP"}},
    {{1, 0, "Quorbs"}, {10, 8, "MK1 MK2"}, {25, 20, "Quorbs"}, {50, 45, "MK3 MK4"}, {75, 70, "Quorbs"}},
    {{1, 0, "MK5"}, {25, 20, "MK4"}, {50, 45, "MK3"}},
    {{1, 0, "MK2"}, {25, 20, "MK1"}, {50, 45, "MK6"}},
    {{1, 0, "MK3"}, {25, 20, "MK3"}, {50, 45, "MK3"}, {75, 70, "MK3"}},
    {{1, 0, "Shards"}, {10, 8, "MP"}, {25, 20, "MP Shards"}, {50, 45, "MK6"}, {75, 70, "MP Shards"}},
    {{1, 0, "Quorbs"}, {25, 20, "Quorbs"}, {50, 45, "Quorbs"}},
    {{1, 0, "MK3"}, {25, 20, "MK4"}, {50, 45, "MK5"}, {75, 70, "Tick"}},
    {{1, 0, "MK6"}, {25, 20, "MK6"}, {50, 45, "MK6"}},
    {{1, 0, "MP"}, {25, 20, "MK5"}, {50, 45, "MP"}, {75, 70, "MK5"}},
    {{1, 0, "Quorbs"}, {10, 8, "RP"}, {25, 20, "Shards RP"}, {50, 45, "RP"}, {75, 70, "MP RP"}},
    {{1, 0, "RP"}, {5, 3, "RP"}, {10, 6, "Quorbs"}, {25, 19, "MP"}, {50, 45, "Shards"}, {75, 70, "RP AP"}},
    {{1, 0, "MK7"}, {25, 20, "MK7"}, {50, 45, "MK7"}},
    {{1, 0, "Quorbs"}, {25, 20, "MK2"}, {50, 45, "Shards"}},
    {{1, 0, "AP"}, {25, 20, "MP"}, {50, 45, "RP"}},
    {{1, 0, "MK4"}, {25, 20, "MK4"}, {50, 45, "MK4"}, {75, 70, "MK4"}},
    {{1, 0, "Marks"}, {10, 8, "MP"}, {25, 20, "Marks"}, {50, 45, "AP"}, {75, 70, "Marks"}},
    {{1, 0, "MP"}, {25, 20, "MP Shards RP"}, {50, 45, "Shards"}, {75, 70, "MP"}},
    {{1, 0, "MP Shards RP"}, {25, 20, "Marks"}, {50, 45, "MP"}},
    {{1, 0, "Quorbs MP RP"}, {30, 25, "AP"}, {60, 55, "Marks Materials"}, {90, 84, "Materials"}, {120, 115, "AP Marks"}},
    {{1, 0, "MP"}, {25, 20, "MK8"}, {50, 45, "RP"}},
    {{1, 0, "AP"}, {25, 20, "MK1"}, {50, 45, "Shards"}},
    {{1, 0, "RP"}, {25, 20, "Materials"}, {50, 45, "Materials"}},
}};

// What makes a price steeper, beyond its plain growth. The entries of slopes begin to count at
// levels 100, 200, 300 and 400, as many as there are, and lastFrom is the next hundred after them:
// two slopes go with 300.
struct ExpectedWalls {
    int lastFrom;
    // From lastFrom on the price is also multiplied by 1 + lastBase^level, once for each full
    // hundred levels.
    double lastBase;
    std::vector<std::pair<double, int>> slopes; // with their offsets, at the levels 100 to 400
};
const Table<ExpectedWalls, milestoneCount> wallsOf = {{
    {500, 1.06, {{0.5, 70}, {0.32, 1}, {0.25, 1}, {0.44, 60}}},
    {500, 1.08, {{0.51, 70}, {0.32, 1}, {0.25, 1}, {0.42, 60}}},
    {500, 1.09, {{0.52, 70}, {0.32, 1}, {0.25, 1}, {0.39, 60}}},
    {500, 1.11, {{0.53, 70}, {0.27, 1}, {0.23, 1}, {0.21, 150}}},
    {500, 1.12, {{0.53, 70}, {0.29, 1}, {0.22, 1}, {0.41, 70}}},
    {500, 1.13, {{0.55, 70}, {0.29, 1}, {0.22, 1}, {0.43, 150}}},
    {500, 1.14, {{0.56, 70}, {0.29, 1}, {0.2, 50}, {0.18, 250}}},
    {500, 1.15, {{0.56, 70}, {0.19, 1}, {0.18, 70}, {0.19, 300}}},
    {500, 1.16, {{0.58, 70}, {0.22, 1}, {0.22, 70}, {0.27, 250}}},
    {500, 1.17, {{0.59, 70}, {0.22, 1}, {0.22, 70}, {0.37, 300}}},
    {500, 1.18, {{0.6, 70}, {0.2, 1}, {0.2, 70}, {0.31, 350}}},
    {500, 1.19, {{0.58, 70}, {0.13, 50}, {0.13, 180}, {0.07, 390}}},
    {500, 1.2,  {{0.62, 70}, {0.15, 1}, {0.15, 150}, {0.07, 390}}},
    {500, 1.21, {{0.63, 70}, {0.13, 1}, {0.13, 180}, {0.07, 380}}},
    {500, 1.22, {{0.64, 70}, {0.13, 50}, {0.13, 180}, {0.08, 380}}},
    {500, 1.23, {{0.65, 70}, {0.13, 100}, {0.13, 200}, {0.08, 380}}},
    {400, 1.24, {{0.66, 70}, {0.13, 100}, {0.13, 200}}},
    {300, 1.5,  {{0.77, 70}, {0.33, 100}}},
    {500, 1.25, {{0.68, 70}, {0.13, 100}, {0.13, 200}, {0.1, 300}}},
    {500, 1.26, {{0.69, 70}, {0.13, 100}, {0.13, 200}, {0.1, 300}}},
    {500, 1.27, {{0.7, 70}, {0.13, 100}, {0.13, 200}, {0.1, 300}}},
    {400, 1.28, {{0.71, 70}, {0.13, 100}, {0.13, 200}}},
    {400, 1.29, {{0.72, 70}, {0.13, 100}, {0.13, 200}}},
    {300, 1.3,  {{0.76, 67}, {0.13, 100}}},
    {200, 1.31, {{0.77, 67}}},
    {200, 1.32, {{0.8, 67}}},
    {300, 1.33, {{0.46, 82}, {0.13, 100}}},
    {300, 1.34, {{0.46, 82}, {0.13, 100}}},
    {300, 1.35, {{0.46, 82}, {0.13, 100}}},
}};
// clang-format on

class MilestonesTest : public ShardTest {
protected:
    // The move is measured from the level set before, and the new level stays. Two calls in a row
    // therefore give the step between them, not the whole bonus.
    Amounts MovesOfLevel(int upgrade, int level) {
        return Moves([&] { MM.SULevel[upgrade] = level; });
    }

    static void ForEachTier(const std::function<void(int upgrade, int number, const ExpectedTier&)>& check) {
        // Tiers are numbered from 1, as in the names that SU builds. The trace names the tier in
        // any failure within check.
        for (int upgrade = 1; upgrade <= milestoneCount; ++upgrade)
            for (int number = 0; const ExpectedTier& tier : tiersOf[upgrade]) {
                SCOPED_TRACE(SU(upgrade, "Bonus", ++number));
                check(upgrade, number, tier);
            }
    }

    // Compares prices by their logarithm, since they outgrow a double. The level stays set
    // afterwards.
    double PriceDigits(int upgrade, int level) {
        MM.SULevel[upgrade] = level;
        return Log10(game.shardUpgrades.SUCost(upgrade));
    }
};

using ShardTableTest = GameTest;

}

// Tiers

TEST_F(MilestonesTest, EachTierMovesJustItsTargetsFromItsLevelOn) {
    ForEachTier([&](int upgrade, int number, const ExpectedTier& tier) {
        EXPECT_EQ(Fill(SU(upgrade, "Tiers")), tiersOf[upgrade].size());
        // The time tiers subtract and stop growing, so they have a test of their own below.
        if (tier.raises == "Tick")
            return;
        Tune(SU(upgrade, "Bonus", number), 2);
        // Leaves the level just below the tier, so the next line measures its whole first step.
        EXPECT_EQ(MovesOfLevel(upgrade, tier.from - 1), nothing);
        EXPECT_EQ(MovesOfLevel(upgrade, tier.from), By(1 << (tier.from - tier.offset), tier.raises));
        // Ten more levels multiply by 2 to the 10th, whatever the offset.
        EXPECT_EQ(MovesOfLevel(upgrade, tier.from + 10), By(1024, tier.raises));
        MM.SULevel[upgrade] = 300; // beyond the cap too
        EXPECT_EQ(MovesOfLevel(upgrade, 301), By(2, tier.raises));
        // Back to a neutral factor and level 0, or this tier would mix into the moves of the next.
        Tune(SU(upgrade, "Bonus", number), 1);
        MM.SULevel[upgrade] = 0;
    });
}

TEST_F(MilestonesTest, TiersOfOneTargetMultiply) {
    Tune(SU(13, "Bonus1"), 1.5);
    Tune(SU(13, "Bonus2"), 2);
    Tune(SU(1, "Bonus1"), 3);
    MM.SULevel[13] = 24;
    // From 24 to 25 the first tier gains one more 1.5, while the second sets in with 2^(25 - 20) =
    // 32.
    EXPECT_EQ(MovesOfLevel(13, 25), By(1.5 * 32, "Quorbs"));
    EXPECT_EQ(MovesOfLevel(1, 2), By(9, "Quorbs"));
}

TEST_F(MilestonesTest, TwoTiersShortenTheTickByAFixedTimeFromLevel100) {
    for (const int upgrade : {4, 14}) {
        Tune(SU(upgrade, "Bonus4"), 0.02);
        EXPECT_EQ(MovesOfLevel(upgrade, 74), nothing);
        // 0.02 * (75 - 70) = 0.1 seconds.
        EXPECT_EQ(MovesOfLevel(upgrade, 75), By(-0.1, "Tick"));
        // 0.02 * 29 = 0.58 in all, of which 0.1 was there before.
        EXPECT_EQ(MovesOfLevel(upgrade, 99), By(-0.48, "Tick"));
        // From level 100 the tier gives a fixed 0.3 instead of 0.58, so the tick grows longer by
        // 0.28.
        EXPECT_EQ(MovesOfLevel(upgrade, 100), By(0.28, "Tick"));
        EXPECT_EQ(MovesOfLevel(upgrade, 400), nothing);
    }
    // Both upgrades are still at level 400 and take 0.3 each, which leaves 7.4 of 8 seconds.
    EXPECT_FLOAT_EQ(game.tickHandler.MaxTickTime(), 7.4f);
}

TEST_F(MilestonesTest, FactorsAreSinglePrecisionAndOneOfThePowersToo) {
    const auto mark = [&](int number) { return game.bonuses.Share(Feature::Shards, {Goal::Output, number}).ToDouble(); };
    Tune(SU(19, "Bonus1"), 1.1);
    Tune(SU(15, "Bonus1"), 1.1);
    MM.SULevel[19] = MM.SULevel[15] = 20;
    // The long number is 1.1 as a float. Here it is raised to the power in double precision.
    EXPECT_DOUBLE_EQ(mark(7), std::pow(1.100000023841858, 20));
    // Here the result is rounded to a float once more, so it is compared exactly; a double would
    // differ in its last digits.
    EXPECT_EQ(mark(6), static_cast<float>(std::pow(1.100000023841858, 20)));
}

TEST_F(MilestonesTest, NoPowerEndsWithItsNumberType) {
    // With a bonus of 10 the digits are the level less the tier's offset, as in 445 - 45 = 400.
    // 10^39 is just beyond a float and 10^400 beyond a double.
    const struct {
        int upgrade, tier, level;
        Target target;
        int digits;
    } cases[] = {{15, 1, 39, {Goal::Output, 6}, 39},
                 {15, 1, 400, {Goal::Output, 6}, 400},
                 {9, 1, 400, {Goal::Output, 5}, 400},
                 {10, 3, 445, {Goal::Output, 6}, 400},
                 {29, 2, 420, Goal::Materials, 400}};
    for (const auto& [upgrade, tier, level, target, digits] : cases) {
        Tune(SU(upgrade, "Bonus", tier), 10);
        // Bonuses tuned for earlier cases stay at 10, but without a level they give nothing.
        MM.SULevel = {};
        MM.SULevel[upgrade] = level;
        EXPECT_NEAR(Log10(game.bonuses.Total(target)), digits, 1e-9) << upgrade;
    }
}

TEST_F(MilestonesTest, AMarkLightsAndACoverLiftsAtTheTiersLevel) {
    ForEachTier([&](int upgrade, int number, const ExpectedTier& tier) {
        // Upgrade 25 gives its second and third bonus from levels 25 and 50, but shows them as
        // reached at 30 and 60.
        const int from = upgrade == 25 && number > 1 ? 30 * (number - 1) : tier.from; // later than its bonuses
        for (const int level : {0, from - 1, from, 500}) {
            MM.SULevel[upgrade] = level;
            EXPECT_EQ(Flag(SU(upgrade, "Level", number) + "Fill"), level >= from) << level;
            if (number > 1) {
                EXPECT_EQ(Text(SU(upgrade, "Bonus", number) + "Overlay"), level < from ? "LV. " + std::to_string(from) : "");
            }
        }
        // One level short of a tier, the hint has to name the level of that very tier.
        MM.SULevel[upgrade] = from - 1;
        const std::string next = Text(SU(upgrade, "NextTierText"));
        EXPECT_TRUE(next.ends_with("LV. " + std::to_string(from))) << next;
    });
}

TEST_F(MilestonesTest, ATierTellsWhatALevelIsWorthAndWhatItGivesNow) {
    ForEachTier([&](int upgrade, int number, const ExpectedTier& tier) {
        const auto text = [&](const char* name) {
            return Text(FillPattern(name, std::to_string(upgrade), std::to_string(number)));
        };
        // Two upgrades have later tiers whose steps are so small that they are shown with three
        // decimals.
        const bool seconds = tier.raises == "Tick", fine = (upgrade == 26 || upgrade == 29) && number > 1;
        Tune(SU(upgrade, "Bonus", number), seconds ? 0.01 : fine ? 1.005 : 1.5);
        EXPECT_EQ(text("ShardPerLevelTextHandler.SM{1}B{2}Text"), seconds ? "-0.01s" : fine ? "x1.005" : "x1.50");
        MM.SULevel[upgrade] = tier.from - 1;
        EXPECT_EQ(text("TextHandler.SU{1}Bonus{2}Text"), seconds ? "-0.00s" : "x1.00");
        // Makes the power 20 for any offset: 1.5^20 is about 3,325, 1.005^20 about 1.105, and 20 *
        // 0.01 seconds is 0.20.
        MM.SULevel[upgrade] = tier.offset + 20;
        EXPECT_EQ(text("TextHandler.SU{1}Bonus{2}Text"), seconds ? "-0.20s" : fine ? "x1.10" : "x3.33k");
    });
    Tune(SU(1, "Bonus1"), 10);
    // The second value is beyond a double, so the text has to be made from the big number itself.
    for (const auto& [level, text] : {std::pair{40, "x1.00e40"}, {400, "x1.00e400"}}) {
        MM.SULevel[1] = level;
        EXPECT_EQ(Shown("SU1Bonus1Text"), text);
    }
}

TEST_F(MilestonesTest, ACaptionNamesAllThatItsTierRaises) {
    // The first letter is left off so that a capital at the start of a caption matches too. Names
    // missing here, such as MK1, are looked for as they are.
    const std::map<std::string, std::string> words = {{"Quorbs", "uorb"},       {"MP", "od points"},     {"Shards", "hards"},
                                                      {"RP", "esearch points"}, {"AP", "cademy points"}, {"Materials", "aterials"},
                                                      {"Marks", "enerator"},    {"Tick", "ick"}};
    ForEachTier([&](int upgrade, int number, const ExpectedTier& tier) {
        const std::string caption = Text(SU(upgrade, "Bonus", number) + "Caption");
        for (const std::string& target : Words(tier.raises))
            EXPECT_NE(caption.find(words.contains(target) ? words.at(target) : target), std::string::npos) << caption;
    });
}

TEST_F(MilestonesTest, TheTotalsShowWhatTheUpgradesAloneGive) {
    // A bonus of 77 from another feature, which must not enter the totals of the shard upgrades.
    game.bonuses.Raise(Feature::Core, Marks(1, 8) + Goal::Quorbs + Goal::Shards + Goal::ModPoints, [] { return 77; });
    // Each line has a factor of its own, so a total that shows the wrong target is noticed.
    const struct {
        std::string line;
        int upgrade, factor;
    } lines[] = {{"QuorbsGainedBonus", 1, 2},
                 {"MPGainedBonus", 2, 3},
                 {"ShardsGainedBonus", 5, 4},
                 {"APGainedBonus", 21, 5},
                 {"RPGain", 18, 6},
                 {"MK1Output", 3, 7},
                 {"MK2Output", 6, 8},
                 {"MK3Output", 11, 9},
                 {"MK4Output", 22, 10},
                 {"MK5Output", 9, 11},
                 {"MK6Output", 15, 12},
                 {"MK7Output", 19, 13},
                 {"", 23, 14}}; // all generators have no line
    for (const auto& [line, upgrade, factor] : lines) {
        Tune(SU(upgrade, "Bonus1"), factor);
        MM.SULevel[upgrade] = 1;
    }
    // Runs after all levels are set. Upgrade 23 then multiplies all generators by 14, yet
    // MK1Output must read x7.00 and not x98.00.
    for (const auto& [line, upgrade, factor] : lines)
        if (!line.empty()) {
            EXPECT_EQ(Shown("SMTotal" + line + "Text"), "x" + std::to_string(factor) + ".00") << line;
        }

    Tune(SU(27, "Bonus2"), 10);
    // The second tier has offset 20, so the power is 400.
    MM.SULevel[27] = 420;
    EXPECT_EQ(Shown("SMTotalMK8OutputText"), "x1.00e400");
    EXPECT_EQ(Shown("SMTotalTickSpeedBonusText"), "-0.00 sec");
    EXPECT_FALSE(Flag("TextHandler.SMTotalTickSpeedBonusMoved"));
    // At level 100 the tier gives its fixed 0.3 seconds, so no bonus has to be tuned.
    MM.SULevel[4] = 100;
    EXPECT_EQ(Shown("SMTotalTickSpeedBonusText"), "-0.30 sec");
    EXPECT_TRUE(Flag("TextHandler.SMTotalTickSpeedBonusMoved"));
}

// Prices

TEST_F(MilestonesTest, EachPriceMeetsItsOwnWalls) {
    // The base of each wall and the part of its power that does not depend on the level, in the
    // order of the slopes.
    const std::pair<double, double> walls[] = {{100, 2}, {8, 1.12}, {8, 1.12}, {100, 1.45}};
    for (int upgrade = 1; upgrade <= milestoneCount; ++upgrade) {
        const auto& [lastFrom, lastBase, slopes] = wallsOf[upgrade];
        Tune(SU(upgrade, "GrowthExponent"), 0.01);
        for (int level = 0; level <= 1000; ++level) {
            // The plain price in digits: it starts at ten times the upgrade's number, and the
            // growth per level itself rises with the level, from 2 at level 0 to 3 at level 100.
            double digits = std::log10(10 * upgrade) + level * std::log10(2 + 0.01 * level);
            // Walls add up: at level 250 the first two count, each with its own slope and offset.
            for (int wall = 0; wall < std::ssize(slopes) && level >= 100 * (wall + 1); ++wall) {
                const auto& [slope, offset] = slopes[wall];
                digits += std::log10(walls[wall].first) * (walls[wall].second + slope * (level - offset));
            }
            // The division drops the remainder, so the power is 5 from level 500 to 599 and 6 from
            // 600.
            if (level >= lastFrom)
                digits += level / 100 * std::log10(1 + std::pow(lastBase, level));
            ASSERT_NEAR(PriceDigits(upgrade, level), digits, 1e-8) << "upgrade " << upgrade << " at level " << level;
        }
    }
    Price(1, 1);
    Tune(SU(1, "GrowthExponent"), 0);
    // With the plain growth out of the way the first wall is left: 100^(2 + 0.5 * (100 - 70)) =
    // 100^17, which is 34 digits.
    EXPECT_NEAR(PriceDigits(1, 100), 34, 1e-9);
}

TEST_F(ShardTableTest, PricesRiseAndStayFiniteToLevel1000) {
    for (int upgrade = 1; upgrade <= milestoneCount; ++upgrade) {
        BigDouble before = 0;
        // The loop counts with the game's own level, which SUCost reads, so each pass prices the
        // next level.
        for (int& level = MM.SULevel[upgrade]; level <= 1000; ++level) {
            const BigDouble price = game.shardUpgrades.SUCost(upgrade);
            // The logarithm is bounded, so the price stays below 10^10,000 as well as rising at
            // every level.
            ASSERT_TRUE(price > before && Log10(price) < 1e4) << "upgrade " << upgrade << " at level " << level;
            before = price;
        }
    }
}

TEST_F(ShardTableTest, EveryTierGivesMoreWithEachLevel) {
    for (int upgrade = 1; upgrade <= milestoneCount; ++upgrade)
        for (const Tier& tier : startMilestones[upgrade].tiers) {
            // Starts at the tier's first level, since below it the bonus does not count yet.
            EXPECT_GT(tier.Bonus(tier.from + 1), tier.Bonus(tier.from)) << "upgrade " << upgrade << " from level " << tier.from;
        }
}

TEST_F(ShardTableTest, FromNothingAllCanBeUnlockedBelowTheCap) {
    // An unlock may depend on upgrades with higher numbers. If each round opens at least one more,
    // as many rounds as there are upgrades are enough for any order.
    for (int round = 0; round < milestoneCount; ++round)
        for (int upgrade = 1; upgrade <= milestoneCount; ++upgrade) {
            game.shardUpgrades.UnlockMilestone(upgrade);
            // Raises just what has really been unlocked, so a circle of conditions would leave
            // upgrades locked and fail the count.
            if (MM.SUUnlocked[upgrade])
                MM.SULevel[upgrade] = 100;
        }
    EXPECT_EQ(std::ranges::count(MM.SUUnlocked, true), milestoneCount);
}

TEST_F(ShardTableTest, AFreshMinerEarnsOneShard) {
    MM.ShipUnlocked[5] = true;
    // One frame of 8 seconds makes one full tick at the start, so the loop runs exactly the ticks
    // that the first shard requires.
    for (int tick = 0; tick < game.shardMining.GetShardTickRequirement(); ++tick)
        game.tickHandler.Frame(8);
    EXPECT_EQ(MM.Shards, 1);
}
