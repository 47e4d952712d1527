/*
 * Lets the player write, for each ship, the order in which her installs are bought, and keeps that
 * draft apart from the saved lists. Taps change the draft in plans, and Count then renews the
 * goals in MM that the readings show. Apply copies the draft into the slot on view, and Load
 * copies a slot back over the draft. The automation reads the saved list of the slot in use and a
 * progress count for each ship, so a draft has no effect on it before Apply. InitializeLoadouts
 * has to run once the saved state is in place, since the drafts are not part of it.
 */
#include "automation/ShipLoadouts.h"

#include "Game.h"
#include "ui/Converter.h"

#include <algorithm>
#include <cmath>
#include <fmt/core.h>
#include <utility>

namespace {

// Slot 1 costs nothing, so only slots 2 and 3 are offered for sale.
const Ids ships = Ids::Numbers(1, treeCount), slots = Ids::Numbers(1, 3), soldSlots = Ids::Numbers(2, 3),
          allInstalls = Ids::Numbers(1, installCount);

}

// Hands out lambdas that hold this, and pointers into unlockCosts, so the object must stay where
// it is while they are in use. The drafts start empty here and are filled by InitializeLoadouts.
ShipLoadouts::ShipLoadouts(Game& game) : Component(game) {
    game.tuning("AutomationManager.Loadout{}UnlockCost", soldSlots, [this](int slot) { return &unlockCosts[slot]; });
    game.tuning("AutomationManager.BulkMode2", BulkMode2);
    game.tuning("AutomationManager.BulkMode3", BulkMode3);
    DeclarePlaces();
    DeclareTaps();
    ShowOverview();
    ShowEditor();
}

void ShipLoadouts::DeclarePlaces() {
    NavigationManager& places = game.navigationManager;
    places.Declare({.name = "ShipLoadsoutsView",
                    .in = "AutomationMenu",
                    .title = "LOADOUTS",
                    .sign = "loadout",
                    .lock = "AutomationManager.LoadoutsOverlay"});
    // Opening a ship's page sets ShipSelected, on which the slot taps, the warning and most of the
    // editor's texts depend.
    places.Declare({.name = "SelectedShipView{}",
                    .count = treeCount,
                    .in = "ShipLoadsoutsView",
                    .title = [this](int ship) { return game.fleetManager.ShortName(ship); },
                    .colour = [](int ship) { return "ship" + std::to_string(ship); },
                    .lock = "AutomationManager.Ship{}LoadoutOverlay",
                    .opened = [this](int ship) { ShipSelected = ship; }});
    places.Declare({.name = "LoadoutInfo",
                    .kind = Place::Sheet,
                    .in = [this] { return "SelectedShipView" + std::to_string(ShipSelected); },
                    .title = "YOUR LIST",
                    .sign = "loadout"});
    // The condition holds while a slot is awaited. AnswerWarning therefore sets awaitedSlot back
    // to 0 before it closes the panel.
    places.Declare({.name = "UnappliedChangesWarning", .kind = Place::Panel, .title = "CHANGES NOT APPLIED", .stays = [this] {
                        return awaitedSlot != 0;
                    }});
    places.Declare({.name = "LoadoutErrorPanel", .kind = Place::Panel, .title = "LOADOUT EMPTIED"});
}

void ShipLoadouts::DeclareTaps() {
    const auto tap = game.taps.Under("AutomationManager.", ships);
    tap("ToggleShip{}Loadout", [this](int ship) { MM.ShipLoadoutActivated[ship] = !MM.ShipLoadoutActivated[ship]; });
    tap("OnShip{}LoadoutOpen", [this](int ship) { game.Tap("NavigationManager.OpenSelectedShipView" + std::to_string(ship)); });
    tap("UndoShip{}Loadout", [this](int ship) { Undo(ship); });
    tap("ClearShip{}Loadout", [this](int ship) { Clear(ship); });
    tap("ApplyShip{}Loadout", [this](int ship) { Apply(ship); });
    game.taps("AutomationManager.LoadoutAddShip{1}RU{2}", ships, allInstalls,
              [this](int ship, int install) { Add(ship, install); });
    // The words stand for modes 1 to 4. The names of the taps are fixed, while the amounts of
    // modes 2 and 3 come from BulkMode2 and BulkMode3.
    game.taps("AutomationManager.SetLoadoutBulk{}", Ids::Words({"x1", "x5", "x10", "Max"}),
              [this](int mode) { MM.LoadoutBulkMode = mode; });

    // Of the ship whose page is open
    game.taps("AutomationManager.SelectLoadout{}", slots, [this](int slot) { SelectLoadout(slot); });
    // A slot is bought once for all ships: LoadoutPurchased has no ship index.
    game.offers(soldSlots, {.in = "ShipLoadsoutsView",
                            .currency = Currency::Diamonds,
                            .price = [this](int slot) { return unlockCosts[slot]; },
                            .tap = {"AutomationManager.UnlockLoadout{}", [this](int slot) { UnlockLoadout(slot); }},
                            .priceText = {"TextHandlerLoadouts.Loadout{}UnlockCostText",
                                          [this](int slot) { return std::to_string(unlockCosts[slot]); }},
                            .affordable = {"ButtonRecoloring.Loadout{}UnlockRecolor",
                                           [this](int slot) { return game.wallet.Covers(Gain::Diamonds, unlockCosts[slot]); }},
                            .full = "AutomationManager.UseLoadout{}Button"});
    // Puts the saved list to use, not the draft. Progress is one count per ship and is left alone,
    // so a switch at 3 goes on with the fourth entry of the other list.
    game.taps("AutomationManager.OnUseThisLoadoutButton",
              [this] { MM.ShipLoadoutInUse[ShipSelected] = MM.ShipLoadoutSelected[ShipSelected]; });
    game.taps("AutomationManager.OnApplyAfterWarning", [this] { AnswerWarning(true); });
    game.taps("AutomationManager.OnCancelAfterWarning", [this] { AnswerWarning(false); });
    game.taps("AutomationManager.OnOpenPromptButton", [this] { game.navigationManager.Open("LoadoutInfo"); });
}

void ShipLoadouts::ShowOverview() {
    const auto show = game.readings.Under("AutomationManager.", ships);
    const auto lock = [this](int ship) {
        return MM.ShipLoadoutAutomationPurchased[ship] ? "" : game.unlockHandler.ModifierLock(Deed::OpensLoadout, ship);
    };
    show("Ship{}LoadoutOverlay", lock);
    game.readings("AutomationManager.LoadoutsOverlay", [=] { // the first ship's opens first
        return std::ranges::any_of(ships, [&](const Ids::Id& ship) { return lock(ship.number).empty(); }) ? "" : lock(1);
    });
    show("Ship{}LoadoutToggleButton", [this](int ship) { return MM.ShipLoadoutActivated[ship]; });
    show("Ship{}LoadoutUnsavedNotification", [this](int ship) { return IsUnsaved(ship); });
    // The count also moves past entries the buyer skips, those that name no install or are already
    // at their maximum.
    show("Ship{}LoadoutProgressText", [this](int ship) {
        return Value::Record{{"bought", MM.ShipLoadoutProgress[ship]}, {"planned", InUse(ship).size()}};
    });
    show("Ship{}LoadoutIsOver", [this](int ship) { return IsOver(ship); });
    game.readings("AutomationManager.LoadoutErrorText", [this] { return emptied; });
}

void ShipLoadouts::ShowEditor() {
    const auto show = game.readings.Under("AutomationManager.");
    show("ShipSelected", [this] { return ShipSelected; });
    show("UndoCount", [this] { return UndoCount(ShipSelected); });
    show("RUCountText", [this] {
        return fmt::format("{} INSTALL COUNT: {}/{}", game.fleetManager.ShortName(ShipSelected), ShipRUCount(ShipSelected),
                           ShipMaxCount(ShipSelected));
    });
    show("RUCountText2", [this] {
        const char* slash = ShipSelected == 1 ? " / " : "/";
        return fmt::format("INSTALLS: {}{}{}", ShipRUCount(ShipSelected), slash, ShipMaxCount(ShipSelected));
    });

    // The readings run after this function has returned, so they take this lambda, and planned and
    // most below, by copy.
    const auto isInUse = [this] { return MM.ShipLoadoutSelected[ShipSelected] == MM.ShipLoadoutInUse[ShipSelected]; };
    show("ThisLoadoutIsInUse", isInUse);
    show("UseThisLoadoutText", [=] { return isInUse() ? "LOADOUT ACTIVE" : "USE THIS LOADOUT"; });
    const auto list = game.readings.Under("AutomationManager.", slots);
    list("Loadout{}ButtonImage", [this](int slot) { return MM.ShipLoadoutSelected[ShipSelected] == slot; });
    list("Loadout{}ButtonActiveObject", [this](int slot) { return MM.ShipLoadoutInUse[ShipSelected] == slot; });
    list("UseLoadout{}Button", [this](int slot) { return slot == 1 || MM.LoadoutPurchased[slot]; });
    game.readings("AutomationManager.BulkButton{}", Ids::Numbers(1, 4), [this](int mode) { return MM.LoadoutBulkMode == mode; });

    const auto planned = [this](int ship, int install) { return MM.ShipRUAutomationLevelGoal[ship][install]; };
    const auto most = [this](int ship, int install) { return game.fleetManager.FinalInstallMaxLevel(ship, install); };
    // Add never goes beyond a maximum, but a list saved under higher maximums can, for example
    // with 12 planned where 10 now fit.
    show("PlanHasSurplus", [=, this] {
        return HowMany(installCount, [&](int install) { return planned(ShipSelected, install) > most(ShipSelected, install); }) > 0;
    });
    game.readings("TextHandlerLoadouts.Ship{1}RU{2}ScrollviewLevelText", ships, allInstalls,
                  [=](int ship, int install) { return fmt::format("{}/{}", planned(ship, install), most(ship, install)); });
    game.readings("ButtonRecoloring.Ship{1}LoadoutRU{2}Recolor", ships, allInstalls,
                  [this](int ship, int install) { return Missing(ship, install) == 0; });
    const auto button = game.readings.Under("AutomationManager.Ship{1}RU{2}", ships, allInstalls);
    // Without the cast, 3 of 8 would be 0 instead of 0.375. A surplus gives more than 1.
    button("Fill", [=](int ship, int install) { return double(planned(ship, install)) / most(ship, install); });
    button("Missing", [this](int ship, int install) { return Missing(ship, install); });
    button("IsFull", [this](int ship, int install) { return Room(ship, install) == 0; });
    game.readings("AutomationManager.Ship{}LoadoutPromptText", ships, [this](int ship) { return Steps(ship); });
}

// Lists and what they count

int ShipLoadouts::ShipMaxCount(int ship) const {
    int total = 0;
    for (int install = 1; install <= installCount; ++install)
        total += game.fleetManager.FinalInstallMaxLevel(ship, install);
    return total;
}

// The goals of the installs are what the plan holds of them.
void ShipLoadouts::Count(int ship) {
    // Must follow every change of a plan, because Room and the texts read the goals and not the
    // plan. A plan of 1, 1, 2 gives install 1 a goal of 2, install 2 a goal of 1 and the others 0.
    for (int install = 1; install <= installCount; ++install)
        MM.ShipRUAutomationLevelGoal[ship][install] = static_cast<int>(std::ranges::count(plans[ship], install));
}

// Throws away what was being written for the ship. The slot is set first because OnView looks it
// up. Numbers that name no install are dropped from the draft alone, since they would index
// outside the tables by install; the draft then counts as unsaved.
void ShipLoadouts::Load(int ship, int slot) {
    MM.ShipLoadoutSelected[ship] = slot;
    plans[ship] = OnView(ship);
    std::erase_if(plans[ship], [](int install) { return install < 1 || install > installCount; });
    Count(ship);
}

// For this loop, in which as many installs may also have been bought by hand.
bool ShipLoadouts::IsOver(int ship) const {
    // An empty list is over at once, as 0 >= 0.
    return MM.ShipLoadoutProgress[ship] >= std::ssize(InUse(ship));
}

bool ShipLoadouts::IsAtWork(int ship) const {
    return MM.AutomationStatus && MM.ShipLoadoutActivated[ship] && !IsOver(ship);
}

// The clamped numbers serve as indexes: slots into the saved lists, and the bulk mode, less 1,
// into the four steps of Add and UndoCount. A stored 0 becomes 1. A question still open belonged
// to the former state and is dropped.
void ShipLoadouts::InitializeLoadouts() {
    for (int ship = 1; ship <= treeCount; ++ship) {
        MM.ShipLoadoutInUse[ship] = std::clamp(MM.ShipLoadoutInUse[ship], 1, 3);
        Load(ship, std::clamp(MM.ShipLoadoutSelected[ship], 1, 3));
    }
    MM.LoadoutBulkMode = std::clamp(MM.LoadoutBulkMode, 1, 4);
    awaitedSlot = 0;
}

// Maximums may have fallen since a list was saved. What stands in the slots that cost diamonds stays: it fits again later.
void ShipLoadouts::CheckOverMaxLoadouts() {
    if (!MM.ShipFirstUnlockStat[4])
        return;
    emptied.clear();
    // Compares whole lengths, so 45 entries against a total of 40 empty the list, while a surplus
    // of one install within the total does not.
    for (int ship = 1; ship <= treeCount; ++ship)
        if (MM.ShipLoadoutSelected[ship] == 1 && std::ssize(OnView(ship)) > ShipMaxCount(ship)) {
            OnView(ship).clear();
            // Load has to come between the clearing and Apply: it empties the draft and the goals,
            // and without it Apply would write the old draft back into the slot.
            Load(ship, 1);
            Apply(ship);
            emptied += (emptied.empty() ? "" : ", ") + game.fleetManager.ShortName(ship) + " LIST 1";
        }
    if (!emptied.empty())
        game.navigationManager.Open("LoadoutErrorPanel");
}

void ShipLoadouts::UnlockShipLoadout(int ship) {
    // A second call must not get further, or it would empty a list the player has since saved and
    // switch the ship off.
    if (MM.ShipLoadoutAutomationPurchased[ship])
        return;
    MM.ShipLoadoutAutomationPurchased[ship] = true;
    MM.ShipLoadoutActivated[ship] = false;
    MM.ShipLoadoutList[ship][1].clear();
    Load(ship, MM.ShipLoadoutSelected[ship]);
    game.automationManager.Acquired();
}

// Replaces the saved list of slot 1 only. Drafts and goals keep their old contents until the next
// Load.
void ShipLoadouts::ResetVariables() {
    for (int ship = 1; ship <= treeCount; ++ship)
        MM.ShipLoadoutList[ship][1] = ship == 7 ? List{1, 2, 3, 4, 5} : List{1, 1, 1, 1, 1};
}

// The editor

// The first can always be planned.
int ShipLoadouts::Missing(int ship, int install) const {
    // The requirement counts installs of any kind already in the plan and is rounded up: 4.5 with
    // 3 planned leaves 2 missing.
    const double needed = install == 1 ? 0 : std::ceil(game.fleetManager.Install(ship, install).requirement);
    return std::max(static_cast<int>(needed) - ShipRUCount(ship), 0);
}

// Stops at 0 when a plan holds a surplus. Add turns the result into an unsigned count, where a
// negative number would become enormous.
int ShipLoadouts::Room(int ship, int install) const {
    return std::max(game.fleetManager.FinalInstallMaxLevel(ship, install) - MM.ShipRUAutomationLevelGoal[ship][install], 0);
}

void ShipLoadouts::Add(int ship, int install) {
    if (Missing(ship, install) > 0)
        return;
    // Room caps each mode, so x10 with room for 4 adds 4, and Max adds whatever fits.
    const int room = Room(ship, install), steps[] = {1, BulkMode2, BulkMode3, room};
    plans[ship].insert(plans[ship].end(), static_cast<std::size_t>(std::min(steps[MM.LoadoutBulkMode - 1], room)), install);
    Count(ship);
}

int ShipLoadouts::UndoCount(int ship) const {
    // Max has no amount of its own to take back and uses that of mode 3. The plan's length is the
    // limit, which keeps the new size in Undo from falling below 0.
    const int steps[] = {1, BulkMode2, BulkMode3, BulkMode3};
    return std::min(steps[MM.LoadoutBulkMode - 1], ShipRUCount(ship));
}

void ShipLoadouts::Undo(int ship) {
    // Cuts from the end by the present bulk mode, not by how the entries were added: five added at
    // once take five taps in mode x1.
    plans[ship].resize(static_cast<std::size_t>(ShipRUCount(ship) - UndoCount(ship)));
    Count(ship);
}

// The saved list stays as it is until Apply.
void ShipLoadouts::Clear(int ship) {
    plans[ship].clear();
    Count(ship);
    game.events.Tell("LIST CLEARED!", 2);
}

// Before the ship's automation is bought only the applied goals are recorded, and the slot keeps
// its list. The list is assigned in place, so a buyer already at work on that slot sees the new
// entries at its next step and goes on from the same progress.
void ShipLoadouts::Apply(int ship) {
    if (MM.ShipLoadoutAutomationPurchased[ship])
        OnView(ship) = plans[ship];
    MM.ShipAppliedRUAutomationLevelGoal[ship] = MM.ShipRUAutomationLevelGoal[ship];
}

std::vector<std::string> ShipLoadouts::Steps(int ship) const {
    std::vector<std::string> steps;
    Numbered<int, installCount> counts, maximums;
    // Looked up once per install, as a plan may name the same one many times.
    for (int install = 1; install <= installCount; ++install)
        maximums[install] = game.fleetManager.FinalInstallMaxLevel(ship, install);
    for (const int install : plans[ship])
        steps.push_back(fmt::format("LEVEL IN {} ({}/{})", game.fleetManager.Install(ship, install).name, ++counts[install],
                                    maximums[install]));
    return steps;
}

// Slots

void ShipLoadouts::SelectLoadout(int slot) {
    // Tapping the slot already on view must not reload it, which would lose the draft.
    if (slot == MM.ShipLoadoutSelected[ShipSelected])
        return;
    if (!IsUnsaved(ShipSelected))
        return Load(ShipSelected, slot);
    // Nothing is loaded yet; the slot is only remembered until the player answers.
    awaitedSlot = slot;
    game.navigationManager.Open("UnappliedChangesWarning");
}

void ShipLoadouts::AnswerWarning(bool apply) {
    // A second answer finds 0 here and would otherwise load slot 0.
    if (awaitedSlot == 0)
        return;
    // Has to precede Load, while the slot being left is still the one on view. Refusing drops the
    // draft but moves to the awaited slot all the same.
    if (apply)
        Apply(ShipSelected);
    Load(ShipSelected, std::exchange(awaitedSlot, 0));
    game.navigationManager.Close("UnappliedChangesWarning");
}

void ShipLoadouts::UnlockLoadout(int slot) {
    // The flag is checked first so that a slot is not paid for twice, and it then takes the result
    // of the payment.
    if (!MM.LoadoutPurchased[slot])
        MM.LoadoutPurchased[slot] = game.wallet.Pay(Gain::Diamonds, unlockCosts[slot]);
}
