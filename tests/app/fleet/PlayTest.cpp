/*
 * Plays the fleet pages as a user would, with clicks, drags, the wheel and keys on a 360 by 640
 * window, and checks both the words on screen and the state behind them. The fixture walks to the
 * fleet with ship 1 built. Tests then write to MM directly and call Play, which lets the page take
 * up the change before it is read. The last test needs no player and paints the flames of every
 * ship straight into an image.
 */
#include "Player.h"
#include "art/fleet/ShipArt.h"

#include <QPainter>

namespace {

// LookOf compares these as numbers with the page's "look" property, so their order has to match
// the values the page uses: Lit is 0, Plain is 4.
enum Look { Lit, Unpaid, Full, Closed, Plain };

// On the smallest phone, with the first ship built.
class InTheFleet : public PlayTest {
protected:
    InTheFleet() {
        MM.PlayerLevel = MM.ShipCrewLevel[1] = 1;
        MM.ShipUnlocked[1] = MM.MKUnlockedBool[1] = true;
        // Half of the 2e4 Quorbs given below, so building ship 2 leaves exactly 1e4.
        player.game.tuning.Set("FleetManager.Ship2UnlockCost", 1e4);
        player.game.Tap("StartGameSetter.StartButton");
        player.Look({360, 640});
        player.Click("FLEET");
        MM.Quorbs = 2e4;
        player.Play(0);
    }

    // Play(0) comes first, so that a change just made to MM has reached the control before its
    // look is read.
    int LookOf(const QString& text) {
        player.Play(0);
        return player.Around(text, "look").toInt();
    }
};

}

// Follows ship 2 through one continuous session. Each step relies on the page, crew and points
// left by the one before, so steps can't be reordered or dropped alone.
TEST_F(InTheFleet, ANewShipFromConstructionToEvolution) {
    player.Find("THE CRADLE");
    player.Drag({300, 200}, {60, 200});
    player.Find("THE AUXESIA");
    EXPECT_EQ(player.game.Read("FleetManager.SelectedShip"), Value(2)); // whom all ways from here lead to
    player.Drag({60, 200}, {300, 200});
    player.Find("THE CRADLE");
    QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, {332, 68}); // the arrow
    player.Play(0.5);
    player.Click("CONSTRUCT");
    EXPECT_TRUE(MM.ShipUnlocked[2]);
    EXPECT_EQ(MM.Quorbs, 1e4);
    player.Play(1.3); // while she takes shape
    player.Find("MENU UNLOCKED:");
    // A tap in the middle of the window dismisses the announcement and uncovers the ship's page.
    QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, {180, 300});
    player.Find("SHIP 2  ·  EVOLUTION 0 / 4");

    MM.Quorbs = 1e30;
    MM.ShipRankPoints[2] = 2;
    player.Play(0);
    // The new ship has a crew of 1, so one hire by key makes 2, and the click on the installs page
    // makes 3.
    player.Key(Qt::Key_Return); // crew is hired on each of her pages
    player.Find("2 / 5");
    player.PlayUntilNothingGuards();
    player.Click("INSTALLS");
    player.Click("HIRE");
    player.Find("3 / 5");
    // One of the two rank points takes the install from 0 to 1, which makes its count read 1/10.
    // The other is spent by key in the sheet and takes it to 2.
    player.Click("1 POINT");
    player.Click("1/10");
    player.Find("IMPROVED TECH SOFTWARE");
    player.Find("x1.30");
    player.Key(Qt::Key_Return);
    EXPECT_EQ(MM.InstallLevel[2][1], 2);
    player.Key(Qt::Key_Escape); // closes the sheet, then the page
    EXPECT_FALSE(player.Texts().contains("NEXT LEVEL"));
    player.Find("RANK POINTS");
    player.Key(Qt::Key_Escape);

    player.Click("EVOLVE");
    player.Find("(MAX CREW FIRST)");
    // Holding hires the two still lacking, from 3 to 5. Once the crew is full the hold has to be
    // over, or ButtonHold would still be set.
    player.Hold("HIRE", 2);
    player.Find("5 / 5");
    EXPECT_FALSE(MM.ButtonHold);
    player.Key(Qt::Key_Return);
    EXPECT_EQ(MM.ShipEvoLevel[2], 1);
    // The invitation to tap is not there yet after 0.7 seconds.
    player.Play(0.7);
    EXPECT_FALSE(player.Texts().contains("TAP TO CONTINUE"));
    const auto tapOn = [&] {
        QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, {180, 300});
        player.Play(0.25);
    };
    // The first tap brings up the bonus, and the next two lead back to the evolve page.
    tapOn();
    player.Find("EVO BONUS:");
    tapOn();
    tapOn();
    EXPECT_TRUE(player.game.navigationManager.Showing("Ship2EvolvePage"));
}

TEST_F(InTheFleet, AThumbThatTapsOnRebuildsTheFleetAndDoesNothingElse) {
    // Marks all ships as built before, so each construction here is a rebuilding.
    std::ranges::fill(MM.ShipFirstUnlockStat, true);
    for (const double rhythm : {0.2, 0.45})
        for (const int x : {90, 270}) { // where INSTALLS and EVOLVE come up
            std::ranges::fill(MM.ShipUnlocked, false);
            std::ranges::fill(MM.ShipCrewLevel, 0);
            MM.Quorbs = 1e24; // for four ships
            player.game.navigationManager.Open("Ship1MainPage");
            player.Play(0.5);
            // The height is taken once. Later taps land on the same spot whatever has come up
            // there, as a thumb would.
            const int y = player.Find("CONSTRUCT").y();
            for (int tap = 1; tap <= 6; ++tap) {
                QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, {x, y});
                // Taps 1 to 4 each build a ship. Taps 5 and 6 find no money for another, so the
                // count stays at 4.
                EXPECT_EQ(std::ranges::count(MM.ShipUnlocked, true), std::min(tap, 4)) << rhythm << " at " << x;
                player.Play(rhythm);
                EXPECT_TRUE(player.game.navigationManager.Showing("Fleet")) << rhythm << " at " << x;
            }
            player.Find("THE HEPHAESTUS");
            // A rebuilt ship starts with a crew of 1. Had a surplus tap reached HIRE, this would
            // read 2 / 5.
            player.Find("1 / 5");
        }
}

TEST_F(InTheFleet, OnHerPageShinesTheLastShipButNoneThatIsRebuilt) {
    // Makes ship 2 a rebuilt one, while ship 8 is left as the fixture has it.
    MM.ShipFirstUnlockStat[2] = true;
    for (const auto& [ship, quorbs] : {std::pair(2, BigDouble(2e4)), {8, BigDouble::Huge(3000)}}) {
        MM.Quorbs = quorbs;
        player.game.navigationManager.Open("Ship" + std::to_string(ship) + "MainPage");
        player.Play(0.5);
        player.Click("CONSTRUCT");
        player.Play(1);
        const auto pictures = player.Items("QQuickImage");
        const auto isBurst = [](const auto& picture) { return picture->property("name") == "shop-burst"; };
        EXPECT_EQ(std::ranges::any_of(pictures, isBurst), ship == 8);
    }
    // The loop ends on ship 8, whose page is the one with this button.
    player.PlayUntilNothingGuards();
    player.Click("BEGIN ANEW"); // through the light
    EXPECT_TRUE(player.game.navigationManager.Showing("OuroborosResetPanel"));
}

TEST_F(InTheFleet, ControlsSayWhatTheyMean) {
    EXPECT_EQ(LookOf("HIRE"), Lit);
    EXPECT_EQ(LookOf("INSTALLS"), Plain);
    EXPECT_EQ(LookOf("EVOLVE"), Plain);

    MM.MKUnlockedBool[1] = false;
    EXPECT_EQ(LookOf("NEEDS MK1"), Closed);
    player.Find("MK1 COSTS 2 QUORBS");
    // Click, hold and key are three separate ways to hire, and a closed button has to refuse each
    // of them.
    player.Click("NEEDS MK1");
    player.Hold("NEEDS MK1", 1);
    player.Key(Qt::Key_Return);
    EXPECT_EQ(MM.ShipCrewLevel[1], 1);

    MM.MKUnlockedBool[1] = true;
    MM.Quorbs = 0;
    EXPECT_EQ(LookOf("HIRE"), Unpaid);
    MM.ShipCrewLevel[1] = 5;
    EXPECT_EQ(LookOf("FULL CREW"), Full);
    EXPECT_FALSE(player.Showing(player.Text("TextHandler.Ship1CrewCostText")));

    // The fraction of "swing" is zero while the button rests, so any fraction above zero within
    // 1.5 seconds counts as shaking.
    const auto shakes = [&] {
        player.Play(0);
        return player.PlayUntil([&] { return std::fmod(player.Around("EVOLVE", "swing").toDouble(), 1) > 0; }, 1.5);
    };
    EXPECT_FALSE(shakes());
    MM.Quorbs = 1e30;
    EXPECT_TRUE(shakes());

    // The crew of 5 that was full at evolution 0 is not enough at evolution 6, so the evolve page
    // asks for more.
    MM.ShipEvoLevel[1] = 6;
    player.Click("EVOLVE");
    player.Play(0);
    player.Find("NEEDS A FULL CREW");
    MM.ShipEvoLevel[1] = 7;
    EXPECT_EQ(LookOf("MAX EVOLUTION"), Full);

    // Ship 8 is unlocked here without being constructed, so its crew is still 0 and the hire makes
    // 1.
    MM.ShipUnlocked[8] = true;
    MM.Quorbs = BigDouble::Huge(3000);
    player.game.navigationManager.Open("Ship8MainPage");
    player.Play(0.5);
    EXPECT_EQ(LookOf("HIRE"), Lit);
    player.Click("HIRE");
    EXPECT_EQ(MM.ShipCrewLevel[8], 1);
}

TEST_F(InTheFleet, HerPageIsWholeFromItsFirstFrameAndNothingLightsUpAsIfBought) {
    // Changed while the page is about to be left, so the page comes back to a number it may not
    // have shown before.
    MM.ShipCrewLevel[1] = 4;
    MM.Quorbs = 0; // or another ship is in front
    game.navigationManager.Open("Generators");
    Settle();
    player.Click("FLEET");
    EXPECT_TRUE(player.Texts().contains("4 / 5"));
    // The count must not answer as it does after a purchase, in the first frame or the three after
    // it.
    for (int frame = 0; frame < 4; ++frame) {
        EXPECT_FALSE(player.Answers("4 / 5"));
        player.Play(1 / 60.0);
    }
}

TEST_F(InTheFleet, ASmallWindowDropsNothing) {
    MM.Quorbs = 0;
    for (int install = 1; install <= installCount; ++install) {
        MM.InstallLevel[1][install] = install;
        MM.QuorbGeneratorsMKManual[2] = MM.QuorbGeneratorsMKManual[3] = 1000;
    }
    // Strikes off each text seen, then scrolls a little further until the wheel moves nothing. The
    // check comes before the scroll, so the top position counts too. What is left was never in
    // sight, and an empty result means that nothing was dropped.
    const auto scrollThrough = [&](QStringList missing) {
        player.Play(0.1);
        do
            missing.removeIf([&](const QString& text) { return player.Showing(text) || player.Showing(text + "\u00A0›"); });
        while (player.Wheel(-2));
        return missing.join(", ").toStdString();
    };
    QStringList gifts;
    // The expected gifts come from the game's own reading, a list of records, so the test follows
    // when the gifts change.
    const Value listed = player.game.Read("TextHandler.Ship1GiftsText");
    for (const Value& gift : std::get<Value::List>(listed))
        for (const auto& [name, words] : std::get<Value::Record>(gift))
            gifts << QString::fromStdString(InWords(words));
    EXPECT_EQ(scrollThrough(gifts), "");
    player.Drag({180, 300}, {180, 560}); // back up, by a finger
    EXPECT_FALSE(player.Showing("Next evolution  ·  MK1 to MK3 output"));
    player.Wheel(30);
    player.Click("INSTALLS");
    QStringList names;
    for (int install = 1; install <= installCount; ++install)
        names << player.Text(FillPattern("TextHandler.RU{}GenNameText", std::to_string(install)));
    EXPECT_EQ(scrollThrough(names), "");
    player.Find("90 levels in previous talents");
}

TEST_F(InTheFleet, HerCrewStaysInSightAboveHerInstallsWhenTheWindowGrows) {
    std::ranges::fill(MM.InstallLevel[1], 10); // all are listed
    player.Click("INSTALLS");
    player.Find("CREW");
    player.ui->window().resize(800, 1280);
    player.Play(0.1);
    player.Find("CREW");
}

TEST_F(InTheFleet, ASheetIsDraggedShut) {
    player.Click("INSTALLS");
    player.Click("0/10");
    // The sheet has to come to rest first, since its position is compared after the short drag.
    player.Play(0.3);
    const QPoint from = player.Find("RAISES");
    player.Click("RAISES");                      // a tap in it leaves it open,
    EXPECT_FALSE(player.Showing("RANK POINTS")); // and what lies under it out of reach
    player.Drag(from, from + QPoint(0, 30));     // not far enough
    // After 30 pixels the sheet springs back to exactly where it was. After 120 it closes and
    // uncovers the installs page.
    EXPECT_EQ(player.Find("RAISES"), from);
    player.Drag(from, from + QPoint(0, 120));
    EXPECT_TRUE(player.game.navigationManager.Showing("Ship1UpgradesPage"));
}

TEST_F(InTheFleet, ANewcomerSeesOneClosedInstall) {
    player.Click("INSTALLS");
    player.Wheel(-30);
    // Comparing the whole list checks the number of closed installs as well as the wording.
    EXPECT_EQ(player.Texts().filter("previous talents"), QStringList{"5 levels in previous talents"});
}

TEST_F(InTheFleet, TappingOnAfterPimHasLeftBuysNothing) {
    MM.TutorialDisabled = false;
    for (const bool byKey : {true, false}) {
        player.game.dialogueManager.Begin(DialogueManager::FleetMain);
        player.Play(0.3);
        // Keys and taps come 0.12 seconds apart, more of them than the dialogue needs, so the last
        // ones arrive when it is gone. HIRE is affordable here, and one that got through would
        // raise the crew above 1.
        for (int tap = 0; tap < (byKey ? 4 : 10); ++tap) {
            if (byKey)
                player.Key(Qt::Key_Return);
            else
                QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, {270, 540});
            player.Play(0.12);
        }
        EXPECT_EQ(MM.ShipCrewLevel[1], 1);
        EXPECT_TRUE(player.game.navigationManager.Showing("Fleet"));
        EXPECT_TRUE(player.PlayUntil([&] { return !player.Named("pim").isVisible(); }));
    }
}

TEST_F(InTheFleet, TabsTellWhatWaitsAndWhatOpensThemAndAPanelTakesTheKeys) {
    MM.ShipRankPoints[1] = 41; // and ship 2 can be built
    player.Play(0);
    player.Find("41 POINTS TO SPEND");
    // The window is 640 high, so this "2" has to lie in the lowest 64 pixels, among the tabs.
    EXPECT_GT(player.Find("2").y(), 576);
    player.Click("UPGRADES");
    player.Find("OPENS WITH SHIP\u00A02");

    player.game.navigationManager.Open("CloudProgressWarningPanel");
    player.Play(0);
    // With no panel open, Return would hire. Here it closes the panel and the crew stays at 1.
    player.Key(Qt::Key_Return);
    EXPECT_FALSE(player.game.navigationManager.PanelIsOpen());
    EXPECT_EQ(MM.ShipCrewLevel[1], 1);
}

// The page cuts off what is above.
TEST(Flames, BurnInTheLowerHalfOfAllShips) {
    for (int ship = 1; ship <= shipCount; ++ship)
        for (int stage = 0; stage <= 7; ++stage) {
            QImage image(100, 136, QImage::Format_ARGB32_Premultiplied);
            // A new QImage has undefined contents, so both images are cleared before they are
            // compared.
            image.fill(Qt::transparent);
            QPainter painter(&image);
            PaintFlames(painter, image.size(), ship, stage, Qt::white);
            QImage nothing(100, 68, image.format());
            nothing.fill(Qt::transparent);
            // The image is 136 high and cut at 68: the upper half has to stay empty and the lower
            // half must not.
            EXPECT_EQ(image.copy(0, 0, 100, 68), nothing) << ship << " at stage " << stage;
            EXPECT_NE(image.copy(0, 68, 100, 68), nothing) << ship << " at stage " << stage;
        }
}
