#include "ui/guild/GuildEventsPanel.h"

#include "hub/Features.h"
#include "model/variable/VariableBook.h"
#include "ui/event/EventOpeners.h"
#include "ui/guild/GuildWindow.h"

GuildEventsPanel::GuildEventsPanel() : GameSprite("guild/GuildEventsPanel") {
    showText("nameTxt", EventRef::getEventTypeName(EventRef::EVENT_TYPE_GVG));
    _countdown->on(Event::COMPLETE, this, [this] { _countdown->update(); });
    onPress("enterBtn", &GuildEventsPanel::enter);
    _countdown->update();
}

void GuildEventsPanel::enter() {
    if (checkGameRequirement(GameRequirement::TYPE_GVG))
        showGvGWindow(ancestor<GuildWindow>());
}
