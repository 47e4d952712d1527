// What the missions offer by name: tuning values, places, taps, and what their pages show.

#include "Game.h"
#include "ui/Converter.h"
#include "ui/GeneralFunctionsManager.h"

#include <algorithm>
#include <set>

namespace {

// Some tuning values are in the plural.
const std::set<std::string> plurals = {
    "WCMMission2Quorb",          "CCMMission5Shard",          "ECMMission3Diamond",        "CCMMission5InnovationCore",
    "CCMMission7InnovationCore", "CCMMission8InnovationCore", "ECMMission3InnovationCore", "ECMMission5InnovationCore",
    "ECMMission7InnovationCore", "ECMMission8InnovationCore",
};

std::string TuningName(const std::string& name, const char* ending) {
    return "Missions." + name + (plurals.contains(name) ? "s" : "") + ending;
}

const char* BonusWord(int mission) {
    switch (BonusOf(mission)) {
    case Goal::Quorbs:
        return "Quorb";
    case Goal::Shards:
        return "Shard";
    case Goal::ResearchPoints:
        return "RP";
    case Goal::ModPoints:
        return "MP";
    default:
        return "AP";
    }
}

}

void Missions::DeclareTuning() {
    game.tuning("Missions.SecondsPerMP", SecondsPerMP);
    game.tuning("Missions.TotalMaterialsBonus", TotalMaterialsBonus);
    for (const auto& [code, number] : missionCodes) {
        Mission& row = missions[number];
        const std::string key = code.substr(0, 3) + "Mission" + code.substr(3);
        game.tuning("Missions." + key + "MPRequirement", row.MPRequirement);
        game.tuning("Missions." + key + "MaxPersonnel", row.MaxPersonnel);
        game.tuning("Missions." + key + "ApBaseReward", row.ApBaseReward);
        game.tuning("Missions." + key + "XpBaseReward", row.XpBaseReward);
        for (Loot& loot : row.loot)
            if (loot.amount > 0)
                game.tuning(TuningName(key + lootNames[loot.kind].word, "BaseReward"), loot.amount);
        if (LeavesBonus(number))
            game.tuning(TuningName(key + BonusWord(number), "BaseBonus"), row.bonus);
    }
}

void Missions::DeclarePlaces() {
    NavigationManager& places = game.navigationManager;
    places.Declare({.name = "MissionOverview",
                    .in = "MainAcademyView",
                    .title = "MISSIONS",
                    .sign = "mission",
                    .lock = "AcademyTutorial.MissionOverlay",
                    .opened = [this](int) { this->game.academyTutorial.CheckMissionTutorial(); }});
    places.Declare({.name = "TooltipsPlanets{}",
                    .count = planetCount,
                    .in = "MissionOverview",
                    .title =
                        [](int planet) {
                            return std::array{"WASTA", "CRYTON", "EGETUAR"}[static_cast<std::size_t>(planet - 1)];
                        },
                    .sky =
                        [](int planet) {
                            return std::array{"orange", "shards", "player"}[static_cast<std::size_t>(planet - 1)];
                        },
                    .lock = "Missions.Planet{}Locked",
                    .waits = [this](int planet) { return Idle(planet); }});
    places.Declare({.name = "StopAllMissionsPanel", .kind = Place::Panel, .title = "CALL ALL CREWS BACK?"});
    game.taps("Missions.StopAllMissions", [this] {
        StopAllMissions();
        game.navigationManager.Close("StopAllMissionsPanel");
    });
    game.readings("Missions.Planet{}Locked", Ids::Numbers(1, planetCount), [this](int planet) {
        const bool isOpen = planet == 1 || MM.PlanetUnlocked[planet];
        return isOpen ? "" : planet == 2 ? "COMPLETE WASTA FIRST" : "COMPLETE CRYTON FIRST";
    });
}

void Missions::Show() {
    const auto text = game.readings.Under("TextHandlerSpaceAcademy.");

    text("MissionsCompletedText", [this] { return game.bonuses.Count(Counted::Missions).ToString(); });
    text("MissionsEXPPerMinuteText", [this] { return Display(TotalXPPerMinute(), TwoDecimals); });
    text("MissionsAPPerMinuteText", [this] { return Display(TotalAPPerMinute(), TwoDecimals); });
    game.readings("TextHandlerSpaceAcademy.Mission{}PlanetCurrentCampaignMissionsText", planetNames, [this](int planet) {
        return "CAMPAIGN PROGRESS\n" + std::to_string(MM.PlanetCampaignProgress[planet]) + " / 8";
    });
    game.readings("TextHandlerSpaceAcademy.Mission{}PlanetCurrentFarmMissionsText", planetNames,
                  [this](int planet) { return "ACTIVE MISSIONS\n" + std::to_string(MM.PlanetFarmActiveCount[planet]) + " / 3"; });
    game.readings("Missions.UnitsAreFree", [this] { return UnitsAreFree(); });
    game.readings("Missions.Planet{}CampaignProgress", Ids::Numbers(1, planetCount),
                  [this](int planet) { return double(MM.PlanetCampaignProgress[planet]); });

    // Its missions by number, as "1 2 3"; of the farms those that are open and the next one
    const auto list = [](int first, int last) {
        std::string missions = std::to_string(first);
        while (first < last)
            missions += ' ' + std::to_string(++first);
        return missions;
    };
    game.readings("Missions.Planet{}Campaign", Ids::Numbers(1, planetCount),
                  [=](int planet) { return list(CampaignMission(planet, 1), CampaignMission(planet, campaignCount)); });
    game.readings("Missions.Planet{}Farms", Ids::Numbers(1, planetCount), [=, this](int planet) {
        int last = 1;
        while (last < farmCount && IsOpen(FarmMission(planet, last)))
            ++last;
        return list(FarmMission(planet, 1), FarmMission(planet, last));
    });

    game.readings("Missions.Planet{}Running", Ids::Numbers(1, planetCount), [this](int planet) {
        return double(HowMany(missionsAPlanet, [&](int place) { return IsRunning(CampaignMission(planet, place)); }));
    });

    // A mission by its number, from 1 to 33
    const auto show = [this](const char* pattern, auto value) { game.readings(pattern, Ids::Numbers(1, missionCount), value); };
    show("Missions.Mission{}Planet", [](int mission) { return double(PlanetOf(mission)); });
    show("Missions.Mission{}IsBlue", IsBlue);
    show("TextHandlerSpaceAcademy.Mission{}IDText", [](int mission) {
        return (IsBlue(mission) ? "BLUE FARM " : IsFarm(mission) ? "FARM " : "CAMPAIGN ") + std::to_string(NumberOf(mission));
    });
    show("Missions.Mission{}Name", [](int mission) { return WordsOf(mission).name; });
    show("Missions.Mission{}LockedOverlay",
         [this](int mission) { return IsOpen(mission) ? "" : "OPENS AFTER MISSION " + std::to_string(OpensAfter(mission)); });
    show("Missions.Mission{}MissionActiveObject", [this](int mission) { return IsRunning(mission); });
    show("Missions.Mission{}MaxedObject", [this](int mission) { return IsRunning(mission) && IsMaxed(mission, CrewOf(mission)); });
    show("Missions.Mission{}CouldBeFaster", [this](int mission) { return CouldBeFaster(mission); });
    show("Missions.Mission{}Fill", [this](int mission) {
        const Run run = RunOf(mission);
        return IsCompleted(mission) ? 1 : !run.active ? 0 : std::min(double{run.progress / Duration(mission, run.crew)}, 1.0);
    });
    show("TextHandlerSpaceAcademy.Mission{}ScrollviewTimeText",
         [this](int mission) { return ConvertSecondsToTimeFormat(SecondsLeft(mission)); });
    show("TextHandlerSpaceAcademy.Mission{}ScrollviewPersonnelText", [this](int mission) {
        return std::to_string(Size(CrewOf(mission))) + "/" + std::to_string(missions[mission].MaxPersonnel);
    });
    show("Missions.Mission{}CrewKinds", [this](int mission) {
        std::string kinds;
        for (int unit = 1; unit <= unitCount; ++unit)
            if (CrewOf(mission)[unit] > 0)
                kinds += std::to_string(unit);
        return kinds;
    });

    // What it brings, line by line: a sign, an amount and a name, with bars between them.
    show("Missions.Mission{}Loot", [this](int mission) { return LootLines(mission); });
}

std::string Missions::LootLines(int mission) const {
    std::string lines;
    const auto add = [&](const std::string& sign, const std::string& amount, const std::string& name) {
        lines += (lines.empty() ? "" : "\n") + sign + '|' + amount + '|' + name;
    };
    const int number = NumberOf(mission);
    if (LeavesBonus(mission)) {
        const Goal goal = BonusOf(mission);
        add(SignOf(goal), "x" + Display(missions[mission].bonus, goal == Goal::AcademyPoints ? TwoDecimals : WholeNumber),
            TextOf(goal) + ", for good");
    }
    add("mastery", Display(XPReward(mission), WholeNumber), "Mastery XP");
    for (int kind = 1; kind <= Loot::kinds; ++kind)
        if (const auto loot = static_cast<Loot::Kind>(kind); Pays(mission, loot)) {
            const BigDouble amount = Reward(mission, loot);
            add(lootNames[kind].sign, Display(amount, kind == Loot::AcademyPoints ? TwoDecimals : WholeNumber),
                std::string(lootNames[kind].name) + (amount == 0 ? ", tomorrow again" : ""));
        }
    if (!IsFarm(mission) && number < campaignCount)
        add("mission", "", "The next mission");
    if (!IsFarm(mission) && number == campaignCount && PlanetOf(mission) < planetCount)
        add("mission", "", "The next planet");
    if (!IsFarm(mission) && (number == 1 || number == 3 || number == 4))
        add("mission", "", "A new farm");
    return lines;
}
