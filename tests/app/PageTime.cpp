#include "PageTime.h"

#include <QTest>

namespace {

PageTime* installed;

}

PageTime::PageTime() {
    installed = this;
    install();
    endless.setLoopCount(-1);
    endless.start();
}

void PageTime::Pass(double seconds) {
    const qint64 before = installed->elapsed();
    installed->time += seconds;
    QTest::lastMouseTimestamp += static_cast<int>(installed->elapsed() - before);
    installed->advance();
}

qint64 PageTime::elapsed() const {
    return static_cast<qint64>(1000 * time);
}
