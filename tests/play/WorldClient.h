// A bare client of the local world, for tests of that world itself. They write requests as these travel: families and
// commands are numbers, and all keys are spelled as in the headers of src/server.
#pragma once

#include <gtest/gtest.h>

#include "localworld/LocalWorld.h"
#include "runtime/net/Http.h"
#include "runtime/net/MessageConnection.h"
#include "runtime/net/MessageText.h"
#include "runtime/time/Timer.h"
#include "server/ServerNames.h"
#include "server/UserConstants.h"

// Runs the network and the timers until the condition holds, or until nothing has been under way for a while.
template <class Condition>
bool comes(Condition condition) {
    for (int idle = 0, passes = 0; idle < 200 && passes < 20'000 && !condition(); passes++) {
        idle += !MessageStream::inFlight() && !Http::busy();
        MessageStream::run(5);
        Http::run();
        Timers::run();
        Turn::end();
    }
    return condition();
}

class WorldClient : public Object {
public:
    // Enters the first instance of a world, as the game does.
    explicit WorldClient(const LocalWorld& world, const std::string& instance = "lampwick-1")
        : _settings(world.startParameters().at("serverUrl") + instance + ".xml") {}

    Message welcome;
    // All messages received since the login.
    Messages heard;
    // The room that sent the last room message.
    int room = 0;
    bool lost = false;

    bool enter() {
        connection->load(_settings);
        return comes([this] { return !welcome.empty(); });
    }
    void send(const std::string& text, const char* extension = ServerExtensions::SERVER_EXTENSION, int room = 0) {
        connection->send(extension, messageFromText(text).value(), room);
    }
    // The next message of a family and command, answer or not. An empty one when none comes.
    Message next(int family, int command) {
        Message found;
        comes([&] {
            for (auto message = heard.begin(); message != heard.end(); ++message) {
                if (message->get(ServerConstants::DALC_ID, -1) != family ||
                    message->get(ServerConstants::ACTION_TYPE, -1) != command)
                    continue;
                found = *message;
                heard.erase(message);
                return true;
            }
            return false;
        });
        return found;
    }
    // A message of the room that has come already.
    Message heardInRoom(int action) const {
        for (const Message& message : heard)
            if (!message.has(ServerConstants::DALC_ID) && message.get(ServerConstants::ACTION_TYPE, -1) == action)
                return message;
        return {};
    }
    Message ask(int family, int command, const std::string& values = "{}") {
        Message request = messageFromText(values).value();
        request.put(ServerConstants::DALC_ID, family).put(ServerConstants::ACTION_TYPE, command);
        connection->send(ServerExtensions::SERVER_EXTENSION, request);
        return next(family, command);
    }

    const Ref<MessageConnection> connection = make<MessageConnection>();

private:
    void created() override {
        connection->addEventListener(ConnectionEvent::SETTINGS_LOADED, this, &WorldClient::onSettings);
        connection->addEventListener(ConnectionEvent::CONNECTION, this, &WorldClient::onConnected);
        connection->addEventListener(ConnectionEvent::CONNECTION_LOST, this, &WorldClient::onLost);
        connection->addEventListener(ConnectionEvent::LOGIN, this, &WorldClient::onLogin);
        connection->addEventListener(ConnectionEvent::EXTENSION_RESPONSE, this, &WorldClient::onResponse);
    }
    void onSettings() { connection->connect(); }
    void onConnected() { connection->login(ServerZones::SERVER, Message().put(ServerConstants::USER_LANGUAGE, "en")); }
    void onLost() { lost = true; }
    void onLogin(const ConnectionEvent& event) { welcome = event.message(); }
    void onResponse(const ConnectionEvent& event) {
        heard.push_back(event.message());
        room = event.message().get(ServerConstants::SERVER_ROOM_ID, room);
    }

    const std::string _settings;
};
