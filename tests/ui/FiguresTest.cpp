#include "TestGame.h"
#include "mechanisms/SavedFields.h"

using FiguresTest = GameTest;

TEST_F(FiguresTest, XPShowsTheWholePercentsReached) {
    const auto shown = [&](const BigDouble& xp) {
        MM.CurrentXP = xp;
        return Text("TextHandler.XPProgressText");
    };
    for (const int tens : {0, 7, 21, 40, 298, 299, 1344, 1'000'000'000})
        for (const int goal : {1, 3, 625}) {
            MM.GoalXP = BigDouble::FromParts(100 * goal, tens);
            for (int percent = 0; percent <= 100; ++percent) {
                const BigDouble xp = BigDouble::FromParts(percent * goal, tens);
                ASSERT_EQ(shown(xp), std::to_string(percent) + "%") << MM.GoalXP;
                ASSERT_EQ(shown(xp * (1 - 1e-12)), std::to_string(std::max(percent - 1, 0)) + "%") << MM.GoalXP;
            }
            ASSERT_EQ(shown(MM.GoalXP * (1 - 1e-15)), "99%") << MM.GoalXP;
        }
}

TEST_F(FiguresTest, TheTickShowsNoNoise) {
    float reduction = 0;
    game.bonuses.Raise(Feature::Core, Goal::TickReduction, [&] { return reduction; });
    for (const auto& [off, text] : {std::pair{0.0f, "8 sec"}, {0.1f, "7.9 sec"}, {1.25f, "6.75 sec"}, {7.9f, "0.1 sec"}}) {
        reduction = off;
        EXPECT_EQ(Text("TextHandler.StatsTicksSpeedText"), text);
    }
}

TEST_F(FiguresTest, EachPeriodShowsItsOwnCountersOnceItWasMet) {
    const char* periods[] = {"ThisLoop", "LastLoop", "ThisConstruction", "LastConstruction", "AllTime"};
    MM.ShipFirstUnlockStat[8] = true;
    EXPECT_EQ(Text("TextHandler.StatsPeriods"), "Current ThisConstruction AllTime");
    std::tie(MM.Ticks[ThisLoop], MM.Ticks[LastLoop], MM.Ticks[ThisConstruction], MM.Ticks[LastConstruction], MM.Ticks[AllTime]) =
        std::tie(MM.QuorbsEarned[ThisLoop], MM.QuorbsEarned[LastLoop], MM.QuorbsEarned[ThisConstruction],
                 MM.QuorbsEarned[LastConstruction], MM.QuorbsEarned[AllTime]) = std::tuple(1, 2, 3, 4, 5);
    EXPECT_EQ(Text("TextHandler.StatsPeriods"), "Current ThisConstruction LastConstruction AllTime");
    for (int count = 1; const std::string period : periods) {
        EXPECT_EQ(Text("TextHandler.StatsTicks" + period + "Text"), std::to_string(count));
        EXPECT_EQ(Text("TextHandler.StatsQuorbs" + period + "Text"), std::to_string(count++) + ".00");
    }
}

TEST_F(FiguresTest, TheStatisticsTellOfWhatAShipBroughtOnceSheWasBuilt) {
    for (const auto& [ship, section] : {std::pair(5, "Mining"), {6, "Research"}, {7, "Academy"}}) {
        const std::string open = "TextHandler.Stats" + std::string(section) + "Open";
        EXPECT_FALSE(Flag(open));
        for (const int built : {ship, 8}) {
            MM.ShipFirstUnlockStat = {};
            MM.ShipFirstUnlockStat[built] = true;
            EXPECT_TRUE(Flag(open)) << section;
        }
        MM.ShipFirstUnlockStat = {};
    }
}

// A new count needs a line there, or a word here.
TEST_F(FiguresTest, TheStatisticsTellEachCountOfTheLastConstruction) {
    const char* leftOut[] = {"OuroborosPoints*", "DNAPoints*", "QuorbGenerators*",  "SMOperations*",
                             "LoopResets*",      "Studies*",   "MissionsCompleted*"};
    const auto told = [&] {
        std::string page;
        for (const auto& [name, read] : game.readings)
            if (name.starts_with("TextHandler.Stats") && name.ends_with("LastConstructionText"))
                page += InWords(read()) + "|";
        return page;
    };
    MM.ShipFirstUnlockStat[6] = true;
    for (const SavedField& field : SavedFields()) {
        if (!field.Fits("*LastConstruction") && !field.Fits("*LastCR"))
            continue;
        const std::string before = told();
        field.In(MM, [&]<class T>(T* value) {
            if constexpr (std::is_same_v<T, BigDouble> || std::is_arithmetic_v<T>)
                *value = static_cast<T>(1);
        });
        EXPECT_EQ(told() == before, std::ranges::any_of(leftOut, [&](auto names) { return field.Fits(names); })) << field.name;
    }
}
