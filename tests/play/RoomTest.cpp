// The rooms that players share: how one comes there, walks about, and meets the others.

#include <gtest/gtest.h>

#include "extensions/ServerExtension.h"
#include "hub/Project.h"
#include "hub/Scenes.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Room.h"
#include "model/assets/Asset.h"
#include "model/character/Character.h"
#include "model/instance/InstanceBook.h"
#include "runtime/platform/Log.h"
#include "server/GameConstants.h"
#include "server/InstanceAction.h"
#include "server/InstanceConstants.h"
#include "tests/play/WorldClient.h"
#include "tools/player/Player.h"
#include "ui/dialog/DialogManager.h"
#include "ui/instance/EnterInstance.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstanceMovement.h"
#include "ui/instance/InstanceObject.h"
#include "ui/instance/InstancePlayer.h"
#include "ui/story/DialogPopup.h"
#include "ui/tutorial/Tutorial.h"

using namespace ServerConstants;

namespace {

// The game and the world it talks to run in one process, so a test can look at both: room() and
// me() show what the player sees, world what the server holds. gtest builds a new fixture for each
// test, so each starts its own world. The Player is a local of the test and therefore gone before
// the world it was given.
struct RoomPlay : testing::Test {
    void SetUp() override { world.start(); }

    static Instance* room() { return Main::PROJECT() ? Main::PROJECT()->scenes()->instance() : nullptr; }
    static int roomType() { return room() ? room()->instanceRef->type : 0; }
    // Here the figure in the room, not the character that the raid tests call me(). It needs a
    // room with a figure in focus, so arrive() or enterTown() comes first.
    static GridObject& me() { return *room()->focus(); }

    // Both conditions count, as the new room may be there while the transition still covers it.
    // Gives false after 30 seconds.
    static bool arrive(Player& player, int type) {
        return player.until([&] { return roomType() == type && !player.sees("TransitionScreen"); }, 30);
    }
    // Goes through the door that leads to a room of the table.
    static void go(const char* id) {
        // Only starts the walk, so the caller has to wait with arrive(). If no door has this text
        // as its value, nobody moves and arrive() runs out of time.
        for (InstanceObject* door : room()->getObjectsByRefType(InstanceObjectRef::OBJECT_TYPE_INSTANCE))
            if (door->objectRef->value == id)
                room()->movement->moveToObject(*door);
    }
    // A tile, seen from where the player stands.
    static GridTile* beside(int across, int down) {
        // Across grows to the right and down towards the bottom: beside(3, 0) is three tiles to
        // the right, beside(0, -1) the one above. The same call means another tile once he has
        // moved.
        return room()->getTileByPosition(me().tile()->xPos + across, me().tile()->yPos + down);
    }
    // Where a tile is on the screen.
    static Point pointOf(const GridTile& tile) { return room()->container().localToGlobal(tile.getPosition()); }

    // With this user ID the choice of a server leads straight into the town, past the login
    // windows that a new player goes through.
    const Player::Options veteran{.parameters = {{"userID", "veteran"}}};
    LocalWorld world;
};

TEST_F(RoomPlay, ANewPlayerComesFromNothingIntoTheTown) {
    Player player(world);
    player.press("ServerSelectWindow/ServerSelectTile");
    player.press("CharacterLoginEmailWindow/createBtn");
    player.type("CharacterCreateWindow/emailTxt", "wick@lampwick.org");
    player.type("CharacterCreateWindow/passwordTxt", "Moth");
    player.type("CharacterCreateWindow/passwordAgainTxt", "Moth");
    player.press("CharacterCreateWindow/createBtn");
    ASSERT_TRUE(arrive(player, InstanceRef::INSTANCE_TYPE_TOWN));
    player.type("CharacterCustomizeWindow/characterNameTxt", "Wick");
    player.press("CharacterCustomizeWindow/genderFemaleBtn");
    player.press("CharacterCustomizeWindow/saveBtn");
    player.press("DialogWindow/yesBtn");
    ASSERT_TRUE(player.gone("CharacterCustomizeWindow"));
    EXPECT_TRUE(player.see("DialogPopup"));
    const Ref<CharacterData> seen = room()->getPlayer(LoggedInPlayer::current()->id())->characterData();
    EXPECT_EQ(seen->name, "Wick");
    EXPECT_EQ(seen->gender, "F");
    EXPECT_FALSE(player.sees("GameBackground"));
}

TEST_F(RoomPlay, NobodyCoversWhoeverArrives) {
    Player player(world, {.parameters = veteran.parameters, .residents = true});
    player.press("ServerSelectWindow/ServerSelectTile");
    ASSERT_TRUE(arrive(player, InstanceRef::INSTANCE_TYPE_TOWN));
    int others = 0;
    // Whoever is walking may pass close by.
    for (const Ref<GridObject>& object : room()->objects())
        if (const auto* other = dynamic_cast<InstancePlayer*>(object.get());
            other && other != &me() && !other->moving()) {
            ++others;
            // Two tiles or fewer in both directions is too near: three across and none down will
            // do, two and two will not.
            EXPECT_TRUE(std::abs(other->tile()->xPos - me().tile()->xPos) > 2 ||
                        std::abs(other->tile()->yPos - me().tile()->yPos) > 2)
                << other->characterData()->name;
        }
    EXPECT_GT(others, 0);
}

TEST_F(RoomPlay, APlayerWalksWhereHePoints) {
    Player player(world, veteran);
    player.enterTown();
    auto stands = [&](const GridTile& tile) {
        return player.until([&] { return !me().moving() && me().tile() == &tile; });
    };
    GridTile* right = beside(3, 0);
    player.press(pointOf(*right));
    EXPECT_TRUE(player.sees("ClickIndicator"));
    EXPECT_TRUE(stands(*right));
    EXPECT_TRUE(player.until([&] { return !player.sees("ClickIndicator"); }, 1));

    // A pointer that stays down leads on.
    GridTile *above = beside(0, -1), *left = beside(-2, 0);
    // The button goes down on one tile and the pointer moves to another before it is released; he
    // must end on the second. The release comes over the tile where he then stands, so it points
    // nowhere new.
    player.application().pointer().press(pointOf(*above));
    player.step(0.1);
    player.application().pointer().move(pointOf(*left));
    EXPECT_TRUE(stands(*left));
    player.application().pointer().release(pointOf(*left));

    GridTile* below = beside(1, 1);
    // A letter and an arrow, one tile each: down, then right, which together make beside(1, 1).
    player.hold(SDLK_s, 0.1);
    player.hold(SDLK_RIGHT, 0.1);
    EXPECT_TRUE(stands(*below));
}

TEST_F(RoomPlay, AThingIsUsedOnceAndOnlyWhileTheRoomIsSeen) {
    Player player(world, veteran);
    player.enterTown();
    InstanceObject& board = *room()->getObjectsByRefType(InstanceObjectRef::OBJECT_TYPE_LEADERBOARD).front();
    GridTile *start = me().tile(), *near = room()->getNearestWalkableTile(*board.tile());

    // Pressed in passing.
    me().setTile(near);
    // He stands beside the board but has a path back to the start, so the board is in reach at
    // once while he is under way.
    me().setPath(room()->generatePath(me(), start));
    room()->movement->moveToObject(board);
    player.press("LeaderboardWindow/closeBtn");
    ASSERT_TRUE(player.gone("LeaderboardWindow"));
    EXPECT_FALSE(player.see("LeaderboardWindow", 10));
    EXPECT_EQ(me().tile(), start) << "he has walked on";

    // Pressed twice.
    InstanceObject& guard = *room()->getObjectsByRefType(InstanceObjectRef::OBJECT_TYPE_DIALOG).front();
    me().setTile(room()->getNearestWalkableTile(*guard.tile()));
    room()->movement->moveToObject(guard);
    room()->movement->moveToObject(guard);
    EXPECT_EQ(player.count("DialogPopup"), 1);
    // Has to go, or the count below would find this popup.
    DialogManager::find<DialogPopup>()->remove();

    // Reached under the guide's spotlight.
    Tutorial::show("Look", {.object = &player.get("MenuInterfaceCharacterTile")});
    // The spotlight is on a tile of the menu, so the guard must not answer, though he stands right
    // beside him.
    room()->movement->moveToObject(guard);
    player.step(1);
    EXPECT_EQ(player.count("DialogPopup"), 0);
    Tutorial::clear();

    // From the start he has to walk to the board, which the ASSERT makes sure of; otherwise the
    // battle would interrupt nothing. Once the room is hidden, both the walk and the window are
    // dropped.
    me().setTile(start);
    room()->movement->moveToObject(board);
    ASSERT_TRUE(me().moving());
    Main::PROJECT()->scenes()->enter({Scenes::BATTLE, make<GameSprite>()});
    EXPECT_FALSE(player.see("LeaderboardWindow", 15));
    EXPECT_FALSE(me().moving());
}

TEST_F(RoomPlay, DoorsLeadToTheOtherRoomsAndBack) {
    Player player(world, veteran);
    player.enterTown();
    // Weak, so that the test does not keep the room alive itself: it turns empty once the last Ref
    // elsewhere has gone.
    const Weak<Instance> town = room();
    go("2");
    ASSERT_TRUE(arrive(player, InstanceRef::INSTANCE_TYPE_GUILD));
    EXPECT_FALSE(town) << "a room that was left is gone";
    EXPECT_TRUE(room()->getObjectByLink("candles1")) << "as the guild has furnished it";
    EXPECT_FALSE(room()->getObjectByLink("siege"));
    go("1");
    ASSERT_TRUE(arrive(player, InstanceRef::INSTANCE_TYPE_TOWN));
    // Set in the town, it takes effect in the next room, where he walks to the shop without a
    // press.
    Main::PROJECT()->scenes()->setAutoTravelType(InstanceObjectRef::OBJECT_TYPE_FISHING_SHOP);
    go("3");
    ASSERT_TRUE(arrive(player, InstanceRef::INSTANCE_TYPE_FISHING));
    const InstanceObject& shop = *room()->getObjectsByRefType(InstanceObjectRef::OBJECT_TYPE_FISHING_SHOP).front();
    EXPECT_TRUE(player.until([&] { return std::abs(me().tile()->xPos - shop.tile()->xPos) <= 3 && !me().moving(); }));
}

TEST_F(RoomPlay, ARoomFillsAWindowThatGrewWhileItLoaded) {
    Player player(world, veteran);
    player.press("ServerSelectWindow/ServerSelectTile");
    // Waits only until the scenes know of a room. With arrive() the transition would be over and
    // the window would grow too late.
    ASSERT_TRUE(player.until([] {
        return Main::PROJECT() && Main::PROJECT()->scenes() && Main::PROJECT()->scenes()->latest(Scenes::INSTANCE);
    }));
    player.application().setWindowSize(1200, 480);
    ASSERT_TRUE(arrive(player, InstanceRef::INSTANCE_TYPE_TOWN));
    EXPECT_EQ(room()->panel().width(), 1200);
}

TEST_F(RoomPlay, PlayersSeeEachOther) {
    Player player(world, veteran);
    player.enterTown();

    // A second client that speaks to the world in bare messages; what it does is then looked for
    // in the player's room.
    const Ref<WorldClient> other = make<WorldClient>(world);
    ASSERT_TRUE(other->enter());
    const int id = other->ask(4, 1, R"({use3: "rill"})").get(CHARACTER_ID);
    // The name has tags in it, which must be shown as typed and not as bold text.
    other->ask(1, 1, R"({cha2: "<b>Rill</b>", cha12: true, cha20: 3, cha21: 1, cha22: 1})");
    ASSERT_TRUE(player.until([&] { return room()->getPlayer(id); }));
    InstancePlayer& rill = *room()->getPlayer(id);
    const auto reads = [&](const std::string& name) {
        return player.until([&] { return player.text("InstancePlayer/nameTxt") == name; });
    };
    EXPECT_TRUE(reads("<b>Rill</b>"));
    player.command("invite Mira <b>Rill</b>");
    // After the invitation and this message of Rill's own, the guild's tag stands before the name;
    // the expulsion takes it away again.
    other->ask(9, 9, "{gui0: 1}");
    EXPECT_TRUE(reads("[LAMP] <b>Rill</b>"));
    player.command("expel Mira <b>Rill</b>");
    EXPECT_TRUE(reads("<b>Rill</b>"));

    const int goal = beside(4, 1)->id;
    other->send("{act0: 2, ins2: " + std::to_string(goal) + ", ins3: 2.0}", ServerExtensions::INSTANCE_EXTENSION,
                other->room);
    EXPECT_TRUE(player.until([&] { return rill.tile()->id == goal && !rill.moving(); }));
    EXPECT_EQ(rill.speedMult(), 2);

    // Now the other way round. What was heard before is dropped, so that no earlier step can pass
    // for this one.
    other->heard.clear();
    GridTile* next = beside(-2, 0);
    player.press(pointOf(*next));
    EXPECT_TRUE(player.until(
        [&] { return other->heardInRoom(int(InstanceAction::PLAYER_MOVEMENT)).get(INSTANCE_TILE_ID) == next->id; }));
    other->ask(4, 4);
    EXPECT_TRUE(player.until([&] { return !room()->getPlayer(id); })) << "he has left";
}

TEST_F(RoomPlay, OthersAreSeenFishing) {
    Player player(world, veteran);
    player.press("ServerSelectWindow/ServerSelectTile");
    ASSERT_TRUE(arrive(player, InstanceRef::INSTANCE_TYPE_TOWN));
    doEnterInstance(InstanceBook::lookup(3));
    ASSERT_TRUE(arrive(player, InstanceRef::INSTANCE_TYPE_FISHING));

    const Ref<WorldClient> other = make<WorldClient>(world);
    ASSERT_TRUE(other->enter());
    const int id = other->ask(4, 1, R"({use3: "rill"})").get(CHARACTER_ID);
    other->next(0, 2);
    world.game().find(id)->give({{1, world::BAIT}});
    other->ask(0, 2, "{ins0: 3}");
    ASSERT_TRUE(player.until([&] { return room()->getPlayer(id); }));
    InstancePlayer& rill = *room()->getPlayer(id);
    const int spot = beside(2, 0)->id;
    // The text goes right behind act0 and may bring further fields: "8, fis3: 30" becomes {act0:
    // 8, fis3: 30}. The two seconds give the message time to arrive and show its effect.
    auto does = [&](const std::string& action) {
        other->send("{act0: " + action + "}", ServerExtensions::INSTANCE_EXTENSION, other->room);
        player.step(2);
    };
    does("6, ins2: " + std::to_string(spot) + ", ins5: false, fis0: 21, fis1: 3, fis2: 1");
    EXPECT_EQ(rill.tile()->id, spot);
    does("7");
    EXPECT_FALSE(player.sees("InstanceFishingBobber"));
    does("8, fis3: 30");
    EXPECT_EQ(player.get("InstanceFishingBobber").x(), 300);
    does("9");
    does("10, fis6: 1");
    EXPECT_FALSE(player.sees("InstanceFishingBobber"));
    EXPECT_FALSE(rill.fishingData());
}

TEST_F(RoomPlay, NothingThatTheServerGetsWrongEndsTheGame) {
    Player player(world, veteran);
    player.enterTown();
    const Weak<Instance> town = room();
    for (const char* entry : {"{ins0: 99}", "{}", "{err0: 53}"}) {
        // A room number 99, an empty message and an error: each has to end in a dialog that can be
        // closed.
        world.game().tellAll(GAME_DALC, GameCommand::ENTER_INSTANCE, messageFromText(entry).value());
        player.press("DialogWindow/closeBtn");
    }

    const Ref<world::Room> theirs = world.game().players().back()->room;
    const std::string own = std::to_string(me().tile()->id), id = std::to_string(LoggedInPlayer::current()->id());
    // Fourteen action numbers with five messages each, whether they fit together or not.
    for (int action = -1; action <= 12; ++action)
        for (const std::string& message :
             {std::string("{}"), std::string("{ins1: [{}, {cha1: 500}]}"), "{cha1: " + id + ", ins2: -7}",
              // Somebody who stands nowhere in things that do not exist, then the same on a tile.
              std::string("{cha1: 501, cha4: 3, ins2: 99999, cha17: [9999, -1, 0], moun0: {moun1: 4}}"),
              "{cha1: 502, cha4: 3, ins2: " + own + ", cha12: \"?\", cha20: -4, cha21: 400}"})
            theirs->tell(action, messageFromText(message).value());
    // Lets the game work through all of these before 502, one of the strangers named above, is
    // moved at a negative speed.
    player.step(1);
    theirs->tell(int(InstanceAction::PLAYER_MOVEMENT), messageFromText("{cha1: 502, ins2: 700, ins3: -1.0}").value());
    player.step(1);
    EXPECT_EQ(room(), town.get());
    EXPECT_TRUE(Main::PROJECT()->character());
}

TEST_F(RoomPlay, AnInterruptedSceneStillComesUnlessThePlayerLeaves) {
    Player player(world, veteran);
    player.press("ServerSelectWindow/ServerSelectTile");
    ASSERT_TRUE(arrive(player, InstanceRef::INSTANCE_TYPE_TOWN));
    doEnterInstance(InstanceBook::lookup(3));
    ASSERT_TRUE(player.see("TransitionScreen"));
    // Cuts the transition short. The room has to be there at once, without any more waiting.
    DialogManager::clearDialogs({});
    EXPECT_EQ(roomType(), InstanceRef::INSTANCE_TYPE_FISHING);

    doEnterInstance(InstanceBook::lookup(1));
    ASSERT_TRUE(player.see("TransitionScreen"));
    // This time the connection ends during the transition: the town must not come after all, and
    // the background is back.
    ServerExtension::disconnect();
    EXPECT_TRUE(player.see("DialogWindow"));
    EXPECT_FALSE(player.sees("Instance"));
    EXPECT_TRUE(player.sees("GameBackground"));
}

TEST_F(RoomPlay, ABattleHidesTheRoomAndADungeonEndsIt) {
    Player player(world, veteran);
    player.press("ServerSelectWindow/ServerSelectTile");
    ASSERT_TRUE(arrive(player, InstanceRef::INSTANCE_TYPE_TOWN));
    Scenes& scenes = *Main::PROJECT()->scenes();
    // A Ref here and not a Weak, so that the town can still be asked about its stage and objects
    // after the scenes have let it go.
    const Ref<Instance> town = room();
    const Ref<GameSprite> battle = make<GameSprite>(), dungeon = make<GameSprite>();
    auto change = [&] { player.until([&] { return !player.sees("TransitionScreen"); }); };

    scenes.enter({Scenes::BATTLE, battle});
    change();
    EXPECT_TRUE(battle->stage());
    EXPECT_FALSE(town->stage());
    const GridTile* before = me().tile();
    player.hold(SDLK_w, 0.5);
    EXPECT_EQ(me().tile(), before) << "nobody walks unseen";
    world.game().players().back()->room->tell(int(InstanceAction::PLAYER_ENTER),
                                              messageFromText("{cha1: 500, cha4: 1, ins2: 700}").value());
    EXPECT_TRUE(player.until([&] { return town->getPlayer(500); })) << "but the room lives on";
    scenes.leave(*battle);
    change();
    EXPECT_TRUE(town->stage());
    EXPECT_FALSE(battle->stage());

    scenes.enter({Scenes::DUNGEON, dungeon});
    change();
    // Unlike the battle, the dungeon takes the room away altogether. The town has no objects left
    // although the Ref still holds it, so they do not wait for its destruction.
    EXPECT_FALSE(room());
    EXPECT_TRUE(town->objects().empty());
    // A room entered now comes in below the dungeon and is put on the stage when the dungeon
    // leaves.
    doEnterInstance(InstanceBook::lookup(1));
    player.until([] { return room(); });
    change();
    EXPECT_TRUE(dungeon->stage());
    EXPECT_FALSE(room()->stage());
    scenes.leave(*dungeon);
    change();
    EXPECT_TRUE(room()->stage());
}

// What scenes are told, and which track begins, however the scenes come and go.
TEST_F(RoomPlay, TheTopmostSceneIsHeardAndKnowsItIsOnTop) {
    Player player(world, veteran);
    player.press("ServerSelectWindow/ServerSelectTile");
    ASSERT_TRUE(arrive(player, InstanceRef::INSTANCE_TYPE_TOWN));
    Scenes& scenes = *Main::PROJECT()->scenes();
    const Ref<GameSprite> dungeon = make<GameSprite>(), battle = make<GameSprite>();
    std::string log;
    // Makes a callback that adds its words to the log. The pointer is copied, since the parameter
    // is gone by the time the callback runs.
    const auto note = [&](const char* what) { return [&, what] { log += what; }; };
    // Waits for the transition to end, then takes the log and leaves it empty, so that each
    // expectation sees what came since the last one.
    const auto heard = [&] {
        player.until([&] { return !player.sees("TransitionScreen"); });
        return std::exchange(log, {});
    };
    setLogSink([&](const std::string& line) {
        // The name starts after the seven characters of "music: ". In "music: dungeon from 0 s"
        // the position is 14, so substr(7, 7) gives dungeon, entered as begin; a start at any
        // other second is entered as resume.
        if (const std::size_t from = line.find(" from "); line.starts_with("music: ") && from != line.npos)
            log += (line.ends_with(" from 0 s") ? "begin " : "resume ") + line.substr(7, from - 7) + ", ";
        else if (line == "music: none")
            log += "silence, ";
    });

    scenes.enter({.place = Scenes::DUNGEON,
                  .screen = dungeon,
                  .music = MusicBook::lookup(MusicRef::LINK_DUNGEON),
                  .onCovered = [&] { scenes.pauseMusic(); },
                  .onTop = note("dungeon on top, ")});
    EXPECT_EQ(heard(), "begin dungeon, dungeon on top, ");
    doEnterInstance(InstanceBook::lookup(1));
    ASSERT_TRUE(player.until([] { return room(); }));
    EXPECT_EQ(heard(), "") << "a room has come below the dungeon";

    scenes.enter({.place = Scenes::BATTLE, .screen = battle, .onTop = note("battle on top, ")});
    DialogManager::clearDialogs({});
    EXPECT_EQ(heard(), "silence, battle on top, ") << "also when the transition is cut short";
    scenes.leave(*battle, note("left, "), note("settled, "));
    DialogManager::clearDialogs({});
    // The order matters: the music, the first callback, the word to the scene below that it is on
    // top, the second callback.
    EXPECT_EQ(heard(), "resume dungeon, left, dungeon on top, settled, ");
    scenes.leave(*dungeon);
    EXPECT_EQ(heard(), "begin town, ");
    // The sink writes into log, a local that is destroyed before player, so nothing logged while
    // the game shuts down may reach it.
    setLogSink({});
}

}  // namespace
