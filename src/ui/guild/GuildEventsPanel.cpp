#include "ui/guild/GuildEventsPanel.h"

#include "hub/Features.h"
#include "model/variable/VariableBook.h"
#include "ui/guild/GuildWindow.h"
#include "ui/gvg/GvGEventWindow.h"

GuildEventsPanel::GuildEventsPanel() : GameSprite("guild/GuildEventsPanel") {
    showText("nameTxt", EventRef::getEventTypeName(EventRef::EVENT_TYPE_GVG));
    _countdown->on(Event::COMPLETE, this, [this] { _countdown->update(); });
    onPress("enterBtn", &GuildEventsPanel::enter);
    _countdown->update();
}

// Unlike the other ways into the guild war, this one tells no story first.
void GuildEventsPanel::enter() {
    if (checkGameRequirement(GameRequirement::TYPE_GVG))
        DialogManager::showDialog(make<GvGEventWindow>(), {.parent = ancestor<GuildWindow>()});
}
