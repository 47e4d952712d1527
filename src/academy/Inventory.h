#pragma once

#include "academy/MissionCatalogue.h"
#include "mechanisms/Component.h"

// What missions bring home. It waits in the loot report, one box a kind, until the player takes it.
class Inventory : public Component {
public:
    explicit Inventory(Game& game);

    void Add(Loot::Kind kind, const BigDouble& amount); // to the report
    void Claim(int kind);
    void ClaimAllLootReports();

private:
    void Show();
    BigDouble Claimable(int kind) const;
    BigDouble Stock(int kind) const;
    int ClaimableReports() const;
    int ReportsToTell() const;
    bool OpensSomething() const;
    auto OfReport(int kind, auto use) const;
    void Credit(int kind, const BigDouble& amount);
};
