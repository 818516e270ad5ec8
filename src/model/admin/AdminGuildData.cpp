#include "model/admin/AdminGuildData.h"

#include "model/game/GameModifierTypes.h"
#include "model/utility/Saturated.h"
#include "model/variable/VariableBook.h"
#include "server/CharacterConstants.h"
#include "server/GuildConstants.h"

AdminGuildData::AdminGuildData(const Message& record)
    : CharacterGuildInfo(record),
      level(record.get(wire::GUILD_LEVEL)),
      exp(record.get(wire::GUILD_EXP)),
      points(record.get(wire::GUILD_POINTS)),
      createDate(record.get(wire::CHARACTER_CREATE_DATE)),
      loginDate(record.get(wire::CHARACTER_LOGIN_DATE)) {
    const Ref<CharacterGuildData> guild = make<CharacterGuildData>(record);
    perkModifiers = guild->getPerkModifiers();
    members = guild->members();
    std::ranges::stable_sort(members, {}, [](const Ref<GuildMemberData>& member) {
        return std::pair(member->rank, member->characterData()->loginMilliseconds());
    });
}

int AdminGuildData::getMemberLimit() const {
    const double more = GameModifier::getTypeTotal(perkModifiers, GameModifier::TYPE_GUILD_MEMBERS);
    return Util::saturated(VariableBook::guildMemberLimit() + roundHalfUp(more));
}
