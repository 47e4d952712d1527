/*
 * Runs shard mining as a ring of six phases and a cooldown, counted in ticks. Tick advances the
 * current stage; leaving the last phase pays out an operation through NextHaul, Pay and Count, and
 * the end of the cooldown starts the ring again. The progress lives in MM, and InitializeShards
 * brings its stage flags in order so that exactly one is set. The constructor registers the
 * tunable values and the readings, which are functions and so show the state at the time they are
 * called.
 */
#include "shards/ShardMining.h"

#include "Game.h"
#include "ui/Converter.h"

#include <algorithm>
#include <cmath>
#include <fmt/core.h>
#include <utility>

namespace {

constexpr const char* phaseNames[] = {"SCAN", "ANCHOR", "DRILL", "BLAST", "SIFT", "HAUL"};
constexpr double elysiumShare = 0.15;

}

ShardMining::ShardMining(Game& game) : Component(game) {
    game.tuning("ShardMining.SMShardBonusPerOperation", SMShardBonusPerOperation);
    game.tuning("ShardMining.TotalShardBonus", TotalShardBonus);

    DeclarePlaces();
    for (int phase = 1; phase <= phaseCount; ++phase) {
        const std::string name = "SMPhase" + std::to_string(phase);
        ShowStage(phase, name);
        game.readings("ShardMining." + name + "Name", [phase] { return phaseNames[phase - 1]; });
        // Restart is what clears a phase's progress, so finished phases stay marked through the
        // cooldown.
        game.readings("ShardMining." + name + "CompletedOverlay",
                      [this, phase] { return TickProgress(phase) >= FinalTickGoal(phase); });
    }
    ShowStage(cooldown, "SMCooldown");
    game.readings("ShardMining.SMCooldownOverlay", [this] { return Stage() == cooldown; });
    game.readings("ShardMining.Stage", [this] { return Stage(); });
    game.readings("ShardMining.StageProgress", [this] { return StageProgress(); });
    ShowYield();
}

// Without ship 5 there is no mining to show, and the upgrades take this menu's entry.
void ShardMining::DeclarePlaces() {
    game.navigationManager.Declare({.name = "ShardMainPanel",
                                    .in = [this] { return MM.ShipUnlocked[5] ? "UpgradesConsole" : ""; },
                                    .title = "SHARD MINING",
                                    .sign = "shard",
                                    .colour = "shards",
                                    .lock = "FleetManager.Ship5ConstructionOverlay",
                                    .waits = [this] { return !MM.FirstShardMenuOpen; }});
    game.navigationManager.Declare(
        {.name = "ShardOperationsPanel", .in = "ShardMainPanel", .title = "OPERATIONS", .sign = "operation"});
    game.navigationManager.Declare({.name = "ShardBooster",
                                    .kind = Place::Sheet,
                                    .in = "ShardMainPanel",
                                    .title = "BOOSTER",
                                    .sign = "booster",
                                    .lock = "UnlockHandler.BoosterAdOverlay"});
}

void ShardMining::ShowStage(int stage, const std::string& name) {
    game.tuning("ShardMining." + name + "TickGoal", TickGoal[stage]);
    game.readings("ShardMining." + name + "Fill", [this, stage] {
        const int goal = FinalTickGoal(stage);
        // Tested first because the goal may be 0 or less: the bar is then full and the division
        // isn't reached.
        return TickProgress(stage) >= goal ? 1.0 : static_cast<float>(TickProgress(stage)) / static_cast<float>(goal);
    });
    game.readings("TextHandler." + name + "TickGoalText", [this, stage] { return fmt::format("{} TICKS", FinalTickGoal(stage)); });
    game.readings("TextHandler." + name + "TickProgressText",
                  [this, stage] { return std::to_string(std::int64_t{FinalTickGoal(stage)} - TickProgress(stage)); });
}

void ShardMining::ShowYield() {
    const auto text = game.readings.Under("TextHandler.");
    text("SMShardsPerOperationText", [this] { return Display(FinalShardsPerOperation(), TwoDecimals); });
    text("SMShardsPerOperationTopText", [this] { return Display(FinalShardsPerOperation(), TwoDecimals) + " / OP"; });
    text("SMTimeToPayText", [this] { return ShortTimeLeftText(std::ceil(SecondsToPay())); });
    text("SMShardBonusText", [this] { return "x" + Display(Growth(), TwoDecimals); });
    text("SMShardBonusPerOperationText", [this] { return "+" + Plain(SMShardBonusPerOperation); });
    text("SMOtherBonusesText", [this] { return "x" + Display(FinalShardsPerOperation() / Growth(), TwoDecimals); });

    text("SMOperationsCompletedText", [this] { return Display(TotalOperationsThisRun(), WholeNumber); });
    text("SMOpsFromMiningText", [this] { return Display(MM.NewSMOpsFromMining, WholeNumber); });
    text("SMOpsFromAOTCText", [this] { return Display(MM.NewSMOpsFromAOTCThisRun, WholeNumber); });
    text("SMOpsFromRetentionText", [this] { return Display(MM.NewSMOpsFromRetentionThisRun, WholeNumber); });
    text("SMOpsFromElysiumText", [this]() -> std::string {
        // A total of 1 is the factor that changes nothing, so there are no extra operations to
        // show.
        if (game.bonuses.Total(Goal::OperationsCounted) == 1)
            return "0";
        const BigDouble more = Round(MM.Operations[ThisLoop] * elysiumShare);
        return MM.Operations[ThisLoop] < 1e15 ? Display(more, TwoDecimals) : more.ToString();
    });
}

void ShardMining::InitializeShards() {
    // Puts a damaged save in order: with phases 2 and 5 both set the lower one stays, and with no
    // flag set phase 1 begins.
    Enter(Stage());
    // The exchange also sets the flag, so a save goes through this once. The larger count wins, so
    // a total already recorded can't shrink.
    if (!std::exchange(MM.SMAllTimeCheck, true)) // saves from before they were counted
        MM.Operations[AllTime] = std::max(MM.Operations[AllTime], MM.Operations[ThisConstruction]);
    game.shardUpgrades.list.ShowUnfinished();
}

// The cycle

// A save has a flag for each stage; a damaged one may have none of them set, or several.
int ShardMining::Stage() const {
    for (int phase = 1; phase <= phaseCount; ++phase)
        if (MM.SMPhaseActive[phase])
            return phase;
    return MM.SMCooldownActive ? cooldown : 1;
}

void ShardMining::Enter(int stage) {
    for (int phase = 1; phase <= phaseCount; ++phase)
        MM.SMPhaseActive[phase] = stage == phase;
    MM.SMCooldownActive = stage == cooldown;
}

void ShardMining::Restart() {
    // The cooldown's progress isn't cleared here but in CompleteOperation, as the next cooldown
    // begins.
    MM.SMPhaseTickProgress = {};
    Enter(1);
}

// May be 0 or less; the stage then lasts one tick.
int ShardMining::FinalTickGoal(int stage) const {
    // The bonus shortens phases only: a goal of 10 with a bonus of 12 gives -2, while the cooldown
    // keeps its tuned length.
    return TickGoal[stage] - (stage == cooldown ? 0 : Saturated(game.bonuses.Total({Goal::PhaseTicks, stage})));
}

// With the tick under way.
double ShardMining::StageProgress() const {
    const double ticks = TickProgress(Stage()) + double{game.tickHandler.TickFill()};
    // A goal below 1 counts as 1, so nothing is divided by 0. With 4 of 10 ticks done and half of
    // the next gone, this gives 0.45.
    return std::clamp(ticks / std::max(FinalTickGoal(Stage()), 1), 0.0, 1.0);
}

double ShardMining::SecondsToPay() const {
    int ticks = std::max(FinalTickGoal(Stage()) - TickProgress(Stage()), 1);
    // Adds the phases still to come before the payout. With the cooldown as stage 7, phase 3 goes
    // on at 4, phase 6 at 7 and so adds none, and the cooldown wraps round to 1 and adds all six.
    for (int phase = Stage() % cooldown + 1; phase <= phaseCount; ++phase)
        ticks += std::max(FinalTickGoal(phase), 1);
    return (ticks - double{game.tickHandler.TickFill()}) * game.tickHandler.MaxTickTime();
}

int ShardMining::GetShardTickRequirement() const {
    int ticks = 0;
    for (int stage = 1; stage <= cooldown; ++stage)
        ticks += std::max(FinalTickGoal(stage), 1);
    // A whole round with the cooldown, unlike SecondsToPay, which stops at the payout.
    return ticks;
}

// One stage counts in a tick; the one that takes over begins with the next.
void ShardMining::Tick() {
    if (!MM.ShipUnlocked[5])
        return;
    const int stage = Stage();
    // Counts before it compares, so a goal of 3 is met on the third tick and a goal of 1 or less
    // on the first. That is why the sums above take at least one tick for a stage.
    if (++TickProgress(stage) < FinalTickGoal(stage))
        return;
    if (stage == cooldown)
        return Restart();
    // From the last phase this enters the cooldown, which therefore has to be numbered phaseCount
    // + 1. The payout comes before the wait, not after it.
    Enter(stage + 1);
    if (stage == phaseCount)
        CompleteOperation();
}

// The yield

BigDouble ShardMining::TotalOperationsThisRun() const {
    return game.bonuses.Count(Counted::Operations);
}

BigDouble ShardMining::Growth() const {
    return 1 + TotalOperationsThisRun() * SMShardBonusPerOperation;
}

// Operations done at once are a factor here and also the haul's count: with 2 at once, both the
// shards and the operations double.
BigDouble ShardMining::FinalShardsPerOperation() const {
    return Growth() * game.bonuses.Total(Goal::OperationsAtOnce) * game.bonuses.Total(Goal::Shards) * TotalShardBonus;
}

ShardMining::Haul ShardMining::NextHaul() const {
    return {FinalShardsPerOperation(), game.bonuses.Total(Goal::OperationsAtOnce)};
}

void ShardMining::CompleteOperation() {
    // Worked out once, before the counts rise, so the amounts paid and counted agree and an
    // operation doesn't raise its own yield.
    const Haul haul = NextHaul();
    Pay(haul);
    Count(haul);
    MM.SMCooldownTickProgress = 0;
    game.achievementManager.Notice(Achievement::Operations);
    game.achievementManager.Notice(Achievement::Shards);
}

void ShardMining::Pay(const Haul& haul) {
    MM.Shards += haul.shards;
    game.Tally({.shards = haul.shards, .operations = haul.operations});
    // Has to rise before ShipRankUp is called, or this haul would be left out of the check.
    MM.ShipRankProgress[5] += haul.operations;
    game.fleetManager.ShipRankUp(5);
}

void ShardMining::Count(const Haul& haul) {
    CountUp(MM.ShardsEarned, haul.shards);
    CountUp(MM.Operations, haul.operations);
    MM.NewSMOperationsCompleted += haul.operations;
    // Takes just what was mined here; the readings show it beside the operations gained in other
    // ways.
    MM.NewSMOpsFromMining += haul.operations;
    MM.AchievementShardProgress += haul.shards;
    MM.AchievementOperationsProgress += haul.operations.ToDouble();
}
