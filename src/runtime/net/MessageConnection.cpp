#include "runtime/net/MessageConnection.h"

#include <fmt/format.h>

#include <pugixml.hpp>

#include "runtime/net/Http.h"
#include "runtime/net/Loopback.h"
#include "runtime/platform/Log.h"

void MessageConnection::load(const std::string& url) {
    HttpRequest request;
    request.url = url;
    Http::send(std::move(request), this, [this](const HttpResponse& response) {
        pugi::xml_document document;
        document.load_string(response.ok ? response.body.c_str() : "");
        pugi::xml_node settings = document.document_element();
        bool usable = setServer(settings.child_value("ip"), settings.child("port").text().as_int());
        dispatchEvent(ConnectionEvent(usable ? ConnectionEvent::SETTINGS_LOADED : ConnectionEvent::SETTINGS_FAILED));
    });
}

bool MessageConnection::setServer(const std::string& host, int port) {
    _host = host;
    _port = port;
    return !host.empty() && port > 0 && port < 65536;
}

void MessageConnection::connect() {
    disconnect();
    _stream = make<MessageStream>();
    _stream->addEventListener(MessageStream::OPENED, this, &MessageConnection::onOpened);
    _stream->addEventListener(MessageStream::LOST, this, &MessageConnection::onLost);
    _stream->addEventListener(MessageStream::RECEIVED, this, &MessageConnection::onReceived);
    _stream->connect(_host, _port, !isThisMachine(_host));
}

void MessageConnection::disconnect() {
    if (_stream)
        _stream->close();
    _stream.reset();
    _opened = false;
    _zone = OUTSIDE;
    _rooms.clear();
}

void MessageConnection::login(const std::string& zone, const Message& parameters) {
    if (!connected())
        return;
    _zone = ASKED;
    _stream->send(Message().put(packet::KIND, packet::LOGIN).put(packet::NAME, zone).put(packet::MESSAGE, parameters));
}

void MessageConnection::send(const std::string& extension, const Message& message, int room) {
    if (!connected())
        return;
    _stream->send(Message()
                      .put(packet::KIND, packet::EXTENSION)
                      .put(packet::NAME, extension)
                      .put(packet::ROOM, room)
                      .put(packet::MESSAGE, message));
}

void MessageConnection::onOpened() {
    _opened = true;
    dispatchEvent(ConnectionEvent(ConnectionEvent::CONNECTION, Message().put(packet::SUCCESS, true)));
}

void MessageConnection::onLost() {
    bool opened = _opened;
    disconnect();
    dispatchEvent(ConnectionEvent(opened ? ConnectionEvent::CONNECTION_LOST : ConnectionEvent::CONNECTION));
}

void MessageConnection::onReceived(const MessageEvent& event) {
    static const struct {
        int kind;
        Zone before, after;
        EventType<ConnectionEvent> event;
    } ANSWERS[] = {
        {packet::LOGIN, ASKED, INSIDE, ConnectionEvent::LOGIN},
        {packet::LOGIN_ERROR, ASKED, OUTSIDE, ConnectionEvent::LOGIN_ERROR},
        {packet::EXTENSION, INSIDE, INSIDE, ConnectionEvent::EXTENSION_RESPONSE},
    };
    int kind = event.message.get(packet::KIND), room = event.message.get(packet::ROOM);
    for (const auto& answer : ANSWERS)
        if (answer.kind == kind && answer.before == _zone) {
            _zone = answer.after;
            return dispatchEvent(ConnectionEvent(answer.event, event.message));
        }
    if (kind == packet::ROOM_JOINED && _zone == INSIDE && _rooms.size() < MAX_ROOMS)
        _rooms.insert(room);
    else if (kind == packet::ROOM_LEFT)
        _rooms.erase(room);
    else
        warn(fmt::format("a server message of kind {} came out of turn and is dropped", kind));
}
