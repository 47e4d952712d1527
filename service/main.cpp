// Keeps accounts, cloud saves and boards for the players of one game.

#include "Asking.h"
#include "Server.h"

#include <semaphore.h>
#include <sys/resource.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <csignal>
#include <cstdio>
#include <ctime>
#include <fstream>
#include <sstream>

namespace {

// The default address comes from Server::Options and its port from main, so a change there has to
// be made here too.
constexpr char usage[] = R"(quorbsService FOLDER [ADDRESS:PORT] [--certificate FILE --key FILE] [--mail COMMAND --site URL]
quorbsService FOLDER write EMAIL KEY=VALUE...

The first serves what is in the folder until it is told to stop, on 127.0.0.1:8470 if no address is given.
  --certificate, --key  speak HTTPS with these; the game asks for it wherever the service is not on its own device
  --mail                a command that sends the mail on its input, such as "timeout 20 sendmail -t"; without it no password can
                        be reset
  --site                where players reach the service, for the links in the mails: https://play.example

The second changes a player's storage, also while the service runs:
  Test1Diamonds=500 Test1Tokens=0 Test1Quorbs=0 Test1Username=  a gift, which the next cloud load pays out
  TestStatus=true                                               blocks the account; false frees it
)";

// An empty file is refused like a missing one. To main an empty certificate means that none was
// given, and the service would speak plain HTTP.
std::string ReadFile(const std::string& name) {
    std::ifstream file(name, std::ios::binary);
    std::ostringstream text;
    text << file.rdbuf();
    return text.str().empty() ? throw std::invalid_argument("can't read " + name) : text.str();
}

template <class Number>
bool IsAmount(const std::string& text) {
    // The whole text has to be the number: "12x" and, for an int, "1.5" stop short of the end, and
    // "3000000000" doesn't fit an int. The comparison with 0 also refuses nan, and isfinite
    // refuses inf, both of which from_chars reads.
    Number number{};
    const char* end = text.data() + text.size();
    return std::from_chars(text.data(), end, number) == std::from_chars_result{end, std::errc()} && number >= 0 &&
           std::isfinite(double(number));
}

// What the game would pass over is not written.
bool IsUnderstood(const std::string& key, const std::string& value) {
    // Each key has its own type, so an amount that fits one may be too large for another. The name
    // may be anything, even empty.
    return (key == "Test1Diamonds" && IsAmount<int>(value)) || (key == "Test1Tokens" && IsAmount<float>(value)) ||
           (key == "Test1Quorbs" && IsAmount<double>(value)) || key == "Test1Username" ||
           (key == "TestStatus" && (value == "true" || value == "false"));
}

// Expects the folder, "write" and the email in front, which main has checked. All entries are
// looked at before the first is written, so one bad word leaves the storage as it was.
void Write(Service& service, const std::vector<std::string>& words) {
    Service::Entries entries;
    for (std::size_t at = 3; at < words.size(); ++at) {
        const std::string& word = words[at];
        // The first equals sign separates, so a value may contain more of them.
        const std::size_t equals = word.find('=');
        if (equals == word.npos || !IsUnderstood(word.substr(0, equals), word.substr(equals + 1)))
            throw std::invalid_argument("no KEY=VALUE for the game: " + word);
        entries.emplace_back(word.substr(0, equals), word.substr(equals + 1));
    }
    service.WriteStorage(words[2], entries);
}

// 127.0.0.1:8470 or [::1]:8470
void SetAddress(Server::Options& wire, const std::string& text) {
    // The last colon, as an IPv6 address has its own.
    const std::size_t colon = text.rfind(':');
    // Without a colon, npos + 1 wraps to 0 and port points to the start of the text, which is
    // still valid; the next line then throws. A port above 65,535 doesn't fit its type and is
    // refused as well.
    const char *port = text.data() + colon + 1, *end = text.data() + text.size();
    if (colon == text.npos || std::from_chars(port, end, wire.port) != std::from_chars_result{end, std::errc()})
        throw std::invalid_argument("no ADDRESS:PORT: " + text);
    wire.address = text.substr(0, colon);
    // In "[::1]:8470" the colon is at 5, so the 3 characters from 1 on are left: "::1".
    if (wire.address.starts_with('[') && wire.address.ends_with(']'))
        wire.address = wire.address.substr(1, colon - 2);
}

// A process may open no more than a thousand files unless it asks for more.
void AllowManyConnections() {
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    // Up to its hard limit a process may raise its own without privileges.
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);
}

void Log(const std::string& line) {
    const std::time_t now = std::time(nullptr);
    std::tm local{};
    char time[32];
    // Several workers may log at once, so the time goes into a buffer of this call; localtime
    // would share one among all threads.
    std::strftime(time, sizeof time, "%F %T", localtime_r(&now, &local));
    std::fprintf(stderr, "%s %s\n", time, line.c_str());
}

// Global, as a signal handler can't capture anything. sem_post is among the few calls allowed in
// one.
sem_t ended;

}

int main(int argc, char** argv) try {
    std::vector<std::string> words;
    Service::Options options;
    // A hundred thousand players who save every ten minutes leave 5,000 connections open. Behind one address of a carrier there
    // are some hundred people.
    Server::Options wire{
        .port = 8470, .movers = std::max(1u, std::thread::hardware_concurrency()), .connections = 15'000, .connectionsEach = 500};
    for (int at = 1; at < argc; ++at) {
        const std::string word = argv[at];
        // Moves at forward, so that the loop doesn't take the value for a word of its own.
        const auto value = [&] {
            return at + 1 < argc ? std::string(argv[++at]) : throw std::invalid_argument(word + " needs a value");
        };
        // An unknown option, --help too, empties words and ends the loop, which leads to the usage
        // below.
        if (word == "--certificate")
            wire.certificate = ReadFile(value());
        else if (word == "--key")
            wire.key = ReadFile(value());
        else if (word == "--mail")
            options.mail = value();
        else if (word == "--site")
            options.site = value();
        else if (word.starts_with("-"))
            words.clear(), at = argc;
        else
            words.push_back(word);
    }
    // Two words are a folder and an address, and writing takes at least four. Three are never
    // right and get the usage.
    const bool writes = words.size() > 3 && words[1] == "write";
    if (words.empty() || (words.size() > 2 && !writes) || wire.certificate.empty() != wire.key.empty() ||
        options.mail.empty() != options.site.empty()) {
        std::fputs(usage, stderr);
        return 2;
    }
    options.folder = words[0];
    options.log = Log;
    if (words.size() == 2)
        SetAddress(wire, words[1]);

    // Has to be ready before a handler can post to it.
    sem_init(&ended, 0, 0);
    // Handlers, as the mail command would inherit signals that are blocked or ignored.
    for (const int signal : {SIGINT, SIGTERM})
        std::signal(signal, [](int) { sem_post(&ended); });
    // Writing to a pipe or connection that the other end has closed now returns an error instead
    // of ending the process.
    std::signal(SIGPIPE, [](int) {});

    // Declared before the server, so it is destroyed after it: the server's destructor still lets
    // workers answer what is waiting, and they need the service.
    Service service(options);
    if (writes) {
        Write(service, words);
        return 0;
    }
    // Opens the database before anybody can connect, so a failure ends the program here with a
    // message and not in the first request.
    service.Open();
    AllowManyConnections();
    const Server server(service, wire);
    // Asks the server for the port, as 0 lets the system choose one. Without the flush the line
    // would stay in the buffer when the output is a pipe or a file.
    std::printf("serving %s on %s:%d\n", options.folder.c_str(), wire.address.c_str(), server.Port());
    std::fflush(stdout);
    // A signal can interrupt the wait, which then returns an error though nobody has posted; so it
    // begins again.
    while (sem_wait(&ended) != 0) {
    }
} catch (const Refusal& refusal) {
    std::fprintf(stderr, "%s\n", refusal.reason.c_str());
    return 1;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
