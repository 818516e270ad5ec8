// The one connection to the game server, and its clock. It sends every request and hands every reply to its family. It
// is closed when the server falls silent or the player is idle for too long.
#pragma once

#include <cstdint>
#include <string>

#include "events/server/ServerEvent.h"
#include "model/date/ServerClock.h"
#include "runtime/net/MessageConnection.h"
#include "server/ServerNames.h"

class ServerExtension : public ServerClock {
public:
    // How long every Timeout waits.
    static constexpr int TIMEOUT_MILLISECONDS = 30000;

    // Resets to the initial state: no connection, timers or listeners.
    static void init();
    // Sends ServerEvents.
    static EventDispatcher& DISPATCHER();

    // The connection itself, for the start-up chain and the rooms to listen to. disconnect() replaces it by a new one.
    static MessageConnection& client();
    // Reads a world's connection file, which names the address to connect to.
    static void load(const std::string& url) { client().load(url); }
    static void connect() { client().connect(); }
    static bool connected() { return client().connected(); }
    // Enters the zone. The player logs in later, by a request.
    static void login();
    static void disconnect(const Disconnect& reason = {});

    static bool isInRoom(int roomID) { return client().isInRoom(roomID); }
    // Requests that do not reset the idle timer do not count as player activity.
    static void send(const Message& message, int room = MessageConnection::NO_ROOM,
                     const std::string& extension = ServerExtensions::SERVER_EXTENSION, bool idleTimer = true);

    // The instance of the server that has taken the login.
    static const std::string& serverInstanceID();
    static void setServerInstanceID(const std::string& id);

    // Sets the clock to what the login has brought, and watches for the change of day.
    static void setDate(std::int64_t date);

    // Starts the timer that every activity of the player restarts. Later calls keep the length of the first.
    static void startIdleTimer(double milliseconds);
    // Gives an idle player this time to do something before the connection ends.
    static void startIdleDisconnectTimer(double milliseconds);
    static void stopIdleDisconnectTimer();

    // Returns the hash that is sent in place of a password or an account token.
    static std::string generateHash(const std::string& text);
};
