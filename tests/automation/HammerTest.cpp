#include "automation/AutomationTest.h"

#include <random>

// Another order with every --gtest_repeat under --gtest_shuffle.
TEST_F(LoadoutTest, InAnyOrderOfEventsTheSumsAddUp) {
    std::mt19937 random(static_cast<unsigned>(testing::UnitTest::GetInstance()->random_seed()));
    const auto below = [&](std::size_t count) { return random() % count; };
    Names taps = {"OfflineManager.SetOfflineAutomationYes", "OfflineManager.SetOfflineAutomationNo"};
    for (const auto& [name, tap] : game.taps)
        if (name.starts_with("AutomationManager."))
            taps.push_back(name);
    std::ranges::sort(taps);

    const std::function<void()> events[] = {
        [&] { game.tickHandler.Frame(8); },
        [&] { game.tickHandler.Frame(8); },
        [&] { Pass(0.05, 0.01); },
        [&] { MM.Quorbs = Pow(10, static_cast<double>(below(500))); },
        [&] { MM.ShipRankPoints[static_cast<int>(1 + below(7))] += 5; },
        [&] { MM.Diamonds = 1000; },
        [&] { MM.OfflineLoading ? void() : game.loopCycle.PerformLoop(); },
        [&] { std::ranges::fill(MM.ShipUnlocked, true); },
        [&] { game.Tap("LoopModifiers.BuyLM" + std::to_string(106 + below(12))); },
        [&] { MM.ModPoints = 1e30; },
        [&] {
            if (below(10) == 0)
                OuroborosReset();
        },
        [&] {
            game.Pause();
            machine.now.steps += static_cast<std::int64_t>(below(4000)) * DateTime::second;
            game.Resume();
            game.Frame(0.01);
        },
        [&] {
            machine.files.files["/CLOUDDATA.text"] = machine.files.files["/DATA.text"];
            game.saveSystem.LoadByCloudDeSerialization();
        },
    };
    for (int step = 0; step < 4000; ++step) {
        if (below(4) == 0)
            events[below(std::size(events))]();
        else
            game.Tap(taps[below(taps.size())]);
        game.Frame(0.001);

        ASSERT_GE(MM.Quorbs, 0);
        ASSERT_GE(MM.Diamonds, 0);
        ASSERT_TRUE(MM.OfflineLoading || game.clock.FastIsIdle());
        const int ship = static_cast<int>(1 + below(7));
        ASSERT_GE(MM.ShipRankPoints[ship], 0);
        const Value plan = game.Read(Auto("Ship" + std::to_string(ship) + "LoadoutPromptText"));
        int planned = 0;
        for (int install = 1; install <= installCount; ++install) {
            planned += MM.ShipRUAutomationLevelGoal[ship][install];
            ASSERT_LE(MM.InstallLevel[ship][install], game.fleetManager.FinalInstallMaxLevel(ship, install));
        }
        ASSERT_EQ(planned, std::ssize(std::get<Value::List>(plan)));
        const int item = static_cast<int>(1 + below(automationCount));
        ASSERT_LE(MM.AutomationLevel[item], game.automationManager.Row(item).maxLevel);
        ASSERT_EQ(MM.AutomationPurchased[item], MM.AutomationLevel[item] > 0);
    }
    SettleTheTime();
    MM.AutomationStatus = false;
    Pass(1, 0.01);
    EXPECT_FALSE(MM.AutomationPurchasing);
}
