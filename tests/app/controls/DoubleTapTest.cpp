#include "Player.h"

namespace {

// The second half of a double tap falls on what has come up under the finger.
class DoubleTapTest : public PlayTest {
protected:
    DoubleTapTest() {
        MM.PlayerLevel = 50;
        MM.Quorbs = BigDouble::Huge(5000);
        std::ranges::fill(MM.ShipUnlocked, true);
        std::ranges::fill(MM.ShipFirstUnlockStat, true);
        player.game.Tap("StartGameSetter.StartButton");
    }

    // On the button around a text, at a part of its width and height.
    void DoubleTap(const std::string& place, const QString& text, QSize size, double part, double down = 0.7) {
        player.game.navigationManager.Open(place);
        player.Look(size);
        player.Play(0.5);
        player.PlayUntilNothingGuards();
        const QQuickItem* button = player.Showing(text);
        ASSERT_TRUE(button) << text.toStdString();
        while (button->height() < 44 || button->width() < 100)
            button = button->parentItem();
        const QPoint at = button->mapToScene({button->width() * part, button->height() * down}).toPoint();
        for (int tap = 0; tap < 2; ++tap) {
            QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, at);
            player.Play(0.03);
            player.Play(0.15);
        }
    }
};

}

TEST_F(DoubleTapTest, InTheConsoleEndsNoConstruction) {
    DoubleTap("UpgradesConsole", "OUROBOROS", {360, 640}, 0.5, 0.2);
    EXPECT_FALSE(player.Around("End this construction", "on").toBool());
}

TEST_F(DoubleTapTest, BeforeTheNewBeginningTakesNotBothSteps) {
    for (const char* text : {"End this construction", "BEGIN ANEW"})
        DoubleTap("OuroborosResetPanel", text, {360, 640}, 0.5);
    EXPECT_EQ(MM.PlayerLevel, 50);
}

TEST_F(DoubleTapTest, OnConstructLeavesTheUnveiling) {
    MM.ShipUnlocked[5] = MM.ShipFirstUnlockStat[5] = MM.ShipFirstUnlockStat[8] = false;
    DoubleTap("Ship5MainPage", "CONSTRUCT", {412, 915}, 0.5);
    EXPECT_TRUE(MM.ShipUnlocked[5]);
    EXPECT_TRUE(player.game.navigationManager.Showing("FleetAnimationPanel"));
}

TEST_F(DoubleTapTest, OnARebuiltShipStaysWithHer) {
    MM.ShipUnlocked[2] = false;
    DoubleTap("Ship2MainPage", "CONSTRUCT", {360, 640}, 0.75);
    EXPECT_TRUE(MM.ShipUnlocked[2]);
    EXPECT_TRUE(player.game.navigationManager.Showing("Fleet"));
}
