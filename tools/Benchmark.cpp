// Prints what the player waits for and what the battery pays: without a display, with the software renderer.

#include "Game.h"
#include "Machine.h"
#include "Sounds.h"
#include "Ui.h"
#include "platform/DataFolder.h"
#include "player/ArcadeBot.h"

#include <QGuiApplication>
#include <QTemporaryDir>
#include <QTest>

#include <chrono>
#include <cstdio>
#include <ctime>
#include <numbers>

#include <unistd.h>

namespace {

using Clock = std::chrono::steady_clock;

double Milliseconds(Clock::duration time) {
    return std::chrono::duration<double, std::milli>(time).count();
}

template <class Work>
void Print(const char* what, int times, Work work) {
    const auto start = Clock::now();
    for (int i = 0; i < times; ++i)
        work();
    std::printf("%-28s %8.1f us\n", what, 1000 * Milliseconds(Clock::now() - start) / times);
}

// In nanoseconds, with another exponent each time.
void PrintPower(const char* what, const BigDouble& base) {
    constexpr int times = 1'000'000;
    const auto start = Clock::now();
    for (int i = 0; i < times; ++i)
        Pow(base, 20'000.5 + i);
    std::printf("%-28s %8.1f ns\n", what, 1e6 * Milliseconds(Clock::now() - start) / times);
}

void Wait(int milliseconds) {
    QEventLoop loop;
    QTimer::singleShot(milliseconds, &loop, &QEventLoop::quit);
    loop.exec();
}

void WaitUntilDrawn(Ui& ui) {
    QEventLoop loop;
    QObject::connect(&ui.window(), &QQuickWindow::frameSwapped, &loop, &QEventLoop::quit);
    loop.exec();
}

// From the tap to the first picture of the page, on the first visit.
void PrintOpening(Ui& ui, const std::string& place) {
    const auto start = Clock::now();
    ui.game.navigationManager.Open(place);
    ui.frame(0);
    WaitUntilDrawn(ui);
    std::printf("%-28s %8.1f ms until drawn\n", place.c_str(), Milliseconds(Clock::now() - start));
    Wait(400);
}

void PrintIdle(const char* where) {
    const std::clock_t before = std::clock();
    Wait(10'000);
    std::printf("%-28s %8.2f %% of a core at 30 frames a second\n", where, 10.0 * (std::clock() - before) / CLOCKS_PER_SEC);
}

// All marks open and growing, and the way there long done.
void PlayFarOn(MasterManager& MM) {
    MM.PrivacyPolicyAccepted = MM.TutorialDisabled = MM.IntroductionTutorialFinished = MM.ShipIntroDone = true;
    MM.Quorbs = 1e40;
    for (int mark = 1; mark <= markCount; ++mark) {
        MM.MKUnlockedBool[mark] = true;
        MM.QuorbGeneratorsMK[mark] = Pow(1000, 9 - mark);
        MM.QuorbGeneratorsMKManual[mark] = MM.QuorbGeneratorsMKLevel[mark] = 400 / mark;
        MM.LMLevel[LMPosition(mark)] = 1;
    }
}

// Operations of 20 ticks, and all upgrades one level short of their cap.
void Mine(Game& game) {
    for (int phase = 1; phase <= 6; ++phase)
        game.tuning.Set("ShardMining.SMPhase" + std::to_string(phase) + "TickGoal", 3);
    game.tuning.Set("ShardMining.SMCooldownTickGoal", 2);
    game.state.ShipUnlocked[5] = game.state.ShipFirstUnlockStat[5] = true;
    std::ranges::fill(game.state.SUUnlocked, true);
    std::ranges::fill(game.state.SULevel, 99);
    game.shardUpgrades.list.ShowUnfinished();
}

// All researches one level short of their end, and one running that is never paid.
void Study(Game& game) {
    MasterManager& MM = game.state;
    game.tuning.Set("ResearchLaboratory.RU1StartCost", BigDouble::FromParts(1, 999'999));
    MM.ShipUnlocked[6] = MM.ShipFirstUnlockStat[6] = true;
    MM.ResearchScientistsLevel = MM.ResearchEquipmentLevel = MM.ResearchQuantumTechLevel = 100;
    for (int research = 1; research <= researchCount; ++research)
        MM.RULevel[research] = MaxResearchLevel(research) - 1;
    game.researchUpgrades.list.ShowUnfinished();
    game.researchUpgrades.ToggleDrain(1);
}

// All badges, a high mastery, and nine farms as short as they get, which a day away pays 43,200 times each.
void Explore(Game& game) {
    MasterManager& MM = game.state;
    MM.ShipUnlocked[7] = MM.ShipFirstUnlockStat[7] = MM.OutpostBuilt = MM.PersonnelBuilt = MM.FirstMissionDone = true;
    MM.PersonnelLevel = {{100, 100, 100, 100}};
    MM.MasteryLevelNew = 1000;
    game.tuning.Set("Missions.MasteryBaseXPGoal", 1e30); // or levels would fly by
    std::ranges::fill(MM.BadgeAcquired, true);
    for (auto& completed : MM.CampaignMissionCompleted)
        std::ranges::fill(completed, true);
    game.missions.InitializeMissions();
    for (const auto& [code, mission] : missionCodes)
        if (IsFarm(mission)) {
            game.tuning.Set("Missions." + code.substr(0, 3) + "Mission" + code.substr(3) + "MPRequirement", 1e-9);
            game.missions.Start(mission, {{2, 2, 2, 2}});
        }
}

// Each try is paid, whatever the price has risen to, and no crew is complete. The loadouts plan all that their ships can hold.
void Automate(Game& game) {
    MasterManager& MM = game.state;
    MM.Quorbs = BigDouble::Huge(1'000'000'000'000'000);
    for (auto* flags : {&MM.ShipUnlocked, &MM.ShipFirstUnlockStat, &MM.ShipLoadoutActivated})
        std::ranges::fill(*flags, true);
    std::ranges::fill(MM.ShipEvoLevel, 7);
    std::ranges::fill(MM.AutomationPurchased, true);
    std::ranges::fill(MM.AutomationEnabled, true);
    for (int item = 1; item <= automationCount; ++item)
        MM.AutomationLevel[item] = game.automationManager.Row(item).maxLevel;
    for (int ship = 1; ship <= treeCount; ++ship) {
        MM.InstallLevel[ship] = {};
        MM.ShipRankPoints[ship] = 1'000'000;
        std::vector<int>& list = MM.ShipLoadoutList[ship][MM.ShipLoadoutInUse[ship]];
        list.clear();
        for (int install = 1; install <= installCount; ++install)
            list.insert(list.end(), static_cast<std::size_t>(game.fleetManager.FinalInstallMaxLevel(ship, install)), install);
        MM.ShipLoadoutProgress[ship] = 0;
    }
    MM.AutomationStatus = true;
}

// All expansions, most milestones, complete gear, and a stock of each item.
void Construct(Game& game) {
    MasterManager& MM = game.state;
    std::ranges::fill(MM.MaterialUnlocked, true);
    std::ranges::fill(MM.Material, 1e12);
    std::ranges::fill(MM.MaterialExchangeLevel, 2000);
    std::ranges::fill(MM.ProcessedItems, 1e4);
    std::ranges::fill(MM.ProcessedItemMultiplierLevel, 100);
    MM.TokeniumUnlocked = MM.FirstLootClaimDone = true;
    MM.ProjectsMainPageLevel = 7;
    std::ranges::fill(MM.ProjectLevel, 60);
    std::fill_n(MM.MilestoneAcquired.begin(), 30, true);
    MM.Blueprints = 10;
    std::ranges::fill(MM.GearItemLevel, 500);
    game.constructionProjects.InitializeProjects();
    game.expansions.InitializeExpansions();
    game.gear.InitializeGear();
}

// None but the smallest nodes are maxed, so that each has a price to be asked for.
void BuyTheTree(Game& game) {
    for (int node = 1; node <= modifierCount; ++node)
        game.state.LMLevel[node] = std::clamp(game.loopModifiers.Row(node).maxLevel - 1, 1, 100);
    game.loopModifiers.LoopInitiator();
}

void PrintSlowestReading(const Game& game) {
    double slowest = 0;
    std::string which;
    for (const auto& [name, read] : game.readings) {
        double quickest = 1e9;
        for (int time = 0; time < 5; ++time) {
            const auto start = Clock::now();
            read();
            quickest = std::min(quickest, Milliseconds(Clock::now() - start));
        }
        if (quickest > slowest) {
            slowest = quickest;
            which = name;
        }
    }
    std::printf("%-28s %8.1f us: %s\n", "the slowest reading", 1000 * slowest, which.c_str());
}

// In a game of its own, where all that the fifth month has raises production.
void PrintLateTick() {
    QTemporaryDir folder;
    DataFolder files(folder.path().toStdString());
    Game game(ThisMachine(files, "service"));
    game.Start();
    PlayFarOn(game.state);
    Mine(game);
    Study(game);
    Explore(game);
    Construct(game);
    BuyTheTree(game);
    std::ranges::fill(game.state.TULevel, 1000);
    for (int ship = 1; ship <= treeCount; ++ship) {
        game.state.ShipUnlocked[ship] = game.state.ShipFirstUnlockStat[ship] = true;
        game.state.ShipEvoLevel[ship] = 7;
        game.state.ShipCrewLevel[ship] = 10'000;
        std::ranges::fill(game.state.InstallLevel[ship], 50);
    }
    Print("a tick of the fifth month", 5'000, [&] { game.tickHandler.Frame(8); });
    Print("a second of nine farms", 5'000, [&] { game.spaceAcademyMain.Frame(1); });
    PrintSlowestReading(game);
}

// Drags the tree around its root, with a picture after each move.
void PrintPanning(Ui& ui) {
    constexpr int frames = 300;
    QQuickWindow& window = ui.window();
    const QPoint middle(window.width() / 2, window.height() / 2);
    QTest::mousePress(&window, Qt::LeftButton, {}, middle);
    const auto start = Clock::now();
    for (int frame = 1; frame <= frames; ++frame) {
        const double angle = 2 * std::numbers::pi * frame / frames;
        QTest::mouseMove(&window, middle + QPointF(200 * std::sin(2 * angle), 150 * std::sin(angle)).toPoint());
        window.update();
        WaitUntilDrawn(ui);
    }
    std::printf("%-28s %8.1f frames a second\n", "panning", 1000 * frames / Milliseconds(Clock::now() - start));
    Wait(200); // or it would coast away
    QTest::mouseRelease(&window, Qt::LeftButton, {}, middle);
    Wait(500);
}

// Each picture brings a third of a row into sight, as a brisk flick does.
void PrintScrolling(Ui& ui, const char* what) {
    constexpr int frames = 300, framesAWay = 75;
    QQuickWindow& window = ui.window();
    const QPointF middle(window.width() / 2, window.height() / 2);
    const auto start = Clock::now();
    for (int frame = 0; frame < frames; ++frame) {
        const QPoint pixels(0, frame / framesAWay % 2 ? 24 : -24);
        QWheelEvent turn(middle, middle, pixels, pixels, {}, {}, Qt::NoScrollPhase, false);
        QCoreApplication::sendEvent(&window, &turn);
        window.update();
        WaitUntilDrawn(ui);
    }
    std::printf("%-28s %8.1f frames a second\n", what, 1000 * frames / Milliseconds(Clock::now() - start));
}

// Half of the rows are reached, and half of those claimed.
void PrintLanes(Ui& ui) {
    Game& game = ui.game;
    game.state.PlayerLevel = 1;
    while (std::get<double>(game.Read("RewardLanes.NextRow")) < RewardLanes::rowCount / 2)
        game.state.PlayerLevel += 1;
    for (int row = 0; row < RewardLanes::rowCount / 4; ++row)
        for (int lane = 1; lane <= laneCount; ++lane)
            game.rewardLanes.Claim(lane, row);
    game.events.Take();
    game.navigationManager.Open("Generators");
    Wait(500);
    PrintOpening(ui, "RewardLanes");

    PrintScrolling(ui, "scrolling the lanes");
}

// The longest absence, in 172,800 ticks of half a second
void PrintDayAway(Ui& ui, const char* what, bool automated = false) {
    Game& game = ui.game;
    PlayFarOn(game.state);
    if (automated)
        Automate(game);
    game.state.TimeOfSave.steps -= DateTime::day;
    const Clock::time_point back = Clock::now();
    game.offlineManager.OfflineIncomeCheckerEnum();
    ui.frame(0);
    game.Tap(automated ? "OfflineManager.SetOfflineAutomationYes" : "OfflineManager.SetOfflineAutomationNo");
    while (game.state.OfflineLoading)
        Wait(1);
    std::printf("%-28s %8.1f ms\n", what, Milliseconds(Clock::now() - back));
    game.Tap("NavigationManager.Back");
}

void PrintShardList(Ui& ui) {
    ui.game.navigationManager.Open("Generators");
    Wait(500);
    PrintOpening(ui, "ShardMilestonesPanel");
    PrintScrolling(ui, "scrolling shards, folded");
    PrintIdle("idle at shards, folded");

    // The page unfolds all rows for a player who came with few.
    ui.game.navigationManager.Open("Generators");
    Wait(500);
    std::ranges::fill(ui.game.state.SUUnlocked, false);
    ui.game.navigationManager.Open("ShardMilestonesPanel");
    Wait(500);
    std::ranges::fill(ui.game.state.SUUnlocked, true);
    Wait(2500);
    PrintScrolling(ui, "scrolling shards, unfolded");
    PrintIdle("idle at shards, unfolded");
    PrintOpening(ui, "ShardTotals");
}

void PrintAcademy(Ui& ui) {
    for (const char* place : {"MainAcademyView", "PersonnelPanel", "BadgesPanel", "LootReportsPanel", "InventoryPanel",
                              "ItemExchange1", "ItemExchange2", "ItemExchange3", "TokeniumExchange", "ProjectsPanel",
                              "ExpansionPanel", "MilestonesPanel", "GearPanel", "MissionOverview"})
        PrintOpening(ui, place);
    PrintIdle("idle at the missions");
    PrintOpening(ui, "TooltipsPlanets1");
    PrintIdle("idle at a planet");
    PrintOpening(ui, "TooltipMissions9");
    ui.game.navigationManager.Open("MainAcademyView");
    Wait(500);
    PrintIdle("idle at the academy");
}

void PrintResearchList(Ui& ui) {
    ui.game.navigationManager.Open("Generators");
    Wait(500);
    PrintOpening(ui, "ResearchUpgradesMenu");
    PrintScrolling(ui, "scrolling research");
    PrintIdle("idle at research");
    PrintOpening(ui, "ResearchStatistics");
}

void PrintTree(Ui& ui) {
    Game& game = ui.game;
    MasterManager& MM = game.state;
    MM.ShipFirstUnlockStat[2] = MM.ShipUnlocked[3] = MM.ShipFirstUnlockStat[3] = MM.LMCostIndicators = true;
    MM.ModPoints = 1e60;
    BuyTheTree(game);
    for (const bool overview : {false, true}) {
        MM.ModTreeIsZoomedOut = overview;
        game.navigationManager.Open("Generators");
        Wait(500);
        PrintOpening(ui, "LoopModUpgradesView");
        PrintPanning(ui);
        PrintIdle(overview ? "idle at the tree's overview" : "idle at the tree");
    }
    PrintOpening(ui, "LoopModToolTip");
}

// Five seconds of a game each, the snake's when it is long and among many obstacles.
void PrintArcade(Ui& ui) {
    constexpr double frame = 1 / 60.0;
    constexpr std::size_t manyObstacles = 50;
    Game& game = ui.game;
    game.state.LMLevel[LMPosition(0, 3)] = 1;
    game.tuning.Set("Snake.initialSize", 40);
    game.tuning.Set("ArcadeShop.SnekObstacleSpawnRateStart", 1);
    const auto print = [&](bool blingBlong, double secondsBefore) {
        std::optional<ArcadeBot> bot;
        const auto play = [&](double seconds) {
            for (double time = 0; time < seconds && (blingBlong || game.snake.Obstacles().size() < manyObstacles); time += frame) {
                bot->Act(frame);
                game.Frame(frame);
            }
        };
        unsigned seed = 0;
        do {
            game.navigationManager.Open("Generators");
            game.state.ArcadeCooldown = 0;
            game.state.BlingBlongNext = blingBlong;
            game.navigationManager.Open("MainArcade");
            game.Tap("ArcadeManager.StartGameButton");
            game.random.seed(++seed);
            bot.emplace(game, ArcadeBot::Skill(1), seed);
            play(secondsBefore);
        } while (!blingBlong && game.snake.Obstacles().size() < manyObstacles);

        constexpr int frames = 300;
        const auto start = Clock::now();
        for (int drawn = 0; drawn < frames; ++drawn) {
            bot->Act(frame);
            ui.frame(frame);
            WaitUntilDrawn(ui);
        }
        std::printf("%-28s %8.1f frames a second\n", blingBlong ? "Bling Blong" : "Snek",
                    1000 * frames / Milliseconds(Clock::now() - start));
    };
    PrintOpening(ui, "MainArcade");
    print(false, 55);
    print(true, 10);
}

void PrintAutomation(Ui& ui, double& tickReduction) {
    Game& game = ui.game;
    PlayFarOn(game.state);
    Automate(game);
    PrintOpening(ui, "AutomationTab3");
    Print("a tick with its purchases", 200, [&] {
        game.tickHandler.Frame(8);
        while (game.state.AutomationPurchasing)
            game.clock.Frame(0.01, 0.01);
    });
    tickReduction += 7.5 - game.bonuses.Total(Goal::TickReduction).ToDouble();
    PrintDayAway(ui, "a day away, automated", true);
}

}

int main(int argc, char** argv) {
    // Starts itself once more with the time, so that loading the program counts.
    if (argc < 2) {
        const std::string now = std::to_string(Clock::now().time_since_epoch().count());
        return execl("/proc/self/exe", argv[0], now.c_str(), nullptr);
    }
    const Clock::time_point start{Clock::duration(std::stoll(argv[1]))};

    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    QGuiApplication app(argc, argv);
    QTemporaryDir folder;
    DataFolder files(folder.path().toStdString());
    Game game(ThisMachine(files, "service"));
    double tickReduction = 0;
    game.bonuses.Raise(Feature::Core, Goal::TickReduction, [&] { return tickReduction; });
    game.Start();
    Ui ui(game);
    Sounds sounds(ui);
    ui.window().resize(412, 915);
    WaitUntilDrawn(ui);
    std::printf("%-28s %8.1f ms\n", "start to first frame", Milliseconds(Clock::now() - start));

    PlayFarOn(game.state);
    game.navigationManager.Open("Title");
    game.Tap("StartGameSetter.StartButton");
    Wait(500);
    Print("a tick", 20'000, [&] { game.tickHandler.Frame(8); });
    PrintLateTick();
    PrintPower("a power beyond 1e308", 1.07);
    PrintPower("a power of a huge base", BigDouble::FromParts(2.5, 500));
    Print("a frame's readings", 5'000, [&] { ui.frame(0); });
    Print("a save", 50, [&] { game.saveSystem.SaveGame(); });

    tickReduction = 7.5;
    PrintDayAway(ui, "a day away, short ticks");
    tickReduction = 0;

    PlayFarOn(game.state);
    Wait(500);
    PrintIdle("idle at home");

    for (const int ship : {1, 2}) {
        game.state.ShipUnlocked[ship] = true;
        game.state.ShipEvoLevel[ship] = 4;
        game.state.ShipCrewLevel[ship] = 500;
        for (int install = 1; install <= installCount; ++install)
            game.state.InstallLevel[ship][install] = 10;
    }
    for (const char* place :
         {"TechUpgradesMainMenu", "PlayerMenu", "StatisticsPage", "SettingsMenu", "NavConsole", "Ship1UpgradesPage",
          "InstallSheet1", "Ship1EvolvePage", "MainShopMenu", "DiamondShopTab3", "TokenShop"})
        PrintOpening(ui, place);
    game.navigationManager.Open("Generators");
    Wait(500);
    PrintOpening(ui, "Fleet");
    Wait(500);
    PrintIdle("idle at the fleet");
    PrintLanes(ui);
    for (const char* place : {"DailyMenu", "AchievementsPage"})
        PrintOpening(ui, place);

    // Before the tree, whose nodes would shorten ticks and phases further
    Mine(game);
    PrintShardList(ui);
    game.navigationManager.Open("Generators");
    tickReduction = 7.5 - game.bonuses.Total(Goal::TickReduction).ToDouble();
    const BigDouble operations = game.state.NewSMOpsFromMining;
    PrintDayAway(ui, "a day away, mining");
    std::printf("%-28s %8.0f\n", "its operations", (game.state.NewSMOpsFromMining - operations).ToDouble());
    tickReduction = 0;

    Study(game);
    game.bonuses.Raise(Feature::Core, Goal::StudiesAtOnce, [] { return 11; }); // as the tree and a badge do
    PrintResearchList(ui);
    game.navigationManager.Open("Generators");
    tickReduction = 7.5 - game.bonuses.Total(Goal::TickReduction).ToDouble();
    const std::int64_t studies = game.state.StudiesAllTime;
    PrintDayAway(ui, "a day away, studying too");
    std::printf("%-28s %8.0f\n", "its studies", static_cast<double>(game.state.StudiesAllTime - studies));
    tickReduction = 0;

    Explore(game);
    Construct(game);
    PrintAcademy(ui);
    game.navigationManager.Open("Generators");
    tickReduction = 7.5 - game.bonuses.Total(Goal::TickReduction).ToDouble();
    const std::int64_t missions = game.state.MissionsCompletedAllTime;
    PrintDayAway(ui, "a day away, with nine farms");
    std::printf("%-28s %8.0f\n", "its missions", static_cast<double>(game.state.MissionsCompletedAllTime - missions));
    game.missions.StopAllMissions();
    tickReduction = 0;
    PrintTree(ui);
    PrintArcade(ui);
    PrintAutomation(ui, tickReduction);
}
