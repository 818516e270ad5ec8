// The SDK's analytics facade. This base turns records into JSON texts and hands them to hooks, which do nothing.
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "com/Json.h"
#include "runtime/base/Object.h"

namespace fernwick {

inline constexpr const char* PURCHASE_SUCCESS = "SUCCESS";
inline constexpr const char* PURCHASE_FAIL = "FAIL";
inline constexpr const char* PURCHASE_RECEIPT_FAIL = "RECEIPT_FAIL";

using CommonPropsCallback = std::function<Json()>;

class Analytics : public Object {
public:
    using Text = const std::string&;

    // The common properties go with every event. A callback is asked anew each time; either replaces the other.
    virtual void setCommonPropsCallback(CommonPropsCallback callback);
    virtual void setCommonProperties(const Json& properties);
    virtual void updateCommonProps() { updateCommonPropsFromJson(commonJson()); }
    void gameUserUpdate(const Json& properties) { gameUserUpdateFromJson(jsonText(properties)); }
    virtual void addEvent(Text collection, const Json& event);
    virtual void addFilterType(Text /*filterType*/) {}
    virtual std::string getInstallReferrer() { return {}; }
    // Facts about the device and the installation, such as "android_id", "player_id" and "device_type".
    Json getAutoProperties();

    virtual void startPurchase(Text productID, int quantity, const Json& gameFields);
    void finishPurchaseWithProductId(Text resultCode, Text productID, Text receipt, const Json& gameFields);
    virtual void finishPurchase(Text resultCode, Text transactionID, const Json& gameFields, Text dataSignature);

    virtual std::vector<std::string> getResourceNames() { return {}; }
    virtual std::string getResourceAsString(Text /*resourceID*/, Text /*attributeID*/, Text standard) {
        return standard;
    }
    virtual void finishPromoAward(Text /*promoID*/) {}
    virtual void start() {}

protected:
    // The hooks take the arguments of their operations, with records as JSON texts.
    virtual void gameUserUpdateFromJson(Text) {}
    virtual void addEventFromJson(Text, Text, Text /*commonJson*/) {}
    virtual void updateCommonPropsFromJson(Text) {}
    virtual void startPurchaseFromJson(Text, int, Text) {}
    virtual void finishPurchaseFromJson(Text, Text, Text, Text) {}
    virtual void finishPurchaseWithProductIdFromJson(Text, Text, Text, Text) {}
    virtual std::string getAutoPropertiesJSON() { return "{}"; }

private:
    std::string commonJson() const;

    CommonPropsCallback _commonCallback;
    std::optional<std::string> _commonJson;
};

class PortalAnalytics;

// The base of the web and standalone facades, whose libraries take records as they are and keep the common properties
// themselves. They know neither quantities nor signatures.
class LibraryAnalytics : public Analytics {
public:
    // The library must outlive this facade.
    explicit LibraryAnalytics(PortalAnalytics& library) : _library(library) {}

    void setCommonPropsCallback(CommonPropsCallback callback) override;
    void setCommonProperties(const Json& properties) override;
    void updateCommonProps() override;
    void addEvent(Text collection, const Json& event) override;
    void addFilterType(Text filterType) override;
    void startPurchase(Text productID, int quantity, const Json& gameFields) override;
    void finishPurchase(Text resultCode, Text transactionID, const Json& gameFields, Text dataSignature) override;
    void start() override;

private:
    std::string getAutoPropertiesJSON() override;

    PortalAnalytics& _library;
};

}  // namespace fernwick
