/*
 * Decides which potions suit a fighter's state and lets the player pick one. canTakePotion() and
 * choosePotion() share the same choice of types, so a fighter that passes the first test also gets
 * past both refusals of the second, as long as nothing changes in between.
 */
#include "ui/consumable/PotionChoice.h"

#include "model/character/Character.h"
#include "model/character/Inventory.h"
#include "model/consumable/ConsumableBook.h"
#include "model/language/LanguageLink.h"
#include "server/ErrorCode.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/item/ItemSelectWindow.h"

namespace {

// The types of consumable that would help; empty for a fighter that needs none.
std::vector<int> potionTypesFor(const Patient& patient) {
    constexpr int SUPER = ConsumableRef::CONSUMABLE_TYPE_SUPER_POTION;
    // The first case that fits wins. Health 0 asks for revival, and 40 of 100 for healing,
    // whatever the shield is.
    if (patient.health <= 0)
        return {SUPER, ConsumableRef::CONSUMABLE_TYPE_REVIVE_POTION};
    if (patient.health < patient.healthTotal)
        return {SUPER, ConsumableRef::CONSUMABLE_TYPE_HEALING_POTION};
    // A damaged shield counts only if the player owns a super potion. With full health, shield 5
    // of 20 and none in the bag, the fighter is treated as needing nothing.
    if (patient.shield < patient.shieldTotal &&
        me().inventory->getItemTypeQty(ItemRef::ITEM_TYPE_CONSUMABLE, SUPER) > 0)
        return {SUPER};
    return {};
}

}  // namespace

bool canTakePotion(const Patient& patient) {
    return patient.potions > 0 && !potionTypesFor(patient).empty();
}

void choosePotion(const Patient& patient, const std::string& economyContext, Object& owner,
                  std::function<void(int potion)> chosen) {
    // The limit is tested first, so a healthy fighter without potions left gets the message about
    // the limit.
    if (patient.potions <= 0)
        return showErrorCode(ErrorCode::DUNGEON_CONSUMABLE_LIMIT);
    const std::vector<int> types = potionTypesFor(patient);
    if (types.empty())
        return showError(lang::BATTLE_ENTITY_NO_POTIONS_NEEDED());
    const std::vector<Ref<ConsumableRef>> potions = ConsumableBook::getConsumablesByTypes(types);
    ItemSelectWindow* window = DialogManager::showDialog(make<ItemSelectWindow>(
        std::vector<Ref<ItemRef>>(potions.begin(), potions.end()), economyContext, patient.name));
    window->on(Event::SELECT, &owner, [window, chosen = std::move(chosen)] { chosen(window->selectedItem()->id); });
}
