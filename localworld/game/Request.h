// How requests find the functions that answer them. Each family has a table of them in localworld/families.
#pragma once

#include <span>

#include "runtime/net/Message.h"
#include "server/ErrorCode.h"
#include "server/ServerCommands.h"
#include "server/ServerConstants.h"

namespace world {

class GameServer;
class Player;
class Session;

// Thrown by whoever cannot do what the client wants. A few errors need values to be understood.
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

    // Who asks. Refused while nobody is logged in.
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

// Gives the values of the answer; the rest of it comes by itself.
using Handler = Message (*)(const Request& request);

struct Command {
    // What is said to everybody, the speaker too, needs no other answer than that.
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

// For what the client only wants to be rid of.
inline Message done(const Request&) {
    return {};
}

// Writes values of one message into another, those that it has.
template <class... Keys>
void copyValues(const Message& from, Message& to, Keys... keys) {
    ((from.has(keys) ? void(to.put(keys, from.get(keys))) : void()), ...);
}

}  // namespace world
