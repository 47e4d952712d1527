#include "Game.h"

#include "ui/Statistics.h"
#include "ui/TextHandler.h"

#include <stdexcept>
#include <utility>

namespace {

constexpr double longestFrame = 10; // nobody has played through a longer one: the process stood still

template <class Functions>
const auto& Find(const Functions& functions, const std::string& name) {
    const auto* function = functions.Find(name);
    if (!function)
        throw std::invalid_argument("nothing has the name " + name);
    return *function;
}

}

Game::Game(Platform platform) : platform(std::move(platform)) {
    DeclareSharedTexts(*this);
    DeclareStatistics(*this);
}

Game::~Game() = default;

void Game::Start() {
    saveSystem.LoadByDeSerialization();
    startGameSetter.NewPlayerCheck();
    saveSystem.CheckEverythingOnLoad();
    frebsies.SetS2EDEligibility();
    researchLaboratory.Start();
    playerManager.CompareLP();
    multiverseMarket.Randomize4Cubes();
    adManager.Start();
    booster.BoosterAdRoutine();
    offlineManager.Start();
    skyvaultManager.Start();
    cloudSave.Start();
    navigationManager.GameInitializing();
}

void Game::Frame(double seconds) {
    if (std::exchange(resumed, false))
        seconds = 0; // they are the time away
    if (!state.GamePaused && seconds <= longestFrame)
        saveSystem.Frame(seconds);
    tickHandler.Frame(seconds);
    if (IsPlayed())
        spaceAcademyMain.Frame(seconds);
    arcadeManager.Frame(seconds);
    dialogueManager.Frame(seconds);
    clock.Frame(seconds <= longestFrame ? seconds : 0, seconds);
    offlineManager.Frame();
}

void Game::Close() {
    if (!state.StartPressed)
        return;
    arcadeManager.Interrupt();
    saveSystem.SaveOnLeaving();
}

void Game::Pause() {
    state.GamePaused = true;
    Close();
}

void Game::Resume() {
    if (!state.GamePaused)
        return;
    resumed = true;
    state.GamePaused = state.OfflineSkippedOrFailed = state.OfflineCompleted = false;
    if (state.StartPressed)
        offlineManager.OfflineIncomeCheckerEnum();
}

void Game::Tap(const std::string& name) {
    Find(taps, name)();
}

void Game::Tally(const Earnings& earned) {
    if (state.OfflineLoading)
        offlineManager.earned += earned;
    if (state.ArcadeRewardsLoading)
        arcadeManager.earned += earned;
}

std::string Game::DateText() const {
    const DateTime now = platform.localTime();
    return now.DateText() + " - " + now.TimeText().substr(0, 5);
}

void Game::Type(const std::string& name, const std::string& text) {
    Find(inputs, name)(text);
}

Value Game::Read(const std::string& name) const {
    return Find(readings, name)();
}
