// The platforms' stores on this machine. The player pays or cancels on a sheet, and the local world learns of a payment
// as a game server would: from the store, or from a receipt.
#pragma once

#include "model/payment/AppStore.h"
#include "model/payment/CanvasPage.h"
#include "ui/platform/local/LocalKit.h"

struct Services;

// Gives the local kits of a platform their checkout.
void addLocalStores(Services& kits, int platform);

// Keeps its open transactions in a file of the device.
class LocalAppStore : public AppStore, public LocalKit {
public:
    void start() override;
    bool available() const override { return isAvailable; }
    void loadProductDetails(const std::vector<std::string>& productIDs, Object* owner,
                            std::function<void(const Prices&)> done) override;
    void purchaseProduct(const std::string& productID) override;
    void finishTransaction(const std::string& transactionID) override;

    // The product ids of the open transactions, by their transaction ids.
    static std::map<std::string, std::string> openTransactions();
    // Opens one, as a payment does. Returns its id.
    static std::string openTransaction(const std::string& productID);
    static void forgetTransactions();

    bool isAvailable = true;

private:
    void report(const std::string& transactionID, const std::string& productID);
};

class LocalCanvasPage : public CanvasPage, public LocalKit {
public:
    bool available() const override { return true; }
    bool addCallback(const std::string& name, Object* owner, Callback callback) override;
    bool call(const std::string& function, const std::string& arguments) override;

private:
    Tie _owner;
    Callback _callback;
};
