#pragma once

#include "automation/Automations.h"
#include "mechanisms/ButtonWithHold.h"

// The automations: each is bought once, then raised level by level, and has a switch of its own beside the main one. No loop
// reset takes them away. What they do on a tick is the business of AutomationPass.
class AutomationManager : public Component {
public:
    explicit AutomationManager(Game& game);

    void AutomationInitializer(); // after the whole state has been replaced
    void CheckForZeroAutomationsEnabled();

    void ToggleAutomation();
    const Automation& Row(int item) const { return automations[item]; }
    bool Works(int item) const; // once the main switch is on
    void Acquired();            // one more automation, which may also be a loadout

private:
    void DeclareTuning();
    void DeclarePlaces();
    void DeclareTaps();
    void ShowCards();

    BigDouble UpgradeCost(int item) const;
    void Buy(int item);
    void EnableAll();
    bool Pay(const BigDouble& price);
    bool IsMaxed(int item) const { return MM.AutomationLevel[item] >= automations[item].maxLevel; }
    std::string Title(int item) const;
    std::string Lock(int item) const;
    std::vector<int> ItemsListed() const;
    int NewOnes(int family) const;

    Numbered<Automation, automationCount> automations = startAutomations;
    Numbered<AutomationFamily, Automation::Laboratory> families = startAutomationFamilies;
    int tab = Automation::Generators;
    HoldRepeat hold;
};
