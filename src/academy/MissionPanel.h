#pragma once

#include "academy/MissionCatalogue.h"
#include "mechanisms/ButtonWithHold.h"

// The mission that the player looks at, and the crew that he picks for it. Those units wait until the mission starts; they are
// free again when he leaves.
class MissionPanel : public Component {
public:
    explicit MissionPanel(Game& game);

    int Picked(int unit) const { return picked[unit]; }
    bool IsPicking() const { return Size(picked) > 0; }
    void Close();
    void Ended(int mission); // nobody is left to be called back

private:
    void DeclareTaps();
    void Show();

    void Open(int mission);

    int Free() const; // places in the crew
    void AssignPersonnel(int unit);
    void UnAssignPersonnel(int unit);
    void AssignOptimalUnits();
    void AssignMaxPersonnel();
    void MissionStarter();
    void StopMission();
    void CancelMission();

    int mission = 1; // the last one that was open
    bool isOpen = false;
    Crew picked;
    HoldRepeat hold;
};
