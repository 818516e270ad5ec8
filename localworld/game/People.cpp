#include "localworld/game/People.h"

#include "localworld/Dates.h"
#include "localworld/game/GameServer.h"
#include "localworld/rooms/Angler.h"
#include "localworld/rooms/TownRoom.h"
#include "runtime/time/Timer.h"
#include "server/CharacterConstants.h"
#include "server/FishingConstants.h"
#include "server/GameConstants.h"
#include "server/GuildConstants.h"
#include "server/PvPConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

struct Person {
    const char *name, *gender;
    int level, guild;
    Guild::Rank rank;
    bool away = false;
};
constexpr Person PEOPLE[] = {
    {"Mira", "F", 24, 1, Guild::LEADER},     {"Odo", "M", 17, 1, Guild::OFFICER, true},
    {"Tansy", "F", 12, 1, Guild::MEMBER},    {"Bram", "M", 9, 1, Guild::MEMBER},
    {"Juniper", "F", 21, 1, Guild::OFFICER}, {"Hob", "M", 5, 1, Guild::RECRUIT, true},
    {"Ysolt", "F", 30, 2, Guild::LEADER},    {"Corin", "M", 26, 2, Guild::OFFICER},
    {"Sorrel", "F", 14, 2, Guild::MEMBER},   {"Wat", "M", 11, 2, Guild::MEMBER, true},
    {"Pippa", "F", 7, 2, Guild::RECRUIT},    {"Anselm", "M", 19, 2, Guild::MEMBER},
};

// They never come to town: the people of the small guilds, and some whom a guild could take in.
constexpr Person ABSENTEES[] = {
    {"Gaunt", "M", 22, 3, Guild::LEADER, true},   {"Edda", "F", 15, 3, Guild::MEMBER, true},
    {"Nell", "F", 13, 0, Guild::RECRUIT, true},   {"Quill", "M", 8, 0, Guild::RECRUIT, true},
    {"林小满", "F", 18, 0, Guild::RECRUIT, true}, {"Fenn", "M", 6, 0, Guild::RECRUIT, true},
    {"Isolde", "F", 16, 4, Guild::LEADER, true},  {"青石", "M", 10, 5, Guild::LEADER, true},
    {"Tobit", "M", 4, 6, Guild::LEADER, true},
};

// One piece for each slot, and no fishing rod. Many go without cape and pet. The pieces are of the tiers that a player
// of that level has found, so that the arena's opponents are a match for a new one.
std::vector<int> outfit(const GameServer& server, int level, bool festive = false) {
    constexpr int LEVELS_PER_TIER = 10;
    static constexpr std::string_view PLACES[] = {"mainhand", "offhand", "head",      "body",
                                                  "neck",     "ring",    "accessory", "pet"};
    std::vector<int> outfit;
    for (std::string_view place : PLACES) {
        std::vector<int> choice;
        for (const pugi::xml_node row : server.rules().book("EquipmentBook").children("equipment"))
            if (row.attribute("type").value() == place &&
                row.attribute("tier").as_int() <= 1 + level / LEVELS_PER_TIER &&
                row.attribute("subtypes").value() != std::string("fishingrod"))
                choice.push_back(row.attribute("id").as_int());
        if (!festive && (place == "accessory" || place == "pet"))
            choice.resize(3 * choice.size());
        if (choice.empty())
            choice.push_back(0);
        outfit.push_back(choice[server.random(int(choice.size()))]);
    }
    return outfit;
}

// Most residents go bareheaded and on foot, without cape or pet, so that the town stays easy to read.
void dress(const GameServer& server, Player& resident) {
    constexpr int OFFHAND = 1, ACCESSORY = 6, PET = 7, GRAND_LEVEL = 25, RIDING_LEVEL = 30;
    const int level = resident.get(CHARACTER_LEVEL);
    std::vector<int> worn = outfit(server, level);
    if (level < GRAND_LEVEL)
        worn[ACCESSORY] = worn[PET] = 0;
    if (level % 2 == 1)
        worn[OFFHAND] = 0;
    resident.put(CHARACTER_EQUIPMENT, std::move(worn))
        .put(CHARACTER_SHOW_HELM, level >= GRAND_LEVEL)
        .put(CHARACTER_SHOW_MOUNT, level >= RIDING_LEVEL);
}

void grow(Player& player, int level) {
    player.put(CHARACTER_LEVEL, level)
        .put(CHARACTER_EXP, Player::experienceOf(level))
        .put(CHARACTER_POWER, level)
        .put(CHARACTER_STAMINA, level)
        .put(CHARACTER_AGILITY, level - 1)
        .put(CHARACTER_POINTS, 0);
}

// The first mount of somebody who had none.
void ride(Player& player, int mount) {
    player.put(MOUNTS, Message()
                           .put(MOUNT_EQUIPPED, 1)
                           .put(MOUNT_COSMETIC, 0)
                           .put(MOUNT_LIST, {Message()
                                                 .put(MOUNT_UID, 1)
                                                 .put(MOUNT_ID, mount)
                                                 .put(MOUNT_RANK, 1)
                                                 .put(MOUNT_REROLLS, 0)
                                                 .put(MOUNT_POWER_MULT, 0.5f)
                                                 .put(MOUNT_STAMINA_MULT, 0.3f)
                                                 .put(MOUNT_AGILITY_MULT, 0.2f)
                                                 .put(MOUNT_MODIFIERS, {1})}));
}

Player& moveIn(GameServer& server, const Person& person) {
    Player& player = server.addPlayer();
    grow(player, person.level);
    player.put(CHARACTER_NAME, person.name).put(CHARACTER_GENDER, person.gender);
    if (person.level > 20)
        ride(player, 1 + person.level % 2);
    player.resident = true;
    player.away = person.away;
    if (person.guild == 0)
        return player;
    Guild& guild = server.guilds.at(person.guild);
    guild.ranks[player.id()] = person.rank;
    player.guild = &guild;
    return player;
}

}  // namespace

void settle(GameServer& server) {
    constexpr std::int64_t DAY = 86'400'000;
    constexpr int SECOND_CHANNEL = 2;
    server.addGuild("Lamplighters", "LAMP")
        .values.put(GUILD_MESSAGE, "Who is fishing tonight?")
        .put(GUILD_LEVEL, 4)
        .put(GUILD_POINTS, 800)
        .put(GUILD_HALL_THRONE, 1)
        .put(GUILD_HALL_LEFT_ROOM, 2)
        .put(GUILD_HALL_RIGHT_ROOM, 3);
    server.addGuild("Dusk Watch", "DUSK").values.put(GUILD_MESSAGE, "New here? Say hello!").put(GUILD_LEVEL, 2);
    server.addGuild("Old Moths", "MOTH");
    server.addGuild("Oak and Acorn", "OAK").values.put(GUILD_MESSAGE, "Small, but we grow.");
    server.addGuild("青石巷", "QSX").values.put(GUILD_MESSAGE, "周六晚八点一起打远征。");
    server.addGuild("Carp Diem", "CARP");
    // One after another through all hair and colours, so that nobody in town looks like somebody else.
    int look = server.random(1000);
    for (const Person& person : PEOPLE) {
        look += 5;
        dress(server, moveIn(server, person)
                          .put(CHARACTER_HAIR, 1 + look % 17)
                          .put(CHARACTER_HAIR_COLOR, look % 11)
                          .put(CHARACTER_SKIN_COLOR, look % 6));
    }
    for (const Person& person : ABSENTEES) {
        Player& player = moveIn(server, person);
        player.lastSeen = nowMilliseconds() - person.level / 3 * DAY;
        player.put(CHARACTER_HAIR, 1 + person.level % 17)
            .put(CHARACTER_HAIR_COLOR, person.level % 11)
            .put(CHARACTER_SKIN_COLOR, person.level % 6);
        const Person& peer = *std::ranges::min_element(
            PEOPLE, {}, [&](const Person& other) { return std::abs(other.level - person.level); });
        copyValues(server.find(peer.name)->values, player.values, CHARACTER_EQUIPMENT, CHARACTER_SHOW_HELM);
    }
    // Long enough for any member to start a mutiny.
    server.find("Gaunt")->lastSeen = nowMilliseconds() - 40 * DAY;
    for (const char* name : {"Sorrel", "Pippa", "Anselm"})
        server.find(name)->put(CHARACTER_CHAT_CHANNEL, SECOND_CHANNEL);
    Guild& first = server.guilds.at(1);
    for (int item : {1, 2, 3})
        first.store({item, GUILD_ITEM});
    first.applicants = {server.find("Quill")->id(), server.find("Fenn")->id()};
    Feature::run(&Feature::Hooks::settle, server);
}

void introduce(GameServer& server, Player& player) {
    // A resident's id follows from the table; the name may have been changed by an administrator.
    const auto id = [](std::string_view name) {
        const auto named = [name](const Person& person) { return name == person.name; };
        return int(std::ranges::find_if(PEOPLE, named) - PEOPLE) + 1;
    };
    player.friends = {id("Mira"), id("Odo")};
    player.requests = {id("Juniper")};
    for (int other : player.friends)
        server.find(other)->friends.insert(player.id());
    Feature::run(&Feature::Hooks::introduce, server, player);
}

void season(GameServer& server, Player& player, const std::string& name) {
    constexpr int LEVEL = 30, HOUR = 3600'000;
    grow(player, LEVEL);
    player.put(CHARACTER_EXP, (2 * Player::experienceOf(LEVEL) + Player::experienceOf(LEVEL + 1)) / 3);
    // The first choice of name and looks has been made.
    player.put(CHARACTER_NAME, name).put(CHARACTER_INVENTORY, {});
    Items bag;
    for (ItemType type : {EQUIPMENT, MATERIAL, CONSUMABLE, FAMILIAR, RUNE, ENCHANT, MOUNT, FISH, BAIT, BOBBER})
        for (Item item : server.rules().all(type)) {
            item.quantity = type == EQUIPMENT || type == MOUNT || type == BOBBER ? 1 : 5;
            // Unique consumables are left out, so that the shop still sells them.
            if (type != CONSUMABLE || !server.rules().item(item).attribute("unique").as_bool())
                bag.push_back(item);
        }
    player.give(bag);
    const auto quest = [](int id, int progress, bool completed) {
        return Message()
            .put(DAILY_QUEST_ID, id)
            .put(DAILY_QUEST_PROGRESS, progress)
            .put(DAILY_QUEST_COMPLETED, completed)
            .put(DAILY_QUEST_LOOTED, false);
    };
    const auto effect = [](int consumable) { return Message().put(ITEM_ID, consumable).put(ITEM_MILLISECONDS, HOUR); };
    const auto zone = [](int id, std::vector<int> completed) {
        return Message().put(ZONE_ID, id).put(ZONE_DIFFICULTY, 0).put(ZONE_NODE_COMPLETES, std::move(completed));
    };
    const auto enchant = [](int id) {
        return Message()
            .put(ENCHANT_UID, id)
            .put(ENCHANT_ID, id)
            .put(ENCHANT_REROLLS, 0)
            .put(ENCHANT_POWER, 4)
            .put(ENCHANT_STAMINA, 5)
            .put(ENCHANT_AGILITY, 6)
            .put(ENCHANT_MODIFIERS, {id});
    };
    const std::vector<int> runes{1, 2, 3, 4, 5, 6, 8};
    Messages memories;
    for (const int rune : runes)
        memories.push_back(Message().put(RUNE_SLOT_ID, int(memories.size())).put(RUNE_SLOT_MEMORY_IDS, {rune}));
    ride(player, 2);
    player.put(CHARACTER_GOLD, 50'000)
        .put(CHARACTER_CREDITS, 2000)
        .put(CHARACTER_POINTS, 6)
        .put(CHARACTER_TUTORIAL, std::vector<bool>(player.get(CHARACTER_TUTORIAL).size(), true))
        .put(CHARACTER_EQUIPMENT, outfit(server, LEVEL, true))
        .put(RUNE_SLOTS, runes)
        .put(RUNE_SLOTS_MEMORY, memories)
        .put(ENCHANTS,
             Message().put(ENCHANT_SLOTS, {1, 2, 0, 0, 0, 0}).put(ENCHANT_LIST, {enchant(1), enchant(2), enchant(3)}))
        .put(FAMILIARS, {Message().put(FAMILIAR_ID, 1).put(FAMILIAR_QTY, 2)})
        .put(CHARACTER_ZONES, {zone(1, std::vector<int>(13, 1)), zone(2, {0, 1, 1})})
        .put(CHARACTER_ZONE_COMPLETED, 1)
        .put(DAILY_QUESTS, {quest(0, 0, false), quest(1, 1, false), quest(2, 5, true)})
        .put(CHARACTER_CONSUMABLE_MODIFIERS, {effect(8), effect(11)})
        .put(PVP_EVENT_LOOT_ID, 1)
        .put(FISHING_EVENT_LOOT_ID, 1)
        .put(CHARACTER_NBP_DATE, dateFromNow());
    Guild& guild = server.guilds.begin()->second;
    player.guild = &guild;
    guild.add(server, player, Guild::OFFICER);
    Feature::run(&Feature::Hooks::season, server, player);
}

void Bustle::created() {
    for (const auto& player : _server.players())
        if (player->resident && !player->away)
            TownRoom::arrive(_server, *player);
    if (Player* angler = _server.find("Sorrel"))
        _angler = make<Angler>(_server, *angler);
    wait();
    tick();
}

void Bustle::tick() {
    Feature::run(&Feature::Hooks::tick, _server);
    Timers::after(1000, this, [this] { tick(); });
}

void Bustle::wait() {
    constexpr int LEAST = 1000, MORE = 3000;
    Timers::after(LEAST + _server.random(MORE), this, [this] {
        stir();
        wait();
    });
}

void Bustle::stir() {
    Player& player = *_server.players()[_server.random(std::size(PEOPLE))];
    if (player.away || _server.random(20) == 0) {
        player.away = !player.away;
        player.lastSeen = nowMilliseconds();
        if (player.away && player.room)
            Ref<Room>(player.room)->leave(player);
        _server.tellAll(GAME_DALC, player.away ? GameCommand::PLAYER_LOGOUT : GameCommand::PLAYER_LOGIN, idOf(player));
    } else if (!player.room) {
        TownRoom::arrive(_server, player);
    } else if (_server.random(15) == 0) {
        dress(_server, player);
        player.room->onChanged(player);
    } else {
        static_cast<TownRoom&>(*player.room).stroll(player);
    }
    if (!player.away)
        Feature::run(&Feature::Hooks::stir, _server, player);
}

}  // namespace world
