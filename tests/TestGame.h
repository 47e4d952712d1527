#pragma once

#include "Game.h"

#include <gtest/gtest.h>

#include <map>

// A data folder in memory that can also fail.
class MemoryFiles : public Files {
public:
    std::optional<std::string> Read(const std::string& name) override;
    void Write(const std::string& name, std::string_view text) override;
    bool Exists(const std::string& name) override;
    void Remove(const std::string& name) override;
    void Rename(const std::string& name, const std::string& newName) override;

    std::map<std::string, std::string> files;
    int writes = 0;
    bool full = false, readOnly = false, noRenaming = false, closed = false;
    std::map<std::string, int> failingReads; // how many more, by file

private:
    void Look(const std::string& name) const;
    void Change(const std::string& name) const;
};

// The machine that a test's games run on, one after the other.
struct TestMachine {
    TestMachine();
    ~TestMachine();

    Platform platform();

    MemoryFiles files;
    DateTime now{800'000 * DateTime::day + 18 * 3600 * DateTime::second};
    std::vector<std::pair<std::string, std::shared_ptr<WebReply>>> requests;
    std::function<std::shared_ptr<ServiceReply>(const ServiceRequest&)> service; // at first nobody answers
    std::vector<std::string> log;
};

// A text as it stands, and the items of a list with spaces between them: "1 3 6".
std::string InWords(const Value& value);

// What a failed expectation shows of it.
void PrintTo(const Value& value, std::ostream* out);

// The first ships, as if the player had built them in this loop.
void BuildShips(MasterManager& MM, int last);

// A game as a player has it after pressing start for the first time.
class GameTest : public testing::Test {
protected:
    GameTest();
    ~GameTest() override;

    // Time passes, for the game and for the machine, in frames of a thirtieth of a second.
    void Play(double seconds);

    // A new game's first frames begin its first day, which pays a chest of each kind. No time passes.
    void BeginTheFirstDay();

    std::string Text(const std::string& name) const;
    bool Flag(const std::string& name) const;

    TestMachine machine;
    Game game{machine.platform()};
    MasterManager& MM = game.state;
};
