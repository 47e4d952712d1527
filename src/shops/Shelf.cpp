#include "shops/Shelf.h"

#include "Game.h"
#include "ui/Converter.h"

#include <fmt/core.h>

namespace {

using Words = ShopUpgrade::Words;

// "x1.05 a level", "+20% a level"
std::string RuleOf(const ShopUpgrade& row, const MasterManager& MM) {
    if (const auto [goal, mark] = *row.raises.begin(); goal == Goal::Output && !MM.MKFirstUnlockStat[mark])
        return fmt::format("you have no MK{} yet", mark); // the pairs have no lock
    if (row.effect.rule == ShopUpgrade::Grows)
        return "+" + Plain(100 * row.effect.amount.value.ToDouble()) + "% a level";
    const auto [operation, amount] = StepOf(row.raises, row.effect.amount.value);
    return operation + amount + " a level";
}

}

Shelf::Shelf(Game& game, Shop shop, std::span<const ShopUpgrade> table, std::span<int> levels)
    : Component(game), shop(shop), upgrades(table.begin(), table.end()), levels(levels) {
    assert(table.size() == levels.size());
    int number = 0;
    for (ShopUpgrade& row : upgrades) {
        const std::string word = row.words.tuning, name = shop.name + "." + word;
        game.tuning(name + "StartCost", row.start);
        game.tuning(name + shop.stepName, row.step);
        game.tuning(name + (word.starts_with("MK") ? "FillMaxLevel" : "MaxLevel"), row.maxLevel);
        if (row.effect.tunable)
            game.tuning(name + "Bonus", row.effect.amount);
        game.bonuses.Raise(Feature::Shops, row.raises, [this, number = ++number] { return Bonus(number); });
    }
    game.taps(shop.name + ".Buy{}", Named(&Words::buy), [this](int number) { Buy(number); });
    game.offers(Named(nullptr), {.in = shop.in,
                                 .currency = shop.currency == Gain::Diamonds ? Currency::Diamonds : Currency::Tokens,
                                 .price = [this](int number) { return Cost(number); },
                                 .tap = shop.name + ".Buy{}",
                                 .hold = shop.hold,
                                 .priceText = "TextHandler.{}CostText",
                                 .affordable = "ButtonRecoloring.{}Recolor",
                                 .full = shop.name + ".{}MaxOverlay",
                                 .lock = shop.lock});
    Show();
}

Ids Shelf::Named(const char* Words::*word) const {
    Ids ids;
    for (int number = 1; number <= std::ssize(upgrades); ++number) {
        ids.Add(shop.family + std::to_string(number), number);
        if (word)
            ids.Add(Row(number).words.*word, number);
    }
    return ids;
}

int Shelf::RowsListed(int first, int count) const {
    const auto opens = [&](int row) { return Row(first + row - 1).opens; };
    const auto isOpen = [&](int row) { return opens(row).Lock(MM).empty() || Level(first + row - 1) > 0; };
    const int rows = Listed(count, isOpen);

    // Marks and ships come in no fixed order, so behind a row that waits for a mark the next ship's may open first.
    return rows + (rows < count && opens(rows).kind == Opens::WithMark && opens(rows + 1).kind == Opens::WithShip);
}

void Shelf::Show() {
    const Ids numbers = Named(nullptr);
    const auto text = game.readings.Under("TextHandler.{}", numbers);
    text("CostText", [this](int number) { return DisplayAsNeeded(Cost(number)); });
    text("LevelText", [this](int number) { return "LEVEL " + GetNumberIntoString(Level(number), WholeNumber); });
    text("OutputText", [this](int number) { return ValueText(Row(number).raises, Bonus(number)); });
    game.readings("ButtonRecoloring.{}Recolor", numbers,
                  [this](int number) { return game.wallet.Covers(shop.currency, Cost(number)); });

    const auto show = game.readings.Under(shop.name + ".{}", numbers);
    show("Title", [this](int number) { return TextOf(Row(number).raises); });
    show("Sign", [this](int number) { return SignOf(Row(number).raises); });
    show("RuleText", [this](int number) { return RuleOf(Row(number), MM); });
    show("NextOutputText",
         [this](int number) { return IsMaxed(number) ? "" : ValueText(Row(number).raises, Bonus(number, Level(number) + 1)); });
    show("Fill", [this](int number) { return IsMaxed(number) ? 1 : Level(number) / double(Row(number).maxLevel); });
    show("Overlay", [this](int number) { return Row(number).opens.Lock(MM); });
    show("MaxOverlay", [this](int number) { return IsMaxed(number); });
    game.readings(shop.name + ".FullUpgrades",
                  [this] { return Which(static_cast<int>(upgrades.size()), [this](int number) { return IsMaxed(number); }); });
}

BigDouble Shelf::Cost(int number) const {
    return (Row(number).start + Row(number).step * Level(number)).value;
}

BigDouble Shelf::Bonus(int number, int level) const {
    const ShopUpgrade::Effect& effect = Row(number).effect;
    if (effect.rule == ShopUpgrade::Times)
        return level == 0 ? 1 : Pow(effect.amount.value, level);
    return (effect.amount * level + (effect.rule == ShopUpgrade::Grows ? 1 : 0)).value;
}

void Shelf::Buy(int number) {
    const bool bought = !IsMaxed(number) && game.wallet.Pay(shop.currency, Cost(number));
    Level(number) += bought;
    game.soundManager.Play(bought ? Clip("PremiumPurchase") : Clip("PurchaseDeniedClip"));
}
