/*
 * Reads a consumable from its XML row and answers what kind it is and where it can be used. The
 * type word becomes a number once, in the constructor, and the later decisions switch on that
 * number. The summary is kept as read and goes through Language at each call.
 */
#include "model/consumable/ConsumableRef.h"

#include "model/book/TypeNames.h"
#include "model/language/Language.h"

namespace {

// The words that a row's type may hold. A new type needs an entry here as well as in the enum, or
// its rows get type 0.
constexpr TypeName NAMES[] = {
    {"key", ConsumableRef::CONSUMABLE_TYPE_KEY},
    {"healingpotion", ConsumableRef::CONSUMABLE_TYPE_HEALING_POTION},
    {"revivepotion", ConsumableRef::CONSUMABLE_TYPE_REVIVE_POTION},
    {"loot", ConsumableRef::CONSUMABLE_TYPE_LOOT},
    {"modifiers", ConsumableRef::CONSUMABLE_TYPE_MODIFIERS},
    {"skincolor", ConsumableRef::CONSUMABLE_TYPE_SKIN_COLOR},
    {"statreset", ConsumableRef::CONSUMABLE_TYPE_STAT_RESET},
    {"superpotion", ConsumableRef::CONSUMABLE_TYPE_SUPER_POTION},
    {"customize", ConsumableRef::CONSUMABLE_TYPE_CUSTOMIZE},
    {"ad", ConsumableRef::CONSUMABLE_TYPE_AD},
};

}  // namespace

// A row that names none of the flags can be viewed with everything displayed, and is not consumed
// by force.
ConsumableRef::ConsumableRef(int id, const XMLReader& row)
    : ItemRef(ITEM_TYPE_CONSUMABLE, id, row),
      consumableType(getConsumableType(row["type"].written)),
      duration(row["value"].real()),
      currencyID(row["currencyID"].integer()),
      viewable(row["viewable"].flag(true)),
      displayQty(row["displayQty"].flag(true)),
      displayCompare(row["displayCompare"].flag(true)),
      displayUnlocked(row["displayUnlocked"].flag(true)),
      forceConsume(row["forceConsume"].flag(false)),
      modifiers(GameModifier::parseXML(row)),
      _summary(row["summary"].text()) {}

int ConsumableRef::getConsumableType(std::string_view word) {
    return typeNumber(NAMES, word);
}

std::string ConsumableRef::summary() const {
    return Language::getString(_summary);
}

// Keys, the three potions, ads and unknown types fall to the default. A new type is therefore
// unusable here until it is listed.
bool ConsumableRef::inventoryUsable() const {
    switch (consumableType) {
        case CONSUMABLE_TYPE_LOOT:
        case CONSUMABLE_TYPE_MODIFIERS:
        case CONSUMABLE_TYPE_SKIN_COLOR:
        case CONSUMABLE_TYPE_STAT_RESET:
        case CONSUMABLE_TYPE_CUSTOMIZE:
            return true;
        default:
            return false;
    }
}
