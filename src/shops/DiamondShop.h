#pragma once

#include "base/Numbered.h"
#include "shops/Shelf.h"

// Bought once, and from then on a factor on three or four things.
struct DiamondCard {
    struct Factor {
        Targets raises;
        float factor = 1;
    };

    const char* name;
    Opens opens;
    int cost;
    std::array<Factor, 4> factors; // the last may raise nothing
};

// Sells levelled upgrades and cards for diamonds. No reset but a new game takes them away.
class DiamondShop : public Component {
public:
    static constexpr int cardCount = 30;

    explicit DiamondShop(Game& game);

    void BuyCard(int card);

private:
    void DeclarePlaces();
    void DeclareCards();
    void DeclareCounts();

    Shelf shelf;
    Numbered<DiamondCard, cardCount> cards;
    int MenuSelected = 1;
    int newCard = 1; // the last one bought
};
