// The SDK's facades besides analytics. Each class is both the interface and its default: guest answers, and nothing
// done. The back-ends override what they can do better.
#pragma once

#include <cstdint>
#include <string>

namespace fernwick {

// The user who is signed in with the publisher.
class Services {
public:
    virtual ~Services() = default;
    virtual bool isGuest() const { return getUserId() == 0; }
    virtual std::string getUsername() const { return "Guest"; }
    virtual std::string getGameAuthToken() const { return "GuestGameAuthToken"; }
    virtual std::int64_t getUserId() const { return 0; }
    // Whether the user has the publisher's premium membership.
    virtual bool hasFernPlus() const { return false; }
    virtual std::int64_t getNotificationCount() const { return 0; }
    virtual bool hasUnreadGuildMessages() const { return false; }
    virtual void setCharacterToken(const std::string& /*token*/) {}
};

// The publisher's own panel.
class Mobile {
public:
    static constexpr const char* TARGET_REGISTRATION = "registration";

    virtual ~Mobile() = default;
    // An empty target opens the panel on no particular page.
    virtual void openFernwickWindow(const std::string& /*target*/, const std::string& /*id*/) {}
    // Whether FERNWICK_EVENT_CLOSED follows an opened panel.
    virtual bool reportsClosing() const { return false; }
};

class Stats {
public:
    virtual ~Stats() = default;
    virtual void submit(const std::string& /*name*/, double /*value*/) {}
};

// Receipts, and the user's items at the publisher.
class Mtx {
public:
    virtual ~Mtx() = default;
    virtual void verifyTransactionId(const std::string& transactionId);
    virtual void verifyGoogleReceipt(const std::string& receipt, const std::string& signature);
    virtual void receiptVerificationStatus(const std::string& /*transactionId*/) {}
    // Answered by FERNWICK_EVENT_USER_INVENTORY.
    virtual void requestUserItemList() {}
    virtual bool hasItem(const std::string& /*identifier*/) const { return false; }
};

class Debug {
public:
    virtual ~Debug() = default;
    virtual void debugLog(const std::string& message);
};

}  // namespace fernwick
