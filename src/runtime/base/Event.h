// Events and their types. A type names its event class, so a listener's parameter is checked at compile time.
#pragma once

#include <string_view>

class EventDispatcher;

template <class E>
struct EventType {
    std::string_view name;
};

class Event {
public:
    static constexpr EventType<Event> COMPLETE{"complete"};
    static constexpr EventType<Event> CHANGE{"change"};
    static constexpr EventType<Event> CLOSE{"close"};
    // Something was chosen.
    static constexpr EventType<Event> SELECT{"select"};
    // Sent to an object and its descendants when it is added to the stage or removed from it.
    static constexpr EventType<Event> ADDED_TO_STAGE{"addedToStage"};
    static constexpr EventType<Event> REMOVED_FROM_STAGE{"removedFromStage"};

    template <class E>
    explicit Event(EventType<E> type, bool bubbles = false) : _type(type.name),
                                                              _bubbles(bubbles) {}
    virtual ~Event() = default;

    std::string_view type() const { return _type; }
    // Whether the event bubbles from its target up to the stage.
    bool bubbles() const { return _bubbles; }
    // The object that the event happened to, and the one whose listeners are being called.
    EventDispatcher* target() const { return _target; }
    EventDispatcher* currentTarget() const { return _currentTarget; }

    // Suppresses the default action, such as that of the device's back key.
    void preventDefault() const { _prevented = true; }
    bool defaultPrevented() const { return _prevented; }

private:
    friend class EventDispatcher;

    std::string_view _type;
    bool _bubbles;
    mutable bool _prevented = false;
    EventDispatcher* _target = nullptr;
    EventDispatcher* _currentTarget = nullptr;
};
