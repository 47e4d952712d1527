/*
 * Plays missions by clicks on visible texts: starting a crew, calling it back, leaving pages and
 * letting a mission end. The fixture prepares the state, initializes the missions, starts the game
 * and opens the planet's page, so tests begin there. Available(1) counts the first kind of
 * personnel still at home and serves as the check that crews leave and return. Waits of half a
 * second let a newly opened page accept a tap on its call-back button.
 */
#include "Player.h"

namespace {

// On the smallest phone, on Wasta, with its first three missions done and twelve pods at home.
class OnWasta : public PlayTest {
protected:
    OnWasta() {
        for (const int ship : {2, 7})
            MM.ShipUnlocked[ship] = MM.ShipFirstUnlockStat[ship] = true;
        MM.FirstAcademyMainOpen = MM.OutpostBuilt = MM.PersonnelBuilt = MM.FirstMissionDone = true;
        MM.PersonnelLevel[1] = 12;
        for (int mission = 1; mission <= 3; ++mission)
            MM.CampaignMissionCompleted[1][mission] = true;
        game.missions.InitializeMissions();
        game.Tap("StartGameSetter.StartButton");
        player.Look({360, 640});
        game.navigationManager.Open("TooltipsPlanets1");
        player.Play(0);
    }

    // The frame of no length lets the page react before the next text is looked for.
    void Touch(const QString& text) {
        player.Click(text);
        player.Play(0);
    }
    bool Showing(const std::string& place) const { return game.navigationManager.Showing(place); }

    const int farm = FarmMission(1, 1);
};

}

TEST_F(OnWasta, AFarmIsStartedInThreeTapsAndCalledBack) {
    Touch("SURFACE RUN");
    Touch("OPTIMAL");
    Touch("START");
    ASSERT_TRUE(game.missions.IsRunning(farm));
    // Read from the game, since OPTIMAL may pick fewer than the four that fit.
    const int away = Size(game.missions.CrewOf(farm));
    EXPECT_EQ(game.missions.Available(1), 12 - away);

    game.Tap("NavigationManager.Back");
    player.Play(0);
    player.Find(QString("%1/4").arg(away));
    Touch("SURFACE RUN");
    player.Play(0.5);
    Touch("CALL THE CREW BACK");
    EXPECT_FALSE(game.missions.IsRunning(farm));
    EXPECT_EQ(game.missions.Available(1), 12);
    player.Find("PLEASE ASSIGN A CREW");
}

TEST_F(OnWasta, ADoubleTapOnARunningFarmDoesNotCallItBack) {
    const int deepRun = FarmMission(1, 2);
    game.missions.Start(deepRun, {3});
    player.Play(0);
    const QPoint at = player.Find("DEEP RUN");
    // The first tap opens the farm's page, and the second hits the same point, where the button
    // that calls the crew back now lies. It has to be ignored until half a second has passed; then
    // the same click works.
    for (int tap = 1; tap <= 2; ++tap) {
        QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, at);
        player.Play(0);
    }
    EXPECT_TRUE(Showing("TooltipMissions10"));
    EXPECT_TRUE(game.missions.IsRunning(deepRun));
    player.Play(0.5);
    QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, at); // where the button is by then
    EXPECT_FALSE(game.missions.IsRunning(deepRun));
}

TEST_F(OnWasta, PlusAndMinusCanBeHeld) {
    Touch("DEEP RUN"); // takes six
    // Twelve are at home, so it is the mission's limit of six that stops the count; minus stops at
    // zero.
    player.Hold("+", 2);
    player.Play(0);
    player.Find("6 / 6");
    player.Hold("−", 2);
    player.Play(0);
    player.Find("0 / 6");
}

TEST_F(OnWasta, BackLeadsUpOneStepAtATime) {
    Touch("SURFACE RUN");
    Touch("MAX");
    Touch(WordsOf(farm).description);
    ASSERT_TRUE(Showing("MissionStory"));
    player.Find(WordsOf(farm).story);
    for (const char* place : {"TooltipMissions9", "TooltipsPlanets1", "MissionOverview", "MainAcademyView"}) {
        player.Key(Qt::Key_Escape);
        player.Play(0);
        EXPECT_TRUE(Showing(place)) << place;
        // MAX picked four of the twelve, which leaves 8 while the mission's page is shown. Going
        // back to the planet gives them up and makes it 12 again.
        EXPECT_EQ(game.missions.Available(1), Showing("TooltipMissions9") ? 8 : 12); // the picked crew waits while he reads
    }
}

// The page of a mission that ends tells so at once, and offers nothing that would start it again.
TEST_F(OnWasta, AMissionMayEndWhileItsPageIsOpen) {
    const int mission = CampaignMission(1, 4);
    // Small enough for the crew to finish within the ten seconds played below.
    game.tuning.Set("Missions.WCMMission4MPRequirement", 0.003);
    Touch("DIGGING DEEPER");
    Touch("MAX");
    Touch("START");
    ASSERT_TRUE(game.missions.IsRunning(mission));
    player.Play(10);
    ASSERT_TRUE(game.missions.IsCompleted(mission));
    player.Find("COMPLETED");
    for (const char* gone : {"START", "OPTIMAL", "MAX", "CALL THE CREW BACK"})
        EXPECT_FALSE(player.Showing(gone)) << gone;
    game.Tap("NavigationManager.Back");
    player.Play(0);
    player.Find("THE OLD MACHINE");
}

TEST_F(OnWasta, TheCrewOfACampaignComesHomeOnlyAfterAQuestion) {
    const int mission = CampaignMission(1, 4);
    game.missions.Start(mission, {4});
    MM.PersonnelLevel = {{4}}; // nobody else is free
    Touch("DIGGING DEEPER");
    player.Play(0.5);
    Touch("CALL THE CREW BACK");
    // The return key takes the answer that keeps the crew away, so a hasty key press loses no
    // progress.
    player.Key(Qt::Key_Return); // LET THEM WORK
    EXPECT_TRUE(game.missions.IsRunning(mission));
    player.Play(0.5);
    Touch("CALL THE CREW BACK");
    Touch("CALL THEM BACK");
    EXPECT_FALSE(game.missions.IsRunning(mission));
    EXPECT_TRUE(Showing("TooltipMissions4"));
    player.Find("PLEASE ASSIGN A CREW");
}

// A farm called back from its own page comes home without a question. From the overview the same
// farm must go on until the second button confirms it.
TEST_F(OnWasta, AllCrewsComeHomeOnlyAfterAQuestion) {
    game.missions.Start(farm, {4});
    game.navigationManager.Open("MissionOverview");
    player.Play(0);
    player.Wheel(-30);
    Touch("CALL ALL CREWS BACK");
    player.Key(Qt::Key_Return); // LET THEM WORK
    player.Play(0);
    EXPECT_TRUE(game.missions.IsRunning(farm));
    Touch("CALL ALL CREWS BACK");
    Touch("CALL THEM BACK");
    EXPECT_FALSE(game.missions.IsRunning(farm));
    EXPECT_TRUE(Showing("MissionOverview"));
}
