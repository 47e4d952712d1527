#include "core/TickHandler.h"

#include "Game.h"
#include "ui/Converter.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float baseTickTime = 8;
constexpr float shortestTickTime = 0.05f;

}

TickHandler::TickHandler(Game& game) : Component(game) {
    game.bonuses.Declare(Counted::Ticks, [this] { return MM.Ticks[ThisLoop]; });

    game.tuning("TickHandler.TickSpeed", TickSpeed);
    game.readings("TickHandler.TickFill", [this] { return static_cast<double>(TickFill()); });
    game.readings("TextHandler.TickText",
                  [this] { return "1 TICK = " + GetNumberIntoString(MaxTickTime(), TwoDecimals) + " SECONDS"; });
}

float TickHandler::MaxTickTime() const {
    return std::max(baseTickTime - game.bonuses.SingleTotal(Goal::TickReduction), shortestTickTime);
}

float TickHandler::TickFill() const {
    return std::min(CurrentTickTime / MaxTickTime(), 1.0f);
}

void TickHandler::Frame(double seconds) {
    CurrentTickTime += TickSpeed * static_cast<float>(seconds);
    const float length = MaxTickTime();
    if (CurrentTickTime < length)
        return;
    CurrentTickTime = 0; // what goes beyond the tick is dropped
    Tick(length);
}

void TickHandler::Tick(float length) {
    // The clock of record stands still until the time away has been settled.
    if (MM.OfflineSkippedOrFailed || MM.OfflineCompleted) {
        MM.TimeOfSave.steps += std::llround(length * 1000.0) * (DateTime::second / 1000);
        game.offlineManager.DailyAndAdCounterChecker();
    }

    CountUp(MM.Ticks, 1);
    MM.AchievementTickProgress += 1;
    if (MM.ShipUnlocked[3])
        MM.CurrentLoopTickProgress += 1;

    game.generatorManager.Gains();
    game.playerManager.CheckLevelUp();
    if (MM.AutomationStatus && !MM.OfflineLoading)
        game.automationPass.AutomationEnum();
    AdvanceWork();
    game.fleetManager.ShipRankUp(6);
    game.loopCycle.CompleteGoals();
    game.achievementManager.Notice(Achievement::Ticks);
    game.fleetManager.ShipRankUp(4);
    game.missionMastery.CheckMasteryLevelUp();
    game.booster.Tick();
}

void TickHandler::AdvanceWork() {
    game.shardMining.Tick();
    game.researchLaboratory.Tick();
}
