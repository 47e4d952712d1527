#include "base/DateTime.h"

#include <chrono>
#include <cstdio>

std::optional<DateTime> DateTime::Parse(std::string_view text) {
    const std::string copy(text);
    int years = 0, months = 0, days = 0, hours = 0, minutes = 0, seconds = 0, read = 0;
    char between = 0;
    std::sscanf(copy.c_str(), " %4d-%2d-%2d%c%2d:%2d:%2d%n", &years, &months, &days, &between, &hours, &minutes, &seconds, &read);
    const bool onlyZoneFollows =
        copy.find_first_not_of(".0123456789+-:Z \r\n", static_cast<std::size_t>(read)) == std::string::npos;

    using namespace std::chrono;
    const year_month_day date{year(years), month(static_cast<unsigned>(months)), std::chrono::day(static_cast<unsigned>(days))};
    const bool isTime = hours >= 0 && hours < 24 && minutes >= 0 && minutes < 60 && seconds >= 0 && seconds < 60;
    if (read == 0 || (between != ' ' && between != 'T') || !onlyZoneFollows || years < 1 || !date.ok() || !isTime)
        return std::nullopt;
    const std::int64_t sinceStart = (sys_days(date) - sys_days(year(1) / 1 / 1)).count();
    return DateTime{sinceStart * day + (hours * 3600 + minutes * 60 + seconds) * second};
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
