/*
 * Checks a number type that behaves as a double while the value fits and as a mantissa with a
 * power of ten beyond that. In the ordinary range results must equal those of double exactly;
 * outside it they are compared with known parts, or within a tolerance where a power loses digits.
 * Random tests draw from a generator with a fixed seed. The last test feeds in extreme values and
 * requires a normal, finite and ordered number from each operation.
 */
#include "base/BigDouble.h"

#include <gtest/gtest.h>

#include <cfloat>
#include <limits>
#include <random>
#include <vector>

namespace {

constexpr std::int64_t largestExponent = std::numeric_limits<std::int64_t>::max();
constexpr double infinity = std::numeric_limits<double>::infinity();
constexpr double nan = std::numeric_limits<double>::quiet_NaN();

BigDouble Big(double mantissa, std::int64_t exponent) {
    return BigDouble::FromParts(mantissa, exponent);
}

// Equal but for the last digits of the mantissa.
void ExpectNear(BigDouble expected, BigDouble actual, double tolerance = 1e-15) {
    const double ratio = (actual / expected).ToDouble();
    EXPECT_NEAR(ratio, 1, tolerance) << "expected " << expected << ", got " << actual;
}

class Randoms {
public:
    double Between(double low, double high) { return std::uniform_real_distribution(low, high)(engine); }
    // Draws the power evenly and not the number, so that small and large sizes are equally likely,
    // with either sign. Double(149) lies between 1e-149 and 1e149 in size.
    double Double(double largestPower) { return std::copysign(std::pow(10, Between(-largestPower, largestPower)), Between(-1, 1)); }

private:
    // The fixed seed repeats the same numbers on the next run, so a failure can be reproduced.
    std::mt19937_64 engine{7};
};

TEST(BigDouble, IsADoubleWhileItFits) {
    static_assert(sizeof(BigDouble) == 16);
    // Keeps the result of a comparison from slipping into arithmetic as 0 or 1.
    static_assert(!std::is_convertible_v<bool, BigDouble>);
    constexpr BigDouble five = 5;
    EXPECT_EQ(five, 5.0f);
    EXPECT_EQ(BigDouble(), 0);

    Randoms randoms;
    for (int i = 0; i < 100'000; ++i) {
        // Sizes up to 1e149 keep products and quotients within 1e298 and 1e-298, and so do the
        // powers up to 2 below. Every other b lies within a tenth of a, for differences that
        // nearly cancel and comparisons that are close.
        const double a = randoms.Double(149), b = i % 2 ? randoms.Double(149) : a * randoms.Between(0.9, 1.1);
        const BigDouble x = a, y = b;
        ASSERT_EQ((x + y).ToDouble(), a + b);
        ASSERT_EQ((x - b).ToDouble(), a - b);
        ASSERT_EQ((x * y).ToDouble(), a * b);
        ASSERT_EQ((a / y).ToDouble(), a / b);
        const double exponent = randoms.Between(-2, 2);
        ASSERT_EQ(Pow(std::abs(a), exponent).ToDouble(), std::pow(std::abs(a), exponent));
        ASSERT_EQ(x <=> y, a <=> b);
        ASSERT_EQ(x == y, a == b);
    }
}

TEST(BigDouble, CalculatesBeyondTheDoubleRange) {
    // Results have to be carried into normal form: 5 * -4 = -20 becomes -2 with one more power of
    // ten, so the exponent is 1e15 - 1e9 + 1. A summand too small to reach the last digit is
    // dropped, as in 3e400 + 5.
    const struct {
        BigDouble actual, expected;
    } cases[] = {
        {BigDouble(2e200) * 3e200, Big(6, 400)},
        {BigDouble(-2e-200) * 3e-200, Big(-6, -400)},
        {BigDouble(2e200) / 4e-200, Big(5, 399)},
        {Big(5, 1'000'000'000'000'000) * Big(-4, -1'000'000'000), Big(-2, 999'999'000'000'001)},
        {Big(5, -1'000'000'000) / Big(4, 1'000'000'000'000'000), Big(1.25, -1'000'001'000'000'000)},
        {Big(9, 400) + Big(2, 400), Big(1.1, 401)},
        {Big(9, 400) - Big(2, 399), Big(8.8, 400)},
        {Big(1, 1'000'000'000) - Big(1, 1'000'000'000), 0},
        {Big(1.5, 301) + BigDouble(5e299), Big(1.55, 301)},
        {BigDouble(6e299) + 6e299, Big(1.2, 300)},
        {BigDouble(5) + Big(3, 400), Big(3, 400)},
        {BigDouble(-5) + Big(3, -400), -5},
        {BigDouble(0) + Big(3, -400), Big(3, -400)},
        {Big(3, 400) * 0, 0},
        // Back to ordinary doubles.
        {Big(3, 400) / Big(1, 401), 0.3},
        {BigDouble(1e200) * 1e200 / 1e200, 1e200},
        {Big(1.5, 300) - Big(1, 300), 5e299},
        {Big(7, 400) * Big(1, -400), 7},
    };
    for (const auto& [actual, expected] : cases)
        EXPECT_EQ(actual, expected);
}

TEST(BigDouble, OrdersAllSizes) {
    // clang-format off
    const std::vector<BigDouble> ascending = {
        -infinity, Big(-2, 1'000'000'000), Big(-1, 400), -1e299, -2, -1e-299, Big(-2, -400), Big(-1, -400), 0,
        Big(1, -1'000'000'000), Big(1, -400), Big(2, -400), 1e-299, 2, 3, 1e299, Big(1, 300), Big(1, 400), Big(2, 400),
        Big(1, 1'000'000'000'000'000), infinity};
    // The position in the list gives the expected order, and each pair is compared both ways
    // round. Among negative numbers the greater exponent must come first.
    for (std::size_t i = 0; i < ascending.size(); ++i)
        for (std::size_t j = 0; j < ascending.size(); ++j) {
            EXPECT_EQ(ascending[i] <=> ascending[j], i <=> j) << ascending[i] << " and " << ascending[j];
            EXPECT_EQ(ascending[i] == ascending[j], i == j);
        }
}
// clang-format on

// The expected digits come from arithmetic with 80 digits. A power loses as many as its power of ten has.
TEST(BigDouble, RaisesToPowers) {
    // Bases next to 1 need a logarithm that keeps the tiny difference: that of 1 + DBL_EPSILON is
    // about 9.64e-17, which times 1e19 gives the power 964. Taken as plain 1, the base would give
    // 1. Negative bases keep their sign under odd exponents and lose it under even ones.
    const struct {
        BigDouble base;
        double exponent;
        BigDouble expected;
        double tolerance = 1e-15;
    } cases[] = {
        {2, 2000, Big(1.148130695274254487, 602), 2e-13},
        {-2, 2001, Big(-2.296261390548508974, 602), 2e-13},
        {7, -400.25, Big(5.617065449901454954, -339), 2e-13},
        {2, 1e6, Big(9.900656229295897504, 301029), 1e-10},
        {3, -1e6, Big(5.562632099157128529, -477122), 1e-10},
        {1.07, 123456.5, Big(4.152883939692491921, 3627), 1e-12},
        {1.0000001, 1e10, Big(1.969973763133029188, 434), 1e-13},
        {0.9999999, 1e10, Big(5.075707777560537259, -435), 1e-13},
        {1.0000001, 1e15, Big(1.107158872646958114, 43429446), 2e-8},
        {1 + DBL_EPSILON, 1e19, Big(2.125526643811296079, 964), 1e-13},
        {Big(2.5, 500), 1e6, Big(1.020168800740050008, 500397940), 1e-10},
        {Big(2.5, 1'000'000), 1e9, Big(4.699348028404109812, 1'000'000'397'940'008), 1e-7},
        {Big(2.5, 500), 0.1, Big(1.095958226385224332, 50), 1e-14},
        {Big(-1, 500), 3, Big(-1, 1500)},
        {Big(-1, 500), 2, Big(1, 1000)},
    };
    for (const auto& [base, exponent, expected, tolerance] : cases)
        ExpectNear(expected, Pow(base, exponent), tolerance);

    EXPECT_EQ(Pow(10, 400), Big(1, 400));
    EXPECT_EQ(Pow(1e100, 4), Big(1, 400));
    EXPECT_EQ(Pow(1, 1e300), 1);
    EXPECT_EQ(Pow(Big(3, 400), 0), 1);
    EXPECT_EQ(Pow(0, 0), 1);
    EXPECT_EQ(Pow(0, 0.5), 0);
    // A negative base has no real root, so the result is 0 where std::pow would give nan.
    EXPECT_EQ(Pow(-2, 0.5), 0);
    EXPECT_EQ(Pow(Big(-3, 400), 0.5), 0);
    EXPECT_EQ(Pow(Big(3, 400), infinity), infinity);
    EXPECT_EQ(Pow(2, -infinity), 0);
}

// Against long double, which has three digits more.
TEST(BigDouble, PowersHaveTheRightLogarithm) {
    Randoms randoms;
    for (int i = 0; i < 100'000; ++i) {
        // The distance from 1 runs from 1e-11 to 0.1.
        const double nearOne = 1 + randoms.Double(5) * 1e-6, mantissa = randoms.Between(1, 10);
        const auto tens = static_cast<std::int64_t>(std::copysign(300 + std::abs(randoms.Double(12)), randoms.Between(-1, 1)));
        // The rounds take turns: any ordinary size, then a huge or tiny base made from parts, then
        // one near 1.
        const double ordinary = i % 3 ? nearOne : std::abs(randoms.Double(299));
        const bool huge = i % 3 == 1;
        const BigDouble base = huge ? Big(mantissa, tens) : ordinary;
        const long double ofBase = huge ? std::log10(static_cast<long double>(mantissa)) + tens : log10l(ordinary);
        const auto exponent = static_cast<double>(randoms.Double(7) * 1e8 / ofBase); // for results up to 1e(1e15)

        const auto result = Pow(base, exponent).ToParts();
        const long double logarithm = std::log10(result.mantissa) + result.exponent;
        // Multiplies again with the rounded exponent that Pow was given, so that its rounding does
        // not count as an error. Logarithms are compared because the results themselves do not fit
        // a double.
        ASSERT_NEAR(static_cast<double>(logarithm / (exponent * ofBase) - 1), 0, 1e-15) << base << " ^ " << exponent;
    }
}

TEST(BigDouble, PowersOfTenStayExact) {
    // Crosses the borders of the ordinary range on both sides, near 1e-300 and 1e300.
    for (int tens = -400; tens <= 400; ++tens) {
        ASSERT_EQ(Big(1, tens) * Big(1, 1000), Big(1, tens + 1000));
        // The product of the powers can reach 400 * 1'000'000'007, too much for an int of 32 bits,
        // hence the cast to 64 bits.
        for (const int exponent : {-1000, 500, 1'000'000'007})
            ASSERT_EQ(Pow(Big(1, tens), exponent), Big(1, std::int64_t{tens} * exponent)) << tens << " " << exponent;
    }
    EXPECT_EQ(Pow(Big(1, 500), 0.5), 1e250);
}

TEST(BigDouble, PartsKeepEveryDigit) {
    const struct {
        BigDouble number;
        double mantissa;
        std::int64_t exponent;
    } cases[] = {{0, 0, 0}, {1234, 1.234, 3}, {-0.05, -5, -2}, {1e300, 1, 300}, {DBL_MAX, DBL_MAX / 1e308, 308}};
    for (const auto& [number, mantissa, exponent] : cases) {
        EXPECT_EQ(static_cast<double>(number.ToParts().mantissa), mantissa);
        EXPECT_EQ(number.ToParts().exponent, exponent);
        EXPECT_EQ(BigDouble::FromParts(mantissa, exponent), number);
    }
    // FromParts also takes a mantissa outside 1 to 10 and shifts it into place: 1234 with -1 is
    // 123.4.
    EXPECT_EQ(Big(1234, -1), 123.4);
    EXPECT_EQ(Big(0.5, 401), Big(5, 400));
    EXPECT_EQ(Big(1.1, 15), 1.1e15);

    Randoms randoms;
    for (int i = 0; i < 300'000; ++i) {
        BigDouble number = randoms.Double(300);
        // Every third number gets an exponent up to 9e18, just below what 64 bits can hold.
        if (i % 3 == 0)
            number = Big(randoms.Between(1, 10), static_cast<std::int64_t>(randoms.Between(-9e18, 9e18)));
        const auto [mantissa, exponent] = number.ToParts();
        // The generator never yields 0, the one number whose mantissa lies outside this range.
        ASSERT_TRUE(std::abs(mantissa) >= 1 && std::abs(mantissa) < 10);
        ASSERT_EQ(BigDouble::FromParts(mantissa, exponent), number) << mantissa << " " << exponent;
    }
}

TEST(BigDouble, PrintsItself) {
    // clang-format off
    const struct {
        BigDouble number;
        const char* text;
    } cases[] = {
        {0, "0"}, {-BigDouble(0), "0"}, {5, "5"}, {-0.05, "-0.05"}, {123456789, "123456789"},
        {1e20, "100000000000000000000"}, {1e21, "1.00e21"}, {0.000001, "0.000001"}, {1.234e-12, "1.23e-12"},
        {1e36, "1.00e36"}, {-2.5e100, "-2.50e100"}, {9.996e40, "10.00e40"}, {Big(1, 400), "1.00e400"},
        {-1e37f, "-1.00e37"}, {Big(9.999999999999998, 112), "1.00e113"},
        {Big(4.567, -1'000'000'000), "4.57e-1000000000"}, {Big(1.5, 1'000'000'000'000'000), "1.50e1000000000000000"},
    };
    // clang-format on
    for (const auto& [number, text] : cases)
        EXPECT_EQ(number.ToString(), text);
}

TEST(BigDouble, RoundsAndTakesLogarithms) {
    const struct {
        // Cuts towards zero, so -2.7 gives -2. At 1.5e400 no digits are left behind the point, and
        // the number stays as it is.
        BigDouble number, truncated;
    } cases[] = {{2.7, 2}, {-2.7, -2}, {-3, -3}, {1e17, 1e17}, {Big(1.5, 400), Big(1.5, 400)}, {Big(-1, -400), 0}};
    for (const auto& [number, truncated] : cases)
        EXPECT_EQ(Truncate(number), truncated);
    EXPECT_EQ(Log10(1000), 3);
    EXPECT_EQ(Log10(Big(1, -1'000'000'000)), -1e9);
    EXPECT_DOUBLE_EQ(Log10(Big(2, 400)), 400 + std::log10(2));
    // The lowest finite double stands in for minus infinity, so callers can go on calculating with
    // it.
    EXPECT_EQ(Log10(0), -DBL_MAX);
}

TEST(BigDouble, StaysFinite) {
    EXPECT_EQ(BigDouble(nan), 0);
    EXPECT_EQ(BigDouble(infinity), Big(infinity, 0));
    // A number too large for a double is held at the greatest finite one, and one too small
    // becomes 0.
    EXPECT_EQ(BigDouble(infinity).ToDouble(), DBL_MAX);
    EXPECT_EQ(BigDouble(-infinity).ToDouble(), -DBL_MAX);
    EXPECT_EQ(Big(1, -400).ToDouble(), 0);
    // Division by zero gives infinity with the sign of the dividend, but 0 / 0 gives 0.
    EXPECT_EQ(BigDouble(-3) / 0, -infinity);
    EXPECT_EQ(BigDouble(0) / 0, 0);
    // The mantissa would push the exponent past 64 bits. It must end at infinity or 0 and not wrap
    // round to the other side.
    EXPECT_EQ(Big(1e308, largestExponent), infinity);
    EXPECT_EQ(Big(1e-308, -largestExponent), 0);
    EXPECT_EQ(Big(nan, 5), 0);

    // clang-format off
    const BigDouble nasty[] = {
        0, 1, -1, 0.1, 10, nan, infinity, -infinity, DBL_MAX, -DBL_MAX, DBL_MIN, DBL_TRUE_MIN, -DBL_TRUE_MIN, 1e300,
        1e-300, std::nextafter(1e300, 0), std::nextafter(1e-300, 0), std::nextafter(1, 0), 1 + DBL_EPSILON, 1e15 + 0.5,
        Big(9.999999999999999, 299), Big(9.999999999999999, -301), Big(1, largestExponent), Big(1, -largestExponent),
        Big(-9.999999999999999, std::numeric_limits<std::int64_t>::min()), Big(5, 1'000'000'000),
        Big(5, -1'000'000'000)};
    for (const BigDouble a : nasty)
        for (const BigDouble b : nasty)
            for (const BigDouble result : {a + b, a - b, a * b, a / b, Pow(a, b.ToDouble()), -a, Truncate(a)}) {
                // The rule that each result must keep: a mantissa from 1 to below 10 in size, or
                // zero in both parts. Comparison relies on it, since two spellings of one number
                // would not be equal.
                const auto [mantissa, exponent] = result.ToParts();
                const bool normal = std::abs(mantissa) >= 1 && std::abs(mantissa) < 10;
                EXPECT_TRUE(normal || (mantissa == 0 && exponent == 0)) << a << " and " << b << " gave " << result;
                EXPECT_EQ(BigDouble::FromParts(mantissa, exponent), result);
                EXPECT_TRUE(std::isfinite(result.ToDouble()) && std::isfinite(Log10(result)));
                // A nan would fail both comparisons.
                EXPECT_TRUE(-infinity <= result && result <= infinity);
            }
}
// clang-format on

} // namespace
