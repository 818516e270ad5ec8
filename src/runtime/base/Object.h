// The base of all reference-counted objects. They are single-threaded, and are destroyed only at the end of the current
// turn, so a handler may release the object that calls it.
#pragma once

#include <boost/smart_ptr/intrusive_ptr.hpp>
#include <utility>

class Object;

// A record that outlives its object and says whether the object is gone or has cancelled its callbacks.
struct Life {
    Object* object;
    int users;
    unsigned round;
};

class Object {
public:
    Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    // The number of objects alive, for tests that look for leaks.
    static int alive();

protected:
    // Runs once after construction, when virtual calls work. Overrides call the base's first.
    virtual void created() {}

private:
    template <class T, class... Args>
    friend boost::intrusive_ptr<T> make(Args&&... args);
    friend void intrusive_ptr_add_ref(Object* object) { ++object->_references; }
    friend void intrusive_ptr_release(Object* object);
    friend class Turn;
    friend class WeakLink;
    friend class Tie;
    friend void cancelCallbacks(Object* owner);

    Life* life();

    int _references = 0;
    bool _waiting = false;
    bool _dying = false;
    Life* _life = nullptr;
};

template <class T>
using Ref = boost::intrusive_ptr<T>;

// The only way to create an Object.
template <class T, class... Args>
Ref<T> make(Args&&... args) {
    Ref<T> object(new T(std::forward<Args>(args)...));
    static_cast<Object*>(object.get())->created();
    return object;
}

// One input event, reply, timer or frame event with all that it calls.
class Turn {
public:
    // Destroys the objects that have no references left. Only the loop calls it, after each turn.
    static void end();
};

// The untyped base of Weak.
class WeakLink {
public:
    WeakLink() = default;
    explicit WeakLink(Object* object);
    WeakLink(const WeakLink& other);
    WeakLink(WeakLink&& other) noexcept : _life(std::exchange(other._life, nullptr)) {}
    WeakLink& operator=(WeakLink other) noexcept {
        std::swap(_life, other._life);
        return *this;
    }
    ~WeakLink();

    // Null once the object is being destroyed.
    Object* get() const;

private:
    Life* _life = nullptr;
};

// A non-owning pointer that becomes null when its object is destroyed.
template <class T>
class Weak {
public:
    Weak() = default;
    Weak(T* object) : _link(object) {}
    Weak(const Ref<T>& object) : _link(object.get()) {}

    T* get() const { return static_cast<T*>(_link.get()); }
    T* operator->() const { return get(); }
    T& operator*() const { return *get(); }
    explicit operator bool() const { return get() != nullptr; }

private:
    WeakLink _link;
};

// Binds a callback to its owner. It is valid until the owner is destroyed or cancels its callbacks.
class Tie {
public:
    Tie() = default;
    explicit Tie(Object* owner);

    Object* owner() const;
    bool holds() const { return owner() != nullptr; }

private:
    WeakLink _link;
    unsigned _round = 0;
};

// Cancels every listener, timer, tween, delayed call, reply and download of this owner.
void cancelCallbacks(Object* owner);
