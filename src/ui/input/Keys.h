// The back key and the forward key of the game, whatever key of the device stands for them. They act on the screen that
// has the focus.
#pragma once

#include <set>

#include "runtime/base/Object.h"

class KeyboardEvent;

class Keys : public Object {
private:
    void created() override;
    void onKeyDown(const KeyboardEvent& event);
    void onKeyUp(const KeyboardEvent& event);

    // Keys that went down while a text field had the focus.
    std::set<int> _typed;
};
