#include "player/Reading.h"

#include <algorithm>
#include <charconv>

Reading::Reading(const Game& game, const std::string& name) : read(game.readings.Find(name)) {
    if (!read)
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

BigDouble Reading::Number() const {
    const std::string shown = read ? std::get<std::string>((*read)()) : "";
    std::string_view text = shown;
    if (const auto slash = text.find(" / "); slash != text.npos && text.find_first_of("0123456789", slash) != text.npos)
        text.remove_prefix(slash + 3);
    double number = 0;
    const auto [rest, error] = std::from_chars(text.data(), text.data() + text.size(), number, std::chars_format::fixed);
    if (error != std::errc())
        return 0;
    text.remove_prefix(static_cast<std::size_t>(rest - text.data()));
    const std::string_view suffix = text.substr(0, text.find(' '));

    if (suffix.starts_with('e')) {
        int exponent = 0;
        std::from_chars(suffix.data() + 1, suffix.data() + suffix.size(), exponent);
        return number * Pow(10, exponent);
    }
    constexpr std::string_view thousands[] = {"", "k", "m", "b", "t", "qa", "qu", "sx", "sp", "o", "n", "d"};
    return number * Pow(1000, static_cast<double>(std::find(std::begin(thousands), std::end(thousands), suffix) - thousands));
}
