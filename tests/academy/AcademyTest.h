#pragma once

#include "TestGame.h"

// A game with ship 7, the outpost and units of all kinds.
class AcademyTest : public GameTest {
protected:
    AcademyTest() {
        for (int ship = 1; ship <= 7; ++ship)
            MM.ShipUnlocked[ship] = MM.ShipFirstUnlockStat[ship] = true;
        MM.OutpostBuilt = MM.PersonnelBuilt = true;
        MM.PersonnelLevel = {{10, 10, 10, 10}};
    }

    void Start(const std::string& code, const Crew& crew) {
        game.Tap("Missions.Open" + code);
        for (int unit = 1; unit <= unitCount; ++unit)
            for (int picked = 0; picked < crew[unit]; ++picked)
                game.Tap("Missions.AssignPersonnel" + std::to_string(unit));
        game.Tap("Missions.MissionStarter");
        game.Tap("NavigationManager.Back");
    }
};
