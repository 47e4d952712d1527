#include "persistence/SaveSystem.h"

#include "Game.h"
#include "persistence/Cipher.h"
#include "persistence/SaveFormat.h"

namespace {

constexpr char saveFile[] = "/DATA.text";
constexpr char unreadableFile[] = "/DATA.unreadable.text";
constexpr double autosaveSeconds = 8;

}

void SaveSystem::LoadByDeSerialization() {
    try {
        const auto content = game.platform.files.Read(saveFile);
        if (!content)
            return;
        const std::string line = content->substr(0, content->find('\n'));
        MasterManager loaded = FromJson(AesDecrypt(line, SaveKey(keyText)));
        Migrate(loaded);
        static_cast<SavedState&>(MM) = loaded;
    } catch (const std::exception& error) {
        game.platform.log(std::string("Loading failed: ") + error.what());
        game.platform.files.Rename(saveFile, unreadableFile); // or the next save would write over the only copy
    }
}

void SaveSystem::SaveGame() {
    MM.PlayTimeInSeconds += TimeThisSession;
    TimeThisSession = 0;
    SaveSerialized();
}

void SaveSystem::SaveSerialized() {
    std::vector<std::string> mended;
    const std::string json = ToJson(MM, &mended);
    for (const std::string& field : mended)
        game.platform.log("Saved a finite number in place of " + field);
    try {
        game.platform.files.Write(saveFile, AesEncrypt(json, SaveKey(keyText)) + "\n");
    } catch (const std::exception& error) {
        game.platform.log(std::string("Saving failed: ") + error.what());
    }
}

void SaveSystem::StartAutosave() {
    AutoSaveRoutine.Stop();
    AutoSaveRoutine = AutoSaveCouroutine();
}

Routine SaveSystem::AutoSaveCouroutine() {
    for (;;) {
        co_await autosaveSeconds;
        SaveGame();
    }
}
