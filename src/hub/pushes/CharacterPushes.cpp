#include "Main.h"
#include "dalcs/CharacterDALC.h"
#include "hub/Project.h"
#include "hub/pushes/Pushes.h"
#include "model/character/Character.h"
#include "model/mount/Mounts.h"
#include "model/team/Teams.h"
#include "runtime/time/Timer.h"
#include "ui/notification/GameNotification.h"

namespace {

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

struct MaximumChange : LoginPart {};

// A full counter stands still, and only the server knows when the first gain above an old maximum is due. Several
// levels may come at once.
void onMaximumChange() {
    MaximumChange* change = &mine<MaximumChange>();
    cancelCallbacks(change);
    Timers::after(0, change, [] { Main::PROJECT()->doUpdateTimers(); });
}

}  // namespace

CharacterPushes::CharacterPushes() {
    CharacterDALC::on(CharacterDALC::SAVE_TEAM, this, onSaveTeam);
    CharacterDALC::on(CharacterDALC::ADJUST_ITEMS, this, onAdjustItems);
    me().on(CharacterEvent::LEVEL_CHANGE, this, onMaximumChange);
    me().mounts->on(Event::CHANGE, this, onMaximumChange);
}
