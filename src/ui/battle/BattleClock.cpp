#include "ui/battle/BattleClock.h"

#include "dalcs/BaseDALC.h"
#include "events/game/GameEvent.h"
#include "model/battle/BattleQueue.h"
#include "model/variable/VariableBook.h"
#include "runtime/time/RunClock.h"
#include "server/BattleConstants.h"
#include "ui/battle/BattleField.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"

// The clock runs on when the action's time-out cuts a long delay short, so pending meter is never lost.
void BattleClock::doActionDelay(const Message& record) {
    _remaining = std::max(0, record.get(wire::BATTLE_DELAY));
    _lastFrame = RunClock::now();
    _done = _queue.hold();
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &BattleClock::onFrame);
}

void BattleClock::onFrame() {
    const double real = double(RunClock::now() - std::exchange(_lastFrame, RunClock::now()));
    const double elapsed =
        std::clamp<double>(real * _field.getSpeed() * VariableBook::battleSpeedMultiplier(), 0, _remaining);
    _remaining = int(_remaining - elapsed);
    for (const Ref<BattleEntity>& entity : _field.entities())
        if (!entity->isDead())
            entity->passTime(elapsed);
    if (_remaining > 0)
        return;
    for (const Ref<BattleEntity>& entity : _field.entities())
        entity->takeMeterGain(entity->meterGain);
    Screen::DISPATCHER().removeEventListener(GameEvent::FRAME_UPDATE, this, &BattleClock::onFrame);
    std::exchange(_done, nullptr)();
}

void BattleClock::doActionMeterChange(const Message& record) {
    if (BattleEntity* entity = _field.entityOf(record))
        entity->setMeter(record.get(wire::BATTLE_ENTITY_METER));
}

void BattleClock::doActionMeterGain(const Message& record) {
    if (BattleEntity* entity = _field.entityOf(record))
        entity->meterGain =
            int(std::clamp<double>(double(entity->meterGain) + record.get(wire::BATTLE_ENTITY_METER), 0, INT_MAX));
}
