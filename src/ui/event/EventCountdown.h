// Counts down to the end of the running event of a type, or to the start of the next one. It fills the parts eventTxt,
// timeTxt and timeBar of a screen, and sends Event::COMPLETE just after that moment.
#pragma once

#include "model/date/Deadline.h"
#include "model/event/EventRef.h"
#include "runtime/display/Clip.h"
#include "runtime/text/TextField.h"

class EventCountdown : public EventDispatcher {
public:
    // With `plain`, the event's line loses its colours.
    EventCountdown(const Sprite& screen, int eventType, bool plain = false);

    // Reads the schedule and starts to count.
    void update();
    // The event that ran at the last update(), or null.
    const Ref<EventRef>& running() const { return _running; }

private:
    void showLine(const std::string& html);
    void showTime();

    const int _eventType;
    const bool _plain;
    const Ref<Deadline> _deadline = make<Deadline>();
    Ref<EventRef> _running;

    TextField &eventTxt, &timeTxt;
    Clip& timeBar;
};
