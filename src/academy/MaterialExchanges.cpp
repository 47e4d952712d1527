#include "academy/MaterialExchanges.h"

#include "Game.h"
#include "academy/SteppedPrice.h"
#include "ui/Converter.h"
#include "ui/GeneralFunctionsManager.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double multiplier = 1.1; // of all bonuses of an item, whenever its bar is full

const Ids itemNumbers = Ids::Numbers(1, itemCount);
const Ids places = Ids::Numbers(1, 3);

}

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
          {"TechSample", "TechSamples", "TECH SAMPLES", "techSample", "TONTON EXCHANGE",
           {{{{1, 0.01f, Goal::AllOutput}, {5, 0.02f, Goal::Shards}, {50, 0.02f, Goal::ModPoints}}}}},
          {"FuelQuorb", "FuelQuorbs", "FUEL QUORBS", "fuelQuorb", "AURON EXCHANGE",
           {{{{1, 0.05f, Goal::Quorbs}, {50, 0.1f, Goal::ResearchPoints}, {100, 0.05f, Goal::ModPoints}}}}},
          {"DataCube", "DataCubes", "DATA CUBES", "dataCube", "EXODUS EXCHANGE",
           {{{{1, 0.02f, Goal::AcademyPoints}, {5, 0.2f, Goal::Quorbs}, {250, 0.5f, Goal::Shards}}}}},
          // clang-format on
      }}},
      hold(game) {
    DeclareTuning();
    DeclarePlaces();
    for (int item = 1; item <= itemCount; ++item)
        for (int place = 1; place <= 3; ++place)
            game.bonuses.Raise(Feature::Academy, items[item].bonuses[place].raises,
                               [this, item, place] { return TotalBonus(item, place); });

    const Ids numbers = Ids::Numbers(1, Loot::materials);
    game.offers(numbers, {.in = [this](int material) { return "ItemExchange" + std::to_string(materials[material].item); },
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
        game.tuning("Inventory." + std::string(items[row.item].items) + "Per" + word, row.yield);
        game.tuning("Inventory." + word + "StartCost", row.StartCost);
        game.tuning("Inventory." + word + "CostExponent", row.CostExponent);
    }
    for (Item& item : items)
        for (Bonus& bonus : item.bonuses)
            game.tuning("Inventory.Base" + std::string(item.word) + "BonusPer" + std::to_string(bonus.per), bonus.base);
    game.tuning("Inventory.MultiplerRequirement", MultiplerRequirement);
}

void MaterialExchanges::DeclarePlaces() {
    game.navigationManager.Declare({.name = "ItemExchange{}",
                                    .count = itemCount,
                                    .in = "InventoryPanel",
                                    .title = [this](int item) { return items[item].exchange; },
                                    .opened = [this](int item) { Fill(item); }});
    game.taps("Inventory.Open{}", materialNames, [this](int material) {
        if (MM.MaterialUnlocked[material])
            game.navigationManager.Open("ItemExchange" + std::to_string(materials[material].item));
    });
}

void MaterialExchanges::Show() {
    game.readings("TextHandlerSpaceAcademy.Exchange{}YieldText", Ids::Numbers(1, Loot::materials),
                  [this](int material) { return "+" + Plain(materials[material].yield); });

    game.readings("Inventory.Item{}Name", itemNumbers, [this](int item) { return items[item].name; });
    game.readings("Inventory.Item{}Sign", itemNumbers, [this](int item) { return items[item].sign; });
    game.readings("Inventory.Item{}Materials", itemNumbers, [this](int item) {
        return Which(Loot::materials, [&](int material) { return materials[material].item == item; });
    });
    game.readings("Inventory.Item{}Open", itemNumbers, [this](int item) { return IsOpen(item); });
    game.readings("Inventory.Item{}Fill", itemNumbers,
                  [this](int item) { return std::min(MM.ProcessedItemProgress[item] / MultiplerRequirement, 1.0); });
    game.readings("Inventory.ItemMultiplierText", [] { return "x" + Plain(multiplier); });
    game.readings("TextHandlerSpaceAcademy.Item{}AmountText", itemNumbers,
                  [this](int item) { return Display(MM.ProcessedItems[item], WholeNumber); });
    game.readings("TextHandlerSpaceAcademy.Item{}FillProgressText", itemNumbers, [this](int item) {
        return Truncate(MM.ProcessedItemProgress[item]).ToString() + " / " + std::to_string(MultiplerRequirement);
    });

    const auto show = [&](const char* pattern, auto value) { game.readings(pattern, itemNumbers, places, value); };
    show("Inventory.Item{1}Bonus{2}Raises", [this](int item, int place) { return TextOf(items[item].bonuses[place].raises); });
    show("Inventory.Item{1}Bonus{2}Sign", [this](int item, int place) { return SignOf(items[item].bonuses[place].raises); });
    show("TextHandlerSpaceAcademy.Item{1}Bonus{2}Text",
         [this](int item, int place) { return "x" + Display(TotalBonus(item, place), TwoDecimals); });
    show("TextHandlerSpaceAcademy.Item{1}Output{2}Text", [this](int item, int place) {
        const BigDouble bonus = IndividualBonus(item, place);
        return "+" + Display(bonus * 100, bonus < 100 ? TwoDecimals : WholeNumber) + "%";
    });
    show("TextHandlerSpaceAcademy.Item{1}Output{2}Per", [this](int item, int place) {
        const int per = items[item].bonuses[place].per;
        return per == 1 ? std::string("EACH") : "PER " + std::to_string(per);
    });
}

bool MaterialExchanges::IsOpen(int item) const {
    return HowMany(Loot::materials,
                   [&](int material) { return materials[material].item == item && MM.MaterialUnlocked[material]; }) > 0;
}

BigDouble MaterialExchanges::Cost(int material) const {
    const Material& row = materials[material];
    const double made = MM.MaterialExchangeLevel[material];
    return SteppedPrice(row.StartCost, row.CostExponent.ToDouble(), row.costStep, Saturated(std::ceil(made / row.block)), made);
}

bool MaterialExchanges::CanExchange(int material) const {
    return MM.Material[material] > 0 && MM.Material[material] >= Cost(material);
}

void MaterialExchanges::Exchange(int material) {
    if (!CanExchange(material))
        return;
    const Material& row = materials[material];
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
    MM.ProcessedItemProgress[item] -= MultiplerRequirement;
    MM.ProcessedItemMultiplierLevel[item] += 1;
}

BigDouble MaterialExchanges::IndividualBonus(int item, int place) const {
    return items[item].bonuses[place].base * game.bonuses.Total({Goal::Exchange, item});
}

BigDouble MaterialExchanges::TotalBonus(int item, int place) const {
    const double groups = std::floor(MM.ProcessedItems[item] / items[item].bonuses[place].per);
    if (groups < 1)
        return 1;
    return 1 + IndividualBonus(item, place) * groups * Pow(multiplier, MM.ProcessedItemMultiplierLevel[item]);
}
