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
        if (MM.QuorbsEarned[LastConstruction] > 0)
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

    row("Ticks", {nullptr, plain(MM.Ticks[ThisLoop]), plain(MM.Ticks[LastLoop]), plain(MM.Ticks[ThisConstruction]),
                  plain(MM.Ticks[LastConstruction]), plain(MM.Ticks[AllTime])});
    row("Quorbs",
        {large(MM.Quorbs), large(MM.QuorbsEarned[ThisLoop]), large(MM.QuorbsEarned[LastLoop]),
         large(MM.QuorbsEarned[ThisConstruction]), large(MM.QuorbsEarned[LastConstruction]), large(MM.QuorbsEarned[AllTime])});
    row("TechUpgrades", {nullptr, [&] { return GetNumberIntoString(game.techUpgrades.TechUpgradesCount(), WholeNumber); },
                         count(MM.TechUpgradeLevelsLastLoop), count(MM.TechUpgradeLevelsThisConstruction),
                         count(MM.TechUpgradeLevelsLastConstruction), nullptr});
    row("ModPoints",
        {large(MM.ModPointsToBeGained), nullptr, large(MM.ModPointsEarned[LastLoop]), large(MM.ModPointsEarned[ThisConstruction]),
         large(MM.ModPointsEarned[LastConstruction]), large(MM.ModPointsEarned[AllTime])});
    row("QuorbLoops", {nullptr, count(MM.CurrentQuorbLoopAmount), count(MM.QuorbLoopsLastLoop),
                       count(MM.QuorbLoopsThisConstruction), count(MM.QuorbLoopsLastConstruction), count(MM.QuorbLoopsAllTime)});
    row("TickLoops", {nullptr, count(MM.CurrentTickLoopAmount), count(MM.TickLoopsLastLoop), count(MM.TickLoopsThisConstruction),
                      count(MM.TickLoopsLastConstruction), count(MM.TickLoopsAllTime)});
    row("LoopModLevels", {[&] { return GetNumberIntoString(game.loopModifiers.LoopModLevelsCount(), WholeNumber); }, nullptr,
                          nullptr, nullptr, count(MM.LoopModLevelsLastConstruction), nullptr});
    row("Shards",
        {large(MM.Shards), large(MM.ShardsEarned[ThisLoop]), large(MM.ShardsEarned[LastLoop]),
         large(MM.ShardsEarned[ThisConstruction]), large(MM.ShardsEarned[LastConstruction]), large(MM.ShardsEarned[AllTime])});
    row("Operations", {nullptr, count(MM.Operations[ThisLoop]), count(MM.Operations[LastLoop]),
                       count(MM.Operations[ThisConstruction]), count(MM.Operations[LastConstruction]), nullptr});

    const ResearchLaboratory& laboratory = game.researchLaboratory;
    const auto rating = [&](auto value) {
        return Entry([&MM, value] { return MM.ShipFirstUnlockStat[6] ? Display(value(), TwoDecimals) : "0"; });
    };
    const auto keptRating = [&](const BigDouble& value) { return rating([&value] { return value; }); };
    row("ResearchPoints", {[&] { return Display(laboratory.Balance(), TwoDecimals); }, large(MM.ResearchPointsEarned[ThisLoop]),
                           large(MM.ResearchPointsEarned[LastLoop]), large(MM.ResearchPointsEarned[ThisConstruction]),
                           large(MM.ResearchPointsEarned[LastConstruction]), large(MM.ResearchPointsEarned[AllTime])});
    row("Scientists",
        {nullptr, [&] { return Display(laboratory.FinalScientistsProduced(), TwoDecimals); }, large(MM.Scientists[LastLoop]),
         large(MM.Scientists[ThisConstruction]), large(MM.Scientists[LastConstruction]), nullptr});
    row("EquipmentRating",
        {nullptr, rating([&] { return laboratory.FinalEquipmentMultiplier(); }), keptRating(MM.EquipmentRating[LastLoop]),
         keptRating(MM.EquipmentRating[ThisConstruction]), keptRating(MM.EquipmentRating[LastConstruction]), nullptr});
    row("QuantumTech",
        {nullptr, rating([&] { return laboratory.FinalQuantumTechMultiplier(); }), keptRating(MM.QuantumTech[LastLoop]),
         keptRating(MM.QuantumTech[ThisConstruction]), keptRating(MM.QuantumTech[LastConstruction]), nullptr});
    row("ResearchLevels", {nullptr, nullptr, nullptr, [&] { return std::to_string(game.researchUpgrades.TotalResearchLevels()); },
                           [&] { return std::to_string(MM.ResearchLevels[LastConstruction]); }, nullptr});

    row("AcademyPoints", {large(MM.AcademyPoints), large(MM.AcademyPointsEarned[ThisLoop]), large(MM.AcademyPointsEarned[LastLoop]),
                          large(MM.AcademyPointsEarned[ThisConstruction]), large(MM.AcademyPointsEarned[LastConstruction]),
                          large(MM.AcademyPointsEarned[AllTime])});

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
