/*
 * Lists the states of the modifier tree and of the sheets that open over it. The set-ups run from
 * no points to everything bought, mostly by calling an earlier one and changing a little, and the
 * page functions show the tree alone or with one sheet.
 */
#include "Pages.h"

namespace {

void NoPoints(MasterManager& MM) {
    BuildShips(MM, 3);
}

// Twice the starting price of node 1, taken from the table so that it stays enough when prices
// change.
void FirstPoints(MasterManager& MM) {
    NoPoints(MM);
    MM.ModPoints = 2 * startModifiers[Node("1").position].price.start.value;
}

void RootBought(MasterManager& MM) {
    FirstPoints(MM);
    MM.LMLevel[Node("0").position] = 1;
}

void Midway(MasterManager& MM) {
    NoPoints(MM);
    MM.ModPoints = 3 * startModifiers[Node("10").position].price.start.value;
    // Levels are capped at each node's maximum below, so 99 stands for as many as the node allows.
    const struct {
        Node node;
        int level;
    } levels[] = {{"0", 99}, {"0v2", 1}, {"1", 7}, {"1v2", 99}, {"2", 4}, {"2v2", 2}, {"3", 1}, {"4", 1}, {"4v2", 3}, {"9", 2}};
    for (const auto& [node, level] : levels)
        MM.LMLevel[node.position] = std::min(level, startModifiers[node.position].maxLevel);
}

void Outlined(MasterManager& MM) {
    Midway(MM);
    MM.LMCostIndicators = true;
}

void AllMaxed(MasterManager& MM) {
    Largest(MM);
    MM.ModPoints = BigDouble::FromParts(1, 1234);
    // Rows that are not for sale stay at 0, and the others stop at 1500.
    for (const Modifier& row : startModifiers)
        MM.LMLevel[row.node.position] = row.IsForSale() ? std::min(row.maxLevel, 1500) : 0;
}

void NearlyMaxed(MasterManager& MM) {
    AllMaxed(MM);
    // Takes one level from each modifier that has more than one: 5 becomes 4, while 1 and 0 stay.
    for (int& level : MM.LMLevel)
        level -= level > 1;
}

void NothingBuilt(MasterManager& MM) {
    NearlyMaxed(MM);
    MM.ShipUnlocked = {};
    MM.ShipRank = {};
}

// The set-up is a template argument, so ZoomedOut<Midway> is a plain function and fits the table
// like the others.
template <void (*prepare)(MasterManager&)>
void ZoomedOut(MasterManager& MM) {
    prepare(MM);
    MM.ModTreeIsZoomedOut = true;
}

// Has to stand before states, which copies it while the file's variables are initialised in order.
const auto tree = Open("LoopModUpgradesView");

// Opens the tree first, since the sheet lies over it.
auto Sheet(const std::string& id) {
    return [=](Game& game) {
        tree(game);
        game.Tap("LoopModifiers.OpenLM" + id + "ToolTip");
    };
}

const PageState states[] = {
    {"tree-no-points", NoPoints, tree},
    {"tree-pim", NoPoints, Listen(DialogueManager::Loop, tree)},
    {"tree-first-points", FirstPoints, tree},
    {"tree-root-bought", RootBought, Sheet("0")},
    {"tree", Midway, tree},
    {"tree-outlines", Outlined, tree},
    {"tree-overview", ZoomedOut<Midway>, tree},
    {"tree-overview-outlines", ZoomedOut<Outlined>, Sheet("2")},
    {"tree-largest", AllMaxed, tree, "OUTPUT"},
    {"tree-largest-overview", ZoomedOut<AllMaxed>, tree},
    {"modifier-pim", FirstPoints, Listen(DialogueManager::Loop, Sheet("0"))},
    {"modifier-closed", Midway, Sheet("38")},
    {"modifier-door", RootBought, Sheet("0v3")},
    {"modifier-unbuilt", NothingBuilt, Sheet("61")},
    {"modifier-166", NearlyMaxed, Sheet("166")},
    {"modifier-218", NearlyMaxed, Sheet("218")},
    {"modifier-220", NearlyMaxed, Sheet("220")},
    {"modifier-headquarters", NearlyMaxed, Sheet("40")},
    {"modifier-miners", AllMaxed, Sheet("41")},
    {"modifier-maxed", AllMaxed, Sheet("139")},
    {"modifier-sealed", AllMaxed, Sheet("243")},
    {"modifier-gift", AllMaxed, Sheet("44v2")},
};

}

INSTANTIATE_TEST_SUITE_P(Tree, Pages, testing::ValuesIn(states), NameOf);
