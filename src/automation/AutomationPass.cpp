#include "automation/AutomationPass.h"

#include "Game.h"

namespace {

constexpr double liveSeconds = 0.01, awaySeconds = 0.1, buyerSeconds = 0.01;

}

// clang-format off
const AutomationPass::Steps AutomationPass::live = {{
    {1, 1},                                           // MK1
    {2, 2},                                           // MK2
    {3, lastHardwareAutomation + 1},                  // the other marks, all hardware, the first software
    {lastHardwareAutomation + 2, lastTechAutomation}, // all other software
    {lastTechAutomation + 1, lastCrewAutomation},     // crews
    {0, 0, 1, 3},
    {0, 0, 4, treeCount},
    {lastCrewAutomation + 1, automationCount},        // the laboratory
}};
const AutomationPass::Steps AutomationPass::away = {{
    {1, 1, 1, 1},
    {2, 2},
    {3, markCount, 2, 2},
    {markCount + 1, lastHardwareAutomation, 3, 3},
    {lastHardwareAutomation + 1, lastTechAutomation, 4, 4},
    {lastTechAutomation + 1, lastCrewAutomation, 5, 5},
    {0, 0, 6, 6},
    {lastCrewAutomation + 1, automationCount, 7, treeCount},
}};
// clang-format on

Routine AutomationPass::AutomationEnum() {
    return Run(live, liveSeconds);
}

Routine AutomationPass::OfflineAutomationEnum() {
    return Run(away, awaySeconds);
}

Routine AutomationPass::Run(const Steps& steps, double seconds) {
    const bool isLive = !MM.OfflineLoading;
    MM.AutomationPurchasing = true;
    OpenMarks();
    bool boughtTech = false;
    for (const Step& step : steps) {
        if (&step != &steps.front())
            co_await seconds;
        ++stepsDone;
        if (isLive && boughtTech && step.firstShip == 1) // one more rank, in time for her buyer
            game.fleetManager.ShipRankUp(2);
        for (int ship = step.firstShip; ship >= 1 && ship <= step.lastShip; ++ship)
            if (MM.ShipLoadoutActivated[ship])
                ShipLoadoutBuyerEnum(ship);
        for (int item = step.firstItem; item >= 1 && item <= step.lastItem; ++item)
            boughtTech |= Serve(item) && game.automationManager.Row(item).family == Automation::Tech;
    }
    if (isLive) {
        game.achievementManager.Notice(Achievement::ManualGenerators);
        game.achievementManager.Notice(Achievement::TechUpgrades);
    }
    MM.AutomationPurchasing = false;
}

void AutomationPass::Stop() {
    StopRoutines();
    MM.AutomationPurchasing = false;
}

// Also of marks whose automation is switched off.
void AutomationPass::OpenMarks() {
    for (int mark = 1; mark <= markCount; ++mark)
        if (!MM.MKUnlockedBool[mark] && MM.AutomationPurchased[mark] && !game.unlockHandler.NeedsLoopModifier(mark))
            game.unlockHandler.UnlockMK(mark);
}

// Whether it bought anything.
bool AutomationPass::Serve(int item) {
    int bought = 0;
    if (game.automationManager.Works(item))
        while (bought < MM.AutomationLevel[item] && BuyOne(game.automationManager.Row(item)))
            ++bought;
    return bought > 0;
}

bool AutomationPass::BuyOne(const Automation& row) {
    switch (row.family) {
    case Automation::Generators:
        return game.generatorManager.OfflineBuyMK(row.buys);
    case Automation::Tech:
        return game.techUpgrades.OfflineBuyTU(row.buys);
    case Automation::Crews:
        return game.fleetManager.OfflineBuyShipCrew(row.buys);
    case Automation::Laboratory:
        return game.researchLaboratory.OfflineBuy(row.buys);
    }
    return false;
}

// Works off the list in use, one install at a time. Another slot that comes into use meanwhile waits for the next buyer.
Routine AutomationPass::ShipLoadoutBuyerEnum(int ship) {
    if (MM.ShipRankPoints[ship] < 1)
        co_return;
    const std::vector<int>& list = MM.ShipLoadoutList[ship][MM.ShipLoadoutInUse[ship]];
    for (int tried = 0; tried <= game.bonuses.Total({Goal::LoadoutPurchases, ship}); ++tried) {
        co_await buyerSeconds;
        ++stepsDone;
        if (!MM.ShipUnlocked[ship] || (MM.ShipRankPoints[ship] >= 1 && !InstallNext(ship, list)))
            co_return;
    }
}

// False at the end of the list. What names no install or is at its maximum is passed over.
bool AutomationPass::InstallNext(int ship, const std::vector<int>& list) {
    int& next = MM.ShipLoadoutProgress[ship];
    for (; next < std::ssize(list); ++next)
        if (const int install = list[static_cast<std::size_t>(next)];
            install >= 1 && install <= installCount &&
            MM.InstallLevel[ship][install] < game.fleetManager.FinalInstallMaxLevel(ship, install)) {
            game.fleetManager.AddInstall(ship, install);
            return true;
        }
    return false;
}
