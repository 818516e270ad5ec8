#include "model/admin/AccountHistory.h"

#include "model/utility/Times.h"
#include "server/CharacterConstants.h"
#include "server/MerchantConstants.h"

namespace {

template <class Entry>
std::vector<Entry> entriesOf(const Messages& list) {
    return std::vector<Entry>(list.begin(), list.end());
}

}  // namespace

// Records are written in UTC, but without a zone.
RecordDate::RecordDate(const std::string& written) : _date(Util::parseDate(written)) {}

std::string RecordDate::text() const {
    return _date ? Util::dateFormat(Util::localizeDate(*_date)) : "";
}

CharacterPlatformData::CharacterPlatformData(const Message& entry)
    : id(entry.get(wire::PLATFORM_ID)),
      userID(entry.get(wire::PLATFORM_USER_ID)),
      platform(entry.get(wire::PLATFORM_PLATFORM)),
      active(entry.get(wire::PLATFORM_ACTIVE)) {}

std::vector<CharacterPlatformData> CharacterPlatformData::listFromMessage(const Message& message) {
    return entriesOf<CharacterPlatformData>(message.get(wire::PLATFORMS));
}

CharacterPaymentData::CharacterPaymentData(const Message& entry)
    : id(entry.get(wire::PAYMENT_ID)),
      createDate(entry.get(wire::PAYMENT_CREATE_DATE)),
      userID(entry.get(wire::PAYMENT_USER_ID)),
      platform(entry.get(wire::PAYMENT_PLATFORM)),
      credits(entry.get(wire::PAYMENT_CREDITS)),
      dollars(entry.get(wire::PAYMENT_DOLLARS)),
      paymentID(entry.get(wire::PAYMENT_PAYMENT_ID)),
      orderID(entry.get(wire::PAYMENT_ORDER_ID)) {}

std::vector<CharacterPaymentData> CharacterPaymentData::listFromMessage(const Message& message) {
    return entriesOf<CharacterPaymentData>(message.get(wire::PAYMENTS));
}

CharacterOfferwallData::CharacterOfferwallData(const Message& entry)
    : id(entry.get(wire::OFFERWALL_ID)),
      createDate(entry.get(wire::OFFERWALL_CREATE_DATE)),
      credits(entry.get(wire::OFFERWALL_CREDITS)),
      eventID(entry.get(wire::OFFERWALL_EVENT_ID)),
      looted(entry.get(wire::OFFERWALL_LOOTED)) {}

std::vector<CharacterOfferwallData> CharacterOfferwallData::listFromMessage(const Message& message) {
    return entriesOf<CharacterOfferwallData>(message.get(wire::OFFERWALLS));
}

CharacterPurchaseData::CharacterPurchaseData(const Message& entry)
    : id(entry.get(wire::PURCHASE_ID)),
      createDate(entry.get(wire::PURCHASE_CREATE_DATE)),
      itemData(entry.get(wire::PURCHASE_ITEM_DATA)),
      platform(entry.get(wire::PURCHASE_PLATFORM)),
      goldSpent(entry.get(wire::PURCHASE_GOLD_SPENT)),
      creditsSpent(entry.get(wire::PURCHASE_CREDITS_SPENT)),
      honorSpent(entry.get(wire::PURCHASE_HONOR_SPENT)),
      itemsAdded(ItemData::listFromMessage(entry.get(wire::PURCHASE_ITEMS_ADDED))) {}

std::vector<CharacterPurchaseData> CharacterPurchaseData::listFromMessage(const Message& message) {
    return entriesOf<CharacterPurchaseData>(message.get(wire::PURCHASES));
}
