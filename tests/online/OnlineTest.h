#pragma once

#include "Service.h"
#include "TestGame.h"

#include <filesystem>

// A service without the wire, for the devices of a test. It can be slow, or give an answer of the test's choice.
class TestService {
public:
    TestService() : folder(std::filesystem::temp_directory_path() / ("service-" + std::to_string(getpid()))) {
        std::filesystem::remove_all(folder);
    }
    ~TestService() { std::filesystem::remove_all(folder); }

    void Connect(TestMachine& machine) {
        machine.service = [this](const ServiceRequest& request) {
            const bool fetches = request.body.empty();
            asked.push_back(request.path);
            const auto chosen = answer ? answer(request) : std::nullopt;
            const Service::Reply reply = chosen ? *chosen
                                                : service.Answer({.method = fetches ? "GET" : "POST",
                                                                  .path = request.path,
                                                                  .query = {},
                                                                  .token = request.token,
                                                                  .body = request.body,
                                                                  .from = "test"});
            return std::make_shared<ServiceReply>(ServiceReply{.done = true, .status = reply.status, .text = reply.body});
        };
    }

    double now = 1e9;
    std::vector<std::string> asked;
    std::function<std::optional<Service::Reply>(const ServiceRequest&)> answer;

private:
    const std::filesystem::path folder;

public:
    Service service{{.folder = folder.string(), .now = [this] { return now; }}};
};

// A game on a device that reaches the service.
class OnlineTest : public GameTest {
protected:
    OnlineTest() { service.Connect(machine); }

    void Fill(const std::string& field, const std::string& text) { game.Type("SkyvaultManager." + field, text); }
    void Register(const std::string& name, const std::string& email) {
        game.Tap("SkyvaultManager.AccountCreationNavigationCheck");
        Fill("RegisterUsername", name);
        Fill("RegisterEmail", email);
        Fill("RegisterPassword", "a long secret");
        Fill("RegisterPasswordConfirm", "a long secret");
        game.Tap("SkyvaultManager.CreateAccount");
        Play(0.5);
    }

    TestService service;
};
