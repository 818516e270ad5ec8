// Brings the character what has been paid for. The server has the goods, but it may learn of a payment some seconds
// after the game. So it is asked four times while the player waits, and then seven times quietly, after longer and
// longer pauses. Nothing of this is written down, since the next login has all goods anyway.
//
// Only a month card needs more: the server starts it when the game asks for it, see MonthCards.h.
#pragma once

#include "model/character/Me.h"
#include "model/payment/PaymentRef.h"
#include "runtime/time/RunClock.h"

// Sends Event::CHANGE when a month card has been activated.
class Deliveries : public LoginPart {
public:
    // For a purchase of this login that the store has just completed, or a `pending` one from an earlier run of the
    // game.
    void deliver(const std::string& productID, bool pending = false);
    // Adds and shows credits that were just bought.
    void receiveCredits(int credits);
    // For a payment whose goods may have come already: only the server adds something, and the player need not wait.
    // A month card is noted for whoever ordered one last on this device.
    void lookFor(const std::string& productID);
    // Asks quietly for the month cards that are paid for and not active.
    void activateMonthCards();

    // Whether credits that were just paid for may still be on their way.
    bool awaitsCredits() const;
    // Whether the server is still being asked for the product.
    bool awaits(const PaymentRef& product) const;
    // A row of the check chain: shows what a quiet question has brought. Returns whether there was anything.
    bool showArrived();

private:
    struct Delivery : Object {
        Delivery(const Ref<PaymentRef>& product, bool pending) : product(product), pending(pending) {}

        const Ref<PaymentRef> product;
        // Then a consumable is used at once, even if it could be kept.
        const bool pending;
        // The balance that has the credits, or how many of the item the character has once it has come.
        int goal = 0;
        const std::int64_t start = RunClock::now();
        // How often the question has been repeated.
        int repeats = 0;
    };

    void created() override;
    void await(const Ref<PaymentRef>& product, bool quiet, bool pending = false);
    void ask(const Ref<Delivery>& delivery);
    void repeat(const Ref<Delivery>& delivery);
    void onAnswer(const Ref<Delivery>& delivery, const Message& reply);
    void onRefused(const Ref<Delivery>& delivery, int errorCode);
    void onArrived(const Ref<Delivery>& delivery);

    // What has not come yet, and what has come and is not shown yet.
    std::vector<Ref<Delivery>> _awaited, _arrived;
};

// For a store's report that belongs to no open purchase: it may tell of an earlier payment, or repeat itself. The
// server is asked for whoever is logged in, or logs in next.
void lookForPayment(const std::string& productID);
