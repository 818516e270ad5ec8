// The analytics facade of the native back-end.
#pragma once

#include "com/fernwick/native/NativeLibrary.h"

namespace fernwick {

class NativeAnalytics : public Analytics {
public:
    NativeAnalytics(FernwickAPI& api, NativeLibrary library) : _api(api), _call(std::move(library)) {}

    void addFilterType(Text filterType) override { _call("AnalyticsAddFilterType", filterType); }
    std::string getInstallReferrer() override;
    std::vector<std::string> getResourceNames() override;
    std::string getResourceAsString(Text resourceID, Text attributeID, Text standard) override;
    void finishPromoAward(Text promoID) override { _call("AnalyticsFinishPromoAward", promoID); }
    void start() override { _call("AnalyticsStart"); }

private:
    void gameUserUpdateFromJson(Text properties) override { _call("AnalyticsGameUserUpdate", properties); }
    void addEventFromJson(Text collection, Text event, Text common) override;
    void updateCommonPropsFromJson(Text common) override { _call("AnalyticsUpdateCommonProps", common); }
    void startPurchaseFromJson(Text productID, int quantity, Text gameFields) override;
    void finishPurchaseFromJson(Text resultCode, Text transactionID, Text gameFields, Text dataSignature) override;
    void finishPurchaseWithProductIdFromJson(Text resultCode, Text productID, Text receipt, Text gameFields) override;
    std::string getAutoPropertiesJSON() override { return asText(_call("AnalyticsGetAutoPropertiesJSON")); }

    void log(Text line) { _api.debug()->debugLog(line); }

    FernwickAPI& _api;
    const NativeLibrary _call;
};

}  // namespace fernwick
