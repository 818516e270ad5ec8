#include "localworld/game/History.h"

#include "localworld/game/GameServer.h"
#include "localworld/game/Offerwall.h"
#include "server/CharacterConstants.h"
#include "server/MerchantConstants.h"
#include "server/UserConstants.h"

namespace world {

using namespace ServerConstants;

void noteLogin(Player& player, const Message& login) {
    player.state<Creation>();
    player.state<LastLogin>() = {.platform = login.get(CHARACTER_PLATFORM, login.get(USER_PLATFORM)),
                                 .system = login.get(USER_SYSTEM),
                                 .language = login.get(USER_LANGUAGE)};
}

void notePurchase(Player& player, const Item& item, const Item& price, const Items& delivery, std::time_t date) {
    const auto paidIn = [&](Currency currency) { return price.id == currency ? price.quantity : 0; };
    Messages& entries = player.state<PurchaseLog>().entries;
    entries.push_back(Message()
                          .put(PURCHASE_ID, int(entries.size()) + 1)
                          .put(PURCHASE_CREATE_DATE, recordDate(date))
                          .put(PURCHASE_ITEM_DATA, toMessage(item))
                          .put(PURCHASE_PLATFORM, player.state<LastLogin>().platform)
                          .put(PURCHASE_GOLD_SPENT, paidIn(GOLD))
                          .put(PURCHASE_CREDITS_SPENT, paidIn(CREDITS))
                          .put(PURCHASE_HONOR_SPENT, paidIn(HONOR))
                          .put(PURCHASE_ITEMS_ADDED, listOf(delivery)));
}

namespace {

std::time_t daysAgo(double days) {
    return now() - std::time_t(days * double(secondsOf("1d")));
}

// The resident whose record has something on every page.
void giveCustomerAPast(GameServer& server, Player& customer) {
    constexpr int PORTAL = 4, PHONE = Payments::ANDROID;
    const Item chest{5, CONSUMABLE}, potions{2, CONSUMABLE, 3}, candle{8, CONSUMABLE}, purse{1, SERVICE};
    customer.state<LastLogin>() = {.platform = PHONE, .system = "Android 13", .language = "en"};
    customer.put(FAMILIARS, {Message().put(FAMILIAR_ID, 1).put(FAMILIAR_QTY, 3)});

    Accounts& accounts = server.accounts();
    accounts.addPlatform(PHONE, "a-5521-0907", customer);
    accounts.addPlatform(PORTAL, "770412", customer);
    accounts.addPlatform(Payments::STEAM, "76561190000000042", customer);
    accounts.removePlatform(Payments::STEAM, "76561190000000042");

    for (int number : {1, 2, 3}) {
        const pugi::xml_node gems = server.payments().product("ormsgate.gems" + std::to_string(number));
        Payments::sell(customer, gems, Payments::ANDROID, "order-100" + std::to_string(number));
        customer.payments.back()
            .put(PAYMENT_CREATE_DATE, recordDate(daysAgo(40.3 - 11.1 * number)))
            .put(PAYMENT_USER_ID, number == 1 ? "" : "a-5521-0907");
    }
    notePurchase(customer, purse, {CREDITS, CURRENCY, 50}, {}, daysAgo(21.4));
    notePurchase(customer, candle, {HONOR, CURRENCY, 90}, {candle}, daysAgo(12.1));
    notePurchase(customer, potions, {GOLD, CURRENCY, 450}, {potions}, daysAgo(5.8));
    notePurchase(customer, chest, {CREDITS, CURRENCY, 120}, {chest}, daysAgo(1.2));
    customer.give({candle, potions, chest});

    OfferwallLog& wall = customer.state<OfferwallLog>();
    wall.add(25, daysAgo(9.5)).put(OFFERWALL_LOOTED, true);
    wall.add(60, daysAgo(0.3));
}

void giveResidentsAPast(GameServer& server) {
    for (const auto& resident : server.players()) {
        resident->state<Creation>().date = daysAgo(45 + 3.3 * resident->get(CHARACTER_LEVEL));
        resident->state<LastLogin>().date = resident->lastSeen / 1000;
    }
    for (auto& [id, guild] : server.guilds)
        guild.state<Creation>().date = daysAgo(60.7 - id);
    giveCustomerAPast(server, *server.find("Ysolt"));
}

const Feature HISTORY({.settle = giveResidentsAPast});

}  // namespace

}  // namespace world
