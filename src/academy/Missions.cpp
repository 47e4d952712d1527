/*
 * Runs the missions: who is away on them, how long they take and what they pay. The state lives in
 * MM and is reached through the references in a Run; Start fills it and Stop clears it. TickSecond
 * adds a second to each running mission and lets Complete pay those whose time is up, while
 * OfflineMissionTicker covers a longer absence in larger steps. Durations aren't stored but worked
 * out from crew and bonuses whenever they are needed, so a change in either acts on missions
 * already under way. Whoever changes an active or completed flag must call Recount afterwards.
 */
#include "academy/Missions.h"

#include "Game.h"
#include "ui/GeneralFunctionsManager.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace {

constexpr float shortestCycle = 2;

// The farms of Wasta go on where a cycle has ended within a second; elsewhere the rest of that second is lost.
constexpr bool KeepsSurplus(int planet) {
    return planet == 1;
}

// After a long absence a farm pays for several cycles at once. What fills no batch is not paid.
int BatchSize(int mission, float cycles) {
    // A second farm with 507 cycles gets batches of 10, so 50 batches pay for 500 cycles and 7 go
    // unpaid. The bounds are strict: exactly 500 cycles still fall into the middle band, and up to
    // 100 each cycle is paid singly.
    const bool isFirst = NumberOf(mission) == 1;
    if (cycles > 500)
        return isFirst ? 20 : 10;
    if (cycles > 100)
        return isFirst && PlanetOf(mission) != 2 ? 10 : 5;
    return 1;
}

}

Missions::Missions(Game& game) : Component(game), missions(startMissions) {
    // The lambda looks at the completed flag whenever it is called, so it also holds good after a
    // state has been replaced. It captures the mission by value, as the loop variable is gone by
    // then.
    for (int mission = 1; mission <= missionCount; ++mission)
        if (LeavesBonus(mission))
            game.bonuses.Raise(Feature::Academy, BonusOf(mission),
                               [this, mission] { return Completed(mission) ? missions[mission].bonus : 1; });
    DeclareTuning();
    DeclarePlaces();
    Show();
}

// The members are references, so writing through even a const Run changes the state in MM.
// Campaign missions of one planet all get the same crew, which is why CanStart refuses a second
// one while the first has its crew out, whereas a farm is blocked by its own crew alone.
Missions::Run Missions::RunOf(int mission) const {
    const int planet = PlanetOf(mission), number = NumberOf(mission);
    if (IsFarm(mission))
        return {MM.FarmMissionActive[planet][number], MM.FarmMissionProgress[planet][number],
                MM.FarmPersonnelOnMission[planet][number]};
    return {MM.CampaignMissionActive[planet][number], MM.CampaignMissionProgress[planet][number],
            MM.CampaignPersonnelOnMission[planet]};
}

// After the state has been replaced. Bonuses may lend units, so the count comes last.
void Missions::InitializeMissions() {
    game.missionPanel.Close();
    // Only adds unlocks and takes none away. It must come before MendRuns, which asks IsOpen and
    // would otherwise stop runs on a planet whose flag was missing.
    for (int planet = 1; planet < planetCount; ++planet)
        MM.PlanetUnlocked[planet + 1] |= MM.CampaignMissionCompleted[planet][campaignCount];
    MendRuns();
    Recount();
    // One overdrawn kind of unit is enough to call all farms home; campaign missions go on. Later
    // rounds of the loop do no harm, as Stop ignores what isn't running.
    for (int unit = 1; unit <= unitCount; ++unit)
        if (Available(unit) < 0)
            StopAllFarms();
}

// In a damaged save missions may run without a crew, with too large a one or behind a lock, or crews be away on none.
void Missions::MendRuns() {
    for (int planet = 1; planet <= planetCount; ++planet) {
        bool hasCampaign = false;
        for (int place = 1; place <= missionsAPlanet; ++place) {
            const int mission = CampaignMission(planet, place);
            const Run run = RunOf(mission);
            const bool isStaffed = Size(run.crew) > 0 && (!IsFarm(mission) || Size(run.crew) <= missions[mission].MaxPersonnel);
            // If several campaign missions of a planet are marked active, the first valid one in
            // order of place keeps running and the others are switched off.
            run.active = run.active && isStaffed && IsOpen(mission) && !IsCompleted(mission) && (IsFarm(mission) || !hasCampaign);
            hasCampaign |= run.active && !IsFarm(mission);
            if (!run.active) {
                run.progress = 0;
                // A campaign crew can't be cleared here, since a running mission of the same
                // planet may be using it. That waits until the loop has shown that there is none.
                if (IsFarm(mission))
                    run.crew = {};
            }
        }
        if (!hasCampaign)
            MM.CampaignPersonnelOnMission[planet] = {};
    }
}

// Counts afresh from the flags instead of adding and subtracting, so it may be called at any time
// and as often as needed.
void Missions::Recount() {
    for (int planet = 1; planet <= planetCount; ++planet) {
        const auto count = [](const auto& flags) { return static_cast<int>(std::ranges::count(flags, true)); };
        MM.PlanetCampaignProgress[planet] = count(MM.CampaignMissionCompleted[planet]);
        MM.PlanetFarmActiveCount[planet] = count(MM.FarmMissionActive[planet]);
        MM.PlanetMissionActive[planet] = MM.PlanetFarmActiveCount[planet] + count(MM.CampaignMissionActive[planet]) > 0;
    }
}

// Starting and stopping

bool Missions::IsOpen(int mission) const {
    const int planet = PlanetOf(mission), before = OpensAfter(mission);
    return (planet == 1 || MM.PlanetUnlocked[planet]) && (before == 0 || MM.CampaignMissionCompleted[planet][before]);
}

void Missions::Start(int mission, const Crew& crew) {
    // Neither MaxPersonnel nor Available is checked here, so the caller must hand over a crew that
    // fits. Progress isn't reset either: Stop and MendRuns leave it at 0.
    if (!CanStart(mission) || Size(crew) < 1)
        return;
    const Run run = RunOf(mission);
    run.crew = crew;
    run.active = true;
    Recount();
}

void Missions::Stop(int mission) {
    // Needed for more than speed: without it, stopping an idle campaign mission would send home
    // the crew of the one that is running on the same planet.
    if (!IsRunning(mission))
        return;
    const Run run = RunOf(mission);
    run.active = false;
    run.progress = 0;
    run.crew = {};
    Recount();
    game.missionPanel.Ended(mission);
}

void Missions::StopAllMissions() {
    for (int mission = 1; mission <= missionCount; ++mission)
        Stop(mission);
}

void Missions::StopAllFarms() {
    for (int mission = 1; mission <= missionCount; ++mission)
        if (IsFarm(mission))
            Stop(mission);
}

int Missions::Available(int unit) const {
    int away = game.missionPanel.Picked(unit);
    for (int planet = 1; planet <= planetCount; ++planet) {
        away += MM.CampaignPersonnelOnMission[planet][unit];
        for (const Crew& crew : MM.FarmPersonnelOnMission[planet])
            away += crew[unit];
    }
    return game.personnel.TotalUnits(unit) - away;
}

// Those who are on it and those who are free, the strongest first.
Crew Missions::BestCrew(int mission) const {
    Crew best, pool = CrewOf(mission);
    // A negative Available counts as 0, or it would eat into the crew that is already on the
    // mission.
    for (int unit = 1; unit <= unitCount; ++unit)
        pool[unit] += std::max(Available(unit), 0);
    while (Size(best) < missions[mission].MaxPersonnel) {
        int strongest = 0;
        for (int unit = 1; unit <= unitCount; ++unit)
            if (pool[unit] > 0 &&
                (!strongest || game.personnel.IndividualOutput(unit) > game.personnel.IndividualOutput(strongest)))
                strongest = unit;
        if (!strongest)
            break;
        // With room for 10, 4 of the strongest kind and 20 of the next give a crew of 4 and 6.
        // Emptying the pool of that kind afterwards makes sure that the loop ends.
        best[strongest] = std::min(pool[strongest], missions[mission].MaxPersonnel - Size(best));
        pool[strongest] = 0;
    }
    return best;
}

// By a tenth or more, though a campaign mission would begin anew.
bool Missions::CouldBeFaster(int mission) const {
    if (!IsRunning(mission))
        return false;
    const float now = IsFarm(mission) ? Duration(mission, CrewOf(mission)) : SecondsLeft(mission);
    return Duration(mission, BestCrew(mission)) < 0.9f * now;
}

bool Missions::UnitsAreFree() const {
    return HowMany(unitCount, [this](int unit) { return Available(unit) > 0; }) > 0;
}

int Missions::Idle(int planet) const {
    return UnitsAreFree() ? HowMany(missionsAPlanet, [&](int place) { return CanStart(CampaignMission(planet, place)); }) : 0;
}

// Durations

float Missions::MissionTimeDivision() const {
    return 2 * game.bonuses.SingleTotal(Goal::MissionSpeed);
}

float Missions::RawDuration(int mission, const Crew& crew) const {
    float seconds = SecondsPerMP * static_cast<float>(missions[mission].MPRequirement);
    // Without a crew the time is that of a power of 1, which avoids a division by zero. For 100 MP
    // at 3600 seconds each, a power of 50 and a division of 2, it is 360000 / 50 / 2 = 3600
    // seconds.
    if (Size(crew) >= 1) {
        float power = 0;
        for (int unit = 1; unit <= unitCount; ++unit)
            power += static_cast<float>(game.personnel.IndividualOutput(unit).ToDouble()) * static_cast<float>(crew[unit]);
        seconds /= power;
    }
    return seconds / MissionTimeDivision();
}

float Missions::Duration(int mission, const Crew& crew) const {
    const float seconds = RawDuration(mission, crew);
    return IsFarm(mission) ? std::max(seconds, shortestCycle) : seconds;
}

bool Missions::IsMaxed(int mission, const Crew& crew) const {
    // Asks for the raw duration, because Duration has already been lifted to the shortest cycle.
    // Exactly 2 seconds don't count as maxed.
    return IsFarm(mission) && RawDuration(mission, crew) < shortestCycle;
}

float Missions::SecondsLeft(int mission) const {
    const Run run = RunOf(mission);
    // Progress can exceed the duration when a bonus shortens it between two ticks.
    return std::max(Duration(mission, run.crew) - run.progress, 0.0f);
}

// Rewards

BigDouble Missions::XPReward(int mission) const {
    return missions[mission].XpBaseReward * game.missionMastery.XPBonus();
}

bool Missions::Pays(int mission, Loot::Kind kind) const {
    const auto isOfIt = [kind](const Loot& loot) { return loot.kind == kind && loot.amount > 0; };
    return kind == Loot::AcademyPoints || std::ranges::any_of(missions[mission].loot, isOfIt);
}

BigDouble Missions::Reward(int mission, Loot::Kind kind) const {
    const Mission& row = missions[mission];
    if (kind == Loot::AcademyPoints)
        return row.ApBaseReward * game.bonuses.Total(Goal::AcademyPoints);
    const auto found = std::ranges::find(row.loot, kind, &Loot::kind);
    if (found == row.loot.end())
        return 0;
    if (Loot::IsMaterial(kind))
        return found->amount * game.bonuses.Total(Goal::Materials) * TotalMaterialsBonus;
    const bool isLimited = kind == Loot::Tokenium && IsFarm(mission);
    // The limit is tested before the payment and doesn't cut it: with 99 of 100 reached, a farm
    // that brings 5 still pays all 5, and nothing after that.
    return isLimited && MM.DailyTokenium >= game.tokeniumMarket.FinalDailyTokeniumLimit() ? 0 : found->amount;
}

BigDouble Missions::PerMinute(auto reward) const {
    BigDouble total;
    for (int mission = 1; mission <= missionCount; ++mission)
        if (IsRunning(mission))
            total += reward(missions[mission]) / BigDouble(Duration(mission, CrewOf(mission)) / 60);
    return total;
}

BigDouble Missions::TotalAPPerMinute() const {
    return game.bonuses.Total(Goal::AcademyPoints) * PerMinute([](const Mission& row) { return row.ApBaseReward; });
}

BigDouble Missions::TotalXPPerMinute() const {
    return game.missionMastery.XPBonus() * PerMinute([](const Mission& row) { return row.XpBaseReward; });
}

// Time

void Missions::TickSecond() {
    bool isOver = false;
    for (int mission = 1; mission <= missionCount; ++mission)
        if (const Run run = RunOf(mission); run.active) {
            run.progress += 1;
            isOver |= Complete(mission);
        }
    if (isOver)
        game.missionMastery.CheckMasteryLevelUp();
    game.academyTutorial.CheckFirstMission();
}

bool Missions::Complete(int mission) {
    const Run run = RunOf(mission);
    const float duration = Duration(mission, run.crew);
    if (run.progress < duration)
        return false;
    if (IsFarm(mission)) {
        // With a duration of 2.5, a farm on planet 1 ends its first cycle at 3, keeps 0.5 and ends
        // the next one two ticks later: two payments in 5 seconds. Elsewhere they take 6.
        run.progress = KeepsSurplus(PlanetOf(mission)) ? run.progress - duration : 0;
        Pay(mission, 1);
        return true;
    }
    Pay(mission, 1); // its own bonus comes afterwards
    Stop(mission);
    Completed(mission) = true;
    if (NumberOf(mission) == campaignCount && PlanetOf(mission) < planetCount)
        MM.PlanetUnlocked[PlanetOf(mission) + 1] = true;
    // Stop has counted already, but before the completed flag was set.
    Recount();
    Tell(mission);
    return true;
}

void Missions::Tell(int mission) {
    const std::string planet = planetNames.WordOf(PlanetOf(mission));
    const std::string text = planet + ": " + WordsOf(mission).name + " is completed";
    if (MM.OfflineLoading)
        game.offlineManager.ReportMissionCompleted(text);
    else
        game.events.Tell(text);
}

void Missions::Pay(int mission, int times) {
    const BigDouble points = Reward(mission, Loot::AcademyPoints) * times;
    MM.MasteryLevelXPProgress += XPReward(mission) * times;
    game.inventory.Add(Loot::AcademyPoints, points);
    game.Tally({.academyPoints = points, .missions = times});
    for (const Loot& loot : missions[mission].loot)
        if (loot.amount > 0) {
            const BigDouble amount = Reward(mission, loot.kind) * times;
            game.inventory.Add(loot.kind, amount);
            if (loot.kind == Loot::Tokenium && IsFarm(mission))
                MM.DailyTokenium += amount.ToDouble();
        }

    if (MM.ShipUnlocked[7])
        MM.ShipRankProgress[7] += times;
    game.fleetManager.ShipRankUp(7);
    MM.MissionsCompleted[ThisLoop] += times; // those of a construction were never counted
    MM.MissionsCompleted[AllTime] += times;
}

// What a planet's crews have done in the time away. It starts no mission.
Routine Missions::OfflineMissionTicker(int planet, float seconds) {
    const float away = std::nearbyint(seconds);
    for (int place = 1; place <= missionsAPlanet; ++place) {
        const int mission = CampaignMission(planet, place);
        if (!IsRunning(mission))
            continue;
        const Run run = RunOf(mission);
        const float duration = Duration(mission, run.crew);
        // If the time just suffices, progress equals the duration and the next tick completes the
        // mission.
        if (away <= duration - run.progress) {
            run.progress += away;
        } else if (!IsFarm(mission)) {
            // Set to the exact end, so that Complete accepts it; the time left over is dropped.
            run.progress = duration;
            Complete(mission);
        } else if (away < duration) {
            run.progress += away;
            Complete(mission);
        } else {
            const float cycles = std::floor(away / duration);
            const int size = BatchSize(mission, cycles);
            for (int batches = static_cast<int>(cycles) / size; batches > 0; --batches) {
                Pay(mission, size);
                co_await nextFrame;
            }
            // Asked anew, as bonuses may have changed during the frames in between. The sum may
            // pass a whole cycle: 7 seconds plus a rest of 5 make 12 of 10, and the next tick pays
            // for it.
            run.progress += std::fmod(away, Duration(mission, run.crew));
        }
    }
}
