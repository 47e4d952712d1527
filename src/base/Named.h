#pragma once

#include "base/Names.h"

#include <concepts>
#include <functional>
#include <stdexcept>
#include <string>
#include <unordered_map>

// What the outside reaches by name, such as "GeneratorManager.BuyMK3": operations, readings, tuning values.
// A family is declared once, by its pattern and its ids; the function then takes the id first.
template <class Signature>
class Named;

template <class Result, class... Arguments>
class Named<Result(Arguments...)> {
public:
    using Function = std::function<Result(Arguments...)>;

    void operator()(const std::string& name, Function function) {
        if (!functions.emplace(name, std::move(function)).second)
            throw std::logic_error("declared twice: " + name);
    }

    template <class Member>
    void operator()(std::string_view pattern, const Ids& ids, Member member) {
        for (const auto& [word, id] : ids)
            (*this)(FillPattern(pattern, word), [member, id = id](Arguments... arguments) { return member(id, arguments...); });
    }

    template <class Member>
    void operator()(std::string_view pattern, const Ids& ids1, const Ids& ids2, Member member) {
        for (const auto& [word1, id1] : ids1)
            for (const auto& [word2, id2] : ids2)
                (*this)(FillPattern(pattern, word1, word2),
                        [member, id1 = id1, id2 = id2](Arguments... arguments) { return member(id1, id2, arguments...); });
    }

    // For many whose names begin alike: `const auto text = game.readings.Under("TextHandler.")`, then `text("TickText", ...)`.
    template <std::same_as<Ids>... Family>
    auto Under(const std::string& start, const Family&... ids) {
        return [this, start, ids...](const std::string& name, auto function) { (*this)(start + name, ids..., function); };
    }

    // Stays valid for the life of this object; nullptr when nothing has the name.
    const Function* Find(const std::string& name) const {
        const auto found = functions.find(name);
        return found == functions.end() ? nullptr : &found->second;
    }

    auto begin() const { return functions.begin(); }
    auto end() const { return functions.end(); }

private:
    std::unordered_map<std::string, Function> functions;
};
