// Brings the character what has been paid for with money, by one rule for each type of product. It belongs to the
// login and not to a window, so closing one loses nothing.
#pragma once

#include "model/character/Me.h"
#include "model/payment/PaymentRef.h"

struct Delivery {
    Ref<PaymentRef> product;
    int credits = 0;
    // How many of the product's item the character had before paying.
    int baseline = 0;
    // Whether the purchase is from an earlier run of the game.
    bool replayed = false;
    // Whether the character has logged in anew since the order.
    bool newLogin = false;
    // Whether the player is told of a success only, and not kept waiting.
    bool quiet = false;
};

// Sends Event::CHANGE when a month card has been activated.
class Deliveries : public LoginPart {
public:
    // How often the server is asked again for goods that have not arrived, and how many seconds apart.
    static constexpr int CHECKS_MAX = 3;
    static constexpr double CHECKS_DELAY = 2;

    Deliveries();

    void deliver(const Delivery& delivery);
    // Asks quietly for whatever is still missing: the month cards that were ordered, and items that came too late.
    void resume();

private:
    void created() override;
    void refresh(const PaymentRef& product);
    void collect(const Delivery& delivery, int repeats = 0);
    void onMissing(const Delivery& delivery, int repeats);
    void handOver(const Delivery& delivery);

    std::vector<Delivery> _late;
};
