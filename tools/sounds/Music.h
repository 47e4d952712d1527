#pragma once

#include <string>

// Writes the quiet loop that plays behind the game.
void WriteMusic(const std::string& path);
