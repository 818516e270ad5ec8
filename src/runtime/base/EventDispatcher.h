// The one mechanism for events. Every listener has an owner and never outlives it.
//
//   yesBtn.addEventListener(MouseEvent::CLICK, this, &DialogWindow::onYes);
//   tile->on(Event::SELECT, this, [=, this] { unignore(player); });
//
// Listeners run in the order in which they were added, those of a higher priority first. One added during a dispatch
// first hears the next event, one removed is not called again, and the same owner and method counts once.
#pragma once

#include <array>
#include <cstddef>
#include <cstring>
#include <functional>
#include <type_traits>
#include <vector>

#include "runtime/base/Event.h"
#include "runtime/base/Object.h"

class EventDispatcher : public Object {
public:
    ~EventDispatcher() override;

    // The method takes the event by const reference, as its own class or a base of it, or takes nothing.
    template <class E, class Owner, class Method>
    void addEventListener(EventType<E> type, Owner* owner, Method method, int priority = 0) {
        add(type.name, owner, key(method), &call<E, Owner, Method>, priority);
    }
    template <class E, class Owner, class Method>
    void removeEventListener(EventType<E> type, Owner* owner, Method method) {
        remove(type.name, owner, key(method));
    }
    // Adds a function that takes the event or nothing. It must not hold a Ref to this object, which would never be
    // freed.
    template <class E>
    void on(EventType<E> type, Object* owner, std::function<void()> call, int priority = 0) {
        add(type.name, owner, std::move(call), priority);
    }
    template <class E>
    void on(EventType<E> type, Object* owner, std::type_identity_t<std::function<void(const E&)>> call,
            int priority = 0) {
        add(
            type.name, owner, [call = std::move(call)](const Event& event) { call(static_cast<const E&>(event)); },
            priority);
    }
    // Removes all listeners that `owner` has for this type, functions and methods.
    template <class E>
    void off(EventType<E> type, Object* owner) {
        remove(type.name, owner);
    }
    template <class E>
    bool hasEventListener(EventType<E> type) const {
        return has(type.name);
    }

    // Calls the listeners at once. An event that bubbles goes on to eventParent().
    void dispatchEvent(Event& event);
    void dispatchEvent(Event&& event) { dispatchEvent(event); }
    template <class E>
    void dispatchEvent(EventType<E> type) {
        E event(type);
        dispatchEvent(event);
    }

protected:
    // The next receiver of a bubbling event.
    virtual EventDispatcher* eventParent() const { return nullptr; }

private:
    using MethodBytes = std::array<std::byte, 2 * sizeof(void*)>;
    struct MethodKey {
        MethodBytes bytes;
        const void* kind;
        bool operator==(const MethodKey&) const = default;
    };
    using Caller = void (*)(Object*, const MethodBytes&, const Event&);
    template <class Method>
    static constexpr char KIND = 0;

    template <class Method>
    static MethodKey key(Method method) {
        static_assert(std::is_member_function_pointer_v<Method> && sizeof(Method) <= sizeof(MethodBytes));
        MethodKey result{{}, &KIND<Method>};
        std::memcpy(result.bytes.data(), &method, sizeof method);
        return result;
    }

    template <class E, class Owner, class Method>
    static void call(Object* owner, const MethodBytes& bytes, const Event& event) {
        Method method;
        std::memcpy(&method, bytes.data(), sizeof method);
        Owner* object = static_cast<Owner*>(owner);
        if constexpr (std::is_invocable_v<Method, Owner*>)
            (object->*method)();
        else
            (object->*method)(static_cast<const E&>(event));
    }

    struct Listener : Object {
        std::string_view type;
        Tie owner;
        // Either a method with its caller, or a function.
        MethodKey method{};
        Caller caller = nullptr;
        std::function<void(const Event&)> function;
        int priority = 0;
        bool removed = false;

        bool active() const { return !removed && owner.holds(); }
        bool is(std::string_view otherType, Object* otherOwner, const MethodKey& otherMethod) const {
            return active() && owner.owner() == otherOwner && type == otherType && method == otherMethod;
        }
    };

    void add(std::string_view type, Object* owner, const MethodKey& method, Caller caller, int priority);
    void add(std::string_view type, Object* owner, std::function<void()> call, int priority);
    void add(std::string_view type, Object* owner, std::function<void(const Event&)> call, int priority);
    Listener& insert(std::string_view type, Object* owner, int priority);
    void remove(std::string_view type, Object* owner, const MethodKey& method);
    void remove(std::string_view type, Object* owner);
    bool has(std::string_view type) const;
    void callListeners(Event& event);

    std::vector<Ref<Listener>> _listeners;
};
