/*
 * Plays a seeded course of score submissions by six accounts against the service and keeps a model
 * of board 1 beside it in an ordered map. The map's key is the negated score, then the account
 * number, so walking it yields the ranks the service has to report. Afterwards one account is
 * blocked and unblocked through a second Service on the same folder, and the comparison is
 * repeated before and after a restart.
 */
#include "ServiceTest.h"

#include <map>
#include <random>

// Any course of submissions shows on the board at once, and after a restart.
class BoardsTest : public ServiceTest {
protected:
    // Player numbers start at 1 and index tokens less one. The page check below reads the third
    // and fourth entries, so expected needs at least four.
    void ExpectOrder(const std::vector<std::string>& tokens, const std::map<std::pair<int, int>, std::string>& expected) {
        const Json all = Ask("/scores/list", {{"board", 1}, {"after", 0}, {"count", 200}}, tokens[0]).Read();
        ASSERT_EQ(all["total"], expected.size());
        ASSERT_EQ(all["entries"].size(), expected.size());
        int rank = 0;
        for (const auto& [place, details] : expected) {
            const Json& entry = all["entries"][rank++];
            EXPECT_EQ(entry["rank"], rank);
            EXPECT_EQ(entry["player"], place.second);
            EXPECT_EQ(entry["details"], details);
            EXPECT_EQ(Ask("/scores/rank", {{"board", 1}}, tokens[place.second - 1]).Read(), rank);
        }
        const Json part = Ask("/scores/list", {{"board", 1}, {"after", 2}, {"count", 2}}, tokens[0]).Read();
        EXPECT_EQ(part["entries"], Json({all["entries"][2], all["entries"][3]}));
        EXPECT_EQ(Ask("/scores/list", {{"board", 1}, {"after", rank}, {"count", 2}}, tokens[0]).Read()["entries"], Json::array());
    }
};

TEST_F(BoardsTest, AreInOrder) {
    std::vector<std::string> tokens;
    for (int player = 1; player <= 6; ++player)
        tokens.push_back(Join(std::to_string(player) + "@example.org"));
    EXPECT_EQ(Ask("/scores/rank", {{"board", 1}}, tokens[0]).status, 404);

    std::mt19937 random(1);
    std::map<std::pair<int, int>, std::string> expected; // by descending score, then the older account
    for (int n = 0; n < 60; ++n) {
        // The first six turns go to players 1 to 6, so the board is full at the first comparison.
        // Scores run from -3 to 3, few enough for frequent ties.
        const int player = n < 6 ? n + 1 : 1 + static_cast<int>(random() % 6), score = static_cast<int>(random() % 7) - 3;
        // A later submission counts even when it is lower. The score is part of the key, so
        // without this the player would stand in the model twice.
        std::erase_if(expected, [&](const auto& entry) { return entry.first.second == player; });
        expected[{-score, player}] = std::to_string(n);
        const Json sent = {{"board", 1}, {"score", score}, {"details", std::to_string(n)}};
        ASSERT_EQ(Ask("/scores/submit", sent, tokens[player - 1]).status, 200);
        // The opposite score would upset the order of board 1 if the two boards were mixed.
        ASSERT_EQ(Ask("/scores/submit", {{"board", 2}, {"score", -score}, {"details", ""}}, tokens[player - 1]).status, 200);
        if (n % 10 == 9)
            ExpectOrder(tokens, expected);
    }

    // The operator's program runs beside the service.
    const auto block = [&](const char* status) { Service(options).WriteStorage("3@example.org", {{"TestStatus", status}}); };
    const auto third = std::ranges::find(expected, 3, [](const auto& entry) { return entry.first.second; });
    // Copied before the erase ends the iterator, to be put back for the unblocked account.
    const auto score = *third;
    expected.erase(third);
    block("true");
    ExpectOrder(tokens, expected);
    for (const int board : {1, 2})
        EXPECT_EQ(Ask("/scores/rank", {{"board", board}}, tokens[2]).status, 404);
    Restart();
    ExpectOrder(tokens, expected);
    expected.insert(score);
    block("false");
    ExpectOrder(tokens, expected);
    Restart();
    ExpectOrder(tokens, expected);
}
