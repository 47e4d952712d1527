#pragma once

#include "platform/Platform.h"

class Game;

// The machine that the app runs on.
Platform ThisMachine(Files& files);

// Tells the game when the network goes and when it is back. Only a game that asks a host for the time needs to know.
void WatchNetwork(Game& game);
