/*
 * Builds three columns of check boxes from the saved exchange filter and writes them back on
 * closing. Each column is a map from the saved index to its box; addBox() fills it and flagsOf()
 * turns it into a list of flags. The choices live only in the boxes until close() runs.
 */
#include "ui/craft/ItemExchangeFilterWindow.h"

#include "model/character/Character.h"
#include "model/equipment/EquipmentRef.h"
#include "model/rarity/RarityBook.h"

ItemExchangeFilterWindow::ItemExchangeFilterWindow() : GameSpriteWindow("craft/ItemExchangeFilterWindow") {
    constexpr std::size_t RARITY_PLACES = 7;
    const SaveState& saved = saveState();
    const int id = me().id();

    // The column has room for seven rarities, so later ones that qualify get no box.
    for (const Ref<RarityRef>& rarity : RarityBook::rows())
        if (rarity->filtered && rarity->exchangeable && _rarities.size() < RARITY_PLACES)
            addBox(_rarities, "rarities", rarity->id, rarity->coloredName(),
                   SaveState::getExchangeFilterRarity(*rarity, saved.getExchangeFilterRarities(id)));
    for (int type = 1; type <= EquipmentRef::EQUIPMENT_TYPE_COUNT; ++type)
        addBox(_equipment, "equipment", type, EquipmentRef::getEquipmentTypeName(type),
               SaveState::getExchangeFilterEquipmentType(type, saved.getExchangeFilterEquipment(id)));
    for (const int type : {ItemRef::ITEM_TYPE_MOUNT, ItemRef::ITEM_TYPE_RUNE, ItemRef::ITEM_TYPE_ENCHANT})
        addBox(_items, "items", type, ItemRef::getItemName(type),
               SaveState::getExchangeFilterItemType(type, saved.getExchangeFilterItems(id)));

    onPress("closeBtn", &ItemExchangeFilterWindow::close);
    listenForBack(this, &ItemExchangeFilterWindow::close);
}

void ItemExchangeFilterWindow::addBox(Boxes& boxes, const std::string& column, int index, const std::string& label,
                                      bool checked) {
    constexpr double WIDTH = 176, PITCH = 38;
    CheckBox* box = part<Sprite>(column).addChild(make<CheckBox>(label, checked));
    box->setWidth(WIDTH);
    // The map's size before the insertion gives the row: the first box stands at 0, the second at
    // 38, the third at 76.
    box->setY(PITCH * double(boxes.size()));
    boxes[index] = box;
}

SaveState::Flags ItemExchangeFilterWindow::flagsOf(const Boxes& boxes) {
    SaveState::Flags flags;
    // The map runs in ascending order of index, so each resize only lengthens the list. Boxes
    // under 1 and 3 give four flags, of which 0 and 2 keep their default.
    for (const auto& [index, box] : boxes) {
        flags.resize(index + 1);
        flags[index] = box->checked();
    }
    return flags;
}

// All three columns are saved before the event goes out, so a listener that reads the saved state
// finds the new choice.
void ItemExchangeFilterWindow::close() {
    saveState().setExchangeFilterRarities(me().id(), flagsOf(_rarities));
    saveState().setExchangeFilterEquipment(me().id(), flagsOf(_equipment));
    saveState().setExchangeFilterItems(me().id(), flagsOf(_items));
    dispatchEvent(Event::CHANGE);
    scrollOut();
}
