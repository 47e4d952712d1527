/*
 * Speaks just enough HTTP/1.1 over one loopback connection to test a server. Post only builds the
 * text of a request and Send writes any text, so a caller can cut, join or spoil requests. Receive
 * takes one answer out of the buffer and leaves the bytes behind it for the next call. A lost
 * connection is not thrown: Send returns false, and Receive a reply with status 0.
 */
#pragma once

#include <nlohmann/json.hpp>

#include <arpa/inet.h>
#include <netinet/tcp.h>
#include <unistd.h>

#include <string>

// One connection to a service on this machine, simple enough to misbehave.
class Wire {
public:
    struct Reply {
        int status = 0; // 0: the connection was closed without one
        std::string body = {};
        nlohmann::json Json() const { return nlohmann::json::parse(body); }
    };

    explicit Wire(int port) : connection(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_port = htons(static_cast<std::uint16_t>(port));
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        const int yes = 1;
        // Small pieces leave at once instead of waiting for earlier ones to be acknowledged.
        setsockopt(connection, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
        // After 60 silent seconds recv fails and More returns false, so a server that never
        // answers looks like a closed connection.
        const timeval patience{60, 0};
        setsockopt(connection, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
        isOpen = connect(connection, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0;
    }
    // A copy would close the same descriptor twice.
    Wire(const Wire&) = delete;
    ~Wire() { close(connection); }

    bool Send(std::string_view text) {
        while (isOpen && !text.empty()) {
            // send may take just a part, hence the loop. MSG_NOSIGNAL keeps a closed connection
            // from ending the test process with SIGPIPE.
            const ssize_t sent = send(connection, text.data(), text.size(), MSG_NOSIGNAL);
            isOpen = sent > 0;
            text.remove_prefix(isOpen ? static_cast<std::size_t>(sent) : 0);
        }
        return isOpen;
    }

    Reply Receive() {
        std::size_t head;
        while ((head = received.find("\r\n\r\n")) == std::string::npos)
            if (!More())
                return {};
        // 16 is the length of the text searched for. The header has to be present in this
        // spelling, as chunked answers are not handled.
        const std::size_t length = std::stoul(received.substr(received.find("Content-Length: ") + 16));
        while (received.size() < head + 4 + length)
            if (!More())
                return {};
        // The status follows the nine characters of "HTTP/1.1 ".
        const Reply reply{std::stoi(received.substr(9)), received.substr(head + 4, length)};
        received.erase(0, head + 4 + length);
        return reply;
    }

    static std::string Post(const std::string& path, const std::string& body, const std::string& token) {
        return "POST " + path + " HTTP/1.1\r\nHost: localhost\r\nAuthorization: Bearer " + token +
               "\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
    }
    Reply Ask(const std::string& path, const nlohmann::json& what = nlohmann::json::object(), const std::string& token = "") {
        // The result is ignored, because a server may answer and close before it has read
        // everything.
        Send(Post(path, what.dump(), token));
        return Receive();
    }

private:
    bool More() {
        char piece[65'536];
        const ssize_t size = recv(connection, piece, sizeof piece, 0);
        received.append(piece, size > 0 ? static_cast<std::size_t>(size) : 0);
        return size > 0;
    }

    const int connection;
    // Concerns sending alone; Receive may still find an answer after Send has failed.
    bool isOpen;
    std::string received;
};
