#pragma once

#include "TestGame.h"
#include "Ui.h"

#include <QPointer>
#include <QQuickItem>
#include <QTest>

#include <algorithm>
#include <map>

// On the glass, each for itself: the window hears of them as a touch screen tells it.
class Fingers {
public:
    explicit Fingers(QQuickWindow& window);
    void Press(int finger, QPoint at);
    void Move(int finger, QPoint to); // the window passes it on with the next picture
    void Lift(int finger);
    void Tap(int finger, QPoint at);
    void Swap(int finger, int next, QPoint at); // one lifts and the next one presses, told at once
    void Cancel();                              // the system wants them all for a gesture of its own
    bool IsDown(int finger) const { return down.contains(finger); }
    bool AreLifted() const { return down.empty(); }

private:
    QTest::QTouchEventSequence& Others(int finger);

    QQuickWindow& window;
    QTest::QTouchEventSequence sequence;
    std::map<int, QPoint> down;
};

// One run of the app on a test machine, with somebody who reads the screen and touches it.
class Player {
public:
    enum Experience { New, KnowsTheWay }; // who knows it sees no introduction, no notice and no tutorial

    explicit Player(TestMachine& machine, Experience experience = KnowsTheWay);
    ~Player();

    // Opens the window; what is prepared in the state before this stands there from the first frame on.
    void Look(QSize size = {412, 892});

    // Time passes for the game, for its pages and for the finger.
    void Play(double seconds);
    void Skip(double seconds); // the game alone goes on, and its pages stand still
    // Tells whether it has come true.
    bool PlayUntil(const std::function<bool()>& isTrue, double longest = 5);
    void PlayUntilNothingGuards(); // against a double tap
    void Draw() const;             // and what has just opened takes its place

    // What the core shows under a name.
    QString Text(const std::string& reading) const { return QString::fromStdString(InWords(game.Read(reading))); }

    // The items on show that are of a QML type, from top to bottom.
    std::vector<QPointer<QQuickItem>> Items(const char* type) const { return Items({type}); }
    std::vector<QPointer<QQuickItem>> Items(std::initializer_list<const char*> types) const;
    std::vector<QPointer<QQuickItem>> Touchable() const { return Items({"TouchArea", "QQuickMouseArea"}); }
    QStringList Texts() const;
    // The item that shows a text, in sight and not under a sheet or panel; of several the topmost.
    QQuickItem* Showing(const QString& text) const;
    QPoint Find(const QString& text);
    // A property of the nearest control around a text that has it.
    QVariant Around(const QString& text, const char* property) const;
    // Whether a figure jumps and lights up just now.
    bool Answers(const QString& text) const;
    const QQuickItem& Named(const QString& name) const;

    // Turns the wheel by so many notches, down if they are negative. False when nothing has moved.
    bool Wheel(int notches);
    void Drag(QPoint from, QPoint to);
    void Key(Qt::Key key);
    void Hold(const QString& text, double seconds);
    void Click(const QString& text);

    // Builds a ship on her page, reads what her unveiling says, and taps it away.
    void Construct(int ship, const QString& says);

    // Pictures to look at lie beside the test.
    void Photograph(const QString& name);

    static QPoint Centre(const QQuickItem& item);
    // What of an item is not cut away by those around it.
    static QRectF InSight(const QQuickItem& item);

    Game game;
    std::optional<Ui> ui;
    std::optional<Fingers> fingers;

private:
    void Step(double seconds);
};

// A test that plays on the pages.
class PlayTest : public testing::Test {
protected:
    // Opens a place, which then takes taps.
    void LookAt(const std::string& place) {
        player.Look({360, 640});
        game.navigationManager.Open(place);
        Settle();
    }
    void Settle() {
        player.Play(0);
        player.PlayUntilNothingGuards();
    }

    TestMachine machine;
    Player player{machine};
    Game& game = player.game;
    MasterManager& MM = game.state;
};
