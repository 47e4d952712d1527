#include "shops/TokenShop.h"

#include "Game.h"
#include "ui/Converter.h"

#include <fmt/core.h>
#include <utility>

namespace {

using enum Goal;
using enum Opens::Kind;
using enum ShopUpgrade::Rule;

constexpr bool fixed = false; // of an amount: it is no tuning value

// A save knows them by number, so a new one comes last.
// clang-format off
constexpr ShopUpgrade tokenUpgrades[] = {
    // raises                                by                    start   step    max  opens
    //     its words for tuning, purchase and hold
    {ChestTokens,                            {Adds, 1.f},          50.f,   60.f,   15,  {},
           {"TokenBoost", "TokenBoost", "TokenBoost"}},
    {ChestDiamonds,                          {Adds, 2},            100.f,  40.f,   20,  {},
           {"DiamondBoost", "DiamondBoost", "DiamondBoost"}},
    {ChestSeconds,                           {Adds, 2},            30.f,   20.f,   25,  {},
           {"QuorbBoost", "QuorbBoost", "QuorbBost"}},
    {ModPoints,                              {Times, 1.02f},       40.f,   15.f,   60,  {WithShip, 3},
           {"ModBoost", "ModBoost", "MPBost"}},
    {MK(1),                                  {Times, 1.02f},       10.f,   10.f,   80,  {WithMark, 1},
           {"MK1TokenBoost", "MK1TokenBoost", "MK1Boost"}},
    {MK(2),                                  {Times, 1.02f},       20.f,   10.f,   80,  {WithMark, 2},
           {"MK2TokenBoost", "MK2TokenBoost", "MK2Boost"}},
    {MK(3),                                  {Times, 1.02f},       30.f,   10.f,   80,  {WithMark, 3},
           {"MK3TokenBoost", "MK3TokenBoost", "MK3Boost"}},
    {MK(4),                                  {Times, 1.02f},       40.f,   10.f,   80,  {WithMark, 4},
           {"MK4TokenBoost", "MK4TokenBoost", "MK4Boost"}},
    {MK(5),                                  {Times, 1.02f},       50.f,   10.f,   80,  {WithMark, 5},
           {"MK5TokenBoost", "MK5TokenBoost", "MK5Boost"}},
    {MK(6),                                  {Times, 1.02f},       60.f,   10.f,   80,  {WithMark, 6},
           {"MK6TokenBoost", "MK6TokenBoost", "MK6Boost"}},
    {MK(7),                                  {Times, 1.02f},       80.f,   10.f,   80,  {WithMark, 7},
           {"MK7TokenBoost", "MK7TokenBoost", "MK7Boost"}},
    {MK(8),                                  {Times, 1.02f},       100.f,  10.f,   80,  {WithMark, 8},
           {"MK8TokenBoost", "MK8TokenBoost", "MK8Boost"}},

    {ChestTokens,                            {Adds, 0.5f, fixed},  200.f,  20.f,   30,  {},
           {"TokenBoostT2", "TokenT2", "TokenT2"}},
    {DailyTokens,                            {Grows, 0.2f, fixed}, 200.f,  50.f,   10,  {},
           {"TokenDailiesT2", "TokenDailyT2", "TokenDailyT2"}},
    {ModPoints + Shards,                     {Times, 1.02f},       250.f,  20.f,   70,  {},
           {"T2Duo1", "Duo1Boost", "Duo1Boost"}},
    {Marks(1, 2),                            {Times, 1.02f},       200.f,  20.f,   70,  {},
           {"T2Duo2", "Duo2Boost", "Duo2Boost"}},
    {Marks(3, 4),                            {Times, 1.02f},       220.f,  20.f,   70,  {},
           {"T2Duo3", "Duo3Boost", "Duo3Boost"}},
    {Marks(5, 6),                            {Times, 1.02f},       240.f,  20.f,   70,  {},
           {"T2Duo4", "Duo4Boost", "Duo4Boost"}},
    {Marks(7, 8),                            {Times, 1.02f},       260.f,  20.f,   70,  {},
           {"T2Duo5", "Duo5Boost", "Duo5Boost"}},

    {ChestTokens,                            {Adds, 1.f, fixed},   500.f,  30.f,   40,  {},
           {"TokenBoostT3", "TokenT3", "TokenT3"}},
    {DailyTokens,                            {Grows, 0.2f, fixed}, 600.f,  200.f,  10,  {},
           {"TokenDailiesT3", "TokenDailyT3", "TokenDailyT3"}},
    {AllOutput + ModPoints + ResearchPoints, {Times, 1.02f},       700.f,  120.f,  80,  {},
           {"T3Trio1", "Trio1Boost", "Trio1Boost"}},
    {AllOutput + Shards + AcademyPoints,     {Times, 1.02f},       700.f,  120.f,  80,  {},
           {"T3Trio2", "Trio2Boost", "Trio2Boost"}},
};

constexpr Numbered<TokenTier, 3> startTiers = {{{
    // first upgrade, levels needed, reward
    {1,  0,   0},
    {13, 200, 20000},
    {20, 630, 30000},
}}};
// clang-format on

static_assert(RaiseEachMark(tokenUpgrades), "a mark without an upgrade");
static_assert(std::size(tokenUpgrades) == decltype(SavedState::ATULevel)::size, "an upgrade whose level isn't saved");

constexpr float baseBankCap = 25;

constexpr int UpgradesOf(int tier) {
    return (tier < startTiers.size ? startTiers[tier + 1].first : static_cast<int>(std::size(tokenUpgrades)) + 1) -
           startTiers[tier].first;
}

// The upgrades of the later tiers have no other.
std::string LockOf(int upgrade) {
    int tier = startTiers.size;
    while (upgrade < startTiers[tier].first)
        --tier;
    return "TokenShop." + (tier == 1 ? "ATU" + std::to_string(upgrade) + "Overlay" : "Tier" + std::to_string(tier) + "LockedPanel");
}

}

TokenShop::TokenShop(Game& game)
    : Component(game), shelf(game, {"TokenShop", "ATU", "AdditiveCost", Gain::Tokens, "TokenShop", LockOf, "TokenShop.Start{}Hold"},
                             tokenUpgrades, MM.ATULevel.items),
      tiers(startTiers), hold(game, {.unbroken = true}) {
    // Whoever comes to buy finds no tier that is full, unless all are.
    const auto showWhatIsLeft = [this](int) {
        const auto isFull = [this](int tier) {
            const int upgrades = UpgradesOf(tier);
            return HowMany(upgrades, [&](int row) { return shelf.IsMaxed(tiers[tier].first + row - 1); }) == upgrades;
        };
        for (int tier = 1; tier <= tiers.size && isFull(selected); ++tier)
            if (!isFull(tier))
                selected = tier;
    };
    const auto welcomeGift = [this] { return !MM.FirstTokenMenuOpen || MM.TokenTutorialActive; };
    game.navigationManager.Declare({.name = "TokenShop",
                                    .in = "NavConsole",
                                    .title = "TOKEN SHOP",
                                    .sign = "token",
                                    .colour = "tokens",
                                    .lock = "UnlockHandler.TokenShopOverlay",
                                    .waits = [=, this] { return BankIsFull() + welcomeGift(); },
                                    .opened = showWhatIsLeft});
    game.taps("TokenShop.Start{}Hold", shelf.Named(&ShopUpgrade::Words::hold),
              [this](int number) { hold.Start([this, number] { shelf.Buy(number); }); });
    DeclareBank();
    DeclareTiers();
}

int TokenShop::TotalTokenLevels() const {
    return SumOf(MM.ATULevel);
}

// The bank

void TokenShop::DeclareBank() {
    game.taps("TokenShop.ClaimBankedTokens", [this] { ClaimBankedTokens(); });
    game.readings("TokenShop.BankFill", [this] { return BankIsFull() ? 1 : double(MM.BankedTokens / TokenBankCap()); });
    game.readings("TokenShop.TokenShopButtonNotification", [this] { return BankIsFull(); });
    game.readings("TokenShop.BankedText", [this] { // and what each pays; empty as the bank is
        const std::string banked = MM.BankedTokens > 0 ? Display(MM.BankedTokens, TwoDecimals) : "";
        return MM.BankedTokens < 1 ? banked : banked + " x" + Display(ClaimableBankTokens() / MM.BankedTokens, TwoDecimals);
    });
    game.readings("TextHandler.BankedTokensText", [this] { return "+" + Display(ClaimableBankTokens(), TwoDecimals); });
    game.readings("TextHandler.BankedTokensCapText", [this] { return "MAX " + Display(TokenBankCap(), TwoDecimals); });
    game.readings("ButtonRecoloring.TokenClaimRecolor", [this] { return MM.BankedTokens >= 1; });
}

float TokenShop::TokenBankCap() const {
    return game.bonuses.SingleTotal(Goal::BankCap) * baseBankCap;
}

BigDouble TokenShop::ClaimableBankTokens() const {
    return Pow(MM.BankedTokens, game.bonuses.SingleTotal(Goal::BankExponent));
}

void TokenShop::IncreaseBankedTokens() {
    MM.BankedTokens = std::min(MM.BankedTokens + game.bonuses.SingleTotal(Goal::BankFill), TokenBankCap());
}

void TokenShop::ClaimBankedTokens() {
    const BigDouble tokens = ClaimableBankTokens();
    game.wallet.Reward(Gain::Tokens, tokens);
    MM.AchievementBankClaimProgress = (MM.AchievementBankClaimProgress + Number(Number::Single, tokens).value).ToDouble();
    MM.BankedTokens = 0;
    game.achievementManager.Notice(Achievement::BankClaims);
    game.soundManager.Play("TokenClaim");
}

// The tiers

void TokenShop::DeclareTiers() {
    const Ids all = Ids::Numbers(1, tiers.size), later = Ids::Numbers(2, tiers.size);
    game.navigationManager.Declare({.name = "TokenTier{}",
                                    .count = tiers.size,
                                    .kind = Place::Section,
                                    .in = "TokenShop",
                                    .title = [](int tier) { return "TIER " + std::to_string(tier); },
                                    .waits = [this](int tier) { return CanUnlock(tier); },
                                    .opened = [this](int tier) { selected = tier; }});
    game.navigationManager.Declare({.name = "TierUnlockAnimation", .kind = Place::Panel, .title = "A NEW TIER"});

    game.tuning("TokenShop.Tier{}Requirement", later, [this](int tier) { return &tiers[tier].requirement; });
    game.tuning("TokenShop.Tier{}TokenUnlockReward", later, [this](int tier) { return &tiers[tier].reward; });
    for (int tier = 2; tier <= tiers.size; ++tier) {
        game.bonuses.Raise(Feature::Shops, ChestTokens, [this, tier] { return IsOpen(tier) ? tier : 0; });
        game.bonuses.Raise(Feature::Shops, DailyTokens, [this, tier] { return IsOpen(tier) ? tier : 1; });
    }

    game.taps("TokenShop.OnTier{}Button", all, [this](int tier) { selected = tier; });
    game.taps("TokenShop.UnlockTier{}", later, [this](int tier) { UnlockTier(tier); });

    game.readings("TokenShop.TierSelected", [this] { return selected; });
    game.readings("TokenShop.Tier{}FirstUpgrade", all, [this](int tier) { return tiers[tier].first; });
    game.readings("TokenShop.Tier{}Upgrades", all, UpgradesOf);
    game.readings("TokenShop.Tier{}Listed", all,
                  [this](int tier) { return shelf.RowsListed(tiers[tier].first, UpgradesOf(tier)); });
    game.readings("TokenShop.Tier{}RewardText", later, [this](int tier) { return "+" + Plain(tiers[tier].reward); });
    game.readings("TokenShop.Tier{}RequirementText", later, [this](int tier) {
        return fmt::format("Opens at {} token upgrade levels, all counted together. You have {}.", Plain(tiers[tier].requirement),
                           TotalTokenLevels());
    });
    game.readings("TokenShop.Tier{}LockedPanel", all, [this](int tier) { return !IsOpen(tier); });
    game.readings("TokenShop.Tier{}UnlockButton", later, [this](int tier) { return CanUnlock(tier); });
    game.readings("TokenShop.Tier{}Fill", later,
                  [this](int tier) { return Left(tier) > 0 ? TotalTokenLevels() / double(tiers[tier].requirement) : 1; });
    game.readings("TextHandler.TokenTier{}CostText", later,
                  [this](int tier) { return Left(tier) > 0 ? Plain(Left(tier)) + " LEFT" : "UNLOCK READY!"; });
    game.readings("TextHandler.TokenTier{}DescriptionText", later, [this](int tier) {
        return Value::List{fmt::format("CONGRATULATIONS ON UNLOCKING TIER {}", tier),
                           fmt::format("+ {0} Tokens Per Token Chest\nx{0} Tokens from Daily Rewards\n+{1} Tokens, and\n"
                                       "new token upgrades in the shop",
                                       tier, Plain(tiers[tier].reward))};
    });
}

void TokenShop::UnlockTier(int tier) {
    if (!CanUnlock(tier))
        return;
    MM.TierTokensUnlocked[tier] = true;
    game.wallet.Credit(Gain::Tokens, tiers[tier].reward);
    selected = tier;
    game.navigationManager.Open("TierUnlockAnimation");
}
