// The client's end of the connection to a game server. It connects, enters a zone, and sends requests to the extensions
// of the zone or of its rooms. Results arrive as events.
#pragma once

#include <set>

#include "runtime/net/ConnectionEvent.h"
#include "runtime/net/MessageStream.h"

class MessageConnection : public EventDispatcher {
public:
    // The room id that stands for the zone itself.
    static constexpr int NO_ROOM = 0;

    // Reads the server's place from a document of this form; every other element is ignored:
    // <connection><ip>127.0.0.1</ip><port>9933</port></connection>
    void load(const std::string& url);
    // Returns false for an empty host or an invalid port.
    bool setServer(const std::string& host, int port);
    void connect();
    bool connected() const { return _opened; }
    // Whether connect() or login() is waiting for its reply.
    bool busy() const { return (_stream && !_opened) || _zone == ASKED; }
    // Disconnects without sending an event.
    void disconnect();

    void login(const std::string& zone, const Message& parameters);
    void send(const std::string& extension, const Message& message, int room = NO_ROOM);
    bool isInRoom(int id) const { return _rooms.count(id) > 0; }

private:
    enum Zone { OUTSIDE, ASKED, INSIDE };
    static constexpr std::size_t MAX_ROOMS = 100;

    void onOpened();
    void onLost();
    void onReceived(const MessageEvent& event);

    std::string _host;
    int _port = 0;
    Ref<MessageStream> _stream;
    bool _opened = false;
    Zone _zone = OUTSIDE;
    std::set<int> _rooms;
};
