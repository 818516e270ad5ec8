// The guild's tab that counts down to the end of the running guild war, or to the start of the next one.
#pragma once

#include "ui/event/EventCountdown.h"
#include "ui/game/GameSprite.h"

class GuildEventsPanel : public GameSprite {
public:
    GuildEventsPanel();

private:
    void enter();

    const Ref<EventCountdown> _countdown = make<EventCountdown>(*this, EventRef::EVENT_TYPE_GVG);
};
