/*
 * Drains the research points into one selected research at a time and turns the levels reached
 * into bonuses. Select starts or stops the drain, the laboratory's tick calls TheRPDrainer, and
 * the step that meets the price goes on to OnResearchCompletion, which raises the level and clears
 * the selection. Levels, drains and the selection live in MM, while the list of effects is built
 * once in the constructor and tells FinalBonus which researches to combine for a target.
 * ResearchInitiator brings a save into line with these rules.
 */
#include "research/ResearchUpgrades.h"

#include "Game.h"
#include "ui/GeneralFunctionsManager.h"

#include <algorithm>
#include <utility>

namespace {

constexpr double tolerance = 0.005; // a drain that ends nearer to the price than this completes the level

const Ids all = Ids::Numbers(1, researchCount);

}

ResearchUpgrades::ResearchUpgrades(Game& game)
    : Component(game), list(game, {.name = "Research",
                                   .unfinishedTab = "IncompleteResearches",
                                   .finishedTab = "CompletedResearches",
                                   .count = researchCount,
                                   .cheapestFirst = &SavedState::ResearchCheapestSorting,
                                   .lockedLast = false,
                                   .isLocked = [this](int research) { return IsLocked(research); },
                                   .isFinished = [this](int research) { return IsCompleted(research); },
                                   .cost = [this](int research) { return FinalRUCost(research); }}) {
    game.navigationManager.Declare(
        {.name = "ResearchUpgradesMenu", .in = "ResearchMainMenu", .title = "RESEARCH", .sign = "research", .waits = [this] {
             return IsIdle();
         }});
    game.navigationManager.Declare(
        {.name = "ResearchStatistics", .in = "ResearchUpgradesMenu", .title = "TOTALS", .sign = "statistics"});

    // The price offered is what is left to drain, while the list above gets the full cost of the
    // level, so a running drain doesn't alter the cost it sorts by.
    game.offers(all, {.in = "ResearchUpgradesMenu",
                      .currency = Currency::ResearchPoints,
                      .price = [this](int research) { return RPLeft(research); },
                      .tap = {"ResearchLaboratory.ToggleRU{}Drain", [this](int research) { ToggleDrain(research); }},
                      .priceText = "TextHandlerResearch.RLRU{}RPLeftText",
                      .full = "ResearchLaboratory.RU{}MaxOverlay",
                      .lock = "ResearchLaboratory.RU{}Overlay"});

    // The order matters: the totals look up effects that DeclareBonuses has to build first.
    DeclareTuning();
    DeclareBonuses();
    ShowResearches();
    ShowTotals();
}

void ResearchUpgrades::DeclareTuning() {
    game.tuning("ResearchLaboratory.RU{}StartCost", all, [this](int research) { return &researches[research].startCost; });
    game.tuning("ResearchLaboratory.RU{}GrowthExponent", all, [this](int research) { return &researches[research].growth; });
    for (int research = 1; research <= researchCount; ++research) {
        Research& row = researches[research];
        // A row with one amount for all levels gets a single entry, others one per level. The size
        // is set before references to the entries are handed out and must stay as it is from then
        // on.
        row.amounts.resize(row.form == Research::OneAmount ? 1 : static_cast<std::size_t>(MaxResearchLevel(research)));
        for (int level = 0; Number & amount : row.amounts) {
            // Read from the starting table, not from the row being filled. The level is raised
            // before use, so the keys begin at Bonus1.
            amount = startResearches[research].Amount(++level);
            game.tuning(FillPattern("ResearchLaboratory.RU{1}Bonus{2}", std::to_string(research), std::to_string(level)), amount);
        }
    }
}

// Research gives each target one bonus, since what its rows give is rounded together.
void ResearchUpgrades::DeclareBonuses() {
    game.bonuses.Declare(Counted::ResearchLevels, [this] { return TotalResearchLevels(); });
    game.bonuses.Declare(Counted::FullResearches, [this] { return FinalFullyCompletedResearches(); });

    for (int research = 1; research <= researchCount; ++research) {
        const Research& row = researches[research];
        // Such a bonus also depends on the loops done, which FinalBonus doesn't know, so it is
        // raised directly and stays out of the effects.
        if (row.form == Research::ByLoops) {
            game.bonuses.Raise(Feature::Research, row.Raises(1), [=, this] { return LoopsBonus(research); });
            continue;
        }
        for (const Targets& targets : row.raises)
            for (const Target& target : targets) {
                // Researches that raise the same target share one effect. They join it in
                // ascending order, and Latest depends on that.
                auto effect = std::ranges::find(effects, target, &Effect::target);
                if (effect == effects.end())
                    effect = effects.insert(effect, {target, {}});
                // A research may raise the same target at several levels. Listed twice, its bonus
                // would be applied twice.
                if (std::ranges::count(effect->researches, research) == 0)
                    effect->researches.push_back(research);
            }
    }
    // Only now, with the list complete, may references to its entries be kept; an insertion could
    // move them.
    for (const Effect& effect : effects)
        game.bonuses.Raise(Feature::Research, effect.target, [this, &effect] { return FinalBonus(effect); });
}

// A save may have a level too many, or select what can't be researched.
void ResearchUpgrades::ResearchInitiator() {
    for (int research = 1; research <= researchCount; ++research)
        MM.RULevel[research] = Level(research);
    // Follows the cut of the levels above, since a research at its last level can't stay selected.
    Select(CanResearch(MM.RUpicker) ? MM.RUpicker : 0);
    MM.FullyCompletedResearches = FinalFullyCompletedResearches();
    // The mark is set at the first call whatever the level is, so the points are given at most
    // once here. A save that reaches level 2 later gets them through OnResearchCompletion.
    if (!std::exchange(MM.RU68Check, true) && MM.RULevel[68] >= 2) // saves from before that level gave level points
        MM.AvailableLPLevels = Saturated(MM.AvailableLPLevels + researches[68].Amount(2).value);
    list.ShowUnfinished();
}

// Levels and prices

int ResearchUpgrades::Level(int research) const {
    return std::min(MM.RULevel[research], MaxResearchLevel(research));
}

int ResearchUpgrades::TotalResearchLevels() const {
    return SumOf(MM.RULevel);
}

int ResearchUpgrades::FinalFullyCompletedResearches() const {
    return HowMany(researchCount, [this](int research) { return IsCompleted(research); });
}

BigDouble ResearchUpgrades::FinalRUCost(int research) const {
    return researches[research].Cost(MM.RULevel[research]);
}

BigDouble ResearchUpgrades::RPLeft(int research) const {
    return std::max<BigDouble>(FinalRUCost(research) - MM.RUCurrentDrain[research], 0);
}

bool ResearchUpgrades::CanResearch(int research) const {
    // The range is tested first, as the selection may be 0 for none and the other checks need a
    // real research number.
    return research >= 1 && research <= researchCount && !IsCompleted(research) && !IsLocked(research);
}

bool ResearchUpgrades::IsIdle() const {
    return MM.ShipUnlocked[6] && MM.RUpicker == 0 && FinalFullyCompletedResearches() < researchCount;
}

// Bonuses

const ResearchUpgrades::Effect& ResearchUpgrades::EffectOn(Target target) const {
    // The target must be among the effects, as the result of the search is used at once.
    return *std::ranges::find(effects, target, &Effect::target);
}

int ResearchUpgrades::Latest(const Effect& effect) const {
    int latest = 0;
    for (const int research : effect.researches)
        if (Level(research) > 0)
            latest = research;
    return latest;
}

BigDouble ResearchUpgrades::FinalBonus(const Effect& effect) const {
    const Goal goal = effect.target.goal;
    if (goal == Goal::BankExponent) { // each level replaces all before it
        const int latest = Latest(effect);
        return latest > 0 ? researches[latest].Amount(Level(latest)).value : 1;
    }
    const bool adds = IsSum(goal);
    // Starts at the neutral value, which is also the result while no research has a level. Bonuses
    // of 0.2 and 0.3 add up to 0.5, whereas factors of 1.5 and 2 make 3.
    Number total = adds ? 0 : 1;
    for (const int research : effect.researches)
        if (const int level = Level(research); level > 0) {
            const Number bonus = researches[research].Bonus(effect.target, level);
            total = adds ? total + bonus : total * bonus;
        }
    // So far the total is a fraction; a share of 0.05 with 200 studies done becomes 10 studies.
    if (IsShareOfAllTime(goal))
        total = total * (goal == Goal::KeptStudies ? Number(Number::Whole, MM.Studies[AllTime]) : MM.Operations[AllTime]);
    return total.value;
}

BigDouble ResearchUpgrades::LoopsBonus(int research) const {
    const Research& row = researches[research];
    const Number loops = Number(MM.CurrentQuorbLoopAmount) + MM.CurrentTickLoopAmount;
    // Without a level or a loop the factor has to be 1, since a product with zero loops would wipe
    // out what it multiplies. A bonus of 2 with 3 and 1 loops gives 8.
    if (Level(research) == 0 || loops.value == 0)
        return 1;
    return (row.Bonus(*row.Raises(1).begin(), Level(research)) * loops).value;
}

// The drain

void ResearchUpgrades::Select(int research) {
    MM.RUpicker = research;
    justReached = 0;
    // Keeps the flags in step with the number, so at most one is set.
    for (int other = 1; other <= researchCount; ++other)
        MM.RUActive[other] = other == research;
}

// What has drained into a research stays there when another is selected.
void ResearchUpgrades::ToggleDrain(int research) {
    // A tap on the selected research stops it, one on another open research switches over
    // directly, and one on a locked or completed research changes nothing.
    if (MM.RUpicker == research)
        Select(0);
    else if (CanResearch(research))
        Select(research);
}

void ResearchUpgrades::TheRPDrainer() {
    const int research = MM.RUpicker;
    if (!CanResearch(research) || MM.ResearchPoints <= 0)
        return;
    BigDouble& drained = MM.RUCurrentDrain[research];
    // A share of what is there now, so the steps shrink until the next study pays: 1000 points at
    // a goal of 20 give 50, then 47.5.
    const BigDouble cost = FinalRUCost(research), step = MM.ResearchPoints / game.researchLaboratory.FinalStudyTickGoal();
    // With a cost of 100, 94 drained and a step of 5.996, the sum of 99.996 lies above 99.995, so
    // the level completes now instead of waiting for a remainder too small to notice.
    if (cost - tolerance >= drained + step) {
        drained += step;
        MM.ResearchPoints -= step;
        return;
    }
    // Takes only what is missing, 6 in that example, and empties the drain for the next level.
    // This can exceed the step by up to the tolerance.
    MM.ResearchPoints -= cost - std::exchange(drained, 0);
    OnResearchCompletion(research);
}

void ResearchUpgrades::OnResearchCompletion(int research) {
    const int level = ++MM.RULevel[research];
    // The number is that of the level just reached, so its own targets and amount are granted, not
    // those of the next one.
    game.wallet.Grant(researches[research].Raises(level), Saturated(researches[research].Amount(level).value));
    MM.FullyCompletedResearches = FinalFullyCompletedResearches();
    CountUp(MM.ResearchLevels, 1);
    Select(0);
    // Must come after Select, which sets it to 0.
    justReached = research;
    // Both texts read the level, so they need the raise at the top to have happened.
    game.offlineManager.ReportResearch(ReachedText(research), GainedText(research));
    list.OnPurchase();
}
