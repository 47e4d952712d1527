#pragma once

#include "mechanisms/Component.h"

#include <string_view>

struct TutorialRow;

// The tutorial: an astronaut who speaks when something happens for the first time. One dialogue runs at a time; its last
// tap ends every tutorial that is under way, with its gifts and next steps. A player who has switched it off gets those too.
class DialogueManager : public Component {
public:
    // In the order in which they end.
    // clang-format off
    enum Tutorial {
        Introduction, ShipIntro, HomePagePre, HomePagePost, FirstMK2, Level1, PlayerMenu, TechUpgrades, Loop, Automation,
        Tokens, Shop, ShardMain, ShardOperation, ShardMilestone, ArcadeModifier, ArcadeShop, FleetMain, FleetUpgrades,
        FleetEvolve, Research, AcademyOutpost, AcademyAfterOutpost, AcademyPersonnel, AcademyAfterPersonnel, FirstMission,
        AfterFirstMission, FirstLoot, FirstGear, AfterFirstGear
    };
    // clang-format on

    explicit DialogueManager(Game& game);

    void Frame(double seconds);

    void Begin(Tutorial tutorial); // or let him go on with it
    bool IsTelling() const { return IsOpen; }
    void OnOpened(std::string_view page); // some places begin a tutorial, until he has been heard out
    void OnMoved();
    void ContinueButton();
    void Abandon(); // the game that he speaks of is being replaced

    // The new player's way: introduction, first ship, home.
    Routine StartGame();
    void ResumeIntroduction();
    Routine FirstShipConstructed();

private:
    bool Speaks() const;
    void End();
    void CheckTutorialBools();
    void Finish(const TutorialRow& row);
    void GoToFirstShipConstruction();
    Routine GoToHomepage();

    friend struct TutorialRow;

    Tutorial current = Introduction;
    std::size_t sentence = 0;
    double typed = 0; // letters of it on show
    bool IsOpen = false;
};
