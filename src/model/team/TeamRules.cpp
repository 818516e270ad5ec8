/*
 * Reads team rules from an XML row or a message, writes them to a message and compares them. Six
 * values are sent, and the same six decide whether rules match. The familiar settings come from a
 * row alone, so rules read from a message can match the row's rules and still have no added
 * familiars and a multiplier of 1.
 */
#include "model/team/TeamRules.h"

#include <algorithm>
#include <tuple>

#include "model/familiar/FamiliarBook.h"
#include "model/rarity/RarityBook.h"
#include "server/ServerConstants.h"

using namespace ServerConstants;

namespace {

// The tuple holds references, so it must not outlive the rules. A field added here must also go
// into both message functions, or sent rules would no longer match their row.
auto compared(const TeamRules& rules) {
    return std::tie(rules.slots, rules.size, rules.allowFamiliars, rules.allowFriends, rules.allowGuildmates,
                    rules.statBalance);
}

}  // namespace

// The size falls back to slots, so a row with only 5 slots has the size 5. This relies on slots
// being declared before size, since members are initialised in the order of their declaration.
TeamRules::TeamRules(const XMLReader& row)
    : slots(row["slots"].integer(1)),
      size(row["size"].integer(slots)),
      allowFamiliars(row["allowFamiliars"].flagWord(true)),
      allowFriends(row["allowFriends"].flagWord(true)),
      allowGuildmates(row["allowGuildmates"].flagWord(true)),
      statBalance(row["statBalance"].flagWord(false)),
      familiarMult(row["familiarMult"].real(1)),
      familiarRarities(RarityBook::lookupLinks(row["familiarRarities"].texts())),
      familiarsAdded(row["familiarsAdded"].integers()) {
    // Ids without a familiar in the book are dropped, so hasFamiliarAdded is false for them.
    std::erase_if(familiarsAdded, [](int id) { return !FamiliarBook::lookup(id); });
}

TeamRules::TeamRules(const Message& message)
    : slots(message.get(TEAM_SLOTS)),
      size(message.get(TEAM_SIZE)),
      allowFamiliars(message.get(TEAM_ALLOW_FAMILIARS)),
      allowFriends(message.get(TEAM_ALLOW_FRIENDS)),
      allowGuildmates(message.get(TEAM_ALLOW_GUILDMATES)),
      statBalance(message.get(TEAM_STAT_BALANCE)) {}

void TeamRules::toMessage(Message& message) const {
    message.put(TEAM_SLOTS, slots)
        .put(TEAM_SIZE, size)
        .put(TEAM_ALLOW_FAMILIARS, allowFamiliars)
        .put(TEAM_ALLOW_FRIENDS, allowFriends)
        .put(TEAM_ALLOW_GUILDMATES, allowGuildmates)
        .put(TEAM_STAT_BALANCE, statBalance);
}

bool TeamRules::matches(const TeamRules& other) const {
    return compared(*this) == compared(other);
}

bool TeamRules::hasFamiliarAdded(int familiarID) const {
    return std::ranges::count(familiarsAdded, familiarID) > 0;
}

double TeamRules::getFamiliarMult(const ItemRef& familiar) const {
    // An empty list favours all rarities. With a multiplier of 1.5 and one rarity named, a
    // familiar of that rarity gets 1.5 and another gets 1.
    const bool favoured = familiarRarities.empty() || std::ranges::count(familiarRarities, familiar.rarityRef()) > 0;
    return favoured ? familiarMult : 1;
}
