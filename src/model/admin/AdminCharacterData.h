// A player's account, as the administrators' search returns it.
#pragma once

#include "model/admin/AccountHistory.h"
#include "model/character/CharacterGuildInfo.h"
#include "model/enchant/Enchants.h"
#include "model/familiar/FamiliarStable.h"
#include "model/mount/Mounts.h"

struct AdminCharacterData {
    explicit AdminCharacterData(const Message& record);

    int id;
    std::string name;
    int platform;
    // What the player's client has reported at its login.
    std::string ipAddress, system, language;
    int level;
    std::int64_t exp;
    int gold, credits, creditsPurchased, creditsSpent, dollarsSpent;
    int points, energy, tickets, shards, tokens, badges;
    bool banned;
    Ref<Enchants> enchants;
    Ref<Mounts> mounts;
    Ref<FamiliarStable> familiarStable;
    std::optional<CharacterGuildInfo> guildInfo;
    std::vector<CharacterPlatformData> platforms;
    RecordDate createDate, loginDate;
};
