#pragma once

#include "mechanisms/Component.h"

// Leads a new cadet from the outpost to his first piece of gear. What is open follows from what the player has done, so he can go
// on from any step, with Pim's words or without them.
class AcademyTutorial : public Component {
public:
    explicit AcademyTutorial(Game& game);

    void AcademyTutorialChecker(); // whoever has been through all of it has done each step

    // On entering the academy, its personnel and its missions
    void CheckOutpostTutorial();
    void CheckPersonnelTutorial();
    void CheckMissionTutorial();
    void CheckGearTutorial();

    // After a step is done
    void AfterOutpost();
    void AfterFirstPersonnel();
    void CheckFirstMission();
    void AfterFirstLoot(); // on leaving it
    void AfterFirstGear();

    // At the end of Pim's words
    Routine GoToMissionTutorial();
    Routine GoToLootReports();

private:
    bool MayLead() const;
    Routine StartMissionTutorial();
    Routine AfterMissionTutorial();

    Routine missionTutorial;
};
