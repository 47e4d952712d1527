#include "persistence/Bounds.h"

#include "mechanisms/SavedFields.h"

#include <algorithm>
#include <cassert>
#include <limits>

namespace {

constexpr double none = std::numeric_limits<double>::infinity();

struct Range {
    double least, most;
};

// By type. Nothing is negative, and whole numbers and dates leave room for a sum and for years of play.
template <class T>
constexpr Range usual = {0, none};
template <>
constexpr Range usual<int> = {0, 1e9};
template <>
constexpr Range usual<std::vector<int>> = usual<int>;
template <>
constexpr Range usual<std::int64_t> = {0, 1e18};
template <>
constexpr Range usual<float> = {0, 1e18};
template <>
constexpr Range usual<DateTime> = {0, 3'652'059.0 * DateTime::day}; // the end of the year 9999

// A field needs a row when it chooses an entry of a table, drives a loop, is summed with many others or may be negative.
// The first pattern that fits holds. A list loses its entries that are out of range.
// clang-format off
constexpr struct Row {
    std::string_view fields;
    Range range;
} rows[] = {
    {"ResearchPoints",       {-1, none}}, // a research level may overdraw them by a trifle
    {"PlayerFileID",         {std::numeric_limits<int>::min(), std::numeric_limits<int>::max()}},
    {"DailyGiftCycleCount",  {0, 12}},
    {"BoosterAdSeconds",     {0, 7200}},
    {"Ship*LoadoutSelected", {1, 3}},
    {"Ship*LoadoutInUse",    {1, 3}},
    {"Ship*List",            {1, installCount}},
    {"Ship*EvoLevel",        {0, 7}},
    {"LoadoutBulkMode",      {0, 4}},
    {"*Evo",                 {0, 5}},
    {"*AutomationLevel",     {0, 1000}},
    {"ProjectsMainPageLevel",{0, 7}},
    {"*CampaignProgress",    {0, campaignCount}},
    {"Project*Level",        {0, 1e5}},
    {"*OnMission",           {0, 1e8}},
    {"*LevelGoal",           {0, 5e6}},
    {"*Level",               {0, 5e6}},   // the largest family, the 301 loop modifiers, still sums up in an int
};
// clang-format on

template <class T>
void Bound(T& value, Range range) {
    if constexpr (std::is_same_v<T, std::vector<int>>)
        std::erase_if(value, [&](int entry) { return entry < range.least || entry > range.most; });
    else if constexpr (std::is_same_v<T, DateTime>)
        Bound(value.steps, range);
    else if constexpr (std::is_same_v<T, BigDouble> || (std::is_arithmetic_v<T> && !std::is_same_v<T, bool>)) {
        const auto number = static_cast<double>(value);
        if (number < range.least || number > range.most)
            value = static_cast<T>(std::clamp(number, range.least, range.most));
    }
}

}

void Bound(SavedState& save) {
    [[maybe_unused]] bool used[std::size(rows)] = {};
    for (const SavedField& field : SavedFields()) {
        const Row* row = std::ranges::find_if(rows, [&](const Row& one) { return field.Fits(one.fields); });
        const bool hasRow = row != std::end(rows);
        if (hasRow)
            used[row - rows] = true;
        field.In(save, [&]<class T>(T* value) {
            if (value)
                Bound(*value, hasRow ? row->range : usual<T>);
        });
    }
    assert(std::ranges::count(used, false) == 0 && "a row of bounds is misspelt, or hidden by one above it");
}
