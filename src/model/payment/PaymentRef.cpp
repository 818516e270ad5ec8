/*
 * Builds one product from its catalogue row. The fields are const, so a product never changes once
 * loaded; only the price text is looked up anew at each call of cost.
 */
#include "model/payment/PaymentRef.h"

#include "model/assets/AssetURL.h"
#include "model/book/TypeNames.h"
#include "model/language/Language.h"

namespace {

constexpr TypeName NAMES[] = {
    {"credits", PaymentRef::PAYMENT_TYPE_CREDITS},
    {"item", PaymentRef::PAYMENT_TYPE_ITEM},
    {"nbp", PaymentRef::PAYMENT_TYPE_NBP},
    {"prereg", PaymentRef::PAYMENT_TYPE_PREREG},
    {"offerwall", PaymentRef::PAYMENT_TYPE_OFFERWALL},
    {"month", PaymentRef::PAYMENT_TYPE_MONTH},
};

std::optional<ItemData> lastItem(const XMLReader& row) {
    const ItemDatas items = ItemData::parseXml(row);
    // If a row lists several items, only the last one counts.
    return items.empty() ? std::nullopt : std::optional(items.back());
}

}  // namespace

// A row without a type sells credits; a written type is looked up in NAMES.
PaymentRef::PaymentRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      type(row["type"].exists() ? getPaymentType(row["type"].written) : int(PAYMENT_TYPE_CREDITS)),
      paymentID(row["paymentID"].text()),
      credits(row["credits"].integer()),
      itemData(lastItem(row)),
      _cost(row["cost"].text()) {}

int PaymentRef::getPaymentType(std::string_view word) {
    return typeNumber(NAMES, word);
}

std::string PaymentRef::cost() const {
    // _cost keeps the row's raw text, which is resolved here and not at loading.
    return Language::getString(_cost);
}

std::string PaymentRef::assetFolder() const {
    return AssetURL::CURRENCY;
}
