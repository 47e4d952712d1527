/*
 * Supplies the research pages with captions, amounts, signs and fills, and predicts how long a
 * level will still take. ShowLevel registers the readings of one level, ShowResearches those of a
 * research and of the selection, and ShowTotals the combined bonus for each goal. LevelWords is
 * the common source for the amounts on cards, in gain texts and in reports of a level just
 * reached. The readings work from the levels, drains and selection in MM when they are asked, so
 * nothing here has to be refreshed.
 */
#include "research/ResearchUpgrades.h"

#include "Game.h"
#include "ui/Converter.h"
#include "ui/GeneralFunctionsManager.h"
#include "ui/TextHandler.h"

#include <algorithm>
#include <cmath>
#include <fmt/core.h>

namespace {

constexpr double quickSeconds = 3600; // a level that takes no longer is offered with a glow
// Enough for the balance to forget where it began: at a goal of 20 ticks, 0.95 ^ 20, about 36 %,
// of any distance from the settled balance is left after each full study, and after eleven of them
// less than 0.002 %.
constexpr int studiesToSettle = 12;

// What a level raises, and by how much. A folded card has one line for both.
struct Words {
    std::string caption, amount;

    std::string Line() const { return caption + " " + amount; }
};

// Where the name of a goal would not tell what a level does to it.
// clang-format off
constexpr struct {
    Goal goal;
    const char* caption; // {} stands for the ship
} captions[] = {
    {Goal::LevelPoints,    "One-time level points"},
    {Goal::Diamonds,       "One-time diamonds"},
    {Goal::RankPoints,     "Level points; rank points now and each loop"},
    {Goal::ShipInstalls,   "Ship {}'s install bonuses"},
    {Goal::BankFill,       "Tokens that each chest drops into the bank"},
    {Goal::BankExponent,   "The token bank pays its tokens to the power"},
    {Goal::KeptStudies,    "All-time studies kept by a new loop"},
    {Goal::KeptOperations, "All-time operations kept by a new loop"},
    {Goal::ProjectTime,    "Academy: Project times divided by"},
    {Goal::ProjectPrice,   "Academy: Project prices divided by"},
    {Goal::AcademyPoints,  "Academy points"},
};
// clang-format on

std::string CaptionOf(const Targets& raises) {
    // The first target speaks for all of them, so the targets must not be empty.
    const Target& first = *raises.begin();
    for (const auto& [goal, caption] : captions)
        if (goal == first.goal)
            return goal == Goal::ShipInstalls ? FillPattern(caption, std::to_string(first.number)) : caption;
    // Captions from the table carry "Academy: " themselves where they need it; here it is put
    // before the general text.
    return (ShipOf(first) == 7 ? "Academy: " : "") + TextOf(raises);
}

// Of one level, or of several together whose amounts are folded.
Words LevelWords(const Research& row, int level, const BigDouble& amount) {
    const Targets& raises = row.Raises(level);
    const Goal goal = raises.begin()->goal;
    const auto [operation, step] = StepOf(raises, amount);
    // Comes first because such a row shows its whole bonus at this level and ignores the amount
    // passed in.
    if (row.form == Research::ByLoops)
        return {"Quorb multiplier becomes loops filled", "x" + Plain(row.Bonus(goal, level).value.ToDouble())};
    // The amount is a fraction of an all-time count: 0.05 reads "+5 %".
    if (IsShareOfAllTime(goal))
        return {CaptionOf(raises), "+" + Plain(100 * amount.ToDouble()) + " %"};
    if (goal == Goal::Diamonds)
        return {CaptionOf(raises), "+" + amount.ToString()};
    // Two kinds go without a sign, since their captions already end in the operation: "to the
    // power" and "divided by". Others get it in front, such as "+3".
    return {CaptionOf(raises), goal == Goal::BankExponent || operation == '/' ? step : operation + step};
}

std::string RoughTime(double seconds) {
    constexpr double minute = 60, hour = 60 * minute, day = 24 * hour;
    if (seconds < minute)
        return "UNDER A MINUTE";
    if (seconds > 30 * day) // the yield will have grown long before
        return "SLOW FOR NOW";
    // Hours begin at 90 minutes and days at 48 hours, so the plural names aren't used for a single
    // one. 89 minutes still read "ABOUT 89 MIN", and 49 hours read "ABOUT 2 DAYS".
    const auto about = [=](double unit, const char* name) { return "ABOUT " + Fixed(seconds / unit, 0) + name; };
    return seconds < 90 * minute ? about(minute, " MIN") : seconds < 2 * day ? about(hour, " HOURS") : about(day, " DAYS");
}

}

void ResearchUpgrades::ShowLevel(int research, int level) {
    // For research 3 and level 2, "RU{1}Bonus{2}Text" becomes "ResearchLaboratory.RU3Bonus2Text".
    const auto name = [=](const std::string& pattern) {
        return "ResearchLaboratory." + FillPattern(pattern, std::to_string(research), std::to_string(level));
    };
    const Research& row = researches[research];
    // The row is held by reference and its amount is looked up at each call, so a tuned amount
    // shows up in the text. The researches must therefore stay where they are.
    game.readings(name("RU{1}Bonus{2}Caption"), [&row, level] { return LevelWords(row, level, row.Amount(level).value).caption; });
    game.readings(name("RU{1}Bonus{2}Text"), [&row, level] { return LevelWords(row, level, row.Amount(level).value).amount; });
    game.readings(name("RU{1}Bonus{2}Sign"), [&row, level] { return SignOf(row.Raises(level)); });
    game.readings(name("RU{1}MaxBGLvl{2}"), [=, this] { return MM.RULevel[research] >= level; });
}

void ResearchUpgrades::ShowResearches() {
    for (int research = 1; research <= researchCount; ++research)
        for (int level = 1; level <= MaxResearchLevel(research); ++level)
            ShowLevel(research, level);

    const Ids all = Ids::Numbers(1, researchCount);
    const auto show = game.readings.Under("ResearchLaboratory.", all);
    show("RU{}Name", [this](int research) { return researches[research].name; });
    show("RU{}Level", [this](int research) { return Level(research); });
    show("RU{}MaxLevel", [](int research) { return MaxResearchLevel(research); });
    show("RU{}MaxOverlay", [this](int research) { return IsCompleted(research); });
    show("RU{}StopResearchButton", [this](int research) { return MM.RUpicker == research; });
    show("RU{}Fill", [this](int research) { return BigDoubleFill(RPLeft(research), FinalRUCost(research)); });
    show("RU{}TimeText", [this](int research) { return CanResearch(research) ? RoughTime(SecondsLeft(research)) : ""; });
    // The check stands first so that no time is worked out for a research that is locked or
    // completed.
    show("RU{}Quick", [this](int research) { return CanResearch(research) && SecondsLeft(research) <= quickSeconds; });
    show("RU{}GainText", [this](int research) { return GainText(research); });
    show("RU{}Sign", [this](int research) { return SignOf(researches[research].Raises(NextLevel(research))); });
    show("RU{}Overlay", [this](int research) -> std::string {
        const int levels = researches[research].unlockAt;
        return IsLocked(research) ? fmt::format("OPENS AT {} RESEARCH LEVEL{}", levels, levels == 1 ? "" : "S") : "";
    });
    game.readings("TextHandlerResearch.RLRU{}RPLeftText", all, [this](int research) {
        return IsCompleted(research) ? "COMPLETED!" : Display(RPLeft(research), TwoDecimals) + " RP";
    });

    game.readings("TextHandlerResearch.TotalResearchLevels", [this] { return TotalResearchLevels(); });
    // The number of levels there are in all, as a counterpart to the levels reached in
    // TotalResearchLevels.
    game.readings("ResearchLaboratory.AllResearchLevels", [] {
        int levels = 0;
        for (int research = 1; research <= researchCount; ++research)
            levels += MaxResearchLevel(research);
        return levels;
    });
    game.readings("ResearchLaboratory.RUpicker", [this] { return MM.RUpicker; });
    // True once the balance covers what is left of at least one open research. The list of ids is
    // captured by copy, since the local one is gone when the reading is asked.
    game.readings("ResearchLaboratory.AnyResearchToPay", [=, this] {
        return std::ranges::any_of(
            all, [this](const Ids::Id& id) { return CanResearch(id.number) && RPLeft(id.number) <= MM.ResearchPoints; });
    });
    // Zero stands for no research. OnResearchCompletion sets the number, and the next Select
    // clears it, which also ends the text below.
    game.readings("ResearchLaboratory.JustReachedText", [this] { return justReached ? ReachedText(justReached) : ""; });
    game.readings("ResearchLaboratory.JustGainedText", [this] { return justReached ? GainedText(justReached) : ""; });
    game.readings("ResearchLaboratory.Idle", [this] { return IsIdle(); });
}

void ResearchUpgrades::ShowTotals() {
    // The effect is looked up once, here, and kept by reference; only its bonus is worked out at
    // each call. After this the list of effects must not change.
    const auto total = [this](const std::string& name, Target target) {
        DeclareTotal(game, "RUTotal" + name, target, [this, &effect = EffectOn(target)] { return FinalBonus(effect); });
    };
    total("RP", Goal::ResearchPoints);
    total("QuorbsBonus", Goal::Quorbs);
    total("MPBonus", Goal::ModPoints);
    total("ShardBonus", Goal::Shards);
    total("APBonus", Goal::AcademyPoints);
    total("TickSpeed", Goal::TickReduction);
    total("BioScientist", Goal::ScientistsAPrint);
    total("TokenBacnkCap", Goal::BankCap);
    total("TokenExponent", Goal::BankExponent);
    total("MissionXP", Goal::MissionXP);
    total("MissionMaterials", Goal::Materials);

    std::vector<std::string> marks;
    // Marks that no research raises have no effect to look up, so they are left out both of the
    // totals and of the list of names.
    for (const Target& output : allMarks)
        if (std::ranges::count(effects, output, &Effect::target) > 0) {
            const std::string name = "MK" + std::to_string(output.number) + "Output";
            total(name, output);
            marks.push_back(name);
        }
    game.readings("TextHandler.RUTotalMarks", [marks] { return marks; });
}

// Empty unless a later research has replaced what this one gives.
std::string ResearchUpgrades::ReplacedText(int research) const {
    // If researches 5 and 9 both feed the exponent and 9 has a level, the text of 5 names 9, while
    // 9 itself gets an empty text, as does a research that feeds something else.
    const int latest = researches[research].Feeds(1, Goal::BankExponent) ? Latest(EffectOn(Goal::BankExponent)) : 0;
    return latest > research ? fmt::format("Counts as a level; {} pays more", researches[latest].name) : "";
}

// What the next level gives, or of a completed research what all of them give.
std::string ResearchUpgrades::GainText(int research) const {
    const Research& row = researches[research];
    const int level = NextLevel(research);
    const Target& target = *row.Raises(level).begin();
    if (const std::string replaced = ReplacedText(research); !replaced.empty())
        return replaced;
    if (!IsCompleted(research))
        return (CanResearch(research) ? "Next: " : "") + LevelWords(row, level, row.Amount(level).value).Line();
    // Each level's exponent takes the place of the one before, so the amount of the last level is
    // already the total.
    if (target.goal == Goal::BankExponent)
        return GainedText(research);
    // Here the levels raise different targets, and no single amount could sum them up.
    if (row.raises.size() > 1)
        return fmt::format("All {} bonuses are at work", level);
    return "Total: " + LevelWords(row, level, row.Bonus(target, level).value).Line();
}

std::string ResearchUpgrades::ReachedText(int research) const {
    return fmt::format("{} REACHED LEVEL {}", researches[research].name, Level(research));
}

std::string ResearchUpgrades::GainedText(int research) const {
    const Research& row = researches[research];
    const std::string replaced = ReplacedText(research);
    return replaced.empty() ? LevelWords(row, Level(research), row.Amount(Level(research)).value).Line() : replaced;
}

// At the present yield. Study by study until the balance has settled; from then on all that a study brings drains in its time.
double ResearchUpgrades::SecondsLeft(int research) const {
    const ResearchLaboratory& laboratory = game.researchLaboratory;
    const int goal = laboratory.FinalStudyTickGoal();
    // The drain takes balance / goal in each tick, so after n ticks stays ^ n of the balance
    // remains. This must match the step in TheRPDrainer, or the estimate drifts from what happens.
    const double stays = 1 - 1.0 / goal; // of the balance, each tick
    const BigDouble yield = laboratory.NextFindings().points;
    // The part of the running tick that has passed is taken off: 10 ticks of 2 seconds, with half
    // a tick gone, leave 19 seconds.
    const auto seconds = [this](const BigDouble& ticks) {
        return ((ticks - game.tickHandler.TickFill()) * game.tickHandler.MaxTickTime()).ToDouble();
    };

    BigDouble left = RPLeft(research), balance = laboratory.Balance();
    double ticks = 0;
    for (int study = 0; study < studiesToSettle; ++study) {
        // The tick that completes a study pays first and drains after, so it belongs to the next
        // round. With a goal of 20 and 5 ticks done, 14 ticks drain the old balance, and the
        // fifteenth opens a round of 20 with the yield added.
        const int steps = study == 0 ? std::max(goal - MM.ResearchTickProgress - 1, 0) : goal;
        const BigDouble drained = balance * (1 - std::pow(stays, steps));
        // Solves balance * (1 - stays ^ n) = left for n and goes on to the next whole tick. With
        // 10 points left, a balance of 100 and stays at 0.95, n is about 2.05, so 3 ticks are
        // needed. As left is below drained, it is below the balance too, which keeps the logarithm
        // defined.
        if (left < drained)
            return seconds(ticks + std::floor(std::log1p(-(left / balance).ToDouble()) / std::log(stays)) + 1);
        ticks += steps;
        left -= drained;
        balance += yield - drained;
    }
    // By now a study drains as much as it brings: 500 points left at a yield of 100 and a goal of
    // 20 take another 100 ticks.
    return seconds(ticks + goal * left / yield);
}
