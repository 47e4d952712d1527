/*
 * Goes from home through the corner list into the arcade, back again and on to the shop, where one
 * upgrade is bought. It is a single journey, and each step needs the state the one before has
 * left. The pauses matter: a tap that follows another too closely counts as half of a double tap
 * and must do nothing, which some steps check on purpose.
 */
#include "Player.h"

TEST(Play, TheArcadeAndItsShopAreReachedFromHome) {
    TestMachine machine;
    Player player(machine);
    MasterManager& MM = player.game.state;
    const NavigationManager& places = player.game.navigationManager;
    player.game.Tap("StartGameSetter.StartButton");
    player.Look({360, 640});
    player.Play(0.5); // after a double tap
    const auto tapCorner = [&] {
        QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, {24, 22});
        player.Play(0.7);
        player.Play(0.3); // while the list folds
    };
    tapCorner();
    EXPECT_FALSE(player.game.dropDownButton.IsDown()); // there is nothing yet

    // This alone brings up the list, with the arcade still locked in it. The modifier's level
    // opens the arcade further down.
    MM.ShipFirstUnlockStat[3] = true;
    player.Play(0);
    tapCorner();
    player.Find("OPENS WITH THE MODIFIER INSERT COIN");
    MM.LMLevel[LMPosition(0, 3)] = 1;
    player.game.arcadeManager.ArcadeInitializer();
    player.game.events.Emit({Event::Notice, "Message", "The button stays beside this.", 1});
    player.Play(0);
    tapCorner();
    // The tap folded the list that was open, so the notice did not keep it from the button.
    EXPECT_FALSE(player.Showing("READY TO PLAY"));
    tapCorner();
    player.Click("READY TO PLAY");
    player.Play(0.3);
    player.Click("LEAVE"); // the second half of a double tap
    EXPECT_TRUE(places.Showing("MainArcade"));
    EXPECT_FALSE(player.game.dropDownButton.IsDown());
    player.Play(0.7);
    player.Key(Qt::Key_Escape);
    // No pause on purpose: the next tap has to come too early to open the list.
    player.Play(0);
    EXPECT_TRUE(places.Showing("Generators"));
    tapCorner(); // the second half of a double tap on the way back
    EXPECT_FALSE(player.game.dropDownButton.IsDown());
    player.Play(0.2);

    tapCorner();
    player.Click(player.Text("NavigationManager.MainArcadeClosed"));
    EXPECT_TRUE(places.Showing("Generators"));
    // The price plus 200, so that exactly 200 must be left after one purchase, whatever the price
    // is.
    MM.ArcadePoints = player.game.arcadeShop.FinalCost(2, 1) + 200;
    player.Play(0);
    player.Click(player.Text("TextHandler.PlayerArcadePointsText") + " POINTS");
    EXPECT_TRUE(places.Showing("ArcadeShop"));
    player.Play(0.5); // after a double tap
    // A property that an item does not have is invalid, so only the rectangles with goods are
    // counted.
    EXPECT_EQ(std::ranges::count_if(player.Items("QQuickRectangle"),
                                    [](const auto& button) { return button->property("goods").isValid(); }),
              6);
    // Read before buying, as the purchase moves the next bonus into the place of the present one.
    const QString more = player.Text("ArcadeShop.MG2AU1Bonus1NextText");
    player.Click("BUY");
    player.Play(0);
    EXPECT_TRUE(player.Answers("200"));
    EXPECT_TRUE(player.Answers(more));
    player.Click("BUY"); // too dear now
    EXPECT_EQ(MM.ArcadePoints, 200);
    EXPECT_EQ(MM.MGAULevel[2][1], 1);
}
