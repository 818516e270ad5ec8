/*
 * Checks the player's character as the server's messages and the clock change it: counters that
 * refill, the shop's rotation, adverts, levels, the inventory, contacts and fishing gear. The
 * fixture fills small books, makes a character with the id 7 and moves time only through pass().
 * Listener gathers the events as text, so a test can check which came, how many and in what order.
 * Clock, timers and server extension are global and are put back after each test.
 */
#include "model/character/Character.h"

#include "../BookTest.h"
#include "dalcs/CharacterDALC.h"
#include "extensions/ServerExtension.h"
#include "model/bait/BaitBook.h"
#include "model/character/CharacterGuildData.h"
#include "model/character/Counter.h"
#include "model/character/FishingGear.h"
#include "model/character/Inventory.h"
#include "model/character/ShopRotation.h"
#include "model/currency/CurrencyBook.h"
#include "model/equipment/Equipment.h"
#include "model/material/MaterialBook.h"
#include "model/mount/Mounts.h"
#include "model/rarity/RarityBook.h"
#include "model/utility/SaveState.h"
#include "model/variable/VariableBook.h"
#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"
#include "server/GuildConstants.h"

namespace {

// Writes down the changes that it hears of.
struct Listener : Object {
    void on(const CharacterEvent& event) { heard += std::string(event.type()) + " "; }
    // Empties the text as well, so each check sees only what came since the last one.
    std::string take() { return std::exchange(heard, {}); }

    std::string heard;
};

struct CharacterTest : BookTest {
    CharacterTest() {
        RunClock::step(0);
        // Energy grows by 1 every 300 seconds up to 50, tickets by 5 up to 5. Shards have a most
        // but neither a gain nor a cooldown, so they cannot grow.
        read<VariableBook>(
            "<variables><energyMax>50</energyMax><energyIncrease>2</energyIncrease><energyGain>1</energyGain>"
            "<energyCooldown>300000</energyCooldown><ticketsMax>5</ticketsMax><ticketsGain>5</ticketsGain>"
            "<ticketsCooldown>300000</ticketsCooldown><shardsMax>5</shardsMax></variables>");
        read<CurrencyBook>("<currency id='1'/><currency id='3'/><currency id='4'/><currency id='7'/>");
        read<MaterialBook>("<material id='1'/><material id='2'/>");
        character = Character::fromMessage(Message().put(wire::CHARACTER_ID, 7));
    }
    ~CharacterTest() override {
        character->clear();
        ServerExtension::init();
        Timers::clear();
        RunClock::reset();
    }

    // Every type goes to the same handler, so `heard` keeps the order of events across types.
    template <class... Types>
    void listen(Types... types) {
        (character->addEventListener(types, listener.get(), &Listener::on), ...);
    }
    // Goes in half seconds and runs the timers after each, so that one which starts another gets
    // its turn at the right time. One large step would run them only at its end.
    static void pass(int milliseconds) {
        for (int step = 0; step < milliseconds; step += 500) {
            RunClock::step(500);
            Timers::run();
        }
    }

    Ref<Character> character;
    const Ref<Listener> listener = make<Listener>();
};

TEST_F(CharacterTest, CountersGoOnBetweenTheServersWords) {
    constexpr int NEVER = -1;
    // Negative milliseconds are the time still to go, positive ones the time since a gain was due.
    // Parts of a second are dropped: with -5500 the next comes after 5 seconds, and -999 counts as
    // due at once. With 650'000, 45 gains one at 0, 300 and 600 seconds and becomes 48, with 250
    // seconds left. At 50 or above nothing counts.
    const struct {
        int value, milliseconds;
        // At once: the value and the seconds that are shown.
        int then, seconds;
        // When the next comes, in whole seconds.
        int next;
    } cases[] = {
        {10, -5500, 10, 4, 5},       {10, -1000, 10, 0, 1},     {10, -999, 11, 299, 300}, {45, 650'000, 48, 249, 250},
        {49, 650'000, 50, 0, NEVER}, {50, -5500, 50, 0, NEVER}, {90, 0, 90, 0, NEVER},
    };
    for (const auto& [value, milliseconds, then, seconds, next] : cases) {
        SCOPED_TRACE(milliseconds);
        const Ref<Character> one = Character::fromMessage(
            Message().put(wire::CHARACTER_ENERGY, value).put(wire::CHARACTER_ENERGY_MILLISECONDS, milliseconds));
        EXPECT_EQ(one->energy->value(), then);
        EXPECT_EQ(one->energy->seconds(), seconds);
        // Stops half a second short, where the value must still be the old one; the next half
        // second brings the gain. A counter that should stand still is watched for 400 seconds,
        // longer than one cooldown.
        pass(next == NEVER ? 400'000 : next * 1000 - 500);
        EXPECT_EQ(one->energy->value(), then);
        pass(next == NEVER ? 0 : 500);
        EXPECT_EQ(one->energy->value(), next == NEVER ? then : then + 1);
        one->clear();
    }

    // More than one is gained, but never more than fits; and what cannot grow does not.
    character->checkTimerChanges(Message()
                                     .put(wire::CHARACTER_TICKETS, 4)
                                     .put(wire::CHARACTER_TICKETS_MILLISECONDS, 0)
                                     .put(wire::CHARACTER_SHARDS_MILLISECONDS, 1'000'000'000'000));
    // 4 and a gain of 5 would be 9, but 5 is the most.
    EXPECT_EQ(character->tickets->value(), 5);
    EXPECT_EQ(character->shards->value(), 0);

    // A reward beyond the most is not taken back by the countdown, and nothing counts after the logout.
    character->checkTimerChanges(Message().put(wire::CHARACTER_ENERGY_MILLISECONDS, -5000));
    character->energy->setValue(80);
    pass(6000);
    EXPECT_EQ(character->energy->value(), 80);
    // At 0 the countdown would have room to add, so only clear() can explain that the value stays.
    character->energy->setValue(0);
    character->checkTimerChanges(Message().put(wire::CHARACTER_ENERGY_MILLISECONDS, -5000));
    character->clear();
    pass(6000);
    EXPECT_EQ(character->energy->value(), 0);
}

TEST_F(CharacterTest, AsksForTheNextOffersOfTheShop) {
    // True while a request to the server has no answer yet.
    const auto asked = [] { return CharacterDALC::family().waiting(); };
    // Plays the server's part: the answer goes through the same parse() as a real one, marked as a
    // reply about the shop rotation.
    const auto answer = [](const Message& message) {
        CharacterDALC::family().parse(
            Message(message).put(wire::ACTION_TYPE, int(CharacterDALC::UPDATE_SHOP_ROTATION)));
    };
    // Until the server names a rotation, the id is -1.
    EXPECT_EQ(character->shopRotationID(), -1);
    // With 2.9 seconds to go, nothing may be asked after 2.5 seconds, but after 3 it must be.
    character->shopRotation->checkChanges(Message().put(wire::CHARACTER_SHOP_ROTATION_MILLISECONDS, -2900));
    pass(2500);
    EXPECT_FALSE(asked());
    pass(500);
    EXPECT_TRUE(asked());
    answer(Message().put(wire::CHARACTER_SHOP_ROTATION_ID, 3).put(wire::CHARACTER_SHOP_ROTATION_MILLISECONDS, -30'000));
    EXPECT_EQ(character->shopRotationID(), 3);
    EXPECT_EQ(character->shopRotation->seconds(), 29);

    // A server that refuses is left in peace for a while.
    pass(30'500);
    answer(Message().put(wire::ERROR_CODE, 1));
    EXPECT_EQ(character->shopRotationID(), 3);
    EXPECT_FALSE(asked());
    // The refusal holds the next request back, but after another 10.5 seconds it has been sent. A
    // request that is lost without any answer is repeated after the same time.
    pass(10'500);
    EXPECT_TRUE(asked());
    RequestFamily::dropRequests();
    pass(10'500);
    EXPECT_TRUE(asked()) << "the answer was lost";

    // The first request shows that the player is there, the repeats do not.
    bool idle = false;
    ServerExtension::DISPATCHER().on(ServerEvent::IDLE, listener.get(), [&] { idle = true; });
    ServerExtension::startIdleTimer(60'000);
    character->shopRotation->checkChanges(Message().put(wire::CHARACTER_SHOP_ROTATION_MILLISECONDS, -30'000));
    // The first request, after about 30 seconds, starts the 60 idle seconds anew, so they end at
    // about 90. At 85 the player is not idle yet, at 95 he is. If the repeats counted too, idle
    // would not have come by then.
    pass(85'000);
    EXPECT_FALSE(idle);
    pass(10'000);
    EXPECT_TRUE(idle);
    character->clear();
    // An answer that arrives after clear() must not change the rotation.
    answer(Message().put(wire::CHARACTER_SHOP_ROTATION_ID, 4));
    EXPECT_EQ(character->shopRotationID(), 3);
}

TEST_F(CharacterTest, BearsTheLargestNumbers) {
    constexpr int MOST = std::numeric_limits<int>::max();
    CharacterStats stats{MOST, MOST, 1};
    // Doubling the largest int would wrap around to a negative number. The sum stops at the most
    // instead, and so does the total of all three.
    stats += stats;
    EXPECT_EQ(stats.total(), MOST);

    // About 9e15 seconds do not fit into an int, so a plain conversion could show a negative time.
    character->energy->setMilliseconds(-9e18);
    EXPECT_GT(character->energy->seconds(), 0);

    int changes = 0;
    character->on(CharacterEvent::LEVEL_CHANGE, character.get(), [&] { ++changes; });
    // Starting from the lowest level, the experience lifts the character by more than two billion
    // levels. One event for each would take far too long, hence the limit on their number.
    character->setLevel(-MOST);
    character->setExp(std::numeric_limits<std::int64_t>::max());
    EXPECT_GT(character->level(), 1'400'000);
    EXPECT_LT(changes, 1000);
}

TEST_F(CharacterTest, TellsWhenAnAdvertIsReady) {
    listen(CharacterEvent::AD_READY);
    character->setAdMilliseconds(-3000);
    pass(2500);
    EXPECT_EQ(listener->take(), "");
    pass(1000);
    EXPECT_EQ(listener->take(), "AD_READY ");
    // With no time left the event comes at once, without a turn of the timers.
    character->setAdMilliseconds(0);
    EXPECT_EQ(listener->take(), "AD_READY ");
}

TEST_F(CharacterTest, RisesByExperience) {
    EXPECT_EQ(character->level(), 1);
    listen(CharacterEvent::LEVEL_CHANGE, CharacterEvent::EXP_CHANGE);
    // 970 lifts the character from 1 to 4, with one event for each level gained, and all of them
    // before the change of experience.
    character->setExp(970);
    EXPECT_EQ(character->level(), 4);
    EXPECT_EQ(listener->take(), "LEVEL_CHANGE LEVEL_CHANGE LEVEL_CHANGE EXP_CHANGE ");
    // Losing experience does not take levels away.
    character->setExp(0);
    EXPECT_EQ(character->level(), 4);

    // Both sides of each threshold: 219 is still level 1 and 220 is 2, 519 is 2 and 520 is 3.
    // Negative experience gives level 0.
    const std::pair<int, int> levels[] = {{-1, 0}, {0, 1}, {219, 1}, {220, 2}, {519, 2}, {520, 3}, {8000, 10}};
    for (const auto& [exp, level] : levels)
        EXPECT_EQ(Character::getExpLevel(exp), level) << exp;
}

TEST_F(CharacterTest, AHugeGainDoesNotWrapAroundToADebt) {
    constexpr int MOST = std::numeric_limits<int>::max();
    for (const Ref<ItemRef>& item :
         std::vector<Ref<ItemRef>>{MaterialBook::lookup(1), CurrencyBook::lookup(1), CurrencyBook::lookup(4)}) {
        // Both entries are for the same item, so 1 and the largest int meet in one sum, which must
        // stop at the most. Currency 4 is energy, where a reward may go beyond the 50 of the
        // refill.
        character->addItems({{item, 1}, {item, MOST}});
        EXPECT_EQ(character->getItemQty(*item), MOST) << item->id;
    }
}

TEST_F(CharacterTest, KeepsWhatIsUsedUp) {
    const Ref<ItemRef> ore = MaterialBook::lookup(1), gold = CurrencyBook::lookup(1), exp = CurrencyBook::lookup(3),
                       energy = CurrencyBook::lookup(4), honor = CurrencyBook::lookup(7);
    listen(CharacterEvent::INVENTORY_CHANGE, CharacterEvent::CURRENCY_CHANGE, CharacterEvent::ENERGY_CHANGE);
    EXPECT_FALSE(character->hasOwnedItem(*ore));
    // Each kind of event comes once for the whole list, however many entries it has. The entry
    // without an item is skipped, and honor is not kept as a quantity here.
    character->addItems({{ore, 3}, {gold, 100}, {nullptr, 1}, {honor, 5}, {energy, 2}});
    EXPECT_EQ(listener->take(), "CURRENCY_CHANGE ENERGY_CHANGE INVENTORY_CHANGE ");
    EXPECT_EQ(character->getItemQty(*gold), 100);
    EXPECT_EQ(character->getItemQty(*energy), 2);
    EXPECT_EQ(character->getItemQty(*honor), 0);

    // More than there is leaves a debt, from which nothing more is taken.
    character->removeItems({{ore, 5}, {gold, 130}});
    character->removeItems({{ore, 1}});
    EXPECT_EQ(character->getItemQty(*ore), 0);
    EXPECT_EQ(character->getItemTypeQty(ItemRef::ITEM_TYPE_MATERIAL), -2);
    EXPECT_TRUE(character->hasOwnedItem(*ore));
    EXPECT_EQ(character->gold(), -30);
    // The debt is paid first: -2 and 5 make 3. The 220 experience goes into the level instead of
    // the inventory.
    character->addItems({{ore, 5}, {exp, 220}});
    EXPECT_EQ(character->getItemQty(*ore), 3);
    EXPECT_EQ(character->level(), 2);
    EXPECT_EQ(character->getItemQty(*exp), 0);

    listener->take();
    character->updateInventoryItems({});
    EXPECT_EQ(listener->take(), "");
    // Quantities are set here, not added. Ore at 0 remains among items(), so it still counts as
    // once owned, but getItemsByType() leaves it out.
    character->updateInventoryItems({{ore, 0}, {MaterialBook::lookup(2), 4}});
    EXPECT_EQ(listener->take(), "INVENTORY_CHANGE ");
    EXPECT_EQ(character->inventory->items().size(), 2);
    EXPECT_EQ(character->inventory->getItemsByType(ItemRef::ITEM_TYPE_MATERIAL).size(), 1);
}

TEST_F(CharacterTest, KnowsWhoIsThere) {
    const Message friendEntry = Message().put(wire::CHARACTER_ID, 12).put(wire::CHARACTER_LEVEL, 3);
    const Message self = Message().put(wire::CHARACTER_ID, 7).put(wire::CHARACTER_LEVEL, 3);
    listen(CharacterEvent::FRIEND_CHANGE, CharacterEvent::GUILD_MEMBER_CHANGE);
    // The same friend twice makes one entry, so only the first add is told.
    character->friends.add(make<UserData>(friendEntry));
    character->friends.add(make<UserData>(friendEntry));
    EXPECT_EQ(listener->take(), "FRIEND_CHANGE ");
    character->setGuildData(
        make<CharacterGuildData>(Message().put(wire::GUILD_ID, 2).put(wire::GUILD_MEMBERS, {friendEntry, self})));
    EXPECT_EQ(character->data->guildInfo.id, 2);

    EXPECT_FALSE(character->getContact(12)->online());
    // Player 12 is both a friend and a guild member, so one change is told to both.
    character->setPlayerOnline(12, true);
    EXPECT_EQ(listener->take(), "FRIEND_CHANGE GUILD_MEMBER_CHANGE ");
    EXPECT_TRUE(character->getContact(12)->online());
    // The character's own guild entry counts as online once it is the current player, without
    // being marked.
    LoggedInPlayer::setCurrent(character.get());
    EXPECT_TRUE(character->getContact(7)->online());
    // Nobody knows 13, so neither marking nor removing it may send an event.
    character->setPlayerOnline(13, true);
    character->friends.remove(13);
    EXPECT_EQ(listener->take(), "");
    character->friends.remove(12);
    EXPECT_EQ(listener->take(), "FRIEND_CHANGE ");
}

TEST_F(CharacterTest, ChoosesFishingGear) {
    read<RarityBook>("<rarity link='common'/><rarity link='rare'/>");
    read<BaitBook>("<bait id='1' rarity='rare'/><bait id='2' rarity='common'/><bait id='3' rarity='rare'/>");
    EXPECT_FALSE(FishingGear(*character).bait);
    character->addItems({{BaitBook::lookup(1), 1}, {BaitBook::lookup(2), 1}, {BaitBook::lookup(3), 1}});
    // With nothing chosen, the common bait comes before the rare ones, though 1 has the lower id.
    EXPECT_EQ(FishingGear(*character).bait->id, 2);
    // The choice is saved under the character's id, 7. It holds only while that bait is in stock;
    // when the last one is gone, the common bait is back.
    saveState().setFishingBait(7, 3);
    EXPECT_EQ(FishingGear(*character).bait->id, 3);
    character->removeItems({{BaitBook::lookup(3), 1}});
    EXPECT_EQ(FishingGear(*character).bait->id, 2);
}

}  // namespace
