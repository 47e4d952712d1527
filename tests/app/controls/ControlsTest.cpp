#include "Player.h"

#include <QQmlComponent>
#include <QQmlEngine>

// With one mark to buy, and the money for many.
class HeldButton : public PlayTest {
protected:
    HeldButton() {
        MM.Quorbs = 1e6;
        MM.MKUnlockedBool[1] = true;
        player.game.Tap("StartGameSetter.StartButton");
        player.Look({360, 640});
        button = player.Find("BUY");
    }

    void Press() { QTest::mousePress(&player.ui->window(), Qt::LeftButton, {}, button); }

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

TEST_F(HeldButton, AnswersThePointer) {
    const QQuickItem& surface = *player.Showing("BUY")->parentItem();
    const QVariant rest = surface.property("color");
    QTest::mouseMove(&player.ui->window(), button);
    EXPECT_NE(surface.property("color"), rest);
    EXPECT_EQ(player.ui->window().cursor().shape(), Qt::PointingHandCursor);
}

TEST(Lengths, GrowWithTheWindowInStepsOfTheScreensPixels) {
    TestMachine machine;
    Player player(machine);
    player.Look();
    QQmlComponent component(qmlEngine(&player.ui->window()));
    component.setData("import QtQml; import Quorbs; QtObject { property QtObject theme: Theme }", {});
    const std::unique_ptr<QObject> reader(component.create());
    auto* theme = reader->property("theme").value<QObject*>();
    const struct {
        double pixelRatio;
        QSizeF room;
        double unit;
    } windows[] = {{1, {412, 915}, 1},       {2, {412, 915}, 1.125}, {2.625, {411, 914}, 12 / 10.5}, // 1080 pixels wide
                   {1.25, {1366, 768}, 1.2}, {1, {1366, 768}, 1},    {2, {1366, 768}, 1.125},
                   {1, {800, 1280}, 2},      {3, {360, 640}, 1},     {2.625, {320, 500}, 1}};
    for (const auto& [pixelRatio, room, unit] : windows) {
        theme->setProperty("pixelRatio", pixelRatio);
        theme->setProperty("room", room);
        EXPECT_DOUBLE_EQ(theme->property("unit").toDouble(), unit) << room.width() << " at " << pixelRatio;
    }
}

// On a fine screen too, where this runs once more.
TEST(Pictures, HaveThePixelsThatTheScreenShows) {
    TestMachine machine;
    Player player(machine);
    player.game.Tap("StartGameSetter.StartButton");
    player.Look({412, 915});
    const auto pictures = player.Items("QQuickImage");
    EXPECT_GT(pictures.size(), 9u);
    for (const auto& picture : pictures) {
        const QString name = picture->property("name").toString();
        const QSize pixels = (picture->size() * qGuiApp->devicePixelRatio()).toSize();
        EXPECT_TRUE(name.isEmpty() || picture->property("sourceSize") == pixels) << name.toStdString();
    }
}

TEST(ColouredWords, ColourTheirOwnTagsAndNothingElse) {
    TestMachine machine;
    Player player(machine);
    player.game.navigationManager.Open("CloudProgressWarningPanel");
    player.Look();
    for (const auto& text : player.Items("QQuickText"))
        if (QByteArray(text->metaObject()->className()).startsWith("ColouredWords")) {
            QVariant styled;
            QMetaObject::invokeMethod(
                text, "styled", Q_RETURN_ARG(QVariant, styled),
                Q_ARG(QVariant, "<b>A & B</b>\n<b><size=40><color=#5AFFB4>1</color></size></b> <color=x>2</color>"));
            EXPECT_EQ(styled.toString().toStdString(),
                      "&lt;b&gt;A &amp; B&lt;/b&gt;<br><b><font size=\"6\"><font color=\"#5AFFB4\">1"
                      "</font></font></b> &lt;color=x&gt;2&lt;/color&gt;");
            return;
        }
    FAIL() << "the page has no coloured words";
}
