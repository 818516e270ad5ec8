/*
 * Covers how consumables are looked up by type and how long their timed effects last. The books
 * are filled from short XML, and the clock is moved by hand so that the last millisecond can be
 * tested.
 */
#include "../BookTest.h"
#include "model/consumable/ConsumableBook.h"
#include "model/consumable/ConsumableModifierData.h"
#include "runtime/time/RunClock.h"
#include "server/CharacterConstants.h"

namespace {

using ConsumableTest = BookTest;

TEST_F(ConsumableTest, IsListedInTheOrderOfTheTypes) {
    read<ConsumableBook>(
        "<consumable id='1' type='revivepotion'/><consumable id='2' type='SuperPotion'/>"
        "<consumable id='3' type='loot' viewable='0'/><consumable id='4' type='superpotion'/>");
    std::string ids;
    for (const Ref<ConsumableRef>& potion : ConsumableBook::getConsumablesByTypes(
             {ConsumableRef::CONSUMABLE_TYPE_SUPER_POTION, ConsumableRef::CONSUMABLE_TYPE_REVIVE_POTION}))
        ids += std::to_string(potion->id);
    // The requested types set the order, not the ids: super potions 2 and 4 come first, then
    // revive potion 1. Upper and lower case in the type make no difference.
    EXPECT_EQ(ids, "241");
    EXPECT_TRUE(ConsumableBook::lookup(3)->inventoryUsable());
    EXPECT_FALSE(ConsumableBook::lookup(3)->hasContents());
    EXPECT_FALSE(ConsumableBook::lookup(2)->inventoryUsable());
}

TEST_F(ConsumableTest, WorksUntilItsTimeIsUp) {
    read<ConsumableBook>("<consumable id='1' type='modifiers'/>");
    // Comes before the effects are read, so that their 60000 ms count from a clock that only the
    // test moves.
    RunClock::step(0);
    const auto effect = [](int id) {
        return Message().put(ServerConstants::ITEM_ID, id).put(ServerConstants::ITEM_MILLISECONDS, 60000);
    };
    const auto effects = ConsumableModifierData::listFromMessage(
        Message().put(ServerConstants::CHARACTER_CONSUMABLE_MODIFIERS, {effect(1), effect(9)}));
    // Effect 9 has no consumable in the book and is dropped.
    ASSERT_EQ(effects.size(), 1);
    RunClock::step(59999);
    EXPECT_EQ(effects[0]->getMillisecondsRemaining(), 1);
    EXPECT_TRUE(effects[0]->isActive());
    RunClock::step(1);
    EXPECT_FALSE(effects[0]->isActive());
    RunClock::reset();
}

}  // namespace
