#pragma once

#include "base/DateTime.h"
#include "platform/Files.h"

#include <functional>
#include <memory>

// The answer to a web request; it fills in later.
struct WebReply {
    bool done = false;
    std::string error; // why there is none, in the machine's words
    std::string text;  // empty if the answer is of no use, such as an error page
};

// A call of the back-end service: a path with what it is told, or a file to fetch when that is empty.
struct ServiceRequest {
    std::string path;
    std::string token; // of the session
    std::string body;
};

// Its answer; it fills in later.
struct ServiceReply {
    bool done = false;
    int status = 0; // of HTTP; 0 when none came
    std::string text;
};

// What the game asks of the machine it runs on.
struct Platform {
    Files& files;
    std::function<DateTime()> localTime;
    std::function<DateTime()> universalTime;
    std::function<std::shared_ptr<WebReply>(const std::string& address)> get;
    std::function<std::shared_ptr<ServiceReply>(const ServiceRequest&)> askService;
    std::function<void(const std::string& address)> openLink;
    std::function<void()> quit;
    std::function<void(const std::string& line)> log;
};
