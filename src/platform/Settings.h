#pragma once

#include "platform/Files.h"

// What the game's owner may change without building it: lines of "name = value" in the file settings.txt of the data folder.
struct Settings {
    // Where the present time is asked for: "host" or "https://host". Empty: the device's own clock answers.
    std::string timeHost;

    // The save key follows from this text. Devices that share saves need the same one.
    std::string keyText = "Quorbs for ever!";

    // The page that the privacy notice links to.
    std::string privacyAddress;

    static Settings Read(Files& files);
};
