#include "research/ResearchUpgrades.h"

#include "Game.h"
#include "ui/Converter.h"
#include "ui/GeneralFunctionsManager.h"

#include <algorithm>
#include <cctype>
#include <numeric>
#include <ranges>
#include <utility>

namespace {

constexpr double tolerance = 0.005;   // a drain that ends nearer to the price than this completes the level
constexpr int pointsResearch = 68;    // whose second level once gave no level points
constexpr double quickSeconds = 3600; // a level that takes no longer is offered with a glow

const Ids all = Ids::Numbers(1, researchCount);

bool IsShareOfAllTime(Goal goal) {
    return goal == Goal::KeptStudies || goal == Goal::KeptOperations;
}

// What a level raises, and by how much. A folded card has one line for both.
std::pair<std::string, std::string> LevelWords(const Research& row, int level, const BigDouble& amount) {
    const Targets& raises = row.Raises(level);
    const Target& first = *raises.begin();
    const auto [operation, step] = StepOf(raises, amount);
    if (row.form == Research::ByLoops)
        return {"Quorb multiplier per loop filled since a reset", "+" + step};
    if (IsShareOfAllTime(first.goal))
        return {first.goal == Goal::KeptStudies ? "All-time studies kept by a new loop" : "All-time operations kept by a new loop",
                "+" + Plain(100 * amount.ToDouble()) + " %"};
    if (first.goal == Goal::BankExponent)
        return {"The token bank's payout exponent becomes", step};
    if (first.goal == Goal::RankPoints)
        return {"Level points; ships' rank points each loop", operation + step};
    if (first.goal == Goal::ShipInstalls)
        return {"All install bonuses of ship " + std::to_string(first.number), operation + step};
    std::string caption = TextOf(raises);
    if (ShipOf(first) == 7) // whom the player may not know yet
        caption.replace(0, 1, std::string("Ship 7's ") + static_cast<char>(std::tolower(caption[0])));
    if (operation == '/')
        return {caption + " divided by", step};
    return {caption, operation + step};
}

std::string RoughTime(double seconds) {
    constexpr double minute = 60, hour = 60 * minute, day = 24 * hour;
    if (seconds < minute)
        return "UNDER A MINUTE";
    if (seconds > 99 * day)
        return "OVER 99 DAYS";
    const auto about = [=](double unit, const char* name) { return "ABOUT " + Fixed(seconds / unit, 0) + name; };
    return seconds < 90 * minute ? about(minute, " MIN") : seconds < 2 * day ? about(hour, " HOURS") : about(day, " DAYS");
}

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

    game.taps("ResearchLaboratory.ToggleRU{}Drain", all, [this](int research) { ToggleDrain(research); });
    game.tuning("ResearchLaboratory.RU{}StartCost", all, [this](int research) { return &researches[research].startCost; });
    game.tuning("ResearchLaboratory.RU{}GrowthExponent", all, [this](int research) { return &researches[research].growth; });

    for (int research = 1; research <= researchCount; ++research) {
        Research& row = researches[research];
        if (row.form != Research::OneAmount) { // each level gets its own, to be tuned
            row.amounts.clear();
            for (int level = 1; level <= MaxResearchLevel(research); ++level)
                row.amounts.push_back(startResearches[research].Amount(level));
        }
        for (int level = 1; level <= MaxResearchLevel(research); ++level)
            DeclareLevel(research, level);
    }
    DeclareBonuses();
    ShowResearches();
    ShowTotals();
}

void ResearchUpgrades::DeclareLevel(int research, int level) {
    const auto name = [=](const std::string& pattern) {
        return "ResearchLaboratory." + FillPattern(pattern, std::to_string(research), std::to_string(level));
    };
    Research& row = researches[research];
    if (level <= std::ssize(row.amounts))
        game.tuning(name("RU{1}Bonus{2}"), row.amounts[static_cast<std::size_t>(level - 1)]);

    game.readings(name("RU{1}Bonus{2}Caption"), [&row, level] { return LevelWords(row, level, row.Amount(level).value).first; });
    game.readings(name("RU{1}Bonus{2}Text"), [&row, level] { return LevelWords(row, level, row.Amount(level).value).second; });
    game.readings(name("RU{1}Bonus{2}Sign"), [&row, level] { return SignOf(row.Raises(level)); });
    game.readings(name("RU{1}MaxBGLvl{2}"), [=, this] { return MM.RULevel[research] >= level; });
}

// Research gives each target one bonus, since what its rows give is rounded together.
void ResearchUpgrades::DeclareBonuses() {
    game.bonuses.Declare(Counted::ResearchLevels, [this] { return TotalResearchLevels(); });
    game.bonuses.Declare(Counted::FullResearches, [this] { return FinalFullyCompletedResearches(); });

    for (int research = 1; research <= researchCount; ++research) {
        const Research& row = researches[research];
        if (row.form == Research::ByLoops) {
            game.bonuses.Raise(Feature::Research, row.Raises(1), [=, this] { return LoopsBonus(research); });
            continue;
        }
        for (const Targets& targets : row.raises)
            for (const Target& target : targets) {
                auto effect = std::ranges::find(effects, target, &Effect::target);
                if (effect == effects.end())
                    effect = effects.insert(effect, {target, {}});
                if (std::ranges::count(effect->researches, research) == 0)
                    effect->researches.push_back(research);
            }
    }
    for (const Effect& effect : effects)
        game.bonuses.Raise(Feature::Research, effect.target, [this, &effect] { return FinalBonus(effect); });
}

void ResearchUpgrades::ShowResearches() {
    const auto show = [this](const std::string& pattern, auto value) {
        game.readings("ResearchLaboratory." + pattern, all, value);
    };
    show("RU{}Name", [this](int research) { return std::string(researches[research].name); });
    show("RU{}Level", [this](int research) { return double(Level(research)); });
    show("RU{}MaxLevel", [](int research) { return double(MaxResearchLevel(research)); });
    show("RU{}MaxOverlay", [this](int research) { return IsCompleted(research); });
    show("RU{}StopResearchButton", [this](int research) { return MM.RUpicker == research; });
    show("RU{}Fill", [this](int research) { return BigDoubleFill(RPLeft(research), FinalRUCost(research)); });
    show("RU{}TimeText", [this](int research) { return CanResearch(research) ? RoughTime(SecondsLeft(research)) : ""; });
    show("RU{}Quick", [this](int research) { return CanResearch(research) && SecondsLeft(research) <= quickSeconds; });
    show("RU{}GainText", [this](int research) { return GainText(research); });
    show("RU{}Sign", [this](int research) { return SignOf(researches[research].Raises(NextLevel(research))); });
    show("RU{}Overlay", [this](int research) -> std::string {
        const int levels = researches[research].unlockAt;
        return IsLocked(research) ? "OPENS AT " + std::to_string(levels) + (levels == 1 ? " RESEARCH LEVEL" : " RESEARCH LEVELS")
                                  : "";
    });
    game.readings("TextHandlerResearch.RLRU{}RPLeftText", all, [this](int research) {
        return IsCompleted(research) ? "COMPLETED!" : Display(RPLeft(research), TwoDecimals) + " RP";
    });

    game.readings("TextHandlerResearch.TotalResearchLevels", [this] { return std::to_string(TotalResearchLevels()); });
    game.readings("ResearchLaboratory.RUpicker", [this] { return double(MM.RUpicker); });
    game.readings("ResearchLaboratory.Idle", [this] { return IsIdle(); });
}

void ResearchUpgrades::ShowTotals() {
    const auto total = [this](const std::string& name, Target target) {
        const auto bonus = [this, &effect = *std::ranges::find(effects, target, &Effect::target)] { return FinalBonus(effect); };
        game.readings("TextHandler.RUTotal" + name + "Caption", [text = TextOf(target)] { return text; });
        game.readings("TextHandler.RUTotal" + name + "Text", [=] { return ValueText(target, bonus()); });
        game.readings("TextHandler.RUTotal" + name + "Moved", [=] { return bonus() != Neutral(target); });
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
    for (int mark = 1; mark <= 6; ++mark)
        total("MK" + std::to_string(mark) + "Output", {Goal::Output, mark});
    total("MissionXP", Goal::MissionXP);
    total("MissionMaterials", Goal::Materials);
}

// What the next level gives, or of a completed research what all of them give.
std::string ResearchUpgrades::GainText(int research) const {
    const Research& row = researches[research];
    const int level = NextLevel(research);
    const Target& first = *row.Raises(level).begin();
    const bool replaces = first.goal == Goal::BankExponent, inAll = IsCompleted(research) && !replaces;
    if (replaces)
        for (const int other : std::ranges::find(effects, first, &Effect::target)->researches | std::views::reverse)
            if (other > research && Level(other) > 0)
                return std::string(researches[other].name) + " has replaced this bank exponent";
    if (inAll && row.raises.size() > 1)
        return "All " + std::to_string(level) + " bonuses are at work";
    const auto [caption, amount] = LevelWords(row, level, (inAll ? row.Bonus(first, level) : row.Amount(level)).value);
    return (inAll ? "Total: " : CanResearch(research) ? "Next: " : "") + caption + " " + amount;
}

// At the present yield. Points in hand drain in about one study's time, and faster if there are more than enough.
double ResearchUpgrades::SecondsLeft(int research) const {
    const ResearchLaboratory& laboratory = game.researchLaboratory;
    const BigDouble left = RPLeft(research), balance = laboratory.Balance();
    const BigDouble studies = left < balance ? left / balance : 1 + (left - balance) / laboratory.NextFindings().points;
    return (studies * laboratory.FinalStudyTickGoal() * game.tickHandler.MaxTickTime()).ToDouble();
}

// A save may have a level too many, or select what can't be researched.
void ResearchUpgrades::ResearchInitiator() {
    for (int research = 1; research <= researchCount; ++research)
        MM.RULevel[research] = Level(research);
    Select(CanResearch(MM.RUpicker) ? MM.RUpicker : 0);
    MM.FullyCompletedResearches = FinalFullyCompletedResearches();
    if (!std::exchange(MM.RU68Check, true) && MM.RULevel[pointsResearch] >= 2)
        MM.AvailableLPLevels += Saturated(researches[pointsResearch].Amount(2).value);
    list.ShowUnfinished();
}

void ResearchUpgrades::ResetVariables() {
    MM.RULevel = {};
    MM.RUCurrentDrain = {};
    Select(0);
}

// Levels and prices

int ResearchUpgrades::Level(int research) const {
    return std::min(MM.RULevel[research], MaxResearchLevel(research));
}

int ResearchUpgrades::TotalResearchLevels() const {
    return std::accumulate(MM.RULevel.begin(), MM.RULevel.end(), 0);
}

int ResearchUpgrades::FinalFullyCompletedResearches() const {
    return static_cast<int>(std::ranges::count_if(all, [this](const Ids::Id& id) { return IsCompleted(id.number); }));
}

BigDouble ResearchUpgrades::FinalRUCost(int research) const {
    return researches[research].Cost(MM.RULevel[research]);
}

BigDouble ResearchUpgrades::RPLeft(int research) const {
    return std::max<BigDouble>(FinalRUCost(research) - MM.RUCurrentDrain[research], 0);
}

bool ResearchUpgrades::CanResearch(int research) const {
    return research >= 1 && research <= researchCount && !IsCompleted(research) && !IsLocked(research);
}

bool ResearchUpgrades::IsIdle() const {
    return MM.ShipUnlocked[6] && MM.RUpicker == 0 && FinalFullyCompletedResearches() < researchCount;
}

// Bonuses

BigDouble ResearchUpgrades::FinalBonus(const Effect& effect) const {
    const Goal goal = effect.target.goal;
    const bool adds = IsSum(goal);
    Number total = adds ? 0 : 1;
    for (const int research : effect.researches) {
        const int level = Level(research);
        if (level == 0)
            continue;
        const Research& row = researches[research];
        if (goal == Goal::BankExponent) // the highest level of the latest research stands for all
            total = row.Amount(level);
        else
            total = adds ? total + row.Bonus(effect.target, level) : total * row.Bonus(effect.target, level);
    }
    if (IsShareOfAllTime(goal))
        total = total * (goal == Goal::KeptStudies ? Number(Number::Whole, MM.StudiesAllTime) : MM.NewSMOperationsAllTime);
    return total.value;
}

BigDouble ResearchUpgrades::LoopsBonus(int research) const {
    const Research& row = researches[research];
    const Number loops = Number(MM.CurrentQuorbLoopAmount) + MM.CurrentTickLoopAmount;
    if (Level(research) == 0 || loops.value == 0)
        return 1;
    return (row.Bonus(*row.Raises(1).begin(), Level(research)) * loops).value;
}

// The drain

void ResearchUpgrades::Select(int research) {
    MM.RUpicker = research;
    for (int other = 1; other <= researchCount; ++other)
        MM.RUActive[other] = other == research;
}

// What has drained into a research stays there when another is selected.
void ResearchUpgrades::ToggleDrain(int research) {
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
    const BigDouble cost = FinalRUCost(research), RpToDrain = MM.ResearchPoints / game.researchLaboratory.FinalStudyTickGoal();
    if (cost - tolerance >= drained + RpToDrain) {
        drained += RpToDrain;
        MM.ResearchPoints -= RpToDrain;
        return;
    }
    MM.ResearchPoints -= cost - std::exchange(drained, 0);
    OnResearchCompletion(research);
}

void ResearchUpgrades::OnResearchCompletion(int research) {
    const int level = ++MM.RULevel[research];
    game.wallet.Grant(researches[research].Raises(level), Saturated(researches[research].Amount(level).value));
    MM.FullyCompletedResearches = FinalFullyCompletedResearches();
    MM.ResearchLevelsThisLoop += 1;
    MM.ResearchLevelsThisConstruction += 1;
    Select(0);
    list.OnPurchase();
}
