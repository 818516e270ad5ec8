// What the request families share. A family is a table of its commands: each line names the command and the keys of its
// arguments, and can be called.
//
//   static constexpr auto doAcceptRequest = request(ACCEPT_REQUEST, wire::CHARACTER_ID);
//
//   FriendDALC::doAcceptRequest(characterID)->then(this, …);
//   FriendDALC::on(FriendDALC::FRIEND_ADDED, this, [this](const Message& push) { … });
#pragma once

#include <tuple>

#include "dalcs/RequestFamily.h"
#include "events/dalcs/DALCEvent.h"
#include "server/ServerConstants.h"

// An argument for a list of objects that have toMessage().
struct Records {
    template <class List>
    Records(const List& list) {
        messages.putList(LIST, list);
    }
    operator const Messages&() const { return messages.get(LIST); }

private:
    static constexpr MessageKey<Messages> LIST = "list";
    Message messages;
};

// Returns the message that an object's toMessage() writes.
template <class T>
Message written(const T& thing) {
    Message message;
    thing.toMessage(message);
    return message;
}

template <class... Values>
class Command {
public:
    constexpr Command(Family family, int number, MessageKey<Values>... keys)
        : _family(family),
          _number(number),
          _keys(keys...) {}

    template <class T>
    using Argument = std::conditional_t<std::is_same_v<T, Messages>, Records, T>;

    Ref<Request> operator()(const Argument<Values>&... values) const { return send(true, values...); }
    // For the client's own repeats, which must not count as the player's activity.
    Ref<Request> quietly(const Argument<Values>&... values) const { return send(false, values...); }

private:
    Ref<Request> send(bool idleTimer, const Argument<Values>&... values) const {
        Message message;
        std::apply([&](auto... keys) { (message.put(keys, values), ...); }, _keys);
        return RequestFamily::of(_family).send(_number, std::move(message), idleTimer);
    }

    Family _family;
    int _number;
    std::tuple<MessageKey<Values>...> _keys;
};

template <Family ID, class Number>
class BaseDALC {
public:
    static RequestFamily& family() { return RequestFamily::of(ID); }

    // The listener hears every message of the command, both replies and pushes.
    template <class Owner, class Method>
    static void addEventListener(Number command, Owner* owner, Method method) {
        family().addEventListener(DALCEvent::getEvent(int(command)), owner, method);
    }
    static void on(Number command, Object* owner, Request::Answered call) {
        family().on(DALCEvent::getEvent(int(command)), owner,
                    [call = std::move(call)](const DALCEvent& event) { call(event.message); });
    }
    template <class Owner, class Method>
    static void removeEventListener(Number command, Owner* owner, Method method) {
        family().removeEventListener(DALCEvent::getEvent(int(command)), owner, method);
    }

protected:
    template <class... Values>
    static constexpr Command<Values...> request(Number command, MessageKey<Values>... keys) {
        return {ID, int(command), keys...};
    }
    static Ref<Request> send(Number command, Message message, bool idleTimer = true) {
        return family().send(int(command), std::move(message), idleTimer);
    }
};
