// Events of the connection to the game server.
#pragma once

#include <string>

#include "runtime/base/Event.h"

// Options of a disconnect: the message to show and where to reconnect. Empty texts are replaced by the default ones.
struct Disconnect {
    std::string error = {};
    std::string closeText = {};
    // Connects again at once and without a dialog, perhaps to one instance of the server, for a duel or a brawl there.
    bool relog = false;
    std::string serverInstanceID = {};
    int duelCharID = 0;
    int brawlIndex = 0;
};

class ServerEvent : public Event {
public:
    // The connection has ended, by itself or because the game has left.
    static constexpr EventType<ServerEvent> CLOSE{"SERVER_CLOSE"};
    // The local date has changed within the last ten minutes.
    static constexpr EventType<ServerEvent> DAY_CHANGE{"DAY_CHANGE"};
    // The player has done nothing for a long time.
    static constexpr EventType<ServerEvent> IDLE{"IDLE"};

    explicit ServerEvent(EventType<ServerEvent> type, const Disconnect& disconnect = {})
        : Event(type),
          disconnect(disconnect) {}

    const Disconnect disconnect;
};
