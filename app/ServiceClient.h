#pragma once

#include "platform/Platform.h"

#include <QNetworkAccessManager>
#include <QUrl>

#include <chrono>

class Server;
class Service;

// Asks the back-end service over HTTP, and the one at its address only. With no address it runs that same service itself, for
// this device alone, from the first request on.
class ServiceClient {
public:
    ServiceClient(const std::string& address, const std::string& ownFolder,
                  std::chrono::milliseconds longestWait = std::chrono::seconds(20));
    ~ServiceClient();

    std::shared_ptr<ServiceReply> Ask(const ServiceRequest& request);

private:
    QUrl Address();

    const std::string given, ownFolder;
    const std::chrono::milliseconds longestWait;
    std::unique_ptr<Service> service;
    std::unique_ptr<Server> server;
    QNetworkAccessManager web;
};
