#pragma once

#include "mechanisms/Bonuses.h"

class Game;

// Declares the texts of the counters that many pages share.
void DeclareSharedTexts(Game& game);

// A line on a page of totals: the readings "TextHandler.<name>Caption", "...Text" and "...Moved".
void DeclareTotal(Game& game, const std::string& name, Target target, const Bonuses::Bonus& total);
