// The book of an event type whose difficulties are grouped into tiers, each with a name and a colour.
#pragma once

#include "model/event/EventBook.h"
#include "model/rarity/RarityBook.h"

class EventTierRef : public BaseRef {
public:
    EventTierRef(int id, const XMLReader& row)
        : BaseRef(id, row),
          difficulty(row["difficulty"].integer()),
          rarityRef(RarityBook::lookup(row["rarity"].written)) {}

    // The first difficulty of the tier.
    const int difficulty;
    // May be null.
    const Ref<RarityRef> rarityRef;
};

template <class Row>
class TieredEventBook : public EventTypeBook<Row> {
public:
    static void init(const XMLReader& document) {
        EventTypeBook<Row>::init(document);
        _tiers.read(document.children("tiers/tier"));
    }

    // The last tier that begins at or below the difficulty, else the first tier. Null without tiers.
    static Ref<EventTierRef> getDifficultyTier(int difficulty) {
        Ref<EventTierRef> found;
        for (const Ref<EventTierRef>& tier : _tiers.rows())
            if (!found || (tier->difficulty <= difficulty && tier->difficulty > found->difficulty))
                found = tier;
        return found;
    }

private:
    static inline Table<EventTierRef, BY_ID> _tiers;
};
