#pragma once

#include "base/Numbered.h"
#include "mechanisms/Component.h"
#include "mechanisms/Targets.h"

#include <vector>

// Pieces of equipment in sets. A craft is paid first, then the player takes one of two pieces. Academy points raise
// their levels, and with them some of the fleet's installs; a complete set gives a bonus for each of its pieces.
class Gear : public Component {
public:
    explicit Gear(Game& game);

    void InitializeGear(); // after the state has been replaced
    void PreSelectNextUnlockPieces();
    void ShowTwoUnlockablePieces();
    void Unlock(int piece);
    void Upgrade(int piece);
    void FastBuyButtonMethodGear();
    int Affordable() const; // levels that it would buy

    bool IsCrafted(int piece) const { return MM.GearItemLevel[piece] > 0; }
    bool CanCraft() const { return IsCovered(MM.AcademyPoints); }
    bool CouldCraft() const { return IsCovered(MM.AcademyPoints + MM.ClaimableAP); } // with the loot that waits
    BigDouble UnlockNewPieceCost() const;
    BigDouble UpgradeCost(int piece) const;
    int TotalGearLevels() const;
    static std::string WordOf(int piece); // "Purple1"

private:
    enum Set { Purple = 1, Orange, Red, Green, Blue };
    struct Piece {
        Set set;
        const char* name;
        double baseCost;
        int tier;
        double extraCost; // what its cost grows by a level more, after every thousand
        int install1, install2;
        Goal setRaises; // once its set is complete
        BigDouble setBonus;
    };
    static const Table<Piece, pieceCount> startPieces;

    void DeclareTuning();
    void DeclareBonuses();
    void DeclareTaps();
    void Show();
    void ShowPieces();
    std::string SetBonusText(int piece) const;
    std::string SetProgressText(int set) const;
    std::string SortingModeText() const;
    void Recount();
    void RewardOrangeSet();
    bool IsOffered(int piece) const;
    bool IsCovered(const BigDouble& points) const;
    bool SetIsActive(int set) const { return MM.GearSetProgress[set] >= SetBonusRequirement[set]; }
    BigDouble PieceBonus(int piece, float base) const { return Pow(base, MM.GearItemLevel[piece]); }
    std::vector<int> CheapestFirst() const;

    Numbered<Piece, pieceCount> pieces;
    double GearUnlockBaseCost = 1, GearUnlockCostExponent = 10;
    Numbered<float, 5> TierCost = {{2.f, 2.2f, 2.4f, 2.6f, 2.8f}};
    float GearBaseBonus1 = 1.01f, GearBaseBonus2 = 1.01f;
    Numbered<int, setCount> SetBonusRequirement = {{3, 4, 5, 5, 5}};

    int view = 0; // of one set, or of all
};
