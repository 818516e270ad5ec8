// A key event, sent to the focus and bubbling up to the stage.
#pragma once

#include "runtime/base/Event.h"

class KeyboardEvent : public Event {
public:
    static constexpr EventType<KeyboardEvent> KEY_DOWN{"keyDown"};
    static constexpr EventType<KeyboardEvent> KEY_UP{"keyUp"};

    // Codes of keys that are no letter, digit or function key.
    enum Key {
        BACKSPACE = 8,
        TAB = 9,
        ENTER = 13,
        SHIFT = 16,
        CONTROL = 17,
        ALTERNATE = 18,
        ESCAPE = 27,
        SPACE = 32,
        PAGE_UP = 33,
        PAGE_DOWN = 34,
        END = 35,
        HOME = 36,
        LEFT = 37,
        UP = 38,
        RIGHT = 39,
        DOWN = 40,
        INSERT = 45,
        DELETE = 46,
        F1 = 112,
        BACK = 0x01000016
    };

    KeyboardEvent(EventType<KeyboardEvent> type, int keyCode, bool control = false, bool shift = false)
        : Event(type, true),
          keyCode(keyCode),
          control(control),
          shift(shift) {}

    // Letters and digits by their capital's ASCII code, F1 to F12 from 112 on; both Enter keys are 13.
    const int keyCode;
    const bool control;
    const bool shift;
};
