#pragma once

#include "fleet/Ships.h"
#include "mechanisms/ButtonWithHold.h"
#include "mechanisms/Value.h"

// Ships, built anew in every loop. Each opens a feature, takes crew, ranks up by what the player does, buys installs
// with the points that ranks give, and evolves when her crew is complete. What she gives is declared as bonuses.
class FleetManager : public Component {
public:
    explicit FleetManager(Game& game);

    void FleetInitiater();
    void LoopReset(); // what a new loop begins with

    bool CanConstruct(int ship) const;
    void UnlockShip(int ship);

    int MaxCrew(int ship) const;
    int FinalCrew(int ship) const;
    BigDouble CrewCost(int ship) const;
    void BuyShipCrew(int ship);
    bool OfflineBuyShipCrew(int ship); // without a sound

    BigDouble EvolutionCost(int ship) const;
    BigDouble EvolutionBonus(int ship, int stage) const;
    bool CanEvolve(int ship) const;
    void ShipEvoleShip(int ship);

    int FinalRank(int ship) const;
    BigDouble RankRequirement(int ship) const;
    void ShipRankUp(int ship);
    void GiveRankPoints(int ship, const BigDouble& points);

    std::string ShortName(int ship) const; // "CRADLE"

    const InstallRow& Install(int ship, int install) const { return installs[ship][install]; }
    int TotalInstalls(int ship) const;
    int FinalInstallMaxLevel(int ship, int install) const;
    BigDouble InstallBonus(int ship, int install) const { return InstallBonus(ship, install, MM.InstallLevel[ship][install]); }
    BigDouble InstallBonus(int ship, int install, int level) const;
    Value::List Gifts(int ship) const; // what her installs give, the most first
    bool InstallIsOpen(int ship, int install) const;
    bool CanBuyInstall(int ship, int install) const;
    int PointsToSpend(int ship) const; // none when they would buy nothing, or her loadout spends them
    void BuyInstall(int ship, int install);
    void AddInstall(int ship, int install); // for a point that is there

private:
    void DeclareTuning();
    void DeclareBonuses();
    void DeclareOffers();
    void DeclareTaps();
    void DeclarePlaces();
    void ShowShips();
    void ShowInstalls();

    bool AsksToBeBuilt(int ship) const;
    bool NeedsThePlayer(int ship) const { return Waits(ship, ship) > 0; }
    double Waits(int first, int last) const;
    void OpenFleetConsole();
    bool GoOnTo(bool (FleetManager::*isWanted)(int ship) const);
    void Browse(int step);
    void Announce(int ship, int stage, const std::string& description, const std::string& text);

    Numbered<Ship, shipCount> ships;
    InstallTable installs;
    std::array<int, 8> EvolutionMaxCrew = {5, 20, 100, 500, 2500, 10'000, 25'000, 100'000}; // by stage
    int TempEndMaxCrew = 1200; // of three ships, at the last stage that they reach

    int selected = 1; // in the console
    HoldRepeat hold;

    // The pop-up after a construction or an evolution
    struct {
        int ship = 1, stage = 0;
        std::string description, text;
    } announced;
};
