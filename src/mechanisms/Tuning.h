#pragma once

#include "base/Named.h"
#include "base/Number.h"

#include <concepts>

// The numbers that decide how the game plays. Tables give them; tests and tools set them by name before the game starts.
class Tuning {
public:
    template <class T>
        requires(!std::invocable<T>)
    void operator()(const std::string& name, T& number) {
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
    static void Assign(BigDouble& number, const BigDouble& value) { number = value; }
    static void Assign(Number& number, const BigDouble& value) { number = {number.width, value}; }
    template <class T>
    static void Assign(T& number, const BigDouble& value) {
        number = static_cast<T>(value.ToDouble());
    }

    Named<void(const BigDouble&)> setters;
};
