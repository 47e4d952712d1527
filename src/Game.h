#pragma once

#include "academy/AcademyTutorial.h"
#include "academy/Badges.h"
#include "academy/ConstructionMilestones.h"
#include "academy/ConstructionProjects.h"
#include "academy/Expansions.h"
#include "academy/Gear.h"
#include "academy/Inventory.h"
#include "academy/MaterialExchanges.h"
#include "academy/MissionMastery.h"
#include "academy/MissionPanel.h"
#include "academy/Missions.h"
#include "academy/Personnel.h"
#include "academy/SpaceAcademyMain.h"
#include "academy/TokeniumMarket.h"
#include "arcade/ArcadeManager.h"
#include "arcade/ArcadeShop.h"
#include "arcade/BlingBlongGameManager.h"
#include "arcade/Snake.h"
#include "automation/AutomationManager.h"
#include "automation/AutomationPass.h"
#include "automation/ShipLoadouts.h"
#include "base/Named.h"
#include "core/GeneratorManager.h"
#include "core/LoadingScreen.h"
#include "core/PlayerManager.h"
#include "core/StartGameSetter.h"
#include "core/TechUpgrades.h"
#include "core/TickHandler.h"
#include "fleet/FleetManager.h"
#include "loopmods/LoopCycle.h"
#include "loopmods/LoopModifiers.h"
#include "mechanisms/Bonuses.h"
#include "mechanisms/ButtonWithHold.h"
#include "mechanisms/Events.h"
#include "mechanisms/Offers.h"
#include "mechanisms/Tuning.h"
#include "navigation/DialogueManager.h"
#include "navigation/NavigationManager.h"
#include "navigation/UnlockHandler.h"
#include "online/Accounts.h"
#include "online/BackEnd.h"
#include "online/CloudSave.h"
#include "online/Leaderboards.h"
#include "online/PlayerStorage.h"
#include "online/SkyvaultManager.h"
#include "persistence/OfflineManager.h"
#include "persistence/OuroborosResetter.h"
#include "persistence/SaveSystem.h"
#include "platform/Platform.h"
#include "platform/Settings.h"
#include "research/ResearchLaboratory.h"
#include "research/ResearchUpgrades.h"
#include "shards/ShardMining.h"
#include "shards/ShardUpgrades.h"
#include "shops/AchievementManager.h"
#include "shops/AdManager.h"
#include "shops/Booster.h"
#include "shops/DailyRewards.h"
#include "shops/DiamondShop.h"
#include "shops/Frebsies.h"
#include "shops/MultiverseMarket.h"
#include "shops/RewardLanes.h"
#include "shops/TokenShop.h"
#include "shops/Wallet.h"
#include "ui/DropDownButton.h"
#include "ui/SoundManager.h"

#include <random>

// The whole game without its window: the state, the mechanisms and one instance of each component. The front end and the
// tests move it by frames, call its operations by name and read by name what it shows.
class Game {
public:
    explicit Game(Platform platform);
    ~Game();

    void Start(); // loads the saved game, or begins a new one; tuning values are set before this
    void Frame(double seconds);
    void Close();
    void Pause(); // the app goes to the background, and may be ended there
    void Resume();

    void Tap(const std::string& name);
    void Type(const std::string& name, const std::string& text);
    Value Read(const std::string& name) const;

    void Tally(const Earnings& earned);                                       // for the summaries of what is under way
    bool IsPlayed() const { return state.StartPressed && !state.GamePaused; } // all other time is paid as time away
    std::string DateText() const;

    const Platform platform;
    const Settings settings{Settings::Read(platform.files)};
    RoutineClock clock;
    MasterManager state{};
    Bonuses bonuses;
    Tuning tuning;
    Named<void()> taps;
    Named<void(const std::string& text)> inputs; // what the player types, or chooses from a list that others have written
    Named<Value()> readings;
    Offers offers{taps, readings};
    Events events;
    std::mt19937 random{std::random_device{}()};

    SoundManager soundManager{*this};
    NavigationManager navigationManager{*this};
    DialogueManager dialogueManager{*this};
    UnlockHandler unlockHandler{*this};
    ButtonWithHold buttonWithHold{*this};
    GeneratorManager generatorManager{*this};
    TechUpgrades techUpgrades{*this};
    PlayerManager playerManager{*this};
    FleetManager fleetManager{*this};
    LoopCycle loopCycle{*this};
    LoopModifiers loopModifiers{*this};
    AutomationManager automationManager{*this};
    AutomationPass automationPass{*this};
    ShipLoadouts shipLoadouts{*this};
    ShardMining shardMining{*this};
    ShardUpgrades shardUpgrades{*this};
    ResearchLaboratory researchLaboratory{*this};
    ResearchUpgrades researchUpgrades{*this};
    SpaceAcademyMain spaceAcademyMain{*this};
    Personnel personnel{*this};
    Missions missions{*this};
    MissionPanel missionPanel{*this};
    MissionMastery missionMastery{*this};
    Badges badges{*this};
    Inventory inventory{*this};
    MaterialExchanges materialExchanges{*this};
    TokeniumMarket tokeniumMarket{*this};
    ConstructionProjects constructionProjects{*this};
    Expansions expansions{*this};
    ConstructionMilestones constructionMilestones{*this};
    Gear gear{*this};
    AcademyTutorial academyTutorial{*this};
    Wallet wallet{*this};
    TokenShop tokenShop{*this};
    DiamondShop diamondShop{*this};
    AdManager adManager{*this};
    Booster booster{*this};
    DailyRewards dailyRewards{*this};
    AchievementManager achievementManager{*this};
    RewardLanes rewardLanes{*this};
    Frebsies frebsies{*this};
    MultiverseMarket multiverseMarket{*this};
    DropDownButton dropDownButton{*this};
    ArcadeManager arcadeManager{*this};
    Snake snake{*this};
    BlingBlongGameManager blingBlong{*this};
    ArcadeShop arcadeShop{*this};
    BackEnd backEnd{*this};
    SkyvaultManager skyvaultManager{*this};
    Leaderboards leaderboards{*this};
    Accounts accounts{*this};
    CloudSave cloudSave{*this};
    PlayerStorage playerStorage{*this};
    TickHandler tickHandler{*this};
    LoadingScreen loadingScreen{*this};
    StartGameSetter startGameSetter{*this};
    SaveSystem saveSystem{*this};
    OfflineManager offlineManager{*this};
    OuroborosResetter ouroborosResetter{*this};

private:
    bool resumed = false; // since the last frame
};
