// The game's side of the publisher's SDK, which runs on the portal and on Steam.
#pragma once

#include "com/Json.h"
#include "runtime/base/Object.h"

namespace fernwick {
class FernwickAPI;
struct APIEvent;
struct PortalAPI;
}  // namespace fernwick

class Publisher : public Object {
public:
    // Fills the SDK's settings and initialises it.
    void start();
    fernwick::FernwickAPI* api() const;
    bool ready() const { return _ready; }
    // Links the portal account that has signed in to the character, if it has none. Returns whether it sent the link.
    bool doFernwickLoginCheck();
    // Opens the portal's own window. Does nothing while the SDK is not available.
    void openPortal();

private:
    void onEvent(const fernwick::APIEvent& event);
    void onReady();
    void onReturn();

    Weak<fernwick::FernwickAPI> _api;
    bool _ready = false;
    // Whether a user has signed in since the last link.
    bool _signInChanged = false;
};

void openFernwickPortal();
// Null where the SDK has not been started.
fernwick::FernwickAPI* fernApi();
// Whether the SDK is ready, on a system that it knows.
bool fernApiAvailable();
// The portal's script interface; null until it has loaded, and on every other platform.
fernwick::PortalAPI* webApi();

// The user who is signed in with the publisher.
struct FernwickUser {
    // All empty for a guest, and while the SDK is not available.
    std::string userID, userName, userToken;
};
FernwickUser fernwickUser();

// These forward to the SDK's analytics and swallow its errors. Without the SDK they do nothing.
void doFernwickAnalyticsEvent(const std::string& event, const Json& data);
void doFernwickCommonFields(const Json& data);
void doFernwickStartPurchase(const std::string& productID, const Json& gameFields);
void doFernwickFinishPurchase(const std::string& result, const std::string& transactionID, const Json& gameFields,
                              const std::string& dataSignature);
// A text that the SDK's analytics know of the device; empty if there is none.
std::string getFernwickAutoProperty(const std::string& name);
