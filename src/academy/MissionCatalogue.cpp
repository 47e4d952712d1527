#include "academy/MissionCatalogue.h"

#include <algorithm>

namespace {

using L = Loot;

Ids MissionCodes() {
    Ids codes;
    for (int mission = 1; mission <= missionCount; ++mission)
        codes.Add(std::string(1, "WCE"[PlanetOf(mission) - 1]) + (IsFarm(mission) ? "FM" : "CM") +
                      std::to_string(NumberOf(mission)),
                  mission);
    return codes;
}

}

const Ids planetNames = Ids::Words({"Wasta", "Cryton", "Egetuar"});
const Ids missionCodes = MissionCodes();
const Ids materialNames = Ids::Words({"Difar", "Kento", "Chromium", "Exon", "Organium", "Adamorphium", "Moskom", "Darkseid"});

constinit const Numbered<LootName, Loot::kinds> lootNames = {{{
    {"AP", "Academy points", "academy"},
    {"Diamond", "Diamonds", "diamond"},
    {"InnovationCore", "Innovation cores", "core"},
    {"Difar", "Difar", "difar"},
    {"Kento", "Kento", "kento"},
    {"Chromium", "Chromium", "chromium"},
    {"Exon", "Exon", "exon"},
    {"Organium", "Organium", "organium"},
    {"Adamorphium", "Adamorphium", "adamorphium"},
    {"Moskom", "Moskom", "moskom"},
    {"Darkseid", "Darkseid", "darkseid"},
    {"Tokenium", "Tokenium", "tokenium"},
}}};

// clang-format off
constinit const Table<Mission, missionCount> startMissions = {{
    // power   crew  AP     XP     further loot                                                                     leaves
    // Wasta
    {0.05,     3,    1,     10,    {{{L::Difar, 20}}}},
    {8,        4,    2,     15,    {{{L::Tokenium, 5}, {L::Kento, 20}}},                                            2},
    {40,       5,    4,     25,    {{{L::InnovationCores, 2}, {L::Diamonds, 50}, {L::Difar, 60}, {L::Kento, 40}}},  2},
    {100,      6,    8,     40,    {{{L::Diamonds, 75}, {L::Difar, 100}, {L::Kento, 80}, {L::Chromium, 30}}}},
    {120,      7,    15,    60,    {{{L::InnovationCores, 3}, {L::Diamonds, 100}, {L::Difar, 200}, {L::Kento, 150}, {L::Chromium, 60}}}, 2},
    {400,      8,    25,    100,   {{{L::InnovationCores, 4}}},                                                     2},
    {800,      9,    40,    150,   {{{L::InnovationCores, 5}, {L::Tokenium, 20}}},                                  5},
    {1200,     10,   60,    250,   {{{L::InnovationCores, 6}, {L::Tokenium, 30}, {L::Difar, 600}, {L::Kento, 500}, {L::Chromium, 250}}}, 2},
    {0.4,      4,    0.1,   1,     {{{L::Difar, 5}}}},
    {1,        6,    0.3,   3,     {{{L::Kento, 5}}}},
    {2.5,      8,    1,     8,     {{{L::Tokenium, 1}, {L::Chromium, 5}, {L::Kento, 10}, {L::Difar, 10}}}},
    // Cryton
    {5000,     12,   200,   500,   {{{L::Exon, 50}}}},
    {1.5e4,    14,   400,   800,   {{{L::Tokenium, 40}, {L::Organium, 300}}},                                       3},
    {5e4,      16,   800,   1200,  {{{L::InnovationCores, 8}, {L::Diamonds, 150}, {L::Exon, 150}, {L::Organium, 100}}}, 10},
    {8e4,      18,   2000,  2000,  {{{L::Diamonds, 200}, {L::Exon, 250}, {L::Organium, 200}, {L::Adamorphium, 80}}}},
    {4e5,      20,   4000,  3000,  {{{L::InnovationCores, 10}, {L::Diamonds, 250}, {L::Exon, 500}, {L::Organium, 400}, {L::Adamorphium, 150}}}, 3},
    {8e5,      22,   8000,  5000,  {{{L::InnovationCores, 12}}},                                                    3},
    {1e6,      25,   2e4,   8000,  {{{L::InnovationCores, 14}, {L::Tokenium, 100}}},                                10},
    {2e6,      30,   4e4,   1.2e4, {{{L::InnovationCores, 16}, {L::Tokenium, 150}, {L::Exon, 2000}, {L::Organium, 1500}, {L::Adamorphium, 800}}}, 3},
    {15,       10,   5,     5,     {{{L::Exon, 5}}}},
    {30,       15,   15,    15,    {{{L::Organium, 5}, {L::Chromium, 20}}}},
    {80,       20,   40,    40,    {{{L::Tokenium, 2}, {L::Adamorphium, 5}, {L::Organium, 10}, {L::Exon, 10}}}},
    // Egetuar
    {2e6,      40,   1e5,   2e4,   {{{L::Moskom, 100}}}},
    {8e6,      50,   2e5,   3e4,   {{{L::Tokenium, 200}, {L::Moskom, 200}}},                                        5},
    {1.2e7,    60,   5e5,   5e4,   {{{L::InnovationCores, 20}, {L::Diamonds, 300}, {L::Moskom, 400}, {L::Darkseid, 50}}}, 10},
    {3e7,      70,   1e6,   8e4,   {{{L::Diamonds, 400}, {L::Moskom, 800}, {L::Darkseid, 100}}}},
    {1e8,      80,   2e6,   1.2e5, {{{L::InnovationCores, 24}, {L::Diamonds, 500}, {L::Exon, 1e4}, {L::Organium, 1e4}}}, 5},
    {2e8,      90,   5e6,   2e5,   {{{L::InnovationCores, 28}}},                                                    5},
    {4e8,      100,  1e7,   3e5,   {{{L::InnovationCores, 32}, {L::Tokenium, 500}}},                                20},
    {5e8,      120,  2e7,   5e5,   {{{L::InnovationCores, 36}, {L::Tokenium, 1000}, {L::Moskom, 5000}, {L::Darkseid, 1000}}}, 5},
    {500,      25,   2000,  30,    {{{L::Moskom, 5}}}},
    {1500,     40,   6000,  100,   {{{L::Darkseid, 5}}}},
    {5000,     60,   2e4,   300,   {{{L::Tokenium, 4}, {L::Moskom, 10}, {L::Darkseid, 10}, {L::Organium, 50}, {L::Adamorphium, 50}}}},
}};
// clang-format on

int Size(const Crew& crew) {
    return SumOf(crew);
}

int FirstMissionWith(Loot::Kind loot) {
    int mission = 1;
    while (std::ranges::count(startMissions[mission].loot, loot, &Loot::kind) == 0)
        ++mission;
    return mission;
}

Goal BonusOf(int mission) {
    constexpr Goal goals[] = {Goal::Quorbs,         Goal::Quorbs,        Goal::AcademyPoints, Goal::AcademyPoints, Goal::Shards,
                              Goal::ResearchPoints, Goal::AcademyPoints, Goal::ModPoints}; // missions 1 and 4 have none
    return goals[NumberOf(mission) - 1];
}
