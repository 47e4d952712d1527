#include "TestGame.h"

#include "ui/Converter.h"

#include <system_error>

namespace {

[[noreturn]] void Fail(std::errc why, const std::string& name) {
    throw std::system_error(std::make_error_code(why), name);
}

}

std::optional<std::string> MemoryFiles::Read(const std::string& name) {
    Look(name);
    if (failingReads[name] > 0) {
        --failingReads[name];
        Fail(std::errc::io_error, name);
    }
    const auto file = files.find(name);
    return file == files.end() ? std::nullopt : std::optional(file->second);
}

void MemoryFiles::Write(const std::string& name, std::string_view text) {
    if (full)
        Fail(std::errc::no_space_on_device, name);
    Change(name);
    files[name] = text;
    ++writes;
}

bool MemoryFiles::Exists(const std::string& name) {
    Look(name);
    return files.contains(name);
}

void MemoryFiles::Remove(const std::string& name) {
    if (files.contains(name))
        Change(name);
    files.erase(name);
}

void MemoryFiles::Rename(const std::string& name, const std::string& newName) {
    Change(name);
    if (noRenaming)
        Fail(std::errc::operation_not_permitted, name);
    files[newName] = files.at(name);
    files.erase(name);
}

void MemoryFiles::Look(const std::string& name) const {
    if (closed)
        Fail(std::errc::permission_denied, name);
}

void MemoryFiles::Change(const std::string& name) const {
    Look(name);
    if (readOnly)
        Fail(std::errc::read_only_file_system, name);
}

TestMachine::TestMachine()
    : service([](const auto&) { return std::make_shared<ServiceReply>(ServiceReply{.done = true, .text = {}}); }) {}

TestMachine::~TestMachine() = default;

Platform TestMachine::platform() {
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

GameTest::GameTest() {
    game.Start();
    MM.PrivacyPolicyAccepted = MM.TutorialDisabled = MM.IntroductionTutorialFinished = MM.ShipIntroDone = true;
    game.Tap("StartGameSetter.StartButton");
    game.events.Take();
}

GameTest::~GameTest() = default;

void GameTest::Play(double seconds) {
    for (int frame = 0; frame < seconds * 30; ++frame) {
        machine.now.steps += DateTime::second / 30;
        game.Frame(1 / 30.0);
    }
}

void GameTest::BeginTheFirstDay() {
    for (int frame = 0; frame < 2; ++frame)
        game.Frame(0);
    game.events.Take();
}

std::string InWords(const Value& value) {
    std::string words;
    const auto add = [&](const std::string& word) { words += (words.empty() ? "" : " ") + word; };
    if (const auto* text = std::get_if<std::string>(&value))
        add(*text);
    else if (const auto* number = std::get_if<double>(&value))
        add(Plain(*number));
    else if (const auto* list = std::get_if<Value::List>(&value))
        for (const Value& item : *list)
            add(InWords(item));
    else if (const auto* record = std::get_if<Value::Record>(&value))
        for (const auto& [name, part] : *record)
            add(name + ":" + InWords(part));
    else
        throw std::invalid_argument("a yes or no has no words");
    return words;
}

void PrintTo(const Value& value, std::ostream* out) {
    *out << testing::PrintToString(static_cast<const Value::variant&>(value));
}

void BuildShips(MasterManager& MM, int last) {
    for (int ship = 1; ship <= last; ++ship)
        MM.ShipUnlocked[ship] = MM.ShipFirstUnlockStat[ship] = true;
}

std::string GameTest::Text(const std::string& name) const {
    return InWords(game.Read(name));
}

bool GameTest::Flag(const std::string& name) const {
    return std::get<bool>(game.Read(name));
}
