// The base of all items. An id is unique only within a type; each type has its own book and class.
#pragma once

#include "model/book/BaseRef.h"
#include "model/item/ItemLinkRef.h"
#include "model/item/ItemRanks.h"
#include "runtime/net/Message.h"

class ProbabilityRef;
class RarityRef;

class ItemRef : public BaseRef {
public:
    enum Type : int {
        ITEM_TYPE_NONE,
        ITEM_TYPE_EQUIPMENT,
        ITEM_TYPE_MATERIAL,
        ITEM_TYPE_CURRENCY,
        ITEM_TYPE_CONSUMABLE,
        ITEM_TYPE_SERVICE,
        ITEM_TYPE_FAMILIAR,
        ITEM_TYPE_FUSION,
        ITEM_TYPE_MOUNT,
        ITEM_TYPE_RUNE,
        ITEM_TYPE_GUILD,
        ITEM_TYPE_ENCHANT,
        ITEM_TYPE_FISH,
        ITEM_TYPE_BAIT,
        ITEM_TYPE_BOBBER,
        ITEM_TYPE_COUNT
    };

    ItemRef(Type itemType, int id, const XMLReader& row);
    ~ItemRef() override;

    // Convert between a type and its name in data tables and texts. Names are read in any case.
    static int getItemType(std::string_view word);
    static std::string_view getItemLink(int type);
    // The display name. Some types have subtypes with names of their own.
    static std::string getItemName(int type, int subtype = -1);
    static std::string getItemNamePlural(int type, int subtype = -1);

    // Returns the item that an element names by "id" and "type".
    static Ref<ItemRef> fromXml(const XMLReader& element);
    static Ref<ItemRef> fromMessage(const Message& message);
    static std::vector<Ref<ItemRef>> listFromMessage(const Message& message, MessageKey<Messages> key);
    void toMessage(Message& message) const;

    const Type itemType;
    const int costGoldRaw, costCreditsRaw;
    // Whether the player can own only one.
    const bool unique;
    // Whether a purchase may choose a quantity.
    const bool allowQty;
    // Whether lists of loot show it.
    const bool lootDisplay;
    // Whether it is offered as a look.
    const bool cosmetic;
    // Whether the shop also gives it for watching an advert.
    const bool shopAdFlag;
    // The tutorial step that points at it in a list of loot; below 0 for none.
    const int tutorialID;
    const Ref<ProbabilityRef> probabilityRef;
    const std::vector<ItemUpgradeRef> upgrades;
    const std::vector<ItemReforgeRef> reforges;

    // An item may inherit its looks, its texts and some values from a source item, as an upgrade does.
    Ref<ItemRef> assetsSource() const;
    // The last in the row of sources; null when the item has none.
    Ref<ItemRef> originSource() const;
    std::string name() const override;
    std::string desc() const override;
    Ref<RarityRef> rarityRef() const;
    int tier() const;
    // The id of the equipment whose set the item counts for.
    int setSourceID() const;

    // The id of its rarity, higher for rarer items; 0 without one.
    int rarity() const;
    std::string coloredName() const;
    // The colour of its name, as six hexadecimal digits.
    std::string getItemColorHex() const;
    // The link of the sound for picking it up; empty for most items.
    std::string_view getItemSoundLink() const;

    // The rank in its upgrade chain, from 0, and the highest rank of that chain.
    int rank() const { return _place.rank; }
    int ranks() const { return _place.ranks; }
    // Returns null if there is no such upgrade.
    const ItemUpgradeRef* getUpgradeRef(int index = 0) const;
    // Whether the player can pay for one of the upgrades.
    bool canUpgrade() const;
    // All upgrades of that rank, over every upgrade path.
    std::vector<Ref<ItemRef>> getRankUpgrades(int rank) const;
    // The items that it can be reforged into.
    std::vector<Ref<ItemRef>> getReforgeableItems() const;

    // Prices follow the shop's sales and are worked out whenever they are asked.
    int costGold() const;
    int costCredits() const;
    // The price in a currency; 0 if that currency does not buy it.
    std::int64_t getCost(int currencyID, int qty = 1) const;
    // The currency that it is bought with, outside the guild shop.
    int getCostCurrencyID() const;
    // The price multiplier of the active sales.
    double getCostMult(int rotation) const;
    bool getPurchasable() const;
    // Like getPurchasable(), but false for a unique item that the player owns.
    bool allowPurchase() const;
    bool exchangeable() const;

    // The item as an object in a scene; for most items that is the icon.
    virtual Ref<Asset> getDisplayAsset(bool center, double scale);

    virtual int subtype() const { return -1; }
    // A subtype below 0 matches everything, and an item without one matches every subtype.
    bool matchesSubtype(int subtype) const;
    // Whether the item is drawn as a silhouette because the player does not own it.
    bool isHidden() const;
    // Whether inventory lists show it.
    bool isViewable() const;
    // Whether its contents can be viewed before buying it.
    virtual bool hasContents() const { return false; }

protected:
    std::string assetFolder() const override;
    const BaseRef& pictured() const override;

private:
    const Ref<RarityRef> _rarityRef;
    const int _tier, _setSourceID;
    const bool _exchangeable;
    const ItemRank _place;
};
