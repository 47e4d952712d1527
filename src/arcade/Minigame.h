#pragma once

#include "mechanisms/Component.h"

// One of the games of the arcade: only its own rules. Time, lives and score are kept by the ArcadeManager, who also moves it on
// in equal steps.
class Minigame : public Component {
public:
    static constexpr double stepSeconds = 0.02;

    virtual void GamePrep() = 0; // when it is offered: everything stands in its place
    virtual void StartRound() = 0;
    virtual void NextLife() = 0;
    virtual void Step() = 0;

protected:
    using Component::Component;
    ~Minigame() = default;
};
