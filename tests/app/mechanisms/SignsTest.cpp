#include "art/shared/Signs.h"
#include "mechanisms/Targets.h"

#include <gtest/gtest.h>

TEST(Signs, EveryGoalHasItsPicture) {
    for (int goal = 0; goal < static_cast<int>(Goal::goalCount); ++goal) {
        const std::string sign = SignOf(static_cast<Goal>(goal));
        QImage image(24, 24, QImage::Format_ARGB32_Premultiplied);
        QPainter painter(&image);
        EXPECT_TRUE(PaintSign(painter, image.size(), QString::fromStdString(sign), Qt::white)) << sign;
    }
}
