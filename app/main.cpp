/*
 * Brings the game up, runs its event loop and shuts it down. Game is made only once the data
 * folder is claimed; a start that can't claim it shows a notice instead and ends with a failure
 * code. Game, Ui and Sounds are locals of main, each built on the one before, so they are
 * destroyed in the reverse order. SIGINT and SIGTERM reach the loop only through a flag, which is
 * looked at with each refresh of the Ui.
 */
#include "Game.h"
#include "Machine.h"
#include "Sounds.h"
#include "Ui.h"
#include "art/Art.h"
#include "platform/DataFolder.h"

#include <QDir>
#include <QGuiApplication>
#include <QStandardPaths>

#include <csignal>
#include <cstdio>

namespace {

// A graphics card that we may use shows as a render node. Without one, the software renderer is faster than emulated OpenGL.
bool HasGraphicsCard() {
    const QFileInfoList nodes = QDir("/dev/dri").entryInfoList({"renderD*"}, QDir::System);
    // A node that exists but is closed to this user doesn't count.
    return std::any_of(nodes.begin(), nodes.end(), [](const QFileInfo& node) { return node.isWritable(); });
}

// Qt takes this choice only before its first window, so main calls it ahead of both
// TellAlreadyRunning and Ui.
void ChooseRenderer() {
    const bool chosen = qEnvironmentVariableIsSet("QT_QUICK_BACKEND") || qEnvironmentVariableIsSet("QSG_RHI_BACKEND");
    if (!chosen && !HasGraphicsCard())
        QQuickWindow::setGraphicsApi(QSGRendererInterface::Software);
}

std::filesystem::path DataPath() {
    const QString standard = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
    return qEnvironmentVariable("QUORBS_DATA", standard).toStdString();
}

// Where no window can open, Qt would tell of its plugins and abort.
void TellWhatIsMissing(QtMsgType type, const QMessageLogContext&, const QString&) {
    if (type != QtFatalMsg)
        return;
    std::fputs("Quorbs needs a display: start it on a desktop, or set DISPLAY.\n", stderr);
    std::_Exit(EXIT_FAILURE);
}

// For desktops that don't know the game by its desktop entry.
QIcon PaintWindowIcon() {
    QIcon icon;
    for (const int width : {16, 24, 32, 48, 64, 128})
        icon.addPixmap(QPixmap::fromImage(Art::Paint("icon", {}, {width, width})));
    return icon;
}

int TellAlreadyRunning() {
    std::fprintf(stderr, "Quorbs is already running on %s\n", DataPath().c_str());
    QQmlApplicationEngine engine;
    Ui::open(engine, "AlreadyRunning");
    // If the window failed to load, there would be nothing to close and the loop would not end.
    if (!engine.rootObjects().isEmpty())
        QGuiApplication::exec();
    return EXIT_FAILURE;
}

volatile std::sig_atomic_t endAsked = 0;

}

int main(int argc, char** argv) {
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM"))
        qInstallMessageHandler(TellWhatIsMissing);
    QGuiApplication app(argc, argv);
    // From here on a fatal message has other causes than a missing display.
    qInstallMessageHandler(nullptr);
    app.setApplicationName("Quorbs");
    app.setDesktopFileName("quorbs");
    ChooseRenderer();

    DataFolder files(DataPath());
    if (!files.Claim())
        return TellAlreadyRunning();
    Game game(ThisMachine(files, (DataPath() / "service").string()));
    game.Start();
    WatchNetwork(game);
    Ui ui(game);
    Sounds sounds(ui);
    ui.run();

    // The first frame doesn't wait for it.
    const auto showIcon = [&ui] { ui.window().setIcon(PaintWindowIcon()); };
    QObject::connect(&ui.window(), &QQuickWindow::frameSwapped, &ui, showIcon, Qt::SingleShotConnection);

    for (const int signal : {SIGINT, SIGTERM})
        std::signal(signal, [](int) { endAsked = 1; });
    // Quitting isn't allowed inside a signal handler, so it waits for the next refresh.
    QObject::connect(&ui, &Ui::refreshed, [] {
        if (endAsked)
            QGuiApplication::quit();
    });

    const int result = app.exec();
    game.Close();
    return result;
}
