#include "persistence/OuroborosResetter.h"

#include "Game.h"

OuroborosResetter::OuroborosResetter(Game& game) : Component(game) {
    game.navigationManager.Declare({.name = "OuroborosResetPanel",
                                    .kind = Place::Panel,
                                    .in = "UpgradesConsole",
                                    .title = "OUROBOROS",
                                    .sign = "ouroboros",
                                    .lock = "UnlockHandler.OuroborosOverlay"});
    game.taps("OuroborosResetter.PerformOuruborosReset", [this] { PerformOuruborosReset(); });
}

// The player confirms in a panel that closes with the reset, so a second tap does nothing.
void OuroborosResetter::PerformOuruborosReset() {
    if (!MM.ShipUnlocked[8] || MM.OfflineLoading || !game.navigationManager.Showing("OuroborosResetPanel"))
        return;
    EndConstruction();
    game.automationManager.ResetVariables();
    game.shipLoadouts.ResetVariables();
    game.fleetManager.ResetVariables();
    game.loopModifiers.ResetVariables();
    game.shardMining.ResetVariables();
    game.shardUpgrades.ResetVariables();
    game.researchLaboratory.ResetVariables();
    game.researchUpgrades.ResetVariables();
    game.spaceAcademyMain.ResetVariables();
    game.generatorManager.ResetVariables();
    game.techUpgrades.ResetVariables();
    game.playerManager.ResetVariables();
    game.startGameSetter.ResetVariables();
    game.achievementManager.ResetVariables();
    game.saveSystem.CheckEverythingOnLoad();
    game.soundManager.Play("LoopResetStage5");
    game.events.Emit({.kind = Event::Notice,
                      .name = "Message",
                      .text = "A new construction begins\nWhat you bought in the shops is still yours",
                      .seconds = 6});
    game.saveSystem.SaveSerialized();
}

void OuroborosResetter::EndConstruction() {
    const auto zero = [](auto&... values) { ((values = {}), ...); };
    const auto move = [](auto& now, auto& last) {
        last = now;
        now = {};
    };
    MM.Quorbs = game.startGameSetter.StartQuorbs;
    zero(MM.ModPoints, MM.ModPointsToBeGained, MM.Shards, MM.ResearchPoints, MM.AcademyPoints);

    MM.LoopModLevelsLastConstruction = game.loopModifiers.LoopModLevelsCount();
    MM.LoopModsThisConstruction = static_cast<float>(MM.LoopModLevelsLastConstruction);
    move(MM.QuorbsThisConstruction, MM.QuorbsLastConstruction);
    move(MM.ModPointsThisConstruction, MM.ModPointsLastConstruction);
    move(MM.LoopResetsPerformedThisConstruction, MM.LoopResetsPerformedLastConstruction);
    move(MM.ShardsThisConstruction, MM.ShardsLastConstruction);
    move(MM.ResearchPointsThisConstruction, MM.ResearchPointsLastConstruction);
    move(MM.AcademyPointsThisConstruction, MM.AcademyPointsLastConstruction);
    move(MM.TechUpgradeLevelsThisConstruction, MM.TechUpgradeLevelsLastConstruction);
    move(MM.QuorbLoopsThisConstruction, MM.QuorbLoopsLastConstruction);
    move(MM.TickLoopsThisConstruction, MM.TickLoopsLastConstruction);
    move(MM.NewSMOperationsThisCR, MM.NewSMOperationsLastCR);
    move(MM.ResearchLevelsThisConstruction, MM.ResearchLevelsLastConstruction);
    move(MM.ResearchScientistsThisConstruction, MM.ResearchScientistsLastConstruction);
    move(MM.ResearchEquipmentRatingThisConstruction, MM.ResearchEquipmentRatingLastConstruction);
    move(MM.ResearchQuantumTechThisConstruction, MM.ResearchQuantumTechLastConstruction);

    // The new construction starts without a loop behind it.
    zero(MM.QuorbsThisLoop, MM.QuorbsLastLoop, MM.TicksThisLoop, MM.TicksLastLoop, MM.ModPointsThisLoop, MM.ModPointsLastLoop,
         MM.ShardsThisLoop, MM.ShardsLastLoop, MM.AcademyPointsThisLoop, MM.AcademyPointsLastLoop, MM.NewSMOperationsThisLoop,
         MM.NewSMOperationsLastLoop, MM.ResearchPointsThisLoop, MM.ResearchPointsLastLoop, MM.StudiesThisLoop, MM.StudiesLastLoop,
         MM.ResearchLevelsThisLoop, MM.ResearchLevelsLastLoop, MM.ResearchScientistsThisLoop, MM.ResearchScientistsLastLoop,
         MM.ResearchEquipmentRatingThisLoop, MM.ResearchEquipmentRatingLastLoop, MM.ResearchQuantumTechThisLoop,
         MM.ResearchQuantumTechLastLoop, MM.TechUpgradeLevelsLastLoop);
    zero(MM.NewSMOperationsCompleted, MM.NewSMOpsFromMining, MM.NewSMOpsFromAOTCThisRun, MM.NewSMOpsFromRetentionThisRun);
    MM.MissionsCompletedLastLoop = WholeCount(game.bonuses.Count(Counted::Missions));
    MM.MissionsCompletedThisLoop = 0;
    zero(MM.CurrentLoopQuorbProgress, MM.CurrentLoopTickProgress, MM.CurrentQuorbLoopAmount, MM.CurrentTickLoopAmount,
         MM.LoopsFilled, MM.QuorbLoopsLastLoop, MM.TickLoopsLastLoop);
}
