#pragma once

#include "mechanisms/Component.h"

// Buys the player's Tokenium for tokens. Diamonds raise the rate, for good. Farms find only so much of it a day.
class TokeniumMarket : public Component {
public:
    explicit TokeniumMarket(Game& game);

    void ExchangeTokenium();
    void TokeniumDiamondUpgrade();

    double FinalDailyTokeniumLimit() const;
    double TokensPerTokenium() const;

private:
    void Show();
    double TokeniumDiamondBonus(int level) const;
    int TokeniumDiamondUpgCost() const;
    bool CanUpgrade() const;

    double BaseTokensPerTokenium = 2;
    float TokeniumDiamondUpgExponent = 0.1f;
    int TokeniumDiamondUpgBaseCost = 200, TokeniumDiamondUpgCostIncrease = 100, TokeniumDiamondUpgMaxLevel = 40;
    double DailyTokeniumLimit = 200;
    double TotalTokeniumCapBonus = 1;
};
