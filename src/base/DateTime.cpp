#include "base/DateTime.h"

#include <chrono>
#include <cstdio>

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
