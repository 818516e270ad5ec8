/*
 * Checks how items are found, listed, priced, sorted and sent, and how upgrades borrow from the
 * items they are made of. Each test fills just the books it needs, as items of the various types
 * live in books of their own and refer to each other by id and type. Several tables contain
 * circles, doubles or unknown ids on purpose, because lookups must end and skip what does not
 * exist.
 */
#include <fmt/format.h>

#include "model/item/ItemRef.h"

#include "../BookTest.h"
#include "model/assets/Asset.h"
#include "model/currency/CurrencyBook.h"
#include "model/equipment/EquipmentBook.h"
#include "model/familiar/FamiliarBook.h"
#include "model/guild/GuildShopBook.h"
#include "model/item/ItemBook.h"
#include "model/item/ItemData.h"
#include "model/material/MaterialBook.h"
#include "model/rarity/RarityBook.h"
#include "model/rune/RuneBook.h"
#include "model/shop/ShopBook.h"
#include "server/ServerConstants.h"

namespace {

struct ItemRefTest : BookTest {
    static std::string ids(const std::vector<Ref<ItemRef>>& items) {
        std::string text;
        for (const Ref<ItemRef>& item : items)
            text += std::to_string(item->id) + " ";
        return text;
    }
    // Dereferences the lookup without a check, so the id must be in the table.
    static ItemRef& equipment(int id) { return *EquipmentBook::lookup(id); }
};

TEST_F(ItemRefTest, IsFoundByIdAndType) {
    read<MaterialBook>("<material id='7'/>");
    EXPECT_EQ(ItemRef::getItemType("MATERIAL"), ItemRef::ITEM_TYPE_MATERIAL);
    EXPECT_EQ(ItemBook::lookup(7, ItemRef::ITEM_TYPE_MATERIAL), MaterialBook::lookup(7));
    for (int type : {-1, 0, 1, 13, 15})
        EXPECT_FALSE(ItemBook::lookup(7, type)) << type;
    EXPECT_EQ(ItemBook::getAllItems().size(), 1);
}

TEST_F(ItemRefTest, IsListedByTypeAndRange) {
    read<MaterialBook>("<material id='48'/><material id='49' tier='1'/><material id='100'/><material id='101'/>");
    read<EquipmentBook>(
        "<equipment id='10' tier='3'><upgrade id='11'/></equipment><equipment id='11'/>"
        "<equipment id='20' tier='2'/><equipment id='21' tier='5'/>");
    // Both ends of the range belong to it.
    EXPECT_EQ(ids(ItemBook::getItemsByType(ItemRef::ITEM_TYPE_MATERIAL, 49, 100)), "49 100 ");
    EXPECT_EQ(ids(ItemBook::getItemsByType(ItemRef::ITEM_TYPE_EQUIPMENT)), "10 20 21 ") << "without the upgrade";
    // The last argument asks for tier 3. Item 11 is listed because it takes its tier from 10,
    // while 20 lies in the range but has tier 2.
    EXPECT_EQ(ids(ItemBook::getItemsByType(ItemRef::ITEM_TYPE_EQUIPMENT, 10, 20, 1, 3)), "10 11 ");
    EXPECT_EQ(ids(ItemBook::getItemsByType(15)), "");
    EXPECT_EQ(ids(ItemBook::getAllItems()), "10 11 20 21 48 49 100 101 ");
}

TEST_F(ItemRefTest, ATypingErrorInATableIsLogged) {
    read<MaterialBook>("<material id='7'/>");
    EXPECT_TRUE(ItemRef::fromXml(XMLDocument("<item type='material' id='7'/>").root()));
    EXPECT_EQ(log, "");
    // An unknown type gives null and a log line instead of an error, so a broken row costs only
    // itself.
    EXPECT_FALSE(ItemRef::fromXml(XMLDocument("<item type='materail' id='7'/>").root()));
    GameModifier::getType("powrmult");
    EXPECT_NE(log.find("materail 7"), log.npos) << log;
    EXPECT_NE(log.find("powrmult"), log.npos) << log;
}

TEST_F(ItemRefTest, UpgradesBorrowFromTheItemsTheyAreMadeOf) {
    read<RarityBook>("<rarity link='common' textColor='FFFFFF'/><rarity link='rare' textColor='0000FF'/>");
    // 1 becomes 2 or 3, both become 4; 2 stands before its source.
    read<EquipmentBook>(
        "<equipment id='2' tier='9' assetsSourceID='5'><upgrade id='4'/></equipment>"
        "<equipment id='1' name='Sickle' icon='sickle.png' tier='2' type='body' rarity='Common'>"
        "<upgrade id='2'/><upgrade id='3'/><upgrade id='99'/></equipment>"
        "<equipment id='3' name='Scythe' rarity='rare'><reforge id='1'/><reforge id='3'/></equipment>"
        "<equipment id='4' assetsSourceID='3'/>"
        "<equipment id='5' name='Hook'><upgrade id='7'/></equipment><equipment id='6' name='Bill'><upgrade id='7'/>"
        "</equipment><equipment id='7'/>");
    EXPECT_EQ(equipment(7).name(), "Bill") << "the last that becomes it";
    // Rank is the number of upgrades behind an item, and ranks the length of the whole chain, here
    // 1 to 2 or 3 to 4. The unknown upgrade 99 adds nothing.
    EXPECT_EQ(equipment(1).rank(), 0);
    EXPECT_EQ(equipment(4).rank(), 2);
    for (int id : {1, 2, 3, 4})
        EXPECT_EQ(equipment(id).ranks(), 2) << id;
    // What is borrowed wins over the row itself: the tier is 2 and not 9, and the name does not
    // come from assetsSourceID 5.
    EXPECT_EQ(equipment(2).name(), "Sickle");
    EXPECT_EQ(equipment(2).getIconURL(), "assets/equipment/icon/sickle.png");
    EXPECT_EQ(equipment(2).tier(), 2);
    EXPECT_EQ(equipment(4).coloredName(), "<font color='#0000FF'>Scythe</font>");
    // The origin is followed back to the very first item, whereas the name and colour above come
    // from 3, one step back.
    EXPECT_EQ(equipment(4).originSource().get(), &equipment(1));
    // 2 and 3 are made of the same item, so each can be reforged into the other. The reforge rows
    // follow after that, without the one in which 3 names itself.
    EXPECT_EQ(ids(equipment(2).getReforgeableItems()), "3 ");
    EXPECT_EQ(ids(equipment(3).getReforgeableItems()), "2 1 ");
}

TEST_F(ItemRefTest, AnUpgradedRuneFillsItsOwnValuesIntoTheBorrowedText) {
    texts("<s l='ward'>Blocks <!-- per cent -->#value1#<![CDATA[%]]></s><s l='' t='Nothing'/>");
    read<RuneBook>("<rune id='1' desc='ward' values='3'><upgrade id='2'/></rune><rune id='2' values='4'/>");
    // The text comes from rune 1 and the number from rune 2. The XML comment is dropped and the
    // pieces around it are trimmed, which is why no space follows the first word.
    EXPECT_EQ(RuneBook::lookup(2)->desc(), "Blocks<font color='#00FF00'>4</font>%");
}

TEST_F(ItemRefTest, SurvivesRowsThatLeadInCircles) {
    read<EquipmentBook>(
        "<equipment id='1'><upgrade id='2'/></equipment><equipment id='2'><upgrade id='2'/>"
        "<upgrade id='1'/></equipment><equipment id='3' assetsSourceID='4'/>"
        "<equipment id='4' assetsSourceID='3'/><equipment id='5' assetsSourceID='5'/>"
        "<equipment id='6'><upgrade id='1'/></equipment>");
    for (int id = 1; id <= 6; ++id) {
        EXPECT_EQ(equipment(id).name(), "");
        // The result does not matter here; the call only has to return, since 1 and 2 upgrade into
        // each other and 2 also into itself.
        equipment(id).getReforgeableItems();
    }
    EXPECT_NE(log.find("WARNING: Item 5 borrows its looks from itself"), log.npos);
}

TEST_F(ItemRefTest, SurvivesRowsThatNameOthersTwiceOrThemselves) {
    std::string rows;
    // Naming each upgrade twice doubles the ways at every rank, to 2^59 for the last item. The
    // search must visit an item once, or it would not finish.
    for (int id = 1; id <= 60; ++id)
        rows += fmt::format("<equipment id='{0}'><upgrade id='{1}'/><upgrade id='{1}'/></equipment>", id, id + 1);
    read<EquipmentBook>(rows);
    EXPECT_EQ(ids(equipment(1).getRankUpgrades(59)), "60 ");

    read<FamiliarBook>("<familiar id='1' itemID='1' itemType='familiar'/>");
    // The familiar names itself as the item to display, so there is nothing to show and the search
    // has to stop.
    EXPECT_FALSE(FamiliarBook::lookup(1)->getDisplayAsset(true, 1));
}

TEST_F(ItemRefTest, PricesFollowTheSales) {
    read<MaterialBook>(
        "<material id='1' costGold='250'/><material id='2' costGold='99' costCredits='5' unique='true'/>"
        "<material id='3'/><material id='4'/>");
    read<ShopBook>(
        "<sales><item id='1' type='material' mult='0.1' startDate='2001/01/01' endDate='2001/02/01'/>"
        "<item id='1' type='material' mult='0.75'/><item id='1' type='material' mult='0.5'/></sales>"
        "<rotations><item id='2' type='material' mult='0.29'/></rotations>");
    read<GuildShopBook>("<item id='3' type='material' costHonor='40'/>");
    TestPlayer player;
    LoggedInPlayer::setCurrent(&player);
    const ItemRef &sold = *MaterialBook::lookup(1), &single = *MaterialBook::lookup(2);
    // The first sale is long over, and of the two that run the first counts: 250 * 0.75 = 187.5,
    // rounded down to 187.
    EXPECT_EQ(sold.costGold(), 187);
    // The price is rounded before it is multiplied, otherwise this would be 18,750,000,000. The
    // product needs more than 32 bits.
    EXPECT_EQ(sold.getCost(CurrencyRef::CURRENCY_GOLD, 100'000'000), 18'700'000'000);
    EXPECT_EQ(single.costGold(), 99);
    player.rotation = 0;
    // The rotation applies once the player has one: 99 * 0.29 = 28.71 becomes 28, and 5 * 0.29 =
    // 1.45 becomes 1.
    EXPECT_EQ(single.costGold(), 28);
    EXPECT_EQ(single.costCredits(), 1);
    EXPECT_TRUE(single.allowPurchase());
    // For a unique item the entry alone counts as owned, even with a quantity of 0.
    player.items[{ItemRef::ITEM_TYPE_MATERIAL, 2}] = 0;
    EXPECT_FALSE(single.allowPurchase());
    EXPECT_EQ(MaterialBook::lookup(3)->getCost(CurrencyRef::CURRENCY_HONOR, 2), 80);
    EXPECT_TRUE(MaterialBook::lookup(3)->getPurchasable());
    EXPECT_FALSE(MaterialBook::lookup(4)->getPurchasable());
}

TEST_F(ItemRefTest, SortsLootByWorth) {
    read<RarityBook>("<rarity link='common'/><rarity link='rare'/>");
    read<MaterialBook>("<material id='1' rarity='rare'/><material id='2'/>");
    read<EquipmentBook>("<equipment id='3' power='1'/><equipment id='4' power='9'/><equipment id='5' power='1'/>");
    const XMLDocument loot(
        "<loot><item id='2' type='material'/><item id='3' type='equipment'/><item id='8' type='rune'/>"
        "<item id='1' type='material'/><item id='4' type='equipment'/><item id='5' type='equipment'/></loot>");
    std::vector<Ref<ItemRef>> sorted;
    for (const ItemData& stack : ItemData::sortLoot(ItemData::parseXml(loot.root())))
        sorted.push_back(stack.itemRef);
    // Rarity goes first, so the rare material leads. Equipment then comes before material, and
    // higher power before lower; at equal power 5 precedes 3. The unknown rune 8 is left out.
    EXPECT_EQ(ids(sorted), "1 4 5 3 2 ");
}

TEST_F(ItemRefTest, StacksAreReadFromTexts) {
    read<MaterialBook>("<material id='5'/>");
    read<CurrencyBook>("<currency id='7'/>");
    const auto written = [](const char* text) {
        std::string stacks;
        for (const auto& [item, qty] : ItemData::listFromString(text))
            stacks += fmt::format("{}x{} ", qty, item->id);
        return stacks;
    };
    // A stack is written as id:type:quantity. Unknown items are skipped.
    EXPECT_EQ(written("5:2:10,999:2:1,7:3:100"), "10x5 100x7 ");
    // A missing quantity reads as 0 and a fourth part is ignored, but a type written as a word
    // drops the stack.
    EXPECT_EQ(written("5:2,5:material:1,5:2:4:9"), "0x5 4x5 ");
    EXPECT_EQ(written(""), "");
}

TEST_F(ItemRefTest, TravelsInMessages) {
    read<MaterialBook>("<material id='1' name='Ore'/>");
    Message message;
    message.putList(ServerConstants::ITEM_LIST, ItemDatas{{MaterialBook::lookup(1), 3}});
    const auto decoded = Message::decode(message.encode());
    const ItemDatas items = ItemData::listFromMessage(*decoded);
    EXPECT_EQ(ItemData::parseSummary({}, items), "+3 Ore");
    EXPECT_EQ(ItemData::parseSummary(items, items), "-3 Ore, +3 Ore");
    Books::clear();
    // The message carries references and not the items themselves, so the same message yields
    // nothing once the books are empty.
    EXPECT_TRUE(ItemData::listFromMessage(*decoded).empty());
}

}  // namespace
