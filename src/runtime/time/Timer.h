// Timers and delayed calls. They run from the loop, each in its own turn, never from the call that schedules them.
#pragma once

#include <cstdint>
#include <functional>

#include "runtime/base/EventDispatcher.h"

// Sends TIMER after each delay, and TIMER_COMPLETE after the last of `repeatCount` delays; with 0 there is no last.
// A timer runs only as long as it is referenced.
class Timer : public EventDispatcher {
public:
    static constexpr EventType<Event> TIMER{"timer"};
    static constexpr EventType<Event> TIMER_COMPLETE{"timerComplete"};

    explicit Timer(double milliseconds, int repeatCount = 0);

    void start();
    // Stops without resetting the count.
    void stop();
    // Stops, and counts from 0 again.
    void reset();

    double delay() const { return _delay; }
    // A running timer starts its delay anew.
    void setDelay(double milliseconds);
    int currentCount() const { return _currentCount; }
    bool running() const;

private:
    void schedule(double due);
    void tick();

    double _delay;
    double _due = 0;
    const int _repeatCount;
    int _currentCount = 0;
    std::uint64_t _call = 0;  // its number in Timers
};

// All timers and delayed calls of the program.
class Timers {
public:
    // Runs the function once, unless the owner is destroyed or cancels its callbacks first.
    static void after(double milliseconds, Object* owner, std::function<void()> call);
    // Runs what is due, in the order in which it fell due, and ends a turn after each.
    static void run();
    // The milliseconds until the next call is due; negative if there is none.
    static double untilNext();
    static void clear();

private:
    friend class Timer;
    // Calls are identified by their numbers, from 1.
    static std::uint64_t at(double due, Object* owner, std::function<void()> call);
    static void drop(std::uint64_t number);
    static bool waits(std::uint64_t number);
};
