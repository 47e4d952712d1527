#pragma once

#include "academy/MissionCatalogue.h"
#include "mechanisms/Component.h"
#include "mechanisms/Value.h"

// Thirty-three missions on three planets. Whoever sends a crew gets it back, with its loot, when the mission is over; the
// stronger the crew, the sooner. They run in seconds and not in ticks.
class Missions : public Component {
public:
    explicit Missions(Game& game);

    void InitializeMissions();
    void TickSecond();
    Routine OfflineMissionTicker(int planet, float seconds);

    bool IsOpen(int mission) const; // its planet is, and what comes before it is done
    bool IsCompleted(int mission) const { return !IsFarm(mission) && Completed(mission); }
    bool IsRunning(int mission) const { return RunOf(mission).active; }
    bool CanStart(int mission) const { return IsOpen(mission) && !IsCompleted(mission) && Size(CrewOf(mission)) == 0; }
    void Start(int mission, const Crew& crew);
    void Stop(int mission);
    void StopAllMissions();

    const Mission& Row(int mission) const { return missions[mission]; }
    const Crew& CrewOf(int mission) const { return RunOf(mission).crew; }
    int Available(int unit) const; // less than none if units have gone that were only lent
    bool UnitsAreFree() const;
    bool CouldBeFaster(int mission) const;
    int Idle(int planet) const; // missions that could be under way

    float Duration(int mission, const Crew& crew) const;
    bool IsMaxed(int mission, const Crew& crew) const; // as short as a farm's cycle gets
    float SecondsLeft(int mission) const;
    float MissionTimeDivision() const;

    // What one completion pays.
    bool Pays(int mission, Loot::Kind kind) const;
    BigDouble XPReward(int mission) const;
    BigDouble Reward(int mission, Loot::Kind kind) const;

    BigDouble TotalAPPerMinute() const;
    BigDouble TotalXPPerMinute() const;

private:
    // Where the game keeps a mission. A planet's campaign has one crew, as one of its missions runs at a time.
    struct Run {
        bool& active;
        float& progress;
        Crew& crew;
    };
    Run RunOf(int mission) const;
    bool& Completed(int mission) const { return MM.CampaignMissionCompleted[PlanetOf(mission)][NumberOf(mission)]; }

    void DeclareTuning();
    void DeclarePlaces();
    void Show();
    void ShowPlanets();
    void ShowMissions();
    Value::List Brings(int mission) const;

    void MendRuns();
    void Recount();
    float RawDuration(int mission, const Crew& crew) const;
    BigDouble PerMinute(auto reward) const;
    bool Complete(int mission); // if its time has come
    Crew BestCrew(int mission) const;
    void Tell(int mission);
    void Pay(int mission, int times);
    void StopAllFarms();

    Numbered<Mission, missionCount> missions;
    float SecondsPerMP = 3600;
    double TotalMaterialsBonus = 1;
};
