/*
 * Picks a rod, a bobber and a bait for a character from the inventory's stacks that are not used
 * up. Each pick takes the saved id if it is among the candidates, and otherwise goes by rarity.
 * The picks are made once, in the constructor, and don't follow later changes of the inventory.
 */
#include "model/character/FishingGear.h"

#include <algorithm>

#include "model/bait/BaitBook.h"
#include "model/bobber/BobberBook.h"
#include "model/character/Character.h"
#include "model/character/Inventory.h"
#include "model/equipment/EquipmentRef.h"
#include "model/utility/SaveState.h"
#include "model/variable/VariableBook.h"

namespace {

// The one with the saved id, or else the first by the order.
template <class Row, class Order>
Ref<Row> choose(const ItemDatas& items, int savedID, Order order) {
    const auto id = [](const ItemData& stack) { return stack.itemRef->id; };
    const auto rarity = [](const ItemData& stack) { return stack.itemRef->rarity(); };
    auto chosen = std::ranges::find(items, savedID, id);
    // The order decides what the minimum means: std::greater finds the highest rarity, std::less
    // the lowest, and the first stack wins a tie.
    if (chosen == items.end())
        chosen = std::ranges::min_element(items, order, rarity);
    // The cast is unchecked, so the items must all be of the type that Row names.
    return chosen == items.end() ? nullptr : boost::static_pointer_cast<Row>(chosen->itemRef);
}

}  // namespace

// Baits are used up, so the plainest comes first.
FishingGear::FishingGear(const Character& character)
    : rod(choose<EquipmentRef>(getFishingRods(character), saveState().getFishingRod(character.id()), std::greater())),
      bobber(choose<BobberRef>(character.inventory->getItemsByType(ItemRef::ITEM_TYPE_BOBBER),
                               saveState().getFishingBobber(character.id()), std::greater())),
      bait(choose<BaitRef>(character.inventory->getItemsByType(ItemRef::ITEM_TYPE_BAIT),
                           saveState().getFishingBait(character.id()), std::less())) {}

FishingGear::~FishingGear() = default;

ItemDatas FishingGear::getFishingRods(const Character& character) {
    ItemDatas rods =
        character.inventory->getItemsByType(ItemRef::ITEM_TYPE_EQUIPMENT, EquipmentRef::EQUIPMENT_TYPE_MAINHAND);
    const Ref<EquipmentSubtypeRef>& fishing = VariableBook::fishingEquipmentSubtype();
    // Without a fishing subtype every weapon is dropped, and the rod is null.
    std::erase_if(rods, [&](const ItemData& stack) {
        return !fishing || !static_cast<const EquipmentRef&>(*stack.itemRef).hasSubtype(fishing->id);
    });
    return rods;
}
