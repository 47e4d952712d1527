/*
 * Fills a Settings value from the settings file: each line is cut at its first '=', both halves
 * are trimmed, and the right one replaces the field whose name equals the left one. A line without
 * '=' or with an unknown name is passed over, so what the file doesn't name keeps its default.
 */
#include "platform/Settings.h"

#include <sstream>

namespace {

std::string Trimmed(const std::string& text) {
    const auto first = text.find_first_not_of(" \t\r"), last = text.find_last_not_of(" \t\r");
    return first == std::string::npos ? "" : text.substr(first, last - first + 1);
}

}

Settings Settings::Read(Files& files) {
    Settings settings;
    const std::pair<const char*, std::string*> names[] = {
        {"timeHost", &settings.timeHost},
        {"keyText", &settings.keyText},
        {"privacyAddress", &settings.privacyAddress},
        {"serviceAddress", &settings.serviceAddress},
        {"otherGamesAddress", &settings.otherGamesAddress},
        {"chatAddress", &settings.chatAddress},
        {"storeAddress", &settings.storeAddress},
        {"reservedNames", &settings.reservedNames},
        {"badWords", &settings.badWords},
        {"privilegedName", &settings.privilegedName},
    };
    std::istringstream lines;
    try {
        lines.str(files.ReadPatiently("/settings.txt").value_or(""));
    } catch (const std::exception&) {
        return settings; // a file that can't be read changes nothing
    }
    for (std::string line; std::getline(lines, line);) {
        const std::size_t equals = line.find('=');
        if (equals == std::string::npos)
            continue;
        // A later line for the same name wins, and an empty right half counts too: "reservedNames
        // =" replaces the default by nothing.
        for (const auto& [name, value] : names)
            if (Trimmed(line.substr(0, equals)) == name)
                *value = Trimmed(line.substr(equals + 1));
    }
    return settings;
}
