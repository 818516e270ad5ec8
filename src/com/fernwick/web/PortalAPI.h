// The script interface of the publisher's portal, and the page that provides it. These bases stand for missing parts:
// they do nothing, and their completions never come.
#pragma once

#include "com/Json.h"
#include "runtime/base/EventDispatcher.h"

namespace fernwick {

class PortalServices : public EventDispatcher {
public:
    // After each sign-in on the portal.
    static constexpr EventType<Event> LOGIN{"login"};

    virtual void connect() {}
    virtual void connectExternal(const Json& /*configuration*/) {}
    virtual bool isGuest() const { return true; }
    virtual std::int64_t getUserId() const { return 0; }
    virtual std::string getUsername() const { return {}; }
    virtual std::string getGameAuthToken() const { return {}; }
};

class PortalStats : public Object {
public:
    virtual void submit(const std::string& /*name*/, double /*value*/) {}
};

// Purchases and rewarded adverts. Completions end with their owner.
class PortalMtx : public EventDispatcher {
public:
    static constexpr EventType<Event> ADS_AVAILABLE{"adsAvailable"};
    static constexpr EventType<Event> ADS_UNAVAILABLE{"adsUnavailable"};
    static constexpr EventType<Event> AD_OPENED{"adOpened"};
    static constexpr EventType<Event> AD_COMPLETED{"adCompleted"};
    static constexpr EventType<Event> AD_ABANDONED{"adAbandoned"};

    virtual void purchaseItems(const std::vector<std::string>& /*productIDs*/, Object* /*owner*/,
                               std::function<void(bool success)>) {}
    // The result has "success", and a list "data" of entries with an "identifier".
    virtual void requestUserItemList(Object* /*owner*/, std::function<void(const Json& result)>) {}
    virtual void initializeIncentivizedAds() {}
    virtual void showIncentivizedAd() {}
};

class PortalAnalytics : public Object {
public:
    using Text = const std::string&;

    virtual void start() {}
    virtual void setCommonPropsCallback(std::function<Json()>) {}
    virtual void setCommonProperties(const Json&) {}
    virtual void updateCommonProperties() {}
    virtual void addEvent(Text /*collection*/, const Json& /*event*/) {}
    virtual void addFilterType(Text) {}
    virtual std::string getAutoPropertiesJSON() { return "{}"; }
    virtual void startPurchase(Text /*productID*/, const Json& /*gameFields*/) {}
    virtual void finishPurchase(Text /*resultCode*/, Text /*transactionID*/, const Json& /*gameFields*/) {}
};

struct PortalAPI : Object {
    Ref<PortalServices> services = make<PortalServices>();
    Ref<PortalStats> stats = make<PortalStats>();
    Ref<PortalMtx> mtx = make<PortalMtx>();
    Ref<PortalAnalytics> analytics = make<PortalAnalytics>();
};

// The web page that hosts the game. The page provides the interface; the game itself downloads no code.
class PortalPage : public Object {
public:
    using Loaded = std::function<void(const Ref<PortalAPI>&)>;

    // A start parameter of the page; empty if there is none.
    virtual std::string parameter(const std::string& /*name*/) const { return {}; }
    // Lets the page's scripts from that address call into the game.
    virtual void allowDomain(const std::string& /*address*/) {}
    virtual void load(const std::string& /*address*/, Object* /*owner*/, Loaded) {}
};

}  // namespace fernwick
