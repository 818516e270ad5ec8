// What happens when the player has come up to something in a shared room.
#pragma once

class InstanceObject;

class InstanceActions {
public:
    static void execute(const InstanceObject& object);
};
