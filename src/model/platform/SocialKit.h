// The login kit of the social network. This base stands for a missing kit.
#pragma once

#include <string>

#include "runtime/base/EventDispatcher.h"

class SocialKit : public EventDispatcher {
public:
    static constexpr EventType<Event> LOGGED_IN{"loggedIn"};
    static constexpr EventType<Event> LOGGED_OUT{"loggedOut"};
    static constexpr EventType<Event> LOGIN_CANCELLED{"loginCancelled"};
    static constexpr EventType<Event> LOGIN_FAILED{"loginFailed"};

    virtual bool isSupported() const { return false; }
    virtual void init(const std::string& /*appID*/) {}
    virtual bool isAuthenticated() const { return false; }
    // Answered by one of the four events.
    virtual void authenticate(const std::string& /*readPermission*/) {}
    virtual std::string accessToken() const { return {}; }
    virtual void logout() {}
};
