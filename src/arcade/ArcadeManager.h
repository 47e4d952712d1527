#pragma once

#include "arcade/Minigame.h"
#include "persistence/Earnings.h"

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
    int StepsPlayed() const { return stepsPlayed; }
    bool StandsStill() const { return stillSteps > 0; } // for the eye to see how a life was lost
    double PartOfStep() const;                          // since the last one

    // What happens in a game
    void Score(double points);
    void CountAllTime(); // a goal, or a Quorb eaten
    void LoseLife();

    bool inFront = true; // or else a game in play waits
    Earnings earned;     // by the last game's rewards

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
    void Step();
    void PassSecond();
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
    double ScoreDivider = 4.5;
    double ScorePower = 0.6;

    Phase phase = Closed;
    Games current = Snek;
    Routine cooldown, running; // the second is the countdown or the rewards

    // The game
    int toStart = 0; // 3, 2, 1, and 0 for "GO"
    int secondsLeft = 0;
    int lives = 0;
    double CurrentScore = 0;
    bool newHighscore = false;
    double unplayed = 0; // seconds
    int stepsPlayed = 0;
    int stillSteps = 0; // that it stands still

    // Its rewards
    int Ticks = 0, TicksDone = 0;
};
