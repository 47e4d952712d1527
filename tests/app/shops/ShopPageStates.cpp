#include "Pages.h"

namespace {

void FirstVisit(MasterManager& MM) {
    MM.PlayerLevel = 2;
    MM.MKUnlockedBool[1] = MM.MKFirstUnlockStat[1] = true;
}

// Some of everything: owned, payable, too dear, locked.
void Shopping(MasterManager& MM) {
    Middle(MM);
    MM.Diamonds = 400;
    MM.AdTokens = 64.5f;
    MM.BankedTokens = 14;
    MM.DULevel[1] = 200;
    MM.DULevel[2] = MM.ATULevel[5] = 17;
    MM.DULevel[3] = MM.DULevel[10] = MM.ATULevel[1] = 3;
    MM.CardPurchased[1] = true;
}

void Rich(MasterManager& MM) {
    Largest(MM);
    MM.Diamonds = std::numeric_limits<int>::max();
    MM.AdTokens = 999.99e15f;
    MM.BankedTokens = 25;
    std::ranges::fill(MM.DULevel, 19);
    std::ranges::fill(MM.ATULevel, 99);
    std::fill_n(MM.CardPurchased.begin(), 25, true);
}

void AllOwned(MasterManager& MM) {
    Rich(MM);
    std::ranges::fill(MM.CardPurchased, true);
    MM.TierTokensUnlocked[2] = MM.TierTokensUnlocked[3] = true;
}

// What was bought outlasts the ships that opened it.
void LockedAgain(MasterManager& MM) {
    AllOwned(MM);
    std::ranges::fill(MM.ShipFirstUnlockStat, false);
}

void Trading(MasterManager& MM) {
    Middle(MM);
    MM.HellishBioMatter = MM.VectidBioMatter = BigDouble::FromParts(1, 1234);
    MM.ISLevel[1] = 4;
    MM.ISLevel[2] = 1000;
    MM.CubeLevel[1] = 3000;
    MM.CubesToShow = {0, 1, 2, 2};
    MM.HT1 = true;
}

void BuyCard(Game& game) {
    game.state.CardPurchased[30] = false;
    game.state.Diamonds = 1'000'000;
    Open("DiamondShopTab3")(game);
    game.diamondShop.BuyCard(30);
}

void UnlockTier(Game& game) {
    game.state.TierTokensUnlocked[2] = false;
    Open("TokenTier2")(game);
    game.tokenShop.UnlockTier(2);
}

const PageState states[] = {
    {"shop", Shopping, Open("MainShopMenu")},
    {"shop-new", New, Listen(DialogueManager::Shop, Open("MainShopMenu"))},
    {"shop-largest", Rich, Open("MainShopMenu")},
    {"diamonds-pim", FirstVisit, Listen(DialogueManager::Shop, Open("DiamondShopTab1"))},
    {"diamonds", Shopping, Open("DiamondShopTab1")},
    {"diamonds-special-new", New, Open("DiamondShopTab2")},
    {"diamonds-special-largest", Rich, Open("DiamondShopTab2")},
    {"diamonds-locked-again", LockedAgain, Open("DiamondShopTab2")},
    {"cards", Shopping, Open("DiamondShopTab3")},
    {"cards-largest", Rich, Open("DiamondShopTab3")},
    {"cards-bought", Rich, BuyCard},
    {"tokens-pim", FirstVisit, Listen(DialogueManager::Tokens, Open("TokenTier1"))},
    {"tokens", Shopping, Open("TokenTier1")},
    {"tokens-locked", Shopping, Open("TokenTier2")},
    {"tokens-locked-pim", FirstVisit, Listen(DialogueManager::Tokens, Open("TokenTier3"))},
    {"tokens-ready", Rich, Open("TokenTier2")},
    {"tokens-unlocked", Rich, UnlockTier},
    {"tokens-largest", AllOwned, Open("TokenTier3")},
    {"market", Middle, Open("MultiverseMarket")},
    {"market-largest", Trading, Open("MultiverseMarket")},
};

}

INSTANTIATE_TEST_SUITE_P(Shops, Pages, testing::ValuesIn(states), NameOf);
