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
    MM.AcademyPoints = MM.AcademyPointsThisLoop = MM.AcademyPointsAllTime = 1234;
    MM.MissionsCompletedThisLoop = MM.MissionsCompletedAllTime = 41;
    MM.FarmMissionActive[1][1] = true;
    MM.FarmPersonnelOnMission[1][1] = {2, 4};
    MM.PersonnelLevel = {{123, 11, 2, 0}};
    MM.PersonnelEvo = {{2, 1, 0, 0}};
    MM.PersonnelEvoProgress = {{50, 4, 2, 0}};
}

void LargestBase(MasterManager& MM) {
    Largest(MM);
    Staffed(MM);
    MM.AcademyPoints = MM.AcademyPointsThisLoop = MM.AcademyPointsAllTime = BigDouble::FromParts(1, 1234);
    MM.Quorbs = BigDouble::FromParts(1, 123456);
    MM.MissionsCompletedThisLoop = MM.MissionsCompletedAllTime = 999'990'000'000'000'000;
    MM.PersonnelLevel = {{1888, 1234, 1500, 999}};
    MM.PersonnelEvo = {{5, 5, 4, 4}};
    MM.PersonnelEvoProgress = {{0, 0, 1888, 24}};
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
    {"base-console", Staffed, Open("UpgradesConsole")},
    {"personnel-first", FirstPod, personnel},
    {"personnel-pim", FirstPod, Listen(DialogueManager::AcademyPersonnel, personnel)},
    {"personnel-staffed", Staffed, personnel},
    {"personnel-largest", LargestBase, personnel},
    {"personnel-evolution", Staffed, personnel, 1300, "EVOLVE NOW!!!"},
    {"base-statistics", Staffed, Open("StatisticsPage")},
};

}

INSTANTIATE_TEST_SUITE_P(Base, Pages, testing::ValuesIn(states), NameOf);
