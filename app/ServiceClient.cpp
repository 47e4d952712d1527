/*
 * Sends requests to the back-end service and hands out replies that are filled in later from the
 * event loop. Ask gets the address, which starts a server in this process if none was given,
 * refuses one that isn't private, and then sends a GET or a POST. An answer is marked done in each
 * case, so the caller can wait for that alone.
 */
#include "ServiceClient.h"

#include "Server.h"

#include <QHostAddress>
#include <QNetworkReply>
#include <QTimer>

#include <cstdio>

namespace {

constexpr qint64 longestReply = 2 << 20;

// Whatever the machine's list of names says, this one never leaves it.
QUrl Parse(const std::string& address) {
    QUrl url(QString::fromStdString(address));
    // Plain HTTP is allowed for loopback numbers only, and a name is none, so "localhost" has to
    // become one before IsPrivate sees it.
    if (url.scheme() == "http" && url.host() == "localhost")
        url.setHost("127.0.0.1");
    return url;
}

// What is said to the service is nobody else's business.
bool IsPrivate(const QUrl& address) {
    return address.isValid() && ((address.scheme() == "https" && !address.host().isEmpty()) ||
                                 (address.scheme() == "http" && QHostAddress(address.host()).isLoopback()));
}

// A reply that broke off is none, whatever its first line said. A whole one that refuses counts as an error too.
bool IsComplete(QNetworkReply::NetworkError error) {
    // Qt orders its errors by kind: those of the connection and the proxy come before
    // ContentAccessDenied. So a 404 is complete, while a request that was aborted for its time or
    // length is not.
    return error == QNetworkReply::NoError ||
           (error >= QNetworkReply::ContentAccessDenied && error != QNetworkReply::ProtocolFailure);
}

}

ServiceClient::ServiceClient(const std::string& address, const std::string& ownFolder, std::chrono::milliseconds longestWait)
    : given(address), ownFolder(ownFolder), longestWait(longestWait) {
    if (!given.empty() && !IsPrivate(Parse(given)))
        std::fprintf(stderr, "serviceAddress must begin with https://\n");
}

// Service and Server are only declared in the header; their destructors must be known where the
// pointers are destroyed.
ServiceClient::~ServiceClient() = default;

// Its database opens on a thread of its own, with the first request.
QUrl ServiceClient::Address() {
    if (!given.empty())
        return Parse(given);
    // The server is set last. If starting it throws, it stays empty and the next request tries
    // again with a new service. It uses the service by reference, so the service must outlive it.
    if (!server) {
        service = std::make_unique<Service>(Service::Options{
            .folder = ownFolder,
            .replacesDamaged = true,
            .log = [](const std::string& line) { std::fprintf(stderr, "service: %s\n", line.c_str()); },
        });
        server = std::make_unique<Server>(*service, Server::Options{.threads = 4, .connections = 64, .connectionsEach = 64});
    }
    return QUrl("http://127.0.0.1:" + QString::number(server->Port()));
}

std::shared_ptr<ServiceReply> ServiceClient::Ask(const ServiceRequest& asked) {
    auto answer = std::make_shared<ServiceReply>();
    QUrl address;
    try {
        address = Address();
    } catch (const std::exception&) {
        // no port is free
    }
    // An address that couldn't be had is still empty and thus invalid, so it ends here too.
    if (!IsPrivate(address)) {
        answer->done = true;
        return answer;
    }

    // This replaces any path that the given address had.
    address.setPath(QString::fromStdString(asked.path));
    QNetworkRequest request(address);
    // A redirect is handed back as a reply with its status; following it could carry the token to
    // another host.
    request.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);
    request.setHeader(QNetworkRequest::ContentTypeHeader, "application/json");
    if (!asked.token.empty())
        request.setRawHeader("Authorization", "Bearer " + QByteArray::fromStdString(asked.token));
    QNetworkReply* reply = asked.body.empty() ? web.get(request) : web.post(request, QByteArray::fromStdString(asked.body));

    QTimer::singleShot(longestWait, reply, &QNetworkReply::abort);
    QObject::connect(reply, &QNetworkReply::readyRead, reply, [reply] {
        // The text stays unread until the end, so this is the length so far. The abort leads to
        // finished, as does the one for time.
        if (reply->bytesAvailable() > longestReply)
            reply->abort();
    });
    QObject::connect(reply, &QNetworkReply::finished, reply, [reply, answer] {
        if (IsComplete(reply->error())) {
            answer->status = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
            answer->text = reply->readAll().toStdString();
        } else if (reply->error() == QNetworkReply::SslHandshakeFailedError) // which the player can't mend
            std::fprintf(stderr, "serviceAddress: %s\n", qPrintable(reply->errorString()));
        answer->done = true;
        reply->deleteLater();
    });
    return answer;
}
