#pragma once

#include "loopmods/Modifiers.h"
#include "mechanisms/Component.h"

// What is still locked, and the opening of generator marks by paying their start cost.
class UnlockHandler : public Component {
public:
    explicit UnlockHandler(Game& game);

    void UnlockMK(int mark);
    bool NeedsLoopModifier(int mark) const;
    std::string ModifierLock(Deed::Kind opens, int number = 0) const; // over what a loop modifier opens

private:
    bool TechIsOpen(int mark) const;
};
