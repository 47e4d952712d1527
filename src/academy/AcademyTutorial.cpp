#include "academy/AcademyTutorial.h"

#include "Game.h"

#include <utility>

namespace {

constexpr double beforeMissions = 3, afterMission = 1, betweenSteps = 1; // seconds

}

AcademyTutorial::AcademyTutorial(Game& game) : Component(game) {
    const auto lock = [&](const char* name, bool SavedState::*opens, const char* text) {
        game.readings("AcademyTutorial." + std::string(name), [this, opens, text] { return MM.*opens ? "" : text; });
    };
    lock("PersonnelOverlay", &SavedState::OutpostBuilt, "NEEDS THE OUTPOST");
    lock("MissionOverlay", &SavedState::PersonnelBuilt, "NEEDS A MINING POD");
    lock("LootOverlay", &SavedState::FirstMissionDone, "AFTER THE FIRST MISSION");

    // Where a new cadet finds his next step; nowhere while he has a crew out.
    game.readings("AcademyTutorial.NextPlace", [this]() -> std::string {
        if (MM.FirstLootClaimDone)
            return !MM.FirstGearPieceDone && this->game.navigationManager.Waits("GearPanel") > 0 ? "GearPanel" : "";
        if (!MM.OutpostBuilt)
            return "";
        if (MM.FirstMissionDone)
            return "LootReportsPanel";
        return !MM.PersonnelBuilt ? "PersonnelPanel" : MM.PlanetMissionActive[1] ? "" : "MissionOverview";
    });
}

void AcademyTutorial::AcademyTutorialChecker() {
    MM.FirstAcademyMainOpen |= MM.OutpostBuilt;
    if (MM.AcademyTutorialCompleted)
        for (bool* step :
             {&MM.FirstAcademyMainOpen, &MM.OutpostBuilt, &MM.AcademyOutpostTutorialDone, &MM.AcademyAfterOutpostTutorialDone,
              &MM.AcademyFirstPersonnelDone, &MM.PersonnelBuilt, &MM.AcademyAfterPersonnelDone, &MM.FirstMissionDone,
              &MM.FirstMissionViewDone, &MM.AfterFirstMissionViewDone, &MM.FirstLootClaimDone, &MM.FirstLootTutorialDone,
              &MM.FirstGearPieceDone, &MM.FirstGearTutorialDone, &MM.AfterFirstGearTutorialDone})
            *step = true;
}

void AcademyTutorial::CheckOutpostTutorial() {
    if (!MM.OutpostBuilt && !game.expansions.IsBuilding())
        game.dialogueManager.Begin(DialogueManager::AcademyOutpost);
    else if (MM.FirstMissionDone && !MM.FirstLootClaimDone)
        game.dialogueManager.Begin(MM.AfterFirstMissionViewDone ? DialogueManager::FirstLoot : DialogueManager::AfterFirstMission);
    else
        AfterFirstLoot();
}

void AcademyTutorial::AfterOutpost() {
    game.dialogueManager.Begin(DialogueManager::AcademyAfterOutpost);
}

void AcademyTutorial::CheckPersonnelTutorial() {
    if (!MM.PersonnelBuilt)
        game.dialogueManager.Begin(DialogueManager::AcademyPersonnel);
}

void AcademyTutorial::AfterFirstPersonnel() {
    if (!std::exchange(MM.PersonnelBuilt, true))
        game.dialogueManager.Begin(DialogueManager::AcademyAfterPersonnel);
}

bool AcademyTutorial::MayLead() const {
    return !MM.TutorialDisabled && !game.dialogueManager.IsTelling();
}

// Whoever wants no tutorial finds his own way, here and below, and so does whoever has made Pim speak of something else.
Routine AcademyTutorial::GoToMissionTutorial() {
    co_await betweenSteps;
    if (MayLead() && game.navigationManager.Showing("PersonnelPanel"))
        game.navigationManager.Open("MissionOverview");
}

// Once, however often he comes and goes meanwhile.
void AcademyTutorial::CheckMissionTutorial() {
    missionTutorial.Stop();
    missionTutorial = StartMissionTutorial();
}

// While the first one is under way there is nothing to explain.
Routine AcademyTutorial::StartMissionTutorial() {
    co_await beforeMissions;
    if (!MM.FirstMissionDone && !MM.PlanetMissionActive[1] && game.navigationManager.IsWithin("MissionOverview"))
        game.dialogueManager.Begin(DialogueManager::FirstMission);
}

// It may have ended while nobody was there.
void AcademyTutorial::CheckFirstMission() {
    if (MM.CampaignMissionCompleted[1][1] && !MM.OfflineLoading && !std::exchange(MM.FirstMissionDone, true))
        AfterMissionTutorial();
}

Routine AcademyTutorial::AfterMissionTutorial() {
    co_await afterMission;
    game.dialogueManager.Begin(DialogueManager::AfterFirstMission);
}

// Step by step, so that he sees the way; but not when he goes his own.
Routine AcademyTutorial::GoToLootReports() {
    const NavigationManager& places = game.navigationManager;
    const auto whereHeIs = [this] { return game.Read("NavigationManager.Layers"); };
    Value left = whereHeIs();
    while (MayLead() && !game.missionPanel.IsPicking() && places.IsWithin("MissionOverview") && whereHeIs() == left) {
        game.navigationManager.Back();
        left = whereHeIs();
        co_await betweenSteps;
    }
    if (!game.dialogueManager.IsTelling() && places.Showing("MainAcademyView") && !MM.FirstLootClaimDone)
        game.dialogueManager.Begin(DialogueManager::FirstLoot);
}

// He is told of gear whenever he comes back from his loot, until he has heard it to the end or has some.
void AcademyTutorial::AfterFirstLoot() {
    if (MM.FirstLootClaimDone && !MM.FirstGearTutorialDone && !MM.FirstGearPieceDone && !MM.GearAvailbleForUnlock.empty() &&
        game.navigationManager.IsWithin("MainAcademyView"))
        game.dialogueManager.Begin(DialogueManager::FirstGear);
}

void AcademyTutorial::AfterFirstGear() {
    if (!std::exchange(MM.FirstGearPieceDone, true))
        game.dialogueManager.Begin(DialogueManager::AfterFirstGear);
}

void AcademyTutorial::CheckGearTutorial() {
    if (MM.FirstGearPieceDone && !MM.AfterFirstGearTutorialDone)
        game.dialogueManager.Begin(DialogueManager::AfterFirstGear);
}
