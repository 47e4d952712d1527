/*
 * Runs the real service as a process of its own and lets the app's own parts talk to it over the
 * local network. RunningService can be killed, paused and started again at the same address with
 * the same data, and a Device can likewise be closed and started on the same folder. The stories
 * drive the devices by taps and wait for what the game then shows. They check that games, scores
 * and sessions survive all this, and each closing of a device also checks that nothing private was
 * logged or left readable.
 */
#include "Game.h"
#include "Machine.h"
#include "ServiceClient.h"
#include "TestGame.h"
#include "Ui.h"
#include "platform/DataFolder.h"

#include <QFileInfo>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QProcess>
#include <QTcpSocket>
#include <QTemporaryDir>
#include <QTest>

#include <gtest/gtest.h>

#include <csignal>
#include <sys/prctl.h>

using namespace std::chrono_literals;

namespace {

// Bounds the waits for the process as well as a normal request of a device.
constexpr std::chrono::milliseconds patience = 60s;

// The service as its operator runs it.
class RunningService {
public:
    RunningService() {
        // Puts both output streams into one, so that the check in Kill sees whatever the service
        // has printed.
        process.setProcessChannelMode(QProcess::MergedChannels);
        // Runs in the child before the program starts. Linux then kills the service when its
        // parent dies, so a crashed test leaves none behind.
        process.setChildProcessModifier([] { prctl(PR_SET_PDEATHSIG, SIGKILL); });
        // Port 0 lets the system choose a free one. The socket only binds and doesn't listen, and
        // the hint lets the service bind the same port beside it.
        place.bind(QHostAddress::LocalHost, 0, QTcpSocket::ReuseAddressHint);
        Start();
    }
    ~RunningService() { Kill(); }

    void Start() {
        process.start(SERVICE_PROGRAM, {folder.path(), "127.0.0.1:" + QString::number(place.localPort())});
        // The first line of output tells that the service is ready; without waiting for it a
        // device might ask too early.
        if (!process.waitForReadyRead(patience.count()) || !process.readLine().startsWith("serving"))
            throw std::runtime_error("the service does not start");
    }
    // A hard kill, which gives the service no time to finish its work and also ends a paused one.
    // A second call, as from the destructor, finds no process and an empty log.
    void Kill() {
        process.kill();
        process.waitForFinished(patience.count());
        const QByteArray log = process.readAll();
        EXPECT_FALSE(log.contains("secret") || log.contains("example.org")) << log.toStdString();
    }
    void Signal(int signal) { kill(static_cast<pid_t>(process.processId()), signal); }
    // Runs the program a second time on the same folder, beside the service, and expects it to end
    // with 0.
    void Write(const QStringList& words) const {
        EXPECT_EQ(QProcess::execute(SERVICE_PROGRAM, QStringList{folder.path(), "write"} + words), 0);
    }

    std::string Address() const { return "http://127.0.0.1:" + std::to_string(place.localPort()); }

private:
    // Declared before the process, so it is destroyed after it and the service doesn't lose its
    // files while running.
    const QTemporaryDir folder;
    QProcess process;
    QTcpSocket place; // keeps the port from all others while the service does not run
};

// One device: what the app is made of, on a data folder of its own.
class Device {
public:
    explicit Device(const std::string& service) : service(service) {
        // The address has to be in the settings before Start, which reads the folder.
        DataFolder(folder.path().toStdString()).Write("/settings.txt", "serviceAddress = " + service);
        Start();
    }
    ~Device() { Close(); }

    void Start() {
        files.emplace(folder.path().toStdString());
        const std::string own = folder.path().toStdString() + "/service";
        // The two clients differ only in how long they wait. The choice falls at each request, so
        // a test can change isHasty while the game runs.
        const auto client = std::make_shared<ServiceClient>(service, own, patience),
                   hasty = std::make_shared<ServiceClient>(service, own, 1s);
        Platform machine = ThisMachine(*files, own);
        machine.askService = [=, this](const ServiceRequest& request) {
            // Noted before the request goes out, so a test can act while the answer is still on
            // its way.
            asked = request.path;
            return (isHasty ? hasty : client)->Ask(request);
        };
        machine.log = [this](const std::string& line) { log += line + '\n'; };
        game.emplace(machine);
        game->Start();
        MasterManager& MM = game->state;
        // Marks the policy, the tutorials and the intro as done, so that a story can begin with
        // the game itself.
        MM.PrivacyPolicyAccepted = MM.TutorialDisabled = MM.IntroductionTutorialFinished = MM.ShipIntroDone = true;
        ui.emplace(*game);
        // Has to be done for each new Ui, as the connection ends with the old one.
        QObject::connect(&*ui, &Ui::notice, [this](const QString&, const QString& text) { notices << text; });
        game->Tap("StartGameSetter.StartButton");
    }
    void Close() {
        // A story may have closed the device already, and then the destructor has nothing left to
        // do.
        if (!game)
            return;
        // Comes first because it reads the files. After that the Ui goes before the game it was
        // made from, and the game before its files.
        ExpectPrivacy();
        game->Close();
        ui.reset();
        game.reset();
        files.reset();
    }
    void Restart() {
        Close();
        Start();
    }

    // Whatever else changes, the game is known by what has been bought.
    void Buy() {
        // Sets the amount instead of adding to it, so each call can pay, however often it is made.
        // The number bought goes up, which tells one copy of the game from another.
        game->state.Quorbs = 1000;
        game->Tap("UnlockHandler.UnlockMK1");
        game->Tap("GeneratorManager.BuyMK1");
    }
    BigDouble Bought() const { return game->state.QuorbGeneratorsMKManual[1]; }

    std::string Text(const std::string& reading) const { return std::get<std::string>(game->Read("SkyvaultManager." + reading)); }
    bool Flag(const std::string& reading) const { return std::get<bool>(game->Read("SkyvaultManager." + reading)); }

    // The game and its requests go on until something is true.
    void Await(const std::string& what, const std::function<bool()>& isTrue) {
        for (int frames = 0; !isTrue(); ++frames) {
            if (frames > 20'000)
                throw std::runtime_error("in vain: " + what);
            ui->frame(1 / 30.0);
            QTest::qWait(1);
        }
    }
    void AwaitText(const std::string& reading, const std::string& text) {
        // Await takes this string by reference and the lambda adds to it, so the error lists each
        // text that was shown on the way. An unchanged or empty text adds nothing.
        std::string seen = reading + ':'; // and what it has shown instead
        Await(seen, [&] {
            const std::string now = Text(reading);
            if (!seen.ends_with(now))
                seen += ' ' + now;
            return now == text;
        });
    }
    // A notice that came before the call counts too. All are dropped afterwards, so that the next
    // wait isn't ended by an old one.
    void AwaitNotice(const QString& text) {
        Await(text.toStdString(), [&] { return !notices.filter(text).isEmpty(); });
        notices.clear();
    }

    void Tap(const std::string& name) { game->Tap("SkyvaultManager." + name); }
    void Type(const std::string& name, const std::string& text) { game->Type("SkyvaultManager." + name, text); }

    void Register(const std::string& name) {
        Type("RegisterUsername", name);
        Type("RegisterEmail", name + "@example.org");
        Type("RegisterPassword", "a long secret");
        Type("RegisterPasswordConfirm", "a long secret");
        Tap("CreateAccount");
        AwaitText("RegisterStatusText", "Registered and logged in!");
        // The form goes on for a while after its message, and the next step must not fall into
        // that time.
        Await("the end of the form", [&] { return !Flag("RegisterStatusTextIsLast"); });
    }
    void LogIn(const std::string& name) {
        game->navigationManager.Open("LoginMenu");
        Type("LoginEmail", name + "@example.org");
        Type("LoginPassword", "a long secret");
        Tap("Login");
        AwaitText("LoginStatusText", "Logged in " + name + "!");
    }
    void Upload() {
        game->navigationManager.Open("CloudSavePanel");
        // An automatic save may be under way, and its end could be taken for that of this one. The
        // game is then written to its file first, so that what goes up is the present state.
        Await("the end of an automatic one", [&] { return !Flag("LoadingCircleSave"); });
        game->Tap("SaveSystem.ManualSaveGame");
        Tap("UploadCloudSave");
        AwaitText("CloudSaveStatusText", "Save Complete!");
    }
    void Load() {
        game->navigationManager.Open("CloudLoadPanel");
        Tap("DownloadCloudSaves");
        AwaitNotice("Load Complete!");
    }

    // Those on the first board, each with the number by which the player is asked for.
    std::map<std::string, std::string> Players() {
        // Leaves the board if it is open, so that opening it counts as a new visit.
        game->navigationManager.Open("Generators");
        game->navigationManager.Open("MainLeaderboardCanvas");
        std::map<std::string, std::string> players;
        Await("the board", [&] { return !Flag("LeaderboardsLoading"); });
        const Value content = game->Read("SkyvaultManager.ScoreboardContent");
        for (const Value& row : std::get<Value::List>(content)) {
            const auto& parts = std::get<Value::Record>(row);
            players[InWords(parts.at("name"))] = InWords(parts.at("player"));
        }
        return players;
    }

    // Nobody else reads who the player is, neither in the log nor in a file.
    void ExpectPrivacy() {
        const auto account = QJsonDocument::fromJson(QByteArray::fromStdString(files->Read("/account.json").value_or("")));
        const std::string token = account["token"].toString().toStdString();
        // Without an account the token is empty, and an empty text is found in any log, so it has
        // to be passed over. "secret" is part of the password that Register types.
        for (const std::string& secret : {std::string("secret"), std::string("example.org"), token})
            EXPECT_TRUE(secret.empty() || log.find(secret) == log.npos) << log;
        // The ones under /service are there only if the device keeps a service of its own, so a
        // missing file is no failure. SQLite writes recent changes to the -wal file first, so that
        // one holds the same data.
        for (const char* file : {"/account.json", "/DATA.text", "/service/service.db", "/service/service.db-wal"}) {
            const QFileInfo info(folder.path() + file);
            EXPECT_FALSE(info.exists() && info.permissions() & (QFile::ReadGroup | QFile::ReadOther)) << file;
        }
    }

    const QTemporaryDir folder;
    const std::string service;
    bool isHasty = false; // waits for the service only for a moment
    std::string asked;    // the service, last
    std::string log;
    QStringList notices;
    std::optional<DataFolder> files;
    std::optional<Game> game;
    std::optional<Ui> ui;
};

}

// One game moves from the phone to the tablet, a gift of the operator is added, and a second
// account then begins on the phone. Neither account may touch the game of the other, and both have
// to appear on the boards of both devices.
TEST(Story, AGameMovesOnAndItsPlayersMeet) {
    RunningService service;
    Device phone(service.Address()), tablet(service.Address());
    phone.Buy();
    const BigDouble bought = phone.Bought();
    EXPECT_GT(bought, 0);
    phone.Tap("AccountCreationNavigationCheck");
    phone.Register("Ann");
    EXPECT_EQ(phone.Bought(), bought);
    phone.Upload();

    // Another device finds the game, and once what the operator has given.
    const int diamonds = phone.game->state.Diamonds;
    // The address is in lower case here, though Register made it from "Ann", so the service has to
    // find the account regardless of case.
    service.Write({"ann@example.org", "Test1Diamonds=500", "Test1Tokens=0", "Test1Quorbs=0", "Test1Username="});
    tablet.LogIn("Ann");
    tablet.Load();
    EXPECT_EQ(tablet.Bought(), bought);
    tablet.Await("the gift", [&] { return tablet.game->state.Diamonds == diamonds + 500; });
    // The gift must come only once: saving, restarting and loading again, twice over, leaves it at
    // 500 and not at 1000 or 1500.
    for (int run = 0; run < 2; ++run) {
        tablet.Upload();
        tablet.Restart();
        tablet.Await("the session", [&] { return tablet.Flag("LoggedIn"); });
        tablet.Load();
        tablet.Upload();
        EXPECT_EQ(tablet.game->state.Diamonds, diamonds + 500);
    }

    // Another account on the first device begins with another game.
    phone.Tap("SignOut");
    phone.AwaitText("LogOutStatusText", "Logged out!!");
    phone.Tap("AccountCreationNavigationCheck");
    EXPECT_TRUE(phone.game->navigationManager.Showing("NewAccountWarning"));
    // The first tap comes without the toggle and must leave the game alone. Only with the toggle
    // set does the same tap begin a new game.
    phone.Tap("ResetDataOnNewAccountWarning");
    EXPECT_EQ(phone.Bought(), bought);
    phone.Tap("GetToggle");
    phone.Tap("ResetDataOnNewAccountWarning");
    EXPECT_EQ(phone.Bought(), 0);
    phone.Register("Bob");
    phone.Upload();
    // The tablet is still logged in as Ann, so Bob's upload from the phone must not reach it.
    tablet.Load();
    EXPECT_EQ(tablet.Bought(), bought);

    tablet.Players(); // sends the scores
    for (Device* device : {&phone, &tablet}) {
        const auto players = device->Players();
        ASSERT_TRUE(players.contains("Ann") && players.contains("Bob"));
        for (const auto& [name, number] : players) {
            // Asks for each player by number and expects the name that stood beside it on the
            // board.
            device->Type("GetPlayerDetails", number);
            device->AwaitText("PlayerNameInfoText", name);
        }
    }
}

// Does without a RunningService: account, save, load and board all have to work on the one device.
// The second round starts after a restart, with the session taken up again and no new login.
TEST(Story, OneDeviceIsEnough) {
    Device phone("");
    phone.Register("Ann");
    for (int run = 0; run < 2; ++run) {
        phone.Buy();
        const BigDouble bought = phone.Bought();
        phone.Upload();
        // Buys once more after the upload, so that loading has something to undo and the check
        // can't pass by itself.
        phone.Buy();
        EXPECT_GT(phone.Bought(), bought);
        phone.Load();
        EXPECT_EQ(phone.Bought(), bought);
        EXPECT_TRUE(phone.Players().contains("Ann"));
        phone.Restart();
        phone.Await("the session", [&] { return phone.Flag("LoggedIn"); });
    }
    phone.Tap("SignOut");
    phone.AwaitText("LogOutStatusText", "Logged out!!");
    phone.LogIn("Ann");
}

TEST(Story, AServiceThatIsKilledKeepsAWholeCopy) {
    RunningService service;
    Device phone(service.Address()), tablet(service.Address());
    phone.Register("Ann");
    phone.Upload();
    tablet.LogIn("Ann");
    // What the cloud is known to hold. It starts at 0 because nothing was bought before the first
    // upload.
    BigDouble kept = 0;
    // Each case kills the service at another point of an upload: at the listing, at three moments
    // of the sending, and at the deletion.
    const struct {
        const char* request; // the last one before the end
        int milliseconds;    // later, so that it may have arrived, or may have been answered
    } cases[] = {{"/files/list", 0}, {"/files/upload", 0}, {"/files/upload", 3}, {"/files/upload", 10}, {"/files/delete", 0}};
    for (const auto& [request, milliseconds] : cases) {
        SCOPED_TRACE(request);
        phone.Buy();
        phone.game->Tap("SaveSystem.ManualSaveGame");
        phone.Tap("UploadCloudSave");
        phone.Await(request, [&, last = request] { return phone.asked == last; });
        QTest::qWait(milliseconds);
        service.Kill();
        phone.Await("an end", [&] { return !phone.Flag("LoadingCircleSave"); });
        service.Start();
        const std::string told = phone.Text("CloudSaveStatusText");
        EXPECT_TRUE(told == "Save Complete!" || told == "Save Failed!") << told;
        tablet.Load();
        // If the cloud held 1 and the phone now has 2, the tablet may load 2 whatever the phone
        // was told, since the answer alone may have been lost. It may load 1 only if the phone was
        // told that the save failed.
        EXPECT_TRUE(tablet.Bought() == phone.Bought() || (tablet.Bought() == kept && told == "Save Failed!"));
        kept = tablet.Bought();
    }
    // After the last kill a save without disturbance has to arrive as usual.
    phone.Upload();
    tablet.Load();
    EXPECT_EQ(tablet.Bought(), phone.Bought());
}

// All that waits for it ends with a message, and the game goes on meanwhile.
TEST(Story, ASilentServiceStopsNoGame) {
    RunningService service;
    Device phone(service.Address());
    phone.Register("Ann");
    phone.Upload();

    // A paused process still holds its port, so requests hang without an answer instead of being
    // refused at once.
    service.Signal(SIGSTOP);
    phone.isHasty = true;
    phone.Tap("UploadCloudSave");
    phone.Tap("DownloadCloudSaves");
    phone.Type("LoginEmail", "ann@example.org");
    phone.Tap("Login");
    phone.game->navigationManager.Open("MainLeaderboardCanvas");
    const auto expectWaiting = [&](bool isWaiting) {
        for (const char* circle : {"LoadingCircleSave", "LoadingCircleLoad", "LoginLoadingCircle", "LeaderboardsLoading"})
            EXPECT_EQ(phone.Flag(circle), isWaiting) << circle;
    };
    // These frames are 3.3 s of play but run without a pause, so the real second that the hasty
    // client waits isn't over and all four must still show that they wait.
    for (int frame = 0; frame < 100; ++frame)
        phone.ui->frame(1 / 30.0);
    expectWaiting(true);
    std::map<std::string, std::string> waiting = {{"CloudSaveStatusText", "Save Failed!"},
                                                  {"CloudLoadStatusText", "Something went wrong"},
                                                  {"LoginStatusText", "Can't connect"}};
    phone.Await("the messages", [&] {
        // Strikes out each message once it has been seen, so they may come in any order and
        // needn't be shown at the same time.
        std::erase_if(waiting, [&](const auto& line) { return phone.Text(line.first) == line.second; });
        return waiting.empty() && phone.Flag("LeaderboardsUnreachable");
    });
    expectWaiting(false);

    // The same process goes on where it stopped, and with the patient client a save must work
    // again without a new login.
    service.Signal(SIGCONT);
    phone.isHasty = false;
    phone.Upload();
}

TEST(Story, AServiceThatComesBackIsFound) {
    RunningService service;
    Device phone(service.Address());
    phone.Register("Ann");
    phone.Upload();
    phone.Close();
    service.Kill();
    // The device starts while nothing answers at its address, so the upload has to fail with a
    // message.
    phone.Start();
    phone.Tap("UploadCloudSave");
    phone.AwaitText("CloudSaveStatusText", "Save Failed!");

    service.Start();
    phone.game->navigationManager.Open("CloudMenu");
    // Nobody logs in again: the session has to come back by itself once the service answers, and a
    // save then works.
    phone.Await("the session", [&] { return phone.Flag("LoggedIn"); });
    phone.Upload();
}
