/*
 * Follows one account over two devices that share a TestService, mostly by clicks on what the
 * pages show. The first device saves, and the second finds that game in the way of its own. After
 * that each side in turn gets ahead of the cloud, so that loading and saving both have to ask
 * before anything is lost. Clicks that come too early are made on purpose and must change nothing.
 * At the end the service fails, and the menu has to tell of it.
 */
#include "OnlineTest.h"
#include "Player.h"

// A game is saved on one device, found again on a second one, and not given up there by a slip.
TEST(Play, TheGameGoesThroughTheCloud) {
    TestService service;
    TestMachine old, phone;
    for (TestMachine* machine : {&old, &phone})
        service.Connect(*machine);
    const auto logIn = [](Player& player) {
        // The ASSERT leaves only this lambda and not the test, but it keeps a missing token from
        // being read.
        const auto token = player.game.backEnd.Login("ann@example.org", "a long secret").Read();
        ASSERT_TRUE(token);
        player.game.backEnd.BeginSession(*token);
        player.game.Tap("StartGameSetter.StartButton");
        player.Look({360, 640});
        player.Play(0.1);
    };
    const auto open = [](Player& player, const QString& way) {
        player.game.navigationManager.Open("CloudMenu");
        player.Play(0.1);
        player.Click(way);
        player.Play(0.1);
        player.Play(0.5);
    };

    {
        // Lives only within this block. Its files stay with the machine, and from them a second
        // Game starts on the old device further down.
        Player player(old);
        player.game.backEnd.SignUp("ann@example.org", "a long secret", "Ann");
        logIn(player);
        player.game.navigationManager.Open("NavConsole");
        player.Play(0);
        player.Click("CLOUD SAVE");
        player.Play(0.1);
        player.Click("AUTO CLOUD SAVING: OFF");
        // Lets one full second of the countdown pass: ten minutes less one second is the 00:09:59
        // below.
        player.Play(1.1);
        player.Find("AUTO CLOUD SAVING: ON");
        player.Find("NEXT CLOUD SAVE IN: 00:09:59");

        // Saved before the upload; the other device shows it as "4.20b".
        player.game.state.QuorbsEarned[AllTime] = 4.2e9;
        player.game.saveSystem.SaveGame();
        player.Click("SAVE TO THE CLOUD");
        player.Play(0.1);
        player.Play(0.5);
        player.Click("SAVE NOW");
        player.Play(0.5);
        player.Find("Save Complete!");
    }

    Player player(phone);
    logIn(player);
    open(player, "SAVE TO THE CLOUD");
    player.Click("SAVE NOW");
    player.Play(0.5);
    player.Play(0.5);
    player.Find("4.20b");
    player.Click("LOAD IT");    // meant for SAVE NOW
    player.Key(Qt::Key_Return); // DECIDE LATER
    player.Play(0.1);
    open(player, "WHICH GAME DO YOU KEEP?");
    player.Play(0.6); // a double tap decides nothing
    player.Click("LOAD IT");
    player.Play(0.5);
    player.Find("Loading...");
    player.Play(5);
    // A reference, so the checks further down read the amount the game has at that moment.
    const BigDouble& quorbs = player.game.state.QuorbsEarned[AllTime];
    EXPECT_EQ(quorbs, 4.2e9);
    EXPECT_TRUE(player.game.navigationManager.Showing("Generators"));

    // He may want to go back.
    player.game.state.QuorbsEarned[AllTime] = 5e9;
    // Puts the running game ahead of the copy in the cloud, with 5e9 against 4.2e9 and 1000 more
    // ticks. Loading would now lose progress, so the warning has to come up.
    player.game.state.Ticks[AllTime] += 1000;
    player.game.state.PlayerLevel = 7;
    open(player, "LOAD FROM THE CLOUD");
    player.Click("LOAD");
    ASSERT_TRUE(player.PlayUntil([&] { return player.game.navigationManager.Showing("CloudProgressWarningPanel"); }, 10));
    player.Click("LOAD"); // meant for what was there
    EXPECT_EQ(player.Texts().filter("at level 7 with 5.00b").size(), 1);
    player.Play(1);
    // The early click has loaded nothing even after a second, while the next one, with the warning
    // in sight for long enough, does.
    EXPECT_EQ(quorbs, 5e9);
    player.Click("LOAD");
    EXPECT_EQ(quorbs, 4.2e9);

    // The old device saves once more, and he wants the game of this one.
    Game other(old.platform());
    // This game starts from the files of the first device, so it brings the 4.2e9 back to the
    // cloud as a newer save than the one the phone knows.
    other.Start();
    other.Frame(0.1);
    other.Tap("SkyvaultManager.UploadCloudSave");
    for (int frame = 0; frame < 10; ++frame)
        other.Frame(0.1);
    player.game.state.QuorbsEarned[AllTime] = 6e9;
    player.game.saveSystem.SaveGame();
    open(player, "SAVE TO THE CLOUD");
    player.Click("SAVE NOW");
    player.Play(1.5);
    EXPECT_LT(player.Find("4.20b").x(), player.Find("6.00b").x()); // each over its own button
    player.Click("SAVE IT");
    player.Play(0.5);
    player.Find("Save Complete!");
    // The phone's game has replaced the one in the cloud, so the old device must now receive 6e9.
    // Sixty frames are six seconds of play, enough for the load to run to its end.
    other.Tap("SkyvaultManager.DownloadCloudSaves");
    for (int frame = 0; frame < 60; ++frame)
        other.Frame(0.1);
    EXPECT_EQ(other.state.QuorbsEarned[AllTime], 6e9);

    service.answer = [](const ServiceRequest&) { return Service::Reply{.status = 0, .body = {}}; };
    // The save fails while another page may be open, and the menu must still tell of it when it is
    // opened afterwards.
    player.game.Tap("SkyvaultManager.UploadCloudSave");
    player.Play(0.5);
    player.game.navigationManager.Open("CloudMenu");
    player.Play(0.1);
    player.Find("The last cloud save has failed.");
}
