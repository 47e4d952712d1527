#pragma once

#include "base/DateTime.h"
#include "platform/Files.h"

#include <functional>

// What the game asks of the machine it runs on.
struct Platform {
    Files& files;
    std::function<DateTime()> localTime;
    std::function<void(const std::string&)> log;
};
