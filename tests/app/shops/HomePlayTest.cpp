/*
 * Plays the home page as a player would: a new game up to booster and chests, the auto switch, the
 * ways to the shops, and what may show before START. The tests click by the texts on the screen
 * and check the state behind them. Some write to that state to skip long play, and then let time
 * pass so that the page follows.
 */
#include "Player.h"

namespace {

// The number in the mark on the control that shows a text; 0 if it has none.
int MarkOn(const Player& player, const QString& text) {
    // The mark is a visible sibling of the text that has a property "of"; its first child holds
    // the number. A text without such a sibling is passed over, so the search goes on to the next
    // one with the same words.
    for (const auto& words : player.Items("QQuickText"))
        if (words->property("text") == text)
            for (const QQuickItem* beside : words->parentItem()->childItems())
                if (beside->property("of").isValid() && beside->isVisible())
                    return beside->childItems().first()->property("text").toInt();
    return 0;
}

// In the line of a text that may stand there more than once.
void ClickAt(Player& player, int x, const QString& text) {
    // Find supplies the height and the caller the column, since both chests can say READY in one
    // line.
    QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, {x, player.Find(text).y()});
}

}

TEST(Play, ANewGameOpensBoosterAndChestsAndTheSwitchClaims) {
    TestMachine machine;
    Player player(machine);
    const MasterManager& MM = player.game.state;
    player.Look({360, 640});
    // Plays up to 400 rounds and returns false if the goal is still not reached. Once level 1 is
    // there but MK 2 is not, a round buys nothing, so that the Quorbs add up to the price of MK 2.
    const auto playUntil = [&](auto reached) {
        for (int tick = 0; tick < 400 && !reached(); ++tick) {
            if (!MM.MKUnlockedBool[2] && MM.Quorbs >= player.game.generatorManager.MKStartCost(2))
                player.Click("UNLOCK");
            else if (MM.PlayerLevel < 1 || MM.MKUnlockedBool[2])
                player.Hold("BUY", 1);
            player.Play(8);
        }
        return reached();
    };
    player.Click("START");
    player.Click("UNLOCK");
    EXPECT_TRUE(player.Texts().filter(QRegularExpression("BOOST|AUTO|OPENS AT")).isEmpty());

    ASSERT_TRUE(playUntil([&] { return MM.PlayerLevel >= 1; }));
    player.Click("LEVEL 2"); // a chest, still closed
    EXPECT_EQ(MarkOn(player, "BOOST"), 1);
    player.Click("BOOST");
    // Five taps at most, fewer if stage 5 comes sooner; a booster that never gets there fails at
    // the next click instead of looping on.
    for (int stage = 1; stage <= 5 && !MM.BoosterAdPhase[5]; ++stage)
        player.Click("TAP HERE TO BOOST");
    player.Click("MAX BOOSTER STAGE - ENJOY YOUR BOOST");
    EXPECT_EQ(player.Texts().count("02:00:00"), 1);
    player.Key(Qt::Key_Escape);
    player.Find("BOOST");
    EXPECT_EQ(MarkOn(player, "BOOST"), 0);

    ASSERT_TRUE(playUntil([&] { return MM.PlayerLevel >= 2 && MM.MKUnlockedBool[2]; }));
    player.Play(150);
    // count is a reference and follows the state, while before, below, is a copy of its value at
    // that moment.
    const struct {
        int x;
        const char *title, *skip;
        const int& count;
    } chests[] = {{180, "TOKEN CHEST", "TextHandler.SmallAutoChestTimeSkipText", MM.TokenAdCount},
                  {300, "DIAMOND CHEST", "TextHandler.BigAutoChestTimeSkipText", MM.DiamondAdCount}};
    // Both chests are full, so the mark on GENERATORS reads 2 for the first pass and 1 for the
    // second; after the loop it must be gone.
    int waiting = 2;
    for (const auto& chest : chests) {
        SCOPED_TRACE(chest.title);
        EXPECT_EQ(MarkOn(player, "GENERATORS"), waiting--);
        EXPECT_EQ(MarkOn(player, "READY"), 1);
        const int before = chest.count;
        const BigDouble quorbs = MM.Quorbs;
        ClickAt(player, chest.x, "READY");
        player.Find(chest.title);
        player.Find(player.Text(chest.skip));
        player.Play(0.5);
        // Opening the sheet must not claim the chest. That takes the switch.
        EXPECT_EQ(chest.count, before);

        player.Click("AUTO DISABLED\nCLICK TO ENABLE");
        EXPECT_EQ(chest.count, before + 1);
        EXPECT_GT(MM.Quorbs, quorbs);
        EXPECT_TRUE(player.Named("popUp").isVisible());
        // Off and on again: the switch claims what is waiting, and the chest was emptied a moment
        // ago.
        player.Click("AUTO CLAIMER ACTIVE!");
        player.Click("AUTO DISABLED\nCLICK TO ENABLE");
        EXPECT_EQ(chest.count, before + 1); // it is empty
        player.Key(Qt::Key_Escape);
    }
    EXPECT_EQ(MarkOn(player, "GENERATORS"), 0);
    const int diamonds = MM.Diamonds;
    // The switches were left on, so the diamond chest fills and pays with no further click.
    player.Play(150);
    EXPECT_GT(MM.Diamonds, diamonds);
    player.game.state.TokenAdCount = 100'000;
    player.Play(3);
    player.Find("LIMIT");
}

// The switch comes to lie where the chest was.
TEST(Play, ADoubleTapOnAChestAndEnterLeaveItsSwitchOn) {
    TestMachine machine;
    Player player(machine);
    player.game.state.PlayerLevel = 2;
    player.game.state.TokenAutoToggle = true;
    player.game.Tap("StartGameSetter.StartButton");
    player.Look({360, 640});
    player.Play(3);
    // The point is kept, so the second click hits the same spot even though the rising sheet now
    // covers it. Reaching the switch there would turn it off.
    const QPoint chest = player.Find("AUTO ON");
    for (int tap = 0; tap < 2; ++tap) {
        QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, chest);
        player.Play(0.2); // the sheet rises
    }
    EXPECT_TRUE(player.game.state.TokenAutoToggle);

    player.Play(0.7);
    player.Find("AUTO CLAIMER ACTIVE!");
    // Enter must not work the switch either, once the sheet has risen.
    player.Key(Qt::Key_Return);
    EXPECT_TRUE(player.game.state.TokenAutoToggle);
}

TEST(Play, TheBalancesLeadToTheirShopsOnceThoseAreOpen) {
    TestMachine machine;
    Player player(machine);
    const NavigationManager& places = player.game.navigationManager;
    player.game.state.PlayerLevel = 1;
    player.game.Tap("StartGameSetter.StartButton");
    player.Look();
    player.Click("TOKENS");
    EXPECT_TRUE(places.Showing("Generators"));
    player.game.state.PlayerLevel = 2;
    // Lets the page notice the new level, which was written straight into the state.
    player.Play(0);
    player.Click("TOKENS");
    EXPECT_TRUE(places.Showing("TokenShop"));
    player.Key(Qt::Key_Escape);
    player.Click("DIAMONDS");
    EXPECT_TRUE(places.Showing("InsideDiamondShopMenu"));
}

TEST(Play, BeforeTheGameOnlyWarningsShowWhileNoticesWaitAndPopUpsAreDropped) {
    TestMachine machine;
    Player player(machine);
    // Three messages are sent before START: an achievement, a warning and a pop-up. The warning
    // alone may show now.
    player.game.state.AchievementManualGenProgress = 1e9;
    player.game.achievementManager.NoticeAll();
    player.game.events.Emit({Event::Notice, "Message", "Your last save is missing.", 1});
    player.game.events.Emit(PopUp(Gain::Tokens, 5));
    player.Look();
    EXPECT_FALSE(player.Named("popUp").isVisible());
    player.Find("Your last save is missing.");
    EXPECT_TRUE(player.PlayUntil([&] { return !player.Named("notice").isVisible(); }));
    // Gives the waiting achievement a chance to follow the warning, which it must not take before
    // START.
    player.Play(0.05);
    EXPECT_FALSE(player.Named("notice").isVisible());

    player.Click("START");
    // The pop-up is lost for good, while the achievement has been kept and comes now.
    EXPECT_FALSE(player.Named("popUp").isVisible());
    EXPECT_TRUE(player.PlayUntil([&] { return player.Showing("Manual Generator Goal Reached!") != nullptr; }));
}
