/*
 * Plays the leaderboards with two games that share one TestService. The far game earns, registers
 * and submits first, so that the near one, which goes through the menus by clicks, finds somebody
 * to be compared with. After that the service's answers are replaced, first to fail altogether and
 * then to leave a single board empty, and the page has to recover each time.
 */
#include "OnlineTest.h"
#include "Player.h"

namespace {

void Register(Game& game, const std::string& name) {
    game.Tap("SkyvaultManager.AccountCreationNavigationCheck");
    const std::pair<const char*, std::string> fields[] = {
        {"Username", name}, {"Email", name + "@example.org"}, {"Password", "a long secret"}, {"PasswordConfirm", "a long secret"}};
    // Each field name completes that of an input, so "Username" is typed into
    // SkyvaultManager.RegisterUsername.
    for (const auto& [field, text] : fields)
        game.Type(std::string("SkyvaultManager.Register") + field, text);
    game.Tap("SkyvaultManager.CreateAccount");
    // Registration needs answers from the service, and these frames let them come in before the
    // caller goes on.
    for (int frame = 0; frame < 10; ++frame)
        game.Frame(0.01);
}

}

TEST(Play, ThePlayersOfTwoDevicesMeetOnTheBoards) {
    TestService service;
    TestMachine far, near;
    service.Connect(far);
    service.Connect(near);
    Player other(far), player(near);
    for (Player* each : {&other, &player})
        each->game.Tap("StartGameSetter.StartButton");
    // Has to be set before the scores are submitted; it is the "5.00m" found later among Bo's
    // details.
    other.game.state.QuorbsEarned[AllTime] = 5e6;
    Register(other.game, "Bo");
    other.game.leaderboards.SubmitLeaderboard();

    player.Look({360, 640});
    player.Click("MENU");
    player.Click("LEADERBOARDS");
    player.Play(0.2);
    player.Click("ACCOUNT"); // the boards ask for it
    EXPECT_TRUE(player.game.navigationManager.Showing("AccountMenu"));
    Register(player.game, "Ann");

    player.Click("MENU");
    player.Click("LEADERBOARDS");
    player.Play(0.2);
    player.Find("2 PLAYERS");
    player.Find("on this device only");
    // A smaller y is higher up, so Bo, who has earned more, stands above Ann.
    EXPECT_LT(player.Find("Bo").y(), player.Find("Ann").y());
    EXPECT_TRUE(player.Around("Ann", "score").toMap()["own"].toBool());
    EXPECT_FALSE(player.Around("Bo", "score").toMap()["own"].toBool());

    player.Click("SHARDS");
    player.Click("THE BEST");
    player.Play(0.2);
    player.Find("MILESTONES:");
    player.Click("QUORBS");
    player.Click("Bo");
    player.Play(0.2);
    player.Find("5.00m");
    player.Key(Qt::Key_Escape);
    player.Click("ACADEMY");
    player.Key(Qt::Key_Escape);
    player.Find("GEAR LVLs:"); // the same board as there
    player.Find("2 PLAYERS");

    // Status 0 with no body stands for a service that can't be reached, whatever is asked.
    service.answer = [](const ServiceRequest&) { return Service::Reply{.status = 0, .body = {}}; };
    player.Key(Qt::Key_Escape);
    player.Click("MENU");
    player.Click("LEADERBOARDS");
    player.Play(0.2);
    player.Find("TRY AGAIN");
    // Only the list of one board is answered here, as empty. For other requests nullopt leaves the
    // answer to the service itself, which is why Bo is still found on the boards before and after.
    service.answer = [](const ServiceRequest& request) {
        const bool ofShards = request.path == "/scores/list" && request.body.find("9480") != std::string::npos;
        return ofShards ? std::optional(Service::Reply{.body = R"({"entries":[],"total":0})"}) : std::nullopt;
    };
    player.Click("TRY AGAIN");
    player.Play(0.2);
    player.Find("Bo");
    player.Click("SHARDS");
    player.Find("Nobody is here yet.");
    player.Click("MODS");
    player.Find("Bo");
}
