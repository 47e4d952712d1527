#include "automation/AutomationTest.h"

namespace {

class AutomationsTest : public AutomationTest {
protected:
    int Item(const std::string& id) const { return static_cast<int>(std::ranges::find(ids, id) - ids.begin()) + 1; }
    void Price(const std::string& id, const BigDouble& price) { game.tuning.Set(Auto(id + "AutomationCost"), price); }
    static std::string Buy(const std::string& id) { return Auto("Buy" + id + "Automation"); }

    void SetFamilies(int multiplier, int exponent, int growth) {
        for (const char* family : {"Generator", "TechUp", "Crew", "Research"}) {
            Tune(Auto(std::string(family) + "Multiplier"), multiplier);
            Tune(Auto(std::string(family) + "Exponent"), exponent);
            Tune(Auto(std::string(family) + "GrowthExponent"), growth);
        }
    }
    std::string Shown(const std::string& id, const std::string& what) const { return Text(Auto(id + "Automation" + what)); }
    // How the button of its card looks.
    std::string Look(const std::string& id) const {
        const Offer& offer = *game.offers.Find(Buy(id));
        return Flag(offer.full) ? "full" : Flag(offer.affordable) ? "lit" : "unpaid";
    }
    std::string Cost(const std::string& id) const { return Text(game.offers.Find(Buy(id))->priceText); }
};

}

TEST_F(AutomationsTest, PricesGrowByTheBaseAndTheLevel) {
    SetFamilies(10, 2, 1);
    const struct {
        const char* id;
        int level;
        BigDouble cost;
    } cases[] = {
        {"MK1", 1, 3.20441313090914628e4},
        {"MK1", 2, 2.23158989566390315e5},
        {"MK1", 49, BigDouble::FromParts(4.60768770703449L, 333)},
        {"MK3", 7, 2.41462911294327809e29},
        {"MK8", 30, BigDouble::FromParts(1.14667623908289L, 4113)},
        {"Tech2Hardware", 1, 5.79954628670255915e4},
        {"Tech2Hardware", 5, 7.97922662976120029e20},
        {"Tech2Software", 1, 6.19471490276450568e4},
        {"Tech2Software", 5, 1.47777619459015568e22},
        {"Ship8Crew", 3, 3.85185988877447177e81},
        {"Ship8Crew", 19, BigDouble::FromParts(9.46567060198141L, 5756)},
        {"QuantumTech", 2, 4.50359962737049600e19},
    };
    for (const auto& [id, level, cost] : cases) {
        SCOPED_TRACE(std::string(id) + " " + std::to_string(level));
        const int item = Item(id);
        Price(id, 1000);
        Tune(Auto(std::string(id) + "MaxLevel"), 100);
        MM.AutomationPurchased[item] = true;
        MM.AutomationLevel[item] = level;
        MM.Quorbs = cost * (1 - 1e-9);
        game.Tap(Buy(id));
        EXPECT_EQ(MM.AutomationLevel[item], level);
        MM.Quorbs = cost * 2;
        game.Tap(Buy(id));
        EXPECT_EQ(MM.AutomationLevel[item], level + 1);
        EXPECT_NEAR((MM.Quorbs / cost).ToDouble(), 1, 1e-9);
    }
}

TEST_F(AutomationsTest, PricesAreWrittenInThreeForms) {
    SetFamilies(1, 1, 0);
    const Names firstInFull = Words("MK7 MK8"), inFull = Words("Tech7Hardware Tech8Hardware Tech6Software Tech7Software "
                                                               "Tech8Software Ship6Crew Ship7Crew Ship8Crew BioScientist "
                                                               "Equipment QuantumTech");
    const struct {
        BigDouble price;
        const char *brief, *briefNext, *full;
    } cases[] = {{250, "250", "250.00", "250"},
                 {1500, "1.50k", "1.50k", "1500"},
                 {1e36, "1.00e36", "1.00e36", "1.00e36"},
                 {BigDouble::FromParts(2.5, 400), "2.50e400", "2.50e400", "2.50e400"}};
    for (const auto& [price, brief, briefNext, full] : cases)
        for (const std::string& id : ids) {
            Price(id, price);
            const bool isFull = std::ranges::count(inFull, id) > 0;
            MM.AutomationPurchased[Item(id)] = false;
            EXPECT_EQ(Cost(id), isFull || std::ranges::count(firstInFull, id) > 0 ? full : brief) << id;
            MM.AutomationPurchased[Item(id)] = true;
            EXPECT_EQ(Cost(id), isFull ? full : briefNext) << id;
        }
}

TEST_F(AutomationsTest, ACardTellsWhatItBuysAndHowMany) {
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"MK3", "#3886B2", "ALLOWS THE MK3 GENERATOR TO AUTOMATICALLY \n TRY {} MANUAL PURCHASE(S) \n EACH TIME A TICK COMPLETES"},
        {"Tech5Hardware", "#6851FF", "AUTOMATICALLY TRIES TO \n PURCHASE {} MK5 HARDWARE TECH UP \n EACH TIME A TICK COMPLETES"},
        {"Tech8Software", "#FF54D0", "AUTOMATICALLY TRIES TO \n PURCHASE {} MK8 SOFTWARE TECH UP \n EACH TIME A TICK COMPLETES"},
        {"Ship4Crew", "#DEFF20", "ALLOWS THE HEPHAESTUS TO AUTOMATICALLY \n TRY {} CREW PURCHASE(S) \n EACH TIME A TICK COMPLETES"},
        {"BioScientist", "#B325FF",
         "ALLOWS THE RESEARCH LAB TO AUTOMATICALLY \n TRY {} SCIENTIST PURCHASE(S) \n EACH TIME A TICK COMPLETES"},
    };
    for (const auto& [id, colour, text] : cases) {
        Tune(Auto(std::string(id) + "MaxLevel"), 12);
        MM.AutomationLevel[Item(id)] = 7;
        const std::string level = FillPattern("<b><size=40><color={}>7</color></size></b>", colour);
        EXPECT_EQ(Shown(id, "DescriptionText"), FillPattern(text, level));
        EXPECT_EQ(Shown(id, "LevelText"), "LV. 7 / 12");
    }
}

TEST_F(AutomationsTest, EachIsBoughtOnceAndThenRaisedToItsMaximum) {
    SetFamilies(3, 1, 0);
    Tune("AchievementManager.AutomationStartGoal", automationCount);
    for (const std::string& id : ids) {
        SCOPED_TRACE(id);
        Price(id, 100);
        Tune(Auto(id + "MaxLevel"), 2);
        const Amounts level = {{id + "AutomationLevel", 1}};

        MM.Quorbs = 99;
        EXPECT_EQ(Look(id), "unpaid");
        ExpectRefused(Buy(id), denied);
        MM.Quorbs = 100;
        EXPECT_EQ(Look(id), "lit");
        const Amounts first = By(1, id + "AutomationPurchased " + id + "AutomationEnabled AutomationsAcquired") +
                              By(1, "AchievementAutomationProgress") + By(-100, "Quorbs");
        EXPECT_EQ(Tap(Buy(id)), level + first);
        const auto achievements = std::erase_if(heard, [](const Event& event) { return event.kind == Event::Notice; });
        EXPECT_EQ(achievements, id == ids.back() ? 1u : 0u);
        EXPECT_EQ(heard, Heard{Sound("AutomationPurchase")});

        MM.Quorbs = 299;
        EXPECT_EQ(Look(id), "unpaid");
        ExpectRefused(Buy(id), silence);
        MM.Quorbs = 300;
        EXPECT_EQ(Look(id), "lit");
        EXPECT_EQ(Tap(Buy(id)), level + By(-300, "Quorbs"));
        EXPECT_EQ(heard, id == "MK" + std::to_string(markCount) ? silence : Heard{Sound("AutomationPurchase")});
        MM.Quorbs = 1e6;
        EXPECT_EQ(Look(id), "full");
        ExpectRefused(Buy(id), silence);
    }
}

// Its tab is marked with it from then on until it is bought.
TEST_F(AutomationsTest, EachOpensWithWhatItBuysAndStaysOpen) {
    for (const int ship : {5, 6, 8})
        MM.ShipUnlocked[ship] = MM.ShipFirstUnlockStat[ship] = false;
    MM.MKUnlockedBool = MM.MKUnlockedThisLoop = {};
    const struct {
        const char *id, *opener;
        int tab;
    } cases[] = {
        {"Ship5Crew", "FleetManager.UnlockShip5", 3},
        {"Ship8Crew", "FleetManager.UnlockShip8", 3},
        {"MK1", "UnlockHandler.UnlockMK1", 1},
        {"MK5", "UnlockHandler.UnlockMK5", 1},
        {"Tech1Software", "TechUpgrades.BuyTU2", 2},
        {"BioScientist", "FleetManager.UnlockShip6", 4},
        {"Equipment", "ResearchLaboratory.BuyEquipment", 4},
    };
    for (const auto& [id, opener, tab] : cases) {
        SCOPED_TRACE(id);
        const std::string overlay = Auto(id + std::string("AutomationOverlay"));
        const auto marked = [&, tab = tab] { return game.navigationManager.Waits("AutomationTab" + std::to_string(tab)); };
        MM.Quorbs = BigDouble::Huge(3000);
        const int others = marked();
        EXPECT_TRUE(Locked(overlay));
        game.Tap(opener);
        EXPECT_FALSE(Locked(overlay));
        EXPECT_EQ(marked(), others + 1);
        game.Tap(Buy(id));
        EXPECT_EQ(marked(), others);
    }
    game.loopCycle.PerformLoop();
    for (const auto& [id, opener, tab] : cases)
        EXPECT_FALSE(Locked(Auto(id + std::string("AutomationOverlay")))) << id;
}

TEST_F(AutomationsTest, TheHardwareAndSoftwareOfAMarkStandSideBySide) {
    MM.TUFirstUnlockStat[3] = true; // of the second mark
    game.navigationManager.Open("AutomationTab2");
    EXPECT_EQ(Text(Auto("ItemsListed")).substr(0, 10), "9 17 10 18");
}

TEST_F(AutomationsTest, SwitchesTurnWhatIsBoughtAndWhatIsNot) {
    EXPECT_EQ(Tap(Auto("ToggleAutomation")), By(-1, "AutomationStatus"));
    EXPECT_EQ(heard, Heard{Sound("AutomationStop")});
    EXPECT_EQ(Text(Auto("AutomationStatusText")), "OFF");
    EXPECT_EQ(Tap(Auto("ToggleAutomation")), By(1, "AutomationStatus"));
    EXPECT_EQ(heard, Heard{Sound("AutomationStart")});
    EXPECT_EQ(Text(Auto("AutomationStatusText")), "ON");
    for (const std::string& id : ids) {
        EXPECT_EQ(Tap(Auto("Toggle" + id + "Automation")), By(1, id + "AutomationEnabled"));
        EXPECT_EQ(Tap(Auto("Toggle" + id + "Automation")), By(-1, id + "AutomationEnabled"));
    }
    EXPECT_EQ(std::ssize(Tap(Auto("EnableAllAutomations"))), automationCount);
}

TEST_F(AutomationsTest, APlayerWhoseAutomationIsIdleIsAsked) {
    const struct { bool status, enabled, asked; } cases[] = {{true, false, true}, {true, true, false}, {false, false, false}};
    for (const auto& [status, enabled, asked] : cases) {
        MM.AutomationStatus = status;
        MM.AutomationEnabled[32] = enabled; // though not bought
        game.navigationManager.Open("Generators");
        game.Tap("StartGameSetter.StartButton");
        EXPECT_EQ(game.navigationManager.Showing("AskForAutomationsEnablingPanel"), asked);
        game.navigationManager.Back();
    }

    // No longer when he has switched it off for his time away.
    MM.AutomationStatus = true;
    MM.AutomationEnabled = {};
    Restart(3600);
    EXPECT_TRUE(game.navigationManager.Showing("OfflineIncomePanel"));
    game.navigationManager.Back();
    EXPECT_FALSE(game.navigationManager.PanelIsOpen());
}

TEST_F(AutomationsTest, ASavedLevelBeyondItsMaximumFallsOnlyForMarks) {
    for (const std::string id : {"MK3", "Tech3Hardware", "Ship3Crew", "Equipment"}) {
        Tune(Auto(id + "MaxLevel"), 5);
        MM.AutomationLevel[Item(id)] = 9;
    }
    Restart();
    EXPECT_EQ(MM.AutomationLevel[3], 5);
    for (const int item : {11, 27, 34})
        EXPECT_EQ(MM.AutomationLevel[item], 9);
}

TEST_F(AutomationsTest, LoopsKeepThemAndOuroborosTakesAllButTheirCount) {
    Automate("", 3);
    MM.AutomationsAcquired = 40;
    const SavedState before = MM;
    game.loopCycle.PerformLoop();
    for (const std::string& name : Differences(before, MM))
        EXPECT_FALSE(name.find("Automation") != std::string::npos) << name;

    OuroborosReset();
    EXPECT_FALSE(MM.AutomationStatus);
    EXPECT_EQ(MM.AutomationPurchased, decltype(MM.AutomationPurchased)());
    EXPECT_EQ(MM.AutomationEnabled, decltype(MM.AutomationEnabled)());
    EXPECT_EQ(MM.AutomationLevel, decltype(MM.AutomationLevel)());
    EXPECT_EQ(MM.AutomationsAcquired, 40);
}
