#pragma once

class Game;

// Declares the texts of the statistics page: what each counted thing came to in six periods, and the history of the marks.
void DeclareStatistics(Game& game);
