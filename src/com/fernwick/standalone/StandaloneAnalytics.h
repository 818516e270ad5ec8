// The analytics facade of the standalone back-end, over the portal's analytics library.
#pragma once

#include "com/fernwick/standalone/StandaloneInternal.h"

namespace fernwick {

// Tells the library about this SDK and this installation.
class StandaloneAnalyticsServices : public AnalyticsLibrary::Client {
public:
    explicit StandaloneAnalyticsServices(Ref<StandaloneInternal> internal);
    ~StandaloneAnalyticsServices() override { _library->attach(nullptr); }

    const InternalServices& internalServices() const override { return *_internal; }
    std::string getSDKVersion() const override { return SDK_VERSION; }
    void updateFernStaticVars(const Json& payload) override;

private:
    const Ref<StandaloneInternal> _internal;
    const Ref<AnalyticsLibrary> _library;
};

class StandaloneAnalyticsAdapter : public LibraryAnalytics {
public:
    explicit StandaloneAnalyticsAdapter(const Ref<StandaloneInternal>& internal);

    // Only the first call has an effect.
    void start() override;

private:
    void onInternalEvent(const InternalEvent& event);

    const Ref<StandaloneInternal> _internal;
    StandaloneAnalyticsServices _services;
    bool _started = false;
};

}  // namespace fernwick
