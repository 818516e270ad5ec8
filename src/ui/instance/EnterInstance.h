// How windows, objects and pushes take the player to another shared room.
#pragma once

#include "runtime/base/Object.h"

class InstanceRef;

// Asks the server to enter a shared room. Does nothing if `instanceRef` is null.
void doEnterInstance(const Ref<InstanceRef>& instanceRef, bool transition = true);
