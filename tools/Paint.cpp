// Paints a picture of the game into a file, without a display:
//
//   paint PICTURE WIDTH HEIGHT FILE      such as: paint banner 1280 480 pictures/banner.png

#include "art/Art.h"

#include <QDir>
#include <QGuiApplication>

#include <cstdio>

int main(int count, char** arguments) {
    if (count != 5) {
        std::fputs("usage: paint PICTURE WIDTH HEIGHT FILE\n", stderr);
        return 2;
    }
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qInstallMessageHandler([](auto...) {}); // it misses a desktop
    const QGuiApplication app(count, arguments);
    qInstallMessageHandler(nullptr);

    const QFileInfo file(arguments[4]);
    file.dir().mkpath(".");
    const QImage image = Art::Paint(arguments[1], {}, {std::atoi(arguments[2]), std::atoi(arguments[3])});
    if (!image.save(file.filePath())) {
        std::fprintf(stderr, "paint: can't write %s\n", arguments[4]);
        return 1;
    }
}
