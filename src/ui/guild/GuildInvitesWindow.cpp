/*
 * Loads the guild invitations and keeps them in _guilds, from which the rows are made. Every
 * change goes through setGuilds(), so the vector and the list stay in step. A row's buttons only
 * send the answer, and the row goes when removeGuild() is called with that guild's ID.
 */
#include "ui/guild/GuildInvitesWindow.h"

#include "dalcs/GuildDALC.h"
#include "model/language/LanguageLink.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/guild/GuildActions.h"
#include "ui/guild/GuildInfoTile.h"
#include "ui/notification/GameNotification.h"
#include "ui/utility/ListView.h"
#include "ui/utility/LoadList.h"

namespace {

class GuildInviteTile : public GuildInfoTile {
public:
    explicit GuildInviteTile(const GuildInfo& guild) : GuildInfoTile("guild/GuildInviteTile", guild) {
        onPress("acceptBtn", [guildID = guild.id] { doGuildInviteAccept(guildID); });
        onPress("declineBtn", [guildID = guild.id] { doGuildInviteDecline(guildID); });
    }
};

}  // namespace

GuildInvitesWindow::GuildInvitesWindow()
    : GameSpriteWindow("guild/GuildInvitesWindow"),
      list(placeList({.rowHeight = GuildInfoTile::HEIGHT})) {
    onPress("declineAllBtn", &GuildInvitesWindow::declineAll);
    listenForClose();
    loadList(*this, list, GuildDALC::doInvitesLoad(), {"declineAllBtn"}, "ui_no_invites"_text(),
             [this](const Message& reply) { setGuilds(GuildInfo::listFromMessage(reply)); });
}

void GuildInvitesWindow::removeGuild(int guildID) {
    // An ID that is not in the list erases nothing, and the rows and the scroll position stay as
    // they are.
    if (std::erase_if(_guilds, [guildID](const GuildInfo& guild) { return guild.id == guildID; }))
        setGuilds(_guilds);
}

// Taken by value, so that removeGuild() can pass _guilds itself: the copy is made before the
// member is overwritten.
void GuildInvitesWindow::setGuilds(std::vector<GuildInfo> guilds) {
    _guilds = std::move(guilds);
    list.setRows(_guilds, [](const GuildInfo& guild) { return make<GuildInviteTile>(guild); });
    list.scrollToTop();
}

void GuildInvitesWindow::declineAll() {
    // Also true until the invitations have arrived, because _guilds starts out empty.
    if (_guilds.empty())
        return showError(lang::ERROR_BLANK_GUILD_INVITES());
    confirm(this, lang::UI_DECLINE_GUILD_INVITES_CONFIRM(), [this] {
        // Dropping the invitation notices needs nothing from this window, so it goes under apply.
        // What touches the rows goes under show.
        ask(*this, GuildDALC::doInviteDeclineAll(),
            {.apply = [](const Message&) { notifications().removeNotificationType(Notice::TYPE_GUILD_INVITE); },
             .show =
                 [this](const Message&) {
                     setGuilds({});
                     scrollOut();
                 }});
    });
}
