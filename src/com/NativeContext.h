// The connection to a native extension: functions are called by name, and it reports through status events.
#pragma once

#include "com/Json.h"
#include "runtime/base/EventDispatcher.h"

class StatusEvent : public Event {
public:
    static constexpr EventType<StatusEvent> STATUS{"status"};

    StatusEvent(std::string code, std::string level) : Event(STATUS), code(std::move(code)), level(std::move(level)) {}

    const std::string code;
    // Usually a JSON text, or empty.
    const std::string level;
};

class NativeContext : public EventDispatcher {
public:
    // `arguments` is an array. Throws std::runtime_error when the extension rejects the call.
    virtual Json call(const std::string& function, const Json& arguments) = 0;

    void report(const std::string& code, const std::string& level = {}) { dispatchEvent(StatusEvent(code, level)); }
};

// Returns the context of the extension with that id; null if it is not packaged. May throw std::runtime_error.
using NativeContextFactory = std::function<Ref<NativeContext>(const std::string& extensionID)>;

// Asks the factory, if there is one. A failure is logged and gives null.
Ref<NativeContext> createNativeContext(const NativeContextFactory& factory, const std::string& extensionID);
