#include "player/Offers.h"

#include <algorithm>
#include <charconv>

bool Shows(const Game& game, const std::string& reading) {
    const Value value = game.Read(reading);
    if (const auto* text = std::get_if<std::string>(&value))
        return !text->empty();
    if (const auto* number = std::get_if<double>(&value))
        return *number > 0;
    return std::get<bool>(value);
}

BigDouble ReadNumber(std::string_view text) {
    if (const auto slash = text.find(" / "); slash != text.npos && text.find_first_of("0123456789", slash) != text.npos)
        text.remove_prefix(slash + 3);
    double number = 0;
    const auto [rest, error] = std::from_chars(text.data(), text.data() + text.size(), number, std::chars_format::fixed);
    if (error != std::errc())
        return 0;
    text.remove_prefix(static_cast<std::size_t>(rest - text.data()));
    const std::string_view suffix = text.substr(0, text.find(' '));

    if (suffix.starts_with('e')) {
        int exponent = 0;
        std::from_chars(suffix.data() + 1, suffix.data() + suffix.size(), exponent);
        return number * Pow(10, exponent);
    }
    constexpr std::string_view thousands[] = {"", "k", "m", "b", "t", "qa", "qu", "sx", "sp", "o", "n", "d"};
    return number * Pow(1000, static_cast<double>(std::find(std::begin(thousands), std::end(thousands), suffix) - thousands));
}

BigDouble ReadNumber(const Game& game, const std::string& reading) {
    return ReadNumber(std::get<std::string>(game.Read(reading)));
}

bool Offer::Open(const Game& game) const {
    return std::none_of(behind.begin(), behind.end(), [&](const std::string& cover) { return Shows(game, cover); }) &&
           (place.empty() || Shows(game, place));
}

bool Offer::Lit(const Game& game) const {
    return Shows(game, button);
}

BigDouble Offer::Price(const Game& game) const {
    return price.empty() ? 0 : ReadNumber(game, price);
}

std::vector<Offer> AllOffers() {
    std::vector<Offer> offers;
    const auto numbered = [](const char* pattern, int number) { return FillPattern(pattern, std::to_string(number)); };

    for (int mark = 1; mark <= markCount; ++mark) {
        const auto name = [&](const char* pattern) { return numbered(pattern, mark); };
        offers.push_back({.name = name("opening MK{}"),
                          .behind = {name("UnlockHandler.MK{}LoopOverlay")},
                          .place = name("UnlockHandler.MK{}Overlay"),
                          .price = name("TextHandler.MK{}UnlockCostText"),
                          .button = name("ButtonRecoloring.MK{}UnlockRecolor"),
                          .tap = name("UnlockHandler.UnlockMK{}"),
                          .opens = true});
        offers.push_back({.name = name("MK{}"),
                          .behind = {name("UnlockHandler.MK{}Overlay")},
                          .price = name("TextHandler.MK{}CostText"),
                          .button = name("ButtonRecoloring.MK{}GenRecolor"),
                          .tap = name("GeneratorManager.BuyMK{}"),
                          .hold = name("GeneratorManager.StartMK{}Hold")});
    }

    for (int upgrade = 1; upgrade <= techUpgradeCount; ++upgrade) {
        const auto name = [&](const char* pattern) { return numbered(pattern, upgrade); };
        const int mark = (upgrade + 1) / 2;
        offers.push_back({.name = numbered(upgrade % 2 ? "MK{} hardware" : "MK{} software", mark),
                          .behind = {"UnlockHandler.TechUpgradesOverlay", numbered("UnlockHandler.MK{}TechUpgradeOverlay", mark)},
                          .price = name("TextHandler.TU{}CostText"),
                          .button = name("ButtonRecoloring.TU{}Recolor"),
                          .tap = name("TechUpgrades.BuyTU{}"),
                          .hold = name("TechUpgrades.StartTU{}Hold")});
    }

    // clang-format off
    const std::pair<const char*, const char*> pointBonuses[] = {
        {"Quorb", "UnlockHandler.LPQuorbOverlay"}, {"Mod", "UnlockHandler.LPModOverlay"}, {"Shard", "UnlockHandler.LPShardOverlay"}};
    for (const auto& [bonus, lock] : pointBonuses)
        offers.push_back({.name = FillPattern("level point for {}s", bonus),
                          .behind = {"UnlockHandler.PlayerMenuOverlay", lock},
                          .button = "PlayerManager.LevelPointNotificationIcon",
                          .tap = FillPattern("PlayerManager.BuyLP{}Upgrade", bonus)});

    const char* trees[] = {"Gen", "Tech", "Loop", "Auto", "Shard", "Research", "Academy"};
    for (int ship = 1; ship <= shipCount; ++ship) {
        const auto name = [&](const char* pattern) { return numbered(pattern, ship); };
        const std::string unbuilt = name("FleetManager.Ship{}ConstructionOverlay");
        offers.push_back({.name = name("ship {}"),
                          .behind = {"UnlockHandler.FleetButtonOverlay"},
                          .place = unbuilt,
                          .price = name("TextHandler.Ship{}UnlockCostText"),
                          .button = name("ButtonRecoloring.Ship{}UnlockRecolor"),
                          .tap = name("FleetManager.UnlockShip{}"),
                          .opens = true});
        if (ship > treeCount)
            break;
        offers.push_back({.name = name("ship {} crew"),
                          .behind = {unbuilt},
                          .price = name("TextHandler.Ship{}CrewCostText"),
                          .button = name("ButtonRecoloring.Ship{}CrewRecolor"),
                          .tap = name("FleetManager.BuyShip{}Crew"),
                          .hold = name("FleetManager.StartCrew{}Hold")});
        if (ship == 1)
            offers.back().behind.push_back("UnlockHandler.Ship1CrewMK1Button");
        offers.push_back({.name = name("ship {} evolution"),
                          .behind = {unbuilt},
                          .price = name("TextHandler.Ship{}EvoQuorbReqText"),
                          .button = name("FleetManager.Ship{}CanEvolve"),
                          .tap = name("FleetManager.Ship{}EvoleShip")});
        for (int install = 1; install <= installCount; ++install) {
            const auto part = [&](const char* pattern) { return FillPattern(pattern, std::to_string(install), trees[ship - 1]); };
            offers.push_back({.name = numbered("ship {} install ", ship) + std::to_string(install),
                              .behind = {unbuilt, part("FleetManager.RU{1}{2}RequirementOverlay")},
                              .button = part("ButtonRecoloring.RU{1}{2}BuyRecolor"),
                              .tap = part("FleetManager.BuyRU{1}{2}")});
        }
    }
    return offers;
}
// clang-format on
