// Runs actions one after another, each for its time or until it is ended from outside.
#pragma once

#include <deque>
#include <functional>

#include "runtime/base/EventDispatcher.h"

struct QueueObject {
    std::function<void()> func;
    double duration = 0;  // in seconds; 0 lasts until endMovement()
    // By which the owner recognises the entry.
    int type = 0, subject = 0;
};

// Sends Event::COMPLETE when the last action has ended.
class Queue : public EventDispatcher {
public:
    void insert(QueueObject entry, bool doMovement = false);
    // Starts the next action unless one runs.
    void startMovement();
    // Ends the running action, and starts the next.
    void endMovement();
    // Drops what waits. The running action runs on.
    void clear() { _movementQueue.clear(); }

    bool isEmpty() const { return _movementQueue.empty(); }
    // The waiting actions. The owner may remove entries.
    std::deque<QueueObject>& movementQueue() { return _movementQueue; }

private:
    std::deque<QueueObject> _movementQueue;
    // The number of the action that runs, or ran last.
    int _movement = 0;
    bool _movementInProgress = false;
};
