// One family of requests. It sends them, and passes every message of the family, reply or push, to the listeners of its
// command.
#pragma once

#include "dalcs/Request.h"
#include "runtime/base/EventDispatcher.h"
#include "server/Family.h"

class RequestFamily : public EventDispatcher {
public:
    // Each family is a singleton.
    static RequestFamily& of(Family id);
    // Whether anybody waits for an answer.
    static bool busy();
    // Drops all pending requests, after the connection has ended.
    static void dropRequests();

    explicit RequestFamily(Family id) : _id(id) {}

    Ref<Request> send(int command, Message message, bool idleTimer = true);
    void parse(const Message& message);

    // True from a request until the next message of the family. Both send Event::CHANGE, before they take effect.
    bool waiting() const { return _waiting; }

private:
    Ref<Request> takeAnswered(int command);

    const Family _id;
    bool _waiting = false;
    std::vector<Ref<Request>> _sent;
};
