#pragma once

#include "Service.h"

struct MHD_Daemon;

// Puts a service on the wire, from construction to destruction. Whoever is slow or asks too much loses the connection, and
// keeps nobody else waiting.
class Server {
public:
    struct Options {
        std::string address = "127.0.0.1";
        std::uint16_t port = 0;                 // 0: any that is free
        std::string certificate = {}, key = {}; // their texts; both empty: plain HTTP
        unsigned threads = 32;
        unsigned connections = 10'000, connectionsEach = 500;
    };

    Server(Service& service, const Options& options);

    std::uint16_t Port() const;

private:
    struct Closer {
        void operator()(MHD_Daemon* daemon) const;
    };
    std::unique_ptr<MHD_Daemon, Closer> daemon;
};
