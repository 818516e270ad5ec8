// An active timed bonus: the consumable that it came from and its remaining time.
#pragma once

#include "model/consumable/ConsumableRef.h"

class ConsumableModifierData : public Object {
public:
    explicit ConsumableModifierData(const Message& message);
    // Skips entries whose consumable is unknown.
    static std::vector<Ref<ConsumableModifierData>> listFromMessage(const Message& message);

    const Ref<ConsumableRef> consumableRef;

    // Measured on the run clock, so the device's date has no effect. Negative once it has run out.
    double getMillisecondsRemaining() const;
    bool isActive() const { return getMillisecondsRemaining() > 0; }

private:
    const double _end;
};
