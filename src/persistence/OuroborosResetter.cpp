#include "persistence/OuroborosResetter.h"

#include "Game.h"
#include "persistence/Resets.h"

OuroborosResetter::OuroborosResetter(Game& game) : Component(game) {
    game.navigationManager.Declare({.name = "OuroborosResetPanel",
                                    .kind = Place::Panel,
                                    .in = "UpgradesConsole",
                                    .title = "OUROBOROS",
                                    .sign = "ouroboros",
                                    .colour = "ship8",
                                    .lock = "UnlockHandler.OuroborosOverlay"});
    game.taps("OuroborosResetter.PerformOuruborosReset", [this] { PerformOuruborosReset(); });
}

// The player confirms in a panel that closes with the reset, so a second tap does nothing.
void OuroborosResetter::PerformOuruborosReset() {
    if (!MM.ShipUnlocked[8] || MM.OfflineLoading || !game.navigationManager.Showing("OuroborosResetPanel"))
        return;
    MM.LoopModLevelsLastConstruction = game.loopModifiers.LoopModLevelsCount();
    MM.LoopModsThisConstruction = static_cast<float>(MM.LoopModLevelsLastConstruction);
    MM.MissionsCompleted[LastLoop] = WholeCount(game.bonuses.Count(Counted::Missions));
    EndConstruction(MM);

    MM.AutomationPurchasing = false;
    MM.Quorbs = game.startGameSetter.StartQuorbs;
    game.shipLoadouts.ResetVariables();
    game.badges.ResetVariables();
    game.playerManager.LevelInitiator();
    game.playerManager.LevelUp(false);
    game.achievementManager.ResetVariables();
    game.saveSystem.CheckEverythingOnLoad();
    game.soundManager.Play("LoopResetStage5");
    game.events.Emit({Event::Moment, "OuroborosReset"});
    game.events.Tell("A new construction begins\nWhat you bought in the shops is still yours", 6);
    game.saveSystem.SaveSerialized();
}
