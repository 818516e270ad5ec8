// A game server for tests: accepts every login, records the requests, and sends what the test gives it.
#pragma once

#include <string>

#include "extensions/ServerExtension.h"
#include "runtime/net/MessagePeer.h"
#include "runtime/net/MessageText.h"

struct TestServer : Object {
    void created() override { listener->addEventListener(MessageListener::ACCEPTED, this, &TestServer::onAccepted); }
    void onAccepted(const StreamEvent& event) {
        peer = make<MessagePeer>(event.stream);
        peer->addEventListener(ConnectionEvent::LOGIN, this, &TestServer::onLogin);
        peer->addEventListener(ConnectionEvent::EXTENSION_REQUEST, this, &TestServer::onRequest);
    }
    void onLogin() {
        peer->acceptLogin({});
        entered = true;
    }
    void onRequest(const ConnectionEvent& event) { heard += toText(event.message()); }

    void say(const std::string& message, const char* extension = ServerExtensions::SERVER_EXTENSION) {
        peer->send(extension, messageFromText(message).value());
    }

    // Runs the network until the condition holds, for at most two seconds.
    template <class Condition>
    static bool comes(Condition condition) {
        for (int i = 0; i < 200 && !condition(); i++)
            MessageStream::run(10);
        return condition();
    }
    // Connects the game to this server, and enters the zone.
    bool enter() {
        ServerExtension::client().setServer("127.0.0.1", listener->port());
        ServerExtension::connect();
        entered = false;
        return comes([] { return ServerExtension::connected(); }) &&
               (ServerExtension::login(), comes([this] { return entered; }));
    }

    Ref<MessageListener> listener = make<MessageListener>();
    Ref<MessagePeer> peer;
    std::string heard;
    bool entered = false;
};
