/*
 * Runs whole games on a machine held in memory and checks which files each start, save, reset and
 * quit leaves there. A game started on the fixture's machine finds what an earlier one wrote, so a
 * test can close one game, spoil or swap the files and start the next. SaveWith makes its saves on
 * a machine of its own and QuorbsIn decrypts a file directly, so neither disturbs the state under
 * test. Trouble such as failing reads, a full disk or a closed folder is switched on in
 * machine.files, and has to be set before the game that is to meet it starts.
 */
#include "TestGame.h"
#include "persistence/Cipher.h"
#include "persistence/SaveFormat.h"

#include <random>
#include <ranges>

namespace {

// These are keys in the machine's map of files. The tests add ".unreadable" to them to get the
// name under which the loader puts a file aside.
const std::string save = "/DATA.text", backup = "/BrantelBackup.text", cloud = "/CLOUDDATA.text";
const std::string notSaved = "Your save can't be read and is left as it is. This game is NOT being saved.";
using Texts = std::vector<std::string>;

class SaveSystemTest : public GameTest {
protected:
    // A save as the game writes it, with this many Quorbs.
    std::string SaveWith(double quorbs, int ticks = 0) {
        // A separate machine keeps the fixture's files, log and game as they are, so a test can
        // call this at any moment, even while it fills its own folder.
        TestMachine other;
        Game game(other.platform());
        game.Start();
        game.state.Quorbs = quorbs;
        // The tick count tells which of two saves is newer when the loader has to choose between
        // copies that were put aside.
        game.state.Ticks[AllTime] = ticks;
        game.saveSystem.SaveGame();
        return other.files.files[save];
    }

    // The app is opened, played for two saves with SAVE tapped between them, and closed. Tells what it began with.
    struct Visit {
        BigDouble quorbs;
        std::vector<std::string> messages; // at the start
    };
    Visit PayVisit() {
        Game next(machine.platform());
        next.Start();
        // The notices have to be taken before the game goes on, or those of the later saves would
        // be among them.
        const Visit visit{next.state.Quorbs, Messages(next)};
        next.Tap("StartGameSetter.StartButton");
        // Saves are due every eight seconds, so each of these frames brings one.
        next.Frame(8);
        next.Tap("SaveSystem.ManualSaveGame");
        next.Frame(8);
        next.Close();
        return visit;
    }

    BigDouble QuorbsIn(const std::string& file) {
        // A missing file makes at() throw, which fails the test instead of passing an empty text
        // on to the decryption.
        const std::string& text = machine.files.files.at(file);
        // Only the first line of a save is the encrypted state. A backup has no line break: find
        // then gives npos and substr takes the whole text.
        return FromJson(AesDecrypt(text.substr(0, text.find('\n')), SaveKey(game.settings.keyText))).Quorbs;
    }

    bool HasQuit() const { return std::ranges::count(machine.log, "quit") > 0; }

    // This uses the key text of the fixture's game, so a new game with the same settings can
    // decrypt it and gets as far as the JSON.
    std::string Encrypted(const std::string& json) { return AesEncrypt(json, SaveKey(game.settings.keyText)); }

    std::vector<std::string> Messages(Game& from) {
        std::vector<std::string> messages;
        // Take empties the queue, so each call tells only what came since the last one. Events of
        // other kinds are dropped with it.
        for (const Event& event : from.events.Take())
            if (event.kind == Event::Notice)
                messages.push_back(event.text);
        return messages;
    }
};

}

TEST_F(SaveSystemTest, EveryDamageEndsInTheNewestGoodState) {
    const std::string good = SaveWith(77);
    // The first four are cut short or were never encrypted, the fifth has another key, and the
    // last three decrypt well but hold broken JSON or something other than an object.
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
            // The loader moves and writes files, so each case needs a fresh machine.
            machine = TestMachine();
            machine.files.files[save] = file;
            if (hasBackup)
                machine.files.files[backup] = SaveWith(55);
            Game next(machine.platform());
            next.Start();
            // The backup's 55 Quorbs win if there is a backup. Without one a new game begins with
            // StartQuorbs.
            EXPECT_EQ(next.state.Quorbs, hasBackup ? 55 : next.startGameSetter.StartQuorbs) << file;
            EXPECT_EQ(Messages(next).size(), 1u);
            // The damaged text is moved as it was, byte for byte, not dropped or overwritten.
            EXPECT_EQ(machine.files.files[save + ".unreadable"], file);
            next.Tap("StartGameSetter.StartButton");
            next.Frame(8);
            next.Close();
            // The damaged file is out of the way, so the game can save under the usual name again.
            EXPECT_TRUE(machine.files.Exists(save));
        }
}

TEST_F(SaveSystemTest, EveryGoodLoadLeavesTwoCopies) {
    // Each folder holds a good save of 77 somewhere, and that is the one to be found. A readable
    // save beats the backup. In the last two rows, where a save was put aside, the tick count
    // decides: 2 beats 1, whichever file has it.
    const std::map<std::string, std::string> folders[] = {
        {{save, SaveWith(77)}},
        {{save, SaveWith(77)}, {backup, SaveWith(55)}},
        {{save, SaveWith(77)}, {backup, "nonsense"}},
        {{backup, SaveWith(77)}},
        {{save, "nonsense"}, {backup, SaveWith(77)}},
        {{backup + ".unreadable", SaveWith(77)}},
        {{save + ".unreadable", SaveWith(77, 2)}, {backup, SaveWith(55, 1)}},
        {{save + ".unreadable", SaveWith(55, 1)}, {backup, SaveWith(77, 2)}},
    };
    for (const auto& folder : folders) {
        machine.files.files = folder;
        Game next(machine.platform());
        next.Start();
        EXPECT_EQ(next.state.Quorbs, 77);
        // No frame has run yet, so the start itself has written both copies.
        EXPECT_EQ(QuorbsIn(save), 77);
        EXPECT_EQ(QuorbsIn(backup), 77);
        // Text that can't be read must still be there under some name, as often as before: neither
        // lost nor doubled.
        const auto nonsense = [](const auto& files) { return std::ranges::count(files | std::views::values, "nonsense"); };
        EXPECT_EQ(nonsense(machine.files.files), nonsense(folder));
    }
}

TEST_F(SaveSystemTest, AMistypedKeyTextCostsNoGameAndNoFile) {
    // This is a reference, so the files that the games below write and move show up here at once.
    auto& files = machine.files.files;
    // The player either plays and saves under the wrong key or only opens the game. Neither may
    // cost the old files.
    for (const bool playsOn : {true, false}) {
        const std::string first = SaveWith(77), firstBackup = SaveWith(55);
        files = {{save, first}, {backup, firstBackup}};
        // The first round must find the original 77 again. It then saves 99, and the second round
        // must find that instead.
        for (const double quorbs : {77, 99}) {
            // Two different wrong keys follow each other, so what was saved under the first can't
            // be read under the second either. The byte f6 before an r is not valid UTF-8.
            for (const char* mistyped : {"keyText = Quorbs for evr!", "keyText = Qu\xf6rbs"}) {
                files["/settings.txt"] = mistyped;
                if (playsOn)
                    EXPECT_EQ(PayVisit().quorbs, game.startGameSetter.StartQuorbs);
                else
                    Game(machine.platform()).Start();
            }
            // Without the settings file the game uses the key text with which SaveWith wrote its
            // files.
            files.erase("/settings.txt");
            Game next(machine.platform());
            next.Start();
            EXPECT_EQ(next.state.Quorbs, quorbs);
            EXPECT_EQ(Messages(next), Texts{"You go on from a save that had been put aside."});
            next.state.Quorbs = 99;
            // One more tick makes this save newer than the 77 that is still lying aside. With
            // equal ticks the next round could not tell them apart.
            next.state.Ticks[AllTime] += 1;
            next.saveSystem.SaveGame();
        }
        // The first pair keeps its names through all the rounds, so files put aside later have not
        // overwritten it.
        EXPECT_EQ(files[save + ".unreadable"], first);
        EXPECT_EQ(files[backup + ".unreadable"], firstBackup);
    }
}

TEST_F(SaveSystemTest, ANewGameLeavesItsFirstVisitWithABackup) {
    MM.Quorbs = 77;
    // Far less than the usual time between backups has passed, yet closing a new game writes one.
    game.Close();
    EXPECT_EQ(QuorbsIn(backup), 77);

    Game next(machine.platform());
    next.Start();
    next.Tap("StartGameSetter.StartButton");
    // After a hard reset the game counts as new again, so closing it replaces the backup of 77
    // with one of 66.
    next.saveSystem.HardReset();
    next.state.Quorbs = 66;
    next.Close();
    EXPECT_EQ(QuorbsIn(backup), 66);
}

TEST_F(SaveSystemTest, AReadThatFailsIsTriedAgain) {
    machine.files.files = {{save, SaveWith(77)}, {backup, SaveWith(55)}};
    // The number says how many reads of this file fail before one succeeds. With two, the start
    // gets the save on a later try and says nothing. The tests below use 99 for a file that stays
    // unreadable.
    machine.files.failingReads[save] = 2;
    const Visit visit = PayVisit();
    EXPECT_EQ(visit.quorbs, 77);
    EXPECT_EQ(visit.messages, Texts{});
}

TEST_F(SaveSystemTest, WhatCannotBeReadOrPutAsideIsLeftAsItIs) {
    const std::string good = SaveWith(77), older = SaveWith(55);
    // Where no copy can be read, the visit begins like a new game.
    const BigDouble anew = game.startGameSetter.StartQuorbs;
    // clang-format off
    const struct {
        const char* what;
        // This is both the folder at the start and the one expected at the end.
        std::map<std::string, std::string> files;
        // It is applied after the files are in place. The lambdas capture nothing, since save and
        // backup belong to the namespace, and so they convert to a plain function pointer.
        void (*trouble)(MemoryFiles&);
        BigDouble quorbs;
    } cases[] = {
        {"a save that can't be read",   {{save, good}},                   [](MemoryFiles& f) { f.failingReads[save] = 99; },   anew},
        {"nor moved",                   {{save, good}, {backup, older}},  [](MemoryFiles& f) { f.failingReads[save] = 99; f.noRenaming = true; }, 55},
        {"a lone backup like that",     {{backup, good}},                 [](MemoryFiles& f) { f.failingReads[backup] = 99; }, anew},
        {"a save that can't be moved",  {{save, "?"}, {backup, older}},   [](MemoryFiles& f) { f.noRenaming = true; },         55},
        {"a game that was put aside",   {{save + ".unreadable", good}},   [](MemoryFiles& f) { f.failingReads[save + ".unreadable"] = 99; }, anew},
        {"a folder that is closed",     {{save, good}, {backup, older}},  [](MemoryFiles& f) { f.closed = true; },             anew},
    };
    // clang-format on
    for (const auto& [what, files, trouble, quorbs] : cases) {
        SCOPED_TRACE(what);
        machine = TestMachine();
        machine.files.files = files;
        trouble(machine.files);
        // The visit goes through two saves that are due, a tap on SAVE and a close, all of which
        // would write if saving were on.
        const Visit visit = PayVisit();
        EXPECT_EQ(visit.quorbs, quorbs);
        EXPECT_EQ(visit.messages, Texts{notSaved});
        // The whole maps are compared, so a new file or a new name fails the test as much as a
        // changed text.
        EXPECT_TRUE(machine.files.files == files);
    }
}

TEST_F(SaveSystemTest, AFileThatCannotBeReadHoldsUpNobodyWhoHasTheOtherCopy) {
    // If the save can't be read, the player goes on from the older backup and is told. If it is
    // the backup, nothing is lost and no notice comes.
    const struct {
        std::string unread;
        double quorbs;
        Texts messages;
    } cases[] = {{save, 55, {"Your last save can't be read. You go on from its backup."}}, {backup, 77, {}}};
    for (const auto& [unread, quorbs, messages] : cases) {
        SCOPED_TRACE(unread);
        const std::string aside = unread + ".unreadable";
        machine = TestMachine();
        machine.files.files = {{save, SaveWith(77)}, {backup, SaveWith(55)}};
        // A copy is needed because the text is about to move to another name.
        const std::string kept = machine.files.files[unread];
        // Three failed reads make the start give up on a file, where two in
        // AReadThatFailsIsTriedAgain do not. The file can't be read under its new name either, so
        // it has to be moved without being read.
        machine.files.failingReads = {{unread, 3}, {aside, 99}}; // until it has another name
        Game next(machine.platform());
        next.Start();
        EXPECT_EQ(next.state.Quorbs, quorbs);
        EXPECT_EQ(Messages(next), messages);
        next.state.Quorbs = 88;
        next.Tap("SaveSystem.ManualSaveGame");
        // The backup follows a save by hand a moment later, not in the same call.
        next.Frame(1);
        EXPECT_EQ(QuorbsIn(save), 88);
        EXPECT_EQ(QuorbsIn(backup), 88);
        EXPECT_EQ(machine.files.files[aside], kept);
    }
}

TEST_F(SaveSystemTest, AFolderThatCannotBeWrittenStillGivesAGame) {
    machine.files.files = {{save, "nonsense"}, {backup, SaveWith(55)}, {cloud, "old"}};
    // Reading still works here, but nothing can be written or moved.
    machine.files.readOnly = true;
    Game next(machine.platform());
    next.Start();
    EXPECT_EQ(next.state.Quorbs, 55);
    next.Tap("StartGameSetter.StartButton");
    next.Frame(8);
    next.Close();
    // It could not be put aside, so it must not be overwritten either.
    EXPECT_EQ(machine.files.files[save], "nonsense");
    EXPECT_EQ(Messages(next), (Texts{notSaved, notSaved})); // at the title, and when the first save is due
}

TEST_F(SaveSystemTest, AbsurdValuesRun) {
    // The JSON is well formed but its values are not: indices far out of range, negative counts, a
    // text where GoalXP needs a number, and exponents at the top of 64 bits, where adding one more
    // would overflow.
    machine.files.files[save] = Encrypted(R"({
        "NewPlayerBool": true, "IntroductionTutorialFinished": true, "FPSSetting": 99, "DimScreenSetting": -7, "RUpicker": 4000000,
        "Ship3LoadoutSelected": 90, "Ship3LoadoutList": [1, 99, -4, 11], "DailyGiftCycleCount": -1,
        "Quorbs": {"mantissa": -5e300, "exponent": 9223372036854775807}, "PlayerLevel": 1e300, "GoalXP": "none",
        "QuorbGeneratorsMK1": {"mantissa": 9e99, "exponent": 9223372036854775807}, "MK1UnlockedBool": true,
        "TU1Level": 1e308, "TU2Level": -3, "TimeOfSave": 4611686018427387903, "LPMultiplierFlatAmount": 2000000000})");
    Game next(machine.platform());
    next.Start();
    // A choice out of range falls back to 0.
    EXPECT_EQ(next.state.RUpicker, 0);
    // Of 1, 99, -4 and 11 only the entries in range remain, in their order.
    EXPECT_EQ(next.state.ShipLoadoutList[3][1], (std::vector<int>{1, 11}));
    next.Tap("StartGameSetter.StartButton");
    for (int frame = 0; frame < 100; ++frame) {
        next.Frame(1);
        // Each reading is worked out in each frame. What it shows doesn't matter, only that it
        // copes with such a state.
        for (const auto& [name, read] : next.readings)
            read();
    }
    next.Close();
}

TEST_F(SaveSystemTest, RandomDamageNeverCrashesTheLoader) {
    // The seed is fixed and the standard lays down what mt19937 yields, so a round that fails will
    // fail again.
    std::mt19937 random(7);
    const std::string json = AesDecrypt(SaveWith(77).substr(0, SaveWith(77).find('\n')), SaveKey(game.settings.keyText));
    for (int round = 0; round < 300; ++round) {
        std::string damaged = json;
        // Between 1 and 20 characters change: one in round 0, twenty in round 19, then one again.
        // The characters to choose from are mostly JSON's own, so that its structure breaks and
        // not just its names.
        for (int change = 0; change < 1 + round % 20; ++change)
            damaged[random() % damaged.size()] = "0123456789-eE.,:{}[]\"tn\\ "[random() % 25];
        machine = TestMachine();
        // Two rounds in three are encrypted and reach the JSON reader. The third leaves plain
        // JSON, on which the decryption has to fail.
        machine.files.files[save] = round % 3 ? Encrypted(damaged) : damaged;
        Game next(machine.platform());
        next.Start();
        next.Tap("StartGameSetter.StartButton");
        next.Frame(8);
        // Nothing is compared. The test passes if no round crashes or throws.
        next.Frame(8);
    }
}

TEST_F(SaveSystemTest, SavesEveryEightSecondsWithABackupNowAndThen) {
    Play(1);
    // The count begins after the first second, so writes of the start are left out.
    machine.files.writes = 0;
    Play(50 * 8);
    // 400 seconds at one save in eight make 50 writes.
    EXPECT_NEAR(machine.files.writes, 50, 4); // and with each look at the time
    EXPECT_FALSE(machine.files.Exists(backup));
    Play(9);
    EXPECT_TRUE(machine.files.Exists(backup));
    // This is why QuorbsIn has to cope with a text without a line break.
    EXPECT_EQ(machine.files.files[backup].find('\n'), std::string::npos);
    EXPECT_GE(MM.PlayTimeInSeconds, 400);

    // The exchange stores 77 and returns the old amount, which the backup just written still has
    // to hold.
    const BigDouble before = std::exchange(MM.Quorbs, 77);
    Play(50 * 8);
    // Through the next 400 seconds the saves take up the 77 while the backup stays behind. It is
    // renewed only in the nine seconds after that.
    EXPECT_EQ(QuorbsIn(save), 77);
    EXPECT_EQ(QuorbsIn(backup), before);
    Play(9);
    EXPECT_EQ(QuorbsIn(backup), 77);
}

TEST_F(SaveSystemTest, EachButtonWritesItsFiles) {
    Play(1);
    MM.Quorbs = 1;
    game.Tap("SaveSystem.ManualSaveGame");
    EXPECT_EQ(QuorbsIn(save), 1);
    // The save is there at once, but its backup needs a little more than a second.
    Play(1.1);
    EXPECT_EQ(QuorbsIn(backup), 1);

    MM.Quorbs = 2;
    game.Tap("SaveSystem.SaveBackup");
    Play(1.1);
    EXPECT_EQ(QuorbsIn(backup), 2);
    // The backup that follows a save by hand brings no notice of its own.
    EXPECT_EQ(Messages(game), (Texts{"Game Saved!", "Backup Saved!"}));

    MM.Quorbs = 3;
    game.Tap("SaveSystem.HardCloseGame");
    // No time has passed since the tap, so the save is written before the game quits.
    EXPECT_EQ(QuorbsIn(save), 3);
    EXPECT_TRUE(HasQuit());

    MM.Quorbs = 4;
    game.Close(); // the window's own button
    EXPECT_EQ(QuorbsIn(save), 4);
}

TEST_F(SaveSystemTest, LoadingMigratesAndKeepsTheDailyResetTime) {
    machine.files.files[save] =
        Encrypted(R"({"NewPlayerBool": true, "MasteryLevel": 3, "FirstDailyTime": )" +
                  std::to_string(DateTime::Parse("2030-01-01 14:37:00")->steps) + R"(, "DailyResetTime": )" +
                  std::to_string(DateTime::Parse("2030-01-02 14:37:00")->steps) + "}");
    // The reset of 14:37 on this day has passed. The next one must keep to 14:37 and not move to
    // 20:00, the time of the visit.
    machine.now = *DateTime::Parse("2030-01-02 20:00:00");
    Game next(machine.platform());
    next.Start();
    EXPECT_EQ(next.state.MasteryLevelNew, 3);
    next.Tap("StartGameSetter.StartButton");
    next.Frame(0.01);
    next.Frame(0.01);
    EXPECT_EQ(next.state.DailyResetTime, DateTime::Parse("2030-01-03 14:37:00"));
}

TEST_F(SaveSystemTest, AFullDiskIsToldEveryTenMinutesAndEachTimeWhenAsked) {
    const Texts full = {"Your game can't be saved. Is the disk full?"};
    Play(1);
    machine.files.full = true;
    // The first failed save falls within the 40 seconds and is told. The 550 that follow stay
    // within ten minutes of it and are quiet, and the next 40 go beyond them.
    for (int time = 0; time < 2; ++time) {
        Play(40);
        EXPECT_EQ(Messages(game), full);
        for (int second = 0; second < 550; ++second)
            game.Frame(1);
        EXPECT_EQ(Messages(game), Texts());
    }
    // What the player asks for is answered each time, without the ten minutes' wait.
    for (int tap = 0; tap < 2; ++tap) {
        game.Tap("SaveSystem.ManualSaveGame");
        Play(2);
        EXPECT_EQ(Messages(game), full);
        game.Tap("SaveSystem.SaveBackup");
        Play(2);
        EXPECT_EQ(Messages(game), Texts{"The backup can't be saved. Is the disk full?"});
    }
    machine.files.full = false;
    game.Tap("SaveSystem.ManualSaveGame");
    EXPECT_EQ(Messages(game), Texts{"Game Saved!"});
}

TEST_F(SaveSystemTest, TheFirstQuitThatCannotSaveDoesNotQuit) {
    for (int trouble = 0; trouble < 2; ++trouble) {
        machine.files.full = true;
        Play(9); // a warning that has gone from the screen counts no more
        game.Tap("SaveSystem.HardCloseGame");
        EXPECT_FALSE(HasQuit());
        const Texts told = Messages(game);
        // A regular save may have failed shortly before and left its own notice, so only the last
        // one counts. Calling back() on an empty list would be undefined.
        EXPECT_EQ(told.empty() ? "" : told.back(), "Your game can't be saved. Tap again to quit anyway.");
    }
    // Two seconds later the warning still shows, so this tap quits although the disk is still
    // full.
    Play(2);
    game.Tap("SaveSystem.HardCloseGame");
    EXPECT_TRUE(HasQuit());
}

TEST_F(SaveSystemTest, ACloudCopyThatCannotBeReadStays) {
    machine.files.files[cloud] = SaveWith(77);
    machine.files.failingReads[cloud] = 99;
    game.saveSystem.LoadByCloudDeSerialization();
    // Neither the failed load nor the new game may delete a copy whose content nobody has seen.
    game.saveSystem.HardReset();
    EXPECT_TRUE(machine.files.Exists(cloud));
}

TEST_F(SaveSystemTest, ACloudCopyThatIsFarBehindAsksFirst) {
    // The cloud copy has 0 ticks. At 501 ticks ahead the player is asked first; at 500, further
    // down, it loads at once.
    MM.Ticks[AllTime] = 501;
    MM.AutoBackup = true;
    machine.files.files[cloud] = SaveWith(77);
    game.saveSystem.LoadByCloudDeSerialization();
    EXPECT_TRUE(game.navigationManager.Showing("CloudProgressWarningPanel"));
    EXPECT_NE(MM.Quorbs, 77);
    game.Tap("SaveSystem.LoadAfterWarning");
    EXPECT_FALSE(game.navigationManager.Showing("CloudProgressWarningPanel"));
    EXPECT_EQ(MM.Quorbs, 77);
    // The setting stays as it was before the load.
    EXPECT_TRUE(MM.AutoBackup);
    // A cloud copy is used up once it has loaded, and both local files hold it by then.
    EXPECT_FALSE(machine.files.Exists(cloud));
    EXPECT_EQ(QuorbsIn(save), 77);
    EXPECT_EQ(QuorbsIn(backup), 77);

    MM.Ticks[AllTime] = 500;
    machine.files.files[cloud] = SaveWith(88);
    game.saveSystem.LoadByCloudDeSerialization();
    EXPECT_EQ(MM.Quorbs, 88);

    // This is set by hand to show that a failed load clears it as well, and leaves the running
    // game alone.
    MM.CloudLoadActive = true;
    machine.files.files[cloud] = "nonsense";
    game.saveSystem.LoadByCloudDeSerialization();
    EXPECT_EQ(Text("SkyvaultManager.CloudLoadStatusText"), "Something went wrong");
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
    // Amounts, levels and settings go back to where a new game has them. What tells that the
    // player has seen something stays.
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
    MM.QuorbsEarned[ThisConstruction] = 1e9;
    MM.ShardsEarned[ThisLoop] = MM.QuorbsEarned[AllTime] = 4;
    MM.Ticks[ThisConstruction] = 17;
    MM.PlayerLevel = 30;
    MM.GoalXP = 1e80;
    MM.Diamonds = 12;
    MM.TULevel[1] = 5;
    MM.QuorbGeneratorsMKAllTime[1] = MM.QuorbGeneratorsMK[1] = 3;
    game.Tap("OuroborosResetter.PerformOuruborosReset"); // not without the last ship
    EXPECT_EQ(MM.QuorbsEarned[ThisConstruction], 1e9);

    MM.ShipFirstUnlockStat[2] = true;
    game.Tap("NavigationManager.OpenOuroborosResetPanel");
    EXPECT_FALSE(game.navigationManager.PanelIsOpen());
    MM.ShipUnlocked[8] = true;
    game.Tap("NavigationManager.OpenOuroborosResetPanel");
    // The second tap must do nothing. Another reset would move the emptied ThisConstruction into
    // LastConstruction and lose the 1e9.
    for (int tap = 0; tap < 2; ++tap) {
        game.Tap("OuroborosResetter.PerformOuruborosReset");
        EXPECT_EQ(MM.QuorbsEarned[LastConstruction], 1e9);
    }
    EXPECT_EQ(std::ranges::count(game.events.Take(), Event{Event::Moment, "OuroborosReset"}), 1);
    EXPECT_EQ(MM.Quorbs, game.startGameSetter.StartQuorbs);
    EXPECT_EQ(MM.QuorbsEarned[ThisConstruction], 0);
    EXPECT_EQ(MM.ShardsEarned[ThisLoop], 0);
    EXPECT_EQ(MM.TULevel[1], 0);
    EXPECT_EQ(MM.QuorbGeneratorsMK[1], 0);
    EXPECT_EQ(MM.PlayerLevel, 1);
    EXPECT_EQ(MM.AvailableLPLevels, 1);
    EXPECT_EQ(MM.GoalXP, 625); // as after the first level of a new game
    // Diamonds, the all-time counts and the ticks of the construction are not touched by the
    // reset.
    EXPECT_EQ(MM.Diamonds, 12);
    EXPECT_EQ(MM.QuorbGeneratorsMKAllTime[1], 3);
    EXPECT_EQ(MM.Ticks[ThisConstruction], 17);
}
