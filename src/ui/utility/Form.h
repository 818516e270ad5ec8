// A group of input fields: Tab moves to the next one, and Enter submits them.
#pragma once

#include <functional>
#include <vector>

#include "runtime/input/KeyboardEvent.h"
#include "runtime/text/TextField.h"

class Form : public Object {
public:
    // `owner` is the screen that has the fields; `send` is not called once it is gone.
    Form(std::vector<TextField*> fields, Object* owner, std::function<void()> send);

    // Clears the focus, so that keys go to the game again.
    void leave();

private:
    void created() override;
    void onKeyDown(const KeyboardEvent& event);
    void onKeyUp(const KeyboardEvent& event);

    const std::vector<TextField*> _fields;
    const Tie _owner;
    const std::function<void()> _send;
};
