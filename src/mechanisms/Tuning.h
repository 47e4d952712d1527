#pragma once

#include "base/BigDouble.h"
#include "base/Named.h"

#include <concepts>

// The numbers that decide how the game plays. Tables give them; tests and tools set them by name before the game starts.
class Tuning {
public:
    template <class Number>
        requires(!std::invocable<Number>)
    void operator()(const std::string& name, Number& number) {
        setters(name, [&number](const BigDouble& value) { Assign(number, value); });
    }

    // Of a family: member tells where the number of an id stands.
    template <class Member>
    void operator()(std::string_view pattern, const Ids& ids, Member member) {
        setters(pattern, ids, [member](int id, const BigDouble& value) { Assign(*member(id), value); });
    }

    template <class Member>
    void operator()(std::string_view pattern, const Ids& ids1, const Ids& ids2, Member member) {
        setters(pattern, ids1, ids2, [member](int id1, int id2, const BigDouble& value) { Assign(*member(id1, id2), value); });
    }

    void Set(const std::string& name, const BigDouble& value) const {
        const auto* setter = setters.Find(name);
        if (!setter)
            throw std::invalid_argument("no such tuning value: " + name);
        (*setter)(value);
    }

private:
    template <class Number>
    static void Assign(Number& number, const BigDouble& value) {
        if constexpr (std::is_same_v<Number, BigDouble>)
            number = value;
        else
            number = static_cast<Number>(value.ToDouble());
    }

    Named<void(const BigDouble&)> setters;
};
