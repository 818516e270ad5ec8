/*
 * Holds what all item types share: reading a row, names, inherited values, upgrade paths and
 * prices. The fixed values are read once in the constructor, while related items, sales and
 * ownership are looked up at each call, so answers can change with the player and the shop. An
 * upgrade or an item with a source climbs to it through assetsSource(), one step at a time. That
 * works only because ItemRanks has already cut circles among the sources. Prices pass from the raw
 * cost through the sale multiplier to getCost(), which multiplies by the quantity last.
 */
#include "model/item/ItemRef.h"

#include <algorithm>
#include <limits>

#include "model/assets/Asset.h"
#include "model/assets/AssetURL.h"
#include "model/character/LoggedInPlayer.h"
#include "model/craft/CraftBook.h"
#include "model/currency/CurrencyRef.h"
#include "model/equipment/EquipmentRef.h"
#include "model/guild/GuildShopBook.h"
#include "model/item/ItemBook.h"
#include "model/language/LanguageLink.h"
#include "model/payment/PaymentBook.h"
#include "model/probability/ProbabilityBook.h"
#include "model/rarity/RarityBook.h"
#include "model/shop/ShopBook.h"
#include "model/sound/SoundRef.h"
#include "server/ServerConstants.h"

namespace {

struct TypeRow {
    std::string_view word;
    const char* folder;
    // Whether items can be exchanged unless their rows say otherwise.
    bool exchangeable = false;
};
// The position in this table is the value of ItemRef::Type, so the rows must stand in the order of
// the enum.
constexpr TypeRow TYPES[] = {
    {"none", ""},
    {"equipment", AssetURL::EQUIPMENT, true},
    {"material", AssetURL::MATERIAL},
    {"currency", AssetURL::CURRENCY},
    {"consumable", AssetURL::CONSUMABLE},
    {"service", AssetURL::SERVICE},
    {"familiar", AssetURL::FAMILIAR},
    {"fusion", AssetURL::FUSION},
    {"mount", AssetURL::MOUNT, true},
    {"rune", AssetURL::RUNE, true},
    {"guild", AssetURL::GUILD_ITEM},
    {"enchant", AssetURL::ENCHANT, true},
    {"fish", AssetURL::FISH},
    {"bait", AssetURL::BAIT},
    {"bobber", AssetURL::BOBBER},
};
// Catches a missing or surplus row, but not two rows in the wrong order.
static_assert(std::size(TYPES) == ItemRef::ITEM_TYPE_COUNT);

// The linked item is taken to be of the same type as the row's own item, since the element gives
// only an id and the link of the cost.
template <class Link>
std::vector<Link> links(const XMLReader& row, const char* name, int itemType) {
    std::vector<Link> found;
    for (const XMLReader& link : row.children(name))
        found.push_back({{link["id"].integer(), itemType, link["link"].text()}});
    return found;
}

// Of a single item. Cut, not rounded, and never more than the wire can carry.
int reducedPrice(int price, double mult) {
    constexpr double MOST = std::numeric_limits<int>::max();
    // A price of 99 at 0.5 is 49.5 and becomes 49. The clamp comes before the conversion, because
    // converting a double beyond the range of int is undefined.
    return mult > 0 ? int(std::clamp(price * mult, -MOST, MOST)) : 0;
}

// Depth first, and each item once, however many ways lead to it.
void collectUpgrades(const ItemRef& from, int rank, std::unordered_set<int>& seen, std::vector<Ref<ItemRef>>& found) {
    for (const ItemUpgradeRef& upgrade : from.upgrades) {
        const Ref<ItemRef> item = upgrade.itemRef();
        // The rank has to rise with every step, which ends the recursion even where links lead
        // back. insert() stands last so that an item skipped for its rank is not marked as seen
        // and can still be reached from a lower one.
        if (!item || item->rank() <= from.rank() || !seen.insert(item->id).second)
            continue;
        if (item->rank() == rank)
            found.push_back(item);
        else if (item->rank() < rank)
            collectUpgrades(*item, rank, seen, found);
    }
}

int shopRotation() {
    const LoggedInPlayer* player = LoggedInPlayer::current();
    return player ? player->shopRotationID() : -1;
}

}  // namespace

// The place in the upgrade chain is copied here, so ItemRanks::install() must have run for the
// type before its items are built; a later one would not reach them. The type indexes TYPES
// unchecked and must be a real one, not ITEM_TYPE_COUNT.
ItemRef::ItemRef(Type type, int id, const XMLReader& row)
    : BaseRef(id, row),
      itemType(type),
      costGoldRaw(row["costGold"].integer()),
      costCreditsRaw(row["costCredits"].integer()),
      unique(row["unique"].flagWord(false)),
      allowQty(row["allowQty"].flagWord(true)),
      lootDisplay(row["lootDisplay"].flagWord(true)),
      cosmetic(row["cosmetic"].flag(true)),
      shopAdFlag(row["shopAdFlag"].flagWord(false)),
      tutorialID(row["tutorial"].integer(-1)),
      probabilityRef(ProbabilityBook::lookup(row["probability"].written)),
      upgrades(links<ItemUpgradeRef>(row, "upgrade", type)),
      reforges(links<ItemReforgeRef>(row, "reforge", type)),
      _rarityRef(RarityBook::lookup(row["rarity"].written)),
      _tier(row["tier"].integer()),
      _setSourceID(row["setSourceID"].integer()),
      _exchangeable(row["exchangeable"].exists() ? row["exchangeable"].flagWord(false) : TYPES[type].exchangeable),
      _place(ItemRanks::of(type, id)) {}

ItemRef::~ItemRef() = default;

// The offset of the matching row is the type. An unknown word gives the same result as "none".
int ItemRef::getItemType(std::string_view word) {
    const auto found =
        std::ranges::find_if(TYPES, [word](const TypeRow& type) { return Util::isWord(word, type.word); });
    return found == std::end(TYPES) ? int(ITEM_TYPE_NONE) : int(found - TYPES);
}

std::string_view ItemRef::getItemLink(int type) {
    return type >= 0 && type < ITEM_TYPE_COUNT ? TYPES[type].word : std::string_view();
}

std::string ItemRef::getItemName(int type, int subtype) {
    if (subtype >= 0 && type == ITEM_TYPE_EQUIPMENT)
        return numberedText(lang::EQUIPMENT_TYPE_PREFIX, subtype, lang::EQUIPMENT_TYPE_SUFFIX_NAME);
    return subtype >= 0 && type == ITEM_TYPE_RUNE
               ? numberedText(lang::RUNE_TYPE_PREFIX, subtype, lang::RUNE_TYPE_SUFFIX_NAME)
               : numberedText(lang::ITEM_TYPE_PREFIX, type, lang::ITEM_TYPE_SUFFIX_NAME);
}

// Unlike in getItemName(), a rune's subtype is ignored here and the plural of the whole type is
// returned.
std::string ItemRef::getItemNamePlural(int type, int subtype) {
    const bool equipment = subtype >= 0 && type == ITEM_TYPE_EQUIPMENT;
    return equipment ? numberedText(lang::EQUIPMENT_TYPE_PREFIX, subtype, lang::EQUIPMENT_TYPE_SUFFIX_PLURAL_NAME)
                     : numberedText(lang::ITEM_TYPE_PREFIX, type, lang::ITEM_TYPE_SUFFIX_PLURAL_NAME);
}

Ref<ItemRef> ItemRef::fromXml(const XMLReader& element) {
    Ref<ItemRef> item = ItemBook::lookup(element["id"].integer(), getItemType(element["type"].written));
    // An element without an id names no item on purpose, so only a given id that leads nowhere is
    // reported. Either way the caller gets null.
    if (!item && element["id"].exists())
        warn(fmt::format("The data tables name {} {}, which does not exist", element["type"].written,
                         element["id"].written));
    return item;
}

Ref<ItemRef> ItemRef::fromMessage(const Message& message) {
    const int id = message.get(ServerConstants::ITEM_ID), type = message.get(ServerConstants::ITEM_TYPE);
    const Ref<ItemRef> item = ItemBook::lookup(id, type);
    if (!item && message.has(ServerConstants::ITEM_ID))
        warn("The server names item " + std::to_string(id) + " of type " + std::to_string(type) +
             ", which does not exist");
    return item;
}

// Unknown items are left out, so the result can be shorter than the message's list and positions
// need not agree.
std::vector<Ref<ItemRef>> ItemRef::listFromMessage(const Message& message, ServerConstants::ObjectsKey key) {
    std::vector<Ref<ItemRef>> items;
    for (const Message& entry : message.get(key))
        if (Ref<ItemRef> item = fromMessage(entry))
            items.push_back(item);
    return items;
}

void ItemRef::toMessage(Message& message) const {
    message.put(ServerConstants::ITEM_ID, id).put(ServerConstants::ITEM_TYPE, itemType);
}

Ref<ItemRef> ItemRef::assetsSource() const {
    return _place.sourceID > 0 ? ItemBook::lookup(_place.sourceID, itemType) : nullptr;
}

// With 3 borrowing from 2 and 2 from 1, item 3 yields 1, and so does item 2, while item 1 yields
// null.
Ref<ItemRef> ItemRef::originSource() const {
    Ref<ItemRef> origin = assetsSource();
    while (Ref<ItemRef> source = origin ? origin->assetsSource() : nullptr)
        origin = source;
    return origin;
}

// Climbs until some item in the row of sources has a text, so an upgrade needs a name only where
// it differs.
std::string ItemRef::name() const {
    const std::string own = BaseRef::name();
    const Ref<ItemRef> source = own.empty() ? assetsSource() : nullptr;
    return source ? source->name() : own;
}

std::string ItemRef::desc() const {
    const std::string own = BaseRef::desc();
    const Ref<ItemRef> source = own.empty() ? assetsSource() : nullptr;
    return source ? source->desc() : own;
}

std::string ItemRef::assetFolder() const {
    return TYPES[itemType].folder;
}

Ref<Asset> ItemRef::getDisplayAsset(bool center, double scale) {
    return getIconAsset(center, scale);
}

const BaseRef& ItemRef::pictured() const {
    // Owned by the book.
    const Ref<ItemRef> origin = originSource();
    return origin ? *origin : *this;
}

// The item's own rarity comes first and the source's only fills a gap, the reverse of tier() and
// setSourceID().
Ref<RarityRef> ItemRef::rarityRef() const {
    const Ref<ItemRef> source = _rarityRef ? nullptr : assetsSource();
    return source ? source->rarityRef() : _rarityRef;
}

// The source overrules the item's own value, so the whole row of sources shares the tier of its
// last item. The `_tier` of an upgrade counts only if its source is not found.
int ItemRef::tier() const {
    const Ref<ItemRef> source = assetsSource();
    return source ? source->tier() : _tier;
}

int ItemRef::setSourceID() const {
    const Ref<ItemRef> source = assetsSource();
    return source ? source->setSourceID() : _setSourceID;
}

int ItemRef::rarity() const {
    const Ref<RarityRef> rarity = rarityRef();
    return rarity ? rarity->id : 0;
}

std::string ItemRef::coloredName() const {
    const Ref<RarityRef> rarity = rarityRef();
    return rarity ? rarity->convertString(name()) : name();
}

std::string ItemRef::getItemColorHex() const {
    // Gold and credits have fixed colours, whatever rarity their rows give.
    if (itemType == ITEM_TYPE_CURRENCY && id == CurrencyRef::CURRENCY_GOLD)
        return "FFE96A";
    if (itemType == ITEM_TYPE_CURRENCY && id == CurrencyRef::CURRENCY_CREDITS)
        return "AEE5FF";
    const Ref<RarityRef> rarity = rarityRef();
    return rarity ? rarity->textColor : "FFFFFF";
}

std::string_view ItemRef::getItemSoundLink() const {
    if (itemType != ITEM_TYPE_CURRENCY)
        return {};
    if (id == CurrencyRef::CURRENCY_GOLD)
        return SoundRef::GOLD;
    return id == CurrencyRef::CURRENCY_CREDITS ? SoundRef::CREDITS : "";
}

// The pointer leads into `upgrades` and is valid only as long as this item lives.
const ItemUpgradeRef* ItemRef::getUpgradeRef(int index) const {
    return index >= 0 && index < int(upgrades.size()) ? &upgrades[index] : nullptr;
}

// One affordable upgrade is enough. A link without an entry in the craft book counts as not
// affordable.
bool ItemRef::canUpgrade() const {
    return std::ranges::any_of(upgrades, [](const ItemUpgradeRef& upgrade) {
        const Ref<CraftUpgradeRef> cost = upgrade.upgradeRef();
        return cost && cost->requirementsMet();
    });
}

// With 1 leading to 2 and 3, and both of these to 4, asking item 1 for rank 2 gives 4 once. A rank
// not above the item's own gives an empty list.
std::vector<Ref<ItemRef>> ItemRef::getRankUpgrades(int wanted) const {
    std::vector<Ref<ItemRef>> found;
    std::unordered_set<int> seen;
    collectUpgrades(*this, wanted, seen, found);
    return found;
}

std::vector<Ref<ItemRef>> ItemRef::getReforgeableItems() const {
    std::vector<Ref<ItemRef>> items;
    // Items of the same rank that grew from the same origin can be swapped for each other, so the
    // search restarts at the origin. At rank 0 only the item's own reforge links count.
    if (const Ref<ItemRef> origin = originSource(); origin && rank() > 0)
        items = origin->getRankUpgrades(rank());
    for (const ItemReforgeRef& reforge : reforges)
        items.push_back(reforge.itemRef());
    // The search from the origin also finds this item itself, and a reforge link to an unknown
    // item has added null.
    std::erase(items, this);
    std::erase(items, nullptr);
    return items;
}

int ItemRef::costGold() const {
    return reducedPrice(costGoldRaw, getCostMult(shopRotation()));
}

int ItemRef::costCredits() const {
    return reducedPrice(costCreditsRaw, getCostMult(shopRotation()));
}

// The reduction is cut per item before multiplying: three at 99 with a multiplier of 0.5 cost 3 *
// 49 = 147, not 148. The product is formed in 64 bits, as a large price times a quantity can
// exceed an int.
std::int64_t ItemRef::getCost(int currencyID, int qty) const {
    const auto guildPrice = [this] {
        const Ref<GuildShopRef> offer = GuildShopBook::lookupItem(*this);
        return offer ? offer->costHonor : 0;
    };
    const std::int64_t price = currencyID == CurrencyRef::CURRENCY_GOLD      ? costGold()
                               : currencyID == CurrencyRef::CURRENCY_CREDITS ? costCredits()
                               : currencyID == CurrencyRef::CURRENCY_HONOR   ? guildPrice()
                                                                             : 0;
    return price * qty;
}

// Goes by the raw price, so a sale cannot change the currency. Credits win if both prices are set,
// and gold is the answer even if neither is.
int ItemRef::getCostCurrencyID() const {
    return costCreditsRaw > 0 ? CurrencyRef::CURRENCY_CREDITS : CurrencyRef::CURRENCY_GOLD;
}

double ItemRef::getCostMult(int rotation) const {
    const Ref<ShopSaleRef> sale = ShopBook::getItemSaleRef(*this, rotation);
    return sale ? sale->mult : 1;
}

// Tests the reduced prices, so one that a sale cuts to 0 no longer counts as a way to buy the
// item.
bool ItemRef::getPurchasable() const {
    return costGold() > 0 || costCredits() > 0 || GuildShopBook::lookupItem(*this) ||
           PaymentBook::getFirstPaymentByItem(*this);
}

bool ItemRef::allowPurchase() const {
    const LoggedInPlayer* player = LoggedInPlayer::current();
    return getPurchasable() && !(unique && player && player->hasOwnedItem(*this));
}

// Both must agree: the item's own flag, or its type's default, and its rarity. An item without a
// rarity goes by the flag alone.
bool ItemRef::exchangeable() const {
    const Ref<RarityRef> rarity = rarityRef();
    return _exchangeable && (!rarity || rarity->exchangeable);
}

bool ItemRef::matchesSubtype(int wanted) const {
    return wanted < 0 || subtype() < 0 || subtype() == wanted;
}

// Only familiars are ever hidden, and without a logged-in player all of them are.
bool ItemRef::isHidden() const {
    const LoggedInPlayer* player = LoggedInPlayer::current();
    return itemType == ITEM_TYPE_FAMILIAR && !(player && player->hasOwnedItem(*this));
}

bool ItemRef::isViewable() const {
    return itemType != ITEM_TYPE_CURRENCY && itemType != ITEM_TYPE_SERVICE && itemType != ITEM_TYPE_FAMILIAR &&
           itemType != ITEM_TYPE_FUSION;
}
