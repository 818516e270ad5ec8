#include "model/admin/AdminCharacterData.h"

#include "server/CharacterConstants.h"
#include "server/GuildConstants.h"
#include "server/UserConstants.h"

AdminCharacterData::AdminCharacterData(const Message& record)
    : id(record.get(wire::CHARACTER_ID)),
      name(record.get(wire::CHARACTER_NAME)),
      platform(record.get(wire::CHARACTER_PLATFORM)),
      ipAddress(record.get(wire::USER_IP_ADDRESS)),
      system(record.get(wire::USER_SYSTEM)),
      language(record.get(wire::USER_LANGUAGE)),
      level(record.get(wire::CHARACTER_LEVEL)),
      exp(record.get(wire::CHARACTER_EXP)),
      gold(record.get(wire::CHARACTER_GOLD)),
      credits(record.get(wire::CHARACTER_CREDITS)),
      creditsPurchased(record.get(wire::CHARACTER_CREDITS_PURCHASED)),
      creditsSpent(record.get(wire::CHARACTER_CREDITS_SPENT)),
      dollarsSpent(record.get(wire::CHARACTER_DOLLARS_SPENT)),
      points(record.get(wire::CHARACTER_POINTS)),
      energy(record.get(wire::CHARACTER_ENERGY)),
      tickets(record.get(wire::CHARACTER_TICKETS)),
      shards(record.get(wire::CHARACTER_SHARDS)),
      tokens(record.get(wire::CHARACTER_TOKENS)),
      badges(record.get(wire::CHARACTER_BADGES)),
      banned(record.get(wire::CHARACTER_BANNED)),
      enchants(make<Enchants>(record)),
      mounts(make<Mounts>(record)),
      familiarStable(make<FamiliarStable>(record)),
      guildInfo(record.has(wire::GUILD_ID) ? std::optional(CharacterGuildInfo(record)) : std::nullopt),
      platforms(CharacterPlatformData::listFromMessage(record)),
      createDate(record.get(wire::CHARACTER_CREATE_DATE)),
      loginDate(record.get(wire::CHARACTER_LOGIN_DATE)) {}
