#include "ui/Converter.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdio>
#include <vector>

namespace {

struct Scale {
    double threshold;
    std::string suffix;
};

// From small to large: the named thousands, then one scale for every power of ten.
const std::vector<Scale> scales = [] {
    std::vector<Scale> result = {{1e3, "k"},   {1e6, "m"},   {1e9, "b"},  {1e12, "t"}, {1e15, "qa"}, {1e18, "qu"},
                                 {1e21, "sx"}, {1e24, "sp"}, {1e27, "o"}, {1e30, "n"}, {1e33, "d"}};
    for (int exponent = 36; exponent <= 308; ++exponent) {
        const std::string suffix = "e" + std::to_string(exponent);
        result.push_back({std::stod("1" + suffix), suffix});
    }
    return result;
}();

std::string Grouped(double value) {
    std::string text = Fixed(std::nearbyint(value) + 0.0, 0);
    const int start = text.starts_with('-') ? 1 : 0;
    for (int at = static_cast<int>(text.size()) - 3; at > start; at -= 3)
        text.insert(static_cast<std::size_t>(at), ",");
    return text;
}

std::string Scaled(double value, Decimals decimals, int places, double largest) {
    const auto above = std::upper_bound(scales.begin(), scales.end(), std::min(value * BigDouble::almost, largest),
                                        [](double number, const Scale& scale) { return number < scale.threshold; });
    if (above != scales.begin() && !std::isnan(value)) {
        const Scale& scale = *std::prev(above);
        return Fixed(value / scale.threshold, places) + scale.suffix;
    }
    return decimals == TwoDecimals ? Fixed(value, places) : Grouped(value);
}

}

std::string GetNumberIntoString(double value, Decimals decimals) {
    return Scaled(value, decimals, 2, 1e308);
}

std::string GetNumberIntoStringThreeDecimals(double value, Decimals decimals) {
    return Scaled(value, decimals, 3, 1e18);
}

std::string Display(const BigDouble& value, Decimals decimals) {
    return value >= 1e36 ? value.ToString() : GetNumberIntoString(value.ToDouble(), decimals);
}

std::string DisplayAsNeeded(const BigDouble& value) {
    return Display(value, value == Truncate(value) ? WholeNumber : TwoDecimals);
}

std::string Fixed(double value, int decimals) {
    char text[400];
    return std::string(text, std::to_chars(text, text + sizeof text, value, std::chars_format::fixed, decimals).ptr);
}

std::string Shortest(float value) {
    char text[32];
    return {text, std::to_chars(text, std::end(text), value).ptr};
}

std::string Plain(double value) {
    return BigDouble(std::nearbyint(value * 1000) / 1000).ToString();
}

std::string ConvertSecondsToTimeFormat(float seconds) {
    const auto whole = static_cast<long long>(seconds);
    char text[32];
    std::snprintf(text, sizeof text, "%02lld:%02lld:%02lld", whole / 3600, whole / 60 % 60, whole % 60);
    return text;
}

std::string TimeLeftText(double seconds) {
    return ConvertSecondsToTimeFormat(static_cast<float>(std::floor(std::min(std::abs(seconds), 100 * 3600 - 1.0))));
}

std::string ShortTimeLeftText(double seconds) {
    const std::string time = TimeLeftText(seconds);
    return time.substr(time.starts_with("00:") ? 3 : 0);
}
