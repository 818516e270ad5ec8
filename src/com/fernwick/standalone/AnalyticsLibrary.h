// The portal's analytics library, on which the standalone back-end builds. This base stands for a missing library.
#pragma once

#include "com/fernwick/web/PortalAPI.h"

namespace fernwick {

// What the library asks of the back-end.
class InternalServices {
public:
    virtual ~InternalServices() = default;
    virtual std::int64_t getUserId() const = 0;
    virtual std::string getUsername() const = 0;
    virtual int getGameID() const = 0;
    virtual std::string getGameVersion() const = 0;
    virtual std::string getApiHost() const = 0;
    virtual bool isFernwick() const = 0;
    virtual bool isExternal() const = 0;
    virtual bool javascriptApiEnabled() const = 0;
    // "all", "cloud" or "none"; empty for an unknown mode.
    virtual std::string getAnalyticsMode() const = 0;
    virtual Json getExternalConfigValue(const std::string& name, const Json& standard) const = 0;
};

class AnalyticsLibrary : public PortalAnalytics {
public:
    // What goes with every automatic event.
    struct StaticVars {
        std::string siteVisitorID, bundleID, platform, deviceType;
        std::string browser = {}, browserVersion = {}, packageSource = {};
    };

    // The steps of the library that an SDK specialises.
    class Client {
    public:
        virtual ~Client() = default;
        virtual const InternalServices& internalServices() const = 0;
        virtual std::string getSDKVersion() const = 0;
        // Runs for each user record, after the library's own update.
        virtual void updateFernStaticVars(const Json& payload) = 0;
    };

    // Null detaches the client.
    virtual void attach(Client*) {}
    virtual void processAnalyticsPayload(const Json& /*userRecord*/) {}
    virtual bool autoAnalyticsDisabled() const { return true; }
    virtual void setStaticVars(const StaticVars&) {}
};

}  // namespace fernwick
