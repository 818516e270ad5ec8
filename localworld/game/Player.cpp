#include "localworld/game/Player.h"

#include <algorithm>
#include <climits>
#include <cmath>
#include <map>

#include "localworld/Dates.h"
#include "localworld/game/Bonuses.h"
#include "localworld/game/Fight.h"
#include "localworld/game/Guild.h"
#include "localworld/game/GuildGrowth.h"
#include "localworld/game/Request.h"
#include "localworld/game/Room.h"
#include "localworld/game/Rules.h"
#include "server/CharacterConstants.h"
#include "server/ChatConstants.h"
#include "server/GameConstants.h"
#include "server/GuildConstants.h"
#include "server/UserConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// The key of a currency, and the error code for lacking it.
struct Purse {
    int currency;
    IntKey key;
    int error;
};
constexpr Purse PURSES[] = {{GOLD, CHARACTER_GOLD, ErrorCode::NOT_ENOUGH_GOLD},
                            {CREDITS, CHARACTER_CREDITS, ErrorCode::NOT_ENOUGH_CREDITS},
                            {ENERGY, CHARACTER_ENERGY, ErrorCode::NOT_ENOUGH_ENERGY},
                            {TICKETS, CHARACTER_TICKETS, ErrorCode::NOT_ENOUGH_TICKETS},
                            {POINTS, CHARACTER_POINTS, ErrorCode::INVALID_COST},
                            {SHARDS, CHARACTER_SHARDS, ErrorCode::NOT_ENOUGH_SHARDS},
                            {TOKENS, CHARACTER_TOKENS, ErrorCode::NOT_ENOUGH_TOKENS},
                            {BADGES, CHARACTER_BADGES, ErrorCode::NOT_ENOUGH_BADGES}};

const Purse* purseOf(const Item& item) {
    const auto purse = std::ranges::find(PURSES, item.id, &Purse::currency);
    return item.type == CURRENCY && purse != std::end(PURSES) ? purse : nullptr;
}

struct Timer {
    int currency;
    IntKey value;
    LongKey milliseconds;
    const char *max, *gain, *cooldown, *bonus;
};
constexpr Timer TIMERS[] = {
    {ENERGY, CHARACTER_ENERGY, CHARACTER_ENERGY_MILLISECONDS, "energyMax", "energyGain", "energyCooldown", "energymax"},
    {TICKETS, CHARACTER_TICKETS, CHARACTER_TICKETS_MILLISECONDS, "ticketsMax", "ticketsGain", "ticketsCooldown",
     "ticketmax"},
    {SHARDS, CHARACTER_SHARDS, CHARACTER_SHARDS_MILLISECONDS, "shardsMax", "shardsGain", "shardsCooldown", "shardmax"},
    {TOKENS, CHARACTER_TOKENS, CHARACTER_TOKENS_MILLISECONDS, "tokensMax", "tokensGain", "tokensCooldown", "tokenmax"},
    {BADGES, CHARACTER_BADGES, CHARACTER_BADGES_MILLISECONDS, "badgesMax", "badgesGain", "badgesCooldown", "badgemax"}};

int limited(std::int64_t number) {
    return int(std::clamp<std::int64_t>(number, 0, INT_MAX));
}

}  // namespace

Player::Player(int id, const Rules& rules) : values(startRecord(id)), _rules(rules), _timersRead(nowMilliseconds()) {
    lastSeen = nowMilliseconds();
    for (const Timer& timer : TIMERS)
        put(timer.value, rules.variable(timer.max));
}

Player::~Player() = default;

// All contacts are told of each change in the profile, so nothing in it may change by itself, as a clock or a refill
// does. Only the time since the last login may: Contacts.cpp does not count it as a change.
Message Player::profile() const {
    Message profile;
    copyValues(values, profile, CHARACTER_ID, CHARACTER_NAME, CHARACTER_GENDER, CHARACTER_HAIR, CHARACTER_HAIR_COLOR,
               CHARACTER_SKIN_COLOR, CHARACTER_LEVEL, CHARACTER_POWER, CHARACTER_STAMINA, CHARACTER_AGILITY,
               CHARACTER_ZONE_COMPLETED, CHARACTER_SHOW_HELM, CHARACTER_SHOW_MOUNT, CHARACTER_EQUIPMENT,
               CHARACTER_COSMETICS, RUNE_SLOTS, RUNE_SLOTS_MEMORY, ENCHANTS, MOUNTS);
    if (guild)
        copyValues(guild->values, profile, GUILD_ID, GUILD_NAME, GUILD_INITIALS);
    return profile.put(USER_ONLINE, online())
        .put(CHARACTER_LOGIN_MILLISECONDS, online() ? 0 : nowMilliseconds() - lastSeen);
}

Message Player::says(const std::string& text) const {
    Message line = idOf(*this);
    copyValues(values, line, CHARACTER_NAME, CHARACTER_ADMIN, CHARACTER_MODERATOR);
    if (guild)
        copyValues(guild->values, line, GUILD_INITIALS);
    return line.put(CHAT_MESSAGE, text);
}

int Player::quantity(const Item& item) const {
    if (const Purse* purse = purseOf(item))
        return get(purse->key);
    if (item.is({HONOR, CURRENCY}))
        return state<Honor>().amount;
    for (const Message& stack : get(CHARACTER_INVENTORY))
        if (Item(stack).is(item))
            return stack.get(ITEM_QTY);
    return 0;
}

// The client works out a new level from the experience, but not the points that come with it.
Items Player::give(const Items& items) {
    const int level = get(CHARACTER_LEVEL);
    for (const Item& item : items)
        change(item, item.quantity);
    Items told = items;
    if (const int levels = get(CHARACTER_LEVEL) - level; levels > 0)
        told.emplace_back(POINTS, CURRENCY, levels * _rules.variable("characterPointIncrease"));
    return told;
}

void Player::take(const Items& items) {
    // By id and type, since several stacks may name the same item.
    std::map<std::pair<int, int>, std::int64_t> wanted;
    for (const Item& item : items) {
        if (item.quantity < 0)
            throw Refusal{ErrorCode::INVALID_QTY};
        std::int64_t& total = wanted[{item.id, item.type}];
        total += item.quantity;
        if (quantity(item) < total) {
            const Purse* purse = purseOf(item);
            throw Refusal{purse ? purse->error : ErrorCode::DONT_OWN_ITEM};
        }
    }
    for (const Item& item : items)
        change(item, -std::int64_t(item.quantity));
}

void Player::change(const Item& item, std::int64_t by) {
    if (const Purse* purse = purseOf(item)) {
        put(purse->key, limited(get(purse->key) + by));
        return;
    }
    if (item.type == CURRENCY && item.id == EXPERIENCE)
        return learn(by);
    if (item.is({HONOR, CURRENCY})) {
        state<Honor>().amount = limited(state<Honor>().amount + by);
        return;
    }
    Messages stacks = get(CHARACTER_INVENTORY);
    auto stack = std::ranges::find_if(stacks, [&](const Message& owned) { return Item(owned).is(item); });
    if (stack == stacks.end())
        stack = stacks.insert(stack, toMessage({item.id, item.type, 0}));
    stack->put(ITEM_QTY, limited(stack->get(ITEM_QTY) + by));
    put(CHARACTER_INVENTORY, std::move(stacks));
}

std::int64_t Player::experienceOf(int level) {
    return level > 1 ? (std::int64_t(level) * level * (15 + level) * 32 + 50) / 100 * 10 : 0;
}

// Each level brings points to spend.
void Player::learn(std::int64_t experience) {
    put(CHARACTER_EXP, get(CHARACTER_EXP) + experience);
    while (get(CHARACTER_EXP) >= experienceOf(get(CHARACTER_LEVEL) + 1))
        put(CHARACTER_LEVEL, get(CHARACTER_LEVEL) + 1)
            .put(CHARACTER_POINTS, get(CHARACTER_POINTS) + _rules.variable("characterPointIncrease"));
}

void Player::keepTeam(TeamType type, pugi::xml_node row, const Messages& teammates) {
    const int slots = row.attribute("slots").as_int(1);
    keepTeam(Message()
                 .put(TEAM_TYPE, type)
                 .put(TEAM_SLOTS, slots)
                 .put(TEAM_SIZE, row.attribute("size").as_int(slots))
                 .put(TEAM_ALLOW_FAMILIARS, row.attribute("allowFamiliars").as_bool(true))
                 .put(TEAM_ALLOW_FRIENDS, row.attribute("allowFriends").as_bool(true))
                 .put(TEAM_ALLOW_GUILDMATES, row.attribute("allowGuildmates").as_bool(true))
                 .put(TEAM_STAT_BALANCE, row.attribute("statBalance").as_bool())
                 .put(TEAMMATES, teammates));
}

void Player::keepTeam(const Message& team) {
    Messages teams = get(CHARACTER_TEAMS);
    std::erase_if(teams, [&](const Message& other) {
        const auto same = [&](auto... keys) { return ((other.get(keys) == team.get(keys)) && ...); };
        return same(TEAM_TYPE, TEAM_SLOTS, TEAM_SIZE, TEAM_ALLOW_FAMILIARS, TEAM_ALLOW_FRIENDS, TEAM_ALLOW_GUILDMATES,
                    TEAM_STAT_BALANCE);
    });
    teams.push_back(team);
    put(CHARACTER_TEAMS, std::move(teams));
}

void Player::dropStrangers() {
    Messages teams = get(CHARACTER_TEAMS);
    for (Message& team : teams) {
        Messages teammates = team.get(TEAMMATES);
        std::erase_if(teammates, [&](const Message& mate) {
            const int other = mate.get(TEAMMATE_ID);
            return mate.get(TEAMMATE_TYPE) == TEAMMATE_PLAYER && other != id() && !friends.contains(other) &&
                   !(guild && guild->ranks.contains(other));
        });
        team.put(TEAMMATES, std::move(teammates));
    }
    put(CHARACTER_TEAMS, std::move(teams));
}

void Player::completeNode(int zone, int node, int difficulty) {
    Messages zones = get(CHARACTER_ZONES);
    auto entry = std::ranges::find_if(zones, [&](const Message& other) {
        return other.get(ZONE_ID) == zone && other.get(ZONE_DIFFICULTY) == difficulty;
    });
    if (entry == zones.end())
        entry = zones.insert(entry, Message().put(ZONE_ID, zone).put(ZONE_DIFFICULTY, difficulty));
    std::vector<int> completes = entry->get(ZONE_NODE_COMPLETES);
    completes.resize(std::max<std::size_t>(completes.size(), node + 1));
    completes[node]++;
    entry->put(ZONE_NODE_COMPLETES, std::move(completes));
    put(CHARACTER_ZONES, std::move(zones));
}

int Player::stars(int zone) const {
    int stars = 0;
    for (const Message& entry : get(CHARACTER_ZONES)) {
        const int id = entry.get(ZONE_ID);
        const std::vector<int>& completes = entry.get(ZONE_NODE_COMPLETES);
        for (int node = 0; node < int(completes.size()) && (zone == 0 || zone == id); ++node)
            stars += completes[node] > 0 && _rules.zoneNode(id, node).attribute("repeatable").as_bool();
    }
    return stars;
}

Message Player::stats() const {
    Message stats;
    copyValues(values, stats, CHARACTER_POINTS, CHARACTER_POWER, CHARACTER_STAMINA, CHARACTER_AGILITY);
    return stats;
}

Message Player::resetStats() {
    int points = get(CHARACTER_POINTS);
    for (IntKey stat : {CHARACTER_POWER, CHARACTER_STAMINA, CHARACTER_AGILITY}) {
        points += get(stat);
        put(stat, 0);
    }
    put(CHARACTER_POINTS, points);
    return stats();
}

int Player::capacity(int currency) const {
    const Timer& timer = *std::ranges::find(TIMERS, currency, &Timer::currency);
    const int levels = currency == ENERGY ? get(CHARACTER_LEVEL) - 1 : 0;
    return _rules.variable(timer.max) + levels * _rules.variable("energyIncrease") +
           int(std::floor(Bonuses(_rules, *this).total(timer.bonus) + 0.5));
}

Message Player::timers() {
    const std::int64_t passed = std::max<std::int64_t>(0, nowMilliseconds() - _timersRead);
    _timersRead += passed;
    Message all;
    for (const Timer& timer : TIMERS) {
        const int max = capacity(timer.currency);
        const int gain = _rules.variable(timer.gain);
        const std::int64_t cooldown = std::max(_rules.variable(timer.cooldown), 1000);
        int value = get(timer.value);
        // The time until the next gain, as a negative number.
        std::int64_t left = get(timer.milliseconds) + passed;
        if (value >= max) {
            left = -cooldown;
        } else if (left >= 0) {
            const std::int64_t gains = left / cooldown + 1;
            value = int(std::min<std::int64_t>(value + gains * gain, max));
            left -= gains * cooldown;
        }
        put(timer.value, value).put(timer.milliseconds, left);
        copyValues(values, all, timer.value, timer.milliseconds);
    }
    return all;
}

}  // namespace world
