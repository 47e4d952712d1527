/*
 * Gives the game its clock, web requests, back-end service, links and log by way of Qt.
 * ThisMachine bundles them as functions in a Platform, and WatchNetwork separately reports whether
 * there is a network. Web requests don't block: Get hands out an answer at once and fills it in
 * from the event loop, so the caller has to look at its done flag later.
 */
#include "Machine.h"

#include "Game.h"
#include "ServiceClient.h"

#include <QCoreApplication>
#include <QDateTime>
#include <QDesktopServices>
#include <QNetworkAccessManager>
#include <QNetworkInformation>
#include <QNetworkReply>
#include <QTimer>

#include <chrono>
#include <cstdio>

namespace {

constexpr std::chrono::seconds longestWait(10);
constexpr qint64 longestReply = 4096;

// Counts from the start of 1 January of year 1, which is day 0. The date and time are taken as the
// given clock shows them, so local and universal time differ by the zone.
DateTime Moment(const QDateTime& time) {
    return {QDate(1, 1, 1).daysTo(time.date()) * DateTime::day + time.time().msecsSinceStartOfDay() * (DateTime::second / 1000)};
}

bool IsWebAddress(const QUrl& address) {
    return address.isValid() && (address.scheme() == "http" || address.scheme() == "https");
}

std::shared_ptr<WebReply> Get(QNetworkAccessManager& web, const std::string& address) {
    const QUrl url(QString::fromStdString(address));
    if (!IsWebAddress(url))
        return std::make_shared<WebReply>(WebReply{.done = true, .error = "No web address: " + address, .text = {}});

    // Shared with the handler below, so it lives on even if the caller lets go of it first.
    auto answer = std::make_shared<WebReply>();
    QNetworkReply* reply = web.get(QNetworkRequest(url));
    // This limits the whole request and not just a pause in it. An abort also emits finished,
    // which sets done. With the reply as context, the timer does nothing once the reply is
    // deleted.
    QTimer::singleShot(longestWait, reply, &QNetworkReply::abort);
    QObject::connect(reply, &QNetworkReply::readyRead, reply, [reply] {
        // Nothing is read before the end, so this is all that has arrived so far.
        if (reply->bytesAvailable() > longestReply)
            reply->abort();
    });
    QObject::connect(reply, &QNetworkReply::finished, reply, [reply, answer] {
        if (!reply->error())
            answer->text = reply->readAll().toStdString();
        else if (!reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).isValid())
            answer->error = reply->errorString().toStdString();
        answer->done = true;
        // The reply is still emitting its signal here, so it can't be deleted on the spot.
        reply->deleteLater();
    });
    return answer;
}

void Log(const std::string& line) {
    std::fprintf(stderr, "%s\n", line.c_str());
}

}

Platform ThisMachine(Files& files, const std::string& serviceFolder) {
    // The functions that are handed out share the client and keep it alive. The address is read
    // once, here.
    const auto service = std::make_shared<ServiceClient>(Settings::Read(files).serviceAddress, serviceFolder);
    return {
        .files = files,
        .localTime = [] { return Moment(QDateTime::currentDateTime()); },
        .universalTime = [] { return Moment(QDateTime::currentDateTimeUtc()); },
        .get = [web = std::make_shared<QNetworkAccessManager>()](const std::string& address) { return Get(*web, address); },
        .askService = [service](const ServiceRequest& request) { return service->Ask(request); },
        .openLink =
            [](const std::string& address) {
                const QUrl url(QString::fromStdString(address));
                if (!IsWebAddress(url) || !QDesktopServices::openUrl(url))
                    Log("Can't open " + address);
            },
        .quit = [] { QCoreApplication::quit(); },
        .log = Log,
    };
}

void WatchNetwork(Game& game) {
    const bool isAlone = game.settings.timeHost.empty() && game.settings.serviceAddress.empty();
    // Without a backend for reachability nothing is ever told, and the game keeps its own
    // assumption.
    if (isAlone || !QNetworkInformation::loadBackendByFeatures(QNetworkInformation::Feature::Reachability))
        return;
    // The game is held by reference and the connection has no end of its own, so the game must
    // live as long as signals may come.
    const auto tell = [&game](QNetworkInformation::Reachability reachability) {
        // An unknown or merely local reach counts as being online.
        game.offlineManager.OnNetStatusChanged(reachability != QNetworkInformation::Reachability::Disconnected);
    };
    const QNetworkInformation* network = QNetworkInformation::instance();
    QObject::connect(network, &QNetworkInformation::reachabilityChanged, tell);
    // The signal tells only of changes, so the present state is passed on by hand.
    tell(network->reachability());
}
