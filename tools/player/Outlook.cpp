/*
 * Treats earnings as a polynomial in ticks, one term for each mark, and searches that curve for
 * the moment an amount is reached.
 */
#include "player/Outlook.h"

#include <limits>

Outlook::Outlook(const Game& game) : tickSeconds(game.tickHandler.MaxTickTime()) {
    const auto& owned = game.state.QuorbGeneratorsMK;
    const BigDouble allOutput = game.bonuses.Total(Goal::AllOutput);
    growth[1] = game.generatorManager.QuorbProduction(allOutput);
    // Stops at the first mark not owned, which also keeps the division from meeting a zero.
    for (int mark = 2; mark <= markCount && owned[mark - 1] > 0; ++mark)
        growth[mark] = growth[mark - 1] / owned[mark - 1] * game.generatorManager.MKProduction(mark, allOutput);
}

BigDouble Outlook::Earned(double seconds) const {
    const double ticks = seconds / tickSeconds;
    BigDouble earned, share = 1;
    for (int mark = 1; mark <= markCount; ++mark) {
        // Builds ticks to the power of mark over its factorial: 10 ticks give 10, 50, then about
        // 167.
        share *= ticks / mark;
        earned += growth[mark] * share;
    }
    return earned;
}

double Outlook::SecondsToEarn(const BigDouble& amount, const Outlook* instead) const {
    constexpr double longest = 1e9;
    const auto isEnough = [&](double seconds) { return Earned(seconds) - (instead ? instead->Earned(seconds) : 0) >= amount; };
    if (isEnough(0))
        return 0;
    double enough = 1;
    while (!isEnough(enough))
        if ((enough *= 2) > longest)
            return std::numeric_limits<double>::infinity();
    double tooShort = enough / 2;
    // If 5 seconds are needed, doubling stops at 8 and the halving starts between 4 and 8. The
    // upper bound is returned, so it has passed the test.
    while (enough - tooShort > enough / 100) {
        const double middle = (enough + tooShort) / 2;
        (isEnough(middle) ? enough : tooShort) = middle;
    }
    return enough;
}
