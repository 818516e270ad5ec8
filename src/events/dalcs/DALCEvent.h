// A message of the game server, told to the listeners of its request family under the number of its command.
#pragma once

#include "runtime/base/Event.h"
#include "runtime/net/Message.h"

class DALCEvent : public Event {
public:
    static constexpr int COMMAND_LIMIT = 64;

    // The command must be from 0 to below the limit.
    static EventType<DALCEvent> getEvent(int command);

    DALCEvent(int command, const Message& message) : Event(getEvent(command)), message(message) {}

    // It may bring an error code in place of the rest.
    const Message& message;
};
