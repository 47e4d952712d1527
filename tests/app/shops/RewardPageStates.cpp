/*
 * Supplies the Pages suite with states of the daily gifts, achievements, reward lanes and loop mod
 * tips. The preparers set levels and progress, and Calm wraps each of them so that the clock
 * causes no reset during the picture. OnDay and Lanes then mark a number of rewards as claimed in
 * the running game.
 */
#include "Pages.h"

namespace {

// No new day begins, and nothing pops up over the picture.
template <void (*Prepare)(MasterManager&)>
void Calm(MasterManager& MM) {
    // Runs first, so that the times and flags below win over whatever it sets.
    Prepare(MM);
    // Saved at the very moment the test clock starts, so no time away has to be made up.
    MM.TimeOfSave = TestMachine().now;
    // Both resets lie a third of a day, eight hours, after the save.
    MM.DailyResetTime = MM.AdCountersResetTime = {MM.TimeOfSave.steps + DateTime::day / 3};
    MM.TickAhicevementReady = MM.QuorbAchievementReady = true;
}

void Looping(MasterManager& MM) {
    Middle(MM);
    MM.ShipUnlocked[3] = MM.ShipFirstUnlockStat[3] = true;
    MM.LMLevel[LMPosition(0, 2)] = 1;
    MM.ModPoints = 12.5;
    MM.ModPointsEarned[ThisConstruction] = 840;
    MM.DailyRewardQuorbLevel = MM.DailyRewardMPLevel = 6;
    MM.AchievementPlayerLevelLevel = MM.AchievementTicksLevel = MM.AchievementQuorbsLevel = 2;
    MM.AchievementPlayerLevelProgress = 2;
    MM.AchievementTickProgress = MM.AchievementLoopModProgress = 12'207;
    MM.AchievementManualGenProgress = 31;
    MM.AchievementBankClaimProgress = 95;
}

void LargestRewards(MasterManager& MM) {
    Largest(MM);
    MM.LMLevel[LMPosition(0, 2)] = 1;
    // One value for all three, with an exponent of 1234 that a double could not hold.
    MM.ModPoints = MM.ModPointsEarned[ThisConstruction] = MM.AchievementQuorbProgress = BigDouble::FromParts(9.99, 1234);
    MM.DailyRewardQuorbLevel = MM.DailyRewardMPLevel = MM.Claim = 99'999;
    std::ranges::fill(MM.TierTokensUnlocked, true);
    MM.ALMT = MM.QuorbmasCompleted = true;
    MM.AchievementPlayerLevelLevel = MM.AchievementTicksLevel = MM.AchievementGearLevel = 1234;
    MM.AchievementQuorbsLevel = MM.AchievementMPLevel = 48;
    // Sixteen digits, yet below 2 to the 53rd, so the literal is exact to the last one.
    MM.AchievementMPProgress = 1234567890123456.0;
    MM.AchievementGiftsCollected = 26;
}

// So many gifts and the Quorb boost are claimed.
auto OnDay(int day, int claimed) {
    return [=](Game& game) {
        MasterManager& MM = game.state;
        // The page is opened before the claims are set, so they stand as written here whatever
        // opening does to them.
        Open("DailyMenu")(game);
        MM.DailyGiftCycleCount = day;
        MM.DailyQuorbRewardReady = claimed == 0;
        MM.DailyMPRewardReady = true;
        // Gifts count from 1. OnDay(8, 5) marks 1 to 5 and leaves 6, 7 and 8 waiting.
        for (int gift = 1; gift <= claimed; ++gift)
            MM.DailyGiftClaimed[gift] = true;
    };
}

auto Lanes(int claimedCells) {
    return [=](Game& game) {
        for (int cell = 0; cell < claimedCells; ++cell)
            game.rewardLanes.Claim(cell % laneCount + 1, cell / laneCount);
        // Removes the events of these claims, which would otherwise pop up over the page.
        game.events.Take();
        Open("RewardLanes")(game);
    };
}

const PageState states[] = {
    {"daily-no-day", Calm<New>, Open("DailyMenu")},
    {"daily-first", Calm<New>, OnDay(1, 0)},
    {"daily", Calm<Looping>, OnDay(8, 5)},
    {"daily-largest", Calm<LargestRewards>, OnDay(12, 8)},
    {"achievements-new", Calm<New>, Open("AchievementsPage")},
    {"achievements", Calm<Looping>, Open("AchievementsPage")},
    {"achievements-largest", Calm<LargestRewards>, Open("AchievementsPage")},
    {"achievements-way", Calm<Looping>, Open("PlayerMenu")},
    {"lanes-new", Calm<New>, Lanes(0)},
    {"lanes", Calm<Looping>, Lanes(10)},
    {"lanes-largest", Calm<LargestRewards>, Lanes(172)},
    {"tips", Calm<Looping>, Open("LoopModTips")},
    {"tips-claimed", Calm<LargestRewards>, Open("LoopModTips")},
    {"tips-way", Calm<LargestRewards>, Open("LoopModMainMenu")},
    {"season-two", Calm<Middle>, Open("SeasonTwoExtraDiamondsPanel")},
};

}

INSTANTIATE_TEST_SUITE_P(Rewards, Pages, testing::ValuesIn(states), NameOf);
