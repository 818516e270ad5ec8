#include "extensions/InstanceExtension.h"

#include "model/character/CharacterData.h"
#include "model/character/LoggedInPlayer.h"
#include "model/guild/GuildHallData.h"
#include "server/InstanceAction.h"
#include "server/ServerNames.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstancePlayer.h"

using namespace ServerConstants;
using enum InstanceAction;

InstanceExtension::InstanceExtension(const Message& entry)
    : RoomExtension(ServerExtensions::INSTANCE_EXTENSION, entry) {}

void InstanceExtension::doPlayerMovement(const GridTile& tile, double speedMult) {
    send(int(PLAYER_MOVEMENT),
         Message().put(INSTANCE_TILE_ID, tile.id).put(INSTANCE_SPEED_MULT, static_cast<float>(speedMult)));
}

void InstanceExtension::parse(int action, const Message& message) {
    if (!_instance)
        return;
    switch (InstanceAction(action)) {
        case PLAYER_ENTER:
            return _instance->addPlayer(message);
        case PLAYER_LIST:
            for (const Message& player : message.get(INSTANCE_PLAYERS))
                _instance->addPlayer(player);
            return;
        case PLAYER_EXIT:
            return _instance->removePlayer(message.get(CHARACTER_ID));
        case PLAYER_MOVEMENT:
            return movePlayer(message);
        case PLAYER_UPDATE:
            return updatePlayer(message);
        case DATA_UPDATE:
            return updateData(message);
        default:
            return;
    }
}

// The player's own figure has set out before the server heard of it.
void InstanceExtension::movePlayer(const Message& message) {
    InstancePlayer* player = _instance->getPlayer(message.get(CHARACTER_ID));
    GridTile* tile = _instance->getTileByID(message.get(INSTANCE_TILE_ID, -1));
    if (!player || player->isMe() || !player->tile() || !tile)
        return;
    const double speed = message.get(INSTANCE_SPEED_MULT);
    player->setSpeedMult(speed > 0 ? speed : 1);
    player->setPath(_instance->generatePath(*player, tile));
}

void InstanceExtension::updatePlayer(const Message& message) {
    InstancePlayer* player = _instance->getPlayer(message.get(CHARACTER_ID));
    const Ref<CharacterData> data = CharacterData::fromMessage(message);
    if (player && data)
        player->setCharacterData(data);
}

// What the player has changed himself he sees already.
void InstanceExtension::updateData(const Message& message) {
    if (!LoggedInPlayer::current() || LoggedInPlayer::current()->id() != message.get(CHARACTER_ID))
        _instance->setData(GuildHallData::fromMessage(message));
}
