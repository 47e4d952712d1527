#pragma once

#include <concepts>
#include <map>
#include <string>
#include <variant>
#include <vector>

// What an object on the screen shows: a text, a fill or other number, a yes or no, a list of such, or a record of named ones.
struct Value : std::variant<std::string, double, bool, std::vector<Value>, std::map<std::string, Value>> {
    using List = std::vector<Value>;
    using Record = std::map<std::string, Value>;
    using variant::variant;

    Value();
    Value(const Value&);
    Value(Value&&) noexcept;
    Value& operator=(const Value&);
    Value& operator=(Value&&) noexcept;
    ~Value();

    template <std::integral Number>
        requires(!std::same_as<Number, bool>)
    Value(Number number) : variant(static_cast<double>(number)) {}

    template <class Item>
    Value(const std::vector<Item>& items) : variant(List(items.begin(), items.end())) {}
};
