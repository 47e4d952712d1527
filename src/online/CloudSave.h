#pragma once

#include "mechanisms/Component.h"

// Copies of the save at the back-end service: sent by hand or every ten minutes, fetched by hand. A copy is replaced only by the
// game that it is of, unless the player says so; the local game only by a copy that makes sense.
class CloudSave : public Component {
public:
    explicit CloudSave(Game& game);

    void Start() { CheckAutoBackupButton(); }
    void CheckAutoBackupButton();
    Routine FindPlayerFile(); // after a login
    void Loaded();            // the copy has become the game
    void BackUp() { UploadCloudSaveEnum(Automatic); }

private:
    enum Upload { ByHand, Anew, Automatic }; // anew: as a new file, after which the oldest goes
    Routine UploadCloudSaveEnum(Upload how);
    Routine DownloadCloudSavesEnum();
    void RememberFile(std::int64_t file);
    void AskForOtherGame(Upload how);
    void ReplaceOtherGame();

    void ToggleAutoBackup();
    Routine AutoBackupEnum();

    int BackupSeconds = 0;
    Routine countdown;
    std::int64_t fetched = 0; // the file that the copy came from
};
