#include "academy/SpaceAcademyMain.h"

#include "Game.h"
#include "ui/Converter.h"

namespace {

constexpr double evolutionSeconds = 4, milestoneSeconds = 3.5, gearSeconds = 3.5;
constexpr struct {
    const char *panel, *title;
} celebrations[] = {{"PersonnelEvoAnimation", "EVOLVED"},
                    {"AcademyBadgeAnimation", "NEW BADGE"},
                    {"MilestoneAnimation", "MILESTONE REACHED"},
                    {"GearUnluckAnimation", "NEW GEAR"}};

}

SpaceAcademyMain::SpaceAcademyMain(Game& game) : Component(game) {
    game.navigationManager.Declare({.name = "MainAcademyView",
                                    .in = "UpgradesConsole",
                                    .title = "SPACE ACADEMY",
                                    .sign = "academy",
                                    .colour = "ship7",
                                    .lock = "UnlockHandler.AcademyOverlay",
                                    .waits = [this] { return !MM.FirstAcademyMainOpen; },
                                    .opened = [this](int) { this->game.academyTutorial.CheckOutpostTutorial(); }});
    for (const auto& [panel, title] : celebrations)
        game.navigationManager.Declare({.name = panel, .kind = Place::Panel, .title = title});
    Show();
}

void SpaceAcademyMain::Show() {
    const auto text = game.readings.Under("TextHandlerSpaceAcademy.");
    text("AcademyPointsText", [this] { return Display(MM.AcademyPoints, TwoDecimals); });
    text("AcademyPointsPerMinuteTopText", [this] { return Display(game.missions.TotalAPPerMinute(), TwoDecimals) + " AP/MIN"; });
    text("MainTotalMissionsText", [this] { return game.bonuses.Count(Counted::Missions).ToString(); });
    game.readings("SpaceAcademyMain.EvolvedUnit", [this] { return evolved; });
    game.readings("SpaceAcademyMain.NewMilestone", [this] { return milestone; });
    game.readings("SpaceAcademyMain.NewPiece", [this] { return Gear::WordOf(piece); });
}

// At most one step a frame, of exactly one second; what goes beyond it is dropped.
void SpaceAcademyMain::Frame(double seconds) {
    CountToSecond += seconds;
    if (CountToSecond < 1)
        return;
    CountToSecond = 0;
    game.missions.TickSecond();
    game.constructionProjects.TickProjectTime();
}

// One at a time: a new one takes the place of the last. Without a time it stays until a tap.
void SpaceAcademyMain::Celebrate(const char* panel, double seconds) {
    celebration.Stop();
    for (const auto& other : celebrations)
        game.navigationManager.Close(other.panel);
    game.navigationManager.Open(panel);
    if (seconds > 0)
        celebration = Close(panel, seconds);
}

Routine SpaceAcademyMain::Close(const char* panel, double after) {
    co_await after;
    game.navigationManager.Close(panel);
}

void SpaceAcademyMain::PlayPersonnelEvoAnimation(int unit) {
    evolved = unit;
    Celebrate("PersonnelEvoAnimation", evolutionSeconds);
}

void SpaceAcademyMain::PlayBadgeAnimation() {
    Celebrate("AcademyBadgeAnimation");
}

void SpaceAcademyMain::PlayMilestoneAnimation(int reached) {
    milestone = reached;
    Celebrate("MilestoneAnimation", milestoneSeconds);
}

void SpaceAcademyMain::PlayGearAnimation(int crafted) {
    piece = crafted;
    Celebrate("GearUnluckAnimation", gearSeconds);
}
