#pragma once

#include "base/Numbered.h"

// The periods over which the state counts what is earned and done.
enum Period { ThisLoop = 1, LastLoop, ThisConstruction, LastConstruction, AllTime };
inline constexpr int periodCount = AllTime;

// More of it, in each period that is under way. Research counts without the last one.
template <class T, int Count>
void CountUp(Numbered<T, Count>& count, const auto& more) {
    for (Period period : {ThisLoop, ThisConstruction, AllTime})
        if (period <= Count)
            count[period] += more;
}
