#pragma once

#include "mechanisms/Component.h"

// The academy as a place: its view of the base, its seconds and its celebrations.
class SpaceAcademyMain : public Component {
public:
    explicit SpaceAcademyMain(Game& game);

    void Frame(double seconds);
    double SecondsToStep() const { return 1 - CountToSecond; }

    void PlayPersonnelEvoAnimation(int unit);
    void PlayBadgeAnimation();
    void PlayMilestoneAnimation(int milestone);
    void PlayGearAnimation(int piece);

private:
    void Show();
    void Celebrate(const char* panel, double seconds = 0);
    Routine Close(const char* panel, double after);

    double CountToSecond = 0;
    int evolved = 1, milestone = 1, piece = 1; // what was celebrated last
    Routine celebration;
};
