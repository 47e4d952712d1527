#pragma once

#include "mechanisms/Component.h"

#include <array>

// The bar before the title screen. It measures nothing: the game has loaded before its first frame. It goes a percent at a
// time and rests at three stops drawn at random; started behind the last of them it is short.
class LoadingScreen : public Component {
public:
    explicit LoadingScreen(Game& game);

    void InitLoadingScreen();

private:
    std::array<float, 3> PickRandoms();
    int DelayPicker();
    Routine LoadingEnum();

    float speed = 0.05f; // seconds a percent
    float Timer = 0.8f;
    float LoadingFill = 0;
};
