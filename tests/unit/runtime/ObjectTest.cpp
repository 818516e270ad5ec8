/*
 * Checks events and the life of objects. A dispatch calls its listeners by priority and then in
 * the order they were added, and a dispatcher does not keep its listeners alive. An object without
 * owners stays usable until `Turn::end`, which is what lets a listener give itself up in the
 * middle of a call. The tests read the order of calls from the signs gathered in a shared string.
 */
#include <gtest/gtest.h>

#include <string>

#include "runtime/base/EventDispatcher.h"

namespace {

class PingEvent : public Event {
public:
    static constexpr EventType<PingEvent> PING{"ping"};
    static constexpr EventType<PingEvent> PONG{"pong"};
    explicit PingEvent(EventType<PingEvent> type, int value = 0) : Event(type), value(value) {}
    const int value;
};

struct Listener : EventDispatcher {
    explicit Listener(std::string* log, char sign = '.') : log(log), sign(sign) {}
    void hear() { *log += sign; }
    void hearValue(const PingEvent& event) { *log += std::to_string(event.value); }
    // Borrowed, and may be null as long as no `hear` method is called.
    std::string* log;
    char sign;
};

// Removes one listener, adds another and lets go of itself, all while it is being called.
struct Meddler : Listener {
    using Listener::Listener;
    void meddle() {
        hear();
        // `other` comes later in the same dispatch and must no longer be called, while `late` must
        // wait for the next one.
        source->removeEventListener(PingEvent::PING, other.get(), &Listener::hear);
        source->addEventListener(PingEvent::PING, late.get(), &Listener::hear);
        // By now this is the last reference. The object outlives it until the turn ends, so the
        // second `hear` still works on a living one.
        self.reset();
        hear();
    }
    EventDispatcher* source = nullptr;
    Ref<Listener> other, late;
    Ref<Meddler> self;
};

TEST(Events, ListenersMayChangeTheListAndEndThemselvesWhileCalled) {
    std::string log;
    Ref<EventDispatcher> source = make<EventDispatcher>();
    Weak<Meddler> gone;
    Ref<Listener> late = make<Listener>(&log, 'l');
    {
        Ref<Meddler> meddler = make<Meddler>(&log, 'm');
        gone = meddler;
        // Holds itself, so that it survives the end of this block.
        meddler->self = meddler;
        meddler->source = source.get();
        meddler->other = make<Listener>(&log, 'o');
        meddler->late = late;
        source->addEventListener(PingEvent::PING, meddler.get(), &Meddler::meddle);
        source->addEventListener(PingEvent::PING, meddler->other.get(), &Listener::hear);
    }
    source->dispatchEvent(PingEvent::PING);
    // Both signs come from the meddler, before and after it let go; neither "o" nor "l" is heard
    // yet.
    EXPECT_EQ(log, "mm");
    Turn::end();
    EXPECT_FALSE(gone);
    source->dispatchEvent(PingEvent::PING);
    EXPECT_EQ(log, "mml");
}

TEST(Events, OrderPriorityAndIdentity) {
    std::string log;
    Ref<EventDispatcher> source = make<EventDispatcher>();
    Ref<Listener> a = make<Listener>(&log, 'a'), b = make<Listener>(&log, 'b');
    Ref<Meddler> inherited = make<Meddler>(&log, 'i');
    source->addEventListener(PingEvent::PING, a.get(), &Listener::hear);
    source->addEventListener(PingEvent::PING, a.get(), &Listener::hearValue);
    // The same object and method a second time add nothing, so "a" is heard once.
    source->addEventListener(PingEvent::PING, a.get(), &Listener::hear);
    source->addEventListener(PingEvent::PING, inherited.get(), &Meddler::hear);
    // The inherited method is the same one through either type, so this too counts as a repeat.
    source->addEventListener(PingEvent::PING, static_cast<Listener*>(inherited.get()), &Listener::hear);
    source->addEventListener(PingEvent::PING, b.get(), &Listener::hear, 9999);
    source->addEventListener(PingEvent::PONG, b.get(), &Listener::hear);
    source->dispatchEvent(PingEvent(PingEvent::PING, 7));
    // `b` was added last but goes first for its priority; the others follow in the order they were
    // added.
    EXPECT_EQ(log, "ba7i");
}

TEST(Events, WithdrawnCallbacksStayAwayAndNewOnesCome) {
    std::string log;
    Ref<EventDispatcher> source = make<EventDispatcher>();
    Ref<Listener> listener = make<Listener>(&log, 'x');
    source->addEventListener(PingEvent::PING, listener.get(), &Listener::hear);
    // Withdraws only what is registered by now; the same listener can be added again afterwards.
    cancelCallbacks(listener.get());
    source->dispatchEvent(PingEvent::PING);
    EXPECT_EQ(log, "");
    source->addEventListener(PingEvent::PING, listener.get(), &Listener::hear);
    source->dispatchEvent(PingEvent::PING);
    EXPECT_EQ(log, "x");
}

// Passes itself on while it is being destroyed.
struct Clingy : Object {
    // When `self` goes, the count falls to zero again within the destructor, which must not
    // destroy the object a second time.
    ~Clingy() override { Ref<Object> self(this); }
};

TEST(Objects, DieOnceAtTheEndOfTheTurn) {
    // Clears away what earlier tests left, which would otherwise die below and spoil the count.
    Turn::end();
    int before = Object::alive();
    {
        Ref<Listener> object = make<Listener>(nullptr);
        Weak<Listener> weak = object;
        object.reset();
        object = weak.get();  // found again within the turn
        object.reset();
        // Let go twice, yet still there until the turn ends.
        EXPECT_TRUE(weak);
        make<Clingy>();
        Turn::end();
        EXPECT_FALSE(weak);
    }
    EXPECT_EQ(Object::alive(), before);
}

}  // namespace
