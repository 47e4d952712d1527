#include "player/Player.h"

#include <gtest/gtest.h>

#include <algorithm>

// Loose bounds around the first days: nobody gets stuck, and nothing runs away. The exact times are for tools/player to tell.

namespace {

constexpr double minute = 60, hour = 60 * minute, day = 24 * hour;

const Profile& ProfileOf(const std::string& name) {
    return *std::find_if(profiles.begin(), profiles.end(), [&](const Profile& profile) { return profile.name == name; });
}

bool Reaches(Player& player, const std::string& milestone, double latest) {
    while (!player.Reached(milestone) && player.time < latest)
        player.Play(5 * minute);
    return player.Reached(milestone).value_or(latest) < latest;
}

}

TEST(BalanceTest, TheFirstHoursLeadOn) {
    // clang-format off
    const struct {
        const char* milestone;
        double latest;
    } goals[] = {
        {"first purchase", minute}, {"level 1", 4 * minute}, {"MK2", 8 * minute}, {"first tech upgrade", 30 * minute},
        {"MK3", 40 * minute},       {"ship 3 affordable", 2 * hour},
    };
    // clang-format on
    Player player(ProfileOf("active"));
    for (const auto& [milestone, latest] : goals)
        EXPECT_TRUE(Reaches(player, milestone, latest)) << milestone;
    EXPECT_GT(player.Reached("ship 3 affordable"), 20 * minute);
}

TEST(BalanceTest, ShortVisitsPayForShip3OnTheFirstDay) {
    Player player(ProfileOf("visitor"));
    EXPECT_TRUE(Reaches(player, "ship 3 affordable", day));
}

TEST(BalanceTest, NoPurchaseIsADeadEnd) {
    for (const unsigned seed : {1, 2, 3}) {
        Player player(ProfileOf("careless"), seed);
        EXPECT_TRUE(Reaches(player, "ship 3 affordable", 4 * hour)) << "seed " << seed;
    }
}

TEST(BalanceTest, DaysOfPlayStayInBounds) {
    Player player(ProfileOf("visitor"));
    BigDouble before;
    for (int days = 1; days <= 3; ++days) {
        player.Play(day);
        const BigDouble production = player.game->generatorManager.QuorbProduction();
        EXPECT_GT(production, 2 * before) << "after day " << days;
        before = production;
    }
    EXPECT_LT(Log10(before), 100);
}

TEST(BalanceTest, RankPointsReachEveryInstall) {
    Phone phone;
    Game game(phone.platform());
    std::vector<Offer> installs = AllOffers();
    std::erase_if(installs, [](const Offer& offer) { return offer.name.find("install") == std::string::npos; });
    ASSERT_EQ(installs.size(), std::size_t{treeCount * installCount});
    for (int& points : game.state.ShipRankPoints)
        points = 10'000;
    for (int round = 0; round < 100; ++round)
        for (const Offer& install : installs)
            game.Tap(install.tap);
    for (int ship = 1; ship <= treeCount; ++ship)
        for (int install = 1; install <= installCount; ++install)
            EXPECT_EQ(game.state.InstallLevel[ship][install], game.fleetManager.FinalInstallMaxLevel(ship, install))
                << ship << "." << install;
}
