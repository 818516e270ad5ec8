/*
 * Applies the server's team and item pushes to the player's character. Both lists of an item push
 * take the same path: the character changes first, then one notice is queued for each item.
 */
#include "dalcs/CharacterDALC.h"
#include "hub/pushes/Pushes.h"
#include "model/character/Character.h"
#include "model/team/Teams.h"
#include "ui/notification/GameNotification.h"

namespace {

// A push without teammates leaves the present team alone instead of replacing it.
void onSaveTeam(const Message& push) {
    if (push.has(wire::TEAMMATES))
        me().teams->setTeam(TeamData(push));
}

void adjustItems(const Message& list, void (Character::*change)(const ItemDatas&), Notice::Type notice) {
    const ItemDatas items = ItemData::listFromMessage(list);
    if (!items.empty())
        (me().*change)(items);
    for (const ItemData& item : items)
        notifications().addToQueue({.type = notice, .charID = me().id(), .item = item});
}

void onAdjustItems(const Message& push) {
    adjustItems(push.get(wire::ITEM_ADDED), &Character::addItems, Notice::TYPE_ITEM_ADDED);
    adjustItems(push.get(wire::ITEM_REMOVED), &Character::removeItems, Notice::TYPE_ITEM_REMOVED);
}

}  // namespace

CharacterPushes::CharacterPushes() {
    CharacterDALC::on(CharacterDALC::SAVE_TEAM, this, onSaveTeam);
    CharacterDALC::on(CharacterDALC::ADJUST_ITEMS, this, onAdjustItems);
}
