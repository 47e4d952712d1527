#pragma once

#include "core/Component.h"

#include <algorithm>
#include <string_view>

// The game's short sound effects. A name that is none does not compile.
class Clip {
public:
    static constexpr std::string_view all[] = {
        "PurchaseDeniedClip",
        "GenericSwapClip",
        "GeneratorUpgrade",
        "AdReward",
    };

    consteval Clip(const char* name) : name(name) {
        if (std::find(std::begin(all), std::end(all), this->name) == std::end(all))
            throw "no such clip";
    }

    std::string_view name;
};

// Asks the front end for sounds, unless the player has silenced them.
class SoundManager : public Component {
public:
    explicit SoundManager(Game& game) : Component(game) {}

    void Play(Clip clip);
};
