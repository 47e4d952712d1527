#pragma once

#include "player/Reading.h"

// An offer of the game, with what the player thinks of it.
struct Wish : Offer {
    Wish(const Game& game, const Offer& offer);

    bool Open() const;
    bool CanBuy() const { return Open() && affordable.Shows(); }
    BigDouble Price() const { return price ? price(number) : 0; }

    std::function<bool()> opens;  // something new, which is worth saving for whatever it produces
    std::function<bool()> wanted; // at all
    bool outlasts = false;        // the loop, although Quorbs pay for it
    double levels = 1;            // of an upgrade that it seems worth: he saves up for it
    std::string sheet = {};       // a tap that has to come first

private:
    Reading affordable;
    std::array<Reading, 3> closed; // nothing of this may show
};

std::vector<Wish> AllWishes(const Game& game);

// Something that is to be had for a tap.
struct Claim {
    std::string page;
    std::vector<Reading> behind = {}; // nothing of this may show
    Reading mark = {};                // this must show, if there is any
    std::vector<std::string> taps;    // all of one button
    std::function<bool()> pays = {};  // if it isn't always worth the way

    bool Waits() const;
};

// A new feature adds its own here.
std::vector<Claim> AllClaims(const Game& game);
