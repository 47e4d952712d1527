#include "Pages.h"

namespace {

void NewBase(MasterManager& MM) {
    Middle(MM);
    for (const int ship : {1, 2, 3, 5, 6, 7}) {
        MM.ShipUnlocked[ship] = MM.ShipFirstUnlockStat[ship] = true;
        MM.ShipCrewLevel[ship] = 1;
    }
    MM.Quorbs = 3.2e246;
}

void FirstPod(MasterManager& MM) {
    NewBase(MM);
    MM.FirstAcademyMainOpen = MM.OutpostBuilt = true;
}

void FirstMission(MasterManager& MM) {
    FirstPod(MM);
    MM.PersonnelBuilt = true;
    MM.PersonnelLevel[1] = MM.PersonnelEvoProgress[1] = 1;
}

void FirstLoot(MasterManager& MM) {
    FirstMission(MM);
    MM.FirstMissionDone = MM.CampaignMissionCompleted[1][1] = true;
    MM.PlanetCampaignProgress[1] = 1;
}

void Staffed(MasterManager& MM) {
    FirstLoot(MM);
    MM.FirstLootClaimDone = true;
    for (int mission = 1; mission <= 4; ++mission)
        MM.CampaignMissionCompleted[1][mission] = true;
    MM.PlanetCampaignProgress[1] = 4;
    MM.AcademyPoints = MM.AcademyPointsEarned[ThisLoop] = MM.AcademyPointsEarned[AllTime] = 1234;
    MM.MissionsCompleted[ThisLoop] = MM.MissionsCompleted[AllTime] = 41;
    MM.FarmMissionActive[1][1] = true;
    MM.FarmPersonnelOnMission[1][1] = {2, 4};
    MM.PersonnelLevel = {{123, 11, 2, 0}};
    MM.PersonnelEvo = {{2, 1, 0, 0}};
    MM.PersonnelEvoProgress = {{50, 4, 2, 0}};
}

void LargestBase(MasterManager& MM) {
    Largest(MM);
    Staffed(MM);
    MM.AcademyPoints = MM.AcademyPointsEarned[ThisLoop] = MM.AcademyPointsEarned[AllTime] = BigDouble::FromParts(1, 1234);
    MM.Quorbs = BigDouble::FromParts(1, 123456);
    MM.MissionsCompleted[ThisLoop] = MM.MissionsCompleted[AllTime] = 999'990'000'000'000'000;
    MM.PersonnelLevel = {{1888, 1234, 1500, 999}};
    MM.PersonnelEvo = {{5, 5, 4, 4}};
    MM.PersonnelEvoProgress = {{0, 0, 1888, 24}};
}

void Expand(MasterManager& MM, int level) {
    Staffed(MM);
    MM.MaterialUnlocked = {};
    for (int kind = 1; kind <= 5; ++kind)
        MM.MaterialUnlocked[kind] = true;
    MM.ProjectLevel[1] = MM.ProjectLevel[2] = 4 + 15 * level;
    MM.ProjectsMainPageProgress = 8;
    MM.ProjectsMainPageLevel = level;
    for (int expansion = 1; expansion <= level; ++expansion)
        MM.ExpansionClaimed[expansion] = true;
    MM.PersonnelEvo = {{3, 2, 1, 1}};
    MM.PersonnelLevel[4] = 3;
}

void FirstGear(MasterManager& MM) {
    Staffed(MM);
    MM.GearAvailable = true;
}

template <int level>
void Expanded(MasterManager& MM) {
    Expand(MM, level);
}

template <int level>
void Claimable(MasterManager& MM) {
    Expand(MM, level);
    MM.ProjectsMainPageProgress = 50 * (level + 1);
}

void LargestExpansions(MasterManager& MM) {
    LargestBase(MM);
    Expand(MM, 7);
    MM.PlayerLevel = 600;
    MM.PlanetCampaignProgress = {{8, 8, 8}};
}

const auto base = Open("MainAcademyView");
const auto personnel = Open("PersonnelPanel");

const PageState states[] = {
    {"base-empty", NewBase, base},
    {"base-pim", NewBase, Listen(DialogueManager::AcademyOutpost, base)},
    {"base-first-pod", FirstPod, base},
    {"base-first-pod-pim", FirstPod, Listen(DialogueManager::AcademyAfterOutpost, base)},
    {"base-first-mission", FirstMission, base},
    {"base-first-loot", FirstLoot, Listen(DialogueManager::FirstLoot, base)},
    {"base-staffed", Staffed, base},
    {"base-largest", LargestBase, base},
    {"base-1", Expanded<1>, base},
    {"base-3", Expanded<3>, base},
    {"base-5", Expanded<5>, base},
    {"base-7", Expanded<7>, base},
    {"base-7-pim", Expanded<7>, Listen(DialogueManager::AfterFirstGear, base)},
    {"base-first-gear", FirstGear, Listen(DialogueManager::FirstGear, base)},
    {"expansion-first", Expanded<0>, Open("ExpansionPanel")},
    {"expansion-ready", Claimable<3>, Open("ExpansionPanel")},
    {"expansion-last", Claimable<6>, Open("ExpansionPanel")},
    {"expansion-maxed", LargestExpansions, Open("ExpansionPanel")},
    {"base-ready", Claimable<2>, base},
    {"base-console", Staffed, Open("UpgradesConsole")},
    {"personnel-first", FirstPod, personnel},
    {"personnel-pim", FirstPod, Listen(DialogueManager::AcademyPersonnel, personnel)},
    {"personnel-staffed", Staffed, personnel},
    {"personnel-largest", LargestBase, personnel},
    {"personnel-evolution", Staffed, personnel, "EVOLVE NOW!!!", {}, {}, 1.3},
    {"base-statistics", Staffed, Open("StatisticsPage")},
};

}

INSTANTIATE_TEST_SUITE_P(Base, Pages, testing::ValuesIn(states), NameOf);
