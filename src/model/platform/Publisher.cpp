#include "model/platform/Publisher.h"

// The SDK is not started on any platform yet.
void doFernwickAnalyticsEvent(const std::string&, const nlohmann::json&) {}
void doFernwickCommonFields(const nlohmann::json&) {}
void doFernwickStartPurchase(const std::string&, const nlohmann::json&) {}
void doFernwickFinishPurchase(const std::string&, const std::string&, const nlohmann::json&, const std::string&) {}
bool doFernwickLoginCheck() {
    return false;
}
FernwickUser fernwickUser() {
    return {};
}
