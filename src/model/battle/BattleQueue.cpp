/*
 * Playback goes through run(), which plays records in a loop until one is held or none is left.
 * append(), start() and finish() call it, and finish() follows the release of a hold or its
 * time-out.
 */
#include "model/battle/BattleQueue.h"

BattleQueue::BattleQueue(std::function<void(const Message&)> play, std::function<void()> dry)
    : _play(std::move(play)),
      _dry(std::move(dry)) {
    _timeout->addEventListener(Timer::TIMER, this, &BattleQueue::finish);
}

void BattleQueue::append(const Messages& records) {
    if (_stopped)
        return;
    _records.insert(_records.end(), records.begin(), records.end());
    run();
}

void BattleQueue::start() {
    if (!std::exchange(_started, true))
        run();
}

void BattleQueue::stop() {
    _stopped = true;
    _records.clear();
    _timeout->reset();
}

std::function<void()> BattleQueue::hold() {
    _held = true;
    _timeout->reset();
    _timeout->start();
    return [queue = Weak(this), number = _number] {
        // If action 7 times out and action 8 is playing, the late call for 7 finds number 8 and is
        // ignored.
        if (queue && queue->_number == number && queue->_held)
            queue->finish();
    };
}

void BattleQueue::finish() {
    _held = false;
    _timeout->reset();
    run();
}

void BattleQueue::run() {
    // A handler that appends records or releases its own hold at once gets here while the loop
    // runs; the loop then carries on, without nesting.
    if (!_started || _looping)
        return;
    _looping = true;
    while (!_held && !_records.empty()) {
        const Message record = std::move(_records.front());
        _records.pop_front();
        _number++;
        _playing = true;
        _play(record);
    }
    _looping = false;
    if (_held || _stopped)
        return;
    _playing = false;
    _dry();
}
