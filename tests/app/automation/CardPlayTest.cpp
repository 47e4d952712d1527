/*
 * Buys, switches and reads automations as a player would, on the automation pages, at home and in
 * the question at the start. The fixture prepares the state, and Start then begins the game, so a
 * test can still change the state in between. Tap plays no time, so two taps in a row test the
 * guards on buttons that have just come up; LetGuardsPass waits them out.
 */
#include "Player.h"

namespace {

// The order counts, as these are compared with the number in a button's "look" property, where 0
// is lit.
enum Look { Lit, Unpaid, Full, Closed, Plain };

// On the smallest phone, with the first four ships and Quorbs for one automation.
class WithAutomations : public PlayTest {
protected:
    WithAutomations() {
        MM.PlayerLevel = 5;
        BuildShips(MM, 4);
        for (int mark = 1; mark <= 2; ++mark)
            MM.MKUnlockedBool[mark] = MM.MKUnlockedThisLoop[mark] = MM.MKFirstUnlockStat[mark] = true;
        MM.FirstAutomationMenuOpen = true;
        // Exactly one price, so the first purchase leaves nothing for a second.
        MM.Quorbs = startAutomations[1].price;
    }

    void Start() {
        player.game.Tap("StartGameSetter.StartButton");
        player.Look({360, 640});
    }
    void Visit(const std::string& place) {
        player.game.navigationManager.Open(place);
        player.Play(0);
        LetGuardsPass();
    }
    // For half a second, what has just come up under a finger ignores it.
    void LetGuardsPass() { player.Play(0.5); }
    void Tap(QPoint at) {
        QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, at);
        player.Play(0);
    }
    void Click(const QString& text) { Tap(player.Find(text)); }
};

}

TEST_F(WithAutomations, APlayerFindsBuysAndSwitchesTheFirst) {
    Start();
    Click("UPGRADES");
    Click("AUTOMATION");
    LetGuardsPass();
    const QPoint button = player.Find("BUY");
    EXPECT_EQ(player.Around("BUY", "look"), Lit);
    Tap(button);
    // The same place at once: the purchase has put a switch there, and this tap must not turn it
    // off. The check of AutomationEnabled further down would show it.
    Tap(button); // where there is a switch now
    EXPECT_TRUE(MM.AutomationPurchased[1]);
    EXPECT_EQ(MM.AutomationLevel[1], 1);
    EXPECT_TRUE(player.Answers(player.Text("AutomationManager.MK1AutomationLevelText")));
    // As much as the first level cost, which is too little for the second.
    MM.Quorbs = startAutomations[1].price; // the next level costs more
    player.Play(0);
    EXPECT_EQ(player.Around("UPGRADE", "look"), Unpaid);

    Click("Nothing is bought. Tap to start.");
    EXPECT_TRUE(MM.AutomationStatus);
    player.Find("Buys on every tick.");

    EXPECT_TRUE(MM.AutomationEnabled[1]);
    LetGuardsPass();
    // The same place again, but after the guard, so now the switch does turn.
    Tap(button);
    EXPECT_FALSE(MM.AutomationEnabled[1]);
    Click("ALL ON");
    EXPECT_TRUE(MM.AutomationEnabled[1]);
    EXPECT_TRUE(MM.AutomationStatus);
    EXPECT_FALSE(player.Showing("ALL ON"));

    MM.Quorbs = BigDouble::Huge(3000);
    player.Play(0);
    EXPECT_EQ(player.Around("UPGRADE", "look"), Lit);
    // Holding repeats the purchase: one second has to bring more than two levels on top of the
    // first.
    player.Hold("UPGRADE", 1);
    EXPECT_GT(MM.AutomationLevel[1], 3);
    player.Hold("UPGRADE", 20);
    // Twenty seconds are more than enough, and the level must stop at its maximum.
    EXPECT_EQ(MM.AutomationLevel[1], startAutomations[1].maxLevel);
    EXPECT_EQ(player.Around("MAX", "look"), Full);
}

TEST_F(WithAutomations, WordsTellWhatAnAutomationDoes) {
    Start();
    Visit("AutomationTab1");
    Click("MK1");
    player.Find("Each level buys one more on every tick.");
    player.Key(Qt::Key_Return);
    EXPECT_TRUE(MM.AutomationPurchased[1]);
    // Noted instead of assumed, since the test is only about the switch turning over.
    const bool isOn = MM.AutomationEnabled[1];
    player.Play(0.5);
    player.Click("Switched on");
    EXPECT_NE(MM.AutomationEnabled[1], isOn);
    // Closes just the description. The menu underneath stays open.
    player.Key(Qt::Key_Escape);
    EXPECT_TRUE(player.game.navigationManager.Showing("AutomationMenu"));
    EXPECT_FALSE(player.game.navigationManager.Showing("AutomationInfo1"));
    LetGuardsPass();
    Click("MK2");
    EXPECT_TRUE(player.game.navigationManager.Showing("AutomationInfo2"));
}

TEST_F(WithAutomations, NothingIsSoldUnderALock) {
    // Far more than anything costs here, so that only the lock can prevent a purchase.
    MM.Quorbs = BigDouble::FromParts(1, 1234);
    Start();
    Visit("AutomationTab1");
    Click("TECH");
    const QPoint lock = player.Find("OPENS WITH ITS FIRST LEVEL");
    // Five rows of seven taps, 35 in all, cover the card around the words of the lock.
    for (int y = -32; y <= 32; y += 16)
        for (int x = -48; x <= 96; x += 24)
            Tap(lock + QPoint(x, y));
    EXPECT_EQ(MM.AutomationsAcquired, 0);
    EXPECT_TRUE(player.Showing("OPENS WITH ITS FIRST LEVEL"));

    // Removes the lock, and the first tech automation, item 9, can be bought.
    MM.TUFirstUnlockStat[1] = true;
    player.Play(0);
    Click("BUY");
    EXPECT_TRUE(MM.AutomationPurchased[9]);
}

TEST_F(WithAutomations, EachTabBeginsAtItsTop) {
    std::ranges::fill(MM.TUFirstUnlockStat, true);
    Start();
    Visit("AutomationTab2");
    // The tab must really have been scrolled, or the next one beginning at its top would prove
    // nothing.
    EXPECT_TRUE(player.Wheel(-100));
    Click("CREWS");
    player.Find("CRADLE");
    player.Find("OPENS WITH SHIP 5");
}

TEST_F(WithAutomations, TheMainSwitchIsAtHomeToo) {
    Start();
    Click("OFF");
    EXPECT_TRUE(MM.AutomationStatus);
    // Twenty above the word still has to hit the switch.
    Tap(player.Find("ON") + QPoint(0, -20)); // a finger is not precise
    EXPECT_FALSE(MM.AutomationStatus);

    // Without ship 4 ever built, home has no such switch.
    MM.ShipFirstUnlockStat[4] = false;
    player.Play(0);
    EXPECT_FALSE(player.Showing("OFF"));
}

TEST_F(WithAutomations, OnlyWhatIsBoughtByHandLightsUp) {
    MM.AutomationPurchased[1] = MM.AutomationEnabled[1] = MM.AutomationStatus = true;
    MM.AutomationLevel[1] = 1;
    MM.Quorbs = BigDouble::Huge(3000);
    MM.QuorbGeneratorsMK[1] = MM.QuorbGeneratorsMKManual[1] = 1e6; // "1.00m", with one more too
    Start();
    // Looks for the mark on the number of generators, which shows a purchase made by hand.
    const auto lightsUp = [&] { return player.Answers(player.Text("TextHandler.MK1GeneratorsOwnedText")); };
    const std::function<void()> cases[] = {
        [&] { game.bonuses.Raise(Feature::Core, Goal::TickReduction, [] { return 100; }); }, // late, they hardly rest
        [&] { Visit("Fleet"); },
    };
    for (const auto& prepare : cases) {
        // Taken before each case. The level has to rise, or the missing light would only mean that
        // nothing was bought.
        const BigDouble before = MM.QuorbGeneratorsMKLevel[1];
        prepare();
        player.Play(9);
        EXPECT_GT(MM.QuorbGeneratorsMKLevel[1], before);
        // The second case has left this page, and the number must not light up on coming back
        // either.
        game.navigationManager.Open("Generators");
        player.Play(0);
        EXPECT_FALSE(lightsUp());
    }
    LetGuardsPass();
    Click("BUY");
    EXPECT_TRUE(lightsUp());
    LetGuardsPass();
    // Pressed without release, so that the light is seen while the button keeps buying.
    QTest::mousePress(&player.ui->window(), Qt::LeftButton, {}, player.Find("BUY"));
    player.Play(1);
    EXPECT_TRUE(lightsUp());
    QTest::mouseRelease(&player.ui->window(), Qt::LeftButton, {}, player.Find("BUY"));

    game.navigationManager.Open("TechUpgradesMainMenu");
    player.Play(1); // it opens while they buy
    Click("BUY");
    EXPECT_TRUE(player.Answers(player.Text("TextHandler.TU1BonusText")));
}

TEST_F(WithAutomations, BothAnswersCloseTheQuestionAtTheStart) {
    // Bought and switched on as a whole, but with no automation enabled: this is what brings up
    // the question.
    MM.AutomationStatus = MM.AutomationPurchased[1] = true;
    // The order counts: LEAVE IT changes nothing, so the question comes again at the second start,
    // as the check below confirms. ALL ON would have settled it.
    for (const char* answer : {"LEAVE IT", "ALL ON"}) {
        EXPECT_FALSE(MM.AutomationEnabled[1]);
        Start();
        Click(answer);
        EXPECT_FALSE(player.game.navigationManager.PanelIsOpen());
    }
    EXPECT_TRUE(MM.AutomationEnabled[1]);
}
