#include "localworld/game/Room.h"

#include "localworld/game/Player.h"
#include "localworld/game/Session.h"

namespace world {

namespace {

int lastRoom = 0;

}  // namespace

Room::Room(const char* extension) : _extension(extension), _id(++lastRoom) {}

void Room::enter(Player& player) {
    if (player.room == this)
        return;
    if (player.room)
        Ref<Room>(player.room)->leave(player);
    player.room = this;
    _players.push_back(&player);
    if (player.session)
        player.session->joinRoom(_id);
    onEntered(player);
}

void Room::leave(Player& player) {
    if (std::erase(_players, &player) == 0)
        return;
    if (player.session)
        player.session->leaveRoom(_id);
    onLeft(player);
    player.room.reset();
}

void Room::tell(const Player& player, int action, Message values) const {
    if (player.session)
        player.session->sendInRoom(_extension, action, values, signature(), _id);
}

void Room::refuse(const Player& player, int action, const Refusal& refusal) {
    tell(player, action, Message(refusal.values).put(ServerConstants::ERROR_CODE, refusal.code));
}

Message Room::signature() const {
    Message keys;
    return sign(keys);
}

Message& Room::sign(Message& message) const {
    return message.put(ServerConstants::SERVER_ROOM_ID, _id).put(ServerConstants::SERVER_ZONE_ID, 1);
}

}  // namespace world
