#include "ui/Statistics.h"

#include "Game.h"
#include "ui/Converter.h"
#include "ui/GeneralFunctionsManager.h"

namespace {

const Ids periods = Ids::Words({"Current", "ThisLoop", "LastLoop", "ThisConstruction", "LastConstruction", "AllTime"});

}

void DeclareStatistics(Game& game) {
    const MasterManager& MM = game.state;
    const auto text = game.readings.Under("TextHandler.");

    game.navigationManager.Declare({.name = "StatisticsPage", .in = "PlayerMenu", .title = "STATISTICS", .sign = "statistics"});

    // The periods that the player has met.
    text("StatsPeriods", [&] {
        std::string met = "Current";
        if (MM.ShipFirstUnlockStat[3] || MM.LoopResetsPerformedAllTime > 0)
            met += " ThisLoop";
        if (MM.LoopResetsPerformedThisConstruction > 0)
            met += " LastLoop";
        if (MM.ShipFirstUnlockStat[8])
            met += " ThisConstruction";
        if (MM.QuorbsLastConstruction > 0)
            met += " LastConstruction";
        return met + " AllTime";
    });

    // A period without an entry stays empty.
    using Entry = std::function<std::string()>;
    const auto row = [&](const std::string& name, const std::array<Entry, 6>& entries) {
        game.readings("TextHandler.Stats" + name + "{}Text", periods, [entries](int period) {
            const Entry& entry = entries[static_cast<std::size_t>(period - 1)];
            return entry ? entry() : std::string();
        });
    };
    const auto plain = [](const BigDouble& value) { return Entry([&] { return value.ToString(); }); };
    const auto large = [](const BigDouble& value) { return Entry([&] { return Display(value, TwoDecimals); }); };
    const auto count = [](const auto& value) { return Entry([&] { return Display(value, WholeNumber); }); };

    row("Ticks", {nullptr, plain(MM.TicksThisLoop), plain(MM.TicksLastLoop), plain(MM.TicksThisConstruction),
                  plain(MM.TicksLastConstruction), plain(MM.TicksAllTime)});
    row("Quorbs", {large(MM.Quorbs), large(MM.QuorbsThisLoop), large(MM.QuorbsLastLoop), large(MM.QuorbsThisConstruction),
                   large(MM.QuorbsLastConstruction), large(MM.QuorbsAllTime)});
    row("TechUpgrades", {nullptr, [&] { return GetNumberIntoString(game.techUpgrades.TechUpgradesCount(), WholeNumber); },
                         count(MM.TechUpgradeLevelsLastLoop), count(MM.TechUpgradeLevelsThisConstruction),
                         count(MM.TechUpgradeLevelsLastConstruction), nullptr});
    row("ModPoints", {large(MM.ModPointsToBeGained), nullptr, large(MM.ModPointsLastLoop), large(MM.ModPointsThisConstruction),
                      large(MM.ModPointsLastConstruction), large(MM.ModPointsAllTime)});
    row("QuorbLoops", {nullptr, count(MM.CurrentQuorbLoopAmount), count(MM.QuorbLoopsLastLoop),
                       count(MM.QuorbLoopsThisConstruction), count(MM.QuorbLoopsLastConstruction), count(MM.QuorbLoopsAllTime)});
    row("TickLoops", {nullptr, count(MM.CurrentTickLoopAmount), count(MM.TickLoopsLastLoop), count(MM.TickLoopsThisConstruction),
                      count(MM.TickLoopsLastConstruction), count(MM.TickLoopsAllTime)});
    row("LoopModLevels", {[&] { return GetNumberIntoString(game.loopModifiers.LoopModLevelsCount(), WholeNumber); }, nullptr,
                          nullptr, nullptr, count(MM.LoopModLevelsLastConstruction), nullptr});
    row("Shards", {large(MM.Shards), large(MM.ShardsThisLoop), large(MM.ShardsLastLoop), large(MM.ShardsThisConstruction),
                   large(MM.ShardsLastConstruction), large(MM.ShardsAllTime)});
    row("Operations", {nullptr, count(MM.NewSMOperationsThisLoop), count(MM.NewSMOperationsLastLoop),
                       count(MM.NewSMOperationsThisCR), count(MM.NewSMOperationsLastCR), nullptr});

    const ResearchLaboratory& laboratory = game.researchLaboratory;
    const auto rating = [&](auto value) {
        return Entry([&MM, value] { return MM.ShipFirstUnlockStat[6] ? Display(value(), TwoDecimals) : "0"; });
    };
    const auto keptRating = [&](const BigDouble& value) { return rating([&value] { return value; }); };
    row("ResearchPoints", {[&] { return Display(laboratory.Balance(), TwoDecimals); }, large(MM.ResearchPointsThisLoop),
                           large(MM.ResearchPointsLastLoop), large(MM.ResearchPointsThisConstruction),
                           large(MM.ResearchPointsLastConstruction), large(MM.ResearchPointsAllTime)});
    row("Scientists",
        {nullptr, [&] { return Display(laboratory.FinalScientistsProduced(), TwoDecimals); }, large(MM.ResearchScientistsLastLoop),
         large(MM.ResearchScientistsThisConstruction), large(MM.ResearchScientistsLastConstruction), nullptr});
    row("EquipmentRating",
        {nullptr, rating([&] { return laboratory.FinalEquipmentMultiplier(); }), keptRating(MM.ResearchEquipmentRatingLastLoop),
         keptRating(MM.ResearchEquipmentRatingThisConstruction), keptRating(MM.ResearchEquipmentRatingLastConstruction), nullptr});
    row("QuantumTech",
        {nullptr, rating([&] { return laboratory.FinalQuantumTechMultiplier(); }), keptRating(MM.ResearchQuantumTechLastLoop),
         keptRating(MM.ResearchQuantumTechThisConstruction), keptRating(MM.ResearchQuantumTechLastConstruction), nullptr});
    row("ResearchLevels", {nullptr, nullptr, nullptr, [&] { return std::to_string(game.researchUpgrades.TotalResearchLevels()); },
                           [&] { return std::to_string(MM.ResearchLevelsLastConstruction); }, nullptr});

    row("AcademyPoints",
        {large(MM.AcademyPoints), large(MM.AcademyPointsThisLoop), large(MM.AcademyPointsLastLoop),
         large(MM.AcademyPointsThisConstruction), large(MM.AcademyPointsLastConstruction), large(MM.AcademyPointsAllTime)});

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
    mark("FirstTimeUnlockedText", [&](int n) { return MM.MKFirstUnlockStat[n] ? MM.MKFirstTimeUnlocked[n] : "Not Unlocked"; });
}
