#pragma once

#include "core/GeneratorManager.h"

// What a summary lists: of the time away, or of a game of the arcade.
struct Earnings {
    Numbered<BigDouble, markCount> made = {}; // MK1: Quorbs, the others: generators of the mark below
    BigDouble shards = {}, operations = {};
    BigDouble researchPoints = {}, studies = {};
    BigDouble academyPoints = {}, missions = {};
    int projects = 0;

    Earnings& operator+=(const Earnings& more) {
        for (int mark = 1; mark <= markCount; ++mark)
            made[mark] += more.made[mark];
        shards += more.shards;
        operations += more.operations;
        researchPoints += more.researchPoints;
        studies += more.studies;
        academyPoints += more.academyPoints;
        missions += more.missions;
        projects += more.projects;
        return *this;
    }
};
