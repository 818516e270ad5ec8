// The game's side of the publisher's SDK, which runs on the portal and on Steam.
#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>

// These forward to the SDK's analytics. Without the SDK they do nothing.
void doFernwickAnalyticsEvent(const std::string& event, const nlohmann::json& data);
void doFernwickCommonFields(const nlohmann::json& data);
void doFernwickStartPurchase(const std::string& productID, const nlohmann::json& gameFields);
void doFernwickFinishPurchase(const std::string& result, const std::string& transactionID,
                              const nlohmann::json& gameFields, const std::string& dataSignature);

// Links the portal account that has signed in to the character, if it has none yet. Returns whether it sent the link.
bool doFernwickLoginCheck();

// The user who is signed in with the publisher.
struct FernwickUser {
    // All empty for a guest, and while the SDK is not available.
    std::string userID, userName, userToken;
};
FernwickUser fernwickUser();
