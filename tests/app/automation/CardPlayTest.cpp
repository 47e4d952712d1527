#include "Player.h"

namespace {

enum Look { Lit, Unpaid, Full, Closed, Plain };

// On the smallest phone, with the first four ships and Quorbs for the first automations.
class WithAutomations : public testing::Test {
protected:
    WithAutomations() {
        MM.PlayerLevel = 5;
        for (int ship = 1; ship <= 4; ++ship)
            MM.ShipUnlocked[ship] = MM.ShipFirstUnlockStat[ship] = true;
        for (int mark = 1; mark <= 2; ++mark)
            MM.MKUnlockedBool[mark] = MM.MKUnlockedThisLoop[mark] = MM.MKFirstUnlockStat[mark] = true;
        MM.Quorbs = 1.5e25;
        player.game.Tap("StartGameSetter.StartButton");
        player.Look({360, 640});
    }

    QString Text(const std::string& reading) { return QString::fromStdString(std::get<std::string>(player.game.Read(reading))); }
    void Tap(QPoint at) {
        QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, at);
        player.Play(0);
    }

    TestMachine machine;
    Player player{machine};
    MasterManager& MM = player.game.state;
};

}

TEST_F(WithAutomations, APlayerFindsBuysAndSwitchesTheFirst) {
    player.Click("UPGRADES");
    player.Click("AUTOMATION");
    QTest::qWait(500);
    const QPoint button = player.Find("BUY");
    Tap(button);
    EXPECT_TRUE(MM.AutomationPurchased[1]);
    EXPECT_EQ(MM.AutomationLevel[1], 1);
    EXPECT_TRUE(player.Answers("LV. 1 / 50"));
    EXPECT_EQ(player.Around("UPGRADE", "look"), Unpaid);

    player.Find("Nothing is bought.");
    Tap(player.Find("OFF"));
    EXPECT_TRUE(MM.AutomationStatus);
    player.Find("Buys on every tick.");
}
