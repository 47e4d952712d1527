/*
 * Turns materials into items, whose number raises bonuses elsewhere in the game. Each exchange
 * pays a price that grows with the exchanges already made of that material, then adds the yield
 * both to the item's total and to its bar. A full bar is turned into a multiplier level by Fill,
 * while the total decides how many groups each of the item's three bonuses counts. Two tables
 * describe the materials and the items, and tuning may change some of their values. Counts and
 * levels are kept in MM.
 */
#include "academy/MaterialExchanges.h"

#include "Game.h"
#include "academy/SteppedPrice.h"
#include "ui/Converter.h"
#include "ui/GeneralFunctionsManager.h"

#include <algorithm>
#include <cmath>
#include <fmt/core.h>

namespace {

constexpr double multiplier = 1.1; // of all bonuses of an item, whenever its bar is full

const Ids itemNumbers = Ids::Numbers(1, itemCount);
const Ids places = Ids::Numbers(1, 3);

}

// Rows follow the material and item numbers, both counted from 1, so their order must not change:
// the first column points into the items table, and the counts in MM are indexed by the same
// numbers. In the items table, a bonus lists how many items make a group, what a group adds, and
// what it raises.
MaterialExchanges::MaterialExchanges(Game& game)
    : Component(game), materials{{{
                           // clang-format off
          // into  gives  first price  grows by  and more  every
          {1,      1,     10,          1.05,     0.0005,   500},
          {1,      2,     10,          1.06,     0.003,    500},
          {1,      3,     20,          1.08,     0.009,    500},
          {2,      1,     50,          1.05,     0.0005,   500},
          {2,      2,     50,          1.06,     0.003,    500},
          {2,      3,     100,         1.08,     0.009,    500},
          {3,      1,     200,         1.05,     0.0005,   500},
          {3,      2,     500,         1.06,     0.006,    100},
                           // clang-format on
                       }}},
      items{{{
          // clang-format off
          {"TechSample", "TECH SAMPLE", "techSample", "TONTON EXCHANGE",
           {{{{1, 0.01f, Goal::AllOutput}, {5, 0.02f, Goal::Shards}, {50, 0.02f, Goal::ModPoints}}}}},
          {"FuelQuorb", "FUEL QUORB", "fuelQuorb", "AURON EXCHANGE",
           {{{{1, 0.05f, Goal::Quorbs}, {50, 0.1f, Goal::ResearchPoints}, {100, 0.05f, Goal::ModPoints}}}}},
          {"DataCube", "DATA CUBE", "dataCube", "EXODUS EXCHANGE",
           {{{{1, 0.02f, Goal::AcademyPoints}, {5, 0.2f, Goal::Quorbs}, {250, 0.5f, Goal::Shards}}}}},
          // clang-format on
      }}},
      hold(game) {
    DeclareTuning();
    DeclarePlaces();
    // Each item registers its three bonuses separately, even where two items raise the same goal,
    // as with Shards, Quorbs and ModPoints. The lambdas work out the bonus from the current
    // counts, so an exchange need not register anything again.
    for (int item = 1; item <= itemCount; ++item)
        for (int place = 1; place <= 3; ++place)
            game.bonuses.Raise(Feature::Academy, items[item].bonuses[place].raises,
                               [this, item, place] { return TotalBonus(item, place); });

    const Ids numbers = Ids::Numbers(1, Loot::materials);
    // The place named here must match the name declared in DeclarePlaces, with the item's number
    // filled in, not the material's: materials 1 to 3 share ItemExchange1.
    game.offers(numbers, {.in = [this](int material) { return fmt::format("ItemExchange{}", materials[material].item); },
                          .currency = Currency::Materials,
                          .price = [this](int material) { return Cost(material); },
                          .tap = {{"Inventory.Exchange{}", materialNames}, [this](int material) { Exchange(material); }},
                          .hold = {{"Inventory.Start{}Hold", materialNames},
                                   [this](int material) {
                                       hold.Start([this, material] {
                                           if (MM.ButtonHold) // nothing is exchanged after the release
                                               Exchange(material);
                                       });
                                   }},
                          .priceText = {"TextHandlerSpaceAcademy.Exchange{}CostText",
                                        [this](int material) { return Display(Cost(material), WholeNumber); }},
                          .affordable = {"ButtonRecoloringAcademy.Exchange{}Recolor",
                                         [this](int material) { return CanExchange(material); }}});
    Show();
}

void MaterialExchanges::DeclareTuning() {
    for (const auto& [word, material] : materialNames) {
        Material& row = materials[material];
        // The name joins the item and the material, such as Inventory.FuelQuorbsPer followed by
        // the material's word. The value bound is the row's own field, so the prices and yields
        // computed later use the tuned one.
        game.tuning(fmt::format("Inventory.{}sPer{}", items[row.item].word, word), row.yield);
        game.tuning("Inventory." + word + "StartCost", row.StartCost);
        game.tuning("Inventory." + word + "CostExponent", row.CostExponent);
    }
    for (Item& item : items)
        for (Bonus& bonus : item.bonuses)
            game.tuning(fmt::format("Inventory.Base{}BonusPer{}", item.word, bonus.per), bonus.base);
    game.tuning("Inventory.MultiplerRequirement", MultiplerRequirement);
}

void MaterialExchanges::DeclarePlaces() {
    // Opening a place also calls Fill, so a level left over from earlier exchanges can be taken
    // without another exchange.
    game.navigationManager.Declare({.name = "ItemExchange{}",
                                    .count = itemCount,
                                    .in = "InventoryPanel",
                                    .title = [this](int item) { return items[item].exchange; },
                                    .colour = [this](int item) { return items[item].sign; },
                                    .opened = [this](int item) { Fill(item); }});
    game.taps("Inventory.Open{}", materialNames, [this](int material) {
        if (MM.MaterialUnlocked[material])
            game.navigationManager.Open(fmt::format("ItemExchange{}", materials[material].item));
    });
}

void MaterialExchanges::Show() {
    const auto show = game.readings.Under("Inventory.Item{}", itemNumbers);
    show("Name", [this](int item) { return std::string(items[item].name) + "S"; });
    show("Sign", [this](int item) { return items[item].sign; });
    show("Materials",
         [this](int item) { return Which(Loot::materials, [&](int material) { return materials[material].item == item; }); });
    show("Open", [this](int item) { return IsOpen(item); });
    // Progress may exceed the requirement while a level waits, so the bar is held at full.
    show("Fill", [this](int item) { return std::min(MM.ProcessedItemProgress[item] / MultiplerRequirement, 1.0); });
    game.readings("Inventory.ItemMultiplierText", [] { return "x" + Plain(multiplier); });

    const auto text = game.readings.Under("TextHandlerSpaceAcademy.Item{}", itemNumbers);
    text("AmountText", [this](int item) { return Display(MM.ProcessedItems[item], WholeNumber); });
    text("FillProgressText", [this](int item) {
        // Cut, not rounded, so the text does not show a bar as full before it is: 9.7 of 10 reads
        // as 9.
        return fmt::format("{} / {}", Truncate(MM.ProcessedItemProgress[item]).ToString(), MultiplerRequirement);
    });
    game.readings("TextHandlerSpaceAcademy.Exchange{}YieldText", Ids::Numbers(1, Loot::materials), [this](int material) {
        const Material& row = materials[material];
        return fmt::format("+{} {}{}", Plain(row.yield), items[row.item].name, row.yield == 1 ? "" : "S");
    });

    const auto bonus = game.readings.Under("Inventory.Item{1}Bonus{2}", itemNumbers, places);
    bonus("Raises", [this](int item, int place) { return TextOf(items[item].bonuses[place].raises); });
    bonus("Sign", [this](int item, int place) { return SignOf(items[item].bonuses[place].raises); });
    game.readings("TextHandlerSpaceAcademy.Item{1}Bonus{2}Text", itemNumbers, places,
                  [this](int item, int place) { return "x" + Display(TotalBonus(item, place), TwoDecimals); });

    const auto output = game.readings.Under("TextHandlerSpaceAcademy.Item{1}Output{2}", itemNumbers, places);
    output("Text", [this](int item, int place) {
        // What one group adds, without the multiplier from full bars. The limit is compared with
        // the fraction, not the percentage: 0.02 is shown as 2 percent with decimals, and they go
        // only from 10,000 percent on.
        const BigDouble one = IndividualBonus(item, place);
        return "+" + Display(one * 100, one < 100 ? TwoDecimals : WholeNumber) + "%";
    });
    output("Per", [this](int item, int place) {
        const int per = items[item].bonuses[place].per;
        return per == 1 ? "EACH" : fmt::format("PER {}", per);
    });
}

// One unlocked material is enough: item 3 opens with either material 7 or material 8.
bool MaterialExchanges::IsOpen(int item) const {
    return HowMany(Loot::materials,
                   [&](int material) { return materials[material].item == item && MM.MaterialUnlocked[material]; }) > 0;
}

BigDouble MaterialExchanges::Cost(int material) const {
    const Material& row = materials[material];
    // A double, so that the division by block keeps its fraction for ceil. With a block of 500 the
    // step count is 0 before the first exchange, 1 for 1 to 500 exchanges made, and 2 from 501.
    const double made = MM.MaterialExchangeLevel[material];
    return SteppedPrice(row.StartCost, row.CostExponent.ToDouble(), row.costStep, Saturated(std::ceil(made / row.block)), made);
}

bool MaterialExchanges::CanExchange(int material) const {
    // The first test matters if the price comes to zero: an empty stock would cover it, and items
    // could be made from nothing.
    return MM.Material[material] > 0 && MM.Material[material] >= Cost(material);
}

void MaterialExchanges::Exchange(int material) {
    // Checked on every call, since a held button repeats the exchange while the price rises and
    // the stock falls.
    if (!CanExchange(material))
        return;
    const Material& row = materials[material];
    // Must come before the level is raised, as Cost reads that level: otherwise the player would
    // pay the next price, not the one that was shown and checked.
    MM.Material[material] -= Cost(material);
    MM.ProcessedItems[row.item] += row.yield;
    MM.ProcessedItemProgress[row.item] += row.yield;
    MM.MaterialExchangeLevel[material] += 1;
    Fill(row.item);
}

// One level a call; what is left over waits for the next.
void MaterialExchanges::Fill(int item) {
    if (MM.ProcessedItemProgress[item] < MultiplerRequirement)
        return;
    // Subtracted, not set to zero, so that the surplus counts towards the next level: with 12 of
    // 10, 2 remain.
    MM.ProcessedItemProgress[item] -= MultiplerRequirement;
    MM.ProcessedItemMultiplierLevel[item] += 1;
}

BigDouble MaterialExchanges::IndividualBonus(int item, int place) const {
    return items[item].bonuses[place].base * game.bonuses.Total({Goal::Exchange, item});
}

BigDouble MaterialExchanges::TotalBonus(int item, int place) const {
    // Only whole groups count. With 12 tech samples, the bonus per 5 has 2 groups; at multiplier
    // level 1, and with nothing else raising exchanges, it is 1 + 0.02 * 2 * 1.1 = 1.044. Below 5
    // it is 1, which leaves the goal unchanged whatever the level.
    const double groups = std::floor(MM.ProcessedItems[item] / items[item].bonuses[place].per);
    if (groups < 1)
        return 1;
    return 1 + IndividualBonus(item, place) * groups * Pow(multiplier, MM.ProcessedItemMultiplierLevel[item]);
}
