#include "Machine.h"

#include "TestGame.h"

#include <QTcpServer>
#include <QTcpSocket>
#include <QTest>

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

    for (const QByteArray& reply : {QByteArray("HTTP/1.1 404 Not Found\r\n\r\nsorry"),
                                    "HTTP/1.1 200 OK\r\n\r\n" + QByteArray(1'000'000, 'x'), QByteArray()}) {
        const Heard bad = Ask(reply);
        EXPECT_EQ(bad.text, "");
        EXPECT_NE(bad.error, "") << reply.left(30).toStdString();
    }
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
