#include "ui/instance/InstanceMessages.h"

#include "model/character/Character.h"
#include "model/character/CharacterData.h"
#include "model/character/Me.h"
#include "model/fishing/FishingBook.h"
#include "model/fishing/InstanceFishingData.h"
#include "model/guild/GuildHallData.h"
#include "ui/fishing/FishingCaptureWindow.h"
#include "ui/fishing/InstanceFishingInterface.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstancePlayer.h"

InstancePlayer* InstanceMessages::other(int charID) const {
    InstancePlayer* player = _instance.getPlayer(charID);
    return player && !player->isMe() ? player : nullptr;
}

InstanceFishingInterface* InstanceMessages::controllerOf(const InstancePlayer& player) const {
    return player.isMe() ? dynamic_cast<InstanceFishingInterface*>(_instance.modeInterface()) : nullptr;
}

void InstanceMessages::onPlayerEnter(const Message& player) {
    _instance.addPlayer(player);
}

void InstanceMessages::onPlayerExit(int charID) {
    _instance.removePlayer(charID);
}

void InstanceMessages::onPlayerMovement(int charID, int tileID, double speedMult) {
    InstancePlayer* player = other(charID);
    GridTile* tile = _instance.getTileByID(tileID);
    if (!player || !player->tile() || !tile)
        return;
    player->setSpeedMult(speedMult > 0 ? speedMult : 1);
    player->setPath(_instance.generatePath(*player, tile));
}

void InstanceMessages::onPlayerUpdate(const Ref<CharacterData>& profile) {
    if (InstancePlayer* player = _instance.getPlayer(profile->charID))
        player->setCharacterData(profile);
}

void InstanceMessages::onDataUpdate(int charID, const Ref<GuildHallData>& data) {
    // The player may be decorating, too, and be further than this.
    if (data && _instance.data())
        data->keepChoices(*_instance.data(), charID == me().id());
    _instance.setData(data);
}

void InstanceMessages::onFishingStart(int charID, int tileID, bool flipped,
                                      const Ref<InstanceFishingData>& fishingData) {
    InstancePlayer* player = other(charID);
    if (!player)
        return;
    if (GridTile* tile = _instance.getTileByID(tileID))
        player->setTile(tile);
    player->setFishingData(fishingData);
    player->setFlipped(flipped);
}

void InstanceMessages::onFishingCasting(int charID) {
    if (InstancePlayer* player = other(charID))
        player->setFishingState(InstanceFishingData::STATE_CASTING);
}

void InstanceMessages::onFishingCast(int charID, int distance, const Ref<FishingItemRef>& hooked) {
    InstancePlayer* player = _instance.getPlayer(charID);
    if (!player || !player->fishingData())
        return;
    player->fishingData()->itemRef = hooked;
    player->cast(distance);
    if (InstanceFishingInterface* fishing = controllerOf(*player))
        fishing->doFishingCatching();
}

void InstanceMessages::onFishingCatching(int charID) {
    InstancePlayer* player = _instance.getPlayer(charID);
    if (!player)
        return;
    player->setFishingState(InstanceFishingData::STATE_CATCHING);
    if (InstanceFishingInterface* fishing = controllerOf(*player))
        fishing->doFishingCatchStart();
}

void InstanceMessages::onFishingCatch(int charID, const FishingCatch& result) {
    InstancePlayer* player = _instance.getPlayer(charID);
    if (!player)
        return;
    const bool wasFishing = bool(player->fishingData());
    player->endFishing();
    if (player->isMe() && result.success)
        receiveCatch(result);
    else if (result.success && wasFishing && result.fish && result.fish->itemRef)
        player->showItemObtained(*result.fish->itemRef);
    if (InstanceFishingInterface* fishing = controllerOf(*player))
        fishing->doFishingCatchComplete(result.success);
}

void InstanceMessages::onFishingEnd(int charID) {
    if (InstancePlayer* player = other(charID))
        player->endFishing();
}
