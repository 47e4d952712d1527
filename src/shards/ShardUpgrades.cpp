/*
 * Ties the shard upgrades to the rest of the game: the constructor declares their panels, tuning,
 * bonuses, readings and taps, mostly as callbacks over the saved state. That state is
 * MM.SUUnlocked, MM.SULevel and MM.Shards; prices, tier bonuses and the level cap are worked out
 * from it on demand and not stored. A tap leads through CanUnlock or CanBuy before anything
 * changes. Opening an upgrade takes no shards but asks for enough levels in all, and each level
 * bought raises that same sum, so buying is what brings further upgrades within reach.
 */
#include "shards/ShardUpgrades.h"

#include "Game.h"
#include "ui/Converter.h"
#include "ui/GeneralFunctionsManager.h"
#include "ui/TextHandler.h"

#include <algorithm>
#include <fmt/core.h>

namespace {

// The cap before the ShardLevelCap bonus multiplies it: a total of 1.5 makes it 150.
constexpr int plainLevelCap = 100;
// Out of reach at the plain cap, where 29 upgrades of 100 levels make 2,900. A cap of 134 gives
// 3,886 and still falls short; 135 gives 3,915.
constexpr int levelsForFastBuy = 3'900;

const Ids upgrades = Ids::Numbers(1, milestoneCount);

// Seconds are told as a reduction with a minus, other bonuses as a factor. The amount comes
// already formatted.
std::string TierText(const Tier& tier, const std::string& amount) {
    return tier.IsSeconds() ? "-" + amount + "s" : "x" + amount;
}

}

// The list is built before milestones and walls, which are declared after it in the class. Its
// callbacks capture this and may read those two members only once they exist, so none may be
// called while the list itself is being constructed.
ShardUpgrades::ShardUpgrades(Game& game)
    : Component(game), list(game, {.name = "Shard",
                                   .unfinishedTab = "ShardUnfinishedMilestones",
                                   .finishedTab = "ShardFinishedMilestones",
                                   .count = milestoneCount,
                                   .cheapestFirst = &SavedState::ShardCheapestSorting,
                                   .lockedLast = true,
                                   .isLocked = [this](int upgrade) { return !MM.SUUnlocked[upgrade]; },
                                   .isFinished = [this](int upgrade) { return MM.SUUnlocked[upgrade] && IsMaxed(upgrade); },
                                   .cost = [this](int upgrade) { return SUCost(upgrade); }}) {
    // The panel moves with progress: under the shard panel while ship 5 is unlocked, otherwise in
    // the upgrades console. What waits there is the number of upgrades that can be opened, not of
    // levels that can be bought.
    game.navigationManager.Declare(
        {.name = "ShardMilestonesPanel",
         .in = [this] { return MM.ShipUnlocked[5] ? "ShardMainPanel" : "UpgradesConsole"; },
         .title = [this] { return MM.ShipFirstUnlockStat[5] ? "SHARD UPGRADES" : "SHARD MINING"; },
         .sign = "shard",
         .colour = "shards",
         .lock = "UnlockHandler.ShardMiningOverlay",
         .waits = [this] { return HowMany(milestoneCount, [this](int upgrade) { return CanUnlock(upgrade); }); }});
    game.navigationManager.Declare({.name = "ShardTotals", .in = "ShardMilestonesPanel", .title = "TOTALS", .sign = "statistics"});

    game.taps("ShardMining.FastBuyButtonMethodShards", [this] { FastBuyButtonMethodShards(); });

    // Tiers are numbered from 1, since number rises before it is passed. They go by reference
    // because DeclareTier leaves callbacks that point at them; the tier vectors must not grow,
    // shrink or be replaced afterwards.
    for (int upgrade = 1; upgrade <= milestoneCount; ++upgrade)
        for (int number = 0; Tier & tier : milestones[upgrade].tiers)
            DeclareTier(upgrade, ++number, tier);
    DeclareTuning();
    ShowUpgrades();
    ShowTotals();
}

// Hands out the addresses of the values themselves, so a tuned price counts from the next SUCost
// on. The wall number stands before two zeros in the pattern: wall 1 becomes OverLevel100Base.
void ShardUpgrades::DeclareTuning() {
    game.tuning("ShardMining.SU{}UnlockReq", upgrades, [this](int upgrade) { return &milestones[upgrade].unlockReq; });
    game.tuning("ShardMining.SU{}StartCost", upgrades, [this](int upgrade) { return &milestones[upgrade].startCost; });
    game.tuning("ShardMining.SU{}CostExponent", upgrades, [this](int upgrade) { return &milestones[upgrade].costExponent; });
    game.tuning("ShardMining.SU{}GrowthExponent", upgrades, [this](int upgrade) { return &milestones[upgrade].growthExponent; });
    game.tuning("ShardMining.OverLevel{}00Base", Ids::Numbers(1, wallCount), [this](int wall) { return &walls[wall].base; });
    game.tuning("ShardMining.OverLevel{}00Exponent", Ids::Numbers(1, wallCount),
                [this](int wall) { return &walls[wall].exponent; });
}

void ShardUpgrades::DeclareTier(int upgrade, int number, Tier& tier) {
    // In the patterns {1} is the upgrade and {2} the tier, so upgrade 4 and tier 2 give SU4Bonus2.
    const auto name = [=](const char* pattern) { return FillPattern(pattern, std::to_string(upgrade), std::to_string(number)); };
    // A reference to the saved level, not a copy: the callbacks below capture it and so follow
    // each purchase. They may capture tier and level by reference because both refer to objects
    // that outlive this call; upgrade and number are local values and would dangle.
    const int& level = MM.SULevel[upgrade];

    game.tuning(name("ShardMining.SU{1}Bonus{2}"), tier.amount);
    game.bonuses.Raise(Feature::Shards, tier.raises, [&] { return tier.Bonus(level); });

    game.readings(name("ShardMining.SU{1}Bonus{2}Caption"), [text = TextOf(tier.raises)] { return text; });
    game.readings(name("ShardMining.SU{1}Bonus{2}Sign"), [&] { return SignOf(tier.raises); });
    game.readings(name("ShardMining.SU{1}Level{2}Fill"), [&] { return level >= tier.markedFrom; });
    game.readings(name("ShardMining.SU{1}Bonus{2}Overlay"),
                  [&] { return level < tier.markedFrom ? "LV. " + std::to_string(tier.markedFrom) : ""; });
    // This text tells what the tier gives at the present level, the next one its tuned amount per
    // level.
    game.readings(name("TextHandler.SU{1}Bonus{2}Text"), [&] { return TierText(tier, Display(tier.Bonus(level), TwoDecimals)); });
    game.readings(name("ShardPerLevelTextHandler.SM{1}B{2}Text"),
                  [&] { return TierText(tier, Fixed(tier.amount, tier.form == Tier::ThreeDecimals ? 3 : 2)); });
}

// Each upgrade is offered twice: first to be opened, at price 0, then to be bought level by level.
// The two share the Recolor reading, which is given its rule here and only named in the second
// offer. The rule covers both cases, and at most one holds at a time, since CanUnlock needs a
// locked upgrade and CanBuy an open one.
void ShardUpgrades::ShowUpgrades() {
    game.offers(upgrades, {.in = "ShardMilestonesPanel",
                           .currency = Currency::Shards,
                           .price = [](int) { return 0; },
                           .tap = {"ShardMining.UnlockMilestone{}", [this](int upgrade) { UnlockMilestone(upgrade); }},
                           .affordable = {"ButtonRecoloring.SU{}Recolor",
                                          [this](int upgrade) { return CanUnlock(upgrade) || CanBuy(upgrade); }},
                           .full = {"ShardMining.SU{}Unlocked", [this](int upgrade) { return MM.SUUnlocked[upgrade]; }}});
    game.offers(upgrades,
                {.in = "ShardMilestonesPanel",
                 .currency = Currency::Shards,
                 .price = [this](int upgrade) { return SUCost(upgrade); },
                 .tap = {"ShardMining.BuyMilestone{}", [this](int upgrade) { BuyMilestone(upgrade); }},
                 .priceText = {"TextHandler.SU{}Cost", [this](int upgrade) { return Display(SUCost(upgrade), TwoDecimals); }},
                 .affordable = "ButtonRecoloring.SU{}Recolor",
                 .full = {"ShardMining.SU{}MaxOverlay", [this](int upgrade) { return IsMaxed(upgrade); }},
                 .lock = {"ShardMining.SU{}LockedOverlay", [this](int upgrade) { return !MM.SUUnlocked[upgrade]; }}});
    const auto show = game.readings.Under("ShardMining.SU{}", upgrades);
    show("Name", [this](int upgrade) { return milestones[upgrade].name; });
    show("Tiers", [this](int upgrade) { return milestones[upgrade].tiers.size(); });
    show("TiersReached", [this](int upgrade) { return TiersReached(upgrade); });
    // The number of tiers reached serves as the index of the next one, which holds only while
    // tiers stand in rising order of markedFrom. With marks 1, 25 and 50, level 30 has reached
    // two, and tiers[2] names level 50. Past the last tier the text is empty.
    show("NextTierText", [this](int upgrade) {
        const std::vector<Tier>& tiers = milestones[upgrade].tiers;
        const std::size_t next = TiersReached(upgrade);
        return next < tiers.size() ? "BONUS AT LV. " + std::to_string(tiers[next].markedFrom) : "";
    });
    show("GainText", [this](int upgrade) { return GainText(upgrade); });
    game.readings("TextHandler.SU{}CostUnlock", upgrades, [this](int upgrade) { return milestones[upgrade].unlockReq; });
    game.readings("TextHandler.SU{}Level", upgrades,
                  [this](int upgrade) { return fmt::format("LV. {} / {}", MM.SULevel[upgrade], Fixed(MilestonesMaxLevel(), 0)); });

    game.readings("TextHandler.SMMilestonesLevelsText", [this] { return TotalMilestoneLevels(); });
    // Looks at open upgrades below the cap, unlike CountAffordableShard, which takes in locked
    // ones too. With none left the text is empty, and the end iterator is not dereferenced.
    game.readings("ShardMining.NextCostText", [this] {
        std::vector<BigDouble> costs;
        for (int upgrade = 1; upgrade <= milestoneCount; ++upgrade)
            if (MM.SUUnlocked[upgrade] && !IsMaxed(upgrade))
                costs.push_back(SUCost(upgrade));
        return costs.empty() ? "" : Display(*std::ranges::min_element(costs), TwoDecimals);
    });
    game.readings("ShardMining.AffordableText", [this] { return CountAffordableShard(); });
    game.readings("ShardMining.FastBuyButton", [this] { return TotalMilestoneLevels() >= levelsForFastBuy; });
    game.readings("ButtonRecoloring.FastBuyShardsRecolor",
                  [this] { return std::ranges::any_of(list.BuyOrder(), [this](int upgrade) { return CanBuy(upgrade); }); });
    game.readings("ShardMining.AnyMilestoneToBuy",
                  [this] { return HowMany(milestoneCount, [this](int upgrade) { return CanBuy(upgrade); }) > 0; });
    game.readings("ShardMining.MilestonesUnlocked", [this] { return std::ranges::count(MM.SUUnlocked, true); });
    // Empty once fast buy is open. Before that it also tells whether the present cap lets the sum
    // of levels get there at all.
    game.readings("ShardMining.DescBox", [this] {
        const std::string text = fmt::format("FAST BUY OPENS AT {} LEVELS", levelsForFastBuy);
        const bool fitsTheCap = milestoneCount * MilestonesMaxLevel() >= levelsForFastBuy;
        return TotalMilestoneLevels() >= levelsForFastBuy ? "" : fitsTheCap ? text : text + ", SO THEIR CAP MUST RISE FIRST";
    });
}

// A plain goal becomes a target by itself; Output needs its mark as well, which gives names such
// as SMTotalMK1Output. The target is captured by value, as the reading outlives this call.
void ShardUpgrades::ShowTotals() {
    const auto total = [this](const std::string& name, Target target) {
        DeclareTotal(game, "SMTotal" + name, target, [this, target] { return game.bonuses.Share(Feature::Shards, target); });
    };
    total("QuorbsGainedBonus", Goal::Quorbs);
    total("MPGainedBonus", Goal::ModPoints);
    total("ShardsGainedBonus", Goal::Shards);
    total("RPGain", Goal::ResearchPoints);
    total("APGainedBonus", Goal::AcademyPoints);
    total("TickSpeedBonus", Goal::TickReduction);
    for (int mark = 1; mark <= markCount; ++mark)
        total("MK" + std::to_string(mark) + "Output", {Goal::Output, mark});
}

std::size_t ShardUpgrades::TiersReached(int upgrade) const {
    return std::ranges::count_if(milestones[upgrade].tiers,
                                 [&](const Tier& tier) { return MM.SULevel[upgrade] >= tier.markedFrom; });
}

// What the next level gives, or at the cap what all have given. Tiers that raise the same are told as one.
std::string ShardUpgrades::GainText(int upgrade) const {
    // Below the cap the gain is that of one level, say from 24 to 25. At the cap it spans
    // everything from level 0.
    const int level = MM.SULevel[upgrade], before = IsMaxed(upgrade) ? 0 : level, after = IsMaxed(upgrade) ? level : level + 1;
    const std::vector<Tier>& tiers = milestones[upgrade].tiers;
    std::string text;
    for (const Tier& first : tiers) {
        // Compares addresses to learn whether this is the first tier with its target; later ones
        // were already merged into that one's text. That is why first must be a reference and not
        // a copy.
        if (&first != &*std::ranges::find(tiers, first.raises, &Tier::raises))
            continue;
        // Factors are combined as ratios: tiers going from 2 to 3 and from 4 to 5 give 1.5 * 1.25
        // = 1.875. Seconds are told as a difference instead.
        BigDouble gain = Neutral(first.raises);
        for (const Tier& tier : tiers)
            if (tier.raises == first.raises)
                gain = tier.IsSeconds() ? tier.Bonus(after) - tier.Bonus(before) : gain * tier.Bonus(after) / tier.Bonus(before);
        // Three decimals are kept for small gains only; from 10 on the usual display takes over. A
        // gain that changes nothing, such as that of a tier the next level does not move, is left
        // out.
        const bool isFine = first.form == Tier::ThreeDecimals && gain < 10;
        if (gain != Neutral(first.raises))
            text += (text.empty() ? "" : ", ") + TextOf(first.raises) + " " +
                    TierText(first, isFine ? Fixed(gain.ToDouble(), 3) : Display(gain, TwoDecimals));
    }
    return (IsMaxed(upgrade) ? "In all: " : MM.SUUnlocked[upgrade] ? "Next: " : "") + text;
}

// Levels and prices

BigDouble ShardUpgrades::SUCost(int upgrade) const {
    // The price of the next level, worked out from the present one, so it changes as soon as
    // SULevel does.
    return milestones[upgrade].Cost(MM.SULevel[upgrade], walls);
}

// May be a fraction, and IsMaxed compares it as it is: with a cap of 112.5, level 112 can still
// rise and 113 is maxed.
double ShardUpgrades::MilestonesMaxLevel() const {
    return (plainLevelCap * game.bonuses.Total(Goal::ShardLevelCap)).ToDouble();
}

int ShardUpgrades::TotalMilestoneLevels() const {
    return SumOf(MM.SULevel);
}

// So many next levels can be paid together, those of locked upgrades included.
int ShardUpgrades::CountAffordableShard() const {
    // Sorted costs are turned into running totals, and those within MM.Shards are counted. Costs
    // of 5, 10 and 20 become 5, 15 and 35, so 16 shards pay for two. Going from the cheapest up
    // gives the largest count.
    std::vector<BigDouble> costs;
    for (int upgrade = 1; upgrade <= milestoneCount; ++upgrade)
        if (!IsMaxed(upgrade))
            costs.push_back(SUCost(upgrade));
    std::sort(costs.begin(), costs.end());
    std::partial_sum(costs.begin(), costs.end(), costs.begin());
    return static_cast<int>(std::ranges::count_if(costs, [this](const BigDouble& together) { return together <= MM.Shards; }));
}

// Buying

bool ShardUpgrades::CanUnlock(int upgrade) const {
    // The sum runs over all upgrades, so levels of any of them help to open this one.
    return !MM.SUUnlocked[upgrade] && TotalMilestoneLevels() >= milestones[upgrade].unlockReq;
}

bool ShardUpgrades::CanBuy(int upgrade) const {
    return MM.SUUnlocked[upgrade] && !IsMaxed(upgrade) && MM.Shards >= SUCost(upgrade);
}

void ShardUpgrades::UnlockMilestone(int upgrade) {
    if (!CanUnlock(upgrade))
        return;
    MM.SUUnlocked[upgrade] = true;
    // Opening gives the first level free, which raises the sum of levels and may itself open the
    // next upgrade.
    MM.SULevel[upgrade] += 1;
    OnShardPurchase();
    game.researchUpgrades.list.ShowUnfinished();
}

void ShardUpgrades::BuyMilestone(int upgrade) {
    if (Buy(upgrade))
        OnShardPurchase();
}

// Pays for one level, or plays the denied sound and changes nothing. List and purchase sound are
// left to the caller.
bool ShardUpgrades::Buy(int upgrade) {
    if (!CanBuy(upgrade)) {
        game.soundManager.Play("PurchaseDeniedClip");
        return false;
    }
    // Paid before the level rises, as SUCost would otherwise charge for the level after it.
    MM.Shards -= SUCost(upgrade);
    MM.SULevel[upgrade] += 1;
    MM.TotalShardMilestones += 1;
    return true;
}

void ShardUpgrades::OnShardPurchase() {
    list.OnPurchase();
    game.soundManager.Play("ShardsPurchase");
}

void ShardUpgrades::FastBuyButtonMethodShards() {
    int MilestonesBought = 0;
    // Each Buy asks anew what can be afforded, since the ones before it have spent shards. A
    // success adds 1 to the count for the pop-up.
    for (const int upgrade : list.BuyOrder())
        MilestonesBought += Buy(upgrade);
    if (MilestonesBought > 0)
        game.events.Emit(PopUp(Gain::ShardLevels, MilestonesBought));
    game.soundManager.Play("ShardsPurchase");
}
