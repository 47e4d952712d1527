/*
 * Puts a Server before the fixture's service and sends it stalled, cut, oversized, joined and
 * encrypted requests over real sockets. Accounts come from direct calls to that same service,
 * which also show what a request changed once the server is gone. Start ends the running server
 * and makes another, so connections have to be opened after it, on the new port. Connect gives a
 * fresh Wire, and a status of 0 from it means that the server closed without an answer.
 */
#include "Server.h"

#include "ServiceTest.h"
#include "Wire.h"

#include <ctime>
#include <fstream>
#include <sstream>

class ServerTest : public ServiceTest {
protected:
    ServerTest() { Start(); }
    ~ServerTest() override { server.reset(); }

    void Start(const Server::Options& options = {.connections = 1'000, .connectionsEach = 500}) {
        // Without this the new server would be made while the old one still ran, since the
        // assignment below destroys the old one last.
        server.reset();
        server = std::make_unique<Server>(*service, options);
    }
    std::unique_ptr<Wire> Connect() const { return std::make_unique<Wire>(server->Port()); }

    std::unique_ptr<Server> server;
};

TEST_F(ServerTest, StalledConnectionsKeepNobodyWaiting) {
    const std::string token = Join("ann@example.org"), whole = Wire::Post("/name/set", R"({"name":"Ann"})", token);
    // With a single thread, one read that blocks on a stalled client would hold up everybody.
    Start({.threads = 1, .connections = 1'000, .connectionsEach = 500});
    const Server calm(*service, {.threads = 1}); // tells how fast the machine is
    const auto ask = [&](const Server& asked) {
        const auto begun = std::chrono::steady_clock::now();
        EXPECT_EQ(Wire(asked.Port()).Ask("/name/get", Json::object(), token).status, 200);
        return std::chrono::steady_clock::now() - begun;
    };
    // Stalls before the first byte, in the middle, and one byte short of a whole request.
    for (const std::size_t sent : {std::size_t(0), whole.size() / 2, whole.size() - 1}) {
        const auto isGood = [&] {
            std::vector<std::unique_ptr<Wire>> stalled;
            while (stalled.size() < 200) {
                stalled.push_back(Connect());
                stalled.back()->Send(whole.substr(0, sent));
            }
            // The limit grows with the machine's load: if the calm server takes 20 ms, the crowded
            // one may take 1.2 seconds.
            const bool waited = ask(*server) > std::chrono::seconds(1) + 10 * ask(calm);
            // The last stalled client completes its request and must still be answered, so
            // dropping slow connections is no way to pass.
            stalled.back()->Send(whole.substr(sent));
            return !waited && stalled.back()->Receive().status == 200; // slow, but honest
        };
        EXPECT_TRUE(isGood() || isGood() || isGood()) << sent; // a busy machine may hold up any of this
    }
}

TEST_F(ServerTest, HalfABodyChangesNothing) {
    const std::string token = Join("ann@example.org");
    const Json file = {{"name", "a"}, {"purpose", ""}, {"content", std::string(100'000, 'x')}};
    // The added space makes the body valid JSON even without its last byte, so nothing but the
    // announced length tells that it is incomplete.
    const std::string upload = Wire::Post("/files/upload", file.dump() + ' ', token);
    // The temporary Wire closes its connection at the end of the statement, right after the part
    // is sent.
    for (const std::size_t cut : {upload.size() / 2, upload.size() - 1})
        Connect()->Send(upload.substr(0, cut));
    EXPECT_EQ(Connect()->Ask("/name/get", Json::object(), token).status, 200); // those before it have arrived, too
    server.reset();                                                            // whatever has arrived is done
    EXPECT_EQ(Ask("/files/list", Json::object(), token).Read(), Json::array());
}

TEST_F(ServerTest, TooLongIsTooLong) {
    const std::string token = Join("ann@example.org");
    const std::string head = "POST /name/set HTTP/1.1\r\nHost: a\r\nAuthorization: Bearer " + token + "\r\n";
    // Chunk sizes are hexadecimal: 10000 is 65,536, the length of the spaces that follow.
    const std::string piece = "10000\r\n" + std::string(0x10000, ' ') + "\r\n";
    const auto chunked = Connect();
    chunked->Send(head + "Transfer-Encoding: chunked\r\n\r\n");
    int taken = 0;
    // Send turns false once the server has closed. A server that reads on without limit would take
    // all 1,000 pieces, about 65 MB; the check below allows about 13 MB.
    while (taken < 1'000 && chunked->Send(piece))
        ++taken;
    EXPECT_LT(taken, 200); // what the buffers on the way hold
    EXPECT_NE(Connect()->Ask("/name/set", {{"name", std::string(10'000'000, 'a')}}, token).status, 200);

    const Json file = {{"name", "a"}, {"purpose", ""}, {"content", std::string(100'000, 'x')}};
    EXPECT_EQ(Connect()->Ask("/files/upload", file, token).status, 200);
    // The same body that a valid token has just brought through is cut off for an unknown one.
    EXPECT_EQ(Connect()->Ask("/files/upload", file, "made up").status, 0);

    const auto titled = Connect();
    titled->Send(head + "Long: " + std::string(1'000'000, 'a') + "\r\n\r\n");
    EXPECT_NE(titled->Receive().status, 200);
    const auto strange = Connect();
    strange->Send("\x16\x03\x01 nonsense\r\n\r\n");
    EXPECT_NE(strange->Receive().status, 200);
    // The name is still as Join set it, so none of the refused requests had an effect.
    EXPECT_EQ(Connect()->Ask("/name/get", Json::object(), token).body, "\"\"");
}

TEST_F(ServerTest, ManyAsksOverOneConnection) {
    const std::string token = Join("ann@example.org");
    const auto wire = Connect();
    std::string all;
    for (int n = 0; n < 50; ++n)
        all += Wire::Post("/name/set", Json{{"name", std::to_string(n)}}.dump(), token) + Wire::Post("/name/get", "{}", token);
    // All 100 requests go out before the first answer is read. The answers have to come in order,
    // and each get has to see the set just before it.
    wire->Send(all);
    for (int n = 0; n < 50; ++n) {
        EXPECT_EQ(wire->Receive().status, 200);
        EXPECT_EQ(wire->Receive().Json(), std::to_string(n));
    }
}

TEST_F(ServerTest, StopsAmidRequests) {
    const std::string token = Join("ann@example.org");
    for (int round = 0; round < 5; ++round) {
        std::atomic<int> answered = 0;
        std::vector<std::jthread> players;
        // The port is copied as each thread is made, because server is reset while they run.
        for (int n = 0; n < 20; ++n)
            players.emplace_back([&, port = server->Port()] {
                Wire wire(port);
                while (wire.Ask("/name/set", {{"name", "Ann"}}, token).status == 200)
                    ++answered;
            });
        for (int wait = 0; answered < 50 && wait < 20'000; ++wait)
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        EXPECT_GE(answered, 50);
        // Has to return although players are still asking. Their connections close, their loops
        // end on a status other than 200, and the threads can be joined.
        server.reset();
        players.clear();
        Start();
    }
}

TEST_F(ServerTest, SpeaksHttps) {
    const auto run = [](const std::string& command) {
        std::string said;
        FILE* pipe = popen((command + " 2>&1").c_str(), "r");
        // An int, because a char could not tell EOF from a byte of 255.
        for (int c; (c = std::fgetc(pipe)) != EOF;)
            said += static_cast<char>(c);
        pclose(pipe);
        return said;
    };
    const auto read = [](const std::string& file) {
        std::ostringstream text;
        text << std::ifstream(file).rdbuf();
        return text.str();
    };
    const std::string key = folder + "/key", certificate = folder + "/certificate", token = Join("ann@example.org");
    // Signed by itself, so the same file serves the client below as its authority.
    run("openssl req -x509 -newkey rsa:2048 -nodes -days 2 -subj /CN=localhost -keyout " + key + " -out " + certificate);
    // The old server is gone by the time the constructor throws, so none runs until the next line.
    EXPECT_THROW(Start({.certificate = read(certificate), .key = "no key"}), std::runtime_error);
    Start({.certificate = read(certificate), .key = read(key)});

    // With -verify_return_error the client gives up on a certificate it cannot verify, so a 200
    // proves the certificate as well.
    const std::string connect = "openssl s_client -quiet -verify_return_error -CAfile " + certificate +
                                " -connect 127.0.0.1:" + std::to_string(server->Port());
    // The doubled backslashes reach the shell's printf, which makes the line ends of them.
    // Connection: close lets the client finish after one answer.
    const std::string ask = "printf 'POST /name/get HTTP/1.1\\r\\nHost: a\\r\\nConnection: close\\r\\nAuthorization: Bearer " +
                            token + "\\r\\nContent-Length: 2\\r\\n\\r\\n{}' | ";
    EXPECT_NE(run(ask + connect).find("200 OK"), std::string::npos);
    // At security level 0 the client itself is willing to use TLS 1.1, which leaves the refusal to
    // the server.
    EXPECT_EQ(run(ask + connect + " -tls1_1 -cipher DEFAULT@SECLEVEL=0").find("200 OK"), std::string::npos);
    EXPECT_NE(Connect()->Ask("/name/get", Json::object(), token).status, 200); // in the clear

    const auto silent = Connect();
    silent->Send("\x16\x03\x01"); // a handshake begins
    const std::clock_t before = std::clock();
    std::this_thread::sleep_for(std::chrono::milliseconds(500));
    // std::clock counts the processor time of the whole process, so a server thread that spins on
    // the unfinished handshake would use up to 0.5 seconds here; 0.1 is allowed.
    EXPECT_LT(std::clock() - before, CLOCKS_PER_SEC / 10); // of all threads
}
