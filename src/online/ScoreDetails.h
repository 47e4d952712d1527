#pragma once

#include "base/BigDouble.h"

#include <optional>

class Game;

// What other players can read of a player.
struct LeaderboardDetails {
    std::string PlayerName;
    BigDouble QuorbsAllTime;
    double PlayerLevel = 0;
    BigDouble MPAllTime;
    double LoopModLevels = 0;
    double LoopResets = 0;
    BigDouble ShardsAllTime;
    int MilestoneLevels = 0;
    BigDouble RPAllTime;
    int ResearchLevels = 0;
    BigDouble APAllTime;
    int GearLevels = 0;
    int Projects = 0;
    int TokenLevels = 0;
    int LP1 = 0, LP2 = 0, LP3 = 0;
    std::string FirstTimeOpened;
    double ActivePlaytime = 0;
};

std::string CreateScoreDetails(const Game& game);

// Nothing when the text is no such record. What is too large becomes the largest value.
std::optional<LeaderboardDetails> ReadScoreDetails(const std::string& text);
