#include "base/BigDouble.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <limits>
#include <ostream>

namespace {

// to_chars, unlike printf, writes a point in every locale.
template <typename... Format>
std::string ToText(Format... format) {
    char text[64];
    return {text, std::to_chars(text, std::end(text), format...).ptr};
}

struct Decimal {
    std::string mantissa;
    int exponent;
};

// The shortest text that stands for exactly this number, cut at the exponent.
template <typename Real>
Decimal ToDecimal(Real number) {
    const std::string text = ToText(number, std::chars_format::scientific);
    const auto cut = text.find('e');
    return {text.substr(0, cut), std::stoi(text.substr(cut + 1))};
}

template <typename Real>
Real FromDecimal(const std::string& mantissa, int exponent) {
    const std::string text = mantissa + 'e' + std::to_string(exponent);
    Real number = 0;
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

template <typename Exponent>
bool IsOrdinaryExponent(Exponent exponent) {
    return exponent >= -300 && exponent < 300;
}

double PowerOfTen(int exponent) {
    constexpr int range = std::numeric_limits<double>::max_exponent10;
    static const auto powers = [] {
        std::array<double, 2 * range + 1> all;
        for (int i = -range; i <= range; ++i)
            all[i + range] = FromDecimal<double>("1", i);
        return all;
    }();
    return powers[exponent + range];
}

} // namespace

BigDouble BigDouble::Largest(double sign) {
    return {std::copysign(std::nextafter(10.0, 0.0), sign), std::numeric_limits<std::int64_t>::max()};
}

BigDouble::Parts BigDouble::ToParts() const {
    const Decimal decimal = ToDecimal(value);
    Parts parts{FromDecimal<long double>(decimal.mantissa, 0), decimal.exponent + exponent};
    // FromParts reads a mantissa that happens to be a double as that double's text; its neighbour is read in full.
    if (FromParts(parts.mantissa, parts.exponent) != *this)
        parts.mantissa = std::nextafter(parts.mantissa, 0.0L);
    return parts;
}

BigDouble BigDouble::FromParts(long double mantissa, std::int64_t exponent) {
    const auto asDouble = static_cast<double>(mantissa);
    // NaN becomes 0, an infinity the largest value of its sign.
    if (mantissa == 0 || std::isnan(mantissa))
        return 0;
    if (std::isinf(mantissa))
        return Largest(asDouble);

    const Decimal decimal = mantissa == asDouble ? ToDecimal(asDouble) : ToDecimal(mantissa);
    const WideExponent sum = WideExponent{exponent} + decimal.exponent;
    if (IsOrdinaryExponent(sum))
        return FromDecimal<double>(decimal.mantissa, static_cast<int>(sum));
    return FromScaled(FromDecimal<double>(decimal.mantissa, 0), sum);
}

BigDouble BigDouble::FromScaled(double mantissa, WideExponent exponent) {
    if (mantissa == 0)
        return 0;
    for (; std::abs(mantissa) >= 10; ++exponent)
        mantissa /= 10;
    for (; std::abs(mantissa) < 1; --exponent)
        mantissa *= 10;

    const auto fitting = static_cast<std::int64_t>(exponent);
    if (fitting != exponent)
        return exponent > 0 ? Largest(mantissa) : 0;
    return IsOrdinaryExponent(fitting) ? FromParts(mantissa, fitting) : BigDouble(mantissa, fitting);
}

BigDouble::Scaled BigDouble::Scale() const {
    // A number near 1 stays as it is: that saves most factors a logarithm, and Pow needs all of the digits.
    const double magnitude = std::abs(value);
    if (magnitude >= 0.1 && magnitude < 10)
        return {value, exponent};
    const int power = static_cast<int>(std::floor(std::log10(magnitude)));
    return {value / PowerOfTen(power), power};
}

BigDouble BigDouble::AddScaled(BigDouble a, BigDouble b) {
    if (a.value == 0 || b.value == 0)
        return a.value == 0 ? b : a;
    Scaled large = a.Scale(), small = b.Scale();
    if (large.exponent < small.exponent) {
        std::swap(a, b);
        std::swap(large, small);
    }
    const WideExponent distance = WideExponent{large.exponent} - small.exponent;
    if (distance > 18)
        return a;
    return FromScaled(large.mantissa + small.mantissa / PowerOfTen(static_cast<int>(distance)), large.exponent);
}

BigDouble BigDouble::MultiplyScaled(BigDouble a, BigDouble b) {
    if (a.value == 0 || b.value == 0)
        return 0;
    const Scaled left = a.Scale(), right = b.Scale();
    return FromScaled(left.mantissa * right.mantissa, WideExponent{left.exponent} + right.exponent);
}

BigDouble BigDouble::DivideScaled(BigDouble a, BigDouble b) {
    if (a.value == 0)
        return 0;
    if (b.value == 0)
        return Largest(a.value);
    const Scaled left = a.Scale(), right = b.Scale();
    return FromScaled(left.mantissa / right.mantissa, WideExponent{left.exponent} - right.exponent);
}

double BigDouble::ScaledToDouble() const {
    constexpr long double largest = std::numeric_limits<double>::max();
    const long double power = std::pow(10.0L, std::clamp<std::int64_t>(exponent, -400, 400));
    return static_cast<double>(std::clamp(value * power, -largest, largest));
}

std::string BigDouble::ToString() const {
    const Decimal decimal = ToDecimal(value);
    const std::int64_t power = decimal.exponent + exponent;
    if (power >= -6 && power <= 20)
        return ToText(value, std::chars_format::fixed);
    const auto mantissa = FromDecimal<double>(decimal.mantissa, 0);
    return ToText(mantissa, std::chars_format::fixed, 2) + 'e' + std::to_string(power);
}

BigDouble Pow(BigDouble base, double exponent) {
    exponent = BigDouble(exponent).ToDouble();
    if (base.exponent == 0) {
        const double power = std::pow(base.value, exponent);
        if (base.value == 0 || std::isnan(power) || std::isnormal(power))
            return power;
    }
    const double remainder = std::abs(std::fmod(exponent, 2));
    if (base.value < 0 && remainder != 0 && remainder != 1)
        return 0;

    // The logarithm in two parts, whose fractions keep their digits although the whole becomes large.
    const auto [mantissa, tens] = base.Scale();
    const long double ofTens = static_cast<long double>(exponent) * tens;
    const long double ofMantissa = exponent * std::log10(std::abs(static_cast<long double>(mantissa)));
    const long double whole = std::floor(ofTens) + std::floor(ofMantissa);
    const long double fraction = ofTens - std::floor(ofTens) + (ofMantissa - std::floor(ofMantissa));

    const auto power = static_cast<double>(std::pow(10.0L, fraction));
    const bool negative = base.value < 0 && remainder == 1;
    return BigDouble::FromScaled(negative ? -power : power, static_cast<BigDouble::WideExponent>(std::clamp(whole, -1e30L, 1e30L)));
}

double Log10(BigDouble number) {
    if (number <= 0)
        return std::numeric_limits<double>::lowest();
    return std::log10(number.value) + static_cast<double>(number.exponent);
}

namespace {

bool CanHaveFraction(BigDouble number) {
    return -1e16 < number && number < 1e16;
}

}

BigDouble Truncate(BigDouble number) {
    return CanHaveFraction(number) ? std::trunc(number.ToDouble()) : number;
}

BigDouble Round(BigDouble number) {
    return CanHaveFraction(number) ? std::nearbyint(number.ToDouble()) : number;
}

BigDouble Floor(BigDouble number) {
    const BigDouble whole = Truncate(number);
    return whole > number ? whole - 1 : whole;
}

std::ostream& operator<<(std::ostream& out, BigDouble number) {
    return out << number.ToString();
}
