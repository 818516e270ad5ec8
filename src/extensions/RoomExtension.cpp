#include "extensions/RoomExtension.h"

#include "extensions/ServerExtension.h"
#include "runtime/platform/Log.h"
#include "server/ServerConstants.h"

using namespace ServerConstants;

RoomExtension::RoomExtension(const char* name, const Message& entry)
    : _name(name),
      _roomID(entry.get(SERVER_ROOM_ID)),
      _zoneID(entry.get(SERVER_ZONE_ID)) {}

void RoomExtension::created() {
    ServerExtension::client().addEventListener(ConnectionEvent::EXTENSION_RESPONSE, this, &RoomExtension::onResponse);
}

void RoomExtension::clear() {
    _cleared = true;
    _timeout.stop();
    cancelCallbacks(this);
}

void RoomExtension::send(int action, Message message, bool wait) {
    if (_cleared)
        return;
    // Without its room the request would reach the zone, which knows nothing of it. The wait for it runs out.
    if (ServerExtension::isInRoom(_roomID))
        ServerExtension::send(message.put(ACTION_TYPE, action), _roomID, _name);
    else
        warn("The player is not in room " + std::to_string(_roomID));
    if (!wait)
        return;
    _awaited = action;
    _timeout.start();
}

bool RoomExtension::answers(int, const Message&) const {
    return true;
}

bool RoomExtension::isFromRoom(const ConnectionEvent& event) const {
    return event.message().get(SERVER_ROOM_ID) == _roomID && event.message().get(SERVER_ZONE_ID) == _zoneID;
}

void RoomExtension::onResponse(const ConnectionEvent& event) {
    const Message& message = event.message();
    if (event.name() != _name || !isFromRoom(event))
        return;
    if (answers(_awaited, message))
        _timeout.stop();
    if (message.has(ACTION_TYPE))
        parse(message.get(ACTION_TYPE), message);
}
