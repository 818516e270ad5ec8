// Lets battle time pass between the turns: each combatant's next turn comes nearer, and meter that has been announced
// flows in bit by bit.
#pragma once

#include <functional>

#include "runtime/base/Object.h"

class BattleField;
class BattleQueue;
class Message;

class BattleClock : public Object {
public:
    BattleClock(BattleField& field, BattleQueue& queue) : _field(field), _queue(queue) {}

    void doActionDelay(const Message& record);
    void doActionMeterChange(const Message& record);
    void doActionMeterGain(const Message& record);

private:
    void onFrame();

    BattleField& _field;
    BattleQueue& _queue;
    // Whole milliseconds that are left of a delay, and the run clock at its last frame.
    int _remaining = 0;
    std::int64_t _lastFrame = 0;
    std::function<void()> _done;
};
