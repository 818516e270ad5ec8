// The guild's tab of members, with invitations, contributions and the mutiny against an absent leader.
#pragma once

#include "model/character/CharacterGuildData.h"
#include "ui/game/GameSprite.h"

class GuildMembersPanel : public GameSprite {
public:
    explicit GuildMembersPanel(const Ref<CharacterGuildData>& guild);

private:
    void showMembers();
    void updateInviteButton();
    void showContributions(const Message& reply);
    void confirmMutiny(const Ref<GuildMemberData>& leader);

    const Ref<CharacterGuildData> _guild;
    ListView& list;
};
