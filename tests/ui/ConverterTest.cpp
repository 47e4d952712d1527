/*
 * Pins the exact text that numbers turn into, from plain digits through letter suffixes to
 * exponents, both for doubles and for values past a double's range.
 */
#include "ui/Converter.h"

#include <gtest/gtest.h>

#include <limits>

// The form is chosen before rounding: 999.7 stays below the suffixes and rounds to 1,000, and
// 999999.5 keeps its k as 1000.00k. Negative values get no suffix, however large.
TEST(Converter, PrintsNumbersAsThePlayerReadsThem) {
    const struct {
        double value;
        const char *decimals, *whole;
    } cases[] = {
        {0, "0.00", "0"},
        {999, "999.00", "999"},
        {999.7, "999.70", "1,000"},
        {1000, "1.00k", "1.00k"},
        {999999.5, "1000.00k", "1000.00k"},
        {1e6, "1.00m", "1.00m"},
        {1e12f, "1.00t", "1.00t"}, // which is a hair less
        {1234567, "1.23m", "1.23m"},
        {4.5e15, "4.50qa", "4.50qa"},
        {9.99e35, "999.00d", "999.00d"},
        {1e36, "1.00e36", "1.00e36"},
        {9.996e40, "10.00e40", "10.00e40"},
        {1e308, "1.00e308", "1.00e308"},
        {-5000, "-5000.00", "-5,000"},
        {-1234567, "-1234567.00", "-1,234,567"},
        {-0.2, "-0.20", "0"},
    };
    for (const auto& [value, decimals, whole] : cases) {
        EXPECT_EQ(GetNumberIntoString(value, TwoDecimals), decimals);
        EXPECT_EQ(GetNumberIntoString(value, WholeNumber), whole);
    }
    // Only some text is asked for here; its wording is left open.
    EXPECT_NE(GetNumberIntoString(std::numeric_limits<double>::quiet_NaN(), WholeNumber), "");
    EXPECT_NE(GetNumberIntoString(std::numeric_limits<double>::infinity(), WholeNumber), "");
}

TEST(Converter, PrintsThreeDecimalsForFineSteps) {
    EXPECT_EQ(GetNumberIntoStringThreeDecimals(1234, WholeNumber), "1.234k");
    EXPECT_EQ(GetNumberIntoStringThreeDecimals(1e21, WholeNumber), "1000.000qu");
    // The requested style matters only below the suffixes: 1234 keeps three decimals even as a
    // whole number.
    EXPECT_EQ(GetNumberIntoStringThreeDecimals(500, TwoDecimals), "500.000");
    EXPECT_EQ(GetNumberIntoStringThreeDecimals(500, WholeNumber), "500");
}

TEST(Converter, PrintsWhatNoDoubleHolds) {
    // The largest double is about 1.8e308, so this value has to be built from its parts.
    EXPECT_EQ(Display(BigDouble::FromParts(1, 400), TwoDecimals), "1.00e400");
    EXPECT_EQ(Display(2.5e100, TwoDecimals), "2.50e100");
    EXPECT_EQ(Display(5e20, TwoDecimals), "500.00qu");
    EXPECT_EQ(Display(1500, WholeNumber), "1.50k");
}
