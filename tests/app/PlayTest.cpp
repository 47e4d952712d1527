#include "Player.h"

TEST(Play, FirstMinutesByHandAndTheNextDay) {
    TestMachine machine;
    QStringList screen;
    {
        Player player(machine);
        player.Look();
        const MasterManager& MM = player.game.state;

        player.Click("START");
        player.Play(0);
        player.Click("UNLOCK", 300); // a slow finger
        player.Play(0);
        EXPECT_EQ(MM.QuorbGeneratorsMK[1], 1);
        player.Click("BUY");
        EXPECT_EQ(MM.QuorbGeneratorsMK[1], 2);
        player.Find("2 BOUGHT"); // answered before the next frame

        for (int minute = 1; minute <= 5; ++minute) {
            player.Play(60);
            const BigDouble before = MM.QuorbGeneratorsMKLevel[1];
            const QPoint button = player.Find("BUY");
            QTest::mousePress(&player.ui->window(), Qt::LeftButton, {}, button);
            player.Play(1);
            QTest::mouseRelease(&player.ui->window(), Qt::LeftButton, {}, button);
            EXPECT_GT(MM.QuorbGeneratorsMKLevel[1], before + 1) << "held in minute " << minute;
        }
        player.game.Close();
        screen = player.Texts();
    }
    Player player(machine);
    player.Look();
    player.Click("START");
    player.Play(0);
    EXPECT_EQ(player.Texts().join('\n').toStdString(), screen.join('\n').toStdString());
}

// With one mark to buy, and the money for many.
class HeldButton : public testing::Test {
protected:
    HeldButton() {
        MM.Quorbs = 1e6;
        MM.MKUnlockedBool[1] = true;
        player.game.Tap("StartGameSetter.StartButton");
        player.Look({360, 640});
        button = player.Find("BUY");
    }

    void Press() { QTest::mousePress(&player.ui->window(), Qt::LeftButton, {}, button); }

    TestMachine machine;
    Player player{machine};
    MasterManager& MM = player.game.state;
    QPoint button;
};

TEST_F(HeldButton, BuysNothingWhenTheFingerSlidesOff) {
    for (const QPoint way : {QPoint(-150, 0), QPoint(0, -60)}) { // the second one scrolls the list
        Press();
        for (int step = 1; step <= 5; ++step)
            QTest::mouseMove(&player.ui->window(), button + way * step / 5);
        player.Play(1);
        QTest::mouseRelease(&player.ui->window(), Qt::LeftButton, {}, button + way);
        EXPECT_EQ(MM.QuorbGeneratorsMK[1], 0);
        EXPECT_FALSE(MM.ButtonHold);
    }
}

TEST_F(HeldButton, IsReleasedWhenItVanishes) {
    Press();
    player.Play(1);
    EXPECT_TRUE(MM.ButtonHold);
    MM.MKUnlockedBool[1] = false;
    player.Play(1);
    EXPECT_FALSE(MM.ButtonHold);
}
