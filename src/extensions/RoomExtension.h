// Talks with one room of the game server: the one in which the player walks. What is said there goes past the request
// families.
#pragma once

#include "runtime/base/Object.h"
#include "runtime/net/Message.h"

class ConnectionEvent;

class RoomExtension : public Object {
public:
    // The room that a message of the server has brought the player into. The name is one of ServerExtensions.
    RoomExtension(const char* name, const Message& entry);

    // Hears and says nothing any more.
    void clear();

protected:
    void created() override;

    // From now on the server has to answer in time, or the connection ends.
    void send(int action, Message message = {});
    virtual void parse(int action, const Message& message) = 0;

private:
    void onResponse(const ConnectionEvent& event);

    const std::string _name;
    const int _roomID, _zoneID;
    bool _cleared = false;
};
