// The base of the rows that stand for a guild which the player could join.
#pragma once

#include "model/guild/GuildInfo.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "ui/game/GameSpriteContainer.h"

class GuildInfoTile : public GameSpriteContainer {
public:
    static constexpr double HEIGHT = 54;

protected:
    // The layout includes guild/GuildInfoRow.
    GuildInfoTile(const std::string& layout, const GuildInfo& guild) : GameSpriteContainer(layout) {
        showText("nameTxt", Util::parseName(guild.name, guild.initials));
        showText("membersTxt", Util::numberFormat(guild.members));
        showText("levelTxt", Util::numberFormat(guild.level));
    }
};
