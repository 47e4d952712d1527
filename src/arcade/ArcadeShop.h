#pragma once

#include "base/Numbered.h"
#include "mechanisms/Component.h"

enum Decimals : bool;

// Something in a game that an upgrade changes by the same amount with each level.
struct ArcadeEffect {
    const char* unit; // "a touch"; none if there is no effect
    Decimals decimals;
    const char *startName, *stepName; // of its two tuning values
    float start, step;
    bool falls = false; // with the levels
};

struct ArcadeUpgrade {
    const char *title, *sign;
    int startCost, step, maxLevel; // the next level costs startCost + step * level
    Numbered<ArcadeEffect, 2> effects;
};

// Sells upgrades of the two games for the points that they pay. The games ask for the effects whenever they need them.
class ArcadeShop : public Component {
public:
    static constexpr int games = 2, upgradesAGame = 4;

    explicit ArcadeShop(Game& game);

    void ArcadeShopInitiator();
    int FinalCost(int of, int n) const; // of a game its upgrade n
    void Purchase(int of, int n);

    // Bling Blong
    float PointBoosterPlingPlongTOUCH() const { return Value(1, 1, 1); }
    float PointBoosterPlingPlongGOAL() const { return Value(1, 1, 2); }
    float MovementSpeedPlingPlong() const { return Value(1, 2, 1); } // a force
    float EnemySizePlingPlong() const { return Value(1, 3, 1); }

    // Snek
    float PointBoosterSnekTOUCH() const { return Value(2, 1, 1); } // a small Quorb
    float PointBoosterSnekGOAL() const { return Value(2, 1, 2); }  // a big one
    float MovementSpeedSnek() const { return Value(2, 2, 1); }     // seconds a step
    float ObstacleSpawnsSnek() const { return Value(2, 3, 1); }    // Quorbs eaten before the next ones

private:
    void Show();
    bool IsMaxed(int of, int n) const { return MM.MGAULevel[of][n] >= upgrades[of][n].maxLevel; }
    float Value(int of, int n, int effect, int levelsMore = 0) const;
    std::string BonusText(int of, int n, int effect, int levelsMore = 0) const;

    Numbered<Numbered<ArcadeUpgrade, upgradesAGame>, games> upgrades;
};
