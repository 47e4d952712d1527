#pragma once

#include "player/Diary.h"
#include "player/Outlook.h"
#include "player/Phone.h"
#include "player/Wishes.h"

#include <filesystem>
#include <memory>

// When someone plays, and how. All times in seconds; the last eight hours of each day are night.
struct Profile {
    std::string name;
    double firstVisit;
    double visit, every;   // how long the others last, and from one to the next
    bool careless = false; // buys and resets at random
};
extern const std::vector<Profile> profiles;

// A person who plays the game: sees what the screen shows, taps and holds, waits, leaves and comes back. He goes round the pages,
// takes what is given and buys what is cheap, thinks about the dearer things when there is nothing else to do, and resets when that
// pays better than the last time.
class Player {
public:
    struct Setting {
        std::string name;
        BigDouble value;
    };

    // With a folder he goes on from the save in it.
    explicit Player(const Profile& profile, unsigned seed = 1, const std::vector<Setting>& tuning = {},
                    const std::filesystem::path& folder = {});

    void Play(double seconds);                     // goes on from where the player is
    void Measure() { diary.Measure(*game, time); } // now, and not when the diary next would
    void LeaveSave(const std::filesystem::path& folder);

    const Profile profile;
    Diary diary;
    double time = 0; // since the first tap

private:
    struct Visit {
        double start, end;
    };
    Visit NextVisit(double from) const;
    bool IsHere() const { return time < leaves; }
    bool HasTimeToRebuild(double after = 0) const;

    std::unique_ptr<Game> NewGame(Phone& on) const;
    void LoadGame();
    void Enter();
    void CreateAccount();
    void PassTime(double seconds);
    void Wait(double seconds);
    double UntilTick() const;
    void Look();

    void PlayWithCare();
    void SpendModPoints();
    void SpendShards();
    void Research();
    const Wish* CheapestResearch() const;
    const Wish* DearestResearchWithin(const BigDouble& means) const;
    BigDouble ResearchPointsAfter(double seconds) const;
    void SpendResearchPoints();
    void PrepareToLeave();
    void FastBuy(const std::string& where, std::initializer_list<const char*> taps);
    void TakeGear();
    void Shop(Currency currency);
    void BuyWhatIsCheap();
    void SpendPoints(const std::string& where);
    void SpendOnWhatLasts();
    void Automate();
    bool LoadoutIsAtWork(int ship) const;
    void SendCrews();
    bool DeservesABetterCrew(int mission) const;
    void SendCrew(int mission);
    bool PlayArcade();
    const Wish* BestBuy() const;
    bool ResetPays() const;
    bool AwaitsFirstFruits() const;
    void Imagine(const Wish& wish) const;

    void PlayAtRandom();

    bool CanBuy(const Wish& wish);
    void GoTo(const std::string& place);
    void Tap(const std::string& name);
    void Take(const Claim& claim);
    void Buy(const Wish& wish, const std::function<bool()>& more = {});
    void Start(const Wish& research);
    void BuyFirst(const Wish& wish);
    void Hold(const Wish& wish, const std::function<bool()>& goesOn);
    bool CanReset() const;
    void Reset();
    void BeginAnew();

    const std::vector<Setting> tuning;
    std::mt19937 random;
    Phone phone, otherPhone;
    std::unique_ptr<Game> game, imagined; // the second is where the player thinks purchases through
    MasterManager lastRun;                // just before its reset
    std::vector<Wish> wishes;
    std::vector<Claim> claims;
    Numbered<std::vector<int>, treeCount> unplanned; // installs of this run that no loadout holds, in their order
    bool away = false;
    double crewsSeen = -1;    // the visit in which he last looked after those that are out
    double arcadeLeft = -day; // when he last did
    int framesSinceTick = 0;
    double leaves = 0;       // or is stopped
    std::string page, sheet; // that he is on
    BigDouble leftOver;      // mod points that he has found no use for
};
