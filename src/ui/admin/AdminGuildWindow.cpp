/*
 * Shows a guild's record and opens the rename window for its name or its initials. Both buttons
 * read _guild when pressed, so after doRefresh has replaced it they offer the new values.
 */
#include "ui/admin/AdminGuildWindow.h"

#include "dalcs/AdminDALC.h"
#include "model/language/TextKey.h"
#include "ui/admin/AdminRenameWindow.h"
#include "ui/display/DisplayColor.h"

AdminGuildWindow::AdminGuildWindow(const AdminGuildData& guild)
    : AdminRecordWindow("admin/AdminGuildWindow"),
      _guild(guild) {
    onPress("renameBtn", [this] { openChild<AdminRenameWindow>(_guild.name, AdminRenameWindow::TYPE_GUILD_NAME); });
    onPress("reinitialsBtn",
            [this] { openChild<AdminRenameWindow>(_guild.initials, AdminRenameWindow::TYPE_GUILD_INITIALS); });
    showText("inventoryBtn", "admin_inventory"_text());
    Util::disableObject(&part<DisplayObject>("inventoryBtn"));
    update();
}

void AdminGuildWindow::doRefresh() {
    // Searches by id, which still finds the guild after its name has changed.
    send(AdminDALC::doGuildSearch({.guildID = _guild.id}), [this](const Message& reply) {
        _guild = AdminGuildData(reply);
        update();
    });
}
