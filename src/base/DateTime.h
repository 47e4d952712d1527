#pragma once

#include <compare>
#include <cstdint>
#include <string>

// A moment, counted in steps of 100 ns since the start of year 1. The moment 0 stands for "never set".
struct DateTime {
    static constexpr std::int64_t second = 10'000'000;
    static constexpr std::int64_t day = 24 * 60 * 60 * second;

    std::string DateText() const; // 2026-12-24
    std::string TimeText() const; // 18:30:00

    std::int64_t steps = 0;

    auto operator<=>(const DateTime&) const = default;
};
