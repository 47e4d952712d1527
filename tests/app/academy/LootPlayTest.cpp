/*
 * Plays the loot, badge, project and exchange pages with simulated mouse clicks and checks both
 * the stock in MasterManager and the texts on screen. The fixture starts the game and lets the
 * first day begin before it sets the academy's progress. A test then puts its own amounts into the
 * state, opens a page with LookAt and taps. Double taps are a recurring case: the second click
 * lands on whatever the first one has brought to that spot. Settle separates steps where a
 * following tap is meant to count.
 */
#include "Player.h"

namespace {

class AtTheLoot : public PlayTest {
protected:
    AtTheLoot() {
        game.Tap("StartGameSetter.StartButton");
        for (int frame = 0; frame < 2; ++frame) // in which the first day begins
            game.Frame(0);
        BuildShips(MM, 7);
        MM.FirstAcademyMainOpen = MM.OutpostBuilt = MM.PersonnelBuilt = MM.FirstMissionDone = true;
        MM.CampaignMissionCompleted[1][1] = MM.CampaignMissionCompleted[1][2] = MM.CampaignMissionCompleted[1][3] = true;
    }

    // Finds the control by its "tap" property and not by its text, and takes the first match whose
    // centre is in sight. The point is worked out once, before the first click, so repeated taps
    // hit the same spot even if the page has changed under it. With no match in sight the test
    // fails but runs on.
    void Tap(const QString& tap, int times = 1) {
        player.Draw();
        for (const auto& item : player.Items("QQuickRectangle"))
            if (item->property("tap") == tap && Player::InSight(*item).contains(Player::Centre(*item))) {
                for (const QPoint at = Player::Centre(*item); times > 0; --times) {
                    QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, at);
                    player.Play(0);
                }
                return;
            }
        ADD_FAILURE() << "not in sight: " << tap.toStdString();
    }
};

}

TEST_F(AtTheLoot, EachKindIsTakenByItselfOrAllAtOnceAndArrivesAtTheStock) {
    MM.ClaimableAP = 40;
    MM.ClaimableMaterial[1] = 12;
    MM.ClaimableMaterial[7] = 7;
    MM.Material[1] = 5;
    LookAt("LootReportsPanel");
    EXPECT_FALSE(player.Texts().contains("Kento"));
    EXPECT_FALSE(player.Texts().contains("MISSIONS"));

    // The number in the tap is not that of the material: 4 takes material 1, so 5 in stock and 12
    // claimed make 17.
    Tap("Inventory.ClaimLoot4");
    EXPECT_EQ(MM.Material[1], 17);
    EXPECT_TRUE(player.Answers("17"));
    EXPECT_EQ(MM.ClaimableAP, 40);

    // The second tap finds nothing left to claim; it must neither add the amounts again nor lead
    // away from the panel.
    Tap("Inventory.ClaimAllLootReports", 2);
    EXPECT_TRUE(game.navigationManager.Showing("LootReportsPanel"));
    EXPECT_EQ(MM.AcademyPoints, 40);
    EXPECT_EQ(MM.Material[7], 7);
    Settle();
    player.Find("Moskom");
    player.Click("MISSIONS");
    EXPECT_TRUE(game.navigationManager.Showing("MissionOverview"));
}

TEST_F(AtTheLoot, ABadgeTellsWhatItDoesAndIsBoughtOnceAndCelebrated) {
    MM.InnovationCores = 100;
    LookAt("BadgesPanel");
    player.Find("SHARD MILESTONES MAX LEVEL");
    player.Find("NEEDS WORKERS");
    // Places count from zero in the list of badges separated by spaces, so inOrder(0) is the badge
    // on top.
    const auto inOrder = [this](int place) {
        return QString::fromStdString(InWords(game.Read("Badges.Order"))).section(' ', place, place);
    };
    // The second badge in the order cannot be bought yet, though there are cores enough.
    Tap("Badges.BuyBadge" + inOrder(1));
    EXPECT_EQ(MM.InnovationCores, 100);

    // The second tap must not buy the badge that follows.
    Tap("Badges.BuyBadge1", 2);
    EXPECT_TRUE(MM.BadgeAcquired[1]);
    EXPECT_FALSE(MM.BadgeAcquired[2]);
    player.Find("NEW BADGE");
    player.Find("SHARD MILESTONES MAX LEVEL");
    Settle();
    player.Click("TAP TO CONTINUE");
    Settle();
    EXPECT_FALSE(game.navigationManager.PanelIsOpen());
    player.Find(QString::number(MM.InnovationCores));
    // Read again after the purchase, because the bought badge has left the top.
    const QString next = inOrder(0);
    Tap("Badges.BuyBadge" + next); // has taken its place on top
    EXPECT_TRUE(MM.BadgeAcquired[next.toInt()]);
}

TEST_F(AtTheLoot, MaterialsThatHaveJustArrivedBeginProjectsWithinAFewTaps) {
    MM.ClaimableMaterial = {100, 100, 30};
    LookAt("LootReportsPanel");
    Tap("Inventory.ClaimAllLootReports");
    Settle();
    player.Click("PROJECTS");
    Settle();
    Tap("ConstructionProjects.BeginProject1");
    Tap("ConstructionProjects.BeginProject2");
    // Of the 100 that arrived, the two projects together have used 70.
    EXPECT_EQ(MM.Material[1], 30);
    EXPECT_FALSE(player.Texts().contains("BEGIN"));
    player.Find("OF 00:10:00");

    // Two seconds carry project 1 past its end, which brings one level and one blueprint.
    MM.ProjectSecondsProgress[1] = 299;
    player.Play(2);
    player.Find("LEVEL 1  ·  +1 BLUEPRINT");
    player.Find("LEVEL 0  ·  +1 BLUEPRINT");
    EXPECT_EQ(MM.Blueprints, 1);
}

TEST_F(AtTheLoot, ProjectsThatCanBeginStandFirstAndOfTheClosedOnesThoseThatOpenNext) {
    MM.Material = {1e6, 1e6, 1e6, 10, 10};
    for (int material = 1; material <= 5; ++material)
        MM.MaterialUnlocked[material] = true;
    MM.ProjectActive[1] = true;
    LookAt("ProjectsPanel");
    const auto order = [this] { return InWords(game.Read("ConstructionProjects.Listed")); };
    EXPECT_EQ(order(), "2 1 3 4 5 7");
    Tap("ConstructionProjects.BeginProject2");
    // Project 2 runs now and 1 is free, yet the list keeps its order while the page stays open. It
    // is sorted anew only when the page is opened again, below.
    MM.ProjectActive[1] = false;
    EXPECT_EQ(order(), "2 1 3 4 5 7");

    for (int badge = 1; badge <= 7; ++badge)
        MM.BadgeAcquired[badge] = true;
    game.navigationManager.Back();
    game.navigationManager.Open("ProjectsPanel");
    EXPECT_EQ(order(), "1 2 3 4 7 5 8");
}

TEST_F(AtTheLoot, AHeldExchangeGoesOnFasterAndFasterUntilItIsLetGo) {
    MM.Material[1] = 1e9;
    MM.MaterialUnlocked[1] = true;
    game.tuning.Set("Inventory.DifarCostExponent", 1);
    game.tuning.Set("Inventory.MultiplerRequirement", 100);
    LookAt("InventoryPanel");
    Tap("Inventory.OpenKento");
    EXPECT_TRUE(game.navigationManager.Showing("InventoryPanel"));
    Tap("Inventory.OpenDifar");
    Settle();
    player.Hold("+1 TECH SAMPLE", 4);
    const double made = MM.ProcessedItems[1];
    EXPECT_GT(made, 100);
    // A second without the finger must add nothing to what was made.
    player.Play(1);
    EXPECT_EQ(MM.ProcessedItems[1], made);
    player.Find(QString::number(made));
    // The first 100 are used up as one full step: 130 made would read "30 / 100".
    player.Find(QString::number(made - 100) + " / 100");
}

TEST_F(AtTheLoot, ADoubleTapOnTokeniumDoesNotSellIt) {
    MM.Tokenium = 10;
    MM.TokeniumUnlocked = true;
    game.tuning.Set("Inventory.BaseTokensPerTokenium", 0.5);
    const BigDouble tokens = MM.AdTokens;
    LookAt("InventoryPanel");
    // The first tap opens the exchange and the second falls on that new page, where it must not
    // sell.
    Tap("Inventory.OpenTokenium", 2);
    EXPECT_TRUE(game.navigationManager.Showing("TokeniumExchange"));
    EXPECT_EQ(MM.Tokenium, 10);
    Settle();
    // Once the page has settled a tap does sell: 10 at half a token each give 5, and the second
    // tap finds none left.
    Tap("Inventory.ExchangeTokenium", 2);
    EXPECT_EQ(MM.Tokenium, 0);
    EXPECT_EQ(MM.AdTokens, tokens + 5);

    player.Find("NO TOKENIUM TO SELL");
    EXPECT_FALSE(player.Texts().contains("FREE"));
    player.Key(Qt::Key_Escape);
    player.Find("INVENTORY");
    // filter looks for SELL inside longer texts too, whereas contains compares whole ones.
    EXPECT_TRUE(player.Texts().filter("SELL").isEmpty());
}
