// Prints how fast the service answers with 100,000 players on its boards, and how many whole backups it takes a second. Over
// HTTP on this machine; ends within a minute.

#include "Passwords.h"
#include "Server.h"
#include "service/Wire.h"

#include <sys/resource.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cstdio>
#include <ctime>
#include <filesystem>

namespace {

using Clock = std::chrono::steady_clock;
using Json = nlohmann::json;

constexpr int players = 100'000, savers = 2'000; // the others are only on the boards
constexpr int boards[] = {9478, 9479, 9480, 9844, 12283, 12103, 12893};
constexpr int saveSize = 100'000; // after months
constexpr int devices = 40, connectionsEach = 6, leftOpen = 5'000;
constexpr int usualRate = 200; // backups a second: more than 100,000 players send who save every ten minutes
constexpr std::chrono::seconds each(8);

std::string Token(int player) {
    return "token of " + std::to_string(player);
}

// As if all had played for months. The last player is the last on each board.
void Fill(const std::string& folder) {
    Service({.folder = folder}).Open();
    Database(folder + "/service.db", "").Write([](Connection& db) {
        for (std::int64_t player = 1; player <= players; ++player) {
            const std::string name = "Player " + std::to_string(player);
            db("INSERT INTO accounts VALUES (?, ?, '', ?)", player, name, name);
            for (const std::int64_t board : boards)
                db("INSERT INTO scores VALUES (?, ?, ?, '12.34e567/890')", player, board,
                   player == players ? 0 : -1 - player * 7'919 % 1'000'003);
        }
        for (int player = players - savers + 1; player <= players; ++player) {
            db("INSERT INTO sessions VALUES (?, ?, ?)", TokenHash(Token(player)), std::int64_t(player),
               std::int64_t(std::time(nullptr) + 180 * 86'400));
            db("INSERT INTO files VALUES (?, ?, 'DATA.text', 'save', ?)", std::int64_t(player), std::int64_t(player),
               std::string(saveSize, 'a'));
        }
    });
}

// The requests of one backup. Those between the first and the last are sent at once, over as many connections as the game's
// client opens.
bool BackUp(std::vector<std::unique_ptr<Wire>>& wires, int player) {
    static std::atomic<int> count = 0;
    const Json entry = {{"key", "ScoreDetails"}, {"value", std::string(600, 'a')}, {"public", true}};
    std::vector<std::pair<const char*, Json>> asked = {{"/storage/write", Json::array({entry})},
                                                       {"/storage/write", Json::array({entry})}};
    for (const int board : boards)
        asked.push_back(
            {"/scores/submit", {{"board", board}, {"score", player == players ? 0 : ++count}, {"details", "1.23e456/789"}}});
    asked.push_back(
        {"/files/upload",
         {{"name", "DATA.text"}, {"purpose", "save"}, {"content", std::string(saveSize, static_cast<char>('a' + count % 26))}}});

    const Json older = wires[0]->Ask("/files/list", Json::object(), Token(player)).Json();
    bool good = older.size() == 1;
    for (std::size_t at = 0; at < asked.size() + wires.size(); ++at) {
        Wire& wire = *wires[at % wires.size()];
        if (at >= wires.size())
            good &= wire.Receive().status == 200;
        if (at < asked.size())
            wire.Send(Wire::Post(asked[at].first, asked[at].second.dump(), Token(player)));
    }
    for (const Json& file : older)
        good &= wires[0]->Ask("/files/delete", {{"id", file["id"]}}, Token(player)).status == 200;
    return good;
}

// Each device waits for its turn, or, with no rate given, for nothing but the answers.
void PrintBackups(int port, int rate = 0) {
    std::atomic<int> done = 0, failed = 0;
    const auto begun = Clock::now();
    std::vector<std::jthread> threads;
    for (int device = 0; device < devices; ++device)
        threads.emplace_back([&, device] {
            std::deque<std::vector<std::unique_ptr<Wire>>> left; // which the service closes in time
            for (int round = 0; Clock::now() < begun + each; ++round) {
                const int nth = round * devices + device, player = players - nth % savers;
                if (rate > 0)
                    std::this_thread::sleep_until(begun + std::chrono::microseconds(1'000'000LL * nth / rate));
                auto& wires = left.emplace_back();
                for (int n = 0; n < connectionsEach; ++n)
                    wires.push_back(std::make_unique<Wire>(port));
                ++(BackUp(wires, player) ? done : failed);
                if (left.size() > leftOpen / connectionsEach / devices)
                    left.pop_front();
            }
        });
    threads.clear();
    std::printf("%-38s %8.0f a second, %d failed\n", rate > 0 ? "backups meanwhile" : "backups, as many as it takes",
                done / std::chrono::duration<double>(Clock::now() - begun).count(), failed.load());
}

void PrintBoards(int port, const char* when) {
    const struct {
        const char *what, *path;
        Json asked;
    } rows[] = {
        {"rank of the last player", "/scores/rank", {{"board", boards[0]}}},
        {"the 50 around him", "/scores/list", {{"board", boards[0]}, {"count", 50}, {"after", players - 25}}},
        {"the top 200", "/scores/list", {{"board", boards[0]}, {"count", 200}, {"after", 0}}},
    };
    std::vector<double> times[std::size(rows)];
    Wire wire(port);
    for (const auto end = Clock::now() + each - std::chrono::seconds(1); Clock::now() < end;)
        for (std::size_t row = 0; row < std::size(rows); ++row) {
            const auto start = Clock::now();
            if (wire.Ask(rows[row].path, rows[row].asked, Token(players)).status != 200)
                throw std::runtime_error(std::string("no answer: ") + rows[row].what);
            times[row].push_back(std::chrono::duration<double, std::milli>(Clock::now() - start).count());
        }
    for (std::size_t row = 0; row < std::size(rows); ++row) {
        std::ranges::sort(times[row]);
        const auto part = [&](double share) { return times[row][static_cast<std::size_t>(share * (times[row].size() - 1))]; };
        std::printf("%-24s %-13s %8.1f ms, 99%% under %.1f ms, all under %.1f ms\n", rows[row].what, when, part(0.5), part(0.99),
                    part(1));
    }
}

}

int main() {
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);

    std::string folder = (std::filesystem::temp_directory_path() / "serviceBenchmark-XXXXXX").string();
    if (!mkdtemp(folder.data()))
        return 1;
    {
        Fill(folder);
        Service service({.folder = folder, .log = [](const std::string& line) { std::printf("%s\n", line.c_str()); }});
        service.Open();
        const Server server(service,
                            {.movers = std::thread::hardware_concurrency(), .connections = 15'000, .connectionsEach = 15'000});
        PrintBoards(server.Port(), "alone");
        {
            const std::jthread backups([&] { PrintBackups(server.Port(), usualRate); });
            PrintBoards(server.Port(), "with backups");
        }
        PrintBackups(server.Port());
    }
    std::filesystem::remove_all(folder);
}
