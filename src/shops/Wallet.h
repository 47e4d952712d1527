#pragma once

#include "mechanisms/Component.h"
#include "mechanisms/Targets.h"
#include "ui/GeneralFunctionsManager.h"

// Diamonds and tokens. Whatever is earned of them is credited here, to the balance and to the total of all time; a purchase
// lowers the balance only. A reward in level points is passed on to the player.
class Wallet : public Component {
public:
    explicit Wallet(Game& game) : Component(game) {}

    void Credit(Gain gain, const BigDouble& amount);
    void Reward(Gain gain, const BigDouble& amount); // the same with its pop-up
    void Grant(const Targets& targets, int amount);  // of a bonus just gained, what is spent rather than asked for

    bool Covers(Gain currency, const BigDouble& price) const;
    bool Pay(Gain currency, const BigDouble& price); // false, and nothing happens, if it is not covered
};
