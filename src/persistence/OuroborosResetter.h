#pragma once

#include "mechanisms/Component.h"

// The Ouroboros reset ends a construction: production, fleet, loop modifiers, shards, research and the academy begin anew.
// What was earned with real patience stays: diamonds, tokens and everything that counts for all time.
class OuroborosResetter : public Component {
public:
    explicit OuroborosResetter(Game& game);

    void PerformOuruborosReset();
};
