// The one connection to the game server. Every request leaves here, and every answer is handed to its family. It ends
// when the server falls silent, and when the player has gone away.
#pragma once

#include <cstdint>
#include <string>

#include "events/server/ServerEvent.h"
#include "runtime/net/MessageConnection.h"
#include "server/ServerNames.h"

class ServerExtension {
public:
    // The length of every Timeout.
    static constexpr int TIMEOUT_MILLISECONDS = 30000;

    // Begins anew: without a connection, timers or listeners.
    static void init();
    // Sends ServerEvents.
    static EventDispatcher& DISPATCHER();

    // The shell listens to it while the game starts, the rooms for their own extensions. disconnect() replaces it.
    static MessageConnection& client();
    // Takes the address of a world's connection file.
    static void load(const std::string& url) { client().load(url); }
    static void connect() { client().connect(); }
    static bool connected() { return client().connected(); }
    // Enters the zone. The player logs in later, by a request.
    static void login();
    static void disconnect(const Disconnect& reason = {});

    static int getRoom(int roomID) { return client().getRoom(roomID); }
    // What leaves the idle timer alone does not count as something that the player does.
    static void send(const Message& message, int room = MessageConnection::NO_ROOM,
                     const std::string& extension = ServerExtensions::SERVER_EXTENSION, bool idleTimer = true);

    // The instance of the server that has taken the login.
    static const std::string& serverInstanceID();
    static void setServerInstanceID(const std::string& id);

    // Sets the ServerClock to the date that the login has brought, and watches for the change of day.
    static void setDate(std::int64_t date);
    // Until midnight where the player is. Never 0.
    static std::int64_t getMillisecondsTillDayEnds();
    static double getSecondsTillDayEnds() { return double(getMillisecondsTillDayEnds()) / 1000; }

    // Started anew by whatever the player does. The length given first holds for the whole run.
    static void startIdleTimer(double milliseconds);
    static void stopIdleTimer();
    // In this time an idle player must do something, or the connection ends.
    static void startIdleDisconnectTimer(double milliseconds);
    static void stopIdleDisconnectTimer();

    // The form in which passwords and account tokens travel.
    static std::string generateHash(const std::string& text);
};
