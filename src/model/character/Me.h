// The logged-in character, and what features keep for the length of a login.
#pragma once

#include <typeinfo>

#include "runtime/base/EventDispatcher.h"

class Character;
class Message;

bool loggedIn();
// Returns the logged-in character. After a logout it is still the last one, so that closing windows can finish; before
// the first login it must not be called.
Character& me();
// For the hub, and for tests. Null logs out.
void setMe(Character* character);

// State or listeners of a feature that begin with a login and end with it. Their callbacks are cancelled at the logout.
class LoginPart : public EventDispatcher {
public:
    // Runs at the logout, and when the connection ends.
    virtual void clear() {}
};

// Returns the one T of this login. It is made at the first call, from the login record if its constructor takes one.
// A part that must listen from the start has a line in hub/LoginParts.cpp.
template <class T>
T& mine() {
    LoginPart& findLoginPart(const std::type_info& type, Ref<LoginPart> (*create)(const Message& record));
    return static_cast<T&>(findLoginPart(typeid(T), [](const Message& record) -> Ref<LoginPart> {
        if constexpr (std::is_constructible_v<T, const Message&>)
            return make<T>(record);
        else
            return make<T>();
    }));
}
