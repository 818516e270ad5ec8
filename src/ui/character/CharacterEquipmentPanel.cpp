/*
 * Builds the panel from a table of slots and fills it from one CharacterData. The constructor
 * makes the tiles once and keeps plain pointers to them; update() then replaces the figure,
 * rewrites the stats and has each tile refresh itself. A cosmetic button leads to the window for
 * the piece worn in its slot, or to an error if nothing is worn there.
 */
#include "ui/character/CharacterEquipmentPanel.h"

#include "model/equipment/Equipment.h"
#include "model/language/LanguageLink.h"
#include "model/mount/MountBook.h"
#include "model/mount/Mounts.h"
#include "model/utility/Numbers.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/character/CharacterEquipmentTile.h"
#include "ui/dialog/Dialogs.h"
#include "ui/equipment/EquipmentOpeners.h"

namespace {

// By slot: its place in the layout, and the button for its look if it can have one.
constexpr struct {
    // The row number is the slot number given to the tile, so the rows must stay in the order of
    // Equipment's slots. A row without a second entry has a null button, which the constructor
    // skips.
    const char *place, *cosmeticBtn = nullptr;
} PANEL_SLOTS[Equipment::SLOTS] = {
    {"mainhand", "cosmeticMainhandBtn"},
    {"offhand", "cosmeticOffhandBtn"},
    {"head", "cosmeticHeadBtn"},
    {"body", "cosmeticBodyBtn"},
    {"neck"},
    {"ring"},
    {"accessory"},
    {"pet"},
};

}  // namespace

CharacterEquipmentPanel::CharacterEquipmentPanel(const Ref<CharacterData>& characterData, bool editable)
    : GameSprite("character/CharacterEquipmentPanel"),
      _characterData(characterData) {
    showText("levelTxt", lang::UI_CURRENT_LEVEL({Util::numberFormat(characterData->level)}));
    for (int slot = 0; slot < Equipment::SLOTS; ++slot) {
        _tiles.push_back(&place(PANEL_SLOTS[slot].place, make<CharacterEquipmentTile>(slot, characterData, editable)));
        if (const char* button = PANEL_SLOTS[slot].cosmeticBtn) {
            showPart(button, editable);
            onPress(button, [=, this] { showCosmetics(slot); });
        }
    }
    if (MountBook::size() > 0)
        _tiles.push_back(&place("mount", make<CharacterMountTile>(characterData, editable)));
    Sprite& stand = part<Sprite>("display");
    // The figure must not catch clicks meant for the slots around it.
    stand.setMouseEnabled(false);
    stand.setMouseChildren(false);
    update();
}

void CharacterEquipmentPanel::update() {
    // A rider is drawn smaller, to fit between the slots.
    const bool riding = _characterData->showMount && _characterData->mounts->getDisplayMount();
    // The look of a CharacterDisplay is fixed at construction, so changed gear needs another
    // figure.
    setDisplay(_characterData->toCharacterDisplay(riding ? 2 : 3, riding));
    setStats(_characterData->getTotalStats());
    for (GameSprite* tile : _tiles)
        tile->update();
}

void CharacterEquipmentPanel::setDisplay(const Ref<CharacterDisplay>& display) {
    Sprite& stand = part<Sprite>("display");
    // The old figure goes first, so that two never stand here together. A null display leaves the
    // stand empty.
    stand.removeAllChildren();
    if (display)
        stand.addChild(display);
}

void CharacterEquipmentPanel::setStats(const CharacterStats& stats) {
    showText("powerTxt", Util::numberFormat(stats.power));
    showText("staminaTxt", Util::numberFormat(stats.stamina));
    showText("agilityTxt", Util::numberFormat(stats.agility));
}

void CharacterEquipmentPanel::showCosmetics(int slot) {
    // The slot is read at the press, so the button follows later changes of gear.
    if (const Ref<EquipmentRef> piece = _characterData->equipment->getEquipmentSlot(slot))
        showCosmeticsWindow(piece);
    else
        showError(lang::ERROR_BLANK_EQUIPMENT_COSMETIC());
}
