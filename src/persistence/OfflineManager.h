#pragma once

#include "base/Numbered.h"
#include "mechanisms/Component.h"
#include "persistence/Earnings.h"
#include "platform/Platform.h"

#include <memory>
#include <optional>

// The game's calendar. A time service, not the device, says what time it is; the clock of record follows it and runs on with
// the ticks in between. At every start and return the time away becomes ticks, which are made up for while the player reads
// what they brought. Nothing is saved until that is complete: whoever leaves in the middle gets all of it next time.
class OfflineManager : public Component {
public:
    explicit OfflineManager(Game& game);

    void Start();
    void Frame();

    // Asks for the time and grants the time away, if there is any.
    Routine OfflineIncomeCheckerEnum();
    void OnNetStatusChanged(bool connected);
    void DailyAndAdCounterChecker();
    static bool ClockIsTrusted(const SavedState& state);

    void AbandonRun(); // the game that it was for is being replaced
    bool IsPaying() const { return MM.OfflineLoading && !AskForAutomation; }

    Earnings earned; // by the last run
    int OfflineTicks() const;
    void ReportMissionCompleted(const std::string& text);
    void ReportResearch(const std::string& reached, const std::string& gained);

private:
    void ShowEarned();
    std::shared_ptr<WebReply> AskForTime();
    std::optional<DateTime> ReadTime(const WebReply& reply);
    Routine ContiousTimeLoader();
    void SetTime(DateTime now);

    void BeginRun(float secondsAway);
    void AnswerAutomation(bool automation);
    void NewOfflineLoader();
    Routine GiveOfflineShards();
    Routine GiveOfflineStudies();
    Routine GiveOfflineMissions();
    Routine GiveOfflineGens();
    void GiveOfflineGenGains(int ticks);
    void FinishRun();

    bool DayIsOver();
    Routine DailyAndAdsCheckerEnum();
    void BeginDay(DateTime now);
    DateTime NextReset(DateTime now) const;
    void AdvanceDay();
    void RestartCycle();

    int SmallTick = 1;
    int MediumTick = 1;
    int LargeTick = 5;
    int MediumTickSecondsRequirement = 1'800;
    int LargeTickSecondsRequirement = 14'400;

    DateTime lastFrame; // by the device
    bool connected = true;
    bool checkAgain = false; // when neither a run nor a game is under way
    bool AwaitingDailyCheck = false;
    bool AskForAutomation = false;
    bool gensCalculated = false, shardsCalculated = false, studiesCalculated = false, missionsCalculated = false;

    // The last run
    float tempSeconds = 0;
    double Ticks = 0;
    int TicksDone = 0;
    bool OfflineWithAutomation = false;
    int automationCount = 0;       // chunks since a pass was due
    std::string missionsCompleted; // a line each
    std::string researchReached, researchGained;
};
