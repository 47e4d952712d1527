#pragma once

#include "base/Routine.h"
#include "mechanisms/MasterManager.h"

class Game;

// Base of the game's components, of which Game holds one each. A component declares in its constructor what it offers by
// name and what bonuses it gives; it reaches the others through the game.
class Component : public RoutineOwner {
protected:
    explicit Component(Game& game);

    Game& game;
    MasterManager& MM;
};
