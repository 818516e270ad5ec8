// One of the areas in which the game talks with its server. It sends the requests, and hands everything that the
// server says in this area to the listeners of the command, asked for or not.
#pragma once

#include "dalcs/Request.h"
#include "runtime/base/EventDispatcher.h"
#include "server/ServerCommands.h"

class RequestFamily : public EventDispatcher {
public:
    // There is one of each for the whole run.
    static RequestFamily& of(Family id);
    // Whether anybody waits for an answer.
    static bool busy();
    // The connection has ended: what has not been answered never will be.
    static void dropRequests();

    explicit RequestFamily(Family id) : _id(id) {}

    Ref<Request> send(int command, Message message, bool idleTimer = true);
    void parse(const Message& message);

    // True from a request until the next message of the family. Each of them sends Event::CHANGE, before it takes
    // effect.
    bool waiting() const { return _waiting; }

private:
    Ref<Request> takeAnswered(int command);

    const Family _id;
    bool _waiting = false;
    std::vector<Ref<Request>> _sent;
};
