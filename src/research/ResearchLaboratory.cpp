/*
 * Turns ticks into research points and sells the staff and tools that raise the yield. Tick counts
 * up to the goal, StudyCompletion then pays and counts the finished studies, and the research
 * upgrades drain the balance afterwards. Purchases raise levels in the shared save state MM, from
 * which FinalRPGain works out the yield anew at each call. The constructor registers pages,
 * tunable values, offers and readings as callbacks, so what is shown follows the state without
 * being told of a change.
 */
#include "research/ResearchLaboratory.h"

#include "Game.h"
#include "ui/Converter.h"

#include <algorithm>
#include <fmt/core.h>

namespace {

using S = SavedState;

const std::string owner = "ResearchLaboratory.";

}

// clang-format off
const ResearchLaboratory::Rows ResearchLaboratory::startItems = {{{
    // price base  growth extra  gives
    {1e154,  2.f,  0.01f, 0.02f, 50.f,  &S::ResearchScientistsLevel,  &S::ResearchScientistsFirstUnlockStat},
    {1e155,  2.f,  0.01f, 0.1f,  1.1f,  &S::ResearchEquipmentLevel,   &S::ResearchEquipmentFirstUnlockStat},
    {1e157,  2.0,  0.01,  0.4f,  1.25f, &S::ResearchQuantumTechLevel, &S::ResearchQuantumTechFirstUnlockStat},
}}};
// clang-format on

ResearchLaboratory::ResearchLaboratory(Game& game) : Component(game), hold(game) {
    game.navigationManager.Declare({.name = "ResearchMainMenu",
                                    .in = "UpgradesConsole",
                                    .title = "LABORATORY",
                                    .sign = "research",
                                    .colour = "green",
                                    .lock = "UnlockHandler.ResearchCenterOverlay"});
    game.navigationManager.Declare({.name = "ResearchBooster",
                                    .kind = Place::Sheet,
                                    .in = "ResearchMainMenu",
                                    .title = "BOOSTER",
                                    .sign = "booster",
                                    .lock = "UnlockHandler.BoosterAdOverlay"});

    game.tuning(owner + "BaseStudyTickGoal", BaseStudyTickGoal);
    game.tuning(owner + "TotalResearchBonus", TotalResearchBonus);
    DeclareItems();
    ShowItems();
    ShowStudy();
}

void ResearchLaboratory::DeclareItems() {
    // The first word varies from key to key, as in ScientistStartCost and ScientistsCostExponent,
    // so the caller gives it. The words stand in the order of Item, since their place picks the
    // row.
    const auto named = [](const char* scientist) { return Ids::Words({scientist, "Equipment", "QuantumTech"}); };
    game.tuning(owner + "{}StartCost", named("Scientist"), [this](int item) { return &items[item].startCost; });
    game.tuning(owner + "{}CostExponent", named("Scientists"), [this](int item) { return &items[item].costExponent; });
    game.tuning(owner + "{}GrowthExponent", named("Scientist"), [this](int item) { return &items[item].growthExponent; });
    game.tuning(owner + "{}", Ids::Words({"ScientistsBaseOutput", "EquipmentBaseMultiplier", "QuantumTechBaseMultiplier"}),
                [this](int item) { return &items[item].gives; });

    // A balance equal to the price is enough to afford an item, the same limit that OfflineBuy
    // applies; the two must agree, or a button would look ready and then refuse.
    game.offers(Ids::Numbers(1, items.size),
                {.in = "ResearchMainMenu",
                 .price = [this](int item) { return FinalCost(item); },
                 .tap = {{owner + "Buy{}", named("BioScient")}, [this](int item) { Buy(item); }},
                 .hold = {{owner + "Start{}Hold", Ids::Words({"BioScientist", "Equipment", "Quantum"})},
                          [this](int item) { hold.Start([this, item] { Buy(item); }); }},
                 .priceText = {{"TextHandlerResearch.RL{}CostText", named("Scientist")},
                               [this](int item) { return Display(FinalCost(item), WholeNumber); }},
                 .affordable = {{"ButtonRecoloring.Research{}Recoloring", named("Scientist")},
                                [this](int item) { return MM.Quorbs >= FinalCost(item); }}});

    game.readings(owner + "{}Level", named("Scientist"), [this](int item) { return Level(item); });
    game.readings("TextHandlerResearch.RL{}LevelText", named("BioScientist"),
                  [this](int item) { return "LEVEL " + std::to_string(Level(item)); });
}

void ResearchLaboratory::ShowItems() {
    const auto text = game.readings.Under("TextHandlerResearch.RL");
    text("BioScientistProducedText", [this] { return Display(FinalScientistsProduced(), WholeNumber); });
    text("BioScientistIndividualOutputText", [this] { return Display(FinalRPGain() / FinalScientistsProduced(), TwoDecimals); });
    text("BioScientistPerPrintText",
         [this] { return "PRINT " + Display(FinalScientistPerPrint(), WholeNumber) + " BIO-SCIENTIST"; });
    // The callbacks below outlive this loop, so they hold copies of the item's number.
    for (const int item : {Equipment, QuantumTech}) {
        const std::string name = item == Equipment ? "Equipment" : "QuantumTech";
        text(name + "MultiplierPerLevelText", [=, this] { return "x" + Display(MultiplierPerLevel(item), TwoDecimals); });
        text(name + "FinalMultiplierText", [=, this] { return "x" + Display(Multiplier(item), TwoDecimals); });
    }
}

void ResearchLaboratory::ShowStudy() {
    const auto text = game.readings.Under("TextHandlerResearch.");
    const Bonuses& bonuses = game.bonuses;

    // The texts speak of several studies only once a modifier adds one, and then of those that are counted.
    const auto areSeveral = [&bonuses] { return bonuses.Total(Goal::StudiesAtOnce) != 0; };
    // With StudiesCounted at 2 and StudiesAtOnce() at 3, the texts speak of 6 studies and of six
    // times the yield of one.
    const auto studies = [=, this, &bonuses] { return areSeveral() ? bonuses.Total(Goal::StudiesCounted) * StudiesAtOnce() : 1; };
    const auto gained = [=, this] { return Display(FinalRPGain() * studies(), TwoDecimals); };

    text("CurrentRPText", [this] { return Display(Balance(), TwoDecimals); });
    text("RLRPGainedPerStudyText", gained);
    text("RPPerStudyText", [=] { return gained() + "/STUDY"; });
    text("RLRPPerStudyDescriptionText",
         [=] { return areSeveral() ? fmt::format("RP GAINED ({} STUDIES)", Display(studies(), WholeNumber)) : "RP PER STUDY"; });
    text("RLStudyTickCountdownText", [=, this] {
        // The goal may fall below the progress already made: with 19 ticks done and a goal now at
        // 15 the difference is -4, yet one more tick is needed to complete, so 1 is shown.
        const int ticks = std::max(FinalStudyTickGoal() - MM.ResearchTickProgress, 1);
        const std::string what = areSeveral() ? Display(studies(), WholeNumber) + " STUDIES" : "STUDY";
        return fmt::format("{} COMPLETES IN {} TICKS", what, ticks);
    });
    text("StudiesThisRunText", [&bonuses] { return Display(bonuses.Count(Counted::Studies), TwoDecimals); });

    // Capped at a full bar for the same reason. StudyProgress adds the part of the running tick,
    // so that its bar moves between ticks: 5.5 of 20 ticks give 0.275 where StudyFill stays at
    // 0.25.
    const auto fill = [this](double ticks) { return std::min(ticks / FinalStudyTickGoal(), 1.0); };
    game.readings(owner + "StudiesDone", [this] { return MM.Studies[AllTime]; });
    game.readings(owner + "StudyFill", [=, this] { return fill(MM.ResearchTickProgress); });
    game.readings(owner + "StudyProgress",
                  [=, this] { return fill(MM.ResearchTickProgress + double{game.tickHandler.TickFill()}); });
}

void ResearchLaboratory::Start() {
    // Fills an empty count from the present level. A count above zero is left alone, so a second
    // call right after changes nothing.
    if (MM.ResearchTotalScientistsPrinted == 0)
        MM.ResearchTotalScientistsPrinted = MM.ResearchScientistsLevel;
}

// Staff and tools

BigDouble ResearchLaboratory::FinalCost(int item) const {
    // The level here is the one already owned, so the first purchase costs startCost, as the power
    // is 0. With the starting values a scientist costs 1e154 at level 0, 2.01e154 at level 1, and
    // at level 2, where the extra exponent sets in with 1.04, 1e154 * 2.02 ^ 2.08, about 4.32e154.
    const Row& row = items[item];
    const int level = Level(item);
    const double extra = level < 2 ? 1 : 1 + row.extraExponent * static_cast<float>(level);
    const BigDouble cost = row.startCost * Pow((row.costExponent + row.growthExponent * level).value, extra * level);
    // The price bonus divides the cost of scientists alone; tools keep theirs.
    return item == Scientist ? cost / game.bonuses.Total(Goal::ScientistPrice) : cost;
}

bool ResearchLaboratory::OfflineBuy(int item) {
    // The price must be taken before the level goes up, since it grows with the level.
    const BigDouble cost = FinalCost(item);
    if (MM.Quorbs < cost)
        return false;
    MM.Quorbs -= cost;
    MM.*items[item].level += 1;
    return true;
}

void ResearchLaboratory::Buy(int item) {
    if (!OfflineBuy(item))
        return game.soundManager.Play("PurchaseDeniedClip");
    // Set only after a payment. It keeps WasEverBought true even when the level is back at 0.
    MM.*items[item].everBought = true;
    game.soundManager.Play("LoopModPurchase");
}

// The yield

BigDouble ResearchLaboratory::FinalScientistPerPrint() const {
    // Each share is rounded before the two are multiplied, so a print gives a whole number: shares
    // of 1.4 and 2.6 make 1 * 3 = 3, not 3.64.
    const auto whole = [this](Feature feature) { return Round(game.bonuses.Share(feature, Goal::ScientistsAPrint)); };
    return whole(Feature::Modifiers) * whole(Feature::Research);
}

BigDouble ResearchLaboratory::FinalScientistsProduced() const {
    return FinalScientistPerPrint() * Level(Scientist);
}

BigDouble ResearchLaboratory::MultiplierPerLevel(int item) const {
    // The bonus is added to the factor of a level, ahead of the power in Multiplier, so it counts
    // once per level: 1.1 + 0.1 at level 3 gives 1.2 ^ 3 = 1.728.
    return items[item].gives + (item == Equipment ? game.bonuses.Total(Goal::EquipmentFactor) : 0);
}

BigDouble ResearchLaboratory::Multiplier(int item) const {
    return Pow(MultiplierPerLevel(item), Level(item));
}

BigDouble ResearchLaboratory::FinalRPGain() const {
    // Without scientists the product is 0, however good the tools are; tools at level 0 leave it
    // as it is, since their factor is then 1. Ten scientists at 50 points with both tools at level
    // 1 yield 500 * 1.1 * 1.25 = 687.5 before the bonuses.
    return FinalScientistsProduced() * items[Scientist].gives * Multiplier(Equipment) * Multiplier(QuantumTech) *
           TotalResearchBonus * game.bonuses.Total(Goal::ResearchPoints);
}

int ResearchLaboratory::StudiesAtOnce() const {
    // The study that runs anyway joins the added ones before the factor applies: 2 more studies
    // and a factor of 2 make 6.
    return Saturated((1 + game.bonuses.Total(Goal::StudiesAtOnce)) * game.bonuses.Total(Goal::StudyFactor));
}

ResearchLaboratory::Findings ResearchLaboratory::NextFindings() const {
    // Takes the present yield for the whole batch, whereas StudyCompletion asks for it again
    // before each study. The two can differ when the yield depends on the studies done.
    return Findings{FinalRPGain(), 1} * StudiesAtOnce();
}

BigDouble ResearchLaboratory::Balance() const {
    return std::max<BigDouble>(MM.ResearchPoints, 0);
}

// Studies

int ResearchLaboratory::FinalStudyTickGoal() const {
    // Never below one tick, even if the bonus exceeds the base, because the fills, the drain and
    // the time estimate divide by this goal.
    return std::max(Saturated(BaseStudyTickGoal - game.bonuses.Total(Goal::StudyTicks)), 1);
}

void ResearchLaboratory::Tick() {
    if (!MM.ShipUnlocked[6])
        return;
    // Not a test for equality, since a bonus can push the goal below the progress between two
    // ticks.
    if (++MM.ResearchTickProgress >= FinalStudyTickGoal())
        StudyCompletion();
    // Comes after the completion, so points paid in this tick already take part in its drain.
    // SecondsLeft relies on this order.
    game.researchUpgrades.TheRPDrainer();
}

// One after the other, since the yield may grow with the studies done.
void ResearchLaboratory::StudyCompletion() {
    // Fixed before the loop: a bonus that grows with the studies can change what the later ones
    // pay, but not how many there are.
    const int studies = StudiesAtOnce();
    for (int done = 0; done < studies; ++done) {
        const Findings findings{FinalRPGain(), 1};
        Pay(findings);
        Count(findings);
    }
    MM.ResearchTickProgress = 0;
    game.fleetManager.ShipRankUp(6);
    // Has to follow Count, which raises the achievement's progress.
    game.achievementManager.Notice(Achievement::ResearchPoints);
    MM.ShipRankProgress[6] += Round(studies * game.bonuses.Total(Goal::StudiesCounted));
}

// Leaves out Count, so the caller owes it the sum of the batches; otherwise the statistics would
// lag behind the points paid.
void ResearchLaboratory::OfflineStudyCompletion(const Findings& batch) {
    Pay(batch);
    MM.ShipRankProgress[6] += batch.studies;
}

void ResearchLaboratory::Pay(const Findings& findings) {
    MM.ResearchPoints += findings.points;
    game.Tally({.researchPoints = findings.points, .studies = findings.studies});
}

void ResearchLaboratory::Count(const Findings& findings) {
    CountUp(MM.ResearchPointsEarned, findings.points);
    CountUp(MM.Studies, WholeCount(findings.studies));
    MM.AchievementResearchPointsProgress += findings.points;
}

// Resets

void ResearchLaboratory::LoopReset() {
    // Must run while the levels of the ending loop still stand, because the results below are
    // worked out from them. The count of the ended loop is also taken before the next line
    // overwrites the running one.
    MM.Studies[LastLoop] = WholeCount(game.bonuses.Count(Counted::Studies));
    MM.Studies[ThisLoop] = WholeCount(game.bonuses.Total(Goal::KeptStudies));
    MM.Scientists[LastLoop] = FinalScientistsProduced();
    MM.EquipmentRating[LastLoop] = FinalEquipmentMultiplier();
    MM.QuantumTech[LastLoop] = FinalQuantumTechMultiplier();
    // Scientists add up over the loops of a construction, while for the two multipliers the best
    // loop stands: loops with 10 and 15 scientists and equipment at x2 and x1.5 leave 25 and x2.
    MM.Scientists[ThisConstruction] += MM.Scientists[LastLoop];
    MM.EquipmentRating[ThisConstruction] = std::max(MM.EquipmentRating[ThisConstruction], FinalEquipmentMultiplier());
    MM.QuantumTech[ThisConstruction] = std::max(MM.QuantumTech[ThisConstruction], FinalQuantumTechMultiplier());
}
