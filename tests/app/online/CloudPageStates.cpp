/*
 * Brings the cloud save pages into named states for the Pages suite. Cloud does the common part:
 * it begins a game, logs it in, opens a page and may tap one button there. The other functions
 * build on it to reach states that need more steps, such as a running save, a failed one or a
 * choice put off. WithAnotherGame takes the place of the service where the account has to hold a
 * different game.
 */
#include "Pages.h"

namespace {

void Title(Game& game) {
    game.navigationManager.Open("Title");
}

// Logged in, with a service that no longer answers
std::function<void(Game&)> Cloud(const std::string& place, const std::string& tap = {}, void (*begin)(Game&) = Home) {
    return [=](Game& game) {
        begin(game);
        game.Frame(0); // in which there is no session yet
        game.backEnd.BeginSession({.token = "a token", .player = 1, .name = game.state.Username});
        game.navigationManager.Open(place);
        // The tap comes after the page is open, and the frames after it let its request end, so a
        // state shows the outcome and not the waiting.
        if (!tap.empty())
            game.Tap("SkyvaultManager." + tap);
        for (int frame = 0; frame < 5; ++frame)
            game.Frame(0.01);
    };
}

// Switched off first, so that the toggle is sure to turn it on.
void Automatic(Game& game) {
    game.state.AutoBackup = false;
    Cloud("CloudMenu", "ToggleAutoBackup")(game);
}

// The failed upload has to come first: it leaves behind the trouble that the menu then shows
// beside automatic saving.
void AutomaticInTrouble(Game& game) {
    Cloud("CloudSavePanel", "UploadCloudSave")(game);
    game.navigationManager.Open("CloudMenu");
    game.state.AutoBackup = true;
    game.cloudSave.CheckAutoBackupButton();
}

// Begins the work at the desk by hand and runs no frame after it, so the words stay. Only the
// pointer to them is copied, so they have to be literals.
auto Busy(const char* place, SkyvaultManager::Desk desk, const char* words) {
    return [=](Game& game) {
        Cloud(place)(game);
        game.skyvaultManager.Begin(desk, words);
    };
}

// The upload meets another game in the cloud, and the page is left without choosing between the
// two.
void Undecided(Game& game) {
    game.state.AutoBackup = true;
    Cloud("CloudSavePanel", "UploadCloudSave")(game);
    game.navigationManager.Open("CloudMenu");
}

// An account with a game that has been played for months
ServiceReply WithAnotherGame(const ServiceRequest& request) {
    // Made once, by playing and saving a real game on a machine of its own, so the copy has the
    // form the save system writes. It is kept for later requests.
    static const std::string copy = [] {
        TestMachine machine;
        Game other(machine.platform());
        other.Start();
        Largest(other.state);
        other.saveSystem.SaveGame();
        return machine.files.files["/DATA.text"];
    }();
    // The list names a single file; any other request is answered with the copy itself.
    return {.done = true, .status = 200, .text = request.path == "/files/list" ? R"([{"id":9,"name":"DATA.text"}])" : copy};
}

const PageState states[] = {
    {"cloud-no-account", Middle, Open("CloudMenu")},
    {"cloud-off", Middle, Cloud("CloudMenu")},
    {"cloud-on", Middle, Automatic, {}, "serviceAddress = https://example.org"},
    {"cloud-trouble", Largest, AutomaticInTrouble},
    {"cloud-undecided", Middle, Undecided, {}, {}, WithAnotherGame},
    {"cloud-title", New, Cloud("CloudMenu", {}, Title)},
    {"cloud-title-save", New, Cloud("CloudSavePanel", {}, Title)},
    {"cloud-title-load", New, Cloud("CloudLoadPanel", {}, Title)},
    {"cloud-title-other-game", New, Cloud("CloudSavePanel", "UploadCloudSave", Title), {}, {}, WithAnotherGame},
    {"cloud-save", Middle, Cloud("CloudSavePanel")},
    {"cloud-save-busy", Middle, Busy("CloudSavePanel", SkyvaultManager::CloudSave, "Saving...")},
    {"cloud-save-failed", Middle, Cloud("CloudSavePanel", "UploadCloudSave")},
    {"cloud-load", Middle, Cloud("CloudLoadPanel")},
    {"cloud-load-busy", Middle, Busy("CloudLoadPanel", SkyvaultManager::CloudLoad, "Reading save")},
    {"cloud-load-failed", Middle, Cloud("CloudLoadPanel", "DownloadCloudSaves")},
    {"cloud-other-game", Middle, Cloud("CloudSavePanel", "UploadCloudSave"), {}, {}, WithAnotherGame},
};

}

INSTANTIATE_TEST_SUITE_P(Cloud, Pages, testing::ValuesIn(states), NameOf);
