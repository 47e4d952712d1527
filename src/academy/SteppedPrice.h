#pragma once

#include "base/BigDouble.h"

// A price that grows by a factor a level. The factor itself grows by a step every so many levels, so the price leaps there.
inline BigDouble SteppedPrice(const BigDouble& first, double factor, double step, int steps, double level) {
    double more = 0;
    for (int taken = 0; taken < steps; ++taken)
        more += step;
    return Round(first * Pow(factor + more, level));
}
