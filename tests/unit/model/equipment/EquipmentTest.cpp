/*
 * Checks what a piece of equipment takes over from the one it is upgraded from, and how pieces are
 * matched by subtype and by set. One document holds all the rows, with item 1 as the source, 2 as
 * its upgrade, and the others linked by setSourceID or left apart.
 */
#include "../BookTest.h"
#include "model/equipment/EquipmentBook.h"
#include "model/equipment/EquipmentSetRef.h"

namespace {

using EquipmentTest = BookTest;

TEST_F(EquipmentTest, UpgradesFitAndFightLikeTheirSource) {
    read<EquipmentBook>(
        "<equipmentset id='1' name='Harvest'><equipment id='1'/><equipment id='9'/><bonus count='2'/></equipmentset>"
        "<equipment id='1' type='MainHand' subtypes='sickle,hook, rod' order='4' projectileCenter='0'>"
        "<modifier type='goldmult' value='1'/><upgrade id='2'/></equipment>"
        "<equipment id='2' type='body' power='3' stamina='2'/>"
        "<equipment id='3' type='mainhand' setSourceID='2'><modifier/><asset genders='M' underSkin='1'/></equipment>"
        "<equipment id='4' subtypes='hook'/><subtype link='sickle'/><subtype link='Hook'/><subtype link='hook' "
        "tooltip='1'/>"
        "<subtype link='rod'/><equipment id='5' setSourceID='3'/><equipment id='6' setSourceID='6'/>");
    const EquipmentRef &base = *EquipmentBook::lookup(1), &upgrade = *EquipmentBook::lookup(2),
                       &other = *EquipmentBook::lookup(3), &hook = *EquipmentBook::lookup(4);
    EXPECT_EQ(log, "WARNING: No item subtype for mainhand ''\n");
    // Item 2 calls itself 'body', but the type of its source wins, and so do the order and the
    // modifiers. The stats remain its own: power 3 and stamina 2 make 5.
    EXPECT_EQ(upgrade.equipmentType(), EquipmentRef::EQUIPMENT_TYPE_MAINHAND);
    EXPECT_EQ(upgrade.build().order, 4);
    EXPECT_TRUE(upgrade.build().projectileCenter);
    EXPECT_EQ(upgrade.total(), 5);
    EXPECT_EQ(upgrade.modifiers().size(), 1);
    ASSERT_EQ(upgrade.subtypes().size(), 2);
    // Of the two rows for the hook, the one marked with a tooltip is returned.
    EXPECT_EQ(upgrade.getSubtypeTooltip()->link, "hook");

    // One common subtype is enough. An item without subtypes does not match one that has them, but
    // matches another without.
    EXPECT_TRUE(upgrade.subtypesMatch(hook));
    EXPECT_FALSE(upgrade.subtypesMatch(other));
    EXPECT_TRUE(other.subtypesMatch(other));
    EXPECT_TRUE(base.isRelated(&upgrade));
    EXPECT_FALSE(base.isRelated(&other));
    EXPECT_FALSE(base.isRelated(nullptr));

    // The set lists only item 1, and its upgrade belongs to it through that source. Item 5 gets
    // there in steps, over 3 and 2 to 1, while item 6 names itself and must end without a set
    // instead of going round forever.
    ASSERT_TRUE(upgrade.equipmentSet());
    EXPECT_EQ(upgrade.equipmentSet()->name(), "Harvest");
    EXPECT_EQ(other.equipmentSet(), upgrade.equipmentSet());
    EXPECT_EQ(EquipmentBook::lookup(5)->equipmentSet(), upgrade.equipmentSet());
    EXPECT_FALSE(EquipmentBook::lookup(6)->equipmentSet());
    EXPECT_FALSE(hook.equipmentSet());
    // The count is a minimum, so three pieces still enable the bonus for two.
    EXPECT_TRUE(upgrade.equipmentSet()->bonuses[0].getBonusEnabled(3));
    EXPECT_TRUE(other.build().assets[0].allowGender("m"));
    EXPECT_FALSE(other.build().assets[0].allowGender("F"));
}

}  // namespace
