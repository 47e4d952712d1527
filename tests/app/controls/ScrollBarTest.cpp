#include "Player.h"

#include <QQmlComponent>
#include <QQmlEngine>

namespace {

constexpr int thumb = 10, beside = 300, edge = 356;

// Of strips that count their taps.
class ScrollBarTest : public testing::TestWithParam<const char*> {
protected:
    ScrollBarTest() {
        player.Look({360, 640});
        QQuickWindow& window = Window();
        QQmlComponent component(qmlEngine(&window));
        component.setData(
            "import QtQuick; import Quorbs\n"
            "Rectangle {\n"
            "    id: page\n"
            "    property int taps\n"
            "    Component { id: strip; Item { width: 336; height: 50; Touch { onClicked: ++page.taps } } }\n"
            "    Component { id: uneven; Item { required property int number; width: 336; height: number === 1 ? 400 : 50 } }\n"
            "    z: 1000; width: 360; height: 500\n" +
                QByteArray(GetParam()) + "}",
            QUrl("qrc:/Quorbs/Strips.qml"));
        page.reset(qobject_cast<QQuickItem*>(
            component.createWithInitialProperties({{"parent", QVariant::fromValue(window.contentItem())}})));
        player.Draw();
    }

    double Scrolled() const {
        const auto views = player.Items("QQuickFlickable");
        const auto view = std::ranges::find_if(views, [&](const auto& item) { return page->isAncestorOf(item); });
        return (*view)->property("contentY").toDouble() - (*view)->property("originY").toDouble();
    }
    QQuickWindow& Window() const { return player.ui->window(); }
    QColor Thumb() const { return Window().grabWindow().pixelColor(edge - 2, thumb); }

    const bool isLong = !QByteArray(GetParam()).contains("14");
    TestMachine machine;
    Player player{machine};
    std::unique_ptr<QQuickItem> page;
};

}

TEST_P(ScrollBarTest, BesideTheThumbAFingerScrolls) {
    const QColor atRest = Thumb();
    for (const int x : {4, edge}) {
        player.fingers->Tap(1, {x, beside});
        player.Play(0.1);
        EXPECT_EQ(Scrolled(), 0) << x;
        EXPECT_EQ(Thumb(), atRest) << x;

        player.fingers->Press(1, {x, beside});
        for (int step = 1; step <= 5; ++step) {
            player.fingers->Move(1, {x, beside - 20 * step});
            player.Draw();
        }
        EXPECT_TRUE(Scrolled() > 50 && Scrolled() <= 100) << x << ": " << Scrolled();
        player.fingers->Lift(1);
        player.Wheel(60);
    }
    EXPECT_EQ(page->property("taps"), 0);
}

TEST_P(ScrollBarTest, AFingerDragsTheThumbOfALongList) {
    player.fingers->Press(1, {edge, thumb});
    EXPECT_EQ(Scrolled(), 0);
    const auto dragTo = [&](int y) {
        player.fingers->Move(1, {300, y}); // it may stray
        player.Draw();
        return Scrolled();
    };
    if (isLong) {
        for (const int y : {100, 200})
            EXPECT_GT(dragTo(y), 2 * y);
        dragTo(499);
        EXPECT_FALSE(player.Wheel(-1)); // it stands at its end
        EXPECT_EQ(dragTo(0), 0);
    } else
        EXPECT_LE(dragTo(200), 0); // the list is pulled down
    player.fingers->Lift(1);
}

TEST_P(ScrollBarTest, TheMouseTakesTheThumbFromAnywhere) {
    const QColor atRest = Thumb();
    for (const int y : {thumb, beside}) {
        QTest::mouseMove(&Window(), {edge, y});
        EXPECT_NE(Thumb(), atRest) << y;
        QTest::mousePress(&Window(), Qt::LeftButton, {}, {edge, y});
        const double before = Scrolled();
        EXPECT_EQ(before > 0, isLong && y == beside);
        QTest::mouseMove(&Window(), {300, y + 40});
        EXPECT_GT(Scrolled(), before + 50);
        QTest::mouseMove(&Window(), {300, 0});
        EXPECT_EQ(Scrolled(), 0);
        QTest::mouseRelease(&Window(), Qt::LeftButton, {}, {300, 0});
        QTest::mouseMove(&Window(), {300, beside});
        EXPECT_EQ(Scrolled(), 0);
        EXPECT_EQ(Thumb(), atRest);
    }
    EXPECT_EQ(page->property("taps"), 0);
}

INSTANTIATE_TEST_SUITE_P(, ScrollBarTest,
                         testing::Values("List { count: 40; row: strip }", "List { count: 14; row: strip }",
                                         "List { count: 24; row: uneven }", // which seems longer at first
                                         "List { count: 40; row: strip; foot: Loader { sourceComponent: strip } }",
                                         "Scroll { anchors.fill: parent; Repeater { model: 40; delegate: strip } }"));
