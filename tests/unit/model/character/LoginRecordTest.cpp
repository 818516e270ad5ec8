// The character must understand all that the world says of it, and get by with less.
#include <gtest/gtest.h>

#include "localworld/Tables.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/People.h"
#include "model/book/Books.h"
#include "model/character/Character.h"
#include "model/character/CharacterGuildData.h"
#include "model/character/Counter.h"
#include "model/character/Inventory.h"
#include "model/enchant/Enchants.h"
#include "model/equipment/Equipment.h"
#include "model/item/ItemBook.h"
#include "model/language/Language.h"
#include "model/mount/Mounts.h"
#include "model/rune/Runes.h"
#include "model/team/Teams.h"
#include "model/xml/XMLBook.h"
#include "model/xml/XMLDocument.h"
#include "model/zone/ZoneBook.h"
#include "runtime/platform/Log.h"
#include "server/CharacterConstants.h"
#include "tests/unit/model/xml/Delivery.h"

namespace {

// Each test runs against full books built from the tables, with the log captured in a string. The
// books, the language, the current player and the log sink are global, so the destructor puts all
// of them back for whatever test comes next.
struct LoginRecordTest : testing::Test {
    LoginRecordTest() {
        setLogSink([this](const std::string& line) { log += line + "\n"; });
        XMLBook::fromMessage(delivery(tables.documents(), tables.language("en")));
        Books::init();
        // Emptied last, so that nothing logged while the books load reaches a test that compares
        // the log as a whole.
        log.clear();
    }
    ~LoginRecordTest() override {
        LoggedInPlayer::setCurrent(nullptr);
        Books::clear();
        Language::init(XMLReader());
        // The sink captured this fixture, so it has to go before log does; a later line would
        // otherwise be appended to a destroyed string.
        setLogSink(nullptr);
    }

    const Tables tables;
    Faults faults;
    // Members are constructed in the order of their declaration, so tables and faults must stay
    // above the server that takes them.
    world::GameServer server{tables, faults};
    std::string log;
};

TEST_F(LoginRecordTest, IsUnderstoodWhole) {
    world::Player& player = server.addPlayer();
    world::introduce(server, player);
    world::season(server, player);
    player.put(ServerConstants::CHARACTER_NAME, "Wren");
    const Ref<Character> character = Character::fromMessage(server.loginRecord(player));
    LoggedInPlayer::setCurrent(character.get());
    // The whole log is compared, not searched: a single warning about any field of the full record
    // makes this fail.
    EXPECT_EQ(log, "characterID == " + std::to_string(player.id()) + "\n");

    EXPECT_EQ(character->name(), "Wren");
    EXPECT_EQ(character->level(), 30);
    // The level is also worked out from the experience, so the two fields of the record have to
    // agree.
    EXPECT_EQ(Character::getExpLevel(double(character->exp())), 30);
    // Goes through the stacks as the server holds them and asks the character for the same id and
    // type, so a stack that is lost or miscounted is named in the failure.
    for (const Message& stack : player.get(ServerConstants::CHARACTER_INVENTORY)) {
        const world::Item item(stack);
        EXPECT_EQ(character->getItemQty(*ItemBook::lookup(item.id, item.type)), item.quantity) << item.type << item.id;
    }
    EXPECT_EQ(character->getItemQty(*ItemBook::lookup(world::GOLD, world::CURRENCY)), 50'000);
    for (const auto& piece : character->equipment->equipmentSlots())
        EXPECT_TRUE(piece);
    for (const auto& rune : character->runes()->runeSlots())
        EXPECT_TRUE(rune);
    EXPECT_EQ(character->enchants->getEnchantsEquipped().size(), 2);
    EXPECT_EQ(character->mounts->getMountEquipped()->getStats(character->tier()), CharacterStats(26, 16, 10));
    // The bound lies 37 above the character's own power, and 26 of that is the power of the mount
    // checked in the line above.
    EXPECT_GT(character->getTotalStats().power, character->stats().power + 3 + 26 + 2 * 4);

    EXPECT_EQ(character->tier(), 2);
    // Completing this node of zone 2 lifts the tier from 2 to 3, while the zone the character is
    // in stays 1.
    character->addCompletion(*ZoneBook::lookup(2)->getCompleteNode()->getFirstDifficultyRef());
    EXPECT_EQ(character->data->tier(), 3) << "what others see of the mount grows at once";
    EXPECT_EQ(character->getZoneRef()->id, 1);
    EXPECT_FALSE(character->getForceCharacterCustomize());
    EXPECT_TRUE(character->energy->seconds() > 0);
    EXPECT_GT(character->nbpMilliseconds(), 0);

    // Mira and Odo are in the guild, too.
    EXPECT_EQ(character->guildData()->members().size(), 7);
    EXPECT_EQ(character->data->parsedName(), "<font color='#CBC4D0'>[LAMP]</font> Wren");
    EXPECT_TRUE(character->getContact(server.find("Mira")->id())->online());
    EXPECT_EQ(character->requests.all()[0]->name, "Juniper");
    const XMLDocument rules("<raid slots='3' allowFamiliars='false'/>");
    // With familiars shut out by the rules, the six that remain can only be friends and
    // guildmates.
    EXPECT_EQ(character->getTeammates(TeamRules(rules.root())).size(), 6);

    // However many copies there are, no more of them than fit.
    const XMLDocument familiars("<raid slots='3' allowFriends='false' allowGuildmates='false'/>");
    const auto mates = character->getTeammates(TeamRules(familiars.root()));
    // The first mate is already in the list once, so with three slots its extra copies can add two
    // entries at most. A list that grew with the quantity would run to two billion.
    character->addItems({{ItemBook::lookup(mates.front().id, ItemRef::ITEM_TYPE_FAMILIAR), 2'000'000'000}});
    EXPECT_LT(character->getTeammates(TeamRules(familiars.root())).size(), mates.size() + 3);
    character->clear();
}

TEST_F(LoginRecordTest, MayLackEverything) {
    // An empty message must still give a usable character: each gap is filled with a default, such
    // as level 1 and zone 1, and noted in the log.
    const Ref<Character> character = Character::fromMessage({});
    EXPECT_NE(log.find("WARNING: The record of the character has no cha16\n"), log.npos);
    EXPECT_EQ(character->level(), 1);
    EXPECT_EQ(character->getTotalStats().total(), 9);
    EXPECT_EQ(character->getZoneRef()->id, 1);
    EXPECT_FALSE(character->getUpgradeEquipment());
    // With nothing owned there is nothing to upgrade to; one piece of equipment in the bag is
    // enough to be suggested for the empty character.
    character->addItems({{ItemBook::lookup(1, world::EQUIPMENT), 1}});
    EXPECT_EQ(character->getUpgradeEquipment()->id, 1);

    // What does not exist is left out, and what is left counts.
    const Message unknown = world::toMessage({999, world::MATERIAL}), known = world::toMessage({1, world::MATERIAL, 4});
    log.clear();
    Message record;
    // Each list mixes in something that cannot be resolved: item 999, equipment 999, and friends
    // that are empty messages. Reading has to go on past them, so one inventory item survives and
    // no friend does.
    record.put(ServerConstants::CHARACTER_INVENTORY, {unknown, known})
        .put(ServerConstants::CHARACTER_EQUIPMENT, {999, 0, 1})
        .put(ServerConstants::CHARACTER_FRIENDS, {Message(), Message()});
    const Ref<Character> other = Character::fromMessage(record);
    EXPECT_NE(log.find("WARNING: The server names item 999 of type 2, which does not exist\n"), log.npos);
    EXPECT_NE(log.find("WARNING: The server names 'equipment' 999, which does not exist\n"), log.npos);
    EXPECT_EQ(other->inventory->items().size(), 1);
    EXPECT_FALSE(other->hasFriends());
    character->clear();
    other->clear();
}

}  // namespace
