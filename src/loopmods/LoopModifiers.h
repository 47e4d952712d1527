#pragma once

#include "loopmods/Modifiers.h"
#include "mechanisms/Component.h"

// The tree that mod points are spent on. A modifier opens when its parents have a level, and keeps its levels through every loop
// reset. What the levels do is declared as bonuses. A node is told by its position in the table.
class LoopModifiers : public Component {
public:
    enum Outline { Grey, Green, Yellow, Red };

    explicit LoopModifiers(Game& game);

    void LoopInitiator(); // after levels have come from anywhere but a purchase

    const Modifier& Row(int node) const { return modifiers[node]; }
    int LoopModLevelsCount() const;
    bool Available(int node) const;
    bool IsMaxed(int node) const { return MM.LMLevel[node] >= modifiers[node].maxLevel; }

    BigDouble Cost(int node) const { return Cost(node, MM.LMLevel[node]); }
    BigDouble NextCost(int node) const; // of the level after that
    bool CanBuy(int node) const;        // whether it is open is for its page to ask
    bool IsOnOffer(int node) const { return Available(node) && CanBuy(node); }
    int AwaitedShip(int node) const; // the first that makes it of use; 0 if it is already
    bool Beckons(int node) const { return IsOnOffer(node) && AwaitedShip(node) == 0; }
    Outline CostIndicator(int node) const;
    void BuyLM(int node);

    BigDouble Bonus(int node, const Effect& effect) const;
    BigDouble TotalRoboticMiners() const;
    BigDouble TotalRoboticMinersPerPurchase() const;

private:
    void DeclareTuning();
    void DeclareBonuses();
    void DeclareTaps();
    void DeclarePlaces();
    void ShowTree();
    void ShowSheets();
    void ShowTotals();

    BigDouble Cost(int node, int level) const;
    void Pay(const Modifier& row, const Effect& effect);
    void CheckLoopLevels();

    std::string Description(int node) const;
    std::string BonusText(int node, const Effect& effect) const;
    std::string RuleText(int node, const Effect& effect) const;

    Numbered<Modifier, modifierCount> modifiers;
    int selected = 1; // whose sheet is open, or was last
};
