#pragma once

#include "base/BigDouble.h"
#include "base/DateTime.h"
#include "base/Numbered.h"
#include "mechanisms/Counts.h"
#include "mechanisms/Periods.h"

#include <cstdint>
#include <stdexcept>
#include <string>
#include <vector>

// FamilyOf<int, 8, 13>::Type is reached as levels[ship][install].
template <class T, int Size, int... Inner>
struct FamilyOf {
    using Type = Numbered<typename FamilyOf<T, Inner...>::Type, Size>;
};
template <class T, int Size>
struct FamilyOf<T, Size> {
    using Type = Numbered<T, Size>;
};

// The part of the game's state that a save keeps, as the list of saved fields declares it. A load or a new game replaces
// it as a whole.
struct SavedState {
#define FIELDS(type, ...) type __VA_ARGS__;
#define FAMILY(type, member, pattern, ...) FamilyOf<type, __VA_ARGS__>::Type member;
#define MEMBER(type, member, ...) FamilyOf<type, __VA_ARGS__>::Type member;
#define PART(...)
#define BY_TURNS(...)
#define END_TURNS
#define BLANK(...)
#define WORDS(...)
#include "mechanisms/SavedFields.inc"

    SavedState(const SavedState&);
    SavedState(SavedState&&) noexcept;
    SavedState& operator=(const SavedState&);
    SavedState& operator=(SavedState&&) noexcept;
    ~SavedState();

protected:
    SavedState() = default; // leaves numbers undefined; MasterManager sets them to zero
};

// The state of the game: every counter, level, balance, flag and setting. A new one is all zero, false and empty. What is
// declared here itself lives only while the app runs.
struct MasterManager : SavedState {
    MasterManager();

    // Ouroboros points, and what opens with them and with research
    BigDouble OuroborosPoints;
    bool OuroborosMenuUnlocked = false;
    bool ResearchMenuUnlocked = false;

    // This run of the app
    bool StartPressed = false;
    bool GamePaused = false;
    bool ButtonHold = false;
    bool AutomationPurchasing = false;
    bool AdActive = false;
    float LoopModsThisConstruction = 0;

    // Time away
    bool OfflineLoading = false;
    bool OfflineSkippedOrFailed = false;
    bool OfflineCompleted = false;
    DateTime FirstSaveTimeSpan; // only a time of day: when the daily gifts reset

    bool CloudLoadActive = false;

    // Multiverse market
    BigDouble HellishBioMatter, VectidBioMatter;
    std::vector<int> CubesToShow;
    Numbered<int, 12> CubeLevel;
};

struct LMVariant {
    int id, variant;
};
inline constexpr LMVariant LMVariants[] = {
    {0, 2},  {0, 3},  {1, 2},  {2, 2},  {3, 2},  {4, 2},  {4, 3},  {5, 2},  {5, 3},  {6, 2},
    {6, 3},  {7, 2},  {7, 3},  {8, 2},  {8, 3},  {11, 3}, {12, 3}, {22, 2}, {41, 2}, {41, 3},
    {42, 2}, {42, 3}, {42, 4}, {43, 2}, {43, 3}, {44, 2}, {44, 3}, {53, 2}, {54, 2}, {55, 2},
};

// Where a loop modifier stands in LMLevel: in order of id, each variant behind its base.
constexpr int LMPosition(int id, int variant = 1) {
    int position = id + 1;
    bool exists = variant == 1 && id >= 0 && id <= 270;
    for (const LMVariant& other : LMVariants) {
        position += other.id < id || (other.id == id && other.variant <= variant);
        exists |= other.id == id && other.variant == variant;
    }
    return exists ? position : throw std::out_of_range("no such loop modifier");
}
