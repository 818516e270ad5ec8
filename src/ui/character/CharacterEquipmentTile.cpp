/*
 * Shows what one slot holds and lets the player fill it when it is empty. The base class owns the
 * icon, the mark on it and the handling of clicks. Each subclass looks up its own item in
 * update(), hands it to showItem(), and names the window to open in choose().
 */
#include "ui/character/CharacterEquipmentTile.h"

#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/character/Inventory.h"
#include "model/equipment/Equipment.h"
#include "model/mount/Mounts.h"
#include "model/platform/AppInfo.h"
#include "model/sound/SoundRef.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/equipment/EquipmentOpeners.h"
#include "ui/item/ItemIcon.h"
#include "ui/mount/MountOpeners.h"

CharacterSlotTile::CharacterSlotTile(const Ref<CharacterData>& characterData, bool editable)
    : _characterData(characterData),
      icon(*addChild(make<ItemIcon>(nullptr, 1, ItemIconOptions{.clickable = true}))),
      _editable(editable) {
    icon.setItemTooltipType(editable ? ItemTooltip::TYPE_CHANGE : ItemTooltip::TYPE_NONE);
    icon.setCharacterTooltip(characterData);
    icon.setEquipment(characterData->equipment);
    addEventListener(MouseEvent::CLICK, this, &CharacterSlotTile::onClick);
}

void CharacterSlotTile::showItem(const Ref<ItemRef>& item, const Ref<ItemRef>& cosmetic, bool available) {
    icon.setItem(item);
    icon.setCosmeticTooltip(cosmetic);
    // A look worn over an item comes first, then the hint that an empty slot can be filled.
    // Otherwise the mark must be hidden, as the icon is reused and may still carry an earlier one.
    if (item && cosmetic)
        icon.playComparison(ItemCompareWidget::COMPARE_COSMETIC);
    else if (!item && available && _editable)
        icon.playComparison(ItemCompareWidget::COMPARE_BETTER);
    else
        icon.hideComparison();
}

// A filled slot leaves the rest to its tooltip, which on phones also makes the sound.
void CharacterSlotTile::onClick() {
    // Off phones each click sounds here; on phones only a click on an empty slot does.
    if (!icon.itemRef() || !AppInfo::isMobile())
        AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
    if (_editable && !icon.itemRef())
        choose();
}

CharacterEquipmentTile::CharacterEquipmentTile(int slot, const Ref<CharacterData>& characterData, bool editable)
    : CharacterSlotTile(characterData, editable),
      _slot(slot) {
    // INVENTORY_CHANGE comes from the player's own character, so a tile that shows someone else
    // has no use for it.
    if (editable)
        me().addEventListener(CharacterEvent::INVENTORY_CHANGE, this, &CharacterEquipmentTile::update);
}

void CharacterEquipmentTile::update() {
    const Ref<EquipmentRef> piece = _characterData->equipment->getEquipmentSlot(_slot),
                            look = _characterData->equipment->getCosmeticSlot(_slot);
    // A look counts only over a worn piece whose subtypes match, and not if the two are related.
    const bool disguised = piece && look && piece->subtypesMatch(*look) && !piece->isRelated(look.get());
    // This asks for the player's own bag whoever is shown; showItem() uses the answer only in an
    // editable tile.
    const ItemDatas owned =
        me().inventory->getItemsByType(ItemRef::ITEM_TYPE_EQUIPMENT, Equipment::getSlotEquipmentType(_slot));
    showItem(piece, disguised ? look : nullptr, !owned.empty());
}

void CharacterEquipmentTile::choose() {
    showEquipmentWindow(_slot, findCharacterWindow());
}

void CharacterMountTile::update() {
    const Mounts& mounts = *_characterData->mounts;
    const Ref<MountData> ridden = mounts.getMountEquipped();
    icon.setItemTooltipData(ridden);
    // With no mount ridden the item is null, and owning at least one mount brings up the hint.
    showItem(ridden ? ridden->mountRef : nullptr, mounts.cosmetic(), !mounts.mounts().empty());
}

void CharacterMountTile::choose() {
    showMountSelectWindow(findCharacterWindow());
}
