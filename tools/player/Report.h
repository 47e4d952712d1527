/*
 * Prints what players' diaries hold; the comparison needs at least one player.
 */
#pragma once

#include "player/Player.h"

#include <deque>

void PrintMilestones(const std::deque<Player>& players); // side by side
void PrintReport(const Player& player);
