/*
 * Keeps the bonus functions in lists by goal and number and works out a total anew whenever it is
 * asked for: the functions of the target's list are called and their results added or multiplied,
 * as the goal's row in the table of goals says. Counts work alike, but with one function a
 * counter, which a later declaration replaces.
 */
#include "mechanisms/Bonuses.h"

#include <cassert>

void Bonuses::Raise(Feature feature, const Targets& targets, const Bonus& bonus) {
    for (const Target& target : targets) {
        assert(IsNumbered(target.goal) == (target.number > 0) && "nobody would ask for this target");
        assert(Neutral(target) == Neutral(targets) && "one bonus can't be both a factor and a part of a sum");
        auto& numbers = goals[static_cast<std::size_t>(target.goal)];
        const auto number = static_cast<std::size_t>(target.number);
        // Grows to the highest number raised so far; for a target beyond it Combine gives the
        // neutral value.
        if (numbers.size() <= number)
            numbers.resize(number + 1);
        numbers[number].list.push_back({feature, bonus});
    }
}

template <class Filter>
BigDouble Bonuses::Combine(Target target, Filter filter) const {
    const bool adds = IsSum(target.goal);
    BigDouble total = adds ? 0 : 1;
    const auto& numbers = goals[static_cast<std::size_t>(target.goal)];
    if (numbers.size() <= static_cast<std::size_t>(target.number))
        return total;
    const Sources& sources = numbers[static_cast<std::size_t>(target.number)];
    assert(!sources.asked && "this total depends on itself");
    // Stays set while the bonuses run, so that one which asks for the same total trips the assert
    // above instead of calling itself on and on.
    sources.asked = true;
    for (const Source& source : sources.list)
        if (filter(source.feature)) {
            if (adds)
                total += source.bonus();
            else
                total *= source.bonus();
        }
    sources.asked = false;
    return total;
}

BigDouble Bonuses::Total(Target target) const {
    return Combine(target, [](Feature) { return true; });
}

BigDouble Bonuses::Share(Feature feature, Target target) const {
    return Combine(target, [feature](Feature from) { return from == feature; });
}

void Bonuses::Declare(Counter counter, Bonus count) {
    counts[static_cast<std::size_t>(counter.what)].at(static_cast<std::size_t>(counter.number)) = std::move(count);
}

BigDouble Bonuses::Count(Counter counter) const {
    // No counter counts as 1, so what is multiplied by it stays the same; one that nobody has
    // declared counts as 0.
    if (counter.what == Counted::Nothing)
        return 1;
    const Bonus& count = counts[static_cast<std::size_t>(counter.what)].at(static_cast<std::size_t>(counter.number));
    return count ? count() : 0;
}
