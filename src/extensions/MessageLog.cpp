#include "extensions/MessageLog.h"

#include <array>

#include "events/dalcs/DALCEvent.h"
#include "runtime/net/MessageText.h"
#include "server/AdminConstants.h"
#include "server/BattleConstants.h"
#include "server/BrawlConstants.h"
#include "server/CharacterConstants.h"
#include "server/ChatConstants.h"
#include "server/DungeonAction.h"
#include "server/Family.h"
#include "server/FishingConstants.h"
#include "server/FriendConstants.h"
#include "server/GameConstants.h"
#include "server/GuildConstants.h"
#include "server/GvEConstants.h"
#include "server/GvGConstants.h"
#include "server/InstanceAction.h"
#include "server/LeaderboardConstants.h"
#include "server/MerchantConstants.h"
#include "server/PvPConstants.h"
#include "server/RunConstants.h"
#include "server/ServerNames.h"
#include "server/UserConstants.h"

namespace {

// The name of an enumerator, as the compiler writes it in the signature of this function.
template <auto VALUE>
constexpr auto nameOf() {
    const std::string_view signature = __PRETTY_FUNCTION__;
    const std::size_t begin = signature.find("VALUE = ") + 8;
    return signature.substr(begin, signature.find_first_of(";]", begin) - begin);
}

template <class Names>
std::string_view find(std::size_t number) {
    static constexpr auto ALL = []<int... NUMBERS>(std::integer_sequence<int, NUMBERS...>) {
        return std::array{nameOf<Names(NUMBERS)>()...};
    }
    (std::make_integer_sequence<int, DALCEvent::COMMAND_LIMIT>());
    return number < ALL.size() ? ALL[number] : "?";
}

constexpr std::string_view (*FAMILIES[])(std::size_t) = {
    find<GameCommand>,   find<CharacterCommand>,   find<AdminCommand>,    find<FriendCommand>, find<UserCommand>,
    find<PvPCommand>,    find<LeaderboardCommand>, find<MerchantCommand>, find<ChatCommand>,   find<GuildCommand>,
    find<BattleCommand>, find<RunCommand>,         find<RunCommand>,      find<GvGCommand>,    find<RunCommand>,
    find<BrawlCommand>,  find<FishingCommand>,     find<GvECommand>};
static_assert(std::size(FAMILIES) == FAMILY_COUNT);

template <class... Numbers>
void copy(const Message::Field& field, Message& numbers) {
    ((field.as<Numbers>() && (numbers.put(MessageKey<Numbers>(field.code), *field.as<Numbers>()), true)) || ...);
}

}  // namespace

std::string describe(const std::string& extension, const Message& message) {
    const auto action = std::size_t(message.get(ServerConstants::ACTION_TYPE, -1));
    const auto family = std::size_t(message.get(ServerConstants::DALC_ID, -1));
    const std::string_view name = extension == ServerExtensions::DUNGEON_EXTENSION    ? find<DungeonAction>(action)
                                  : extension == ServerExtensions::INSTANCE_EXTENSION ? find<InstanceAction>(action)
                                  : family < std::size(FAMILIES)                      ? FAMILIES[family](action)
                                                                                      : "?";
    Message numbers;
    for (const Message::Field& field : message.fields())
        copy<std::int32_t, std::int64_t, bool, float, std::vector<std::int32_t>>(field, numbers);
    return std::string(name) + " " + toText(numbers);
}
