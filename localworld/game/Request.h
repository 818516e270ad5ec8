// How requests find the functions that answer them. Each family has a table of them in localworld/families.
#pragma once

#include <span>

#include "runtime/net/Message.h"
#include "server/ErrorCode.h"

namespace world {

class GameServer;
class Player;
class Session;

// Thrown by a handler to answer with an error. A few errors carry values.
struct Refusal {
    int code;
    Message values = {};
};

struct Request {
    GameServer& server;
    Session& session;
    const Message& message;
    // A resident who acts in place of the session's player; see Residents.h.
    Player* actor = nullptr;

    // The requesting player. Throws a Refusal if nobody is logged in.
    Player& player() const;
    template <class T>
    Message::Result<T> get(MessageKey<T> key) const {
        return message.get(key);
    }
    template <class T>
    T get(MessageKey<T> key, std::type_identity_t<T> fallback) const {
        return message.get(key, fallback);
    }
};

// Returns the reply's values; the server adds family and command.
using Handler = Message (*)(const Request& request);

struct Command {
    // A HEARD command gets no reply, because its broadcast also reaches the sender.
    enum Answer { ANSWERED, HEARD };

    template <class Number>
    constexpr Command(Number command, Handler function, Answer answer = ANSWERED)
        : number(int(command)),
          handler(function),
          answered(answer == ANSWERED) {}

    int number;
    Handler handler;
    bool answered;
};
using Commands = std::span<const Command>;

// A handler that only acknowledges the request.
inline Message done(const Request&) {
    return {};
}

// Copies the values of these keys that `from` has.
template <class... Keys>
void copyValues(const Message& from, Message& to, Keys... keys) {
    ((from.has(keys) ? void(to.put(keys, from.get(keys))) : void()), ...);
}

}  // namespace world
