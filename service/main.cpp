// Keeps accounts, cloud saves and boards for the players of one game.

#include "Asking.h"
#include "Server.h"

#include <sys/resource.h>

#include <csignal>
#include <cstdio>
#include <fstream>
#include <iostream>
#include <sstream>

namespace {

constexpr char usage[] = R"(quorbsService FOLDER [ADDRESS:PORT] [--certificate FILE --key FILE] [--mail COMMAND] [--site URL]
quorbsService FOLDER write EMAIL KEY=VALUE...

The first serves what is in the folder until it is told to stop, on 127.0.0.1:8470 if no address is given.
  --certificate, --key  speak HTTPS with these; the game asks for it wherever the service is not on its own device
  --mail                a command that sends the mail on its input, such as "sendmail -t"; without it no password can be reset
  --site                where players reach the service, for the links in mails: https://play.example

The second changes a player's storage, also while the service runs:
  Test1Diamonds=500 Test1Tokens=0 Test1Quorbs=0 Test1Username=  a gift, which the next cloud load pays out
  TestStatus=true                                               blocks the account; false frees it
)";

std::string ReadFile(const std::string& name) {
    std::ifstream file(name, std::ios::binary);
    std::ostringstream text;
    text << file.rdbuf();
    return file ? text.str() : throw std::invalid_argument("can't read " + name);
}

void Write(Service& service, const std::vector<std::string>& words) {
    Service::Entries entries;
    for (std::size_t at = 3; at < words.size(); ++at) {
        const std::size_t equals = words[at].find('=');
        if (equals == std::string::npos)
            throw std::invalid_argument("no KEY=VALUE: " + words[at]);
        entries.emplace_back(words[at].substr(0, equals), words[at].substr(equals + 1));
    }
    service.WriteStorage(words[2], entries);
}

// A thousand files at once are not enough for the connections of ten thousand players.
void AllowManyConnections() {
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);
}

}

int main(int argc, char** argv) try {
    std::vector<std::string> words;
    Service::Options options;
    Server::Options wire{.port = 8470};
    for (int at = 1; at < argc; ++at) {
        const std::string word = argv[at];
        const auto value = [&] {
            return at + 1 < argc ? std::string(argv[++at]) : throw std::invalid_argument(word + " needs a value");
        };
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
    const bool writes = words.size() > 3 && words[1] == "write";
    if (words.empty() || (words.size() > 2 && !writes) || wire.certificate.empty() != wire.key.empty()) {
        std::fputs(usage, stderr);
        return 2;
    }
    options.folder = words[0];
    options.log = [](const std::string& line) { std::fprintf(stderr, "%s\n", line.c_str()); };
    if (words.size() == 2) {
        const std::size_t colon = words[1].rfind(':');
        wire.address = words[1].substr(0, colon);
        wire.port = static_cast<std::uint16_t>(std::stoi(words[1].substr(colon + 1)));
    }

    sigset_t ends;
    sigemptyset(&ends);
    for (const int signal : {SIGINT, SIGTERM})
        sigaddset(&ends, signal);
    sigprocmask(SIG_BLOCK, &ends, nullptr);
    std::signal(SIGPIPE, SIG_IGN);

    if (options.site.empty())
        options.site = (wire.certificate.empty() ? "http://" : "https://") + wire.address + ':' + std::to_string(wire.port);
    Service service(options);
    service.Open();
    if (writes) {
        Write(service, words);
        return 0;
    }
    AllowManyConnections();
    const Server server(service, wire);
    std::printf("serving %s on %s:%d\n", options.folder.c_str(), wire.address.c_str(), server.Port());
    std::fflush(stdout);
    int signal = 0;
    sigwait(&ends, &signal);
} catch (const Refusal& refusal) {
    std::fprintf(stderr, "%s\n", refusal.reason.c_str());
    return 1;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
