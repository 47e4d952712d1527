#pragma once

#include "base/BigDouble.h"
#include "base/Names.h"

#include <algorithm>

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

// Something to spend on. Its feature declares it, by the taps that buy it and the readings that tell of it, so that whoever shows
// or buys it needs to know the tap alone.
template <class Name>
struct OfferBy {
    Name in; // the place that sells it
    Currency currency = Currency::Quorbs;
    std::function<BigDouble(int number)> price = {}; // none: it takes several things
    Name tap, hold = {};                             // the second one buys on and on
    Name cost = {};                                  // the price as its button tells it
    Name affordable = {};                            // that it can be bought now
    Name full = {};                                  // that there is no more of it
    Name lock = {};                                  // shows while it is closed, and may say what opens it
    int number = 0;                                  // in its family
};
using Offer = OfferBy<std::string>;

class Offers {
public:
    void operator()(const Offer& offer) { offers.push_back(offer); }
    void operator()(const Ids& ids, const OfferBy<FamilyName>& all) {
        for (const auto& [word, number] : ids)
            offers.push_back({all.in(number), all.currency, all.price, all.tap(number), all.hold(number), all.cost(number),
                              all.affordable(number), all.full(number), all.lock(number), number});
    }

    // nullptr when the tap buys nothing.
    const Offer* Find(const std::string& tap) const {
        const auto found = std::ranges::find(offers, tap, &Offer::tap);
        return found == offers.end() ? nullptr : &*found;
    }

    auto begin() const { return offers.begin(); }
    auto end() const { return offers.end(); }

private:
    std::vector<Offer> offers;
};
