#include "TestGame.h"

// A misspelt name would leave a button dead, and a second offer of one tap without a button.
TEST(OffersTest, EachHasATapOfItsOwnAndIsToldByWhatExists) {
    TestMachine machine;
    const Game game(machine.platform());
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
