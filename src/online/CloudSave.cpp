#include "online/CloudSave.h"

#include "Game.h"
#include "ui/Converter.h"

#include <utility>

namespace {

constexpr int backupSeconds = 600; // and one more, as it ends below 0
constexpr char fileName[] = "DATA.text", purpose[] = "save_game";
constexpr auto saveDesk = SkyvaultManager::CloudSave, loadDesk = SkyvaultManager::CloudLoad;

}

CloudSave::CloudSave(Game& game) : Component(game) {
    auto& places = game.navigationManager;
    places.Declare({.name = "CloudMenu", .in = "NavConsole", .title = "CLOUD SAVE", .sign = "cloud", .opened = [this](int) {
                        this->game.skyvaultManager.PingCheck();
                    }});
    places.Declare({.name = "CloudSavePanel", .kind = Place::Sheet, .in = "CloudMenu", .title = "SAVE TO THE CLOUD"});
    places.Declare({.name = "CloudLoadPanel", .kind = Place::Sheet, .in = "CloudMenu", .title = "LOAD FROM THE CLOUD"});
    places.Declare({.name = "OtherGameWarning", .kind = Place::Panel, .title = "ANOTHER GAME"});

    game.taps("SkyvaultManager.UploadCloudSave", [this] { UploadCloudSaveEnum(ByHand); });
    game.taps("SkyvaultManager.RetryUploadCloudSave", [this] { UploadCloudSaveEnum(Anew); });
    game.taps("SkyvaultManager.DownloadCloudSaves", [this] { DownloadCloudSavesEnum(); });
    game.taps("SkyvaultManager.RetryDownloadCloudSaves", [this] { DownloadCloudSavesEnum(); });
    game.taps("SkyvaultManager.ToggleAutoBackup", [this] { ToggleAutoBackup(); });
    game.taps("SkyvaultManager.ReplaceOtherGame", [this] { ReplaceOtherGame(); });

    game.readings("SkyvaultManager.BackupButton", [this] { return MM.AutoBackup; });
    game.readings("SkyvaultManager.BackupButtonText",
                  [this] { return std::string("AUTO CLOUD SAVING: ") + (MM.AutoBackup ? "ON" : "OFF"); });
    game.readings("SkyvaultManager.BackupButtonTimerText", [this] {
        return MM.AutoBackup ? "NEXT CLOUD SAVE IN: " + ConvertSecondsToTimeFormat(static_cast<float>(BackupSeconds)) : "";
    });
}

// Automatic saving

void CloudSave::CheckAutoBackupButton() {
    countdown.Stop();
    if (!MM.AutoBackup)
        return;
    BackupSeconds = backupSeconds;
    countdown = AutoBackupEnum();
}

void CloudSave::ToggleAutoBackup() {
    MM.AutoBackup = !MM.AutoBackup;
    CheckAutoBackupButton();
}

Routine CloudSave::AutoBackupEnum() {
    while (MM.AutoBackup) {
        co_await 1;
        if (--BackupSeconds >= 0)
            continue;
        UploadCloudSaveEnum(Automatic);
        BackupSeconds = backupSeconds;
    }
}

// Sending

void CloudSave::RememberFile(std::int64_t file) {
    BackEnd::Remembered now = game.backEnd.Stored();
    if (std::exchange(now.PlayerFileID, file) != file)
        game.backEnd.Remember(now);
}

Routine CloudSave::FindPlayerFile() {
    const auto files = game.backEnd.ListFiles();
    co_await files.reply->done;
    const auto list = files.Read();
    RememberFile(list && !list->empty() ? list->back().id : 0);
}

Routine CloudSave::UploadCloudSaveEnum(Upload how) {
    SkyvaultManager& skyvault = game.skyvaultManager;
    if (skyvault.IsBusy(saveDesk) || MM.CloudLoadActive)
        co_return;
    skyvault.Begin(saveDesk, "Saving...");
    const auto fail = [&] {
        RememberFile(0); // whatever was wrong, the next time looks for it anew
        skyvault.ShowMessage(saveDesk, how == Anew ? "Something went wrong!" : "Save Failed!", how == Anew ? 1 : 2);
    };

    std::int64_t file = game.backEnd.Stored().PlayerFileID, oldest = 0;
    if (how == Anew || file == 0) {
        const auto files = game.backEnd.ListFiles();
        co_await files.reply->done;
        const auto list = files.Read();
        if (!list) {
            fail();
            co_return;
        }
        file = list->empty() ? 0 : list->back().id;
        oldest = list->empty() ? 0 : list->front().id;
        RememberFile(file);
    }
    if (file != 0 && file != MM.PlayerFileID) {
        skyvault.ShowMessage(saveDesk, "", 0);
        AskForOtherGame(how);
        co_return;
    }

    game.playerStorage.UpdateGameData();
    game.leaderboards.SubmitLeaderboard();
    const auto content = game.saveSystem.SavedText();
    if (!content) {
        fail();
        co_return;
    }
    if (file == 0 || how == Anew) {
        const auto upload = game.backEnd.UploadFile(fileName, purpose, *content);
        co_await upload.reply->done;
        file = upload.Read().value_or(0);
    } else {
        const auto update = game.backEnd.UpdateFile(file, *content);
        co_await update.reply->done;
        file = update.Good() ? file : 0;
    }
    if (file == 0) {
        fail();
        co_return;
    }
    RememberFile(file);
    if (std::exchange(MM.PlayerFileID, static_cast<int>(file)) != file)
        game.saveSystem.SaveGame();
    if (oldest != 0 && how == Anew) {
        const auto removal = game.backEnd.DeleteFile(oldest);
        co_await removal.reply->done;
    }
    skyvault.ShowMessage(saveDesk, "Save Complete!", 1);
}

// After a login on another device the account holds a game that may be months ahead of this one.
void CloudSave::AskForOtherGame(Upload how) {
    if (how != Automatic) {
        game.navigationManager.Open("OtherGameWarning");
        return;
    }
    MM.AutoBackup = false;
    game.events.Emit({.kind = Event::Notice,
                      .name = "Message",
                      .text = "Automatic cloud saving is off: your account holds another game.",
                      .seconds = 8});
}

void CloudSave::ReplaceOtherGame() {
    MM.PlayerFileID = static_cast<int>(game.backEnd.Stored().PlayerFileID);
    game.navigationManager.Close("OtherGameWarning");
    UploadCloudSaveEnum(ByHand);
}

// Fetching

Routine CloudSave::DownloadCloudSavesEnum() {
    SkyvaultManager& skyvault = game.skyvaultManager;
    if (MM.CloudLoadActive)
        co_return;
    MM.CloudLoadActive = true;
    skyvault.Begin(loadDesk, "Loading...");
    const auto end = [&](const char* message, double seconds) {
        MM.CloudLoadActive = false;
        skyvault.ShowMessage(loadDesk, message, seconds);
    };

    auto files = game.backEnd.ListFiles();
    co_await files.reply->done;
    if (!files.Good()) {
        const auto session = skyvault.RestoreSession();
        co_await session->done;
        if (session->status != 200) {
            const bool isNone = session->status == 401;
            end(isNone ? "Not logged in!" : "Something went wrong", isNone ? 2 : 1.5);
            co_return;
        }
        files = game.backEnd.ListFiles();
        co_await files.reply->done;
    }
    const auto list = files.Read();
    if (!list) {
        end("Something went wrong", 1.5);
        co_return;
    }
    if (list->empty() || list->back().name != fileName) {
        end("No save found", 1.5);
        co_return;
    }

    fetched = list->back().id;
    const auto copy = game.backEnd.Download(list->back());
    co_await copy->done;
    if (copy->status != 200 || !game.saveSystem.KeepCloudCopy(copy->text)) {
        end("Error", 1.5);
        co_return;
    }
    co_await 1;
    skyvault.Begin(loadDesk, "Reading save");
    co_await 3;
    skyvault.ShowMessage(loadDesk, "", 0);
    game.saveSystem.LoadByCloudDeSerialization();
}

// Time that has passed since the copy was made is no time away.
void CloudSave::Loaded() {
    MM.PlayerFileID = static_cast<int>(fetched);
    RememberFile(fetched);
    game.playerStorage.GetPlayerStorage();
    game.offlineManager.OfflineIncomeCheckerEnum();
}
