#pragma once

#include <string>
#include <variant>

// What an object on the screen shows: a text, a fill or other number, or a yes or no.
using Value = std::variant<std::string, double, bool>;
