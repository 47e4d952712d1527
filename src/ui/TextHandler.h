#pragma once

class Game;

// Declares the texts of the counters that many pages share.
void DeclareSharedTexts(Game& game);
