#include "academy/Badges.h"

#include "Game.h"
#include "ui/Converter.h"
#include "ui/GeneralFunctionsManager.h"

#include <algorithm>
#include <fmt/core.h>
#include <numeric>
#include <tuple>

namespace {

using enum Goal;

constexpr int ranksForEfficiency = 12; // of ship 1, whose deeds it doubles

// The Demeter's first install tells how many operations a loop begins with.
const Targets operations = OperationsAtOnce + StudyFactor + Targets(Install, InstallNumber(5, 1));

}

// clang-format off
const Table<Badges::Row, badgeCount> Badges::startBadges = {{
    // title         says                                    colour     cores  needs  lasts       gives, and what the words leave out
    {"WORKERS",     "SHARD MILESTONES MAX LEVEL",            "#45CBFF", 2,     0,     UntilReset, {{{"Badge1Bonus", ShardLevelCap, 2}}}},
    {"INNOVATION",  "CRADLE & AUXESIA RANK INSTALLS POWER",  "#BFD8FF", 20,    1,     UntilReset, {{{"Badge2Bonus", Each(ShipInstalls, 1, 4), 2}}},
        "The Zagreus and the Hephaestus gain too."},
    {"TINKERING",   "ALL TECH UPGRADES POWER",               "#FFD369", 3,     1,     UntilReset, {{{"Badge3Bonus", Hardware + Software, 2}}}},
    {"LOOPERS",     "MODIFICATION POINTS (MP) GAINED",       "#FF515A", 4,     1,     UntilReset, {{{"Badge4Bonus", ModPoints, 2}}}},
    {"EFFICIENCY",  "OPERATIONS COMPLETED (PER OPERATION)",  "#FFC33D", 80,    1,     UntilReset, {{{"Badge5Bonus", operations, 2, 2}, {"Badge5Bonus2", Each(BoughtAtOnce, 1, markCount), 2}}},
        "Studies and generators bought count twice too."},
    {"ENGINEERING", "ALL MISSIONS SPEED & EXP REWARD",       "#0081FF", 10,    1,     UntilReset, {{{"Badge6Bonus1", MissionSpeed, 2}, {"Badge6Bonus2", MissionXP, 2}}}},
    {"MOMENTUM",    "TICK INTERVALS",                        "#0081FF", 40,    6,     UntilReset, {{{"Badge7Bonus", TickReduction, 0.25}}}},
    {"IMPACTFUL",   "SHARDS GAINED",                         "#0081FF", 40,    7,     UntilReset, {{{"Badge8Bonus", Shards, 100}}}},
    {"RESEARCHERS", "RP GAINED",                             "#0081FF", 50,    7,     UntilReset, {{{"Badge9Bonus", ResearchPoints, 100}}}},
    {"LOOPERS #2",  "MODIFICATION POINTS (MP) GAINED",       "#FF515A", 70,    9,     ForGood,    {{{"Badge10Bonus", ModPoints, 1000}}}},
    {"STIMPACK",    "AP & MISSION EXP",                      "#0081FF", 100,   9,     ForGood,    {{{"Badge11Bonus1", AcademyPoints, 10}, {"Badge11Bonus2", MissionXP, 10}}}},
}};
// clang-format on

Badges::Badges(Game& game) : Component(game), rows(startBadges) {
    game.navigationManager.Declare({.name = "BadgesPanel",
                                    .in = "MainAcademyView",
                                    .title = "BADGES",
                                    .sign = "badge",
                                    .colour = "blue",
                                    .lock = "StartGameSetter.AcademyBadgeButton",
                                    .waits = [this] { return HowMany(badgeCount, [this](int badge) { return CanBuy(badge); }); }});
    game.readings("StartGameSetter.AcademyBadgeButton",
                  [this] { return MM.CampaignMissionCompleted[1][3] ? "" : "OPENS AFTER MISSION 3"; });

    for (int badge = 1; badge <= badgeCount; ++badge) {
        game.tuning(fmt::format("Badges.Badge{}Cost", badge), rows[badge].cost);
        for (Bonus& bonus : rows[badge].bonuses)
            if (bonus.name) {
                game.tuning("Badges." + std::string(bonus.name), bonus.value);
                game.bonuses.Raise(Feature::Academy, bonus.raises,
                                   [this, badge, &bonus] { return MM.BadgeAcquired[badge] ? bonus.value : Neutral(bonus.raises); });
            }
    }
    Show();
}

void Badges::Show() {
    const Ids all = Ids::Numbers(1, badgeCount);
    game.offers(
        all, {.in = "BadgesPanel",
              .currency = Currency::Cores,
              .price = [this](int badge) { return rows[badge].cost; },
              .tap = {"Badges.BuyBadge{}", [this](int badge) { BuyBadge(badge); }},
              .priceText = {"TextHandlerSpaceAcademy.Badge{}Cost", [this](int badge) { return std::to_string(rows[badge].cost); }},
              .affordable = {"ButtonRecoloringAcademy.Badge{}Recolor", [this](int badge) { return CanBuy(badge); }},
              .full = {"Badges.Badge{}Overlay", [this](int badge) { return MM.BadgeAcquired[badge]; }},
              .lock = {"Badges.Badge{}LockedOverlay", [this](int badge) { return Lock(badge); }}});

    const auto show = game.readings.Under("Badges.Badge{}", all);
    show("Title", [this](int badge) { return rows[badge].title; });
    show("Description", [this](int badge) { return rows[badge].description; });
    show("Note", [this](int badge) {
        const std::string note = rows[badge].note;
        return rows[badge].lasts == UntilReset ? note : note + (note.empty() ? "" : " ") + "No Ouroboros reset takes it.";
    });
    show("Colour", [this](int badge) { return rows[badge].colour; });
    game.readings("TextHandlerSpaceAcademy.Badge{}BonusText", all, [this](int badge) { return BonusText(badge); });

    game.readings("TextHandlerSpaceAcademy.CurrentInnovationCores", [this] { return std::to_string(MM.InnovationCores); });
    game.readings("Badges.Order", [this] { return Order(); });
    game.readings("Badges.BadgesAcquired", [this] { return BadgesAcquired(); });
    const auto lasting = [this](Lasts lasts) { // "1 to 9"
        return InWords(Which(badgeCount, [=, this](int badge) { return rows[badge].lasts == lasts; }));
    };
    game.readings("Badges.TakenByReset", [=] { return lasting(UntilReset); });
    game.readings("Badges.KeptByReset", [=] { return lasting(ForGood); });
    game.readings("SpaceAcademyMain.NewBadge", [this] { return newBadge; });
}

std::string Badges::BonusText(int badge) const {
    std::string text;
    for (const Bonus& bonus : rows[badge].bonuses)
        if (bonus.name) {
            const auto& [operation, amount] = StepOf(bonus.raises, bonus.value);
            for (int time = 0; time < bonus.shown; ++time)
                text += (text.empty() ? "" : " / ") + std::string(1, operation) + amount;
        }
    return text;
}

int Badges::BadgesAcquired() const {
    return static_cast<int>(std::ranges::count(MM.BadgeAcquired, true));
}

// Those of an earlier construction count too, but none stands in for the first.
std::string Badges::Lock(int badge) const {
    const int needs = MM.BadgeAcquired[badge] ? 0 : rows[badge].needs;
    if (needs == 1)
        return MM.BadgeAcquired[1] ? "" : fmt::format("NEEDS {}", rows[1].title);
    return BadgesAcquired() >= needs ? "" : fmt::format("NEEDS {} BADGES", needs);
}

// The cheapest first; then what is locked, by what it needs, and at last what is owned.
std::vector<int> Badges::Order() const {
    std::vector<int> badges(badgeCount);
    std::iota(badges.begin(), badges.end(), 1);
    std::ranges::sort(badges, {}, [this](int badge) {
        return std::tuple(MM.BadgeAcquired[badge], Lock(badge).empty() ? 0 : rows[badge].needs, rows[badge].cost, badge);
    });
    return badges;
}

bool Badges::CanBuy(int badge) const {
    return !MM.BadgeAcquired[badge] && Lock(badge).empty() && MM.InnovationCores >= rows[badge].cost;
}

void Badges::BuyBadge(int badge) {
    if (!CanBuy(badge))
        return;
    MM.InnovationCores -= rows[badge].cost;
    MM.BadgeAcquired[badge] = true;
    if (badge == 5)
        CountTwice();
    newBadge = badge;
    game.spaceAcademyMain.PlayBadgeAnimation();
}

// What was done before counts as if the badge had been there.
void Badges::CountTwice() {
    for (BigDouble* operations : {&MM.Operations[ThisLoop], &MM.NewSMOpsFromMining, &MM.NewSMOpsFromAOTCThisRun})
        *operations += *operations;
    const BigDouble studies = 2 * BigDouble(MM.Studies[ThisLoop]);
    MM.Studies[ThisLoop] = WholeCount(studies);
    MM.Studies[ThisConstruction] = WholeCount(MM.Studies[ThisConstruction] + studies);
    MM.Studies[AllTime] = WholeCount(MM.Studies[AllTime] + studies);
    for (int mark = 1; mark <= markCount; ++mark)
        game.generatorManager.DoubleBought(mark);
    for (int rank = 0; rank < ranksForEfficiency; ++rank)
        game.fleetManager.ShipRankUp(1);
}

void Badges::ResetVariables() {
    for (int badge = 1; badge <= badgeCount; ++badge)
        if (rows[badge].lasts == UntilReset)
            MM.BadgeAcquired[badge] = false;
}
