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

    // Where a text stands; of several the topmost.
    QPoint Find(const QString& text) const {
        ui->window().grabWindow(); // what has just opened takes its place when it is drawn
        for (const auto& item : Items("QQuickText"))
            if (item->property("text") == text)
                return Centre(*item);
        ADD_FAILURE() << "nowhere on the screen: " << text.toStdString();
        return {};
    }

    void Click(const QString& text, int milliseconds = 0) {
        const QPoint at = Find(text);
        QTest::mousePress(&ui->window(), Qt::LeftButton, {}, at);
        if (milliseconds)
            QTest::qWait(milliseconds);
        QTest::mouseRelease(&ui->window(), Qt::LeftButton, {}, at);
    }

    // Pictures to look at lie beside the test.
    void Photograph(const QString& name) {
        EXPECT_TRUE(
            ui->window().grabWindow().save(QString("%1-%2x%3.png").arg(name).arg(ui->window().width()).arg(ui->window().height())));
    }

    static QPoint Centre(const QQuickItem& item) { return item.mapToScene({item.width() / 2, item.height() / 2}).toPoint(); }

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
