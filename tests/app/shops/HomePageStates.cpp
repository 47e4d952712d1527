/*
 * Supplies the Pages suite with states of the home page, its two chests and the booster, from the
 * first levels to the limits. A preparer fills in the MasterManager; a second function then opens
 * a place and, where needed, runs the game until a chest is full, nearly due or at its limit.
 * These loops watch the game's own readings, so they follow changes in its numbers.
 */
#include "Pages.h"

namespace {

template <int level>
void AtLevel(MasterManager& MM) {
    MM.PlayerLevel = level;
    // A goal this far off keeps the player at the chosen level while Filled lets frames pass.
    MM.GoalXP = 1e9;
    MM.MKUnlockedBool[1] = true;
    MM.QuorbGeneratorsMK[1] = MM.QuorbGeneratorsMKManual[1] = MM.QuorbGeneratorsMKLevel[1] = 12;
}

void Running(MasterManager& MM) {
    Middle(MM);
    MM.GoalXP = 1e30;
    MM.TokenAutoToggle = MM.DiamondAutoToggle = true;
    MM.TokenAdCount = MM.DiamondAdCount = 17;
    MM.BoosterAdPhase[3] = MM.ShipUnlocked[5] = true;
    MM.BoosterAdSeconds = 2500;
}

void Richest(MasterManager& MM) {
    Largest(MM);
    MM.TokenAutoToggle = MM.DiamondAutoToggle = MM.BoosterAdPhase[5] = true;
    MM.BoosterAdSeconds = 5900;
    MM.ATULevel[1] = MM.ATULevel[2] = MM.ATULevel[3] = 999;
}

// Whatever the limits are.
auto AtTheLimit(const std::string& place) {
    return [=](Game& game) {
        // Counting goes on from what the preparer set and stops at the first count that brings up
        // the overlay. If it is up already, nothing is added.
        while (!std::get<bool>(game.Read("AdManager.TokenAdMaxOverlay")))
            ++game.state.TokenAdCount;
        while (!std::get<bool>(game.Read("AdManager.DiamondAdMaxOverlay")))
            ++game.state.DiamondAdCount;
        Open(place)(game);
    };
}

auto Filled(const std::string& place) {
    return [=](Game& game) {
        Open(place)(game);
        // Stops once the loop has 20 ticks; a state that starts with as many gets no frame at all.
        while (game.state.Ticks[ThisLoop] < 20)
            game.Frame(0.25);
    };
}

// The chest opens just before its picture is taken.
auto Paying(const std::string& place) {
    return [=](Game& game) {
        Open(place)(game);
        // Any place but Chest1 means the diamond chest, so Generators waits for that one too.
        const std::string chest = place == "Chest1" ? "Token" : "Diamond";
        // The text has to match exactly. Steps of a quarter second are short enough not to jump
        // over the second in which it reads 0:05.
        while (std::get<std::string>(game.Read("TextHandler." + chest + "ChestTimeText")) != "0:05")
            game.Frame(0.25);
    };
}

void Achieve(Game& game) {
    // Home opens first, so the notice comes up over it.
    Home(game);
    game.state.AchievementManualGenProgress = 1'000'000;
    game.achievementManager.NoticeAll();
}

void GainMost(Game& game) {
    Achieve(game);
    // Comes on top of the notice from Achieve, so that both are out at once.
    game.events.Emit(PopUp(Gain::ModPoints, BigDouble::FromParts(1, 1234)));
}

void WithShip3(MasterManager& MM) {
    Middle(MM);
    // ShipUnlocked[3] is left as Middle has it; this state differs in the record of a first
    // unlock.
    MM.ShipFirstUnlockStat[3] = true;
}

const PageState states[] = {
    {"gifts-level-1", AtLevel<1>, Listen(DialogueManager::Level1, Home)},
    {"gifts-level-2", AtLevel<2>, Home},
    {"gifts-ready", AtLevel<2>, Filled("Generators")},
    {"gifts-running", Running, Home},
    {"gifts-paying", Richest, Paying("Generators")},
    {"gifts-limit", Running, AtTheLimit("Generators")},
    {"gifts-achievement", Running, Achieve},
    {"gifts-pop-up-largest", Running, GainMost, {}, {}, {}, 0.6},
    {"gifts-menu", WithShip3, Listen(DialogueManager::Level1, Open("NavConsole"))},
    {"chest-new", AtLevel<2>, Open("Chest1")},
    {"chest-ready", AtLevel<2>, Listen(DialogueManager::Level1, Filled("Chest2"))},
    {"chest-running", Running, Open("Chest2")},
    {"chest-paying", Running, Paying("Chest1")},
    {"chest-largest", Richest, Paying("Chest2")},
    {"chest-limit", Richest, AtTheLimit("Chest1")},
    {"booster-new", AtLevel<1>, Open("Booster")},
    {"booster-first", AtLevel<1>, Listen(DialogueManager::Level1, Open("Booster")), "TAP HERE TO BOOST"},
    {"booster", Running, Open("Booster")},
    {"booster-largest", Richest, Open("Booster")},
};

}

INSTANTIATE_TEST_SUITE_P(Home, Pages, testing::ValuesIn(states), NameOf);
