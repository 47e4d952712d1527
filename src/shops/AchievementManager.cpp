/*
 * Turns the saved counts of each achievement family into goals, rewards, screen texts and notices.
 * A family is a row of the table, which names the members of SavedState that hold its count, level
 * and told flag, so the methods work on families by number and reach the state through those
 * pointers. Goal and reward follow from the level; a claim pays the reward, takes the goal from
 * the count and raises the level, which sets the next goal. Notices run beside this and change
 * nothing but the told flags.
 */
#include "shops/AchievementManager.h"

#include "Game.h"
#include "shops/Opens.h"
#include "ui/Converter.h"
#include "ui/GeneralFunctionsManager.h"

#include <fmt/core.h>
#include <utility>

// The rows are a copy of the start table, because tuning writes into them.
AchievementManager::AchievementManager(Game& game) : Component(game), rows(startAchievements) {
    game.navigationManager.Declare(
        {.name = "AchievementsPage", .in = "PlayerMenu", .title = "ACHIEVEMENTS", .sign = "trophy", .waits = [this] {
             return HowMany(achievementCount, [this](int family) { return IsReached(family); });
         }});

    for (int family = 1; family <= achievementCount; ++family) {
        Achievement& row = rows[family];
        // A row without a name for some value leaves it untuned, as the bank row does with nullptr
        // for its step.
        const auto tune = [&](const char* name, auto& value) {
            if (name)
                game.tuning("AchievementManager." + std::string(name), value);
        };
        tune(row.names.start, row.goal.start);
        tune(row.names.step, row.goal.step);
        tune(row.names.base, row.goal.base);
        tune(row.names.reward, row.reward.first);
        // Each family answers to two taps, its own name from the table and a numbered one. The
        // claim name must not be null, as a string is built from it.
        for (const std::string& name : {std::string(row.names.claim), "ClaimAchievement" + std::to_string(family)})
            game.taps("AchievementManager." + name, [this, family] { Claim(family); });
        // Level points are also raised as a bonus that follows the level: with a reward of 3, four
        // claimed levels make 12.
        if (row.reward.gain == Gain::LevelPoints)
            game.bonuses.Raise(Feature::Shops, Goal::LevelPoints,
                               [this, family] { return BigDouble(Level(family)) * RewardOf(family); });
    }
    Show();
}

void AchievementManager::Show() {
    const Ids numbers = Ids::Numbers(1, achievementCount);
    game.readings("TextHandler.Achievement{}Progress", numbers, [this](int family) {
        const BigDouble count = Count(family), goal = GoalOf(family);
        const Decimals decimals = rows[family].decimals;
        return (goal >= 1e36 ? count.ToString() : Display(count, decimals)) + " / " + Display(goal, decimals);
    });
    game.readings("TextHandler.Achievement{}Reward", numbers,
                  [this](int family) { return Display(RewardOf(family), WholeNumber); });
    game.readings("ButtonRecoloring.Achievement{}Recolor", numbers, [this](int family) { return IsReached(family); });

    const auto show = game.readings.Under("AchievementManager.Achievement{}", numbers);
    show("Title", [this](int family) { return rows[family].title; });
    show("Sign", [this](int family) { return rows[family].sign; });
    show("RewardSign", [this](int family) { return SignOf(rows[family].reward.gain); });
    show("TextLevel", [this](int family) { return rows[family].level ? std::to_string(Level(family)) : ""; });
    show("Fill", [this](int family) { return BigDoubleFill(Count(family), GoalOf(family)); });
    show("Overlay", [this](int family) { return Lock(family); });
    game.readings("AchievementManager.QuorbmasOverlay", [this] { return MM.QuorbmasCompleted; });

    // Lists of families. Quorbmas stays out of sight for whoever has never had a gift.
    const auto list = [&](const char* name, auto belongs) {
        // The rule is captured by value, as the reading outlives this function.
        game.readings("AchievementManager.Achievements" + std::string(name),
                      [belongs] { return Which(achievementCount, belongs); });
    };
    list("Listed", [this](int family) {
        return family == Achievement::Quorbmas ? Count(family) > 0 || IsDone(family) : Lock(family).empty();
    });
    list("Waiting", [this](int family) { return IsReached(family); });
    // Locked families are told of only for the earliest ship that still has some: with those of
    // ships 5, 6 and 7 locked, just Shards and Operations are listed.
    list("OfNextShip", [this](int family) {
        for (int other = 1; other <= achievementCount; ++other)
            if (rows[other].ship < rows[family].ship && !Lock(other).empty())
                return false;
        return !Lock(family).empty();
    });
}

// Progress opens a family whatever its ship, so one with a count or a level has no lock. After
// ResetVariables both are zero and the ship decides again.
std::string AchievementManager::Lock(int family) const {
    const bool isBegun = Count(family) > 0 || Level(family) > 0 || rows[family].ship == 1;
    return isBegun ? "" : Opens{Opens::WithShip, rows[family].ship}.Lock(MM);
}

BigDouble AchievementManager::Count(int family) const {
    return std::visit([this](auto count) { return BigDouble(MM.*count); }, rows[family].count);
}

// The counts have different types. For an int the value goes through Saturated, as a BigDouble can
// exceed its range; other types are cast.
void AchievementManager::SetCount(int family, const BigDouble& count) {
    const auto set = [&]<class T>(T SavedState::*member) {
        if constexpr (std::is_same_v<T, int>)
            MM.*member = Saturated(count);
        else
            MM.*member = static_cast<T>(count);
    };
    std::visit(set, rows[family].count);
}

BigDouble AchievementManager::GoalOf(int family) const {
    using enum Achievement::Goal::Formula;
    const auto& [formula, start, step, base] = rows[family].goal;
    const int level = Level(family);
    // Steps: ticks with 200, 50 and 2 ask for 200, then 250 * 2 = 500, then 300 * 4 = 1,200.
    // Multiples: operations with 25 and 2 ask for 25, then 50 * 2 = 100, then 75 * 4 = 300.
    if (formula == Steps || formula == Multiples)
        return (formula == Steps ? start + step * level : start * (level + 1)).value * Pow(base.value, level);

    const auto levels = static_cast<float>(level);
    // The exponent is the level itself at first, then grows faster, from level 2 for Powers and
    // level 3 for Rounded. Mod points with 10, 1 and 5 ask for 10, then 10 * 6 = 60, then 10 *
    // 7^2.44, about 1,154. Rounded rounds the power before start multiplies it: academy points at
    // level 3 ask for 100 * 179.
    const float extra = formula == Powers ? (level < 2 ? 1 : 0.11f * levels + 1) : (level < 3 ? 1 : 0.05f * levels + 1);
    const BigDouble power = Pow((base + step * level).value, extra * levels);
    return start.value * (formula == Rounded ? Round(power) : power);
}

int AchievementManager::RewardOf(int family) const {
    // Summed as double, so a high level cannot overflow an int before Saturated. Ticks pay 20, 80,
    // 140.
    return Saturated(rows[family].reward.first + double(rows[family].reward.step) * Level(family));
}

void AchievementManager::Claim(int family) {
    if (!IsReached(family)) {
        game.soundManager.Play("PurchaseDeniedClip");
        return;
    }
    const Achievement& row = rows[family];
    // Reward and goal both depend on the level, so both are used before it rises. What exceeds the
    // goal is kept: 230 ticks claimed at 200 leave 30 towards 500.
    game.wallet.Reward(row.reward.gain, RewardOf(family));
    if (row.level) {
        SetCount(family, Count(family) - GoalOf(family));
        MM.*row.level += 1;
    } else
        MM.QuorbmasCompleted = true;

    // Comes before the flags are cleared, so a family already told of stays quiet, while an
    // EachTime one speaks again if the rest reaches the next goal. The saved flag is cleared only
    // when it does not.
    Notice(family);
    if (row.notice.told && !IsReached(family))
        MM.*row.notice.told = false;
    toldSinceStart[family] = false;
    game.soundManager.Play("PremiumPurchase");
}

// The families that pay level points begin again, as the level points do.
void AchievementManager::ResetVariables() {
    for (int family = 1; family <= achievementCount; ++family)
        if (const Achievement& row = rows[family]; row.reward.gain == Gain::LevelPoints) {
            SetCount(family, 0);
            // A family that pays level points must have a level member, as this is not checked for
            // null.
            MM.*row.level = 0;
            (row.notice.told ? MM.*row.notice.told : toldSinceStart[family]) = false;
        }
}

// Notices

void AchievementManager::Notice(int family) {
    // The told flag is the saved one if the row names it, otherwise one kept in this object.
    // EachTime leaves it false and so tells at every call while the goal is reached.
    const auto& [guard, words, flag] = rows[family].notice;
    bool& told = flag ? MM.*flag : toldSinceStart[family];
    if (guard == Achievement::Never || told || !IsReached(family))
        return;
    told = guard != Achievement::EachTime;
    Tell(" " + std::string(words));
}

void AchievementManager::NoticeAll() {
    using enum Achievement::Family;
    // PlayerLevel and Quorbmas are left out; their guard is Never.
    for (const int family : {Ticks, ManualGenerators, TechUpgrades, Automations, Gear, Projects, Quorbs, ModPoints, Shards,
                             LoopMods, BankClaims, Operations, ResearchPoints, AcademyPoints}) // the last of them is seen
        Notice(family);
}

// Keeps no flag, so it tells again at each call until the goal is claimed.
void AchievementManager::NoticeLevelGoal() {
    if (IsReached(Achievement::PlayerLevel))
        Tell("Level");
}

void AchievementManager::Tell(const std::string& words) {
    game.events.Tell(fmt::format("Achievement Unlocked! \n{} Goal Reached!", words), 4, "AchievementNotificationPanel");
}
