#include "ui/item/ItemStats.h"

#include "model/character/Character.h"
#include "model/enchant/Enchants.h"
#include "model/equipment/Equipment.h"
#include "model/familiar/FamiliarStable.h"
#include "model/mount/Mounts.h"
#include "model/utility/Saturated.h"
#include "model/variable/VariableBook.h"
#include "ui/item/ItemTooltip.h"

namespace {

CharacterStats statsOfPiece(const EquipmentRef* piece) {
    return piece ? CharacterStats{piece->power, piece->stamina, piece->agility} : CharacterStats{};
}

std::optional<CharacterStats> statsOfMount(const MountRef& mount, const ItemTooltipSubject& subject) {
    const int tier = getItemTier(subject);
    if (const auto* owned = subject.dataAs<MountData>())
        return owned->getStats(tier);
    if (!mount.stats)
        return {};
    const auto share = [total = mount.mountRarityRef->getStats(0, tier)](double part) {
        return Util::saturated(roundHalfUp(total * part));
    };
    return CharacterStats{share(mount.stats->power), share(mount.stats->stamina), share(mount.stats->agility)};
}

bool isAboutToBoard(const FamiliarRef& familiar, const ItemTooltipSubject& subject) {
    return subject.boarding && me().familiarStable()->getFamiliarQty(familiar) < VariableBook::familiarStableMaxQty();
}

std::optional<CharacterStats> getItemStats(const ItemTooltipSubject& subject) {
    if (const auto* piece = subject.itemAs<EquipmentRef>())
        return statsOfPiece(piece);
    if (const auto* mount = subject.itemAs<MountRef>())
        return statsOfMount(*mount, subject);
    if (const auto* familiar = subject.itemAs<FamiliarRef>())
        return familiar->getStats(me().getTotalStats().total(), isAboutToBoard(*familiar, subject) ? 1 : 0);
    if (const auto* enchant = subject.dataAs<EnchantData>())
        return enchant->stats;
    return {};
}

// Of what the player uses in the item's place; empty where there is nothing to compare.
std::optional<CharacterStats> getComparedStats(const ItemTooltipSubject& subject) {
    if (subject.itemAs<EquipmentRef>())
        return statsOfPiece(getWornPiece(*subject.itemRef).get());
    if (subject.itemAs<MountRef>()) {
        const Ref<MountData> ridden = me().mounts->getMountEquipped();
        return ridden ? ridden->getStats(me().tier()) : CharacterStats{};
    }
    if (const auto* familiar = subject.itemAs<FamiliarRef>())
        return familiar->getStats(me().getTotalStats().total());
    if (!subject.dataAs<EnchantData>() || subject.index < 0)
        return {};
    const Ref<EnchantData> slotted = me().enchants->getEnchantSlot(subject.index);
    return slotted ? slotted->stats : CharacterStats{};
}

bool isItemInUse(const ItemTooltipSubject& subject) {
    if (const auto* mount = subject.dataAs<MountData>())
        return me().mounts->getMountEquipped() == mount;
    return getWornPiece(*subject.itemRef) == subject.itemRef;
}

}  // namespace

int getItemTier(const ItemTooltipSubject& subject) {
    if (!subject.itemAs<MountRef>())
        return subject.itemRef->tier();
    return subject.characterData ? subject.characterData->tier() : me().tier();
}

ItemComparison compareItem(const ItemTooltipSubject& subject) {
    const std::optional<CharacterStats> stats = getItemStats(subject), compared = getComparedStats(subject);
    const CharacterStats own = stats.value_or(CharacterStats{}), other = compared.value_or(own);
    return {stats,
            {own.power - other.power, own.stamina - other.stamina, own.agility - other.agility},
            isItemInUse(subject)};
}

Ref<EquipmentRef> getWornPiece(const ItemRef& item) {
    const auto* piece = dynamic_cast<const EquipmentRef*>(&item);
    return piece ? me().equipment->getEquipmentSlot(Equipment::getAvailableSlot(piece->equipmentType())) : nullptr;
}
