#pragma once

#include "core/GeneratorManager.h"

enum Decimals : bool;

// What a summary lists: of the time away, or of a game of the arcade.
struct Earnings {
    Numbered<BigDouble, markCount> made = {}; // MK1: Quorbs, the others: generators of the mark below
    BigDouble shards = {}, operations = {};
    BigDouble researchPoints = {}, studies = {};
    BigDouble academyPoints = {}, missions = {}, projects = {};

    // Of these time away alone tells.
    BigDouble modPoints = {};
    int loops = 0;

    Earnings& operator+=(const Earnings& more);
};

// What there is to earn beside Quorbs and generators, and how each summary tells of it.
struct Earnable {
    struct Line {
        std::string reading, name;
    };

    BigDouble Earnings::*amount;
    int ship; // that opens it
    Decimals decimals;
    Line away, arcade;
    bool isRare = false; // time away that has brought none of it says nothing
};

extern const std::vector<Earnable> earnables;
