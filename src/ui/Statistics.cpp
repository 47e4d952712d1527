#include "ui/Statistics.h"

#include "Game.h"
#include "ui/Converter.h"
#include "ui/GeneralFunctionsManager.h"

#include <optional>

namespace {

constexpr int now = periodCount + 1; // the column beside the periods
const Ids columns = Ids::Words({"ThisLoop", "LastLoop", "ThisConstruction", "LastConstruction", "AllTime", "Current"});

using Figure = std::function<std::optional<BigDouble>()>;
using Format = std::function<std::string(const BigDouble&)>;
const Format large = [](const BigDouble& value) { return Display(value, TwoDecimals); };
const Format whole = [](const BigDouble& value) { return Display(value, WholeNumber); };
const Format inFull = &BigDouble::ToString;

// What a line tells over the periods and now. A column without a figure stays empty.
class Figures {
public:
    explicit Figures(const Format& format) : format(format) {}
    template <class T, int Count>
    Figures(const Numbered<T, Count>& count, const Format& format) : format(format) {
        for (int period = ThisLoop; period <= Count; ++period)
            values[period] = [&value = count[period]] { return value; };
    }

    Figures& With(int column, const Figure& value) {
        values[column] = value;
        return *this;
    }

    std::string operator()(int column) const {
        const auto value = values[column] ? values[column]() : std::nullopt;
        return value ? format(*value) : "";
    }

private:
    Format format;
    Numbered<Figure, now> values;
};

struct Line {
    std::string name, caption;
    Figures figures;
    std::string captionNow = caption;
};

}

void DeclareStatistics(Game& game) {
    const MasterManager& MM = game.state;
    const auto text = game.readings.Under("TextHandler.");

    game.navigationManager.Declare({.name = "StatisticsPage", .in = "PlayerMenu", .title = "STATISTICS", .sign = "statistics"});

    const auto hasLoops = [&] { return MM.ShipFirstUnlockStat[3] || MM.LoopResetsPerformedAllTime > 0; };
    const auto isFirstConstruction = [&] { return MM.QuorbsEarned[LastConstruction] == 0; };
    text("StatsPeriods", [=, &MM] { // that the player has met
        std::vector<std::string> met = {"Current"};
        if (hasLoops())
            met.push_back("ThisLoop");
        if (MM.LoopResetsPerformedThisConstruction > 0)
            met.push_back("LastLoop");
        if (MM.LoopResetsPerformedAllTime > 0)
            met.push_back("ThisConstruction");
        if (!isFirstConstruction())
            met.push_back("LastConstruction");
        met.push_back("AllTime");
        return met;
    });

    const auto section = [&](const std::string& name, const std::function<bool()>& isOpen, const std::vector<Line>& lines) {
        Value::List listed;
        for (const Line& line : lines) {
            listed.push_back(Value::Record{{"name", line.name}, {"caption", line.caption}, {"captionNow", line.captionNow}});
            game.readings("TextHandler.Stats" + line.name + "{}Text", columns, line.figures);
        }
        text("Stats" + name + "Lines", [listed] { return listed; });
        text("Stats" + name + "Open", isOpen);
    };
    // Ship 8 makes the other ships forgotten, not their figures.
    const auto ever = [&](int ship) { return [&MM, ship] { return MM.ShipFirstUnlockStat[ship] || MM.ShipFirstUnlockStat[8]; }; };

    const ResearchLaboratory& laboratory = game.researchLaboratory;
    // Before ship 6 there is none: the multiplier is 1.
    const Format rating = [&](const BigDouble& value) { return MM.ShipFirstUnlockStat[6] || value > 1 ? large(value) : "0"; };
    // No reset begins their count anew.
    const auto ticksThisConstruction = [=, &MM] {
        return isFirstConstruction() ? std::optional(MM.Ticks[ThisConstruction]) : std::nullopt;
    };

    // clang-format off
    section("General", [] { return true; }, {
        {"Quorbs", "Quorbs", Figures(MM.QuorbsEarned, large).With(now, [&] { return MM.Quorbs; })},
        {"Ticks", "Ticks", Figures(MM.Ticks, inFull)
            .With(ThisConstruction, ticksThisConstruction)
            .With(LastConstruction, nullptr)},
        {"TechUpgrades", "Tech upgrades", Figures(MM.TechUpgradeLevels, whole)
            .With(ThisLoop, [&] { return game.techUpgrades.TechUpgradesCount(); })
            .With(AllTime, nullptr)},
    });
    section("Loop", hasLoops, {
        {"ModPoints", "Mod points banked", Figures(MM.ModPointsEarned, large)
            .With(now, [&] { return MM.ModPointsToBeGained; })
            .With(ThisLoop, nullptr), "Mod points to bank"},
        {"QuorbLoops", "Loops filled by Quorbs", Figures(MM.QuorbLoops, whole).With(ThisLoop, [&] { return MM.CurrentQuorbLoopAmount; })},
        {"TickLoops", "Loops filled by ticks", Figures(MM.TickLoops, whole).With(ThisLoop, [&] { return MM.CurrentTickLoopAmount; })},
        {"LoopModLevels", "Modifier levels", Figures(whole)
            .With(now, [&] { return game.loopModifiers.LoopModLevelsCount(); })
            .With(LastConstruction, [&] { return MM.LoopModLevelsLastConstruction; })},
    });
    section("Mining", ever(5), {
        {"Shards", "Shards mined", Figures(MM.ShardsEarned, large).With(now, [&] { return MM.Shards; }), "Shards"},
        {"Operations", "Mining operations", Figures(MM.Operations, whole).With(AllTime, nullptr)},
    });
    section("Research", ever(6), {
        {"ResearchPoints", "Research points gained", Figures(MM.ResearchPointsEarned, large)
            .With(now, [&] { return laboratory.Balance(); }), "Research points"},
        {"ResearchLevels", "Research levels", Figures(inFull)
            .With(ThisConstruction, [&] { return game.researchUpgrades.TotalResearchLevels(); })
            .With(LastConstruction, [&] { return MM.ResearchLevels[LastConstruction]; })},
        {"Scientists", "Bio-scientists", Figures(MM.Scientists, large)
            .With(ThisLoop, [&] { return laboratory.FinalScientistsProduced(); })},
        {"EquipmentRating", "Equipment rating", Figures(MM.EquipmentRating, rating)
            .With(ThisLoop, [&] { return laboratory.FinalEquipmentMultiplier(); })},
        {"QuantumTech", "Quantum tech rating", Figures(MM.QuantumTech, rating)
            .With(ThisLoop, [&] { return laboratory.FinalQuantumTechMultiplier(); })},
    });
    section("Academy", ever(7), {
        {"AcademyPoints", "Academy points gained", Figures(MM.AcademyPointsEarned, large)
            .With(now, [&] { return MM.AcademyPoints; }), "Academy points"},
    });
    // clang-format on

    text("StatsAccountName", [&] { return MM.Username; });
    text("StatsFirstTimeOpened", [&] { return MM.FirstTimeOpened; });
    text("StatsActivePlay", [&] { return ConvertSecondsToTimeFormat(MM.PlayTimeInSeconds); });
    text("StatsPlayerLevel", [&] { return GetNumberIntoString(MM.PlayerLevel, TwoDecimals); });
    text("StatsLPGained", [&] { return std::to_string(MM.AllTimeLP); });
    text("StatsDiamondsGained", [&] { return std::to_string(MM.DiamondsAllTime); });
    text("StatsTokensGained", [&] { return GetNumberIntoString(MM.AdTokensAllTime, TwoDecimals); });
    text("AutomationsAcquiredText", [&] { return Display(MM.AutomationsAcquired, WholeNumber); });
    text("StatsTicksSpeedText", [&] { return Plain(game.tickHandler.MaxTickTime()) + " sec"; });

    const Ids marks = Ids::Numbers(1, markCount);
    const auto mark = game.readings.Under("TextHandler.StatMK{}", marks);
    mark("CurrentAmountText", [&](int n) { return Display(MM.QuorbGeneratorsMK[n], TwoDecimals); });
    mark("CurrentManuallyPurchasedText", [&](int n) { return Display(MM.QuorbGeneratorsMKManual[n], TwoDecimals); });
    mark("AllTimeText", [&](int n) { return Display(MM.QuorbGeneratorsMKAllTime[n], TwoDecimals); });
    const auto everOwned = [&](int n) { return MM.MKFirstUnlockStat[n] || MM.QuorbGeneratorsMKAllTime[n] > 0; };
    text("StatMarksListed", [=] { return Listed(markCount, everOwned); });
    mark("EverOwned", everOwned);
    mark("FirstTimeUnlockedText", [&](int n) { // the date outlasts an Ouroboros reset
        const std::string& date = MM.MKFirstTimeUnlocked[n];
        return date.empty() && !MM.MKFirstUnlockStat[n] ? "Not Unlocked" : date;
    });
}
