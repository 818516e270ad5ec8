#include "localworld/game/Brawlers.h"

#include "localworld/game/Brawl.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Residents.h"
#include "runtime/time/Timer.h"
#include "server/CharacterConstants.h"

namespace world::brawlers {

using namespace ServerConstants;

namespace {

// In milliseconds.
constexpr int TO_ANSWER = 1200, TO_GET_READY = 2500, TO_START = 3000;

struct Hosting {
    const char *host, *guest;
    Brawl::Choice choice;
};
constexpr Hosting HOSTINGS[] = {
    {"Anselm", "Pippa", {.brawl = 1, .tier = 1, .difficulty = 1}},
    {"Ysolt", "Sorrel", {.brawl = 2, .tier = 1, .difficulty = 2}},
    {"Corin", nullptr, {.brawl = 1, .tier = 2, .difficulty = 1}},
};

struct Intentions {
    // The index of the room in which the resident is about to get ready or to start.
    int room = 0;
};

struct Remarks {
    std::size_t made = 0;
};

// Lets a resident act after a while, if still in the room by then.
void later(int milliseconds, Brawl& room, Player& resident, std::function<void()> act) {
    Timers::after(milliseconds, &room, [&room, &resident, act = std::move(act)] {
        if (Brawl::of(room.server, resident) == &room)
            attempt(act);
    });
}

// The same, unless the resident is about to make such a move already.
void intend(int milliseconds, Brawl& room, Player& resident, std::function<void()> act) {
    int& intended = resident.state<Intentions>().room;
    if (std::exchange(intended, room.index) == room.index)
        return;
    Timers::after(milliseconds, &room, [&intended] { intended = 0; });
    later(milliseconds, room, resident, std::move(act));
}

// The lines are taken in turn, so that nobody repeats the one before.
template <std::size_t COUNT>
void remark(Brawl& room, Player& resident, const char* const (&lines)[COUNT]) {
    const char* line = lines[room.server.state<Remarks>().made++ % COUNT];
    later(TO_ANSWER, room, resident, [&room, &resident, line] { room.say(resident, line); });
}

// A resident stays in a room where a player counts on him.
bool isFree(const GameServer& server, const Player& resident) {
    const Brawl* room = Brawl::of(server, resident);
    return resident.online() && !(room && room->hasRealPlayer());
}

void keepHosting(GameServer& server) {
    for (const auto& player : server.players())
        if (player->resident && player->away)
            Brawl::leave(server, *player);
    const auto idle = [&server](const char* name) {
        Player* resident = name ? server.find(name) : nullptr;
        return resident && resident->resident && resident->online() && !Brawl::of(server, *resident) ? resident
                                                                                                     : nullptr;
    };
    for (const Hosting& hosting : HOSTINGS)
        if (Player* host = idle(hosting.host))
            attempt([&] {
                Brawl& room = Brawl::open(server, *host, hosting.choice);
                if (Player* guest = idle(hosting.guest))
                    room.join(*guest);
            });
}

// Residents drop into the public rooms of players, but leave the last slot to whoever is invited.
void dropIn(GameServer& server, Player& resident) {
    constexpr int ONE_IN = 2;
    for (const auto& [index, room] : Brawl::all(server))
        if (room->hasRealPlayer() && room->listed() && room->freeSlots() > 1 && server.random(ONE_IN) == 0)
            return attempt([&resident, chosen = room] { chosen->join(resident); });
}

void inviteToOwnRoom(GameServer& server, Player& resident, Player& player) {
    if (!player.session)
        throw Refusal{ErrorCode::PLAYER_OFFLINE};
    Brawl* room = Brawl::of(server, resident);
    (room ? *room : Brawl::open(server, resident, HOSTINGS[0].choice))
        .invite(resident, player, player.session->instance());
}

void inviteIdlePlayers(GameServer& server, Player& host) {
    constexpr int ONE_IN = 25;
    const int firstLevel = server.rules().firstLevel("brawl");
    for (const auto& player : server.players())
        if (player->session && !player->fight && player->get(CHARACTER_LEVEL) >= firstLevel &&
            !Brawl::of(server, *player) && server.random(ONE_IN) == 0)
            attempt([&] { inviteToOwnRoom(server, host, *player); });
}

void stirBrawler(GameServer& server, Player& resident) {
    const Brawl* room = Brawl::of(server, resident);
    if (!room)
        dropIn(server, resident);
    else if (&room->leader() == &resident && !room->hasRealPlayer())
        inviteIdlePlayers(server, resident);
}

Brawl& roomOfPlayer(const GameServer& server, const Player& player) {
    if (Brawl* room = Brawl::of(server, player))
        return *room;
    throw Refusal{ErrorCode::ROOM_NOT_AVAILABLE};
}

void joinPlayer(GameServer& server, Player& resident, Player& player) {
    roomOfPlayer(server, player).join(resident);
}

void kickPlayer(GameServer& server, Player& resident, Player& player) {
    roomOfPlayer(server, resident).kick(resident, player);
}

std::string leaveRoom(GameServer& server, std::istream& words) {
    Brawl::leave(server, readPlayer(server, words));
    return "";
}

std::string speakInRoom(GameServer& server, std::istream& words) {
    Player& speaker = readPlayer(server, words);
    roomOfPlayer(server, speaker).say(speaker, readRest(words));
    return "";
}

const Feature BRAWLERS({
    .logout = [](GameServer& server, Player& player) { Brawl::leave(server, player); },
    .tick = keepHosting,
    .stir = stirBrawler,
    .commands = {{"brawlinvite", "RESIDENT PLAYER", "invites to the resident's brawl room",
                  towardPlayer<inviteToOwnRoom>},
                 {"brawljoin", "RESIDENT PLAYER", "joins the player's brawl room", towardPlayer<joinPlayer>},
                 {"brawlkick", "RESIDENT PLAYER", "throws out of the resident's brawl room", towardPlayer<kickPlayer>},
                 {"brawlleave", "RESIDENT", "leaves the brawl room", leaveRoom},
                 {"brawlchat", "RESIDENT TEXT", "speaks in the brawl room", speakInRoom}},
});

}  // namespace

void onInvited(Brawl& room, Player& resident) {
    Timers::after(TO_ANSWER, &room, [&room, &resident] {
        if (isFree(room.server, resident))
            attempt([&] { room.join(resident); });
    });
}

void onJoined(Brawl& room, Player& player) {
    static constexpr const char* GREETINGS[] = {"Here I am.", "I will stand in front.", "Who are we hitting?",
                                                "Count me in!"};
    static constexpr const char* WELCOMES[] = {"Welcome! We go when all are ready.", "Good, one more. Ready up!"};
    if (player.resident && room.hasRealPlayer())
        remark(room, player, GREETINGS);
    else if (!player.resident && room.leader().resident)
        remark(room, room.leader(), WELCOMES);
}

void onSpoken(Brawl& room) {
    static constexpr const char* ANSWERS[] = {"Bring the big staff!", "Ready when you are.", "Ha! Just so.",
                                              "Let me change my gear."};
    std::vector<Player*> residents = room.members();
    std::erase_if(residents, [](const Player* member) { return !member->resident; });
    if (!residents.empty())
        remark(room, *residents[room.server.random(int(residents.size()))], ANSWERS);
}

// A resident who leads starts once a player is there and all are ready.
void onChanged(Brawl& room) {
    if (room.fighting() || !room.hasRealPlayer())
        return;
    for (Player* member : room.members())
        if (member->resident && !room.isReady(*member))
            intend(TO_GET_READY, room, *member, [&room, member] { room.setReady(*member, member != &room.leader()); });
    if (Player& leader = room.leader(); leader.resident && room.allReady())
        intend(TO_START, room, leader, [&room, &leader] { room.start(leader); });
}

}  // namespace world::brawlers
