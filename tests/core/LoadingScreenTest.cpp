#include "TestGame.h"

namespace {

// What the bar says until the title comes, and for how many seconds.
struct Loading {
    explicit Loading(std::initializer_list<std::pair<const char*, double>> tuning, unsigned seed = 1) {
        TestMachine machine;
        Game game(machine.platform());
        game.random.seed(seed);
        for (const auto& [name, value] : tuning)
            game.tuning.Set(name, value);
        for (game.Start(); !game.navigationManager.Showing("Title") && total < 20; game.Frame(0.01), total += 0.01)
            seconds[std::stoi(std::get<std::string>(game.Read("LoadingScreen.LoadingText")))] += 0.01;
        EXPECT_TRUE(game.navigationManager.Showing("AcceptCanvas"));
    }

    std::map<int, double> seconds; // by percent
    double total = 0;
};

}

TEST(LoadingScreen, IsShortOrSkipped) {
    Loading loading({});
    EXPECT_EQ(loading.seconds.size(), 2u);
    EXPECT_NEAR(loading.seconds[90], 0.2, 0.02);
    EXPECT_NEAR(loading.seconds[100], 0.41, 0.02);
    EXPECT_EQ(Loading({{"NavigationManager.SkipLoading", 1}}).total, 0);
}

TEST(LoadingScreen, FromZeroGoesByPercentsAndRestsOnlyAtItsStops) {
    int rests = 0;
    for (unsigned seed = 1; seed <= 10; ++seed) {
        Loading loading({{"LoadingScreen.Timer", 0}, {"LoadingScreen.speed", 0.1}}, seed);
        EXPECT_NEAR(loading.seconds[30], 0.1, 0.02);
        EXPECT_TRUE(loading.seconds.contains(0) && loading.seconds.contains(64) && !loading.seconds.contains(81));
        for (const auto& [percent, seconds] : loading.seconds)
            if (seconds > 0.5) {
                ++rests;
                EXPECT_NEAR(seconds, 1.05, 0.08);
                EXPECT_TRUE((percent >= 5 && percent <= 20) || (percent >= 40 && percent <= 50) ||
                            (percent >= 65 && percent <= 80));
            }
    }
    EXPECT_TRUE(rests > 5 && rests < 25) << rests;
}
