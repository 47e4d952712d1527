/*
 * Sets up the mission pages, from a first pod to huge crews and rewards, and passes them to the
 * Pages tests as named rows. OnWasta is the base for AllAway and OnCryton, and LargestMissions for
 * LastMissionRuns; they overwrite only what differs. The second function of a row comes from At or
 * builds on it: it initializes the missions, opens a place and may tap a control there. Crews are
 * lists with one number for each kind of personnel, and have to fit into PersonnelLevel.
 */
#include "Pages.h"

namespace {

// With the first pod.
void Beginning(MasterManager& MM) {
    Middle(MM);
    BuildShips(MM, 7);
    MM.FirstAcademyMainOpen = MM.OutpostBuilt = MM.PersonnelBuilt = true;
    MM.PersonnelLevel[1] = 1;
}

void Complete(MasterManager& MM, int planet, int missions) {
    for (int mission = 1; mission <= missions; ++mission)
        MM.CampaignMissionCompleted[planet][mission] = true;
}

// A farm at its shortest, another one on its way, a third that is idle, and a campaign mission that is nearly done.
void OnWasta(MasterManager& MM) {
    Beginning(MM);
    MM.FirstMissionDone = true;
    // The three crews below take 3 + 6 = 9 of the 14 of the first kind and 4 + 1 + 1 = 6 of the 6
    // of the second, so five of the first kind stay free.
    MM.PersonnelLevel = {14, 6};
    MM.PersonnelEvo = {2, 1};
    MM.MasteryLevelNew = 12;
    MM.MasteryLevelXPProgress = 251;
    MM.MissionsCompleted[AllTime] = 431;
    Complete(MM, 1, 4);
    MM.FarmMissionActive[1][1] = MM.FarmMissionActive[1][2] = MM.CampaignMissionActive[1][5] = true;
    MM.FarmPersonnelOnMission[1][1] = {0, 4};
    MM.FarmPersonnelOnMission[1][2] = {3, 1};
    MM.FarmMissionProgress[1][2] = 300;
    MM.CampaignPersonnelOnMission[1] = {6, 1};
    MM.CampaignMissionProgress[1][5] = 900;
}

void AllAway(MasterManager& MM) {
    OnWasta(MM);
    // Exactly as many as the crews of OnWasta take, 9 and 6, so nobody is left for another
    // mission. Change those crews and these numbers have to follow.
    MM.PersonnelLevel = {9, 6};
}

void OnCryton(MasterManager& MM) {
    OnWasta(MM);
    MM.PersonnelLevel = {40, 30, 12};
    MM.PersonnelEvo = {5, 3, 5};
    MM.FarmPersonnelOnMission[1][1] = {0, 0, 4};
    MM.MasteryLevelNew = 61;
    Complete(MM, 1, 8);
    // OnWasta left mission 5 running, and it has just been marked as completed. Both the flag and
    // the crew are cleared, so that a finished mission neither runs nor keeps its people away.
    MM.CampaignMissionActive[1] = {};
    MM.CampaignPersonnelOnMission[1] = {};
    Complete(MM, 2, 2);
    MM.PlanetUnlocked[2] = true;
}

void LargestMissions(MasterManager& MM) {
    Largest(MM);
    MM.FirstMissionDone = MM.OutpostBuilt = MM.PersonnelBuilt = true;
    MM.PersonnelLevel = {99'999, 12'345, 9'999, 1'234};
    MM.PersonnelEvo = {5, 5, 5, 5};
    MM.PlanetUnlocked[2] = MM.PlanetUnlocked[3] = true;
    MM.MasteryLevelNew = 123'456;
    MM.MasteryLevelXPProgress = 2e6;
    MM.MissionsCompleted[AllTime] = 987'654'321;
    Complete(MM, 1, 8);
    Complete(MM, 2, 8);
    // Mission 8 stays open here, for LastMissionRuns to start and for the page with the largest
    // rewards to offer.
    Complete(MM, 3, 7);
    for (int farm = 1; farm <= 3; ++farm) {
        MM.FarmMissionActive[1][farm] = MM.FarmMissionActive[3][farm] = true;
        MM.FarmPersonnelOnMission[1][farm] = {0, 0, 0, 4};
        MM.FarmPersonnelOnMission[3][farm] = {15, 0, 0, 0};
    }
}

void LastMissionRuns(MasterManager& MM) {
    LargestMissions(MM);
    MM.CampaignMissionActive[3][8] = true;
    MM.CampaignPersonnelOnMission[3] = {8, 8, 8, 8};
}

std::function<void(Game&)> At(const std::string& place, const std::string& tap = {}) {
    return [=](Game& game) {
        // Comes before the page opens and before the tap, which may pick or call back a crew. An
        // empty tap means that the page is only opened.
        game.missions.InitializeMissions();
        Open(place)(game);
        if (!tap.empty())
            game.Tap(tap);
    };
}

// Raises the base rewards before the page of mission 30 opens. Pages count eleven to a planet,
// eight campaign missions and then three farms, so 30 is 2 * 11 + 8, mission 8 of planet 3.
void LargestRewards(Game& game) {
    game.tuning.Set("Missions.ECMMission8ApBaseReward", 1e300);
    game.tuning.Set("Missions.ECMMission8XpBaseReward", 1e40);
    At("TooltipMissions30", "Missions.AssignMaxPersonnel")(game);
}

// While somebody looks on
auto EndOf(int mission) {
    return [=](Game& game) {
        At("TooltipMissions" + std::to_string(mission))(game);
        // The page is already open when the progress jumps past the end, and the frame of one
        // second then lets the mission finish under the eyes of the player. Number 5 is split into
        // planet 1 and mission 5 for the arrays.
        game.state.CampaignMissionProgress[PlanetOf(mission)][NumberOf(mission)] = 1e9f;
        game.spaceAcademyMain.Frame(1);
    };
}

const PageState states[] = {
    {"missions-new", Beginning, At("MissionOverview")},
    {"missions-pim", Beginning, Listen(DialogueManager::FirstMission, At("MissionOverview"))},
    {"missions-wasta", OnWasta, At("MissionOverview")},
    {"missions-cryton", OnCryton, At("MissionOverview")},
    {"missions-largest", LargestMissions, At("MissionOverview")},
    {"missions-stop", OnWasta, At("StopAllMissionsPanel")},
    {"planet-new", Beginning, At("TooltipsPlanets1")},
    {"planet-wasta", OnWasta, At("TooltipsPlanets1")},
    {"planet-all-away", AllAway, At("TooltipsPlanets1")},
    {"planet-done", OnCryton, At("TooltipsPlanets1")},
    {"planet-cryton", OnCryton, At("TooltipsPlanets2")},
    {"planet-largest", LastMissionRuns, At("TooltipsPlanets3")},
    {"mission-first", Beginning, At("TooltipMissions1")},
    {"mission-picked", OnWasta, At("TooltipMissions11", "Missions.AssignOptimalUnits")},
    {"mission-none-free", AllAway, At("TooltipMissions11")},
    {"mission-maxed", OnCryton, At("TooltipMissions9")},
    {"mission-first-completed", OnWasta, At("TooltipMissions1")},
    {"mission-running", OnWasta, At("TooltipMissions5")},
    {"mission-completed", OnWasta, At("TooltipMissions3")},
    {"mission-call-back", OnWasta, At("TooltipMissions5", "Missions.CancelMission")},
    {"mission-call-back-weak", LastMissionRuns, At("TooltipMissions30", "Missions.CancelMission")},
    {"mission-ends", OnWasta, EndOf(5)},
    {"mission-story", OnWasta, At("TooltipMissions5", "NavigationManager.OpenMissionStory")},
    {"mission-cryton", OnCryton, At("TooltipMissions14")},
    {"mission-largest", LargestMissions, LargestRewards},
    {"mission-largest-running", LastMissionRuns, At("TooltipMissions30")},
};

}

INSTANTIATE_TEST_SUITE_P(Missions, Pages, testing::ValuesIn(states), NameOf);
