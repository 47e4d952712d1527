#include "core/StartGameSetter.h"

#include "Game.h"
#include "ui/GeneralFunctionsManager.h"

namespace {

constexpr struct {
    const char* name;
    double alpha; // of the black panel over everything
} dimSteps[] = {{"OFF", 0}, {"LOW", 35 / 255.0}, {"MID", 70 / 255.0}, {"HIGH", 110 / 255.0}};
constexpr int highestDim = 3;

}

StartGameSetter::StartGameSetter(Game& game) : Component(game) {
    game.navigationManager.Declare({.name = "Title", .kind = Place::Screen, .title = "QUORBS"});
    game.navigationManager.Declare({.name = "AcceptCanvas", .kind = Place::Panel, .title = "YOUR GAME IS YOURS", .stays = [this] {
                                        return !MM.PrivacyPolicyAccepted;
                                    }});
    game.navigationManager.Declare({.name = "SettingsMenu", .in = "NavConsole", .title = "SETTINGS", .sign = "settings"});

    game.tuning("StartGameSetter.StartQuorbs", StartQuorbs);
    game.tuning("StartGameSetter.StartModPoints", StartModPoints);
    game.tuning("StartGameSetter.StartRP", StartRP);
    game.tuning("StartGameSetter.StartDiamonds", StartDiamonds);
    game.tuning("StartGameSetter.StartTokens", StartTokens);
    game.tuning("StartGameSetter.StartLPPoints", StartLPPoints);

    const Ids marks = Ids::Numbers(1, markCount);
    game.taps("StartGameSetter.StartButton", [this] { StartButton(); });
    game.taps("StartGameSetter.ChangeMK{}State", marks, [this](int mark) { ChangeMKState(mark); });
    game.taps("StartGameSetter.MaximizeAllGenerators", [this] { MaximizeAllGenerators(); });
    game.readings("StartGameSetter.MinimizedGenerator{}", marks, [this](int mark) { return Minimized(mark); });
    game.readings("StartGameSetter.AnyMinimized",
                  [this] { return HowMany(markCount, [this](int mark) { return Minimized(mark); }) > 0; });

    const Ids frameRates = Ids::Words({"30", "60", "120"});
    game.taps("StartGameSetter.Set{}FPS", frameRates, [this](int setting) { MM.FPSSetting = setting; });
    game.readings("StartGameSetter.FPS{}", frameRates, [this](int setting) { return MM.FPSSetting == setting; });
    game.taps("StartGameSetter.OnDimButton", [this] { OnDimButton(); });
    game.readings("StartGameSetter.DimButtonText", [this] { return dimSteps[MM.DimScreenSetting].name; });
    game.readings("StartGameSetter.DimPanel", [this] { return dimSteps[MM.DimScreenSetting].alpha; });
    game.taps("StartGameSetter.AcceptPrivacyToggle", [this] { acceptTicked = !acceptTicked; });
    game.readings("StartGameSetter.AcceptPrivacyToggle", [this] { return acceptTicked; });
    game.taps("StartGameSetter.AcceptContinue", [this] { AcceptContinue(); });
    game.taps("StartGameSetter.OpenPrivacyPolicy", [this] { this->game.platform.openLink(this->game.settings.privacyAddress); });
    game.readings("StartGameSetter.HasPrivacyPolicy", [this] { return !this->game.settings.privacyAddress.empty(); });
    game.taps("StartGameSetter.ToggleSortingSetting", [this] { MM.InstantSorting = !MM.InstantSorting; });
    game.readings("StartGameSetter.SortingButton", [this] { return MM.InstantSorting; });
}

void StartGameSetter::NewPlayerCheck() {
    if (MM.NewPlayerBool)
        return;
    MM.NewPlayerBool = MM.GeneratorLevelCheckDone = true;
    MM.Username = "Unknown";
    MM.PlayerLevel = 0;
    MM.AvailableLPLevels = StartLPPoints;
    MM.BoosterAdPhase0 = true;
    MM.SMPhaseActive[1] = true;
    MM.FPSSetting = 1;
    MM.Quorbs = MM.QuorbsEarned[AllTime] = MM.CurrentLoopQuorbProgress = StartQuorbs;
    MM.QuorbGeneratorsMK = {};
    MM.ModPoints = StartModPoints;
    MM.ResearchPoints = StartRP;
    MM.Diamonds = StartDiamonds;
    MM.AdTokens = static_cast<float>(StartTokens);
    MM.FirstTimeOpened = game.DateText();
    game.playerManager.LevelInitiator();
}

void StartGameSetter::ShowTitle() {
    game.navigationManager.Open("Title");
    CheckPrivacyAcceptance();
}

void StartGameSetter::StartButton() {
    game.saveSystem.StartAutosave();
    MM.StartPressed = true;
    CheckGeneratorState();
    if (MM.IntroductionTutorialFinished) {
        game.shardUpgrades.list.ShowUnfinished();
        MM.OfflineSkippedOrFailed = MM.OfflineCompleted = MM.GamePaused = false;
    } else
        MM.OfflineSkippedOrFailed = true; // there is no time away to settle
    EnterGame();
    game.offlineManager.OfflineIncomeCheckerEnum();
}

// Where this game stands, with what its player has to be told.
void StartGameSetter::EnterGame() {
    game.academyTutorial.AcademyTutorialChecker();
    if (!MM.IntroductionTutorialFinished)
        game.dialogueManager.StartGame();
    else if (!MM.ShipIntroDone)
        game.dialogueManager.ResumeIntroduction();
    else
        game.navigationManager.Open("Generators");
    if (MM.PlayerLevel >= 1)
        game.playerManager.ReachedLevel1(); // the game may have been closed before the player was told
    game.shipLoadouts.CheckOverMaxLoadouts();
    game.automationManager.CheckForZeroAutomationsEnabled();
    game.frebsies.TellOfSeasonTwo();
}

// Collapses again what the player has only looked into.
void StartGameSetter::CheckGeneratorState() {
    expanded = {};
}

void StartGameSetter::ChangeMKState(int mark) {
    MM.MKGenIsMinimized[mark] = !Minimized(mark);
    expanded[mark] = false;
    game.soundManager.Play("GenericSwapClip");
}

void StartGameSetter::MaximizeAllGenerators() {
    for (bool& row : expanded)
        row = true;
}

bool StartGameSetter::Minimized(int mark) const {
    return MM.MKUnlockedBool[mark] && MM.MKGenIsMinimized[mark] && !expanded[mark];
}

// A setting that no button sets can only come from a file.
void StartGameSetter::CheckSettings() {
    if (MM.FPSSetting < 1 || MM.FPSSetting > 3)
        MM.FPSSetting = 2;
    if (MM.DimScreenSetting < 0 || MM.DimScreenSetting > highestDim)
        MM.DimScreenSetting = 0;
}

void StartGameSetter::OnDimButton() {
    MM.DimScreenSetting = MM.DimScreenSetting == highestDim ? 0 : MM.DimScreenSetting + 1;
}

void StartGameSetter::CheckPrivacyAcceptance() {
    if (!MM.PrivacyPolicyAccepted)
        game.navigationManager.Open("AcceptCanvas");
}

void StartGameSetter::AcceptContinue() {
    if (!acceptTicked)
        return;
    MM.PrivacyPolicyAccepted = true;
    game.navigationManager.Back();
}
