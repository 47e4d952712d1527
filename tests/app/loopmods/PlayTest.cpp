/*
 * Plays the loop page and its reset by clicks and keys, from the upgrades tab of a 360 by 640
 * window with three ships built. The fixture's helpers fill loops through the game's own loop
 * cycle instead of waiting for ticks. Most tests fill enough loops, open the confirmation panel
 * and then check that a reset happens only when it is asked for, and just once.
 */
#include "Player.h"

namespace {

enum Look { Lit, Unpaid, Full, Closed, Plain };

// On the smallest phone, from home to the loop's page.
class InTheLoop : public PlayTest {
protected:
    InTheLoop() {
        MM.PlayerLevel = 1;
        BuildShips(MM, 3);
        game.Tap("StartGameSetter.StartButton");
        player.Look({360, 640});
        player.Click("UPGRADES");
        player.Click("LOOP MODIFIERS");
    }

    // Only the ticks are set by hand. CompleteGoals does the filling, and Play(0) lets the page
    // show it.
    void FillLoop() {
        MM.CurrentLoopTickProgress = game.loopCycle.FinalTicksNeeded();
        game.loopCycle.CompleteGoals();
        player.Play(0);
    }

    // Each FillLoop brings the requirement nearer, so this ends as soon as a reset is allowed.
    void FillEnough() {
        while (!game.loopCycle.RequirementIsMet())
            FillLoop();
    }

    // Draws a frame between the two taps, so that the second meets whatever the first has opened
    // and not the old page.
    void DoubleTap(QPoint at) {
        QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, at);
        player.Play(0);
        player.Draw();
        player.Play(0.1);
        QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, at);
        player.Play(0);
    }
};

}

TEST_F(InTheLoop, AllIsInSightAndAFilledLoopIsFelt) {
    player.Find("MODIFIER TREE");
    // A wheel that moves nothing means the page fits without scrolling.
    EXPECT_FALSE(player.Wheel(-5));
    FillLoop();
    EXPECT_TRUE(player.Answers("1"));
    EXPECT_TRUE(player.Answers(player.Text("TextHandler.ModPointsToBeGainedText")));
}

TEST_F(InTheLoop, AnEarlyTapIsAnsweredAtOnce) {
    // Another notice is already up, and the answer to the tap must not wait behind it.
    game.events.Emit({Event::Notice, "LevelUp", "Something else", 4});
    player.Play(0);
    player.Find("Something else");
    player.Find(player.Text("TextHandler.LoopRequirementText"));
    EXPECT_EQ(player.Around("RESET AND BANK", "look"), Unpaid);
    player.Click("RESET AND BANK");
    player.Play(0);
    player.Find(QString("Fill %1 more loops to reset").arg(game.loopCycle.ResetRequirement()));
    EXPECT_TRUE(game.navigationManager.Showing("LoopModMainMenu"));
}

TEST_F(InTheLoop, NeitherDoubleTapsNorEnterResetUnasked) {
    FillEnough();
    EXPECT_EQ(player.Around("RESET AND BANK", "look"), Lit);
    for (const int x : {60, 300}) { // where the two answers come up
        // The second tap falls where an answer appears. The panel still being open shows that it
        // was not taken as one.
        DoubleTap({x, player.Find("RESET AND BANK").y()});
        ASSERT_TRUE(game.navigationManager.Showing("LoopResetConfirmationPanel"));
        player.Key(Qt::Key_Escape);
    }
    // The first Return opens the question and the second answers it with no, which leads back to
    // the page without a reset.
    player.Key(Qt::Key_Return);
    player.Play(0.7);
    player.Find("NOT YET");
    player.Key(Qt::Key_Return);
    player.Find("RESET AND BANK");
    EXPECT_EQ(MM.LoopResetsPerformedAllTime, 0);
}

TEST_F(InTheLoop, AResetBanksWhatItShowsOnceAndTheNextRunCanBegin) {
    // Makes the sum after the reset differ from the amount won, so the two can't be mistaken for
    // each other.
    MM.ModPoints = 100;
    FillEnough();
    player.Click("RESET AND BANK");
    // The amounts are read only after this, so the panel has to follow a loop that fills while it
    // is open.
    FillLoop(); // while the question stands
    const QString won = "+" + player.Text("TextHandler.ModPointsToBeGainedText"),
                  after = player.Text("TextHandler.ModPointsAfterResetText");
    player.Find(won);
    player.Find(player.Text("TextHandler.LoopResetQuorbCurrencyText"));
    player.Play(0.7);
    // Two taps on RESET have to bank once.
    DoubleTap(player.Find("RESET"));
    EXPECT_EQ(MM.LoopResetsPerformedAllTime, 1);
    EXPECT_EQ(player.Text("TextHandler.PlayerModPointsText"), after);
    player.Find(won); // pops up
    player.Play(0.3);
    EXPECT_TRUE(player.Around("ROOT", "current").toBool());

    // The reset took marks and ships away, and what is left has to be enough to buy the first of
    // each again.
    player.Click("GENERATORS");
    player.Click("UNLOCK");
    player.Click("FLEET");
    player.Click("CONSTRUCT");
    EXPECT_TRUE(MM.MKUnlockedBool[1] && MM.ShipUnlocked[1]);
    player.Click("UPGRADES");
    player.Click("LOOP MODIFIERS");
    EXPECT_TRUE(game.navigationManager.Showing("LoopModUpgradesView"));
}

TEST_F(InTheLoop, WhatWasFliesToTheModPointsAndTakesNoTapAway) {
    FillEnough();
    player.Click("RESET AND BANK");
    player.Play(0.7);
    player.Click("RESET");
    player.Play(0.2);
    player.Photograph("loop-reset-light");
    EXPECT_TRUE(player.PlayUntil([&] { return player.Answers(player.Text("TextHandler.PlayerModPointsText")); }, 0.3));
    // The light is still being drawn when TOTALS is clicked, so the click has to pass through it.
    // Shortly after, the canvas is gone.
    EXPECT_EQ(player.Items("LoopResetCanvas").size(), 1u);
    player.Click("TOTALS");
    EXPECT_TRUE(game.navigationManager.Showing("StatOverview"));
    player.Play(0.3);
    EXPECT_TRUE(player.Items("LoopResetCanvas").empty());
}

TEST_F(InTheLoop, AResetThatPaysLessThanTheLastOneIsOpenButNotCalledFor) {
    // Far more than this loop can pay, so the button turns Plain where it would otherwise be Lit.
    MM.ModPointsEarned[LastLoop] = 1.2e42;
    FillEnough();
    EXPECT_EQ(player.Around("RESET AND BANK", "look"), Plain);
    player.Click("RESET AND BANK");
    player.Find("+" + player.Text("TextHandler.ModPointsToBeGainedText"));
    player.Find(QString::fromUtf8("the last loop paid more: %1  ·  then you have %2")
                    .arg(player.Text("TextHandler.LastLoopPaidText"), player.Text("TextHandler.ModPointsAfterResetText")));
    EXPECT_EQ(player.Texts().filter("Rebuild them").size(), 1);
}

TEST_F(InTheLoop, AllTotalsAreThereAndOnlyMovedOnesStandOut) {
    game.bonuses.Raise(Feature::Modifiers, {Goal::CrewPrice, 1}, [] { return 2; });
    game.bonuses.Raise(Feature::Modifiers, {Goal::PhaseTicks, 6}, [] { return 1; });
    game.navigationManager.Open("StatOverview");
    player.Play(0);
    QSet<QString> totals;
    QStringList moved;
    for (const auto& text : player.Items("QQuickText"))
        if (const QString reading = text->property("reading").toString(); reading.contains("LMTotal")) {
            totals << reading;
            if (text->property("moved").toBool())
                moved << reading;
        }
    // The expected number comes from the game's readings, so a total that is added there but not
    // shown on the page fails the test.
    EXPECT_EQ(totals.size(), std::ranges::count_if(game.readings, [](const auto& reading) {
                  return reading.first.starts_with("TextHandler.LMTotal") && reading.first.ends_with("Text");
              }));
    // Exactly the two totals raised above, in the order in which the page holds them.
    EXPECT_EQ(moved.join(' ').toStdString(), "TextHandler.LMTotalTicksOperationText TextHandler.LMTotalShip1CostText");
}
