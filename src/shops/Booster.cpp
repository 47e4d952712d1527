/*
 * Keeps a boost as a stage from 0 to 5 and a number of seconds, both in the save. Prolong raises
 * them, on request through BoosterAd or from Tick, and BoosterAdRoutine counts the seconds down
 * and ends the boost. The bonuses registered in the constructor look up the factor of the current
 * stage when they are asked.
 */
#include "shops/Booster.h"

#include "Game.h"
#include "ui/Converter.h"

#include <algorithm>

namespace {

constexpr double boostSeconds = 1200;
// Six times twenty minutes, 7200 seconds: one boost more than there are stages.
constexpr double longest = (Booster::topStage + 1) * boostSeconds;
constexpr int ticksBetween = 100; // two free boosts

}

Booster::Booster(Game& game) : Component(game) {
    game.navigationManager.Declare({.name = "Booster",
                                    .kind = Place::Sheet,
                                    .in = "Generators",
                                    .title = "BOOSTER",
                                    .lock = "UnlockHandler.BoosterAdOverlay",
                                    .waits = [this] { return Stage() < topStage; }});
    // Starts at 0, since stage 0 has a factor too: 1, which changes nothing.
    game.tuning("AdManager.BoosterAdPhase{}Bonus", Ids::Numbers(0, topStage),
                [this](int stage) { return &bonuses[static_cast<std::size_t>(stage)]; });
    game.bonuses.Raise(Feature::Shops, Goal::AllOutput + Goal::ResearchPoints, [this] { return FinalBoosterAdBonus(); });
    // Until ship 5 is unlocked the factor is 1, so shards stay as they are at any stage.
    game.bonuses.Raise(Feature::Shops, Goal::Shards, [this] { return MM.ShipUnlocked[5] ? FinalBoosterAdBonus() : 1; });
    Show();
}

void Booster::Show() {
    const auto text = game.readings.Under("TextHandler.");
    const auto factor = [](float bonus) { return "x" + GetNumberIntoString(bonus, TwoDecimals); };

    text("BoosterAdButtonText", [this] { return Stage() == topStage ? "MAX BOOSTER STAGE - ENJOY YOUR" : "TAP HERE TO"; });
    text("BoosterAdClickToRefreshText", [] { return "AUTO REFRESHER ACTIVE - EVERY 100th TICK"; });
    text("BoosterAdCooldownText", [this] { return Stage() == topStage ? TimeLeftText(MM.BoosterAdSeconds) : ""; });
    text("BoosterAdSecondText", [this] { return MM.BoosterAdSeconds > 0 ? TimeLeftText(MM.BoosterAdSeconds) : "No Boost Active"; });
    text("BoosterTopButtonText", [=, this] {
        return Value::List{Stage() == 0 ? "TAP TO" : factor(FinalBoosterAdBonus()), "BOOST"};
    });
    text("BoosterFactorText", [=, this] { return factor(FinalBoosterAdBonus()); });
    // Stage 0 has no maximum time, so it is tested before the division. At stage 2 with 1800
    // seconds left the share is 1800 / 2400 = 0.75.
    game.readings("AdManager.BoosterAdFill",
                  [this] { return MaxBoosterTime() > 0 ? std::min(MM.BoosterAdSeconds / MaxBoosterTime(), 1.0) : 0; });

    const Ids steps = Ids::Numbers(1, topStage);
    game.readings("TextHandler.BoostStep{}Text", steps,
                  [=, this](int step) { return factor(bonuses[static_cast<std::size_t>(step)]); });
    game.readings("AdManager.BoostStep{}", steps, [this](int step) { return step <= Stage(); });
    game.readings("AdManager.BoostShardStep{}", steps, [this](int step) { return MM.ShipUnlocked[5] && step <= Stage(); });
    game.readings("AdManager.BoostResearchStep{}", steps, [this](int step) { return MM.ShipUnlocked[6] && step <= Stage(); });
}

// The file has a flag for each; the highest counts.
int Booster::Stage() const {
    // Looks from the top down and ends at 0 if no flag is set. BoosterAdPhase0 isn't read here.
    int stage = topStage;
    while (stage > 0 && !MM.BoosterAdPhase[stage])
        --stage;
    return stage;
}

void Booster::SetStage(int stage) {
    // Clears the old flags first. A higher one left standing would win in Stage, and the boost
    // could not go down.
    MM.BoosterAdPhase = {};
    MM.BoosterAdPhase0 = stage == 0;
    if (stage > 0)
        MM.BoosterAdPhase[stage] = true;
}

double Booster::MaxBoosterTime() const {
    return MM.BoosterAdExtendedPhase ? longest : Stage() * boostSeconds;
}

void Booster::BoosterAd() {
    Prolong();
    game.soundManager.Play("Booster");
}

void Booster::Prolong() {
    double& seconds = MM.BoosterAdSeconds;
    // Below the top a boost adds a stage. At the top, with 4800 to 6000 seconds left, it carries
    // the time to between 6000 and 7200, so the extended maximum has to apply. With 3000 left it
    // reaches 4200 and the usual 6000 will do.
    if (Stage() < topStage)
        SetStage(Stage() + 1);
    else if (seconds >= longest - 2 * boostSeconds && seconds <= longest - boostSeconds)
        MM.BoosterAdExtendedPhase = true;
    // Time above the cap is lost: 7000 seconds become 7200, not 8200.
    seconds = std::min(seconds + boostSeconds, longest);
    MM.AdActive = false;
}

void Booster::Tick() {
    // The count isn't saved and stands still while the game isn't played. After 100 ticks without
    // a free boost, the next tick gives one.
    if (game.IsPlayed() && ++BoosterRefreshCount > ticksBetween) {
        BoosterRefreshCount = 0;
        Stage() < topStage ? BoosterAd() : Prolong(); // unheard, or it would sound for ever
    }
}

Routine Booster::BoosterAdRoutine() {
    for (;;) {
        if (game.IsPlayed())
            MM.BoosterAdSeconds -= 1;
        // Also met while no boost runs, so the -1 from the line above goes back to 0 in the same
        // pass.
        if (MM.BoosterAdSeconds < 0.5) {
            MM.BoosterAdSeconds = 0;
            MM.BoosterAdExtendedPhase = false;
            // The stages don't run out one by one: all of them last until the time is over.
            SetStage(0);
        }
        co_await 1;
    }
}
