#include "ui/gvg/GvGEventWindow.h"

#include "dalcs/GvGDALC.h"
#include "model/language/LanguageLink.h"
#include "ui/event/EventTargetWindow.h"

namespace {

constexpr EventDescription GVG_EVENT{.type = EventRef::EVENT_TYPE_GVG,
                                     .layout = "gvg/GvGEventWindow",
                                     .stats = GvGDALC::doEventStats,
                                     .lootCheck = GvGDALC::doEventLootCheck,
                                     .bonus = {&SaveState::getGvGEventBonus, &SaveState::setGvGEventBonus},
                                     .help = lang::GVG_HELP_DESC,
                                     .plainLine = true};

}  // namespace

GvGEventWindow::GvGEventWindow() : GuildEventWindow(GVG_EVENT) {}

void GvGEventWindow::doEventEnter(bool confirmed) {
    if (allowEnter())
        askForTargets(*this, event(), GvGDALC::doEventEnter(bonusID(), confirmed), [this](int errorCode) {
            showGuildEntryRefusal(*this, errorCode, [this] { doEventEnter(true); });
        });
}
