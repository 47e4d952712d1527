#include "online/CloudSave.h"

#include "Game.h"
#include "ui/Converter.h"

#include <fmt/core.h>
#include <utility>

namespace {

constexpr int backupSeconds = 600; // and one more, as it ends below 0
constexpr char fileName[] = "DATA.text", purpose[] = "save_game";
constexpr auto saveDesk = SkyvaultManager::CloudSave, loadDesk = SkyvaultManager::CloudLoad;

std::int64_t Hash(const std::string& copy) {
    return static_cast<std::int64_t>(std::hash<std::string>()(copy));
}

}

CloudSave::CloudSave(Game& game) : Component(game) {
    auto& places = game.navigationManager;
    places.Declare({.name = "CloudMenu",
                    .in = [this] { return MM.StartPressed ? "NavConsole" : "AccountMenu"; }, // a lost phone's game comes first
                    .title = "CLOUD SAVE",
                    .sign = "cloud",
                    .waits = [this] { return saveFailed || foreign != 0 ? 1 : 0; },
                    .opened = [this](int) { this->game.skyvaultManager.PingCheck(); }});
    places.Declare({.name = "CloudSavePanel", .kind = Place::Sheet, .in = "CloudMenu", .title = "SAVE TO THE CLOUD"});
    places.Declare(
        {.name = "CloudLoadPanel", .kind = Place::Sheet, .in = "CloudMenu", .title = "LOAD FROM THE CLOUD", .left = [this](int) {
             loadFailed = loadOffered = false;
             if (!this->game.skyvaultManager.IsBusy(loadDesk))
                 this->game.skyvaultManager.ShowMessage(loadDesk, "", 0);
         }});
    places.Declare({.name = "OtherGameWarning", .kind = Place::Panel, .title = "WHICH GAME DO YOU KEEP?", .sign = "cloud"});

    const Ids tries = Ids::Words({"", "Retry"}); // the second is the same as the first
    game.taps("SkyvaultManager.{}UploadCloudSave", tries, [this](int) { UploadCloudSave(ByHand); });
    game.taps("SkyvaultManager.{}DownloadCloudSaves", tries, [this](int) { DownloadCloudSaves(); });
    game.taps("SkyvaultManager.ToggleAutoBackup", [this] { ToggleAutoBackup(); });
    game.taps("SkyvaultManager.ReplaceOtherGame", [this] {
        this->game.navigationManager.Open("CloudSavePanel");
        UploadCloudSave(Replacing);
    });
    game.taps("SkyvaultManager.LoadOtherGame", [this] {
        this->game.navigationManager.Open("CloudLoadPanel");
        DownloadCloudSaves();
    });

    game.readings("SkyvaultManager.BackupButton", [this] { return MM.AutoBackup; });
    game.readings("SkyvaultManager.BackupButtonText",
                  [this] { return MM.AutoBackup ? "AUTO CLOUD SAVING: ON" : "AUTO CLOUD SAVING: OFF"; });
    game.readings("SkyvaultManager.BackupButtonTimerText", [this] {
        return MM.AutoBackup && foreign == 0
                   ? "NEXT CLOUD SAVE IN: " + ConvertSecondsToTimeFormat(static_cast<float>(BackupSeconds))
                   : "";
    });
    game.readings("SkyvaultManager.CloudSaveFailed", [this] { return saveFailed; });
    game.readings("SkyvaultManager.CloudHoldsOtherGame", [this] { return foreign != 0; });
    game.readings("SkyvaultManager.CloudLoadFailed", [this] { return loadFailed; });
    game.readings("SkyvaultManager.CloudLoadOffered", [this] { return loadOffered; });
    game.readings("SkyvaultManager.OtherGameLevelText", [this] { return otherLevel; });
    game.readings("SkyvaultManager.OtherGameQuorbsText", [this] { return otherQuorbs; });
    game.readings("SkyvaultManager.ThisGameLevelText", [this] { return GetNumberIntoString(MM.PlayerLevel, WholeNumber); });
    game.readings("SkyvaultManager.ThisGameQuorbsText", [this] { return Display(MM.QuorbsEarned[AllTime], TwoDecimals); });
}

// A later answer would speak of a game or an account that is gone, and so would an open sheet.
void CloudSave::Abandon() {
    upload.Stop();
    download.Stop();
    MM.CloudLoadActive = saveFailed = loadFailed = false;
    foreign = 0;
    if (game.navigationManager.IsWithin("CloudMenu"))
        game.navigationManager.Open("CloudMenu");
    for (const auto desk : {saveDesk, loadDesk})
        if (game.skyvaultManager.IsBusy(desk))
            game.skyvaultManager.ShowMessage(desk, "", 0);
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

// Nobody who has logged out is told every ten minutes.
Routine CloudSave::AutoBackupEnum() {
    while (MM.AutoBackup) {
        co_await 1;
        if (--BackupSeconds >= 0)
            continue;
        if (game.backEnd.HasSession())
            BackUp();
        BackupSeconds = backupSeconds;
    }
}

// Sending

void CloudSave::UploadCloudSave(Upload how) {
    if (!game.skyvaultManager.IsBusy(saveDesk) && !MM.CloudLoadActive)
        upload = UploadCloudSaveEnum(how);
}

// Whether the newest copy is of this game, as it stood when it was sent or loaded here.
bool CloudSave::Knows(const std::vector<PlayerFile>& files) const {
    return files.empty() || static_cast<int>(files.back().id) == MM.PlayerFileID;
}

void CloudSave::FailUpload(const ServiceReply& reply) {
    saveFailed = true;
    game.platform.log(fmt::format("Error uploading player file: {}", reply.status));
    game.skyvaultManager.ShowFailure(saveDesk, reply.status == 401 ? "Not logged in!" : "Save Failed!", 2, reply);
    if (reply.status == 401)
        game.skyvaultManager.RestoreSession();
    if (reply.status == 403)
        game.skyvaultManager.StatusGetter();
}

Routine CloudSave::UploadCloudSaveEnum(Upload how) {
    SkyvaultManager& skyvault = game.skyvaultManager;
    skyvault.Begin(saveDesk, "Saving...");
    const auto files = game.backEnd.ListFiles();
    co_await files.reply->done;
    const auto list = files.Read();
    if (!list) {
        FailUpload(*files.reply);
        co_return;
    }

    const PlayerFile newest = list->empty() ? PlayerFile() : list->back();
    if (!Knows(*list) && !(how == Replacing && newest.id == foreign)) {
        if (how == Automatic && newest.id == foreign) {
            AskForOtherGame(how);
            co_return;
        }
        const auto copy = game.backEnd.Download(newest);
        co_await copy->done;
        if (copy->status != 200) {
            FailUpload(*copy);
            co_return;
        }
        // It may be the last one from here, whose number has never arrived.
        const auto other = game.saveSystem.Understand(copy->text);
        const bool isOurs =
            other && Hash(copy->text) == game.backEnd.Stored().sentCopy && MM.Ticks[AllTime] >= other->Ticks[AllTime];
        if (!isOurs) {
            otherLevel = other ? GetNumberIntoString(other->PlayerLevel, WholeNumber) : "?";
            otherQuorbs = other ? Display(other->QuorbsEarned[AllTime], TwoDecimals) : "?";
            AskForOtherGame(how);
            foreign = newest.id;
            co_return;
        }
        MM.PlayerFileID = static_cast<int>(newest.id);
    }

    game.leaderboards.SubmitLeaderboard();
    const auto content = game.saveSystem.SavedText();
    if (!content) {
        FailUpload(*files.reply);
        co_return;
    }
    BackEnd::Remembered now = game.backEnd.Stored();
    now.sentCopy = Hash(*content);
    game.backEnd.Remember(now);
    for (const PlayerFile& older : *list) // that were left when an answer was lost
        if (older.id != newest.id)
            game.backEnd.DeleteFile(older.id);
    const auto sent = game.backEnd.UploadFile(fileName, purpose, *content);
    co_await sent.reply->done;
    const auto file = sent.Read();
    if (!file) {
        FailUpload(*sent.reply);
        co_return;
    }
    MM.PlayerFileID = static_cast<int>(*file);
    game.saveSystem.SaveGame();
    if (newest.id != 0)
        game.backEnd.DeleteFile(newest.id);
    saveFailed = false;
    foreign = 0;
    skyvault.ShowMessage(saveDesk, "Save Complete!", 1);
}

// It may be months ahead of this one. Whoever has not asked to save is told once.
void CloudSave::AskForOtherGame(Upload how) {
    game.skyvaultManager.ShowMessage(saveDesk, "", 0);
    saveFailed = false;
    if (how == Automatic && foreign == 0)
        game.events.Tell("No automatic cloud save: the copy in the cloud is not the one this device saved last.", 8);
    else if (how != Automatic)
        game.navigationManager.Open("OtherGameWarning");
}

// Fetching

void CloudSave::OfferLoad() {
    game.navigationManager.Open("CloudLoadPanel");
    loadOffered = true;
}

void CloudSave::DownloadCloudSaves() {
    if (!MM.CloudLoadActive)
        download = DownloadCloudSavesEnum();
}

Routine CloudSave::DownloadCloudSavesEnum() {
    SkyvaultManager& skyvault = game.skyvaultManager;
    MM.CloudLoadActive = true;
    loadFailed = false;
    skyvault.Begin(loadDesk, "Loading...");
    const auto end = [&](const char* message, double seconds, const ServiceReply& reply) {
        MM.CloudLoadActive = false;
        loadFailed = true;
        game.platform.log(fmt::format("Error retrieving player file: {}", reply.status));
        skyvault.ShowFailure(loadDesk, message, seconds, reply);
    };

    const auto files = game.backEnd.ListFiles();
    co_await files.reply->done;
    const auto list = files.Read();
    if (!list && files.reply->status == 401) {
        end("Not logged in!", 2, *files.reply);
        skyvault.RestoreSession();
        co_return;
    }
    if (!list) {
        end("Something went wrong", 1.5, *files.reply);
        co_return;
    }
    if (list->empty() || list->back().name != fileName) {
        end("No save found", 1.5, *files.reply);
        co_return;
    }

    fetched = list->back().id;
    const auto copy = game.backEnd.Download(list->back());
    co_await copy->done;
    if (copy->status != 200 || !game.saveSystem.KeepCloudCopy(copy->text)) {
        end("Error", 1.5, *copy);
        co_return;
    }
    co_await 1;
    skyvault.Begin(loadDesk, "Reading save");
    co_await 3;
    download = game.saveSystem.LoadByCloudDeSerialization();
}

void CloudSave::Loaded() {
    MM.PlayerFileID = static_cast<int>(fetched);
    game.skyvaultManager.RestoreSession(); // the player may have got another name since
    game.playerStorage.GetPlayerStorage();
    game.offlineManager.OfflineIncomeCheckerEnum();
}
