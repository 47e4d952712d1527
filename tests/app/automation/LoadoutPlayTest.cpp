/*
 * Writes loadouts for ship 2 as a player would and checks the list in the saved state, which first
 * and second refer to directly. Changes are kept apart from it until APPLY, so the tests compare
 * before and after that button. Enter walks to the ship's page; Add and Of find an install by its
 * property, as its button has no unique text. Further tests cover the buying itself, the choice
 * between slots and scrolling.
 */
#include "Player.h"

namespace {

// On the smallest phone, with the loadouts of ships 1 and 2 open. Ship 2's is written.
class WritingALoadout : public PlayTest {
protected:
    using List = std::vector<int>;

    WritingALoadout() {
        MM.PlayerLevel = 1;
        BuildShips(MM, 4);
        MM.ShipLoadoutAutomationPurchased[1] = MM.ShipLoadoutAutomationPurchased[2] = true;
        game.Tap("StartGameSetter.StartButton");
        player.Look({360, 640});
    }

    void Enter() {
        player.Click("UPGRADES");
        // The pause after each step is needed, since a page that has just come up ignores taps for
        // a moment.
        for (const QString& way : {QString("AUTOMATION"), QString("LOADOUTS"), QString("AUXESIA")}) {
            player.Click(way);
            player.Play(doubleTap);
        }
    }
    void Answer(const QString& text) {
        player.Play(doubleTap);
        // Found once, before the first tap closes the question and its text is gone. The second
        // tap then lands on the page behind and must change nothing there.
        const QPoint at = player.Find(text);
        for (int tap = 0; tap < 2; ++tap) // the second falls on the page
            QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, at);
        player.Play(doubleTap);
    }

    QPoint Of(int install) const {
        // Brings the layout up to date before places are taken from it.
        player.Draw();
        for (const auto& item : player.Items("QQuickItem"))
            if (item->property("install") == install)
                return Player::Centre(*item);
        // Marks the test as failed and lets it run on with a place at the origin.
        ADD_FAILURE() << "no install " << install;
        return {};
    }
    void Add(int install) { QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, Of(install)); }
    // The tenth of a second is to spare, so that the last tick is sure to fall within the time.
    void Ticks(int count) { player.Play(count * game.tickHandler.MaxTickTime() + 0.1); }
    bool ApplyIsLit() const { return player.Around("APPLY", "look") == 0; }

    const double doubleTap = 0.5; // seconds for which what has come up under the finger keeps still
    List& first = MM.ShipLoadoutList[2][1];
    List& second = MM.ShipLoadoutList[2][2];
};

}

TEST_F(WritingALoadout, ThenTheShipBuysByIt) {
    MM.ShipRankPoints[2] = 4;
    Enter();
    player.Find("INSTALLS: 0/170");
    EXPECT_FALSE(ApplyIsLit());

    player.Find("5 MORE");
    // Install 3 still wants five of install 2 before it, so this tap adds nothing. That is why the
    // total below is 5 + 5 = 10 and not 11.
    Add(3);
    player.Click("x5");
    Add(2);
    Add(3);
    player.Find("INSTALLS: 10/170");
    // Takes back the five of install 3. One more of it makes six: five times 2, then one 3.
    player.Click("UNDO 5");
    player.Click("x1");
    Add(3);
    // The saved list is still untouched, although six installs are on the page.
    EXPECT_TRUE(first.empty());
    EXPECT_TRUE(ApplyIsLit());
    player.Click("APPLY");
    EXPECT_EQ(first, List({2, 2, 2, 2, 2, 3}));
    EXPECT_FALSE(ApplyIsLit());
    player.Click("YOUR LIST");
    player.Play(0.3);
    player.Find("6.");
    player.Key(Qt::Key_Escape);
    player.Play(0.5);

    player.Click("OFF");
    player.Key(Qt::Key_Escape);
    player.Play(0);
    player.Find("NEXT: 1 OF 6");
    player.Click("SWITCH ON");
    // Each tick buys one install for one point: three ticks take the 4 points down to 1, and the
    // fourth entry is next.
    Ticks(3);
    player.Find("NEXT: 4 OF 6");
    EXPECT_EQ(MM.InstallLevel[2][2], 3);
    EXPECT_EQ(MM.ShipRankPoints[2], 1);
    MM.ShipRankPoints[2] = 9;
    // Three entries are left, two of install 2 and one of install 3, so 9 points become 6 and the
    // fourth tick finds nothing to buy.
    Ticks(4);
    player.Find("DONE FOR THIS LOOP");
    EXPECT_EQ(MM.InstallLevel[2][3], 1);
    EXPECT_EQ(MM.ShipRankPoints[2], 6);
}

// As fast as a thumb can, on a game that draws no frame between two taps.
TEST_F(WritingALoadout, AHundredTapsAreAHundredInstallsAndMoveNothing) {
    Enter();
    // The empty place at index 0 lets the installs keep their numbers, which begin with 1.
    std::vector<QPoint> places = {{}};
    for (int install = 1; install <= installCount; ++install)
        places.push_back(Of(install));
    List wanted;
    // Six times 10, then 25 and 15, make the hundred. The order is part of what is compared later.
    for (const auto& [install, levels] : {std::pair(2, 10), {4, 10}, {3, 10}, {5, 10}, {1, 10}, {6, 10}, {8, 25}, {9, 15}})
        wanted.insert(wanted.end(), static_cast<std::size_t>(levels), install);
    // The places were noted beforehand, as looking them up again would draw a frame between the
    // taps.
    for (const int install : wanted)
        QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, places[static_cast<std::size_t>(install)]);
    player.Play(0);
    player.Find("INSTALLS: 100/170");
    for (int install = 1; install <= installCount; ++install)
        EXPECT_EQ(Of(install), places[static_cast<std::size_t>(install)]) << install;
    // Nothing scrolls, so a hundred installs have not made the page longer than the screen.
    EXPECT_FALSE(player.Wheel(-5));
    player.Click("APPLY");
    EXPECT_EQ(first, wanted);

    player.Click("CLEAR");
    int taps = 0;
    const auto tap = [&](const QString& bulk, const List& installs) {
        player.Click(bulk);
        for (const int install : installs)
            Add(install);
        // Counts the choice of the amount as well as each install.
        taps += 1 + static_cast<int>(installs.size());
    };
    // MAX gives the wanted 10 or 25 of these seven, for 1 + 7 taps. Install 9 is wanted 15 times,
    // so it takes 10 and 5, with 2 taps each: 8 + 2 + 2 = 12.
    tap("MAX", {2, 4, 3, 5, 1, 6, 8});
    tap("x10", {9});
    tap("x5", {9});
    player.Click("APPLY");
    EXPECT_EQ(first, wanted);
    EXPECT_EQ(taps, 12);
}

TEST_F(WritingALoadout, AnotherListComesIntoViewOnceTheChangesAreSettled) {
    for (int install = 1; install <= installCount; ++install) // so many that each can be added
        first.insert(first.end(), static_cast<std::size_t>(startInstalls[2][install].maxLevel - 5), install);
    second = first;
    // The list is copied here, because first itself will have changed by the time of the
    // comparisons.
    const auto with = [before = first](int install) {
        List list = before;
        list.push_back(install);
        return list;
    };
    game.shipLoadouts.InitializeLoadouts();
    MM.Diamonds = 200;
    Enter();
    Add(1);
    player.Click("200");
    EXPECT_TRUE(MM.LoadoutPurchased[2]);
    EXPECT_LT(MM.Diamonds, 200);
    player.Play(0);

    player.Click("2");
    // Escape must not settle the question, which still has to be there for the answer in the next
    // line.
    player.Key(Qt::Key_Escape);
    Answer("APPLY");
    // 115 is the second list, still without an addition. The answer has thus both saved the change
    // to the first and gone on to the second.
    player.Find("INSTALLS: 115/170");
    EXPECT_EQ(first, with(1));

    Add(2);
    player.Click("1");
    Answer("DISCARD");
    // Back at the first list with its one addition. The change to the second is dropped, which the
    // last comparison confirms: it holds a single added 2.
    player.Find("INSTALLS: 116/170");

    player.Find("LOADOUT ACTIVE");
    player.Click("2");
    player.Click("USE THIS LOADOUT");
    player.Find("LOADOUT ACTIVE");
    // Looking at a slot does not put it to use; this needed the button.
    EXPECT_EQ(MM.ShipLoadoutInUse[2], 2);
    Add(2);
    player.Click("APPLY");
    EXPECT_EQ(second, with(2));
}

TEST_F(WritingALoadout, AFingerScrollsALongListAndDragsItsSheetShut) {
    first.assign(150, 1);
    game.shipLoadouts.InitializeLoadouts();
    game.navigationManager.Open("SelectedShipView2");
    game.navigationManager.Open("LoadoutInfo");
    player.Play(doubleTap);
    const auto swipe = [&](QPoint from, int step) {
        player.fingers->Press(1, from);
        // Moves 200 in steps and draws after each: 40 moves with a step of 5, only 4 with 50. The
        // sign of the step gives the direction.
        for (int at = step; std::abs(at) <= 200; at += step) {
            player.fingers->Move(1, from + QPoint(0, at));
            player.Draw();
        }
        player.fingers->Lift(1);
        // Lets the list run out before anything is checked.
        player.Play(2);
    };
    for (const int step : {5, 50}) { // slow and fast
        swipe({200, 500}, -step);
        EXPECT_FALSE(player.Showing("1.")) << step;
        // Dragging down on the list itself scrolls it back and must not shut the sheet, even when
        // fast.
        swipe({200, 250}, step);
        EXPECT_TRUE(game.navigationManager.Showing("LoadoutInfo")) << step;
        // Back to the top, so that the second round starts like the first.
        player.Wheel(100);
    }
    // The same drag, begun on the sheet's title instead of the list, does shut it.
    swipe(player.Find("YOUR LIST"), 5);
    EXPECT_FALSE(game.navigationManager.Showing("LoadoutInfo"));
}
