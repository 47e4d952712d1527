#pragma once

#include <cmath>
#include <compare>
#include <cstdint>
#include <iosfwd>
#include <string>
#include <type_traits>

// A number of any size, for everything that the game counts. From 1e-300 to 1e300 it is an ordinary double, so counts
// stay exact and a product costs one multiplication; beyond that it is a mantissa with a power of ten. It is always a
// finite number: what grows too large stays at the largest value, what gets too small becomes 0.
class BigDouble {
public:
    constexpr BigDouble() = default;

    template <typename Number>
        requires(std::is_arithmetic_v<Number> && !std::is_same_v<Number, bool>)
    constexpr BigDouble(Number number) {
        if (const auto converted = static_cast<double>(number); IsOrdinary(converted))
            value = converted;
        else if (converted != 0)
            *this = FromParts(converted, 0);
    }

    // For tables: a power of ten from 1e300 on, where literals end.
    static constexpr BigDouble Huge(std::int64_t exponent) { return {1, exponent}; }

    // The decimal form for files and scores: a mantissa from 1 to below 10 and its power of ten, cut from the shortest
    // text of the number. That can have more digits than a double from 1 to 10 can hold; hence the long double.
    struct Parts {
        long double mantissa;
        std::int64_t exponent;
    };
    Parts ToParts() const;
    static BigDouble FromParts(long double mantissa, std::int64_t exponent);

    // What is too large becomes the largest double.
    double ToDouble() const { return exponent == 0 ? value : ScaledToDouble(); }
    explicit operator double() const { return ToDouble(); }

    // "5", "0.05"; below 1e-6 and from 1e21 on "1.23e-12", "2.50e100".
    std::string ToString() const;
    // A power of ten that is missed by no more than single precision misses it is shown as that power: "1.00t", not "1000.00b".
    static constexpr double almost = 1 + 7e-8;

    BigDouble operator-() const { return {0 - value, exponent}; }

    friend BigDouble operator+(BigDouble a, BigDouble b) {
        return AreOrdinary(a, b) ? BigDouble(a.value + b.value) : AddScaled(a, b);
    }
    friend BigDouble operator-(BigDouble a, BigDouble b) { return a + -b; }
    friend BigDouble operator*(BigDouble a, BigDouble b) {
        const double product = a.value * b.value;
        return AreOrdinary(a, b) && IsOrdinary(product) ? BigDouble(product, 0) : MultiplyScaled(a, b);
    }
    // Division by 0 gives the largest value with the sign of the dividend, and 0 for 0 / 0.
    friend BigDouble operator/(BigDouble a, BigDouble b) {
        const double quotient = a.value / b.value;
        return AreOrdinary(a, b) && IsOrdinary(quotient) ? BigDouble(quotient, 0) : DivideScaled(a, b);
    }
    BigDouble& operator+=(BigDouble other) { return *this = *this + other; }
    BigDouble& operator-=(BigDouble other) { return *this = *this - other; }
    BigDouble& operator*=(BigDouble other) { return *this = *this * other; }
    BigDouble& operator/=(BigDouble other) { return *this = *this / other; }

    friend bool operator==(BigDouble a, BigDouble b) = default;
    friend std::partial_ordering operator<=>(BigDouble a, BigDouble b) {
        const bool sameSign = a.value * b.value > 0;
        if (a.exponent == b.exponent || !sameSign)
            return a.value <=> b.value;
        return a.value > 0 ? a.exponent <=> b.exponent : b.exponent <=> a.exponent;
    }

    friend BigDouble Pow(BigDouble base, double exponent);
    friend double Log10(BigDouble number);

private:
    constexpr BigDouble(double value, std::int64_t exponent) : value(value), exponent(exponent) {}

    static constexpr bool IsOrdinary(double number) {
        const double magnitude = std::abs(number);
        return magnitude >= 1e-300 && magnitude < 1e300;
    }
    static bool AreOrdinary(BigDouble a, BigDouble b) { return (a.exponent | b.exponent) == 0; }

    // A mantissa near 1 and its power of ten, also for an ordinary double.
    struct Scaled {
        double mantissa;
        std::int64_t exponent;
    };
    Scaled Scale() const;
    __extension__ typedef __int128 WideExponent;
    static BigDouble FromScaled(double mantissa, WideExponent exponent);
    static BigDouble Largest(double sign);

    static BigDouble AddScaled(BigDouble a, BigDouble b);
    static BigDouble MultiplyScaled(BigDouble a, BigDouble b);
    static BigDouble DivideScaled(BigDouble a, BigDouble b);
    double ScaledToDouble() const;

    double value = 0;          // the number itself, or its mantissa from 1 to below 10
    std::int64_t exponent = 0; // 0 for an ordinary double
};

// Where base and result are ordinary doubles it is std::pow; beyond them its logarithm is right to 15 digits, so 2^2000
// itself to 12. A negative base has only whole powers, others give 0.
BigDouble Pow(BigDouble base, double exponent);

// The lowest double for 0 and below.
double Log10(BigDouble number);

BigDouble Truncate(BigDouble number);
BigDouble Round(BigDouble number); // halves to even

// The whole part of a count, from 0 to the largest int.
int Saturated(BigDouble count);
std::int64_t WholeCount(BigDouble count); // the same up to 1e18

std::ostream& operator<<(std::ostream& out, BigDouble number);
