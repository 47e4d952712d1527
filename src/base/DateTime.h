#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// A moment, counted in steps of 100 ns since the start of year 1. The moment 0 stands for "never set".
struct DateTime {
    static constexpr std::int64_t second = 10'000'000;
    static constexpr std::int64_t day = 24 * 60 * 60 * second;

    // Reads "2026-12-24 18:30:00", with T for the blank and a time zone behind it if need be. Nothing when it is no date.
    static std::optional<DateTime> Parse(std::string_view text);

    std::string DateText() const; // 2026-12-24
    std::string TimeText() const; // 18:30:00

    // Midnight of this day.
    DateTime Date() const { return {steps - steps % day}; }
    double SecondsSince(DateTime earlier) const { return static_cast<double>(steps - earlier.steps) / second; }

    std::int64_t steps = 0;

    auto operator<=>(const DateTime&) const = default;
};
