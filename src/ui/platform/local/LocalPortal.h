// The publisher's portal page with its script interface, and its analytics library, on this machine.
#pragma once

#include "com/fernwick/standalone/AnalyticsLibrary.h"
#include "ui/platform/local/LocalKit.h"

// Joins the interface that the game calls with the recording of LocalKit. Events stay here as
// records; the user's payload alone is passed on, to the attached client.
class LocalAnalyticsLibrary : public fernwick::AnalyticsLibrary, public LocalKit {
public:
    // The pointer is not owned, so the client must outlive its use here. Attaching null detaches
    // it, as both methods that use the pointer test it first.
    void attach(Client* client) override { _client = client; }
    void processAnalyticsPayload(const Json& userRecord) override;
    bool autoAnalyticsDisabled() const override;
    void setStaticVars(const StaticVars& vars) override;

    void start() override { record("start"); }
    void setCommonPropsCallback(std::function<Json()> callback) override;
    // Replaces the earlier properties as a whole instead of merging them, and leaves no record.
    void setCommonProperties(const Json& properties) override { commonProperties = jsonText(properties); }
    // Recorded under the name of the collection, not under "addEvent", so an event has to be
    // looked up by its collection.
    void addEvent(Text collection, const Json& event) override { record(collection, {jsonText(event)}); }
    void addFilterType(Text filterType) override { record("addFilterType", {filterType}); }
    std::string getAutoPropertiesJSON() override;
    void startPurchase(Text productID, const Json& gameFields) override;
    void finishPurchase(Text resultCode, Text transactionID, const Json& gameFields) override;

    // The properties as JSON text.
    std::string commonProperties;

private:
    Client* _client = nullptr;
};

// A user with a fixed identity. Switching `guest` changes isGuest() and the name, while the ID and
// the token stay the same.
class LocalPortalServices : public fernwick::PortalServices, public LocalKit {
public:
    void connect() override { record("connect"); }
    void connectExternal(const Json& configuration) override { record("connectExternal", {jsonText(configuration)}); }
    bool isGuest() const override { return guest; }
    std::int64_t getUserId() const override { return 4001; }
    std::string getUsername() const override { return guest ? "Guest" : USER_NAME; }
    // LocalPortalPage::load() copies this into AppInfo when no user is set.
    std::string getGameAuthToken() const override { return "local"; }

    bool guest = false;
};

// Adds nothing up: each submitted value becomes a record of its own, with the number as text.
struct LocalPortalStats : fernwick::PortalStats, LocalKit {
    void submit(const std::string& name, double value) override { record("submit", {name, fmt::to_string(value)}); }
};

// Purchases and adverts whose results follow from the outcome, and for purchases also from
// `checkout`.
class LocalPortalMtx : public fernwick::PortalMtx, public LocalKit {
public:
    // Shows the portal's payment for a product and calls `done` with whether it was paid.
    using Checkout = std::function<void(const std::string& productID, std::function<void(bool paid)> done)>;

    void purchaseItems(const std::vector<std::string>& productIDs, Object* owner,
                       std::function<void(bool)> done) override;
    void requestUserItemList(Object* owner, std::function<void(const Json&)> done) override;
    void initializeIncentivizedAds() override;
    void showIncentivizedAd() override;

    // Used while the outcome is SUCCEED. Without one, every purchase fails.
    Checkout checkout;
    // The identifiers that requestUserItemList() reports. purchaseItems() does not add to them, so
    // a bought product appears only if something else, such as the checkout, puts it here.
    std::vector<std::string> items;
};

// The outcome decides whether the interface loads.
class LocalPortalPage : public fernwick::PortalPage, public LocalKit {
public:
    std::string parameter(const std::string& name) const override;
    void allowDomain(const std::string& address) override { record("allowDomain", {address}); }
    void load(const std::string& address, Object* owner, Loaded loaded) override;

    // Read through parameter(). Assigning a new map drops the default entry as well.
    std::map<std::string, std::string> parameters = {{"fernwick", "true"}};
    // These four references are const, so the page keeps the same kits for life and each load()
    // hands out the same ones. Setting services->guest or mtx->items therefore also affects a
    // portal that is already loaded.
    const Ref<LocalPortalServices> services = make<LocalPortalServices>();
    const Ref<LocalPortalStats> stats = make<LocalPortalStats>();
    const Ref<LocalPortalMtx> mtx = make<LocalPortalMtx>();
    const Ref<LocalAnalyticsLibrary> analytics = make<LocalAnalyticsLibrary>();
};
