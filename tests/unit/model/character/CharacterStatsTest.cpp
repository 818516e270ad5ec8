// What characters are worth: their points, what they wear, and what they ride.
#include "model/character/CharacterStats.h"

#include "../BookTest.h"
#include "model/character/CharacterData.h"
#include "model/equipment/Equipment.h"
#include "model/equipment/EquipmentBook.h"
#include "model/game/GameModifierTypes.h"
#include "model/mount/MountBook.h"
#include "model/mount/MountData.h"
#include "model/rarity/RarityBook.h"
#include "model/variable/VariableBook.h"
#include "server/CharacterConstants.h"

using namespace ServerConstants;

// For failure messages.
void PrintTo(const CharacterStats& stats, std::ostream* out) {
    *out << stats.power << "/" << stats.stamina << "/" << stats.agility;
}

namespace {

using CharacterStatsTest = BookTest;

// The rounded shares must add up to the strength again. In the table the difference falls on the
// largest share, and on the first of equals: 100 in thirds gives 33 three times, and power takes
// the missing 1; 10 gives 3, 3 and 5, one too many, so agility drops to 4. With no shares at all,
// power gets everything.
TEST_F(CharacterStatsTest, DivideTheStrengthOfAMount) {
    // The strength of tier n is n.
    std::string tiers;
    // There is no tier 7, so the last case, which asks for it, gets nothing.
    for (int strength : {0, 3, 5, 9, 10, 100})
        tiers += "<tier id='" + std::to_string(strength) + "' stats='" + std::to_string(strength) + "'/>";
    read<RarityBook>("<rarity link='rare'/>");
    read<MountBook>("<rarities><rarity link='rare'><rank id='1'>" + tiers +
                    "</rank></rarity></rarities><mounts><mount id='1' rarity='rare'/></mounts>");
    constexpr float THIRD = 1.f / 3;
    const struct {
        int strength;
        float power, stamina, agility;
        CharacterStats stats;
    } cases[] = {
        {100, THIRD, THIRD, THIRD, {34, 33, 33}},
        {10, .25, .25, .5, {3, 3, 4}},
        {9, .4f, .4f, .2f, {3, 4, 2}},
        {3, .5, .5, 0, {1, 2, 0}},
        {5, 0, 0, 0, {5, 0, 0}},
        {0, .5, .5, 0, {0, 0, 0}},
        {7, .5, .5, 0, {0, 0, 0}},
    };
    for (const auto& [strength, power, stamina, agility, stats] : cases) {
        const Ref<MountData> mount = MountData::fromMessage(Message()
                                                                .put(MOUNT_UID, 1)
                                                                .put(MOUNT_ID, 1)
                                                                .put(MOUNT_RANK, 1)
                                                                .put(MOUNT_POWER_MULT, power)
                                                                .put(MOUNT_STAMINA_MULT, stamina)
                                                                .put(MOUNT_AGILITY_MULT, agility));
        EXPECT_EQ(mount->getStats(strength), stats) << strength;
    }
}

// Follows one character through its equipment: what is worn counts for stats and sets, while
// cosmetics change only what is shown. The slots are then changed one at a time, and the saved
// message shows what is left.
TEST_F(CharacterStatsTest, AddUpWhatIsWorn) {
    read<VariableBook>("<variables><characterBase power='1'/></variables>");
    // Piece 1 upgrades to piece 2, which names no type or subtype itself and yet is worn and shown
    // as a main hand piece. The set needs 1, 3 and 5 and has a bonus at two pieces and another at
    // three.
    read<EquipmentBook>(
        "<subtype link='blade'/><subtype link='rod'/>"
        "<equipment id='1' type='mainhand' subtypes='blade' power='3'><upgrade id='2'/></equipment>"
        "<equipment id='2' power='5'/><equipment id='3' type='head' power='3'/>"
        "<equipment id='4' type='mainhand' subtypes='rod' power='90'/><equipment id='5' type='body'/>"
        "<equipment id='6' type='mainhand' subtypes='blade' power='90'/><equipment id='7' type='mount'/>"
        "<equipmentset id='1'><equipment id='1'/><equipment id='3'/><equipment id='5'/>"
        "<bonus count='2'><modifier type='goldmult' value='1'/></bonus>"
        "<bonus count='3'><modifier type='goldmult' value='2'/></bonus></equipmentset>");
    // The position in each list is the slot: main hand first, head third, body fourth; 0 leaves a
    // slot empty.
    const Ref<CharacterData> data = CharacterData::fromMessage(Message()
                                                                   .put(CHARACTER_ID, 3)
                                                                   .put(CHARACTER_LEVEL, 1)
                                                                   .put(CHARACTER_POWER, 5)
                                                                   .put(CHARACTER_EQUIPMENT, {2, 0, 3})
                                                                   .put(CHARACTER_COSMETICS, {4, 0, 0, 5}));
    Equipment& equipment = *data->equipment;
    // The power is 5 of the character's own, 5 and 3 from the pieces 2 and 3, and 1 more. The 90
    // of cosmetic 4 adds nothing.
    EXPECT_EQ(data->getTotalStats(), CharacterStats(14, 1, 1));
    // An upgraded piece counts for its set, each member once.
    EXPECT_EQ(GameModifier::getTypeTotal(data->getModifiers(), GameModifier::TYPE_GOLD_MULT), 1);
    EXPECT_TRUE(equipment.getItemSetEquipped(*EquipmentBook::lookup(1))) << "the tooltip lights its line";

    // Looks need a worn piece of their kind.
    EXPECT_EQ(equipment.getDisplayItems()[Equipment::SLOT_TYPE_MAINHAND]->id, 2);
    // Cosmetic 5 is set, but nothing is worn on the body.
    EXPECT_FALSE(equipment.getDisplayItems()[Equipment::SLOT_TYPE_BODY]);
    EXPECT_TRUE(equipment.setCosmeticSlot(EquipmentBook::lookup(6), Equipment::SLOT_TYPE_MAINHAND));
    // Piece 6 is a blade like the worn one, so this look is shown.
    EXPECT_EQ(equipment.getDisplayItems()[Equipment::SLOT_TYPE_MAINHAND]->id, 6);

    // The body piece completes the set. The bonuses add up rather than replace each other: 1 for
    // two pieces and 2 for three make 3.
    equipment.setEquipmentSlot(EquipmentBook::lookup(5), Equipment::SLOT_TYPE_BODY);
    EXPECT_EQ(GameModifier::getTypeTotal(data->getModifiers(), GameModifier::TYPE_GOLD_MULT), 3);
    // A piece is refused in a slot of another type, and so is the slot number SLOTS, even for
    // clearing. Within the range, nullptr empties a slot.
    EXPECT_FALSE(equipment.setEquipmentSlot(EquipmentBook::lookup(7), Equipment::SLOT_TYPE_RING));
    EXPECT_FALSE(equipment.setEquipmentSlot(nullptr, Equipment::SLOTS));
    EXPECT_TRUE(equipment.setEquipmentSlot(nullptr, Equipment::SLOT_TYPE_HEAD));
    Message saved;
    equipment.toMessage(saved);
    // One entry for each of the eight slots, with 0 for an empty one. The upgraded piece is saved
    // by its own id, 2, not by that of the set's member.
    EXPECT_EQ(saved.get(CHARACTER_EQUIPMENT), (std::vector{2, 0, 0, 5, 0, 0, 0, 0}));

    // An id alone does not make a character.
    EXPECT_FALSE(CharacterData::fromMessage(Message().put(CHARACTER_ID, 3)));
}

}  // namespace
