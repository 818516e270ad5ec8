#include "localworld/game/GameServer.h"

#include <fmt/format.h>
#include <strings.h>

#include <algorithm>

#include "localworld/Dates.h"
#include "localworld/Tables.h"
#include "localworld/families/Families.h"
#include "localworld/game/Controls.h"
#include "localworld/game/Fight.h"
#include "localworld/game/History.h"
#include "localworld/game/Loot.h"
#include "localworld/game/People.h"
#include "localworld/rooms/TownRoom.h"
#include "runtime/platform/Log.h"
#include "runtime/storage/Compression.h"
#include "server/UserConstants.h"

namespace world {

using namespace ServerConstants;

// The entrance of one instance of the world.
class GameServer::Gate : public Object {
public:
    Gate(GameServer& server, const std::string& instance) : _server(server), _instance(instance) {}

    int port() const { return _listener->port(); }

private:
    void created() override { _listener->addEventListener(MessageListener::ACCEPTED, this, &Gate::onAccepted); }
    void onAccepted(const StreamEvent& event) {
        _server._sessions.push_back(make<Session>(_server, event.stream, _instance));
    }

    GameServer& _server;
    const std::string _instance;
    const Ref<MessageListener> _listener = make<MessageListener>();
};

GameServer::GameServer(const Tables& tables, Faults& faults, unsigned seed, const std::string& saved)
    : _tables(tables),
      _faults(faults),
      _rules(tables) {
    if (seed != 0)
        _random.seed(seed);
    if (saved.empty())
        settle(*this);
    else
        Archive::unpack(saved, *this);
}

GameServer::~GameServer() {
    for (const Ref<Gate>& gate : _gates)
        cancelCallbacks(gate.get());
    hangUp();
    clearStates();
}

void GameServer::hangUp() {
    while (!_sessions.empty())
        _sessions.back()->disconnect();
}

std::time_t GameServer::season() const {
    return _tables.start();
}

int GameServer::open(const std::string& instance) {
    _gates.push_back(make<Gate>(*this, instance));
    return _gates.back()->port();
}

Player& GameServer::addPlayer() {
    _players.push_back(std::make_unique<Player>(++lastID, _rules));
    return *_players.back();
}

Player* GameServer::find(int id) const {
    const auto found = std::ranges::lower_bound(_players, id, {}, [](const auto& player) { return player->id(); });
    return found != _players.end() && (*found)->id() == id ? found->get() : nullptr;
}

Player* GameServer::find(const std::string& name) const {
    const auto found = std::ranges::find_if(
        _players, [&](const auto& player) { return strcasecmp(player->name().c_str(), name.c_str()) == 0; });
    return found == _players.end() || name.empty() ? nullptr : found->get();
}

Player& GameServer::named(const Request& request) const {
    Player* player = find(request.get(CHARACTER_ID));
    if (!player)
        player = find(request.get(CHARACTER_NAME));
    if (!player)
        throw Refusal{ErrorCode::PLAYER_DOESNT_EXIST};
    return *player;
}

Guild& GameServer::addGuild(const std::string& name, const std::string& initials) {
    const int id = guilds.empty() ? 1 : guilds.rbegin()->first + 1;
    Guild& guild = guilds.emplace(id, Guild(id, name, initials)).first->second;
    guild.state<Creation>();
    return guild;
}

Items GameServer::loot(int count) const {
    return drawLoot(*this, count, ANY_TIER);
}

Message GameServer::archive(const std::string& language) const {
    Messages documents;
    for (const auto& [name, text] : _rules.documents(_tables))
        documents.push_back(Message().put(XML_NAME, name).put(XML_DATA, Bytes{compressString(text)}));
    return Message().put(XMLS, std::move(documents)).put(XML_LANG, Bytes{compressString(_tables.language(language))});
}

void GameServer::uploadTable(const std::string& name, const std::string& text) {
    _rules.upload(name, _tables.withDates(text));
}

void GameServer::enter(Session& session, Player& player) {
    leave(session);
    if (player.session)
        player.session->disconnect();
    session.setPlayer(&player);
    player.session = &session;
}

void GameServer::leave(Session& session) {
    Player* player = session.player();
    if (!player)
        return;
    Feature::run(&Feature::Hooks::logout, *this, *player);
    if (player->fight)
        Ref<Fight>(player->fight)->leave(*player);
    if (player->room)
        Ref<Room>(player->room)->leave(*player);
    player->session = nullptr;
    player->lastSeen = nowMilliseconds();
    session.setPlayer(nullptr);
}

void GameServer::drop(Session& session) {
    leave(session);
    cancelCallbacks(&session);
    std::erase(_sessions, &session);
}

Message GameServer::welcome(const Session& session, const Message& wish) const {
    Message welcome;
    welcome.put(SERVER_ID, session.instance()).put(SERVER_TIME, dateFromNow());
    return archiveAtOnce ? welcome.add(archive(wish.get(USER_LANGUAGE))) : welcome;
}

void GameServer::answer(Session& session, const Message& request) {
    const int family = request.get(DALC_ID, -1), number = request.get(ACTION_TYPE, -1);
    const std::string place = fmt::format("{}.{}", family, number);
    const Command* command = findCommand(family, number);
    if (!command)
        return warn("there is no request " + place);
    const std::optional<Fault> fault = _faults.at(place);
    _payments.deliver(*this);
    Feature::run(&Feature::Hooks::tick, *this);
    Message answer;
    try {
        if (fault && fault->kind == Fault::REFUSE)
            throw Refusal{fault->value};
        checkBattlesEnabled(*this, session, family, number);
        answer = command->handler({*this, session, request});
        if (!command->answered)
            return;
    } catch (const Refusal& refusal) {
        answer = refusal.values;
        answer.put(ERROR_CODE, refusal.code);
    }
    session.send(Family(family), number, answer);
    if (const Player* player = session.player(); player && player->room)
        player->room->onChanged(*player);
}

}  // namespace world
