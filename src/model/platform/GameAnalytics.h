// The game analytics service, an outside service beside the publisher's. This base drops every report.
//
//   gameAnalytics().missionBegin(std::to_string(dungeonRef->id));
#pragma once

#include <string>
#include <vector>

#include "runtime/base/Object.h"

class GameAnalytics : public Object {
public:
    void start(const std::string& channelName);
    void setAccount(int charID, const std::string& name, const std::string& server, int level);
    void setLevel(int charID, int level);
    void customEvent(const std::string& name, const std::string& parameter, const std::string& value);

    // An item that was bought for credits, and one that was used.
    void itemPurchase(const std::string& name, int qty, double price);
    void itemUse(const std::string& name, int qty);

    void missionBegin(const std::string& id) { report("missionBegin", {id}); }
    void missionCompleted(const std::string& id) { report("missionCompleted", {id}); }
    void missionFailed(const std::string& id, const std::string& cause) { report("missionFailed", {id, cause}); }

    // A purchase for money.
    void chargeRequest(const std::string& orderID, const std::string& product, double amount,
                       const std::string& currencyCode, int credits, const std::string& paymentChannel);
    void chargeSuccess(const std::string& orderID) { report("chargeSuccess", {orderID}); }

protected:
    virtual void report(const std::string& /*operation*/, const std::vector<std::string>& /*values*/) {}
};

GameAnalytics& gameAnalytics();
