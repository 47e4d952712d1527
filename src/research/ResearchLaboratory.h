#pragma once

#include "base/Number.h"
#include "base/Numbered.h"
#include "mechanisms/ButtonWithHold.h"
#include "mechanisms/MasterManager.h"

// Studies while ship 6 is built: a study takes some ticks and pays research points, the more the more scientists work on it
// and the better their tools are. Staff and tools are bought with Quorbs, anew in every loop.
class ResearchLaboratory : public Component {
public:
    struct Findings {
        BigDouble points, studies;

        Findings operator*(int times) const { return {points * times, studies * times}; }
    };

    enum Item { Scientist = 1, Equipment, QuantumTech };

    explicit ResearchLaboratory(Game& game);

    void Start();
    void Tick();
    void Buy(int item);
    bool OfflineBuy(int item); // without a sound, and without counting as the first one bought
    void LoopReset();          // what the loop that ends has brought

    bool WasEverBought(int item) const { return Level(item) > 0 || MM.*items[item].everBought; }
    BigDouble FinalCost(int item) const;
    BigDouble Balance() const; // as it is shown: a level may have overdrawn the points by a trifle
    int FinalStudyTickGoal() const;
    BigDouble FinalScientistsProduced() const;
    BigDouble FinalEquipmentMultiplier() const { return Multiplier(Equipment); }
    BigDouble FinalQuantumTechMultiplier() const { return Multiplier(QuantumTech); }
    BigDouble FinalRPGain() const; // of one study
    Findings NextFindings() const; // of all that complete together

    // Time away pays batch by batch, and counts them all at its end.
    void OfflineStudyCompletion(const Findings& batch);
    void Count(const Findings& findings);

private:
    // Level L costs startCost * (costExponent + growthExponent * L) ^ (L * (1 + extraExponent * L)).
    struct Row {
        BigDouble startCost;
        Number costExponent, growthExponent;
        float extraExponent; // counts from the second level on
        float gives;         // points a scientist, or the factor of a level
        int SavedState::*level;
        bool SavedState::*everBought;
    };
    using Rows = Numbered<Row, QuantumTech>;
    static const Rows startItems;

    void DeclareItems();
    void ShowItems();
    void ShowStudy();

    int Level(int item) const { return MM.*items[item].level; }
    BigDouble FinalScientistPerPrint() const;
    BigDouble MultiplierPerLevel(int item) const;
    BigDouble Multiplier(int item) const;
    int StudiesAtOnce() const;
    void StudyCompletion();
    void Pay(const Findings& findings);

    Rows items = startItems;
    int BaseStudyTickGoal = 20;
    float TotalResearchBonus = 1;
    HoldRepeat hold;
};
