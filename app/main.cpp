#include "Game.h"
#include "Machine.h"
#include "Sounds.h"
#include "Ui.h"
#include "platform/DataFolder.h"

#include <QDir>
#include <QGuiApplication>
#include <QStandardPaths>

#include <csignal>

namespace {

// A graphics card that we may use shows as a render node. Without one, the software renderer is faster than emulated OpenGL.
bool HasGraphicsCard() {
    const QFileInfoList nodes = QDir("/dev/dri").entryInfoList({"renderD*"}, QDir::System);
    return std::any_of(nodes.begin(), nodes.end(), [](const QFileInfo& node) { return node.isWritable(); });
}

void ChooseRenderer() {
    const bool chosen = qEnvironmentVariableIsSet("QT_QUICK_BACKEND") || qEnvironmentVariableIsSet("QSG_RHI_BACKEND");
    if (!chosen && !HasGraphicsCard())
        QQuickWindow::setGraphicsApi(QSGRendererInterface::Software);
}

std::filesystem::path DataPath() {
    const QString standard = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
    return qEnvironmentVariable("QUORBS_DATA", standard).toStdString();
}

volatile std::sig_atomic_t endAsked = 0;

}

int main(int argc, char** argv) {
    QGuiApplication app(argc, argv);
    app.setApplicationName("Quorbs");
    ChooseRenderer();

    DataFolder files(DataPath());
    Game game(ThisMachine(files));
    game.Start();
    WatchNetwork(game);
    Ui ui(game);
    Sounds sounds(ui);

    for (const int signal : {SIGINT, SIGTERM})
        std::signal(signal, [](int) { endAsked = 1; });
    QObject::connect(&ui, &Ui::refreshed, [] {
        if (endAsked)
            QGuiApplication::quit();
    });

    const int result = app.exec();
    game.Close();
    return result;
}
