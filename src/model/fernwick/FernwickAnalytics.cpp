/*
 * Turns the game's reports into named events with JSON fields and passes them, like purchases, to
 * the publisher's functions. An economy transaction takes a longer path: its change is worked out
 * from the reply or the item lists, added to the lifetime counters, and may refresh the common
 * fields before the event goes out. Those common fields describe the logged-in character or,
 * without one, the figures last saved on the device. One table drives both the saving and the
 * reading of these figures, so a new row extends both.
 */
#include "model/fernwick/FernwickAnalytics.h"

#include <fmt/chrono.h>

#include <nlohmann/json.hpp>

#include "com/fernwick/Analytics.h"
#include "model/battle/BattleType.h"
#include "model/character/Analytics.h"
#include "model/character/Character.h"
#include "model/character/CharacterGuildData.h"
#include "model/character/Counter.h"
#include "model/currency/CurrencyBook.h"
#include "model/date/ServerClock.h"
#include "model/platform/Publisher.h"
#include "model/platform/Settings.h"
#include "model/utility/Markup.h"
#include "model/utility/SaveState.h"
#include "server/CharacterConstants.h"
#include "ui/dialog/DialogManager.h"
#include "ui/game/GameScreen.h"

namespace {

using Fields = nlohmann::json;

// The common fields that are saved on the device, with where a logged-in character has them.
const struct {
    // The key in the common fields.
    const char* field;
    // Called only while logged in, since it reads the live character. The lambdas in the rows
    // capture nothing, which lets them convert to a plain function pointer.
    int (*current)(const Character&);
    // Getter and setter are pointers to members of SaveState, so their signatures must match these
    // exactly, down to the setter's const int&.
    int (SaveState::*saved)() const;
    void (SaveState::*save)(const int&);
} FIGURES[] = {
#define FIGURE(FIELD, NAME, VALUE)                                                            \
    {                                                                                         \
        FIELD, [](const Character& it) -> int { return VALUE; }, &SaveState::character##NAME, \
            &SaveState::setCharacter##NAME                                                    \
    }
    FIGURE("server_player_id", ID, it.id()),
    FIGURE("guild_id", GuildID, it.guildData() ? it.guildData()->info.id : 0),
    FIGURE("player_level", Level, it.level()),
    FIGURE("soft_currency_balance", Gold, it.gold()),
    FIGURE("hard_currency_balance", Credits, it.credits()),
    FIGURE("current_pve_energy", Energy, it.energy->value()),
    FIGURE("max_pve_energy", EnergyMax, it.energy->max()),
    FIGURE("current_pvp_energy", Tickets, it.tickets->value()),
    FIGURE("max_pvp_energy", TicketsMax, it.tickets->max()),
    FIGURE("player_total_stats", TotalStats, it.getTotalStats().total()),
    FIGURE("player_power", TotalPower, it.getTotalStats().power),
    FIGURE("player_stamina", TotalStamina, it.getTotalStats().stamina),
    FIGURE("player_agility", TotalAgility, it.getTotalStats().agility),
#undef FIGURE
};

// In the order of Analytics::Counter.
constexpr const char* COUNTER_FIELDS[Analytics::COUNTER_COUNT] = {
    "soft_currency_bought", "soft_currency_spent",  "soft_currency_earned", "hard_currency_bought",
    "hard_currency_spent",  "hard_currency_earned", "num_pve_played",       "num_pve_won",
    "num_pvp_played",       "num_pvp_won"};

// By CurrencyChangeType: the sign of the changes that count, and the counters that they feed.
constexpr struct {
    // Spending arrives as a negative change, so -1 turns it into the positive amount that its
    // counter adds up.
    int sign;
    Analytics::Counter credits, gold;
} COUNTED[] = {
    {+1, Analytics::CREDITS_BOUGHT, Analytics::GOLD_BOUGHT},
    {-1, Analytics::CREDITS_SPENT, Analytics::GOLD_SPENT},
    {+1, Analytics::CREDITS_EARNED, Analytics::GOLD_EARNED},
};

// Below 0 stands for "none" and becomes a JSON null. 0 is kept as a real value.
Fields numberOrNull(int value) {
    return value >= 0 ? Fields(value) : Fields();
}

// Shared by the start and the end of a play, so both events carry the same describing fields.
// Without a mission its two keys are still present, with null as their value.
Fields playFields(const PlayReport& play) {
    const auto& mission = play.mission;
    // A braced list whose elements are all pairs starting with a string becomes a JSON object, not
    // an array.
    return {{"play_id", play.playID},
            {"mode", play.mode},
            {"defender_id", numberOrNull(play.enemyCharID)},
            {"mastery_number", numberOrNull(play.difficulty)},
            {"map_name", mission ? Fields(Util::getRawString(Util::parseString(mission->name))) : Fields()},
            {"mission_number", mission ? Fields(mission->number) : Fields()}};
}

// Looks at the windows open at the moment of the call, so a report that relies on it must be made
// before its window closes.
std::string contextOrCurrent(const std::string& context) {
    return context.empty() ? FernwickAnalytics::getCurrentEconomyContext() : context;
}

Fields getPaymentGameFields(const PaymentReport& payment) {
    return {{"hard_currency_change", payment.creditsChange},
            {"soft_currency_change", payment.goldChange},
            {"type", payment.type},
            {"discount_percent", payment.discount},
            {"context_of_offer", contextOrCurrent(payment.context)}};
}

// The signed change of one currency according to the item lists. A gain decides alone, and the
// removed list counts only without one: 30 added gives 30, and 20 removed with nothing added gives
// -20.
std::int64_t changeInLists(int currencyID, const ItemDatas& removed, const ItemDatas& added) {
    const Ref<CurrencyRef> currency = CurrencyBook::lookup(currencyID);
    // A currency that the book does not know counts as unchanged.
    if (!currency)
        return 0;
    const std::int64_t gained = ItemData::getItemRefQuantity(added, *currency);
    return gained ? gained : -ItemData::getItemRefQuantity(removed, *currency);
}

// Returns whether a counter changed.
bool countTransaction(CurrencyChangeType kind, std::int64_t creditsChange, std::int64_t goldChange) {
    // Must come before the table lookup, because CURRENCY_TYPE_NONE is -1 and would index in front
    // of COUNTED.
    if (kind == CURRENCY_TYPE_NONE)
        return false;
    const auto& counted = COUNTED[kind];
    // A change in the direction that does not count is cut to 0. For CURRENCY_TYPE_SPENT, credits
    // of -50 count as 50, while gold of +200 becomes -200 and then 0.
    const std::int64_t credits = std::max<std::int64_t>(counted.sign * creditsChange, 0);
    const std::int64_t gold = std::max<std::int64_t>(counted.sign * goldChange, 0);
    myAnalytics().adjustValue(counted.credits, credits, false);
    myAnalytics().adjustValue(counted.gold, gold, false);
    // False when both amounts were cut to 0, which spares the caller a refresh of the common
    // fields.
    return credits || gold;
}

// Takes milliseconds since the epoch and writes them in UTC, hence the Z: 1500 gives
// 1970-01-01T00:00:01.500Z.
std::string isoDate(std::int64_t date) {
    return fmt::format("{:%FT%T}.{:03}Z", fmt::gmtime(std::time_t(date / 1000)), date % 1000);
}

}  // namespace

void FernwickAnalytics::trackPlayStarts(const PlayReport& play) {
    doFernwickAnalyticsEvent("play_starts", playFields(play));
}

void FernwickAnalytics::trackPlayEnds(const PlayReport& play, const PlayResult& result) {
    Fields fields = playFields(play);
    // update() adds these keys to the play's own. Whether a friend took part is derived from the
    // friend's stats, so 0 there means that there was none.
    fields.update({{"end_type", result.endType},
                   {"hard_currency_change", result.credits},
                   {"soft_currency_change", result.gold},
                   {"with_friend", result.friendStats > 0},
                   {"TS_friend_max", result.friendStats},
                   {"rival_total_stats", result.enemyStats},
                   {"event_id", result.eventID}});
    doFernwickAnalyticsEvent("play_ends", fields);
}

void FernwickAnalytics::trackAdStart(const std::string& context, const std::string& adType) {
    doFernwickAnalyticsEvent("ad_start", {{"is_optional", true}, {"ad_type", adType}, {"context_of_offer", context}});
}

void FernwickAnalytics::trackAdEnd(const ItemDatas& reward, const std::string& context, const std::string& adType) {
    // The reward is summarised as a list of gains, with nothing on the removed side.
    doFernwickAnalyticsEvent(
        "ad_end", {{"reward", ItemData::parseSummary({}, reward)}, {"ad_type", adType}, {"context_of_offer", context}});
}

void FernwickAnalytics::trackTutorialStep(const TutorialReport& step) {
    doFernwickAnalyticsEvent("tutorial_step_ends", {{"tutorial_type", step.type},
                                                    {"description", step.description},
                                                    {"step_number", step.stepNumber},
                                                    {"is_final", step.isFinal}});
}

void FernwickAnalytics::trackCrossPromotion() {
    // The event's name begins with a prefix from the settings. Fields::object() sends an empty
    // object, where a default Fields would be null.
    doFernwickAnalyticsEvent(settings("messaging")["eventPrefix"].text() + "cross_promo1", Fields::object());
}

void FernwickAnalytics::checkEconomyTransaction(const EconomyReport& report, const Message& reply,
                                                const ItemDatas& removed, const ItemDatas& added) {
    // Both balances are compared with the character's current ones. Once the reply has been
    // applied the differences would be 0, and only the lists could still show a change.
    std::int64_t gold = getGoldChange(reply), credits = getCreditsChange(reply);
    if (gold == 0)
        gold = changeInLists(CurrencyRef::CURRENCY_GOLD, removed, added);
    // Gold and credits fall back independently, so one can come from the reply and the other from
    // the lists.
    if (credits == 0)
        credits = changeInLists(CurrencyRef::CURRENCY_CREDITS, removed, added);
    if (gold == 0 && credits == 0)
        return;
    // With an origin the summary reads "name: summary"; without one it has no prefix.
    const std::string origin = report.origin ? report.origin->name() + ": " : "";
    trackEconomyTransaction(report, origin + ItemData::parseSummary(removed, added), credits, gold);
}

void FernwickAnalytics::trackEconomyTransaction(const EconomyReport& report, const std::string& summary,
                                                std::int64_t creditsChange, std::int64_t goldChange) {
    // Counting stands first in the condition so that the counters grow even when the report asks
    // for no update. The refresh precedes the event, so the common fields handed over already
    // include this transaction.
    if (countTransaction(report.kind, creditsChange, goldChange) && report.update)
        updateCommonFields();
    // The origin is optional; without it the item's id and type are sent as null.
    const Ref<ItemRef>& origin = report.origin;
    doFernwickAnalyticsEvent("economy_transactions", {{"type", report.type},
                                                      {"resources_summary", summary},
                                                      {"hard_currency_change", creditsChange},
                                                      {"soft_currency_change", goldChange},
                                                      {"context_of_offer", contextOrCurrent(report.context)},
                                                      {"item_id", origin ? Fields(origin->id) : Fields()},
                                                      {"item_type", origin ? Fields(origin->itemType) : Fields()}});
}

int FernwickAnalytics::getGoldChange(const Message& reply) {
    // The character's own gold is the default for a missing field, which makes the difference 0.
    // The subtraction runs in 64 bits: a reply of 120 against 100 gives 20, and 80 gives -20.
    return int(std::int64_t(reply.get(ServerConstants::CHARACTER_GOLD, me().gold())) - me().gold());
}

int FernwickAnalytics::getCreditsChange(const Message& reply) {
    // Works like getGoldChange, with the credits.
    return int(std::int64_t(reply.get(ServerConstants::CHARACTER_CREDITS, me().credits())) - me().credits());
}

// The reports from here are of the earned kind, so a loss passed on with them does not raise a
// counter.
EconomyReport FernwickAnalytics::getBattleEconomy(int battleType) {
    if (battleType == BattleType::TYPE_GAUNTLET_EVENT)
        return {ECONOMY_TYPE_BATTLE_COMPLETE_GAUNTLET, ECONOMY_CONTEXT_GAUNTLET_EVENT, CURRENCY_TYPE_EARNED};
    if (battleType == BattleType::TYPE_PVP_EVENT)
        return {ECONOMY_TYPE_BATTLE_COMPLETE_PVP, ECONOMY_CONTEXT_PVP_EVENT, CURRENCY_TYPE_EARNED};
    return {ECONOMY_TYPE_BATTLE_COMPLETE, ECONOMY_CONTEXT_BATTLE, CURRENCY_TYPE_EARNED};
}

EconomyReport FernwickAnalytics::getDungeonEconomy(int dungeonType) {
    // Indexed by dungeon type, so the order of the rows matters.
    static constexpr std::pair<const char*, const char*> BY_TYPE[] = {
        {ECONOMY_TYPE_DUNGEON_LOOT, ECONOMY_CONTEXT_DUNGEON},
        {ECONOMY_TYPE_DUNGEON_LOOT_ZONE, ECONOMY_CONTEXT_ZONE},
        {ECONOMY_TYPE_DUNGEON_LOOT_RAID, ECONOMY_CONTEXT_RAID},
        {ECONOMY_TYPE_DUNGEON_LOOT_RIFT, ECONOMY_CONTEXT_RIFT_EVENT},
    };
    // Type 2 picks the raid row, while -1 and 4 fall outside and pick row 0. std::ssize is signed,
    // which keeps the comparison with an int free of conversions.
    const auto& [type, context] = BY_TYPE[dungeonType > 0 && dungeonType < std::ssize(BY_TYPE) ? dungeonType : 0];
    return {type, context, CURRENCY_TYPE_EARNED};
}

std::string FernwickAnalytics::getCurrentEconomyContext() {
    // The services window is asked for first and therefore wins over an open shop.
    if (DialogManager::find<ServiceEconomyContext>())
        return ECONOMY_CONTEXT_SERVICE;
    return DialogManager::find<ShopEconomyContext>() ? ECONOMY_CONTEXT_SHOP : ECONOMY_CONTEXT_GAME;
}

void FernwickAnalytics::trackPaymentStart(const std::string& productID, const PaymentReport& payment) {
    // The product's id is handed over only here; the calls that finish a purchase do not repeat
    // it.
    doFernwickStartPurchase(productID, getPaymentGameFields(payment));
}

void FernwickAnalytics::trackPaymentSuccess(const std::string& transactionID, const PaymentReport& payment,
                                            const std::string& dataSignature) {
    // The fields are built again at this point, so an empty context resolves to the window open
    // now, which can differ from the one at the start.
    doFernwickFinishPurchase(fernwick::PURCHASE_SUCCESS, transactionID, getPaymentGameFields(payment), dataSignature);
}

void FernwickAnalytics::trackPaymentFail(const PaymentReport& payment) {
    // A failed payment is finished without a transaction id and without a signature.
    doFernwickFinishPurchase(fernwick::PURCHASE_FAIL, {}, getPaymentGameFields(payment), {});
}

void FernwickAnalytics::trackPaymentReceiptFail(const PaymentReport& payment) {
    // Differs from trackPaymentFail in the outcome alone.
    doFernwickFinishPurchase(fernwick::PURCHASE_RECEIPT_FAIL, {}, getPaymentGameFields(payment), {});
}

void FernwickAnalytics::updateCommonFields() {
    // Without a login nothing is written, so the figures of the last character stay on the device
    // and are the ones handed over below.
    if (loggedIn())
        saveState().saveTogether([] {
            for (const auto& figure : FIGURES)
                (saveState().*figure.save)(figure.current(me()));
            // Saved apart from the table, whose rows hold only int figures.
            saveState().setCharacterName(me().name());
        });
    doFernwickCommonFields(getCommonFields());
}

nlohmann::json FernwickAnalytics::getCommonFields() {
    const SaveState& saved = saveState();
    Fields fields = {{"game_username", loggedIn() ? me().name() : saved.characterName()},
                     {"server_event_time_gmt", isoDate(ServerClock::getDate())}};
    // Each row is read live or from the device by the same test as the name above, so the fields
    // describe one character throughout.
    for (const auto& figure : FIGURES)
        fields[figure.field] = loggedIn() ? figure.current(me()) : (saved.*figure.saved)();
    // The counters belong to a character, so the saved id selects those of the last one when
    // nobody is logged in.
    const Analytics counters(loggedIn() ? me().id() : saved.characterID());
    // Matches names to counters by position. A counter added to the enum without a name in
    // COUNTER_FIELDS would leave a null pointer there.
    for (int id = 0; id < Analytics::COUNTER_COUNT; ++id)
        fields[COUNTER_FIELDS[id]] = counters.getValue(Analytics::Counter(id));
    return fields;
}
