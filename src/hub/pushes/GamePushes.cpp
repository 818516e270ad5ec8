/*
 * Handles the server's own notices, other players' profiles and presence, and the daily quests. A
 * new profile is written to each entry that the character holds for that player, as a friend and
 * as a guild member. New quests are compared with the held ones before they replace them, since
 * the difference decides which notices appear.
 */
#include "dalcs/GameDALC.h"
#include "hub/pushes/Pushes.h"
#include "model/character/Character.h"
#include "model/character/CharacterGuildData.h"
#include "model/daily/DailyQuests.h"
#include "model/utility/Markup.h"
#include "server/CharacterConstants.h"
#include "ui/notification/GameNotification.h"

namespace {

void onNotification(const Message& push) {
    notifications().addToQueue({push.get(wire::NOTIFICATION_TYPE), push.get(wire::CHARACTER_ID),
                                Util::verbatim(push.get(wire::CHARACTER_NAME)), push.get(wire::NOTIFICATION_DATA)});
}

void onPlayerUpdate(const Message& push) {
    const Ref<CharacterData> profile = CharacterData::fromMessage(push);
    if (!profile)
        return;
    if (const Ref<UserData> contact = me().friends.get(profile->charID))
        contact->setCharacterData(profile);
    // Tried even if the player is also a friend, since the two entries are separate. The guild is
    // asked for its members only after hasGuild() has confirmed that there is one.
    if (const Ref<GuildMemberData> member = me().hasGuild() ? me().guildData()->getMember(profile->charID) : nullptr) {
        member->setCharacterData(profile);
        me().dispatchEvent(CharacterEvent::GUILD_MEMBER_CHANGE);
    }
}

void onPlayerLogin(const Message& push) {
    const Ref<UserData> contact = me().getContact(push.get(wire::CHARACTER_ID));
    if (!contact)
        return;
    // Must be read before the flag is set: it tells a real arrival from a repeated push, which
    // queues no notice.
    const bool wasOnline = contact->online();
    me().setPlayerOnline(contact->charID, true);
    if (!wasOnline)
        notifications().addToQueue(
            {Notice::TYPE_PLAYER_LOGIN, contact->charID, Util::verbatim(contact->characterData()->name)});
}

void onPlayerLogout(const Message& push) {
    me().setPlayerOnline(push.get(wire::CHARACTER_ID), false);
}

void onPlayersOnline(const Message& push) {
    for (int charID : push.get(wire::CHARACTER_IDS))
        me().setPlayerOnline(charID, true);
}

void onDailyQuestsUpdate(const Message& push) {
    if (!push.has(wire::DAILY_QUESTS))
        return;
    DailyQuests& held = mine<DailyQuests>();
    DailyQuests::List quests = DailyQuests::listFromMessage(push);
    bool anyNew = false;
    for (const DailyQuestData& quest : quests) {
        // Looks in the old list, which stays in place until setQuests() at the end.
        const DailyQuestData* before = held.getQuestDataFromID(quest.id());
        anyNew |= !before;
        // Only the step from open to completed is announced. A quest that was completed before
        // stays silent, and one that arrives completed counts just as new.
        if (before && !before->completed && quest.completed)
            notifications().addToQueue({Notice::TYPE_DAILY_QUEST_COMPLETE, me().id(), quest.coloredName()});
    }
    if (anyNew)
        notifications().addToQueue({Notice::TYPE_DAILY_QUEST_NEW, me().id()});
    // Worked out before the list is moved away. Quests completed earlier count too: with three
    // known quests, one of them completed, `anyNew` is false but `updated` is true.
    const bool updated = anyNew || std::ranges::any_of(quests, &DailyQuestData::completed);
    held.setQuests(std::move(quests), updated);
}

}  // namespace

GamePushes::GamePushes() {
    GameDALC::on(GameDALC::NOTIFICATION, this, onNotification);
    GameDALC::on(GameDALC::PLAYER_UPDATE, this, onPlayerUpdate);
    GameDALC::on(GameDALC::PLAYER_LOGIN, this, onPlayerLogin);
    GameDALC::on(GameDALC::PLAYER_LOGOUT, this, onPlayerLogout);
    GameDALC::on(GameDALC::PLAYERS_ONLINE, this, onPlayersOnline);
    GameDALC::on(GameDALC::DAILY_QUESTS_UPDATE, this, onDailyQuestsUpdate);
}
