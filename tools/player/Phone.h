/*
 * Lets the game run without a device: files sit in a map, the clock moves only when its owner sets
 * it, and network requests are answered at once. The platform refers back to this object, so the
 * phone must outlive the game that uses it and stay where it is.
 */
#pragma once

#include "platform/Platform.h"

#include <map>

// A phone in memory. Its clock runs on and its files stay while the game is closed.
class Phone : private Files {
public:
    Platform platform() {
        return {
            .files = *this,
            .localTime = [this] { return now; },
            .universalTime = [this] { return now; },
            .get =
                [](const std::string&) {
                    // Already done, so a caller that polls has nothing to wait for.
                    return std::make_shared<WebReply>(WebReply{.done = true, .error = "no network", .text = {}});
                },
            .askService =
                [](const ServiceRequest& request) { // takes his registration, and is never heard of again
                    const bool signsUp = request.path == "/accounts/create";
                    return std::make_shared<ServiceReply>(
                        ServiceReply{.done = true, .status = signsUp ? 200 : 0, .text = signsUp ? "{}" : ""});
                },
            .openLink = [](const std::string&) {},
            .quit = [] {},
            .log = [](const std::string&) {},
        };
    }

    // Nine in the morning, so whole days counted from here also begin at nine.
    static constexpr DateTime firstTap{800'000 * DateTime::day + 9 * 3600 * DateTime::second};
    DateTime now = firstTap;
    std::map<std::string, std::string> files;

private:
    std::optional<std::string> Read(const std::string& name) override {
        const auto file = files.find(name);
        // A missing file gives nullopt, not an empty text.
        return file == files.end() ? std::nullopt : std::optional(file->second);
    }
    void Write(const std::string& name, std::string_view text) override { files[name] = text; }
    bool Exists(const std::string& name) override { return files.contains(name); }
    void Remove(const std::string& name) override { files.erase(name); }
    void Rename(const std::string& name, const std::string& newName) override {
        // A missing source throws before the target is touched; an existing target is overwritten.
        files[newName] = files.at(name);
        files.erase(name);
    }
};
