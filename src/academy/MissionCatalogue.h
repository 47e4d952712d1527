#pragma once

#include "base/Names.h"
#include "base/Numbered.h"
#include "mechanisms/Targets.h"

#include <array>

constexpr int missionsAPlanet = campaignCount + farmCount, missionCount = planetCount * missionsAPlanet;

using Crew = Numbered<int, unitCount>; // how many of each kind of unit
int Size(const Crew& crew);

struct Loot {
    enum Kind {
        AcademyPoints = 1,
        Diamonds,
        InnovationCores,
        Difar,
        Kento,
        Chromium,
        Exon,
        Organium,
        Adamorphium,
        Moskom,
        Darkseid, // the materials
        Tokenium
    };
    static constexpr int kinds = Tokenium, materials = Darkseid - Difar + 1;
    static constexpr bool IsMaterial(int kind) { return kind >= Difar && kind <= Darkseid; }
    static constexpr int Number(int material) { return material - Difar + 1; }

    Kind kind = AcademyPoints;
    double amount = 0;
};

struct LootName {
    const char *word, *name, *sign; // the word stands in the names of tuning values
};
extern const Numbered<LootName, Loot::kinds> lootNames;
extern const Ids materialNames; // numbered from 1

// Missions are numbered from 1 to 33: of each planet the eight of its campaign, which are done once and one after the other,
// and then its three farms, which begin again and again.
struct Mission {
    double MPRequirement; // mission power: what a crew has to bring along. One of it gets this done in so many hours
    int MaxPersonnel;
    double ApBaseReward, XpBaseReward;
    std::array<Loot, 5> loot = {}; // and besides
    double bonus = 0;              // that it leaves behind; what it raises follows from its number
};

extern const Table<Mission, missionCount> startMissions;

constexpr int PlanetOf(int mission) {
    return (mission - 1) / missionsAPlanet + 1;
}
constexpr int PlaceOf(int mission) { // on its planet
    return (mission - 1) % missionsAPlanet + 1;
}
constexpr bool IsFarm(int mission) {
    return PlaceOf(mission) > campaignCount;
}
constexpr int NumberOf(int mission) { // in its campaign, or of the farms
    return IsFarm(mission) ? PlaceOf(mission) - campaignCount : PlaceOf(mission);
}
constexpr bool IsBlue(int mission) { // one of those that find Tokenium again and again
    return IsFarm(mission) && NumberOf(mission) == farmCount;
}
constexpr int CampaignMission(int planet, int number) {
    return (planet - 1) * missionsAPlanet + number;
}
constexpr int FarmMission(int planet, int number) {
    return CampaignMission(planet, campaignCount + number);
}

constexpr int OpensAfter(int mission) { // which mission of its planet's campaign
    constexpr int farms[] = {1, 3, 4};
    return IsFarm(mission) ? farms[NumberOf(mission) - 1] : NumberOf(mission) - 1;
}

constexpr bool LeavesBonus(int mission) {
    const int number = NumberOf(mission);
    return !IsFarm(mission) && number != 1 && number != 4;
}
Goal BonusOf(int mission);
int FirstMissionWith(Loot::Kind loot);

// "WCM3" is the third campaign mission of Wasta, "EFM1" the first farm of Egetuar.
extern const Ids planetNames, missionCodes;

struct MissionText {
    const char *name, *description, *story;
};
MissionText WordsOf(int mission);
