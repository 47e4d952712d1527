#pragma once

#include "mechanisms/Component.h"

// The academy as a place: its view of the base, its celebrations, and its share of the Ouroboros reset.
class SpaceAcademyMain : public Component {
public:
    explicit SpaceAcademyMain(Game& game);

    void PlayPersonnelEvoAnimation(int unit);
    void PlayBadgeAnimation();
    void ResetVariables();

private:
    void Show();
    void Celebrate(const char* panel);
    Routine PersonnelEvoAnimationEnum();

    int evolved = 1; // the kind of units that did last
    Routine celebration;
};
