// Input fields that belong together: Tab leads from each to the next, and Enter sends them all.
#pragma once

#include <functional>
#include <vector>

#include "runtime/input/KeyboardEvent.h"
#include "runtime/text/TextField.h"

class Form : public Object {
public:
    // The call ends with its owner, whose layout has the fields.
    Form(std::vector<TextField*> fields, Object* owner, std::function<void()> send);

    // Takes the focus from the fields, so that keys go to the game again.
    void leave();

private:
    void created() override;
    void onKeyDown(const KeyboardEvent& event);
    void onKeyUp(const KeyboardEvent& event);

    const std::vector<TextField*> _fields;
    const Tie _owner;
    const std::function<void()> _send;
};
