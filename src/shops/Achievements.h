#pragma once

#include "base/Number.h"
#include "base/Numbered.h"
#include "mechanisms/MasterManager.h"
#include "ui/GeneralFunctionsManager.h"

#include <variant>

enum Decimals : bool;

// One kind of progress, counted since its last claim. A claim takes the goal out of the count, pays, and raises the level.
struct Achievement {
    // In the order of the page.
    // clang-format off
    enum Family {
        PlayerLevel = 1, Ticks, Quorbs, ModPoints, Shards, ManualGenerators, TechUpgrades, Automations, Operations, LoopMods,
        BankClaims, ResearchPoints, AcademyPoints, Projects, Gear, Quorbmas
    };
    // clang-format on

    // The goal at level L.
    struct Goal {
        enum Formula {
            Steps,     // (start + step * L) * base ^ L
            Multiples, // start * (L + 1) * base ^ L
            Powers,    // start * (base + step * L) ^ (L * x), where x is 1, and 1 + 0.11 L from level 2
            Rounded,   // the same with 1 + 0.05 L from level 3, and the power rounded to a whole number
        };
        Formula formula;
        Number start, step, base;
    };
    struct Reward {
        Gain gain;
        int first, step = 0; // more with each level
    };
    // When a goal that is reached is told of.
    enum Guard { Never, EachTime, OnceAStart, OnceAGoal };
    struct Notice {
        Guard guard;
        const char* words = "";
        bool SavedState::*told = nullptr; // for OnceAGoal
    };
    // The names of its claim and of its tuning values.
    struct Names {
        const char *claim, *start, *reward, *step = nullptr, *base = nullptr;
    };

    const char *title, *sign;
    int ship; // that brings what it counts
    Goal goal;
    Reward reward;
    Decimals decimals;
    std::variant<int SavedState::*, double SavedState::*, BigDouble SavedState::*> count;
    int SavedState::*level; // none: it is claimed once
    Notice notice;
    Names names;
};

constexpr int achievementCount = Achievement::Quorbmas;

extern const Table<Achievement, achievementCount> startAchievements;
