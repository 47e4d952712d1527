#pragma once

#include "mechanisms/Component.h"

// The academy's base, which is built before the player's eyes: the outpost, and one building after the other as projects are
// completed. Together they multiply the Quorb production, by a formula that takes in something new with each.
class Expansions : public Component {
public:
    explicit Expansions(Game& game);

    void InitializeExpansions(); // after the state has been replaced
    void BuildOutpost();
    void ClaimNextExpansion();

    bool IsBuilding() const { return builder.Running(); }
    bool CanClaim() const;
    BigDouble ExpansionQuorbBonus() const;
    BigDouble ExpansionNextQuorbBonus() const; // what the next one will make of it, about

private:
    void Show();
    int ExpansionProjectRequirement() const { return ExpansionProjectBaseRequirement * (MM.ProjectsMainPageLevel + 1); }
    bool IsMaxed() const { return MM.ProjectsMainPageLevel >= ExpansionMaxLevel; }
    BigDouble Formula(int expansion) const;
    double Shown(int building) const;
    Routine BuildingBuilder(int building);

    int ExpansionProjectBaseRequirement = 37;
    int ExpansionMaxLevel = 7;

    Routine builder;
    int rising = 0;                    // the building that is being built
    double scaffold = 0, finished = 0; // how much there is to see of either
};
