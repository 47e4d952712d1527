#pragma once

#include "academy/MissionCatalogue.h"
#include "mechanisms/Component.h"

// Projects that materials pay for. Each can be built again and again: every completion raises its level, and with that its
// bonuses, its price and the time that the next one takes. They run in seconds and not in ticks.
class ConstructionProjects : public Component {
public:
    explicit ConstructionProjects(Game& game);

    void InitializeProjects(); // after the state has been replaced
    void BeginProject(int project);
    void TickProjectTime();
    int OfflineProjectTicker(float seconds); // tells how many have been completed

    int ProjectsCompleted() const;
    bool CanBegin(int project, bool withLoot = false) const; // that waits in the report
    bool IsOpen(int project) const { return Lock(project).empty(); }
    float Seconds(int project) const;
    BigDouble Cost(int project, int place, int more = 0) const; // with so many levels more

private:
    struct Price {
        Loot::Kind material;
        double amount;
    };
    struct Bonus {
        Goal raises;
        float base; // to the power of the level
    };
    struct Project {
        const char* name;
        Loot::Kind opensWith; // a material; without one it takes badges
        int badges;
        float baseSeconds, secondsPerLevel;
        double costExponent, costStep;
        int stepEvery;
        int blueprints; // that a completion gives
        Numbered<Bonus, 3> bonuses;
        Numbered<Price, 4> prices;
    };
    static const Table<Project, projectCount> startProjects;

    void DeclareTuning();
    void Show();
    void List();
    std::string Lock(int project) const;
    bool CompleteIfDue(int project);
    void CompleteProject(int project);
    BigDouble TotalBonus(int project, int place, int more = 0) const;

    Numbered<Project, projectCount> rows;
    int InnovationCoreRequirement = 4;

    std::vector<int> listed; // on the page, in its order
};
