#include "OnlineTest.h"

using AccountsTest = OnlineTest;

TEST_F(AccountsTest, ANewAccountIsRewardedAndLoggedIn) {
    const int before = MM.Diamonds;
    Register("Ann", "ann@example.org");
    EXPECT_EQ(Text("SkyvaultManager.RegisterStatusText"), "Registered and logged in!");
    EXPECT_TRUE(Flag("SkyvaultManager.LoggedIn"));
    EXPECT_EQ(MM.Username, "Ann");
    EXPECT_GT(MM.Diamonds, before);
    Play(2);
    EXPECT_TRUE(game.navigationManager.Showing("AccountMenu"));
}
