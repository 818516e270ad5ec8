/*
 * Builds a quest from its table row: the rarity is resolved by lookup, and rewards without a known
 * item are dropped.
 */
#include "model/daily/DailyQuestBook.h"

#include "model/assets/AssetURL.h"
#include "model/rarity/RarityBook.h"

DailyQuestRef::DailyQuestRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      amount(row["amount"].integer()),
      rarityRef(RarityBook::lookup(row["rarity"].written)),
      items(ItemData::parseXml(row)) {
    std::erase_if(items, [](const ItemData& item) { return !item.itemRef; });
}

std::string DailyQuestRef::assetFolder() const {
    return AssetURL::DAILY;
}
