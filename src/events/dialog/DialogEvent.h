// The answers that a message dialog gives, and the end of a purchase.
#pragma once

#include "runtime/base/Event.h"

class DialogEvent : public Event {
public:
    static constexpr EventType<DialogEvent> DIALOG_CLOSE{"DIALOG_CLOSE"};
    static constexpr EventType<DialogEvent> DIALOG_YES{"DIALOG_YES"};
    static constexpr EventType<DialogEvent> DIALOG_NO{"DIALOG_NO"};
    // Sent by the dialog manager once the character has what was bought, before it is shown.
    static constexpr EventType<DialogEvent> PURCHASE_COMPLETE{"PURCHASE_COMPLETE"};

    using Event::Event;
};
