// The guild's tab that counts down to the end of the running guild war, or to the start of the next one.
#pragma once

#include "model/date/Deadline.h"
#include "model/event/EventRef.h"
#include "ui/game/GameSprite.h"

class GuildEventsPanel : public GameSprite {
public:
    GuildEventsPanel();

private:
    void showEvent();
    void showTime();
    void enter();

    const Ref<Deadline> _deadline = make<Deadline>();
    // Null while none runs.
    Ref<EventRef> _running;
};
