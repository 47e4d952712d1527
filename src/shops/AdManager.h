#pragma once

#include "base/Number.h"
#include "base/Numbered.h"
#include "mechanisms/Component.h"
#include "mechanisms/Targets.h"
#include "ui/GeneralFunctionsManager.h"

struct Chest {
    const char *title, *size; // the size stands in the names of its texts
    float interval;           // seconds
    Gain pays;
    Goal raisedBy;
    Number reward;
    float seconds; // of production that it skips
    int maxCount;  // a day
    int SavedState::*count;
    bool SavedState::*automatic;
};

// The token chest and the diamond chest. From level 2 each fills on its own timer while the game is open, and is claimed by its
// switch: at once while that is on, else when it is switched on. A claim also pays some seconds of Quorb production.
class AdManager : public Component {
public:
    enum Reward { Nothing, TokenChest, DiamondChest, Boost };
    static constexpr int chestCount = 2;

    explicit AdManager(Game& game);

    void Start();
    void NewDay(); // the counts begin again, with one chest of each kind

private:
    struct Timer {
        Routine filling, closing;
        bool ready = false, open = false;
    };

    void DeclareRequests();
    void Show();

    bool IsLocked(int chest) const;
    Routine ChestRoutine(int chest);
    void ToggleAuto(int chest);
    void Claim(int chest);
    Routine OpenAMoment(int chest);
    void LoadRewardedAd();

    int Left(int chest) const { return std::max(chests[chest].maxCount - MM.*chests[chest].count, 0); }
    bool Waits(int chest) const { return timers[chest].ready && Left(chest) > 0; }
    BigDouble FinalAdReward(int chest) const;
    float FinalAdSeconds(int chest) const;
    BigDouble AdQuorbGains(int chest) const;

    Numbered<Chest, chestCount> chests;
    Numbered<Timer, chestCount> timers;
    Reward selected = Nothing; // for the next request
};
