#include "academy/SpaceAcademyMain.h"

#include "Game.h"
#include "ui/Converter.h"

namespace {

constexpr double evolutionSeconds = 4;
constexpr struct {
    const char *panel, *title;
} celebrations[] = {{"PersonnelEvoAnimation", "EVOLVED"}, {"AcademyBadgeAnimation", "NEW BADGE"}};

}

SpaceAcademyMain::SpaceAcademyMain(Game& game) : Component(game) {
    game.navigationManager.Declare({.name = "MainAcademyView",
                                    .in = "UpgradesConsole",
                                    .title = "SPACE ACADEMY",
                                    .sign = "academy",
                                    .sky = "ship7",
                                    .lock = "UnlockHandler.AcademyOverlay",
                                    .waits = [this] { return !MM.FirstAcademyMainOpen; },
                                    .opened = [this](int) { this->game.academyTutorial.CheckOutpostTutorial(); }});
    for (const auto& [panel, title] : celebrations)
        game.navigationManager.Declare({.name = panel, .kind = Place::Panel, .title = title});
    Show();
}

void SpaceAcademyMain::Show() {
    const auto text = [this](const char* name, auto value) {
        game.readings("TextHandlerSpaceAcademy." + std::string(name), value);
    };
    text("AcademyPointsText", [this] { return Display(MM.AcademyPoints, TwoDecimals); });
    text("AcademyPointsPerMinuteTopText", [this] { return Display(game.missions.TotalAPPerMinute(), TwoDecimals) + " AP/MIN"; });
    text("MainTotalMissionsText", [this] { return game.bonuses.Count(Counted::Missions).ToString(); });
    game.readings("SpaceAcademyMain.EvolvedUnit", [this] { return double(evolved); });
}

// One at a time: a new one takes the place of the last.
void SpaceAcademyMain::Celebrate(const char* panel) {
    celebration.Stop();
    for (const auto& other : celebrations)
        game.navigationManager.Close(other.panel);
    game.navigationManager.Open(panel);
}

void SpaceAcademyMain::PlayPersonnelEvoAnimation(int unit) {
    evolved = unit;
    Celebrate("PersonnelEvoAnimation");
    celebration = PersonnelEvoAnimationEnum();
}

Routine SpaceAcademyMain::PersonnelEvoAnimationEnum() {
    co_await evolutionSeconds;
    game.navigationManager.Close("PersonnelEvoAnimation");
}

void SpaceAcademyMain::PlayBadgeAnimation() {
    Celebrate("AcademyBadgeAnimation");
}

// The planets that are open stay open, and the balance of academy points is the reset's own affair.
void SpaceAcademyMain::ResetVariables() {
    MM.MasteryLevelXPProgress = 0;
    MM.MasteryLevelNew = 0;
    game.personnel.ResetVariables();
    game.inventory.ResetVariables();
    game.badges.ResetVariables();
    game.missions.ResetVariables();
}
