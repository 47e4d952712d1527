#pragma once

#include "mechanisms/Component.h"
#include "shops/Achievements.h"

// Goals, rewards and notices of the achievements. Other features only add to the counts, and call Notice where a goal that they
// have reached should be told of; paying happens here, when the player claims.
class AchievementManager : public Component {
public:
    explicit AchievementManager(Game& game);

    BigDouble GoalOf(int family) const;

    void Notice(int family);
    void NoticeAll();
    void ForgetNotices() { toldSinceStart = {}; } // which told of another game
    void NoticeLevelGoal();                       // follows the notice of a new level
    void Claim(int family);
    void ResetVariables();

private:
    void Show();
    std::string Lock(int family) const;
    int Level(int family) const { return rows[family].level ? MM.*rows[family].level : 0; }
    BigDouble Count(int family) const;
    void SetCount(int family, const BigDouble& count);
    int RewardOf(int family) const;
    bool IsDone(int family) const { return family == Achievement::Quorbmas && MM.QuorbmasCompleted; }
    bool IsReached(int family) const { return !IsDone(family) && Count(family) >= GoalOf(family); }
    void Tell(const std::string& words);

    Numbered<Achievement, achievementCount> rows;
    Numbered<bool, achievementCount> toldSinceStart;
};
