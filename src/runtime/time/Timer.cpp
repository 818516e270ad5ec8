#include "runtime/time/Timer.h"

#include <algorithm>
#include <functional>
#include <iterator>
#include <limits>
#include <vector>

#include "runtime/time/RunClock.h"

namespace {

struct Call {
    double due;
    std::uint64_t number;
    Tie owner;
    std::function<void()> run;
};

// Never destroyed: at the program's end, what the calls hold could no longer be released in good order.
std::vector<Call>& calls = *new std::vector<Call>;
std::uint64_t lastNumber = 0;

// What a call holds may stop other timers when it is destroyed, so that happens only after the list is in order again.
template <class Test>
void removeIf(const Test& test) {
    const auto last = std::ranges::partition(calls, std::not_fn(test));
    const std::vector<Call> removed(std::make_move_iterator(last.begin()), std::make_move_iterator(last.end()));
    calls.erase(last.begin(), last.end());
}

// Runs the earliest of the calls up to that number, if it is due.
bool runNext(double now, std::uint64_t upTo) {
    removeIf([](const Call& call) { return !call.owner.holds(); });
    auto next = std::ranges::min_element(calls, {}, [&](const Call& call) {
        return std::pair(call.number > upTo ? std::numeric_limits<double>::infinity() : call.due, call.number);
    });
    if (next == calls.end() || next->number > upTo || next->due > now)
        return false;
    Call call = std::move(*next);
    calls.erase(next);
    Ref<Object> held(call.owner.owner());
    call.run();
    return true;
}

}  // namespace

std::uint64_t Timers::at(double due, Object* owner, std::function<void()> call) {
    calls.push_back({due, ++lastNumber, Tie(owner), std::move(call)});
    return lastNumber;
}

void Timers::drop(std::uint64_t number) {
    removeIf([&](const Call& call) { return call.number == number; });
}

bool Timers::waits(std::uint64_t number) {
    return std::ranges::any_of(calls, [&](const Call& call) { return call.number == number; });
}

void Timers::after(double milliseconds, Object* owner, std::function<void()> call) {
    at(double(RunClock::now()) + std::max(0.0, milliseconds), owner, std::move(call));
}

void Timers::run() {
    double now = double(RunClock::now());
    // Calls added meanwhile wait for the next pass, so that a zero-length timer cannot stall the loop.
    std::uint64_t upTo = lastNumber;
    while (runNext(now, upTo))
        Turn::end();
}

double Timers::untilNext() {
    double due = std::numeric_limits<double>::infinity();
    for (const Call& call : calls)
        if (call.owner.holds())
            due = std::min(due, call.due);
    return due == std::numeric_limits<double>::infinity() ? -1 : std::max(0.0, due - double(RunClock::now()));
}

void Timers::clear() {
    removeIf([](const Call&) { return true; });
}

Timer::Timer(double milliseconds, int repeatCount) : _delay(std::max(0.0, milliseconds)), _repeatCount(repeatCount) {}

bool Timer::running() const {
    return Timers::waits(_call);
}

void Timer::start() {
    if (!running())
        schedule(double(RunClock::now()) + _delay);
}

void Timer::stop() {
    Timers::drop(_call);
}

void Timer::reset() {
    stop();
    _currentCount = 0;
}

void Timer::setDelay(double milliseconds) {
    _delay = std::max(0.0, milliseconds);
    if (running()) {
        stop();
        start();
    }
}

void Timer::schedule(double due) {
    _due = due;
    _call = Timers::at(due, this, [this] { tick(); });
}

void Timer::tick() {
    ++_currentCount;
    // Keeps to its beat, but does not make up for beats that a sleeping device has missed.
    double now = double(RunClock::now());
    schedule(_due + _delay > now ? _due + _delay : now + _delay);
    dispatchEvent(TIMER);
    if (running() && _repeatCount > 0 && _currentCount >= _repeatCount) {
        stop();
        dispatchEvent(TIMER_COMPLETE);
    }
}
