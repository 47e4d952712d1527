#pragma once

#include "academy/MissionCatalogue.h"
#include "mechanisms/ButtonWithHold.h"

// The four kinds of units that go on missions. Each is printed for Quorbs; enough of one kind let all of it evolve, which makes
// them stronger and opens the next kind.
class Personnel : public Component {
public:
    explicit Personnel(Game& game);

    void Buy(int unit);
    void Evolve(int unit);

    int TotalUnits(int unit) const; // those that are lent included
    BigDouble IndividualOutput(int unit) const;
    std::string NameOf(int unit) const { return units[unit].name; }

private:
    struct Unit {
        const char* name;
        BigDouble StartCost, CostExponent;
        double BaseOutput, EvoExponent; // the mission power of one, and what an evolution adds to it
        int MaxEvo, EvoRequirement;
    };

    void Show();
    BigDouble Cost(int unit) const;
    bool IsOpen(int unit) const { return unit == 1 || MM.PersonnelEvo[unit - 1] >= 1; }
    bool IsAtTheEnd(int unit) const { return MM.PersonnelEvo[unit] >= units[unit].MaxEvo; }
    bool CanEvolve(int unit) const { return !IsAtTheEnd(unit) && MM.PersonnelEvoProgress[unit] >= units[unit].EvoRequirement; }

    Numbered<Unit, unitCount> units;
    HoldRepeat hold;
};
