#pragma once

#include "platform/Platform.h"

class Game;

// The machine that the app runs on. A back-end service of its own would keep its accounts in the folder.
Platform ThisMachine(Files& files, const std::string& serviceFolder);

// Tells the game when the network goes and when it is back. Only a game that asks another host needs to know.
void WatchNetwork(Game& game);
