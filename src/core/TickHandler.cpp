#include "core/TickHandler.h"

#include "Game.h"
#include "ui/Converter.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float baseTickTime = 8;
constexpr float shortestTickTime = 0.05f;

// A long tick is seen for a second: a ring leaves each machine, from the highest mark down to MK1, and then the balance lights up.
constexpr float shortestSeenTick = 4;
constexpr float stepsPerSecond = 12; // each costs a picture
constexpr int stepsOfRing = 6, stepsOfLight = 3;
constexpr int stepsToMK1 = 6, stepsToBalance = 4; // from there

}

TickHandler::TickHandler(Game& game) : Component(game) {
    game.bonuses.Declare(Counted::Ticks, [this] { return MM.Ticks[ThisLoop]; });

    game.tuning("TickHandler.TickSpeed", TickSpeed);
    game.readings("TickHandler.TickFill", [this] { return static_cast<double>(TickFill()); });
    game.readings("TickHandler.MK{}Ring", Ids::Numbers(1, markCount), [this](int mark) {
        const int step = StepsSinceRing(mark);
        return step >= 0 && step < stepsOfRing ? step + 1 : 0;
    });
    game.readings("TickHandler.BalanceLight", [this] {
        const int step = StepsSinceRing(1) - stepsToBalance;
        return step >= 0 && step < stepsOfLight ? 1 - static_cast<double>(step) / stepsOfLight : 0;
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

// Below 0 until it leaves the machine.
int TickHandler::StepsSinceRing(int mark) const {
    if (ringsFrom == 0)
        return -1;
    return static_cast<int>(stepsPerSecond * CurrentTickTime) - stepsToMK1 * (ringsFrom - mark) / ringsFrom;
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

    ringsFrom = 0;
    for (int mark = 1; mark <= markCount; ++mark)
        if (length >= shortestSeenTick && MM.MKUnlockedBool[mark] && !MM.OfflineLoading)
            ringsFrom = mark;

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
