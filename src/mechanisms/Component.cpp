/*
 * Ties a component to the game, its clock and its state.
 */
#include "mechanisms/Component.h"

#include "Game.h"

Component::Component(Game& game) : RoutineOwner(game.clock), game(game), MM(game.state) {}
