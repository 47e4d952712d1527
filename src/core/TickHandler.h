#pragma once

#include "mechanisms/Component.h"

// The game's clock: all production and every rule that counts in ticks advances here, one tick each MaxTickTime seconds and
// at most one a frame. It runs from the first frame on, also before the player presses start.
class TickHandler : public Component {
public:
    explicit TickHandler(Game& game);

    void Frame(double seconds);
    void AdvanceWork(); // what takes ticks, also those that the arcade pays

    float MaxTickTime() const;
    float TickFill() const; // how much of the tick is over, from 0 to 1

private:
    void Tick();
    int StepOfRing(int mark) const;

    float TickSpeed = 1;
    float CurrentTickTime = 0;
    float length = 0; // of the tick under way
    bool lastWasSeen = false;
};
