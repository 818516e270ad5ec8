/*
 * Default answers for back-ends without their own: the verification calls only write to the log,
 * and no result follows.
 */
#include "com/fernwick/Facades.h"

#include "runtime/platform/Log.h"

namespace fernwick {

void Mtx::verifyTransactionId(const std::string& transactionId) {
    trace("Verifying transaction id: " + transactionId);
}

void Mtx::verifyGoogleReceipt(const std::string&, const std::string&) {
    trace("Verifying Google purchase");
}

void Debug::debugLog(const std::string& message) {
    trace(message);
}

}  // namespace fernwick
