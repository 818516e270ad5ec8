/*
 * Checks that a client acts on a server's packet only when its state allows that packet. `Ends`
 * holds both sides of one local connection and writes down, in a single string, the client's
 * events and a dash for each log line. The test sends packets through `says` and lets `comes` run
 * the network until the string is as expected. It goes through three states in order: before a
 * login, after a refused one, and after an accepted one.
 */
#include <gtest/gtest.h>

#include "runtime/net/MessageConnection.h"
#include "runtime/net/MessageText.h"
#include "runtime/platform/Log.h"

namespace {

// A server that says whatever it likes, and a client that notes what it believes, and "-" for what it drops.
struct Ends : Object {
    void created() override {
        listener->addEventListener(MessageListener::ACCEPTED, this, &Ends::onAccepted);
        client->addEventListener(ConnectionEvent::CONNECTION, this, &Ends::onConnection);
        client->addEventListener(ConnectionEvent::LOGIN, this, &Ends::onLogin);
        client->addEventListener(ConnectionEvent::LOGIN_ERROR, this, &Ends::onLoginError);
        client->addEventListener(ConnectionEvent::EXTENSION_RESPONSE, this, &Ends::onResponse);
        client->setServer("127.0.0.1", listener->port());
        client->connect();
        setLogSink([this](const std::string&) { log += "- "; });
    }
    ~Ends() override { setLogSink({}); }
    // Until this has run `server` is empty, and `says` cannot be used.
    void onAccepted(const StreamEvent& event) { server = event.stream; }
    void onConnection() { log += "connected "; }
    void onLogin() { log += "entered "; }
    void onLoginError(const ConnectionEvent& event) { log += event.text() + " "; }
    void onResponse(const ConnectionEvent& event) { log += event.name() + toText(event.message()) + " "; }

    void says(const std::string& packet) { server->send(messageFromText(packet).value()); }
    // Stops at the first match, and gives up after 200 runs of the network.
    bool comes(const std::string& expected) {
        for (int i = 0; i < 200 && log != expected; i++)
            MessageStream::run(10);
        return log == expected;
    }

    Ref<MessageListener> listener = make<MessageListener>();
    Ref<MessageConnection> client = make<MessageConnection>();
    Ref<MessageStream> server;
    std::string log;
};

TEST(MessageConnection, BelievesAServerOnlyWhatItsTurnAllows) {
    Ref<Ends> ends = make<Ends>();
    ASSERT_TRUE(ends->comes("connected "));
    const char* const LOGIN = "{kind: 1}";
    const char* const EXTENSION = R"({kind: 3, name: "E", message: {n: 1}})";
    ends->says(LOGIN);
    ends->says(EXTENSION);
    ends->says("{kind: 4, room: 7}");
    EXPECT_TRUE(ends->comes("connected - - - "));

    // The kind as text instead of a number is dropped. The refusal then uses up the login request,
    // so the acceptance behind it is dropped too.
    ends->log.clear();
    ends->client->login("Zone", {});
    ends->says(R"({kind: "1"})");
    ends->says(R"({kind: 2, text: "full"})");
    ends->says(LOGIN);
    EXPECT_TRUE(ends->comes("- full - "));

    ends->log.clear();
    ends->client->login("Zone", {});
    ends->says(LOGIN);
    ends->says(LOGIN);
    // Room packets leave no mark in the log. The two dashes come from the second login and from
    // kind 99; the rooms are checked at the end.
    ends->says("{kind: 4, room: 7}");
    ends->says("{kind: 4, room: 8}");
    ends->says("{kind: 5, room: 7}");
    ends->says("{kind: 99}");
    ends->says(EXTENSION);
    EXPECT_TRUE(ends->comes("entered - - E{n: 1} ")) << ends->log;
    EXPECT_FALSE(ends->client->isInRoom(7));
    EXPECT_TRUE(ends->client->isInRoom(8));
}

}  // namespace
