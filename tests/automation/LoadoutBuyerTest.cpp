#include "automation/AutomationTest.h"

namespace {

class LoadoutBuyerTest : public LoadoutTest {
protected:
    // Ship 1's installs as the levels of the first four, her points, and how far her list is worked off.
    std::string Standing() const {
        std::string text;
        for (int install = 1; install <= 4; ++install)
            text += std::to_string(MM.InstallLevel[1][install]) + " ";
        return text + "/ " + std::to_string(MM.ShipRankPoints[1]) + " / " + std::to_string(MM.ShipLoadoutProgress[1]);
    }
    void Prepare(int modifier, int points, const std::string& list) {
        MM.InstallLevel[1] = {};
        MM.ShipLoadoutProgress[1] = 0;
        MM.LMLevel[LMPosition(112)] = modifier;
        MM.ShipRankPoints[1] = points;
        MM.ShipLoadoutList[1][1] = Read(list);
    }
    void Run(double seconds = 2) {
        game.automationPass.ShipLoadoutBuyerEnum(1);
        Pass(seconds, 0.01);
    }
};

}

TEST_F(LoadoutBuyerTest, ItBuysByTheListWhatItsStepsAndThePointsAllow) {
    Limit(1, 2, 1);
    Limit(1, 3, 0);
    const struct {
        int modifier, points;
        const char *list, *standing;
    } cases[] = {
        {0, 9, "1 1 4", "1 0 0 0 / 8 / 1"}, {1, 9, "1 1 4", "2 0 0 0 / 7 / 2"},
        {4, 9, "1 1 4", "2 0 0 1 / 6 / 3"},                                         // the list ends first
        {4, 2, "1 4 1", "1 0 0 1 / 0 / 2"},                                         // the points run out
        {4, 0, "1 4 1", "0 0 0 0 / 0 / 0"}, {0, 9, "3 3 4", "0 0 0 1 / 8 / 3"},     // passes over what is at its maximum
        {4, 9, "2 2 4", "0 1 0 1 / 7 / 3"},                                         // also when the run itself takes it there
        {4, 9, "3 3 3", "0 0 0 0 / 9 / 3"}, {0, 9, "12 0 -3 1", "1 0 0 0 / 8 / 4"}, // and over what names no install
        {4, 9, "", "0 0 0 0 / 9 / 0"},
    };
    for (const auto& [modifier, points, list, standing] : cases) {
        Prepare(modifier, points, list);
        Run();
        EXPECT_EQ(Standing(), standing) << modifier << " " << points << " " << list;
    }
    EXPECT_TRUE(game.events.Take().empty());

    Prepare(4, 9, "1 1 1");
    Run(0.01);
    MM.ShipUnlocked[1] = false; // by a loop reset
    Pass(1, 0.01);
    Run();
    EXPECT_EQ(Standing(), "1 0 0 0 / 8 / 1");
}

// Another slot waits for the next run; another list in the same slot does not.
TEST_F(LoadoutBuyerTest, AChangeOfPlanDuringARun) {
    for (const bool sameSlot : {false, true}) {
        Prepare(3, 20, "1 1 1 1 1 1");
        MM.ShipLoadoutList[1][2] = Read("2 2 2 2 2 2");
        MM.ShipLoadoutInUse[1] = 1;
        Run(0.01);
        ASSERT_EQ(Standing(), "1 0 0 0 / 19 / 1");
        if (sameSlot)
            MM.ShipLoadoutList[1][1] = Read("4 4 4");
        else
            MM.ShipLoadoutInUse[1] = 2;
        Pass(1, 0.01);
        EXPECT_EQ(Standing(), sameSlot ? "1 0 0 2 / 17 / 3" : "4 0 0 0 / 16 / 4");
        if (!sameSlot)
            Run();
    }
    MM.ShipLoadoutInUse[1] = 2;
    Run();
    EXPECT_EQ(Standing(), "1 3 0 2 / 14 / 6");
    EXPECT_EQ(Text(Auto("Ship1LoadoutProgressText")), "bought:6 planned:6");
}

TEST_F(LoadoutBuyerTest, AnInstallBoughtByHandMovesItOn) {
    Prepare(0, 20, "1 2 3 4");
    MM.InstallLevel[1][5] = 10; // opens all four
    game.fleetManager.BuyInstall(1, 4);
    Run();
    EXPECT_EQ(Standing(), "0 1 0 1 / 18 / 2");
    EXPECT_FALSE(Flag(Auto("Ship1LoadoutIsOver")));
    MM.ShipLoadoutList[1][1] = {3}; // written too late for this loop
    EXPECT_TRUE(Flag(Auto("Ship1LoadoutIsOver")));
}

TEST_F(LoadoutBuyerTest, RunsSideBySideBuyNoEntryTwice) {
    Prepare(5, 20, "1 2 3 4 1 2 3 4");
    game.automationPass.ShipLoadoutBuyerEnum(1);
    Run();
    EXPECT_EQ(Standing(), "2 2 2 2 / 12 / 8");
}

// Their points are not marked as waiting for the player until the list is over.
TEST_F(LoadoutBuyerTest, APassStartsTheLoadoutsThatAreOn) {
    const auto marked = [&](int ship) { return game.navigationManager.Waits("Ship" + std::to_string(ship) + "UpgradesPage"); };
    for (int ship = 1; ship <= 7; ++ship)
        MM.ShipLoadoutList[ship][1] = {1, 1};
    for (int on = 1; on <= 7; ++on) {
        MM.ShipRankPoints = {{1, 1, 1, 1, 1, 1, 1, 1}};
        game.Tap(Auto("ToggleShip" + std::to_string(on) + "Loadout"));
        for (int ship = 1; ship <= 7; ++ship)
            EXPECT_EQ(marked(ship), ship != on) << ship;
        TickAndPass();
        for (int ship = 1; ship <= 8; ++ship)
            EXPECT_EQ(MM.ShipRankPoints[ship], ship != on) << ship;
        MM.ShipRankPoints[on] = 2;
        TickAndPass();
        EXPECT_EQ(marked(on), 1);
        game.Tap(Auto("ToggleShip" + std::to_string(on) + "Loadout"));
    }
}
