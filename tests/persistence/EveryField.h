/*
 * Fills a SavedState from a running number, so that a field lost or mixed up in a copy can be told
 * from its neighbours. One pass over SavedFields picks a value by type; the assignments after it
 * then replace those that need a narrower range, and so must stay last.
 */
#pragma once

#include "mechanisms/SavedFields.h"

// Gives every saved field a value of its own, within what its type and its table allow.
inline void SetEveryField(SavedState& state) {
    int number = 1;
    for (const SavedField& field : SavedFields())
        field.In(state, [&]<class T>(T* value) {
            // Counted before the null check, so a field without a value still uses up its number.
            // At 13 a list of int becomes {3, 7}.
            ++number;
            if (!value)
                return;
            if constexpr (std::is_same_v<T, DateTime>)
                *value = {number * DateTime::day};
            else if constexpr (std::is_same_v<T, std::string>)
                *value = field.name;
            else if constexpr (std::is_same_v<T, std::vector<std::string>>)
                *value = {field.name};
            else if constexpr (std::is_same_v<T, std::vector<int>>)
                *value = {1 + number % 11, 1 + number % 7};
            else if constexpr (std::is_same_v<T, std::vector<bool>>)
                value->assign(field.name == "GearUnlockedList" ? pieceCount : 60, true);
            else
                *value = static_cast<T>(number);
        });
    state.FPSSetting = state.DimScreenSetting = state.LoadoutBulkMode = 3;
    state.ShipLoadoutSelected = state.ShipLoadoutInUse = {{2, 3, 2, 3, 2, 3, 2}};
    state.MGAULevel[1] = state.MGAULevel[2] = {{1, 1, 1, 1}};
    state.ArcadeCooldown = 5;
    // Levels run 2, 3, 1, 2 and so on; the indices start at 1 and include size.
    for (int research = 1; research <= state.RULevel.size; ++research)
        state.RULevel[research] = 1 + research % 3;
}
