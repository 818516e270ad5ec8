// The keyboard on a phone's screen covers its lower half. While it is there, everything moves so that the text that the
// player types into stands near the upper edge.
#pragma once

#include "runtime/base/Object.h"

class MouseEvent;

class SoftKeyboard : public Object {
private:
    void created() override;
    void onActivate();
    void onDeactivate();
    void onPress(const MouseEvent& event);
    void moveContainer(double y);
};
