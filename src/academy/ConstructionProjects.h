#pragma once

#include "mechanisms/Component.h"

// The academy's base, which is built before the player's eyes.
class ConstructionProjects : public Component {
public:
    explicit ConstructionProjects(Game& game);

    void InitializeProjects(); // after the state has been replaced
    void BuildOutpost();
    bool IsBuilding() const { return builder.Running(); }

private:
    Routine BuildingBuilder();

    Routine builder;
    double green = 0, building = 0; // how much there is to see of the scaffold, and of what it leaves
};
