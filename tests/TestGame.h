#pragma once

#include "Game.h"

#include <gtest/gtest.h>

#include <map>
#include <system_error>

// A data folder in memory that can also fail.
class MemoryFiles : public Files {
public:
    std::optional<std::string> Read(const std::string& name) override {
        Look(name);
        if (failingReads[name] > 0) {
            --failingReads[name];
            throw std::system_error(std::make_error_code(std::errc::io_error), name);
        }
        const auto file = files.find(name);
        return file == files.end() ? std::nullopt : std::optional(file->second);
    }
    void Write(const std::string& name, std::string_view text) override {
        if (full)
            throw std::system_error(std::make_error_code(std::errc::no_space_on_device), name);
        Change(name);
        files[name] = text;
        ++writes;
    }
    bool Exists(const std::string& name) override {
        Look(name);
        return files.contains(name);
    }
    void Remove(const std::string& name) override {
        if (files.contains(name))
            Change(name);
        files.erase(name);
    }
    void Rename(const std::string& name, const std::string& newName) override {
        Change(name);
        if (noRenaming)
            throw std::system_error(std::make_error_code(std::errc::operation_not_permitted), name);
        files[newName] = files.at(name);
        files.erase(name);
    }

    std::map<std::string, std::string> files;
    int writes = 0;
    bool full = false, readOnly = false, noRenaming = false, closed = false;
    std::map<std::string, int> failingReads; // how many more, by file

private:
    void Look(const std::string& name) const {
        if (closed)
            throw std::system_error(std::make_error_code(std::errc::permission_denied), name);
    }
    void Change(const std::string& name) const {
        Look(name);
        if (readOnly)
            throw std::system_error(std::make_error_code(std::errc::read_only_file_system), name);
    }
};

// The machine that a test's games run on, one after the other.
struct TestMachine {
    Platform platform() {
        return {
            .files = files,
            .localTime = [this] { return now; },
            .universalTime = [this] { return now; },
            .get =
                [this](const std::string& address) {
                    requests.push_back({address, std::make_shared<WebReply>()});
                    return requests.back().second;
                },
            .askService = [this](const ServiceRequest& request) { return service(request); },
            .openLink = [this](const std::string& address) { log.push_back("opened " + address); },
            .quit = [this] { log.push_back("quit"); },
            .log = [this](const std::string& line) { log.push_back(line); },
        };
    }

    MemoryFiles files;
    DateTime now{800'000 * DateTime::day + 18 * 3600 * DateTime::second};
    std::vector<std::pair<std::string, std::shared_ptr<WebReply>>> requests;
    std::function<std::shared_ptr<ServiceReply>(const ServiceRequest&)> service = [](const auto&) {
        return std::make_shared<ServiceReply>(ServiceReply{.done = true, .text = {}}); // nobody answers
    };
    std::vector<std::string> log;
};

// A game as a player has it after pressing start for the first time.
class GameTest : public testing::Test {
protected:
    GameTest() {
        game.Start();
        MM.PrivacyPolicyAccepted = MM.TutorialDisabled = MM.IntroductionTutorialFinished = MM.ShipIntroDone = true;
        game.Tap("StartGameSetter.StartButton");
        game.events.Take();
    }

    // Time passes, for the game and for the machine, in frames of a thirtieth of a second.
    void Play(double seconds) {
        for (int frame = 0; frame < seconds * 30; ++frame) {
            machine.now.steps += DateTime::second / 30;
            game.Frame(1 / 30.0);
        }
    }

    // A new game's first frames begin its first day, which pays a chest of each kind. No time passes.
    void BeginTheFirstDay() {
        for (int frame = 0; frame < 2; ++frame)
            game.Frame(0);
        game.events.Take();
    }

    std::string Text(const std::string& name) const { return std::get<std::string>(game.Read(name)); }
    bool Flag(const std::string& name) const { return std::get<bool>(game.Read(name)); }

    TestMachine machine;
    Game game{machine.platform()};
    MasterManager& MM = game.state;
};
