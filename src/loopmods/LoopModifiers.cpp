/*
 * Prices, buys and evaluates the nodes of the tree, working from the levels in MM.LMLevel. A
 * purchase is paid at the price of the level owned, raises that level, grants the one-off gains
 * and then brings the saved flags and the other managers in line. Lasting gains are not stored:
 * Bonus computes them from level, amount and count when it is asked. The miners' totals are in
 * turn drawn from bonuses that Bonus helps to fill.
 */
#include "loopmods/LoopModifiers.h"

#include "Game.h"
#include "ui/GeneralFunctionsManager.h"

#include <numeric>

// The table is copied, so tuning works on this object's own rows. The later steps hand out
// functions that keep this and references to effects in the table, so neither may move.
LoopModifiers::LoopModifiers(Game& game) : Component(game), modifiers(startModifiers) {
    DeclareTuning();
    DeclareBonuses();
    DeclareTaps();
    DeclarePlaces();
    ShowTree();
    ShowSheets();
    ShowTotals();
}

void LoopModifiers::LoopInitiator() {
    for (int node = 1; node <= modifierCount; ++node)
        MM.LMLevel[node] = std::min(MM.LMLevel[node], modifiers[node].maxLevel);
    CheckLoopLevels();
}

// The saved flags of what modifiers open follow the levels.
void LoopModifiers::CheckLoopLevels() {
    for (int node = 1; node <= modifierCount; ++node) {
        const Deed& deed = modifiers[node].deed;
        // Assigned both ways: level 0 closes the mark again, even if the flag was set by other
        // means.
        if (deed.kind == Deed::OpensMark)
            MM.LoopMKUnlocked[deed.number] = MM.LMLevel[node] != 0;
        if (deed.kind == Deed::OpensLoadout)
            MM.ShipLoadoutAutomationPurchased[deed.number] = MM.LMLevel[node] != 0;
    }
}

int LoopModifiers::LoopModLevelsCount() const {
    return std::accumulate(MM.LMLevel.begin(), MM.LMLevel.begin() + modifierCount, 0);
}

bool LoopModifiers::Available(int node) const {
    // Position 0 is an empty parent slot and counts as met. With two parents, both need a level.
    return std::ranges::all_of(modifiers[node].parents,
                               [this](const Node& parent) { return parent.position == 0 || MM.LMLevel[parent.position] >= 1; });
}

int LoopModifiers::AwaitedShip(int node) const {
    const Modifier& row = modifiers[node];
    int first = row.deed.kind == Deed::OpensLoadout ? ShipOf({Goal::LoadoutPurchases, row.deed.number}) : 0;
    // An effect needs both the ship of its target and the ship of what it counts, hence the
    // larger; the node needs just one working effect, hence the smallest of those. Effects that
    // need ships 4 and 6, and 5 and 1, give min(6, 5) = 5.
    for (const Effect& effect : row.Effects())
        for (const Target& target : effect.raises)
            if (const int ship = std::max(ShipOf(target), ShipOf(effect.count)); first == 0 || ship < first)
                first = ship;
    return first > 3 && !MM.ShipFirstUnlockStat[first] ? first : 0; // whoever sees the tree has had three
}

// Buying

// A leap of the exponent is always that of the level owned.
BigDouble LoopModifiers::Cost(int node, int level) const {
    const Price& price = modifiers[node].price;
    const Number exponent = price.stepped ? price.stepped(price.exponent.value, MM.LMLevel[node]) : price.exponent;
    // At level 0 this is the start price. With start 10, additive 2, exponent 3 and growth 0.5,
    // level 2 costs (10 + 4) * (3 + 1)^2 = 224.
    return (price.start + price.additive * level).value * Pow((exponent + price.growth * level).value, level);
}

BigDouble LoopModifiers::NextCost(int node) const {
    return Cost(node, MM.LMLevel[node] + (modifiers[node].quirk == Modifier::NextPriceIsSame ? 0 : 1));
}

bool LoopModifiers::CanBuy(int node) const {
    return modifiers[node].IsForSale() && !IsMaxed(node) && MM.ModPoints >= Cost(node);
}

LoopModifiers::Outline LoopModifiers::CostIndicator(int node) const {
    if (!MM.LMCostIndicators || !modifiers[node].IsForSale() || !Available(node) || IsMaxed(node))
        return Grey;
    const BigDouble cost = Cost(node);
    // With prices 4 and 6: red below 4, yellow below 10, green from 10 on.
    return MM.ModPoints < cost ? Red : MM.ModPoints < cost + NextCost(node) ? Yellow : Green;
}

void LoopModifiers::BuyLM(int node) {
    const Modifier& row = modifiers[node];
    if (!CanBuy(node)) {
        game.soundManager.Play("PurchaseDeniedClip");
        return;
    }
    // Paid before the level rises, as Cost reads the level owned.
    MM.ModPoints -= Cost(node);
    MM.LMLevel[node] += 1;
    MM.LoopModsThisConstruction += 1;
    MM.AchievementLoopModProgress += 1;
    game.achievementManager.Notice(Achievement::LoopMods);

    for (const Effect& effect : row.Effects())
        Pay(row, effect);
    if (row.deed.kind == Deed::OpensLoadout && row.deed.number != 7) // she keeps the list that she has
        game.shipLoadouts.UnlockShipLoadout(row.deed.number);
    CheckLoopLevels();
    if (row.deed.kind == Deed::OpensArcade) {
        MM.ArcadeCooldown = 0;
        game.arcadeManager.ArcadeInitializer();
        if (!std::exchange(MM.FirstArcadeUnlock, true))
            game.dialogueManager.Begin(DialogueManager::ArcadeModifier);
    }
    if (row.deed.kind == Deed::DoublesBought) {
        game.generatorManager.DoubleBought(row.deed.number);
        for (int rank = 0; rank < row.deed.rankUps; ++rank)
            game.fleetManager.ShipRankUp(1);
    }
    if (row.quirk != Modifier::Silent)
        game.soundManager.Play("LoopModPurchase");
}

void LoopModifiers::Pay(const Modifier& row, const Effect& effect) {
    const int amount = effect.pays != 0 ? effect.pays : Saturated(effect.amount.value);
    game.wallet.Grant(effect.raises, amount);
    if (std::ranges::count(effect.raises, Goal::Diamonds, &Target::goal) > 0 && row.quirk != Modifier::NoPopUp)
        game.events.Emit(PopUp(Gain::Diamonds, amount));
}

// Effects

BigDouble LoopModifiers::Bonus(int node, const Effect& effect) const {
    const int level = MM.LMLevel[node];
    const Number& amount = effect.amount;
    // Level 0 must leave the target as it is: formulas listed before Sum give 1, those from Sum on
    // give 0, so the order of the enum matters. ByMiners works even without a level: 50 miners
    // give 1 + 50 / 100 = 1.5.
    if (level == 0 && effect.formula != Effect::ByMiners && effect.formula != Effect::Prize)
        return effect.formula < Effect::Sum ? 1 : 0;

    // A count that is a whole number by its type leaves a product in the width of the amount.
    const BigDouble count = game.bonuses.Count(effect.count);
    const auto whole = [&] { return Number(Number::Whole, count); };
    switch (effect.formula) {
    case Effect::Power:
        return Pow(amount.value, level);
    case Effect::SinglePower:
        return Number(Number::Single, Pow(amount.value, level)).value;
    // With amount 0.1, level 3 and count 5, Linear gives 1 + 1.5 = 2.5, Compound 1.3^5 = 3.71 and
    // PowerOfCount 1.5^3 = 3.375.
    case Effect::Linear: {
        const bool isWhole = effect.count.what == Counted::Nothing || effect.count.what == Counted::LoopsDone;
        return (1 + amount * level * (isWhole ? whole() : count)).value;
    }
    case Effect::Compound:
        return Pow((1 + amount * level).value, count.ToDouble());
    case Effect::PowerOfCount:
        return Pow((1 + amount * count).value, level);
    case Effect::Proportional:
        return (amount * level * (whole() + 1)).value;
    case Effect::Leap:
        return Pow((amount * level).value, 1 + 0.0052 * level);
    case Effect::ByMiners:
        return 1 + (1 + amount * level).value * TotalRoboticMiners() / 100;
    case Effect::Sum:
        return (amount * level * whole()).value;
    case Effect::Beyond42:
        return (amount * (whole() + -42)).value;
    case Effect::BuildsMiners:
        return level * TotalRoboticMinersPerPurchase();
    case Effect::Switch:
    case Effect::Prize:
    case Effect::None:
        break;
    }
    return amount.value;
}

// The factor counts twice for miners that were bought: in each purchase, and on all of them.
BigDouble LoopModifiers::TotalRoboticMiners() const {
    // Three purchases at factor 2 and without extras build 3 * 2 = 6, which count as 12. Nothing
    // that raises MinerFactor or MinersAPurchase may count miners, or the total would depend on
    // itself.
    return game.bonuses.Total(Goal::Miners) * game.bonuses.Total(Goal::MinerFactor);
}

BigDouble LoopModifiers::TotalRoboticMinersPerPurchase() const {
    return game.bonuses.Total(Goal::MinerFactor) * (1 + game.bonuses.Total(Goal::MinersAPurchase));
}
