#include "online/ScoreDetails.h"

#include "Game.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <numeric>

namespace {

using OrderedJson = nlohmann::ordered_json;

// Each field under its own name, in the order of the record.
void ForEachField(auto& record, const auto& visit) {
    visit("PlayerName", record.PlayerName);
    visit("QuorbsAllTime", record.QuorbsAllTime);
    visit("PlayerLevel", record.PlayerLevel);
    visit("MPAllTime", record.MPAllTime);
    visit("LoopModLevels", record.LoopModLevels);
    visit("LoopResets", record.LoopResets);
    visit("ShardsAllTime", record.ShardsAllTime);
    visit("MilestoneLevels", record.MilestoneLevels);
    visit("RPAllTime", record.RPAllTime);
    visit("ResearchLevels", record.ResearchLevels);
    visit("APAllTime", record.APAllTime);
    visit("GearLevels", record.GearLevels);
    visit("Projects", record.Projects);
    visit("TokenLevels", record.TokenLevels);
    visit("LP1", record.LP1);
    visit("LP2", record.LP2);
    visit("LP3", record.LP3);
    visit("FirstTimeOpened", record.FirstTimeOpened);
    visit("ActivePlaytime", record.ActivePlaytime);
}

void Put(OrderedJson& json, const auto& value) {
    json = value;
}
void Put(OrderedJson& json, const BigDouble& value) {
    const auto [mantissa, exponent] = value.ToParts();
    json = {{"mantissa", static_cast<double>(mantissa)}, {"exponent", exponent}};
}

void Get(const OrderedJson& json, std::string& value) {
    json.get_to(value);
}
void Get(const OrderedJson& json, double& value) {
    json.get_to(value);
}
void Get(const OrderedJson& json, int& value) {
    value = Saturated(json.get<double>());
}
void Get(const OrderedJson& json, BigDouble& value) {
    const double exponent = std::clamp(json.at("exponent").get<double>(), -1e18, 1e18);
    value = BigDouble::FromParts(json.at("mantissa").get<double>(), static_cast<std::int64_t>(exponent));
}

}

std::string CreateScoreDetails(const Game& game) {
    const MasterManager& MM = game.state;
    const LeaderboardDetails details{
        .PlayerName = MM.Username,
        .QuorbsAllTime = MM.QuorbsEarned[AllTime],
        .PlayerLevel = MM.PlayerLevel,
        .MPAllTime = MM.ModPointsEarned[AllTime],
        .LoopModLevels = double(game.loopModifiers.LoopModLevelsCount()),
        .LoopResets = MM.LoopResetsPerformedAllTime,
        .ShardsAllTime = MM.ShardsEarned[AllTime],
        .MilestoneLevels = game.shardUpgrades.TotalMilestoneLevels(),
        .RPAllTime = MM.ResearchPointsEarned[AllTime],
        .ResearchLevels = game.researchUpgrades.TotalResearchLevels(),
        .APAllTime = MM.AcademyPointsEarned[AllTime],
        .GearLevels = game.gear.TotalGearLevels(),
        .Projects = std::accumulate(&MM.ProjectLevel[1], &MM.ProjectLevel[6] + 1, 0),
        .TokenLevels = game.tokenShop.TotalTokenLevels(),
        .LP1 = MM.LPBonusLevel[1],
        .LP2 = MM.LPBonusLevel[2],
        .LP3 = MM.LPBonusLevel[3],
        .FirstTimeOpened = MM.FirstTimeOpened,
        .ActivePlaytime = MM.PlayTimeInSeconds,
    };
    OrderedJson json;
    ForEachField(details, [&](const char* name, const auto& value) { Put(json[name], value); });
    return json.dump(-1, ' ', false, OrderedJson::error_handler_t::replace);
}

std::optional<LeaderboardDetails> ReadScoreDetails(const std::string& text) {
    try {
        const OrderedJson json = OrderedJson::parse(text);
        LeaderboardDetails details;
        ForEachField(details, [&](const char* name, auto& value) { Get(json.at(name), value); });
        return details;
    } catch (const std::exception&) {
        return {};
    }
}
