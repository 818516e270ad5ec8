// What the channel extension reports. Each type is named like its status code.
#pragma once

#include <string>

#include "runtime/base/Event.h"

class AndroidBillingEvent : public Event {
public:
    using Type = EventType<AndroidBillingEvent>;

    // With `itemId`.
    static constexpr Type PURCHASE_SUCCEEDED{"iabPurchaseSucceeded"};
    // With the member "channelName".
    static constexpr Type GET_CHANNEL_NAME{"getChannelName"};
    // Both with the members "uid" and "uname" of the account.
    static constexpr Type LOGIN_SUCCEEDED{"loginSucceeded"};
    static constexpr Type CHANNEL_SWITCH_ACCOUNT{"channelSwitchAccount"};
    static constexpr Type CHANNEL_LOGOUT{"channelLogout"};
    static constexpr Type EXCHANGE_SUCCEEDED{"onExchangeSucceeded"};
    static constexpr Type IS_SHOW_ADS{"isShowAds"};

    AndroidBillingEvent(Type type, std::string itemId, std::string json)
        : Event(type),
          itemId(std::move(itemId)),
          json(std::move(json)) {}

    // Whether `json` holds a record.
    bool readable() const;
    // A text member of `json`; empty if there is none.
    std::string text(const char* member) const;

    const std::string itemId, json;
    // Of a failed purchase. The present extension tells none, which reads as 0.
    int errorID = 0;
};

// The failures.
struct AndroidBillingErrorEvent {
    using Type = AndroidBillingEvent::Type;

    // With `itemId`.
    static constexpr Type PURCHASE_FAILED{"iabPurchaseFailed"};
    static constexpr Type LOGIN_FAILED{"loginFailed"};
    static constexpr Type LOGIN_INVALID{"loginInvalid"};
    static constexpr Type EXCHANGE_FAILED{"onExchangeFailed"};
    static constexpr Type EXCHANGE_INVALID{"onExchangeCancel"};
};
