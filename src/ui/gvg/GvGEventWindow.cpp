#include "ui/gvg/GvGEventWindow.h"

#include "dalcs/GvGDALC.h"
#include "model/language/ErrorMessage.h"
#include "model/team/Teams.h"
#include "ui/dialog/Dialogs.h"
#include "ui/event/EventTargetWindow.h"

namespace {

constexpr EventDescription GVG_EVENT{.type = EventRef::EVENT_TYPE_GVG,
                                     .layout = "gvg/GvGEventWindow",
                                     .stats = GvGDALC::doEventStats,
                                     .lootCheck = GvGDALC::doEventLootCheck,
                                     .teamType = TeamData::TYPE_GVG,
                                     .bonus = {&SaveState::getGvGEventBonus, &SaveState::setGvGEventBonus},
                                     .help = &lang::GVG_HELP_DESC,
                                     .plainLine = true};

}  // namespace

GvGEventWindow::GvGEventWindow() : GuildEventWindow(GVG_EVENT) {}

// Before a first entry the server asks whether the player wants to take part for this guild.
void GvGEventWindow::doEventEnter(bool confirmed) {
    if (!allowEnter())
        return;
    askForTargets(*this, event(), GvGDALC::doEventEnter(bonusID(), confirmed), [this](int errorCode) {
        if (errorCode == ErrorCode::ENTER_GUILD_EVENT_CONFIRM)
            confirm(this, ErrorCode::getErrorMessage(errorCode), [this] { doEventEnter(true); });
        else
            showErrorCode(errorCode);
    });
}
