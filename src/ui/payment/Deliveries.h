// Brings the character what has been paid for with money, by one rule for each type of product. It belongs to the
// login and not to a window, so closing one loses nothing.
#pragma once

#include "model/character/Me.h"
#include "model/payment/PaymentRef.h"

struct Delivery {
    Ref<PaymentRef> product;
    int credits;
    // How many of the product's item the character had before paying.
    int baseline;
    // Whether the purchase is from an earlier run of the game.
    bool replayed;
};

// Sends Event::CHANGE when a month card has been activated.
class Deliveries : public LoginPart {
public:
    // How often the server is asked again for an item that has not arrived, and how many seconds apart.
    static constexpr int CHECKS_MAX = 3;
    static constexpr double CHECKS_DELAY = 2;

    Deliveries();

    void deliver(const Delivery& delivery);
    // Activates a card whose payment was cut off from its activation. Returns whether it sent a request.
    bool resumeMonthCard();

private:
    void doInventoryCheck(const Delivery& delivery, int repeats);
    void onInventoryCheck(const Delivery& delivery, int repeats, const Message& reply);
    void handOver(const Delivery& delivery);
    void activateMonthCard(const std::string& paymentID);

    bool _activating = false;
};
