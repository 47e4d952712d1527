/*
 * Starts the real executable as a child process and speaks to it over TCP, or runs it a second
 * time from the shell while the first still serves. Accounts are made beforehand through the
 * service in this process, which is then released; the child finds them in the same folder. Start
 * returns once the child has printed its address, and Stop returns once it has ended, so a test
 * can start it again at once on the same files.
 */
#include "ServiceTest.h"
#include "Wire.h"

#include <sys/prctl.h>
#include <sys/wait.h>

#include <csignal>
#include <thread>

// The program itself, which an operator starts.
class ProgramTest : public ServiceTest {
protected:
    // Replaces the base fixture's 1e9, which as Unix time lies in 2001, because tokens made in
    // this process are later used with the program.
    ProgramTest() { now = static_cast<double>(std::time(nullptr)); } // as the program's
    ~ProgramTest() override { Stop(SIGKILL); }

    void Start() {
        int out[2];
        ASSERT_EQ(pipe(out), 0);
        program = fork();
        if (program == 0) {
            prctl(PR_SET_PDEATHSIG, SIGKILL); // if the test crashes
            dup2(out[1], STDOUT_FILENO);
            execl(SERVICE, SERVICE, folder.c_str(), "127.0.0.1:0", nullptr);
            // Reached only if execl fails. The exit closes the pipe, so the parent reads an empty
            // line and its check fails instead of hanging.
            _exit(127);
        }
        // While the parent holds a writing end itself, it would never see the end of the pipe if
        // the child died silently.
        close(out[1]);
        std::string line;
        for (char c; read(out[0], &c, 1) == 1 && c != '\n';)
            line += c;
        close(out[0]);
        ASSERT_NE(line.find("127.0.0.1:"), std::string::npos) << line;
        // Port 0 was asked for, so the system chose one and the printed line is the way to learn
        // it.
        port = std::stoi(line.substr(line.rfind(':') + 1));
    }
    // Returns the status as waitpid gives it, or 0 if nothing runs, so the destructor may call it
    // after a test already has.
    int Stop(int signal) {
        int status = 0;
        if (program > 0) {
            kill(program, signal);
            waitpid(program, &status, 0);
        }
        program = 0;
        return status;
    }
    // The words go through a shell, so quotes inside them group as on a command line.
    int Run(const std::string& words) { return std::system(("\"" SERVICE "\" " + folder + ' ' + words + " 2>/dev/null").c_str()); }

    pid_t program = 0;
    int port = 0;
};

TEST_F(ProgramTest, WhatWasAnsweredOutlivesAKill) {
    constexpr int players = 8;
    std::string tokens[players];
    for (int n = 0; n < players; ++n)
        tokens[n] = Join(std::to_string(n) + "@example.org");
    service.reset();
    for (const int signal : {SIGKILL, SIGKILL, SIGTERM}) {
        Start();
        std::atomic<int> answered = 0;
        // Each writer touches its own element, and the test reads them after the threads are
        // joined.
        int last[players] = {};
        std::vector<std::jthread> writers;
        for (int n = 0; n < players; ++n)
            writers.emplace_back([&, n] {
                Wire wire(port);
                // Ends when the program dies: a closed connection gives status 0.
                while (wire.Ask("/name/set", {{"name", std::to_string(last[n] + 1)}}, tokens[n]).status == 200)
                    ++last[n], ++answered;
            });
        for (int wait = 0; answered < 500 && wait < 20'000; ++wait)
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        EXPECT_GE(answered, 500);
        const int status = Stop(signal);
        EXPECT_TRUE(signal == SIGKILL || (WIFEXITED(status) && WEXITSTATUS(status) == 0));
        writers.clear();

        Start();
        Wire wire(port);
        for (int n = 0; n < players; ++n) {
            const std::string name = wire.Ask("/name/get", Json::object(), tokens[n]).Json();
            // The kill may fall between storing a name and answering. With 41 answered last, 41
            // and 42 are both right, but 40 would be a lost answer.
            EXPECT_TRUE(name == std::to_string(last[n]) || name == std::to_string(last[n] + 1)) << name << ' ' << last[n];
        }
        Stop(SIGTERM);
    }
}

TEST_F(ProgramTest, TheOperatorWritesWhileItRuns) {
    const std::string token = Join("ann@example.org");
    service.reset();
    Start();
    const auto storage = [&] { return Wire(port).Ask("/storage/read", Json::object(), token).Json(); };
    EXPECT_EQ(storage(), Json::array());
    // The third value holds an equals sign itself, so the name has to end at the first one.
    EXPECT_EQ(Run("write Ann@example.org Test1Diamonds=500 Test1Quorbs=1.5e30 'Test1Username=a=b \"c\"'"), 0);
    const Json given = storage();
    ASSERT_EQ(given.size(), 3);
    EXPECT_EQ(given[0]["value"], "500");
    EXPECT_EQ(given[1]["value"], "1.5e30");
    EXPECT_EQ(given[2]["value"], "a=b \"c\"");
    EXPECT_EQ(Run("write ann@example.org TestStatus=true"), 0);
    EXPECT_EQ(storage().back()["value"], "true");
    EXPECT_GT(storage().back()["change"], given[2]["change"]);

    for (const char* wrong :
         {"write nobody@example.org TestStatus=true", "write ann@example.org TestStatus", "write ann@example.org", "write",
          "write ann@example.org Teststatus=true", "write ann@example.org TestStatus=yes",
          "write ann@example.org Test1Diamonds=3000000000", "write ann@example.org Test1Tokens=1 ScoreDetails=", "127.0.0.1:99999",
          "127.0.0.1:", "nowhere", "example.org:80", "--port 1", "--key", "--mail cat", "--certificate /nothing --key /nothing"})
        EXPECT_NE(Run(wrong), 0) << wrong;
    // Three entries from the first command and TestStatus. Test1Tokens, sent along with a wrong
    // entry, would have been a fifth.
    EXPECT_EQ(storage().size(), 4);

    Stop(SIGTERM);
    std::filesystem::remove(folder + "/service.db");
    EXPECT_NE(Run("write ann@example.org TestStatus=true"), 0);
    // The failed command must not leave a new database behind.
    EXPECT_TRUE(std::filesystem::is_empty(folder));
}
