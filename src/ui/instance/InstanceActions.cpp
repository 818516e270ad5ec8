/*
 * Carries out what an object of the room offers: a waiting reward first, otherwise its story and
 * then the action of its type. executeObject() remembers the object and passes its row to
 * executeObjectRef(), which goes on in a callback once the story is over. act() sends the types in
 * the table to a feature and handles the others in a switch. A reward's items arrive with the
 * server's reply and go to the character before a window shows them.
 */
#include "ui/instance/InstanceActions.h"

#include "dalcs/CharacterDALC.h"
#include "hub/CheckChain.h"
#include "hub/Features.h"
#include "model/character/Character.h"
#include "model/event/EventRef.h"
#include "model/instance/InstanceBook.h"
#include "ui/dialog/Ask.h"
#include "ui/event/EventOpeners.h"
#include "ui/fishing/FishingOpeners.h"
#include "ui/instance/EnterInstance.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstanceObject.h"
#include "ui/instance/RoomMode.h"
#include "ui/item/ItemOpeners.h"
#include "ui/item/ItemUse.h"
#include "ui/story/Story.h"

namespace {

// act() searches this table before its switch, and the first match wins. A type listed here
// therefore never reaches a case of its own there.
constexpr std::pair<InstanceObjectRef::ObjectType, Feature> FEATURE_OBJECTS[] = {
    {InstanceObjectRef::OBJECT_TYPE_QUEST, Feature::ZONE},
    {InstanceObjectRef::OBJECT_TYPE_PVP, Feature::PVP},
    {InstanceObjectRef::OBJECT_TYPE_LEADERBOARD, Feature::LEADERBOARD},
    {InstanceObjectRef::OBJECT_TYPE_CRAFT, Feature::CRAFT},
    {InstanceObjectRef::OBJECT_TYPE_SHOP, Feature::SHOP},
    {InstanceObjectRef::OBJECT_TYPE_RAID, Feature::RAID},
    {InstanceObjectRef::OBJECT_TYPE_DAILY_QUESTS, Feature::DAILY_QUESTS},
    {InstanceObjectRef::OBJECT_TYPE_FUSION, Feature::FUSION},
    {InstanceObjectRef::OBJECT_TYPE_MOUNTS, Feature::MOUNTS},
    {InstanceObjectRef::OBJECT_TYPE_RIFTS, Feature::RIFT},
    {InstanceObjectRef::OBJECT_TYPE_RUNE, Feature::RUNES},
    {InstanceObjectRef::OBJECT_TYPE_GAUNTLET, Feature::GAUNTLET},
    {InstanceObjectRef::OBJECT_TYPE_FISHING, Feature::FISHING},
    {InstanceObjectRef::OBJECT_TYPE_FAMILIAR_STABLE, Feature::FAMILIAR_STABLE},
    {InstanceObjectRef::OBJECT_TYPE_ENCHANTS, Feature::ENCHANTS},
    {InstanceObjectRef::OBJECT_TYPE_INVASION, Feature::INVASION},
    {InstanceObjectRef::OBJECT_TYPE_BRAWL, Feature::BRAWL},
    {InstanceObjectRef::OBJECT_TYPE_FISHING_SHOP, Feature::FISHING_SHOP},
    {InstanceObjectRef::OBJECT_TYPE_FISHING_MODE, Feature::FISHING_MODE},
};

// A consumable that must be used takes the place of the list.
void receiveReward(const Message& reply) {
    // The items are added before anything is shown or used. An empty list opens no item window.
    const ItemDatas items = ItemData::listFromMessage(reply);
    me().addItems(items);
    if (!useForcedConsumable(items) && !items.empty())
        showItems(items, {.added = true});
}

}  // namespace

void InstanceActions::executeObject(InstanceObject& object) {
    if (roomMode() == RoomMode::HALL_EDIT)
        return;
    // This must be set before the action runs, because Instance::setMode() passes the object to
    // the fishing controls. The reference is weak, so object() becomes null when the object is
    // gone.
    _object = &object;
    executeObjectRef(object.objectRef);
}

// A reward comes before the story, and also after it if it has become available meanwhile.
void InstanceActions::executeObjectRef(const Ref<InstanceObjectRef>& object) {
    // The reward is looked up twice: now, to leave out the story if one is waiting, and again in
    // the callback, since time may have passed. The callback holds the row itself, so it does not
    // depend on the object still standing in the room.
    showStoryOnce(object->getAvailableReward() ? nullptr : object->getDialogRef(), this, [this, object] {
        if (const Ref<ItemRewardRef> reward = object->getAvailableReward())
            showStory(reward->dialog(), this, [this, reward] { doItemReward(reward); });
        else
            act(*object);
    });
}

void InstanceActions::doItemReward(const Ref<ItemRewardRef>& reward) {
    // Just the reward's id is sent; what the player gets is read from the reply.
    ask(_instance, holdCheckChain(CharacterDALC::doItemReward(reward->id)), {.apply = receiveReward});
}

void InstanceActions::act(const InstanceObjectRef& object) {
    for (const auto& [type, feature] : FEATURE_OBJECTS)
        if (type == object.type)
            return enterFeature(feature);
    // The meaning of `value` depends on the type: a room's number here, the key of a dialog in the
    // next case. A number without a room does nothing, as doEnterInstance() ignores null. Types in
    // neither the table nor this switch have no action.
    switch (object.type) {
        case InstanceObjectRef::OBJECT_TYPE_INSTANCE:
            return doEnterInstance(InstanceBook::lookup(Util::parseInteger(object.value)));
        case InstanceObjectRef::OBJECT_TYPE_DIALOG:
            return void(showStory(DialogBook::lookup(object.value)));
        case InstanceObjectRef::OBJECT_TYPE_PVP_STATUES:
        case InstanceObjectRef::OBJECT_TYPE_FISHING_STATUES:
            return showStatueRanking(object.type);
        case InstanceObjectRef::OBJECT_TYPE_FISHING_EVENTS:
            return showFishingEventWindow();
    }
}

void InstanceActions::showStatueRanking(int objectType) {
    // Without data of an earlier event there is no ranking to open, and the press has no effect.
    if (const PreviousEventData* previous = _instance.getPreviousEventData(objectType))
        showEventLeaderboardWindow(previous->eventRef->type, previous->eventRef->id);
}
