#pragma once

#include "mechanisms/Component.h"

#include <algorithm>
#include <optional>
#include <string_view>

// The game's short sound effects. A name that is none does not compile.
class Clip {
public:
    // clang-format off
    static constexpr std::string_view all[] = {
        "PurchaseDeniedClip", "StartGameClip",      "OpenTooltipClip",    "CloseTooltipClip",   "OpenMenuClip",
        "GenericSwapClip",    "PremiumPurchase",    "LoopModPurchase",    "TokenPurchase",      "ShardsPurchase",
        "TechUpPurchase",     "AutomationPurchase", "LPPurchase",         "LPPurchase10x",      "PurchaseCrew",
        "PurchaseRankUpgrade", "EvolveShip",        "GeneratorUpgrade",   "TokenClaim",         "AutomationStart",
        "AutomationStop",     "Booster",            "AdReward",           "LoopResetStage1",    "LoopResetStage2",
        "LoopResetStage3",    "LoopResetStage4",    "LoopResetStage5",    "BallTouchGoal",      "BallTouchWall",
        "BallTouchPlayer",    "BallTouchEnemy",     "OpenArcade",         "QuorbPickUpSmall",   "QuorbPickUpLarge",
        "GameOver",           "NegativeAction",
    };
    // clang-format on

    consteval Clip(const char* name) : name(name) {
        if (std::find(std::begin(all), std::end(all), this->name) == std::end(all))
            throw "no such clip";
    }

    std::string_view name;
};

// Asks the front end for sounds, and keeps the two settings that silence effects and music.
class SoundManager : public Component {
public:
    explicit SoundManager(Game& game);

    void Play(Clip clip);
    void AnswerPurchase(bool bought, Clip clip); // silent when the automation buys

private:
    std::optional<int> refusedHold; // the last one
};
