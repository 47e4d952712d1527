#include "navigation/UnlockHandler.h"

#include "Game.h"

UnlockHandler::UnlockHandler(Game& game) : Component(game) {
    const Ids marks = Ids::Numbers(1, markCount);
    game.taps("UnlockHandler.UnlockMK{}", marks, [this](int mark) { UnlockMK(mark); });
    game.readings("UnlockHandler.MK{}LoopOverlay", marks, [this](int mark) { return NeedsLoopModifier(mark); });
    game.readings("UnlockHandler.MK{}Overlay", marks, [this](int mark) {
        return NeedsLoopModifier(mark) || !MM.MKUnlockedBool[mark];
    });
}

// The marks from MK4 on are closed until the loop modifier of the same number is bought.
bool UnlockHandler::NeedsLoopModifier(int mark) const {
    return mark >= 4 && MM.LMLevel[LMPosition(mark)] < 1;
}

void UnlockHandler::UnlockMK(int mark) {
    const BigDouble cost = game.generatorManager.MKStartCost(mark);
    if (MM.Quorbs < cost)
        return;
    if (!MM.AutomationPurchasing)
        game.soundManager.Play("AdReward");
    MM.Quorbs -= cost;

    const double generators = game.generatorManager.ManualMKPerLevel(mark);
    MM.QuorbGeneratorsMK[mark] += generators;
    MM.QuorbGeneratorsMKManual[mark] += generators;
    MM.QuorbGeneratorsMKLevel[mark] += 1;
    MM.ShipRankProgress[1] += generators;
    MM.ManualGensAllTime += generators;
    MM.AchievementManualGenProgress += generators;

    MM.MKUnlockedBool[mark] = MM.MKUnlockedThisLoop[mark] = true;
    if (!MM.MKFirstUnlockStat[mark] && !MM.ShipFirstUnlockStat[8])
        MM.MKFirstTimeUnlocked[mark] = game.DateText();
    MM.MKFirstUnlockStat[mark] = true;

    game.startGameSetter.CheckGeneratorState();
}
