#include "OnlineTest.h"
#include "Pages.h"
#include "Player.h"

#include <QClipboard>

namespace {

// Somebody at a keyboard, whose game reaches the service.
class Typist : public Player {
public:
    explicit Typist(TestMachine& machine, TestService& service) : Player((service.Connect(machine), machine)) {}

    void Type(const char* text) {
        for (; *text; ++text)
            QTest::keyClick(&ui->window(), *text);
    }
    QString Typed() const { return ui->window().activeFocusItem()->property("text").toString(); }
};

}

TEST(Play, AnAccountIsCreatedByKeyboardFromTheTitle) {
    TestMachine machine;
    TestService service;
    Typist player(machine, service);
    const MasterManager& MM = player.game.state;
    player.Look();
    player.Click("ACCOUNT");
    player.Key(Qt::Key_Return); // CREATE ACCOUNT
    player.Play(0);

    player.Type("Ann");
    player.Key(Qt::Key_Return);
    player.Type("ann.of.the.long.name@mail.example.org");
    player.Key(Qt::Key_Tab);
    player.Type("a long secret");
    EXPECT_FALSE(player.ui->window().activeFocusItem()->property("displayText").toString().contains('s'));
    player.Key(Qt::Key_Enter);
    player.Type("a long secrer");
    EXPECT_TRUE(service.asked.empty());
    player.Key(Qt::Key_Return);
    player.Play(1.5);
    player.Find("Passwords do not Match."); // for as long as it is so
    player.Click("E-MAIL");
    EXPECT_EQ(player.Typed(), "ann.of.the.long.name@mail.example.org");
    player.game.Tap("SkyvaultManager.CreateAccount");
    player.Play(0);
    EXPECT_EQ(player.Typed(), "a long secrer"); // again
    EXPECT_TRUE(service.asked.empty());

    player.Key(Qt::Key_Backspace);
    player.Type("t");
    EXPECT_FALSE(player.Showing("Passwords do not Match."));
    player.Key(Qt::Key_Return);
    player.Play(1);
    player.Find("Registered and logged in!");
    EXPECT_TRUE(player.Named("popUp").isVisible()); // the diamonds
    player.Play(1);
    player.Find("Ann");
    EXPECT_EQ(MM.Username, "Ann");

    player.Key(Qt::Key_Escape);
    player.Key(Qt::Key_Return); // START
    EXPECT_TRUE(MM.StartPressed);
}

TEST(Play, ANewPhoneGoesOnWithTheGameInTheAccount) {
    TestMachine old, phone;
    TestService service;
    {
        Typist player(old, service);
        player.game.state.QuorbsEarned[AllTime] = 4.2e9;
        for (const char* field : {"RegisterPassword", "RegisterPasswordConfirm"})
            player.game.Type(std::string("SkyvaultManager.") + field, "a long secret");
        player.game.Type("SkyvaultManager.RegisterUsername", "Ann");
        player.game.Type("SkyvaultManager.RegisterEmail", "ann@example.org");
        player.game.Tap("SkyvaultManager.CreateAccount");
        for (int frame = 0; frame < 30; ++frame)
            player.game.Frame(0.1);
    }
    Typist player(phone, service);
    player.Look({360, 640});
    player.Click("ACCOUNT");
    player.Play(0);
    player.Click("LOG IN");
    player.Play(0);
    EXPECT_FALSE(player.game.state.StartPressed);
    player.Type("ann@example.org");
    player.Key(Qt::Key_Return);
    player.Type("a long secret");
    player.Key(Qt::Key_Return);
    player.Play(0.5);
    player.Find("Logged in Ann!");
    player.Play(1.5);
    player.Find("LOAD FROM THE CLOUD");
    player.Photograph("new-phone-load");
    player.Click("LOAD"); // meant for the button that was there
    EXPECT_FALSE(player.game.state.CloudLoadActive);
    player.Key(Qt::Key_Escape);
    player.Play(0);
    player.Click("LOAD FROM THE CLOUD");
    player.Play(0.5); // a double tap's
    player.Click("LOAD");
    player.Play(6);
    player.Play(1.2); // while its pop-ups pass
    player.Photograph("new-phone-title");
    EXPECT_EQ(player.game.state.QuorbsEarned[AllTime], 4.2e9);
    EXPECT_TRUE(player.Named("notice").isVisible());
    player.Click("START");
    player.Play(0.1);
    EXPECT_TRUE(player.game.navigationManager.Showing("Generators"));
    EXPECT_GE(player.game.state.QuorbsEarned[AllTime], 4.2e9);
}

TEST(Play, WhoHasLoggedOutAndForgottenHisPasswordAsksForAnother) {
    TestMachine machine;
    machine.files.files["/settings.txt"] = "serviceAddress = https://example.org\nchatAddress = https://b.example";
    TestService service;
    service.answer = [](const ServiceRequest& request) { // of one that can send mail
        return request.path == "/accounts/reset" ? std::optional(Service::Reply{.body = "{}"}) : std::nullopt;
    };
    Typist player(machine, service);
    player.game.backEnd.SignUp("ann@example.org", "a long secret", "Ann");
    player.game.backEnd.BeginSession(*player.game.backEnd.Login("ann@example.org", "a long secret").Read());
    player.game.Tap("StartGameSetter.StartButton");
    player.Look();
    player.Click("MENU");
    player.Click("ACCOUNT");
    player.Play(0.1);
    player.Find("NEW PASSWORD");
    player.Find("CLOUD SAVE");
    for (int visit = 1; visit <= 2; ++visit) { // the first is rewarded
        player.Click("CHAT WITH PLAYERS");
        player.Play(0);
        EXPECT_EQ(std::ranges::count(machine.log, "opened https://b.example"), visit);
    }
    player.Click("LOG OUT");
    player.Play(0.5);
    const QPoint stay = player.Find("STAY"), leave(player.ui->window().width() - stay.x(), stay.y());
    player.Click("STAY");
    EXPECT_TRUE(player.game.navigationManager.Showing("AccountMenu"));
    player.Click("LOG OUT");
    player.Play(0.5);
    QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, leave);
    player.Play(0.1);
    player.Find("Logged out!!");
    player.Play(2);
    player.game.navigationManager.Open("CloudMenu");
    player.Play(0);
    player.Click("TO YOUR ACCOUNT");
    player.Play(0);
    player.Click("LOG IN");
    player.Play(0);
    player.Type("ann@example.org");
    player.Click("FORGOTTEN THE PASSWORD?");
    player.Play(0);
    EXPECT_EQ(player.Typed(), "ann@example.org");
    player.Click("SEND THE LINK");
    player.Play(0.1);
    player.Find("Done! Check your email!");
    EXPECT_EQ(service.Asked("/accounts/reset"), 1);
}

TEST(Play, AFieldIsEditedAsEverywhere) {
    TestMachine machine;
    TestService service;
    Typist player(machine, service);
    player.Look();
    player.game.navigationManager.Open("RegisterMenu");
    player.Play(0);
    player.Click("I HAVE AN ACCOUNT");
    player.Play(0);

    QGuiApplication::clipboard()->setText(" ann@example.orgg\n");
    QTest::keyClick(&player.ui->window(), Qt::Key_V, Qt::ControlModifier);
    player.Key(Qt::Key_Backspace);
    player.Key(Qt::Key_Home);
    player.Type("jo");
    EXPECT_EQ(player.Typed(), "joann@example.org");
    EXPECT_EQ(std::get<std::string>(player.game.Read("SkyvaultManager.LoginEmail")), "joann@example.org");
    QTest::keyClick(&player.ui->window(), Qt::Key_A, Qt::ControlModifier);
    player.Type("x");
    EXPECT_EQ(player.Typed(), "x");

    player.Key(Qt::Key_Tab);
    player.Type("secret");
    const QQuickItem* password = player.ui->window().activeFocusItem();
    EXPECT_FALSE(password->property("displayText").toString().contains('s'));
    const QPointF eye(password->width() + 24, password->height() / 2);
    QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, password->mapToScene(eye).toPoint());
    EXPECT_EQ(password->property("displayText"), "secret");
    QTest::keyClick(&player.ui->window(), Qt::Key_Tab, Qt::ShiftModifier);
    EXPECT_EQ(player.Typed(), "x");

    player.Key(Qt::Key_Escape);
    EXPECT_TRUE(player.game.navigationManager.Showing("AccountMenu"));
    EXPECT_EQ(std::get<std::string>(player.game.Read("SkyvaultManager.LoginPassword")), "");
    EXPECT_TRUE(service.asked.empty());
}

TEST(Play, AKeyboardOnTheScreenLeavesTheFormInSight) {
    TestMachine machine;
    TestService service;
    Typist player(machine, service);
    player.Look({360, 640});
    player.game.navigationManager.Open("RegisterMenu");
    player.Play(0);
    player.ui->window().setProperty("keyboardTop", 320);
    for (int field = 0; field < 4; ++field) {
        SCOPED_TRACE(field);
        player.Draw();
        QCoreApplication::processEvents();
        player.Photograph("register-keyboard-" + QString::number(field));
        const auto texts = player.Items("QQuickText");
        const auto button = std::find_if(texts.rbegin(), texts.rend(), // below the title
                                         [](const auto& text) { return text->property("text") == "CREATE ACCOUNT"; });
        ASSERT_NE(button, texts.rend());
        for (const QQuickItem* item : {player.ui->window().activeFocusItem(), button->data()}) {
            EXPECT_EQ(Player::InSight(*item).height(), item->height());
            EXPECT_LE(Player::InSight(*item).bottom(), 320);
        }
        player.Key(Qt::Key_Tab);
    }
    player.Key(Qt::Key_Tab);
    player.Key(Qt::Key_Tab);
    player.Key(Qt::Key_Tab);
    player.Key(Qt::Key_Return);
    player.Play(1.5);
    player.Find("Enter Username"); // in the first, out of sight until now
    player.Type("A");
    EXPECT_EQ(player.Typed(), "A");
}

TEST(Play, EnterNeverGivesUpAGame) {
    TestMachine machine;
    TestService service;
    Typist player(machine, service);
    MasterManager& MM = player.game.state;
    MM.AccountCreatedReward = true;
    player.game.backEnd.BeginSession({.token = "a token", .player = 1, .name = "Ann"});
    player.game.backEnd.ForgetSession(false);
    MM.PlayTimeInSeconds = 1000;
    player.game.Tap("StartGameSetter.StartButton");
    player.game.navigationManager.Open("AccountMenu");
    player.Look();
    player.Click("CREATE ACCOUNT");
    player.Play(0);
    player.Click("NEW GAME"); // not accepted
    player.Click("Give up this game");
    player.Key(Qt::Key_Return);
    EXPECT_GE(MM.PlayTimeInSeconds, 1000);
    EXPECT_TRUE(player.game.navigationManager.Showing("AccountMenu"));

    player.Click("CREATE ACCOUNT");
    player.Play(0);
    player.Click("Give up this game");
    player.Click("NEW GAME");
    player.Play(0);
    EXPECT_LT(MM.PlayTimeInSeconds, 1000);
    player.Type("Ann");
    EXPECT_EQ(player.Typed(), "Ann");
    player.Key(Qt::Key_Escape);
    player.Key(Qt::Key_Escape);
    EXPECT_TRUE(player.game.navigationManager.Showing("Generators"));
}

TEST(Play, WhatIsTypedStaysInItsFieldWhileTheGeneratorsBesideItAreInUse) {
    TestMachine machine;
    TestService service;
    Typist player(machine, service);
    Middle(player.game.state);
    Home(player.game);
    player.Look({1366, 768});
    player.game.navigationManager.Open("LoginMenu");
    player.Play(0);
    player.PlayUntilNothingGuards();
    player.Type("ann@exa");
    player.Click("BUY");
    player.Type("mple.org");
    player.Key(Qt::Key_Tab);
    player.Type("a long ");
    player.Click("BOOST");
    player.Play(0);
    player.Key(Qt::Key_Escape); // closes its sheet
    player.Play(0);
    player.Type("secret");
    EXPECT_EQ(player.Text("SkyvaultManager.LoginEmail"), "ann@example.org");
    EXPECT_EQ(player.Text("SkyvaultManager.LoginPassword"), "a long secret");
    EXPECT_EQ(player.game.state.QuorbGeneratorsMKManual[1], 73);
}
