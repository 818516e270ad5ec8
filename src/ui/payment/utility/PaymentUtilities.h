// The purchases of each platform's store.
#pragma once

#include "model/payment/PaymentForms.h"
#include "ui/payment/utility/PaymentUtility.h"

// Through Android's channel extension. The server learns of the payment from the channel's order service, some seconds
// after the game.
class PaymentUtilityAndroid : public PaymentUtility {
public:
    using PaymentUtility::PaymentUtility;

    // Hears what the channel reports, for as long as `root` lives.
    static void listen(Object* root);

private:
    void init() override;
    void failed(int errorID) override;
    void retry();

    bool _retried = false;
};

// Through the App Store. Its transaction stays open until the web service has accepted the receipt.
class PaymentUtilityIOS : public PaymentUtility {
public:
    using PaymentUtility::PaymentUtility;

    static void listen(Object* root);

    // Has the receipt checked for the buyer. A pending purchase, which has no sheet, begins here.
    void validate(const IOSPurchase& purchase);

private:
    void init() override;
    void onVerdict(const IOSPurchase& purchase, ReceiptVerdict verdict);

    // Empty unless the order was reported to the game analytics service.
    std::string _chargeID;
};

// On Steam the game server opens the purchase, the player agrees in the overlay, and the server completes it.
class PaymentUtilitySteam : public PaymentUtility {
public:
    using PaymentUtility::PaymentUtility;

private:
    void init() override;
    void onOverlay();
    void onAuthorization(bool authorized);
    void onComplete(const Message& reply);

    bool _overlayOpen = false;
};

// On the publisher's portal, whose own screens take the money and tell of failures.
class PaymentUtilityFernwick : public PaymentUtility {
public:
    using PaymentUtility::PaymentUtility;

private:
    void init() override;
};

// On the social network's canvas, through the script of the hosting page.
class PaymentUtilityFacebook : public PaymentUtility {
public:
    using PaymentUtility::PaymentUtility;

private:
    void init() override;
    void failed(int errorID) override;
    static void onReport(const std::string& json);
};
