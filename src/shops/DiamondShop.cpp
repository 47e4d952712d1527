/*
 * Sells lasting bonuses for diamonds: upgrades with levels, which are left to the shelf, and cards
 * that are bought once. A card's row gives its price, its lock and up to four factors;
 * DeclareCards registers these for bonuses, tuning and texts, and BuyCard sets the saved flag that
 * switches them on. The registered functions keep this object and references into its cards, so it
 * has to stay in place while they are in use. The tab in use and the newest card are kept outside
 * the save.
 */
#include "shops/DiamondShop.h"

#include "Game.h"
#include "ui/Converter.h"

#include <algorithm>
#include <fmt/core.h>
#include <numeric>
#include <set>

namespace {

using enum Goal;
using enum Opens::Kind;
using enum ShopUpgrade::Rule;

// A save knows them by number, so a new one comes last.
// clang-format off
constexpr ShopUpgrade diamondUpgrades[] = {
    // raises        by              start step max opens          tuning and purchase
    {MK(1),          {Times, 1.05f}, 50,   25,  25, {WithMark, 1}, {"DU1MK1", "MK1GenBoost"}},
    {MK(2),          {Times, 1.05f}, 60,   25,  25, {WithMark, 2}, {"DU2MK2", "MK2GenBoost"}},
    {MK(3),          {Times, 1.05f}, 70,   25,  25, {WithMark, 3}, {"DU3MK3", "MK3GenBoost"}},
    {MK(4),          {Times, 1.05f}, 80,   25,  25, {WithMark, 4}, {"DU4MK4", "MK4GenBoost"}},
    {MK(5),          {Times, 1.05f}, 100,  25,  25, {WithMark, 5}, {"DU5MK5", "MK5GenBoost"}},
    {MK(6),          {Times, 1.05f}, 120,  25,  25, {WithMark, 6}, {"DU6MK6", "MK6GenBoost"}},
    {MK(7),          {Times, 1.05f}, 150,  25,  25, {WithMark, 7}, {"DU7MK7", "MK7GenBoost"}},
    {MK(8),          {Times, 1.05f}, 180,  25,  25, {WithMark, 8}, {"DU8MK8", "MK8GenBoost"}},
    {ChestTokens,    {Adds, 1.f},    80,   30,  10, {AtLevel, 2},  {"DU9Token", "TokensBoost"}},
    {Quorbs,         {Times, 1.1f},  70,   30,  20, {AtLevel, 2},  {"DU10Quorbs", "QuorbsBoost"}},
    {ModPoints,      {Times, 1.05f}, 100,  25,  25, {WithShip, 3}, {"DU11MP", "ModPointsBoost"}},
    {AllOutput,      {Times, 1.05f}, 250,  50,  15, {WithMark, 8}, {"DU12Gens", "AllGensBoost"}},
    {Shards,         {Times, 1.1f},  120,  30,  20, {WithShip, 5}, {"DU13Shards", "ShardsBoost"}},
    {ResearchPoints, {Times, 1.1f},  150,  30,  20, {WithShip, 6}, {"DU14RP", "ResearchBoost"}},
    {AcademyPoints,  {Times, 1.05f}, 200,  30,  20, {WithShip, 7}, {"DU15AP", "AcademyBoost"}},
    {Materials,      {Times, 1.05f}, 200,  30,  20, {WithShip, 7}, {"DU16OP", "MissionMatsBoost"}},
};

// The place in the table is the card's number, under which CardPurchased saves it, so rows can't
// be moved without changing what a player owns. The first 24 open with a mark or a ship, the last
// six with cards. A fourth factor that is left out stays empty and is skipped when the cards are
// declared.
constexpr Table<DiamondCard, DiamondShop::cardCount> startCards = {{
    // name       opens            cost   factors
    {"Alpha",     {WithMark, 2},   600,   {{{Quorbs, 1.25f}, {MK(1), 1.25f}, {MK(2), 1.25f}}}},
    {"Beta",      {WithMark, 3},   800,   {{{MK(1), 1.25f}, {MK(2), 1.25f}, {MK(3), 1.25f}}}},
    {"Ceti",      {WithShip, 3},   1100,  {{{Quorbs, 1.25f}, {MK(3), 1.25f}, {ModPoints, 1.25f}}}},
    {"Delta",     {WithMark, 3},   1000,  {{{Quorbs, 1.25f}, {MK(2), 1.25f}, {MK(3), 1.25f}}}},
    {"Epsilon",   {WithMark, 4},   1400,  {{{MK(1), 1.5f}, {MK(2), 1.5f}, {MK(4), 1.5f}}}},
    {"Fenix",     {WithMark, 4},   1500,  {{{Quorbs, 1.5f}, {MK(4), 1.5f}, {ModPoints, 1.5f}}}},
    {"Gamma",     {WithMark, 5},   1600,  {{{Quorbs, 1.5f}, {MK(3), 1.5f}, {MK(5), 1.5f}}}},
    {"Helion",    {WithShip, 3},   1200,  {{{MK(1), 1.25f}, {MK(2), 1.25f}, {ModPoints, 1.25f}}}},
    {"Ixion",     {WithMark, 5},   1700,  {{{MK(4), 1.5f}, {MK(5), 1.5f}, {ModPoints, 1.5f}}}},
    {"Juno",      {WithShip, 5},   1800,  {{{Quorbs, 1.5f}, {Shards, 1.5f}, {ModPoints, 1.5f}}}},
    {"Kappa",     {WithMark, 6},   2000,  {{{MK(1), 1.5f}, {MK(6), 1.5f}, {ModPoints, 1.5f}}}},
    {"Lyra",      {WithShip, 5},   1900,  {{{MK(2), 1.5f}, {MK(5), 1.5f}, {Shards, 1.5f}}}},
    {"Miko",      {WithMark, 7},   2600,  {{{MK(7), 2}, {ResearchPoints, 2}, {ModPoints, 2}}}},
    {"Nora",      {WithShip, 7},   2200,  {{{MK(6), 2}, {MK(7), 2}, {AcademyPoints, 2}}}},
    {"Omega",     {WithShip, 7},   2400,  {{{Shards, 2}, {AcademyPoints, 2}, {ModPoints, 2}}}},
    {"Pegasus",   {WithMark, 8},   2800,  {{{Quorbs, 2}, {MK(8), 2}, {ResearchPoints, 2}}}},
    {"Qoru",      {WithMark, 8},   2900,  {{{MK(6), 2}, {MK(7), 2}, {MK(8), 2}}}},
    {"Rigel",     {WithShip, 7},   2500,  {{{Shards, 2}, {ResearchPoints, 2}, {AcademyPoints, 2}}}},
    {"Sigma",     {WithMark, 7},   2700,  {{{MK(2), 2}, {MK(7), 2}, {ModPoints, 2}}}},
    {"Typhon",    {WithShip, 6},   2100,  {{{MK(3), 1.5f}, {MK(6), 1.5f}, {ResearchPoints, 1.5f}}}},
    {"Utopia",    {WithShip, 7},   2300,  {{{MK(4), 2}, {MK(5), 2}, {AcademyPoints, 2}}}},
    {"Vex",       {WithMark, 8},   3000,  {{{MK(8), 2}, {Shards, 2}, {ModPoints, 2}}}},
    {"Xeno",      {WithMark, 8},   3100,  {{{MK(8), 2}, {Shards, 2}, {ResearchPoints, 2}}}},
    {"Zion",      {WithMark, 8},   3200,  {{{MK(8), 2}, {Shards, 2}, {AcademyPoints, 2}}}},
    {"Andromeda", {WithCards, 24}, 3500,  {{{Quorbs, 3}, {MK(1), 3}, {MK(2), 3}, {Hardware, 1.5f}}}},
    {"Beerus",    {WithCards, 24}, 4000,  {{{MK(1), 3}, {MK(2), 3}, {MK(3), 3}, {Software, 1.5f}}}},
    {"Centurion", {WithCards, 24}, 4500,  {{{Quorbs, 3}, {MK(3), 3}, {ModPoints, 3}, {ArcadeTicks, 1.5f}}}},
    {"Dahl",      {WithCards, 24}, 5000,  {{{Quorbs, 3}, {MK(2), 3}, {MK(3), 3}, {StudiesCounted, 1.15f}}}},
    {"Elysium",   {WithCards, 24}, 5500,  {{{MK(1), 3}, {MK(2), 3}, {MK(4), 3}, {OperationsCounted, 1.15f}}}},
    {"Ferrick",   {WithCards, 24}, 6000,  {{{Quorbs, 3}, {MK(4), 3}, {ModPoints, 3}, {MissionsCounted, 1.15f}}}},
}};

// What stands between a card's name and "Bonus" in the name of a factor.
constexpr std::pair<Goal, const char*> factorWords[] = {
    {Quorbs, "Quorbs"},         {ModPoints, "MP"},            {Shards, "Shards"},         {ResearchPoints, "RP"},
    {AcademyPoints, "AP"},      {Hardware, "TechHardware"},   {Software, "TechSoftware"}, {ArcadeTicks, "ArcadeTicks"},
    {StudiesCounted, "StudiesCompleted"}, {OperationsCounted, "OperationsCompleted"}, {MissionsCounted, "MissionsCompleted"},
};
// Tuning names that don't follow the pattern of card and word. They have to match letter for
// letter, so the odd capitals in ALphaMK2 are meant to stay. They stand here without the ending,
// which FactorName adds.
constexpr std::pair<std::string_view, const char*> oddFactorNames[] = {
    {"AlphaQuorbs", "AlphaQuorbsGained"}, {"AlphaMK2", "ALphaMK2"},
    {"VexShards", "VexShard"}, {"XenoShards", "XenoShard"}, {"ZionShards", "ZionShard"},
};
// clang-format on

constexpr const char* tabTitles[] = {"GENERATORS", "SPECIAL", "CARDS"};
// Upgrades count from 1: the eight marks come first, and the special ones run from 9 to the end of
// the table.
constexpr int firstSpecial = 9, lastUpgrade = std::size(diamondUpgrades);
// Fails the build if a mark is left out of the upgrades.
static_assert(RaiseEachMark(diamondUpgrades), "a mark without an upgrade");
// The shelf gets the table and the saved levels side by side, so they need the same length. A new
// upgrade needs room in DULevel first.
static_assert(std::size(diamondUpgrades) == decltype(SavedState::DULevel)::size, "an upgrade whose level isn't saved");

// Upgrade 8 is the last on the first tab, 9 the first on the second.
std::string TabOf(int upgrade) {
    return upgrade < firstSpecial ? "DiamondShopTab1" : "DiamondShopTab2";
}

// Builds the tuning name of one factor. Beta with mark 2 becomes BetaMK2Bonus; Alpha with Quorbs
// becomes AlphaQuorbs, then AlphaQuorbsGained by the odd names, and at last
// AlphaQuorbsGainedBonus.
std::string FactorName(const std::string& card, Target target) {
    // Starts as if the target were a mark. The goals of the marks have no entry in factorWords, so
    // for them this name stays; for the others the loop replaces it.
    std::string name = card + "MK" + std::to_string(target.number);
    for (const auto& [goal, word] : factorWords)
        if (goal == target.goal)
            name = card + word;
    // Has to come after the words are chosen, as it compares the whole name.
    for (const auto& [usual, odd] : oddFactorNames)
        if (name == usual)
            name = odd;
    return name + "Bonus";
}

}

// The shelf works on the levels in the save itself. The cards are copied from the constant table,
// because tuning needs costs and factors it can be given addresses of.
DiamondShop::DiamondShop(Game& game)
    : Component(game), shelf(game, {"DiamondShop", "DU", "Additive", Gain::Diamonds, TabOf, "DiamondShop.{}Overlay"},
                             diamondUpgrades, MM.DULevel.items),
      cards(startCards) {
    DeclarePlaces();
    DeclareCards();
    DeclareCounts();
}

void DiamondShop::DeclarePlaces() {
    NavigationManager& places = game.navigationManager;
    places.Declare({.name = "MainShopMenu", .in = "NavConsole", .title = "SHOP", .sign = "diamond", .colour = "diamonds"});
    // Draws the player to the shop from level 1 on, until it has been opened once, and again while
    // its tutorial runs.
    const auto welcomeGift = [this] { return MM.PlayerLevel >= 1 && (!MM.FirstShopMenuOpen || MM.ShopTutorialActive); };
    places.Declare(
        {.name = "InsideDiamondShopMenu", .in = "MainShopMenu", .title = "DIAMOND SHOP", .sign = "diamond", .waits = welcomeGift});
    // Tabs count from 1 but the titles from 0, hence the tab - 1. Opening a tab stores its number
    // in MenuSelected.
    places.Declare({.name = "DiamondShopTab{}",
                    .count = std::size(tabTitles),
                    .kind = Place::Section,
                    .in = "InsideDiamondShopMenu",
                    .title = [](int tab) { return tabTitles[tab - 1]; },
                    .opened = [this](int tab) { MenuSelected = tab; }});
    // A second way to choose a tab, by word. The three words stand for tabs 1 to 3, so OneTimer is
    // the tab of the cards.
    game.taps("NavigationManager.Select{}UpgradesButton", Ids::Words({"Generator", "Special", "OneTimer"}),
              [this](int tab) { MenuSelected = tab; });
    game.readings("NavigationManager.MenuSelected", [this] { return MenuSelected; });

    // Two shelves for three tabs, since the third holds cards and no upgrades.
    const Ids shelves = Ids::Numbers(1, 2);
    const auto first = [](int tab) { return tab == 1 ? 1 : firstSpecial; };
    // The first tab has 9 - 1 = 8 upgrades, the second 16 - 9 + 1 = 8. Both follow from the
    // constants, so an upgrade added at the end appears on the second tab.
    const auto count = [](int tab) { return tab == 1 ? firstSpecial - 1 : lastUpgrade - firstSpecial + 1; };
    game.readings("DiamondShop.Tab{}FirstUpgrade", shelves, first);
    // Copies first and count into the function, because both are gone when this method returns.
    game.readings("DiamondShop.Tab{}Listed", shelves, [=, this](int tab) { return shelf.RowsListed(first(tab), count(tab)); });
}

void DiamondShop::DeclareCards() {
    Ids names;
    for (int card = 1; card <= cardCount; ++card) {
        // A reference, not a copy: the addresses taken from it below must lead into the member
        // cards and still hold after the loop.
        DiamondCard& row = cards[card];
        names.Add(row.name, card);
        game.tuning("DiamondShop." + std::string(row.name) + "CardCost", row.cost);
        int line = 0;
        for (auto& [raises, factor] : row.factors) {
            // Skips an unused slot. It has to come first, because the name below is built from the
            // first target, and an empty set has none.
            if (raises.empty())
                continue;
            game.tuning("DiamondShop." + FactorName(row.name, *raises.begin()), factor);
            // The factor is captured by reference, so a tuned value counts at once, and the card
            // number by copy. A card that isn't owned gives 1 and changes nothing.
            game.bonuses.Raise(Feature::Shops, raises,
                               [this, card, &factor = factor] { return MM.CardPurchased[card] ? factor : 1; });
            // The lines are numbered over the used factors alone, so the texts run from 1 without
            // gaps.
            const std::string name = "TextHandler." + std::string(row.name) + "CardBonus" + std::to_string(++line);
            game.readings(name + "Text", [&factor = factor] { return "x" + Shortest(factor); });
            game.readings(name + "Title", [&raises = raises] { return TextOf(raises); });
        }
        // Takes the final count by copy: 3 for Alpha, 4 for Andromeda. It tells how many of the
        // bonus texts exist for the card.
        game.readings("DiamondShop." + std::string(row.name) + "CardBonuses", [line] { return line; });
    }

    // Ties each card's price, tap, texts and lock together under its name. The functions look the
    // card up when they are called, so a tuned cost shows in the price, in the test of the wallet
    // and in the purchase alike.
    game.offers(names,
                {.in = "DiamondShopTab3",
                 .currency = Currency::Diamonds,
                 .price = [this](int card) { return cards[card].cost; },
                 .tap = {"DiamondShop.Buy{}Card", [this](int card) { BuyCard(card); }},
                 .priceText = {"TextHandler.{}CardCostText", [this](int card) { return Display(cards[card].cost, WholeNumber); }},
                 .affordable = {"ButtonRecoloring.{}CardRecolor",
                                [this](int card) { return game.wallet.Covers(Gain::Diamonds, cards[card].cost); }},
                 .full = {"DiamondShop.{}CardPurchasedOverlay", [this](int card) { return MM.CardPurchased[card]; }},
                 .lock = {"DiamondShop.{}Overlay", [this](int card) { return cards[card].opens.Lock(MM); }}});
    game.navigationManager.Declare({.name = "NewCardPanel", .kind = Place::Panel, .title = "A NEW CARD"});
    game.readings("DiamondShop.NewCard", [this] { return newCard; });
    // Those for sale first, then what is locked, and at last what is owned.
    const auto place = [this](int card) { return MM.CardPurchased[card] ? 2 : cards[card].opens.Lock(MM).empty() ? 0 : 1; };
    // Sorts the card numbers by the group that place gives. The sort is stable, so within a group
    // the order of the table holds: with Alpha owned and just Beta and Delta for sale, the list
    // starts with Beta and Delta, goes on with the locked cards and ends with Alpha.
    game.readings("DiamondShop.CardOrder", [place] {
        std::vector<int> order(cardCount);
        std::iota(order.begin(), order.end(), 1);
        std::ranges::stable_sort(order, {}, place);
        return order;
    });
    // Finds the cheapest card that can be bought now. The set keeps the costs in rising order, so
    // its first entry is the lowest. With Alpha and Beta for sale that is 600, and once Alpha is
    // owned it is 800. If nothing is for sale the text is empty.
    game.readings("DiamondShop.NextCardText", [this, place] {
        std::set<int> costs;
        for (int card = 1; card <= cardCount; ++card)
            if (place(card) == 0)
                costs.insert(cards[card].cost);
        return costs.empty() ? "" : "NEXT FOR " + Display(*costs.begin(), WholeNumber);
    });
    game.readings("DiamondShop.CardsOwnedText",
                  [this] { return fmt::format("{} of {} cards", std::ranges::count(MM.CardPurchased, true), cardCount); });
    game.readings("DiamondShop.Card{}Name", Ids::Numbers(1, cardCount), [this](int card) { return cards[card].name; });
}

// What was done in this loop counts for more with the last three cards.
void DiamondShop::DeclareCounts() {
    Bonuses& bonuses = game.bonuses;
    // Declares a count that is the one in the save times the total of a goal, rounded: 20
    // operations with a total of 1.15 count as 23. The saved number itself isn't changed. It is
    // captured by reference to follow the loop, while the factor is a parameter and has to be
    // copied.
    const auto counted = [&](Counted what, const auto& done, Goal factor) {
        bonuses.Declare(what, [&bonuses, &done, factor] { return Round(done * bonuses.Total(factor)); });
    };
    counted(Counted::Operations, MM.Operations[ThisLoop], OperationsCounted);
    counted(Counted::Studies, MM.Studies[ThisLoop], StudiesCounted);
    counted(Counted::Missions, MM.MissionsCompleted[ThisLoop], MissionsCounted);
    // Adds the two counts after each was raised and rounded. With totals of 1.15, 3 studies and 3
    // operations give 3 + 3 = 6, not the 7 that 6.9 would round to.
    bonuses.Declare(Counted::StudiesAndOperations,
                    [&bonuses] { return bonuses.Count(Counted::Studies) + bonuses.Count(Counted::Operations); });
}

void DiamondShop::BuyCard(int card) {
    // Ownership is tested before the wallet is asked, so a second tap on a card that is owned
    // costs nothing and sounds like a purchase that was denied.
    const bool bought = !MM.CardPurchased[card] && game.wallet.Pay(Gain::Diamonds, cards[card].cost);
    // Adds to the flag and doesn't replace it. A plain assignment would take away an owned card
    // when it is tapped again, since bought is false then.
    MM.CardPurchased[card] |= bought;
    game.soundManager.Play(bought ? Clip("PremiumPurchase") : Clip("PurchaseDeniedClip"));
    if (bought) {
        // Set before the panel opens, so that the panel finds the new card and not the one bought
        // before.
        newCard = card;
        game.navigationManager.Open("NewCardPanel");
    }
}
