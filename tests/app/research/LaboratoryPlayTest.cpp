/*
 * Plays the laboratory on a small screen: ship 6 is bought, the page entered, and rows, notices
 * and panels are found by the texts they show. The fixture holds far more Quorbs than anything
 * needs and leaves ship 6 for the tests to buy. Tests also write to the state directly or tick the
 * laboratory by hand, and then let the player play on, if only for 0 seconds, before they read the
 * screen. The last test does without the fixture and looks at the summary of time away.
 */
#include "Pages.h"

namespace {

// On the smallest phone, at home, with the Quorbs for ship 6 and some staff.
class InTheLaboratory : public PlayTest {
protected:
    InTheLaboratory() {
        MM.PlayerLevel = 1;
        for (const int ship : {1, 2, 3, 5})
            MM.ShipUnlocked[ship] = MM.ShipFirstUnlockStat[ship] = true;
        // Enough is left after the ship for all the staff that the tests buy, since the price is
        // only one part in 1e30.
        MM.Quorbs = 1e30 * startShips[6].unlockCost;
        game.Tap("StartGameSetter.StartButton");
        player.Look({360, 640});
    }

    // Buys the ship by its command, without the screen, and leaves the game on Generators. The
    // first test takes the way through the screen instead.
    void Build() {
        game.Tap("FleetManager.UnlockShip6");
        game.navigationManager.Open("Generators");
        player.Play(0);
    }

    void Enter() {
        player.Click("UPGRADES");
        player.Click("LABORATORY");
    }

    // The screen gets its turn after each single tick, so it sees every step and not just the
    // last.
    void Ticks(int count) {
        for (int tick = 0; tick < count; ++tick) {
            game.researchLaboratory.Tick();
            player.Play(0);
        }
    }

    // The price on a row doubles as the handle by which its button is clicked. It changes with
    // each level bought, so it has to be asked for anew before every click.
    QString Price(const std::string& item) const { return player.Text("TextHandlerResearch.RL" + item + "CostText"); }
    bool ListIsOpen() const { return game.navigationManager.IsWithin("ResearchUpgradesMenu"); }

    // The line break tells this notice from the line in the laboratory, which has the same words
    // with spaces only.
    const QString notice = "NO RESEARCH\nIS RUNNING";
};

}

TEST_F(InTheLaboratory, FromTheShipToTheFirstPoints) {
    player.Construct(6, "RESEARCH LABORATORY");
    Enter();
    player.Find("NO RESEARCH IS RUNNING");
    EXPECT_FALSE(player.Wheel(-5));

    // Read before the study ends, since the same text is looked for when the points arrive.
    const QString pay = player.Text("TextHandlerResearch.RLRPGainedPerStudyText");
    // A reference to the live item: its height is read again after the ticks, while atFirst keeps
    // the old number.
    const QQuickItem& liquid = player.Named("liquid");
    const double atFirst = liquid.height();
    // Stops one tick short of the goal, so the study still says 1 tick and the gain must not be
    // shown yet.
    Ticks(game.researchLaboratory.FinalStudyTickGoal() - 1);
    player.Play(0.1); // the scene's next look
    player.Play(0);
    EXPECT_GT(liquid.height(), 5 * atFirst);
    player.Find("STUDY COMPLETES IN 1 TICKS");
    EXPECT_FALSE(player.Showing("+" + pay));
    Ticks(1);
    player.Play(0.05);
    EXPECT_TRUE(player.Answers(pay));
    player.Find("+" + pay);
    player.Photograph("laboratory-completion");

    for (const char* way : {"RESEARCH", "NO RESEARCH IS RUNNING"}) {
        // On the second pass this also proves that Back has left the list.
        ASSERT_FALSE(ListIsOpen());
        player.Click(way);
        EXPECT_TRUE(ListIsOpen()) << way;
        game.Tap("NavigationManager.Back");
        player.Play(0);
    }
    player.Click("BOOSTER");
    EXPECT_TRUE(game.navigationManager.Showing("ResearchBooster"));
}

TEST_F(InTheLaboratory, EachRowSellsItsOwnByTapAndByHold) {
    Build();
    Enter();
    // The levels are held by reference, so they follow the purchases below.
    const std::pair<const char*, const int&> rows[] = {{"Scientist", MM.ResearchScientistsLevel},
                                                       {"Equipment", MM.ResearchEquipmentLevel},
                                                       {"QuantumTech", MM.ResearchQuantumTechLevel}};
    const BigDouble plenty = MM.Quorbs;
    for (int paid = 0; paid < 3; ++paid) { // each is dearer than the one above
        // Gives exactly the price of one row after the other. With paid at 1 the first two rows
        // must have look 0 and the third must not. This needs the items numbered in the order of
        // the rows.
        MM.Quorbs = game.researchLaboratory.FinalCost(ResearchLaboratory::Scientist + paid);
        player.Play(0);
        for (int row = 0; row < 3; ++row)
            EXPECT_EQ(player.Around(Price(rows[row].first), "look") == 0, row <= paid) << paid << " " << row;
    }

    // The loop above left only the price of the last row.
    MM.Quorbs = plenty;
    for (const auto& [item, level] : rows) {
        SCOPED_TRACE(item);
        const int before = level;
        player.Click(Price(item));
        EXPECT_EQ(level, before + 1);
        player.Hold(Price(item), 0.8);
        player.Play(0.2);
        const int held = level;
        // The click brought one level, so the hold must have added at least three more.
        EXPECT_GT(held, before + 3);
        player.Play(1);
        // A further second without a finger on the button must buy nothing.
        EXPECT_EQ(level, held);
        player.Find("LEVEL " + QString::number(held));
    }

    // At equal levels the two rows show different factors, so each factor can be traced to its
    // row.
    MM.ResearchEquipmentLevel = MM.ResearchQuantumTechLevel = 3;
    player.Play(0);
    EXPECT_EQ(player.Around("x1.33", "item"), "Equipment");
    EXPECT_EQ(player.Around("x1.95", "item"), "QuantumTech");
}

TEST_F(InTheLaboratory, HomeTellsOfIdlenessWithoutMovingAButton) {
    EXPECT_FALSE(player.Showing(notice));
    Build();
    game.Tap("ResearchLaboratory.ToggleRU1Drain");
    player.Play(0);
    EXPECT_FALSE(player.Showing(notice));
    const QPoint button = player.Find("UNLOCK");

    // Far more than the level costs, so the next tick completes it and nothing runs any more.
    MM.ResearchPoints = 1e30;
    Ticks(1);
    EXPECT_EQ(player.Find("UNLOCK"), button);
    // Does not play on by itself; PlayUntil does that while it waits.
    const auto isTold = [&] { return player.Showing(notice) != nullptr; };
    ASSERT_TRUE(player.PlayUntil(isTold, 30)); // it gives way to other notices
    player.Click(notice);
    EXPECT_TRUE(ListIsOpen());

    game.navigationManager.Open("Generators");
    ASSERT_TRUE(player.PlayUntil(isTold, 30));
    game.Tap("ResearchLaboratory.ToggleRU1Drain");
    game.events.Emit({Event::Notice, "Message", "It gives way in the moment in which it ends anyway.", 1});
    player.Play(0);
    EXPECT_FALSE(isTold());
}

TEST_F(InTheLaboratory, TheLoopResetWarnsOfPointsThatALaboratoryCouldSpend) {
    // Plays on first, as the tests change the state behind the screen's back.
    const auto warns = [&] {
        player.Play(0);
        return player.Texts().contains("They would still pay for a research level.");
    };
    Build();
    game.navigationManager.Open("LoopResetConfirmationPanel");
    EXPECT_FALSE(warns());
    MM.ResearchPoints = 1e9;
    EXPECT_TRUE(warns());
    // The points are still there, so only the lost ship can silence the warning.
    MM.ShipUnlocked[6] = false;
    EXPECT_FALSE(warns());
}

TEST_F(InTheLaboratory, TheStatisticsKeepResearchOnceItWasMet) {
    game.navigationManager.Open("StatisticsPage");
    // Only the first pair names its type and the others take it over. Either ship alone is enough
    // for the line to appear.
    for (const auto& [ship6, ship8] : {std::pair(false, false), {true, false}, {false, true}}) {
        MM.ShipFirstUnlockStat[6] = ship6;
        MM.ShipFirstUnlockStat[8] = ship8;
        player.Play(0);
        EXPECT_EQ(player.Texts().contains("Research points gained"), ship6 || ship8);
    }
}

TEST(Play, TheSummaryOfTimeAwayTellsOfStudiesAndOfTheLevelReached) {
    TestMachine machine;
    Player player(machine);
    MasterManager& MM = player.game.state;
    MM.ShipUnlocked[6] = MM.ShipFirstUnlockStat[6] = true;
    MM.ResearchScientistsLevel = 1;
    MM.RUpicker = 2;
    Away(player.game);
    player.Look({360, 640});
    player.Play(5);
    player.Play(0.7); // the figures count up

    // Without a study the next line would look for +0 and prove nothing.
    ASSERT_GT(MM.Studies[AllTime], 0);
    player.Find("+" + QString::number(MM.Studies[AllTime]));
    // The panel must have counted up to the very text that the handler gives.
    player.Find("+" + player.Text("TextHandler.ResearchPointsOfflineGainsText"));
    player.Find("QUORB ANATOMY REACHED LEVEL 1");
    player.Find("Quorb production x1.5");
}
