#pragma once

#include "mechanisms/Component.h"
#include "online/BackEnd.h"

// Copies of the save at the back-end service: sent by hand or every ten minutes, fetched by hand. Each copy is a new file, and
// the one before goes only once it has arrived; so a game that no longer knows the newest file has been overtaken by another
// game or device, and replaces that one's copy only if the player says so.
class CloudSave : public Component {
public:
    explicit CloudSave(Game& game);

    void Start() { CheckAutoBackupButton(); }
    void CheckAutoBackupButton();
    bool Knows(const std::vector<PlayerFile>& files) const;
    void BackUp() { UploadCloudSave(Automatic); }
    void OfferLoad();
    void Loaded();  // the copy has become the game
    void Abandon(); // the game or the account that it was for is being replaced

private:
    enum Upload { ByHand, Automatic, Replacing };
    void UploadCloudSave(Upload how);
    Routine UploadCloudSaveEnum(Upload how);
    void FailUpload(const ServiceReply& reply);
    void AskForOtherGame(Upload how);
    void DownloadCloudSaves();
    Routine DownloadCloudSavesEnum();

    void ToggleAutoBackup();
    Routine AutoBackupEnum();

    int BackupSeconds = 0;
    Routine countdown, upload, download;
    bool saveFailed = false, loadFailed = false; // the last time
    bool loadOffered = false;                    // unasked
    std::int64_t fetched = 0;                    // the file that the copy came from
    std::int64_t foreign = 0;                    // the newest file, while it is no copy of this game
    std::string otherLevel, otherQuorbs;         // of the game in it
};
