// What the modifiers offer by name: tuning values, bonuses, taps and places.

#include "Game.h"
#include "loopmods/LoopModifiers.h"

namespace {

// What the amount of a node's first, second ... effect is called, behind "LM45".
std::string AmountName(const Modifier& row, int place) {
    // The first rule that fits wins, so their order counts: id 155 with a single effect gets a
    // number from the first rule, though the last would leave it out. The id is the node's name,
    // not its position in the table.
    const int id = std::stoi(row.node.id);
    const std::string number = std::to_string(place);
    const auto raises = [&](Goal goal) { return row.effects[static_cast<std::size_t>(place - 1)].raises.begin()->goal == goal; };
    if (id >= 151)
        return "BonusExponent" + number;
    if (id == 40)
        return place == 1 ? "BonusExponent" : "BonusExponent" + number;
    if (id == 105)
        return "BonusInt";
    // A second effect of LM5 that raises TickGoal becomes "Bonus2TickReduction", one of LM0
    // "Bonus2LoopTickReduction". This has to come before the rule for 13 alone, which would
    // otherwise name that node's tick effects too.
    if (id <= 13 && raises(Goal::TickGoal))
        return "Bonus" + number + (id == 0 ? "LoopTickReduction" : "TickReduction");
    if (id == 13)
        return (place == 1 ? "QuorbBonus" : "MPBonus") + number + "Exponent";
    if (id <= 8 && raises(Goal::MarkPrice))
        return "Divider";
    if (raises(Goal::TickReduction))
        return "BonusTickSpeedReduction";
    return row.Effects().size() > 1 || (id >= 79 && id <= 90) ? "Bonus" + number + "Exponent" : "BonusExponent";
}

}

void LoopModifiers::DeclareTuning() {
    for (Modifier& row : modifiers) {
        const std::string name = "LoopModifiers.LM" + std::string(row.node.id);
        Price& price = row.price;
        // Each shape has the values of those before it, so the order of the enum matters: Flat
        // declares the start, Geometric the exponent too, Rising all four.
        if (price.shape >= Price::Flat)
            game.tuning(name + "StartCost", price.start);
        if (price.shape >= Price::Geometric)
            game.tuning(name + "CostExponent", price.exponent);
        if (price.shape >= Price::Rising) {
            game.tuning(name + "AdditiveCostIncrease", price.additive);
            game.tuning(name + "CostGrowthExponent", price.growth);
        }
        if (row.maxLevel != Modifier::endless)
            game.tuning(name + "MaxLevel", row.maxLevel);
        // Counts every slot, the empty and untunable ones too, so that an amount keeps its number:
        // if the second can't be tuned, the third is still 3.
        int place = 0;
        for (Effect& effect : row.effects)
            if (++place; effect.formula != Effect::None && effect.tunable)
                game.tuning(name + AmountName(row, place), effect.amount);
    }
}

void LoopModifiers::DeclareBonuses() {
    game.bonuses.Declare(Counted::ModifierLevels, [this] { return LoopModLevelsCount(); });
    // Each function reads the level when it is called, so a purchase needs no new declaration. It
    // holds a reference to its effect in the table. Rank points are cut to whole numbers here;
    // other goals pass as Bonus gives them.
    for (int node = 1; node <= modifierCount; ++node)
        for (const Effect& effect : modifiers[node].Effects())
            for (const Target& target : effect.raises)
                if (target.goal == Goal::RankPoints)
                    game.bonuses.Raise(Feature::Modifiers, target, [this, node, &effect] { return Truncate(Bonus(node, effect)); });
                else
                    game.bonuses.Raise(Feature::Modifiers, target, [this, node, &effect] { return Bonus(node, effect); });
}

void LoopModifiers::DeclareTaps() {
    // The id fills the braces in the names, while the functions get the node's position. Nodes
    // that are not for sale get no offer.
    game.offers(NodeIds(&Modifier::IsForSale), {.in = "LoopModUpgradesView",
                                                .currency = Currency::ModPoints,
                                                .price = [this](int node) { return Cost(node); },
                                                .tap = {"LoopModifiers.BuyLM{}", [this](int node) { BuyLM(node); }},
                                                .priceText = "TextHandlerLoopMods.LM{}CostText",
                                                .affordable = "ButtonRecoloring.LM{}Button",
                                                .full = "LoopModifiers.LM{}MaxLevelOverlay",
                                                .lock = "LoopModifiers.LM{}Overlay"});
    game.taps("LoopModifiers.OpenLM{}ToolTip", NodeIds(), [this](int node) {
        // Set before the sheet opens, since its title and readings go by it.
        selected = node;
        game.Tap("NavigationManager.OpenLoopModToolTip");
    });
    game.taps("ButtonRecoloring.ToggleLMCostIndicators", [this] { MM.LMCostIndicators = !MM.LMCostIndicators; });
    game.taps("ZoomHandler.PerkTreeZoom", [this] { MM.ModTreeIsZoomedOut = !MM.ModTreeIsZoomedOut; });
}

void LoopModifiers::DeclarePlaces() {
    NavigationManager& places = game.navigationManager;
    // Where the page hangs and what it is called are functions, because both change with ship 3.
    places.Declare({.name = "LoopModUpgradesView",
                    .in = [this] { return MM.ShipUnlocked[3] ? "LoopModMainMenu" : "UpgradesConsole"; },
                    .title = [this] { return MM.ShipUnlocked[3] ? "MODIFIER TREE" : "LOOP MODIFIERS"; },
                    .sign = "modPoint",
                    .colour = "red",
                    .lock = "UnlockHandler.LoopModsOverlay",
                    .waits =
                        [this] {
                            // Counts the nodes that are open, payable and of use by now; one that
                            // still waits for its ship is left out.
                            return std::ranges::count_if(modifiers,
                                                         [this](const Modifier& row) { return Beckons(row.node.position); });
                        }});
    places.Declare({.name = "LoopModToolTip", .kind = Place::Sheet, .in = "LoopModUpgradesView", .title = [this] {
                        return modifiers[selected].name;
                    }});
    places.Declare({.name = "StatOverview", .in = "LoopModUpgradesView", .title = "TOTALS", .sign = "statistics"});
}
