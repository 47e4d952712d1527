#include "shops/Frebsies.h"

#include "Game.h"

#include <fmt/core.h>
#include <utility>

namespace {

constexpr int seasonTwoDiamonds = 1300;
constexpr int tipsDiamonds = 100;
constexpr int hiddenTokens = 500, hiddenDiamonds = 250;
constexpr int hiddenModifier = LMPosition(44, 2);
constexpr int giftsOfASize = 4; // then the calendar goes on to the next

}

Frebsies::Frebsies(Game& game) : Component(game) {
    NavigationManager& places = game.navigationManager;
    places.Declare(
        {.name = "LoopModTips", .in = "LoopModMainMenu", .title = "TIPS", .sign = "gift", .waits = [this] { return !MM.ALMT; }});
    places.Declare({.name = "SeasonTwoExtraDiamondsPanel", .kind = Place::Panel, .title = "SEASON TWO"});

    game.tuning("Frebsies.{}",
                Ids::Words({"DiamondSmall", "TokensSmall", "DiamondMedium", "TokensMedium", "DiamondLarge", "TokensLarge"}),
                [this](int size) { return &seasonal[size]; });

    game.taps("Frebsies.ClaimCM{}", Ids::Numbers(1, MM.CM.size), [this](int gift) { ClaimCM(gift); });
    game.taps("Frebsies.AdvancedLoopModsTipsDiamonds", [this] { AdvancedLoopModsTipsDiamonds(); });
    game.taps("Frebsies.HiddenTokens1", [this] { HiddenTokens1(); });

    game.readings("Frebsies.SeasonTwoDiamondsText", [] { return "+" + std::to_string(seasonTwoDiamonds); });
    game.readings("Frebsies.AdvancedLoopModsTipsText", [] { return "+" + std::to_string(tipsDiamonds); });
    game.readings("Frebsies.AdvancedLoopModsTipsOverlay", [this] { return MM.ALMT; });
    game.readings("Frebsies.HiddenGift", [this] { return !MM.HT1 && MM.ShipFirstUnlockStat[3]; }); // with the tip that hints at it
    game.readings("Frebsies.HiddenTokens1Text", [this] {
        return MM.HT1 ? fmt::format("You found the hidden gift: {} tokens, {} diamonds and the loop modifier {}.", hiddenTokens,
                                    hiddenDiamonds, startModifiers[hiddenModifier].name)
                      : "";
    });
}

void Frebsies::SetS2EDEligibility() {
    seasonTwoUntold = !std::exchange(MM.S2ED, true) && MM.PlayerLevel >= 2;
    if (seasonTwoUntold)
        game.wallet.Credit(Gain::Diamonds, seasonTwoDiamonds);
}

void Frebsies::TellOfSeasonTwo() {
    if (std::exchange(seasonTwoUntold, false))
        game.navigationManager.Open("SeasonTwoExtraDiamondsPanel");
}

// After the state has been replaced. The hidden modifier outlasts the Ouroboros reset.
void Frebsies::CheckClaimsStatus() {
    seasonTwoUntold = false;
    if (MM.HT1 && MM.LMLevel[hiddenModifier] == 0)
        MM.LMLevel[hiddenModifier] = 1;
}

void Frebsies::ClaimCM(int gift) {
    if (std::exchange(MM.CM[gift], true))
        return;
    const int inBlocks = giftsOfASize * seasonal.size; // the last two are small again
    const int size = gift > inBlocks ? gift - inBlocks : (gift - 1) / giftsOfASize + 1;
    game.wallet.Reward(size % 2 == 1 ? Gain::Diamonds : Gain::Tokens, seasonal[size]);
    MM.AchievementGiftsCollected += 1;
}

void Frebsies::AdvancedLoopModsTipsDiamonds() {
    if (!std::exchange(MM.ALMT, true))
        game.wallet.Reward(Gain::Diamonds, tipsDiamonds);
}

void Frebsies::HiddenTokens1() {
    if (std::exchange(MM.HT1, true))
        return;
    game.wallet.Credit(Gain::Tokens, hiddenTokens);
    game.wallet.Reward(Gain::Diamonds, hiddenDiamonds);
    game.soundManager.Play("PremiumPurchase");
    MM.LMLevel[hiddenModifier] += 1;
    game.loopModifiers.LoopInitiator(); // keeps it within its maximum
}
