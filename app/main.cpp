#include "Game.h"
#include "Ui.h"
#include "platform/DataFolder.h"

#include <QDateTime>
#include <QDir>
#include <QGuiApplication>
#include <QStandardPaths>

#include <csignal>
#include <cstdio>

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

DateTime LocalTime() {
    const QDateTime now = QDateTime::currentDateTime();
    return {QDate(1, 1, 1).daysTo(now.date()) * DateTime::day + now.time().msecsSinceStartOfDay() * (DateTime::second / 1000)};
}

volatile std::sig_atomic_t endAsked = 0;

}

int main(int argc, char** argv) {
    QGuiApplication app(argc, argv);
    app.setApplicationName("Quorbs");
    ChooseRenderer();

    DataFolder files(DataPath());
    Game game({files, LocalTime, [](const std::string& line) { std::fprintf(stderr, "%s\n", line.c_str()); }});
    game.Start();
    Ui ui(game);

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
