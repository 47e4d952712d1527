#include "navigation/UnlockHandler.h"

#include "Game.h"
#include "ui/Converter.h"
#include "ui/GeneralFunctionsManager.h"

#include <utility>

namespace {

using State = const MasterManager&;

// What lies over a feature until it opens, and what it says there.
constexpr struct {
    const char *overlay, *text;
    bool (*open)(State);
} locks[] = {
    {"FleetButtonOverlay", "OPENS AT LEVEL 1", [](State MM) { return MM.PlayerLevel >= 1; }},
    {"PlayerMenuOverlay", "OPENS AT LEVEL 1", [](State MM) { return MM.PlayerLevel >= 1; }},
    {"BoosterAdOverlay", "OPENS AT LEVEL 1", [](State MM) { return MM.PlayerLevel >= 1; }},
    {"TokenShopOverlay", "OPENS AT LEVEL 2", [](State MM) { return MM.PlayerLevel >= 2; }},
    {"AdsOverlay1", "OPENS AT LEVEL 2", [](State MM) { return MM.PlayerLevel >= 2; }},
    {"AdsOverlay2", "OPENS AT LEVEL 2", [](State MM) { return MM.PlayerLevel >= 2; }},
    {"BoosterAdShardOverlay", "OPENS WITH SHIP 5", [](State MM) { return MM.ShipUnlocked[5]; }},
    {"BoosterAdResearchOverlay", "OPENS WITH SHIP 6", [](State MM) { return MM.ShipUnlocked[6]; }},
    {"UpgConsoleOverlay", "OPENS WITH SHIP 2", [](State MM) { return MM.ShipFirstUnlockStat[2]; }},
    {"TechUpgradesOverlay", "OPENS WITH SHIP 2", [](State MM) { return MM.ShipUnlocked[2]; }},
    {"LoopModsOverlay", "OPENS WITH SHIP 3", [](State MM) { return MM.ShipFirstUnlockStat[3]; }},
    {"AutomationOverlay", "OPENS WITH SHIP 4", [](State MM) { return MM.ShipFirstUnlockStat[4]; }},
    {"ShardMiningOverlay", "OPENS WITH SHIP 5", [](State MM) { return MM.ShipFirstUnlockStat[5]; }},
    {"ResearchCenterOverlay", "OPENS WITH SHIP 6", [](State MM) { return MM.ShipUnlocked[6]; }},
    {"AcademyOverlay", "OPENS WITH SHIP 7", [](State MM) { return MM.ShipFirstUnlockStat[7]; }},
    {"OuroborosOverlay", "OPENS WITH SHIP 8", [](State MM) { return MM.ShipUnlocked[8]; }},
    {"Ship1CrewMK1Button", "NEEDS MK1", [](State MM) { return MM.MKUnlockedBool[1]; }},
    {"LPQuorbOverlay", "OPENS WITH MK1", [](State MM) { return MM.MKUnlockedThisLoop[1]; }},
    {"LPModOverlay", "OPENS WITH SHIP 3", [](State MM) { return MM.ShipFirstUnlockStat[3]; }},
    {"LPShardOverlay", "OPENS WITH SHIP 5", [](State MM) { return MM.ShipFirstUnlockStat[5]; }},
};

}

UnlockHandler::UnlockHandler(Game& game) : Component(game) {
    for (const auto& lock : locks)
        game.readings("UnlockHandler." + std::string(lock.overlay), [this, &lock] { return lock.open(MM) ? "" : lock.text; });
    game.readings("UnlockHandler.PlayerLevelBox", [this] { return MM.PlayerLevel >= 1; });

    const Ids marks = Ids::Numbers(1, markCount);
    const auto price = [&game](int mark) { return game.generatorManager.MKStartCost(mark); };
    game.offers(marks,
                {.in = "Generators",
                 .price = price,
                 .tap = {"UnlockHandler.UnlockMK{}", [this](int mark) { UnlockMK(mark); }},
                 .priceText = {"TextHandler.MK{}UnlockCostText", [=](int mark) { return Display(price(mark), WholeNumber); }},
                 .affordable = {"ButtonRecoloring.MK{}UnlockRecolor", [=, this](int mark) { return MM.Quorbs >= price(mark); }},
                 .full = {"UnlockHandler.MK{}Unlocked", [this](int mark) { return MM.MKUnlockedBool[mark]; }},
                 .lock = "UnlockHandler.MK{}LoopOverlay"});
    game.readings("UnlockHandler.MK{}LoopOverlay", marks,
                  [this](int mark) { return NeedsLoopModifier(mark) ? ModifierLock(Deed::OpensMark, mark) : ""; });
    game.readings("UnlockHandler.MK{}Overlay", marks,
                  [this](int mark) { return NeedsLoopModifier(mark) || !MM.MKUnlockedBool[mark]; });
    game.readings("UnlockHandler.MK{}TechUpgradeOverlay", marks,
                  [this](int mark) { return TechIsOpen(mark) ? "" : "OPENS WITH MK" + std::to_string(mark); });
    game.readings("UnlockHandler.MarksListed",
                  [this] { return Listed(markCount, [this](int mark) { return !NeedsLoopModifier(mark); }); });
    game.readings("UnlockHandler.TechPairsListed",
                  [this] { return Listed(markCount, [this](int mark) { return TechIsOpen(mark); }); });
}

std::string UnlockHandler::ModifierLock(Deed::Kind opens, int number) const {
    const int opener = OpenerOf(opens, number);
    if (MM.LMLevel[opener] >= 1)
        return "";
    return MM.ShipFirstUnlockStat[3] ? "OPENS WITH THE MODIFIER " + std::string(startModifiers[opener].name)
                                     : "OPENS WITH A LOOP MODIFIER";
}

bool UnlockHandler::TechIsOpen(int mark) const {
    return mark == 2 || (MM.MKUnlockedBool[mark] && !NeedsLoopModifier(mark));
}

bool UnlockHandler::NeedsLoopModifier(int mark) const {
    return mark > freeMarks && MM.LMLevel[OpenerOf(Deed::OpensMark, mark)] < 1;
}

void UnlockHandler::UnlockMK(int mark) {
    const BigDouble cost = game.generatorManager.MKStartCost(mark);
    if (MM.Quorbs < cost)
        return;
    MM.Quorbs -= cost;
    game.generatorManager.AddBought(mark);
    if (!MM.AutomationPurchasing) {
        game.soundManager.Play("AdReward");
        game.achievementManager.Notice(Achievement::ManualGenerators);
    }

    MM.MKUnlockedBool[mark] = MM.MKUnlockedThisLoop[mark] = true;
    if (!MM.MKFirstUnlockStat[mark] && !MM.ShipFirstUnlockStat[8])
        MM.MKFirstTimeUnlocked[mark] = game.DateText();
    MM.MKFirstUnlockStat[mark] = true;

    if (mark == 1 && !std::exchange(MM.FirstMK1Bought, true))
        game.dialogueManager.Begin(DialogueManager::HomePagePost);
    if (mark == 2 && !std::exchange(MM.FirstMK2Bought, true))
        game.dialogueManager.Begin(DialogueManager::FirstMK2);
    game.startGameSetter.CheckGeneratorState();
}
