#pragma once

#include "platform/Platform.h"

#include <QNetworkAccessManager>
#include <QUrl>

class Server;
class Service;

// Asks the back-end service over HTTP, and the one at its address only. With no address it runs that same service itself, for
// this device alone, from the first request on.
class ServiceClient {
public:
    ServiceClient(const std::string& address, const std::string& ownFolder);
    ~ServiceClient();

    std::shared_ptr<ServiceReply> Ask(const ServiceRequest& request);

private:
    QUrl Address();

    const QUrl given;
    const std::string ownFolder;
    std::unique_ptr<Service> service;
    std::unique_ptr<Server> server;
    QNetworkAccessManager web;
};
