#include "base/DateTime.h"

#include <chrono>
#include <cstdio>
#include <regex>

std::optional<DateTime> DateTime::Parse(std::string_view text) {
    static const std::regex form(R"(\s*(\d{4})-(\d\d)-(\d\d)[T ](\d\d):(\d\d):(\d\d)(\.\d+)?\s*(Z|[+-]\d\d:?\d\d)?\s*)");
    std::match_results<std::string_view::const_iterator> match;
    if (!std::regex_match(text.begin(), text.end(), match, form))
        return std::nullopt;
    const auto number = [&](int group) { return std::stoi(match[static_cast<std::size_t>(group)].str()); };

    using namespace std::chrono;
    const year_month_day date{year(number(1)), month(static_cast<unsigned>(number(2))), std::chrono::day(static_cast<unsigned>(number(3)))};
    const int hours = number(4), minutes = number(5), seconds = number(6);
    if (!date.ok() || hours > 23 || minutes > 59 || seconds > 59)
        return std::nullopt;
    const std::int64_t days = (sys_days(date) - sys_days(year(1) / 1 / 1)).count();
    return DateTime{days * day + (hours * 3600 + minutes * 60 + seconds) * second};
}

std::string DateTime::DateText() const {
    using namespace std::chrono;
    const year_month_day date{sys_days(year(1) / 1 / 1) + days(steps / day)};
    char text[32];
    std::snprintf(text, sizeof text, "%04d-%02u-%02u", int(date.year()), unsigned(date.month()), unsigned(date.day()));
    return text;
}

std::string DateTime::TimeText() const {
    const auto seconds = static_cast<int>(steps % day / second);
    char text[32];
    std::snprintf(text, sizeof text, "%02d:%02d:%02d", seconds / 3600, seconds / 60 % 60, seconds % 60);
    return text;
}
