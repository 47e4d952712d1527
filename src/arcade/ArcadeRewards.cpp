#include "Game.h"
#include "arcade/ArcadeManager.h"
#include "ui/Converter.h"

#include <algorithm>
#include <cmath>
#include <fmt/core.h>

namespace {

constexpr double secondsAScore = 8;
constexpr float shortestTick = 4; // that scores are reckoned with, or short ticks would make games pay more and more

// Each tick can be watched at first; the later ones go by as fast as the screen shows them.
constexpr double SecondsAfter(int ticksDone) {
    return ticksDone <= 20 ? 0.1 : ticksDone <= 50 ? 0.01 : 0.001;
}

}

void ArcadeManager::ShowRewards() {
    const auto text = game.readings.Under("TextHandler.");
    game.readings("ArcadeManager.RewardFill", [this] { return Ticks > 0 ? std::min(TicksDone / double(Ticks), 1.0) : 1; });
    text("RewardTicksDoneLoadingText", [this] { return fmt::format("TICKS LOADED: {} / {}", TicksDone, Ticks); });
    text("RewardTickText", [this] { return GetNumberIntoString(Ticks, WholeNumber) + " TICKS"; });

    // How much, and of what.
    game.readings("TextHandler.MK{}RewardGainsText", Ids::Numbers(1, markCount), [this](int mark) {
        return Value::List{Display(earned.made[mark], TwoDecimals), mark == 1 ? "QUORBS" : fmt::format("MK{} GENS", mark - 1)};
    });
    for (const Earnable& one : earnables)
        text(one.arcade.reading, [this, &one] { return Value::List{Display(earned.*one.amount, one.decimals), one.arcade.name}; });
    game.readings("ArcadeManager.EarnedByShip{}", Ids::Numbers(5, 7), [](int ship) {
        std::vector<std::string> lines;
        for (const Earnable& one : earnables)
            if (one.ship == ship)
                lines.push_back("TextHandler." + one.arcade.reading);
        return lines;
    });
}

double ArcadeManager::ScoreToSeconds() const {
    return std::pow(CurrentScore / ScoreDivider, ScorePower) * secondsAScore;
}

double ArcadeManager::ScoreToTicks() const {
    const double bonus = game.bonuses.Total(Goal::ArcadeTicks).ToDouble();
    return std::ceil(ScoreToSeconds() * bonus / std::max(game.tickHandler.MaxTickTime(), shortestTick));
}

double ArcadeManager::RoundedScoreToTicks() const {
    return std::nearbyint(static_cast<float>(ScoreToTicks()));
}

double ArcadeManager::ScoreToSecondsAcademy() const {
    return std::nearbyint(std::ceil(ScoreToTicks() * std::max(game.tickHandler.MaxTickTime(), shortestTick)) * 0.25);
}

Routine ArcadeManager::RewardLoader() {
    Ticks = Saturated(RoundedScoreToTicks());
    TicksDone = 0;
    earned = {};
    MM.ArcadeRewardsLoading = true;
    while (TicksDone < Ticks) {
        GiveRewardTicks();
        const double seconds = SecondsAfter(TicksDone);
        co_await seconds;
    }
    FinishRewards();
}

void ArcadeManager::GiveRewardTicks() {
    earned += {.made = game.generatorManager.Gains()};
    game.tickHandler.AdvanceWork();
    ++TicksDone;
    CountUp(MM.Ticks, 1);
    if (MM.AutomationStatus)
        game.automationPass.AutomationEnum();
}

// The loop and ship 4 count the Quorbs twice: with each tick, and once more here.
void ArcadeManager::FinishRewards() {
    if (MM.ShipUnlocked[3]) {
        MM.CurrentLoopTickProgress += static_cast<float>(Ticks);
        MM.CurrentLoopQuorbProgress += earned.made[1];
        game.loopCycle.CompleteTickGoal();
        game.loopCycle.CompleteQuorbGoal();
    }
    if (MM.ShipUnlocked[4])
        MM.ShipRankProgress[4] += earned.made[1];
    game.playerManager.CheckLevelUp();
    if (MM.ShipFirstUnlockStat[7]) {
        for (int planet = 1; planet <= planetCount; ++planet)
            game.clock.Finish([&] { game.missions.OfflineMissionTicker(planet, static_cast<float>(ScoreToSecondsAcademy())); });
        earned.projects += game.constructionProjects.OfflineProjectTicker(static_cast<float>(ScoreToSecondsAcademy()));
    }
    game.fleetManager.ShipRankUp(5);
    MM.ArcadeRewardsLoading = false;
    phase = Summary;
    game.saveSystem.SaveGame();
}
