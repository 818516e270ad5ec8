// Brings the character what has been paid for with money, by one rule for each type of product. It belongs to the
// login and not to a window, so closing one loses nothing; what is still missing at the logout is in the orders that
// the device remembers.
#pragma once

#include "model/character/Me.h"
#include "model/payment/PaymentRef.h"

class Timer;

struct Delivery {
    Ref<PaymentRef> product;
    int credits = 0;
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
    // How often the server is asked again while the player waits, and how many seconds apart.
    static constexpr int CHECKS_MAX = 3;
    static constexpr double CHECKS_DELAY = 2;
    // Later the intervals grow from that delay to this one.
    static constexpr double CHECKS_DELAY_MAX = 300;

    Deliveries();

    void deliver(const Delivery& delivery);
    // Asks quietly for all that was ordered and is missing, now and from time to time.
    void resume();

private:
    void created() override;
    void checkOrders();
    void refresh(const PaymentRef& product);
    void collect(const Delivery& delivery, int repeats = 0);
    void onMissing(const Delivery& delivery, int repeats);
    void handOver(const Delivery& delivery);

    const Ref<Timer> _nextCheck;
};
