#include "shops/Wallet.h"

#include "Game.h"

#include <algorithm>

namespace {

constexpr double mostTokens = 1e18; // at once; a float that only ever gets this much stays finite

}

void Wallet::Credit(Gain gain, const BigDouble& amount) {
    if (gain == Gain::Diamonds) {
        MM.Diamonds = Saturated(MM.Diamonds + amount);
        MM.DiamondsAllTime = Saturated(MM.DiamondsAllTime + amount);
    } else if (gain == Gain::Tokens) {
        const auto tokens = static_cast<float>(std::min(amount.ToDouble(), mostTokens));
        MM.AdTokens += tokens;
        MM.AdTokensAllTime += tokens;
    } else {
        assert(gain == Gain::LevelPoints);
        game.playerManager.GiveLevelPoints(Saturated(amount));
    }
}

void Wallet::Reward(Gain gain, const BigDouble& amount) {
    Credit(gain, amount);
    game.events.Emit(PopUp(gain, amount));
}

// A free rank brings its point, as every rank does.
void Wallet::Grant(const Targets& targets, int amount) {
    for (const auto& [goal, ship] : targets)
        if (goal == Goal::RankPoints || goal == Goal::FreeRanks)
            game.fleetManager.GiveRankPoints(ship, amount);
        else if (goal == Goal::LevelPoints)
            Credit(Gain::LevelPoints, amount);
        else if (goal == Goal::Diamonds)
            Credit(Gain::Diamonds, amount);
        else if (goal == Goal::InnovationCores)
            MM.InnovationCores += amount;
}

bool Wallet::Covers(Gain currency, const BigDouble& price) const {
    return currency == Gain::Diamonds ? MM.Diamonds >= price : MM.AdTokens >= price;
}

bool Wallet::Pay(Gain currency, const BigDouble& price) {
    if (!Covers(currency, price))
        return false;
    if (currency == Gain::Diamonds)
        MM.Diamonds -= Saturated(price);
    else
        MM.AdTokens -= static_cast<float>(price.ToDouble());
    return true;
}
