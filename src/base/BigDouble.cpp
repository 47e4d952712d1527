#include "base/BigDouble.h"

#include <algorithm>
#include <array>
#include <bit>
#include <charconv>
#include <limits>
#include <numbers>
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

// Of an ordinary double, without a logarithm: its power of two leaves two powers of ten to choose from.
int DecimalExponent(double magnitude) {
    const int twos = static_cast<int>(std::bit_cast<std::uint64_t>(magnitude) >> 52) - 1023;
    const int lower = twos * 78'913 >> 18; // times log10(2), rounded down
    return lower + (magnitude >= PowerOfTen(lower + 1));
}

} // namespace

BigDouble BigDouble::Largest(double sign) {
    return {std::copysign(std::nextafter(10.0, 0.0), sign), std::numeric_limits<std::int64_t>::max()};
}

BigDouble::Parts BigDouble::ToParts() const {
    const Decimal decimal = ToDecimal(value);
    Parts parts{FromDecimal<long double>(decimal.mantissa, 0), decimal.exponent + exponent};
    // FromParts reads a mantissa that is a double as that double's text, and its neighbour in full. A phone's long double is longer
    // than a PC's, which reads the same saves, so the step to the neighbour is that of the shorter one.
    constexpr long double step = 0x1p-60L;
    const auto asDouble = static_cast<double>(parts.mantissa);
    if (std::abs(parts.mantissa - asDouble) < step && FromParts(asDouble, parts.exponent) != *this)
        parts.mantissa = asDouble - std::copysign(step, parts.mantissa);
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
    // A number near 1 stays as it is: that saves most factors a division, and Pow needs all of the digits.
    const double magnitude = std::abs(value);
    if (magnitude >= 0.1 && magnitude < 10)
        return {value, exponent};
    const int power = DecimalExponent(magnitude);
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
    std::int64_t power = decimal.exponent + exponent;
    if (power >= -6 && power <= 20)
        return ToText(value, std::chars_format::fixed);
    auto mantissa = FromDecimal<double>(decimal.mantissa, 0);
    if (std::abs(mantissa) * almost >= 10 && power < std::numeric_limits<std::int64_t>::max()) {
        mantissa /= 10;
        ++power;
    }
    return ToText(mantissa, std::chars_format::fixed, 2) + 'e' + std::to_string(power);
}

BigDouble Pow(BigDouble base, double exponent) {
    exponent = BigDouble(exponent).ToDouble();
    if (base.exponent == 0) {
        const double power = std::pow(base.value, exponent);
        if (base.value == 0 || std::isnan(power) || std::isnormal(power))
            return power;
    }
    const double remainder = base.value < 0 ? std::abs(std::fmod(exponent, 2)) : 0;
    if (remainder != 0 && remainder != 1)
        return 0;
    const double sign = remainder == 1 ? -1 : 1;

    // The logarithm in two parts, so that powers of ten stay exact and a huge base costs no digits.
    const auto [mantissa, tens] = base.Scale();
    const double ofTens = exponent * static_cast<double>(tens), ofMantissa = exponent * std::log10(std::abs(mantissa));
    if (const double logarithm = ofTens + ofMantissa; std::abs(logarithm) >= 0x1p63)
        return logarithm > 0 ? BigDouble::Largest(sign) : 0;

    const double whole = std::floor(ofTens) + std::floor(ofMantissa);
    const double fraction = (ofTens - std::floor(ofTens)) + (ofMantissa - std::floor(ofMantissa));
    const double power = sign * std::exp(fraction * std::numbers::ln10);
    if (IsOrdinaryExponent(whole))
        return power * PowerOfTen(static_cast<int>(whole));
    return BigDouble::FromScaled(power, static_cast<std::int64_t>(whole));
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

int Saturated(BigDouble count) {
    return static_cast<int>(std::clamp<double>(count.ToDouble(), 0, std::numeric_limits<int>::max()));
}

std::int64_t WholeCount(BigDouble count) {
    return static_cast<std::int64_t>(std::clamp(count.ToDouble(), 0.0, 1e18));
}

std::ostream& operator<<(std::ostream& out, BigDouble number) {
    return out << number.ToString();
}
