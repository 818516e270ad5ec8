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
#include "server/FishingConstants.h"
#include "server/InstanceConstants.h"
#include "server/ServerNames.h"

using namespace ServerConstants;
using enum InstanceAction;

InstanceExtension::InstanceExtension(const Message& entry)
    : RoomExtension(ServerExtensions::INSTANCE_EXTENSION, entry) {}

void InstanceExtension::doPlayerMovement(int tileID, double speedMult) {
    send(int(PLAYER_MOVEMENT),
         Message().put(INSTANCE_TILE_ID, tileID).put(INSTANCE_SPEED_MULT, static_cast<float>(speedMult)));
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
    InstanceListener& instance = *_instance;
    const int charID = message.get(CHARACTER_ID), tileID = message.get(INSTANCE_TILE_ID, -1);
    const auto fish = [&] { return FishingBook::lookup(message.get(FISHING_ITEM_ID, -1)); };
    switch (InstanceAction(action)) {
        case PLAYER_ENTER:
            return instance.onPlayerEnter(message);
        case PLAYER_LIST:
            for (const Message& player : message.get(INSTANCE_PLAYERS))
                instance.onPlayerEnter(player);
            return;
        case PLAYER_EXIT:
            return instance.onPlayerExit(charID);
        case PLAYER_MOVEMENT:
            return instance.onPlayerMovement(charID, tileID, message.get(INSTANCE_SPEED_MULT));
        case PLAYER_UPDATE:
            if (const Ref<CharacterData> profile = CharacterData::fromMessage(message))
                instance.onPlayerUpdate(profile);
            return;
        case DATA_UPDATE:
            return instance.onDataUpdate(charID, GuildHallData::fromMessage(message));
        case FISHING_START:
            return instance.onFishingStart(charID, tileID, message.get(INSTANCE_FLIPPED),
                                           InstanceFishingData::fromMessage(message));
        case FISHING_CASTING:
            return instance.onFishingCasting(charID);
        case FISHING_CAST:
            return instance.onFishingCast(charID, message.get(FISHING_DISTANCE), fish());
        case FISHING_CATCHING:
            return instance.onFishingCatching(charID);
        case FISHING_CATCH:
            return instance.onFishingCatch(charID, {.success = message.get(FISHING_SUCCESS),
                                                    .fish = fish(),
                                                    .items = ItemData::listFromMessage(message),
                                                    .weight = message.get(FISHING_WEIGHT)});
        case FISHING_END:
            return instance.onFishingEnd(charID);
    }
}
