#include "ui/guild/GuildActions.h"

#include "dalcs/GameDALC.h"
#include "dalcs/GuildDALC.h"
#include "model/achievement/Achievements.h"
#include "model/character/Character.h"
#include "model/character/CharacterGuildData.h"
#include "runtime/platform/Log.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/guild/GuildOpeners.h"

namespace {

void onInviteSent(const Message&) {
    showSuccess("ui_guild_invite_success"_text());
}

// Unlike a guild just founded, an existing one has members who may be online.
void enterExistingGuild(const Message& reply) {
    if (joinGuild(reply))
        GameDALC::doPlayersOnline(false);
}

void onApplicationSent(const Message&) {
    if (!isGuildApplicationWindowOpen())
        showSuccess("ui_guild_apply_success"_text());
}

}  // namespace

void doGuildInviteAccept(int guildID) {
    ask(me(), GuildDALC::doInviteAccept(guildID), {.apply = enterExistingGuild});
}

void doGuildInviteDecline(int guildID) {
    ask(me(), GuildDALC::doInviteDecline(guildID),
        {.show = [](const Message& reply) { removeListedGuildInvite(reply.get(wire::GUILD_ID)); }});
}

void doGuildInviteByID(int charID) {
    ask(me(), GuildDALC::doInviteSendByID(charID), {.show = onInviteSent});
}

void doGuildInviteByName(const std::string& name) {
    ask(me(), GuildDALC::doInviteSendByName(name), {.show = onInviteSent});
}

void doGuildApply(int guildID) {
    ask(me(), GuildDALC::doApplicationSend(guildID), {.show = onApplicationSent});
}

void setGuildMembership(const Message& record) {
    if (record.has(wire::GUILD_ID))
        enterExistingGuild(record);
    else
        me().setGuildData(nullptr);
}

bool joinGuild(const Message& reply) {
    if (!reply.has(wire::GUILD_ID)) {
        warn("The server confirmed a membership without naming the guild");
        return false;
    }
    me().setGuildData(CharacterGuildData::fromMessage(reply));
    updateAchievements();
    return true;
}
