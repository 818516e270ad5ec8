// The entries of an account's history that administrators can list: sign-in links, payments, offer-wall credits and
// shop purchases.
#pragma once

#include "model/item/ItemData.h"

// A date of the server's records, which comes in UTC without naming a zone.
class RecordDate {
public:
    explicit RecordDate(const std::string& written);

    // In the device's time; empty if the server has sent no date.
    std::string text() const;

private:
    std::optional<std::int64_t> _date;
};

// A link between the account and a user of a sign-in platform.
struct CharacterPlatformData {
    explicit CharacterPlatformData(const Message& entry);
    static std::vector<CharacterPlatformData> listFromMessage(const Message& message);

    int id;
    std::string userID;
    int platform;
    bool active;
};

// A payment of real money.
struct CharacterPaymentData {
    explicit CharacterPaymentData(const Message& entry);
    static std::vector<CharacterPaymentData> listFromMessage(const Message& message);

    int id;
    RecordDate createDate;
    // The payer on the platform; may be empty.
    std::string userID;
    int platform, credits, dollars;
    // The product, and the store's number of the order.
    std::string paymentID, orderID;
};

struct CharacterOfferwallData {
    explicit CharacterOfferwallData(const Message& entry);
    static std::vector<CharacterOfferwallData> listFromMessage(const Message& message);

    int id;
    RecordDate createDate;
    int credits;
    std::string eventID;
    bool looted;
};

// A purchase in one of the game's own shops.
struct CharacterPurchaseData {
    explicit CharacterPurchaseData(const Message& entry);
    static std::vector<CharacterPurchaseData> listFromMessage(const Message& message);

    int id;
    RecordDate createDate;
    // Its item is null if no book has it.
    ItemData itemData;
    int platform, goldSpent, creditsSpent, honorSpent;
    ItemDatas itemsAdded;
};
