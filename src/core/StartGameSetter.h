#pragma once

#include "base/Numbered.h"
#include "mechanisms/Component.h"

// Seeds a new game, answers the start button of the title screen, and keeps the display settings and which rows of the
// generator view are collapsed.
class StartGameSetter : public Component {
public:
    explicit StartGameSetter(Game& game);

    void NewPlayerCheck();
    void ShowTitle();
    void StartButton();
    void EnterGame(); // by the start button, or when another game takes the place of the one that is played

    void CheckGeneratorState();
    void ChangeMKState(int mark);
    void MaximizeAllGenerators();
    bool Minimized(int mark) const;

    void CheckSettings();
    void OnDimButton();
    void CheckPrivacyAcceptance();
    void AcceptContinue();

    BigDouble StartQuorbs = 15;

private:
    BigDouble StartModPoints = 0;
    BigDouble StartRP = 0;
    int StartDiamonds = 0;
    int StartTokens = 0;
    int StartLPPoints = 0;

    bool acceptTicked = false;
    Numbered<bool, markCount> expanded; // shown full for now, whatever the saved flag says
};
