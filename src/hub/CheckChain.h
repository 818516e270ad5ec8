// Shows the player what is waiting for him whenever nothing else is on the screen, one thing at a time: the next one
// comes when that is gone.
#pragma once

#include "runtime/base/Object.h"

class Project;

class CheckChain : public Object {
public:
    // The hub holds it.
    explicit CheckChain(const Project& hub) : _hub(hub) {}

    // Whether something has come up.
    bool run();

private:
    void created() override;
    bool checkCharacter();

    const Project& _hub;
};
