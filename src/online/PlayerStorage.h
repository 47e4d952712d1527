#pragma once

#include "mechanisms/Component.h"
#include "online/BackEnd.h"

// The small records that the service keeps for a player: gifts and a new name from its operator, counters for the operator, and
// what other players may read of this one.
class PlayerStorage : public Component {
public:
    explicit PlayerStorage(Game& game) : Component(game) {}

    static bool IsBlocked(const std::vector<StorageEntry>& entries);

    Routine GetPlayerStorage();                       // pays out what the operator has given
    std::vector<BackEnd::NewEntry> PaidGrant() const; // what the service need not offer any more once it has this game
    Answer<NoContent> CreateOrUpdateKeyValue();
    void CreateOrUpdateGameData(); // for the operator alone
    void CreateOrUpdateGameValues();

private:
    struct Grant {
        int diamonds = 0;
        float tokens = 0;
        double quorbs = 0;
        std::string name = {};
        std::int64_t change = 0; // the last one by which it came
    };
    Grant ReadGrant(const std::vector<StorageEntry>& entries) const;
    void Pay(const Grant& grant);
    void RememberPaid(std::int64_t change);
    Routine SetGrantedName(Grant grant);
    Routine UploadDelayer();

    std::string MakeDataString() const;
    std::string MakeDateDataString() const;
};
