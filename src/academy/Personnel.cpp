/*
 * Sells and evolves the units that crews are made of, and tells the pages what to show of them.
 * Buy takes Quorbs, raises the level of a kind and feeds its evolution progress; Evolve spends
 * that progress, which raises the output of each unit of the kind and, the first time, opens the
 * next kind. Missions builds on two results: TotalUnits, how many there are to send, and
 * IndividualOutput, how strong each is. The constructor only declares panel, tuning and buttons;
 * the rules are enforced in Buy and Evolve themselves.
 */
#include "academy/Personnel.h"

#include "Game.h"
#include "ui/Converter.h"
#include "ui/GeneralFunctionsManager.h"

#include <algorithm>
#include <fmt/core.h>

namespace {

// The order must match the rows of units, as the same number picks a word here and a row there.
// Some readings and buttons go by word, others by number.
const Ids words = Ids::Words({"MiningPod", "FireteamCarrier", "TitanHauler", "CombatCorvette"});
const Ids numbers = Ids::Numbers(1, unitCount);

}

Personnel::Personnel(Game& game)
    : Component(game), units{{{
                           // clang-format off
          // name                 first price               base  power       evolutions
          {"MINING PODS",        1e246,                     10,   1,   1,     5, 50},
          {"FIRETEAM CARRIERS",  BigDouble::Huge(400),      10,   8,   4,     5, 50},
          {"TITAN HAULERS",      BigDouble::Huge(560),      10,   50,  25,    5, 60},
          {"COMBAT CORVETTES",   BigDouble::Huge(780),      10,   400, 400,   5, 250},
                           // clang-format on
                       }}},
      hold(game) {
    game.navigationManager.Declare({.name = "PersonnelPanel",
                                    .in = "MainAcademyView",
                                    .title = "PERSONNEL",
                                    .sign = "unit",
                                    .lock = "AcademyTutorial.PersonnelOverlay",
                                    .waits =
                                        [this] {
                                            // The comparison counts as 1 or 0 and is added to the
                                            // number of kinds ready to evolve: two ready kinds and
                                            // an affordable first pod make 3.
                                            return (!MM.PersonnelBuilt && MM.Quorbs >= Cost(1)) +
                                                   HowMany(unitCount, [this](int unit) { return CanEvolve(unit); });
                                        },
                                    .opened = [this](int) { this->game.academyTutorial.CheckPersonnelTutorial(); }});

    // These lambdas give out addresses inside units, so the table must stay where it is as long as
    // the tuning may use them.
    game.tuning("Personnel.{}StartCost", words, [this](int unit) { return &units[unit].StartCost; });
    game.tuning("Personnel.{}CostExponent", words, [this](int unit) { return &units[unit].CostExponent; });
    game.tuning("Personnel.{}BaseOutput", words, [this](int unit) { return &units[unit].BaseOutput; });
    game.tuning("Personnel.{}EvoExponent", words, [this](int unit) { return &units[unit].EvoExponent; });
    game.tuning("Personnel.{}MaxEvo", words, [this](int unit) { return &units[unit].MaxEvo; });
    game.tuning("Personnel.{}EvoRequirement", words, [this](int unit) { return &units[unit].EvoRequirement; });

    // A held button calls the same Buy again and again. Buy checks lock and price each time, so
    // holding on without enough Quorbs changes nothing.
    game.offers(numbers, {.in = "PersonnelPanel",
                          .price = [this](int unit) { return Cost(unit); },
                          .tap = {{"Personnel.Buy{}", words}, [this](int unit) { Buy(unit); }},
                          .hold = {{"Personnel.Start{}Hold", words}, [this](int unit) { hold.Start([this, unit] { Buy(unit); }); }},
                          .priceText = {{"TextHandlerSpaceAcademy.{}CostText", words},
                                        [this](int unit) { return Display(Cost(unit), TwoDecimals); }},
                          .affordable = {"ButtonRecoloringAcademy.Personnel{}Recolor",
                                         [this](int unit) { return IsOpen(unit) && MM.Quorbs >= Cost(unit); }},
                          .lock = "Personnel.Unit{}Overlay"});
    // Evolving costs no Quorbs, hence the price of 0. What it takes is progress, which Evolve
    // checks.
    game.offers(numbers, {.in = "PersonnelPanel",
                          .price = [](int) { return 0; },
                          .tap = {{"Personnel.Evolve{}", words}, [this](int unit) { Evolve(unit); }},
                          .priceText = {{"TextHandlerSpaceAcademy.{}EvoButtonText", words},
                                        [this](int unit) { return CanEvolve(unit) ? "EVOLVE NOW!!!" : "EVOLVE"; }},
                          .affordable = {"Personnel.Unit{}CanEvolve", [this](int unit) { return CanEvolve(unit); }},
                          .full = {"Personnel.Unit{}EvoMaxed", [this](int unit) { return IsAtTheEnd(unit); }},
                          .lock = "Personnel.Unit{}Overlay"});
    Show();
}

void Personnel::Show() {
    const auto text = game.readings.Under("TextHandlerSpaceAcademy.{}", words);
    text("MissionPowerText", [this](int unit) { return Display(IndividualOutput(unit) * TotalUnits(unit), TwoDecimals); });
    text("OwnedText", [this](int unit) { return TotalUnits(unit); });
    text("EvoText", [this](int unit) { return fmt::format("{} / {}", MM.PersonnelEvoProgress[unit], units[unit].EvoRequirement); });
    text("ButtonText", [](int) { return "PRINT 1"; });
    text("IndividualOutputText", [this](int unit) { return Display(IndividualOutput(unit), TwoDecimals); });
    game.readings("TextHandlerSpaceAcademy.TotalPersonnelText", [this] {
        BigDouble total;
        for (int unit = 1; unit <= unitCount; ++unit)
            total += TotalUnits(unit);
        return total.ToString();
    });

    // By its number, what the pages know a unit by
    const auto show = game.readings.Under("Personnel.Unit{}", numbers);
    show("Word", [](int unit) { return words.WordOf(unit); });
    show("Name", [this](int unit) { return NameOf(unit); });
    show("Evo", [this](int unit) { return MM.PersonnelEvo[unit]; });
    show("EvoFill", [this](int unit) {
        // The last evolution sets progress to 0, so a finished kind would show an empty bar
        // without the first case. The cap is for kinds left unevolved: 73 of 50 still fills the
        // bar just once.
        return IsAtTheEnd(unit) ? 1 : std::min(double(MM.PersonnelEvoProgress[unit]) / units[unit].EvoRequirement, 1.0);
    });
    show("EvoGain", [this](int unit) { return "+" + Display(units[unit].EvoExponent, TwoDecimals); });
    show("Overlay", [this](int unit) { return IsOpen(unit) ? "" : fmt::format("EVOLVE {} FIRST", NameOf(unit - 1)); });
    // Units can be lent before their kind is open, and those must be assignable too.
    game.readings("Personnel.AssignBoxPersonnel{}", numbers, [this](int unit) { return IsOpen(unit) || TotalUnits(unit) > 0; });
}

BigDouble Personnel::Cost(int unit) const {
    // Goes by the units bought, so lent ones don't raise the price. With the starting values the
    // fourth pod, at level 3, costs 1e246 * 10^3 = 1e249.
    return units[unit].StartCost * Pow(units[unit].CostExponent, MM.PersonnelLevel[unit]);
}

int Personnel::TotalUnits(int unit) const {
    // The lent part follows the bonuses and can shrink while units are away on missions, which is
    // how Missions::Available can fall below zero.
    return Saturated(MM.PersonnelLevel[unit] + Truncate(game.bonuses.Total({Goal::FreeUnits, unit})));
}

BigDouble Personnel::IndividualOutput(int unit) const {
    const Unit& row = units[unit];
    // Evolutions add and don't multiply: a hauler evolved twice has 50 + 25 * 2 = 100 before
    // bonuses.
    return row.BaseOutput + row.EvoExponent * MM.PersonnelEvo[unit] + game.bonuses.Total({Goal::UnitPower, unit});
}

void Personnel::Buy(int unit) {
    // Taken before the level rises, because Cost depends on it; afterwards it would be the price
    // of the next unit.
    const BigDouble cost = Cost(unit);
    if (!IsOpen(unit) || MM.Quorbs < cost)
        return;
    MM.Quorbs -= cost;
    MM.PersonnelLevel[unit] += 1;
    if (!IsAtTheEnd(unit))
        MM.PersonnelEvoProgress[unit] += 1;
    if (unit == 1)
        game.academyTutorial.AfterFirstPersonnel();
}

void Personnel::Evolve(int unit) {
    if (!CanEvolve(unit))
        return;
    MM.PersonnelEvo[unit] += 1;
    // Comes after the evolution has been counted, so that IsAtTheEnd sees the new number. Surplus
    // is carried over, 73 of 50 leaving 23, but the last evolution clears it, and Buy adds no more
    // from then on.
    MM.PersonnelEvoProgress[unit] = IsAtTheEnd(unit) ? 0 : MM.PersonnelEvoProgress[unit] - units[unit].EvoRequirement;
    game.spaceAcademyMain.PlayPersonnelEvoAnimation(unit);
}
