#pragma once

#include "mechanisms/Component.h"
#include "mechanisms/Value.h"
#include "online/BackEnd.h"
#include "online/ScoreDetails.h"

#include <array>

// Where the player stands among all others: seven scores are sent, five boards are shown. Each has its best, those around the
// player and, on a page of its own, the first two hundred. A tap on a row tells more of that player.
class Leaderboards : public Component {
public:
    explicit Leaderboards(Game& game);

    void SubmitLeaderboard();

    static constexpr int boards = 7, shownBoards = 5;

private:
    enum List { Top5, AroundPlayer, Top200, lists };

    struct Board {
        int id;
        std::function<std::int32_t()> score;
        std::function<std::string()> first, second; // what its row tells
    };
    std::vector<Answer<NoContent>> Submit(const std::vector<int>& order);
    bool IsPrivileged() const;

    void CheckPlayerStatus();
    Routine GetAllLeaderboards();
    void GetLeaderboards();
    void GoToTop200();
    Routine GetTop(int board, List list, int count);
    Routine GetAroundPlayer(int board);
    void Fill(int board, List list, const Answer<BoardList>& scores);
    Value::List Rows(int board, List list, const BoardList& entries) const;
    void ShowBoards();

    Routine GetPlayerDetails(std::string player);
    void ShowDetails();

    std::array<Board, boards> all;
    std::array<std::array<std::optional<Value::List>, lists>, shownBoards> rows; // none until an answer has come
    std::int64_t TotalPlayers = 0;
    int shown = 0; // of the boards
    Routine sending;
    int loading = 0; // lists
    enum { Reached, NotLoggedIn, NoAnswer } access = Reached;

    std::optional<LeaderboardDetails> details;
    bool loadingDetails = false;
    int detailsAsked = 0; // an answer to an earlier tap comes too late
    bool fromTop200 = false;
};
