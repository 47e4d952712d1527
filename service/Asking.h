#pragma once

#include <nlohmann/json.hpp>

#include <algorithm>
#include <string>

// A request that is not carried out, with the reason that the game tells its player.
struct Refusal {
    int status;
    std::string reason;
};

inline constexpr std::size_t longestPassword = 1000;

inline void Need(bool good, const char* reason = "this makes no sense", int status = 400) {
    if (!good)
        throw Refusal{status, reason};
}

inline std::int64_t Number(const nlohmann::json& from, const char* name) {
    const auto& value = from.at(name);
    Need(value.is_number_integer());
    const auto number = value.get<std::int64_t>();
    Need(number >= 0 || !value.is_number_unsigned()); // beyond 64 bits
    return number;
}

inline std::string Text(const nlohmann::json& from, const char* name, std::size_t longest) {
    std::string text = from.at(name).get<std::string>();
    Need(text.size() <= longest, "too long", 413);
    return text;
}

// One plain address, which can neither add a line nor another receiver to a mail. Its letter case doesn't matter.
inline std::string Email(const nlohmann::json& from, const char* reason = "no e-mail address", int status = 400) {
    std::string email = Text(from, "email", 254);
    email.erase(0, email.find_first_not_of(' '));
    email.erase(email.find_last_not_of(' ') + 1);
    const std::size_t at = email.find('@');
    Need(at != email.npos && at > 0 && email.find('@', at + 1) == email.npos && email.find('.', at) < email.size() - 1 &&
             std::ranges::all_of(
                 email,
                 [](char c) { return c > ' ' && c < 127 && std::string_view("\"(),:;<>[\\]").find(c) == std::string_view::npos; }),
         reason, status);
    std::ranges::transform(email, email.begin(), [](char c) { return c >= 'A' && c <= 'Z' ? char(c + 32) : c; });
    return email;
}

inline std::string Password(const nlohmann::json& from) {
    std::string password = Text(from, "password", longestPassword);
    Need(password.size() >= 8, "password too short");
    return password;
}
