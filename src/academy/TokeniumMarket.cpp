#include "academy/TokeniumMarket.h"

#include "Game.h"
#include "ui/Converter.h"

#include <algorithm>

TokeniumMarket::TokeniumMarket(Game& game) : Component(game) {
    // What was found beyond a limit that has sunk since is forgotten.
    game.navigationManager.Declare(
        {.name = "TokeniumExchange",
         .in = "InventoryPanel",
         .title = "TOKENIUM",
         .sign = "tokenium",
         .colour = "tokens",
         .opened = [this](int) { MM.DailyTokenium = std::min(MM.DailyTokenium, FinalDailyTokeniumLimit()); }});
    game.tuning("Inventory.BaseTokensPerTokenium", BaseTokensPerTokenium);
    game.tuning("Inventory.TokeniumDiamondUpgExponent", TokeniumDiamondUpgExponent);
    game.tuning("Inventory.TokeniumDiamondUpgBaseCost", TokeniumDiamondUpgBaseCost);
    game.tuning("Inventory.TokeniumDiamondUpgCostIncrease", TokeniumDiamondUpgCostIncrease);
    game.tuning("Inventory.TokeniumDiamondUpgMaxLevel", TokeniumDiamondUpgMaxLevel);
    game.tuning("Inventory.DailyTokeniumLimit", DailyTokeniumLimit);
    game.tuning("Inventory.TotalTokeniumCapBonus", TotalTokeniumCapBonus);

    game.taps("Inventory.OpenTokenium", [this] {
        if (MM.TokeniumUnlocked)
            this->game.navigationManager.Open("TokeniumExchange");
    });
    game.taps("Inventory.ExchangeTokenium", [this] { ExchangeTokenium(); });
    game.offers({.in = "TokeniumExchange",
                 .currency = Currency::Diamonds,
                 .price = [this](int) { return TokeniumDiamondUpgCost(); },
                 .tap = {"Inventory.TokeniumDiamondUpgrade", [this](int) { TokeniumDiamondUpgrade(); }},
                 .priceText = {"TextHandlerSpaceAcademy.TokeniumDiamondUpgCostText",
                               [this](int) { return GetNumberIntoString(TokeniumDiamondUpgCost(), WholeNumber); }},
                 .affordable = {"Inventory.CanUpgradeTokenium", [this](int) { return CanUpgrade(); }},
                 .full = {"Inventory.TokeniumDiamondUpgMaxed",
                          [this](int) { return MM.TokeniumDiamondUpgLevel >= TokeniumDiamondUpgMaxLevel; }},
                 .lock = {"Inventory.TokeniumOverlay", [this](int) { return !MM.TokeniumUnlocked; }}});
    Show();
}

void TokeniumMarket::Show() {
    const auto text = game.readings.Under("TextHandlerSpaceAcademy.");
    const auto bonus = [this](int more) {
        return [this, more] {
            return "x" + GetNumberIntoString(TokeniumDiamondBonus(MM.TokeniumDiamondUpgLevel + more), TwoDecimals);
        };
    };
    text("TokensPerTokeniumText", [this] { return GetNumberIntoString(TokensPerTokenium(), TwoDecimals); });
    text("SellThisManyTokeniumsText",
         [this] { return "SELL " + GetNumberIntoString(MM.Tokenium, WholeNumber) + "\nTOKENIUM FOR"; });
    text("GetThisManyTokensText", [this] { return GetNumberIntoString(TokensPerTokenium() * MM.Tokenium, TwoDecimals); });
    text("TokeniumDiamondUpgBonusText", bonus(0));
    text("TokeniumDiamondUpgInsideNextBonusText", bonus(1));
    game.readings("ButtonRecoloringAcademy.Exchange4Item1Recolor", [this] { return MM.Tokenium > 0; });

    game.readings("Inventory.DailyTokeniumLimitFill", [this] {
        const double limit = FinalDailyTokeniumLimit();
        return MM.DailyTokenium < limit ? MM.DailyTokenium / limit : 1;
    });
    game.readings("Inventory.DailyTokeniumLimitText", [this] {
        const double limit = FinalDailyTokeniumLimit();
        return GetNumberIntoString(std::min(MM.DailyTokenium, limit), WholeNumber) + " / " +
               GetNumberIntoString(limit, WholeNumber) + " Daily Tokenium (from blue farm missions)";
    });
}

double TokeniumMarket::FinalDailyTokeniumLimit() const {
    return (DailyTokeniumLimit + game.bonuses.Total(Goal::TokeniumLimit).ToDouble()) * TotalTokeniumCapBonus;
}

double TokeniumMarket::TokeniumDiamondBonus(int level) const {
    return level < 1 ? 1 : TokeniumDiamondUpgExponent * static_cast<float>(level) + 1;
}

double TokeniumMarket::TokensPerTokenium() const {
    return BaseTokensPerTokenium * TokeniumDiamondBonus(MM.TokeniumDiamondUpgLevel);
}

int TokeniumMarket::TokeniumDiamondUpgCost() const {
    return Saturated(TokeniumDiamondUpgBaseCost + BigDouble(MM.TokeniumDiamondUpgLevel) * TokeniumDiamondUpgCostIncrease);
}

bool TokeniumMarket::CanUpgrade() const {
    return MM.TokeniumDiamondUpgLevel < TokeniumDiamondUpgMaxLevel && game.wallet.Covers(Gain::Diamonds, TokeniumDiamondUpgCost());
}

// All of it at once.
void TokeniumMarket::ExchangeTokenium() {
    if (MM.Tokenium <= 0)
        return;
    const double tokens = TokensPerTokenium() * MM.Tokenium;
    MM.Tokenium = 0;
    game.wallet.Reward(Gain::Tokens, tokens);
    game.soundManager.Play("TokenPurchase");
}

void TokeniumMarket::TokeniumDiamondUpgrade() {
    if (CanUpgrade() && game.wallet.Pay(Gain::Diamonds, TokeniumDiamondUpgCost()))
        MM.TokeniumDiamondUpgLevel += 1;
}
