// The item shop: its promotions, its tabs, its sales, and the offers that take turns.
#pragma once

#include "model/book/Table.h"
#include "model/date/DateRef.h"
#include "model/item/ItemRef.h"
#include "model/shop/ShopPromoRef.h"
#include "model/shop/ShopTabRef.h"

// An item at another price, for a while or as the present one of the changing offers.
class ShopSaleRef : public Object {
public:
    ShopSaleRef(int id, const XMLReader& row)
        : id(id),
          mult(row["mult"].real()),
          itemRef(ItemRef::fromXml(row)),
          dateRef(DateRef::fromXML(row)) {}

    const int id;
    // 0.75 sells at three quarters of the price.
    const double mult;
    const Ref<ItemRef> itemRef;
    const std::optional<DateRef> dateRef;

    bool getActive() const { return !dateRef || dateRef->getActive(); }
};

class ShopBook {
public:
    static void init(const XMLReader& document);

    // What changes the price of an item now, with the player's present one of the changing offers.
    static Ref<ShopSaleRef> getItemSaleRef(const ItemRef& item, int rotation);
    // The time until the next sale begins or ends; 0 when none will.
    static double getSaleChangeMilliseconds();
    static Ref<ShopSaleRef> lookupRotation(int id) { return _rotations.lookup(id); }

    // One item for each sale that is on now, and the promotions that are.
    static std::vector<Ref<ItemRef>> getSaleItems();
    static std::vector<Ref<ShopPromoRef>> getActivePromos();
    static std::vector<Ref<ShopTabRef>> tabs() { return _tabs.rows(); }

private:
    static Table<ShopSaleRef, BY_POSITION> _sales, _rotations;
    static Table<ShopPromoRef, BY_POSITION> _promos;
    static Table<ShopTabRef, BY_POSITION> _tabs;
};
