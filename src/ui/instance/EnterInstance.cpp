#include "ui/instance/EnterInstance.h"

#include "dalcs/GameDALC.h"
#include "model/character/Character.h"
#include "model/instance/InstanceRef.h"
#include "ui/dialog/Ask.h"

// The room comes as it does when the server calls: the scenes hear of it, and of an error.
void doEnterInstance(const Ref<InstanceRef>& instanceRef, bool transition) {
    if (instanceRef)
        ask(me(), GameDALC::doEnterInstance(instanceRef->id, transition), {.failed = [](int) {}});
}
