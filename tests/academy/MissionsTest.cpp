#include "academy/AcademyTest.h"

namespace {

class MissionsTest : public AcademyTest {};

}

TEST_F(MissionsTest, ACrewComesBackWithItsLoot) {
    Start("WCM1", {{3}});
    EXPECT_EQ(game.missions.Available(1), 7);
    EXPECT_EQ(Text("TextHandlerSpaceAcademy.Mission1ScrollviewTimeText"), "00:00:30");
    Play(25);
    EXPECT_FALSE(game.missions.IsCompleted(1));
    Play(7);
    EXPECT_TRUE(game.missions.IsCompleted(1));
    EXPECT_EQ(game.missions.Available(1), 10);
    EXPECT_EQ(Text("TextHandlerSpaceAcademy.LootReport4Text"), "20");
    game.Tap("Inventory.ClaimAllLootReports");
    EXPECT_EQ(MM.Material[1], 20);
    EXPECT_GT(MM.AcademyPoints, 0);
    EXPECT_TRUE(MM.FirstLootClaimDone);
}
