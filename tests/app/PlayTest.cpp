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
    EXPECT_EQ(player.Texts().size() + 2, screen.size()); // where the first level was announced
    for (const QString& text : player.Texts())
        EXPECT_TRUE(screen.contains(text)) << text.toStdString();
}

// The first start on phones of all sizes, with a finger.
TEST(Play, ANewPlayerFindsTheWay) {
    for (const QSize size : {QSize(360, 640), QSize(412, 915), QSize(800, 1280)}) {
        TestMachine machine;
        Player player(machine, Player::New);
        player.Look(size);
        const MasterManager& MM = player.game.state;
        const auto isSpeaking = [&] { return std::get<bool>(player.game.Read("DialogueManager.TutorialBox")); };
        const auto tap = [&] {
            EXPECT_TRUE(isSpeaking());
            QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, {size.width() / 2, size.height() * 4 / 5});
        };
        const auto hear = [&] {
            if (player.game.Read("DialogueManager.dialogueText") != player.game.Read("DialogueManager.CurrentSentence"))
                tap();
        };
        QTest::qWait(300);
        player.Photograph("new-1-loading");
        EXPECT_FALSE(player.Texts().contains("START"));

        player.Play(0.7);
        player.Click("CONTINUE"); // not without a tick
        player.Click("I have read this");
        player.Click("CONTINUE");
        player.Click("START");
        player.Play(2.6);
        QTest::qWait(1500); // until the lights are on
        hear();
        player.Photograph("new-2-cradle");
        for (int sentence = 1; sentence < 5; ++sentence) {
            tap();
            hear();
        }

        tap();
        player.Play(0);
        QTest::qWait(600);
        player.Photograph("new-3-ship");
        EXPECT_FALSE(player.Texts().contains("GENERATORS")); // there is only one way to go
        player.Click("CONSTRUCT");
        EXPECT_TRUE(MM.ShipUnlocked[1]);
        player.Play(1.1);
        QTest::qWait(600); // until Pim is there
        hear();
        player.Photograph("new-4-built");
        tap();

        player.Play(0.6);
        hear();
        QTest::qWait(300);
        player.Photograph("new-5-home");
        player.Click("UNLOCK"); // while he speaks of it
        EXPECT_EQ(MM.QuorbGeneratorsMK[1], 1);
        for (int sentence = 0; sentence < 3; ++sentence) {
            hear();
            tap();
        }
        EXPECT_FALSE(isSpeaking());
        player.Play(0);
        QTest::qWait(300);
        player.Find("GENERATORS");
        player.Click("BUY");
        EXPECT_EQ(MM.QuorbGeneratorsMK[1], 2);
        player.Photograph("new-6-alone");
    }
}

TEST(Play, AReturnThroughTheMenus) {
    TestMachine machine;
    Player player(machine);
    MasterManager& MM = player.game.state;
    MM.IntroductionTutorialFinished = MM.ShipUnlocked[2] = MM.ShipFirstUnlockStat[2] = MM.MKUnlockedBool[1] = true;
    MM.QuorbGeneratorsMK[1] = 1000;
    MM.TimeOfSave = {machine.now.steps - 3600 * DateTime::second};
    player.Look();

    player.Click("START");
    player.Play(1);
    player.Find("01:00:00");
    EXPECT_GE(MM.Quorbs, 450'000);
    player.Click("CONTINUE");

    player.Click("LEVEL"); // on the home page
    player.Find("EXPERIENCE");
    player.Click("1 LP");
    EXPECT_EQ(MM.LPBonusLevel[1], 1);
    player.Find("x1.05");
    player.Click("STATISTICS");
    player.Find("TIME PLAYED");
    player.Find("Ticks");
    player.Click("NOW");
    EXPECT_FALSE(player.Texts().contains("Ticks")); // nobody owns them
    for (int page = 0; page < 2; ++page)
        QTest::keyClick(&player.ui->window(), Qt::Key_Escape);

    player.Click("UPGRADES");
    player.Click("TECH UPGRADES");
    player.Click("BUY");
    EXPECT_EQ(MM.TULevel[1], 1);
    const QPoint button = player.Find("BUY");
    QTest::mousePress(&player.ui->window(), Qt::LeftButton, {}, button);
    player.Play(1.5);
    QTest::mouseRelease(&player.ui->window(), Qt::LeftButton, {}, button);
    EXPECT_GT(MM.TULevel[1], 3);
    QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, {24, 24}); // back

    player.Click("MENU");
    QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, {200, 300}); // beside it
    EXPECT_FALSE(player.Texts().contains("SETTINGS"));
    player.Click("MENU");
    player.Click("SETTINGS");
    for (const char* step : {"OFF", "LOW", "MID"})
        player.Click(step);
    player.Click("HIGH"); // through the dark
    EXPECT_EQ(MM.DimScreenSetting, 0);
    player.Click("Music");
    EXPECT_TRUE(MM.MuteMusic);
    player.Click("Tutorial");
    EXPECT_FALSE(MM.TutorialDisabled);
    player.Click("Tutorial");
    player.Click("SAVE");
    player.Find("Game Saved!");
    player.Click("BACK UP");
    player.Play(1.1);
    player.Find("Backup Saved!");
    player.Click("SAVE AND QUIT");
    EXPECT_EQ(machine.log.back(), "quit");
}

TEST(Play, ANewShipFromConstructionToEvolution) {
    TestMachine machine;
    Player player(machine);
    MasterManager& MM = player.game.state;
    MM.PlayerLevel = 1;
    MM.ShipUnlocked[1] = MM.MKUnlockedBool[1] = true;
    MM.Quorbs = 2e4;
    player.game.Tap("StartGameSetter.StartButton");
    player.Look({360, 640});
    QQuickWindow& window = player.ui->window();
    const auto swipe = [&](int from, int to) {
        QTest::mousePress(&window, Qt::LeftButton, {}, {from, 200});
        for (int step = 1; step <= 10; ++step)
            QTest::mouseMove(&window, {from + (to - from) * step / 10, 200}, 10);
        QTest::mouseRelease(&window, Qt::LeftButton, {}, {to, 200});
        QTest::qWait(500);
    };

    player.Click("FLEET");
    player.Find("THE CRADLE");
    swipe(300, 60);
    player.Find("THE AUXESIA");
    swipe(60, 300);
    player.Find("THE CRADLE");
    QTest::mouseClick(&window, Qt::LeftButton, {}, {340, 200}); // the arrow
    QTest::qWait(500);
    player.Click("CONSTRUCT");
    EXPECT_TRUE(MM.ShipUnlocked[2]);
    EXPECT_EQ(MM.Quorbs, 1e4);
    QTest::qWait(1300); // while she takes shape
    player.Find("MENU UNLOCKED:");
    QTest::mouseClick(&window, Qt::LeftButton, {}, {180, 300});

    MM.Quorbs = 1e30;
    MM.ShipRankPoints[2] = 2;
    player.Play(0);
    player.Click("UPGRADES");
    const QPoint hire = player.Find("HIRE");
    QTest::mousePress(&window, Qt::LeftButton, {}, hire);
    player.Play(2);
    QTest::mouseRelease(&window, Qt::LeftButton, {}, hire);
    EXPECT_EQ(MM.ShipCrewLevel[2], 5);
    player.Find("5 / 5");

    player.Click("0/10");
    player.Find("IMPROVED TECH SOFTWARE");
    player.Find("x1.25");
    player.Click("UPGRADE");
    EXPECT_EQ(MM.InstallLevel[2][1], 1);
    QTest::keyClick(&window, Qt::Key_Escape); // closes the sheet, then the page
    EXPECT_FALSE(player.Texts().contains("IMPROVED TECH SOFTWARE"));
    player.Find("RANK POINTS");
    QTest::keyClick(&window, Qt::Key_Escape);

    player.Click("EVOLVE");
    player.Click("EVOLVE");
    EXPECT_EQ(MM.ShipEvoLevel[2], 1);
    QTest::qWait(1300);
    player.Find("EVO BONUS:");
}

// A phone tells when it puts the game to sleep. Another window in front does not.
TEST(Play, SleepsWithThePhone) {
    TestMachine machine;
    Player player(machine);
    player.game.Tap("StartGameSetter.StartButton");
    player.Look();
    player.Play(10);
    const int writes = machine.files.writes;
    emit qGuiApp->applicationStateChanged(Qt::ApplicationInactive);
    emit qGuiApp->applicationStateChanged(Qt::ApplicationHidden);
    EXPECT_EQ(machine.files.writes, writes);
    emit qGuiApp->applicationStateChanged(Qt::ApplicationSuspended);
    EXPECT_EQ(machine.files.writes, writes + 1);
    machine.now.steps += 3600 * DateTime::second;
    emit qGuiApp->applicationStateChanged(Qt::ApplicationActive);
    player.Play(0);
    player.Find("WHILE YOU WERE AWAY");
}

TEST(Play, LevelsGainedInARowStayReadable) {
    TestMachine machine;
    Player player(machine);
    player.game.Tap("StartGameSetter.StartButton");
    player.Look();
    for (int level = 1; level <= 9; ++level) {
        player.game.playerManager.LevelUp();
        player.Play(0.1);
        player.Find("Reached LVL 1");
    }
    player.game.Tap("SaveSystem.ManualSaveGame");
    player.Play(0);
    player.Find("Game Saved!"); // at once
    EXPECT_TRUE(QTest::qWaitFor([&] { return player.Texts().contains("Reached LVL 9"); }));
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

TEST(ColouredWords, ColourTheirOwnTagsAndNothingElse) {
    TestMachine machine;
    Player player(machine);
    player.game.navigationManager.Open("CloudProgressWarningPanel");
    player.Look();
    for (const auto& text : player.Items("QQuickText"))
        if (QByteArray(text->metaObject()->className()).startsWith("ColouredWords")) {
            QVariant styled;
            QMetaObject::invokeMethod(text, "styled", Q_RETURN_ARG(QVariant, styled),
                                      Q_ARG(QVariant, "<b>A & B</b>\n<color=#5AFFB4>1</color> <color=x>2</color>"));
            EXPECT_EQ(styled.toString().toStdString(), "&lt;b&gt;A &amp; B&lt;/b&gt;<br><font color=\"#5AFFB4\">1</font> "
                                                       "&lt;color=x&gt;2&lt;/color&gt;");
            return;
        }
    FAIL() << "the page has no coloured words";
}
