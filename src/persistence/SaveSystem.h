#pragma once

#include "mechanisms/Component.h"

#include <functional>
#include <optional>

// Keeps the game: the save every 8 seconds once the player has pressed start, now and then a backup, and the copy that
// comes from the cloud. A file that can't be read is put aside, never written over, and the newest good one is loaded.
class SaveSystem : public Component {
public:
    explicit SaveSystem(Game& game);

    void Frame(double seconds) { TimeThisSession += static_cast<float>(seconds); }

    void LoadByDeSerialization();
    void LoadByCloudDeSerialization();
    void LoadAfterWarning();
    void CheckEverythingOnLoad();

    void StartAutosave();
    bool SaveGame();
    bool SaveSerialized(); // without counting the play time
    void ManualSaveGame();
    void HardCloseGame();
    Routine BackupEnum(bool asked = false); // by the player, who is told then

    void HardReset();

private:
    Routine AutoSaveCouroutine();
    std::string Encrypted() const;
    bool Try(const std::string& what, const std::function<void()>& change) const;
    bool Write(const std::string& file, const std::string& content);
    std::optional<MasterManager> Read(const std::string& file) const;
    std::optional<MasterManager> ReadOrPutAside(const std::string& file);
    void SetSaveData(const MasterManager& loaded, bool fromCloud);
    void Tell(const std::string& message);

    float TimeThisSession = 0; // play time since the last save
    int backupCounter = 0;
    Routine AutoSaveRoutine;
    bool toldOfFailure = false;

    std::optional<MasterManager> saveDataHolder; // a cloud copy that the player has yet to accept
    bool RestartWithTutorial = false;
};
