#include "academy/MissionMastery.h"

#include "Game.h"
#include "ui/Converter.h"
#include "ui/GeneralFunctionsManager.h"

#include <fmt/core.h>

namespace {

constexpr float xpFactor = 5;
constexpr double betweenLevels = 0.02;
constexpr double longLevel = 99'999; // is shown without its decimals

}

MissionMastery::MissionMastery(Game& game)
    : Component(game), rows{{{
                           // clang-format off
          {"Quorb",   Goal::Quorbs,         0.05f,   0},
          {"MP",      Goal::ModPoints,      0.002f,  10},
          {"Shard",   Goal::Shards,         0.005f,  50},
          {"RP",      Goal::ResearchPoints, 0.005f,  150},
          {"AllGens", Goal::AllOutput,      0.0005f, 500},
                           // clang-format on
                       }}} {
    game.tuning("Missions.MasteryBaseXPGoal", MasteryBaseXPGoal);
    game.tuning("Missions.MasteryXPExponent", MasteryXPExponent);
    for (int row = 1; row <= rowCount; ++row) {
        game.tuning(fmt::format("Missions.{}AdditiveExponent", rows[row].exponent), rows[row].growth);
        if (row > 1)
            game.tuning(fmt::format("Missions.Mastery{}Requirement", row), rows[row].requirement);
        game.bonuses.Raise(Feature::Academy, rows[row].raises, [this, row] { return Bonus(row); });
    }
    Show();
}

void MissionMastery::Show() {
    const auto text = game.readings.Under("TextHandlerSpaceAcademy.");
    text("MasteryXpFillText",
         [this] { return Display(WholePercent(MM.MasteryLevelXPProgress, MasteryXPGoal()), WholeNumber) + "%"; });
    text("MasteryLevelText", [this] {
        return GetNumberIntoStringThreeDecimals(MM.MasteryLevelNew, MM.MasteryLevelNew >= longLevel ? TwoDecimals : WholeNumber);
    });
    text("MasteryXpLeftText", [this] {
        const BigDouble left = MasteryXPGoal() - MM.MasteryLevelXPProgress;
        return left < 0 ? "-" + Display(-left, TwoDecimals) : Display(left, TwoDecimals);
    });
    game.readings("Missions.MasteryFill", [this] { return BigDoubleFill(MM.MasteryLevelXPProgress, MasteryXPGoal()); });

    const Ids numbers = Ids::Numbers(1, rowCount);
    game.readings("TextHandlerSpaceAcademy.Mastery{}BonusText", numbers,
                  [this](int row) { return "x" + Display(Bonus(row), TwoDecimals); });
    const auto show = game.readings.Under("Missions.Mastery{}", numbers);
    show("Raises", [this](int row) { return TextOf(rows[row].raises); });
    show("Sign", [this](int row) { return SignOf(rows[row].raises); });
    show("Overlay", [this](int row) { return IsOpen(row) ? "" : fmt::format("OPENS AT LEVEL {}", rows[row].requirement); });
}

BigDouble MissionMastery::MasteryXPGoal() const {
    return (MasteryBaseXPGoal + double{MasteryXPExponent} * MM.MasteryLevelNew) * game.bonuses.Total(Goal::MasteryStep);
}

BigDouble MissionMastery::XPBonus() const {
    return Round(xpFactor * game.bonuses.Total(Goal::MissionXP));
}

BigDouble MissionMastery::Bonus(int row) const {
    if (!IsOpen(row))
        return 1;
    return (1 + BigDouble(MM.MasteryLevelNew) * rows[row].growth) * game.bonuses.Total({Goal::Mastery, row}) *
           game.bonuses.Total(Goal::AllMastery);
}

void MissionMastery::CheckMasteryLevelUp() {
    if (MM.MasteryLevelXPProgress >= MasteryXPGoal() && !levelUp.Running())
        levelUp = MasteryLevelUpEnum();
}

// Much at once is learned one level after the other.
Routine MissionMastery::MasteryLevelUpEnum() {
    while (MM.MasteryLevelXPProgress >= MasteryXPGoal()) {
        MM.MasteryLevelXPProgress -= MasteryXPGoal();
        MM.MasteryLevelNew += game.bonuses.Total(Goal::MasteryStep).ToDouble();
        co_await betweenLevels;
    }
}
