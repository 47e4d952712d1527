#pragma once

#include "academy/MissionCatalogue.h"
#include "mechanisms/ButtonWithHold.h"

constexpr int itemCount = 3;

// Turns materials into processed items. Each kind of item raises three things; whenever enough of a kind have been made, all of
// its bonuses grow.
class MaterialExchanges : public Component {
public:
    explicit MaterialExchanges(Game& game);

    void Exchange(int material);

    BigDouble Cost(int material) const;
    bool CanExchange(int material) const;

private:
    struct Material {
        int item;
        double yield;
        BigDouble StartCost, CostExponent;
        double costStep;
        int block; // of exchanges, after which the exponent takes the next step
    };
    struct Bonus {
        int per; // so many items
        float base;
        Goal raises;
    };
    struct Item {
        const char *word, *name, *sign, *exchange;
        Numbered<Bonus, 3> bonuses;
    };

    void DeclareTuning();
    void DeclarePlaces();
    void Show();
    void Fill(int item);
    BigDouble IndividualBonus(int item, int place) const;
    BigDouble TotalBonus(int item, int place) const;
    bool IsOpen(int item) const;

    Numbered<Material, Loot::materials> materials;
    Numbered<Item, itemCount> items;
    int MultiplerRequirement = 250;
    HoldRepeat hold;
};
