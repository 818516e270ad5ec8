/*
 * Reads one price row. Without a rank it gets -1, which CraftBook::getItemReforgeRef accepts for
 * items of any rank.
 */
#include "model/craft/CraftRef.h"

#include "model/rarity/RarityBook.h"

CraftRef::CraftRef(int id, const XMLReader& row)
    : id(id),
      link(row["link"].text()),
      rank(row["rank"].integer(-1)),
      itemType(ItemRef::getItemType(row["itemType"].written)),
      rarityRef(RarityBook::lookup(row["rarity"].written)),
      requiredItems(ItemData::parseXml(row.child("requirements"))) {}
