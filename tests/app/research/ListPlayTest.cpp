/*
 * Plays the list of researches by tapping its cards, with prices so plain that every expected
 * figure can be worked out by hand. Visit builds the list anew and opens it, Cards and InSight
 * tell what can be seen and where, and Finish completes whatever is running. Tests compare the
 * cards before and after a tap to show that nothing has moved. State and tuning may be changed at
 * any time, but the list takes up a new selection only when it is rebuilt.
 */
#include "Player.h"

namespace {

// On the smallest phone, with no points in hand and 10 from a study of 10 ticks. Research n costs 1e9 (100 - n) at every level.
class AtTheResearchList : public PlayTest {
protected:
    AtTheResearchList() {
        for (int research = 1; research <= researchCount; ++research) {
            // A higher number is cheaper: 99e9 for research 1 and 98e9 for research 2. Cheapest
            // first therefore turns the order round. The prices stay above zero only while there
            // are fewer than 100 researches.
            Tune("RU" + std::to_string(research) + "StartCost", 1e9 * (100 - research));
            Tune("RU" + std::to_string(research) + "GrowthExponent", 1);
        }
        Tune("BaseStudyTickGoal", 10);
        Tune("ScientistsBaseOutput", 10);
        Tune("TotalResearchBonus", 1);
        MM.ShipUnlocked[2] = MM.ShipFirstUnlockStat[2] = MM.ShipUnlocked[6] = MM.ShipFirstUnlockStat[6] = true;
        MM.ResearchScientistsLevel = 1;
        MM.AdCountersResetTime = {machine.now.steps + 20'000 * DateTime::second}; // no chest pays meanwhile
        player.game.Tap("StartGameSetter.StartButton");
    }

    void Tune(const std::string& name, double value) { player.game.tuning.Set("ResearchLaboratory." + name, value); }

    void Visit(double seconds = 0.5) {
        // Opening the page does not rebuild the list, so this takes in what the test has changed
        // since the start.
        player.game.researchUpgrades.list.ShowUnfinished();
        player.Look({360, 640});
        player.game.navigationManager.Open("ResearchUpgradesMenu");
        player.Play(seconds);
    }

    // The tick that pays the running research.
    void Finish() {
        // The dearest level costs 99e9, so one tick is enough for any research with the fixture's
        // prices. The rest stays in hand for the next one.
        MM.ResearchPoints = 1e15;
        player.game.researchLaboratory.Tick();
        player.Play(0);
    }

    QString Text(int research, const std::string& what) {
        return player.Text("ResearchLaboratory.RU" + std::to_string(research) + what);
    }

    // The cards whose tops are in sight, from the top: their researches and where they begin.
    std::vector<std::pair<int, int>> Cards() {
        // A loader counts as a card if it has the property wasClosed, since an unknown property
        // reads as invalid. The point lies one pixel inside the corner, so a card whose top has
        // been scrolled away is left out.
        std::vector<std::pair<int, int>> cards;
        player.Draw();
        for (const auto& slot : player.Items("QQuickLoader"))
            if (const QPointF top = slot->mapToScene({1, 1});
                slot->property("wasClosed").isValid() && Player::InSight(*slot).contains(top))
                cards.emplace_back(slot->property("number").toInt(), top.y());
        return cards;
    }
    std::vector<int> InSight() {
        std::vector<int> seen;
        for (const auto& card : Cards())
            seen.push_back(card.first);
        return seen;
    }

    // Climbs from a part to the first parent that knows its research. The part must lie within a
    // card, or the climb runs out of parents.
    static const QQuickItem& CardOf(const QQuickItem* part) {
        while (!part->property("research").isValid())
            part = part->parentItem();
        return *part;
    }
    int DotsLit(int research) {
        // A dot is lit when it has the tone of its own card, so no colour is written down here.
        // Each match adds 1.
        int lit = 0;
        for (const auto& dot : player.Items("QQuickRectangle"))
            if (dot->objectName() == "dot")
                lit += CardOf(dot).property("research") == research && dot->property("color") == CardOf(dot).property("tone");
        return lit;
    }
    // The researches whose cards show how much is left.
    std::vector<int> Begun() {
        std::vector<int> begun;
        player.Draw();
        for (const auto& bar : player.Items("QQuickItem"))
            if (bar->objectName() == "left")
                begun.push_back(CardOf(bar).property("research").toInt());
        return begun;
    }

    void Tap(QPoint at) { QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, at); }
    // Taps by place and not by text, as several cards carry the same words. A card that begins at
    // 200 is tapped at 290, 232. The test fails if the card is not in sight.
    void TapButtonOf(int research) {
        for (const auto& [number, top] : Cards())
            if (number == research)
                return Tap({290, top + 32});
        ADD_FAILURE() << "not in sight: " << research;
    }
};

using Rows = std::vector<int>;

}

TEST_F(AtTheResearchList, StartingSwitchingAndStoppingMoveNoCard) {
    Visit();
    const auto cards = Cards();
    player.Find("NO RESEARCH IS RUNNING");
    // Pairs of the card tapped and the research that runs afterwards: a tap on another card
    // switches, and a second tap on the same card stops it, which gives 0.
    for (const auto& [tapped, runs] : {std::pair(1, 1), {2, 2}, {2, 0}, {2, 2}}) {
        TapButtonOf(tapped);
        EXPECT_EQ(MM.RUpicker, runs);
        EXPECT_EQ(Cards(), cards);
        // Shown once on the card and once in the pinned card.
        EXPECT_EQ(player.Texts().count("STOP"), runs ? 2 : 0);
    }

    // Scrolls the card itself away, so that what is found next belongs to the pinned card.
    player.Wheel(-30);
    for (const QString& pinned : {Text(2, "Name"), Text(2, "GainText"), QString("TO LEVEL 1 OF 3"), QString("98.00b RP LEFT")})
        player.Find(pinned);
    MM.ResearchTickProgress = 5;
    player.Play(0);
    // Five ticks of ten are done, and the scene moves on between ticks. The tolerance admits 0.499
    // to 0.601, half of the study and up to one tick more.
    EXPECT_NEAR(player.Named("study").property("part").toDouble(), 0.55, 0.051);
    player.Click("STOP");
    EXPECT_EQ(MM.RUpicker, 0);
}

TEST_F(AtTheResearchList, OnlyWhatHasBegunShowsHowMuchIsLeft) {
    MM.RUCurrentDrain[2] = 1e9;
    Visit();
    EXPECT_EQ(Begun(), (Rows{2}));
    // A running research shows its bar even with nothing paid. Stopped again at nothing it loses
    // the bar, while research 2 keeps its own for the points already in it.
    TapButtonOf(1);
    player.Play(0);
    EXPECT_EQ(Begun(), (Rows{1, 2}));
    TapButtonOf(1); // before a point has gone into it
    player.Play(0);
    EXPECT_EQ(Begun(), (Rows{2}));
}

TEST_F(AtTheResearchList, AClosedCardStartsNothingUntilALevelOpensIt) {
    Visit();
    TapButtonOf(1);
    player.Find("OPENS AT 1 RESEARCH LEVEL");
    TapButtonOf(3);
    EXPECT_EQ(MM.RUpicker, 1);

    // Brings the first level of all, which is what the card of research 3 asks for.
    Finish();
    EXPECT_EQ(player.Around("NEW!", "research"), 3);
    TapButtonOf(3);
    EXPECT_EQ(MM.RUpicker, 3);
}

TEST_F(AtTheResearchList, ADoubleTapOnTheWayInStartsNothing) {
    // No time passes after the opening, so the tap falls where the second half of a double tap
    // would.
    Visit(0);
    TapButtonOf(1);
    EXPECT_EQ(MM.RUpicker, 0);
}

TEST_F(AtTheResearchList, ALevelIsSeenAndMovesNoCard) {
    MM.RULevel[1] = MM.RULevel[2] = MM.RULevel[3] = 1;
    Visit();
    player.Click(Text(2, "Name"));
    // Taken after the click that unfolds research 2, so the fold is part of every comparison
    // below.
    const auto cards = Cards();
    EXPECT_EQ(DotsLit(2), 1);
    TapButtonOf(2);
    player.Find("TO LEVEL 2 OF 3");
    Finish();
    EXPECT_EQ(player.Around("LEVEL 2!", "research"), 2);
    EXPECT_EQ(DotsLit(2), 2);
    player.Find(Text(2, "Name") + " REACHED LEVEL 2");
    player.Find(Text(2, "Bonus2Caption") + " " + Text(2, "Bonus2Text"));
    player.Find("PICK THE NEXT RESEARCH");
    // Three levels at the start and the one just completed.
    EXPECT_TRUE(player.Answers("4 / 360"));
    player.Photograph("research-list-level");
    EXPECT_FALSE(player.Named("popUp").isVisible());
    EXPECT_EQ(Cards(), cards);

    TapButtonOf(2);
    Finish();
    player.Find("COMPLETED!");
    // A completed research keeps its place until the list is rebuilt, and tapping it does nothing.
    EXPECT_EQ(Cards(), cards);
    TapButtonOf(2);
    EXPECT_EQ(MM.RUpicker, 0);

    player.Wheel(-30);
    player.Wheel(30);
    EXPECT_EQ(Cards(), cards) << "the fold was lost";
    player.Click("TOTALS");
    // Three levels at the start and two completed here.
    player.Find("5");
}

TEST_F(AtTheResearchList, TabsAndSortingKeepTheRunningResearchInSight) {
    MM.RULevel[2] = 3; // opens the first five
    Visit();
    EXPECT_EQ(InSight(), (Rows{1, 3, 4, 5}));
    TapButtonOf(1);
    player.Click("Cheapest\nfirst");
    EXPECT_EQ(InSight(), (Rows{5, 4, 3, 1}));
    player.Click("FINISHED");
    EXPECT_EQ(InSight(), Rows{2});
    // Research 1 is not on this tab, so its name can only come from the pinned card.
    player.Find(Text(1, "Name"));
    player.Click("UNFINISHED");
    EXPECT_EQ(InSight(), (Rows{5, 4, 3, 1}));
}

TEST_F(AtTheResearchList, OnlyWhatIsDoneWithinTheHourGlows) {
    // At 10 points a study this takes 3,200 seconds, within the hour, while 500 points take 4,000.
    // With 100 in hand the second also falls to 3,200.
    Tune("RU1StartCost", 400); // 40 studies of 80 seconds
    Tune("RU2StartCost", 500);
    Visit();
    const QVariant lit = 0;
    EXPECT_EQ(player.Around("400.00 RP", "look"), lit);
    EXPECT_NE(player.Around("500.00 RP", "look"), lit);
    MM.ResearchPoints = 100;
    player.Play(0);
    EXPECT_EQ(player.Around("500.00 RP", "look"), lit);
}

TEST_F(AtTheResearchList, ACardTellsWhatItsNextLevelIsWorth) {
    Tune("RU5Bonus2", 1.5);
    for (const char* level : {"1", "2", "3"})
        Tune(std::string("RU2Bonus") + level, 3);
    MM.RULevel[2] = 3;
    MM.RULevel[5] = 1;
    // Three levels with a factor of 3 each make 27.
    EXPECT_EQ(Text(2, "GainText"), "Total: Quorb production x27");
    EXPECT_EQ(Text(5, "GainText"), "Next: The token bank pays its tokens to the power 1.5");
    MM.RULevel[13] = 1;
    EXPECT_EQ(Text(5, "GainText"), "Counts as a level; " + Text(13, "Name") + " pays more");

    Visit();
    // The single levels are listed only once the card is unfolded.
    EXPECT_FALSE(player.Showing("+1"));
    player.Click("STUDY HABITS");
    for (const int level : {1, 2, 3})
        EXPECT_EQ(player.Around("+" + QString::number(level), "index"), level - 1);
}

// Its rows are built behind the panel, and have read nothing yet. Any warning of theirs fails the test.
TEST_F(AtTheResearchList, TheSummaryOfTimeAwayMayComeOverIt) {
    Visit();
    // Moves research 1 out of sight, so that the last line can tell whether the list kept its
    // place.
    player.Wheel(-5);
    player.game.Pause();
    machine.now.steps += 3600 * DateTime::second;
    player.game.Resume();
    player.Play(1);
    player.Find("WHILE YOU WERE AWAY");
    player.Play(1);
    player.Click("CONTINUE");
    player.Play(0);
    EXPECT_GT(InSight().front(), 1);
}
