/*
 * Turns progress in Quorbs and ticks into filled loops, and enough filled loops into a reset that
 * pays mod points. CompleteGoals spends the progress of both tracks; each goal met goes through
 * FillLoop, which sets the batch aside in ModPointsToBeGained. When the loops reach
 * ResetRequirement, the button opens the confirmation, and Confirm runs PerformLoop, pays out and
 * saves. The state is in MM, so PerformLoop has to bank and copy the old loop's figures before
 * EndLoop.
 */
#include "loopmods/LoopCycle.h"

#include "Game.h"
#include "persistence/Resets.h"
#include "ui/Converter.h"
#include "ui/GeneralFunctionsManager.h"

#include <algorithm>
#include <cmath>
#include <fmt/core.h>

namespace {

// From so many resets on, each further one asks for so many loops more. The tiers add up.
// clang-format off
constexpr struct {
    float resets, loops;
} tiers[] = {
    {100, 0.35f}, {150, 0.4f}, {200, 0.45f}, {250, 0.5f},  {300, 0.75f}, {350, 1},     {400, 1.1f},  {450, 1.2f},
    {500, 1.3f},  {550, 1.2f}, {600, 1.1f},  {650, 1},     {700, 1},     {750, 1},     {800, 1.2f},  {850, 1.5f},
    {900, 1.6f},  {950, 1.7f}, {1000, 1.8f}, {1100, 1.9f}, {1200, 2},    {1300, 2.1f}, {1400, 2.2f}, {1500, 2.3f},
};
// clang-format on

// Heard at each quarter of the way to a reset.
constexpr Clip quarters[] = {"LoopResetStage1", "LoopResetStage2", "LoopResetStage3", "LoopResetStage4"};

}

LoopCycle::LoopCycle(Game& game) : Component(game) {
    game.tuning("LoopModifiers.StartTicksNeeded", StartTicksNeeded);
    game.tuning("LoopModifiers.StartGoalQuorbs", StartGoalQuorbs);
    game.tuning("LoopModifiers.StartQuorbsGoalExponent", StartQuorbsGoalExponent);
    game.tuning("LoopModifiers.QuorbsExtraGoalExponent", QuorbsExtraGoalExponent);
    game.tuning("LoopModifiers.BaseMPPerBatch", BaseMPPerBatch);
    game.tuning("LoopModifiers.ModPointsBonus", ModPointsBonus);

    // Covers the current loop with its free loops, not the total over all loops. Installs that
    // grow with LoopsDone, such as FEEDBACK THEORY, build on this.
    game.bonuses.Declare(Counted::LoopsDone, [this] { return CurrentLoopsDone(); });
    game.bonuses.Declare(Counted::LoopResets, [this] { return MM.LoopResetsPerformedThisConstruction; });

    game.taps("LoopModifiers.PerformLoopButton", [this] { PerformLoopButton(); });
    game.taps("LoopModifiers.PerformLoop", [this] { Confirm(); });

    DeclarePlaces();
    Show();
}

// Without ship 3 there is no loop to show, and the tree takes this menu's entry.
void LoopCycle::DeclarePlaces() {
    // The entry waits for the player when a reset is possible and the last loop did not pay more
    // than this one would, or as long as FirstLoopModOpen is not set.
    game.navigationManager.Declare(
        {.name = "LoopModMainMenu",
         .in = [this] { return MM.ShipUnlocked[3] ? "UpgradesConsole" : ""; },
         .title = "LOOP MODIFIERS",
         .sign = "modPoint",
         .colour = "ship3",
         .lock = "FleetManager.Ship3ConstructionOverlay",
         .waits = [this] { return (RequirementIsMet() && !LastLoopPaidMore()) || !MM.FirstLoopModOpen; }});
    // The lock is the name of a reading that Show declares, with the loops still missing as its
    // text; the two names must stay the same.
    game.navigationManager.Declare({.name = "LoopResetConfirmationPanel",
                                    .in = "LoopModMainMenu",
                                    .title = "LOOP RESET",
                                    .colour = "red",
                                    .lock = "LoopModifiers.LoopButtonOverlay"});
}

void LoopCycle::Show() {
    const auto text = game.readings.Under("TextHandler.");
    const auto big = [](const BigDouble& value) { return Display(value, TwoDecimals); };
    const auto left = [this] { return Plain(ResetRequirement() - CurrentLoopsDone()) + " LEFT"; };

    text("CurrentModPointsQuorbsText", [=, this] { return big(MM.CurrentLoopQuorbProgress) + " OF"; });
    text("RequiredModPointsQuorbText", [=, this] { return big(FinalQuorbsNeeded()); });
    text("CurrentModPointsTickText", [this] { return GetNumberIntoString(MM.CurrentLoopTickProgress, WholeNumber) + " OF"; });
    text("RequiredModPointsTickText", [this] { return GetNumberIntoString(FinalTicksNeeded(), WholeNumber); });
    game.readings("LoopModifiers.QuorbFill", [this] { return BigDoubleFill(MM.CurrentLoopQuorbProgress, FinalQuorbsNeeded()); });
    // At the lowest goal of 1 tick the bar is held full, whatever the progress.
    game.readings("LoopModifiers.TickFill",
                  [this] { return FinalTicksNeeded() == 1 ? 1 : BigDoubleFill(MM.CurrentLoopTickProgress, FinalTicksNeeded()); });

    text("ModPointsPerBatchText", [=, this] { return big(FinalMPPerBatch()) + " / LOOP"; });
    text("ModPointsToBeGainedText", [=, this] { return big(MM.ModPointsToBeGained); });
    text("ModPointsAfterResetText", [=, this] { return big(MM.ModPoints + MM.ModPointsToBeGained); });
    game.readings("LoopModifiers.LastLoopPaidMore", [this] { return LastLoopPaidMore(); });
    text("LastLoopPaidText", [=, this] { return MM.ModPointsEarned[LastLoop] > 0 ? big(MM.ModPointsEarned[LastLoop]) : ""; });
    text("LoopsFilledText", [this] { return (MM.LoopsFilled + game.bonuses.Total(Goal::FreeLoops)).ToString(); });
    text("TotalLoopResetsDoneText", [this] { return Truncate(MM.LoopResetsPerformedThisConstruction).ToString(); });

    text("LoopRequirementText", left);
    game.readings("LoopModifiers.LoopButtonOverlay", [=, this] { return RequirementIsMet() ? "" : left(); });
    // ResetRequirement is at least 1, so this never divides by zero. Loops beyond the requirement
    // leave the bar at 1.
    game.readings("LoopModifiers.ReqFill", [this] { return std::min(CurrentLoopsDone() / ResetRequirement(), 1.0); });

    // After time away the tracks may hold more goals than have been counted.
    text("GoalsWaitingText", [this] {
        const bool waiting = MM.CurrentLoopQuorbProgress >= FinalQuorbsNeeded() || MM.CurrentLoopTickProgress >= FinalTicksNeeded();
        return waiting ? "The next ticks fill more loops. Wait, and win more." : "";
    });

    // What a reset takes. Shards and research points have no line while their ship is not built.
    text("LoopResetQuorbCurrencyText", [=, this] { return big(MM.Quorbs) + " QUORBS"; });
    text("LoopResetShardCurrencyText", [=, this] { return MM.ShipUnlocked[5] ? big(MM.Shards) + " SHARDS" : ""; });
    text("LoopResetRPCurrencyText", [=, this] { return MM.ShipUnlocked[6] ? big(game.researchLaboratory.Balance()) + " RP" : ""; });
}

// Goals

float LoopCycle::FinalQuorbsGoalExponent() const {
    const auto goals = static_cast<float>(MM.CurrentQuorbLoopAmount);
    // Up to 149 goals this is 1. It starts with a small jump, 1.05 at 150 goals, and reaches 1.55
    // at 200.
    const float late = goals < 150 ? 1 : 1 + 0.01f * (goals - 145);
    return (StartQuorbsGoalExponent - game.bonuses.SingleTotal(Goal::QuorbGoalBase)) +
           late * goals * (QuorbsExtraGoalExponent - game.bonuses.SingleTotal(Goal::QuorbGoalGrowth));
}

BigDouble LoopCycle::FinalQuorbsNeeded() const {
    // The goals filled raise both the base and the exponent. With none filled the power is 1 and
    // the goal is StartGoalQuorbs. Tick goals do not make it dearer.
    return StartGoalQuorbs * Pow(FinalQuorbsGoalExponent(), MM.CurrentQuorbLoopAmount);
}

float LoopCycle::FinalTicksNeeded() const {
    const auto goals = static_cast<float>(MM.CurrentTickLoopAmount);
    // With S for the start less its bonus, 19 goals ask for S + 1501 ticks and 20 ask for (S +
    // 1600) * 1.5, because the factor below takes in the whole sum.
    float ticks = static_cast<float>(StartTicksNeeded) - game.bonuses.SingleTotal(Goal::TickGoal) + 60 * goals + goals * goals;
    if (goals >= 20)
        ticks *= 1 + 0.025f * goals;
    // The bonus can outweigh the rest. Without the floor of 1 a goal of zero or less would be met
    // with no progress at all.
    return std::nearbyint(std::max(ticks, 1.0f));
}

BigDouble LoopCycle::FinalMPPerBatch() const {
    const float loops = CurrentLoopsDone();
    // The power is capped from 18 loops on: 17 give about 4.09, 18 would give 4.27 and get 4.11.
    // Past that only the base grows, by 0.0184 a loop.
    const float base = BaseMPPerBatch + 0.0184f * loops, power = std::min(loops / 5.5f + 1, 4.11f);
    return Pow(base, power) * ModPointsBonus * game.bonuses.Total(Goal::ModPoints);
}

void LoopCycle::CompleteQuorbGoal() {
    // One goal is always tried, and the bonus adds to it: a total of 3 allows four goals in a
    // call.
    for (int more = Saturated(game.bonuses.Total(Goal::GoalsAtOnce)); more >= 0; --more) {
        // Read anew each round, since FillLoop has just raised the count that the price depends
        // on.
        const BigDouble needed = FinalQuorbsNeeded();
        if (MM.CurrentLoopQuorbProgress < needed)
            return;
        MM.CurrentLoopQuorbProgress -= needed;
        FillLoop(MM.CurrentQuorbLoopAmount, MM.QuorbLoops);
    }
}

// Fills one goal at most per call. What is left of the progress stays for the next call.
void LoopCycle::CompleteTickGoal() {
    const float needed = FinalTicksNeeded();
    if (MM.CurrentLoopTickProgress < needed)
        return;
    MM.CurrentLoopTickProgress -= needed;
    FillLoop(MM.CurrentTickLoopAmount, MM.TickLoops);
}

void LoopCycle::CompleteGoals() {
    // Quorb goals go first, so a tick goal met in the same call is paid for the loops they added.
    CompleteQuorbGoal();
    CompleteTickGoal();
}

// The batch is that of the loops before this one.
void LoopCycle::FillLoop(int& thisLoop, Numbered<double, periodCount>& count) {
    // Cut down to whole quarters: with a requirement of 8, one loop gives 0, two give 1 and eight
    // give 4. The cap keeps the result within the four clips.
    const auto quartersFilled = [this] { return static_cast<int>(4 * std::min(CurrentLoopsDone() / ResetRequirement(), 1.0)); };
    const int before = quartersFilled();
    const BigDouble points = FinalMPPerBatch();
    MM.ModPointsToBeGained += points;
    thisLoop += 1; // in place of the period's count
    count[ThisConstruction] += 1;
    count[AllTime] += 1;
    MM.LoopsFilled += 1;
    game.Tally({.modPoints = points, .loops = 1});
    MM.ShipRankProgress[3] += 1;
    game.fleetManager.ShipRankUp(3);
    // A loop that crosses several quarters plays just the last one. As filled is above before, it
    // is at least 1 and the index is valid.
    if (const int filled = quartersFilled(); filled > before)
        game.soundManager.Play(quarters[filled - 1]);
}

// The reset

float LoopCycle::CurrentLoopsDone() const {
    // Added up as a BigDouble, so a huge bonus cannot overflow an int. Free loops count for the
    // reset and the batch, but not for the goal prices, which read their own counts.
    const BigDouble loops = game.bonuses.Total(Goal::FreeLoops) + MM.CurrentQuorbLoopAmount + MM.CurrentTickLoopAmount;
    return static_cast<float>(Saturated(loops));
}

double LoopCycle::ResetRequirement() const {
    const float resets = MM.LoopResetsPerformedThisConstruction;
    // No resets give 2.7, rounded to 3 loops; 10 give 12.2, rounded to 12.
    double loops = static_cast<double>(std::nearbyint(0.95f * resets + 2.7f)) - game.bonuses.SingleTotal(Goal::Requirement);
    // Every tier reached adds its own rounded share. At 150 resets the base is 145, the first tier
    // adds 51 * 0.35 = 17.85, so 18, and the second adds 0.4, so 0: 163 before the bonus.
    for (const auto& tier : tiers)
        if (resets >= tier.resets)
            loops += std::nearbyint((resets - (tier.resets - 1)) * tier.loops);
    return std::max(loops, 1.0);
}

void LoopCycle::PerformLoopButton() {
    if (RequirementIsMet()) {
        game.navigationManager.Open("LoopResetConfirmationPanel");
        game.soundManager.Play("OpenTooltipClip");
        return;
    }
    // A bonus can leave a fraction; 2.3 missing loops take 3 more to fill.
    const double missing = std::ceil(ResetRequirement() - CurrentLoopsDone());
    const char* loops = missing == 1 ? "loop" : "loops";
    game.events.Tell(fmt::format("Fill {} more {} to reset", Display(missing, WholeNumber), loops), 4, "LoopRequiredBox");
    game.soundManager.Play("PurchaseDeniedClip");
}

// The reset leads away from its confirmation, so a second tap does nothing.
void LoopCycle::Confirm() {
    if (MM.OfflineLoading || !game.navigationManager.Showing("LoopResetConfirmationPanel"))
        return;
    // Comes before the pop-up, which shows the amount banked here, and before the save, which is
    // to hold the new loop.
    PerformLoop();
    game.soundManager.Play("LoopResetStage5");
    game.events.Emit({Event::Moment, "LoopReset"});
    game.events.Emit(PopUp(Gain::ModPoints, MM.ModPointsEarned[LastLoop]));
    game.saveSystem.SaveGame();
}

void LoopCycle::PerformLoop() {
    BankModPoints();
    MM.LoopResetsPerformedThisConstruction += 1;
    MM.LoopResetsPerformedAllTime += 1;
    // The last loop's figures are taken from the running ones, so this block must stay ahead of
    // EndLoop.
    MM.QuorbLoops[LastLoop] = MM.CurrentQuorbLoopAmount;
    MM.TickLoops[LastLoop] = MM.CurrentTickLoopAmount;
    MM.QuorbGeneratorsMKLastLoop = MM.QuorbGeneratorsMK;
    MM.QuorbGeneratorsMKManualLastLoop = MM.QuorbGeneratorsMKManual;
    MM.TechUpgradeLevels[LastLoop] = game.techUpgrades.TechUpgradesCount();
    CarryOver(); // while the ships still have their crews and installs
    EndLoop(MM);

    MM.Quorbs = game.startGameSetter.StartQuorbs;
    MM.SMPhaseActive[1] = true;
    game.researchUpgrades.LoopReset();
    game.fleetManager.LoopReset();
    game.loopModifiers.LoopInitiator();
    game.achievementManager.Notice(Achievement::ModPoints);
    game.startGameSetter.CheckGeneratorState();
    MM.ShipIntroDone = true;
    game.navigationManager.Open("Generators"); // the way back from the tree
    game.navigationManager.Open("LoopModUpgradesView");
}

void LoopCycle::BankModPoints() {
    MM.ModPointsEarned[LastLoop] = MM.ModPointsToBeGained;
    // Pointers, so that the sums land in MM; a list of values would add to copies.
    for (BigDouble* total :
         {&MM.ModPoints, &MM.ModPointsEarned[ThisConstruction], &MM.ModPointsEarned[AllTime], &MM.AchievementMPProgress})
        *total += MM.ModPointsEarned[LastLoop];
}

// Studies, operations and missions begin with their head start. Each count is read before that takes its place.
void LoopCycle::CarryOver() {
    const Bonuses& bonuses = game.bonuses;
    game.researchLaboratory.LoopReset();

    MM.Operations[LastLoop] = bonuses.Count(Counted::Operations);
    MM.NewSMOpsFromAOTCThisRun = bonuses.Total(Goal::StartOperations);
    MM.NewSMOpsFromRetentionThisRun = bonuses.Total(Goal::KeptOperations);
    // Both counters begin at the same sum: head starts of 20 and 15 operations make 35.
    MM.Operations[ThisLoop] = MM.NewSMOperationsCompleted = MM.NewSMOpsFromAOTCThisRun + MM.NewSMOpsFromRetentionThisRun;

    MM.MissionsCompleted[LastLoop] = WholeCount(bonuses.Count(Counted::Missions));
    // A share of the missions of all time, not of the last loop: 0.01 of 1234 is 12.34, which
    // becomes 12.
    const Number kept = bonuses.SingleTotal(Goal::KeptMissions) * Number(Number::Whole, MM.MissionsCompleted[AllTime]);
    MM.MissionsCompleted[ThisLoop] = WholeCount(Round(kept.value));
}
