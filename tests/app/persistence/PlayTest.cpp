#include "Player.h"
#include "platform/DataFolder.h"

#include <QProcess>
#include <QTemporaryDir>
#include <QUdpSocket>

#include <csignal>
#include <sys/prctl.h>

namespace {

// Taps the window of another program, which listens on this port to what a touch table tells: the fingers that are down, where one
// is, and that this is all for now.
void TapWindow(quint16 port, QPointF partOfIt) {
    QUdpSocket table;
    const auto tell = [&](const char* types, const char* what, const QByteArray& numbers = {}) {
        QByteArray message;
        for (const QByteArray word : {"/tuio/2Dcur", types, what})
            message += word + QByteArray(4 - word.size() % 4, '\0');
        table.writeDatagram(message + numbers, QHostAddress::LocalHost, port);
    };
    const QByteArray finger("\0\0\0\1", 4);
    QByteArray place;
    QDataStream out(&place, QDataStream::WriteOnly);
    out.setFloatingPointPrecision(QDataStream::SinglePrecision);
    out << partOfIt.x() << partOfIt.y() << 0.0 << 0.0 << 0.0;

    tell(",si", "alive", finger);
    tell(",sifffff", "set", finger + place);
    tell(",si", "fseq", finger);
    tell(",s", "alive");
    tell(",si", "fseq", finger);
}

}

// A phone tells when it puts the game to sleep. Another window in front does not.
TEST(Play, SleepsWithThePhone) {
    TestMachine machine;
    Player player(machine);
    player.game.Tap("StartGameSetter.StartButton");
    player.Look();
    player.Play(10);
    const int writes = machine.files.writes;
    emit qGuiApp->applicationStateChanged(Qt::ApplicationInactive);
    emit qGuiApp->applicationStateChanged(Qt::ApplicationHidden);
    EXPECT_EQ(machine.files.writes, writes);
    emit qGuiApp->applicationStateChanged(Qt::ApplicationSuspended);
    EXPECT_GT(machine.files.writes, writes);
    machine.now.steps += 3600 * DateTime::second;
    emit qGuiApp->applicationStateChanged(Qt::ApplicationActive);
    player.Play(0);
    player.Find("WHILE YOU WERE AWAY");
}

TEST(Play, TheSummarySaysWhenADayWasTheLimitAndItsQuestionStays) {
    TestMachine machine;
    Player player(machine);
    MasterManager& MM = player.game.state;
    MM.ShipFirstUnlockStat[4] = MM.ShipUnlocked[3] = true;
    MM.QuorbGeneratorsMK[1] = 1e30;
    MM.TimeOfSave = {machine.now.steps - 2 * DateTime::day};
    player.Look();
    player.Key(Qt::Key_Return); // START
    player.Play(0);
    EXPECT_EQ(player.Texts().filter("24 hours").size(), 1);
    EXPECT_GT(MM.LoopsFilled, 0); // by the day's chests
    EXPECT_FALSE(player.Texts().contains("Loops filled"));

    player.game.navigationManager.Open("SettingsMenu");
    player.Key(Qt::Key_Escape);
    for (const char* answer : {"YES", "NO"}) {
        player.Play(1);
        player.Click(answer);
        player.Play(1);
        EXPECT_FALSE(MM.OfflineLoading);
        EXPECT_EQ(MM.AutomationStatus, answer == std::string("YES"));
        player.Key(Qt::Key_Enter); // CONTINUE
        player.Find("SAVE AND QUIT");
        machine.now.steps += 3600 * DateTime::second;
    }
}

TEST_F(PlayTest, TheSummaryOfTimeAwayTellsWhatEachShipHasBrought) {
    for (const int ship : {5, 6, 7})
        MM.ShipUnlocked[ship] = MM.ShipFirstUnlockStat[ship] = true;
    MM.ShipFirstUnlockStat[3] = true;
    MM.ResearchScientistsLevel = 1;
    MM.TimeOfSave = {machine.now.steps - DateTime::day / 2};
    player.Look();
    player.Key(Qt::Key_Return); // START
    player.Play(5);
    player.Play(1); // the figures count up

    const std::pair<const char*, const char*> lines[] = {{"Mining operations", "OperationsThisLoop"},
                                                         {"Shards", "ShardsAllTime"},
                                                         {"Research points", "ResearchPointsAllTime"},
                                                         {"Academy points", "AcademyPointsAllTime"}};
    const auto told = [&](const char* name) {
        for (const auto& line : player.Items("QQuickItem"))
            if (line->property("name") == name)
                return line->property("text").toString();
        return QString();
    };
    for (const auto& [name, count] : lines)
        EXPECT_EQ(told(name), "+" + player.Text(std::string("TextHandler.Stats") + count + "Text")) << name;
    EXPECT_EQ(told("Studies"), "+" + QString::number(MM.Studies[AllTime]));
    EXPECT_EQ(told("Missions"), "+0");
    EXPECT_EQ(player.Texts().filter("Without ship 3").size(), 1);
}

TEST(Play, TheQuorbsOfTimeAwayCountUpAndKeepTheirWidth) {
    for (const BigDouble& generators : {BigDouble(30'000), BigDouble::FromParts(5, 1116)}) {
        TestMachine machine;
        Player player(machine);
        MasterManager& MM = player.game.state;
        MM.QuorbGeneratorsMK[1] = generators;
        MM.QuorbGeneratorsMK[2] = 7;
        MM.MKUnlockedBool[2] = true;
        MM.TimeOfSave = {machine.now.steps - DateTime::day / 2};
        player.Look();
        player.Key(Qt::Key_Return); // START
        player.Play(0);
        ASSERT_TRUE(player.PlayUntil([&] { return !MM.OfflineLoading; }));

        const QString made = "+" + player.Text("TextHandler.MK1OfflineGainsText");
        const auto texts = player.Items("QQuickText");
        const auto hero = std::ranges::find_if(texts, [](const auto& text) { return text->property("size") == 44; });
        ASSERT_NE(hero, texts.end());
        const auto shown = [&] { return (*hero)->property("text").toString(); };
        for (QString before; shown() != made; before = shown(), player.Play(0.1)) {
            EXPECT_EQ(shown().size(), made.size());
            ASSERT_LT(before, shown());
        }
        player.Find("+" + player.Text("TextHandler.MK2OfflineGainsText"));
    }
}

// Where all begins anew.
class OuroborosTest : public PlayTest {
protected:
    OuroborosTest() {
        MM.PlayerLevel = 50;
        BuildShips(MM, 8);
        game.Tap("StartGameSetter.StartButton");
        LookAt("OuroborosResetPanel");
    }
};

TEST_F(OuroborosTest, AllThatEndsAndStaysIsInSightBeforeTheAnswer) {
    for (const QSize size : {QSize(360, 640), QSize(360, 740), QSize(412, 732), QSize(1366, 768)}) {
        player.ui->window().resize(size);
        Settle();
        player.Find("Quorbs and generators");
        player.Find("Badges 10 and 11");
        EXPECT_FALSE(player.Wheel(-5)) << size.height();
    }
}

TEST_F(OuroborosTest, BothStepsMustBeTakenAndTheFirstIsForgottenWithThePanel) {
    player.Click("BEGIN ANEW");
    player.Click("End this construction");
    player.Key(Qt::Key_Return); // not yet
    player.Play(0);
    EXPECT_FALSE(game.navigationManager.PanelIsOpen());
    game.navigationManager.Open("OuroborosResetPanel");
    player.Play(0.5);
    player.Click("End this construction"); // the way here was below it
    player.Click("BEGIN ANEW");
    Settle();
    EXPECT_EQ(MM.PlayerLevel, 50);
    player.Click("End this construction");
    player.Play(0.3);
    player.Photograph("ouroboros-sure");
    player.Click("BEGIN ANEW");
    EXPECT_EQ(MM.PlayerLevel, 1);
}

TEST_F(OuroborosTest, SheSwallowsAllAndTheNewGameCanBeginBelow) {
    player.Click("End this construction");
    const QPoint yes = player.Find("BEGIN ANEW");
    for (int tap = 0; tap < 2; ++tap) {
        QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, yes);
        player.Play(0.1);
    }
    EXPECT_EQ(player.Items("OuroborosResetCanvas").size(), 1u);
    player.Click("UNLOCK");
    EXPECT_TRUE(MM.MKUnlockedBool[1]);
    player.Play(0.5);
    player.Photograph("ouroboros-reset");
    EXPECT_TRUE(player.PlayUntil([&] { return player.Answers(player.Text("TextHandler.PlayerQuorbsText")); }, 0.8));
    player.Play(0.6);
    EXPECT_TRUE(player.Items("OuroborosResetCanvas").empty());
}

TEST_F(PlayTest, TheProgramStartsByATapAndSavesWhenItIsClosed) {
    MM.QuorbGeneratorsMKManual[1] = 123;
    MM.MuteVolume = MM.MuteMusic = true;
    game.backEnd.BeginSession({.token = "a token", .player = 1, .name = "Ann"}); // of which the program asks its own service
    game.saveSystem.SaveGame();
    const std::string before = machine.files.files["/DATA.text"];
    const QTemporaryDir path;
    DataFolder files(path.path().toStdString() + "/Quorbs"); // where players have theirs
    files.Write("/DATA.text", before);
    files.Write("/account.json", machine.files.files["/account.json"]);
    const auto saved = [&] { return files.Read("/DATA.text").value(); };

    const quint16 port = [] {
        QUdpSocket socket;
        socket.bind(QHostAddress::LocalHost);
        return socket.localPort();
    }();
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    environment.remove("QUORBS_DATA");
    environment.remove("QT_QPA_UPDATE_IDLE_TIME"); // it draws by itself
    environment.insert("XDG_DATA_HOME", path.path());
    environment.insert("QT_QPA_GENERIC_PLUGINS", "tuiotouch:udp=" + QString::number(port));
    QProcess program;
    program.setProcessEnvironment(environment);
    program.setChildProcessModifier([] { prctl(PR_SET_PDEATHSIG, SIGKILL); });
    program.start(GAME_PROGRAM, QStringList());

    const QSize size = Ui(game).window().size();
    player.Look(size);
    const QPointF start = player.Find("START");
    const auto hasStarted = [&] {
        TapWindow(port, {start.x() / size.width(), start.y() / size.height()});
        return saved() != before;
    };
    ASSERT_TRUE(QTest::qWaitFor(hasStarted, 60'000));
    const std::string atStart = saved();
    program.terminate();
    ASSERT_TRUE(program.waitForFinished(60'000));
    EXPECT_EQ(program.exitStatus(), QProcess::NormalExit);
    EXPECT_EQ(program.exitCode(), 0);
    EXPECT_FALSE(program.readAllStandardError().contains("qrc:"));
    EXPECT_NE(saved(), atStart);
    EXPECT_TRUE(files.Exists("/service/service.db")); // where players have their accounts

    machine.files.files["/DATA.text"] = saved();
    Game next(machine.platform());
    next.Start();
    EXPECT_EQ(next.state.QuorbGeneratorsMKManual[1], 123);
}

TEST(Play, AProgramThatCannotRunSaysWhyAndEnds) {
    const QTemporaryDir path;
    DataFolder first(path.path().toStdString());
    ASSERT_TRUE(first.Claim());
    for (const auto& [missing, says] : {std::pair("", "already running"), {"QT_QPA_PLATFORM", "needs a display"}}) {
        QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
        environment.insert("QUORBS_DATA", path.path());
        environment.remove("DISPLAY");
        environment.remove("WAYLAND_DISPLAY");
        environment.remove(missing);
        QProcess program;
        program.setProcessEnvironment(environment);
        program.start(GAME_PROGRAM, QStringList());
        ASSERT_TRUE(program.waitForFinished(60'000));
        EXPECT_EQ(program.exitStatus(), QProcess::NormalExit);
        EXPECT_EQ(program.exitCode(), 1);
        const QByteArray said = program.readAllStandardError();
        EXPECT_TRUE(said.contains(says) && !said.contains("qrc:") && !said.contains("plugin")) << said.toStdString();
    }
}
