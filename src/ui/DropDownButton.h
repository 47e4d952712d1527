#pragma once

#include "mechanisms/Component.h"

// A list that folds out under its button and in again. A toggle takes a moment, and taps meanwhile are ignored.
class DropDownButton : public Component {
public:
    explicit DropDownButton(Game& game);

    void DropDownMethod();
    bool IsDown() const { return isDown; }

private:
    Routine Rotate();

    bool isDown = false, DropDownActive = false;
};
