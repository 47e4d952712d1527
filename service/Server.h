#pragma once

#include "Service.h"

#include <deque>
#include <thread>

struct MHD_Connection;
struct MHD_Daemon;

// Puts a service on the wire, from construction to destruction. A few threads move the bytes of all connections and never wait;
// others answer whole requests and look up sessions. So nobody who is slow, sends half a request or stays silent keeps others
// waiting.
class Server {
public:
    struct Options {
        std::string address = "127.0.0.1";
        std::uint16_t port = 0;                 // 0: any that is free
        std::string certificate = {}, key = {}; // their texts; both empty: plain HTTP
        unsigned movers = 1;
        unsigned threads = 64; // as many writes can share one wait for the disk
        unsigned connections = 64, connectionsEach = 64;
    };

    Server(Service& service, const Options& options);
    ~Server();

    std::uint16_t Port() const;

private:
    struct Asked;
    struct Wire; // what libmicrohttpd calls
    struct Closer {
        void operator()(MHD_Daemon* daemon) const;
    };

    bool Queue(Asked& asked);
    void Work();

    Service& service;
    std::mutex mutex;
    std::condition_variable arrived;
    std::deque<Asked*> waiting;
    bool ending = false;
    std::unique_ptr<MHD_Daemon, Closer> daemon;
    std::vector<std::thread> workers;
};
