// The server's end of the connection to one client.
#pragma once

#include "runtime/net/ConnectionEvent.h"
#include "runtime/net/MessageStream.h"

class MessagePeer : public EventDispatcher {
public:
    explicit MessagePeer(Ref<MessageStream> stream);

    void acceptLogin(const Message& message);
    void refuseLogin(const std::string& text);
    // `room` is the one that speaks; 0 for none.
    void send(const std::string& extension, const Message& message, int room = 0);
    void joinRoom(int id);
    void leaveRoom(int id);
    // Ends the connection without an event at this end.
    void disconnect() { _stream->close(); }

private:
    void onLost();
    void onReceived(const MessageEvent& event);

    Ref<MessageStream> _stream;
};
