/*
 * Takes the guild's id, name and initials from a record that may also describe a character.
 */
#include "model/character/CharacterGuildInfo.h"

#include "server/GuildConstants.h"

CharacterGuildInfo::CharacterGuildInfo(const Message& record)
    : id(record.get(ServerConstants::GUILD_ID)),
      name(record.get(ServerConstants::GUILD_NAME)),
      initials(record.get(ServerConstants::GUILD_INITIALS)) {}
