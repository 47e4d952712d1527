#pragma once

#include "base/BigDouble.h"
#include "base/Named.h"
#include "mechanisms/Value.h"

#include <vector>

enum class Currency {
    Quorbs,
    ModPoints,
    Shards,
    ResearchPoints,
    AcademyPoints,
    Materials,
    Blueprints,
    Cores,
    Diamonds,
    Tokens,
    ArcadePoints,
    LevelPoints,
    RankPoints
};

// Something to spend on, with the names of its taps and readings. Whoever shows or buys it needs to know its tap alone.
struct Offer {
    int number;     // in its family
    std::string in; // the place that sells it
    Currency currency;
    std::function<BigDouble(int number)> price; // none where several things pay for it
    std::string tap, hold;                      // the second buys on and on
    std::string priceText;                      // the price as its button tells it
    std::string affordable;                     // that it can be bought now
    std::string full;                           // that there is no more of it
    std::string lock;                           // shows while it is closed, and may say what opens it
};

// The same as a feature declares it. A part has a name, and what it does or tells unless that is declared elsewhere.
struct OfferFamily {
    // In a pattern {} stands for the word of each, if need be by other ids than those of the family.
    struct Name {
        Name(const char* pattern = "") : pattern(pattern) {}
        Name(const std::string& pattern) : pattern(pattern) {}
        Name(const std::string& pattern, const Ids& ids) : pattern(pattern), ids(ids) {}
        Name(std::invocable<int> auto tell) : tell(tell) {}

        std::string operator()(const Ids::Id& id) const;

        std::string pattern;
        Ids ids;
        std::function<std::string(int number)> tell;
    };
    template <class Result>
    struct Part {
        Part(const char* name) : name(name) {}
        Part(const std::string& name) : name(name) {}
        Part(const Name& name, const std::function<Result(int number)>& function = {}) : name(name), function(function) {}

        Name name;
        std::function<Result(int number)> function;
    };

    Name in;
    Currency currency = Currency::Quorbs;
    std::function<BigDouble(int number)> price = {};
    Part<void> tap, hold = "";
    Part<Value> priceText = "", affordable = "", full = "", lock = "";
};

// All that is for sale.
class Offers {
public:
    Offers(Named<void()>& taps, Named<Value()>& readings) : taps(taps), readings(readings) {}

    void operator()(const Ids& ids, const OfferFamily& family);
    void operator()(const OfferFamily& one) { (*this)(Ids::Numbers(1, 1), one); }

    const Offer* Find(const std::string& tap) const; // nullptr when it buys nothing

    auto begin() const { return offers.begin(); }
    auto end() const { return offers.end(); }

private:
    Named<void()>& taps;
    Named<Value()>& readings;
    std::vector<Offer> offers;
};
