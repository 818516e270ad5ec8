#include "localworld/game/Session.h"

#include "localworld/game/GameServer.h"
#include "localworld/game/Player.h"
#include "localworld/game/Room.h"
#include "server/ServerNames.h"

namespace world {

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
    values.put(ServerConstants::DALC_ID, family).put(ServerConstants::ACTION_TYPE, command);
    _peer->send(ServerExtensions::SERVER_EXTENSION, values);
}

void Session::disconnect() {
    _peer->disconnect();
    onLost();
}

Player& Request::player() const {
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
        _player->room->onRequest(*_player, event.message());
}

void Session::onLost() {
    _server.drop(*this);
}

}  // namespace world
