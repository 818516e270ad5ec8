// The quests of which the server hands out some each day. A quest's id is its place in the table.
#pragma once

#include "model/book/BaseRef.h"
#include "model/book/Book.h"
#include "model/item/ItemData.h"
#include "model/rarity/RarityRef.h"

class DailyQuestRef : public BaseRef {
public:
    DailyQuestRef(int id, const XMLReader& row);

    // A quest without a known rarity is left out of the book.
    bool complete() const { return bool(rarityRef); }

    // How often its action must be done. It fills "[value]" in the texts, see Util::parseDailyQuestString().
    const int amount;
    const Ref<RarityRef> rarityRef;
    // Only those that the item tables have.
    ItemDatas items;

protected:
    std::string assetFolder() const override;
};

class DailyQuestBook : public Book<DailyQuestRef, BY_POSITION, "quest"> {};
