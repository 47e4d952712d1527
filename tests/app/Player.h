#pragma once

#include "TestGame.h"
#include "Ui.h"

#include <QPointer>
#include <QQuickItem>
#include <QTest>

#include <algorithm>

// One run of the app on a test machine, with somebody who reads the screen and touches it.
class Player {
public:
    enum Experience { New, KnowsTheWay }; // who knows it sees no introduction, no notice and no tutorial

    explicit Player(TestMachine& machine, Experience experience = KnowsTheWay) : game(machine.platform()) {
        game.Start();
        if (experience == New)
            return;
        MasterManager& MM = game.state;
        MM.PrivacyPolicyAccepted = MM.TutorialDisabled = MM.IntroductionTutorialFinished = MM.ShipIntroDone = true;
        game.navigationManager.Open("Title");
    }

    // Opens the window; what is prepared in the state before this stands there from the first frame on.
    void Look(QSize size = {412, 892}) {
        ui.emplace(game);
        ui->window().resize(size);
        Play(0);
        QTest::mouseMove(&ui->window(), {size.width() / 2, 1}); // out of the way
    }

    void Play(double seconds) {
        for (double frame = 1 / 30.0; seconds > frame; seconds -= frame)
            ui->frame(frame);
        ui->frame(seconds);
        QCoreApplication::processEvents();
    }

    // The items on show that are of a QML type, from top to bottom.
    std::vector<QPointer<QQuickItem>> Items(const char* type) const {
        std::vector<QPointer<QQuickItem>> items;
        Collect(*ui->window().contentItem(), type, items);
        std::ranges::stable_sort(items, {}, [](const auto& item) { return Centre(*item).y(); });
        return items;
    }

    QStringList Texts() const {
        QStringList texts;
        for (const auto& item : Items("QQuickText"))
            texts << item->property("text").toString();
        return texts;
    }

    // The item that shows a text, in sight and not under a sheet or panel; of several the topmost.
    QQuickItem* Showing(const QString& text) const {
        ui->window().grabWindow(); // what has just opened takes its place when it is drawn
        for (const auto& item : Items("QQuickText"))
            if (item->property("text") == text && item->isEnabled() && InSight(*item).contains(Centre(*item)))
                return item;
        return nullptr;
    }

    QPoint Find(const QString& text) const {
        for (const auto& item : Items("QQuickItem"))
            if (item && item->property("sunk").toDouble() > 0)
                QTest::qWait(200); // a sheet rises
        const QQuickItem* item = Showing(text);
        EXPECT_TRUE(item) << "nowhere on the screen: " << text.toStdString();
        return item ? Centre(*item) : QPoint();
    }

    // A property of the nearest control around a text that has it.
    QVariant Around(const QString& text, const char* property) const {
        for (const QQuickItem* item = Showing(text); item; item = item->parentItem())
            if (const QVariant value = item->property(property); value.isValid())
                return value;
        ADD_FAILURE() << "no " << property << " around " << text.toStdString();
        return {};
    }

    // Whether a figure jumps and lights up just now.
    bool Answers(const QString& text) const {
        return std::ranges::any_of(Items("QQuickText"), [&](const auto& item) {
            return item->property("text") == text && item->property("glow").toDouble() > 0;
        });
    }

    const QQuickItem& Named(const QString& name) const {
        for (const auto& item : Items("QQuickItem")) // a page's items are not the window's children
            if (item->objectName() == name)
                return *item;
        return *ui->window().findChild<QQuickItem*>(name);
    }

    // Turns the wheel by so many notches, down if they are negative. False when nothing has moved.
    bool Wheel(int notches) {
        const auto sight = [&] {
            ui->window().grabWindow();
            QList<QPoint> places;
            for (const auto& item : Items("QQuickText"))
                places << QPoint(0, Centre(*item).y());
            return places;
        };
        const auto before = sight();
        const QPointF at(ui->window().width() / 2, ui->window().height() / 2);
        for (int notch = 0; notch < std::abs(notches); ++notch) {
            QWheelEvent turn(at, at, {}, {0, notches < 0 ? -120 : 120}, {}, {}, Qt::NoScrollPhase, false);
            QCoreApplication::sendEvent(&ui->window(), &turn);
        }
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        return sight() != before;
    }

    void Drag(QPoint from, QPoint to) {
        QTest::mousePress(&ui->window(), Qt::LeftButton, {}, from);
        for (int step = 1; step <= 10; ++step)
            QTest::mouseMove(&ui->window(), from + (to - from) * step / 10, 10);
        QTest::mouseRelease(&ui->window(), Qt::LeftButton, {}, to);
        QTest::qWait(500);
    }

    void Key(Qt::Key key) { QTest::keyClick(&ui->window(), key); }

    void Hold(const QString& text, double seconds) {
        const QPoint at = Find(text);
        QTest::mousePress(&ui->window(), Qt::LeftButton, {}, at);
        Play(seconds);
        QTest::mouseRelease(&ui->window(), Qt::LeftButton, {}, at);
    }

    void Click(const QString& text, int milliseconds = 0) {
        const QPoint at = Find(text);
        QTest::mousePress(&ui->window(), Qt::LeftButton, {}, at);
        if (milliseconds)
            QTest::qWait(milliseconds);
        QTest::mouseRelease(&ui->window(), Qt::LeftButton, {}, at);
    }

    // Until nothing keeps off a double tap any more.
    void WaitForGuards() const {
        ui->window().grabWindow();
        EXPECT_TRUE(QTest::qWaitFor([&] {
            return std::ranges::none_of(Items("QQuickMouseArea"),
                                        [](const auto& item) { return item->property("lasts").isValid(); });
        }));
    }

    // Builds a ship on her page, reads what her unveiling says, and taps it away.
    void Construct(int ship, const QString& says) {
        game.navigationManager.Open("Ship" + std::to_string(ship) + "MainPage");
        Play(0);
        QTest::qWait(500);
        Click("CONSTRUCT");
        QTest::qWait(1300); // while she takes shape
        QTest::mouseClick(&ui->window(), Qt::LeftButton, {}, Find(says));
    }

    // Pictures to look at lie beside the test.
    void Photograph(const QString& name) {
        EXPECT_TRUE(
            ui->window().grabWindow().save(QString("%1-%2x%3.png").arg(name).arg(ui->window().width()).arg(ui->window().height())));
    }

    static QPoint Centre(const QQuickItem& item) { return item.mapToScene({item.width() / 2, item.height() / 2}).toPoint(); }

    // What of an item is not cut away by those around it.
    static QRectF InSight(const QQuickItem& item) {
        QRectF area = item.mapRectToScene({{}, item.size()});
        for (const QQuickItem* around = item.parentItem(); around; around = around->parentItem())
            if (around->clip() || !around->parentItem())
                area &= around->mapRectToScene({{}, around->size()});
        return area;
    }

    Game game;
    std::optional<Ui> ui;

private:
    void Collect(const QQuickItem& item, const char* type, std::vector<QPointer<QQuickItem>>& found) const {
        for (QQuickItem* child : item.childItems())
            if (child->isVisible()) {
                if (child->inherits(type))
                    found.push_back(child);
                Collect(*child, type, found);
            }
    }
};
