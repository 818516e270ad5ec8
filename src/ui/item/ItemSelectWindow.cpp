#include "ui/item/ItemSelectWindow.h"

#include "model/character/Character.h"
#include "model/consumable/ConsumableRef.h"
#include "model/language/LanguageLink.h"
#include "ui/dialog/Dialogs.h"
#include "ui/item/ItemPurchase.h"
#include "ui/item/ItemSelectTile.h"

ItemSelectWindow::ItemSelectWindow(std::vector<Ref<ItemRef>> items, const std::string& context,
                                   const std::string& targetName)
    : GameSpriteWindow("item/ItemSelectWindow"),
      _context(context),
      _targetName(targetName) {
    std::erase_if(items, [](const Ref<ItemRef>& item) {
        const auto* consumable = dynamic_cast<const ConsumableRef*>(item.get());
        return !item || (consumable && !consumable->displayUnlocked && me().getItemQty(*item) <= 0);
    });
    list.setRows(items, [this](const Ref<ItemRef>& item) {
        auto tile = make<ItemSelectTile>(item);
        tile->on(Event::SELECT, this, [=, this] { pick(item); });
        return tile;
    });
    me().addEventListener(CharacterEvent::INVENTORY_CHANGE, this, &ItemSelectWindow::update);
    listenForClose();
}

void ItemSelectWindow::update() {
    for (ItemSelectTile* tile : list.madeTiles<ItemSelectTile>())
        tile->update();
}

void ItemSelectWindow::pick(const Ref<ItemRef>& item) {
    if (me().getItemQty(*item) <= 0) {
        confirmItemPurchase(item, {.context = _context, .owner = this});
    } else if (item->itemType == ItemRef::ITEM_TYPE_CONSUMABLE) {
        const std::string name = item->coloredName();
        confirm(this,
                _targetName.empty() ? lang::UI_USE_ITEM_CONFIRM({name})
                                    : lang::UI_USE_ITEM_TARGET_CONFIRM({name, _targetName}),
                [=, this] { select(item); });
    } else {
        select(item);
    }
}

// The window may have been closed from outside while its question was open.
void ItemSelectWindow::select(const Ref<ItemRef>& item) {
    if (!stage() || scrollingOut())
        return;
    _selectedItem = item;
    scrollOut();
    dispatchEvent(Event::SELECT);
}
