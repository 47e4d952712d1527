#pragma once

#include "player/Reading.h"

// Something to spend on, told by what the screen shows of it.
struct Offer {
    enum Currency {
        Quorbs,
        Points,
        Materials,
        ModPoints,
        Shards,
        ResearchPoints,
        Diamonds,
        Tokens,
        Cores,
        AcademyPoints,
        ArcadePoints
    };

    std::string name;
    std::string page;                 // offers of one page need no way from one to the next
    Currency currency = Quorbs;       // points buy what stands on their page, one each
    std::vector<Reading> behind = {}; // nothing of this may show
    Reading place = {};               // this must show, if there is any
    Reading price = {};
    Reading stock = {};                // of the material that pays for it
    Reading button;                    // lit while it can be bought
    Reading running = {};              // of a research: a tap would stop it
    std::string sheet = {};            // a tap that has to come first
    std::string tap, hold = {};        // no hold: it can only be tapped
    bool opens = false;                // opens something new, which is worth saving for whatever it produces
    bool outlasts = false;             // the loop, although Quorbs pay for it
    int ship = 0, install = 0;         // that a rank point buys
    double levels = 1;                 // of an upgrade that it seems worth: he saves up for it
    std::function<bool()> wanted = {}; // if it isn't always

    bool Open() const;
    bool CanBuy() const { return Open() && button.Shows(); }
    bool Wanted() const { return !wanted || wanted(); }
};

// All that a player can spend on, in the order in which he looks through it. A new feature adds its own here.
std::vector<Offer> AllOffers(const Game& game);

// Something that is to be had for a tap.
struct Claim {
    std::string page;
    std::vector<Reading> behind = {}; // nothing of this may show
    Reading mark = {};                // this must show, if there is any
    std::vector<std::string> taps;    // all of one button
    double least = 0;                 // that its mark must tell, where it is a number that grows all the time

    bool Waits() const;
};

// A new feature adds its own here.
std::vector<Claim> AllClaims(const Game& game);
