/*
 * Works out the level curve, rank names and permission checks that depend only on the arguments.
 */
#include "model/guild/Guild.h"

#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/rarity/RarityBook.h"

double Guild::getLevelExp(int level) {
    constexpr int LEVEL_MULTIPLIER = 50;
    return LEVEL_MULTIPLIER * Character::getLevelExp(level);
}

std::string Guild::getRankName(int rank) {
    return numberedText(lang::GUILD_RANK_PREFIX, rank, lang::GUILD_RANK_SUFFIX_NAME);
}

std::string Guild::getRankColoredName(int rank) {
    // Ranks count down while rarity ids count up: the leader, 0, takes id 3 and a recruit, 3,
    // takes id 0. A negative rank would ask for an id above 3, so it stays uncoloured.
    const Ref<RarityRef> rarity = rank >= 0 ? RarityBook::lookupID(RANKS - rank - 1) : nullptr;
    return rarity ? rarity->convertString(getRankName(rank)) : getRankName(rank);
}

bool Guild::hasPermission(int action, const std::vector<bool>& permissions) {
    return action >= 0 && action < int(permissions.size()) && permissions[action];
}
