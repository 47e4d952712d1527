/*
 * Lets a game under test talk to a real Service object by plain function calls. Connect hooks
 * TestService into the machine, so a request from any game on that machine is noted in asked,
 * answered by the test's own function or by the Service, and perhaps held back until Deliver.
 * OnlineTest makes that connection and adds the steps of a player: registering, logging in and
 * out, and starting the app again on the same device.
 */
#pragma once

#include "Service.h"
#include "TestGame.h"

#include <filesystem>
#include <utility>

// A service without the wire, for the devices of a test. It can be slow, or give an answer of the test's choice.
class TestService {
public:
    // The process number keeps test programs that run side by side apart; a folder left by an
    // earlier process with the same number is emptied first.
    TestService() : folder(std::filesystem::temp_directory_path() / ("service-" + std::to_string(getpid()))) {
        std::filesystem::remove_all(folder);
    }
    ~TestService() { std::filesystem::remove_all(folder); }

    void Connect(TestMachine& machine) {
        machine.service = [this](const ServiceRequest& request) {
            asked.push_back(request.path);
            // Without a function, or when it returns nullopt, the real service answers.
            const std::optional<Service::Reply> chosen = answer ? answer(request) : std::nullopt;
            const Service::Reply reply = chosen ? *chosen : Do(request);
            const bool isLate = !slow.empty() && request.path.starts_with(slow);
            // A late reply is complete already and the service has done its work; only done is
            // withheld, and Deliver sets it on this shared object.
            auto given = std::make_shared<ServiceReply>(ServiceReply{.done = !isLate, .status = reply.status, .text = reply.body});
            if (isLate)
                late.push_back(given);
            return given;
        };
    }
    // Goes straight to the service, past answer, slow and asked. A test can thus let a request
    // take effect and still hide the reply from the game.
    Service::Reply Do(const ServiceRequest& request) {
        const bool fetches = request.body.empty();
        return service.Answer({.method = fetches ? "GET" : "POST",
                               .path = request.path,
                               .query = {},
                               .token = request.token,
                               .body = request.body,
                               .from = "test"});
    }
    void Deliver() { // what was kept back
        slow.clear();
        for (const auto& reply : std::exchange(late, {}))
            reply->done = true;
    }
    int Asked(const std::string& path) const { return static_cast<int>(std::ranges::count(asked, path)); }

    double now = 1e9;
    std::string slow; // what begins like this is answered late: "/" for all
    std::vector<std::string> asked;
    std::function<std::optional<Service::Reply>(const ServiceRequest&)> answer;

private:
    const std::filesystem::path folder;
    std::vector<std::shared_ptr<ServiceReply>> late;

public:
    // Declared last because its settings use folder, and members are initialized in the order of
    // their declaration. The clock is a function, so a change of now takes effect at once.
    Service service{{.folder = folder.string(), .now = [this] { return now; }}};
};

// A game on a device that reaches the service.
class OnlineTest : public GameTest {
protected:
    OnlineTest() { service.Connect(machine); }

    void Fill(const std::string& field, const std::string& text) { game.Type("SkyvaultManager." + field, text); }
    void FillRegistration(const std::string& name, const std::string& email) {
        Fill("RegisterUsername", name);
        Fill("RegisterEmail", email);
        Fill("RegisterPassword", password);
        Fill("RegisterPasswordConfirm", password);
    }
    void Register(const std::string& name, const std::string& email) {
        game.Tap("SkyvaultManager.AccountCreationNavigationCheck");
        FillRegistration(name, email);
        game.Tap("SkyvaultManager.CreateAccount");
        Play(0.5);
    }
    void LogIn(const std::string& email) {
        game.navigationManager.Open("LoginMenu");
        Fill("LoginEmail", email);
        Fill("LoginPassword", password);
        game.Tap("SkyvaultManager.Login");
        Play(0.5);
    }
    void LogOut() {
        game.Tap("SkyvaultManager.SignOut");
        Play(2);
    }
    bool LoggedIn() const { return Flag("SkyvaultManager.LoggedIn"); }

    // The app is started anew on the device.
    std::unique_ptr<Game> NextRun() {
        // It shares the machine's files with the fixture's game, which goes on existing. Play and
        // Flag don't reach the new run: the caller moves it with Frame and reads from it directly.
        auto run = std::make_unique<Game>(machine.platform());
        run->Start();
        for (int frame = 0; frame < 5; ++frame)
            run->Frame(1 / 30.0);
        return run;
    }

    static constexpr char password[] = "a long secret";
    TestService service;
};
