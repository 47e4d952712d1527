/*
 * Gives a test its own Service on a temporary folder and calls Service::Answer directly. Ask turns
 * JSON into the body of a POST for Send, and Join makes an account and logs in for the token that
 * further calls need. The options stay a member, so that another Service can be made on the same
 * folder, after this one or beside it.
 */
#pragma once

#include "Service.h"

#include <gtest/gtest.h>

#include <unistd.h>

#include <filesystem>

// A service in a folder of its own, asked without the wire.
class ServiceTest : public testing::Test {
protected:
    using Json = nlohmann::json;

    struct Reply {
        int status;
        std::string body;
        Json Read() const { return Json::parse(body); }
    };

    ~ServiceTest() override { std::filesystem::remove_all(folder); }

    Reply Send(const std::string& path, const std::string& body, const std::string& token = "", const std::string& from = "home",
               const std::string& method = "POST") {
        const auto reply =
            service->Answer({.method = method, .path = path, .query = {}, .token = token, .body = body, .from = from});
        return {reply.status, reply.body};
    }
    Reply Ask(const std::string& path, const Json& what, const std::string& token = "", const std::string& from = "home") {
        return Send(path, what.dump(), token, from);
    }
    Reply Login(const std::string& email, const std::string& password, const std::string& from = "home") {
        return Ask("/login", {{"email", email}, {"password", password}}, "", from);
    }
    std::string Join(const std::string& email) { // a token
        EXPECT_EQ(Ask("/accounts/create", {{"email", email}, {"password", "a long secret"}, {"name", ""}}).status, 200);
        return Login(email, "a long secret").Read()["token"];
    }
    // The new service is built before the old one is destroyed, so both have the folder for a
    // moment.
    void Restart() { service = std::make_unique<Service>(options); }

    // The order of these members matters: options reads folder, and service is made from options.
    const std::string folder = [] {
        char pattern[] = "/tmp/serviceTest.XXXXXX";
        return std::string(mkdtemp(pattern));
    }();
    double now = 1e9;
    Service::Options options{.folder = folder,
                             .mail = "cat > " + folder + "/mail",
                             .site = "https://play.example",
                             .now = [this] { return now; },
                             .log = [](const std::string& line) { ADD_FAILURE() << line; }};
    std::unique_ptr<Service> service = std::make_unique<Service>(options);
};
