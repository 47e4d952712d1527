/*
 * Turns what the game sells and gives away into lists that a player can judge. AllWishes makes a
 * wish of each offer, and its constructor decides from the tap whether it is wanted, opens
 * something or outlasts a loop. AllClaims unfolds a table of patterns into one claim for each id.
 * Wishes and claims hold readings and functions that look into the game whenever they are asked,
 * so they follow its state without being rebuilt, but must not outlive it.
 */
#include "player/Wishes.h"

#include <algorithm>

namespace {

constexpr double levelsInACard = 10, levelsInAPieceOfGear = 30;
constexpr double tokensWorthTheWay = 10;

// Whether it raises anything that the player has got.
bool Serves(const MasterManager& MM, const Effect& effect) {
    const auto hasMark = [&](int mark) { return mark <= freeMarks || MM.LoopMKUnlocked[mark]; };
    const auto has = [&](Target target) {
        // Only for goals up to BoughtAtOnce is the number read as a mark, so the order of the enum
        // matters here.
        return MM.ShipFirstUnlockStat[ShipOf(target)] && (target.goal > Goal::BoughtAtOnce || hasMark(target.number));
    };
    // What is counted has to be within the player's reach as well as one of the targets; either
    // alone is not enough.
    return MM.ShipFirstUnlockStat[ShipOf(effect.count)] && (effect.count.what != Counted::Bought || hasMark(effect.count.number)) &&
           std::ranges::any_of(effect.raises, has);
}

// A modifier that does nothing for the player is still worth a level when one within his means lies behind it.
bool IsWanted(const Game& game, const Modifier& row) {
    const MasterManager& MM = game.state;
    const auto leadsOn = [&](const Modifier& child) {
        // The search goes on from child to child, so a useless one in between does not end it, but
        // one that cannot be bought does.
        return std::ranges::count(child.parents, row.node.position, &Node::position) > 0 &&
               game.loopModifiers.CanBuy(child.node.position) && IsWanted(game, child);
    };
    // Without effects the deed decides: opening a loadout is wanted once its ship has been
    // unlocked, and other deeds are wanted at once.
    if (row.Effects().empty())
        return row.deed.kind != Deed::OpensLoadout || MM.ShipFirstUnlockStat[ShipOf({Goal::LoadoutPurchases, row.deed.number})];
    // What lies behind justifies the first level only. From level 1 on, the modifier's own effects
    // must serve him.
    return std::ranges::any_of(row.Effects(), [&](const Effect& effect) { return Serves(MM, effect); }) ||
           (MM.LMLevel[row.node.position] == 0 && std::ranges::any_of(startModifiers, leadsOn));
}

// What he thinks of some offers, by the beginning of their taps. The others are more of what he has, and gone with the loop.
constexpr std::string_view openSomething[] = {"UnlockHandler.UnlockMK", "FleetManager.UnlockShip",    "ShardMining.Unlock",
                                              "Personnel.Evolve",       "ConstructionProjects.Begin", "ConstructionMilestones.Buy"};
constexpr std::string_view outlastLoops[] = {"FleetManager.Ship", "Personnel.Buy", "AutomationManager.Buy"};
constexpr std::string_view areUseless[] = {"FleetManager.BuyShip8Crew", "AutomationManager.UnlockLoadout"};

}

// Answers that depend on the tap alone are settled here; those that change during play are
// functions which ask the game each time.
Wish::Wish(const Game& game, const Offer& offer)
    : Offer(offer), affordable(game, offer.affordable), closed{Reading(game, "NavigationManager." + in + "Closed"),
                                                               Reading(game, offer.full), Reading(game, offer.lock)} {
    const MasterManager& MM = game.state;
    const auto isOneOf = [this](const auto& taps) {
        return std::ranges::any_of(taps, [this](std::string_view start) { return tap.starts_with(start); });
    };
    // The answer is worked out now and kept by value. A captured this would point to the old place
    // once the vector in AllWishes grows and moves its wishes.
    opens = [is = isOneOf(openSomething)] { return is; };
    wanted = [is = !isOneOf(areUseless)] { return is; };
    outlasts = isOneOf(outlastLoops);

    // Replaces the answer from the list above: an automation is something new only until it has
    // been purchased. That it outlasts loops stays as it was set.
    if (tap.starts_with("AutomationManager.Buy"))
        opens = [&MM, item = number] { return !MM.AutomationPurchased[item]; };
    else if (tap.starts_with("LoopModifiers.Buy")) {
        const Modifier& row = startModifiers[number];
        sheet = FillPattern("LoopModifiers.OpenLM{}ToolTip", row.node.id);
        opens = [&row] { return row.deed.kind == Deed::OpensMark; };
        wanted = [&game, &row] { return IsWanted(game, row); };
    } else if (tap.starts_with("TokenShop.Buy")) {
        // Items 16 to 19 go with marks 1, 3, 5 and 7: for 18 that is 2 * (18 - 16) + 1 = 5. The
        // others ask for mark 1.
        const int mark = number >= 16 && number <= 19 ? 2 * (number - 16) + 1 : 1; // the pairs have no lock
        wanted = [&MM, mark] { return MM.MKFirstUnlockStat[mark]; };
    } else if (tap.starts_with("DiamondShop.Buy") && tap.ends_with("Card"))
        levels = levelsInACard;
    else if (tap == "Gear.ShowTwoUnlockablePieces")
        levels = levelsInAPieceOfGear;
}

// Says nothing about the price, which is the matter of affordable.
bool Wish::Open() const {
    return std::ranges::none_of(closed, &Reading::Shows);
}

std::vector<Wish> AllWishes(const Game& game) {
    std::vector<Wish> wishes;
    for (const Offer& offer : game.offers)
        wishes.emplace_back(game, offer);
    return wishes;
}

// A claim without a mark or without pays is not held back by it, while a single reading in behind
// that shows is enough to hide it.
bool Claim::Waits() const {
    return (!mark || mark.Shows()) && std::ranges::none_of(behind, &Reading::Shows) && (!pays || pays());
}

std::vector<Claim> AllClaims(const Game& game) {
    const auto numbers = [](int first, int last) { return Ids::Numbers(first, last); };
    // The loop below makes a claim for each id, so a line whose patterns have no gap to fill still
    // needs one.
    const Ids one = numbers(1, 1), rows = numbers(0, RewardLanes::rowCount - 1);
    const auto isMuchTokenium = [&game] {
        // At 4 tokens for a Tokenium, 2 of them are left alone, as they bring 8, and 3 are
        // exchanged for 12.
        return game.state.Tokenium * game.tokeniumMarket.TokensPerTokenium() >= tokensWorthTheWay;
    };
    // The mark shows while there is something to take, and done shows once there is nothing more;
    // nullptr leaves that test out.
    const struct {
        const char *page, *place;
        Ids ids;
        const char *mark, *done;
        std::vector<const char*> taps;
        std::function<bool()> pays = {};
    } table[] = {
        // clang-format off
        {"booster",       "Booster",          one, nullptr, "AdManager.BoostStep5",
             {"AdManager.SetTrueBoosterAd", "AdsInitializer.LoadRewardedAd"}},
        {"chests",        "Chest1",           Ids::Words({"Token", "Diamond"}), nullptr, "StartGameSetter.{}AutoToggleObject",
             {"StartGameSetter.Toggle{}Auto"}},
        {"daily rewards", "DailyMenu",        Ids::Words({"Quorb", "MP"}), "DailyRewards.{}DailyButton", nullptr,
             {"DailyRewards.ClaimDaily{}Reward"}},
        {"daily rewards", "DailyMenu",        numbers(1, DailyRewards::giftDays), "DailyRewards.Daily{}Image", nullptr,
             {"DailyRewards.ClaimDaily{}Reward"}},
        {"achievements",  "AchievementsPage", numbers(1, achievementCount), "ButtonRecoloring.Achievement{}Recolor", nullptr,
             {"AchievementManager.ClaimAchievement{}"}},
        {"lanes",         "RewardLanes",      rows, "RewardLanes.Andromeda{}Claimable", nullptr, {"RewardLanes.ClaimAndromeda{}"}},
        {"lanes",         "RewardLanes",      rows, "RewardLanes.Elysium{}Claimable",   nullptr, {"RewardLanes.ClaimElysium{}"}},
        {"lanes",         "RewardLanes",      rows, "RewardLanes.Hyperion{}Claimable",  nullptr, {"RewardLanes.ClaimHyperion{}"}},
        {"tips",          "LoopModTips",      one, nullptr, "Frebsies.AdvancedLoopModsTipsOverlay",
             {"Frebsies.AdvancedLoopModsTipsDiamonds"}},
        {"bank",          "TokenShop",        one, "TokenShop.TokenShopButtonNotification", nullptr,
             {"TokenShop.ClaimBankedTokens"}},
        {"new tier",      "TokenShop",        numbers(2, 3), "TokenShop.Tier{}UnlockButton", nullptr, {"TokenShop.UnlockTier{}"}},
        // A mark that is left on a shop is Pim's welcome.
        {"welcome",       "MainShopMenu",     Ids::Words({"TokenShop", "InsideDiamondShopMenu"}), "NavigationManager.{}Waits",
             nullptr, {"NavigationManager.Open{}"}},
        {"academy",       "MainAcademyView",  one, "StartGameSetter.BuildOutpostButton", nullptr,
             {"ConstructionProjects.BuildOutpost"}},
        {"loot",          "LootReportsPanel", one, "Inventory.LootReportBox1", nullptr,
             {"Inventory.ClaimAllLootReports"}},
        {"expansions",    "ExpansionPanel",   one, "ConstructionProjects.CanClaimExpansion", nullptr,
             {"ConstructionProjects.ClaimNextExpansion"}},
        {"Tokenium",      "TokeniumExchange", one, "ButtonRecoloringAcademy.Exchange4Item1Recolor", nullptr,
             {"Inventory.ExchangeTokenium"}, isMuchTokenium},
        // clang-format on
    };

    std::vector<Claim> claims;
    // The words Token and Diamond make two claims of the chests line, with the taps
    // StartGameSetter.ToggleTokenAuto and StartGameSetter.ToggleDiamondAuto.
    for (const auto& [page, place, ids, mark, done, taps, pays] : table)
        for (const auto& [id, number] : ids) {
            const auto named = [&id = id](const char* pattern) { return FillPattern(pattern, id); };
            // A closed place hides its claim just as done does. Readings throw for a name that the
            // game lacks, so a misspelt place, mark or done in the table is noticed here and not
            // passed over in play.
            Claim claim{
                .page = page, .behind = {{game, FillPattern("NavigationManager.{}Closed", place)}}, .taps = {}, .pays = pays};
            if (mark)
                claim.mark = {game, named(mark)};
            if (done)
                claim.behind.push_back({game, named(done)});
            std::ranges::transform(taps, std::back_inserter(claim.taps), named);
            claims.push_back(claim);
        }
    return claims;
}
