#pragma once

#include <QElapsedTimer>
#include <QQmlApplicationEngine>
#include <QQuickWindow>
#include <QTimer>

class Game;
struct Event;

// The player's hands and eyes: opens the window on a started game, moves the game by frames and passes on taps and events.
// After each frame and each tap all readings on show are refreshed, so an answer never waits for the next frame.
class Ui : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool byItself MEMBER byItself)
    Q_PROPERTY(double now MEMBER now)

public:
    explicit Ui(Game& game);
    static Ui* create(QQmlEngine* engine, QJSEngine*);
    static void open(QQmlApplicationEngine& engine, const QString& window); // one of the game's

    QQuickWindow& window() const;
    void frame(double seconds);
    void run(); // from now on by the clock

    // What a tap buys: the names of its readings and of the tap for a held button. All are empty when it is not for sale.
    Q_INVOKABLE QVariantMap offer(const QString& tap) const;

    // Operations of the core by their names; the last three are for buttons that can be held.
    Q_INVOKABLE void tap(const QString& name);
    Q_INVOKABLE void type(const QString& name, const QString& text);
    Q_INVOKABLE void press(const QString& tap, const QString& hold);
    Q_INVOKABLE void leave(const QString& tap);
    Q_INVOKABLE void release(const QString& tap);

    Game& game;

    // Why the readings are refreshed. Time changes only those in sight. What a tap or automation has changed out of sight is read
    // too, as it lights up once it comes into sight, or doesn't.
    enum Cause { Time, Tap, Automation } cause = Time;
    bool byItself = false; // what changes now, with no tap that it would answer: nothing lights up

signals:
    // Events of the core
    void sound(const QString& name);
    void popUp(const QString& name, const QString& text, double seconds);
    void notice(const QString& name, const QString& text, double seconds);
    void moment(const QString& name);

    void refreshed();

private:
    bool eventFilter(QObject* window, QEvent* event) override;
    bool knows(const QString& tap) const;
    void followApp(Qt::ApplicationState state);
    void pass(const Event& event);
    void refresh(Cause by);
    void keepPace();

    double now = 0; // in seconds, for what moves on the pages without an end
    QTimer timer;
    QElapsedTimer sinceFrame;
    QQmlApplicationEngine engine;
};
