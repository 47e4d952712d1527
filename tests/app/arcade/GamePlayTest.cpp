/*
 * Plays the first moments of both arcade games through the real window, with fingers, mouse and
 * keys, and checks what the game makes of them. Start has to come first in each test: it chooses
 * the game, opens it and waits until the countdown is over. After that the tests act on the window
 * and read the outcome by name from the game, mostly through Flag.
 */
#include "Player.h"

#include <QPointingDevice>

namespace {

// In a game's first moment, on the smallest phone.
class InTheArena : public PlayTest {
protected:
    void Start(bool blingBlong) {
        MM.LMLevel[LMPosition(0, 3)] = 1;
        MM.BlingBlongNext = blingBlong;
        game.Tap("StartGameSetter.StartButton");
        game.arcadeManager.ArcadeInitializer();
        game.navigationManager.Open("MainArcade");
        game.Tap("ArcadeManager.StartGameButton");
        player.Look({360, 640});
        player.Photograph(blingBlong ? "bling-blong-countdown" : "snek-countdown");
        EXPECT_FALSE(player.Showing("END"));
        // Just longer than the countdown of 4 s, so that the test begins in the first moment of
        // play.
        player.Play(4.01);
        ASSERT_TRUE(Flag("ArcadeManager.InPlay"));
        player.Draw();
    }

    // std::get throws if the name belongs to something other than a bool.
    bool Flag(const std::string& name) { return std::get<bool>(game.Read(name)); }

    // A place on the buttons, in parts of their whole area.
    QPoint On(double x, double y) {
        // The last touch area found is the one with the buttons. On a pad 300 wide, x = 0.2 is 60
        // from its left edge, which is then turned into a place in the window.
        const QQuickItem& pad = *player.Items("QQuickMultiPointTouchArea").back();
        return pad.mapToScene({x * pad.width(), y * pad.height()}).toPoint();
    }

    QWindow* Window() { return &player.ui->window(); }
};

}

TEST_F(InTheArena, ThumbsHoldThePaddleAndNoneIsForgotten) {
    Start(true);
    const std::unique_ptr<QPointingDevice> screen(QTest::createTouchDevice());
    const QPoint left = On(0.2, 0.5), right = On(0.8, 0.5), arena(180, 300);
    // The space after "left" is part of the result: "left " alone, "left right" for both, an empty
    // string for none.
    const auto held = [&] {
        return std::string(Flag("JoystickButtonHoldLeft.Held") ? "left " : "") +
               (Flag("JoystickButtonHoldRight.Held") ? "right" : "");
    };
    const auto expectHeld = [&](const std::string& buttons) {
        // A finger's way is told with the next picture.
        EXPECT_TRUE(player.PlayUntil([&] { return held() == buttons; }, 0.2)) << "held: " << held() << ", not: " << buttons;
    };
    // With automatic commits off, a chain goes out as one event at its commit(), so a resting and
    // a new finger arrive together.
    auto fingers = QTest::touchEvent(Window(), screen.get(), false);
    fingers.press(1, left).commit();
    expectHeld("left ");
    fingers.stationary(1).press(2, right).commit();
    expectHeld("left right");
    // The first finger lifts while the second rests, and must not take the second one's hold with
    // it.
    fingers.release(1, left).stationary(2).commit();
    expectHeld("right");
    // Sliding over without lifting has to let go of the right button as well as hold the left.
    fingers.move(2, left).commit();
    expectHeld("left ");
    fingers.move(2, arena).commit();
    expectHeld("");
    fingers.move(2, right).commit();
    expectHeld("right");
    // A cancelled touch is followed by no release, so the cancelling itself must free the button.
    QTouchEvent cancelled(QEvent::TouchCancel, screen.get());
    QCoreApplication::sendEvent(Window(), &cancelled);
    expectHeld("");

    QTest::mousePress(Window(), Qt::LeftButton, {}, left);
    expectHeld("left ");
    // The mouse button is still down here. The end of the game has to clear the hold, or the
    // paddle would stay held.
    game.Tap("ArcadeManager.EndGameButton");
    player.Play(0);
    expectHeld("");
}

TEST_F(InTheArena, TheSnakeObeysButtonsKeysAndSwipesAtOnce) {
    Start(false);
    // Joins the names of all directions that are set, so that a comparison with "Up" also proves
    // that the other three are not.
    const auto chosen = [&] {
        std::string all;
        for (const char* direction : {"Up", "Down", "Left", "Right"})
            if (Flag("Snake.Button" + std::string(direction)))
                all += direction;
        return all;
    };
    const auto press = [&](QPoint at) {
        QTest::mousePress(Window(), Qt::LeftButton, {}, at);
        // Read before the release and without playing a frame: the press alone has to be enough.
        const std::string now = chosen();
        QTest::mouseRelease(Window(), Qt::LeftButton, {}, at);
        return now;
    };
    // The order goes round by quarter turns, so none asks for the reverse of the one before. Two
    // places lie near corners: (0.1, 0.9) is low as well as left, and counts as Left.
    EXPECT_EQ(press(On(0.5, 0.2)), "Up");
    EXPECT_EQ(press(On(0.1, 0.9)), "Left");
    EXPECT_EQ(press(On(0.5, 0.8)), "Down");
    EXPECT_EQ(press(On(0.9, 0.1)), "Right");

    for (const auto& [key, direction] : std::initializer_list<std::pair<Qt::Key, const char*>>{{Qt::Key_W, "Up"},
                                                                                               {Qt::Key_A, "Left"},
                                                                                               {Qt::Key_S, "Down"},
                                                                                               {Qt::Key_D, "Right"},
                                                                                               {Qt::Key_Up, "Up"},
                                                                                               {Qt::Key_Left, "Left"},
                                                                                               {Qt::Key_Down, "Down"},
                                                                                               {Qt::Key_Right, "Right"}}) {
        QTest::keyPress(Window(), key);
        EXPECT_EQ(chosen(), direction);
        QTest::keyRelease(Window(), key);
    }

    QTest::mousePress(Window(), Qt::LeftButton, {}, {180, 300});
    // 40 up and only 2 aside, so the longer way decides. The next move is 42 to the left and 2
    // down, and turns the snake again within the same swipe.
    QTest::mouseMove(Window(), {182, 260});
    EXPECT_EQ(chosen(), "Up");
    QTest::mouseMove(Window(), {140, 262}); // on without lifting
    EXPECT_EQ(chosen(), "Left");
    QTest::mouseRelease(Window(), Qt::LeftButton, {}, {140, 262});
}

TEST_F(InTheArena, WhatHappensIsSeenWhereItHappens) {
    Start(false);
    // Ends with the first of three lives lost.
    while (std::get<double>(game.Read("ArcadeManager.LifeText")) == 3)
        player.Play(0.02); // straight on into the wall, unless something better is in the way
    player.Play(0.05);
    const QPoint loss = player.Find("-1");
    player.Photograph("snek-loss");
    // On a window 360 wide this is the right quarter, where a snake that nobody steers meets the
    // wall.
    EXPECT_GT(loss.x(), 270);
    EXPECT_NEAR(loss.y(), 300, 60);
    // By now 0.85 s have passed since the loss was noticed, and the mark must have gone.
    player.Play(0.8);
    EXPECT_FALSE(player.Showing("-1"));
}

TEST_F(InTheArena, AGameWaitsBehindOtherWindows) {
    Start(true);
    const auto left = [&] { return std::get<std::string>(game.Read("ArcadeManager.TimeLeftText")); };
    // Sent by hand, so no other window is needed to put the game in the background.
    emit qGuiApp->applicationStateChanged(Qt::ApplicationInactive);
    player.Play(3);
    EXPECT_EQ(left(), "60");
    emit qGuiApp->applicationStateChanged(Qt::ApplicationActive);
    player.Play(1.1); // of which he has some to find his way in again
    // A clock that went on at once would show less than 60 after 1.1 s. With 0.7 s more the first
    // second has gone, which proves that it does go on.
    EXPECT_EQ(left(), "60");
    player.Play(0.7);
    EXPECT_EQ(left(), "59");
}

TEST_F(InTheArena, OnlyATapFarFromTheThumbsEndsTheGame) {
    Start(false);
    for (const auto key : {Qt::Key_Return, Qt::Key_Escape, Qt::Key_Space})
        player.Key(key);
    EXPECT_TRUE(Flag("ArcadeManager.InPlay"));
    // END lies in the top 44 of 640, while the thumbs are on the buttons.
    EXPECT_LT(player.Find("END").y(), 44);
    player.Click("END");
    EXPECT_FALSE(Flag("ArcadeManager.InPlay"));
}
