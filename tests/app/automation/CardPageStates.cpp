/*
 * Shows the automation pages, from none bought to all at their highest level, and how they look at
 * home, on the console and in the statistics. NoneYet and AllBought are the two bases. Running,
 * Off and Idle build on the first, Dearest and Maxed on the second. The table pairs each of them
 * with the page to open.
 */
#include "Pages.h"

namespace {

// Ship 4 has just been built, and the first few can be paid.
void NoneYet(MasterManager& MM) {
    Middle(MM);
    BuildShips(MM, 4);
    for (int upgrade = 1; upgrade <= 6; ++upgrade)
        MM.TUFirstUnlockStat[upgrade] = true;
    MM.Quorbs = 4.82e26;
}

// Of each kind some are on, off, full and still to be bought.
void Running(MasterManager& MM) {
    NoneYet(MM);
    MM.Quorbs = 3.14e60;
    MM.AutomationStatus = true;
    // As many as there are pairs in the list below.
    MM.AutomationsAcquired = 10;
    const std::pair<int, int> levels[] = {{1, 1000}, {2, 25}, {3, 4},  {9, 1000}, {10, 3},
                                          {17, 12},  {18, 7}, {19, 1}, {25, 3},   {26, 1}};
    for (const auto& [item, level] : levels) {
        MM.AutomationPurchased[item] = MM.AutomationEnabled[item] = true;
        // Cut to what the item allows: the 1000 of items 1 and 9 means full, whatever their
        // highest level is.
        MM.AutomationLevel[item] = std::min(level, startAutomations[item].maxLevel);
    }
    // Has to follow the loop, which switches on whatever it buys.
    MM.AutomationEnabled[2] = MM.AutomationEnabled[18] = false;
}

void Off(MasterManager& MM) {
    Running(MM);
    // Only the main switch goes off. The automations keep their own switches, so this is not the
    // same as Idle, where the main switch stays on and nothing is enabled.
    MM.AutomationStatus = false;
}

// The number missing is taken from each item's highest level. With 1, one last level is left to
// buy, at its highest price; with 0, none is.
void AllBought(MasterManager& MM, int missing) {
    Largest(MM);
    // Opens the cards that wait for a tech upgrade, as the research lines below do for theirs.
    std::ranges::fill(MM.TUFirstUnlockStat, true);
    MM.ResearchScientistsFirstUnlockStat = MM.ResearchEquipmentFirstUnlockStat = MM.ResearchQuantumTechFirstUnlockStat = true;
    MM.AutomationStatus = true;
    MM.AutomationsAcquired = 1234;
    std::ranges::fill(MM.ShipLoadoutAutomationPurchased, true);
    std::ranges::fill(MM.AutomationPurchased, true);
    std::ranges::fill(MM.AutomationEnabled, true);
    // Items are numbered from 1, so the last one is automationCount itself.
    for (int item = 1; item <= automationCount; ++item)
        MM.AutomationLevel[item] = startAutomations[item].maxLevel - missing;
}

void Dearest(MasterManager& MM) {
    AllBought(MM, 1);
}

void Maxed(MasterManager& MM) {
    AllBought(MM, 0);
}

void Idle(MasterManager& MM) {
    Running(MM);
    MM.AutomationEnabled = {};
}

const PageState states[] = {
    {"automation-pim", NoneYet, Listen(DialogueManager::Automation, Open("AutomationTab1"))},
    {"automation-new", NoneYet, Open("AutomationTab1")},
    {"automation-generators", Running, Open("AutomationTab1")},
    {"automation-tech", Running, Open("AutomationTab2")},
    {"automation-crews", Running, Open("AutomationTab3")},
    {"automation-laboratory-closed", Running, Open("AutomationTab4")},
    {"automation-off", Off, Open("AutomationTab1")},
    {"automation-generators-dearest", Dearest, Open("AutomationTab1")},
    {"automation-tech-dearest", Dearest, Open("AutomationTab2")},
    {"automation-tech-maxed", Maxed, Open("AutomationTab2")},
    {"automation-crews-dearest", Dearest, Open("AutomationTab3")},
    {"automation-laboratory-maxed", Maxed, Open("AutomationTab4")},
    {"automation-info", Running, Open("AutomationInfo3")},
    {"automation-info-new", Running, Open("AutomationInfo4")},
    {"automation-info-dearest", Dearest, Open("AutomationInfo32")},
    {"automation-info-maxed", Maxed, Open("AutomationInfo35")},
    {"automation-idle", Idle, Home},
    {"automation-home", Running, Home},
    {"automation-home-off", Off, Home},
    {"automation-console", NoneYet, Open("UpgradesConsole")},
    {"automation-statistics", Running, Open("StatisticsPage")},
    {"automation-away", Running, Away},
    {"automation-ouroboros", Maxed, Open("Ship8MainPage")},
};

}

INSTANTIATE_TEST_SUITE_P(Automation, Pages, testing::ValuesIn(states), NameOf);
