#include "Server.h"

#include <arpa/inet.h>
#include <microhttpd.h>
#include <netinet/in.h>

#include <cerrno>
#include <optional>
#include <system_error>

namespace {

// A game asks all at once and then nothing for minutes, but its client would leave six connections open.
constexpr unsigned idleSeconds = 5;
// In the middle of a request a phone may lose its network for a while. The game itself waits no longer.
constexpr unsigned stalledSeconds = 20;
// Forms only: what is sent without a session need not fill the memory.
constexpr std::size_t longestOfStrangers = 8'192;

// Of an IPv6 address the half that its owner can't choose.
std::string Caller(MHD_Connection* connection) {
    const sockaddr* address = MHD_get_connection_info(connection, MHD_CONNECTION_INFO_CLIENT_ADDRESS)->client_addr;
    char text[INET6_ADDRSTRLEN] = "";
    if (address->sa_family == AF_INET6) {
        in6_addr network = reinterpret_cast<const sockaddr_in6*>(address)->sin6_addr;
        std::fill(network.s6_addr + 8, std::end(network.s6_addr), 0);
        inet_ntop(AF_INET6, &network, text, sizeof text);
    } else
        inet_ntop(AF_INET, &reinterpret_cast<const sockaddr_in*>(address)->sin_addr, text, sizeof text);
    return text;
}

std::string Value(MHD_Connection* connection, MHD_ValueKind kind, const char* name) {
    const char* value = MHD_lookup_connection_value(connection, kind, name);
    return value ? value : "";
}

std::string Token(MHD_Connection* connection) {
    constexpr std::string_view scheme = "Bearer ";
    const std::string header = Value(connection, MHD_HEADER_KIND, "Authorization");
    return header.starts_with(scheme) ? header.substr(scheme.size()) : "";
}

sockaddr_storage Address(const Server::Options& options) {
    sockaddr_storage address{};
    auto& four = reinterpret_cast<sockaddr_in&>(address);
    auto& six = reinterpret_cast<sockaddr_in6&>(address);
    if (inet_pton(AF_INET, options.address.c_str(), &four.sin_addr) == 1) {
        four.sin_family = AF_INET;
        four.sin_port = htons(options.port);
    } else if (inet_pton(AF_INET6, options.address.c_str(), &six.sin6_addr) == 1) {
        six.sin6_family = AF_INET6;
        six.sin6_port = htons(options.port);
    } else
        throw std::invalid_argument("no address of this machine: " + options.address);
    return address;
}

}

struct Server::Asked {
    MHD_Connection* const connection;
    Service::Request request;
    std::size_t longest = longestOfStrangers; // of its body, until more of it comes and the session has been looked up
    bool isWhole = false;
    std::optional<Service::Reply> reply = {};
};

struct Server::Wire {
    // Called when the headers are there, for each piece of the body, at its end, and again for what had to wait for a worker.
    static MHD_Result Take(void* server, MHD_Connection* connection, const char* path, const char* method, const char*,
                           const char* piece, std::size_t* size, void** state) {
        auto* asked = static_cast<Asked*>(*state);
        if (!asked) {
            *state = new Asked{connection,
                               {.method = method,
                                .path = path,
                                .query = "token=" + Value(connection, MHD_GET_ARGUMENT_KIND, "token"),
                                .token = Token(connection),
                                .body = {},
                                .from = Caller(connection)}};
            return MHD_set_connection_option(connection, MHD_CONNECTION_OPTION_TIMEOUT, stalledSeconds);
        }
        if (asked->reply)
            return Send(connection, *asked->reply);
        std::string& body = asked->request.body;
        if (*size > 0 && body.size() + *size <= asked->longest) {
            body.append(piece, std::exchange(*size, 0));
            return MHD_YES;
        }
        asked->isWhole = *size == 0;
        const bool isTooLong = !asked->isWhole && asked->longest != longestOfStrangers;
        return !isTooLong && static_cast<Server*>(server)->Queue(*asked) ? MHD_YES : MHD_NO;
    }

    static MHD_Result Send(MHD_Connection* connection, Service::Reply& reply) {
        MHD_Response* response = MHD_create_response_from_buffer(reply.body.size(), reply.body.data(), MHD_RESPMEM_MUST_COPY);
        MHD_add_response_header(response, "Content-Type", reply.type);
        MHD_add_response_header(response, "Cache-Control", "no-store");
        const MHD_Result result = MHD_queue_response(connection, static_cast<unsigned>(reply.status), response);
        MHD_destroy_response(response);
        return result;
    }

    static void Forget(void*, MHD_Connection* connection, void** state, MHD_RequestTerminationCode) {
        delete static_cast<Asked*>(*state);
        MHD_set_connection_option(connection, MHD_CONNECTION_OPTION_TIMEOUT, idleSeconds);
    }
};

void Server::Closer::operator()(MHD_Daemon* daemon) const {
    MHD_stop_daemon(daemon);
}

Server::Server(Service& service, const Options& options) : service(service) {
    const sockaddr_storage address = Address(options);
    const bool secure = !options.certificate.empty();
    const MHD_OptionItem certificate[] = {
        {secure ? MHD_OPTION_HTTPS_MEM_CERT : MHD_OPTION_END, 0, const_cast<char*>(options.certificate.c_str())},
        {MHD_OPTION_HTTPS_MEM_KEY, 0, const_cast<char*>(options.key.c_str())},
        {MHD_OPTION_HTTPS_PRIORITIES, 0, const_cast<char*>("NORMAL:-VERS-TLS1.0:-VERS-TLS1.1")},
        {MHD_OPTION_END, 0, nullptr},
    };
    // With epoll each handshake under way would keep a core busy. But poll looks at all connections of a thread when one of them
    // moves, so there are more threads with fewer each.
    const unsigned wire = secure ? MHD_USE_TLS | MHD_USE_POLL_INTERNAL_THREAD : MHD_USE_EPOLL_INTERNAL_THREAD;
    const unsigned movers = secure ? 4 * options.movers : options.movers;
    errno = 0;
    daemon.reset(MHD_start_daemon(wire | MHD_ALLOW_SUSPEND_RESUME | (address.ss_family == AF_INET6 ? MHD_USE_IPv6 : 0), 0, nullptr,
                                  nullptr, Wire::Take, this, MHD_OPTION_SOCK_ADDR, &address, MHD_OPTION_NOTIFY_COMPLETED,
                                  Wire::Forget, nullptr, MHD_OPTION_THREAD_POOL_SIZE, movers, MHD_OPTION_CONNECTION_LIMIT,
                                  options.connections, MHD_OPTION_PER_IP_CONNECTION_LIMIT, options.connectionsEach,
                                  MHD_OPTION_CONNECTION_TIMEOUT, idleSeconds, MHD_OPTION_STRICT_FOR_CLIENT, 1, MHD_OPTION_ARRAY,
                                  certificate, MHD_OPTION_END));
    if (const int reason = errno; !daemon)
        throw std::runtime_error(
            "can't serve on " + options.address + ':' + std::to_string(options.port) + ": " +
            (reason == 0 ? "the certificate or its key can't be used" : std::system_category().message(reason)));
    for (unsigned made = 0; made < options.threads; ++made)
        workers.emplace_back([this] { Work(); });
}

// What has been asked in full is still carried out.
Server::~Server() {
    {
        const std::scoped_lock lock(mutex);
        ending = true;
    }
    arrived.notify_all();
    for (std::thread& worker : workers)
        worker.join();
}

bool Server::Queue(Asked& asked) {
    const std::scoped_lock lock(mutex);
    if (ending)
        return false;
    MHD_suspend_connection(asked.connection);
    waiting.push_back(&asked);
    arrived.notify_one();
    return true;
}

void Server::Work() {
    std::unique_lock lock(mutex);
    while (true) {
        arrived.wait(lock, [this] { return ending || !waiting.empty(); });
        if (waiting.empty())
            return;
        Asked* asked = waiting.front();
        waiting.pop_front();
        lock.unlock();
        if (asked->isWhole)
            asked->reply = service.Answer(asked->request);
        else
            asked->longest = service.HasSession(asked->request.token) ? Service::longestBody : 0;
        MHD_resume_connection(asked->connection);
        lock.lock();
    }
}

std::uint16_t Server::Port() const {
    return MHD_get_daemon_info(daemon.get(), MHD_DAEMON_INFO_BIND_PORT)->port;
}
