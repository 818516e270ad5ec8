/*
 * Holds the tables of the shop, which init() fills from one document, and works out from the dates
 * which sales and promotions are on at the moment of the call.
 */
#include "model/shop/ShopBook.h"

Table<ShopSaleRef, BY_POSITION> ShopBook::_sales, ShopBook::_rotations;
Table<ShopPromoRef, BY_POSITION> ShopBook::_promos;
Table<ShopTabRef, BY_POSITION> ShopBook::_tabs;

void ShopBook::init(const XMLReader& document) {
    _promos.read(document.children("promos/promo"));
    _sales.read(document.children("sales/item"));
    _rotations.read(document.children("rotations/item"));
    _tabs.read(document.children("tabs/tab"));
}

std::vector<Ref<ItemRef>> ShopBook::getSaleItems() {
    std::vector<Ref<ItemRef>> items;
    // An item with two active sales is listed twice. Sales whose item is unknown are skipped.
    for (const Ref<ShopSaleRef>& sale : _sales.rows())
        if (sale->itemRef && sale->getActive())
            items.push_back(sale->itemRef);
    return items;
}

std::vector<Ref<ShopPromoRef>> ShopBook::getActivePromos() {
    return _promos.all([](const ShopPromoRef& promo) { return promo.getActive(); });
}

Ref<ShopSaleRef> ShopBook::getItemSaleRef(const ItemRef& item, int rotation) {
    // The server has chosen the present offer, whatever its dates say.
    if (const Ref<ShopSaleRef> offer = lookupRotation(rotation); offer && offer->itemRef == &item)
        return offer;
    // Items are compared by address. If several sales of the item are active, the first in the
    // table wins, even if a later one is cheaper.
    return _sales.first([&item](const ShopSaleRef& sale) { return sale.itemRef == &item && sale.getActive(); });
}

double ShopBook::getSaleChangeMilliseconds() {
    // 0 stands for nothing found yet, and moments that have passed are skipped. If one sale starts
    // in 5000 and ends in 9000, and another ends in 3000, the result is 3000. Rotations are not
    // considered.
    double next = 0;
    for (const Ref<ShopSaleRef>& sale : _sales.rows())
        if (sale->dateRef)
            for (double time : {sale->dateRef->getMillisecondsUntilStart(), sale->dateRef->getMillisecondsUntilEnd()})
                if (time > 0 && (next == 0 || time < next))
                    next = time;
    return next;
}
