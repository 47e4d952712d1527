/*
 * Compares the texts and flags shown to the player with the state behind them. The tests write to
 * MM, play or tap, and then read the figures back by name. Those about statistics also walk
 * through the game's readings and pick lines by the period at the end of their names, so a new
 * line is covered without being listed.
 */
#include "TestGame.h"
#include "mechanisms/SavedFields.h"
#include "persistence/EveryField.h"

using FiguresTest = GameTest;

TEST_F(FiguresTest, XPShowsTheWholePercentsReached) {
    const auto shown = [&](const BigDouble& xp) {
        MM.CurrentXP = xp;
        return Text("TextHandler.XPProgressText");
    };
    // The last two exponents are far beyond a double, so the percentage cannot be had by
    // converting both numbers to one.
    for (const int tens : {0, 7, 21, 40, 298, 299, 1344, 1'000'000'000})
        for (const int goal : {1, 3, 625}) {
            // A goal of 100 * goal makes each percent exact: with goal 3, 7 percent is 21 of 300.
            MM.GoalXP = BigDouble::FromParts(100 * goal, tens);
            for (int percent = 0; percent <= 100; ++percent) {
                const BigDouble xp = BigDouble::FromParts(percent * goal, tens);
                ASSERT_EQ(shown(xp), std::to_string(percent) + "%") << MM.GoalXP;
                // A hair less than a percent must show the one below, as percentages are cut off
                // and not rounded.
                ASSERT_EQ(shown(xp * (1 - 1e-12)), std::to_string(std::max(percent - 1, 0)) + "%") << MM.GoalXP;
            }
            ASSERT_EQ(shown(MM.GoalXP * (1 - 1e-15)), "99%") << MM.GoalXP;
        }
}

TEST_F(FiguresTest, TheTickShowsNoNoise) {
    float reduction = 0;
    // The lambda holds the variable by reference, so each later assignment reaches the game
    // without another Raise.
    game.bonuses.Raise(Feature::Core, Goal::TickReduction, [&] { return reduction; });
    // The floats are slightly off: 8 - 7.9f is about 0.0999999, which must still read 0.1.
    for (const auto& [off, text] : {std::pair{0.0f, "8 sec"}, {0.1f, "7.9 sec"}, {1.25f, "6.75 sec"}, {7.9f, "0.1 sec"}}) {
        reduction = off;
        EXPECT_EQ(Text("TextHandler.StatsTicksSpeedText"), text);
    }
}

TEST_F(FiguresTest, EachPeriodShowsItsOwnCountersOnceItWasMet) {
    const char* periods[] = {"ThisLoop", "LastLoop", "ThisConstruction", "LastConstruction", "AllTime"};
    EXPECT_EQ(Text("TextHandler.StatsPeriods"), "Current AllTime");
    game.loopCycle.PerformLoop();
    EXPECT_EQ(Text("TextHandler.StatsPeriods"), "Current ThisLoop LastLoop ThisConstruction AllTime");
    // The order of the names matches the indices of the counters, which start at 1 with ThisLoop.
    for (int count = 1; const std::string period : periods) {
        MM.QuorbsEarned[count] = count;
        EXPECT_EQ(Text("TextHandler.StatsQuorbs" + period + "Text"), std::to_string(count++) + ".00");
    }
    // Writing its counter was enough to bring LastConstruction up; no construction has ended here.
    EXPECT_EQ(Text("TextHandler.StatsPeriods"), "Current ThisLoop LastLoop ThisConstruction LastConstruction AllTime");
}

TEST_F(FiguresTest, AfterTheOuroborosResetTheLastConstructionIsToldAsItWas) {
    // Cuts the period and the four letters of "Text" off each name, so that lines of two periods
    // share a key: StatsQuorbsThisConstructionText becomes StatsQuorbs.
    const auto told = [&](const std::string& period) {
        std::map<std::string, std::string> lines;
        for (const auto& [name, read] : game.readings)
            if (name.starts_with("TextHandler.Stats") && name.ends_with(period + "Text"))
                lines[name.substr(0, name.size() - period.size() - 4)] = InWords(read());
        return lines;
    };
    SetEveryField(MM);
    MM.QuorbsEarned[LastConstruction] = 0; // it is the first
    MM.ResearchLevels[ThisConstruction] = game.researchUpgrades.TotalResearchLevels();
    auto was = told("ThisConstruction");
    // Takes the old text for the check and leaves an empty one, which is then what the last
    // construction must show.
    EXPECT_EQ(std::exchange(was["TextHandler.StatsTicks"], ""), MM.Ticks[ThisConstruction].ToString()); // which no reset ends
    // The current figure goes by another name, so told() misses it. It has to be read before the
    // reset.
    was["TextHandler.StatsLoopModLevels"] = Text("TextHandler.StatsLoopModLevelsCurrentText");

    game.navigationManager.Open("OuroborosResetPanel");
    game.Tap("OuroborosResetter.PerformOuruborosReset");
    // A line without a counterpart in the old texts is compared with an empty string, which
    // was[line] creates.
    for (const auto& [line, text] : told("LastConstruction"))
        EXPECT_EQ(text, was[line]) << line;
    for (const auto& [line, text] : told("ThisConstruction"))
        EXPECT_TRUE(text == "0" || text == "0.00" || text.empty()) << line << ": " << text;
}

TEST_F(FiguresTest, TheStatisticsTellOfWhatAShipBroughtOnceSheWasBuilt) {
    for (const auto& [ship, section] : {std::pair(5, "Mining"), {6, "Research"}, {7, "Academy"}}) {
        const std::string open = "TextHandler.Stats" + std::string(section) + "Open";
        EXPECT_FALSE(Flag(open));
        // Either the section's own ship or ship 8 is enough, so each is tried with all others
        // cleared.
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
    const char* leftOut[] = {"OuroborosPoints*", "DNAPoints*", "QuorbGenerators*",   "SMOperations*",
                             "LoopResets*",      "Studies*",   "MissionsCompleted*", "Ticks*"};
    const auto told = [&] {
        std::string page;
        for (const auto& [name, read] : game.readings)
            if (name.starts_with("TextHandler.Stats") && name.ends_with("LastConstructionText"))
                page += InWords(read()) + "|";
        return page;
    };
    // Opens the Research section, as the test above shows.
    MM.ShipFirstUnlockStat[6] = true;
    for (const SavedField& field : SavedFields()) {
        if (!field.Fits("*LastConstruction") && !field.Fits("*LastCR"))
            continue;
        // Read anew for each field, because the values written for earlier fields stay.
        const std::string before = told();
        field.In(MM, [&]<class T>(T* value) {
            if constexpr (std::is_same_v<T, BigDouble> || std::is_arithmetic_v<T>)
                *value = static_cast<T>(1);
        });
        // Fails both ways: when a count changes nothing and is not left out, and when one that is
        // left out does change the page.
        EXPECT_EQ(told() == before, std::ranges::any_of(leftOut, [&](auto names) { return field.Fits(names); })) << field.name;
    }
}
