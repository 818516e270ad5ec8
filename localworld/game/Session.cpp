#include "localworld/game/Session.h"

#include <fmt/format.h>

#include "localworld/Damage.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Player.h"
#include "localworld/game/Room.h"
#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"
#include "server/ServerNames.h"

namespace world {

using namespace ServerConstants;

namespace {

// Each value becomes one of another type.
Message garbled(const Message& message) {
    Message nonsense;
    for (const Message::Field& field : message.fields())
        if (field.as<std::string>())
            nonsense.put(IntKey(field.code), -7);
        else
            nonsense.put(StringKey(field.code), "?");
    return nonsense;
}

std::string roomPlace(int action) {
    return fmt::format("room.{}", action);
}

}  // namespace

Session::Session(GameServer& server, Ref<MessageStream> stream, const std::string& instance)
    : _server(server),
      _peer(make<MessagePeer>(std::move(stream))),
      _instance(instance) {}

void Session::created() {
    _peer->addEventListener(ConnectionEvent::LOGIN, this, &Session::onLogin);
    _peer->addEventListener(ConnectionEvent::EXTENSION_REQUEST, this, &Session::onRequest);
    _peer->addEventListener(ConnectionEvent::CONNECTION_LOST, this, &Session::onLost);
}

void Session::send(Family family, int command, Message values) {
    post(ServerExtensions::SERVER_EXTENSION, fmt::format("{}.{}", int(family), command), std::move(values),
         Message().put(DALC_ID, family).put(ACTION_TYPE, command));
}

void Session::sendInRoom(const char* extension, int action, const Message& values, const Message& signature, int room) {
    post(extension, roomPlace(action), values, Message(signature).put(ACTION_TYPE, action), room);
}

void Session::joinRoom(int id) {
    enqueue(0, [=, this] { _peer->joinRoom(id); });
}

void Session::leaveRoom(int id) {
    enqueue(0, [=, this] { _peer->leaveRoom(id); });
}

// Sends a message, as the fault that is set for its place allows.
void Session::post(const char* extension, const std::string& place, Message values, const Message& envelope, int room) {
    const Fault fault = _server.faults().at(place).value_or(Fault{Fault::DELAY, 0});
    if (fault.kind == Fault::DROP)
        return;
    if (fault.kind == Fault::GARBLE)
        values = garbled(values);
    if (fault.kind == Fault::DAMAGE && _server.random(100) < fault.value)
        values = damaged(values, unsigned(_server.random(1 << 30)));
    if (fault.kind == Fault::REFUSE)
        values = Message().put(ERROR_CODE, fault.value);
    enqueue(
        fault.kind == Fault::DELAY ? fault.value : 0,
        [this, extension, room, message = std::move(values.add(envelope))] { _peer->send(extension, message, room); });
}

// A connection keeps its order, so a delayed message holds back all later ones.
void Session::enqueue(int delay, std::function<void()> send) {
    _outbox.emplace_back(RunClock::now() + delay, std::move(send));
    if (delay > 0)
        Timers::after(delay, this, [this] { flush(); });
    flush();
}

void Session::flush() {
    for (; !_outbox.empty() && _outbox.front().first <= RunClock::now(); _outbox.pop_front())
        _outbox.front().second();
}

void Session::disconnect() {
    _peer->disconnect();
    onLost();
}

Player& Request::player() const {
    if (actor)
        return *actor;
    if (!session.player())
        throw Refusal{ErrorCode::ALREADY_LOGGED_OUT};
    return *session.player();
}

void Session::onLogin(const ConnectionEvent& event) {
    if (event.name() == ServerZones::SERVER)
        _peer->acceptLogin(_server.welcome(*this, event.message()));
    else
        _peer->refuseLogin("There is no such zone.");
}

void Session::onRequest(const ConnectionEvent& event) {
    if (event.name() == ServerExtensions::SERVER_EXTENSION)
        _server.answer(*this, event.message());
    else if (_player && _player->room && _player->room->id() == event.room())
        onRoomRequest(event.message());
}

void Session::onRoomRequest(const Message& message) {
    const Ref<Room> room = _player->room;
    const int action = message.get(ACTION_TYPE, -1);
    try {
        if (const auto fault = _server.faults().at(roomPlace(action)); fault && fault->kind == Fault::REFUSE)
            throw Refusal{fault->value};
        room->onRequest(*_player, message);
    } catch (const Refusal& refusal) {
        room->refuse(*_player, action, refusal);
    }
}

void Session::onLost() {
    _server.drop(*this);
}

}  // namespace world
