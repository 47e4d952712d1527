#pragma once

#include "core/Component.h"

// Keeps the game: loads it at start, writes it every 8 seconds once the player has pressed start, and when the game closes.
class SaveSystem : public Component {
public:
    explicit SaveSystem(Game& game) : Component(game) {}

    void Frame(double seconds) { TimeThisSession += static_cast<float>(seconds); }

    void LoadByDeSerialization();
    void SaveGame();
    void StartAutosave();

private:
    Routine AutoSaveCouroutine();
    void SaveSerialized();

    std::string keyText = "Quorbs for ever!"; // the save key follows from it, so all devices must share it
    float TimeThisSession = 0; // play time since the last save
    Routine AutoSaveRoutine;
};
