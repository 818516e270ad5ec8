#include "ui/gve/GvEEventWindow.h"

#include "dalcs/GvEDALC.h"
#include "model/event/GvEEventBook.h"
#include "model/language/LanguageLink.h"
#include "server/ErrorCode.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/gve/GvEEventZoneWindow.h"

namespace {

constexpr EventDescription GVE_EVENT{.type = EventRef::EVENT_TYPE_GVE,
                                     .layout = "gve/GvEEventWindow",
                                     .stats = GvEDALC::doEventStats,
                                     .lootCheck = GvEDALC::doEventLootCheck,
                                     .bonus = GvEEventWindow::BONUS,
                                     .help = lang::GVE_HELP_DESC};

}  // namespace

GvEEventWindow::GvEEventWindow() : GuildEventWindow(GVE_EVENT) {}

void GvEEventWindow::play() {
    if (allowEnter() && !showZone(-1))
        showErrorCode(ErrorCode::EVENT_NOT_ACTIVE);
}

bool GvEEventWindow::showZone(int nodeID) {
    const Ref<GvEEventRef> running = static_cast<GvEEventRef*>(event().get());
    if (!running || !running->zoneRef)
        return false;
    DialogManager::showDialog(make<GvEEventZoneWindow>(running, nodeID), {.parent = this});
    return true;
}
