/*
 * Connects a shop's tabs with its choice of quantity. Panels come from a callback, and a change of
 * tab or quantity leads to update() on them, after which their tiles read the quantity back
 * through getQty(). createTabs() has to run before setTab() or update(), because both go through
 * _tabs.
 */
#include "ui/shop/ShopFrame.h"

#include "model/item/ItemRef.h"
#include "runtime/display/Button.h"
#include "ui/dropdown/Dropdown.h"
#include "ui/shop/Wares.h"

ShopFrame::ShopFrame(const std::string& layout) : GameSpriteWindow(layout) {
    listenForClose();
    _dropdown = &place("quantity", makeQuantityDropdown());
    _dropdown->on(Event::CHANGE, this, [this] { update(); });
}

// More tabs than the row has room for become narrower.
void ShopFrame::createTabs(const std::vector<std::string>& names,
                           const std::function<Ref<GameScreen>(int)>& makePanel) {
    Sprite& row = place("tabs", make<Sprite>());
    std::vector<Tab> tabs;
    std::vector<Button*> buttons;
    for (const std::string& name : names) {
        Sprite* tab = row.addChild(make<Sprite>("shop/ShopTab"));
        const int index = int(tabs.size());
        // Tabs stand edge to edge: with a width of 100, the third one gets x = 200.
        tab->setX(index * tab->box().width);
        Button& button = tab->part<Button>("tabBtn");
        showText(button, name);
        // _tabs is read only when the button is pressed, so the handler may be set before _tabs
        // exists.
        onPress(button, [=, this] { _tabs->press(index); });
        buttons.push_back(&button);
        tabs.push_back({.button = {}, .makePanel = std::bind_front(makePanel, index)});
    }
    if (const double room = part<DisplayObject>("tabs").width(); row.width() > room)
        row.setScaleX(room / row.width());
    _tabs = make<Tabs>(tabs, buttons, &part<DisplayObject>("panel"));
    // A new panel learns the chosen quantity only once it stands in the window.
    _tabs->on(Event::CHANGE, this, [this] { _tabs->panel(_tabs->selected())->update(); });
}

int ShopFrame::getQty(const DisplayObject& tile, const ItemRef& item) {
    // A tile that does not stand in a shop yet finds no ancestor and counts as 1.
    const ShopFrame* shop = item.allowQty ? tile.ancestor<ShopFrame>() : nullptr;
    return shop ? getChosenQuantity(*shop->_dropdown) : 1;
}

void ShopFrame::update() {
    for (int index = 0; index < _tabs->count(); ++index)
        if (GameScreen* made = _tabs->panel(index))
            made->update();
}
