#include "automation/AutomationTest.h"

namespace {

class AwayTest : public LoadoutTest {
protected:
    AwayTest() {
        Tune("GeneratorManager.MK1CostExponent", 1);
        Tune("GeneratorManager.MK1GrowthExponent", 0);
        MM.Quorbs = 1e6;
    }
};

}

TEST_F(AwayTest, TheAnswerSwitchesTheAutomation) {
    const struct {
        bool isOn, yes;
        Heard sounds;
    } cases[] = {{false, false, silence},
                 {false, true, {Sound("AutomationStart")}},
                 {true, false, {Sound("AutomationStop")}},
                 {true, true, silence}};
    Automate("", 1);
    for (const auto& [isOn, yes, sounds] : cases) {
        BuyNothing();
        MM.AutomationStatus = isOn;
        ComeBackToTheQuestion(8 * 20);
        Pass(20);
        EXPECT_EQ(Bought(), ""); // it buys nothing until it is answered
        Answer(yes);
        EXPECT_EQ(heard, sounds);
        EXPECT_EQ(MM.AutomationStatus, yes);
        SettleTheTime();
        EXPECT_EQ(game.events.Take(), silence);
        EXPECT_EQ(Bought().empty(), !yes);
    }
}

TEST_F(AwayTest, EveryTenthChunkStartsAPassUnlessOneRuns) {
    Automate("MK1", 3);
    const struct {
        int ticks;
        bool yes;
        int passes;
    } cases[] = {{9, true, 0}, {10, true, 1}, {79, true, 1}, {95, true, 2}, {95, false, 0}};
    for (const auto& [ticks, yes, passes] : cases) {
        MM.AutomationStatus = true;
        machine.now.steps += 8 * DateTime::second;
        game.tickHandler.Frame(8); // begins a live pass, which the run ends
        BuyNothing();
        ComeBackToTheQuestion(8 * ticks);
        Answer(yes);
        SettleTheTime();
        EXPECT_EQ(MM.QuorbGeneratorsMKLevel[1], 3 * passes) << ticks;
        EXPECT_FALSE(MM.AutomationPurchasing);
    }
}

TEST_F(AwayTest, APassAwayBuysAllThatALiveOneDoes) {
    Automate("", 1);
    for (int ship = 1; ship <= 7; ++ship) {
        MM.ShipLoadoutList[ship][1] = {1};
        MM.ShipLoadoutActivated[ship] = true;
    }
    std::string bought[2];
    for (const bool live : {false, true}) {
        BuyNothing();
        MM.MKUnlockedBool[2] = false;
        MM.ShipRankPoints = {{1, 1, 1, 1, 1, 1, 1}};
        MM.ShipLoadoutProgress = {};
        if (live)
            TickAndPass();
        else {
            ComeBackToTheQuestion(8 * 10);
            Answer(true);
            SettleTheTime();
        }
        bought[live] = Bought();
        EXPECT_EQ(MM.ShipRankPoints, decltype(MM.ShipRankPoints)());
    }
    EXPECT_EQ(bought[0], bought[1]);
    EXPECT_EQ(std::ssize(Words(bought[0])), automationCount);
}

TEST_F(AwayTest, TheRunWaitsForItsLoadouts) {
    Limit(1, 1, 200);
    MM.LMLevel[LMPosition(112)] = 100;
    MM.ShipLoadoutList[1][1].assign(150, 1);
    MM.ShipRankPoints[1] = 150;
    MM.ShipLoadoutActivated[1] = true;
    ComeBackToTheQuestion(8 * 10);
    Answer(true);
    SettleTheTime();
    EXPECT_EQ(MM.InstallLevel[1][1], 101);
    EXPECT_TRUE(game.clock.FastIsIdle());
}
