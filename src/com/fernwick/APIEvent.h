// The events that the publisher's SDK raises on its entry object.
#pragma once

#include "com/Json.h"
#include "runtime/base/Event.h"

namespace fernwick {

// The names of API events. The native library may send others with the same prefix.
inline constexpr std::string_view FERN_API_EVENT_PREFIX = "FERN_API_EVENT_";
inline constexpr const char* FERNWICK_EVENT_READY = "FERN_API_EVENT_READY";
inline constexpr const char* FERNWICK_EVENT_USER_CHANGED = "FERN_API_EVENT_USER_CHANGED";
inline constexpr const char* FERNWICK_EVENT_GAME_AUTH_CHANGED = "FERN_API_EVENT_GAME_AUTH_TOKEN_CHANGED";
inline constexpr const char* FERNWICK_EVENT_USER_INVENTORY = "FERN_API_EVENT_USER_INVENTORY";
// Only the native library sends this one.
inline constexpr const char* FERNWICK_EVENT_CLOSED = "FERN_API_EVENT_CLOSED_FERNWICK";

// An event with a name and a record. The record is valid while the event is being dispatched.
class BundleEvent : public Event {
public:
    template <class E>
    BundleEvent(EventType<E> type, std::string name, const Json& bundle)
        : Event(type),
          name(std::move(name)),
          bundle(bundle) {}

    const std::string name;
    const Json& bundle;
};

struct APIEvent : BundleEvent {
    static constexpr EventType<APIEvent> API_EVENT{"FERNWICK_API_EVENT"};
    APIEvent(std::string name, const Json& bundle) : BundleEvent(API_EVENT, std::move(name), bundle) {}
};

// An event that the native library has collected by itself.
struct AnalyticsEvent : BundleEvent {
    static constexpr EventType<AnalyticsEvent> ANALYTICS_AUTO_EVENT{"FERNWICK_ANALYTICS_AUTO_EVENT"};
    AnalyticsEvent(std::string name, const Json& bundle) : BundleEvent(ANALYTICS_AUTO_EVENT, std::move(name), bundle) {}
};

// A button was pressed in a message of the messaging service.
struct MessageButtonEvent : Event {
    static constexpr EventType<MessageButtonEvent> MESSAGE_BUTTON_EVENT{"FERNWICK_MESSAGE_BUTTON_EVENT"};
    explicit MessageButtonEvent(std::string action) : Event(MESSAGE_BUTTON_EVENT), action(std::move(action)) {}

    const std::string action;
};

}  // namespace fernwick
