#include "model/team/TeamRules.h"

#include <tuple>

#include "server/ServerConstants.h"

using namespace ServerConstants;

namespace {

auto compared(const TeamRules& rules) {
    return std::tie(rules.slots, rules.size, rules.allowFamiliars, rules.allowFriends, rules.allowGuildmates,
                    rules.statBalance);
}

}  // namespace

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
