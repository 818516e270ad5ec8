// Money on every platform. However a purchase is cut off, the player ends up with exactly what was paid for.

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <nlohmann/json.hpp>
#include <regex>
#include <set>

#include "dalcs/CharacterDALC.h"
#include "extensions/ServerExtension.h"
#include "localworld/Dates.h"
#include "localworld/WebServer.h"
#include "localworld/game/GameServer.h"
#include "model/character/Character.h"
#include "model/character/CharacterMonthCardData.h"
#include "model/item/ItemBook.h"
#include "model/payment/MonthCards.h"
#include "model/payment/PaymentBook.h"
#include "model/payment/PaymentForms.h"
#include "model/payment/Store.h"
#include "model/platform/AppInfo.h"
#include "model/utility/SaveState.h"
#include "server/ErrorCode.h"
#include "tests/play/Town.h"
#include "ui/dialog/DialogWindow.h"
#include "ui/dialog/Dialogs.h"
#include "ui/fishing/FishingOpeners.h"
#include "ui/payment/Deliveries.h"
#include "ui/payment/PaymentOpeners.h"
#include "ui/payment/local/LocalStores.h"
#include "ui/platform/local/LocalServices.h"
#include "ui/service/ServiceOpeners.h"
#include "ui/shop/ShopOpeners.h"

namespace {

using enum AppInfo::Platform;

constexpr int OWL = 92, CHEST = 40;
constexpr const char *GEMS = "ormsgate.gems2", *OWL_SALE = "ormsgate.owl", *BUNDLE = "ormsgate.starter",
                     *CARD = "ormsgate.lamp30";
constexpr const char* VALIDATION = "mobile/IOSValidate.php/";
constexpr const char* PACK = "ServiceWindow/OfferTile[Handful]";

// Notes what the player is told, and how often the server is asked for goods.
struct Witness : Object {
    void created() override {
        for (const CharacterCommand question :
             {CharacterDALC::INVENTORY_CHECK, CharacterDALC::UPDATE_CURRENCIES, CharacterDALC::ACTIVE_MONTH_CARD})
            CharacterDALC::on(question, this, [this](const Message&) { ++questions; });
        listen();
    }
    void listen() {
        DialogManager::DISPATCHER().on(Event::CHANGE, this, [this] {
            if (auto* dialog = dynamic_cast<DialogWindow*>(DialogManager::getLastDialog()))
                told.insert(dialog->part<TextField>("descTxt").text());
        });
    }

    std::set<std::string> told;
    int questions = 0;
};

struct Buyer : TownPlayer {
    explicit Buyer(int platform) : TownPlayer({.drawsSteps = false, .platform = platform}) {}

    void pay() { press("LocalStoreSheet/payBtn"); }
    void comeBack() {
        restart();
        witness->listen();
        enterTown();
    }
    void loseLine() {
        world().game().hangUp();
        see("DialogWindow");
    }
    // The store's screen is another program's, so it outlasts the connection and covers nothing of the game.
    void reconnect() {
        const Ref<DisplayObject> sheet(sees("LocalStoreSheet") ? &get("LocalStoreSheet") : nullptr);
        if (sheet)
            sheet->setVisible(false);
        press("DialogWindow/closeBtn");
        enterTown();
        if (sheet)
            sheet->setVisible(true);
    }
    // Makes every answer about payments go wrong.
    void disturb(const Fault& fault) {
        for (const char* place : {VALIDATION, "1.20", "1.33", "1.45", "7.10"})
            world().faults().set(place, fault);
    }

    const Ref<Witness> witness = make<Witness>();
};

// A payment that the store learns of while the game does not run. Steam takes no money without the game.
int payAway(Player& player, const std::string& product) {
    if (AppInfo::platform() == PLATFORM_STEAM)
        return 0;
    if (AppInfo::platform() == PLATFORM_IOS) {
        LocalAppStore::openTransaction(product);
        return 1;
    }
    const nlohmann::json order = {{"sProductIndex", product},
                                  {"sUserId", saveState().characterID()},
                                  {"platform", AppInfo::platform()},
                                  {"device", AppInfo::getUID()}};
    player.world().game().payments().receive(toBase64(order.dump()));
    player.command("goods 0");
    return 1;
}

// Each takes a purchase from its open sheet to its end, and returns how often it was paid for.

int isCancelled(Buyer& player, const std::string&) {
    player.press("LocalStoreSheet/cancelBtn");
    return 0;
}

int isLeftUnpaid(Buyer& player, const std::string&) {
    player.comeBack();
    return 0;
}

int isPaidWhileTheGameIsAway(Buyer& player, const std::string& product) {
    const int paid = payAway(player, product);
    player.comeBack();
    return paid;
}

int isPaidWithoutALine(Buyer& player, const std::string&) {
    player.loseLine();
    player.pay();
    player.reconnect();
    return AppInfo::platform() != PLATFORM_STEAM;
}

int isPaidAfterANewLogin(Buyer& player, const std::string&) {
    player.loseLine();
    player.reconnect();
    player.pay();
    return 1;
}

int losesItsAnswer(Buyer& player, const std::string&) {
    player.disturb({Fault::DROP});
    player.pay();
    player.step(40);
    player.world().faults().clear();
    if (!ServerExtension::connected())
        player.reconnect();
    return 1;
}

int isRefusedAtFirst(Buyer& player, const std::string&) {
    player.disturb({Fault::REFUSE, ErrorCode::LOGIN_ERROR});
    player.pay();
    player.step(5);
    player.world().faults().clear();
    return AppInfo::platform() != PLATFORM_STEAM;
}

int reachesTheServerLate(Buyer& player, const std::string&) {
    player.command("goods 20");
    player.pay();
    return 1;
}

int isPaidInAnotherRoom(Buyer& player, const std::string&) {
    EXPECT_TRUE(town::travel(player, InstanceRef::INSTANCE_TYPE_FISHING));
    player.pay();
    return 1;
}

// The later sheet is cancelled, the earlier one is paid.
int isOrderedTwice(Buyer& player, const std::string& product) {
    player.step(4);
    doPaymentPurchase(PaymentBook::lookupID(product));
    EXPECT_TRUE(player.until([&] { return player.count("LocalStoreSheet") == 2; }));
    player.press("LocalStoreSheet/cancelBtn");
    player.pay();
    return 1;
}

// Some platforms have accounts of their own; on the others players have e-mail accounts.
void changeAccount(Buyer& player, const std::string& userID, const std::string& email) {
    AppInfo::setUserID(userID);
    player.world().web().setFile("me", fmt::format(R"({{"token_for_business": "{}"}})", userID));
    saveState().setEmail(email);
    player.loseLine();
    player.reconnect();
}

int isPaidWhileAnotherPlays(Buyer& player, const std::string&) {
    const std::string userID = AppInfo::userID(), email = saveState().email();
    const int buyer = me().id();
    changeAccount(player, "another", "");
    EXPECT_NE(me().id(), buyer);
    const int credits = me().credits();
    player.command("goods 0");
    player.pay();
    player.step(15);
    EXPECT_EQ(me().credits(), credits);
    EXPECT_FALSE(DialogManager::hasPopup()) << "nothing of this concerns the other player";
    changeAccount(player, userID, email);
    return AppInfo::platform() != PLATFORM_STEAM;
}

int isReportedTwice(Buyer& player, const std::string& product) {
    if (AppInfo::platform() == PLATFORM_IOS)
        player.disturb({Fault::DELAY, 100});
    player.pay();
    // On iOS this reports all that is open.
    store().appStore->start();
    player.world().faults().clear();
    player.until([] { return LocalAppStore::openTransactions().empty(); }, 1000);
    player.step(1);
    if (AppInfo::platform() == PLATFORM_ANDROID)
        localChannel().report("iabPurchaseSucceeded", product);
    else if (AppInfo::platform() == PLATFORM_STEAM)
        local<LocalSteamworks>(services().steamworks).report(SteamworksEvent::MICRO_TXN_AUTHORIZATION);
    return 1;
}

struct Sale {
    int platform;
    const char* product;
};
constexpr Sale SALES[] = {
    {PLATFORM_ANDROID, GEMS},   {PLATFORM_ANDROID, OWL_SALE},  {PLATFORM_ANDROID, BUNDLE}, {PLATFORM_ANDROID, CARD},
    {PLATFORM_IOS, GEMS},       {PLATFORM_IOS, OWL_SALE},      {PLATFORM_IOS, BUNDLE},     {PLATFORM_IOS, CARD},
    {PLATFORM_FERNWICK, GEMS},  {PLATFORM_FERNWICK, OWL_SALE}, {PLATFORM_FACEBOOK, GEMS},  {PLATFORM_STEAM, GEMS},
    {PLATFORM_STEAM, OWL_SALE},
};

struct Moment {
    const char* name;
    int (*happens)(Buyer& player, const std::string& product);
    // What the player may be told. Anything else would be false.
    const char* told = "Your pass is lit.*";
};
constexpr Moment MOMENTS[] = {
    {"Cancelled", isCancelled, ".*You have not been charged."},
    {"LeftUnpaid", isLeftUnpaid},
    {"PaidWhileTheGameIsAway", isPaidWhileTheGameIsAway},
    {"PaidWithoutALine", isPaidWithoutALine, "Your pass is lit.*|.*connection.*"},
    {"PaidAfterANewLogin", isPaidAfterANewLogin, "Your pass is lit.*|.*connection.*"},
    {"AnswerLost", losesItsAnswer,
     "Your pass is lit.*|.*connection.*|.*could not be checked yet.*|.*already been delivered."},
    {"RefusedAtFirst", isRefusedAtFirst,
     "Your pass is lit.*|.*log.*|.*could not be checked yet.*|.*already been delivered."},
    {"ServerLate", reachesTheServerLate, "Your pass is lit.*|A payment can take a few minutes.*"},
    {"PaidInAnotherRoom", isPaidInAnotherRoom},
    {"OrderedTwice", isOrderedTwice, "Your pass is lit.*|.*You have not been charged."},
    {"PaidWhileAnotherPlays", isPaidWhileAnotherPlays, "Your pass is lit.*|.*connection.*"},
    {"ReportedTwice", isReportedTwice},
};

// Credits, owls, chests, and the end of the month card.
using Goods = std::array<std::int64_t, 4>;

Goods goodsInGame() {
    const auto owned = [](int id, int type) { return me().getItemQty(*ItemBook::lookup(id, type)); };
    const auto& cards = me().monthCards();
    return {me().credits(), owned(OWL, ItemRef::ITEM_TYPE_EQUIPMENT), owned(CHEST, ItemRef::ITEM_TYPE_CONSUMABLE),
            cards.empty() ? 0 : cards.at(0).timeoutDate.value() / 1000};
}

Goods goodsInWorld(const world::Player& character) {
    const Messages& cards = character.get(ServerConstants::MONTHCARDS);
    return {character.get(ServerConstants::CHARACTER_CREDITS), character.quantity({OWL, world::EQUIPMENT}),
            character.quantity({CHEST, world::CONSUMABLE}),
            cards.empty() ? 0 : dateOf(cards.at(0).get(ServerConstants::MONTHCARD_TIMEOUT_DATE))};
}

class PaymentTable : public testing::TestWithParam<std::tuple<Sale, Moment>> {};

TEST_P(PaymentTable, EndsWithWhatWasPaidFor) {
    const auto& [sale, moment] = GetParam();
    Buyer player(sale.platform);
    const world::Player& character = player.character();
    const std::size_t sold = character.payments.size();
    doPaymentPurchase(PaymentBook::lookupID(sale.product));
    ASSERT_TRUE(player.see("LocalStoreSheet"));
    const std::size_t paid = moment.happens(player, sale.product);
    // An open transaction is completed at the next start; that of a month card, in its window.
    if (!LocalAppStore::openTransactions().empty() && moment.happens != isPaidWhileTheGameIsAway)
        player.comeBack();
    if (sale.product == CARD)
        showMonthCardWindow();

    const auto settled = [&] {
        return character.payments.size() == sold + paid && character.state<world::PaidCards>().products.empty() &&
               goodsInGame() == goodsInWorld(character);
    };
    EXPECT_TRUE(player.until(settled, 60));
    EXPECT_EQ(character.payments.size(), sold + paid);
    EXPECT_EQ(goodsInGame(), goodsInWorld(character));
    EXPECT_TRUE(LocalAppStore::openTransactions().empty());
    EXPECT_FALSE(DialogManager::isLoading());
    for (const std::string& text : player.witness->told)
        EXPECT_TRUE(std::regex_match(text, std::regex(moment.told))) << text;
    if (!paid) {
        player.step(20);
        EXPECT_EQ(player.witness->questions, 0) << "nobody has paid";
    }
}

std::string nameOf(const testing::TestParamInfo<std::tuple<Sale, Moment>>& test) {
    const Sale& sale = std::get<0>(test.param);
    return fmt::format("{}_{}_{}", sale.platform, std::string(sale.product).substr(9), std::get<1>(test.param).name);
}

INSTANTIATE_TEST_SUITE_P(All, PaymentTable, testing::Combine(testing::ValuesIn(SALES), testing::ValuesIn(MOMENTS)),
                         nameOf);

void buyPack(Player& player) {
    showServices(ServiceTab::CREDITS);
    player.press(PACK);
    player.press("LocalStoreSheet/payBtn");
}

void buyOwl(Player& player) {
    showShopWindow();
    player.press("ShopWindow/tabBtn[2]");
    player.wheel("ShopWindow/list", -5);
    player.press("ShopWindow/ShopItemTile[Watch owl]");
    if (AppInfo::isMobile())
        player.press("ItemTooltip/Button");
    player.press("LocalStoreSheet/payBtn");
}

int owls() {
    return me().getItemQty(*ItemBook::lookup(OWL, ItemRef::ITEM_TYPE_EQUIPMENT));
}

TEST(PaymentPlay, TheStoresSheetStaysInReachAfterAResize) {
    TownPlayer player({.width = 480, .height = 800, .platform = PLATFORM_STEAM});
    showServices(ServiceTab::CREDITS);
    player.press(PACK);
    ASSERT_TRUE(player.see("LocalStoreSheet"));
    player.application().setWindowSize(800, 480);
    player.step(0.1);
    EXPECT_LT(player.centreOf("LocalStoreSheet/cancelBtn").y, 480);
}

TEST(PaymentPlay, APackIsBoughtFromItsTileAlsoIfTheWindowCloses) {
    for (const int platform : {PLATFORM_ANDROID, PLATFORM_IOS, PLATFORM_FERNWICK, PLATFORM_FACEBOOK, PLATFORM_STEAM}) {
        SCOPED_TRACE(platform);
        TownPlayer player({.platform = platform});
        const int credits = me().credits();
        showServices(ServiceTab::CREDITS);
        player.press(PACK);
        doPaymentPurchase(PaymentBook::lookupID(GEMS));
        player.step(1);
        ASSERT_EQ(player.count("LocalStoreSheet"), 1) << "a double press sends one order";
        DialogManager::clearDialogs(DialogManager::Clear::WINDOW);
        player.press("LocalStoreSheet/payBtn");
        EXPECT_TRUE(player.see("ItemListWindow"));
        EXPECT_EQ(me().credits(), credits + 450);
        EXPECT_FALSE(DialogManager::isLoading());
    }
}

TEST(PaymentPlay, TheServerIsAskedFourTimesAndThenQuietlySevenTimes) {
    TownPlayer player({.drawsSteps = false, .platform = PLATFORM_FERNWICK});
    const Ref<Witness> witness = make<Witness>();
    bool idle = false;
    ServerExtension::DISPATCHER().on(ServerEvent::IDLE, witness.get(), [&] { idle = true; });
    player.command("goods 9999");
    buyOwl(player);
    // The seconds since the payment, and how often the server has been asked by then.
    double passed = 0;
    for (const auto& [time, questions] : {std::pair(1, 1),
                                          {3, 2},
                                          {5, 3},
                                          {7, 4},
                                          {9, 4},
                                          {11, 5},
                                          {17, 5},
                                          {19, 6},
                                          {33, 6},
                                          {35, 7},
                                          {255, 9},
                                          {260, 10},
                                          {510, 10},
                                          {520, 11}}) {
        player.step(time - passed);
        passed = time;
        EXPECT_EQ(witness->questions, questions) << time;
        EXPECT_EQ(DialogManager::isLoading(), time < 6) << time;
    }
    EXPECT_TRUE(witness->told.empty());
    player.step(1800 - passed + 20);
    EXPECT_TRUE(idle) << "quiet questions are no sign of the player";
}

TEST(PaymentPlay, WhatIsPaidForAgainWhileItIsOnItsWayComesTwice) {
    // The first chest has been opened when the second one comes, and the first card is active.
    for (const int seconds : {5, 40})
        for (const char* product : {OWL_SALE, BUNDLE, CARD}) {
            SCOPED_TRACE(fmt::format("{} after {} s", product, seconds));
            TownPlayer player({.platform = PLATFORM_ANDROID});
            const world::Player& character = player.character();
            player.command(fmt::format("goods {}", seconds));
            for (int order = 0; order < 2; ++order) {
                doPaymentPurchase(PaymentBook::lookupID(product));
                player.press("LocalStoreSheet/payBtn");
                player.step(4);
            }
            player.command("goods 40");
            EXPECT_TRUE(player.until(
                [&] {
                    return character.payments.size() == 2 && character.state<world::PaidCards>().products.empty() &&
                           player.count("ItemListWindow") == (product == CARD ? 0 : 2);
                },
                100));
        }
}

TEST(PaymentPlay, AnOrderThatBringsNothingSpoilsNoLaterOne) {
    TownPlayer player({.platform = PLATFORM_ANDROID});
    localChannel().report("iabPurchaseSucceeded", OWL_SALE);
    player.step(1);
    buyOwl(player);
    EXPECT_TRUE(player.see("ItemListWindow"));
    player.step(1);
    EXPECT_FALSE(DialogManager::isLoading());
}

// For five gems.
void buyGold(Player& player) {
    showServices(ServiceTab::GOLD);
    player.press("ServiceWindow/OfferTile[0]");
    player.press("DialogWindow/yesBtn");
}

TEST(PaymentPlay, WhoHasSpentHisNewGemsIsOfferedMore) {
    TownPlayer player({.platform = PLATFORM_ANDROID});
    player.command("goods 0");
    buyPack(player);
    player.press("ItemListWindow/closeBtn");
    buyGold(player);
    player.press("ItemListWindow/closeBtn");
    player.character().put(ServerConstants::CHARACTER_CREDITS, 0);
    player.step(60);
    buyGold(player);
    player.press("DialogWindow/yesBtn");
    EXPECT_TRUE(player.see(PACK));
}

TEST(PaymentPlay, NewGemsCanSoonBeSpent) {
    TownPlayer player({.platform = PLATFORM_ANDROID,
                       .prepare = [](world::Player& veteran) { veteran.put(ServerConstants::CHARACTER_CREDITS, 0); }});
    buyPack(player);
    player.press("ItemListWindow/closeBtn");
    player.step(3);
    buyGold(player);
    EXPECT_TRUE(player.see("ItemListWindow"));
}

TEST(PaymentPlay, GemsOnTheirWayOnlyRise) {
    TownPlayer player({.platform = PLATFORM_ANDROID,
                       .prepare = [](world::Player& veteran) { veteran.put(ServerConstants::CHARACTER_CREDITS, 5); }});
    player.command("goods 20");
    buyPack(player);
    player.press("ItemListWindow/closeBtn");
    EXPECT_EQ(me().credits(), 455);

    buyGold(player);
    ASSERT_TRUE(player.until([] { return me().credits() == 0; })) << "the balance that the server knows";
    player.press("ItemListWindow/closeBtn");
    buyGold(player);
    EXPECT_TRUE(player.reads("A payment can take a few minutes"));
    player.press("DialogWindow/closeBtn");
    EXPECT_TRUE(player.until([] { return me().credits() == 450; }, 60));
    EXPECT_FALSE(mine<Deliveries>().awaitsCredits());
    buyGold(player);
    EXPECT_TRUE(player.until([] { return me().credits() == 445; }));
}

TEST(PaymentPlay, AChannelMayTakeBackThatAPaymentFailed) {
    for (const char* product : {GEMS, OWL_SALE, CARD}) {
        SCOPED_TRACE(product);
        TownPlayer player({.platform = PLATFORM_ANDROID});
        const world::Player& character = player.character();
        doPaymentPurchase(PaymentBook::lookupID(product));
        ASSERT_TRUE(player.see("LocalStoreSheet"));
        payAway(player, product);
        player.press("LocalStoreSheet/cancelBtn");
        EXPECT_TRUE(player.until([&] {
            return goodsInGame() == goodsInWorld(character) && character.payments.size() == 1 &&
                   me().monthCards().size() == (product == CARD);
        }));
    }
}

TEST(PaymentPlay, WhatComesLateIsShownOnceThePlayerIsFree) {
    TownPlayer player({.platform = PLATFORM_ANDROID});
    for (const bool fishing : {true, false}) {
        SCOPED_TRACE(fishing ? "fishing" : "fighting");
        const int before = owls();
        player.command("goods 20");
        doPaymentPurchase(PaymentBook::lookupID(OWL_SALE));
        player.press("LocalStoreSheet/payBtn");
        ASSERT_TRUE(player.until([] { return !DialogManager::isLoading(); }));
        if (fishing) {
            showFishingWindow();
            player.press("FishingWindow/playBtn");
        } else {
            player.command("battle me test prickles 3 0.1");
        }
        ASSERT_TRUE(player.see(fishing ? "InstanceFishingStartScreen" : "Battle", 60));
        ASSERT_TRUE(player.until([&] { return owls() > before; }, 100));
        EXPECT_FALSE(player.until([&] { return player.sees("ItemListWindow"); }, 1));
        if (fishing)
            player.press("exitBtn");
        else
            me().setAutoPilot(true);
        EXPECT_TRUE(player.see("ItemListWindow/ItemIcon[Watch owl]", 100));
        player.press("ItemListWindow/closeBtn");
    }
}

TEST(PaymentPlay, ACardOnItsWayIsNotSoldAgain) {
    TownPlayer player({.platform = PLATFORM_ANDROID});
    player.command("goods 20");
    showMonthCardWindow();
    for (const bool first : {true, false}) {
        player.press("MonthCardWindow/OfferTile[0]");
        if (first)
            player.press("LocalStoreSheet/payBtn");
        EXPECT_TRUE(player.reads("A payment can take a few minutes", 10));
        player.press("DialogWindow/closeBtn");
        EXPECT_FALSE(player.sees("LocalStoreSheet"));
    }
    EXPECT_TRUE(player.see("MonthCardWindow/OfferTile[Claim]", 60));
}

TEST(PaymentPlay, ACardGoesToItsBuyerWhoeverComesAfterTheGameHasEnded) {
    for (const bool reportedLate : {false, true}) {
        SCOPED_TRACE(reportedLate);
        Buyer player(PLATFORM_ANDROID);
        const int buyer = me().id();
        doPaymentPurchase(PaymentBook::lookupID(CARD));
        ASSERT_TRUE(player.see("LocalStoreSheet"));
        payAway(player, CARD);
        if (reportedLate)
            player.world().faults().set("quillMarchPay", {Fault::DROP});
        player.restart();
        AppInfo::setUserID("another");
        player.enterTown();
        EXPECT_NE(me().id(), buyer);
        if (reportedLate)
            localChannel().report("iabPurchaseSucceeded", CARD);
        player.step(15);
        EXPECT_TRUE(getPaidMonthCards(me().id()).empty());
        changeAccount(player, "", "");
        EXPECT_EQ(me().id(), buyer);
        EXPECT_TRUE(player.until([] { return !me().monthCards().empty(); }, 60));
    }
}

TEST(PaymentPlay, SeveralPiecesAreOneDelivery) {
    TownPlayer player({.platform = PLATFORM_ANDROID});
    const_cast<ItemData&>(*PaymentBook::lookupID(OWL_SALE)->itemData).qty = 3;
    localChannel().report("iabPurchaseSucceeded", OWL_SALE);
    localChannel().report("iabPurchaseSucceeded", OWL_SALE);
    for (const int delivery : {1, 2}) {
        player.character().give({{OWL, world::EQUIPMENT, 3}});
        player.step(100);
        EXPECT_EQ(player.count("ItemListWindow"), delivery);
    }
}

TEST(PaymentPlay, AMonthCardPaysOnceADay) {
    TownPlayer player({.platform = PLATFORM_ANDROID});
    const int credits = me().credits();
    showMonthCardWindow();
    player.press("MonthCardWindow/OfferTile[1]");
    player.press("LocalStoreSheet/payBtn");
    player.press("DialogWindow/closeBtn");
    player.press("MonthCardWindow/OfferTile[Claim]");
    player.press("ItemListWindow/closeBtn");
    player.press("MonthCardWindow/OfferTile[Claimed]");
    player.step(1);
    EXPECT_EQ(me().credits(), credits + 250);
    EXPECT_EQ(DialogManager::dialogCount(), 1);
}

TEST(PaymentPlay, ACardThatTheServerNeverHearsOfIsGivenUpInTime) {
    TownPlayer player({.platform = PLATFORM_ANDROID});
    const int charID = me().id();
    addPaidMonthCard(charID, CARD);
    for (const int days : {13, 2}) {
        EXPECT_EQ(getPaidMonthCards(charID).size(), 1u);
        player.command(fmt::format("clock {}d", days));
        player.restart();
        player.enterTown();
        player.step(20);
    }
    EXPECT_TRUE(getPaidMonthCards(charID).empty());
}

TEST(PaymentPlay, AndroidTriesAnOwnedProductOnceMore) {
    TownPlayer player({.platform = 1});
    localChannel().outcome = LocalKit::SILENT;
    const auto failAsOwned = [] {
        AndroidBillingEvent event(AndroidBillingErrorEvent::PURCHASE_FAILED, "", "");
        event.errorID = 7;
        AndroidIAB::androidIAB().dispatchEvent(event);
    };
    showServices(ServiceTab::CREDITS);
    player.press(PACK);
    failAsOwned();
    player.step(4.5);
    EXPECT_EQ(localChannel().calls("purchase").size(), 1u);
    player.step(1);
    EXPECT_EQ(localChannel().calls("purchase").size(), 2u);
    failAsOwned();
    EXPECT_TRUE(player.reads("store is busy"));
    EXPECT_FALSE(DialogManager::isLoading());
}

TEST(PaymentPlay, SteamsOverlayMayOpenLateOrNever) {
    TownPlayer player({.platform = PLATFORM_STEAM});
    const int credits = me().credits();
    LocalSteamworks& steam = local<LocalSteamworks>(services().steamworks);
    steam.outcome = LocalKit::SILENT;
    doPaymentPurchase(PaymentBook::lookupID(GEMS));
    EXPECT_TRUE(player.reads("store cannot be reached", 40));
    EXPECT_FALSE(DialogManager::isLoading());
    player.press("DialogWindow/closeBtn");
    steam.report(SteamworksEvent::OVERLAY_ACTIVATED);
    steam.report(SteamworksEvent::MICRO_TXN_AUTHORIZATION);
    EXPECT_TRUE(player.see("ItemListWindow"));
    EXPECT_EQ(me().credits(), credits + 450);

    player.world().faults().set("7.9", {Fault::REFUSE, ErrorCode::ITEM_DOESNT_EXIST});
    doPaymentPurchase(PaymentBook::lookupID(GEMS));
    EXPECT_TRUE(player.until([&] { return !DialogManager::isLoading() && player.sees("DialogWindow"); }));
}

TEST(PaymentPlay, AnOverlayThatClosesWithoutAWordBlocksNothing) {
    TownPlayer player({.platform = 7});
    const int credits = me().credits();
    LocalSteamworks& steam = local<LocalSteamworks>(services().steamworks);
    steam.outcome = LocalKit::SILENT;
    showServices(ServiceTab::CREDITS);
    player.press(PACK);
    for (const bool covered : {true, false}) {
        steam.report(SteamworksEvent::OVERLAY_ACTIVATED);
        player.step(60);
        EXPECT_EQ(DialogManager::isLoading(), covered);
    }
    steam.outcome = LocalKit::SUCCEED;
    player.press(PACK);
    player.press("LocalStoreSheet/payBtn");
    EXPECT_TRUE(player.see("ItemListWindow"));
    EXPECT_EQ(me().credits(), credits + 450);
}

TEST(PaymentPlay, AReceiptThatGetsNoAnswerEndsOnlyTheWait) {
    TownPlayer player({.platform = 2});
    player.world().faults().set(VALIDATION, {Fault::DELAY, 600'000});
    buyPack(player);
    EXPECT_TRUE(player.reads("could not be checked", 70));
    EXPECT_TRUE(ServerExtension::connected());
    EXPECT_FALSE(DialogManager::isLoading());
}

TEST(PaymentPlay, APendingPackShutsNobodyOutWhilePurchasesAreForbidden) {
    TownPlayer player({.platform = 2});
    player.world().faults().set(VALIDATION, {Fault::REFUSE, 500});
    buyPack(player);
    ASSERT_TRUE(player.reads("could not be checked"));
    player.restart();
    local<LocalAppStore>(store().appStore).isAvailable = false;
    player.enterTown();
    EXPECT_FALSE(player.until(DialogManager::hasPopup, 3));
}

TEST(PaymentPlay, TheBundleIsOpenedOnArrivalAndEndsItsOffer) {
    TownPlayer player({.platform = 7, .prepare = [](world::Player& veteran) {
                           veteran.put(ServerConstants::CHARACTER_NBP_DATE, dateFromNow());
                       }});
    ASSERT_TRUE(showNBP());
    EXPECT_FALSE(showNBP());
    EXPECT_TRUE(player.see("PaymentNBPWindow/ItemIcon"));
    player.press("PaymentNBPWindow/buyBtn");
    player.press("LocalStoreSheet/payBtn");
    EXPECT_TRUE(player.see("ItemListWindow"));
    EXPECT_TRUE(player.gone("PaymentNBPWindow"));
}

}  // namespace
