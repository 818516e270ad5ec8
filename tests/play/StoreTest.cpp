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
#include "model/payment/PaymentBook.h"
#include "model/payment/PaymentForms.h"
#include "model/payment/Store.h"
#include "model/platform/AppInfo.h"
#include "model/shop/ShopBook.h"
#include "model/utility/Numbers.h"
#include "model/utility/SaveState.h"
#include "model/utility/Times.h"
#include "model/variable/VariableBook.h"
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

// The item must exist in the book, as the result of the lookup is dereferenced unchecked. The
// quantity is the one the client holds, which is why some tests ask again after comeBack().
int owned(int id, int type) {
    return me().getItemQty(*ItemBook::lookup(id, type));
}

// Starts the game again, so that what is checked afterwards was loaded anew and not left over in
// memory.
void comeBack(Player& player) {
    player.restart();
    player.enterTown();
}

// Follows one character through three purchases: gold for credits, a chest whose sale ends while
// the question is open, and ten potions for gold. The sums at the end include the gold from the
// first.
TEST(StorePlay, GoldAndPotionsAreBoughtWhileASaleEnds) {
    TownPlayer player;
    const int gold = me().gold(), credits = me().credits(), potions = owned(POTION, ItemRef::ITEM_TYPE_CONSUMABLE);
    player.press(player.which<CurrencyTile>(
        [](const CurrencyTile& tile) { return tile.currencyID == CurrencyRef::CURRENCY_GOLD; }));
    player.press("ServiceWindow/OfferTile[0]");
    player.press("DialogWindow/yesBtn");
    // The gold arrives with the server's answer. Once it is there, the price of 5 credits must
    // have been taken as well.
    ASSERT_TRUE(player.until([&] { return me().gold() == gold + 1000; }));
    EXPECT_EQ(me().credits(), credits - 5);

    DialogManager::clearDialogs({});
    showShopWindow();
    const auto onSale = [&](int id) {
        return player.count("ShopItemTile[" + ItemBook::lookup(id, ItemRef::ITEM_TYPE_CONSUMABLE)->name() + "]") > 0;
    };
    ASSERT_TRUE(player.see("ShopWindow"));
    // Items 5 and 4 take each other's place in the shop: 5 is listed while the sale lasts, 4 once
    // it is over.
    EXPECT_TRUE(onSale(5) && !onSale(4));
    const Ref<ItemRef> chest = ItemBook::lookup(5, ItemRef::ITEM_TYPE_CONSUMABLE);
    const Ref<ItemContentsWindow> contents = make<ItemContentsWindow>(chest);
    // Reads the label afresh on each call, so the same function gives the reduced price now and
    // the full one later.
    const auto price = [&] { return contents->part<TextField>("costTxt").text(); };
    DialogManager::showDialog(contents);
    const auto offer = [](const Purchase& now) { return "For " + Util::numberFormat(now.currencyCost) + "?"; };
    DialogWindow* question = confirmItemPurchase(chest, {.question = offer});
    const std::string reduced = price();
    // The sale ends within this minute, with the contents window and the question both still open.
    player.step(60);
    EXPECT_NE(price(), reduced);
    const int untouched = me().credits();
    // The yes belongs to a price that no longer holds. Nothing may be charged for it; the player
    // is asked again instead.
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
    // Starting with 500 gold and a raw price of 20, for example, 500 + 1000 - 10 * 20 = 1300 would
    // be left.
    const int left = gold + 1000 - 10 * ItemBook::lookup(POTION, ItemRef::ITEM_TYPE_CONSUMABLE)->costGoldRaw;
    // Checked first as the client counts it and then after a restart, so a purchase that was only
    // displayed, or booked twice, would be noticed.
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
        // Marks the three shop steps as not yet done, so that the guide takes them up when the
        // shop opens.
        for (int step : {Tutorial::SHOP_ITEM_TILE, Tutorial::ITEM_PURCHASE_BUTTON, Tutorial::SHOP_ITEM_CONFIRM})
            mine<TutorialState>().setState(step, false);
        const int gold = me().gold();
        showShopWindow();
        player.press("Spotlight/ShopItemTile");
        // On a phone the tile only selects the item, and a button has to be pressed to buy it.
        // Elsewhere the tile buys at once.
        if (AppInfo::isMobile())
            player.press("Spotlight/selectBtn");
        EXPECT_TRUE(player.see("ItemListWindow"));
        EXPECT_EQ(me().gold(), gold - VariableBook::tutorialShopItem()->costGold());
        EXPECT_TRUE(player.sees("ShopWindow/ShopRotationTile")) << "the first tab is back";
        comeBack(player);
        // Asked after the restart, so the finished step must have been saved and the guide will
        // not lead there twice.
        EXPECT_TRUE(Tutorial::getState(Tutorial::SHOP_ITEM_CONFIRM));
    }
}

TEST(StorePlay, TheGuideScrollsToAnItemFarDownItsTab) {
    TownPlayer player({.newcomer = true});
    const Ref<ItemRef> last = ShopBook::tabs().at(1)->items.back();
    // Makes the last item of the second tab the guide's goal, before the shop opens and the
    // spotlight looks for it. An item near the top would be in view without scrolling.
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
    // Looks up the character's present rotation on each call, so comparing with the first result
    // shows when the offer has changed.
    const auto offered = [] { return ShopBook::lookupRotation(me().shopRotationID())->itemRef; };
    const Ref<ItemRef> first = offered();
    EXPECT_TRUE(player.see("ShopRotationTile[" + first->name() + "]"));
    player.command("clock 1h");
    // The command moves the server's clock and this line the client's, both by one hour (3600 *
    // 1000 ms). With only one moved, the two sides would disagree about which offer is due.
    ServerClock::setDate(ServerClock::getDate() + 3600'000);
    ASSERT_TRUE(player.until([&] { return offered() != first; }));
    EXPECT_TRUE(player.see("ShopRotationTile[" + offered()->name() + "]"));
    EXPECT_GT(me().shopRotation->seconds(), 0);
}

TEST(StorePlay, TheTownsAdvertIsRewarded) {
    TownPlayer player({.platform = 4});
    // Read before the advert is watched, so that the check is made against the reward promised
    // then. The character must have one, or value() throws.
    const ItemData reward = me().adItem().value();
    const int before = me().getItemQty(*reward.itemRef);
    Main::CONTAINER().addToLayer(makeMenuTile(MenuTile::AD), GameContainer::LAYER_UI);
    player.press("MenuInterfaceAdTile");
    player.press("AdWindow/CheckBox");
    player.press("AdWindow/watchBtn");
    // The reward comes after the advert has run, hence the longer limit of 30 s.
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
    // Exactly one more: the advert must pay for the item of the pressed tile, and pay once.
    EXPECT_EQ(owned(CANDLE, ItemRef::ITEM_TYPE_CONSUMABLE), candles + 1);
}

TEST(StorePlay, OneAdvertBringsTheFreeItemAndTheDoubledLoot) {
    constexpr int CANDLE = 8;
    TownPlayer player({.platform = 2});
    const int candles = owned(CANDLE, ItemRef::ITEM_TYPE_CONSUMABLE),
              potions = owned(POTION, ItemRef::ITEM_TYPE_CONSUMABLE);
    // The network now reports nothing by itself, so both requests stay open until the test sends
    // the closing event.
    local<LocalAdNetwork>(services().adNetwork).outcome = LocalKit::SILENT;
    showShopWindow();
    player.press("ShopWindow/tabBtn[1]");
    player.press("ShopWindow/ShopItemTile[Candle of learning]");
    player.press("ItemTooltip/Button");
    // Shows two potions as loot without adding them to the bag. The rise of 2 checked below is
    // therefore the share that the advert adds.
    showItem({ItemBook::lookup(POTION, ItemRef::ITEM_TYPE_CONSUMABLE), 2}, {.adEnable = true});
    player.press("ItemListWindow/adBtn");
    // A single event answers both requests: the candle from the shop and the second helping of
    // potions.
    services().adNetwork->dispatchEvent(AdNetwork::CLOSED);
    player.step(2);
    EXPECT_EQ(owned(CANDLE, ItemRef::ITEM_TYPE_CONSUMABLE), candles + 1);
    EXPECT_EQ(owned(POTION, ItemRef::ITEM_TYPE_CONSUMABLE), potions + 2);
}

}  // namespace
