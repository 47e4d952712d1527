#pragma once

#include <QAnimationDriver>
#include <QVariantAnimation>

// What moves on the pages by itself, QML's timers included, moves in a test only while the test lets time pass.
class PageTime : public QAnimationDriver {
public:
    PageTime(); // before the first window opens
    static void Pass(double seconds);
    qint64 elapsed() const override;

private:
    double time = 0;
    QVariantAnimation endless; // while there are only timers, Qt would go by the clock on the wall
};
