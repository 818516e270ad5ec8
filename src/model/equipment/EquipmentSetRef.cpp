/*
 * Builds equipment sets and their bonuses from XML rows. Pieces, rarity and abilities are resolved
 * through the other books during construction, while the description text and its colour are
 * worked out at each call.
 */
#include "model/equipment/EquipmentSetRef.h"

#include "model/ability/AbilityBook.h"
#include "model/equipment/EquipmentBook.h"
#include "model/language/Language.h"
#include "model/rarity/RarityBook.h"
#include "model/utility/Markup.h"

namespace {

// An id that the lookup does not find is left out, so the list holds no null pieces and may be
// shorter than the row's own.
std::vector<Ref<EquipmentRef>> members(const XMLReader& row) {
    std::vector<Ref<EquipmentRef>> equipment;
    for (const XMLReader& member : row.children("equipment"))
        if (Ref<EquipmentRef> piece = EquipmentBook::lookup(member["id"].integer()))
            equipment.push_back(piece);
    return equipment;
}

}  // namespace

EquipmentSetBonusRef::EquipmentSetBonusRef(const XMLReader& bonus)
    : count(bonus["count"].integer()),
      abilities(AbilityBook::lookupAbilities(bonus["abilities"].text())),
      modifiers(GameModifier::parseXML(bonus)),
      _desc(bonus["desc"].text()) {}

std::string EquipmentSetBonusRef::desc() const {
    return Language::getString(_desc);
}

// Abilities named by the bonus itself win; only without them are the modifiers searched.
Ref<AbilityRef> EquipmentSetBonusRef::getFirstAbility() const {
    return abilities.empty() ? GameModifier::getFirstAbility(modifiers) : abilities.front();
}

EquipmentSetRef::EquipmentSetRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      textSize(row["textSize"].integer(16)),
      rarityRef(RarityBook::lookup(row["rarity"].written)),
      equipment(members(row)),
      bonuses(row.list<EquipmentSetBonusRef>("bonus")) {}

std::string EquipmentSetRef::getEnabledColor(const std::string& text, bool equipped) const {
    if (!equipped)
        return Util::colorString(text, 0x999999);
    // A set without a known rarity leaves worn text uncoloured.
    return rarityRef ? rarityRef->convertString(text) : text;
}
