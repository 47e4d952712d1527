#include "Ui.h"

#include "Art.h"
#include "Game.h"

void qml_register_types_Quorbs();

Ui::Ui(Game& game) : game(game), engine(this) {
    qml_register_types_Quorbs();
    engine.addImportPath("qrc:/");
    engine.addImageProvider("art", new Art);
    engine.load(QUrl("qrc:/Quorbs/Main.qml"));

    timer.setTimerType(Qt::PreciseTimer);
    connect(&timer, &QTimer::timeout, this, [this] { frame(sinceFrame.nsecsElapsed() * 1e-9); });
    keepPace();
    sinceFrame.start();
    timer.start();
}

Ui* Ui::create(QQmlEngine* engine, QJSEngine*) {
    auto* ui = static_cast<Ui*>(engine->parent());
    QJSEngine::setObjectOwnership(ui, QJSEngine::CppOwnership);
    return ui;
}

QQuickWindow& Ui::window() const {
    return *static_cast<QQuickWindow*>(engine.rootObjects().at(0));
}

void Ui::frame(double seconds) {
    sinceFrame.start();
    game.Frame(seconds);
    refresh();
    keepPace();
}

void Ui::tap(const QString& name) {
    if (!knows(name))
        return;
    game.Tap(name.toStdString());
    refresh();
}

void Ui::press(const QString& tap, const QString& hold) {
    if (knows(tap) && (hold.isEmpty() || knows(hold)))
        game.buttonWithHold.Press(tap.toStdString(), hold.toStdString());
}

void Ui::leave(const QString& tap) {
    game.buttonWithHold.Leave(tap.toStdString());
}

void Ui::release(const QString& tap) {
    game.buttonWithHold.Release(tap.toStdString());
    refresh();
}

bool Ui::knows(const QString& tap) const {
    if (game.taps.Find(tap.toStdString()))
        return true;
    qWarning() << "nothing can be tapped by the name" << tap;
    return false;
}

void Ui::refresh() {
    for (const Event& event : game.events.Take())
        emit happened(event.kind, QString::fromStdString(event.name));
    emit refreshed();
}

void Ui::keepPace() {
    const int perSecond[] = {60, 30, 60, 120};
    const int setting = game.state.FPSSetting;
    const int interval = 1000 / perSecond[setting >= 0 && setting <= 3 ? setting : 0];
    if (timer.interval() != interval)
        timer.setInterval(interval);
}
