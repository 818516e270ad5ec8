/*
 * Reads a trade recipe and decides whether the player may see it. What reveals it is resolved once
 * from the row, while isOpen checks it against the current player at each call.
 */
#include "model/craft/CraftTradeRef.h"

#include <algorithm>

#include "model/character/LoggedInPlayer.h"
#include "model/utility/Parse.h"
#include "model/variable/VariableBook.h"

namespace {

// A row without a requirement gives null, which isOpen treats as fulfilled.
Ref<GameRequirement> requirementOf(const XMLValue& type) {
    return type.exists() ? VariableBook::getGameRequirement(GameRequirement::getType(type.written)) : nullptr;
}

std::vector<Ref<ItemRef>> revealItems(const XMLReader& row) {
    std::vector<Ref<ItemRef>> items;
    for (const XMLReader& item : row.children("reveal"))
        items.push_back(ItemRef::fromXml(item));
    return items;
}

}  // namespace

CraftTradeRef::CraftTradeRef(int id, const XMLReader& row)
    : id(id),
      type(Util::isWord(row["type"].written, "mount") ? TRADE_TYPE_MOUNT : TRADE_TYPE_NONE),
      tradeRef(row),
      _requirement(requirementOf(row["requirement"])),
      _revealItems(revealItems(row)) {}

// A recipe without a result item is closed. With no reveal items the last test passes even when
// nobody is logged in; otherwise a missing player or a null item closes the recipe.
bool CraftTradeRef::isOpen() const {
    const LoggedInPlayer* player = LoggedInPlayer::current();
    return tradeRef.resultItem.itemRef && (!_requirement || _requirement->requirementsMet()) &&
           std::ranges::all_of(_revealItems, [player](const Ref<ItemRef>& item) {
               return player && item && player->hasOwnedItem(*item);
           });
}
