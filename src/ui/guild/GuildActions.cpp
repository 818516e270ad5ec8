#include "ui/guild/GuildActions.h"

#include "dalcs/GameDALC.h"
#include "dalcs/GuildDALC.h"
#include "model/achievement/Achievements.h"
#include "model/character/Character.h"
#include "model/character/CharacterGuildData.h"
#include "model/language/LanguageLink.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/guild/GuildOpeners.h"
#include "ui/notification/GameNotification.h"

namespace {

void onInviteSent(const Message&) {
    showSuccess(lang::UI_GUILD_INVITE_SUCCESS());
}

// The invitation may still stand in the list, in the banner, or in both.
void onInviteDeclined(const Message& reply) {
    const int guildID = reply.get(wire::GUILD_ID);
    removeListedGuildInvite(guildID);
    notifications().removeNotificationType(Notice::TYPE_GUILD_INVITE, guildID);
}

void onApplicationSent(const Message&) {
    if (!isGuildApplicationWindowOpen())
        showSuccess(lang::UI_GUILD_APPLY_SUCCESS());
}

}  // namespace

void doGuildInviteAccept(int guildID) {
    ask(me(), GuildDALC::doInviteAccept(guildID), {.apply = enterExistingGuild});
}

void doGuildInviteDecline(int guildID) {
    ask(me(), GuildDALC::doInviteDecline(guildID), {.apply = onInviteDeclined});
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

bool setGuildMembership(const Message& record) {
    const Ref<CharacterGuildData> guild = CharacterGuildData::fromMessage(record);
    if (guild || me().hasGuild())
        me().setGuildData(guild);
    if (guild)
        updateAchievements();
    return guild != nullptr;
}

void enterExistingGuild(const Message& record) {
    if (setGuildMembership(record))
        GameDALC::doPlayersOnline(false);
}
