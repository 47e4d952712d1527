/*
 * Walks a new player through the whole academy tutorial by clicks, up to the first piece of gear,
 * then checks that it stays silent afterwards. Touch waits, clicks and plays, then calls Listen,
 * which taps through whatever is being said. Thus a speech is over before the next click.
 */
#include "Player.h"

namespace {

// On the smallest phone, with ship 7 just built: somebody who only does what Pim says.
class NewCadet : public PlayTest {
protected:
    NewCadet() {
        BuildShips(MM, 7);
        MM.PlayerLevel = 1;
        MM.Quorbs = 1e250;
        // Set before the game starts, so that the tutorial speaks at all.
        MM.TutorialDisabled = false;
        game.gear.InitializeGear();
        game.Tap("StartGameSetter.StartButton");
        player.Look({360, 640});
    }

    bool Speaks() const { return std::get<bool>(game.Read("DialogueManager.TutorialBox")); }
    // Taps Pim until the box closes, noting the sentence before each tap. A sentence is kept once,
    // so the list grows only when something new is said. At the end it waits for Pim to disappear,
    // since he could cover the next button.
    void Listen() {
        while (Speaks()) {
            said << player.Text("DialogueManager.CurrentSentence");
            player.Draw();
            QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, Player::Centre(player.Named("pim")));
            player.Play(0);
        }
        said.removeDuplicates();
        EXPECT_TRUE(player.PlayUntil([&] { return !player.Named("pim").isVisible(); }));
    }
    void Touch(const QString& text, double seconds = 0) {
        player.PlayUntilNothingGuards();
        player.Click(text);
        player.Play(seconds);
        Listen();
    }
    bool Showing(const char* place) const { return game.navigationManager.Showing(place); }

    QStringList said;
};

}

TEST_F(NewCadet, ComesByTapsFromTheBareRockToHisFirstGear) {
    Touch("UPGRADES");
    Touch("SPACE ACADEMY");
    Touch("BUILD OUTPOST", 5);
    Touch("PERSONNEL");
    Touch("PRINT 1");
    player.Play(4); // he is led to the missions
    Listen();
    ASSERT_TRUE(Showing("MissionOverview"));
    Touch("WASTA");
    Touch(player.Text("Missions.Mission1Name"));
    Touch("MAX");
    Touch("START");
    // Runs in steps of one second and gives the mission at most ten minutes.
    for (int second = 0; second < 600 && !MM.FirstMissionDone; ++second)
        player.ui->frame(1);
    player.Play(2);
    Listen();
    player.Play(5); // and back
    Listen();
    ASSERT_TRUE(Showing("MainAcademyView"));
    Touch("LOOT REPORTS");
    Touch("CLAIM ALL");
    player.Key(Qt::Key_Escape);
    player.Play(1);
    Listen();
    EXPECT_TRUE(MM.FirstGearTutorialDone);
    Touch("GEAR");
    Touch("CRAFT NEW\nGEAR PIECE");
    player.Find("HELMET");
    Touch("TAKE IT", 4);
    EXPECT_EQ(MM.GearUnlockedCount, 1);
    EXPECT_TRUE(Showing("GearPanel"));
    EXPECT_TRUE(MM.AcademyTutorialCompleted);

    // The same way is walked again, and no new sentence may be added.
    const qsizetype sentences = said.size();
    Touch("UPGRADES");
    Touch("SPACE ACADEMY");
    Touch("GEAR", 5);
    EXPECT_EQ(said.size(), sentences);
}
