#include "ui/GeneralFunctionsManager.h"

#include "ui/Converter.h"

namespace {

// clang-format off
constexpr struct {
    const char *sign, *before;
    Decimals decimals;
    const char* after;
} gains[] = {
    {"token",       "+", WholeNumber, " \nTOKENS"},
    {"diamond",     "+", WholeNumber, " \nDIAMONDS"},
    {"levelPoint",  "+", WholeNumber, " \nLP"},
    {"arcadePoint", "+", WholeNumber, " \nPOINTS"},
    {"heart",       "",  WholeNumber, " \nLIFE"},
    {"modPoint",    "+", TwoDecimals, " \nMP"},
    {"shard",       "",  WholeNumber, " Levels bought"},
    {"gear",        "",  WholeNumber, " Levels bought"},
};
// clang-format on

}

double BigDoubleFill(const BigDouble& value, const BigDouble& goal) {
    const BigDouble part = value / goal;
    return part < 0.001 ? 0 : part > 1 ? 1 : part.ToDouble();
}

BigDouble WholePercent(const BigDouble& value, const BigDouble& goal) {
    constexpr double roundingError = 1e-14; // 29 / 100 * 100 is a hair below 29
    const BigDouble percent = Truncate(value / goal * 100 * (1 + roundingError));
    return value < goal && percent > 99 ? 99 : percent;
}

int HowMany(int last, const std::function<bool(int row)>& holds) {
    int count = 0;
    for (int row = 1; row <= last; ++row)
        count += holds(row);
    return count;
}

std::vector<int> Which(int last, const std::function<bool(int row)>& holds) {
    std::vector<int> rows;
    for (int row = 1; row <= last; ++row)
        if (holds(row))
            rows.push_back(row);
    return rows;
}

int Listed(int rows, const std::function<bool(int row)>& isOpen) {
    while (rows > 1 && !isOpen(rows - 1) && !isOpen(rows))
        --rows;
    return rows;
}

Event PopUp(Gain gain, const BigDouble& amount) {
    const auto& [sign, before, decimals, after] = gains[static_cast<int>(gain)];
    return {.kind = Event::PopUp, .name = sign, .text = before + Display(amount, decimals) + after, .seconds = 1};
}

std::string SignOf(Gain gain) {
    return gains[static_cast<int>(gain)].sign;
}
