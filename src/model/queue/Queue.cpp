/*
 * Entries join at the back and are taken from the front. Ending one starts the next, or reports
 * completion if none waits.
 */
#include "model/queue/Queue.h"

#include "model/utility/DelayFunction.h"

void Queue::insert(QueueObject entry, bool doMovement) {
    _movementQueue.push_back(std::move(entry));
    if (doMovement)
        startMovement();
}

void Queue::startMovement() {
    if (_movementInProgress || isEmpty())
        return;
    _movementInProgress = true;
    const int movement = ++_movement;
    QueueObject entry = std::move(_movementQueue.front());
    _movementQueue.pop_front();
    // The entry has left the queue and the flag is set before this call, so the action may itself
    // insert entries or end its own movement.
    entry.func();
    // The timer of an action that was ended early must not end a later one.
    if (entry.duration > 0)
        DelayFunction::delay(entry.duration, this, [this, movement] {
            // If action 3 is ended early and action 4 starts, the timer of 3 finds 4 here and does
            // nothing.
            if (movement == _movement)
                endMovement();
        });
}

void Queue::endMovement() {
    if (!_movementInProgress)
        return;
    _movementInProgress = false;
    if (isEmpty())
        dispatchEvent(Event::COMPLETE);
    else
        startMovement();
}
