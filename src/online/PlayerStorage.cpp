#include "online/PlayerStorage.h"

#include "Game.h"
#include "online/ScoreDetails.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <fmt/core.h>
#include <utility>

namespace {

constexpr char TrackerGameVersion[] = "1.0";
constexpr double writeBackSeconds = 2;

// What is no number of its kind, or below 0, grants nothing.
template <class T>
T Granted(const std::string& text) {
    T number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    const bool good = error == std::errc() && end == text.data() + text.size() && std::isfinite(double(number)) && number > 0;
    return good ? number : T{};
}

std::string Decimal(double number) {
    char text[32];
    return {text, std::to_chars(text, std::end(text), number, std::chars_format::general, 15).ptr};
}

std::string Short(DateTime moment) {
    return moment.DateText() + " : " + moment.TimeText().substr(0, 5);
}

}

bool PlayerStorage::IsBlocked(const std::vector<StorageEntry>& entries) {
    return std::ranges::any_of(entries, [](const StorageEntry& entry) {
        std::string value = entry.value;
        std::ranges::transform(value, value.begin(), [](char c) { return c >= 'A' && c <= 'Z' ? char(c + 32) : c; });
        return entry.key == "TestStatus" && value == "true";
    });
}

// Grants

// All four entries make one. What this game has been paid already doesn't count.
PlayerStorage::Grant PlayerStorage::ReadGrant(const std::vector<StorageEntry>& entries) const {
    Grant grant;
    int found = 0;
    for (const auto& [key, value, change] : entries) {
        const std::string text = change > game.backEnd.Stored().paidGrant ? value : "";
        if (key == "Test1Diamonds")
            grant.diamonds = Granted<int>(text);
        else if (key == "Test1Tokens")
            grant.tokens = Granted<float>(text);
        else if (key == "Test1Quorbs")
            grant.quorbs = Granted<double>(text);
        else if (key == "Test1Username")
            grant.name = value;
        else
            continue;
        ++found;
        grant.change = std::max(grant.change, change);
    }
    return found == 4 ? grant : Grant();
}

// The game that has just come from the cloud holds no grant that the service still offers.
Routine PlayerStorage::GetPlayerStorage() {
    RememberPaid(0);
    const std::string session = game.backEnd.Stored().token;
    const auto storage = game.backEnd.ReadStorage();
    co_await storage.reply->done;
    while (MM.OfflineLoading) { // nothing could be saved
        co_await nextFrame;
    }
    if (session != game.backEnd.Stored().token)
        co_return;
    const auto entries = storage.Read();
    if (!entries) {
        game.platform.log("Did not load cloud!");
        game.events.Tell("No gifts could be fetched. If one waits for you, it comes with your next load from the cloud.", 8);
        co_return;
    }
    const Grant grant = ReadGrant(*entries);
    if (grant.diamonds > 0 || grant.tokens > 0 || grant.quorbs > 0)
        Pay(grant);
    if (!grant.name.empty())
        SetGrantedName(grant);
    UploadDelayer();
}

void PlayerStorage::Pay(const Grant& grant) {
    if (grant.tokens > 0)
        game.wallet.Reward(Gain::Tokens, grant.tokens);
    if (grant.diamonds > 0)
        game.wallet.Reward(Gain::Diamonds, grant.diamonds);
    MM.Quorbs += grant.quorbs;
    MM.QuorbsEarned[AllTime] += grant.quorbs;
    game.saveSystem.SaveGame();
    RememberPaid(grant.change);
}

void PlayerStorage::RememberPaid(std::int64_t change) {
    BackEnd::Remembered now = game.backEnd.Stored();
    if (std::exchange(now.paidGrant, change) != change)
        game.backEnd.Remember(now);
}

// Until the service takes it, the name stays granted.
Routine PlayerStorage::SetGrantedName(Grant grant) {
    const auto taken = game.backEnd.SetName(grant.name);
    co_await taken.reply->done;
    if (!taken.Good()) {
        game.platform.log("Error setting player name");
        co_return;
    }
    MM.Username = grant.name;
    game.backEnd.WriteStorage({{.key = "Test1Username", .value = "", .seen = grant.change}});
}

// The service forgets a grant in the moment in which it gets a copy of the game that holds it: so whatever fails, and whichever
// copy is loaded next, the grant is there once. If this copy doesn't arrive, the next will.
Routine PlayerStorage::UploadDelayer() {
    co_await writeBackSeconds;
    CreateOrUpdateKeyValue();
    if (game.backEnd.Stored().paidGrant != 0)
        game.cloudSave.BackUp();
}

std::vector<BackEnd::NewEntry> PlayerStorage::PaidGrant() const {
    const std::int64_t paid = game.backEnd.Stored().paidGrant;
    if (paid == 0)
        return {};
    return {
        {.key = "Test1Diamonds", .value = "0", .seen = paid},
        {.key = "Test1Tokens", .value = "0", .seen = paid},
        {.key = "Test1Quorbs", .value = "0", .seen = paid},
    };
}

// Records

// What the operator has granted stays.
Answer<NoContent> PlayerStorage::CreateOrUpdateKeyValue() {
    return game.backEnd.WriteStorage({
        {.key = "Test1Diamonds", .value = "0", .seen = 0},
        {.key = "Test1Quorbs", .value = "0", .seen = 0},
        {.key = "Test1Username", .value = "", .seen = 0},
        {.key = "Test1Tokens", .value = "0", .seen = 0},
        {.key = "Test1GameData", .value = MakeDataString()},
    });
}

void PlayerStorage::CreateOrUpdateGameData() {
    game.backEnd.WriteStorage({{.key = "Test1GameData", .value = MakeDataString()}});
}

void PlayerStorage::CreateOrUpdateGameValues() {
    game.backEnd.WriteStorage({
        {.key = "Test1GameData", .value = MakeDataString()},
        {.key = "Test1DateData", .value = MakeDateDataString()},
        {.key = "ScoreDetails", .value = CreateScoreDetails(game), .isPublic = true},
    });
}

std::string PlayerStorage::MakeDataString() const {
    return fmt::format("Version: {}, DiamondsAllTime: {}, Claims: {}, AllTimeOfflineSeconds: {}", TrackerGameVersion,
                       MM.DiamondsAllTime, MM.Claim, Decimal(MM.AllTimeOfflineSeconds));
}

std::string PlayerStorage::MakeDateDataString() const {
    return fmt::format("AdResetTime: {}. DailyResetTime: {}", Short(MM.AdCountersResetTime), Short(MM.DailyResetTime));
}
