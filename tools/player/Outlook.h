#pragma once

#include "Game.h"

// What production brings if nothing more is bought: each mark goes on adding to the one below.
class Outlook {
public:
    explicit Outlook(const Game& game);

    BigDouble Earned(double seconds) const;

    // How long until that much is earned, beyond what another course would have earned meanwhile. For ever: infinity.
    double SecondsToEarn(const BigDouble& amount, const Outlook* instead = nullptr) const;

private:
    Numbered<BigDouble, markCount> growth; // Quorbs a tick, what that grows by a tick, what the growth grows by, ...
    double tickSeconds;
};
