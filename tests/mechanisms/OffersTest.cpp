/*
 * Goes through the offers of the game and checks that their names lead to taps and readings that
 * exist, and that price, affordability and button text agree.
 */
#include "TestGame.h"
#include "ui/Converter.h"

namespace {

class OffersTest : public GameTest {
protected:
    bool Shows(const std::string& reading) const {
        // An empty name counts as not shown, and a text counts as shown when it isn't empty. A
        // reading that is neither text nor bool would throw.
        const Value value = reading.empty() ? false : game.Read(reading);
        const auto* text = std::get_if<std::string>(&value);
        return text ? !text->empty() : std::get<bool>(value);
    }
};

}

// A misspelt name would leave a button dead, and a second offer of one tap without a button.
TEST_F(OffersTest, EachHasATapOfItsOwnAndIsToldByWhatExists) {
    std::set<std::string> taps;
    for (const Offer& offer : game.offers) {
        EXPECT_TRUE(taps.insert(offer.tap).second) << offer.tap;
        for (const std::string& tap : {offer.tap, offer.hold})
            EXPECT_TRUE(tap.empty() || game.taps.Find(tap)) << tap;
        for (const std::string& reading :
             {offer.priceText, offer.affordable, offer.full, offer.lock, "NavigationManager." + offer.in + "Closed"})
            EXPECT_TRUE(reading.empty() || game.readings.Find(reading)) << reading;
    }
}

TEST_F(OffersTest, EachTellsItsOwnPriceAndAsksForIt) {
    // Replaces just the SavedState part of MM.
    static_cast<SavedState&>(MM) = MasterManager(); // with nothing in any pocket
    for (const Offer& offer : game.offers) {
        const BigDouble price = offer.price ? offer.price(offer.number) : 0;
        if (price == 0)
            continue;
        // With nothing at hand, a priced offer may look affordable only while its lock shows.
        EXPECT_TRUE(!Shows(offer.affordable) || Shows(offer.lock)) << offer.tap;
        if (!offer.priceText.empty()) {
            const std::string text = Text(offer.priceText);
            // Buttons differ in how they write a price, so one matching form is enough, with or
            // without " RP".
            const std::string forms[] = {Display(price, WholeNumber), Display(price, TwoDecimals), price.ToString()};
            EXPECT_TRUE(std::ranges::any_of(forms, [&](const std::string& form) { return text == form || text == form + " RP"; }))
                << offer.tap << " costs " << forms[1] << ", and its button says " << text;
        }
    }
}
