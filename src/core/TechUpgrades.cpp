#include "core/TechUpgrades.h"

#include "Game.h"
#include "ui/Converter.h"

namespace {

// clang-format off
constexpr Table<TechUpgrade, techUpgradeCount> startUpgrades = {{
    // name              start  cost  growth  bonus
    {"Faster Presses",    2e3,   2,    0.4f,   1.06f},
    {"Press Scheduler",   4e3,   2,    0.4f,   0.002f},
    {"Twin Feeders",      2e4,   2,    0.4f,   1.06f},
    {"Feeder Rhythm",     4e4,   2,    0.4f,   0.003f},
    {"Magnetic Rails",    2e5,   2,    0.4f,   1.06f},
    {"Rail Autopilot",    4e5,   2,    0.4f,   0.005f},
    {"Fusion Cells",      2e7,   2,    0.4f,   1.07f},
    {"Cell Balancer",     1e8,   2,    0.4f,   0.01f},
    {"Phase Coils",       1e11,  2,    0.4f,   1.10f},
    {"Phase Solver",      1e12,  2,    0.4f,   0.01f},
    {"Dark Lenses",       1e16,  2,    0.4f,   1.10f},
    {"Lens Tracker",      1e17,  2,    0.4f,   0.01f},
    {"Star Anvils",       1e22,  2,    0.4f,   1.12f},
    {"Anvil Choir",       1e23,  2,    0.4f,   0.02f},
    {"Void Looms",        1e30,  2,    0.4,    1.15f},
    {"Loom Weaver",       1e31,  2,    0.4,    0.02f},
}};
// clang-format on

// What the price exponent grows by a level from level 30 on, a pair.
constexpr Table<float, markCount> extraSteps = {{0.006f, 0.007f, 0.008f, 0.009f, 0.01f, 0.012f, 0.014f, 0.04f}};

constexpr int MarkOf(int upgrade) {
    return (upgrade + 1) / 2;
}
constexpr bool IsHardware(int upgrade) {
    return upgrade % 2 == 1;
}

}

TechUpgrades::TechUpgrades(Game& game) : Component(game), upgrades(startUpgrades), hold(game, {.slow = 0.2f, .fast = 0.1f}) {
    const Ids ids = Ids::Numbers(1, techUpgradeCount);

    game.navigationManager.Declare({.name = "TechUpgradesMainMenu",
                                    .in = "UpgradesConsole",
                                    .title = "TECH UPGRADES",
                                    .sign = "chip",
                                    .lock = "UnlockHandler.TechUpgradesOverlay"});

    for (int upgrade = 1; upgrade <= techUpgradeCount; ++upgrade)
        game.bonuses.Raise(Feature::Core, {Goal::Output, MarkOf(upgrade)}, [this, upgrade] { return TUBonus(upgrade); });

    game.bonuses.Declare(Counted::HardwareLevels, [this] { return TotalHardwareLevels(); });
    game.bonuses.Declare(Counted::SoftwareLevels, [this] { return TotalSoftwareLevels(); });
    game.bonuses.Declare(Counted::TechLevels, [this] { return TechUpgradesCount(); });

    game.tuning("TechUpgrades.TU{}StartCost", ids, [this](int upgrade) { return &upgrades[upgrade].startCost; });
    game.tuning("TechUpgrades.TU{}CostExponent", ids, [this](int upgrade) { return &upgrades[upgrade].costExponent; });
    game.tuning("TechUpgrades.TU{}GrowthExponent", ids, [this](int upgrade) { return &upgrades[upgrade].growthExponent; });
    game.tuning("TechUpgrades.TU{}BonusExponent", ids, [this](int upgrade) { return &upgrades[upgrade].bonusStep; });

    const auto price = [this](int upgrade) { return TUCost(upgrade); };
    game.offers(ids,
                {.in = "TechUpgradesMainMenu",
                 .price = price,
                 .tap = {"TechUpgrades.BuyTU{}", [this](int upgrade) { BuyTU(upgrade); }},
                 .hold = {"TechUpgrades.StartTU{}Hold", [this](int upgrade) { hold.Start([this, upgrade] { BuyTU(upgrade); }); }},
                 .priceText = {"TextHandler.TU{}CostText", [=](int upgrade) { return Display(price(upgrade), TwoDecimals); }},
                 .affordable = {"ButtonRecoloring.TU{}Recolor", [=, this](int upgrade) { return MM.Quorbs >= price(upgrade); }},
                 .lock = OfferFamily::Name(
                     [](int upgrade) { return "UnlockHandler.MK" + std::to_string(MarkOf(upgrade)) + "TechUpgradeOverlay"; })});

    const auto multiplier = [](const BigDouble& bonus) { return "x" + Display(bonus, TwoDecimals); };
    game.readings("TextHandler.TU{}NameText", ids, [this](int upgrade) { return upgrades[upgrade].name; });
    game.readings("TextHandler.TU{}BonusText", ids, [=, this](int upgrade) { return multiplier(TUBonus(upgrade)); });
    game.readings("TextHandler.TU{}NextBonusText", ids, [=, this](int upgrade) { return multiplier(TUBonusNext(upgrade)); });
    game.readings("TextHandler.TU{}LevelText", ids,
                  [this](int upgrade) { return "LVL. " + std::to_string(std::llround(MM.TULevel[upgrade])); });
}

// Hardware gives exactly 1 until its first level, whatever multiplies it.
BigDouble TechUpgrades::Bonus(int upgrade, double level) const {
    const float step = upgrades[upgrade].bonusStep;
    if (IsHardware(upgrade))
        return level == 0 ? 1 : Pow(step, level) * game.bonuses.Total(Goal::Hardware);
    return 1 + level * step * MM.QuorbGeneratorsMKManual[MarkOf(upgrade)] * game.bonuses.Total(Goal::Software);
}

BigDouble TechUpgrades::TUCost(int upgrade) const {
    const TechUpgrade& row = upgrades[upgrade];
    const double level = MM.TULevel[upgrade];
    const double extra = level < 30 ? 1 : 1 + (level - 25) * extraSteps[MarkOf(upgrade)];
    return row.startCost * Pow(row.costExponent + level * row.growthExponent, level * extra);
}

double TechUpgrades::EverySecondLevel(int first) const {
    double total = 0;
    for (int upgrade = first; upgrade <= techUpgradeCount; upgrade += 2)
        total += MM.TULevel[upgrade];
    return total;
}

void TechUpgrades::BuyTU(int upgrade) {
    const bool bought = OfflineBuyTU(upgrade);
    if (bought) {
        MM.TUFirstUnlockStat[upgrade] = true;
        game.achievementManager.Notice(Achievement::TechUpgrades);
    }
    game.soundManager.AnswerPurchase(bought, "TechUpPurchase");
}

bool TechUpgrades::OfflineBuyTU(int upgrade) {
    const BigDouble cost = TUCost(upgrade);
    if (MM.Quorbs < cost)
        return false;
    MM.Quorbs -= cost;
    MM.TULevel[upgrade] += 1;
    MM.TechUpgradesAllTime += 1;
    MM.TechUpgradeLevels[ThisConstruction] += 1;
    MM.AchievementTechUpsProgress += 1;
    MM.ShipRankProgress[2] += 1;
    game.fleetManager.ShipRankUp(2);
    return true;
}
