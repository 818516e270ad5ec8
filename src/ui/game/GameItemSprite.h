// The base of everything that stands for an item. It opens the item's tooltip: with a mouse as long as the pointer is
// over it, on phones from a tap to the next press elsewhere.
#pragma once

#include <any>

#include "model/item/ItemRef.h"
#include "ui/game/GameSpriteContainer.h"

class MouseEvent;

struct ItemTooltipOptions {
    int qty = 1;
    // What the player can do with the item there.
    int type = 0;
    // What the tooltip stands beside, if not the sprite.
    Weak<DisplayObject> target = {};
    // What that action needs.
    std::any data = {};
    int index = -1;
    // Shows what the player wears in its place, too.
    bool compare = true;
    // Otherwise the action only tells the sprite that its item was chosen.
    bool trigger = true;
};

class GameItemSprite : public GameSpriteContainer {
public:
    using GameSpriteContainer::GameSpriteContainer;

    // The one tooltip that all of them share.
    struct Tooltip {
        std::function<void(GameItemSprite& sprite)> show;
        std::function<void()> hide;
    };
    static void setTooltip(const Tooltip& tooltip);

    // Without an item there is no tooltip.
    void setItemTooltip(const Ref<ItemRef>& itemRef, const ItemTooltipOptions& options = {});
    void clearItemTooltip() { setItemTooltip(nullptr); }
    void setItemTooltipType(int type) { _options.type = type; }
    // A look that the item wears.
    void setCosmeticTooltip(const Ref<ItemRef>& cosmeticRef) { _cosmeticRef = cosmeticRef; }

    const Ref<ItemRef>& itemRef() const { return _itemRef; }
    const Ref<ItemRef>& cosmeticRef() const { return _cosmeticRef; }
    const ItemTooltipOptions& itemTooltip() const { return _options; }

private:
    void showTooltip();
    void hideTooltip();
    void onTap();
    void onPressAnywhere(const MouseEvent& event);
    void closeAfterTap();

    Ref<ItemRef> _itemRef, _cosmeticRef;
    ItemTooltipOptions _options;
};
