// The state of a new character, and the record sent at every login.
#include "localworld/Dates.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Guild.h"
#include "server/CharacterConstants.h"
#include "server/FishingConstants.h"
#include "server/GvEConstants.h"
#include "server/GvGConstants.h"
#include "server/PvPConstants.h"
#include "server/RunConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

constexpr int DAY = 24 * 3600;
constexpr int TUTORIAL_STEPS = 60;
constexpr int DAGGER = 1, TUNIC = 51;
// Lets the player choose a name and looks.
constexpr int NEW_LOOK = 10;
constexpr int EQUIPMENT_SLOTS = 8, RUNE_SLOT_COUNT = 7, ENCHANT_SLOT_COUNT = 6;

Messages profiles(const GameServer& server, const std::set<int>& ids) {
    Messages profiles;
    for (int id : ids)
        if (const Player* player = server.find(id))
            profiles.push_back(player->profile());
    return profiles;
}

Messages names(const GameServer& server, const std::set<int>& ids) {
    Messages names;
    for (int id : ids)
        if (const Player* player = server.find(id))
            names.push_back(Message().put(CHARACTER_ID, id).put(CHARACTER_NAME, player->name()));
    return names;
}

}  // namespace

Message startRecord(int id) {
    return Message()
        .put(CHARACTER_ID, id)
        .put(CHARACTER_NAME, "")
        .put(CHARACTER_GENDER, "M")
        .put(CHARACTER_HAIR, 1)
        .put(CHARACTER_HAIR_COLOR, 0)
        .put(CHARACTER_SKIN_COLOR, 0)
        .put(CHARACTER_LEVEL, 1)
        .put(CHARACTER_EXP, 0)
        .put(CHARACTER_GOLD, 1000)
        .put(CHARACTER_CREDITS, 100)
        .put(CHARACTER_POINTS, 0)
        .put(CHARACTER_POWER, 0)
        .put(CHARACTER_STAMINA, 0)
        .put(CHARACTER_AGILITY, 0)
        .put(CHARACTER_ZONE_ID, 1)
        .put(CHARACTER_ZONE_COMPLETED, 0)
        .put(CHARACTER_DAILY_ID, 0)
        .put(CHARACTER_DAILY_DATE, dateFromNow(-DAY))
        .put(CHARACTER_DAILY_FISHING_DATE, dateFromNow(-DAY))
        .put(CHARACTER_SHOP_ROTATION_ID, 0)
        .put(CHARACTER_SHOP_ROTATION_MILLISECONDS, -3600'000)
        .put(CHARACTER_AD_MILLISECONDS, -60'000)
        .put(CHARACTER_AD_ITEM, toMessage({CREDITS, CURRENCY, 5}))
        .put(CHARACTER_ADMIN, false)
        .put(CHARACTER_MODERATOR, false)
        .put(CHARACTER_AUTO_PILOT, false)
        .put(CHARACTER_CHAT_ENABLED, true)
        .put(CHARACTER_CHAT_CHANNEL, 1)
        .put(CHARACTER_FRIEND_REQUESTS_ENABLED, true)
        .put(CHARACTER_DUEL_REQUESTS_ENABLED, true)
        .put(CHARACTER_SHOW_HELM, true)
        .put(CHARACTER_SHOW_MOUNT, true)
        .put(CHARACTER_UPDATE_MILLISECONDS, 60'000)
        .put(CHARACTER_EQUIPMENT, {DAGGER, 0, 0, TUNIC, 0, 0, 0, 0})
        .put(CHARACTER_COSMETICS, std::vector<int>(EQUIPMENT_SLOTS))
        .put(RUNE_SLOTS, std::vector<int>(RUNE_SLOT_COUNT))
        .put(ENCHANTS, Message().put(ENCHANT_SLOTS, std::vector<std::int64_t>(ENCHANT_SLOT_COUNT)))
        .put(MOUNTS, Message().put(MOUNT_EQUIPPED, -1).put(MOUNT_COSMETIC, 0))
        .put(CHARACTER_TUTORIAL, std::vector<bool>(TUTORIAL_STEPS))
        .put(CHARACTER_INVENTORY,
             {toMessage({DAGGER, EQUIPMENT}), toMessage({TUNIC, EQUIPMENT}), toMessage({NEW_LOOK, SERVICE})})
        .put(CHARACTER_ZONES, {})
        .put(CHARACTER_TEAMS, {})
        .put(DAILY_QUESTS, {})
        .put(FAMILIARS, {})
        .put(CHARACTER_PLATFORMS, {})
        .put(CHARACTER_CONSUMABLE_MODIFIERS, {})
        .put(PVP_EVENT_LOOT_ID, -1)
        .put(RIFT_EVENT_LOOT_ID, -1)
        .put(GAUNTLET_EVENT_LOOT_ID, -1)
        .put(GVG_EVENT_LOOT_ID, -1)
        .put(INVASION_EVENT_LOOT_ID, -1)
        .put(FISHING_EVENT_LOOT_ID, -1)
        .put(GVE_EVENT_LOOT_ID, -1)
        .put(MONTHCARDS, {});
}

Message GameServer::loginRecord(Player& player) {
    if (beforeLogin)
        beforeLogin(player);
    player.timers();
    player.dropStrangers();
    Message record = player.values;
    if (player.guild)
        record.add(player.guild->membership(*this, player));
    record.put(CHARACTER_FRIENDS, profiles(*this, player.friends))
        .put(CHARACTER_REQUESTS, profiles(*this, player.requests))
        .put(CHARACTER_CHAT_IGNORES, names(*this, player.ignored));
    Feature::run(&Feature::Hooks::login, *this, player, record);
    return record;
}

}  // namespace world
