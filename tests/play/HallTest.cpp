// Editing the guild's hall.
#include "localworld/rooms/TownRoom.h"
#include "model/guild/GuildData.h"
#include "model/guild/GuildHallData.h"
#include "server/ErrorCode.h"
#include "server/GuildConstants.h"
#include "server/InstanceAction.h"
#include "tests/play/Town.h"
#include "tests/play/WorldClient.h"
#include "ui/guild/GuildOpeners.h"
#include "ui/instance/RoomMode.h"
#include "ui/notification/GameNotification.h"

using namespace ServerConstants;
using namespace town;

namespace {

struct HallPlay : testing::Test {
    void edit() {
        ASSERT_TRUE(travel(player, InstanceRef::INSTANCE_TYPE_GUILD));
        setRoomMode(RoomMode::HALL_EDIT);
        player.step(0.2);
    }
    std::vector<int> saved() { return player.world().game().guilds.at(1).values.get(GUILD_HALL_COSMETICS); }
    void told(std::vector<int> cosmetics, const world::Player& by) {
        world::Guild& guild = player.world().game().guilds.at(1);
        guild.values.put(GUILD_HALL_COSMETICS, std::move(cosmetics));
        world::TownRoom::updateHall(player.world().game(), guild, by);
        player.step(0.1);
    }
    const world::Player& mira() { return *player.world().game().find("Mira"); }

    TownPlayer player;
};

TEST_F(HallPlay, QuickStepsAreSavedOnceForEverybodyInTheHall) {
    world::GameServer& server = player.world().game();
    server.accounts().addPlatform(0, "tansy", *server.find("Tansy"));
    const Ref<WorldClient> other = make<WorldClient>(player.world());
    ASSERT_TRUE(other->enter());
    other->ask(4, 1, R"({use3: "tansy"})");
    player.step(0.1);
    other->ask(0, 2, "{ins0: 2}");
    edit();
    EXPECT_FALSE(DialogManager::hasDialogUI());

    player.wheel("InstanceGuildHallEditBar", -2);
    const Point next = player.centreOf("cosmeticRightBtn"), previous = player.centreOf("cosmeticLeftBtn");
    for (const Point arrow : {next, previous, next}) {
        player.press(arrow);
        player.step(0.2);
    }
    EXPECT_EQ(room().data()->cosmetics(), (std::vector{0, 0, 1, 0, 0}));
    EXPECT_FALSE(player.get("exitBtn").mouseEnabled());
    EXPECT_FALSE(player.get("cosmeticRightBtn").mouseEnabled()) << "the third hearth needs a higher level";
    player.step(1);
    const auto isUpdate = [](const Message& heard) {
        return !heard.has(DALC_ID) && heard.get(ACTION_TYPE) == int(InstanceAction::DATA_UPDATE);
    };
    EXPECT_EQ(std::ranges::count_if(other->heard, isUpdate), 1);
    EXPECT_EQ(other->heardInRoom(int(InstanceAction::DATA_UPDATE)).get(GUILD_HALL_COSMETICS), saved());
    EXPECT_EQ(saved(), room().data()->cosmetics());
    player.press("exitBtn");
    EXPECT_TRUE(DialogManager::hasDialogUI());
}

TEST_F(HallPlay, TwoOfficersWhoDecorateAtOnceSeeTheSameHall) {
    edit();
    player.press("cosmeticRightBtn");
    told({0, 0, 1, 0, 0}, mira());
    player.step(1);
    EXPECT_EQ(saved(), (std::vector{1, 0, 1, 0, 0}));
    EXPECT_EQ(room().data()->cosmetics(), saved());
    told({0, 0, 2, 0, 0}, player.character());
    EXPECT_EQ(room().data()->cosmetics(), saved()) << "what the server has made of both choices";
}

TEST_F(HallPlay, ARefusedChoiceGivesWayToThatOfAnotherOfficer) {
    edit();
    player.refuse(GuildCommand::UPDATE_HALL_COSMETICS, ErrorCode::INVALID_GUILD_PERMISSIONS);
    player.press("cosmeticRightBtn");
    player.step(1);
    ASSERT_EQ(room().data()->cosmetics()[0], 1);
    player.command("clear");
    player.wheel("InstanceGuildHallEditBar", -2);
    player.press("cosmeticRightBtn");
    told({0, 1, 0, 0, 0}, mira());
    player.step(1);
    EXPECT_EQ(saved(), (std::vector{0, 1, 1, 0, 0})) << "his, and what was not sent yet";
    EXPECT_EQ(room().data()->cosmetics(), saved());
}

TEST_F(HallPlay, ALateAnswerDoesNotBringAnEarlierChoiceBack) {
    edit();
    const Point next = player.centreOf("cosmeticRightBtn"), previous = player.centreOf("cosmeticLeftBtn");
    player.command("delay room 900");
    player.press(next);
    player.step(0.6);
    ASSERT_EQ(saved()[0], 1);
    player.press(previous);
    EXPECT_FALSE(player.until([] { return room().data()->cosmetics()[0] == 1; }, 3));
    EXPECT_EQ(saved()[0], 0);
}

TEST_F(HallPlay, WhoIsExpelledWhileEditingLandsInAWorkingTown) {
    edit();
    player.press("cosmeticRightBtn");
    showGuildInventoryWindow(make<GuildData>());
    player.command("expel Mira me");
    ASSERT_TRUE(arrives(player, InstanceRef::INSTANCE_TYPE_TOWN));
    EXPECT_EQ(saved()[0], 0);
    EXPECT_FALSE(player.sees("InstanceGuildHallInterface"));
    EXPECT_TRUE(DialogManager::hasDialogUI());
    EXPECT_TRUE(player.reads("You are no longer in a guild."));
    EXPECT_FALSE(player.sees("GuildInventoryWindow"));
    player.press("GuildlessWindow/closeBtn");
    ASSERT_TRUE(player.gone("GuildlessWindow"));
    use(InstanceObjectRef::OBJECT_TYPE_DAILY_QUESTS);
    EXPECT_TRUE(player.see("DailyQuestsWindow", 30));
}

TEST_F(HallPlay, TheModeEndsWithThePermissionAndCanBeLeftWithoutTheGuildsData) {
    player.refuse(GuildCommand::LOAD_DATA, ErrorCode::NOT_IN_A_GUILD);
    edit();
    player.press("DialogWindow/closeBtn");
    player.press("exitBtn");
    EXPECT_EQ(roomMode(), RoomMode::NONE);

    player.command("clear");
    setRoomMode(RoomMode::HALL_EDIT);
    player.step(0.2);
    EXPECT_TRUE(player.get("inventoryBtn").mouseEnabled()) << "asked for again";
    player.push(GuildCommand::UPDATE_PERMISSIONS, Message().put(GUILD_PERMISSIONS, {true}));
    EXPECT_EQ(roomMode(), RoomMode::NONE);
}

TEST_F(HallPlay, AChangeIsSavedWhenAnotherRoomCutsTheModeShort) {
    edit();
    player.press("cosmeticRightBtn");
    ASSERT_TRUE(travel(player, InstanceRef::INSTANCE_TYPE_FISHING));
    EXPECT_EQ(saved()[0], 1);
    EXPECT_TRUE(notifications().visible());
}

}  // namespace
