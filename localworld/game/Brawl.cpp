#include "localworld/game/Brawl.h"

#include <fmt/format.h>

#include <algorithm>

#include "localworld/Dates.h"
#include "localworld/game/Brawlers.h"
#include "localworld/game/Fight.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Loot.h"
#include "localworld/game/Residents.h"
#include "localworld/game/Sayings.h"
#include "localworld/game/Talk.h"
#include "runtime/time/Timer.h"
#include "server/CharacterConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

struct BrawlRooms {
    std::map<int, Ref<Brawl>> byIndex;
    // An index is used only once, so that an old invitation leads to no other room.
    int lastIndex = 0;
};

int positionIn(pugi::xml_node tier, pugi::xml_node difficulty) {
    const pugi::xml_node entry =
        tier.find_child_by_attribute("difficulty", "link", difficulty.attribute("link").value());
    if (!entry)
        throw Refusal{ErrorCode::INVALID_DIFFICULTY};
    return Rules::placeOf(entry);
}

Items brawlPrize(const GameServer& server, const Player& player, const Fight::Outcome& outcome) {
    if (!outcome.won)
        return {};
    double beaten = 0;
    for (const Fighter& fighter : outcome.fighters)
        beaten += fighter.attacker ? 0 : fighter.strength();
    Items prize =
        drawLoot(server, 1 + (server.random(100) < 50 * outcome.finds), player.get(CHARACTER_ZONE_COMPLETED) + 1);
    prize.emplace_back(EXPERIENCE, CURRENCY, int(2 * beaten));
    prize.emplace_back(GOLD, CURRENCY, int(1.5 * beaten));
    return prize;
}

}  // namespace

Brawl& Brawl::open(GameServer& server, Player& leader, const Choice& choice) {
    BrawlRooms& rooms = server.state<BrawlRooms>();
    const Ref<Brawl> room = make<Brawl>(server, rooms.lastIndex + 1, choice);
    room->_values.put(BRAWL_TIER_DIFFICULTY_ID, positionIn(room->_tier, room->_difficulty));
    room->_leader = leader.id();
    room->join(leader);
    return *(rooms.byIndex[++rooms.lastIndex] = room);
}

const std::map<int, Ref<Brawl>>& Brawl::all(const GameServer& server) {
    return server.state<BrawlRooms>().byIndex;
}

Brawl* Brawl::of(const GameServer& server, const Player& player) {
    for (const auto& [index, room] : all(server))
        if (std::ranges::count(room->_slots, player.id()) > 0)
            return room.get();
    return nullptr;
}

void Brawl::leave(GameServer& server, const Player& player) {
    if (Brawl* room = of(server, player))
        room->remove(player);
}

Brawl::Brawl(GameServer& server, int index, const Choice& choice)
    : server(server),
      index(index),
      _brawl(Rules::child(server.rules().book("BrawlBook").child("brawls"), "brawl", choice.brawl)),
      _tier(Rules::child(_brawl, "tier", choice.tier)),
      _difficulty(
          Rules::child(server.rules().book("BrawlBook").child("difficulties"), "difficulty", choice.difficulty)),
      _slots(std::clamp(_brawl.attribute("slots").as_int(), 1, 10)) {
    _values.put(BRAWL_INDEX, index)
        .put(BRAWL_ID, choice.brawl)
        .put(BRAWL_TIER_ID, choice.tier)
        .put(BRAWL_MILLISECONDS, nowMilliseconds())
        .put(BRAWL_RULES_PUBLIC, true)
        .put(BRAWL_RULES_MIN_STATS, 0)
        .put(BRAWL_RULES_MAX_STATS, std::numeric_limits<int>::max());
}

Message Brawl::record() const {
    Messages players;
    for (int id : _slots)
        players.push_back(id == 0 ? Message() : server.find(id)->profile().put(BRAWL_READY, _ready.contains(id)));
    return Message(_values).put(BRAWL_LEADER, _leader).put(BRAWL_PLAYERS, std::move(players));
}

Player& Brawl::leader() const {
    return *server.find(_leader);
}

std::vector<Player*> Brawl::members() const {
    std::vector<Player*> members;
    for (int id : _slots)
        if (id != 0)
            members.push_back(server.find(id));
    return members;
}

bool Brawl::hasRealPlayer() const {
    return !std::ranges::all_of(members(), &Player::resident);
}

bool Brawl::isReady(const Player& member) const {
    return member.id() == _leader || _ready.contains(member.id());
}

bool Brawl::allReady() const {
    return !fighting() && std::ranges::all_of(members(), [this](const Player* member) { return isReady(*member); });
}

bool Brawl::listed() const {
    return _values.get(BRAWL_RULES_PUBLIC) && !fighting();
}

bool Brawl::wasKicked(const Player& player) const {
    return _kicked.contains(player.id());
}

void Brawl::join(Player& player) {
    if (of(server, player) == this)
        return rejoin(player);
    if (fighting() || (!_invited.contains(player.id()) && (!listed() || wasKicked(player))))
        throw Refusal{ErrorCode::ROOM_NOT_AVAILABLE};
    if (freeSlots() == 0)
        throw Refusal{ErrorCode::ROOM_IS_FULL};
    requireFit(player);
    leave(server, player);
    _invited.erase(player.id());
    *std::ranges::find(_slots, 0) = player.id();
    changed();
    if (player.id() != _leader)
        brawlers::onJoined(*this, player);
}

void Brawl::rejoin(const Player& member) {
    if (member.fight)
        throw Refusal{ErrorCode::ALREADY_IN_BATTLE};
    _fighters.erase(member.id());
    changed();
}

void Brawl::declineRegroup(const Player& member) {
    if (_fighters.contains(member.id()))
        remove(member);
}

void Brawl::setReady(Player& member, bool ready) {
    if (ready) {
        requireFit(member);
        _ready.insert(member.id());
    } else {
        _ready.erase(member.id());
    }
    changed();
}

void Brawl::say(Player& member, const std::string& text) {
    const Message line = lineOf(member, text);
    for (const Player* listener : members())
        GameServer::tell(*listener, BRAWL_DALC, BrawlCommand::MESSAGE, heardBy(*listener, line));
    if (!member.resident)
        brawlers::onSpoken(*this);
}

void Brawl::invite(const Player& member, Player& guest, const std::string& instance) {
    if (&guest == &member)
        throw Refusal{ErrorCode::CANNOT_GUILD_INVITE_SELF};
    if (!guest.online())
        throw Refusal{ErrorCode::PLAYER_OFFLINE};
    if (freeSlots() == 0)
        throw Refusal{ErrorCode::ROOM_IS_FULL};
    _invited.insert(guest.id());
    if (guest.resident)
        brawlers::onInvited(*this, guest);
    else
        notify(guest, Notification::BRAWL_INVITE, member, fmt::format("{},{}", index, instance));
}

void Brawl::kick(const Player& leader, const Player& member) {
    requireLeader(leader);
    if (&member == &leader)
        throw Refusal{ErrorCode::CANNOT_GUILD_KICK_SELF};
    if (of(server, member) != this)
        throw Refusal{ErrorCode::PLAYER_DOESNT_EXIST};
    _kicked.insert(member.id());
    remove(member);
    GameServer::tell(member, BRAWL_DALC, BrawlCommand::REMOVED);
}

// An order that was made before somebody came or left changes nothing.
void Brawl::reorder(const Player& leader, const std::vector<int>& slots) {
    requireLeader(leader);
    if (std::ranges::is_permutation(slots, _slots))
        _slots = slots;
    changed();
}

void Brawl::setRules(const Player& leader, const Message& rules) {
    requireLeader(leader);
    copyValues(rules, _values, BRAWL_RULES_PUBLIC, BRAWL_RULES_MIN_STATS, BRAWL_RULES_MAX_STATS);
    changed();
}

// Everybody fights side by side, in the order of the slots. Nobody pays unless all can.
void Brawl::start(const Player& leader) {
    requireLeader(leader);
    if (!allReady())
        throw Refusal{ErrorCode::ROOM_NOT_AVAILABLE};
    for (Player* member : members())
        requireFit(*member);
    std::vector<Fighter> attackers;
    for (Player* member : members()) {
        attackers.push_back(Fighter::party(server, *member, {}).front());
        if (member->resident)
            continue;
        member->pay(ENERGY, energy());
        _fighters.insert(member->id());
        GameServer::tell(*member, BRAWL_DALC, BrawlCommand::BEGIN, member->timers());
    }
    _ready.clear();

    const double strength = _tier.attribute("strength").as_double(1) * _difficulty.attribute("strength").as_double(1);
    const auto prize = [&world = server](Player& player, const Fight::Outcome& outcome) {
        return brawlPrize(world, player, outcome);
    };
    const Ref<Fight> fight =
        make<Fight>(server, Fight::BRAWL, Message().put(BRAWL_ID, _values.get(BRAWL_ID)), attackers,
                    Fighter::encounter(server, _brawl.attribute("encounter").value(), strength),
                    Fight::Options{.prize = prize, .rules = _difficulty});
    Timers::after(0, this, [fight] { fight->start(); });
}

void Brawl::requireLeader(const Player& player) const {
    if (player.id() != _leader)
        throw Refusal{ErrorCode::INVALID_GUILD_PERMISSIONS};
}

bool Brawl::unlockedFor(const Player& player) const {
    return player.get(CHARACTER_ZONE_COMPLETED) >= _tier.attribute("zoneCompleteReq").as_int();
}

// Residents have neither energy nor a map to complete.
void Brawl::requireFit(Player& player) const {
    if (player.resident)
        return;
    if (player.fight)
        throw Refusal{ErrorCode::ALREADY_IN_BATTLE};
    if (!unlockedFor(player))
        throw Refusal{ErrorCode::INVALID_DIFFICULTY};
    if (player.timers().get(CHARACTER_ENERGY) < energy())
        throw Refusal{ErrorCode::NOT_ENOUGH_ENERGY};
}

void Brawl::remove(const Player& member) {
    std::ranges::replace(_slots, member.id(), 0);
    _ready.erase(member.id());
    _fighters.erase(member.id());
    if (members().empty() || (!member.resident && !hasRealPlayer())) {
        cancelCallbacks(this);
        server.state<BrawlRooms>().byIndex.erase(index);
        return;
    }
    if (member.id() == _leader)
        _leader = members().front()->id();
    changed();
}

void Brawl::tell(BrawlCommand command, const Message& values) const {
    for (const Player* member : members())
        GameServer::tell(*member, BRAWL_DALC, command, values);
}

void Brawl::changed() {
    tell(BrawlCommand::CHANGE, record());
    brawlers::onChanged(*this);
}

}  // namespace world
