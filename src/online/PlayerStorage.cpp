#include "online/PlayerStorage.h"

#include "Game.h"
#include "online/ScoreDetails.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace {

constexpr char TrackerGameVersion[] = "1.0";
constexpr double writeBackSeconds = 2, retrySeconds = 60;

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

// All four entries make one.
std::optional<PlayerStorage::Grant> PlayerStorage::ReadGrant(const std::vector<StorageEntry>& entries) {
    Grant grant;
    int found = 0;
    for (const auto& [key, value, change] : entries) {
        if (key == "Test1Diamonds")
            grant.diamonds = Granted<int>(value);
        else if (key == "Test1Tokens")
            grant.tokens = Granted<float>(value);
        else if (key == "Test1Quorbs")
            grant.quorbs = Granted<double>(value);
        else if (key == "Test1Username")
            grant.name = value;
        else
            continue;
        ++found;
        grant.change = std::max(grant.change, change);
    }
    return found == 4 ? std::optional(grant) : std::nullopt;
}

// The same grant is paid once, even if the service could not be told of it.
Routine PlayerStorage::GetPlayerStorage() {
    const auto storage = game.backEnd.ReadStorage();
    co_await storage.reply->done;
    const auto entries = storage.Read();
    if (!entries)
        co_return;
    if (const auto grant = ReadGrant(*entries)) {
        seen = grant->change;
        if (grant->change != game.backEnd.Stored().paidGrant)
            Pay(*grant);
    }
    UploadDelayer();
}

void PlayerStorage::Pay(const Grant& grant) {
    game.wallet.Credit(Gain::Diamonds, grant.diamonds);
    game.wallet.Credit(Gain::Tokens, grant.tokens);
    MM.Quorbs += grant.quorbs;
    MM.QuorbsAllTime += grant.quorbs;
    MM.UsernameLoad = grant.name;
    if (!grant.name.empty())
        SetGrantedName();
    game.saveSystem.SaveGame();

    BackEnd::Remembered now = game.backEnd.Stored();
    now.paidGrant = grant.change;
    game.backEnd.Remember(now);
}

Routine PlayerStorage::SetGrantedName() {
    const std::string name = MM.UsernameLoad;
    const auto taken = game.backEnd.SetName(name);
    co_await taken.reply->done;
    if (!taken.Good())
        co_return;
    MM.Username = name;
    MM.UsernameLoad.clear();
}

// Until the service knows that the grant has been paid.
Routine PlayerStorage::UploadDelayer() {
    co_await writeBackSeconds;
    const std::string session = game.backEnd.Stored().token;
    while (session == game.backEnd.Stored().token) {
        const auto written = CreateOrUpdateKeyValue();
        co_await written.reply->done;
        if (written.Good())
            co_return;
        co_await retrySeconds;
    }
}

// Records

// A grant that has come since the last look stays.
Answer<NoContent> PlayerStorage::CreateOrUpdateKeyValue() {
    return game.backEnd.WriteStorage({
        {.key = "Test1Diamonds", .value = "0", .seen = seen},
        {.key = "Test1Quorbs", .value = "0", .seen = seen},
        {.key = "Test1Username", .value = MM.UsernameLoad, .seen = seen},
        {.key = "Test1Tokens", .value = "0", .seen = seen},
        {.key = "Test1GameData", .value = MakeDataString()},
    });
}

void PlayerStorage::UpdateGameData() {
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
    return "Version: " + std::string(TrackerGameVersion) + ", DiamondsAllTime: " + std::to_string(MM.DiamondsAllTime) +
           ", Claims: " + std::to_string(MM.Claim) + ", AllTimeOfflineSeconds: " + Decimal(MM.AllTimeOfflineSeconds);
}

std::string PlayerStorage::MakeDateDataString() const {
    return "AdResetTime: " + Short(MM.AdCountersResetTime) + ". DailyResetTime: " + Short(MM.DailyResetTime);
}
