/*
 * Plays the claiming of rewards: daily gifts, achievements, lanes, tips and the thanks of season
 * two. The fixture starts a game past its first day, and its helpers find buttons by the tap they
 * carry, read the marks on them and follow the signs that fly from a claim. The tests set progress
 * in MM, open a place and check that marks, balances and claims agree, above all that a double tap
 * pays once. After a change to the state, time has to be played, if only zero, before the page is
 * read.
 */
#include "Player.h"

namespace {

class AtTheRewards : public PlayTest {
protected:
    AtTheRewards() {
        game.Tap("StartGameSetter.StartButton");
        for (int frame = 0; frame < 2; ++frame) // in which the first day begins
            game.Frame(0);
        MM.PlayerLevel = 1;
        // Out of reach, so the level stays where a test or ReachRows puts it.
        MM.GoalXP = 1e300;
    }

    // The game's own count, without looking at the screen; MarkOn reads what is drawn.
    int Waits(const std::string& place) const { return game.navigationManager.Waits(place); }

    // The button that has this tap or is named after it, if it is in sight.
    QQuickItem* ButtonOf(const QString& tap) const {
        // Draws first so that positions are up to date. A button whose centre is hidden counts as
        // out of sight even if its edge shows, because Tap clicks the centre.
        player.Draw();
        for (const auto& item : player.Items("QQuickRectangle"))
            if ((item->property("tap") == tap || item->objectName() == tap) &&
                Player::InSight(*item).contains(Player::Centre(*item)))
                return item;
        return nullptr;
    }
    void Tap(const QString& tap, int times = 1) {
        const QQuickItem* button = ButtonOf(tap);
        // A failure here leaves Tap but not the test that called it.
        ASSERT_TRUE(button) << "not in sight: " << tap.toStdString();
        // The point is taken once and no time is played between the clicks, so two of them make a
        // double tap.
        for (const QPoint at = Player::Centre(*button); times > 0; --times)
            QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, at);
    }

    // The taps of the buttons that bear a mark.
    QStringList Marked() const {
        QStringList taps;
        for (const auto& item : player.Items("QQuickRectangle"))
            if (item->objectName() == "waits")
                taps << item->parentItem()->property("tap").toString().section('.', 1);
        // Sorted as text, so that the order of items on the page does not matter to the
        // comparisons.
        taps.sort();
        return taps;
    }
    // What the mark on a way says, 0 if it has none.
    int MarkOn(const QString& place) const {
        for (const auto& item : player.Items("QQuickRectangle"))
            if (item->property("of") == place)
                return item->childItems().first()->property("text").toInt();
        return 0;
    }

    // The signs that fly just now.
    std::vector<QQuickItem*> Flying() const {
        std::vector<QQuickItem*> signs;
        // A sign is an image whose parent has both properties, landed and into.
        for (const auto& item : player.Items("QQuickImage"))
            if (item->parentItem()->property("landed").isValid() && item->parentItem()->property("into").isValid())
                signs.push_back(item);
        return signs;
    }
    // Where those of a tap land.
    QPoint LandingOf(const QString& tap) {
        // Signs still in the air from an earlier tap could be mistaken for those of this one.
        player.Play(1); // until those before have landed
        EXPECT_TRUE(Flying().empty());
        Tap(tap);
        // Short enough that the new signs are still on their way. Their parent knows the target in
        // its own coordinates, which are mapped to the scene; without signs the result is the
        // point 0, 0.
        player.Play(0.1);
        const auto signs = Flying();
        const QQuickItem* winnings = signs.empty() ? nullptr : signs.front()->parentItem();
        return winnings ? winnings->mapToScene(winnings->property("to").toPointF()).toPoint() : QPoint();
    }
    QRect LeftOf(const std::string& reading) const {
        const QQuickItem* figure = player.Showing(player.Text(reading));
        // The strip 40 wide just left of the figure, at its full height. If the figure is not
        // showing, the rectangle is empty and contains no point.
        return figure ? figure->mapRectToScene({-40, 0, 40, figure->height()}).toRect() : QRect();
    }

    // Takes the level that the last of these rows asks for. Rows count from 0, so ReachRows(31)
    // reads Level30Text and reaches rows 0 to 30.
    void ReachRows(int rows) { MM.PlayerLevel = player.Text("RewardLanes.Level" + std::to_string(rows - 1) + "Text").toInt(); }
};

}

TEST_F(AtTheRewards, MarksLeadToTheDaysGiftsAndEachIsPaidOnce) {
    MM.LMLevel[LMPosition(0, 2)] = 1;
    // On day 3 with gift 2 taken, gifts 1 and 3 and the Quorb boost wait, which makes three marks.
    MM.DailyGiftCycleCount = 3;
    MM.DailyGiftClaimed[2] = MM.DailyQuorbRewardReady = true;
    MM.DailyMPRewardReady = false;
    LookAt("Generators");
    // At least three, as other places behind the menu may add to the sum.
    EXPECT_GE(MarkOn("NavConsole"), 3);
    player.Click("MENU");
    EXPECT_EQ(MarkOn("DailyMenu"), 3);
    player.Click("DAILY REWARDS");
    Settle();
    EXPECT_EQ(Marked(), (QStringList{"ClaimDaily1Reward", "ClaimDaily3Reward", "ClaimDailyQuorbReward"}));

    const int before = MM.Diamonds;
    // Gift 2 is taken, 4 and 12 are still to come, and the MP boost is not ready: none of them may
    // count as a claim.
    for (const char* idle : {"2", "4", "12", "MP"})
        Tap(QString("DailyRewards.ClaimDaily%1Reward").arg(idle));
    EXPECT_EQ(MM.Claim, 0);
    Tap("DailyRewards.ClaimDaily3Reward", 2);
    EXPECT_EQ(MM.Claim, 1);
    EXPECT_GT(MM.Diamonds, before);
    EXPECT_TRUE(player.Answers(QString::number(MM.Diamonds)));
    Tap("DailyRewards.ClaimDailyQuorbReward", 2);
    EXPECT_EQ(MM.DailyRewardQuorbLevel, 1);
    EXPECT_TRUE(player.Answers(player.Text("TextHandler.DailyQuorbCurrentBonusText")));
    EXPECT_EQ(Marked(), QStringList{"ClaimDaily1Reward"});

    // The marks must follow although the page is not opened again. Day 1 offers its one gift and
    // both boosts anew.
    MM.DailyGiftCycleCount = 1; // a day was missed, with the page open
    game.dailyRewards.ResetAllDailyClaims();
    player.Play(0);
    EXPECT_EQ(Marked(), (QStringList{"ClaimDaily1Reward", "ClaimDailyMPReward", "ClaimDailyQuorbReward"}));
}

TEST_F(AtTheRewards, WhatIsWonFliesToWhereItLands) {
    MM.LMLevel[LMPosition(0, 2)] = 1;
    MM.DailyGiftCycleCount = 12;
    MM.DailyMPRewardReady = true;
    MM.DailyRewardMPLevel = 1;
    // Rows 0 to 2, needed for the claim of ClaimAndromeda2 further down.
    ReachRows(3);
    LookAt("DailyMenu");
    EXPECT_TRUE(LeftOf("TextHandler.PlayerTokensText").contains(LandingOf("DailyRewards.ClaimDaily2Reward")));
    EXPECT_TRUE(LeftOf("TextHandler.DailyMPCurrentBonusText").contains(LandingOf("DailyRewards.ClaimDailyMPReward")));

    for (const int day : {1, 3, 5, 6, 7}) {
        Tap(QString("DailyRewards.ClaimDaily%1Reward").arg(day));
        // Shorter than a flight, so the effects of the five taps overlap. A second later each
        // picture must be back at its own size, with nothing left over.
        player.Play(0.14);
    }
    player.Play(1);
    for (const auto& picture : player.Items("QQuickImage"))
        EXPECT_NEAR(picture->scale(), 1, 1e-9) << picture->property("name").toString().toStdString();
    for (const int day : {4, 8, 9, 10, 11})
        Tap(QString("DailyRewards.ClaimDaily%1Reward").arg(day));
    player.Play(0.2);
    // Gift 2 and the MP boost, then five gifts and five more. Gift 12 was not tapped.
    EXPECT_EQ(MM.Claim, 12);
    // Five taps came at once, but signs fly for four of them, nine each.
    EXPECT_EQ(Flying().size(), 36u); // of four taps
    // Leaving the page must take the signs with it, even in mid-flight.
    player.Key(Qt::Key_Escape);
    player.Play(0);
    EXPECT_TRUE(Flying().empty());

    game.navigationManager.Open("RewardLanes");
    Settle();
    // Measured before the claim. The signs of a factor have to come down near its button, as there
    // is no balance for them to fly to.
    const int top = Player::Centre(*ButtonOf("RewardLanes.ClaimAndromeda2")).y();
    EXPECT_NEAR(LandingOf("RewardLanes.ClaimAndromeda2").y(), top, 120) << "a factor is in no balance";
    game.navigationManager.Open("LoopModTips");
    Settle();
    const QPoint landing = LandingOf("Frebsies.AdvancedLoopModsTipsDiamonds");
    // The tips have no balance in sight to aim at, so their diamonds land in the pop-up.
    EXPECT_TRUE(Player::InSight(player.Named("popUp")).contains(landing));
}

TEST_F(AtTheRewards, ADoubleTapClaimsOneLevelOfAnAchievementAndALaterTapTheNext) {
    // Enough for several levels, so the double tap would claim two if nothing held the second
    // click back.
    MM.AchievementTickProgress = 1e12;
    LookAt("Generators");
    EXPECT_GE(MarkOn("PlayerMenu"), 1);
    player.Click("LEVEL");
    EXPECT_EQ(MarkOn("AchievementsPage"), 1);
    player.Click("ACHIEVEMENTS");
    Settle();
    EXPECT_EQ(Marked(), QStringList{"ClaimAchievement2"});
    player.Find("Levels gained"); // what is in sight from the top needs no scrolling

    // Without a mark there is nothing to claim, and the tap must change nothing.
    Tap("AchievementManager.ClaimAchievement1");
    EXPECT_EQ(MM.AchievementPlayerLevelLevel, 0);
    Tap("AchievementManager.ClaimAchievement2", 2);
    EXPECT_EQ(MM.AchievementTicksLevel, 1);
    EXPECT_TRUE(player.Answers("LEVEL 1"));
    // After this pause a tap counts as a new one and claims the next level.
    Settle();
    Tap("AchievementManager.ClaimAchievement2");
    EXPECT_EQ(MM.AchievementTicksLevel, 2);

    MM.AchievementManualGenProgress = 1e12; // the sixth family, in the fourth row
    Settle();
    Tap("AchievementManager.ClaimAchievement6");
    EXPECT_EQ(MM.AchievementManualGenLevel, 1);
}

TEST_F(AtTheRewards, AchievementsOpenAtWhatWaitsAndLeadOnToTheRest) {
    for (int ship = 1; ship <= 7; ++ship)
        MM.ShipFirstUnlockStat[ship] = true;
    // Makes families 8 and 16 claimable. They are far enough apart that the page, opening at the
    // first, does not show the second.
    MM.AchievementAutomationProgress = MM.AchievementGiftsCollected = 1'000'000;
    LookAt("AchievementsPage");
    Tap("AchievementManager.ClaimAchievement8");
    EXPECT_EQ(MM.AchievementAutomationsLevel, 1);
    EXPECT_FALSE(ButtonOf("AchievementManager.ClaimAchievement16"));

    player.Click("MORE TO CLAIM");
    Settle();
    // With the last waiting family in sight there is nowhere left to lead.
    EXPECT_FALSE(player.Texts().contains("MORE TO CLAIM"));
    Tap("AchievementManager.ClaimAchievement16");
    EXPECT_TRUE(MM.QuorbmasCompleted);
    player.Find("CLAIMED");
}

TEST_F(AtTheRewards, OfAchievementsToComeOnlyThoseOfTheNextShipAreListed) {
    MM.ShipFirstUnlockStat[2] = true;
    // Ship 5 is not unlocked, so the shards are listed for the level already claimed and not for
    // their ship.
    MM.AchievementShardsLevel = 1;
    LookAt("AchievementsPage");
    player.Find("Shards mined"); // what was begun stays
    player.Wheel(-30);
    QStringList locks = player.Texts().filter("OPENS");
    // Several families may wait for the same ship; what counts is that no other ship is named.
    locks.removeDuplicates();
    EXPECT_EQ(locks, QStringList{"OPENS WITH SHIP 3"});
    EXPECT_TRUE(player.Texts().filter("Quorbmas", Qt::CaseInsensitive).isEmpty());
}

TEST_F(AtTheRewards, LanesOpenAtWhatWaitsAndOnlyReachedCellsPay) {
    // Rows 0 to 30 are reached and 0 to 29 get claimed except for lane 1 of row 29. That leaves
    // one old cell and the three of row 30.
    ReachRows(31);
    for (int row = 0; row < 30; ++row)
        for (int lane = 1; lane <= laneCount; ++lane)
            if (row != 29 || lane != 1)
                game.rewardLanes.Claim(lane, row);
    LookAt("RewardLanes");
    EXPECT_EQ(Marked(), (QStringList{"ClaimAndromeda29", "ClaimAndromeda30", "ClaimElysium30", "ClaimHyperion30"}));

    const int before = MM.Diamonds;
    // Row 31 is one beyond the level, so the tap must neither pay nor mark the cell.
    Tap("RewardLanes.ClaimElysium31");
    EXPECT_FALSE(MM.LaneClaims[2][31]);
    Tap("RewardLanes.ClaimElysium30");
    const int paid = MM.Diamonds;
    EXPECT_GT(paid, before);
    Tap("RewardLanes.ClaimElysium30");
    EXPECT_EQ(MM.Diamonds, paid);

    Tap("RewardLanes.ClaimAndromeda29"); // a factor, which has no pop-up
    EXPECT_TRUE(player.Answers(player.Text("RewardLanes.Andromeda29Text")));
    // Four cells waited at first, and Elysium30 and Andromeda29 are claimed since.
    EXPECT_EQ(Waits("RewardLanes"), 2);

    ReachRows(32);
    player.Play(0);
    Tap("RewardLanes.ClaimElysium31");
    EXPECT_TRUE(MM.LaneClaims[2][31]);
}

TEST_F(AtTheRewards, WithNothingToClaimLanesOpenAtTheNextRowOrTheLast) {
    player.Look({360, 640});
    // 20 leaves rows to come, while 60 is all of them, 0 to 59.
    for (const int reached : {20, 60}) {
        ReachRows(reached);
        for (int row = 0; row < reached; ++row)
            for (int lane = 1; lane <= laneCount; ++lane)
                game.rewardLanes.Claim(lane, row);
        // Goes away and back, so that in the second round the lanes open anew instead of staying
        // where they were.
        for (const char* place : {"Generators", "RewardLanes"}) {
            game.navigationManager.Open(place);
            player.Play(0);
        }
        // The next row after 20 is number 20; after 60 there is none, so min gives 59, the last.
        EXPECT_TRUE(ButtonOf("RewardLanes.ClaimHyperion" + QString::number(std::min(reached, 59)))) << reached;
        // The comparison counts as 1 or 0: one TO GO while rows remain, none at the end.
        EXPECT_EQ(player.Texts().filter("TO GO").size(), reached < 60);
    }
}

TEST_F(AtTheRewards, TheTipsPayOnceAndTheirMarkGoes) {
    MM.ShipUnlocked[3] = MM.ShipFirstUnlockStat[2] = MM.ShipFirstUnlockStat[3] = true;
    LookAt("LoopModMainMenu");
    EXPECT_EQ(MarkOn("LoopModTips"), 1);
    player.Click("TIPS");
    Settle();
    const int before = MM.Diamonds;
    Tap("Frebsies.AdvancedLoopModsTipsDiamonds", 2);
    // One payment of 100 for two clicks.
    EXPECT_EQ(MM.Diamonds - before, 100);
    player.Find("GIFT CLAIMED");
    player.Key(Qt::Key_Escape);
    player.Find("RESET AND BANK");
    EXPECT_EQ(MarkOn("LoopModTips"), 0);
}

TEST(Play, TheThanksOfSeasonTwoWaitUnderTheSummaryOfTimeAway) {
    TestMachine machine;
    {
        Player before(machine);
        before.game.Tap("StartGameSetter.StartButton");
        before.game.state.PlayerLevel = 2;
        // The thanks have not been given yet, so the next start owes them.
        before.game.state.S2ED = false;
        before.game.state.TimeOfSave = machine.now;
        before.game.saveSystem.SaveGame();
    }
    // An hour passes between the games, enough for a summary of time away to come up.
    machine.now.steps += 3600 * DateTime::second;
    Player player(machine);
    player.Look({360, 640});
    player.Key(Qt::Key_Return); // START
    player.Play(1);
    // Closes the summary, and only then can the thanks beneath it be read.
    player.Click("CONTINUE");
    player.Find("+1300");
    player.PlayUntilNothingGuards();
    player.Click("CLOSE");
    // Nothing else may be waiting under the thanks.
    EXPECT_FALSE(player.game.navigationManager.PanelIsOpen());
}
