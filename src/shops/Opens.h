#pragma once

#include "mechanisms/MasterManager.h"

#include <string>

// What opens something in the shops. A mark or a ship counts once the player has had it.
struct Opens {
    enum Kind { Always, AtLevel, WithMark, WithShip, WithCards };

    std::string Lock(const MasterManager& MM) const; // what it says while it is closed; empty once it is open

    Kind kind = Always;
    int number = 0; // the level, mark or ship; or how many of the cards, from the first on, must be owned
};
