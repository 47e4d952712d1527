#pragma once

#include "mechanisms/Component.h"
#include "platform/Platform.h"

#include <optional>

struct PlayerFile {
    std::int64_t id = 0;
    std::string name = {};
};

struct StorageEntry {
    std::string key, value;
    std::int64_t change = 0; // grows with each change of the service's storage
};

struct BoardEntry {
    std::int64_t rank, player;
    std::string name, details;
};

struct BoardList {
    std::vector<BoardEntry> entries;
    std::int64_t total;
};

struct Session {
    std::string token; // the only thing that tells who asks
    std::int64_t player;
    std::string name;
};

struct NoContent {};

// What the service has answered, once it is done.
template <class Content>
struct Answer {
    std::shared_ptr<const ServiceReply> reply;

    std::optional<Content> Read() const; // nothing when it has failed or makes no sense
    bool Good() const { return Read().has_value(); }
    bool Says(const std::string& words) const { return reply->text.find(words) != std::string::npos; }
};

// The calls of the back-end service, and what the device remembers of its account: the session's token, never the password.
class BackEnd : public Component {
public:
    explicit BackEnd(Game& game);

    bool IsOnThisDevice() const;

    Answer<NoContent> SignUp(const std::string& email, const std::string& password, const std::string& name);
    Answer<Session> Login(const std::string& email, const std::string& password);
    Answer<NoContent> Logout();
    Answer<NoContent> AskForReset(const std::string& email);
    Answer<NoContent> SetName(const std::string& name);
    Answer<std::string> Name();

    // Copies of the game. With one goes word of the grant that it has been paid.
    Answer<std::vector<PlayerFile>> ListFiles(); // the newest comes last
    Answer<std::int64_t> UploadFile(const std::string& name, const std::string& purpose, const std::string& content);
    Answer<NoContent> DeleteFile(std::int64_t id);
    std::shared_ptr<const ServiceReply> Download(const PlayerFile& file);

    // An entry that names a change is written only if it has not changed since; with change 0, only if there is none.
    struct NewEntry {
        std::string key, value;
        bool isPublic = false;
        std::optional<std::int64_t> seen = {};
    };
    Answer<std::vector<StorageEntry>> ReadStorage();
    Answer<std::vector<StorageEntry>> ReadPublicStorage(std::int64_t player);
    Answer<NoContent> WriteStorage(const std::vector<NewEntry>& entries);

    Answer<NoContent> SubmitScore(int board, std::int32_t score, const std::string& details);
    Answer<BoardList> ListScores(int board, int count, std::int64_t after = 0);
    Answer<std::int64_t> Rank(int board);

    // Outlasts the run of the app, and is no part of the game.
    struct Remembered {
        std::string service, token; // a token is shown to nobody but the service that gave it
        std::int64_t player = 0;    // whose account it is, or the last one was
        bool refused = false;       // the last session ended since the service didn't know it: the account may be lost
        std::string game = {};      // that the rest is about, by the minute in which it was begun
        std::int64_t paidGrant = 0; // it holds what was granted up to this change, since it came from the cloud
        std::int64_t sentCopy = 0;  // a hash of its last cloud copy, by which it is known if its number has never arrived
    };
    Remembered Stored() const; // for this game
    void Remember(const Remembered& now);
    void BeginSession(const Session& session);
    void ForgetSession(bool refused);
    bool HasSession() const { return !stored.token.empty(); }

private:
    std::shared_ptr<const ServiceReply> Ask(const std::string& path, const std::string& body);
    std::shared_ptr<const ServiceReply> AskInSession(const std::string& path, const std::string& body = "{}");

    Remembered stored;
};
