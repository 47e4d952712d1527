/*
 * Tries DataFolder on a real folder, with real processes, signals and limits, since its promises
 * are about what the system does. Each test gets a new directory under /tmp, and the data folder
 * inside it is made when a DataFolder is built. After most steps the names in the folder are
 * compared as well as the texts, so a file left over from a write is noticed. Child processes that
 * write or hold a claim are ended with SIGKILL, which gives them no chance to tidy up.
 */
#include "platform/DataFolder.h"

#include <gtest/gtest.h>

#include <csignal>
#include <fstream>
#include <set>
#include <stdlib.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <system_error>
#include <unistd.h>

namespace {

class DataFolderTest : public testing::Test {
protected:
    DataFolderTest() {
        // mkdtemp writes the name it has chosen over the X's, so this has to be an array and not a
        // pointer to a literal.
        char pattern[] = "/tmp/DataFolderTest.XXXXXX";
        root = mkdtemp(pattern);
    }
    ~DataFolderTest() override { std::filesystem::remove_all(root); }

    std::set<std::string> Names() const {
        std::set<std::string> names;
        for (const auto& entry : std::filesystem::directory_iterator(root / "game/data"))
            names.insert(entry.path().filename());
        return names;
    }

    std::filesystem::path root;
};

// No file may grow beyond this size: the disk is full, also for root.
class FullDisk {
public:
    // Only the soft limit changes. The hard one stays, because a process without privileges could
    // not raise it again afterwards.
    explicit FullDisk(rlim_t size) {
        getrlimit(RLIMIT_FSIZE, &before);
        const rlimit full{size, before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
        // By default SIGXFSZ ends the process on a write beyond the limit. When it is ignored, the
        // write fails with an error that can be caught.
        handler = std::signal(SIGXFSZ, SIG_IGN);
    }
    ~FullDisk() {
        setrlimit(RLIMIT_FSIZE, &before);
        std::signal(SIGXFSZ, handler);
    }

private:
    rlimit before{};
    // The limit and the signal belong to the whole process, so both have to be put back for the
    // tests that follow.
    void (*handler)(int);
};

}

TEST_F(DataFolderTest, KeepsFiles) {
    DataFolder files(root / "game/data");
    EXPECT_EQ(files.Read("/DATA.text"), std::nullopt);
    EXPECT_FALSE(files.Exists("/DATA.text"));
    // Removing a file that isn't there is no error.
    files.Remove("/DATA.text");

    const std::string longText(200'000, 'q');
    files.Write("/DATA.text", longText);
    EXPECT_EQ(files.Read("/DATA.text"), longText);
    // The length is given because the text holds a zero byte, at which a C string would end. Being
    // shorter than the text before, it also shows that no old tail is left.
    files.Write("/DATA.text", std::string("short\0\n", 7));
    EXPECT_EQ(files.Read("/DATA.text"), std::string("short\0\n", 7));

    files.Write("/old.text", "old");
    // The target exists already and is replaced.
    files.Rename("/DATA.text", "/old.text");
    EXPECT_EQ(files.Read("/old.text"), std::string("short\0\n", 7));
    EXPECT_EQ(Names(), std::set<std::string>{"old.text"});
    files.Remove("/old.text");
    EXPECT_FALSE(files.Exists("/old.text"));
}

// Whatever an earlier run has left there.
TEST_F(DataFolderTest, OnlyTheirOwnerReadsFiles) {
    DataFolder files(root / "game/data");
    for (const char* name : {"DATA.text", "DATA.text.new"})
        std::ofstream(root / "game/data" / name) << "old";
    files.Write("/DATA.text", "new");
    using enum std::filesystem::perms;
    // The old files were made with ordinary permissions, and the new one must not take them over.
    // The call finds std::filesystem::status through its argument.
    EXPECT_EQ(status(root / "game/data/DATA.text").permissions(), owner_read | owner_write);
}

TEST_F(DataFolderTest, FailedWriteLeavesTheOldFile) {
    DataFolder files(root / "game/data");
    files.Write("/DATA.text", "old");
    {
        // The old text fits into 4,000 bytes and the new one doesn't. The limit ends with this
        // block, before the file is read again.
        const FullDisk disk(4'000);
        try {
            files.Write("/DATA.text", std::string(100'000, 'q'));
            ADD_FAILURE() << "the disk was full";
        } catch (const std::system_error& error) {
            // This is the error of the size limit; a disk that is really full reports
            // no_space_on_device.
            EXPECT_EQ(error.code(), std::errc::file_too_large);
        }
    }
    EXPECT_EQ(files.Read("/DATA.text"), "old");
    EXPECT_EQ(Names(), std::set<std::string>{"DATA.text"});
}

TEST_F(DataFolderTest, AProgramThatIsKilledLeavesAWholeFile) {
    DataFolder files(root / "game/data");
    // The texts differ in letter and length, so a cut or mixed file equals neither.
    const std::string texts[] = {std::string(300'000, 'a'), std::string(200'000, 'b')};
    files.Write("/DATA.text", texts[0]);
    for (int round = 0; round < 20; ++round) {
        const pid_t writer = fork();
        // The child stays in this loop until it is killed and doesn't get to the parent's code.
        if (writer == 0)
            for (int at = 0;; ++at)
                files.Write("/DATA.text", texts[at % 2]);
        bool seen[2] = {};
        const auto look = [&] {
            const auto left = files.Read("/DATA.text");
            EXPECT_TRUE(left == texts[0] || left == texts[1]);
            // The comparison gives 0 or 1 and so serves as the index.
            seen[left == texts[1]] = true;
        };
        // Only when both texts have been seen is it certain that this round's child is writing,
        // since one was there before. A failure ends the wait, which might otherwise go on for
        // good.
        while (!(seen[0] && seen[1]) && !HasFailure()) // it is writing by then
            look();
        kill(writer, SIGKILL);
        // The child has to be gone before the last look, or it might still change the file.
        waitpid(writer, nullptr, 0);
        look();
    }
}

TEST_F(DataFolderTest, BelongsToOneCopyOfTheGameForAsLongAsThatLives) {
    // The child tells through this pipe whether it got the folder.
    int told[2];
    ASSERT_EQ(pipe(told), 0);
    const pid_t first = fork();
    if (first == 0) {
        DataFolder files(root / "game/data");
        const bool claimed = files.Claim();
        if (write(told[1], &claimed, 1) == 1)
            pause();
        _exit(0);
    }
    bool claimed = false;
    // The read waits for the child's answer, so the claims below can't come before the first one.
    EXPECT_TRUE(read(told[0], &claimed, 1) == 1 && claimed);
    // Another spelling of the path is still the same folder.
    EXPECT_FALSE(DataFolder(root / "game/../game/data").Claim());
    EXPECT_TRUE(DataFolder(root / "game/other").Claim());
    // This folder can't be made at all, and that must not keep the game from starting.
    EXPECT_TRUE(DataFolder("/dev/null/data").Claim());
    kill(first, SIGKILL);
    waitpid(first, nullptr, 0);
    // The claim ends with its process, though nothing has given it back, and it leaves no file in
    // the folder.
    EXPECT_TRUE(DataFolder(root / "game/data").Claim());
    EXPECT_TRUE(Names().empty());
}

TEST_F(DataFolderTest, OtherFailuresAreReported) {
    DataFolder files(root / "game/data");
    // A directory that isn't empty can't be read, replaced or removed as a file.
    std::filesystem::create_directories(root / "game/data/folder/inside");
    EXPECT_THROW(files.Read("/folder"), std::system_error);
    EXPECT_THROW(files.Write("/folder", "text"), std::system_error);
    EXPECT_THROW(files.Remove("/folder"), std::system_error);
    EXPECT_THROW(files.Rename("/missing", "/other"), std::system_error);
    EXPECT_EQ(Names(), std::set<std::string>{"folder"});

    std::filesystem::remove_all(root / "game");
    // Write doesn't make the folder again once it is gone.
    EXPECT_THROW(files.Write("/DATA.text", "text"), std::system_error);

    DataFolder nowhere("/dev/null/data");
    // /dev/null is no directory, so nothing can be below it. For a read that means no file, for a
    // write a failure.
    EXPECT_EQ(nowhere.Read("/DATA.text"), std::nullopt);
    EXPECT_THROW(nowhere.Write("/DATA.text", "text"), std::system_error);
}
