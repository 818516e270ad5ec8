// The native back-end: each operation of a facade is one call of the publisher's library, and its status events become
// the SDK's events.

#include "com/fernwick/native/NativeAnalytics.h"
#include "runtime/platform/Log.h"

namespace fernwick {

namespace {

constexpr const char* EXTENSION_ID = "com.fernwick.air.FernwickAPI";
constexpr const char* FERN_AUTO_EVENT = "FERN_AUTO_EVENT";
constexpr const char* FERN_API_MESSAGE_BUTTON_EVENT = "FERN_API_MESSAGE_BUTTON_EVENT";

template <class Facade>
struct Native : Facade {
    explicit Native(NativeLibrary library) : call(std::move(library)) {}
    const NativeLibrary call;
};

struct NativeServices : Native<Services> {
    using Native::Native;
    bool isGuest() const override { return asFlag(call("ServicesIsGuest")); }
    std::string getUsername() const override { return asText(call("ServicesGetUsername")); }
    std::string getGameAuthToken() const override { return asText(call("ServicesGetGameAuthToken")); }
    std::int64_t getUserId() const override { return asNumber(call("ServicesGetUserId")); }
    bool hasFernPlus() const override { return asFlag(call("ServicesHasFernPlus")); }
    std::int64_t getNotificationCount() const override { return asNumber(call("ServicesGetNotificationCount")); }
    bool hasUnreadGuildMessages() const override { return asFlag(call("ServicesHasUnreadGuildMessages")); }
    void setCharacterToken(const std::string& token) override { call("ServicesSetCharacterToken", token); }
};

struct NativeMobile : Native<Mobile> {
    using Native::Native;
    void openFernwickWindow(const std::string& target, const std::string& id) override {
        call("MobileOpenFernwickWindow", target, id);
    }
    bool reportsClosing() const override { return true; }
};

struct NativeStats : Native<Stats> {
    using Native::Native;
    void submit(const std::string& name, double value) override { call("StatsSubmit", name, value); }
};

struct NativeMtx : Native<Mtx> {
    using Native::Native;
    void verifyTransactionId(const std::string& transactionId) override {
        Mtx::verifyTransactionId(transactionId);
        if (call.platform == PlatformType::ANDROID)
            throw std::logic_error(
                "verifyTransactionId is not supported on Android. Use verifyGoogleReceipt(receipt, signature)");
        call("MtxVerifyTransactionId", transactionId);
    }
    void verifyGoogleReceipt(const std::string& receipt, const std::string& signature) override {
        Mtx::verifyGoogleReceipt(receipt, signature);
        if (call.platform == PlatformType::IOS)
            throw std::logic_error(
                "verifyGoogleReceipt is not supported on iOS. Use verifyTransactionId(transactionIdentifier)");
        call("MtxVerifyGooglePurchase", receipt, signature);
    }
    void receiptVerificationStatus(const std::string& id) override { call("MtxReceiptVerificationStatus", id); }
    void requestUserItemList() override { call("MtxRequestUserItemList"); }
    bool hasItem(const std::string& identifier) const override { return asFlag(call("MtxHasItem", identifier)); }
};

struct NativeDebug : Native<Debug> {
    using Native::Native;
    void debugLog(const std::string& message) override {
        if (call.platform == PlatformType::IOS)
            call("Log", message);
        else
            Debug::debugLog(message);
    }
};

// Only the codes are logged: a level may hold a token.
void onStatus(FernwickAPI& api, const StatusEvent& status) {
    Debug& debug = *api.debug();
    if (status.code.starts_with(FERN_API_EVENT_PREFIX)) {
        debug.debugLog("Dispatching API event: " + status.code);
        api.dispatchEvent(APIEvent(status.code, parseRecord(status.level)));
    } else if (status.code == FERN_AUTO_EVENT) {
        const Json level = parseRecord(status.level), empty = Json::object();
        const std::string name = asText(jsonMember(level, "event"));
        const Json& bundle = jsonMember(level, "bundle");
        debug.debugLog("Dispatching auto event: " + name);
        api.dispatchEvent(AnalyticsEvent(name, bundle.is_object() ? bundle : empty));
    } else if (status.code == FERN_API_MESSAGE_BUTTON_EVENT) {
        debug.debugLog("Dispatching message button event");
        api.dispatchEvent(MessageButtonEvent(status.level));
    } else {
        debug.debugLog("Received internal Fernwick event: " + status.code);
    }
}

}  // namespace

bool startNative(FernwickAPI& api, int gameId, const std::string& apiKey, const Json& options) {
    const Ref<NativeContext> context = createNativeContext(api.host().nativeExtensions, EXTENSION_ID);
    if (!context) {
        trace("No native extension found");
        return false;
    }
    // The facades come first, in case the library reports within the call.
    const NativeLibrary library{context, api.platform()};
    api.setFacades({.services = std::make_unique<NativeServices>(library),
                    .mobile = std::make_unique<NativeMobile>(library),
                    .stats = std::make_unique<NativeStats>(library),
                    .mtx = std::make_unique<NativeMtx>(library),
                    .analytics = make<NativeAnalytics>(api, library),
                    .debug = std::make_unique<NativeDebug>(library),
                    .webAPI = nullptr});
    context->on(StatusEvent::STATUS, &api, [&api](const StatusEvent& status) { onStatus(api, status); });
    context->call("initialize", Json::array({gameId, apiKey, jsonText(options)}));
    return true;
}

}  // namespace fernwick
