// An item for sale, with its price and the marks of a sale. It is bought through its tooltip.
#pragma once

#include "ui/game/GameItemSprite.h"

class ItemIcon;
struct WarePrice;

class ShopItemTile : public GameItemSprite {
public:
    explicit ShopItemTile(const Ref<ItemRef>& item, const std::string& layout = "shop/ShopItemTile");

    // Makes the icon.
    void loadAssets() override;
    // Works out quantity, price and sale anew.
    void update() override;

protected:
    // Null leaves an empty card.
    void setItem(const Ref<ItemRef>& item);
    void setRibbonText(const std::string& text);

private:
    void showPrice(int qty, const WarePrice& cost);

    Ref<ItemRef> _item;
    ItemIcon* _icon = nullptr;
    Sprite& price = part<Sprite>("price");
};
