// The tile of an item, 48 by 48 around its origin: picture, rarity, quantity, rank pips and marks. It opens the item's
// tooltip, whose select and deselect actions come back to it as ItemEvents.
//
//   auto tile = make<ItemIcon>(stack.itemRef, stack.qty, ItemIconOptions{.clickable = true});
//   tile->setItemTooltipType(ItemTooltip::TYPE_SELECT);
//   tile->on(ItemEvent::ITEM_SELECT, this, [=, this] { choose(stack); });
#pragma once

#include "events/item/ItemEvent.h"
#include "model/character/CharacterStats.h"
#include "model/item/ItemData.h"
#include "runtime/text/TextField.h"
#include "ui/item/ItemCompareWidget.h"
#include "ui/item/ItemTooltip.h"

class Asset;

struct ItemIconOptions {
    // Lights up under the pointer.
    bool clickable = false;
    // Lets the player drag a copy of the tile.
    bool draggable = false;
    // The MountData, EnchantData or GuildShopRef that the tile stands for.
    Ref<Object> data = {};
    bool showRanks = true;
    // If false, the picture is not fetched until the tile is first made visible.
    bool loaded = true;
    // The enchant slot to compare with.
    int index = -1;
};

// Sends Event::COMPLETE when its picture is in place.
class ItemIcon : public GameItemSprite {
public:
    using Tiles = std::vector<Ref<ItemIcon>>;

    explicit ItemIcon(const Ref<ItemRef>& item = {}, int qty = 1, const ItemIconOptions& options = {});
    ~ItemIcon() override;

    // Find the tile that the tutorial points at, or null. The first two skip tiles with a quantity of 0 or less.
    static ItemIcon* getEquipmentTile(bool upgrade, const Tiles& tiles);
    static ItemIcon* getAbilityChangeTile(const Tiles& tiles);
    static ItemIcon* getItemTypeTile(const Tiles& tiles, int itemType, int subtype = -1);

    // A null item shows an empty slot.
    void setItem(const Ref<ItemRef>& item);
    // Shows any centred picture in place of the item's.
    void setAsset(const Ref<Asset>& asset);
    Asset* asset() const { return _asset.get(); }
    const Ref<Object>& data() const { return tooltipSubject().data; }
    // The stats of a piece of equipment, an enchant or a mount; zero for other items.
    CharacterStats stats() const;

    int qty() const { return _qty; }
    // Quantities of 0 and 1 are written only with `show`. With `forceStats`, the tooltip of a quantity of 0 describes
    // one item. Setting the present quantity does nothing.
    void setQty(int qty, bool show = false, bool forceStats = false);
    void setQtyText(const std::string& html);

    bool selected() const { return _selected; }
    void setSelected(bool selected = true);
    bool locked() const { return _locked; }
    void setLocked(bool locked = true);
    bool getNotify() const { return notifyIcon.visible(); }
    void setNotify(bool notify);
    enum Hidden {
        KNOWN,
        // The picture in black.
        SILHOUETTE,
        // A question mark, which takes no pointer.
        MYSTERY
    };
    void setHidden(Hidden hidden);
    void setRank();

    // Marks the tile as better or worse than what the player wears, or as worn.
    void showComparison();
    void hideComparison() { playComparison(ItemCompareWidget::COMPARE_EQUAL); }
    void playComparison(const std::string& label);
    // A label of ItemCompareWidget; empty while no mark shows.
    std::string getComparison() const;

    // The copy that is being dragged; null at other times.
    const Ref<ItemIcon>& dragIcon() const { return _dragIcon; }
    // Where the last drag has ended, in the root container.
    Point dragPoint() const { return _dragPoint; }

    void loadAssets() override;
    void setVisible(bool visible) override;

protected:
    ItemIcon(const std::string& layout, const Ref<ItemRef>& item, int qty, const ItemIconOptions& options);

    virtual Ref<Asset> makePicture(const ItemRef& item) const;

private:
    void created() override;
    void updatePicture();
    void placePicture();
    void updateLook();
    void setHovered(bool hovered);
    void onPressed();
    void drag(const MouseEvent& event);
    void drop();

    const bool _showRanks;
    bool _loaded;
    int _qty = -1;
    bool _selected = false, _locked = false, _hovered = false;
    Hidden _hidden = KNOWN;
    Ref<Asset> _asset;
    Ref<ItemCompareWidget> _compare;
    Ref<ItemIcon> _dragIcon;
    Point _dragPoint;

    DisplayObject& bg = part<DisplayObject>("bg");
    Clip& rarityClip = part<Clip>("color");
    Sprite& picture = part<Sprite>("picture");
    Sprite& cover = part<Sprite>("cover");
    Sprite& ranks = part<Sprite>("ranks");
    Clip& notifyIcon = part<Clip>("notifyIcon");
    TextField& qtyTxt = part<TextField>("qtyTxt");
};

// An item tile of 96 by 96, which shows the item's thumbnail.
class ItemThumbnail : public ItemIcon {
public:
    explicit ItemThumbnail(const Ref<ItemRef>& item, int qty = 1, const ItemIconOptions& options = {})
        : ItemIcon("item/ItemThumbnail", item, qty, options) {}

private:
    Ref<Asset> makePicture(const ItemRef& item) const override;
};
