// Gear, crafting, familiars, mounts, enchants and runes, as a player works on them.

#include <gtest/gtest.h>

#include "Steps.h"
#include "hub/Features.h"
#include "localworld/game/Fighter.h"
#include "localworld/game/GameServer.h"
#include "model/ability/AbilityRef.h"
#include "model/character/Character.h"
#include "model/character/CharacterData.h"
#include "model/character/Counter.h"
#include "model/character/Inventory.h"
#include "model/enchant/Enchants.h"
#include "model/equipment/Equipment.h"
#include "model/equipment/EquipmentBook.h"
#include "model/familiar/FamiliarBook.h"
#include "model/game/GameModifierTypes.h"
#include "model/item/ItemBook.h"
#include "model/mount/Mounts.h"
#include "model/rune/Runes.h"
#include "server/CharacterConstants.h"
#include "server/ErrorCode.h"
#include "server/GuildConstants.h"
#include "tools/player/Player.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/craft/CraftOpeners.h"
#include "ui/enchant/EnchantOpeners.h"
#include "ui/equipment/EquipmentOpeners.h"
#include "ui/familiar/FamiliarOpeners.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/item/ItemIcon.h"
#include "ui/mount/MountOpeners.h"
#include "ui/rune/RuneOpeners.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/utility/ListView.h"

namespace gearTest {
namespace {

using namespace ServerConstants;
using enum world::ItemType;

constexpr int DAGGER = 1, WATCH_SWORD = 2, MOON_SABRE = 3, WOOD_AXE = 4, EMBER_AXE = 6, STAR_STAFF = 9;
constexpr int ORE = 2, CRYSTAL = 5, CAKE = 10;
constexpr int TEALIGHT = 1, FAWN = 3, GLIMMER = 10, BADGER = 1;

int owned(int id, int type) {
    return me().getItemQty(*ItemBook::lookup(id, type));
}

// The item's tile in the list of the top window.
ItemIcon* findTile(Player& player, int id, int type) {
    player.step(1);
    ItemIcon* found = nullptr;
    EXPECT_NO_THROW(found = &player.which<ItemIcon>([item = ItemBook::lookup(id, type)](ItemIcon& tile) {
        return tile.itemRef() == item && tile.ancestor<ListView>() &&
               tile.ancestor<GameSpriteWindow>() == DialogManager::getLastDialog();
    }));
    return found;
}

// With a mouse, a click on the tile runs its tooltip's action.
void act(Player& player, DisplayObject& tile) {
    player.step(1);
    player.hover(tile.localToGlobal({}));
    player.press(tile);
}

void act(Player& player, int id, int type = EQUIPMENT) {
    ItemIcon* tile = findTile(player, id, type);
    ASSERT_TRUE(tile) << "no tile of item " << id;
    act(player, *tile);
}

void agree(Player& player) {
    player.press("DialogWindow/yesBtn");
    ASSERT_TRUE(player.gone("DialogWindow"));
}

void pay(Player& player, const std::string& button) {
    player.press(button);
    agree(player);
}

void expectBagAsInWorld(Player& player) {
    for (const int type : {EQUIPMENT, MATERIAL, FAMILIAR, FUSION, MOUNT, RUNE, ENCHANT})
        for (int id = 1; id < 120; ++id)
            if (ItemBook::lookup(id, type)) {
                EXPECT_EQ(owned(id, type), player.character().quantity({id, type})) << id << " of type " << type;
            }
    EXPECT_EQ(me().gold(), player.character().get(CHARACTER_GOLD));
}

void wearSword(world::Player& character) {
    character.put(CHARACTER_EQUIPMENT, {WATCH_SWORD, 0, 0, 0, 0, 0, 0, 0});
    character.give({{ORE, MATERIAL, 20}, {CAKE, MATERIAL, 20}});
}

TEST(GearPlay, AWornSwordIsUpgradedAnAxeReforgedAndALookChosen) {
    TownPlayer player({.prepare = [](world::Player& character) {
        wearSword(character);
        character.take({{101, EQUIPMENT}, {102, EQUIPMENT}});
    }});
    showFeature(Feature::CRAFT);
    for (const int sword : {WATCH_SWORD, 101}) {
        act(player, sword);
        pay(player, "EquipmentUpgradeWindow/craftBtn");
        closeWindow(player, "ItemListWindow");
        ASSERT_TRUE(player.gone("EquipmentUpgradeWindow"));
    }

    player.press("CraftWindow/reforgeTab");
    act(player, EMBER_AXE);
    EXPECT_EQ(player.count("ItemReforgeWindow/ItemReforgeTile"), 2);
    pay(player, "ItemReforgeTile[0]/craftBtn");
    closeWindow(player, "ItemListWindow");
    closeWindow(player, "CraftWindow");
    expectBagAsInWorld(player);

    // The first sword is used up, but has been owned.
    showEquipmentWindow(Equipment::SLOT_TYPE_MAINHAND);
    player.press("EquipmentWindow/cosmeticBtn");
    act(player, WATCH_SWORD);
    ASSERT_TRUE(player.gone("CosmeticsWindow"));

    player.restart();
    player.enterTown();
    EXPECT_EQ(me().equipment->getEquipmentSlot(0)->id, 102);
    EXPECT_EQ(me().equipment->getCosmeticSlot(0), ItemBook::lookup(WATCH_SWORD, EQUIPMENT));
    EXPECT_EQ(owned(EMBER_AXE, EQUIPMENT), 0);
    EXPECT_EQ(owned(STAR_STAFF, EQUIPMENT), 2);
}

TEST(GearPlay, GoldThatComesWhileAWindowIsOpenUnlocksItsButtons) {
    TownPlayer player({.prepare = [](world::Player& character) {
        wearSword(character);
        character.put(CHARACTER_GOLD, 0);
    }});
    showMountWindow(me().mounts->getMountEquipped(), me().tier(), false);
    player.press("MountWindow/upgradeBtn");
    showEquipmentUpgradeWindow(EquipmentBook::lookup(WATCH_SWORD), {});
    showItemReforgeWindow(EquipmentBook::lookup(EMBER_AXE), {});
    const char* const buttons[] = {"MountUpgradeWindow/payBtn", "EquipmentUpgradeWindow/craftBtn",
                                   "ItemReforgeWindow/craftBtn"};
    for (const char* button : buttons)
        EXPECT_FALSE(player.get(button).mouseEnabled()) << button;
    player.command("give me currency 1 5000");
    for (const char* button : buttons)
        EXPECT_TRUE(player.get(button).mouseEnabled()) << button;
}

TEST(GearPlay, TheEquipmentWindowWearsPiecesAndGoesRoundTheSlots) {
    TownPlayer player({.prepare = wearSword});
    showEquipmentWindow(Equipment::SLOT_TYPE_MAINHAND);
    act(player, MOON_SABRE);
    EXPECT_EQ(findTile(player, MOON_SABRE, EQUIPMENT)->getComparison(), "E");
    EXPECT_EQ(findTile(player, WATCH_SWORD, EQUIPMENT)->getComparison(), "-");

    const int pieces = player.get<ListView>("EquipmentWindow/ListView").count();
    me().removeItems({{ItemBook::lookup(WATCH_SWORD, EQUIPMENT), owned(WATCH_SWORD, EQUIPMENT)}});
    EXPECT_EQ(player.get<ListView>("EquipmentWindow/ListView").count(), pieces - 1) << "the window follows the bag";

    player.press("EquipmentWindow/leftBtn");
    EXPECT_TRUE(player.text("EquipmentWindow").starts_with(Equipment::getSlotName(Equipment::SLOT_TYPE_PET)));
    player.press("EquipmentWindow/cosmeticBtn");
    EXPECT_TRUE(player.reads("Equip something first"));
}

TEST(GearPlay, TheExchangeSparesWornCopiesLockedItemsAndWhatIsFilteredOut) {
    TownPlayer player({.prepare = [](world::Player& character) {
        wearSword(character);
        character.give({{WATCH_SWORD, EQUIPMENT, 3}});
    }});
    showFeature(Feature::CRAFT);
    player.press("CraftWindow/exchangeTab");
    player.press("CraftWindow/exchangeBtn");
    EXPECT_TRUE(player.reads("Choose something to salvage"));
    closeWindow(player, "DialogWindow");

    const auto offered = [&] { return player.get<ListView>("CraftExchangePanel/ListView").count(); };
    const int all = offered();
    player.press("CraftWindow/lockBtn");
    act(player, DAGGER);
    closeWindow(player, "ItemSearchWindow");
    EXPECT_EQ(offered(), all - 1);
    player.step(1);
    EXPECT_EQ(player.character().get(CHARACTER_LOCKED_ITEMS).size(), 1u);
    player.press("CraftWindow/filterBtn");
    player.press("ItemExchangeFilterWindow/CheckBox[Rune]");
    closeWindow(player, "ItemExchangeFilterWindow");
    EXPECT_GT(offered(), all);

    act(player, WATCH_SWORD);
    player.press("CraftWindow/exchangeBtn");
    EXPECT_EQ(player.text("ItemExchangeWindow/qtyTxt"), "3");
    player.press("ItemExchangeWindow/minusBtn");
    pay(player, "ItemExchangeWindow/exchangeBtn");
    closeWindow(player, "ItemListWindow");
    EXPECT_EQ(owned(WATCH_SWORD, EQUIPMENT), 2);
    EXPECT_EQ(owned(CRYSTAL, MATERIAL), 7);

    act(player, WATCH_SWORD);
    act(player, WOOD_AXE);
    pay(player, "CraftWindow/exchangeBtn");
    EXPECT_EQ(owned(WATCH_SWORD, EQUIPMENT), 1);
    EXPECT_EQ(owned(WOOD_AXE, EQUIPMENT), 0);
    expectBagAsInWorld(player);
}

TEST(GearPlay, TheGuideLeadsFromTheWornPieceToItsUpgrade) {
    TownPlayer player({.popups = true, .prepare = [](world::Player& character) {
                           wearSword(character);
                           std::vector<bool> steps = character.get(CHARACTER_TUTORIAL);
                           for (int step = Tutorial::CRAFT_UPGRADE_ICON; step <= Tutorial::CRAFT_EXCHANGE_TAB; ++step)
                               steps[step] = false;
                           character.put(CHARACTER_TUTORIAL, steps);
                       }});
    player.step(2);
    DialogManager::clearDialogs({});
    showFeature(Feature::CRAFT);
    ASSERT_TRUE(player.until(Tutorial::hasPopup));
    EXPECT_FALSE(Tutorial::getState(Tutorial::CRAFT_EXCHANGE_TAB));

    act(player, player.which<ItemIcon>([](ItemIcon& tile) { return tile.getComparison() == "E"; }));
    ASSERT_TRUE(player.until([] { return Tutorial::getState(Tutorial::CRAFT_UPGRADE_BUTTON); }));
    pay(player, "craftBtn");
    EXPECT_EQ(owned(WATCH_SWORD, EQUIPMENT), 0);

    closeWindow(player, "ItemListWindow");
    player.step(2);
    EXPECT_FALSE(Tutorial::hasPopup()) << "the exchange's hint waits for the next opening";
    closeWindow(player, "CraftWindow");
    showFeature(Feature::CRAFT);
    EXPECT_TRUE(player.until([] { return Tutorial::getState(Tutorial::CRAFT_EXCHANGE_TAB); }));
}

TEST(GearPlay, ARecipeIsTradedForAndFusedAndASpareFamiliarBoarded) {
    TownPlayer player({.width = 1200, .height = 720});
    showFeature(Feature::CRAFT);
    player.press("CraftWindow/tradeTab");
    pay(player, "ItemTradeTile[4]/craftBtn");
    closeWindow(player, "ItemListWindow");
    closeWindow(player, "CraftWindow");

    showFeature(Feature::FAMILIARS);
    player.press("FamiliarsWindow/fusionBtn");
    EXPECT_EQ(player.text("FusionWindow/countTxt"), "1/3");
    pay(player, "FusionTile[0]/craftBtn");
    ASSERT_TRUE(player.see("FusionCompleteWindow"));
    EXPECT_NEAR(player.get("FusionCompleteWindow/result").x(), 0, 20) << "starts from the middle of the room";
    EXPECT_EQ(owned(GLIMMER, FAMILIAR), 6);
    player.step(1);
    player.press("FusionCompleteWindow/viewBtn");
    player.press("FamiliarWindow/AbilityListTile[0]");
    closeWindow(player, "FamiliarWindow");
    closeWindow(player, "FusionCompleteWindow");

    // The back key may also end the walk before it has begun.
    ASSERT_TRUE(player.gone("FusionResultWindow"));
    player.command("give me material 7 2");
    pay(player, "FusionTile[0]/craftBtn");
    ASSERT_TRUE(player.see("FusionCompleteWindow"));
    player.key(SDLK_ESCAPE);
    ASSERT_TRUE(player.gone("FusionResultWindow"));
    closeWindow(player, "FusionWindow");

    const auto power = [](int id) { return FamiliarBook::lookup(id)->getStats(10'000).power; };
    const int fawn = power(FAWN), tealight = power(TEALIGHT);
    player.press("FamiliarsWindow/stableBtn");
    player.press("FamiliarStableWindow/addBtn");
    act(player, FAWN, FAMILIAR);
    agree(player);
    closeWindow(player, "FamiliarStableBoardWindow");
    EXPECT_GT(power(FAWN), fawn);
    act(player, TEALIGHT, FAMILIAR);
    agree(player);
    EXPECT_LT(power(TEALIGHT), tealight);
    expectBagAsInWorld(player);
}

TEST(GearPlay, AMountIsSummonedRerolledUpgradedRiddenAndReleased) {
    TownPlayer player({.prepare = wearSword});
    showFeature(Feature::MOUNTS);
    player.press("MountSelectWindow/createBtn");
    act(player, BADGER, MOUNT);
    agree(player);
    const Ref<MountData> badger = me().mounts->mounts().back();

    const int cakes = owned(CAKE, MATERIAL);
    pay(player, "MountWindow/payBtn");
    pay(player, "MountWindow/payBtn");
    EXPECT_EQ(owned(CAKE, MATERIAL), cakes - 1 - 2);
    EXPECT_EQ(player.text("MountWindow/titleTxt"), "Reroll (2)");

    player.press("MountWindow/upgradeBtn");
    pay(player, "MountUpgradeWindow/payBtn");
    EXPECT_EQ(player.text("MountUpgradeWindow/titleTxt"), "Upgrade (1/2)");
    pay(player, "MountUpgradeWindow/payBtn");
    ASSERT_TRUE(player.gone("MountUpgradeWindow"));

    player.press("MountWindow/equipBtn");
    ASSERT_TRUE(player.see("MountWindow/unequipBtn"));
    EXPECT_EQ(me().mounts->getMountEquipped(), badger);
    pay(player, "MountWindow/releaseBtn");
    ASSERT_TRUE(player.gone("MountWindow"));
    EXPECT_FALSE(me().mounts->getMount(badger->uid));
    EXPECT_FALSE(me().mounts->getMountEquipped());
    expectBagAsInWorld(player);
}

TEST(GearPlay, TheGuideLeadsToTheFirstRide) {
    TownPlayer player({.popups = true, .prepare = [](world::Player& character) {
                           std::vector<bool> steps = character.get(CHARACTER_TUTORIAL);
                           steps[Tutorial::MOUNT_SUMMON_BUTTON] = steps[Tutorial::MOUNT_EQUIP] = false;
                           character.put(CHARACTER_TUTORIAL, steps).put(MOUNTS, Message());
                       }});
    player.step(2);
    DialogManager::clearDialogs({});
    showMountSelectWindow();
    ASSERT_TRUE(player.until(Tutorial::hasPopup));
    player.press("createBtn");
    act(player, BADGER, MOUNT);
    agree(player);
    ASSERT_TRUE(player.until(Tutorial::hasPopup));
    player.press("equipBtn");
    EXPECT_TRUE(player.until([] { return me().mounts->getMountEquipped() != nullptr; }));
}

TEST(GearPlay, MountsCannotBeChangedInADungeon) {
    TownPlayer player;
    player.command("dungeon me gladechapel market");
    ASSERT_TRUE(player.see("Dungeon", 30));
    ASSERT_TRUE(player.gone("TransitionScreen"));
    showMountWindow(me().mounts->getMountEquipped(), me().tier(), false);
    player.press("MountWindow/releaseBtn");
    ASSERT_TRUE(player.see("DialogWindow/closeBtn"));
    EXPECT_FALSE(player.sees("DialogWindow/yesBtn"));
}

TEST(GearPlay, AnEnchantWithALongIdIsWornRerolledAndDestroyedOnce) {
    constexpr std::int64_t UID = (std::int64_t(1) << 60) + 1;
    TownPlayer player({.prepare = [=](world::Player& character) {
        const Message enchant = Message().put(ENCHANT_UID, UID).put(ENCHANT_ID, 1).put(ENCHANT_POWER, 1);
        character.put(ENCHANTS, Message().put(ENCHANT_SLOTS, {0, 0, 0, 0, 0, 0}).put(ENCHANT_LIST, {enchant}));
    }});
    showEnchantsWindow();
    player.press("EnchantsWindow/slot5");
    EXPECT_NE(player.text("DialogWindow/descTxt").find("40"), std::string::npos);
    closeWindow(player, "DialogWindow");
    player.press("EnchantsWindow/slot1");
    act(player, 1, ENCHANT);
    ASSERT_TRUE(player.gone("EnchantSelectWindow"));
    EXPECT_EQ(me().enchants->getStats().total(), 1);

    act(player, player.get("EnchantsWindow/slot1"));
    player.press("EnchantOptionsWindow/option1");
    pay(player, "EnchantWindow/payBtn");
    EXPECT_GE(me().enchants->getStats().total(), 9);
    EXPECT_EQ(player.text("EnchantWindow/titleTxt"), "Reroll (1)");
    player.press("EnchantWindow/unequipBtn");
    player.press("EnchantWindow/equipBtn");
    player.press("EnchantSlotSelectWindow/slot2");
    ASSERT_TRUE(player.gone("EnchantSlotSelectWindow"));
    ASSERT_TRUE(me().enchants->getEnchantSlot(2));

    player.press("EnchantWindow/destroyBtn");
    player.step(1);
    const Point yes = player.centreOf("DialogWindow/yesBtn");
    player.press(yes);
    player.press(yes);
    ASSERT_TRUE(player.gone("EnchantWindow"));
    EXPECT_TRUE(player.gone("DialogWindow")) << "a second request would have been refused";
    EXPECT_FALSE(player.sees("EnchantOptionsWindow"));
    EXPECT_TRUE(me().enchants->enchants().empty());
    expectBagAsInWorld(player);
}

TEST(GearPlay, ARuneSlotRemembersWhatItHeld) {
    constexpr int FLAME = 1, MOON = 4;
    TownPlayer player;
    const auto held = [] { return me().runes()->getRuneSlot(0)->id; };
    showRunesWindow();
    act(player, player.get("RunesWindow/slot0"));
    player.press("RuneOptionsWindow/option1");
    act(player, MOON, RUNE);
    agree(player);
    ASSERT_TRUE(player.gone("ItemListWindow"));
    EXPECT_EQ(held(), MOON);
    EXPECT_EQ(owned(MOON, RUNE), 4);

    act(player, player.get("RunesWindow/slot0"));
    player.press("RuneOptionsWindow/option2");
    act(player, FLAME, RUNE);
    ASSERT_TRUE(player.gone("ItemListWindow"));
    ASSERT_TRUE(player.gone("RuneOptionsWindow"));
    EXPECT_EQ(held(), FLAME);

    act(player, player.get("RunesWindow/slot0"));
    player.press("RuneOptionsWindow/option3");
    act(player, MOON, RUNE);
    agree(player);
    EXPECT_TRUE(me().runes()->getChangeableRunes(0).empty());
    expectBagAsInWorld(player);
}

TEST(GearPlay, RefusalsAndSenselessRepliesChangeNothing) {
    TownPlayer player({.prepare = wearSword});
    const Ref<ItemRef> sword = ItemBook::lookup(WATCH_SWORD, EQUIPMENT);
    const std::pair<std::function<void()>, const char*> CASES[] = {
        {[&] { showEquipmentUpgradeWindow(boost::static_pointer_cast<EquipmentRef>(sword), {}); }, "craftBtn"},
        {[&] {
             showItemExchangeWindow({ItemBook::lookup(DAGGER, EQUIPMENT), 1}, {});
         },
         "exchangeBtn"},
        {[] { showMountWindow(me().mounts->getMountEquipped(), me().tier(), false); }, "payBtn"},
        {[] { showEnchant(me().enchants->getEnchantSlot(0), false); }, "payBtn"},
        {[] { showEnchant(me().enchants->getEnchantSlot(1), false); }, "destroyBtn"},
    };
    const auto holdings = [] {
        return std::tuple(ItemData::parseSummary({}, me().inventory->items()), me().gold(), me().getTotalStats());
    };
    const auto before = holdings();
    for (const std::string fault : {"refuse", "garble"}) {
        for (const Family family : {CHARACTER_DALC, MERCHANT_DALC})
            if (fault == "refuse")
                player.refuse(family, ErrorCode::INVALID_ITEM);
            else
                player.garble(family);
        for (const auto& [open, button] : CASES) {
            open();
            player.press(button);
            player.press("DialogWindow/yesBtn");
            player.step(1);
            EXPECT_FALSE(DialogManager::isLoading()) << fault << ", " << button;
            EXPECT_EQ(holdings(), before) << fault << ", " << button;
            DialogManager::clearDialogs({});
        }
    }
}

TEST(GearPlay, OnAPhoneATapShowsTheTooltipAndItsButtonActs) {
    constexpr int SHIELD = 32, THICK_SHIELD = 105, LIGHT_SHIELD = 107;
    TownPlayer player({.platform = 1, .prepare = [](world::Player& character) {
                           character.put(CHARACTER_EQUIPMENT, {0, SHIELD, 0, 0, 0, 0, 0, 0});
                           character.give({{SHIELD, EQUIPMENT, 1}, {ORE, MATERIAL, 20}});
                       }});
    const auto tap = [&](int id) {
        player.press(*findTile(player, id, EQUIPMENT));
        player.press("ItemTooltipContainer/selectBtn");
    };
    const auto worn = [] { return me().equipment->getEquipmentSlot(Equipment::SLOT_TYPE_OFFHAND)->id; };
    showFeature(Feature::CRAFT);
    tap(SHIELD);
    pay(player, "EquipmentUpgradeTile[2]/craftBtn");
    closeWindow(player, "ItemListWindow");
    EXPECT_EQ(worn(), LIGHT_SHIELD) << "the worn copy is upgraded, not the spare one";

    // The three upgrades of the shield turn into each other, at the price of their rarity.
    const int gold = me().gold();
    player.press("CraftWindow/reforgeTab");
    tap(LIGHT_SHIELD);
    pay(player, "ItemReforgeTile[0]/craftBtn");
    closeWindow(player, "ItemListWindow");
    EXPECT_EQ(worn(), THICK_SHIELD);
    EXPECT_EQ(me().gold(), gold - 300);

    player.press("CraftWindow/exchangeTab");
    tap(LIGHT_SHIELD);
    EXPECT_TRUE(findTile(player, LIGHT_SHIELD, EQUIPMENT)->selected());
    tap(LIGHT_SHIELD);
    EXPECT_FALSE(findTile(player, LIGHT_SHIELD, EQUIPMENT)->selected());
    expectBagAsInWorld(player);
}

TEST(GearPlay, TheWorldFightsWithWhatTheCharacterWindowShows) {
    static constexpr const char* MODIFIERS[] = {
#define MODIFIER(NAME, WORD, FORM) WORD,
#include "model/game/GameModifiers.inc"
#undef MODIFIER
    };
    TownPlayer player({.prepare = [](world::Player& character) {
        // An upgraded sword, and three pieces of a set, one of them upgraded.
        character.put(CHARACTER_EQUIPMENT, {102, 34, 44, 113, 0, 0, 0, 0}).put(CHARACTER_ENERGY, 0);
        character.guild->values.put(GUILD_PERKS, {0, 1, 2, 3});
    }});
    ASSERT_FALSE(me().consumableModifiers().empty());
    const world::Fighter fighter = world::Fighter::ofPlayer(player.world().game(), player.character());
    std::vector<int> abilities;
    for (const Ref<AbilityRef>& ability : me().data->getAbilities())
        abilities.push_back(ability->id);
    EXPECT_EQ(fighter.abilities, abilities);
    for (int type = 1; type < GameModifier::TYPE_COUNT; ++type)
        EXPECT_NEAR(fighter.modifier(MODIFIERS[type]), me().getGameModifierValueTotal(type), 1e-9) << MODIFIERS[type];
    EXPECT_NEAR(fighter.power,
                me().getTotalStats().power * (1 + me().getGameModifierValueTotal(GameModifier::TYPE_POWER_MULT)), 1.5);

    player.command("clock 3d");
    EXPECT_EQ(player.character().timers().get(CHARACTER_ENERGY), me().energy->max());
}

TEST(GearPlay, MountsAreTradedForSortedAndGivenALook) {
    constexpr int STAG = 2;
    TownPlayer player({.prepare = [](world::Player& character) {
        const auto mount = [](int uid, int id, float power) {
            return Message()
                .put(MOUNT_UID, uid)
                .put(MOUNT_ID, id)
                .put(MOUNT_POWER_MULT, power)
                .put(MOUNT_STAMINA_MULT, 1 - power);
        };
        character.put(MOUNTS,
                      Message().put(MOUNT_EQUIPPED, 2).put(MOUNT_LIST, {mount(1, BADGER, 0.9f), mount(2, STAG, 0.1f)}));
    }});
    const auto first = [&] { return player.get<ItemIcon>("MountSelectWindow/ItemIcon[0]").itemRef()->id; };
    showMountSelectWindow();
    player.press("MountSelectWindow/tradeBtn");
    EXPECT_EQ(player.count("CraftTradeWindow/ItemTradeTile"), 2);
    pay(player, "CraftTradeWindow/ItemTradeTile[0]/craftBtn");
    closeWindow(player, "ItemListWindow");
    closeWindow(player, "CraftTradeWindow");
    expectBagAsInWorld(player);

    EXPECT_EQ(first(), STAG);
    pickOption(player, "MountSelectWindow/Dropdown", "Power");
    EXPECT_EQ(first(), BADGER);
    player.press("MountSelectWindow/cosmeticBtn");
    act(player, BADGER, MOUNT);
    ASSERT_TRUE(player.gone("CosmeticsWindow"));

    player.restart();
    player.enterTown();
    EXPECT_EQ(me().mounts->getDisplayMount()->id, BADGER);
    showMountSelectWindow();
    EXPECT_EQ(first(), BADGER) << "the order is remembered";
}

TEST(GearPlay, AFullCollectionIsRefusedBeforeAnyQuestion) {
    TownPlayer player({.prepare = [](world::Player& character) {
        Messages mounts, enchants;
        for (int uid = 1; uid <= 60; ++uid) {
            enchants.push_back(Message().put(ENCHANT_UID, uid).put(ENCHANT_ID, 1));
            if (uid <= 20)
                mounts.push_back(Message().put(MOUNT_UID, uid).put(MOUNT_ID, BADGER));
        }
        character.put(MOUNTS, Message().put(MOUNT_LIST, mounts))
            .put(ENCHANTS, Message().put(ENCHANT_LIST, enchants))
            .put(FAMILIARS, {Message().put(FAMILIAR_ID, FAWN).put(FAMILIAR_QTY, 5)});
    }});
    const auto expectRefusal = [&](const std::string& limit) {
        EXPECT_NE(player.text("DialogWindow/descTxt").find(limit), std::string::npos) << limit;
        EXPECT_FALSE(player.sees("DialogWindow/yesBtn") || player.sees("ItemListWindow")) << limit;
        DialogManager::clearDialogs({});
    };
    showMountSelectWindow();
    player.press("createBtn");
    expectRefusal("20");
    showEnchantsWindow();
    player.press("identifyBtn");
    expectRefusal("60");
    showFamiliarStableWindow();
    player.press("addBtn");
    act(player, FAWN, FAMILIAR);
    expectRefusal("5");
}

TEST(GearPlay, ADoublePressOpensRunesAndEnchantsOnce) {
    TownPlayer player;
    const int mira = player.world().game().find("Mira")->id();
    for (const bool own : {true, false})
        for (const auto& [button, window] : {std::pair{"runesBtn", "RunesWindow"}, {"enchantsBtn", "EnchantsWindow"}}) {
            own ? player.press("MenuInterfaceCharacterTile") : showPlayer(mira);
            player.step(1);
            const Point at = player.centreOf(button);
            player.press(at);
            player.press(at);
            player.step(1);
            EXPECT_EQ(player.count(window), 1) << window << own;
            DialogManager::clearDialogs({});
        }
}

TEST(GearPlay, TheRunesAndEnchantsOfOthersCannotBeChanged) {
    TownPlayer player;
    showPlayerRunes(*me().data, nullptr);
    act(player, player.get("RunesWindow/slot0"));
    player.step(1);
    EXPECT_EQ(DialogManager::dialogCount(), 1);
    closeWindow(player, "RunesWindow");

    showPlayerEnchants(*me().data, nullptr);
    player.press("EnchantsWindow/slot3");
    player.step(1);
    EXPECT_EQ(DialogManager::dialogCount(), 1);
    EXPECT_FALSE(player.sees("EnchantsWindow/identifyBtn"));
}

}  // namespace
}  // namespace gearTest
