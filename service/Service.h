#pragma once

#include "Boards.h"
#include "Throttle.h"

#include <nlohmann/json.hpp>

// What the service does, without the wire: accounts with their sessions, files, storage and places on boards. All is kept in
// one folder. A file, a value or a score is whatever the game makes of it; only whether an account is blocked is read here.
class Service {
public:
    struct Options {
        std::string folder;
        std::string mail = {};            // a command that sends the message on its input to whom the message names; empty: no mail
        std::string site = {};            // where the links in mails lead, such as "https://play.example"
        bool replacesDamaged = false;     // puts a damaged database aside and begins a new one; otherwise the operator decides
        std::function<double()> now = {}; // seconds; the clock when empty
        std::function<void(const std::string&)> log = [](const auto&) {}; // what the operator should know, never of a player
    };
    struct Request {
        std::string method, path, query, token, body;
        std::string from; // the caller's address
    };
    struct Reply {
        int status = 200;
        std::string body;
        const char* type = "application/json";
    };

    explicit Service(Options options);

    void Open(); // the folder; otherwise the first request does
    Reply Answer(const Request& request);
    bool HasSession(const std::string& token);

    // For the operator, also beside a running service: gives a player something, or blocks his account.
    using Entries = std::vector<std::pair<std::string, std::string>>;
    void WriteStorage(const std::string& email, const Entries& entries);

    static constexpr std::size_t longestBody = 1 << 18; // a save of months has 100 kB

private:
    using Json = nlohmann::json;

    // A request whose sender is known.
    struct Asked {
        std::int64_t account = 0; // by the session alone; 0 where none is needed
        const Request& request;
        const Json& what;
    };
    enum Needs { Nothing, Session, NoBlock };
    struct Call {
        const char* path;
        Json (Service::*answer)(const Asked&);
        Needs needs;
    };
    static const Call calls[];

    Json SignUp(const Asked& asked);
    Json Login(const Asked& asked);
    Json EndSession(const Asked& asked);
    Json SetName(const Asked& asked);
    Json GetName(const Asked& asked);

    Json AskForReset(const Asked& asked);
    Reply ResetForm(const Request& request);
    bool Reset(const std::string& token, const std::string& password);
    bool Mail(const std::string& message);

    Json ListFiles(const Asked& asked);
    Json UploadFile(const Asked& asked);
    Json DeleteFile(const Asked& asked);
    Reply Download(const Request& request);

    Json ReadStorage(const Asked& asked);
    Json WriteStorage(const Asked& asked);
    Json ReadPublicStorage(const Asked& asked);

    Json SubmitScore(const Asked& asked);
    Json ListScores(const Asked& asked);
    Json Rank(const Asked& asked);

    std::int64_t AccountOf(const std::string& token, Needs needs = Session);
    std::string File() const { return options.folder + "/service.db"; }
    Database& Data();

    const Options options;
    std::mutex opening;
    std::unique_ptr<Database> database;
    std::unique_ptr<Boards> boards; // once there is a database
    std::mutex mailing;

    Throttle guessesOfOne{5, 20};    // for one account from one address
    Throttle guessesFromOne{30, 10}; // from one address
    Throttle guessesAtOne{1'000, 1}; // for one account from anywhere: a few strangers can't lock its owner out
    Throttle formsFromOne{30, 60};   // new accounts and mails, from one address
    Throttle mailsToOne{3, 600};
};
