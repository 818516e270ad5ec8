// Plays the action records of a battle one after another. An action is finished when its handler returns, unless the
// handler has called hold(); so each action finishes exactly once, and any number of instant ones run in a loop.
#pragma once

#include <deque>
#include <functional>

#include "runtime/net/Message.h"
#include "runtime/time/Timer.h"

class BattleQueue : public Object {
public:
    // An action that is held for longer no longer keeps the next ones waiting.
    static constexpr int ACTION_TIMEOUT_MILLISECONDS = 10000;

    // `dry` is called whenever playback finds no record.
    BattleQueue(std::function<void(const Message& record)> play, std::function<void()> dry);

    // Records wait until start(), and while an action plays.
    void append(const Messages& records);
    void start();
    // Drops all records, and plays none ever again.
    void stop();

    // For the handler of the playing action: keeps it playing until the returned function is called. A second call of
    // that function, and one after the time-out or stop(), does nothing.
    [[nodiscard]] std::function<void()> hold();

    // Whether an action plays or waits to be played; true before start(), too.
    bool busy() const { return !_started || _playing; }
    // The records that wait behind the one that plays.
    const std::deque<Message>& records() const { return _records; }

private:
    void run();
    void finish();

    const std::function<void(const Message&)> _play;
    const std::function<void()> _dry;
    const Ref<Timer> _timeout = make<Timer>(ACTION_TIMEOUT_MILLISECONDS, 1);
    std::deque<Message> _records;
    // Counts the actions, so that a late finish can be told from the playing action's.
    int _number = 0;
    bool _started = false, _stopped = false, _playing = false, _held = false, _looping = false;
};
