/*
 * Reads a reward and its item from the same row and tells whether it can be claimed at present.
 */
#include "model/item/ItemRewardRef.h"

#include "model/character/LoggedInPlayer.h"
#include "model/dialog/DialogBook.h"

ItemRewardRef::ItemRewardRef(int id, const XMLReader& row)
    : id(id),
      type(Util::isWord(row["rewardType"].written, "login") ? REWARD_TYPE_LOGIN : REWARD_TYPE_NONE),
      link(row["link"].link()),
      itemData(row),
      _dialog(row["dialog"].text()),
      _date(DateRef::fromXML(row)) {}

// The item is tested before its `unique` flag is read, since it may be null. Without a player,
// ownership does not count.
bool ItemRewardRef::getAvailable() const {
    const Ref<ItemRef>& item = itemData.itemRef;
    const LoggedInPlayer* player = LoggedInPlayer::current();
    return getActive() && item && !(item->unique && player && player->hasOwnedItem(*item));
}

Ref<DialogRef> ItemRewardRef::dialog() const {
    return _dialog.empty() ? nullptr : DialogBook::lookup(_dialog);
}
