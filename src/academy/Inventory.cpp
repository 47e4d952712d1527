/*
 * Keeps loot in two states: amounts that wait in the report, and the stock that can be spent. Add
 * raises a waiting amount; Claim empties it and passes it to Credit, which puts it into the stock
 * and unlocks materials and Tokenium. OfReport is the one place that maps a kind to its waiting
 * field, and reading, adding and clearing all go through it. The amounts live in MM, so the object
 * keeps none of its own.
 */
#include "academy/Inventory.h"

#include "Game.h"
#include "ui/Converter.h"
#include "ui/GeneralFunctionsManager.h"

namespace {

const Ids kinds = Ids::Numbers(1, Loot::kinds);

// Diamonds and cores are counted one by one, as everywhere.
std::string AmountText(int kind, const BigDouble& amount) {
    const bool isCounted = kind == Loot::Diamonds || kind == Loot::InnovationCores;
    return isCounted ? amount.ToString() : Display(amount, kind == Loot::AcademyPoints ? TwoDecimals : WholeNumber);
}

// The waiting fields differ in type, so a sum made in BigDouble has to go back into the type of
// its field. An int has a far smaller range than a BigDouble and is therefore filled through
// Saturated, not by a plain cast.
template <class T>
T Converted(const BigDouble& amount) {
    if constexpr (std::is_same_v<T, int>)
        return Saturated(amount);
    else
        return static_cast<T>(amount);
}

}

Inventory::Inventory(Game& game) : Component(game) {
    // The lambda for left needs this->game: plain game would be the constructor's parameter, which
    // it does not capture.
    game.navigationManager.Declare({.name = "LootReportsPanel",
                                    .in = "MainAcademyView",
                                    .title = "LOOT REPORTS",
                                    .sign = "loot",
                                    .lock = "AcademyTutorial.LootOverlay",
                                    .waits = [this] { return ReportsToTell(); },
                                    .left = [this](int) { this->game.academyTutorial.AfterFirstLoot(); }});
    game.navigationManager.Declare({.name = "InventoryPanel",
                                    .in = "MainAcademyView",
                                    .title = "INVENTORY",
                                    .sign = "material",
                                    .lock = "StartGameSetter.GearButton"});

    Ids claims;
    // Diamonds and cores have an "s" after their word in these tap names, the other kinds do not.
    // The same claim can also be reached by number through the taps declared next.
    for (int kind = 1; kind <= Loot::kinds; ++kind)
        claims.Add(lootNames[kind].word + std::string(kind == Loot::Diamonds || kind == Loot::InnovationCores ? "s" : ""), kind);
    game.taps("Inventory.Claim{}", claims, [this](int kind) { Claim(kind); });
    game.taps("Inventory.ClaimLoot{}", kinds, [this](int kind) { Claim(kind); });
    game.taps("Inventory.ClaimAllLootReports", [this] { ClaimAllLootReports(); });
    Show();
}

void Inventory::Show() {
    const auto show = [this](const char* pattern, auto value) { game.readings(pattern, kinds, value); };
    show("Inventory.Loot{}Name", [this](int kind) { return lootNames[kind].name; });
    show("Inventory.Loot{}Sign", [this](int kind) { return lootNames[kind].sign; });
    show("Inventory.LootReportBox{}", [this](int kind) { return Claimable(kind) > 0; });
    show("TextHandlerSpaceAcademy.LootReport{}Text",
         [this](int kind) { return Claimable(kind) > 0 ? AmountText(kind, Claimable(kind)) : ""; });
    show("TextHandlerSpaceAcademy.Stock{}Text", [this](int kind) { return AmountText(kind, Stock(kind)); });
    show("Inventory.Stock{}Unlocked", [this](int kind) {
        // Each material has its own flag and Tokenium has one; points, diamonds and cores read
        // false here.
        return Loot::IsMaterial(kind) ? MM.MaterialUnlocked[Loot::Number(kind)] : kind == Loot::Tokenium && MM.TokeniumUnlocked;
    });
    game.readings("TextHandlerSpaceAcademy.LootReportClaimableReportsText", [this] { return ClaimableReports(); });
}

// The report

auto Inventory::OfReport(int kind, auto use) const {
    // Hands over the field itself, so that use can read or write it; the method can still be const
    // because the amounts belong to MM. All branches share one deduced return type, so use must
    // return the same type for every field: Claimable wraps its result in BigDouble, the writers
    // return nothing. A kind without a case is taken for a material.
    switch (kind) {
    case Loot::AcademyPoints:
        return use(MM.ClaimableAP);
    case Loot::Diamonds:
        return use(MM.ClaimableDiamonds);
    case Loot::InnovationCores:
        return use(MM.ClaimableInnovationCores);
    case Loot::Tokenium:
        return use(MM.ClaimableTokenium);
    default:
        return use(MM.ClaimableMaterial[Loot::Number(kind)]);
    }
}

BigDouble Inventory::Claimable(int kind) const {
    return OfReport(kind, [](const auto& claimable) { return BigDouble(claimable); });
}

// What farms bring waits all the time. So it is told only to a new cadet, together with what they never bring, and when it is
// all that a project or a piece of gear still needs.
int Inventory::ReportsToTell() const {
    return !MM.FirstLootClaimDone || Claimable(Loot::Diamonds) > 0 || Claimable(Loot::InnovationCores) > 0 || OpensSomething()
               ? ClaimableReports()
               : 0;
}

bool Inventory::OpensSomething() const {
    for (int material = 1; material <= Loot::materials; ++material)
        if (MM.ClaimableMaterial[material] > 0 && !MM.MaterialUnlocked[material])
            return true;
    const ConstructionProjects& projects = game.constructionProjects;
    for (int project = 1; project <= projectCount; ++project)
        if (projects.CanBegin(project, true) && !projects.CanBegin(project))
            return true;
    // If a piece costs 10, with 8 points in stock and 5 waiting, only CouldCraft holds and the
    // loot is worth telling. With 10 in stock both hold, and the waiting points are no reason any
    // more.
    return game.gear.CouldCraft() && !game.gear.CanCraft();
}

int Inventory::ClaimableReports() const {
    return HowMany(Loot::kinds, [this](int kind) { return Claimable(kind) > 0; });
}

void Inventory::Add(Loot::Kind kind, const BigDouble& amount) {
    OfReport(kind, [&]<class T>(T& claimable) { claimable = Converted<T>(claimable + amount); });
    // Counted afresh, not raised by one: adding 3 to a box that holds 5 leaves the number of
    // filled boxes as it was.
    MM.ClaimableReports = ClaimableReports();
}

void Inventory::Claim(int kind) {
    const BigDouble amount = Claimable(kind);
    if (amount <= 0)
        return;
    // The amount was copied above, so the field can be emptied before the credit. Whatever Credit
    // calls then sees a report that no longer holds this loot, and a second claim finds nothing.
    OfReport(kind, [](auto& claimable) { claimable = {}; });
    MM.ClaimableReports = ClaimableReports();
    Credit(kind, amount);
    // Kinds after Chromium do not set the flag, and |= keeps such a claim from clearing it again.
    MM.FirstLootClaimDone |= kind <= Loot::Chromium;
}

void Inventory::ClaimAllLootReports() {
    for (int kind = 1; kind <= Loot::kinds; ++kind)
        Claim(kind);
}

BigDouble Inventory::Stock(int kind) const {
    switch (kind) {
    case Loot::AcademyPoints:
        return MM.AcademyPoints;
    case Loot::Diamonds:
        return MM.Diamonds;
    case Loot::InnovationCores:
        return MM.InnovationCores;
    case Loot::Tokenium:
        return MM.Tokenium;
    default:
        return MM.Material[Loot::Number(kind)];
    }
}

void Inventory::Credit(int kind, const BigDouble& amount) {
    switch (kind) {
    case Loot::AcademyPoints:
        MM.AcademyPoints += amount;
        CountUp(MM.AcademyPointsEarned, amount);
        MM.AchievementAcademyPointsProgress += amount;
        return game.achievementManager.Notice(Achievement::AcademyPoints);
    case Loot::Diamonds:
        return game.wallet.Credit(Gain::Diamonds, amount);
    case Loot::InnovationCores:
        // Cores are kept as an int, so a sum too large for one is held at the limit.
        MM.InnovationCores = Saturated(MM.InnovationCores + amount);
        return;
    case Loot::Tokenium:
        MM.Tokenium = (MM.Tokenium + amount).ToDouble();
        MM.TokeniumUnlocked = true;
        return;
    default:
        MM.Material[Loot::Number(kind)] += amount;
        // Set on each credit and not cleared here when the stock is spent. Exchanges open by this
        // flag, not by the amount in stock.
        MM.MaterialUnlocked[Loot::Number(kind)] = true;
    }
}
