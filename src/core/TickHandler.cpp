#include "core/TickHandler.h"

#include "Game.h"
#include "ui/Converter.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float baseTickTime = 8;
constexpr float shortestTickTime = 0.05f;

// A long tick is seen: in its last second a ring leaves each machine, from the highest mark down to MK1, and with the gains the
// balance lights up.
constexpr float shortestSeenTick = 4;
constexpr float stepsPerSecond = 12; // each costs a picture
constexpr int stepsOfRing = 6, stepsOfLight = 3;

}

TickHandler::TickHandler(Game& game) : Component(game) {
    game.bonuses.Declare(Counted::Ticks, [this] { return MM.Ticks[ThisLoop]; });

    game.tuning("TickHandler.TickSpeed", TickSpeed);
    game.readings("TickHandler.TickFill", [this] { return static_cast<double>(TickFill()); });
    game.readings("TickHandler.MK{}Ring", Ids::Numbers(1, markCount), [this](int mark) { return StepOfRing(mark); });
    game.readings("TickHandler.BalanceLight", [this] {
        const int step = static_cast<int>(stepsPerSecond * CurrentTickTime);
        return lastWasSeen ? std::max(0.0, 1 - static_cast<double>(step) / stepsOfLight) : 0;
    });
    game.readings("TextHandler.TickText",
                  [this] { return "1 TICK = " + GetNumberIntoString(MaxTickTime(), TwoDecimals) + " SECONDS"; });
}

float TickHandler::MaxTickTime() const {
    return std::max(baseTickTime - game.bonuses.SingleTotal(Goal::TickReduction), shortestTickTime);
}

float TickHandler::TickFill() const {
    return std::min(CurrentTickTime / MaxTickTime(), 1.0f);
}

// 0 while there is none.
int TickHandler::StepOfRing(int mark) const {
    if (length < shortestSeenTick || !MM.MKUnlockedBool[mark])
        return 0;
    int highest = markCount;
    while (!MM.MKUnlockedBool[highest])
        --highest;
    const int left = static_cast<int>(stepsPerSecond * (length - CurrentTickTime));
    const int step = stepsOfRing - left + stepsOfRing * (mark - 1) / highest;
    return step > 0 && step <= stepsOfRing ? step : 0;
}

void TickHandler::Frame(double seconds) {
    CurrentTickTime += TickSpeed * static_cast<float>(seconds);
    length = MaxTickTime();
    if (CurrentTickTime < length)
        return;
    CurrentTickTime = 0; // what goes beyond the tick is dropped
    Tick();
}

void TickHandler::Tick() {
    // The clock of record stands still until the time away has been settled.
    if (MM.OfflineSkippedOrFailed || MM.OfflineCompleted) {
        MM.TimeOfSave.steps += std::llround(length * 1000.0) * (DateTime::second / 1000);
        game.offlineManager.DailyAndAdCounterChecker();
    }

    lastWasSeen = length >= shortestSeenTick && MM.MKUnlockedBool[1];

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
