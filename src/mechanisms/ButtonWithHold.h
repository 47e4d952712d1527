#pragma once

#include "mechanisms/Component.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

// Tells taps from holds for every price button. The front end reports press, leave and release of a button that it names by
// the operation of its tap; a press of a quarter of a second raises the hold operation instead.
class ButtonWithHold : public Component {
public:
    explicit ButtonWithHold(Game& game) : Component(game) {}

    void Press(const std::string& tap, const std::string& hold);
    void Leave(const std::string& tap);
    void Release(const std::string& tap);
    bool IsPressed() const { return !touches.empty(); }

    int releases = 0;          // so far, which names a hold: it is over with the next one, also if another press follows at once
    std::optional<int> buying; // the hold that is just making a purchase

private:
    struct Touch {
        std::string tap, hold;
        Routine timer;
        bool resolved = false; // as a hold, or slid off
    };

    Routine CO_HoldTimer(std::string tap);
    Touch* Find(const std::string& tap);
    void Forget(const std::string& tap);

    std::vector<Touch> touches; // one a finger
};

// The waits between the purchases of a held button, in seconds; the last one comes after sixteen purchases.
struct HoldPace {
    float slow = 0.1f, fast = 0.05f, megaFast = 0.01f;
    bool frameAfterBuy = false;
    bool unbroken = false; // else a purchase without a wait stands before each faster pace
};

// Buys again and again, faster and faster, until a button is released.
class HoldRepeat : public Component {
public:
    explicit HoldRepeat(Game& game, HoldPace pace = {}) : Component(game), pace(pace) {}

    Routine Start(std::function<void()> buy);

private:
    const HoldPace pace;
    int HoldCounter = 0;
};
