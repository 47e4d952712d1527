#include "Game.h"
#include "arcade/ArcadeManager.h"
#include "ui/Converter.h"

#include <algorithm>
#include <cmath>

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
    text("RewardTicksDoneLoadingText",
         [this] { return "TICKS LOADED: " + std::to_string(TicksDone) + " / " + std::to_string(Ticks); });
    text("RewardTickText", [this] { return GetNumberIntoString(Ticks, WholeNumber) + " TICKS"; });
    game.readings("TextHandler.MK{}RewardGainsText", Ids::Numbers(1, markCount), [this](int mark) {
        const std::string unit = mark == 1 ? " QUORBS" : " MK" + std::to_string(mark - 1) + " GENS";
        return Display(earned.made[mark], TwoDecimals) + unit;
    });

    const auto gained = [=](const char* name, const BigDouble& amount, Decimals decimals, const char* unit) {
        text(name, [&amount, decimals, unit] { return Display(amount, decimals) + unit; });
    };
    gained("OperationsRewardGainsText", earned.operations, WholeNumber, " OPERATIONS");
    gained("ShardsRewardGainsText", earned.shards, TwoDecimals, " SHARDS");
    gained("ResearchPointsRewardGainsText", earned.researchPoints, TwoDecimals, " RP");
    gained("StudyCompletedRewardGainsText", earned.studies, WholeNumber, " STUDIES");
    gained("AcademyMissionsRewardText", earned.missions, WholeNumber, " MISSIONS");
    gained("AcademyAPGainRewardText", earned.academyPoints, TwoDecimals, " AP");
    text("AcademyProjectRewardText", [this] { return std::to_string(earned.projects) + " PROJECT(S)"; });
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
    const Numbered<BigDouble, markCount> made = game.generatorManager.Gains();
    for (int mark = 1; mark <= markCount; ++mark)
        earned.made[mark] += made[mark];
    game.shardMining.Tick();
    game.researchLaboratory.Tick();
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
