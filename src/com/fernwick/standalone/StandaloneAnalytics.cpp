#include "com/fernwick/standalone/StandaloneAnalytics.h"

namespace fernwick {

StandaloneAnalyticsServices::StandaloneAnalyticsServices(Ref<StandaloneInternal> internal)
    : _internal(std::move(internal)),
      _library(_internal->api().host().analyticsLibrary) {
    _library->attach(this);
}

void StandaloneAnalyticsServices::updateFernStaticVars(const Json& payload) {
    if (!_library->autoAnalyticsDisabled())
        _library->setStaticVars({.siteVisitorID = asText(jsonMember(payload, "site_visitor_uid")),
                                 .bundleID = _internal->bundleID(),
                                 .platform = "air",
                                 .deviceType = _internal->api().host().architecture});
}

StandaloneAnalyticsAdapter::StandaloneAnalyticsAdapter(const Ref<StandaloneInternal>& internal)
    : LibraryAnalytics(*internal->api().host().analyticsLibrary),
      _internal(internal),
      _services(internal) {
    _internal->addEventListener(InternalEvent::INTERNAL_EVENT, this, &StandaloneAnalyticsAdapter::onInternalEvent);
}

void StandaloneAnalyticsAdapter::start() {
    if (std::exchange(_started, true))
        return;
    LibraryAnalytics::start();
    _internal->dispatchEvent(InternalEvent(InternalEvent::ANALYTICS_INITIALIZED, Json::object()));
}

void StandaloneAnalyticsAdapter::onInternalEvent(const InternalEvent& event) {
    if (event.name == InternalEvent::USER_INFO)
        _internal->api().host().analyticsLibrary->processAnalyticsPayload(event.bundle);
    else if (event.name == InternalEvent::ACTIVE_USER_INITIALIZED && !FernwickAPI::settings().deferAnalytics)
        start();
}

}  // namespace fernwick
