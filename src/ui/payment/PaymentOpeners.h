// Starts purchases for money from anywhere in the game.
#pragma once

#include "runtime/base/Object.h"

class PaymentRef;

void doPaymentPurchase(const Ref<PaymentRef>& payment);
void showNBP();
