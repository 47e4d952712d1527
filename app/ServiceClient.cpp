#include "ServiceClient.h"

#include "Server.h"

#include <QHostAddress>
#include <QNetworkReply>
#include <QTimer>

#include <chrono>

namespace {

constexpr std::chrono::seconds longestWait(20);
constexpr qint64 longestReply = 2 << 20;

// What is said to the service is nobody else's business.
bool IsPrivate(const QUrl& address) {
    const bool isHere = address.host() == "localhost" || QHostAddress(address.host()).isLoopback();
    return address.isValid() && !address.host().isEmpty() &&
           (address.scheme() == "https" || (address.scheme() == "http" && isHere));
}

// A reply that broke off is none, whatever its first line said.
bool IsComplete(QNetworkReply::NetworkError error) {
    return error == QNetworkReply::NoError ||
           (error > QNetworkReply::UnknownProxyError && error < QNetworkReply::ProtocolUnknownError) ||
           error >= QNetworkReply::InternalServerError;
}

}

ServiceClient::ServiceClient(const std::string& address, const std::string& ownFolder)
    : given(QString::fromStdString(address)), ownFolder(ownFolder) {}

ServiceClient::~ServiceClient() = default;

// Its database opens on a thread of its own, with the first request.
QUrl ServiceClient::Address() {
    if (!given.isEmpty())
        return given;
    if (!server) {
        service = std::make_unique<Service>(Service::Options{.folder = ownFolder});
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
    if (!IsPrivate(address)) {
        answer->done = true;
        return answer;
    }

    address.setPath(QString::fromStdString(asked.path));
    QNetworkRequest request(address);
    request.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);
    request.setHeader(QNetworkRequest::ContentTypeHeader, "application/json");
    if (!asked.token.empty())
        request.setRawHeader("Authorization", "Bearer " + QByteArray::fromStdString(asked.token));
    QNetworkReply* reply = asked.body.empty() ? web.get(request) : web.post(request, QByteArray::fromStdString(asked.body));

    QTimer::singleShot(longestWait, reply, &QNetworkReply::abort);
    QObject::connect(reply, &QNetworkReply::readyRead, reply, [reply] {
        if (reply->bytesAvailable() > longestReply)
            reply->abort();
    });
    QObject::connect(reply, &QNetworkReply::finished, reply, [reply, answer] {
        if (IsComplete(reply->error())) {
            answer->status = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
            answer->text = reply->readAll().toStdString();
        }
        answer->done = true;
        reply->deleteLater();
    });
    return answer;
}
