#pragma once

#include "arcade/Minigame.h"
#include "base/Numbered.h"
#include "core/GeneratorManager.h"
#include "research/ResearchLaboratory.h"
#include "shards/ShardMining.h"

// The arcade: a visit offers one of two games by turns, counts down, keeps its time, lives and score, and pays the score in
// ticks of production that the player can watch. Then the arcade rests for a while. Leaving its page is the one way out.
class ArcadeManager : public Component {
public:
    enum Phase { Closed, Introduction, Countdown, Playing, Rewards, Summary };
    enum Games { BlingBlong = 1, Snek };

    explicit ArcadeManager(Game& game);

    void ArcadeInitializer();
    void Frame(double seconds);
    void Interrupt(); // the player is no longer here

    bool IsOpen() const { return phase != Closed; }
    bool IsBusy() const { return phase >= Countdown && phase <= Rewards; }
    Games CurrentGame() const { return current; }
    double PartOfStep() const { return unplayed / Minigame::stepSeconds; } // since the last one

    // What happens in a game
    void Score(double points);
    void CountGoal();
    bool LoseLife(); // false when it was the last

    // For the summary, while rewards are given
    void Report(const ShardMining::Haul& haul);
    void Report(const ResearchLaboratory::Findings& findings);
    void ReportMissions(int completions, const BigDouble& points);

private:
    void DeclarePlaces();
    void Show();
    void ShowRewards();

    std::string NotAvailable() const;
    Routine ArcadeEnum();
    void ChoseMinigame();
    void StartGameButton();
    Routine CountdownAnimation();
    void StartGame();
    void PassSecond();
    void EndGameButton();
    void GameOver();
    void ExitMinigame();
    Minigame& Current();

    double ScoreToSeconds() const;
    double ScoreToTicks() const;
    double RoundedScoreToTicks() const;
    double ScoreToSecondsAcademy() const;
    Routine RewardLoader();
    void GiveRewardTicks();
    void FinishRewards();

    int GameDuration = 60;
    int CooldownInSeconds = 1'800;
    double ScoreDivider = 4;
    double ScorePower = 0.6;

    Phase phase = Closed;
    Games current = Snek;
    Routine cooldown, running; // the second is the countdown or the rewards

    // The game
    int countdown = 0; // 3, 2, 1, and 0 for "GO"
    int CountDown = 0; // seconds left
    int lives = 0;
    double CurrentScore = 0;
    bool newHighscore = false;
    double unplayed = 0; // seconds
    int steps = 0;       // of the second under way

    // Its rewards
    int Ticks = 0, TicksDone = 0;
    Numbered<BigDouble, markCount> MKGains; // MK1: Quorbs, the others: generators of the mark below
    BigDouble ShardGains, OperationGains, RPGains, StudyCompletions, RewardAPGains, RewardMissionCompletions;
    int RewardProjectCompletions = 0;
};
