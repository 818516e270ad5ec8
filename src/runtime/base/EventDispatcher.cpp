/*
 * Keeps one list of listeners, sorted from high to low priority, and delivers events through it.
 * The add overloads all rely on insert(), which places a blank entry that they then fill with
 * either a method and its caller or a function. dispatchEvent() first fixes the chain of
 * receivers, then has each one run callListeners() on a copy of its matching entries. The removed
 * flag and the owner's tie are how such a copy learns that an entry no longer counts.
 */
#include "runtime/base/EventDispatcher.h"

#include <algorithm>

EventDispatcher::~EventDispatcher() = default;

void EventDispatcher::add(std::string_view type, Object* owner, const MethodKey& method, Caller caller, int priority) {
    // Only active entries count as duplicates, so one left by a cancelled owner does not block a
    // new one. Priority is not compared: adding the same method again with another priority keeps
    // the first entry as it is.
    if (std::any_of(_listeners.begin(), _listeners.end(),
                    [&](const Ref<Listener>& listener) { return listener->is(type, owner, method); }))
        return;
    Listener& added = insert(type, owner, priority);
    added.method = method;
    added.caller = caller;
}

void EventDispatcher::add(std::string_view type, Object* owner, std::function<void()> call, int priority) {
    // Functions cannot be compared, so adding the same one twice calls it twice.
    insert(type, owner, priority).function = [call = std::move(call)](const Event&) { call(); };
}

void EventDispatcher::add(std::string_view type, Object* owner, std::function<void(const Event&)> call, int priority) {
    insert(type, owner, priority).function = std::move(call);
}

EventDispatcher::Listener& EventDispatcher::insert(std::string_view type, Object* owner, int priority) {
    // Entries whose owner is gone or has cancelled are swept out here, not while dispatching.
    std::erase_if(_listeners, [](const Ref<Listener>& listener) { return !listener->active(); });
    Ref<Listener> added = make<Listener>();
    added->type = type;
    added->owner = Tie(owner);
    added->priority = priority;
    // Stops at the first lower priority, so equals keep their order: with 5, 0, 0 in the list, a
    // new 5 goes to index 1 and a new 0 to the end.
    auto place = std::find_if(_listeners.begin(), _listeners.end(),
                              [&](const Ref<Listener>& listener) { return listener->priority < priority; });
    return **_listeners.insert(place, added);
}

void EventDispatcher::remove(std::string_view type, Object* owner) {
    // Flagging comes before erasing, because a running dispatch has its own references and sees
    // only the flag.
    for (const Ref<Listener>& listener : _listeners)
        listener->removed |= listener->type == type && listener->owner.owner() == owner;
    std::erase_if(_listeners, [](const Ref<Listener>& listener) { return listener->removed; });
}

void EventDispatcher::remove(std::string_view type, Object* owner, const MethodKey& method) {
    std::erase_if(_listeners, [&](const Ref<Listener>& listener) {
        if (!listener->is(type, owner, method))
            return false;
        listener->removed = true;  // a dispatch that is under way may still hold it
        return true;
    });
}

bool EventDispatcher::has(std::string_view type) const {
    return std::any_of(_listeners.begin(), _listeners.end(),
                       [&](const Ref<Listener>& listener) { return listener->type == type && listener->active(); });
}

void EventDispatcher::dispatchEvent(Event& event) {
    event._target = this;
    if (_listeners.empty() && !event.bubbles())
        return;
    // Held while its listeners run: they may take it off the tree, and its parents with it.
    Ref<EventDispatcher> current(this);
    // The whole chain is settled before any listener runs, so moving an object in a handler does
    // not change who hears this event.
    std::vector<Ref<EventDispatcher>> path{current};
    if (event.bubbles())
        while (EventDispatcher* parent = path.back()->eventParent())
            path.emplace_back(parent);
    for (const Ref<EventDispatcher>& dispatcher : path)
        dispatcher->callListeners(event);
}

void EventDispatcher::callListeners(Event& event) {
    if (_listeners.empty())
        return;
    // Listeners may add or remove entries while they run, which would break a loop over the list
    // itself.
    std::vector<Ref<Listener>> called;
    for (const Ref<Listener>& listener : _listeners)
        if (listener->type == event.type())
            called.push_back(listener);
    event._currentTarget = this;
    for (const Ref<Listener>& listener : called) {
        // Asked anew before each call, since an earlier listener may have removed this entry or
        // cancelled its owner. The reference holds the owner during the call.
        const Ref<Object> owner = listener->removed ? nullptr : listener->owner.owner();
        if (owner && listener->caller)
            listener->caller(owner.get(), listener->method.bytes, event);
        else if (owner)
            listener->function(event);
    }
}
