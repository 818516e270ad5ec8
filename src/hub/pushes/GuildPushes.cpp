/*
 * Keeps the player's guild in step with the server. Handlers that need a guild are registered
 * through inGuild(), which drops the push when there is none. Changes to members, ranks and
 * permissions are written to the guild first and then announced by an event on the character.
 * Joining and leaving arrive as the character's own GUILD_CHANGE event, which brings a notice,
 * reopened windows and, after leaving, possibly another room.
 */
#include "Main.h"
#include "dalcs/GuildDALC.h"
#include "hub/Project.h"
#include "hub/Scenes.h"
#include "hub/pushes/Pushes.h"
#include "model/character/Character.h"
#include "model/character/CharacterGuildData.h"
#include "model/instance/InstanceBook.h"
#include "model/utility/Markup.h"
#include "ui/guild/GuildActions.h"
#include "ui/guild/GuildOpeners.h"
#include "ui/instance/EnterInstance.h"
#include "ui/instance/Instance.h"
#include "ui/notification/GameNotification.h"

namespace {

// Runs a handler only while the player has a guild.
template <void (*HANDLER)(CharacterGuildData& guild, const Message& push)>
void inGuild(const Message& push) {
    // The reference is held during the call, so the guild outlives the handler even if the
    // character lets go of it meanwhile.
    if (const Ref<CharacterGuildData> guild = me().guildData())
        HANDLER(*guild, push);
}

void onGuildChatMessage(CharacterGuildData& guild, const Message& push) {
    if (const std::optional<ChatData> line = ChatData::fromMessage(push))
        guild.addMessage(*line);
}

// Call it after the member list has changed, so that listeners to the event find the new list.
void announceMember(Notice::Type type, const CharacterData& member) {
    me().dispatchEvent(CharacterEvent::GUILD_MEMBER_CHANGE);
    notifications().addToQueue({type, member.charID, Util::verbatim(member.name)});
}

void onGuildPlayerAdded(CharacterGuildData& guild, const Message& push) {
    const Ref<CharacterData> profile = CharacterData::fromMessage(push);
    // The player's own joining is not announced here, nor their leaving in onGuildPlayerRemoved();
    // onCharacterGuildChange() queues those notices.
    if (!profile || profile->charID == me().id())
        return;
    guild.addMember(make<GuildMemberData>(push));
    announceMember(Notice::TYPE_GUILD_PLAYER_ADDED, *profile);
}

void onGuildPlayerRemoved(CharacterGuildData& guild, const Message& push) {
    // This reference keeps the member alive after its removal from the guild; the notice still
    // needs its name.
    const Ref<GuildMemberData> member = guild.getMember(push.get(wire::CHARACTER_ID));
    if (!member || member->charID == me().id())
        return;
    guild.removeMember(member->charID);
    announceMember(Notice::TYPE_GUILD_PLAYER_REMOVED, *member->characterData());
}

void onGuildPermissionsUpdate(CharacterGuildData& guild, const Message& push) {
    if (push.has(wire::GUILD_PERMISSIONS))
        guild.setPermissions(push.get(wire::GUILD_PERMISSIONS));
    // Sent even if the push brings no permissions, because onGuildRankUpdate() passes its push on
    // to here after it has set a new rank.
    me().dispatchEvent(CharacterEvent::GUILD_PERMISSIONS_CHANGE);
}

void onGuildRankUpdate(CharacterGuildData& guild, const Message& push) {
    // A missing rank would read as the leader's.
    const int charID = push.get(wire::CHARACTER_ID), rank = push.get(wire::GUILD_RANK, -1);
    if (rank < 0)
        return;
    if (const Ref<GuildMemberData> member = guild.getMember(charID))
        member->rank = rank;
    // The player's rank is kept twice, in the member entry and in the guild itself, so both must
    // be set.
    if (charID == me().id()) {
        guild.setRank(rank);
        onGuildPermissionsUpdate(guild, push);
    }
    me().dispatchEvent(CharacterEvent::GUILD_MEMBER_CHANGE);
}

// Not wrapped in inGuild(): the event and the timer update follow even without a guild or without
// perks in the push.
void onGuildPerksUpdate(const Message& push) {
    if (me().hasGuild() && push.has(wire::GUILD_PERKS))
        me().guildData()->setPerks(push.get(wire::GUILD_PERKS));
    me().dispatchEvent(CharacterEvent::GUILD_PERKS_CHANGE);
    Main::PROJECT()->doUpdateTimers();
}

void onCharacterGuildChange() {
    if (me().hasGuild()) {
        notifications().addToQueue(
            {.type = Notice::TYPE_GUILD_JOIN, .charID = me().id(), .data = me().guildData()->info.name});
    } else {
        notifications().addToQueue({Notice::TYPE_GUILD_LEAVE, me().id()});
        // The room is also found while a battle hides it. In a dungeon it is null, and the player
        // stays there.
        const Instance* room = scenes()->instance();
        if (room && room->instanceRef->type == InstanceRef::INSTANCE_TYPE_GUILD)
            doEnterInstance(InstanceBook::getFirstInstanceByType(InstanceRef::INSTANCE_TYPE_TOWN));
    }
    reopenGuildWindows();
    Main::PROJECT()->doUpdateTimers();
}

}  // namespace

GuildPushes::GuildPushes() {
    GuildDALC::on(GuildDALC::CHAT_MESSAGE, this, inGuild<onGuildChatMessage>);
    GuildDALC::on(GuildDALC::PLAYER_ADDED, this, inGuild<onGuildPlayerAdded>);
    GuildDALC::on(GuildDALC::PLAYER_REMOVED, this, inGuild<onGuildPlayerRemoved>);
    GuildDALC::on(GuildDALC::CHANGE, this, enterExistingGuild);
    GuildDALC::on(GuildDALC::UPDATE_RANK, this, inGuild<onGuildRankUpdate>);
    GuildDALC::on(GuildDALC::UPDATE_PERMISSIONS, this, inGuild<onGuildPermissionsUpdate>);
    GuildDALC::on(GuildDALC::UPDATE_PERKS, this, onGuildPerksUpdate);
    me().on(CharacterEvent::GUILD_CHANGE, this, onCharacterGuildChange);
}
