#include "academy/Expansions.h"

#include "Game.h"
#include "ui/Converter.h"

#include <algorithm>
#include <fmt/core.h>

namespace {

constexpr double before = 0.5, after = 1; // seconds
constexpr double aStep = 0.02;
constexpr int steps = 50;

// The buildings, and what each brings into the formula of the ones before.
constexpr struct {
    const char *name, *formula;
} buildings[] = {
    {"OUTPOST", ""},
    {"HANGAR", "Grows with every project and expansion"},
    {"GREENHOUSE", "Higher power with every second campaign mission"},
    {"OBSERVATORY", "Multiplied by the generators bought in this loop"},
    {"WORKSHOP", "Higher power with every player level"},
    {"REACTOR", "Multiplied by all loop modifier levels"},
    {"SHIPYARD", "Higher power with every 150 research levels"},
    {"STAR GATE", "Multiplied by projects completed once more"},
};
constexpr int lastBuilding = std::size(buildings) - 1;

}

Expansions::Expansions(Game& game) : Component(game) {
    game.navigationManager.Declare({.name = "ExpansionPanel",
                                    .in = "MainAcademyView",
                                    .title = "EXPANSIONS",
                                    .sign = "expansion",
                                    .lock = "ConstructionProjects.Overlay",
                                    .waits = [this] { return CanClaim(); }});
    game.tuning("ConstructionProjects.ExpansionProjectBaseRequirement", ExpansionProjectBaseRequirement);
    game.tuning("ConstructionProjects.ExpansionMaxLevel", ExpansionMaxLevel);
    game.bonuses.Raise(Feature::Academy, Goal::Quorbs, [this] { return ExpansionQuorbBonus(); });
    game.taps("ConstructionProjects.BuildOutpost", [this] { BuildOutpost(); });
    game.taps("ConstructionProjects.ClaimNextExpansion", [this] { ClaimNextExpansion(); });
    Show();
}

void Expansions::Show() {
    game.readings("StartGameSetter.BuildOutpostButton", [this] { return !MM.OutpostBuilt && !IsBuilding(); });

    const Ids all = Ids::Numbers(0, lastBuilding);
    const auto building = game.readings.Under("ConstructionProjects.Building{}", all);
    building("Object", [this](int which) { return Shown(which); });
    building("GreenObject", [this](int which) { return which == rising ? scaffold : 0; });
    building("Name", [](int which) { return buildings[which].name; });
    game.readings("ConstructionProjects.ExpansionFormula{}Text", all, [](int which) { return buildings[which].formula; });

    const auto show = game.readings.Under("ConstructionProjects.");
    show("ExpansionLevel", [this] { return MM.ProjectsMainPageLevel; });
    show("ExpansionsMaxed", [this] { return IsMaxed(); });
    show("NextExpansionName", [this] { return buildings[std::min(MM.ProjectsMainPageLevel + 1, lastBuilding)].name; });
    show("CanClaimExpansion", [this] { return CanClaim(); });
    show("MainPageBuildingProgressFill",
         [this] { return IsMaxed() ? 1 : std::min(double(MM.ProjectsMainPageProgress) / ExpansionProjectRequirement(), 1.0); });
    show("ExpansionCurrentBonusNumbersText", [this] { return "x" + Display(ExpansionQuorbBonus(), TwoDecimals); });
    show("ExpansionNextBonusNumbersText", [this] {
        // From the fourth on no building brings less than those before it, though its preview may say so.
        const BigDouble least = MM.ProjectsMainPageLevel >= 3 ? ExpansionQuorbBonus() : 1;
        return IsMaxed() ? "MAXED" : "x" + Display(std::max(ExpansionNextQuorbBonus(), least), TwoDecimals);
    });
    show("ProjectsCompletedText", [this] { return std::to_string(game.constructionProjects.ProjectsCompleted()); });

    const auto progress = [this](const char* unit) {
        return [this, unit] {
            return IsMaxed() ? "EXPANSIONS MAXED"
                             : fmt::format("{} / {}{}", MM.ProjectsMainPageProgress, ExpansionProjectRequirement(), unit);
        };
    };
    show("ExpansionInsideFillText", progress(""));
    game.readings("TextHandlerSpaceAcademy.ProjectsMainPageProgressText", progress(" PROJECTS"));
}

void Expansions::InitializeExpansions() {
    builder.Stop();
    rising = 0;
    scaffold = finished = 0;
    for (int expansion = 1; expansion <= lastBuilding; ++expansion)
        MM.ExpansionClaimed[expansion] = expansion <= MM.ProjectsMainPageLevel;
}

// The formula

BigDouble Expansions::Formula(int expansion) const {
    const int level = MM.ProjectsMainPageLevel, projects = game.constructionProjects.ProjectsCompleted();
    int campaigns = 0;
    for (const int done : MM.PlanetCampaignProgress)
        campaigns += done;

    BigDouble bonus = BigDouble(level) * projects;
    if (expansion >= 2)
        bonus = Pow(bonus, campaigns / 2);
    if (expansion >= 3)
        bonus *= game.bonuses.Count(Counted::GeneratorsBought);
    if (expansion >= 4)
        bonus = Pow(bonus, 1 + MM.PlayerLevel / 300);
    if (expansion >= 5)
        bonus *= 5 * game.loopModifiers.LoopModLevelsCount();
    if (expansion >= 6)
        bonus = Pow(bonus, game.researchUpgrades.TotalResearchLevels() / 150 + 1);
    if (expansion >= 7)
        bonus *= BigDouble(projects / 10) * level;
    return bonus;
}

// A new loop begins without generators, and must not begin without Quorbs.
BigDouble Expansions::ExpansionQuorbBonus() const {
    return MM.ProjectsMainPageLevel == 0 ? 1 : std::max(Formula(MM.ProjectsMainPageLevel), BigDouble(1));
}

BigDouble Expansions::ExpansionNextQuorbBonus() const {
    if (MM.ProjectsMainPageLevel == 0)
        return game.constructionProjects.ProjectsCompleted();
    if (MM.ProjectsMainPageLevel == 3)
        return Formula(2) * Pow(game.bonuses.Count(Counted::GeneratorsBought), MM.PlayerLevel / 100);
    return Formula(MM.ProjectsMainPageLevel + 1);
}

// Building

bool Expansions::CanClaim() const {
    return !IsMaxed() && MM.ProjectsMainPageProgress >= ExpansionProjectRequirement();
}

void Expansions::ClaimNextExpansion() {
    if (!CanClaim())
        return;
    MM.ProjectsMainPageProgress -= ExpansionProjectRequirement();
    const int expansion = ++MM.ProjectsMainPageLevel;
    MM.ExpansionClaimed[expansion] = true;
    builder.Stop();
    builder = BuildingBuilder(expansion);
}

void Expansions::BuildOutpost() {
    if (!MM.OutpostBuilt && !IsBuilding())
        builder = BuildingBuilder(0);
}

double Expansions::Shown(int which) const {
    const bool stands = which == 0 ? MM.OutpostBuilt : MM.ExpansionClaimed[which];
    return IsBuilding() && which == rising ? finished : stands;
}

// Whoever leaves meanwhile finds it finished, or begins the outpost again after a restart.
Routine Expansions::BuildingBuilder(int which) {
    rising = which;
    scaffold = finished = 0;
    const bool isExpansion = which > 0;
    if (isExpansion && game.navigationManager.Showing("ExpansionPanel"))
        game.navigationManager.Open("MainAcademyView");
    co_await before;
    for (int step = 1; step <= steps; ++step) {
        scaffold = double(step) / steps;
        co_await aStep;
    }
    for (int step = 1; step <= steps; ++step) {
        finished = double(step) / steps;
        scaffold = 1 - finished;
        co_await aStep;
    }
    co_await after;
    if (!isExpansion) {
        MM.OutpostBuilt = true;
        game.academyTutorial.AfterOutpost();
    } else if (game.navigationManager.Showing("MainAcademyView") && !game.navigationManager.PanelIsOpen())
        game.navigationManager.Open("ExpansionPanel");
}
