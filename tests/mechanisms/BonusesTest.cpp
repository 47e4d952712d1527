/*
 * Sets the saved numbers to 3 and expects the bonuses to find a count above 0 for each kind they
 * can grow with.
 */
#include "TestGame.h"
#include "mechanisms/SavedFields.h"

using BonusesTest = GameTest;

// One that is missing is 0, and nothing else tells of it.
TEST_F(BonusesTest, AFeatureDeclaresEachCountThatBonusesGrowWith) {
    for (const SavedField& field : SavedFields())
        field.In(MM, []<class T>(T* value) {
            if constexpr (std::is_constructible_v<BigDouble, T>)
                if (value)
                    *value = T(3);
        });
    for (int what = 1; what < static_cast<int>(Counted::count); ++what) {
        const auto counted = static_cast<Counted>(what);
        // These three are kept per number, 1 to 7; the others have the single number 0.
        const bool isNumbered = counted == Counted::Bought || counted == Counted::Rank || counted == Counted::Crew;
        for (int number = isNumbered; number <= (isNumbered ? 7 : 0); ++number)
            EXPECT_GT(game.bonuses.Count({counted, number}), 0) << TextOf(Counter(counted, number));
    }
}
