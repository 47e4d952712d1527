#include "ui/DropDownButton.h"

#include "Game.h"

DropDownButton::DropDownButton(Game& game) : Component(game) {
    game.taps("DropDownButton.DropDownMethod", [this] { DropDownMethod(); });
    game.readings("DropDownButton.IsDown", [this] { return isDown; });
}

void DropDownButton::DropDownMethod() {
    if (DropDownActive)
        return;
    isDown = !isDown;
    if (isDown)
        game.soundManager.Play("OpenArcade");
    Rotate();
}

Routine DropDownButton::Rotate() {
    DropDownActive = true;
    co_await 0.6;
    DropDownActive = false;
}
