#include "Server.h"

#include <arpa/inet.h>
#include <microhttpd.h>
#include <netinet/in.h>

#include <chrono>
#include <cstring>
#include <stdexcept>

namespace {

using Clock = std::chrono::steady_clock;

constexpr unsigned idleSeconds = 10;
constexpr std::chrono::seconds longestRequest(60);

struct Incoming {
    std::string body;
    Clock::time_point begun = Clock::now();
};

std::string Caller(MHD_Connection* connection) {
    const auto* info = MHD_get_connection_info(connection, MHD_CONNECTION_INFO_CLIENT_ADDRESS);
    char text[INET6_ADDRSTRLEN] = "";
    if (info && info->client_addr->sa_family == AF_INET6)
        inet_ntop(AF_INET6, &reinterpret_cast<const sockaddr_in6*>(info->client_addr)->sin6_addr, text, sizeof text);
    else if (info)
        inet_ntop(AF_INET, &reinterpret_cast<const sockaddr_in*>(info->client_addr)->sin_addr, text, sizeof text);
    return text;
}

std::string Header(MHD_Connection* connection, const char* name) {
    const char* value = MHD_lookup_connection_value(connection, MHD_HEADER_KIND, name);
    return value ? value : "";
}

std::string Token(MHD_Connection* connection) {
    constexpr std::string_view scheme = "Bearer ";
    const std::string header = Header(connection, "Authorization");
    return header.starts_with(scheme) ? header.substr(scheme.size()) : "";
}

MHD_Result Send(MHD_Connection* connection, const Service::Reply& reply) {
    MHD_Response* response =
        MHD_create_response_from_buffer(reply.body.size(), const_cast<char*>(reply.body.data()), MHD_RESPMEM_MUST_COPY);
    MHD_add_response_header(response, "Content-Type", reply.type);
    MHD_add_response_header(response, "Cache-Control", "no-store");
    const MHD_Result result = MHD_queue_response(connection, static_cast<unsigned>(reply.status), response);
    MHD_destroy_response(response);
    return result;
}

// Called once when the headers are there, then for each piece of the body, then once more.
MHD_Result Take(void* service, MHD_Connection* connection, const char* path, const char* method, const char*, const char* piece,
                std::size_t* size, void** state) {
    auto* incoming = static_cast<Incoming*>(*state);
    if (!incoming) {
        *state = new Incoming;
        const std::string length = Header(connection, "Content-Length");
        const bool tooLong = std::strtoull(length.c_str(), nullptr, 10) > Service::longestBody;
        return tooLong ? Send(connection, {.status = 413, .body = R"({"error":"too long"})"}) : MHD_YES;
    }
    if (*size > 0) {
        if (incoming->body.size() + *size > Service::longestBody || Clock::now() - incoming->begun > longestRequest)
            return MHD_NO;
        incoming->body.append(piece, *size);
        *size = 0;
        return MHD_YES;
    }
    const char* token = MHD_lookup_connection_value(connection, MHD_GET_ARGUMENT_KIND, "token");
    return Send(connection, static_cast<Service*>(service)->Answer({.method = method,
                                                                    .path = path,
                                                                    .query = token ? "token=" + std::string(token) : "",
                                                                    .token = Token(connection),
                                                                    .body = std::move(incoming->body),
                                                                    .from = Caller(connection)}));
}

void Forget(void*, MHD_Connection*, void** state, MHD_RequestTerminationCode) {
    delete static_cast<Incoming*>(*state);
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

void Server::Closer::operator()(MHD_Daemon* daemon) const {
    MHD_stop_daemon(daemon);
}

Server::Server(Service& service, const Options& options) {
    const sockaddr_storage address = Address(options);
    const bool secure = !options.certificate.empty();
    const MHD_OptionItem certificate[] = {
        {secure ? MHD_OPTION_HTTPS_MEM_CERT : MHD_OPTION_END, 0, const_cast<char*>(options.certificate.c_str())},
        {MHD_OPTION_HTTPS_MEM_KEY, 0, const_cast<char*>(options.key.c_str())},
        {MHD_OPTION_END, 0, nullptr},
    };
    daemon.reset(MHD_start_daemon(MHD_USE_EPOLL_INTERNAL_THREAD | (secure ? MHD_USE_TLS : 0) |
                                      (address.ss_family == AF_INET6 ? MHD_USE_IPv6 : 0),
                                  0, nullptr, nullptr, Take, &service, MHD_OPTION_SOCK_ADDR, &address, MHD_OPTION_NOTIFY_COMPLETED,
                                  Forget, nullptr, MHD_OPTION_THREAD_POOL_SIZE, options.threads, MHD_OPTION_CONNECTION_LIMIT,
                                  options.connections, MHD_OPTION_PER_IP_CONNECTION_LIMIT, options.connectionsEach,
                                  MHD_OPTION_CONNECTION_TIMEOUT, idleSeconds, MHD_OPTION_ARRAY, certificate, MHD_OPTION_END));
    if (!daemon)
        throw std::runtime_error("can't serve on " + options.address + ':' + std::to_string(options.port));
}

std::uint16_t Server::Port() const {
    return MHD_get_daemon_info(daemon.get(), MHD_DAEMON_INFO_BIND_PORT)->port;
}
