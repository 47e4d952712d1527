#include "ServiceClient.h"

#include "Service.h"
#include "platform/DataFolder.h"

#include <QElapsedTimer>
#include <QSslCertificate>
#include <QSslConfiguration>
#include <QSslKey>
#include <QSslServer>
#include <QTemporaryDir>
#include <QTest>

#include <gtest/gtest.h>

#include <fcntl.h>
#include <optional>
#include <unistd.h>

using namespace std::chrono_literals;

namespace {

constexpr std::chrono::milliseconds patience = 60s;

// Vouches for 127.0.0.1, and nobody vouches for it.
constexpr char certificate[] = R"(-----BEGIN CERTIFICATE-----
MIIBVzCB/6ADAgECAgEBMAoGCCqGSM49BAMCMBQxEjAQBgNVBAMMCTEyNy4wLjAu
MTAgFw0yMDAxMDEwMDAwMDBaGA8yMTIwMDEwMTAwMDAwMFowFDESMBAGA1UEAwwJ
MTI3LjAuMC4xMFkwEwYHKoZIzj0CAQYIKoZIzj0DAQcDQgAE42nGKKs3G5NtDiHW
S7jT0H6lU0V/SMmXAFjTjpuhLtRDcF26wWvTHzOZ9mh7VfaASR5UlWL1uk+OdkLQ
99CDRKNAMD4wDAYDVR0TBAUwAwEB/zAPBgNVHREECDAGhwR/AAABMB0GA1UdDgQW
BBTuQ497NeDlOLDg4UvzVG/BVhMYXjAKBggqhkjOPQQDAgNHADBEAiAcN/bHaKtW
WzQPlUC50frbGcWjvsMdswuv29dPmtYitgIgJ/0JayDYo244MQIsBBXzOBmxiy6w
nfkLdJPegSzvGJU=
-----END CERTIFICATE-----)";
constexpr char key[] = R"(-----BEGIN PRIVATE KEY-----
MIGHAgEAMBMGByqGSM49AgEGCCqGSM49AwEHBG0wawIBAQQgs/83XUQzTixzFBDB
I6qx8D29aHu6su8o+hYZT3vhIyihRANCAATjacYoqzcbk20OIdZLuNPQfqVTRX9I
yZcAWNOOm6Eu1ENwXbrBa9MfM5n2aHtV9oBJHlSVYvW6T452QtD30INE
-----END PRIVATE KEY-----)";

// Says the same to whoever comes, whatever it is asked, and hangs up or holds the line. It lets them finish.
class Parrot {
public:
    explicit Parrot(const QByteArray& says, bool hangsUp = true, std::unique_ptr<QTcpServer> made = std::make_unique<QTcpServer>())
        : server(std::move(made)) {
        QObject::connect(server.get(), &QTcpServer::pendingConnectionAvailable, server.get(), [=, this] {
            QTcpSocket* line = server->nextPendingConnection();
            QObject::connect(line, &QTcpSocket::readyRead, line, [=, this] {
                heard += line->readAll();
                if (!heard.endsWith("{}"))
                    return;
                line->write(says);
                if (hangsUp)
                    line->disconnectFromHost();
            });
        });
        server->listen(QHostAddress::LocalHost);
    }
    std::string Address(const char* scheme = "http") const {
        return std::string(scheme) + "://127.0.0.1:" + std::to_string(server->serverPort());
    }

    QByteArray heard;

private:
    std::unique_ptr<QTcpServer> server;
};

ServiceReply Await(const std::shared_ptr<ServiceReply>& reply) {
    EXPECT_TRUE(QTest::qWaitFor([&] { return reply->done; }, patience.count()));
    return *reply;
}

ServiceReply Ask(const std::string& address, std::chrono::milliseconds longestWait = patience) {
    ServiceClient client(address, "nowhere", longestWait);
    return Await(client.Ask({.path = "/name/get", .token = "the token", .body = "{}"}));
}

std::string Credentials(const char* email) {
    return std::string(R"({"password": "a long secret", "name": "", "email": ")") + email + "\"}";
}

}

TEST(ServiceClient, TellsWhatTheServiceSays) {
    for (const int status : {200, 302, 400, 401, 403, 404, 409, 413, 429, 500, 503}) {
        Parrot service("HTTP/1.1 " + QByteArray::number(status) + " So\r\nContent-Length: 5\r\n\r\nwords");
        const ServiceReply reply = Ask(service.Address());
        EXPECT_EQ(reply.status, status);
        EXPECT_EQ(reply.text, "words");
        EXPECT_TRUE(service.heard.startsWith("POST /name/get HTTP/1.1") && service.heard.contains("Bearer the token"));
    }
}

TEST(ServiceClient, WhatBreaksOffOrMakesNoSenseIsNoReply) {
    const struct {
        const char* what;
        QByteArray says;
        bool hangsUp = true;
    } cases[] = {
        {"nothing", ""},
        {"no HTTP", "hello\r\n\r\n"},
        {"headers that break off", "HTTP/1.1 200 OK\r\nContent-Le"},
        {"half a reply", "HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\nwords"},
        {"half a refusal", "HTTP/1.1 401 No\r\nContent-Length: 10\r\n\r\nwords"},
        {"half a piece", "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\na\r\nwords"},
        {"no last piece", "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n5\r\nwords\r\n"},
        {"silence", "", false},
        {"silence after a while", "HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\nwords", false},
        {"silence after a refusal", "HTTP/1.1 401 No\r\nContent-Length: 10\r\n\r\nwords", false},
        {"too much", "HTTP/1.1 200 OK\r\n\r\n" + QByteArray(10'000'000, 'x')},
        {"no end", "HTTP/1.1 200 OK\r\nContent-Length: 99999999999\r\n\r\n" + QByteArray(10'000'000, 'x'), false},
    };
    for (const auto& [what, says, hangsUp] : cases) {
        SCOPED_TRACE(what);
        const Parrot service(says, hangsUp);
        ServiceReply reply;
        for (auto wait = hangsUp ? patience : 100ms; wait <= patience && !service.heard.endsWith("{}"); wait *= 2)
            reply = Ask(service.Address(), wait);
        EXPECT_EQ(reply.status, 0);
        EXPECT_EQ(reply.text, "");
    }
}

TEST(ServiceClient, TakesTheTokenNowhereElse) {
    const Parrot other("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n");
    for (const char* status : {"301", "302", "303", "307", "308"}) {
        const Parrot service(QByteArray("HTTP/1.1 ") + status +
                             " Over there\r\nContent-Length: 0\r\nLocation: " + other.Address().c_str() + "/name/get\r\n\r\n");
        EXPECT_EQ(Ask(service.Address()).status, std::stoi(status));
    }
    EXPECT_EQ(other.heard, "");
}

TEST(ServiceClient, SpeaksInTheClearToThisMachineOnly) {
    for (const char* address :
         {"http://example.org", "http://192.0.2.1:8470", "http://127.0.0.1.example.org", "http://127.0.0.1@192.0.2.1",
          "http://localhost.example.org", "http://", "https://", "ftp://127.0.0.1", "file:///etc/hostname", "127.0.0.1:8470",
          "http://127.0.0.1:99999", "http://[", "nonsense", " "}) {
        ServiceClient client(address, "nowhere");
        const auto reply = client.Ask({.path = "/name/get", .token = {}, .body = "{}"});
        EXPECT_TRUE(reply->done) << address;
        EXPECT_EQ(reply->status, 0);
    }
}

TEST(ServiceClient, BelievesNoCertificateThatNobodyVouchesFor) {
    const auto secure = [] {
        QSslConfiguration settings = QSslConfiguration::defaultConfiguration();
        settings.setLocalCertificate(QSslCertificate(certificate));
        settings.setPrivateKey(QSslKey(key, QSsl::Ec));
        auto server = std::make_unique<QSslServer>();
        server->setSslConfiguration(settings);
        return server;
    };
    const Parrot service("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n", true, secure());
    testing::internal::CaptureStderr();
    EXPECT_EQ(Ask(service.Address("https")).status, 0);
    EXPECT_EQ(service.heard, "");
    EXPECT_TRUE(QString::fromStdString(testing::internal::GetCapturedStderr()).contains("certificate"));

    const QSslConfiguration before = QSslConfiguration::defaultConfiguration();
    QSslConfiguration trusting = before;
    trusting.addCaCertificate(QSslCertificate(certificate));
    QSslConfiguration::setDefaultConfiguration(trusting);
    EXPECT_EQ(Ask(service.Address("https")).status, 200);
    QSslConfiguration::setDefaultConfiguration(before);
}

// Its disk may be slow: here it does not answer at all until the requests are on their way.
TEST(ServiceClient, ItsOwnServiceKeepsNobodyWaiting) {
    const QTemporaryDir folder;
    const int file = open((folder.path() + "/service.db").toUtf8().data(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    flock all{.l_type = F_WRLCK, .l_whence = SEEK_SET, .l_start = 0, .l_len = 0, .l_pid = 0};
    ASSERT_EQ(fcntl(file, F_OFD_SETLK, &all), 0);

    ServiceClient client("", folder.path().toStdString(), patience);
    const auto signUp = client.Ask({.path = "/accounts/create", .token = {}, .body = Credentials("ann@example.org")});
    const auto login = client.Ask({.path = "/login", .token = {}, .body = Credentials("bob@example.org")});
    QTest::qWait(50);
    EXPECT_FALSE(signUp->done || login->done);
    close(file);
    EXPECT_EQ(Await(signUp).status, 200);
    EXPECT_EQ(Await(login).status, 401);
}

TEST(ServiceClient, ItsOwnServiceEndsWithItAndForgetsNothing) {
    const QTemporaryDir folder;
    qint64 usual = 0;                          // milliseconds, on this machine
    for (const int answered : {10, 4, 1, 0}) { // when the game closes
        QElapsedTimer timer;
        timer.start();
        std::optional<ServiceClient> client(std::in_place, "", folder.path().toStdString(), patience);
        const int status =
            Await(client->Ask({.path = "/accounts/create", .token = {}, .body = Credentials("ann@example.org")})).status;
        EXPECT_EQ(status, answered == 10 ? 200 : 409);
        std::vector<std::shared_ptr<ServiceReply>> logins;
        for (int request = 0; request < 10; ++request)
            logins.push_back(client->Ask({.path = "/login", .token = {}, .body = Credentials("ann@example.org")}));
        const auto isDone = [](const auto& login) { return login->done; };
        EXPECT_TRUE(QTest::qWaitFor([&] { return std::ranges::count_if(logins, isDone) >= answered; }, patience.count()));
        usual = std::max(usual, timer.restart());
        client.reset();
        EXPECT_LT(timer.elapsed(), 2'000 + 3 * usual); // it may finish them, but waits for nothing else
    }
}

TEST(ServiceClient, ItsOwnServiceBeginsAnewWhereItsDatabaseIsDamaged) {
    const QTemporaryDir folder;
    const std::string path = folder.path().toStdString();
    DataFolder files(path);
    const ServiceRequest request{.path = "/accounts/create", .token = {}, .body = Credentials("ann@example.org")};
    const auto signUp = [&] { return Await(ServiceClient("", path, patience).Ask(request)).status; };
    ASSERT_EQ(signUp(), 200);

    const std::string whole = *files.Read("/service.db");
    const struct {
        const char *what, *aside;
        std::string content;
    } cases[] = {
        {"no database", "/service.db.unreadable", std::string(whole.size(), 'x')},
        {"cut", "/service.db.unreadable2", whole.substr(0, 9'000)},
        {"a lost page", "/service.db.unreadable3", std::string(whole).replace(4'096, 4'096, 4'096, 'x')},
    };
    for (const auto& [what, aside, content] : cases) {
        SCOPED_TRACE(what);
        files.Write("/service.db", content);
        // An operator decides himself.
        EXPECT_EQ(Service({.folder = path}).Answer({"POST", request.path, "", "", request.body, ""}).status, 500);
        EXPECT_EQ(signUp(), 200);
        EXPECT_EQ(signUp(), 409);
        EXPECT_TRUE(files.Read(aside) == content);
    }
}
