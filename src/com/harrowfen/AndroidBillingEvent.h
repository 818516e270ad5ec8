// What the channel extension reports.
#pragma once

#include "model/utility/Parse.h"
#include "runtime/base/Event.h"

class AndroidBillingEvent : public Event {
public:
    using Type = EventType<AndroidBillingEvent>;

    // With the member "channelName".
    static constexpr Type GET_CHANNEL_NAME{"getChannelName"};
    // Both with "uid" and "uname" of the account.
    static constexpr Type LOGIN_SUCCEEDED{"loginSucceeded"};
    static constexpr Type CHANNEL_SWITCH_ACCOUNT{"channelSwitchAccount"};
    static constexpr Type CHANNEL_LOGOUT{"channelLogout"};
    static constexpr Type LOGIN_FAILED{"loginFailed"};
    static constexpr Type LOGIN_INVALID{"loginInvalid"};

    AndroidBillingEvent(Type type, const std::string& json) : Event(type), _json(json) {}

    std::string text(const char* member) const { return Util::getJsonText(_json, member); }

private:
    const std::string& _json;
};
