// One member of the guild, to promote, demote or kick. Nothing changes here before the server's push.
#pragma once

#include "model/character/CharacterGuildData.h"
#include "ui/game/GameSpriteWindow.h"

class GuildMemberWindow : public GameSpriteWindow {
public:
    GuildMemberWindow(const Ref<CharacterGuildData>& guild, const Ref<GuildMemberData>& member);

private:
    std::string memberName() const;
    void showRank();
    // Asks whether to move the member to the next rank above or below.
    void confirmRank(int rank);
    void kick();

    const Ref<CharacterGuildData> _guild;
    const Ref<GuildMemberData> _member;
};
