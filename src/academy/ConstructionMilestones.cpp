#include "academy/ConstructionMilestones.h"

#include "Game.h"
#include "ui/GeneralFunctionsManager.h"

#include <algorithm>
#include <fmt/core.h>

namespace {

using enum Goal;

constexpr Target Installs(int ship) {
    return {RankPoints, ship};
}

const Ids milestones = Ids::Numbers(1, ConstructionMilestones::milestoneCount);

// What they raise, in the order in which the page sums it up
constexpr Target summary[] = {Quorbs,      ModPoints,   Shards,      ResearchPoints, AcademyPoints, Installs(1),
                              Installs(2), Installs(3), Installs(5), Installs(6),    Installs(7)};

int OpensAt(int milestone) { // with so many others acquired
    return milestone <= 3 ? 0 : milestone <= 12 ? milestone - 3 : milestone - 1 - (milestone - 1) % 3;
}

}

// clang-format off
const Table<ConstructionMilestones::Row, ConstructionMilestones::milestoneCount>
ConstructionMilestones::startMilestones = {{
    {2,    {{{Quorbs, 1.5}, {Shards, 1.1}}}},
    {3,    {{{ModPoints, 1.05}}}},
    {4,    {{{ResearchPoints, 1.1}, {Quorbs, 1.5}, {Installs(3), 1}}}},
    {4,    {{{AcademyPoints, 1.3}, {Installs(2), 1}}}},
    {5,    {{{Shards, 1.1}, {Installs(1), 1}}}},
    {6,    {{{Quorbs, 1.5}, {ModPoints, 1.05}}}},
    {7,    {{{ResearchPoints, 1.1}, {Installs(5), 1}, {Installs(6), 1}}}},
    {8,    {{{Quorbs, 1.5}, {Shards, 1.1}}}},
    {8,    {{{ModPoints, 1.05}, {Shards, 1.1}, {ResearchPoints, 1.1}}}},
    {9,    {{{Shards, 1.1}, {ResearchPoints, 1.1}, {Installs(3), 1}}}},
    {10,   {{{AcademyPoints, 1.3}, {Quorbs, 1.5}, {Installs(6), 1}}}},
    {11,   {{{Installs(2), 1}, {Installs(7), 1}, {Installs(5), 1}}}},
    {12,   {{{ModPoints, 1.2}, {Shards, 1.5}, {AcademyPoints, 1.5}}}},
    {13,   {{{Quorbs, 5}, {AcademyPoints, 1.5}, {Installs(7), 2}}}},
    {13,   {{{ResearchPoints, 1.5}, {AcademyPoints, 1.5}, {Installs(6), 2}}}},
    {14,   {{{ModPoints, 1.2}, {AcademyPoints, 1.5}, {Installs(3), 2}}}},
    {15,   {{{Shards, 1.5}, {AcademyPoints, 1.5}, {Installs(5), 2}}}},
    {16,   {{{Quorbs, 5}, {Shards, 1.5}}}},
    {17,   {{{ModPoints, 1.2}}}},
    {17,   {{{ResearchPoints, 1.5}, {Quorbs, 5}, {Installs(3), 2}}}},
    {20,   {{{AcademyPoints, 1.5}, {Installs(2), 2}}}},
    {25,   {{{Shards, 1.5}, {Installs(1), 2}}}},
    {30,   {{{Quorbs, 5}, {ModPoints, 1.2}}}},
    {40,   {{{ResearchPoints, 1.5}, {Installs(5), 2}, {Installs(6), 2}}}},
    {50,   {{{ModPoints, 1.3}, {Shards, 2}, {ResearchPoints, 2}}}},
    {60,   {{{AcademyPoints, 2}}}},
    {70,   {{{Installs(1), 5}, {Installs(2), 5}, {Installs(5), 5}}}},
    {80,   {{{Quorbs, 10}, {ModPoints, 1.3}}}},
    {90,   {{{Quorbs, 10}, {Shards, 2}}}},
    {100,  {{{Quorbs, 10}, {ResearchPoints, 2}}}},
    {120,  {{{AcademyPoints, 2}, {Quorbs, 10}, {Installs(6), 5}}}},
    {150,  {{{Quorbs, 10}, {AcademyPoints, 2}, {Installs(7), 5}}}},
    {180,  {{{ModPoints, 1.3}, {AcademyPoints, 2}, {Installs(3), 5}}}},
}};
// clang-format on

ConstructionMilestones::ConstructionMilestones(Game& game) : Component(game), rows(startMilestones) {
    game.navigationManager.Declare({.name = "MilestonesPanel",
                                    .in = "MainAcademyView",
                                    .title = "MILESTONES",
                                    .sign = "blueprint",
                                    .colour = "blue",
                                    .lock = "StartGameSetter.AcademyMilestonesButton",
                                    .waits = [this] { return MilestoneCounter() < milestoneCount ? MM.Blueprints : 0; }});
    game.readings("StartGameSetter.AcademyMilestonesButton",
                  [this] { return MM.ProjectLevel[1] + MM.ProjectLevel[2] > 0 ? "" : "AFTER THE FIRST PROJECT"; });
    DeclareTuning();
    for (int milestone = 1; milestone <= milestoneCount; ++milestone)
        for (const Gift& gift : rows[milestone].gifts)
            if (gift.amount > 0)
                game.bonuses.Raise(Feature::Academy, gift.to, [this, milestone, &gift] {
                    return MM.MilestoneAcquired[milestone] ? gift.amount : Neutral(gift.to);
                });
    game.offers(milestones, {.in = "MilestonesPanel",
                             .currency = Currency::Blueprints,
                             .price = [](int) { return 1; },
                             .tap = {"ConstructionMilestones.BuyMilestone{}", [this](int milestone) { BuyMilestone(milestone); }},
                             .affordable = {"ButtonRecoloringAcademy.Milestone{}Recolor",
                                            [this](int milestone) { return IsOpen(milestone) && MM.Blueprints >= 1; }}});
    game.taps("ConstructionMilestones.SubtractMilestone{}", milestones, [this](int milestone) { SubtractMilestone(milestone); });
    Show();
}

void ConstructionMilestones::DeclareTuning() {
    for (const auto& [number, milestone] : milestones) {
        const std::string name = "ConstructionMilestones.Milestone" + number;
        game.tuning(name + "Requirement", rows[milestone].requirement);
        int bonuses = 0;
        for (Gift& gift : rows[milestone].gifts)
            if (gift.to.goal == RankPoints)
                game.tuning(fmt::format("{}Ship{}Points", name, gift.to.number), gift.amount);
            else if (gift.amount > 0)
                game.tuning(name + "Bonus" + std::to_string(++bonuses), gift.amount);
    }
}

void ConstructionMilestones::Show() {
    game.readings("ConstructionMilestones.Open",
                  [this] { return Which(milestoneCount, [this](int milestone) { return IsOpen(milestone); }); });
    game.readings("ConstructionMilestones.MilestoneCounter", [this] { return MilestoneCounter(); });
    game.readings("TextHandlerSpaceAcademy.CurrentBlueprintsText", [this] { return std::to_string(MM.Blueprints); });

    game.readings("ConstructionMilestones.Totals", [this] {
        std::vector<Gift> totals;
        for (const Target target : summary)
            totals.push_back({target, Total(target)});
        return Shown(totals);
    });

    const auto show = game.readings.Under("ConstructionMilestones.Milestone{}", milestones);
    show("Gifts", [this](int milestone) { return Shown(rows[milestone].gifts); });
    show("Fill", [this](int milestone) {
        return MM.MilestoneAcquired[milestone] ? 1 : double(MM.MilestoneProgress[milestone]) / rows[milestone].requirement;
    });
    game.readings("TextHandlerSpaceAcademy.Milestone{}BlueprintsInserted", milestones, [this](int milestone) {
        return fmt::format("{} / {}", MM.MilestoneProgress[milestone], rows[milestone].requirement);
    });
}

Value::List ConstructionMilestones::Shown(const auto& gifts) const {
    Value::List all;
    for (const auto& [to, amount] : gifts)
        if (amount > Neutral(to)) {
            const bool isPoints = to.goal == RankPoints;
            all.emplace_back(Value::Record{
                {"sign", SignOf(to)},
                {"amount", ValueText(to, amount)},
                {"name", isPoints ? game.fleetManager.ShortName(to.number) + " rank points" : TextOf(to)},
            });
        }
    return all;
}

BigDouble ConstructionMilestones::Total(Target target) const {
    BigDouble total = Neutral(target);
    for (int milestone = 1; milestone <= milestoneCount; ++milestone)
        for (const Gift& gift : rows[milestone].gifts)
            if (MM.MilestoneAcquired[milestone] && gift.to == target && gift.amount > 0)
                total = IsSum(target.goal) ? total + gift.amount : total * gift.amount;
    return total;
}

int ConstructionMilestones::MilestoneCounter() const {
    return static_cast<int>(std::ranges::count(MM.MilestoneAcquired, true));
}

bool ConstructionMilestones::IsOpen(int milestone) const {
    return !MM.MilestoneAcquired[milestone] && MilestoneCounter() >= OpensAt(milestone);
}

void ConstructionMilestones::BuyMilestone(int milestone) {
    if (!IsOpen(milestone) || MM.Blueprints < 1)
        return;
    MM.Blueprints -= 1;
    MM.MilestoneProgress[milestone] += 1;
    if (MM.MilestoneProgress[milestone] < rows[milestone].requirement)
        return;
    MM.MilestoneAcquired[milestone] = true;
    for (const Gift& gift : rows[milestone].gifts)
        game.wallet.Grant(gift.to, Saturated(gift.amount));
    game.spaceAcademyMain.PlayMilestoneAnimation(milestone);
}

void ConstructionMilestones::SubtractMilestone(int milestone) {
    if (MM.MilestoneAcquired[milestone] || MM.MilestoneProgress[milestone] < 1)
        return;
    MM.MilestoneProgress[milestone] -= 1;
    MM.Blueprints += 1;
}
