/*
 * Plays through cloud saving and loading from the player's side: taps and typed text go into a
 * game, frames are run, and then the status texts, the panels shown and the files in the account
 * are checked. The fixture has one game with the account of Ann, and Device adds further machines
 * with games of their own. They all talk to the same service object, which can be told to fail,
 * delay or lose answers, so what one game uploads is what another finds. Answers are taken in
 * while frames run, so an action has to be followed by enough play before its result is read.
 */
#include "OnlineTest.h"

namespace {

using Reply = Service::Reply;

// A further phone or tablet, with a new game.
class Device {
public:
    // The clock is set and the service connected before the game starts, so the game sees both
    // from its first frame. By default the clock begins where that of any new TestMachine does.
    explicit Device(TestService& service, DateTime now = TestMachine().now) {
        machine.now = now;
        service.Connect(machine);
        game.Start();
        MM.TutorialDisabled = MM.IntroductionTutorialFinished = MM.ShipIntroDone = true;
        game.Tap("StartGameSetter.StartButton");
        Play(0.1);
    }

    // Runs 30 frames a second and moves the machine's clock along with the frame time, so timers
    // that count frames and those that read the clock agree. Play(0.5) is 15 frames.
    void Play(double seconds) {
        for (int frame = 0; frame < seconds * 30; ++frame) {
            machine.now.steps += DateTime::second / 30;
            game.Frame(1 / 30.0);
        }
    }
    void LogIn(const std::string& email) {
        game.Type("SkyvaultManager.LoginEmail", email);
        game.Type("SkyvaultManager.LoginPassword", "a long secret");
        game.Tap("SkyvaultManager.Login");
        Play(2);
    }
    void Save() {
        game.saveSystem.SaveGame();
        game.Tap("SkyvaultManager.UploadCloudSave");
        Play(0.5);
    }
    void Load() {
        game.Tap("SkyvaultManager.DownloadCloudSaves");
        Play(5);
    }
    bool Asks() const { return game.navigationManager.Showing("OtherGameWarning"); }

    // The order of these three members matters: the game is built from the machine's platform, and
    // MM refers to the state inside the game.
    TestMachine machine;
    Game game{machine.platform()};
    MasterManager& MM = game.state;
};

class CloudSaveTest : public OnlineTest {
protected:
    // Automatic saves are switched off, and the button is told so, because a test that counts
    // uploads or disturbs one request must meet only those it caused itself.
    CloudSaveTest() {
        Register("Ann", "ann@example.org");
        Play(2);
        MM.AutoBackup = false;
        game.cloudSave.CheckAutoBackupButton();
    }

    // Sets the number by which the tests tell one copy from another, then saves on the disk and
    // uploads. The half second is enough for an undisturbed upload to finish and its status to
    // appear.
    void Save(int quorbs) {
        MM.QuorbsEarned[AllTime] = quorbs;
        game.saveSystem.SaveGame();
        game.Tap("SkyvaultManager.UploadCloudSave");
        Play(0.5);
    }
    void Load() {
        game.Tap("SkyvaultManager.DownloadCloudSaves");
        Play(5);
    }
    void Fetch() { // up to the message of what came of it
        game.Tap("SkyvaultManager.DownloadCloudSaves");
        Play(0.5);
    }

    std::string SaveStatus() const { return Text("SkyvaultManager.CloudSaveStatusText"); }
    std::string LoadStatus() const { return Text("SkyvaultManager.CloudLoadStatusText"); }
    // True while either circle turns or a load is under way. After a failure it must be false
    // again, or the player would be left waiting for good.
    bool Waits() const {
        return Flag("SkyvaultManager.LoadingCircleSave") || Flag("SkyvaultManager.LoadingCircleLoad") || MM.CloudLoadActive;
    }
    bool Asks() const { return game.navigationManager.Showing("OtherGameWarning"); }

    // The games in the account's files, by their Quorbs; -1 for what is none.
    std::vector<double> Cloud() {
        // A mishap set up by a test is put aside while the files are read and put back afterwards.
        // Otherwise this reading would fail itself, or use up the countdown of Disturb. The files
        // are those of the account that the fixture's game is logged in to, so a session is
        // needed.
        const auto disturbed = std::exchange(service.answer, {});
        const auto files = game.backEnd.ListFiles().Read();
        std::vector<double> games;
        for (const PlayerFile& file : *files) {
            const auto copy = game.saveSystem.Understand(game.backEnd.Download(file)->text);
            games.push_back(copy ? copy->QuorbsEarned[AllTime].ToDouble() : -1);
        }
        service.answer = disturbed;
        return games;
    }
    // Removes the files there first, so the given content is the only copy a load can find.
    void PutIntoCloud(const std::string& content) {
        const auto files = game.backEnd.ListFiles().Read();
        for (const PlayerFile& file : *files)
            game.backEnd.DeleteFile(file.id);
        game.backEnd.UploadFile("DATA.text", "save_game", content);
    }

    // One request meets with a mishap; false once there are fewer.
    enum Mishap { Dead, Nonsense, Broken, LostReply };
    // Counts requests down in left and spoils the one that finds it at 0. With request 2, left
    // goes 2, 1, 0: two requests get their usual answer, the third meets the mishap and leaves
    // left at -1, and later ones pass again.
    void Disturb(int request, Mishap mishap) {
        left = request;
        service.answer = [this, mishap](const ServiceRequest& asked) -> std::optional<Reply> {
            if (left-- != 0)
                return {};
            if (mishap == LostReply) {
                // The service does carry out the request here and only the answer is lost, so the
                // cloud may have changed although the game is told of a failure.
                service.Do(asked);
                return Reply{.status = 0, .body = ""};
            }
            return mishap == Dead       ? Reply{.status = 0, .body = ""}
                   : mishap == Nonsense ? Reply{.status = 200, .body = "<html>Welcome to our hotel"}
                                        : Reply{.status = 500, .body = "{}"};
        };
    }
    // Ends the disturbance and tells whether it was met. If an action makes only two requests,
    // Disturb(2, ...) leaves left at 0 and this is false, which is how the open-ended loops below
    // find their end.
    bool Happened() {
        service.answer = {};
        return left < 0;
    }
    int left = 0;
};

// Comparing with this list checks the number of files as well as the content: a second copy left
// lying about fails the test too. As a function it can also stand inside the test macros, where a
// bare brace list can't.
const std::vector<double> one(double quorbs) {
    return {quorbs};
}

}

// Whichever request fails, the cloud holds a whole game, and what is said of it is true.
TEST_F(CloudSaveTest, AnUploadCutAnywhereLosesNothing) {
    int quorbs = 1;
    Save(quorbs);
    ASSERT_EQ(Cloud(), one(quorbs));
    for (const Mishap mishap : {Dead, Nonsense, Broken, LostReply})
        for (int request = 0;; ++request) {
            SCOPED_TRACE(testing::Message() << "mishap " << mishap << " at request " << request);
            // Each round saves a new number, so the old and the new copy can be told apart: in the
            // first, before is 1 and quorbs 2. The round that ends the loop has saved undisturbed,
            // so before is right for the next mishap as well.
            const double before = quorbs++;
            Disturb(request, mishap);
            Save(quorbs);
            if (!Happened())
                break;
            EXPECT_FALSE(Waits());
            const double last = Cloud().back();
            if (SaveStatus() == "Save Complete!")
                EXPECT_EQ(last, quorbs);
            else {
                EXPECT_EQ(SaveStatus(), "Save Failed!");
                // After a reported failure either copy is allowed, since with a lost answer the
                // new one may have arrived. Only the last file is looked at here; that no second
                // one stays is checked after the repeated save.
                EXPECT_TRUE(last == before || last == quorbs);
                EXPECT_TRUE(Flag("SkyvaultManager.CloudSaveFailed"));
            }

            game.Tap("SkyvaultManager.UploadCloudSave");
            Play(0.5);
            EXPECT_EQ(SaveStatus(), "Save Complete!");
            EXPECT_EQ(Cloud(), one(quorbs));
            EXPECT_FALSE(Flag("SkyvaultManager.CloudSaveFailed"));
        }
}

TEST_F(CloudSaveTest, ADownloadCutAnywhereLosesNothing) {
    Save(50);
    for (const Mishap mishap : {Dead, Nonsense, Broken})
        for (int request = 0;; ++request) {
            SCOPED_TRACE(testing::Message() << "mishap " << mishap << " at request " << request);
            // Set anew each round, because the round before may have loaded the 50.
            MM.QuorbsEarned[AllTime] = 7;
            Disturb(request, mishap);
            game.Tap("SkyvaultManager.DownloadCloudSaves");
            std::string said;
            // The message may be gone before the six seconds are over, so it is looked for every
            // half second and the last one seen is kept.
            for (int step = 0; step < 12; ++step) {
                Play(0.5);
                if (!Waits() && !LoadStatus().empty())
                    said = LoadStatus();
            }
            if (!Happened())
                break;
            EXPECT_FALSE(Waits());
            EXPECT_EQ(Cloud(), one(50));
            if (MM.QuorbsEarned[AllTime] != 50) { // some requests come after the load, or are made again
                EXPECT_EQ(MM.QuorbsEarned[AllTime], 7);
                EXPECT_NE(said, "");
                game.Tap("SkyvaultManager.DownloadCloudSaves");
                Play(5);
                EXPECT_EQ(MM.QuorbsEarned[AllTime], 50);
            }
        }
}

TEST_F(CloudSaveTest, ACopyThatMakesNoSenseReplacesNothing) {
    Save(50);
    // Taken straight after the save, while the text on the disk is still that of the good copy
    // with 50.
    const std::string good = *game.saveSystem.SavedText();
    std::string flipped = good;
    // One changed bit in the middle keeps the length and nearly all of the text, so a load that
    // looked only at the size or the beginning would let it through.
    flipped[good.size() / 2] ^= 1;
    MM.QuorbsEarned[AllTime] = 7;
    for (const std::string& content :
         {std::string(), std::string("\n"), std::string("nonsense"), good.substr(0, good.size() / 2), good.substr(1), flipped}) {
        PutIntoCloud(content);
        Load();
        EXPECT_EQ(LoadStatus(), "Something went wrong");
        EXPECT_FALSE(Waits());
        EXPECT_EQ(MM.QuorbsEarned[AllTime], 7);
        Play(1);
    }
    // The undamaged text goes the same way and is loaded, which shows that the others were refused
    // for their damage and not for how they got there.
    PutIntoCloud(good);
    Load();
    EXPECT_EQ(MM.QuorbsEarned[AllTime], 50);
}

TEST_F(CloudSaveTest, ADeletedCopyIsMadeAnew) {
    Save(50);
    // Deleted behind the game's back: it may still remember this file, yet the next save has to
    // make a new one.
    game.backEnd.DeleteFile(game.backEnd.ListFiles().Read()->back().id);
    Fetch();
    EXPECT_EQ(LoadStatus(), "No save found");
    EXPECT_FALSE(Waits());
    Save(51);
    EXPECT_EQ(SaveStatus(), "Save Complete!");
    EXPECT_EQ(Cloud(), one(51));
}

TEST_F(CloudSaveTest, AFullDiskStopsNoUploadAndNoGame) {
    Save(50);
    machine.files.full = true;
    Save(60);
    EXPECT_EQ(SaveStatus(), "Save Complete!");
    EXPECT_EQ(Cloud(), one(60)); // and not the last one that the disk took
    // Three numbers keep the sources apart: 50 is on the disk, 60 in the cloud and 61 in play. A
    // load that can't be written down must leave the 61.
    MM.QuorbsEarned[AllTime] = 61;
    Fetch();
    EXPECT_EQ(LoadStatus(), "Error");
    Play(5);
    EXPECT_FALSE(Waits());
    EXPECT_EQ(MM.QuorbsEarned[AllTime], 61);
}

TEST_F(CloudSaveTest, WhoCannotSaveHereSavesToTheCloud) {
    Save(50);
    game.Close();
    machine.files.failingReads["/DATA.text"] = 3; // at the start, and so it is left as it is
    machine.files.noRenaming = true;
    const auto run = NextRun();
    run->state.QuorbsEarned[AllTime] = 60;
    run->Tap("SkyvaultManager.UploadCloudSave");
    run->Frame(0.1);
    // The closed game is still used to read the account, while the upload came from the new run.
    EXPECT_EQ(Cloud().back(), 60);
}

TEST_F(CloudSaveTest, LostAnswersFillNoAccount) {
    service.answer = [&](const ServiceRequest& request) -> std::optional<Reply> {
        if (request.path != "/files/upload")
            return std::nullopt;
        service.Do(request);
        return Reply{.status = 0, .body = ""};
    };
    // Ten saves, 50 to 59, are each stored by the service and each reported as lost. If the game
    // did not clear up after them, ten copies would lie beside the one with 60.
    for (int quorbs = 50; quorbs < 60; ++quorbs)
        Save(quorbs);
    service.answer = nullptr;
    Save(60);
    EXPECT_EQ(SaveStatus(), "Save Complete!");
    EXPECT_EQ(Cloud(), one(60));
}

TEST_F(CloudSaveTest, ASessionThatHasEndedIsTold) {
    Save(50);
    // Opened first, so that being led to the other panel can be seen as a change.
    game.navigationManager.Open("CloudSavePanel");
    Play(0.1);
    service.now += 200 * 86'400.0;
    Save(51);
    EXPECT_TRUE(game.navigationManager.Showing("CloudMenu")); // which leads to the account
    EXPECT_EQ(SaveStatus(), "Not logged in!");
    EXPECT_FALSE(Flag("SkyvaultManager.LoggedIn"));
    // Taken before the next attempt, so that the single notice counted is the one for the save
    // that found the session ended.
    const auto told = game.events.Take();
    EXPECT_EQ(std::ranges::count(told, Event::Notice, &Event::kind), 1);
    Fetch();
    EXPECT_EQ(LoadStatus(), "Not logged in!");
    EXPECT_FALSE(Waits());
}

TEST_F(CloudSaveTest, ASlowAnswerComesTooLateForAnotherGameOrAccount) {
    Save(50);
    const int lists = service.Asked("/files/list");
    // Holds back the answers to all paths until Deliver, so the game can be changed while a
    // request is under way.
    service.slow = "/";
    game.Tap("SkyvaultManager.UploadCloudSave");
    game.Tap("SkyvaultManager.UploadCloudSave");
    Play(3);
    EXPECT_TRUE(Waits());
    EXPECT_EQ(service.Asked("/files/list"), lists + 1); // no second one beside it
    // The upload now belongs to a game that is gone. If its answer were still taken in, the new
    // game would get the old one's file ID and could overwrite that copy.
    game.saveSystem.HardReset();
    service.Deliver();
    Play(6);
    EXPECT_FALSE(Waits());
    EXPECT_EQ(MM.PlayerFileID, 0);
    EXPECT_EQ(Cloud(), one(50));

    service.slow = "/";
    game.Tap("SkyvaultManager.DownloadCloudSaves");
    Play(1);
    // The same for an account: a download that arrives after its session was forgotten must not
    // replace the game in play.
    game.backEnd.ForgetSession(false);
    service.Deliver();
    Play(6);
    EXPECT_FALSE(Waits());
    EXPECT_NE(MM.QuorbsEarned[AllTime], 50);
}

// By themselves

TEST_F(CloudSaveTest, ItSavesItselfEveryTenMinutes) {
    const int first = service.Asked("/files/upload"); // of the new account
    const auto uploads = [&] { return service.Asked("/files/upload") - first; };
    game.Tap("SkyvaultManager.ToggleAutoBackup");
    // The interval is 600 seconds. After 1.1 the text shows 9:59, after 600.1 nothing has been
    // sent yet, and by 602.1 the first upload is there.
    Play(1.1);
    EXPECT_EQ(Text("SkyvaultManager.BackupButtonTimerText"), "NEXT CLOUD SAVE IN: 00:09:59");
    Play(599);
    EXPECT_EQ(uploads(), 0);
    Play(2);
    EXPECT_EQ(uploads(), 1);
    Play(601);
    EXPECT_EQ(uploads(), 2);

    game.Tap("SkyvaultManager.ToggleAutoBackup");
    Play(700);
    EXPECT_EQ(uploads(), 2);
    game.Tap("SkyvaultManager.ToggleAutoBackup");
    Play(500);
    // Off and on again begins a new interval. The 500 seconds before no longer count: another 500
    // bring no upload, and 102 more, 602 since the restart, bring one.
    game.Tap("SkyvaultManager.ToggleAutoBackup");
    game.Tap("SkyvaultManager.ToggleAutoBackup");
    Play(500);
    EXPECT_EQ(uploads(), 2);
    Play(102);
    EXPECT_EQ(uploads(), 3);

    game.Close();
    Game next(machine.platform());
    next.Start();
    // Nothing is tapped in this run, so uploads that go on here show that the setting was kept.
    for (int second = 0; second < 600; ++second)
        next.Frame(1);
    EXPECT_EQ(uploads(), 4); // as it was left
    for (int second = 0; second < 3; ++second)
        next.Frame(1);
    EXPECT_EQ(uploads(), 5);
}

TEST_F(CloudSaveTest, AFailureOfAnAutomaticSaveLeavesAMarkUntilOneArrives) {
    game.Tap("SkyvaultManager.ToggleAutoBackup");
    service.answer = [](const ServiceRequest&) { return Reply{.status = 0, .body = ""}; };
    // Long enough for one interval of 600 seconds and the failed attempt at its end.
    Play(602);
    EXPECT_EQ(game.navigationManager.Waits("CloudMenu"), 1);
    service.answer = {};
    Play(602);
    EXPECT_EQ(game.navigationManager.Waits("CloudMenu"), 0);
    EXPECT_EQ(Cloud().size(), 1);
}

// Several games and devices

TEST_F(CloudSaveTest, AnotherGameIsReplacedOnlyWhenThePlayerSaysSo) {
    Save(1'000'000);
    Device phone(service);
    phone.LogIn("ann@example.org");
    phone.MM.QuorbsEarned[AllTime] = 5;
    phone.game.Tap("SkyvaultManager.ToggleAutoBackup");
    // More than two intervals. An automatic save that finds another game's copy neither replaces
    // it nor interrupts with the question. It leaves a mark on the menu, and the countdown is no
    // longer shown.
    phone.Play(1300);
    EXPECT_EQ(Cloud(), one(1'000'000));
    EXPECT_FALSE(phone.Asks());
    EXPECT_EQ(phone.game.navigationManager.Waits("CloudMenu"), 1);
    EXPECT_EQ(std::get<std::string>(phone.game.Read("SkyvaultManager.BackupButtonTimerText")), "");

    phone.Save();
    EXPECT_TRUE(phone.Asks());
    EXPECT_EQ(std::get<std::string>(phone.game.Read("SkyvaultManager.OtherGameQuorbsText")), "1.00m");
    phone.game.Tap("NavigationManager.Back");
    phone.Play(1);
    EXPECT_EQ(Cloud(), one(1'000'000));

    phone.Save();
    // The copy changes while the phone's question is open. The consent was for the game with
    // 1.00m, so the first tap on replace only asks again, and the second one replaces what is
    // there by then.
    Save(2'000'000);
    phone.game.Tap("SkyvaultManager.ReplaceOtherGame");
    phone.Play(1);
    EXPECT_TRUE(phone.Asks()); // it has gone on meanwhile
    EXPECT_EQ(Cloud(), one(2'000'000));
    phone.game.Tap("SkyvaultManager.ReplaceOtherGame");
    phone.Play(1);
    EXPECT_FALSE(phone.Asks());
    EXPECT_EQ(Cloud().size(), 1);
    // The phone's game began at 5 and has run on since, so its exact number isn't known, only that
    // it is far below the other.
    EXPECT_LT(Cloud()[0], 1'000'000);
    // The roles are now reversed: the copy is the phone's, and the first game has to ask.
    Save(1'000'001);
    EXPECT_TRUE(Asks());
}

TEST_F(CloudSaveTest, AnotherGameSendsItsScoresUnlessTheOneInTheCloudIsFurther) {
    Save(100);
    Device phone(service);
    phone.LogIn("ann@example.org");
    // Opening the leaderboard is what may send the scores. Leaving it again lets the next call
    // open it afresh.
    const auto sends = [&](double quorbs) {
        phone.MM.QuorbsEarned[AllTime] = quorbs;
        const int before = service.Asked("/scores/submit");
        phone.game.navigationManager.Open("MainLeaderboardCanvas");
        phone.Play(0.5);
        phone.game.navigationManager.Open("Generators");
        return service.Asked("/scores/submit") > before;
    };
    // The copy has 100: a game with 99 is behind and sends nothing, one with 100 is level and
    // does. A copy that can't be read can't be compared, so then not even 1e9 is sent.
    EXPECT_FALSE(sends(99));
    EXPECT_TRUE(sends(100));
    PutIntoCloud("nonsense");
    EXPECT_FALSE(sends(1e9));
}

TEST_F(CloudSaveTest, ANewGameForAnotherAccountAsksBeforeItReplacesTheOldOne) {
    Save(50);
    LogOut();
    Play(60);
    game.Tap("SkyvaultManager.AccountCreationNavigationCheck");
    game.Tap("SkyvaultManager.GetToggle");
    game.Tap("SkyvaultManager.ResetDataOnNewAccountWarning");
    LogIn("ann@example.org");
    // Being further on doesn't make it the same game, so it must ask all the same.
    MM.Ticks[AllTime] = 1e6; // more than the old one has
    Save(7);
    EXPECT_TRUE(Asks());
    EXPECT_EQ(Cloud(), one(50));
}

// The one that was left behind does not undo what the other has saved since.
TEST_F(CloudSaveTest, AGameGoesOnOnAnotherDevice) {
    Save(100);
    Device phone(service);
    phone.LogIn("ann@example.org");
    phone.Load();
    EXPECT_EQ(phone.MM.QuorbsEarned[AllTime], 100);
    // The phone has only loaded, so the copy is still the one this game wrote itself, and no
    // question is due.
    Save(101); // no one has gone on yet
    EXPECT_EQ(Cloud(), one(101));

    phone.Load();
    phone.MM.QuorbsEarned[AllTime] = 5000;
    phone.Save();
    EXPECT_EQ(Cloud(), one(5000));
    // This game last knew the copy with 101, but the phone has carried that on to 5000. Saving has
    // to ask until the game has loaded the newer copy, after which 5001 goes through.
    Save(102);
    EXPECT_TRUE(Asks());
    game.Tap("NavigationManager.Back");
    EXPECT_EQ(Cloud(), one(5000));
    Load();
    EXPECT_EQ(MM.QuorbsEarned[AllTime], 5000);
    Save(5001);
    EXPECT_EQ(Cloud(), one(5001));
}

TEST_F(CloudSaveTest, ACopyIsKnownAgainThoughTheAppWasClosedBeforeTheAnswer) {
    service.slow = "/files/upload";
    Save(50);
    // A second run on the same machine and files. The first one gets no more frames, so it can't
    // take in the answer that Deliver brings, and the new run has to recognise the copy as its own
    // without it.
    Game next(machine.platform());
    next.Start();
    next.Tap("StartGameSetter.StartButton");
    service.Deliver();
    next.Tap("SkyvaultManager.UploadCloudSave");
    for (int frame = 0; frame < 10; ++frame)
        next.Frame(0.1);
    EXPECT_FALSE(next.navigationManager.Showing("OtherGameWarning"));
    EXPECT_EQ(std::get<std::string>(next.Read("SkyvaultManager.CloudSaveStatusText")), "Save Complete!");
    EXPECT_EQ(Cloud().size(), 1);
}

// An old backup of the whole device, or a save that was lost
TEST_F(CloudSaveTest, AnOldDataFolderOverwritesNoNewerCopy) {
    Save(100);
    // The folder as it was at 100, before the game went on to 90,000.
    const auto old = machine.files.files;
    MM.Ticks[AllTime] = 100'000;
    Save(90'000);
    const std::string account = machine.files.files["/account.json"];
    machine.files.failingReads["/BrantelBackup.text"] = 999;
    // Three folders: the whole old one, one with only the account, and one with the account and an
    // unreadable backup. The later account file keeps the last two logged in.
    for (const auto& files : {old, {{"/account.json", account}}, {{"/account.json", account}, {"/BrantelBackup.text", "?"}}}) {
        const bool isNewGame = !files.contains("/DATA.text");
        machine.files.files = files;
        // A day passes for the two new games only; for the old folder the product is 0.
        machine.now.steps += isNewGame * DateTime::day;
        Game next(machine.platform());
        next.Start();
        next.Tap("StartGameSetter.StartButton");
        // Ten times the ticks of the copy in the cloud. A comparison of progress alone would let
        // this game overwrite it.
        if (isNewGame)
            next.state.Ticks[AllTime] = 1e6; // it has gone on for long
        next.Tap("SkyvaultManager.UploadCloudSave");
        for (int frame = 0; frame < 10; ++frame)
            next.Frame(0.1);
        EXPECT_TRUE(next.navigationManager.Showing("OtherGameWarning"));
        EXPECT_EQ(Cloud(), one(90'000));
    }
}

TEST_F(CloudSaveTest, EachAccountKeepsItsOwnFile) {
    Save(100);
    game.Tap("SkyvaultManager.SignOut");
    Play(2);
    Save(101);
    EXPECT_EQ(SaveStatus(), "Not logged in!");
    MM.AccountCreatedReward = false;
    Register("Bob", "bob@example.org");
    Save(102);
    // The game is logged in as Bob by now, so this list is his. Ann's file must be neither in it
    // nor changed by it, and her phone still gets 100, as the 101 was refused while nobody was
    // logged in.
    EXPECT_EQ(Cloud(), one(102));
    Device phone(service);
    phone.LogIn("ann@example.org");
    phone.Load();
    EXPECT_EQ(phone.MM.QuorbsEarned[AllTime], 100);
}

// Loading

TEST_F(CloudSaveTest, TimeSinceTheCopyWasMadeIsNoTimeAway) {
    MM.DailyGiftCycleCount = 3;
    MM.DailyQuorbRewardReady = false;
    MM.Ticks[AllTime] = 5000;
    Save(100);
    for (const int days : {0, 1, 3}) {
        SCOPED_TRACE(days);
        // The phone is a minute ahead even with 0 days, so each round has a gap that must not be
        // paid out as time away.
        Device phone(service, {machine.now.steps + days * DateTime::day + 60 * DateTime::second});
        phone.LogIn("ann@example.org");
        phone.Load();
        phone.Play(10);
        EXPECT_EQ(phone.MM.QuorbsEarned[AllTime], 100);
        EXPECT_LT(phone.MM.Ticks[AllTime], 5010);
        EXPECT_EQ(phone.MM.AllTimeOfflineSeconds, 0);
        // From a count of 3, the same day leaves 3, the next day gives 4, and after three days it
        // starts again at 1.
        EXPECT_EQ(phone.MM.DailyGiftCycleCount, days == 0 ? 3 : days == 1 ? 4 : 1); // whoever has missed a day begins anew
        EXPECT_EQ(phone.MM.DailyQuorbRewardReady, days > 0);
        EXPECT_GT(phone.MM.DailyResetTime.steps, phone.machine.now.steps);
        EXPECT_GT(phone.MM.AdCountersResetTime.steps, phone.machine.now.steps);
    }
}

TEST_F(CloudSaveTest, OnlyTimeInWhichNobodyHasPlayedIsTimeAway) {
    constexpr std::int64_t hour = 3600 * DateTime::second;
    game.Close();
    Device phone(service, {machine.now.steps + 20 * hour});
    phone.LogIn("ann@example.org");
    // No save was made in this test. What is loaded is the copy uploaded when the account was
    // created.
    phone.Load();
    phone.Save();
    // The first device was closed about 22 hours ago, but the phone saved 2 hours ago. Only those
    // 2 hours, 7200 seconds give or take 60, may count, and none if the last check failed.
    machine.now.steps = phone.machine.now.steps + 2 * hour;
    const auto files = machine.files.files;
    for (const bool lastCheckFailed : {false, true}) {
        // The first round changes the folder, so the second begins again from the same files.
        machine.files.files = files;
        const auto run = NextRun();
        run->state.LastCheckFailed = lastCheckFailed;
        run->Tap("SkyvaultManager.DownloadCloudSaves"); // from the title
        for (int frame = 0; frame < 60; ++frame)
            run->Frame(0.1);
        EXPECT_NEAR(run->state.AllTimeOfflineSeconds, lastCheckFailed ? 0 : 2 * 3600, 60);
    }
}

TEST_F(CloudSaveTest, ALoadFromTheTitleEndsThere) {
    Save(100);
    TestMachine phone;
    phone.now.steps = machine.now.steps + DateTime::day;
    service.Connect(phone);
    Game next(phone.platform());
    next.Start();
    next.navigationManager.Open("Title");
    // The session is begun without going through the login panel, so the game stays at the title
    // and is never started.
    next.backEnd.BeginSession(*next.backEnd.Login("ann@example.org", password).Read());
    next.navigationManager.Open("CloudLoadPanel");
    next.Tap("SkyvaultManager.DownloadCloudSaves");
    for (int frame = 0; frame < 60; ++frame)
        next.Frame(0.1);
    EXPECT_TRUE(next.navigationManager.Showing("Title"));
    EXPECT_FALSE(next.state.StartPressed);
    EXPECT_EQ(next.state.QuorbsEarned[AllTime], 100);
    EXPECT_EQ(next.state.AllTimeOfflineSeconds, 0);
}

TEST_F(CloudSaveTest, ANewPhoneCanSaveBeforeItsFirstStart) {
    // The copy from the new account is another game to this phone. With it gone, the save has
    // nothing to ask about.
    game.backEnd.DeleteFile(game.backEnd.ListFiles().Read()->back().id);
    TestMachine phone;
    service.Connect(phone);
    Game next(phone.platform());
    next.Start();
    next.backEnd.BeginSession(*next.backEnd.Login("ann@example.org", password).Read());
    next.Tap("SkyvaultManager.UploadCloudSave");
    for (int frame = 0; frame < 5; ++frame)
        next.Frame(0.1);
    EXPECT_EQ(std::get<std::string>(next.Read("SkyvaultManager.CloudSaveStatusText")), "Save Complete!");
    EXPECT_EQ(Cloud(), one(next.state.QuorbsEarned[AllTime].ToDouble()));
}

TEST_F(CloudSaveTest, ACopyThatIsBehindCanBeRefusedAndLoadedLater) {
    Save(100);
    // Puts the game in play ahead of its copy, which is what brings up the warning.
    MM.Ticks[AllTime] += 1000;
    MM.QuorbsEarned[AllTime] = 200;
    for (const bool accepts : {false, true}) {
        Load();
        EXPECT_TRUE(game.navigationManager.Showing("CloudProgressWarningPanel"));
        EXPECT_FALSE(Waits());
        // The first round refuses and keeps 200. The second loads again and accepts, which shows
        // that a refusal doesn't stand in the way later.
        game.Tap(accepts ? "SaveSystem.LoadAfterWarning" : "NavigationManager.Back");
        Play(1);
        EXPECT_FALSE(game.navigationManager.Showing("CloudProgressWarningPanel"));
        EXPECT_EQ(MM.QuorbsEarned[AllTime], accepts ? 100 : 200);
    }
    Save(101);
    EXPECT_EQ(Cloud(), one(101));
}

TEST_F(CloudSaveTest, ALoadWaitsForTimeAwayAndEndsAVisitToTheArcade) {
    Save(100);
    MM.QuorbsEarned[AllTime] = 7;
    MM.ShipFirstUnlockStat[4] = true; // asks about the automation first
    // Two hours pass at once, and the next frames begin to work out the time away, which stops at
    // the question about automation.
    machine.now.steps += 7200 * DateTime::second;
    Play(0.1);
    ASSERT_TRUE(MM.OfflineLoading);
    Load();
    // The load holds back while that question is open. Once it is answered and the time is added,
    // the game is ahead of the copy, so the warning comes before anything is replaced.
    EXPECT_EQ(MM.QuorbsEarned[AllTime], 7);
    EXPECT_TRUE(Waits());
    game.Tap("OfflineManager.SetOfflineAutomationNo");
    Play(10);
    EXPECT_TRUE(game.navigationManager.Showing("CloudProgressWarningPanel"));
    game.Tap("SaveSystem.LoadAfterWarning");
    // No frame is run between the tap and this check: accepting loads at once.
    EXPECT_EQ(MM.QuorbsEarned[AllTime], 100);
    EXPECT_FALSE(Waits());

    game.navigationManager.Open("MainArcade");
    game.Tap("ArcadeManager.StartGameButton");
    // Loaded in the middle of an arcade game, which must end with it. Otherwise it would go on
    // over a state that has been replaced.
    Load();
    EXPECT_EQ(MM.QuorbsEarned[AllTime], 100);
    EXPECT_FALSE(game.navigationManager.IsWithin("MainArcade"));
    EXPECT_FALSE(game.arcadeManager.IsBusy());
}
