/*
 * Turns a family of offers into one offer an id: the names are filled in for the id, and the
 * functions that come with them are registered under these names with the number bound. An offer
 * itself keeps the names, so whoever has found it by its tap goes on through taps and readings.
 */
#include "mechanisms/Offers.h"

#include <algorithm>

std::string OfferFamily::Name::operator()(const Ids::Id& id) const {
    if (tell)
        return tell(id.number);
    // Another word for the same number, if the name brings ids of its own.
    const auto other = std::ranges::find(ids, id.number, &Ids::Id::number);
    return FillPattern(pattern, other == ids.end() ? id.word : other->word);
}

void Offers::operator()(const Ids& ids, const OfferFamily& family) {
    for (const Ids::Id& id : ids) {
        const auto declare = [&id]<class Result>(Named<Result()>& all, const OfferFamily::Part<Result>& part) {
            const std::string name = part.name(id);
            // Function and number are copied, as the family and the ids may be gone when the name
            // is called.
            if (part.function)
                all(name, [function = part.function, number = id.number] { return function(number); });
            return name;
        };
        offers.push_back({.number = id.number,
                          .in = family.in(id),
                          .currency = family.currency,
                          .price = family.price,
                          .tap = declare(taps, family.tap),
                          .hold = declare(taps, family.hold),
                          .priceText = declare(readings, family.priceText),
                          .affordable = declare(readings, family.affordable),
                          .full = declare(readings, family.full),
                          .lock = declare(readings, family.lock)});
    }
}

// The pointer holds until the next family is added, which may move the offers.
const Offer* Offers::Find(const std::string& tap) const {
    const auto found = std::ranges::find(offers, tap, &Offer::tap);
    return found == offers.end() ? nullptr : &*found;
}
