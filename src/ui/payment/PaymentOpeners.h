// Purchases for money, and the windows that offer them.
#pragma once

#include "runtime/base/Object.h"

class PaymentRef;

// Begins to hear the stores, which may report a payment before the login.
void startStores(Object* root);

// Buys a product through the store of the platform. What is paid for is delivered also if its window closes meanwhile.
void doPaymentPurchase(const Ref<PaymentRef>& payment);
// Tells the analytics that the player has pressed a pack of credits or the bundle.
void reportPaymentStart(const PaymentRef& product);

// Completes the first pending App Store purchase of a payment type, if there is one.
void replayPurchase(int type);
// A row of the check chain: opens the window that completes a pending purchase. Returns whether a window is open.
bool checkPendingPurchases();

// The NBP, the new buyer's pack, is a bundle that a player can buy once and for a short time. Whether the catalogue has
// one.
bool allowNBP();
// Returns false if there is no such offer, or if its window is open.
bool showNBP();
void showMonthCardWindow();
