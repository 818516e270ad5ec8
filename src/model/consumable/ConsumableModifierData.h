// A timed bonus that works on the character: the consumable that it came from, and the time that it has left.
#pragma once

#include "model/consumable/ConsumableRef.h"

class ConsumableModifierData : public Object {
public:
    explicit ConsumableModifierData(const Message& message);
    // Those whose consumables the book has.
    static std::vector<Ref<ConsumableModifierData>> listFromMessage(const Message& message);

    const Ref<ConsumableRef> consumableRef;

    // On the program's own clock, whatever the device takes for the date. Below 0 once it has run out.
    double getMillisecondsRemaining() const;
    bool isActive() const { return getMillisecondsRemaining() > 0; }

private:
    const double _end;
};
