#pragma once

#include <algorithm>
#include <mutex>
#include <string>
#include <unordered_map>

// Slows down who tries too often: so many attempts at once, then one each so many seconds.
class Throttle {
public:
    Throttle(double atOnce, double seconds) : atOnce(atOnce), seconds(seconds) {}

    bool Allows(const std::string& who, double now) {
        const std::scoped_lock lock(mutex);
        if (restsUntil.size() >= tidyAt) {
            std::erase_if(restsUntil, [now](const auto& entry) { return entry.second < now; });
            tidyAt = 2 * restsUntil.size() + 1'000;
        }
        double& until = restsUntil[who];
        if (until > now + (atOnce + 1) * seconds) // the clock was set back
            until = now;
        if (until > now + (atOnce - 1) * seconds)
            return false;
        until = std::max(until, now) + seconds;
        return true;
    }
    void Forget(const std::string& who) {
        const std::scoped_lock lock(mutex);
        restsUntil.erase(who);
    }

private:
    const double atOnce, seconds;
    std::mutex mutex;
    std::unordered_map<std::string, double> restsUntil;
    std::size_t tidyAt = 1'000;
};
