#include "runtime/net/MessagePeer.h"

#include <fmt/format.h>

#include "runtime/platform/Log.h"

MessagePeer::MessagePeer(Ref<MessageStream> stream) : _stream(std::move(stream)) {
    _stream->addEventListener(MessageStream::LOST, this, &MessagePeer::onLost);
    _stream->addEventListener(MessageStream::RECEIVED, this, &MessagePeer::onReceived);
}

void MessagePeer::acceptLogin(const Message& message) {
    _stream->send(Message().put(packet::KIND, packet::LOGIN).put(packet::MESSAGE, message));
}

void MessagePeer::refuseLogin(const std::string& text) {
    _stream->send(Message().put(packet::KIND, packet::LOGIN_ERROR).put(packet::TEXT, text));
}

void MessagePeer::send(const std::string& extension, const Message& message, int room) {
    _stream->send(Message()
                      .put(packet::KIND, packet::EXTENSION)
                      .put(packet::NAME, extension)
                      .put(packet::MESSAGE, message)
                      .putIf(room != 0, packet::ROOM, room));
}

void MessagePeer::joinRoom(int id) {
    _stream->send(Message().put(packet::KIND, packet::ROOM_JOINED).put(packet::ROOM, id));
}

void MessagePeer::leaveRoom(int id) {
    _stream->send(Message().put(packet::KIND, packet::ROOM_LEFT).put(packet::ROOM, id));
}

void MessagePeer::onLost() {
    dispatchEvent(ConnectionEvent(ConnectionEvent::CONNECTION_LOST));
}

void MessagePeer::onReceived(const MessageEvent& event) {
    switch (event.message.get(packet::KIND)) {
        case packet::LOGIN:
            return dispatchEvent(ConnectionEvent(ConnectionEvent::LOGIN, event.message));
        case packet::EXTENSION:
            return dispatchEvent(ConnectionEvent(ConnectionEvent::EXTENSION_REQUEST, event.message));
        default:
            warn("a client message of an unknown kind is dropped");
    }
}
