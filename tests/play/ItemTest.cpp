// Items as a player meets them: the bag, tooltips, boxes, boosts, purchases and the lists that show them.

#include <gtest/gtest.h>

#include "Steps.h"
#include "events/dialog/DialogEvent.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Loot.h"
#include "model/character/Character.h"
#include "model/consumable/ConsumableModifierData.h"
#include "model/enchant/Enchants.h"
#include "model/item/ItemBook.h"
#include "model/mount/Mounts.h"
#include "model/platform/AppInfo.h"
#include "model/rarity/RarityRef.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"
#include "server/CharacterConstants.h"
#include "server/ErrorCode.h"
#include "tools/player/Player.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/item/ItemContentsWindow.h"
#include "ui/item/ItemDescription.h"
#include "ui/item/ItemListWindow.h"
#include "ui/item/ItemPurchase.h"
#include "ui/item/ItemSearchWindow.h"
#include "ui/item/ItemSelectWindow.h"
#include "ui/item/ItemUse.h"
#include "ui/tutorial/Tutorial.h"

namespace {

using namespace ServerConstants;

constexpr int DAGGER = 1, WATCH_SWORD = 2, MOON_SABRE = 3, ORM_TEAR = 63, MOUSE = 91;
constexpr int POTION = 2, TONIC = 3, CHEST = 5, ORM_CHEST = 6, CANDLE = 8, HOURGLASS = 14, MIRROR = 15;

Ref<ItemRef> gear(int id) {
    return ItemBook::lookup(id, ItemRef::ITEM_TYPE_EQUIPMENT);
}

Ref<ConsumableRef> consumable(int id) {
    return boost::static_pointer_cast<ConsumableRef>(ItemBook::lookup(id, ItemRef::ITEM_TYPE_CONSUMABLE));
}

void wearDaggerAlone(world::Player& character) {
    character.put(CHARACTER_EQUIPMENT, {DAGGER, 0, 0, 0, 0, 0, 0, 0});
}

// The item's tile in the frontmost list that has it.
ItemIcon& tileOf(Player& player, const Ref<ItemRef>& item) {
    player.step(1);
    return player.which<ItemIcon>([&](ItemIcon& tile) {
        return tile.itemRef() == item && tile.ancestor<ListView>() &&
               tile.ancestor<GameSpriteWindow>() == DialogManager::getLastDialog();
    });
}

void hover(Player& player, ItemIcon& tile) {
    player.hover(tile.localToGlobal({}));
}

// With a mouse, a click on the tile runs its tooltip's action.
void act(Player& player, const Ref<ItemRef>& item) {
    ItemIcon& tile = tileOf(player, item);
    hover(player, tile);
    player.press(tile);
}

void openBag(Player& player, const std::string& filter) {
    player.press("MenuInterfaceCharacterTile");
    pickOption(player, "CharacterInventoryPanel/dropdown", filter);
}

Rectangle tooltipBounds() {
    return itemTooltip()->boundsIn(Main::CONTAINER());
}

class EquipPlay : public testing::TestWithParam<int> {};

TEST_P(EquipPlay, ABetterWeaponIsComparedAndWorn) {
    const bool phone = GetParam() == 1;
    TownPlayer player({.platform = GetParam(), .prepare = wearDaggerAlone});
    openBag(player, "Main hand");
    const int power = me().getTotalStats().power;
    ItemIcon& sabre = tileOf(player, gear(MOON_SABRE));
    EXPECT_EQ(sabre.getComparison(), "+");

    phone ? player.press(sabre) : hover(player, sabre);
    EXPECT_EQ(player.count("ItemTooltip/ItemTooltipContainer"), 2) << "the dagger stands beside it";
    EXPECT_EQ(player.text("ItemTooltipContainer[0]/ItemTooltipStatTile[0]/changeTxt"), "+30");
    EXPECT_GE(tooltipBounds().x, 0);
    EXPECT_LE(tooltipBounds().x + tooltipBounds().width, 800);
    EXPECT_EQ(player.sees("ItemTooltip/selectBtn"), phone);

    const Ref<DisplayObject> figure = &player.get("CharacterEquipmentPanel/CharacterDisplay");
    const Point button = phone ? player.centreOf("ItemTooltip/selectBtn") : sabre.localToGlobal({});
    player.press(button);
    player.press(button);
    EXPECT_EQ(sabre.getComparison(), "E") << "a double press does not take it off again";
    EXPECT_NE(&player.get("CharacterEquipmentPanel/CharacterDisplay"), figure.get());
    EXPECT_EQ(player.text("CharacterEquipmentPanel/powerTxt"), std::to_string(power + 30));
    EXPECT_TRUE(player.until([&] { return player.character().get(CHARACTER_EQUIPMENT)[0] == MOON_SABRE; }));
    EXPECT_EQ(player.count("ItemTooltip/ItemTooltipContainer"), 1);

    phone ? player.press("ItemTooltip/selectBtn") : player.press(sabre);
    EXPECT_EQ(me().equipment->getEquipmentSlot(0), nullptr) << "the rebuilt tooltip takes it off";
    for (int i = 0; i < 4; ++i)
        player.press(button);
    EXPECT_EQ(sabre.getComparison(), "E") << "who keeps pressing is heard again";
    player.press(player.centreOf("CharacterEquipmentPanel/levelTxt"));
    EXPECT_FALSE(itemTooltip());

    player.press("CharacterWindow/closeBtn");
    ASSERT_TRUE(player.gone("CharacterWindow"));
    showCharacterWindow();
    EXPECT_EQ(player.text("CharacterInventoryPanel/dropdown"), "Main hand") << "the filter is remembered";
}

INSTANTIATE_TEST_SUITE_P(DesktopAndPhone, EquipPlay, testing::Values(0, 1));

TEST(ItemPlay, ADraggedTileLeavesACopyUnderThePointer) {
    TownPlayer player;
    const auto tile = make<ItemIcon>(gear(MOON_SABRE), 3, ItemIconOptions{.draggable = true});
    Main::CONTAINER().addToLayer(tile, GameContainer::LAYER_UI);
    tile->setPosition(300, 200);
    std::string heard;
    tile->on(ItemEvent::ITEM_DRAG_START, tile.get(), [&] {
        EXPECT_EQ(tile->dragIcon()->qty(), 3);
        heard += "start ";
    });
    tile->on(ItemEvent::ITEM_DRAG_STOP, tile.get(), [&] { heard += "stop "; });
    player.press(*tile);
    EXPECT_EQ(heard, "") << "a press alone is no drag";
    const Point target = Main::CONTAINER().localToGlobal({500, 120});
    player.drag(tile->localToGlobal({}), target);
    EXPECT_EQ(heard, "start stop ");
    EXPECT_EQ(tile->dragPoint(), Point(500, 120));
    EXPECT_FALSE(tile->dragIcon());
}

TEST(ItemPlay, ThreeOfFiveChestsAreOpenedAndTheLootIsWorn) {
    TownPlayer player(
        {.prepare = [](world::Player& character) { character.put(CHARACTER_EQUIPMENT, std::vector<int>(8)); }});
    const int gold = me().gold();
    openBag(player, "Consumables");
    act(player, consumable(CHEST));
    player.press("ItemUseWindow/maxBtn");
    player.press("ItemUseWindow/minusBtn");
    player.press("ItemUseWindow/minusBtn");
    player.press("ItemUseWindow/useBtn");
    player.press("DialogWindow/yesBtn");
    ASSERT_TRUE(player.see("ItemListWindow"));
    EXPECT_TRUE(player.gone("ItemUseWindow"));
    EXPECT_EQ(me().getItemQty(*consumable(CHEST)), 2);
    EXPECT_EQ(me().gold(), gold + 150);
    EXPECT_EQ(me().gold(), player.character().get(CHARACTER_GOLD));

    const Ref<ItemRef> found = player
                                   .which<ItemIcon>([](ItemIcon& tile) {
                                       return tile.ancestor<ItemListWindow>() && tile.getComparison() == "+";
                                   })
                                   .itemRef();
    act(player, found);
    EXPECT_EQ(std::ranges::count(me().equipment->equipmentSlots(), found), 1);
    EXPECT_EQ(tileOf(player, found).getComparison(), "E");
}

TEST(ItemPlay, ASecondBoostReplacesTheFirstAndRunsDown) {
    TownPlayer player;
    const auto candles = [] {
        return std::ranges::count(me().consumableModifiers(), consumable(CANDLE),
                                  &ConsumableModifierData::consumableRef);
    };
    openBag(player, "Consumables");
    act(player, consumable(CANDLE));
    EXPECT_TRUE(player.reads("takes the place of Candle of learning"));
    player.press("DialogWindow/yesBtn");
    ASSERT_TRUE(player.until([] { return me().getItemQty(*consumable(CANDLE)) == 4; }));
    EXPECT_EQ(candles(), 1);
    player.press("CharacterWindow/closeBtn");
    ASSERT_TRUE(player.gone("CharacterWindow"));
    ASSERT_EQ(player.count("ConsumableModifierTile"), 2);
    // The renewed boost is the last in the row.
    const Point first = player.centreOf("ConsumableModifierTile[0]"),
                second = player.centreOf("ConsumableModifierTile[1]");
    player.press(first.x > second.x ? first : second);
    EXPECT_EQ(player.text("GameModifierTimeWindow/sourceTxt"), "Candle of learning");

    player.command("clock 61m");
    player.restart();
    player.enterTown();
    EXPECT_EQ(candles(), 0);
}

TEST(ItemPlay, TheFollowUpAwaitsTheLootAndSpendingLowersTheList) {
    TownPlayer player;
    int followed = 0;
    const UseOptions options{.followUp = [&] { ++followed; }, .owner = &me()};
    ItemListWindow* received = showItems({{consumable(CANDLE), 1}}, {.added = true});
    ItemIcon& candle = tileOf(player, consumable(CANDLE));
    doUseConsumable(consumable(CANDLE), options);
    ASSERT_TRUE(player.until([&] { return followed == 1; }));
    EXPECT_EQ(candle.qty(), 0);
    EXPECT_FALSE(candle.mouseEnabled());
    received->remove();

    doUseConsumable(consumable(POTION), options);
    player.press("DialogWindow/closeBtn");
    EXPECT_EQ(me().getItemQty(*consumable(POTION)), 5) << "refused outside a battle";

    doUseConsumable(consumable(CHEST), options);
    ASSERT_TRUE(player.see("ItemListWindow"));
    EXPECT_EQ(followed, 1);
    player.press("ItemListWindow/closeBtn");
    ASSERT_TRUE(player.gone("ItemListWindow"));
    EXPECT_EQ(followed, 2);
}

TEST(ItemPlay, MirrorEnchantAndMountAreUsedUp) {
    TownPlayer player;
    const Ref<ItemRef> enchant = ItemBook::lookup(1, ItemRef::ITEM_TYPE_ENCHANT),
                       mount = ItemBook::lookup(1, ItemRef::ITEM_TYPE_MOUNT);
    const auto enchants = me().enchants->enchants().size(), mounts = me().mounts->mounts().size();
    doEnchantUse(*enchant);
    doMountUse(*mount);
    EXPECT_TRUE(player.until([&] { return me().mounts->mounts().size() == mounts + 1; }));
    EXPECT_EQ(me().enchants->enchants().size(), enchants + 1);
    EXPECT_EQ(me().getItemQty(*enchant), 4);
    EXPECT_EQ(me().getItemQty(*mount), 0);

    DialogManager::clearDialogs({});
    doUseConsumable(consumable(MIRROR));
    EXPECT_TRUE(player.see("CharacterCustomizeWindow"));
    EXPECT_TRUE(me().getForceCharacterCustomize());
    player.press("CharacterCustomizeWindow/saveBtn");
    player.press("DialogWindow/yesBtn");
    EXPECT_TRUE(player.gone("CharacterCustomizeWindow"));
    EXPECT_FALSE(me().getForceCharacterCustomize());
}

TEST(ItemPlay, HeldStatPointsAreKeptSavedAndGivenBack) {
    TownPlayer player({.prepare = [](world::Player& character) { character.put(CHARACTER_POINTS, 20); }});
    const CharacterStats before = me().stats();
    showCharacterWindow();
    player.press("CharacterWindow/pointsBtn");
    player.step(1);
    Pointer& pointer = player.application().pointer();
    const auto hold = [&](const std::string& button, double seconds, bool control) {
        const Point point = player.centreOf("CharacterStatWindow/" + button);
        pointer.press(point, control);
        player.step(seconds);
        pointer.release({5, 5});
        player.step(1);
        return player.text("CharacterStatWindow/pointsTxt");
    };
    EXPECT_EQ(hold("powerAddBtn", 0.8, false), "16") << "steps at 0, 250, 490 and 720 ms";
    EXPECT_EQ(hold("staminaAddBtn", 0.1, true), "6");
    EXPECT_EQ(hold("agilityAddBtn", 0.1, true), "0");
    EXPECT_EQ(hold("agilityRemoveBtn", 2, false), "6") << "never below what is saved";

    player.key(SDLK_ESCAPE);
    player.press("DialogWindow/noBtn");
    player.refuse(CharacterCommand::SAVE_STATS, ErrorCode::CANNOT_RESET_STATS);
    player.press("CharacterStatWindow/saveBtn");
    player.press("DialogWindow/closeBtn");
    EXPECT_EQ(me().stats(), before);
    player.command("clear");
    player.press("CharacterStatWindow/saveBtn");
    ASSERT_TRUE(player.until([] { return me().points() == 6; }));
    EXPECT_EQ(me().stats(), (CharacterStats{before.power + 4, before.stamina + 10, before.agility}));
    player.press("CharacterStatWindow/closeBtn");
    ASSERT_TRUE(player.gone("CharacterStatWindow"));

    act(player, consumable(HOURGLASS));
    player.press("DialogWindow/yesBtn");
    EXPECT_EQ(player.text("CharacterStatWindow/pointsTxt"), std::to_string(before.total() + 20));
}

TEST(ItemPlay, GivenExperienceBringsThePointsOfItsLevels) {
    TownPlayer player;
    const int level = me().level(), points = me().points();
    player.command("give me currency 3 100000");
    ASSERT_TRUE(player.until([=] { return me().level() > level; }));
    EXPECT_GT(me().points(), points);
    EXPECT_EQ(me().points(), player.character().get(CHARACTER_POINTS));
}

TEST(ItemPlay, TheInfoWindowCountsAndMayCloseBeforeItsReply) {
    TownPlayer player;
    doUseConsumable(consumable(CHEST), {.qty = 4});
    player.press("ItemListWindow/closeBtn");
    showCharacterWindow();
    player.press("CharacterWindow/infoBtn");
    ASSERT_TRUE(player.see("CharacterInfoWindow/CharacterInfoTile"));
    EXPECT_TRUE(player.text("CharacterInfoWindow/CharacterInfoTile[3]/statValueTxt").ends_with("4\n0"));
    player.press("CharacterInfoWindow/closeBtn");

    player.press("CharacterWindow/abilitiesBtn");
    EXPECT_TRUE(player.see("AbilityListWindow/AbilityListTile"));
    player.press("AbilityListWindow/closeBtn");
    ASSERT_TRUE(player.gone("AbilityListWindow"));

    player.get<EventDispatcher>("CharacterWindow/infoBtn").dispatchEvent(MouseEvent::CLICK);
    DialogManager::clearDialogs({});
    player.step(2);
    EXPECT_FALSE(DialogManager::hasPopup());
}

TEST(ItemPlay, ABoxIsLookedIntoAndBought) {
    TownPlayer player({.newcomer = true});
    player.command("give me currency 2 200");
    const int credits = me().credits();
    int completed = 0;
    DialogManager::DISPATCHER().on(DialogEvent::PURCHASE_COMPLETE, &me(), [&] { ++completed; });
    DialogManager::showDialog(make<ItemContentsWindow>(consumable(ORM_CHEST), 3));
    EXPECT_FALSE(tileOf(player, gear(MOON_SABRE)).selected());
    EXPECT_EQ(player.text("ItemContentsWindow/costTxt"), "180");
    player.press("ItemContentsWindow/probabilityBtn");
    EXPECT_EQ(player.text("CharacterInfoListWindow/statValueTxt"), "70%\n25%\n5%");
    player.press("CharacterInfoListWindow/closeBtn");

    player.command("give me equipment 3");
    player.press("ItemContentsWindow/buyBtn");
    player.press("DialogWindow/yesBtn");
    player.press("ItemListWindow/closeBtn");
    EXPECT_EQ(me().credits(), credits - 180);
    EXPECT_EQ(me().getItemQty(*consumable(ORM_CHEST)), 3);
    EXPECT_EQ(completed, 1);
    EXPECT_TRUE(tileOf(player, gear(MOON_SABRE)).selected()) << "what is owned is marked";
}

TEST(ItemPlay, BadPurchasesChangeNothingButTheBalance) {
    TownPlayer player;
    for (int qty : {0, -3})
        EXPECT_EQ(confirmItemPurchase(consumable(CHEST), {.qty = qty}), nullptr);
    EXPECT_EQ(confirmItemPurchase(nullptr), nullptr);
    EXPECT_FALSE(DialogManager::hasPopup());
    EXPECT_EQ(confirmItemPurchase(consumable(CHEST), {.qty = 2'000'000'000}), nullptr) << "the price overflows";
    player.press("DialogWindow/noBtn");

    doItemPurchase({consumable(POTION), world::GOLD, 1});
    player.press("DialogWindow/closeBtn");

    player.character().put(CHARACTER_GOLD, 7);
    doItemPurchase(*priceItem(consumable(POTION)));
    player.press("DialogWindow/noBtn");
    EXPECT_EQ(me().gold(), 7) << "the refusal tells the true balance";
    EXPECT_EQ(me().getItemQty(*consumable(POTION)), 5);

    DialogManager::showDialog(make<ItemContentsWindow>(gear(ORM_TEAR)));
    player.step(2);
    player.key(SDLK_RETURN);
    EXPECT_FALSE(player.see("DialogWindow", 1)) << "the key does not buy a second unique item";
}

TEST(ItemPlay, ListsSkipUnknownItemsAndATooltipGoesWithItsTile) {
    TownPlayer player;
    const auto stack = [](int id, int type, int qty) { return world::toMessage({id, type, qty}); };
    ItemListWindow* window = receiveItems(Message().put(
        ITEM_LIST, {stack(9999, 1, 1), stack(1, 99, 1), stack(MOON_SABRE, 1, 0), stack(POTION, 4, 1999)}));
    EXPECT_EQ(player.count("ItemListWindow/ItemIcon"), 2);
    EXPECT_EQ(me().getItemQty(*consumable(POTION)), 2004);
    EXPECT_EQ(tileOf(player, consumable(POTION)).part<TextField>("qtyTxt").text(), "1.9K");

    const auto worn = me().equipment->equipmentSlots();
    act(player, gear(MOON_SABRE));
    EXPECT_EQ(me().equipment->equipmentSlots(), worn) << "a stack of none has no action";
    ASSERT_TRUE(itemTooltip());
    window->remove();
    player.step(0.1);
    EXPECT_FALSE(itemTooltip());
}

TEST(ItemPlay, ASlotThatIsEmptiedUnderThePointerTakesOneClick) {
    TownPlayer player({.prepare = wearDaggerAlone});
    player.press("MenuInterfaceCharacterTile");
    player.step(1);
    ItemIcon& slot = player.which<ItemIcon>(
        [](ItemIcon& tile) { return tile.itemRef() == gear(DAGGER) && !tile.ancestor<ListView>(); });
    hover(player, slot);
    ASSERT_TRUE(itemTooltip());
    me().equipment->setEquipmentSlot(nullptr, Equipment::SLOT_TYPE_MAINHAND);
    player.step(0.1);
    EXPECT_FALSE(itemTooltip());
    player.press(slot);
    player.step(1);
    EXPECT_EQ(player.count("EquipmentWindow"), 1);
}

TEST(ItemPlay, ReceivedItemsGetTheirTutorialSteps) {
    TownPlayer player({.prepare = wearDaggerAlone});
    const Ref<ItemRef> mount = ItemBook::lookup(1, ItemRef::ITEM_TYPE_MOUNT);
    me().equipment->setEquipmentSlot(boost::static_pointer_cast<EquipmentRef>(gear(MOUSE)), Equipment::SLOT_TYPE_PET);
    const struct {
        ItemDatas items;
        int step;
        bool shown = true;
    } cases[] = {
        {{{gear(WATCH_SWORD), 1}, {mount, 1}}, Tutorial::ITEM_EQUIP_ICON},
        {{{gear(WATCH_SWORD), 0}}, Tutorial::ITEM_EQUIP_ICON, false},
        {{{gear(WATCH_SWORD), 1}}, Tutorial::ITEM_ABILITY_UPGRADE_ICON},
        {{{consumable(CANDLE), 1}}, Tutorial::CONSUMABLE_USE_ICON},
        {{{consumable(CANDLE), 1}, {consumable(ORM_CHEST), 1}}, Tutorial::CONSUMABLE_USE_ICON, false},
        {{{mount, 1}}, Tutorial::MOUNT_SUMMON},
        {{{gear(MOUSE), 1}}, Tutorial::PET_EQUIP_ICON},
    };
    for (const auto& [items, step, shown] : cases) {
        SCOPED_TRACE(step);
        mine<TutorialState>().setState(step, false);
        ItemListWindow* window = showItems(items, {.added = true});
        player.step(1);
        EXPECT_EQ(Tutorial::hasPopup(), shown);
        EXPECT_EQ(Tutorial::getState(step), shown);
        Tutorial::clear();
        Tutorial::setState(step);
        window->remove();
    }
}

TEST(ItemPlay, OnAPhoneTheGuideLeadsFromTheTileToTheButton) {
    TownPlayer player({.platform = 1, .prepare = wearDaggerAlone});
    for (int step : {Tutorial::ITEM_EQUIP_ICON, Tutorial::ITEM_EQUIP_BUTTON, Tutorial::SHOP_BUTTON})
        mine<TutorialState>().setState(step, false);
    showItems({{gear(WATCH_SWORD), 1}}, {.added = true});
    player.press("Spotlight/ItemIcon");
    player.press("Spotlight/selectBtn");
    EXPECT_EQ(me().equipment->getEquipmentSlot(0), gear(WATCH_SWORD));
    player.press(Point{400, 470});
    EXPECT_FALSE(itemTooltip());
}

TEST(ItemPlay, OnAPhoneATapOnTheTooltipClosesItAndPressesNothingBelow) {
    TownPlayer player({.platform = 1});
    player.press("MenuInterfaceCharacterTile");
    const Point below = player.centreOf("CharacterInventoryPanel/ItemIcon[1]");
    player.press("CharacterInventoryPanel/ItemIcon[0]");
    ASSERT_TRUE(itemTooltip()->boundsIn(player.application().stage()).contains(below));
    player.press(below);
    EXPECT_FALSE(itemTooltip());
    player.press(below);
    EXPECT_TRUE(itemTooltip());
}

TEST(ItemPlay, OnAPhoneATileThatTheGuidePutsBackKeepsItsTooltip) {
    TownPlayer player({.platform = 1, .newcomer = true});
    me().addItems({{gear(WATCH_SWORD), 1}});
    for (const int step : {Tutorial::INVENTORY_UPGRADE_ICON, Tutorial::CONSUMABLE_USE_ICON}) {
        SCOPED_TRACE(step);
        mine<TutorialState>().setState(step, false);
        if (step == Tutorial::INVENTORY_UPGRADE_ICON)
            showCharacterWindow();
        else
            showItems({{consumable(CANDLE), 1}}, {.added = true});
        player.press("Spotlight/ItemIcon");
        player.step(0.2);
        EXPECT_TRUE(player.sees("ItemTooltip/selectBtn"));
        DialogManager::clearDialogs({});
        EXPECT_TRUE(player.gone("ItemTooltip"));
    }
}

TEST(ItemPlay, AnAdvertIsRewardedOnceAlsoWhenItsTooltipIsGone) {
    TownPlayer player({.platform = 4});
    ASSERT_TRUE(player.until(AppInfo::adsAvailable));
    showItems({{consumable(POTION), 2}}, {.added = true, .adEnable = true});
    player.press("ItemListWindow/adBtn");
    player.press("LocalAdvertWindow/closeBtn");
    ASSERT_TRUE(player.until(AppInfo::adsAvailable));
    player.press("ItemListWindow/adBtn");
    ASSERT_TRUE(player.until([] { return me().getItemQty(*consumable(POTION)) > 5; }, 30));
    player.step(2);
    EXPECT_EQ(me().getItemQty(*consumable(POTION)), 7) << "the abandoned advert gave nothing";
    EXPECT_EQ(player.count("ItemListWindow"), 1);

    ItemListWindow* bonus = DialogManager::find<ItemListWindow>();
    ASSERT_TRUE(player.until(AppInfo::adsAvailable));
    tileOf(player, consumable(POTION)).setItemTooltipType(ItemTooltip::TYPE_AD);
    act(player, consumable(POTION));
    bonus->remove();
    EXPECT_FALSE(itemTooltip());
    EXPECT_TRUE(player.see("ItemListWindow", 30));
}

TEST(ItemPlay, SearchKeepsMarksThatTheFilterHides) {
    TownPlayer player;
    const ItemDatas items{{gear(DAGGER), 1}, {consumable(POTION), 0}, {consumable(CHEST), 3}};
    const auto window = make<ItemSearchWindow>(
        items, ItemSearchOptions{.closeOnSelect = false, .selectedItems = {gear(DAGGER)}, .showLock = true});
    DialogManager::showDialog(window);
    player.type("ItemSearchWindow/searchTxt", "WOODEN");
    EXPECT_EQ(player.count("ItemSearchWindow/ItemIcon"), 1);
    act(player, consumable(CHEST));
    EXPECT_TRUE(window->changed());
    EXPECT_EQ(window->getSelectedItems(), (std::vector<Ref<ItemRef>>{consumable(CHEST), gear(DAGGER)}));
}

TEST(ItemPlay, APotionThatIsNotOwnedIsBoughtAndThenPicked) {
    TownPlayer player({.prepare = [](world::Player& character) { character.take({{TONIC, world::CONSUMABLE, 5}}); }});
    const auto window =
        make<ItemSelectWindow>(std::vector<Ref<ItemRef>>{consumable(POTION), consumable(TONIC)}, "Battle", "Odo");
    DialogManager::showDialog(window);
    EXPECT_EQ(player.text("ItemSelectTile[1]/qtyTxt"), "0");
    player.press("ItemSelectTile[1]");
    player.press("DialogWindow/yesBtn");
    player.press("ItemListWindow/closeBtn");
    EXPECT_EQ(window->selectedItem(), nullptr);
    player.press("ItemSelectTile[1]");
    EXPECT_TRUE(player.reads("Odo"));
    player.press("DialogWindow/yesBtn");
    EXPECT_EQ(window->selectedItem(), consumable(TONIC));
}

TEST(ItemPlay, EveryItemHasATooltipWithoutRawMarkupInBothLanguages) {
    for (const char* language : {"en", "zh"}) {
        TownPlayer player({.language = language, .prepare = [](world::Player& character) {
                               character.put(CHARACTER_EQUIPMENT, {0, 34, 44, 0, 0, 0, 0, 0});
                           }});
        for (const Ref<ItemRef>& item : ItemBook::getAllItems()) {
            ItemTooltipSubject subject;
            subject.itemRef = item;
            const std::string text = plainText(describeItem(subject));
            EXPECT_EQ(text.find_first_of("#^{}<_"), std::string::npos) << text;
            EXPECT_LE(make<ItemTooltip>(subject)->height(), 480) << item->name();
            if (item == gear(54)) {
                EXPECT_NE(text.find("(2/4):"), std::string::npos) << text;
            }
        }
    }
}

TEST(LootRules, BoxesFollowTheirOddsAndDropsTheirTier) {
    TownPlayer player;
    const world::GameServer& server = player.world().game();
    const world::Items contents = world::contentsOf(server.rules(), {ORM_CHEST, world::CONSUMABLE});
    std::map<std::string, int> found;
    for (const world::Item& item : world::openBoxes(server, {ORM_CHEST, world::CONSUMABLE, 1000})) {
        EXPECT_TRUE(std::ranges::any_of(contents, [&](const world::Item& listed) { return listed.is(item); }));
        found[ItemBook::lookup(item.id, item.type)->rarityRef()->link] += item.quantity;
    }
    EXPECT_EQ(found["rare"] + found["epic"] + found["relic"], 1000);
    EXPECT_NEAR(found["rare"], 700, 80);
    EXPECT_NEAR(found["relic"], 50, 40);
    for (const world::Item& item : world::drawLoot(server, 100, 2))
        EXPECT_TRUE(item.type != world::EQUIPMENT || gear(item.id)->tier() == 2) << item.id;
}

}  // namespace
