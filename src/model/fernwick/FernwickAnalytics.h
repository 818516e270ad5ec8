// The game's reports to the publisher's analytics. Without the publisher's SDK they are dropped, but the character's
// lifetime counters still grow. Report a transaction before the reply's gold and credits are applied:
//
//   FernwickAnalytics::checkEconomyTransaction(
//       {ECONOMY_TYPE_CRAFT_UPGRADE, ECONOMY_CONTEXT_CRAFT, CURRENCY_TYPE_SPENT}, reply, removed, added);
#pragma once

#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>

#include "model/fernwick/AnalyticsNames.h"
#include "model/item/ItemData.h"

struct EconomyReport {
    std::string type;
    // Empty for the current context.
    std::string context = {};
    CurrencyChangeType kind = CURRENCY_TYPE_NONE;
    // Whether a changed counter refreshes the common fields.
    bool update = true;
    // The item that was bought or used.
    Ref<ItemRef> origin = {};
};

// A battle or a dungeon run.
struct PlayReport {
    struct Mission {
        // The zone node's name, which may contain markup.
        std::string name;
        int number;
    };

    std::string playID, mode;
    // Below 0 for none.
    int enemyCharID = -1, difficulty = -1;
    std::optional<Mission> mission = {};
};

struct PlayResult {
    // One of COMPLETE_TYPE_WIN, COMPLETE_TYPE_LOSE and COMPLETE_TYPE_QUIT.
    std::string endType;
    int credits = 0, gold = 0;
    int friendStats = 0, enemyStats = 0;
    int eventID = 0;
};

struct TutorialReport {
    std::string type, description;
    int stepNumber;
    bool isFinal;
};

// The game fields of a purchase for money.
struct PaymentReport {
    std::string type;
    int creditsChange = 0, goldChange = 0;
    // Empty for the current context.
    std::string context = {};
    double discount = 0;
};

class FernwickAnalytics {
public:
    static void trackPlayStarts(const PlayReport& play);
    static void trackPlayEnds(const PlayReport& play, const PlayResult& result);
    static void trackAdStart(const std::string& context, const std::string& adType);
    static void trackAdEnd(const ItemDatas& reward, const std::string& context, const std::string& adType);
    static void trackTutorialStep(const TutorialReport& step);
    static void trackCrossPromotion();

    // Takes each change from the reply's balance or, where that is 0, from the lists. Reports nothing if neither gold
    // nor credits changed.
    static void checkEconomyTransaction(const EconomyReport& report, const Message& reply,
                                        const ItemDatas& removed = {}, const ItemDatas& added = {});
    static void trackEconomyTransaction(const EconomyReport& report, const std::string& summary,
                                        std::int64_t creditsChange, std::int64_t goldChange);
    // The reply's balance minus the character's; 0 when the reply has none.
    static int getGoldChange(const Message& reply);
    static int getCreditsChange(const Message& reply);
    // The economy type and context of what is earned in a battle or a dungeon of that type.
    static EconomyReport getBattleEconomy(int battleType);
    static EconomyReport getDungeonEconomy(int dungeonType);
    static std::string getCurrentEconomyContext();

    static void trackPaymentStart(const std::string& productID, const PaymentReport& payment);
    static void trackPaymentSuccess(const std::string& transactionID, const PaymentReport& payment,
                                    const std::string& dataSignature = {});
    static void trackPaymentFail(const PaymentReport& payment);
    static void trackPaymentReceiptFail(const PaymentReport& payment);

    // Saves the logged-in character's figures on the device and hands the common fields to the SDK.
    static void updateCommonFields();
    // What is attached to every event. Before a login it describes the last character that played here.
    static nlohmann::json getCommonFields();
};
