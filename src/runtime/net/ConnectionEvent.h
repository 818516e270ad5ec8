// The events of a connection between client and game server, at either end. Each is sent once. On the wire, the game's
// messages are wrapped in an envelope message.
#pragma once

#include "runtime/base/Event.h"
#include "runtime/net/Message.h"

namespace packet {

enum Kind { LOGIN = 1, LOGIN_ERROR = 2, EXTENSION = 3, ROOM_JOINED = 4, ROOM_LEFT = 5 };

inline constexpr MessageKey<int> KIND = "kind";
inline constexpr MessageKey<bool> SUCCESS = "success";
inline constexpr MessageKey<std::string> NAME = "name";
inline constexpr MessageKey<std::string> TEXT = "text";
inline constexpr MessageKey<int> ROOM = "room";
inline constexpr MessageKey<Message> MESSAGE = "message";

}  // namespace packet

class ConnectionEvent : public Event {
public:
    // The client has loaded the server's address, or failed to.
    static constexpr EventType<ConnectionEvent> SETTINGS_LOADED{"settingsLoaded"};
    static constexpr EventType<ConnectionEvent> SETTINGS_FAILED{"settingsFailed"};
    // The answer to connect().
    static constexpr EventType<ConnectionEvent> CONNECTION{"connection"};
    static constexpr EventType<ConnectionEvent> CONNECTION_LOST{"connectionLost"};
    // At the client the reply to login(); at the server the request to enter the zone `name`.
    static constexpr EventType<ConnectionEvent> LOGIN{"login"};
    static constexpr EventType<ConnectionEvent> LOGIN_ERROR{"loginError"};
    // At the client a reply or push of the extension `name`; at the server a request to it.
    static constexpr EventType<ConnectionEvent> EXTENSION_RESPONSE{"extensionResponse"};
    static constexpr EventType<ConnectionEvent> EXTENSION_REQUEST{"extensionRequest"};

    explicit ConnectionEvent(EventType<ConnectionEvent> type, const Message& packet = {})
        : Event(type),
          _packet(packet) {}

    bool success() const { return _packet.get(packet::SUCCESS); }
    const std::string& name() const { return _packet.get(packet::NAME); }
    const std::string& text() const { return _packet.get(packet::TEXT); }
    int room() const { return _packet.get(packet::ROOM); }
    const Message& message() const { return _packet.get(packet::MESSAGE); }

private:
    const Message& _packet;
};
