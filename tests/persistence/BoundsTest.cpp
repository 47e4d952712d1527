/*
 * Loads saves with values at the ends of their types and checks that the game still runs, and that
 * Bound changes only what is out of range. The first test writes such a save with one Game, loads
 * it with a second and takes that through ticks, an absence and each of its taps. The other two
 * call Bound on a MasterManager directly, once with values past the edges and once with large but
 * reachable ones.
 */
#include "persistence/Bounds.h"
#include "TestGame.h"
#include "mechanisms/SavedFields.h"
#include "persistence/SaveFormat.h"

#include <limits>
#include <random>

namespace {

// Gives the highest or lowest value of a type. Containers fall to the last branch and get two
// elements, one of each kind: a vector of int with high set becomes {max, lowest}.
template <class T>
T Extreme(bool high) {
    // For floating types min() is the smallest positive number, so lowest() is needed to get the
    // most negative one.
    if constexpr (std::is_arithmetic_v<T>)
        return high ? std::numeric_limits<T>::max() : std::numeric_limits<T>::lowest();
    else if constexpr (std::is_same_v<T, BigDouble>)
        return BigDouble::FromParts(high ? 9.9 : -9.9, std::numeric_limits<std::int64_t>::max());
    else if constexpr (std::is_same_v<T, DateTime>)
        return {high ? (std::int64_t{1} << 62) - 1 : -1};
    else if constexpr (std::is_same_v<T, std::string>)
        return high ? "<b>%n{}" : "";
    else
        return {Extreme<typename T::value_type>(high), Extreme<typename T::value_type>(!high)};
}

// Calls each reading, whatever it returns; numbers must also be finite, which rules out NaN and
// infinity.
void ReadEverything(const Game& game) {
    for (const auto& [name, read] : game.readings) {
        const Value value = read();
        if (const double* number = std::get_if<double>(&value)) {
            EXPECT_TRUE(std::isfinite(*number)) << name;
        }
    }
}

}

// Overflows show in the build with the sanitizers, a loop without end in any.
TEST(Bounds, TheWholeGameRunsOnASaveOfExtremes) {
    // The fixed seed repeats the same mixtures in each run, while the two shares of 0.5 still
    // differ, since the generator goes on between them.
    std::mt19937 random(9);
    for (const double shareOfHighs : {1.0, 0.0, 0.9, 0.5, 0.5, 0.1}) {
        SCOPED_TRACE(shareOfHighs);
        TestMachine machine;
        {
            Game writer(machine.platform());
            // A field may hand over a null pointer, which is left alone.
            for (const SavedField& field : SavedFields())
                field.In(writer.state, [&]<class T>(T* value) {
                    if (value)
                        *value = Extreme<T>(std::bernoulli_distribution(shareOfHighs)(random));
                });
            // Must follow the loop, which at a share of 0.0 sets both to false.
            writer.state.NewPlayerBool = writer.state.IntroductionTutorialFinished = true;
            ASSERT_TRUE(writer.saveSystem.SaveSerialized());
        }
        Game game(machine.platform());
        game.Start();
        // A save that was refused would leave the rest of the test running on ordinary values.
        for (const Event& event : game.events.Take())
            ASSERT_NE(event.name, "Message") << "it was not loaded: " << event.text;
        ReadEverything(game);
        game.Frame(8);
        game.Tap("StartGameSetter.StartButton");
        for (int tick = 0; tick < 3; ++tick)
            game.Frame(8);

        game.Pause();
        // Ten minutes pass on the machine's clock while the game is paused, which makes an absence
        // to be paid.
        machine.now.steps += 600 * DateTime::second;
        game.Resume();
        game.Frame(0);
        ASSERT_TRUE(game.navigationManager.Showing("OfflineIncomePanel"));
        game.Tap("OfflineManager.SetOfflineAutomationYes");
        while (game.state.OfflineLoading)
            game.Frame(0);
        ReadEverything(game);

        // Each tap finds the extremes, whatever the one before has spent or reset.
        const MasterManager extremes = game.state;
        for (const auto& [name, tap] : game.taps) {
            game.state = extremes;
            tap();
            game.Frame(0.1);
        }
        ReadEverything(game);
    }
}

TEST(Bounds, BringWhatIsOutOfRangeToItsEdge) {
    MasterManager save = FromJson(R"({"Diamonds": -5, "LoopsFilled": 2147483647, "LM207Level": 1e9, "LM42v3Level": 1e9,
        "Ship2EvoLevel": 8, "TitanHaulerEvo": 6, "TU2Level": -3, "Shards": {"mantissa": -1, "exponent": 400}, "Ship8LoadoutList": [0, 11, 12]})");
    Bound(save);
    EXPECT_EQ(save.Diamonds, 0);
    EXPECT_EQ(save.LoopsFilled, 1'000'000'000);
    EXPECT_EQ(save.LMLevel[LMPosition(42, 3)], 5'000'000);
    EXPECT_EQ(save.ShipEvoLevel[2], 7);
    EXPECT_EQ(save.PersonnelEvo[3], 5);
    EXPECT_EQ(save.TULevel[2], 0);
    // A negative mantissa makes the number negative, however large its exponent, so it goes to 0.
    EXPECT_EQ(save.Shards, 0);
    // A list loses its bad entries instead of having them moved to the edge: of 0, 11 and 12 only
    // 11 stays.
    EXPECT_EQ(save.ShipLoadoutList[8][1], std::vector{11});
}

TEST(Bounds, LeaveWhatPlayCanReach) {
    MasterManager save;
    Bound(save); // chooses the first loadouts
    save.Quorbs = BigDouble::FromParts(1.5, 3'000'000'000);
    // Slightly below zero is allowed here, unlike for Diamonds above.
    save.ResearchPoints = -0.004;
    save.ClaimableMaterial[1] = save.Tokenium = save.MasteryLevelNew = 1e305;
    save.PlayTimeInSeconds = save.AdTokensAllTime = 1e12f;
    save.ShipCrewLevel[1] = 100'000;
    save.ShipEvoLevel[1] = 7;
    save.FarmMissionCompletions[1][1] = 900'000'000;
    // 2^55 + 1 has no exact double, as doubles of that size lie 8 apart.
    save.Studies[AllTime] = (std::int64_t{1} << 55) + 1;
    save.PlayerFileID = 2'000'000'000;
    // One step past a whole second, so rounding to seconds would show.
    save.TimeOfSave = {DateTime::Parse("2191-04-30 18:00:00")->steps + 1};
    const std::string before = ToJson(save);
    Bound(save);
    // Compared inside EXPECT_TRUE, so a failure does not print two whole saves.
    EXPECT_TRUE(ToJson(save) == before);
}
