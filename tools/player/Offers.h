#pragma once

#include "Game.h"

// Something to spend on, told by the names of what the screen shows of it.
struct Offer {
    std::string name;
    std::vector<std::string> behind = {}; // nothing of this may show
    std::string place = {};               // this must show, if there is a name
    std::string price = {};               // a text in Quorbs; none when points pay
    std::string button;                   // lit while it can be bought
    std::string tap, hold = {};           // no hold: it can only be tapped
    bool opens = false;                   // opens something new, which is worth saving for whatever it produces

    bool Open(const Game& game) const;
    bool Lit(const Game& game) const;
    BigDouble Price(const Game& game) const;
};

// All that a player can spend on. A new feature adds its own here.
std::vector<Offer> AllOffers();

// Whether a reading shows anything: a text that is not empty, a yes, a number above 0.
bool Shows(const Game& game, const std::string& reading);

// The first number of a text, "2.50k QUORBS PER TICK", or the goal of a progress, "12 / 20.00m". 0 when it has none.
BigDouble ReadNumber(std::string_view text);
BigDouble ReadNumber(const Game& game, const std::string& reading);
