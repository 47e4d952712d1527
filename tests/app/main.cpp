#include "PageTime.h"

#include <QDir>
#include <QGuiApplication>
#include <QThreadPool>

#include <gtest/gtest.h>

// For the leak check: Qt keeps the textures of the last window until the program ends.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libQt6";
}

// The tests need neither display nor graphics card, and any warning of Qt or of a page fails the test that caused it.
int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    qputenv("QT_QPA_UPDATE_IDLE_TIME", "1000000000"); // the tests say when a picture is drawn
    QGuiApplication app(argc, argv);
    QDir::setCurrent(app.applicationDirPath()); // for the pictures
    const PageTime pageTime;
    QThreadPool::globalInstance()->setMaxThreadCount(1); // each part of the tests keeps one core busy
    qInstallMessageHandler([](QtMsgType type, const QMessageLogContext&, const QString& text) {
        if (type != QtDebugMsg && type != QtInfoMsg)
            ADD_FAILURE() << text.toStdString();
    });
    return RUN_ALL_TESTS();
}
