/*
 * Checks which crafting actions are open to a player, given the items and the level they have. The
 * fixture fills the rarity, material, equipment and variable books, then the recipes that refer to
 * them, and makes a test player the current one. The tests then change that player's stock or
 * level and ask the items and the book again, so the answers must follow the player's present
 * state.
 */
#include "model/craft/CraftBook.h"

#include "../BookTest.h"
#include "model/equipment/EquipmentBook.h"
#include "model/material/MaterialBook.h"
#include "model/rarity/RarityBook.h"
#include "model/variable/VariableBook.h"

namespace {

struct CraftBookTest : BookTest {
    CraftBookTest() {
        read<RarityBook>("<rarity link='common'/><rarity link='rare'/>");
        read<MaterialBook>("<material id='1'/><material id='2'/>");
        read<EquipmentBook>(
            "<equipment id='1' rarity='rare'><upgrade id='2' link='Sharpen'/><reforge id='2' link='gone'/>"
            "</equipment><equipment id='2' rarity='common'/>");
        read<VariableBook>(
            "<variables><requirements><requirement type='craft' levelReq='5'/></requirements></variables>");
        // One price, three pieces of material 1, is shared by the upgrade, the reforge, the reroll
        // and the mount trade.
        const std::string cost = "<requirements><item id='1' type='material' qty='3'/></requirements>";
        read<CraftBook>(
            "<upgrades><upgrade link='sharpen'>" + cost +
            "</upgrade><upgrade/></upgrades><reforges><reforge rarity='rare'>" + cost +
            "</reforge></reforges><rerolls><reroll itemType='mount' rarity='rare'>" + cost +
            "</reroll></rerolls><trades><trade type='Mount' requirement='craft'>" + cost +
            "<result><item id='2' type='material'/></result></trade></trades><trades><trade><reveal id='2' "
            "type='material'/><requirements/><result><item id='2' type='material'/></result></trade><trade/></trades>");
        LoggedInPlayer::setCurrent(&player);
    }
    TestPlayer player;
};

TEST_F(CraftBookTest, KnowsWhatThePlayerCanPay) {
    const ItemRef &rare = *EquipmentBook::lookup(1), &common = *EquipmentBook::lookup(2);
    EXPECT_FALSE(rare.canUpgrade());
    player.items[{ItemRef::ITEM_TYPE_MATERIAL, 1}] = 6;
    // Six pieces cover the price of three. The link 'Sharpen' on the item finds the recipe
    // 'sharpen', so case does not count here.
    EXPECT_TRUE(rare.canUpgrade());
    EXPECT_FALSE(common.canUpgrade());
    // Upgrade ids are positions counted from 0, which makes the second row 1.
    EXPECT_EQ(CraftBook::lookupUpgradeLink("")->id, 1);
    const Ref<CraftRerollRef> reroll = CraftBook::getItemRerollRef(rare);
    EXPECT_TRUE(reroll->requirementsMet(1));
    EXPECT_FALSE(reroll->requirementsMet(2));
    // An item that names its price elsewhere does not fall back to the common one.
    EXPECT_FALSE(CraftBook::getItemReforgeRef(rare, common));
    // Item 1 names no reforge into itself, so the row for its rarity applies; there is no such row
    // for common items.
    EXPECT_TRUE(CraftBook::getItemReforgeRef(rare, rare));
    EXPECT_FALSE(CraftBook::getItemReforgeRef(common, rare));
}

TEST_F(CraftBookTest, OpensTradesWithTheirFeatureAndTheirItems) {
    EXPECT_TRUE(CraftBook::getTradeRefsByType(CraftTradeRef::TRADE_TYPE_MOUNT).empty());
    // The trade names the requirement 'craft', which the variables set to level 5, so reaching
    // exactly 5 opens it.
    player.playerLevel = 5;
    EXPECT_EQ(CraftBook::getTradeRefsByType(CraftTradeRef::TRADE_TYPE_MOUNT).size(), 1);
    EXPECT_EQ(CraftBook::getItemTradeRefs(*MaterialBook::lookup(1)).size(), 1);
    EXPECT_TRUE(CraftBook::getTradeRefsByType(CraftTradeRef::TRADE_TYPE_NONE).empty());
    // The reveal of this trade asks for an entry of material 2, not for a stock: a count of 0
    // shows the trade, no entry hides it.
    player.items[{ItemRef::ITEM_TYPE_MATERIAL, 2}] = 0;
    EXPECT_EQ(CraftBook::getTradeRefsByType(CraftTradeRef::TRADE_TYPE_NONE)[0]->id, 1);
}

}  // namespace
