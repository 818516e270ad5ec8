#include "extensions/InstanceExtension.h"

#include "model/bait/BaitBook.h"
#include "model/bobber/BobberBook.h"
#include "model/character/Character.h"
#include "model/character/CharacterData.h"
#include "model/character/FishingGear.h"
#include "model/character/Me.h"
#include "model/equipment/EquipmentRef.h"
#include "model/fishing/FishingBook.h"
#include "model/fishing/InstanceFishingData.h"
#include "model/guild/GuildHallData.h"
#include "server/ServerConstants.h"
#include "server/ServerNames.h"
#include "ui/fishing/InstanceFishingInterface.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstancePlayer.h"

using namespace ServerConstants;
using enum InstanceAction;

namespace {

// Null for other players, and while the player does not fish.
InstanceFishingInterface* controllerOf(const Instance& room, const InstancePlayer& player) {
    return player.isMe() ? dynamic_cast<InstanceFishingInterface*>(room.modeInterface()) : nullptr;
}

}  // namespace

InstanceExtension::InstanceExtension(const Message& entry)
    : RoomExtension(ServerExtensions::INSTANCE_EXTENSION, entry) {}

void InstanceExtension::doPlayerMovement(const GridTile& tile, double speedMult) {
    send(int(PLAYER_MOVEMENT),
         Message().put(INSTANCE_TILE_ID, tile.id).put(INSTANCE_SPEED_MULT, static_cast<float>(speedMult)));
}

Message InstanceExtension::doFishingStart(int tileID, const FishingGear& gear, bool flipped) {
    const auto idOf = [](const auto& piece) { return piece ? piece->id : -1; };
    Message record;
    record.put(INSTANCE_TILE_ID, tileID)
        .put(FISHING_ROD_ID, idOf(gear.rod))
        .put(FISHING_BOBBER_ID, idOf(gear.bobber))
        .put(FISHING_BAIT_ID, idOf(gear.bait))
        .put(INSTANCE_FLIPPED, flipped);
    send(int(FISHING_START), record);
    return record;
}

void InstanceExtension::doFishingCasting() {
    send(int(FISHING_CASTING));
}

void InstanceExtension::doFishingCast(int distance) {
    send(int(FISHING_CAST), Message().put(FISHING_DISTANCE, distance));
}

void InstanceExtension::doFishingCatching() {
    send(int(FISHING_CATCHING));
}

void InstanceExtension::doFishingCatch(int chanceID) {
    send(int(FISHING_CATCH), Message().put(FISHING_CHANCE_ID, chanceID));
}

void InstanceExtension::doFishingEnd() {
    send(int(FISHING_END));
}

// Fishing goes on only when these three come back. The server need not return the other requests to their sender.
bool InstanceExtension::answers(int sent, const Message& message) const {
    const auto action = InstanceAction(sent);
    if (action != FISHING_CAST && action != FISHING_CATCHING && action != FISHING_CATCH)
        return true;
    return message.get(ACTION_TYPE, -1) == sent && message.get(CHARACTER_ID) == me().id();
}

void InstanceExtension::parse(int action, const Message& message) {
    if (!_instance)
        return;
    InstancePlayer* player = _instance->getPlayer(message.get(CHARACTER_ID));
    switch (InstanceAction(action)) {
        case PLAYER_ENTER:
            return _instance->addPlayer(message);
        case PLAYER_LIST:
            for (const Message& other : message.get(INSTANCE_PLAYERS))
                _instance->addPlayer(other);
            return;
        case PLAYER_EXIT:
            return _instance->removePlayer(message.get(CHARACTER_ID));
        case PLAYER_UPDATE:
            if (const Ref<CharacterData> data = player ? CharacterData::fromMessage(message) : nullptr)
                player->setCharacterData(data);
            return;
        case DATA_UPDATE:
            // The player's own changes are on the screen already.
            if (!player || !player->isMe())
                _instance->setData(GuildHallData::fromMessage(message));
            return;
        default:
            if (player)
                parsePlayer(*player, InstanceAction(action), message);
    }
}

// The player's own figure does most of this before the server hears of it.
void InstanceExtension::parsePlayer(InstancePlayer& player, InstanceAction action, const Message& message) {
    if (!player.isMe())
        switch (action) {
            case PLAYER_MOVEMENT:
                return movePlayer(player, message);
            case FISHING_START:
                if (GridTile* tile = _instance->getTileByID(message.get(INSTANCE_TILE_ID, -1)))
                    player.setTile(tile);
                player.setFishingData(InstanceFishingData::fromMessage(message));
                return player.setFlipped(message.get(INSTANCE_FLIPPED));
            case FISHING_CASTING:
                return player.setFishingState(InstanceFishingData::STATE_CASTING);
            case FISHING_END:
                return player.endFishing();
            default:
                break;
        }
    switch (action) {
        case FISHING_CAST:
            return onCast(player, message);
        case FISHING_CATCHING:
            player.setFishingState(InstanceFishingData::STATE_CATCHING);
            if (InstanceFishingInterface* fishing = controllerOf(*_instance, player))
                fishing->doFishingCatchStart();
            return;
        case FISHING_CATCH:
            return onCatch(player, message);
        default:
            return;
    }
}

void InstanceExtension::onCast(InstancePlayer& player, const Message& message) {
    if (!player.fishingData())
        return;
    player.fishingData()->itemRef = FishingBook::lookup(message.get(FISHING_ITEM_ID, -1));
    player.cast(message.get(FISHING_DISTANCE));
    if (InstanceFishingInterface* fishing = controllerOf(*_instance, player))
        fishing->doFishingCatching();
}

void InstanceExtension::onCatch(InstancePlayer& player, const Message& message) {
    const Ref<FishingItemRef> fish = FishingBook::lookup(message.get(FISHING_ITEM_ID, -1));
    const Ref<ItemRef> item = fish ? fish->itemRef : nullptr;
    const bool success = message.get(FISHING_SUCCESS), wasFishing = bool(player.fishingData());
    player.endFishing();
    if (InstanceFishingInterface* fishing = controllerOf(*_instance, player))
        fishing->doFishingCatchComplete(item, ItemData::listFromMessage(message), message.get(FISHING_WEIGHT), success);
    else if (success && player.isMe())
        // A battle has ended the mode while the answer was on its way.
        me().addItems(ItemData::listFromMessage(message));
    else if (success && wasFishing && item)
        player.showItemObtained(*item);
}

void InstanceExtension::movePlayer(InstancePlayer& player, const Message& message) {
    GridTile* tile = _instance->getTileByID(message.get(INSTANCE_TILE_ID, -1));
    if (!player.tile() || !tile)
        return;
    const double speed = message.get(INSTANCE_SPEED_MULT);
    player.setSpeedMult(speed > 0 ? speed : 1);
    player.setPath(_instance->generatePath(player, tile));
}
