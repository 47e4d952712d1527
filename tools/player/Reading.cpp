/*
 * Looks up a value of the game once by name, throwing if the name is unknown, and judges by its
 * type whether it shows something now.
 */
#include "player/Reading.h"

Reading::Reading(const Game& game, const std::string& name) : read(game.readings.Find(name)) {
    if (!read && !name.empty())
        throw std::invalid_argument("nothing has the name " + name);
}

bool Reading::Shows() const {
    const Value value = read ? (*read)() : false;
    if (const auto* text = std::get_if<std::string>(&value))
        return !text->empty();
    if (const auto* number = std::get_if<double>(&value))
        return *number > 0;
    return std::get<bool>(value);
}
