/*
 * Checks the automation pass, which follows a tick and buys each automation's units one step after
 * another. Tests switch automations on with Automate, set the Quorbs, let a tick and its pass run,
 * and compare Bought(), such as "MK1*3 MK2", with what they expect. The pass takes time, so a test
 * can also start it with Frame(8), change the state and let the rest run with Pass. BuyNothing
 * clears the purchases between rounds.
 */
#include "automation/AutomationTest.h"

using PassTest = AutomationTest;

TEST_F(PassTest, TheOrderDecidesWhoGetsTheLastQuorbs) {
    Automate("", 1);
    std::string first;
    // Units cost 1 here, so 2.5 Quorbs serve the first two ids and the half left over buys
    // nothing. The expected text grows after the check, so that round n holds the first n ids.
    for (std::size_t quorbs = 0; quorbs <= ids.size(); ++quorbs) {
        BuyNothing();
        MM.Quorbs = static_cast<double>(quorbs) + 0.5;
        TickAndPass();
        EXPECT_EQ(Bought(), first);
        if (quorbs < ids.size())
            first += (first.empty() ? "" : " ") + ids[quorbs];
    }
}

TEST_F(PassTest, EachUnitHasThePriceOfItsMoment) {
    Tune("GeneratorManager.MK1StartCost", 10);
    Tune("GeneratorManager.MK1CostExponent", 2);
    Tune("GeneratorManager.MK1GrowthExponent", 0);
    Automate("MK1", 5);
    Automate("MK2", 1);
    // MK1's units cost 10, 20, 40, 80 and 160. With 149 Quorbs three of them leave 79, too little
    // for the fourth, and MK2 takes 1, which leaves 78. With 150 the fourth takes the last Quorb
    // and MK2 gets none.
    const struct {
        double quorbs;
        const char* bought;
        double left;
    } cases[] = {{9, "MK2", 8}, {149, "MK1*3 MK2", 78}, {150, "MK1*4", 0}, {1e3, "MK1*5 MK2", 689}};
    for (const auto& [quorbs, bought, left] : cases) {
        BuyNothing();
        MM.Quorbs = quorbs;
        TickAndPass();
        EXPECT_EQ(Bought(), bought);
        EXPECT_EQ(MM.Quorbs, left);
    }
}

// Or a new loop would never begin to make Quorbs.
TEST_F(PassTest, TheFirstCrewWaitsForTheFirstGenerator) {
    Automate("Ship", 1);
    MM.MKUnlockedBool[1] = false;
    MM.ShipUnlocked = {{{true}}};
    // Enough for the crew, so an unchanged amount means that it waited.
    MM.Quorbs = 5;
    TickAndPass();
    EXPECT_EQ(MM.Quorbs, 5);
    game.Tap("UnlockHandler.UnlockMK1");
    TickAndPass();
    // MK1 comes from the tap that unlocked it, as only ship automations are on.
    EXPECT_EQ(Bought(), "MK1 Ship1Crew");
}

TEST_F(PassTest, OnlyWhatIsBoughtAndSwitchedOnOfAShipThatStandsIsServed) {
    Automate("", 1);
    // Takes the starts of the ids that must be missing. "Tech" leaves out Tech1Hardware but not
    // QuantumTech, because only the beginning counts.
    const auto expectAllBut = [&](const std::string& missing) {
        std::string expected;
        for (const std::string& id : ids)
            if (std::ranges::none_of(Words(missing), [&](const std::string& start) { return id.starts_with(start); }))
                expected += (expected.empty() ? "" : " ") + id;
        MM.Quorbs = 1e6;
        TickAndPass();
        EXPECT_EQ(Bought(), expected) << missing;
        BuyNothing();
    };
    // Each round expects just its own ship to be missing, so BuyNothing has to bring back the ship
    // of the round before. Without ship 2 the techs stop as well, and without ship 6 the three
    // automations named with it.
    for (int ship = 1; ship <= 8; ++ship) {
        MM.ShipUnlocked[ship] = false;
        expectAllBut("Ship" + std::to_string(ship) +
                     (ship == 2   ? " Tech"
                      : ship == 6 ? " BioScientist Equipment QuantumTech"
                                  : ""));
    }
    // The eight marks come first and then two automations for each tech, so 8 + 2 * 8 = 24 is the
    // last of these. Unlike the ships, what is switched off from here on stays off.
    MM.AutomationEnabled[24] = false;
    expectAllBut("Tech8Software");
    MM.AutomationPurchased[8] = false;
    expectAllBut("Tech8Software MK8");
    MM.AutomationStatus = false;
    expectAllBut("MK Tech Ship BioScientist Equipment QuantumTech");
}

TEST_F(PassTest, EachStepSeesTheQuorbsAndLevelsOfItsMoment) {
    Automate("", 1);
    MM.Quorbs = 0;
    // MK1's step comes with the tick and finds no Quorbs. The changes below reach MK2 and MK3
    // before their steps, which then buy three units and none.
    game.tickHandler.Frame(8);
    MM.Quorbs = 10;
    MM.AutomationLevel[2] = 3;
    MM.AutomationEnabled[3] = false;
    Pass(0.2, 0.01);
    EXPECT_EQ(Bought(), "MK2*3 MK4 MK5 MK6 MK7 MK8 Tech1Hardware");
}

// Also marks whose automation is switched off.
TEST_F(PassTest, ItOpensTheMarksThatMayBeOpened) {
    // A mark opens when its automation is bought, the Quorbs cover the start cost of 5 and, from
    // mark 4 on, its modifier is owned. Whether the automation is switched on makes no difference.
    const struct {
        int mark;
        double quorbs;
        bool isBought, isOn;
        int modifier;
        bool opens;
    } cases[] = {{1, 5, true, true, 0, true},   {3, 5, true, false, 0, true}, {3, 4.9, true, true, 0, false},
                 {3, 5, false, true, 0, false}, {4, 5, true, false, 1, true}, {4, 5, true, true, 0, false},
                 {8, 5, true, true, 1, true},   {8, 5, true, true, 0, false}};
    for (const auto& [mark, quorbs, isBought, isOn, modifier, opens] : cases) {
        SCOPED_TRACE(std::to_string(mark) + " " + std::to_string(quorbs) + " " + std::to_string(modifier));
        BuyNothing();
        Tune("GeneratorManager.MK" + std::to_string(mark) + "StartCost", 5);
        MM.MKUnlockedBool[mark] = MM.MKUnlockedThisLoop[mark] = false;
        MM.AutomationPurchased[mark] = isBought;
        MM.AutomationEnabled[mark] = isOn;
        if (mark >= 4)
            MM.LMLevel[LMPosition(mark)] = modifier;
        MM.Quorbs = quorbs;
        TickAndPass();
        EXPECT_EQ(MM.MKUnlockedBool[mark], opens);
        EXPECT_EQ(MM.Quorbs, opens ? 0 : quorbs);
        EXPECT_EQ(MM.QuorbGeneratorsMK[mark], opens ? 1 : 0);
        // Otherwise this mark could open in a later case and take the Quorbs meant for another.
        MM.AutomationPurchased[mark] = false;
    }
}

// She gains one with every upgrade, and one more that her loadout can already spend.
TEST_F(PassTest, TechUpgradesBringShip2OneMoreRank) {
    Tune("FleetManager.Ship2StartRankRequirement", 1);
    Tune("FleetManager.Ship2RankExponent", 0);
    MM.ShipLoadoutActivated[2] = true;
    MM.ShipLoadoutList[2][1] = {1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2};
    MM.LMLevel[LMPosition(113)] = 20;
    // One upgrade gives 1 + 1 = 2 ranks, and the 16 tech automations give 16 + 1 = 17. The list
    // has 20 entries, so it does not run out before the ranks do.
    for (const auto& [automated, ranks] : {std::pair{"MK", 0}, {"Tech3Software", 2}, {"Tech", 17}}) {
        Automate("", 0);
        Automate(automated, 1);
        BuyNothing();
        MM.ShipRankProgress[2] = 100;
        MM.ShipRank[2] = MM.ShipRankPoints[2] = MM.ShipLoadoutProgress[2] = 0;
        MM.InstallLevel[2] = {};
        MM.Quorbs = 1e6;
        TickAndPass();
        Pass(0.3, 0.01);
        EXPECT_EQ(MM.ShipRank[2], ranks) << automated;
        EXPECT_EQ(MM.ShipLoadoutProgress[2], ranks);
    }
}

// All that is heard of it are the achievements that it has reached.
TEST_F(PassTest, ItMakesNoSoundAndMutesTapsWhileItRuns) {
    Tune("AchievementManager.ManualGenStartGoal", 16);
    Tune("AchievementManager.TechUpsStartGoal", 32);
    Automate("", 2);
    // Makes the pass open a mark too, which must be just as silent.
    MM.MKUnlockedBool[5] = false;
    MM.Quorbs = 1e6;
    game.events.Take();
    game.tickHandler.Frame(8);
    game.Tap("GeneratorManager.BuyMK1");
    Pass(0.2, 0.01);
    std::string told;
    // An event without text adds its name, so a stray sound would show up in the comparison.
    for (const Event& event : game.events.Take())
        told += event.text.empty() ? event.name : event.text;
    EXPECT_EQ(told, "Achievement Unlocked! \n Manual Generator Goal Reached!Achievement Unlocked! \n Tech Upgrade Goal Reached!");
    game.Tap("GeneratorManager.BuyMK1");
    EXPECT_EQ(game.events.Take(), Heard{Sound("GeneratorUpgrade")});
}

TEST_F(PassTest, PassesOfShortTicksOverlapAndEachBuysItsUnits) {
    Tune("GeneratorManager.MK1CostExponent", 1);
    Tune("GeneratorManager.MK1GrowthExponent", 0);
    // Leaves 8 - 7.95 = 0.05 seconds for a tick, so five seconds hold about a hundred of them.
    game.bonuses.Raise(Feature::Core, Goal::TickReduction, [] { return 7.95; });
    Automate("MK1", 3);
    Automate("BioScientist", 1);
    MM.Quorbs = 1e300;
    const BigDouble ticks = MM.Ticks[AllTime];
    Pass(5, 0.01);
    // No new pass starts from here, but those under way still need the time below to buy their
    // last units. The ticks are counted in between, so that each stands for one full pass.
    MM.AutomationStatus = false;
    const BigDouble passes = MM.Ticks[AllTime] - ticks;
    Pass(0.2, 0.01);
    EXPECT_GT(passes, 80);
    EXPECT_EQ(MM.QuorbGeneratorsMKLevel[1], passes * 3);
    EXPECT_EQ(MM.ResearchScientistsLevel, passes);
    EXPECT_FALSE(MM.AutomationPurchasing);
}

// One game's pass buys nothing in another.
TEST_F(PassTest, LoadingAGameEndsThePassAndTheLoadouts) {
    // Six entries and six rank points give the loadout something to spend if it ran on after
    // loading.
    MM.ShipLoadoutList[1][1] = {1, 1, 1, 1, 1, 1};
    MM.ShipLoadoutActivated[1] = true;
    MM.ShipRankPoints[1] = 6;
    MM.LMLevel[LMPosition(112)] = 5;
    Automate("", 1);
    MM.Quorbs = 1000;
    game.saveSystem.SaveGame();
    // Loads at different moments of the pass. The 0.3 seconds afterwards would let any step left
    // over spend the loaded Quorbs.
    for (const double seconds : {0.0, 0.03, 0.08, 0.1}) {
        machine.files.files["/CLOUDDATA.text"] = machine.files.files["/DATA.text"];
        game.tickHandler.Frame(8);
        Pass(seconds, 0.01);
        game.saveSystem.LoadByCloudDeSerialization();
        Pass(0.3, 0.01);
        EXPECT_EQ(MM.Quorbs, 1000);
        EXPECT_EQ(MM.ShipRankPoints[1], 6);
        EXPECT_FALSE(MM.AutomationPurchasing);
    }
}
