#include "Machine.h"

#include "TestGame.h"

#include <QTcpServer>
#include <QTcpSocket>
#include <QTest>
#include <QTimer>

namespace {

struct Heard {
    std::string text, error;
};

// Asks a web server that gives one reply.
Heard Ask(const QByteArray& reply) {
    QTcpServer server;
    server.listen(QHostAddress::LocalHost);
    QObject::connect(&server, &QTcpServer::newConnection, [&] {
        QTcpSocket* socket = server.nextPendingConnection();
        QObject::connect(socket, &QTcpSocket::readyRead, socket, [=] {
            socket->write(reply);
            socket->disconnectFromHost();
        });
    });
    MemoryFiles files;
    const Platform machine = ThisMachine(files, "service");
    const auto answer = machine.get("http://127.0.0.1:" + std::to_string(server.serverPort()) + "/time");
    EXPECT_FALSE(answer->done);
    EXPECT_TRUE(QTest::qWaitFor([&] { return answer->done; }, 60'000));
    return {answer->text, answer->error};
}

}

TEST(Machine, AnswersWebRequests) {
    const Heard good = Ask("HTTP/1.1 200 OK\r\n\r\n2026-12-24 18:30:00");
    EXPECT_EQ(good.text, "2026-12-24 18:30:00");
    EXPECT_EQ(good.error, "");

    // Whatever has an HTTP status is an answer, if of no use.
    for (const QByteArray& reply : {QByteArray("HTTP/1.1 404 Not Found\r\n\r\nsorry"), QByteArray("HTTP/1.1 503 Busy\r\n\r\n"),
                                    QByteArray("HTTP/1.1 302 Found\r\nLocation: http://127.0.0.1:1/login\r\n\r\n"),
                                    "HTTP/1.1 200 OK\r\n\r\n" + QByteArray(1'000'000, 'x'), QByteArray(), QByteArray("hello")}) {
        const Heard bad = Ask(reply);
        EXPECT_EQ(bad.text, "");
        EXPECT_EQ(bad.error.empty(), reply.startsWith("HTTP")) << reply.left(30).toStdString() << ": " << bad.error;
    }
}

TEST(Machine, AsksTheServiceThatItsOwnerHasSet) {
    QTcpServer server;
    server.listen(QHostAddress::LocalHost);
    MemoryFiles files;
    files.files["/settings.txt"] = "serviceAddress = http://localhost:" + std::to_string(server.serverPort());
    const Platform machine = ThisMachine(files, "service");
    machine.askService({.path = "/login", .token = {}, .body = {}});
    EXPECT_TRUE(QTest::qWaitFor([&] { return server.hasPendingConnections(); }, 10'000));
}

TEST(Machine, KnowsTheTimeHereAndEverywhere) {
    qputenv("TZ", "XYZ-9");
    MemoryFiles files;
    const Platform machine = ThisMachine(files, "service");
    EXPECT_NEAR(machine.localTime().SecondsSince(machine.universalTime()), 9 * 3600, 60);
    qunsetenv("TZ");
}

TEST(Machine, EndsTheProgram) {
    MemoryFiles files;
    const Platform machine = ThisMachine(files, "service");
    QTimer::singleShot(0, machine.quit);
    QTimer patience;
    patience.callOnTimeout([] { QCoreApplication::exit(1); });
    patience.start(10'000);
    EXPECT_EQ(QCoreApplication::exec(), 0);
}

TEST(Machine, ReadsNothingButTheWeb) {
    MemoryFiles files;
    const Platform machine = ThisMachine(files, "service");
    for (const char* address : {"file:///etc/hostname", "ftp://example.org/time", "time", ""}) {
        const auto answer = machine.get(address);
        EXPECT_TRUE(answer->done);
        EXPECT_NE(answer->error, "");
    }
}
