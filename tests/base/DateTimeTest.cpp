/*
 * Pins down which texts DateTime::Parse reads as a time and which give no result.
 */
#include "base/DateTime.h"

#include <gtest/gtest.h>

TEST(DateTime, ReadsWhatTheTimeServiceSays) {
    // Fractions and zones are accepted but not applied: "+01:00" still reads 07:05:03.
    for (const char* text : {"2024-03-09 07:05:03", " 2024-03-09T07:05:03.25Z\n", "2024-03-09 07:05:03 +01:00"}) {
        const auto time = DateTime::Parse(text);
        ASSERT_TRUE(time) << text;
        EXPECT_EQ(time->DateText() + " " + time->TimeText(), "2024-03-09 07:05:03");
    }
    for (const char* text : {"", "<html>2024-03-09 07:05:03</html>", "2024-03-09", "2024-13-09 07:05:03", "2023-02-29 07:05:03",
                             "2024-03-09 27:05:03", "2024-03-09 07:05:03 or so", "0000-01-01 00:00:00"})
        EXPECT_FALSE(DateTime::Parse(text)) << text;
}
