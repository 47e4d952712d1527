#pragma once

#include "Game.h"

// Something on the screen of one game, found once by its name. Without a name it shows nothing.
class Reading {
public:
    Reading() = default;
    Reading(const Game& game, const std::string& name);

    explicit operator bool() const { return read; }

    // A text that is not empty, a yes, a number above 0.
    bool Shows() const;

private:
    const std::function<Value()>* read = nullptr;
};
