// The forms in which the game speaks to the payment services.
#pragma once

#include "com/harrowfen/AndroidIAB.h"
#include "model/payment/AppStore.h"
#include "model/payment/PaymentData.h"

std::string toBase64(const std::string& bytes);

AndroidIAB::Order makeChannelOrder(const PaymentData& payment);

enum class ReceiptVerdict { ACCEPTED, REDEEMED, REFUSED, UNREACHABLE };

// Asks the web service about the receipt of an App Store purchase. On ACCEPTED the server has granted the purchase to
// that character of that world.
void validateReceipt(const IOSPurchase& purchase, int charID, int serverID, std::function<void(ReceiptVerdict)> done);
// Only an explicit "error" of 0 accepts.
ReceiptVerdict readReceiptVerdict(const std::string& answer);

// Tells the game analytics service of an order, and returns the id under which its success is to be reported.
std::string reportChargeRequest(const PaymentRef& product, const std::string& paymentChannel);
