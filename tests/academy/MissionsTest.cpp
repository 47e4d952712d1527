/*
 * Plays the academy's missions through taps and simulated seconds, then compares what the panels
 * say, what the loot reports hold and what the saved fields contain. Tests share the fixture's
 * game and its state MM, which they also write directly to put a mission at a chosen second or to
 * damage a save. The usual path is to set a mission's duration, start it with a crew, let seconds
 * pass and read the difference. Time comes in three forms, live steps, an absence ticker run for
 * one planet, and a full return to the game, and each has its own rules for leftover time. One
 * invariant runs through the longer tests: units owned are at home, picked, or away with a crew.
 */
#include "academy/AcademyTest.h"
#include "ui/Converter.h"

#include <random>
#include <set>

namespace {

// The helpers read the game from outside or reach into MM, so a mission has two addresses here: a
// number that runs on across the planets, and a planet with a place on it. PlanetOf and NumberOf
// turn the first into the second.
class MissionsTest : public AcademyTest {
protected:
    // What the panel of a mission says that it brings, by name
    std::map<std::string, std::string> Promised(int mission) const {
        // Keys join name and note, so a lasting bonus such as "Academy points" with the note
        // "stays" does not overwrite the loot line of the same name.
        std::map<std::string, std::string> amounts;
        const Value all = game.Read("Missions.Mission" + std::to_string(mission) + "Loot");
        for (const Value& loot : std::get<Value::List>(all)) {
            const auto part = [&](const char* name) { return std::get<std::string>(std::get<Value::Record>(loot).at(name)); };
            if (!part("amount").empty())
                amounts[part("name") + part("note")] = part("amount");
        }
        return amounts;
    }

    // What waits in the loot reports, and the mission XP
    std::map<std::string, std::string> Found() const {
        // The XP entry is there even at zero, so a size of 1 means that no loot report is showing.
        std::map<std::string, std::string> amounts = {{"Mastery XP", Display(MM.MasteryLevelXPProgress, WholeNumber)}};
        for (const std::string& kind : Words("1 2 3 4 5 6 7 8 9 10 11 12"))
            if (Flag("Inventory.LootReportBox" + kind))
                amounts[Text("Inventory.Loot" + kind + "Name")] = Text("TextHandlerSpaceAcademy.LootReport" + kind + "Text");
        return amounts;
    }

    static Amounts LastingBonus(int mission, double factor) {
        // The key is the campaign number on its planet, and the value names the total that the
        // finished mission raises. Numbers 1 and 4 raise nothing, and neither do farms.
        static const std::map<int, const char*> raised = {{2, "Quorbs"}, {3, "AP"}, {5, "Shards"}, {6, "RP"}, {7, "AP"}, {8, "MP"}};
        const bool has = !IsFarm(mission) && raised.contains(NumberOf(mission));
        return has ? Amounts{{raised.at(NumberOf(mission)), factor}} : nothing;
    }

    // Each unit is at home, picked, or away with the one mission that has it.
    void ExpectAllUnitsInTheirPlaces(const Crew& owned) const {
        // Counts every unit where the game says it is and compares the sums with what is owned, so
        // a lost unit and a doubled one both show.
        Crew seen;
        for (int unit = 1; unit <= unitCount; ++unit)
            seen[unit] = game.missions.Available(unit) + game.missionPanel.Picked(unit);
        // The mission number is not reset per planet; the inner loop carries it on, so it must
        // step even for missions that are skipped.
        for (int planet = 1, mission = 1; planet <= planetCount; ++planet) {
            int farms = 0, completed = 0;
            bool active = false;
            for (int place = 1; place <= missionsAPlanet; ++place, ++mission) {
                // Counted before the skip below, since a completed campaign mission is no longer
                // running.
                completed += game.missions.IsCompleted(mission);
                if (!game.missions.IsRunning(mission))
                    continue;
                const Crew& crew = game.missions.CrewOf(mission);
                EXPECT_TRUE(Size(crew) >= 1 && Size(crew) <= 8) << mission;
                EXPECT_TRUE(game.missions.IsOpen(mission) && !game.missions.IsCompleted(mission)) << mission;
                for (int unit = 1; unit <= unitCount; ++unit)
                    seen[unit] += crew[unit];
                // The farm count takes farms alone, while the active flag is set by a running
                // campaign mission too.
                farms += IsFarm(mission);
                active = true;
            }
            EXPECT_EQ(MM.PlanetFarmActiveCount[planet], farms);
            EXPECT_EQ(MM.PlanetCampaignProgress[planet], completed);
            EXPECT_EQ(MM.PlanetMissionActive[planet], active);
        }
        EXPECT_EQ(seen, owned);
        // A negative number at home could be balanced by too many units away and still give the
        // right sum, so it is checked by itself.
        for (int unit = 1; unit <= unitCount; ++unit)
            EXPECT_GE(game.missions.Available(unit), 0) << unit;
    }

    // As if the mission had been under way for some time
    float& Progress(const std::string& code) {
        // Farms and campaigns keep their seconds in separate arrays. The result is a reference, so
        // a test can set the progress as well as read it.
        const int mission = Number(code), planet = PlanetOf(mission), number = NumberOf(mission);
        return IsFarm(mission) ? MM.FarmMissionProgress[planet][number] : MM.CampaignMissionProgress[planet][number];
    }
    // A field that did not change reads as zero, so this can be compared with 0 directly.
    double Completions(const std::function<void()>& action) { return Changes(action)["MissionsCompletedAllTime"]; }
    void Absence(int planet, float seconds) {
        // The ticker pays over several frames, so the clock has to run until it ends. The frames
        // are a millisecond long to add next to no live time.
        const Routine ticker = game.missions.OfflineMissionTicker(planet, seconds);
        while (ticker.Running())
            game.clock.Frame(0.001, 0.001);
    }

    std::set<std::string> OpenPages() const {
        std::set<std::string> open;
        // A page counts as open when its "Closed" object is not locked, so the set can be compared
        // as a whole and an extra open page fails as much as a missing one.
        const auto look = [&](const std::string& page) {
            if (!Locked("NavigationManager." + page + "Closed"))
                open.insert(page);
        };
        look("BadgesPanel");
        for (int planet = 1; planet <= planetCount; ++planet)
            look("TooltipsPlanets" + std::to_string(planet));
        for (int mission = 1; mission <= missionCount; ++mission)
            look("TooltipMissions" + std::to_string(mission));
        return open;
    }
};

}

TEST_F(MissionsTest, All33PayWhatTheirPanelPromisesAndLeaveTheirBonusBehind) {
    EXPECT_EQ(Promised(Number("CCM3"))["Academy pointsstays"], "x10.00");
    // Three different factors, so that a panel or a payment that left one out, or took the wrong
    // one, would not match the other.
    for (const auto& [goal, factor] : {std::pair(Goal::AcademyPoints, 1.25), {Goal::Materials, 3}, {Goal::MissionXP, 1.7}})
        game.bonuses.Raise(Feature::Core, goal, [factor] { return factor; });
    for (const auto& [code, mission] : missionCodes) {
        SCOPED_TRACE(code);
        // Two seconds leave one step in which nothing may be paid yet and a second one that ends
        // the mission.
        Last(code, 2);
        const double factor = game.missions.Row(mission).bonus;
        const BigDouble before = game.bonuses.Total(Goal::AcademyPoints);
        auto promised = Promised(mission);
        // Lasting bonuses are promised on the panel but never arrive as loot, so they are taken
        // out before the comparison. The next check makes sure that exactly the expected number
        // went, one or none.
        std::erase_if(promised, [](const auto& line) { return line.first.ends_with("stays"); });
        EXPECT_EQ(Promised(mission).size() - promised.size(), LastingBonus(mission, 2).size());

        Start(code);
        Step();
        EXPECT_EQ(Found().size(), 1u); // no loot
        EXPECT_EQ(Moves([&] { Step(); }), LastingBonus(mission, factor));
        EXPECT_EQ(Found(), promised);
        game.Tap("Inventory.ClaimAllLootReports");
        EXPECT_EQ(Found().size(), 1u);
        // Claiming the reports leaves the mission XP as it is. Without this the next mission's XP
        // would be added to it and miss its promise.
        MM.MasteryLevelXPProgress = 0;
        // A farm begins its next cycle by itself, while a campaign mission ends with its payment.
        EXPECT_EQ(game.missions.IsRunning(mission), IsFarm(mission));
        // Frees the farm's crew and keeps it from paying again during the next mission's steps.
        game.missions.StopAllMissions();
        EXPECT_GE(game.bonuses.Total(Goal::AcademyPoints), before);
    }
    // Each of the 33 missions was paid exactly once: three planets with eight campaign missions
    // and three farms.
    EXPECT_EQ(MM.MissionsCompleted[ThisLoop], 33);
}

// In figures, as the panels reckon by the same rules as the pay.
TEST_F(MissionsTest, EachBonusReachesTheMissions) {
    // The first campaign mission opens both the first farm and the second campaign mission, which
    // are started below.
    MM.CampaignMissionCompleted[1][1] = true;
    for (const std::string mission : {"Missions.WFMMission1", "Missions.WCMMission2"}) {
        Tune(mission + "ApBaseReward", 3);
        Tune(mission + "XpBaseReward", 1);
    }
    Tune("Missions.WFMMission1DifarBaseReward", 7);
    Start("WFM1", {{2}});
    Start("WCM2", {{1}}); // takes twice as long
    // The gains add up from row to row, so each row holds the effects of all rows before it. The
    // rates per minute cover both missions. In the first row the farm brings 3 points in 50 s, or
    // 3.6 a minute, and the campaign 3 in 100 s, or 1.8, together 5.40.
    const struct {
        const char* what;
        std::function<void()> gain;
        float seconds;
        double points, xp, difar;
        const char *pointsAMinute, *xpAMinute;
    } cases[] = {
        {"nothing yet", [] {}, 50, 3, 5, 7, "5.40", "9.00"},
        {"badge 6", [&] { MM.BadgeAcquired[6] = true; }, 25, 3, 15, 7, "10.80", "54.00"},
        {"badge 11", [&] { MM.BadgeAcquired[11] = true; }, 25, 30, 75, 7, "108.00", "270.00"},
        {"materials", [&] { game.bonuses.Raise(Feature::Core, Goal::Materials, [] { return 4; }); }, 25, 30, 75, 28, "108.00",
         "270.00"},
        {"all materials", [&] { Tune("Missions.TotalMaterialsBonus", 2); }, 25, 30, 75, 56, "108.00", "270.00"},
        {"unit power",
         [&] {
             // Comes on top of the unit's own power of 1 and makes it 2.5, so 25 s become 25 / 2.5
             // = 10 s. As a plain factor it would give about 16.7 s.
             game.bonuses.Raise(Feature::Core, {Goal::UnitPower, 1}, [] { return 1.5; });
         },
         10, 30, 75, 56, "270.00", "675.00"},
    };
    // Badge 6 halves the time and triples the XP, from 5 to 15. Badge 11 brings ten times the
    // points and five times the XP, from 15 to 75.
    Tune("Badges.Badge6Bonus1", 2);
    Tune("Badges.Badge6Bonus2", 3);
    Tune("Badges.Badge11Bonus1", 10);
    Tune("Badges.Badge11Bonus2", 5);
    for (const auto& [what, gain, seconds, points, xp, difar, pointsAMinute, xpAMinute] : cases) {
        SCOPED_TRACE(what);
        gain();
        EXPECT_EQ(Text("TextHandlerSpaceAcademy.MissionsAPPerMinuteText"), pointsAMinute);
        EXPECT_EQ(Text("TextHandlerSpaceAcademy.MissionsEXPPerMinuteText"), xpAMinute);
        // Two seconds before the end, so the first step must pay nothing and the second must pay.
        // The campaign mission moves only these two steps a row, 12 in all, and so never ends and
        // mixes its pay into the farm's.
        Progress("WFM1") = seconds - 2;
        EXPECT_EQ(Completions([&] { Step(); }), 0);
        Amounts paid = Changes([&] { Step(); });
        EXPECT_EQ(paid["ClaimableAP"], points);
        EXPECT_EQ(paid["MasteryLevelXPProgress"], xp);
        EXPECT_EQ(paid["ClaimableDifar"], difar);
    }
}

TEST_F(MissionsTest, EachCampaignMissionIsToldAndOpensWhatComesNext) {
    const auto mission = [](int number) { return "TooltipMissions" + std::to_string(number); };
    const char* const planets[] = {"Wasta", "Cryton", "Egetuar"};
    EXPECT_EQ(OpenPages(), (std::set<std::string>{"TooltipsPlanets1", mission(1)}));
    EXPECT_EQ(game.navigationManager.Waits("TooltipsPlanets1"), 1);
    // Each planet takes eleven numbers, eight for campaigns and then three for farms, so the
    // planets begin at 1, 12 and 23.
    for (int planet = 1, first = 1; planet <= planetCount; ++planet, first += 11)
        for (int number = 1; number <= 8; ++number) {
            SCOPED_TRACE(mission(first + number - 1));
            // The expectation starts from what is open now and adds only what this mission opens,
            // so anything else that opened too would fail.
            std::set<std::string> open = OpenPages();
            if (number < 8)
                open.insert(mission(first + number));
            else if (planet < planetCount)
                open.insert({"TooltipsPlanets" + std::to_string(planet + 1), mission(first + 11)});
            // Campaigns 1, 3 and 4 each open one farm. The values are offsets from the planet's
            // first mission, so on the first planet they give 9, 10 and 11.
            if (const std::map<int, int> farms = {{1, 8}, {3, 9}, {4, 10}}; farms.contains(number))
                open.insert(mission(first + farms.at(number)));
            if (planet == 1 && number == 3)
                open.insert("BadgesPanel");

            // The letter of the planet, then the number, as in "CCM4" for the fourth campaign on
            // the second planet.
            const std::string code = std::string(1, "WCE"[planet - 1]) + "CM" + std::to_string(number);
            Last(code, 1);
            Start(code);
            Changes([&] { Step(); });
            EXPECT_EQ(OpenPages(), open);
            const std::string name = WordsOf(first + number - 1).name;
            const std::string text = std::string(planets[planet - 1]) + ": " + name + " is completed";
            // Exactly one notice, so a message told twice fails as well.
            EXPECT_EQ(std::ranges::count(heard, Event{Event::Notice, "Message", text, 4}), 1);
            EXPECT_EQ(Fill("Missions.Mission" + std::to_string(first + number - 1) + "Fill"), 1);
        }
    EXPECT_EQ(game.navigationManager.Waits("TooltipsPlanets3"), 3); // its farms
    Start("EFM2");
    EXPECT_EQ(game.navigationManager.Waits("TooltipsPlanets3"), 2);
    // The one unit that is still owned is the one away on the farm.
    MM.PersonnelLevel = {{1}};
    EXPECT_EQ(game.navigationManager.Waits("TooltipsPlanets3"), 0); // nobody is at home
}

TEST_F(MissionsTest, CrewsAreCalledBackAtOnceFromFarmsAndAfterAQuestionFromCampaigns) {
    OpenAll();
    for (const auto& [code, asks] : {std::pair("WFM1", false), {"WCM8", true}}) {
        SCOPED_TRACE(code);
        Start(code);
        game.Tap("Missions.StopMission");
        // Tapping stop without an opened mission must not end the one that runs.
        EXPECT_TRUE(game.missions.IsRunning(Number(code))); // he looks at none
        game.Tap("Missions.Open" + std::string(code));
        game.Tap("Missions.CancelMission");
        // Only a campaign asks first; a farm is already stopped by the same tap.
        EXPECT_EQ(game.navigationManager.Showing("StopMissionPanel"), asks);
        EXPECT_EQ(game.missions.IsRunning(Number(code)), asks);
        if (asks)
            game.Tap("Missions.StopMission");
        EXPECT_FALSE(game.missions.IsRunning(Number(code)) || game.navigationManager.PanelIsOpen());
        game.Tap("Missions.CancelMission"); // there is nobody to call
        EXPECT_FALSE(game.navigationManager.PanelIsOpen());
    }
    Start("EFM1");
    game.navigationManager.Open("StopAllMissionsPanel");
    game.Tap("Missions.StopAllMissions");
    EXPECT_FALSE(game.missions.IsRunning(Number("EFM1")) || game.navigationManager.PanelIsOpen());
}

TEST_F(MissionsTest, TheQuestionWhetherToCallACrewBackEndsWithItsMission) {
    OpenAll();
    Last("CCM8", 1);
    Last("WCM8", 2);
    Start("CCM8");
    Start("WCM8");
    // The question is about WCM8, while CCM8 ends one second earlier. The first end must leave the
    // question standing and the second must close it.
    game.Tap("Missions.OpenWCM8");
    game.Tap("Missions.CancelMission");
    Step();
    EXPECT_FALSE(game.missions.IsRunning(Number("CCM8")));
    EXPECT_TRUE(game.navigationManager.Showing("StopMissionPanel"));
    Step();
    EXPECT_FALSE(game.navigationManager.PanelIsOpen());
}

TEST_F(MissionsTest, AMissionSaysWhenAStrongerCrewWouldBeSoonerDone) {
    OpenAll();
    // Crews are counts by unit from the weakest to the strongest, so {{0, 8}} is eight of the
    // second unit. A crew of eight is full and can only get faster by an exchange.
    const struct {
        const char* code;
        double seconds;
        Crew crew, atHome;
        bool couldBeFaster;
    } cases[] = {
        {"WFM1", 100, {{3}}, {{1}}, true},             // there is a free place
        {"WFM1", 100, {{3}}, {}, false},               // but nobody for it
        {"WFM1", 100, {{0, 8}}, {{5}}, false},         // weaker ones
        {"WFM1", 100, {{0, 8}}, {{5, 5}}, false},      // equals
        {"WFM1", 100, {{0, 8}}, {{0, 0, 4}}, true},    // stronger ones
        {"WFM1", 100, {{4, 0, 4}}, {{0, 0, 4}}, true}, // than the weakest
        {"WFM1", 5, {{3}}, {{1}}, false},              // it can't be any faster
        {"WCM8", 100, {{3}}, {{1}}, true},
    };
    for (int row = 0; const auto& [code, seconds, crew, atHome, couldBeFaster] : cases) {
        SCOPED_TRACE(++row);
        Last(code, seconds);
        // Only the crew is owned at the start, and the units at home are added once it has left,
        // so the two groups stay apart.
        MM.PersonnelLevel = crew;
        Start(code, crew);
        for (int unit = 1; unit <= unitCount; ++unit)
            MM.PersonnelLevel[unit] += atHome[unit];
        EXPECT_EQ(Flag("Missions.Mission" + std::to_string(Number(code)) + "CouldBeFaster"), couldBeFaster);
        game.missions.StopAllMissions();
        // The same units are at home, but with no crew away there is nothing to improve.
        EXPECT_FALSE(Flag("Missions.Mission" + std::to_string(Number(code)) + "CouldBeFaster"));
    }

    // One unit is at home and five places are free, yet a new start would cost the 60 seconds
    // already done, so the mission does not suggest it.
    MM.PersonnelLevel = {{4}};
    Start("WCM8", {{3}});
    MM.CampaignMissionProgress[1][8] = 60; // and would be lost
    EXPECT_FALSE(Flag("Missions.Mission8CouldBeFaster"));
}

TEST_F(MissionsTest, ManyCyclesPayWhatOneDoesAsOften) {
    OpenAll();
    // High enough that the rank does not rise while the farms run. A rise would use up the
    // progress that is compared and summed below.
    Tune("FleetManager.Ship7StartRankRequirement", 5000);
    for (const auto& [code, mission] : missionCodes)
        if (IsFarm(mission)) {
            SCOPED_TRACE(code);
            Last(code, 10);
            Start(code);
            // One second before the end of a 10 s cycle, so the next step completes exactly one.
            Progress(code) = 9;
            Amounts alone = Changes([&] { Step(); });
            EXPECT_EQ(alone["MissionsCompletedAllTime"], 1);
            // Starts the absence at a full cycle, so 2000 s make exactly 200 cycles of 10 s.
            Progress(code) = 0;
            Amounts many = Changes([&] { Absence(PlanetOf(mission), 2000); });
            EXPECT_EQ(many["MissionsCompletedAllTime"], 200);
            // Only claimable amounts that the single cycle really changed are divided, so the
            // divisor is not zero. The number of reports is left out because it does not grow with
            // the cycles.
            for (const auto& [field, amount] : alone)
                if (field.starts_with("Claimable") && field != "ClaimableReports") {
                    EXPECT_NEAR(many[field] / amount, 200, 1e-9) << field;
                }
            // Compared by difference and not by ratio, as a farm may leave some of these at zero.
            for (const char* field : {"MasteryLevelXPProgress", "DailyTokenium", "MissionsCompletedThisLoop", "Ship7RankProgress"})
                EXPECT_NEAR(many[field], 200 * alone[field], 1e-6) << field;
            // The single cycle already put these kinds of loot into reports, so later cycles only
            // add to them.
            EXPECT_EQ(many["ClaimableReports"], 0);
            game.missions.StopAllMissions();
        }
    // Nine farms with 1 + 200 cycles each, and one progress for each cycle.
    EXPECT_EQ(MM.ShipRankProgress[7], 9 * 201);
    // One short of the 5000 required, so a single further cycle brings the rank.
    MM.ShipRankProgress[7] = 4999;
    Start("WFM1");
    Progress("WFM1") = 9;
    EXPECT_EQ(Changes([&] { Step(); })["Ship7Rank"], 1);
}

TEST_F(MissionsTest, ACycleEndsByTheRulesOfItsPlanet) {
    OpenAll();
    const struct {
        const char* code;
        double seconds;
        // With 2.5 s the first planet carries the rest over: cycles end at 2.5, 5, 7.5 and 10, so
        // it pays at 3, 5, 8 and 10. The other two begin again at zero and pay every third second.
        // A farm set to 1.5 s is held at 2, while a campaign may end after one step.
        std::vector<int> paysAt; // of the first twelve seconds
    } cases[] = {
        {"WFM1", 2.5, {3, 5, 8, 10}}, {"CFM1", 2.5, {3, 6, 9, 12}},
        {"EFM3", 2.5, {3, 6, 9, 12}}, {"WFM2", 1.5, {2, 4, 6, 8, 10, 12}}, // none is shorter than 2 s
        {"ECM8", 10.5, {11}},         {"CCM8", 0.5, {1}},
    };
    for (const auto& [code, seconds, paysAt] : cases) {
        SCOPED_TRACE(code);
        Last(code, seconds);
        Start(code);
        // Only the farm held at the shortest time shows the mark, not the campaign that is shorter
        // still.
        EXPECT_EQ(Flag("Missions.Mission" + std::to_string(Number(code)) + "MaxedObject"), seconds == 1.5);
        std::vector<int> paid;
        for (int second = 1; second <= 12; ++second)
            if (Completions([&] { Step(); }) > 0)
                paid.push_back(second);
        EXPECT_EQ(paid, paysAt);
        game.missions.StopAllMissions();
    }
}

TEST_F(MissionsTest, ASecondIsOneStepHoweverTheFramesFall) {
    Start("WCM1");
    // After 1.2 s one step is made and the remaining 0.2 s are dropped, or the next 0.9 s would
    // already make another. The frame of 3 s also counts as one step, not three.
    for (const auto& [frame, progress] : {std::pair(0.6, 0.f), {0.6, 1.f}, {0.9, 1.f}, {3., 2.f}, {0.5, 2.f}}) {
        game.Frame(frame);
        EXPECT_EQ(Progress("WCM1"), progress);
    }
    game.Pause();
    game.Frame(5);
    EXPECT_EQ(Progress("WCM1"), 2); // will be paid as time away
}

TEST_F(MissionsTest, AStrongerCrewIsSoonerHome) {
    const char* const time = "TextHandlerSpaceAcademy.MissionStartBoxTimeText";
    game.Tap("Missions.OpenWCM1");
    EXPECT_EQ(Text(time), "00:01:40");
    // Without a crew the panel asks for one and offers no start.
    EXPECT_TRUE(Flag("Missions.PleaseAssignPersonnelBox") && !Flag("Missions.StartMissionBox"));
    for (const char* const unit : {"1", "4", "4"})
        game.Tap("Missions.AssignPersonnel" + std::string(unit));
    // A unit's power equals its number, so the crew has 1 + 4 + 4 = 9, and 100 / 9 is about 11.1
    // s.
    EXPECT_EQ(Text(time), "00:00:11");
    game.Tap("Missions.MissionStarter");
    EXPECT_TRUE(Flag("Missions.CancelMissionBox"));
    game.Tap("Missions.AssignPersonnel4"); // too late
    EXPECT_EQ(Text("TextHandlerSpaceAcademy.MissionCurrentAssignedPersonnel"), "3 / 8");
    // Speeds up the crew already on its way: 11.1 / 4 is about 2.8 s, so it is under way after two
    // steps and home after the third.
    game.bonuses.Raise(Feature::Core, Goal::MissionSpeed, [] { return 4; });
    Step(2);
    EXPECT_EQ(Text("TextHandlerSpaceAcademy.MissionCancelBoxTimeText"), "00:00:00");
    Step();
    EXPECT_TRUE(Flag("Missions.MissionCompletedBox"));
    EXPECT_EQ(Text("TextHandlerSpaceAcademy.MissionSmallPersonnelBox4"), "0");
    game.Tap("Missions.AssignMaxPersonnel");
    game.Tap("Missions.MissionStarter"); // it is done for good
    EXPECT_FALSE(game.missions.IsRunning(1));
}

TEST_F(MissionsTest, TheBestCrewIsTheSmallestOfTheStrongest) {
    // The best crew takes the strongest first and stops once the mission is down to two seconds.
    // For 39 s that needs 19.5 power: two of the fourth unit give 8 and four of the third give 12,
    // so 20 with six units. The largest crew goes on to fill all eight places.
    const struct {
        double seconds;
        Crew owned, best, largest;
        bool isMaxed; // with the best crew
        int speed = 1;
    } cases[] = {
        {39, {{10, 10, 10, 2}}, {{0, 0, 4, 2}}, {{0, 0, 6, 2}}, true}, // 20 power
        {19, {{10, 10, 10, 1}}, {{0, 0, 2, 1}}, {{0, 0, 7, 1}}, true},
        {79, {{10, 10, 10, 10}}, {{0, 0, 0, 8}}, {{0, 0, 0, 8}}, false}, // there is no more room
        {39, {{10, 1, 1, 1}}, {{5, 1, 1, 1}}, {{5, 1, 1, 1}}, false},
        {1, {{2, 0, 0, 0}}, {{1, 0, 0, 0}}, {{2, 0, 0, 0}}, true},
        {79, {{10, 10, 10, 2}}, {{0, 0, 4, 2}}, {{0, 0, 6, 2}}, true, 2},
    };
    int speed = 1;
    // The bonus is raised once and reads the variable at each call, so a row changes the speed
    // without adding another bonus.
    game.bonuses.Raise(Feature::Core, Goal::MissionSpeed, [&] { return speed; });
    MM.CampaignMissionCompleted[1][1] = true;
    Tune("Missions.SecondsPerMP", 3600); // what the two seconds are reckoned with
    for (const auto& [seconds, owned, best, largest, isMaxed, speedNow] : cases) {
        speed = speedNow;
        MM.PersonnelLevel = owned;
        Last("WFM1", seconds / 1800);
        game.Tap("Missions.OpenWFM1");
        game.Tap("Missions.AssignPersonnel1"); // makes room
        game.Tap("Missions.AssignOptimalUnits");
        for (int unit = 1; unit <= unitCount; ++unit)
            EXPECT_EQ(game.missionPanel.Picked(unit), best[unit]) << seconds << ", " << unit;
        EXPECT_EQ(Text("TextHandlerSpaceAcademy.MissionStartBoxTimeText").ends_with("(MAXED)"), isMaxed) << seconds;
        // Leaving the panel ends the picking, so the next crew is chosen from all units again.
        game.Tap("NavigationManager.Back");
        EXPECT_FALSE(game.missionPanel.IsPicking());

        game.Tap("Missions.OpenWFM1");
        game.Tap("Missions.AssignMaxPersonnel");
        for (int unit = 1; unit <= unitCount; ++unit)
            EXPECT_EQ(game.missionPanel.Picked(unit), largest[unit]) << seconds << ", " << unit;
        game.Tap("NavigationManager.Back");
    }
}

TEST_F(MissionsTest, UnitsAreNeitherLostNorDoubledWhateverThePlayerDoes) {
    OpenAll();
    // Durations from 6 to 38 s, so that missions end at different moments between the actions.
    for (const auto& [code, mission] : missionCodes)
        Last(code, 5 + mission);
    const Crew owned = MM.PersonnelLevel;
    // The fixed seed repeats the same run each time. The numbers come from a plain remainder
    // because the standard fixes what this generator yields, but not what its distributions make
    // of it.
    std::mt19937 random(7);
    const auto any = [&](int count) { return static_cast<int>(random() % static_cast<unsigned>(count)) + 1; };
    const auto tap = [&](const std::string& name) { return [this, name] { game.Tap("Missions." + name); }; };
    // Gives a reopening a save to return to, even if it comes before the first save among the
    // actions.
    game.saveSystem.SaveGame();

    int started = 0, restarts = 0;
    for (int action = 0; action < 15'000 && !HasFailure(); ++action) {
        const std::string unit = std::to_string(any(unitCount)), code = missionCodes.WordOf(any(missionCount));
        // The first number is a weight, and the weights sum to 315, the range of the ticket below.
        // The order matters as well: 13 is the restart and 16 the reset of the last campaigns, and
        // both are asked for by position.
        const std::vector<std::pair<int, std::function<void()>>> actions = {
            {60, tap("Open" + code)},
            {60, tap("AssignPersonnel" + unit)},
            {20, tap("UnAssignPersonnel" + unit)},
            {20, tap("AssignOptimalUnits")},
            {20, tap("AssignMaxPersonnel")},
            {60, tap("MissionStarter")},
            {10, tap("StopMission")},
            {2, tap("StopAllMissions")},
            {20, [&] { game.Tap("NavigationManager.Back"); }},
            {30, [&] { Step(any(9)); }},
            {4,
             [&] {
                 game.buttonWithHold.Press("Missions.AssignPersonnel" + unit, "Missions.StartAssignPersonnel" + unit + "Hold");
                 Pass(1.5, 0.03);
                 game.buttonWithHold.Release("Missions.AssignPersonnel" + unit);
             }},
            {2, [&] { game.loopCycle.PerformLoop(); }},
            {2, [&] { game.saveSystem.SaveGame(); }},
            {1, [&] { Restart(any(300)); }},
            {1,
             [&] {
                 Reopen(); // after it was killed
                 SettleTheTime();
             }},
            {2, [&] { ComeBackAfter(any(300)); }},
            {1, [&] { std::ranges::for_each(MM.CampaignMissionCompleted, [](auto& last) { last[campaignCount] = false; }); }},
        };
        // Takes weights off the ticket until none of it is left. Tickets 1 to 60 choose the first
        // action, and 61 leaves 1 after the first weight and so chooses the second.
        int ticket = any(315);
        std::size_t chosen = 0;
        while ((ticket -= actions[chosen].first) > 0)
            ++chosen;
        const auto running = [&] {
            return MM.PlanetFarmActiveCount[1] + MM.PlanetFarmActiveCount[2] + MM.PlanetFarmActiveCount[3];
        };
        const int before = running();
        actions[chosen].second();
        started += running() > before;
        restarts += chosen == 13;
        // The flags were changed directly in MM, so the missions must be set up anew before their
        // progress counts are compared with them.
        if (chosen == 16)
            game.missions.InitializeMissions();
        SCOPED_TRACE("action " + std::to_string(action) + " of kind " + std::to_string(chosen));
        ExpectAllUnitsInTheirPlaces(owned);
    }
    // Makes sure that the run did something: without farms started and restarts made, the
    // invariant would hold for nothing.
    EXPECT_GT(started, 100);
    EXPECT_GT(restarts, 5);
    // Leaves the mission panel so that picked units go home too. After that the units at home
    // alone must be all that are owned.
    game.navigationManager.Open("Generators");
    game.missions.StopAllMissions();
    for (int unit = 1; unit <= unitCount; ++unit)
        EXPECT_EQ(game.missions.Available(unit), owned[unit]);
}

TEST_F(MissionsTest, ADamagedSaveLoadsIntoAGameThatRuns) {
    OpenAll();
    // OpenAll's state is kept as a copy, and each case damages a fresh one, so no damage reaches
    // the next case.
    const MasterManager sound = MM;
    const Crew two = {{2}}, many = {{90, 0, 0, 1}};
    const struct {
        const char* what;
        std::function<void(MasterManager&)> damage;
        std::vector<int> running; // afterwards
    } cases[] = {
        {"all is well",
         [&](auto& save) {
             save.CampaignMissionActive[1][8] = save.FarmMissionActive[2][1] = true;
             save.CampaignPersonnelOnMission[1] = save.FarmPersonnelOnMission[2][1] = two;
         },
         {8, 20}},
        {"without crews", [](auto& save) { save.CampaignMissionActive[1][8] = save.FarmMissionActive[2][1] = true; }, {}},
        {"crews on no mission",
         [&](auto& save) { save.CampaignPersonnelOnMission[3] = save.FarmPersonnelOnMission[2][3] = two; },
         {}},
        {"several campaign missions at once",
         [&](auto& save) {
             // Only the second campaign, mission 13, may go on: the first is done, and the others
             // do not follow from a finished one or are done themselves. A planet has one campaign
             // crew, so no more than one could run.
             save.CampaignMissionCompleted[2] = {};
             save.CampaignMissionCompleted[2][1] = save.CampaignMissionCompleted[2][4] = true;
             save.CampaignMissionActive[2] = {{true, true, true, true, true, true, true, true}};
             save.CampaignPersonnelOnMission[2] = two;
         },
         {13}},
        {"a finished one",
         [&](auto& save) {
             save.CampaignMissionActive[1][3] = true;
             save.CampaignPersonnelOnMission[1] = two;
         },
         {}},
        {"behind a lock",
         [&](auto& save) {
             // The planet is locked and the campaign that leads to it is not done, so its farm
             // must stop.
             save.PlanetUnlocked[3] = save.CampaignMissionCompleted[2][8] = false;
             save.FarmMissionActive[3][1] = true;
             save.FarmPersonnelOnMission[3][1] = two;
         },
         {}},
        {"a planet that was never opened",
         [&](auto& save) {
             // Here the campaign before it is done, which is enough for the planet to count as
             // open, so its farm, mission 20, goes on.
             save.PlanetUnlocked[2] = false;
             save.CampaignMissionCompleted[1][8] = save.FarmMissionActive[2][1] = true;
             save.FarmPersonnelOnMission[2][1] = two;
         },
         {20}},
        {"more units on farms than there are",
         [&](auto& save) {
             save.FarmMissionActive[1][1] = save.FarmMissionActive[3][2] = save.CampaignMissionActive[1][8] = true;
             save.FarmPersonnelOnMission[1][1] = two;
             // A full crew on top of the other two farms' needs exceeds what is owned. Both farms
             // are called off, while the campaign keeps its crew.
             save.FarmPersonnelOnMission[3][2] = {{game.missions.Row(FarmMission(3, 2)).MaxPersonnel}};
             save.CampaignPersonnelOnMission[1] = two;
         },
         {8}},
        {"too large a crew",
         [&](auto& save) {
             save.FarmMissionActive[1][1] = save.FarmMissionActive[1][2] = true;
             // One unit above the limit stops this farm alone; its neighbour, mission 10, keeps
             // running.
             save.FarmPersonnelOnMission[1][1] = {{game.missions.Row(FarmMission(1, 1)).MaxPersonnel + 1}};
             save.FarmPersonnelOnMission[1][2] = two;
         },
         {10}},
    };
    for (const auto& [what, damage, running] : cases) {
        SCOPED_TRACE(what);
        MM = sound;
        damage(MM);
        // Leaves no time away to be paid, so a mission cannot end before the running ones are
        // counted.
        MM.TimeOfSave = machine.now;
        Restart();
        std::vector<int> found;
        for (int mission = 1; mission <= missionCount; ++mission)
            if (game.missions.IsRunning(mission))
                found.push_back(mission);
        EXPECT_EQ(found, running);
        ExpectAllUnitsInTheirPlaces(sound.PersonnelLevel);
        // Long enough for crews to come home, where a unit counted wrongly would show.
        Step(120);
        ExpectAllUnitsInTheirPlaces(sound.PersonnelLevel);
    }

    // A crew that nobody owns does its campaign mission and is gone.
    MM = sound;
    MM.CampaignMissionActive[1][8] = true;
    MM.CampaignPersonnelOnMission[1] = many;
    MM.TimeOfSave = machine.now;
    Restart();
    // So many of the first unit are away that fewer than none are at home, and no way of picking
    // may take one from there.
    game.Tap("Missions.OpenWFM1");
    for (const char* pick : {"AssignPersonnel1", "AssignOptimalUnits", "AssignMaxPersonnel"})
        game.Tap("Missions." + std::string(pick));
    EXPECT_EQ(game.missionPanel.Picked(1), 0);
    Step(3);
    EXPECT_TRUE(game.missions.IsCompleted(8));
    game.Tap("NavigationManager.Back");
    ExpectAllUnitsInTheirPlaces(sound.PersonnelLevel);
}

TEST_F(MissionsTest, TimeAwayIsPaidInBatches) {
    OpenAll();
    const struct {
        const char* code;
        double duration;
        float progress, away;
        // Long absences pay in whole batches. 3 + 1274 s hold 127 cycles of 10 s, of which the
        // first planet pays 120 and the second 125: tens and fives. In the same way 354 s at 3 s
        // hold 118 and pay 110 and 115. A single cycle is still paid, as 8 + 5 s show.
        double completions;
        // The rest after the last full cycle, 1277 - 1270 = 7, even where batches paid fewer. The
        // third planet starts again at zero. A campaign that just reaches its duration waits there
        // unpaid until more time passes.
        float left;
    } cases[] = {
        {"WFM1", 10, 4, 5, 0, 9},      {"WFM1", 10, 8, 5, 1, 3},        {"WFM1", 10, 3, 1274, 120, 7},
        {"CFM1", 10, 3, 1274, 125, 7}, {"WFM1", 10, 0, 5009, 500, 9},   {"WFM1", 10, 0, 5019, 500, 9},
        {"WFM2", 10, 0, 1009, 100, 9}, {"WFM1", 3, 0, 354, 110, 0},     {"CFM1", 3, 0, 354, 115, 0},
        {"WFM1", 2, 0, 3600, 1800, 0}, {"EFM2", 2, 0, 250, 125, 0},     {"EFM1", 10, 8, 5, 1, 0},
        {"CCM8", 100, 40, 60, 0, 100}, {"CCM8", 100, 40, 60.5, 0, 100}, {"WCM8", 100, 40, 61.5, 1, 0},
    };
    for (const auto& [code, duration, progress, away, completions, left] : cases) {
        SCOPED_TRACE(std::string(code) + ", " + std::to_string(away));
        Last(code, duration);
        Start(code);
        Progress(code) = progress;
        EXPECT_EQ(Completions([&, away = away] { Absence(PlanetOf(Number(code)), away); }), completions);
        EXPECT_FLOAT_EQ(Progress(code), left);
        game.missions.StopAllMissions();
        MM.CampaignMissionCompleted[2][8] = false;
    }
}

TEST_F(MissionsTest, WhoComesBackFindsAllPlanetsPaidAndOneSummary) {
    OpenAll();
    for (const char* code : {"WFM1", "CFM2", "EFM3", "WCM8", "ECM8"}) {
        Last(code, 60);
        Start(code);
    }
    MM.ShipUnlocked[7] = false; // missions go on without her
    const Amounts changes = Changes([&] { ComeBackAfter(600); });
    // Three farms with 600 / 60 = 10 cycles each, and two campaigns that end once.
    EXPECT_EQ(changes.at("MissionsCompletedThisLoop"), 32);
    EXPECT_FALSE(changes.contains("Ship7RankProgress"));
    EXPECT_EQ(Text("TextHandler.AcademyMissionsOfflineText"), "32");
    EXPECT_EQ(Text("TextHandler.AcademyAPOfflineText"), Text("TextHandlerSpaceAcademy.LootReport1Text"));
    EXPECT_FALSE(MM.CampaignMissionActive[1][8] || MM.CampaignMissionActive[3][8]);
    EXPECT_EQ(game.navigationManager.Waits("LootReportsPanel"), MM.ClaimableReports);
    EXPECT_GT(MM.ClaimableReports, 5);
    EXPECT_EQ(Text("TextHandler.AcademyCompletedOfflineText"), "Wasta: THE WAY ON is completed\nEgetuar: THE WAY ON is completed");

    // The next summary tells of the next absence alone.
    MM.ShipUnlocked[7] = true;
    // Ends the farms from before, so the second summary can hold only the one started here.
    game.missions.StopAllMissions();
    Tune("Missions.WFMMission1ApBaseReward", 4);
    Tune("Missions.WFMMission1XpBaseReward", 2);
    Start("WFM1");
    const BigDouble points = 4 * game.bonuses.Total(Goal::AcademyPoints);
    // Three cycles of 60 s at 2 base XP, each base point worth 5: 3 * 2 * 5 = 30.
    EXPECT_EQ(Changes([&] { ComeBackAfter(180); })["MasteryLevelXPProgress"], 30);
    EXPECT_EQ(Text("TextHandler.AcademyMissionsOfflineText"), "3");
    EXPECT_EQ(Text("TextHandler.AcademyAPOfflineText"), Display(3 * points, TwoDecimals));
    EXPECT_EQ(Text("TextHandler.AcademyCompletedOfflineText"), "");
    EXPECT_TRUE(Flag("UnlockHandler.OfflineAcademyMissions"));
    EXPECT_TRUE(Flag("OfflineManager.Ship7LoadingCheckmark"));
}

TEST_F(MissionsTest, FarmsFindOnlySoMuchTokeniumADay) {
    OpenAll();
    Tune("Inventory.DailyTokeniumLimit", 4);
    Tune("Inventory.TotalTokeniumCapBonus", 2);
    // The parts go together as (4 + 2) * 2 = 12.
    game.bonuses.Raise(Feature::Core, Goal::TokeniumLimit, [] { return 2; }); // 12 in all
    for (const char* code : {"WFM3", "EFM3", "CCM8"}) {
        Tune(Key(code) + "TokeniumBaseReward", 5);
        Last(code, 4);
    }
    Start("WFM3");
    Step(20);
    // The limit is checked before a cycle pays, not cut to fit: at 10 the farm still pays its full
    // 5, and at 15 it pays no more. Its other loot goes on.
    EXPECT_EQ(MM.ClaimableTokenium, 15); // the last one goes beyond it
    EXPECT_GT(MM.ClaimableMaterial[1], 0);
    Start("EFM3");
    Start("CCM8");
    Step(20);
    // The farm on the other planet adds nothing, as the day's limit is shared. The 5 come from the
    // campaign, which does not count towards the day either.
    EXPECT_EQ(MM.ClaimableTokenium, 20); // campaigns have no limit
    EXPECT_EQ(MM.DailyTokenium, 15);

    // Farms still running would find tokenium on the new day, and the count would not be zero.
    game.missions.StopAllMissions();
    // 25 and 50 hours, so at least one and at least two changes of day lie in between.
    for (const int away : {90'000, 180'000}) { // until the next day, and past a whole one
        MM.DailyTokenium = 15;
        ComeBackAfter(away);
        EXPECT_EQ(MM.DailyTokenium, 0) << away;
    }
}
