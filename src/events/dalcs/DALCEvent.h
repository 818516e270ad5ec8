// A message of the game server, dispatched to the listeners of its request family under its command number.
#pragma once

#include "runtime/base/Event.h"
#include "runtime/net/Message.h"

class DALCEvent : public Event {
public:
    static constexpr int COMMAND_LIMIT = 64;

    // The command must be from 0 to below the limit.
    static EventType<DALCEvent> getEvent(int command);

    DALCEvent(int command, const Message& message) : Event(getEvent(command)), message(message) {}

    // A refusal holds an error code instead of the usual values.
    const Message& message;
};
