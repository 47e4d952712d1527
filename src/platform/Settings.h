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

    // The service that keeps accounts, cloud saves and boards: "https://host". Empty: the game runs one of its own on this device.
    std::string serviceAddress;

    // Pages of the game's maker. One without an address isn't offered.
    std::string otherGamesAddress, chatAddress, storeAddress;

    // Parts of player names, separated by commas. Nobody may take a name with a reserved one or with a bad word; these words come
    // on top of those that the game knows. Who has the privileged one in his name shows up on no board.
    std::string reservedNames = "admin, moderator";
    std::string badWords;
    std::string privilegedName;

    static Settings Read(Files& files);
};
