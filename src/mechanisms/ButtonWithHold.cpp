/*
 * A press starts a timer, and what comes first settles the touch: the end of the timer raises the
 * hold operation, sliding off raises nothing, and a release before both raises the tap. HoldRepeat
 * buys on while the button is down and takes a changed release count as the end of its hold.
 */
#include "mechanisms/ButtonWithHold.h"

#include "Game.h"

#include <algorithm>

namespace {

constexpr float holdTime = 0.25f;

}

void ButtonWithHold::Press(const std::string& tap, const std::string& hold) {
    // A second press of the same button takes the place of the first, whose timer must not fire
    // any more.
    Forget(tap);
    MM.ButtonHold = true;
    touches.push_back({tap, hold, CO_HoldTimer(tap)});
}

void ButtonWithHold::Leave(const std::string& tap) {
    if (Touch* touch = Find(tap)) {
        touch->timer.Stop();
        touch->resolved = true;
    }
}

void ButtonWithHold::Release(const std::string& tap) {
    MM.ButtonHold = false;
    ++releases;
    const Touch* touch = Find(tap);
    // Has to be read before Forget erases the touch.
    const bool tapped = touch && !touch->resolved;
    Forget(tap);
    if (tapped)
        game.Tap(tap);
}

Routine ButtonWithHold::CO_HoldTimer(std::string tap) {
    co_await RealSeconds{holdTime};
    Touch* touch = Find(tap);
    // Set before the hold operation runs, so the release that follows doesn't tap as well.
    touch->resolved = true;
    if (!touch->hold.empty())
        game.Tap(touch->hold);
}

ButtonWithHold::Touch* ButtonWithHold::Find(const std::string& tap) {
    const auto found = std::find_if(touches.begin(), touches.end(), [&](const Touch& touch) { return touch.tap == tap; });
    return found == touches.end() ? nullptr : &*found;
}

void ButtonWithHold::Forget(const std::string& tap) {
    if (Touch* touch = Find(tap)) {
        touch->timer.Stop();
        touches.erase(touches.begin() + (touch - touches.data()));
    }
}

Routine HoldRepeat::Start(std::function<void()> buy) {
    ButtonWithHold& button = game.buttonWithHold;
    const int hold = button.releases;
    const auto isHeld = [&, hold] { return MM.ButtonHold && button.releases == hold; };
    const auto buyAgain = [&, hold] {
        button.buying = hold;
        buy();
        button.buying.reset();
    };
    // With a gap of 1, counts 5 and 15 match no branch below and buy without a wait; with 0 they
    // already wait at the faster pace.
    const int gap = pace.unbroken ? 0 : 1;
    while (isHeld()) {
        if (HoldCounter <= 4)
            co_await pace.slow;
        else if (HoldCounter >= 5 + gap && HoldCounter <= 14)
            co_await pace.fast;
        else if (HoldCounter >= 15 + gap) {
            // At this pace a wait brings two purchases, one here and, if the button is still held,
            // one below.
            co_await pace.megaFast;
            buyAgain();
        }
        if (!isHeld())
            break;
        ++HoldCounter;
        buyAgain();
        if (pace.frameAfterBuy)
            co_await nextFrame;
    }
    HoldCounter = 0;
}
