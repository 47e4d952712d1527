#include "TestGame.h"
#include "persistence/Cipher.h"

#include <random>

namespace {

const std::string save = "/DATA.text", backup = "/BrantelBackup.text", cloud = "/CLOUDDATA.text";

class SaveSystemTest : public GameTest {
protected:
    // A save as the game writes it, with this many Quorbs.
    std::string SaveWith(double quorbs) {
        TestMachine other;
        Game game(other.platform());
        game.Start();
        game.state.Quorbs = quorbs;
        game.saveSystem.SaveGame();
        return other.files.files[save];
    }

    std::string Encrypted(const std::string& json) { return AesEncrypt(json, SaveKey(game.settings.keyText)); }

    std::vector<std::string> Messages(Game& from) {
        std::vector<std::string> messages;
        for (const Event& event : from.events.Take())
            if (event.kind == Event::Notice)
                messages.push_back(event.text);
        return messages;
    }
};

}

TEST_F(SaveSystemTest, EveryDamageEndsInTheNewestGoodState) {
    const std::string good = SaveWith(77);
    const std::string damaged[] = {
        good.substr(0, good.size() / 2),
        good.substr(0, 100),
        "",
        "Dear diary, today I found this file.",
        AesEncrypt("{}", SaveKey("another key text")),
        Encrypted("{\"Quorbs\":"),
        Encrypted("[1,2,3]"),
        Encrypted("null"),
    };
    for (const std::string& file : damaged)
        for (const bool hasBackup : {true, false}) {
            machine = TestMachine();
            machine.files.files[save] = file;
            if (hasBackup)
                machine.files.files[backup] = SaveWith(55);
            Game next(machine.platform());
            next.Start();
            EXPECT_EQ(next.state.Quorbs, hasBackup ? 55 : next.startGameSetter.StartQuorbs) << file;
            EXPECT_EQ(Messages(next).size(), 1u);
            EXPECT_EQ(machine.files.files[save + ".unreadable"], file);
            next.Tap("StartGameSetter.StartButton");
            next.Frame(8);
            next.Close();
            EXPECT_TRUE(machine.files.Exists(save));
        }
}

TEST_F(SaveSystemTest, AFolderThatCannotBeWrittenStillGivesAGame) {
    machine.files.files = {{save, "nonsense"}, {backup, SaveWith(55)}, {cloud, "old"}};
    machine.files.readOnly = true;
    Game next(machine.platform());
    next.Start();
    EXPECT_EQ(next.state.Quorbs, 55);
    next.Tap("StartGameSetter.StartButton");
    next.Frame(8);
    next.Close();
    EXPECT_EQ(machine.files.files[save], "nonsense");
    EXPECT_EQ(Messages(next).size(), 2u); // what was loaded, and that nothing is saved
}

TEST_F(SaveSystemTest, AbsurdValuesRun) {
    machine.files.files[save] = Encrypted(R"({
        "NewPlayerBool": true, "IntroductionTutorialFinished": true, "FPSSetting": 99, "DimScreenSetting": -7, "RUpicker": 4000000,
        "Ship3LoadoutSelected": 90, "Ship3LoadoutList": [1, 99, -4, 11], "DailyGiftCycleCount": -1,
        "Quorbs": {"mantissa": -5e300, "exponent": 9223372036854775807}, "PlayerLevel": 1e300, "GoalXP": "none",
        "QuorbGeneratorsMK1": {"mantissa": 9e99, "exponent": 9223372036854775807}, "MK1UnlockedBool": true,
        "TU1Level": 1e308, "TU2Level": -3, "TimeOfSave": 4611686018427387903, "LPMultiplierFlatAmount": 2000000000})");
    Game next(machine.platform());
    next.Start();
    EXPECT_EQ(next.state.RUpicker, 80);
    EXPECT_EQ(next.state.ShipLoadoutList[3][1], (std::vector<int>{1, 11}));
    next.Tap("StartGameSetter.StartButton");
    for (int frame = 0; frame < 100; ++frame) {
        next.Frame(1);
        for (const auto& [name, read] : next.readings)
            read();
    }
    next.Close();
}

TEST_F(SaveSystemTest, RandomDamageNeverCrashesTheLoader) {
    std::mt19937 random(7);
    const std::string json = AesDecrypt(SaveWith(77).substr(0, SaveWith(77).find('\n')), SaveKey(game.settings.keyText));
    for (int round = 0; round < 300; ++round) {
        std::string damaged = json;
        for (int change = 0; change < 1 + round % 20; ++change)
            damaged[random() % damaged.size()] = "0123456789-eE.,:{}[]\"tn\\ "[random() % 25];
        machine = TestMachine();
        machine.files.files[save] = round % 3 ? Encrypted(damaged) : damaged;
        Game next(machine.platform());
        next.Start();
        next.Tap("StartGameSetter.StartButton");
        next.Frame(8);
        next.Frame(8);
    }
}

TEST_F(SaveSystemTest, SavesEveryEightSecondsWithABackupNowAndThen) {
    Play(1);
    machine.files.writes = 0;
    Play(50 * 8);
    EXPECT_NEAR(machine.files.writes, 50, 4); // and with each look at the time
    EXPECT_FALSE(machine.files.Exists(backup));
    Play(9);
    EXPECT_TRUE(machine.files.Exists(backup));
    EXPECT_EQ(machine.files.files[backup].find('\n'), std::string::npos);
    EXPECT_GE(MM.PlayTimeInSeconds, 400);
}

TEST_F(SaveSystemTest, AFullDiskIsToldOnceAndSavingGoesOn) {
    Play(1);
    machine.files.full = true;
    Play(40);
    EXPECT_EQ(Messages(game).size(), 1u);
    game.Tap("SaveSystem.ManualSaveGame");
    EXPECT_TRUE(Messages(game).empty());
    machine.files.full = false;
    game.Tap("SaveSystem.ManualSaveGame");
    EXPECT_EQ(Messages(game), std::vector<std::string>{"Game Saved!"});
}

TEST_F(SaveSystemTest, ACloudCopyThatIsFarBehindAsksFirst) {
    MM.TicksAllTime = 501;
    MM.AutoBackup = true;
    machine.files.files[cloud] = SaveWith(77);
    game.saveSystem.LoadByCloudDeSerialization();
    EXPECT_TRUE(game.navigationManager.Showing("CloudProgressWarningPanel"));
    EXPECT_NE(MM.Quorbs, 77);
    game.Tap("SaveSystem.LoadAfterWarning");
    EXPECT_FALSE(game.navigationManager.Showing("CloudProgressWarningPanel"));
    EXPECT_EQ(MM.Quorbs, 77);
    EXPECT_TRUE(MM.AutoBackup);
    EXPECT_FALSE(machine.files.Exists(cloud));

    MM.TicksAllTime = 500;
    machine.files.files[cloud] = SaveWith(88);
    game.saveSystem.LoadByCloudDeSerialization();
    EXPECT_EQ(MM.Quorbs, 88);

    MM.CloudLoadActive = true;
    machine.files.files[cloud] = "nonsense";
    game.events.Take();
    game.saveSystem.LoadByCloudDeSerialization();
    EXPECT_EQ(Messages(game), std::vector<std::string>{"Something went wrong"});
    EXPECT_EQ(MM.Quorbs, 88);
    EXPECT_FALSE(MM.CloudLoadActive);
}

TEST_F(SaveSystemTest, ANewGameKeepsOnlyWhatHasBeenSeen) {
    MM.Quorbs = 1e50;
    MM.TULevel[3] = 4;
    MM.LMLevel[LMPosition(42, 3)] = 9;
    MM.ISLevel[2] = 5;
    MM.FPSSetting = 3;
    MM.FirstMK2Bought = MM.TutorialDisabled = true;
    game.saveSystem.HardReset();
    EXPECT_EQ(MM.Quorbs, game.startGameSetter.StartQuorbs);
    EXPECT_EQ(MM.TULevel[3], 0);
    EXPECT_EQ(MM.LMLevel[LMPosition(42, 3)], 0);
    EXPECT_EQ(MM.ISLevel[2], 0);
    EXPECT_EQ(MM.FPSSetting, 1);
    EXPECT_EQ(MM.LoadoutBulkMode, 1);
    EXPECT_EQ(MM.ShipLoadoutInUse[7], 1);
    EXPECT_EQ(MM.GoalXP, 25);
    EXPECT_TRUE(MM.FirstMK2Bought && MM.TutorialDisabled && MM.StartPressed && MM.NewPlayerBool);
}

TEST_F(SaveSystemTest, AnOuroborosResetEndsTheConstruction) {
    MM.QuorbsThisConstruction = 1e9;
    MM.ShardsThisLoop = MM.QuorbsAllTime = 4;
    MM.TicksThisConstruction = 17;
    MM.PlayerLevel = 30;
    MM.GoalXP = 1e80;
    MM.Diamonds = 12;
    MM.TULevel[1] = 5;
    MM.QuorbGeneratorsMKAllTime[1] = MM.QuorbGeneratorsMK[1] = 3;
    game.Tap("OuroborosResetter.PerformOuruborosReset"); // not without the last ship
    EXPECT_EQ(MM.QuorbsThisConstruction, 1e9);

    MM.ShipUnlocked[8] = true;
    game.Tap("NavigationManager.OpenOuroborosResetPanel");
    for (int tap = 0; tap < 2; ++tap) {
        game.Tap("OuroborosResetter.PerformOuruborosReset");
        EXPECT_EQ(MM.QuorbsLastConstruction, 1e9);
    }
    EXPECT_EQ(MM.Quorbs, game.startGameSetter.StartQuorbs);
    EXPECT_EQ(MM.QuorbsThisConstruction, 0);
    EXPECT_EQ(MM.ShardsThisLoop, 0);
    EXPECT_EQ(MM.TULevel[1], 0);
    EXPECT_EQ(MM.QuorbGeneratorsMK[1], 0);
    EXPECT_EQ(MM.PlayerLevel, 1);
    EXPECT_EQ(MM.AvailableLPLevels, 1);
    EXPECT_EQ(MM.GoalXP, 625); // as after the first level of a new game
    EXPECT_EQ(MM.Diamonds, 12);
    EXPECT_EQ(MM.QuorbGeneratorsMKAllTime[1], 3);
    EXPECT_EQ(MM.TicksThisConstruction, 17);
}
