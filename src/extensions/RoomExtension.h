// The connection to the server room that the player is in. Room messages bypass the request families.
#pragma once

#include "extensions/Timeout.h"
#include "runtime/base/Object.h"
#include "runtime/net/Message.h"

class ConnectionEvent;

class RoomExtension : public Object {
public:
    // The room that a message of the server has brought the player into. The name is one of ServerExtensions.
    RoomExtension(const char* name, const Message& entry);

    // Whether a request that was sent with `wait` is still unanswered.
    bool waiting() const { return _timeout.running(); }

    // Stops sending and receiving.
    virtual void clear();

protected:
    void created() override;

    // With `wait`, the room has to answer in time or the connection ends.
    void send(int action, Message message = {}, bool wait = true);
    // Whether `message` of this room ends the wait for the request `sent`. By default every message does.
    virtual bool answers(int sent, const Message& message) const;
    // By default a message must name the room itself.
    virtual bool isFromRoom(const ConnectionEvent& event) const;
    int roomID() const { return _roomID; }
    void stopTimeout() { _timeout.stop(); }
    virtual void parse(int action, const Message& message) = 0;

private:
    void onResponse(const ConnectionEvent& event);

    const std::string _name;
    const int _roomID, _zoneID;
    bool _cleared = false;
    Timeout _timeout;
    // The action of the last request that was sent with `wait`.
    int _awaited = -1;
};
