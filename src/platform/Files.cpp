#include "platform/Files.h"

#include <system_error>
#include <thread>

std::optional<std::string> Files::ReadPatiently(const std::string& name) {
    for (const int milliseconds : {10, 40})
        try {
            return Read(name);
        } catch (const std::system_error&) {
            std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds));
        }
    return Read(name);
}
