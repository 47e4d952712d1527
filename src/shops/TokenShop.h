#pragma once

#include "base/Numbered.h"
#include "mechanisms/ButtonWithHold.h"
#include "shops/Shelf.h"

// A page of the token shop. Tier n, once unlocked, adds n tokens to every token chest and multiplies the daily tokens by n.
struct TokenTier {
    int first;         // of its upgrades
    float requirement; // levels of all token upgrades together
    float reward;      // tokens
};

// Sells 23 levelled upgrades for tokens, on three tiers, and keeps the bank: every chest drops a token into it, up to a cap,
// for the player to collect.
class TokenShop : public Component {
public:
    explicit TokenShop(Game& game);

    void InitializeTokenShop() { selected = 1; }
    int TotalTokenLevels() const;

    float TokenBankCap() const;
    BigDouble ClaimableBankTokens() const;
    void IncreaseBankedTokens();
    void ClaimBankedTokens();

    void UnlockTier(int tier);

private:
    void DeclareBank();
    bool BankIsFull() const { return MM.BankedTokens >= TokenBankCap(); }

    void DeclareTiers();
    bool IsOpen(int tier) const { return tier == 1 || MM.TierTokensUnlocked[tier]; }
    float Left(int tier) const { return tiers[tier].requirement - static_cast<float>(TotalTokenLevels()); }
    bool CanUnlock(int tier) const { return !IsOpen(tier) && Left(tier) <= 0; }

    Shelf shelf;
    Numbered<TokenTier, 3> tiers;
    HoldRepeat hold;
    int selected = 1;
};
