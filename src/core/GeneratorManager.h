#pragma once

#include "base/Numbered.h"
#include "mechanisms/ButtonWithHold.h"

// One mark of generators. The price of the next one is
// startCost * (costExponent + bought * growthExponent) ^ (bought * extra),
// where extra is 1 and grows by extraStep a purchase once extraFrom are bought.
struct Mark {
    BigDouble startCost; // also what opens the mark in every loop
    float costExponent, growthExponent;
    int extraFrom;
    float extraStep;
};

// The marks of generators: what they produce on a tick and what the next one costs. MK1 makes Quorbs, every other
// mark makes generators of the mark below.
class GeneratorManager : public Component {
public:
    explicit GeneratorManager(Game& game);

    BigDouble MKProduction(int mark) const; // of MK1 before the bonuses on Quorbs
    BigDouble QuorbProduction() const;
    BigDouble MKProduction(int mark, const BigDouble& allOutput) const; // for whoever asks for several
    BigDouble QuorbProduction(const BigDouble& allOutput) const;
    Numbered<BigDouble, markCount> Gains(); // MK1 tells how many Quorbs, the others how many generators of the mark below
    void EarnQuorbs(const BigDouble& quorbs);
    void AddProduced(int mark, const BigDouble& generators);

    BigDouble MKCost(int mark) const;
    BigDouble MKStartCost(int mark) const { return marks[mark].startCost; }
    void BuyMK(int mark);
    bool OfflineBuyMK(int mark); // the same without a sound
    double AddBought(int mark);  // what one purchase gives, and how many generators that is
    void DoubleBought(int mark);

private:
    Numbered<Mark, markCount> marks;
    int BaseOutput = 1;
    double TotalQuorbBonus = 1;
    double TotalGensBonus = 1;

    HoldRepeat hold;
};
