#include "research/ResearchUpgrades.h"

#include "Game.h"
#include "ui/Converter.h"
#include "ui/GeneralFunctionsManager.h"

#include <algorithm>
#include <cctype>
#include <ranges>
#include <utility>

namespace {

constexpr double quickSeconds = 3600; // a level that takes no longer is offered with a glow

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

void ResearchUpgrades::ShowLevel(int research, int level) {
    const auto name = [=](const std::string& pattern) {
        return "ResearchLaboratory." + FillPattern(pattern, std::to_string(research), std::to_string(level));
    };
    const Research& row = researches[research];
    game.readings(name("RU{1}Bonus{2}Caption"), [&row, level] { return LevelWords(row, level, row.Amount(level).value).first; });
    game.readings(name("RU{1}Bonus{2}Text"), [&row, level] { return LevelWords(row, level, row.Amount(level).value).second; });
    game.readings(name("RU{1}Bonus{2}Sign"), [&row, level] { return SignOf(row.Raises(level)); });
    game.readings(name("RU{1}MaxBGLvl{2}"), [=, this] { return MM.RULevel[research] >= level; });
}

void ResearchUpgrades::ShowResearches() {
    for (int research = 1; research <= researchCount; ++research)
        for (int level = 1; level <= MaxResearchLevel(research); ++level)
            ShowLevel(research, level);

    const Ids all = Ids::Numbers(1, researchCount);
    const auto show = [&](const std::string& pattern, auto value) { game.readings("ResearchLaboratory." + pattern, all, value); };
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
