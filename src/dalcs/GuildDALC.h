// Guilds: founding and leaving, invitations and applications, ranks, the hall, perks and chat.
#pragma once

#include "dalcs/BaseDALC.h"
#include "server/ChatConstants.h"
#include "server/GuildConstants.h"

// Builds the requests of GUILD_DALC, from founding a guild to furnishing its hall. Invitations and
// applications mirror each other: whoever answers an invitation names the guild, and whoever
// answers an application names the character. Leaving, disbanding and mutiny carry no id, so the
// message itself does not say which guild is meant.
class GuildDALC : public BaseDALC<GUILD_DALC, GuildCommand> {
public:
    using enum GuildCommand;

    // With the price that the player was shown.
    static constexpr auto doCreate =
        request(CREATE, wire::GUILD_NAME, wire::GUILD_INITIALS, wire::CURRENCY_ID, wire::CURRENCY_COST);
    static constexpr auto doLeave = request(LEAVE);
    static constexpr auto doDisband = request(DISBAND);
    static constexpr auto doLoadData = request(LOAD_DATA);
    static constexpr auto doLoadShop = request(LOAD_SHOP);
    static constexpr auto doContribution = request(CONTRIBUTION);
    static constexpr auto doMutiny = request(MUTINY);
    // All guilds unless a name is given.
    static Ref<Request> doList(const std::string& name = {}) { return request(LIST, wire::GUILD_NAME)(name); }

    static constexpr auto doChatLoad = request(CHAT_LOAD);
    // ChatDALC has a CHAT_MESSAGE command of its own; the family id that is put into each message
    // keeps the two apart.
    static constexpr auto doChatMessage = request(CHAT_MESSAGE, wire::CHAT_MESSAGE);
    static constexpr auto doSaveMessage = request(SAVE_MESSAGE, wire::GUILD_MESSAGE);

    // Both ways to invite use INVITE_SEND and differ only in the key. A reply goes by its command,
    // so it is matched against the pending requests of both.
    static constexpr auto doInviteSendByID = request(INVITE_SEND, wire::CHARACTER_ID);
    static constexpr auto doInviteSendByName = request(INVITE_SEND, wire::CHARACTER_NAME);
    static constexpr auto doInviteAccept = request(INVITE_ACCEPT, wire::GUILD_ID);
    static constexpr auto doInviteDecline = request(INVITE_DECLINE, wire::GUILD_ID);
    static constexpr auto doInviteDeclineAll = request(INVITE_DECLINE_ALL);
    static constexpr auto doInvitesLoad = request(INVITES_LOAD);
    static constexpr auto doApplicationSend = request(APPLICATION_SEND, wire::GUILD_ID);
    // Takes the id of the applicant, whereas doApplicationSend takes that of the guild.
    static constexpr auto doApplicationAccept = request(APPLICATION_ACCEPT, wire::CHARACTER_ID);
    static constexpr auto doApplicationDecline = request(APPLICATION_DECLINE, wire::CHARACTER_ID);
    static constexpr auto doApplicationDeclineAll = request(APPLICATION_DECLINE_ALL);
    static constexpr auto doApplicationsLoad = request(APPLICATIONS_LOAD);

    static constexpr auto doKick = request(KICK, wire::CHARACTER_ID);
    // Promoting and demoting send only the member's id. The new rank is not part of the request,
    // so a caller cannot choose it here.
    static constexpr auto doPromote = request(PROMOTE, wire::CHARACTER_ID);
    static constexpr auto doDemote = request(DEMOTE, wire::CHARACTER_ID);
    static constexpr auto doGetPermissions = request(GET_PERMISSIONS);
    // One record for each rank, the leader's first.
    static constexpr auto doSavePermissions = request(SAVE_PERMISSIONS, wire::GUILD_PERMISSIONS.as<Messages>());

    static constexpr auto doUpdateHallCosmetics = request(UPDATE_HALL_COSMETICS, wire::GUILD_HALL_COSMETICS);
    // The type is the item's place in the hall; item 0 clears the place.
    static constexpr auto doUpdateHallItemType = request(UPDATE_HALL_ITEM_TYPE, wire::ITEM_ID, wire::ITEM_TYPE);
    // Sends neither a level nor a price, unlike doCreate, which includes the cost.
    static constexpr auto doPerkUpgrade = request(PERK_UPGRADE, wire::GUILD_PERK_ID);
};
