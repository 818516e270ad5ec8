#include "ui/guild/GuildOpeners.h"

#include "model/character/Character.h"
#include "ui/dialog/DialogManager.h"
#include "ui/guild/GuildApplicationWindow.h"
#include "ui/guild/GuildInventoryWindow.h"
#include "ui/guild/GuildInvitesWindow.h"
#include "ui/guild/GuildWindow.h"
#include "ui/guild/GuildlessWindow.h"

void showGuildWindow(int tab, bool scroll) {
    if (me().hasGuild() && !DialogManager::find<GuildWindow>())
        DialogManager::showDialog(make<GuildWindow>(tab, scroll));
    else if (!me().hasGuild() && !DialogManager::find<GuildlessWindow>())
        DialogManager::showDialog(make<GuildlessWindow>(scroll));
}

void reopenGuildWindows() {
    if (!DialogManager::find<MembershipBound>())
        return;
    DialogManager::clearDialogs(DialogManager::Clear::WINDOW);
    showGuildWindow();
}

void showGuildInventoryWindow(const Ref<GuildData>& guildData) {
    if (guildData)
        DialogManager::showDialog(make<GuildInventoryWindow>(guildData));
}

bool isGuildApplicationWindowOpen() {
    return DialogManager::find<GuildApplicationWindow>();
}

void removeListedGuildInvite(int guildID) {
    if (GuildInvitesWindow* invites = DialogManager::find<GuildInvitesWindow>())
        invites->removeGuild(guildID);
}
