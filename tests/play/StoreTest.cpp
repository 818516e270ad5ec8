// The shop, the services, and money on every platform: what was paid for is delivered exactly once.

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <nlohmann/json.hpp>

#include "extensions/ServerExtension.h"
#include "localworld/Dates.h"
#include "localworld/game/GameServer.h"
#include "model/character/Character.h"
#include "model/character/CharacterMonthCardData.h"
#include "model/character/ShopRotation.h"
#include "model/currency/CurrencyRef.h"
#include "model/date/ServerClock.h"
#include "model/item/ItemBook.h"
#include "model/payment/Orders.h"
#include "model/payment/PaymentBook.h"
#include "model/payment/PaymentForms.h"
#include "model/payment/Store.h"
#include "model/platform/AppInfo.h"
#include "model/shop/ShopBook.h"
#include "model/utility/Numbers.h"
#include "model/utility/SaveState.h"
#include "model/utility/Times.h"
#include "model/variable/VariableBook.h"
#include "server/ServerConstants.h"
#include "tools/player/Player.h"
#include "ui/currency/CurrencyTile.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"
#include "ui/game/GameContainer.h"
#include "ui/item/ItemContentsWindow.h"
#include "ui/item/ItemOpeners.h"
#include "ui/item/ItemPurchase.h"
#include "ui/menu/MenuTiles.h"
#include "ui/payment/PaymentOpeners.h"
#include "ui/payment/local/LocalStores.h"
#include "ui/platform/local/LocalServices.h"
#include "ui/service/ServiceOpeners.h"
#include "ui/shop/ShopOpeners.h"
#include "ui/tutorial/Tutorial.h"

namespace {

constexpr int OWL = 92, POTION = 1;
constexpr const char* PACK = "ServiceWindow/OfferTile[Handful]";
constexpr const char* VALIDATION = "mobile/IOSValidate.php/";

int owned(int id, int type) {
    return me().getItemQty(*ItemBook::lookup(id, type));
}

int creditsInWorld(Player& player) {
    player.world().game().payments().deliver(player.world().game());
    return player.character().get(ServerConstants::CHARACTER_CREDITS);
}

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

void comeBack(Player& player) {
    player.restart();
    player.enterTown();
}

TEST(StorePlay, GoldAndPotionsAreBoughtWhileASaleEnds) {
    TownPlayer player;
    const int gold = me().gold(), credits = me().credits(), potions = owned(POTION, ItemRef::ITEM_TYPE_CONSUMABLE);
    player.press(player.which<CurrencyTile>(
        [](const CurrencyTile& tile) { return tile.currencyID == CurrencyRef::CURRENCY_GOLD; }));
    player.press("ServiceWindow/OfferTile[0]");
    player.press("DialogWindow/yesBtn");
    ASSERT_TRUE(player.until([&] { return me().gold() == gold + 1000; }));
    EXPECT_EQ(me().credits(), credits - 5);

    DialogManager::clearDialogs({});
    showShopWindow();
    const auto onSale = [&](int id) {
        return player.count("ShopItemTile[" + ItemBook::lookup(id, ItemRef::ITEM_TYPE_CONSUMABLE)->name() + "]") > 0;
    };
    ASSERT_TRUE(player.see("ShopWindow"));
    EXPECT_TRUE(onSale(5) && !onSale(4));
    const Ref<ItemRef> chest = ItemBook::lookup(5, ItemRef::ITEM_TYPE_CONSUMABLE);
    const Ref<ItemContentsWindow> contents = make<ItemContentsWindow>(chest);
    const auto price = [&] { return contents->part<TextField>("costTxt").text(); };
    DialogManager::showDialog(contents);
    const auto offer = [](const Purchase& now) { return "For " + Util::numberFormat(now.currencyCost) + "?"; };
    DialogWindow* question = confirmItemPurchase(chest, {.question = offer});
    const std::string reduced = price();
    player.step(60);
    EXPECT_NE(price(), reduced);
    const int untouched = me().credits();
    player.press(question->part<DisplayObject>("yesBtn"));
    player.step(1);
    EXPECT_EQ(me().credits(), untouched);
    EXPECT_TRUE(player.reads(price())) << "the question comes again with the new price";
    player.press("DialogWindow/noBtn");
    contents->remove();
    EXPECT_TRUE(!onSale(5) && onSale(4));

    player.press("ShopWindow/Dropdown");
    player.press("DropdownWindow/DropdownTile[2]");
    player.press("ShopWindow/tabBtn[1]");
    player.press("ShopWindow/ShopItemTile[1]");
    player.press("DialogWindow/yesBtn");
    ASSERT_TRUE(player.see("ItemListWindow"));
    const int left = gold + 1000 - 10 * ItemBook::lookup(POTION, ItemRef::ITEM_TYPE_CONSUMABLE)->costGoldRaw;
    for (const bool again : {false, true}) {
        if (again)
            comeBack(player);
        EXPECT_EQ(me().gold(), left);
        EXPECT_EQ(owned(POTION, ItemRef::ITEM_TYPE_CONSUMABLE), potions + 10);
    }
}

TEST(StorePlay, TheGuideLeadsToTheFirstPurchaseWhichAsksNoQuestion) {
    for (const int platform : {0, 1}) {
        SCOPED_TRACE(platform);
        TownPlayer player({.platform = platform, .newcomer = true});
        for (int step : {Tutorial::SHOP_ITEM_TILE, Tutorial::ITEM_PURCHASE_BUTTON, Tutorial::SHOP_ITEM_CONFIRM})
            mine<TutorialState>().setState(step, false);
        const int gold = me().gold();
        showShopWindow();
        player.press("Spotlight/ShopItemTile");
        if (AppInfo::isMobile())
            player.press("Spotlight/selectBtn");
        EXPECT_TRUE(player.see("ItemListWindow"));
        EXPECT_EQ(me().gold(), gold - VariableBook::tutorialShopItem()->costGold());
        EXPECT_TRUE(player.sees("ShopWindow/ShopRotationTile")) << "the first tab is back";
        comeBack(player);
        EXPECT_TRUE(Tutorial::getState(Tutorial::SHOP_ITEM_CONFIRM));
    }
}

TEST(StorePlay, TheGuideScrollsToAnItemFarDownItsTab) {
    TownPlayer player({.newcomer = true});
    const Ref<ItemRef> last = ShopBook::tabs().at(1)->items.back();
    const_cast<Ref<ItemRef>&>(VariableBook::tutorialShopItem()) = last;
    mine<TutorialState>().setState(Tutorial::SHOP_ITEM_TILE, false);
    showShopWindow();
    EXPECT_EQ(player.text("Spotlight/ShopItemTile/nameTxt"), last->name());
    player.press("Spotlight/ShopItemTile");
    EXPECT_TRUE(player.gone("Spotlight"));
}

TEST(StorePlay, TheChangingOfferTurnsWhileTheShopIsOpen) {
    TownPlayer player;
    showShopWindow();
    const auto offered = [] { return ShopBook::lookupRotation(me().shopRotationID())->itemRef; };
    const Ref<ItemRef> first = offered();
    EXPECT_TRUE(player.see("ShopRotationTile[" + first->name() + "]"));
    player.command("clock 1h");
    ServerClock::set(ServerClock::now() + 3600'000);
    ASSERT_TRUE(player.until([&] { return offered() != first; }));
    EXPECT_TRUE(player.see("ShopRotationTile[" + offered()->name() + "]"));
    EXPECT_GT(me().shopRotation->seconds(), 0);
}

TEST(StorePlay, TheStoresSheetStaysInReachAfterAResize) {
    TownPlayer player({.width = 480, .height = 800, .platform = 7});
    showServices(ServiceTab::CREDITS);
    player.press(PACK);
    ASSERT_TRUE(player.see("LocalStoreSheet"));
    player.application().setWindowSize(800, 480);
    player.step(0.1);
    EXPECT_LT(player.centreOf("LocalStoreSheet/cancelBtn").y, 480);
}

TEST(StorePlay, APackIsCancelledAndThenBoughtOnceOnEveryPlatform) {
    for (const int platform : {1, 2, 4, 5, 7}) {
        SCOPED_TRACE(platform);
        TownPlayer player({.platform = platform});
        const int credits = me().credits();
        showServices(ServiceTab::CREDITS);
        player.press(PACK);
        player.press("LocalStoreSheet/cancelBtn");
        if (platform == 1 || platform == 5)
            player.press("DialogWindow/closeBtn");
        EXPECT_EQ(me().credits(), credits);

        player.press(PACK);
        doPaymentPurchase(PaymentBook::lookupID("ormsgate.gems2"));
        player.step(1);
        ASSERT_EQ(player.count("LocalStoreSheet"), 1) << "a double press sends one order";
        // The window closes under the store's sheet.
        DialogManager::clearDialogs(DialogManager::Clear::WINDOW);
        player.press("LocalStoreSheet/payBtn");
        EXPECT_TRUE(player.see("ItemListWindow"));
        if (platform == 1)
            AndroidIAB::androidIAB().dispatchEvent(
                AndroidBillingEvent(AndroidBillingEvent::PURCHASE_SUCCEEDED, "", ""));
        EXPECT_EQ(me().credits(), credits + 450);
        EXPECT_EQ(creditsInWorld(player), credits + 450);
        EXPECT_FALSE(DialogManager::isLoading());
    }
}

TEST(StorePlay, AnItemArrivesLateOrThePlayerIsTold) {
    for (const auto& [platform, delay] : {std::pair(1, 5), {2, 0}, {4, 3}, {7, 0}, {4, 60}}) {
        SCOPED_TRACE(platform);
        TownPlayer player({.platform = platform});
        const int owls = owned(OWL, ItemRef::ITEM_TYPE_EQUIPMENT);
        player.command("goods " + std::to_string(delay));
        buyOwl(player);
        const bool inTime = delay < 6;
        EXPECT_TRUE(player.see(inTime ? "ItemListWindow" : "DialogWindow"));
        EXPECT_EQ(owned(OWL, ItemRef::ITEM_TYPE_EQUIPMENT), owls + inTime);
        EXPECT_FALSE(DialogManager::isLoading());
    }
}

void reconnect(Player& player) {
    DialogManager::clearDialogs({});
    EXPECT_TRUE(player.gone("DialogWindow"));
    player.world().game().hangUp();
    player.press("DialogWindow/closeBtn");
    player.enterTown();
}

TEST(StorePlay, AnOpenTransactionIsDeliveredOnceAtTheNextLogin) {
    for (const auto& [fault, logIn] : {std::pair(Fault::REFUSE, &comeBack), {Fault::GARBLE, &reconnect}}) {
        TownPlayer player({.platform = 2});
        const int credits = me().credits();
        player.world().faults().set(VALIDATION, {fault, 500});
        buyPack(player);
        EXPECT_TRUE(player.reads("could not be checked"));
        EXPECT_EQ(me().credits(), credits);
        EXPECT_EQ(LocalAppStore::openTransactions().size(), 1u);

        player.world().faults().clear();
        logIn(player);
        EXPECT_TRUE(player.until([] { return LocalAppStore::openTransactions().empty(); }));
        EXPECT_EQ(me().credits(), credits + 450);
        comeBack(player);
        EXPECT_EQ(me().credits(), credits + 450);
    }
}

// The ways in which a payment can be cut off. Each gets the product that has just been ordered.

void theWorldLearnsLate(Player& player, const char*) {
    player.command("goods 20");
    player.press("LocalStoreSheet/payBtn");
    player.step(30);
    EXPECT_FALSE(DialogManager::isLoading());
    // Before the restart, which sets the game's clock back.
    player.world().game().payments().deliver(player.world().game());
    player.command("goods 3");
}

void theLineIsCutFirst(Player& player, const char*) {
    player.world().game().hangUp();
    ASSERT_TRUE(player.see("DialogWindow"));
    // The store's screen is another program's, and covers nothing of the game.
    const Ref<DisplayObject> sheet(&player.get("LocalStoreSheet"));
    sheet->setVisible(false);
    player.press("DialogWindow/closeBtn");
    player.enterTown();
    sheet->setVisible(true);
    player.press("LocalStoreSheet/payBtn");
    EXPECT_TRUE(player.until(DialogManager::hasPopup)) << "what has come is shown";
}

// Has the world hear of a payment that the game knows nothing of.
void payElsewhere(Player& player, const char* product, int charID) {
    const nlohmann::json order = {{"sProductIndex", product}, {"sUserId", charID}, {"platform", AppInfo::platform()}};
    player.world().game().payments().receive(toBase64(order.dump()));
}

void theGameEndsFirst(Player& player, const char* product) {
    const int platform = AppInfo::platform();
    if (platform == AppInfo::PLATFORM_IOS || platform == AppInfo::PLATFORM_STEAM) {
        player.world().faults().set(platform == AppInfo::PLATFORM_IOS ? VALIDATION : "7.10", {Fault::DROP});
        player.press("LocalStoreSheet/payBtn");
        player.step(1);
        player.world().faults().clear();
        return;
    }
    const int charID = me().id();
    player.restart();
    payElsewhere(player, product, charID);
    player.enterTown();
    player.step(5);
    player.world().game().payments().deliver(player.world().game());
}

TEST(StorePlay, WhoeverPaysReceivesOnceAtTheLatestAfterTheNextLogin) {
    // Credits, owls, and days of month cards.
    using Goods = std::array<int, 3>;
    const auto goods = [] {
        std::int64_t days = 0;
        for (const CharacterMonthCardData& card : me().monthCards())
            days +=
                (card.timeoutDate.value() - ServerClock::now() + Util::DAY_MILLISECONDS / 2) / Util::DAY_MILLISECONDS;
        return Goods{me().credits(), owned(OWL, ItemRef::ITEM_TYPE_EQUIPMENT), int(days)};
    };
    const struct {
        int platform;
        const char* product;
        Goods worth;
    } CASES[] = {
        {1, "ormsgate.lamp30", {0, 0, 30}}, {1, "ormsgate.gems2", {450, 0, 0}}, {2, "ormsgate.lamp30", {0, 0, 30}},
        {4, "ormsgate.owl", {0, 1, 0}},     {5, "ormsgate.gems2", {450, 0, 0}}, {7, "ormsgate.owl", {0, 1, 0}},
    };
    for (const auto& [platform, product, worth] : CASES) {
        TownPlayer player({.platform = platform});
        for (const auto& [name, cutOff] : {std::pair("late", &theWorldLearnsLate),
                                           {"line cut", &theLineIsCutFirst},
                                           {"game ended", &theGameEndsFirst}}) {
            SCOPED_TRACE(fmt::format("{} on {}: {}", product, platform, name));
            DialogManager::clearDialogs({});
            Goods due = goods();
            std::ranges::transform(due, worth, due.begin(), std::plus());
            doPaymentPurchase(PaymentBook::lookupID(product));
            ASSERT_TRUE(player.see("LocalStoreSheet"));
            cutOff(player, product);
            comeBack(player);
            player.until([&] { return goods() == due; });
            EXPECT_EQ(goods(), due);
        }
    }
}

TEST(StorePlay, AnItemThatTheWorldHasNotHadAtTheLoginComesWithoutAFurtherOne) {
    for (const bool killed : {false, true}) {
        SCOPED_TRACE(killed);
        TownPlayer player({.platform = killed ? 1 : 4});
        const int charID = me().id(), owls = owned(OWL, ItemRef::ITEM_TYPE_EQUIPMENT);
        doPaymentPurchase(PaymentBook::lookupID("ormsgate.owl"));
        ASSERT_TRUE(player.see("LocalStoreSheet"));
        player.command("goods 60");
        if (killed) {
            comeBack(player);
            payElsewhere(player, "ormsgate.owl", charID);
        } else {
            player.press("LocalStoreSheet/payBtn");
            player.step(1);
            reconnect(player);
        }
        player.step(30);
        EXPECT_EQ(owned(OWL, ItemRef::ITEM_TYPE_EQUIPMENT), owls);
        EXPECT_FALSE(DialogManager::hasPopup());
        EXPECT_TRUE(player.see("ItemListWindow/ItemIcon[Watch owl]", 120));
        EXPECT_EQ(owned(OWL, ItemRef::ITEM_TYPE_EQUIPMENT), owls + 1);
        EXPECT_TRUE(getOrders(charID).empty());
    }
}

TEST(StorePlay, TheSameItemOrderedAgainWhileItIsOnItsWayComesTwice) {
    TownPlayer player({.platform = 1});
    const int owls = owned(OWL, ItemRef::ITEM_TYPE_EQUIPMENT);
    player.command("goods 40");
    for (int order = 0; order < 2; ++order) {
        buyOwl(player);
        player.press("DialogWindow/closeBtn");
    }
    doPaymentPurchase(PaymentBook::lookupID("ormsgate.owl"));
    player.press("LocalStoreSheet/cancelBtn");
    EXPECT_TRUE(player.until([&] { return owned(OWL, ItemRef::ITEM_TYPE_EQUIPMENT) == owls + 2; }, 200));
    EXPECT_TRUE(getOrders(me().id()).empty());
}

TEST(StorePlay, ABundleIsOpenedEvenIfTheAnswerToItsReceiptWasLost) {
    TownPlayer player({.platform = 2, .prepare = [](world::Player& veteran) {
                           veteran.put(ServerConstants::CHARACTER_NBP_DATE, dateFromNow());
                       }});
    const int credits = me().credits();
    showNBP();
    player.press("PaymentNBPWindow/buyBtn");
    player.world().faults().set(VALIDATION, {Fault::DROP});
    player.press("LocalStoreSheet/payBtn");
    ASSERT_TRUE(player.reads("could not be checked"));
    player.world().faults().clear();
    comeBack(player);
    EXPECT_TRUE(player.until([&] { return me().credits() > credits; })) << "its contents have gems";
    EXPECT_TRUE(LocalAppStore::openTransactions().empty());
}

TEST(StorePlay, APaidCardOutlastsAnUpdateAndAnUnpaidOrderEndsInTime) {
    constexpr const char* CARD = "ormsgate.lamp30";
    TownPlayer player({.platform = 1});
    const int charID = me().id();
    payElsewhere(player, CARD, charID);
    player.world().game().payments().deliver(player.world().game());
    player.step(4);
    saveState().setPaidMonthCard(charID, CARD);
    comeBack(player);
    EXPECT_TRUE(player.until([] { return me().monthCards().size() == 1; }));

    const auto orders = [&] { return getOrders(charID).size(); };
    EXPECT_EQ(orders(), 0u);
    addOrder(CARD);
    comeBack(player);
    player.step(10);
    EXPECT_EQ(orders(), 1u) << "the server may still learn of it";
    player.command(fmt::format("clock {}d", ORDER_DAYS + 1));
    comeBack(player);
    EXPECT_TRUE(player.until([&] { return orders() == 0; }, 10));
    EXPECT_EQ(me().monthCards().size(), 1u);
}

TEST(StorePlay, AMonthCardPaysOnceADay) {
    TownPlayer player({.platform = 1});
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

TEST(StorePlay, AndroidTriesAnOwnedProductOnceMore) {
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

TEST(StorePlay, WithoutSteamsOverlayOnlyTheOrderEnds) {
    TownPlayer player({.platform = 7});
    local<LocalSteamworks>(services().steamworks).outcome = LocalKit::SILENT;
    doPaymentPurchase(PaymentBook::lookupID("ormsgate.gems2"));
    EXPECT_TRUE(player.reads("store cannot be reached", 40));
    EXPECT_FALSE(DialogManager::isLoading());
}

TEST(StorePlay, AnOverlayThatClosesWithoutAWordBlocksNothing) {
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

TEST(StorePlay, AReceiptThatGetsNoAnswerEndsOnlyTheWait) {
    TownPlayer player({.platform = 2});
    player.world().faults().set(VALIDATION, {Fault::DELAY, 600'000});
    buyPack(player);
    EXPECT_TRUE(player.reads("could not be checked", 70));
    EXPECT_TRUE(ServerExtension::connected());
    EXPECT_FALSE(DialogManager::isLoading());
}

TEST(StorePlay, APendingPackShutsNobodyOutWhilePurchasesAreForbidden) {
    TownPlayer player({.platform = 2});
    player.world().faults().set(VALIDATION, {Fault::REFUSE, 500});
    buyPack(player);
    ASSERT_TRUE(player.reads("could not be checked"));
    player.restart();
    local<LocalAppStore>(store().appStore).isAvailable = false;
    player.enterTown();
    EXPECT_FALSE(player.until(DialogManager::hasPopup, 3));
}

TEST(StorePlay, TheBundleIsOpenedOnArrivalAndEndsItsOffer) {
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

TEST(StorePlay, TheTownsAdvertIsRewarded) {
    TownPlayer player({.platform = 4});
    const ItemData reward = me().adItem().value();
    const int before = me().getItemQty(*reward.itemRef);
    Main::CONTAINER().addToLayer(makeMenuTile(MenuTile::AD), GameContainer::LAYER_UI);
    player.press("MenuInterfaceAdTile");
    player.press("AdWindow/CheckBox");
    player.press("AdWindow/watchBtn");
    EXPECT_TRUE(player.see("ItemListWindow", 30));
    EXPECT_EQ(me().getItemQty(*reward.itemRef), before + reward.qty);
    EXPECT_TRUE(player.until([] { return saveState().adsDisabled(); }));
}

TEST(StorePlay, TheShopsFreeItemIsThatOfItsTile) {
    constexpr int CANDLE = 8;
    TownPlayer player({.platform = 4});
    const int candles = owned(CANDLE, ItemRef::ITEM_TYPE_CONSUMABLE);
    showShopWindow();
    player.press("ShopWindow/tabBtn[1]");
    player.press("ShopWindow/ShopItemTile[Candle of learning]");
    EXPECT_TRUE(player.see("ItemListWindow", 30));
    EXPECT_EQ(owned(CANDLE, ItemRef::ITEM_TYPE_CONSUMABLE), candles + 1);
}

TEST(StorePlay, OneAdvertBringsTheFreeItemAndTheDoubledLoot) {
    constexpr int CANDLE = 8;
    TownPlayer player({.platform = 2});
    const int candles = owned(CANDLE, ItemRef::ITEM_TYPE_CONSUMABLE),
              potions = owned(POTION, ItemRef::ITEM_TYPE_CONSUMABLE);
    local<LocalAdNetwork>(services().adNetwork).outcome = LocalKit::SILENT;
    showShopWindow();
    player.press("ShopWindow/tabBtn[1]");
    player.press("ShopWindow/ShopItemTile[Candle of learning]");
    player.press("ItemTooltip/Button");
    showItem({ItemBook::lookup(POTION, ItemRef::ITEM_TYPE_CONSUMABLE), 2}, {.adEnable = true});
    player.press("ItemListWindow/adBtn");
    services().adNetwork->dispatchEvent(AdNetwork::CLOSED);
    player.step(2);
    EXPECT_EQ(owned(CANDLE, ItemRef::ITEM_TYPE_CONSUMABLE), candles + 1);
    EXPECT_EQ(owned(POTION, ItemRef::ITEM_TYPE_CONSUMABLE), potions + 2);
}

}  // namespace
