#include "academy/MissionPanel.h"

#include "Game.h"
#include "ui/Converter.h"

#include <algorithm>
#include <cmath>
#include <fmt/core.h>
#include <utility>

namespace {

// The power that brings a farm's cycle down to its two seconds is the mission's, over this: 2 of the 3600 in SecondsPerMP.
constexpr double optimalShare = 0.000555555;

const Ids units = Ids::Numbers(1, unitCount);

}

MissionPanel::MissionPanel(Game& game) : Component(game), hold(game) {
    game.navigationManager.Declare({.name = "TooltipMissions{}",
                                    .count = missionCount,
                                    .in = [](int number) { return fmt::format("TooltipsPlanets{}", PlanetOf(number)); },
                                    .title = [](int number) { return WordsOf(number).name; },
                                    .colour = [](int number) { return IsBlue(number) ? "blue" : ""; },
                                    .lock = "Missions.Mission{}LockedOverlay",
                                    .opened = [this](int number) { Open(number); },
                                    .left = [this](int) { Close(); }});
    game.navigationManager.Declare({.name = "MissionStory",
                                    .kind = Place::Sheet,
                                    .in = [this] { return fmt::format("TooltipMissions{}", mission); },
                                    .title = [this] { return WordsOf(mission).name; }});
    game.navigationManager.Declare({.name = "StopMissionPanel", .kind = Place::Panel, .title = "CALL THE CREW BACK?"});
    DeclareTaps();
    Show();
}

void MissionPanel::DeclareTaps() {
    game.taps("Missions.Open{}", missionCodes,
              [this](int number) { game.Tap(fmt::format("NavigationManager.OpenTooltipMissions{}", number)); });
    game.taps("Missions.AssignPersonnel{}", units, [this](int unit) { AssignPersonnel(unit); });
    game.taps("Missions.UnAssignPersonnel{}", units, [this](int unit) { UnAssignPersonnel(unit); });
    game.taps("Missions.StartAssignPersonnel{}Hold", units,
              [this](int unit) { hold.Start([this, unit] { AssignPersonnel(unit); }); });
    game.taps("Missions.StartUnAssignPersonnel{}Hold", units,
              [this](int unit) { hold.Start([this, unit] { UnAssignPersonnel(unit); }); });
    game.taps("Missions.AssignOptimalUnits", [this] { AssignOptimalUnits(); });
    game.taps("Missions.AssignMaxPersonnel", [this] { AssignMaxPersonnel(); });
    game.taps("Missions.MissionStarter", [this] { MissionStarter(); });
    game.taps("Missions.StopMission", [this] { StopMission(); });
    game.taps("Missions.CancelMission", [this] { CancelMission(); });
}

void MissionPanel::Show() {
    const auto text = game.readings.Under("TextHandlerSpaceAcademy.Mission");
    const auto isRunning = [this] { return game.missions.IsRunning(mission); };
    const auto crew = [=, this]() -> const Crew& { return isRunning() ? game.missions.CrewOf(mission) : picked; };

    game.readings("Missions.MissionSelector", [this] { return mission; });
    text("SimpleDescriptionText", [this] { return WordsOf(mission).description; });
    text("ExpandedDescriptionText", [this] { return WordsOf(mission).story; });

    text("CurrentAssignedPersonnel",
         [=, this] { return fmt::format("{} / {}", Size(crew()), game.missions.Row(mission).MaxPersonnel); });
    game.readings("Missions.PersonnelAssignedFill",
                  [=, this] { return std::min(double(Size(crew())) / game.missions.Row(mission).MaxPersonnel, 1.0); });
    game.readings("TextHandlerSpaceAcademy.MissionSmallPersonnelBox{}", units, [=](int unit) { return crew()[unit]; });
    game.readings("TextHandlerSpaceAcademy.MissionPersonnel{}Available", units,
                  [this](int unit) { return std::to_string(std::max(game.missions.Available(unit), 0)); });
    game.readings("Missions.CrewHasRoom", [this] { return Free() > 0 && game.missions.UnitsAreFree(); });
    game.readings("Missions.CanAssignPersonnel{}", units,
                  [this](int unit) { return Free() > 0 && game.missions.Available(unit) > 0; });

    text("StartBoxTimeText", [this] {
        return ConvertSecondsToTimeFormat(game.missions.Duration(mission, picked)) +
               (game.missions.IsMaxed(mission, picked) ? " (MAXED)" : "");
    });
    text("CancelBoxTimeText", [this] { return ConvertSecondsToTimeFormat(game.missions.SecondsLeft(mission)); });

    // One of these is on show.
    game.readings("Missions.MissionCompletedBox", [this] { return game.missions.IsCompleted(mission); });
    game.readings("Missions.CancelMissionBox", isRunning);
    game.readings("Missions.StartMissionBox", [this] { return game.missions.CanStart(mission) && Size(picked) > 0; });
    game.readings("Missions.PleaseAssignPersonnelBox", [this] { return game.missions.CanStart(mission) && Size(picked) == 0; });
}

void MissionPanel::Open(int number) {
    mission = number;
    isOpen = true;
}

// A repeat that is still under way finds nothing open.
void MissionPanel::Close() {
    isOpen = false;
    picked = {};
}

// Picking

int MissionPanel::Free() const {
    return isOpen && game.missions.CanStart(mission) ? game.missions.Row(mission).MaxPersonnel - Size(picked) : 0;
}

void MissionPanel::AssignPersonnel(int unit) {
    if (Free() > 0 && game.missions.Available(unit) > 0)
        picked[unit] += 1;
}

void MissionPanel::UnAssignPersonnel(int unit) {
    if (picked[unit] > 0)
        picked[unit] -= 1;
}

// The strongest first, until they are as fast as a farm can get.
void MissionPanel::AssignOptimalUnits() {
    picked = {};
    const double target =
        std::ceil(game.missions.Row(mission).MPRequirement / double{game.missions.MissionTimeDivision()} / optimalShare);
    BigDouble covered;
    for (int unit = unitCount; unit >= 1 && covered <= target; --unit) {
        const BigDouble missing = target - covered, output = game.personnel.IndividualOutput(unit);
        const int available = std::max(game.missions.Available(unit), 0);
        const int wanted = output * available > missing ? Saturated(std::ceil((missing / output).ToDouble())) : available;
        picked[unit] = std::min(wanted, Free());
        covered += std::ceil((output * picked[unit]).ToDouble());
    }
}

void MissionPanel::AssignMaxPersonnel() {
    for (int unit = unitCount; unit >= 1; --unit)
        picked[unit] += std::clamp(game.missions.Available(unit), 0, std::max(Free(), 0));
}

void MissionPanel::StopMission() {
    if (isOpen)
        game.missions.Stop(mission);
}

void MissionPanel::Ended(int number) {
    if (number == mission)
        game.navigationManager.Close("StopMissionPanel");
}

// A farm loses one cycle at most, a campaign mission perhaps days.
void MissionPanel::CancelMission() {
    if (IsFarm(mission))
        StopMission();
    else if (game.missions.IsRunning(mission))
        game.navigationManager.Open("StopMissionPanel");
}

void MissionPanel::MissionStarter() {
    if (isOpen && game.missions.CanStart(mission)) {
        const Crew crew = std::exchange(picked, {});
        game.missions.Start(mission, crew);
    }
}
