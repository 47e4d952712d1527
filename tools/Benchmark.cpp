// Prints what the player waits for and what the battery pays late in the game, each beside its limit: without a display, with the
// software renderer.
//
//   benchmark            from the save of a player who has everything
//   benchmark FOLDER     from a copy of the save in that folder
//
// Other programs can only add to these figures, so most are the least of several, and what only computes is told in time of a core.

#include "Game.h"
#include "Machine.h"
#include "Sounds.h"
#include "Ui.h"
#include "platform/DataFolder.h"

#include <QFile>
#include <QGuiApplication>
#include <QProcess>
#include <QTemporaryDir>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <ctime>
#include <fstream>
#include <set>

#include <unistd.h>

namespace {

// Starts with a slash because it is appended directly to a folder's path.
constexpr char saveFile[] = "/DATA.text";

// Both in milliseconds
double TimeByTheClock() {
    // On Linux this clock is shared by all processes, so one process can take a start time from
    // another.
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now().time_since_epoch()).count();
}
// Counts processor time of the whole process, all threads together; time spent asleep adds
// nothing.
double TimeOfACore() {
    return 1000.0 * static_cast<double>(std::clock()) / CLOCKS_PER_SEC;
}

template <class Work>
double Least(int times, double (*now)(), Work work) {
    double least = 1e9;
    for (int time = 0; time < times; ++time) {
        const double start = now();
        work();
        least = std::min(least, now() - start);
    }
    return least;
}

// A figure over its limit is only marked and does not change the exit code.
void Print(const std::string& what, double measured, double limit, const char* unit) {
    std::printf("%-44s %7.1f of %4.0f %s%s\n", what.c_str(), measured, limit, unit, measured > limit ? "  TOO MUCH" : "");
    // Without this, a piped output could show the lines of the child process before those its
    // parent printed earlier.
    std::fflush(stdout);
}

// The save

// Levels without an end are just high, and what is listed with its price keeps a last level to buy.
void GiveEverything(Game& game) {
    MasterManager& MM = game.state;
    MM.PrivacyPolicyAccepted = MM.TutorialDisabled = MM.IntroductionTutorialFinished = MM.ShipIntroDone = true;
    MM.PlayerLevel = 2000;
    for (BigDouble* balance : {&MM.Quorbs, &MM.ModPoints, &MM.Shards, &MM.ResearchPoints, &MM.AcademyPoints})
        *balance = BigDouble::FromParts(1, 5000);

    for (auto* flags : {&MM.MKUnlockedBool, &MM.MKUnlockedThisLoop, &MM.MKFirstUnlockStat, &MM.ShipUnlocked,
                        &MM.ShipFirstUnlockStat, &MM.ShipLoadoutActivated})
        std::ranges::fill(*flags, true);
    // Mark 1 gets 1000^8, or 1e24, and each further mark a thousandth of the one before.
    for (int mark = 1; mark <= markCount; ++mark)
        MM.QuorbGeneratorsMK[mark] = Pow(1000, 9 - mark);
    std::ranges::fill(MM.QuorbGeneratorsMKManual, 400);
    std::ranges::fill(MM.QuorbGeneratorsMKLevel, 400);
    std::ranges::fill(MM.TULevel, 1000);
    // Modifiers with fewer than 100 levels get their last one; the others stop at 100.
    for (int node = 1; node <= modifierCount; ++node)
        MM.LMLevel[node] = std::min(game.loopModifiers.Row(node).maxLevel, 100);

    std::ranges::fill(MM.ShipEvoLevel, 7);
    std::ranges::fill(MM.ShipCrewLevel, 10'000);
    for (auto& installs : MM.InstallLevel)
        std::ranges::fill(installs, 50);
    std::ranges::fill(MM.AutomationPurchased, true);
    std::ranges::fill(MM.AutomationEnabled, true);
    for (int item = 1; item <= automationCount; ++item)
        MM.AutomationLevel[item] = game.automationManager.Row(item).maxLevel;
    MM.AutomationStatus = true;

    std::ranges::fill(MM.SUUnlocked, true);
    std::ranges::fill(MM.SULevel, 99);
    MM.ResearchScientistsLevel = MM.ResearchEquipmentLevel = MM.ResearchQuantumTechLevel = 100;
    // One level short of the end, so that each research still has a price to work out.
    for (int research = 1; research <= researchCount; ++research)
        MM.RULevel[research] = MaxResearchLevel(research) - 1;

    MM.OutpostBuilt = MM.PersonnelBuilt = MM.FirstMissionDone = MM.TokeniumUnlocked = MM.FirstLootClaimDone = true;
    MM.PersonnelLevel = {{100, 100, 100, 100}};
    MM.MasteryLevelNew = 1000;
    std::ranges::fill(MM.BadgeAcquired, true);
    std::ranges::fill(MM.PlanetUnlocked, true);
    for (auto& completed : MM.CampaignMissionCompleted)
        std::ranges::fill(completed, true);
    std::ranges::fill(MM.MaterialUnlocked, true);
    std::ranges::fill(MM.Material, 1e12);
    std::ranges::fill(MM.MaterialExchangeLevel, 2000);
    std::ranges::fill(MM.ProcessedItems, 1e4);
    std::ranges::fill(MM.ProcessedItemMultiplierLevel, 100);
    MM.ProjectsMainPageLevel = 7;
    std::ranges::fill(MM.ProjectLevel, 60);
    std::fill_n(MM.MilestoneAcquired.begin(), 30, true);
    MM.Blueprints = 10;
    std::ranges::fill(MM.GearItemLevel, 500);

    MM.Diamonds = 1'000'000;
    std::ranges::fill(MM.CardPurchased, true);
    std::ranges::fill(MM.DULevel, 10);
    std::ranges::fill(MM.ATULevel, 10);
}

void SaveEverything(const std::string& folder) {
    DataFolder files(folder);
    Game game(ThisMachine(files, folder + "/service"));
    game.Start();
    GiveEverything(game);
    game.saveSystem.SaveGame();
}

// Playing

void Wait(int milliseconds) {
    // Runs the event loop instead of sleeping, so that timers and drawing go on meanwhile.
    QEventLoop loop;
    QTimer::singleShot(milliseconds, &loop, &QEventLoop::quit);
    loop.exec();
}

// Returns at the next frame swapped, so a redraw must be due or this waits without end.
void WaitUntilDrawn(Ui& ui) {
    QEventLoop loop;
    QObject::connect(&ui.window(), &QQuickWindow::frameSwapped, &loop, &QEventLoop::quit);
    loop.exec();
}

// The frame of length 0 lets the interface take up the new place without advancing time. Waiting
// for the picture makes the drawing part of what a caller measures.
void Open(Ui& ui, const std::string& place) {
    ui.game.navigationManager.Open(place);
    ui.frame(0);
    WaitUntilDrawn(ui);
}

void SendAllCrews(Game& game) {
    for (int mission = 1; mission <= missionCount; ++mission)
        if (game.missions.CanStart(mission))
            game.missions.Start(mission, {{2, 2, 2, 2}});
}

// With the automation's purchases
void PayTimeAway(Ui& ui) {
    ui.frame(0);
    ui.tap("OfflineManager.SetOfflineAutomationYes");
    // Frames of length 0 carry the loading forward without adding play time.
    while (ui.game.state.OfflineLoading)
        ui.frame(0);
    Open(ui, "Generators");
}

// Moves the time of the save into the past, so the game's own check finds the gap and pays for it
// as after a real absence.
void StayAway(Ui& ui, std::int64_t steps) {
    ui.game.state.TimeOfSave = {ui.game.platform.universalTime().steps - steps};
    ui.game.offlineManager.OfflineIncomeCheckerEnum();
    PayTimeAway(ui);
}

// Finds places by the name of their reading: NavigationManager.FleetClosed gives Fleet, provided
// that it reads as empty. The set keeps them sorted, so pages are visited in the same order each
// time.
std::set<std::string> OpenPlaces(const Game& game) {
    constexpr std::string_view before = "NavigationManager.", after = "Closed";
    std::set<std::string> places;
    for (const auto& [name, read] : game.readings)
        if (name.starts_with(before) && name.ends_with(after) && read() == Value(""))
            places.insert(name.substr(before.size(), name.size() - before.size() - after.size()));
    return places;
}

double Megabytes() {
    long all = 0, inMemory = 0;
    // The second number is the memory resident in RAM, in pages: 25600 pages of 4096 bytes make
    // 100 MB.
    std::ifstream("/proc/self/statm") >> all >> inMemory;
    return static_cast<double>(inMemory * sysconf(_SC_PAGESIZE)) / (1 << 20);
}

// Measuring

double ShareAtRest() {
    // Lets the work left over from opening the page die down first.
    Wait(1000);
    constexpr int seconds = 4; // some ticks
    // Milliseconds of a core become a share of the time waited: 120 ms in 4 seconds are 0.03, or
    // 3%.
    return Least(5, TimeOfACore, [] { Wait(1000 * seconds); }) / 1000 / seconds;
}

// Comes first among the measurements, since pages opened earlier would raise the memory figure.
// The phone's size is put back at the end for those that follow.
void PrintRest(Ui& ui) {
    Print("home page at rest", 100 * ShareAtRest(), 3, "% of a core");
    Print("its memory", Megabytes(), 150, "MB");
    const QSize phone = ui.window().size();
    ui.window().resize(1366, 768);
    Open(ui, "Fleet");
    Print("two pages at rest in a wide window", 100 * ShareAtRest(), 6, "% of a core");
    ui.window().resize(phone);
    Open(ui, "Generators");
}

void PrintWork(Ui& ui) {
    Game& game = ui.game;
    constexpr int ticks = 1000;
    // Purchases would otherwise be counted in with the tick. They are switched on again below,
    // before the day away is measured.
    game.state.AutomationStatus = false;
    const double tick = Least(5, TimeOfACore, [&] {
        for (int tick = 0; tick < ticks; ++tick)
            game.tickHandler.Frame(game.tickHandler.MaxTickTime());
    });
    game.state.AutomationStatus = true;
    // The measured milliseconds cover 1000 ticks, so 45 ms in all means 45 microseconds for each.
    Print("a tick without its purchases", 1000 * tick / ticks, 60, "microseconds");
    // Told by the clock, because waiting for the disk takes no time of a core.
    Print("a save", Least(50, TimeByTheClock, [&] { game.saveSystem.SaveGame(); }), 2, "ms");
    Print("a day away", Least(3, TimeOfACore, [&] { StayAway(ui, DateTime::day); }) / 1000, 5, "s");
}

void PrintPages(Ui& ui) {
    std::vector<std::pair<double, std::string>> openings;
    for (const std::string& place : OpenPlaces(ui.game)) {
        // Each opening starts from the same page, and the pause keeps the work of that change out
        // of the figure.
        Open(ui, "Generators");
        Wait(100);
        openings.emplace_back(Least(1, TimeOfACore, [&] { Open(ui, place); }), place);
        Wait(100);
    }
    // Pairs compare by their first part, so the slowest come first and names only break ties.
    std::ranges::sort(openings, std::greater());
    std::printf("the slowest of %zu pages to open:\n", openings.size());
    for (std::size_t at = 0; at < std::min<std::size_t>(openings.size(), 5); ++at)
        Print("    " + openings[at].second, openings[at].first, 150, "ms");
}

// With a look at every page, a reset and an hour away
void PlayAnHour(Ui& ui) {
    // An hour is 14400 frames of a quarter second, run as fast as the machine can and not in real
    // time.
    constexpr double frame = 0.25;
    for (const std::string& place : OpenPlaces(ui.game))
        Open(ui, place);
    StayAway(ui, DateTime::day / 24);
    Open(ui, "LoopResetConfirmationPanel");
    ui.tap("LoopModifiers.PerformLoop");
    Open(ui, "Generators");
    SendAllCrews(ui.game);
    for (double time = 0; time < 3600; time += frame) {
        ui.frame(frame);
        // No event loop runs here, so the window gets its turn to handle events and draw only
        // through this call.
        QCoreApplication::processEvents();
    }
}

// The first two hours fill whatever is built once and kept. Growth over the next six then points
// to memory that keeps piling up.
void PrintGrowth(Ui& ui) {
    for (int hour = 1; hour <= 2; ++hour) // until all that is kept has been shown
        PlayAnHour(ui);
    const double before = Megabytes();
    for (int hour = 3; hour <= 8; ++hour)
        PlayAnHour(ui);
    Print("memory gained from the 3rd to the 8th hour", Megabytes() - before, 5, "MB");
}

// A process of its own, as the player starts one. The first picture alone is timed several times.
int Measure(int argc, char** argv) {
    // The arguments are the mode, the folder with the save, and the caller's clock reading just
    // before the launch.
    const std::string folder = argv[2];
    const double start = std::stod(argv[3]);
    QGuiApplication app(argc, argv);
    DataFolder files(folder);
    Game game(ThisMachine(files, folder + "/service"));
    game.Start();
    Ui ui(game);
    Sounds sounds(ui);
    ui.run();
    ui.window().resize(412, 915);
    WaitUntilDrawn(ui);
    // Prints nothing but the time since the launch, which the parent reads from the last line.
    if (argv[1] == std::string("--start")) {
        std::printf("%f\n", TimeByTheClock() - start);
        return 0;
    }

    ui.tap("StartGameSetter.StartButton");
    // Time has passed since the save was written, so the absence is settled before anything is
    // measured.
    PayTimeAway(ui);
    SendAllCrews(game);
    PrintRest(ui);
    PrintWork(ui);
    PrintPages(ui);
    PrintGrowth(ui);
    return 0;
}

}

int main(int argc, char** argv) {
    // Three arguments mean that this program was started by itself, to do the measuring in a fresh
    // process.
    if (argc == 4)
        return Measure(argc, argv);

    const QCoreApplication app(argc, argv);
    // The child processes inherit both settings; this one opens no window.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    // Removed again when main returns. The player's own save is only copied into it, so the
    // measured play leaves the original as it was.
    const QTemporaryDir folder;
    if (argc < 2)
        SaveEverything(folder.path().toStdString());
    else if (!QFile::copy(argv[1] + QString(saveFile), folder.path() + saveFile)) {
        std::fprintf(stderr, "no save in %s\n", argv[1]);
        return 2;
    }

    const auto arguments = [&](const char* what) {
        // The clock is read at each call, right before the launch. The 'f' matters: the default
        // form keeps six digits and would round 123456789 to 1.23457e+08.
        return QStringList{what, folder.path(), QString::number(TimeByTheClock(), 'f')};
    };
    double firstFrame = 1e9;
    for (int time = 0; time < 10; ++time) {
        QProcess run;
        run.start("/proc/self/exe", arguments("--start"));
        run.waitForFinished();
        // Trimming drops the final line break, which would otherwise leave an empty last line.
        // Anything printed before the time is passed over.
        firstFrame = std::min(firstFrame, run.readAllStandardOutput().trimmed().split('\n').last().toDouble());
    }
    Print("first frame after the start", firstFrame, 300, "ms");
    // Its output goes straight to this program's, and its exit code becomes this one's.
    return QProcess::execute("/proc/self/exe", arguments("--play"));
}
