// Battles as a player meets them, against the local world's fights and against records that no sound server would send.
#include "ui/battle/Battle.h"

#include <gtest/gtest.h>

#include <regex>

#include "dalcs/BattleDALC.h"
#include "extensions/ServerExtension.h"
#include "hub/BattleScene.h"
#include "localworld/Tables.h"
#include "localworld/game/Fight.h"
#include "localworld/game/GameServer.h"
#include "model/battle/BattleTriggerRef.h"
#include "model/character/Character.h"
#include "model/familiar/FamiliarBook.h"
#include "model/utility/SaveState.h"
#include "model/variable/VariableBook.h"
#include "model/xml/XMLDocument.h"
#include "server/BattleAction.h"
#include "server/BattleConstants.h"
#include "server/CharacterConstants.h"
#include "server/ErrorCode.h"
#include "server/GameConstants.h"
#include "tests/play/WorldClient.h"
#include "tools/player/Player.h"
#include "ui/battle/BattleChoices.h"
#include "ui/battle/BattleEntityOverlay.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/tutorial/Tutorial.h"

using namespace ServerConstants;

namespace {

bool myTurn(Player& player, double seconds = 20) {
    return player.until([] { return currentBattle() && currentBattle()->awaitsPlayer(); }, seconds);
}

// Starts a battle of the console at the highest speed, and waits for the player's turn.
Battle& spar(Player& player, const std::string& words) {
    saveState().setBattleSpeed(me().id(), 2);
    player.command("battle me " + words);
    if (!myTurn(player))
        throw std::runtime_error("the player's turn does not come");
    return *currentBattle();
}

void pushQueue(Player& player, const Messages& records) {
    player.push(BattleCommand::QUEUE, Message().put(BATTLE_QUEUE, records));
}

Message record(BattleAction action) {
    return Message().put(ACTION_TYPE, int(action));
}

bool backInTown(Player& player) {
    return player.gone("Battle") && player.see("Instance") && !currentBattle();
}

std::string indicesOf(const BattleEntities& entities) {
    std::string text;
    for (const Ref<BattleEntity>& entity : entities)
        text += std::to_string(entity->index);
    return text;
}

TEST(BattlePlay, ADefenderStandsOnTheLeftPicksATargetAndReturnsToTheTown) {
    TownPlayer player;
    for (const int step : {Tutorial::BATTLE_ABILITY_ADVANCED, Tutorial::BATTLE_TARGET_SELECT})
        ::mine<TutorialState>().setState(step, false);
    world::GameServer& server = player.world().game();
    std::vector<world::Fighter> rivals = world::Fighter::party(server, *server.find("Ysolt"), {});
    rivals.push_back(world::Fighter::ofFamiliar(server, 1, *server.find("Ysolt")));
    for (world::Fighter& rival : rivals)
        rival.power = 1;
    std::vector<world::Fighter> mine = world::Fighter::party(server, player.character(), {});
    mine[0].meter = world::Fighter::FULL_METER;
    mine[0].abilities = server.rules().abilities("sword");
    mine[0].triggers.clear();
    // As the challenged one, the player defends.
    make<world::Fight>(server, world::Fight::DUEL, Message(), rivals, mine)->start();
    ASSERT_TRUE(myTurn(player));
    BattleField& field = *currentBattle()->field;
    EXPECT_EQ(field.getEntity(2)->place, (Point{-200, 75}));
    EXPECT_EQ(field.getEntity(1)->spot(), (Point{265, 107}));
    EXPECT_FALSE(player.sees("Instance"));
    EXPECT_FALSE(player.sees("CurrencyTile"));

    player.press("Spotlight/ability2");
    ASSERT_TRUE(player.see("BattleEntitySelectWindow/entity1"));
    EXPECT_TRUE(player.see("TutorialPopup")) << "the guide goes on from the ability to its target";
    player.press(Point{400, 300});
    player.key(SDLK_3);
    EXPECT_TRUE(player.sees("BattleEntitySelectWindow"));
    player.key(SDLK_2);
    BattleEntity& picked = *field.getEntity(1);
    EXPECT_TRUE(player.until([&] { return picked.healthCurrent() < picked.healthTotal; }));
    EXPECT_EQ(field.getEntity(0)->healthCurrent(), field.getEntity(0)->healthTotal);
    EXPECT_TRUE(player.sees("BattleText")) << "the number comes with the blow";
    EXPECT_GT(field.getEntity(2)->x(), 0) << "the attacker has gone to its target";

    player.press("speedTile");
    EXPECT_GE(field.getSpeed(), 3);
    EXPECT_EQ(saveState().getBattleSpeed(me().id()), 1);
    EXPECT_GT(player.centreOf("MenuInterfaceAutoPilotTile").x, 700);
    player.key(SDLK_SPACE);
    ASSERT_TRUE(player.see("VictoryWindow", 60));
    EXPECT_TRUE(backInTown(player)) << "the auto-pilot closes the victory screen";
    EXPECT_TRUE(player.sees("CurrencyTile"));
}

TEST(BattlePlay, TheTurnBarPlaysForAnIdleDuellistWhoThenQuits) {
    TownPlayer player;
    const Ref<WorldClient> other = make<WorldClient>(player.world());
    ASSERT_TRUE(other->enter());
    world::GameServer& server = player.world().game();
    other->ask(4, 1, R"({use3: "rival"})");
    world::Player& rival = *server.players().back();
    ASSERT_TRUE(rival.session);
    std::vector<world::Fighter> theirs = world::Fighter::party(server, rival, {});
    theirs[0].health = theirs[0].healthTotal = 1'000'000;
    make<world::Fight>(server, world::Fight::DUEL, Message(), theirs,
                       world::Fighter::party(server, player.character(), {}))
        ->start();
    ASSERT_TRUE(myTurn(player));
    EXPECT_TRUE(player.sees("TimeBar"));
    Battle& battle = *currentBattle();
    player.step(VariableBook::pvpDuelTurnSeconds() - 1);
    EXPECT_TRUE(battle.awaitsPlayer());
    ASSERT_TRUE(player.until([&] { return !battle.getMyTurn() && !battle.getLocked(); }));
    EXPECT_FALSE(player.sees("TimeBar"));

    player.press("Battle/exitBtn");
    player.press("DialogWindow/yesBtn");
    ASSERT_TRUE(player.reads("Defeat"));
    player.press("DialogWindow/closeBtn");
    EXPECT_TRUE(backInTown(player));
    EXPECT_FALSE(rival.fight) << "the other one is not left waiting";
}

TEST(BattlePlay, ADuelWithoutATurnTimeHasNoTimer) {
    TownPlayer player;
    const std::string variables = Tables().documents()["VariableBook.xml"];
    const auto duellist = [](int index, int controller) {
        return Message()
            .put(BATTLE_ENTITY_INDEX, index)
            .put(BATTLE_ENTITY_HEALTH_CURRENT, 5)
            .put(BATTLE_ENTITY_ATTACKER, index == 0)
            .put(BATTLE_ENTITY_CONTROLLER, controller);
    };
    const Message duel = Message()
                             .put(BATTLE_TYPE, int(world::Fight::DUEL))
                             .put(BATTLE_ENTITIES, {duellist(0, me().id()), duellist(1, 99999)})
                             .put(BATTLE_QUEUE, {record(BattleAction::TURN_START).put(BATTLE_ENTITY_INDEX, 0)});
    for (const char* seconds : {"0", "-5"}) {
        VariableBook::init(XMLDocument(std::regex_replace(variables, std::regex("(<pvpDuelTurnSeconds>)\\d+"),
                                                          "$01" + std::string(seconds)))
                               .root());
        player.push(GameCommand::ENTER_BATTLE, duel);
        ASSERT_TRUE(myTurn(player));
        player.step(5);
        EXPECT_FALSE(player.sees("TimeBar"));
        EXPECT_TRUE(currentBattle()->awaitsPlayer() && !player.sees("DialogWindow")) << "no turn is taken away";
    }
}

TEST(BattlePlay, AResidentTakesAChallengeAndADuellistWhoLeavesLoses) {
    TownPlayer player;
    world::GameServer& server = player.world().game();
    showPlayer(server.find("Ysolt")->id());
    player.press("duelBtn");
    if (player.see("DialogWindow/yesBtn", 1))
        player.press("DialogWindow/yesBtn");
    ASSERT_TRUE(myTurn(player, 30));
    EXPECT_EQ(currentBattle()->type, Battle::TYPE_PVP_DUEL);

    const Ref<WorldClient> other = make<WorldClient>(player.world());
    ASSERT_TRUE(other->enter());
    other->ask(4, 1, R"({use3: "rival"})");
    world::Player& rival = *server.players().back();
    const Weak<Battle> first = currentBattle();
    make<world::Fight>(server, world::Fight::DUEL, Message(), world::Fighter::party(server, rival, {}),
                       world::Fighter::party(server, player.character(), {}))
        ->start();
    ASSERT_TRUE(player.until([&] { return !first; }) && myTurn(player));
    rival.session->disconnect();
    EXPECT_TRUE(player.see("VictoryWindow"));
}

TEST(BattlePlay, TheScriptedFightLeadsThroughCapturesToTheStatWindow) {
    TownPlayer player;
    player.world().game().find("Mira")->put(CHARACTER_SHOW_MOUNT, true);
    Battle& battle = spar(player, "script");
    const int level = me().level(), gold = me().gold();
    const int fawns = me().getItemQty(*FamiliarBook::lookup(3)), soots = me().getItemQty(*FamiliarBook::lookup(4));
    EXPECT_EQ(indicesOf(battle.field->entities()), "01243");

    const Point front = battle.field->getEntity(0)->place, home = battle.field->getEntity(0)->home;
    player.refuse(BattleCommand::ORDER, ErrorCode::BATTLES_DISABLED);
    player.press("formationTile");
    player.drag("entity0/hitbox", "entity1/hitbox");
    player.press("DialogWindow/closeBtn");
    EXPECT_TRUE(player.until([&] { return battle.field->getEntity(0)->spot() == home; })) << "a refused one goes back";
    player.command("clear");
    player.press("formationTile");
    player.drag("entity0/hitbox", "entity1/hitbox");
    ASSERT_TRUE(myTurn(player));
    EXPECT_EQ(indicesOf(battle.field->entities()), "10243");
    EXPECT_EQ(battle.field->getEntity(1)->spot(), front) << "it stands where the formation says";
    EXPECT_GT(battle.field->getEntity(2)->y(), battle.field->getEntity(0)->y()) << "of two riders, one steps forward";
    EXPECT_EQ(battle.field->getEntity(1)->overlay->ancestor<Battle>(), &battle);

    player.press("enrageTile");
    EXPECT_TRUE(player.reads("Enrage"));
    EXPECT_FALSE(player.sees("enrageTile"));
    player.key(SDLK_SPACE);

    ASSERT_TRUE(player.see("BattleCaptureWindow/entity5", 60));
    EXPECT_EQ(player.text("CountBar"), "Wave 2");
    player.step(1);
    player.press("chanceBtn");
    player.press("DialogWindow/yesBtn");
    ASSERT_TRUE(player.see("BattleCaptureWindow/entity6"));
    player.step(1);
    player.press("guaranteeBtn");
    player.press("DialogWindow/yesBtn");

    ASSERT_TRUE(player.see("BattleResultsWindow/statsBtn"));
    EXPECT_EQ(me().getItemQty(*FamiliarBook::lookup(3)), fawns);
    EXPECT_EQ(me().getItemQty(*FamiliarBook::lookup(4)), soots + 1);
    EXPECT_EQ(me().level(), level + 1);
    EXPECT_GE(me().gold(), gold - 100 - 1500 + 385) << "bonuses may add to the prize";
    EXPECT_EQ(me().gold(), player.character().get(CHARACTER_GOLD));
    player.step(1);
    player.press("statsBtn");
    EXPECT_TRUE(player.see("CharacterStatWindow"));
}

TEST(BattlePlay, WhoStandsInTheFormationStaysThereWhenOthersLeaveAndJoin) {
    TownPlayer player;
    player.world().game().find("Mira")->put(CHARACTER_SHOW_MOUNT, true);
    const BattleField& field = *spar(player, "script").field;
    const BattleEntity& rider = *field.getEntity(2);
    pushQueue(player,
              {record(BattleAction::ENTITIES_REMOVE).put(BATTLE_ENTITIES.as<std::vector<int>>(), {1}),
               record(BattleAction::ENTITIES_ADD).put(BATTLE_ENTITIES, {Message().put(BATTLE_ENTITY_INDEX, 9)})});
    ASSERT_TRUE(player.until([&] { return field.getEntity(9) && !field.getEntity(1); }));
    EXPECT_EQ(rider.home, rider.spot());
}

TEST(BattlePlay, TheAutoPilotWaitsForThePlayersStatsAndTheGuide) {
    TownPlayer player(
        {.prepare = [](world::Player& veteran) { veteran.put(CHARACTER_EQUIPMENT, std::vector<int>(8)); }});
    for (const int step : {Tutorial::LEVEL_UP, Tutorial::ITEM_EQUIP_ICON})
        mine<TutorialState>().setState(step, false);
    saveState().setBattleSpeed(me().id(), 2);
    me().setAutoPilot(true);
    world::GameServer& server = player.world().game();
    const auto levels = [](const world::Player& winner, const world::Fight::Outcome&) {
        const std::int64_t next = world::Player::experienceOf(winner.get(CHARACTER_LEVEL) + 1);
        return world::Items{{world::EXPERIENCE, world::CURRENCY, 3 * int(next - winner.get(CHARACTER_EXP))},
                            {1, world::EQUIPMENT}};
    };
    make<world::Fight>(server, world::Fight::TEST, Message(), world::Fighter::party(server, player.character(), {}),
                       world::Fighter::encounter(server, "boars", 1), world::Fight::Options{.prize = levels})
        ->start();
    ASSERT_TRUE(player.see("Spotlight/statsBtn", 60));
    player.step(2);
    player.press("Spotlight/statsBtn");
    player.step(5);
    player.press("CharacterStatWindow/closeBtn");
    player.step(5);
    ASSERT_TRUE(player.sees("VictoryWindow"));
    player.press("Spotlight/ItemIcon");
    player.press("VictoryWindow/statsBtn");
    player.press("CharacterStatWindow/closeBtn");
    EXPECT_TRUE(backInTown(player));
}

TEST(BattlePlay, TheChoiceOfATargetStillCoversTheControlsAfterAResize) {
    TownPlayer player;
    spar(player, "zone frogs 2 3");
    player.press("formationTile");
    ASSERT_TRUE(player.see("BattleEntitySelectWindow"));
    player.application().setWindowSize(800, 800);
    player.step(0.1);
    EXPECT_GT(player.centreOf("BattleEntitySelectWindow/cancelBtn").y, 700);
    player.press(player.centreOf("formationTile"));
    EXPECT_EQ(player.count("BattleEntitySelectWindow"), 1);
}

TEST(BattlePlay, PotionsAreForTheGauntletAndForThoseWhoNeedThem) {
    TownPlayer player;
    spar(player, "pvp");
    player.press("potionTile");
    EXPECT_FALSE(player.sees("BattleEntitySelectWindow"));
    player.press("DialogWindow/closeBtn");

    world::GameServer& server = player.world().game();
    std::vector<world::Fighter> team = world::Fighter::party(server, player.character(), {});
    team.push_back(world::Fighter::ofFamiliar(server, 1, player.character()));
    team[1].controller = team[0].controller;
    team[1].health = 0;
    make<world::Fight>(server, world::Fight::GAUNTLET, Message(), team, world::Fighter::encounter(server, "boars", 9))
        ->start();
    ASSERT_TRUE(player.until([] { return currentBattle()->type == Battle::TYPE_GAUNTLET_EVENT; }) && myTurn(player));
    const BattleEntity& fallen = *currentBattle()->field->getEntity(1);
    EXPECT_FALSE(fallen.overlay->visible());
    player.press("potionTile");
    player.press("BattleEntitySelectWindow/entity1/hitbox");
    player.press("ItemSelectWindow/ItemSelectTile[1]");
    if (player.see("DialogWindow/yesBtn", 1))
        player.press("DialogWindow/yesBtn");
    EXPECT_TRUE(player.until([&] { return !fallen.isDead() && fallen.overlay->visible(); }));
    EXPECT_EQ(fallen.consumables, 2);
    EXPECT_TRUE(myTurn(player) && player.until([] { return !DialogManager::hasPopup(); }));
}

TEST(BattlePlay, TargetsFollowTheirRule) {
    TownPlayer player;
    const BattleField& field = *spar(player, "test prickles 3 0.1").field;
    field.getEntity(3)->setHealthCurrent(0);
    const struct {
        AbilityTarget::Type type;
        const char* targets;
        bool dead = false, alive = true;
    } cases[] = {{AbilityTarget::TYPE_ALL, "01245"},
                 {AbilityTarget::TYPE_SELF, "1"},
                 {AbilityTarget::TYPE_SELF_FRONT, "0"},
                 {AbilityTarget::TYPE_SELF_BACK, "2"},
                 {AbilityTarget::TYPE_SELF_TEAM_OTHERS, "02"},
                 {AbilityTarget::TYPE_ENEMY_FRONT, "4"},
                 {AbilityTarget::TYPE_ENEMY_TEAM_OTHERS, "45"},
                 {AbilityTarget::TYPE_ENEMY_TEAM, "3", true, false},
                 {AbilityTarget::TYPE_ALL, "", true, true},
                 {AbilityTarget::TYPE_SELECT, ""}};
    for (const auto& [type, targets, dead, alive] : cases)
        EXPECT_EQ(indicesOf(getTargets(field.entities(), *field.getEntity(1), type, dead, alive)), targets) << type;
}

TEST(BattlePlay, GoesOnAfterRecordsThatMakeNoSense) {
    TownPlayer player;
    Battle& battle = spar(player, "test boars 2 0.5");
    std::string records =
        "{act0: 0}, {act0: 99}, {act0: 6, bat7: 0, bat22: 9999}, {act0: 14, bat2: [3, 3, 77]}, "
        "{act0: 5, bat7: 0, bat41: 0, bat21: 2, bat23: 9999}, {act0: 13, bat7: 0, ite0: 9999, ite1: 4}, "
        // An unknown enemy with totals of 0, an unknown familiar, a player without a record, a twin.
        "{act0: 19, bat2: [{bat7: 10, bat6: 2, bat5: 999, bat11: 5, bat27: [9999]}, "
        "{bat7: 11, bat6: 3, bat5: 999, bat11: 5}, {bat7: 12, bat6: 1, bat11: 5}, {bat7: 0}, {}]}, "
        "{act0: 6, bat7: 10, bat22: 0}, {act0: 8, bat7: 10}, {act0: 4, bat7: 10, bat30: 2147483647}, "
        "{act0: 2, bat7: 11, bat13: -2147483648, bat53: -2147483648, bat16: -2147483648}, "
        "{act0: 1, bat4: -5}, {act0: 15, bat7: 12, bat33: true}, {act0: 18, bat2: [12, 12, 77]}";
    for (int action = 1; action <= 22; action++)
        if (action != 10)
            records += ", {act0: " + std::to_string(action) + ", bat7: 77}";
    for (int count = 0; count < 5000; count++)
        records += ", {act0: 3, bat7: 1, bat30: " + std::to_string(count % 100) + "}";
    ASSERT_EQ(player.command("push 10 1 {bat3: [" + records + "]}"), "");
    ASSERT_TRUE(player.until([&] { return battle.field->getEntity(1)->meter() == 99; }, 5)) << "nothing has hung";
    EXPECT_TRUE(myTurn(player, 1));
    EXPECT_EQ(indicesOf(battle.field->entities()), "01231011");

    player.push(GameCommand::ENTER_BATTLE, Message().put(BATTLE_TYPE, int(world::Fight::DUEL)));
    EXPECT_TRUE(player.see("DialogWindow"));
    EXPECT_EQ(currentBattle(), &battle);
}

TEST(BattlePlay, BearsRefusedAndLostAnswersAndMissingArt) {
    TownPlayer player;
    player.command("drop content/assets/npc");
    Battle& battle = spar(player, "zone urns 3 2");
    EXPECT_TRUE(player.see("entity3/unknown"));
    player.refuse(BattleCommand::AUTO, ErrorCode::BATTLES_DISABLED);
    player.key(SDLK_SPACE);
    player.press("DialogWindow/closeBtn");
    player.key(SDLK_SPACE);
    EXPECT_TRUE(player.gone("DialogWindow") && myTurn(player, 1));
    me().setAutoPilot(false);

    player.refuse(BattleCommand::QUIT, ErrorCode::BATTLES_DISABLED);
    player.refuse(BattleCommand::RESULTS, ErrorCode::BATTLES_DISABLED);
    player.press("Battle/exitBtn");
    player.press("DialogWindow/yesBtn");
    player.step(2);
    EXPECT_EQ(player.count("DialogWindow"), 1) << "only the player's own request is reported";
    player.press("DialogWindow/closeBtn");
    ASSERT_TRUE(player.gone("DialogWindow") && myTurn(player, 1));

    player.command("clear");
    player.drop(BattleCommand::QUEUE);
    player.press("ability1");
    if (player.sees("BattleEntitySelectWindow"))
        player.key(SDLK_1);
    player.step(1);
    player.command("clear");
    EXPECT_TRUE(player.sees("Battle/LoadingOverlay") && battle.getLocked());
    EXPECT_TRUE(player.gone("Battle/LoadingOverlay", 61)) << "the watchdog asks the server to play on";

    player.refuse(BattleCommand::RESULTS, ErrorCode::BATTLES_DISABLED);
    pushQueue(player, {record(BattleAction::COMPLETE)});
    EXPECT_TRUE(player.until([] { return !ServerExtension::connected(); }, 30))
        << "only a new login tells what is true";
}

TEST(BattlePlay, QuestionsEndWithTheFightAndMissingResultsAreAskedForTwice) {
    struct Asks : Object {
        int count = 0;
    };
    TownPlayer player;
    spar(player, "gauntlet boars 2 3");
    currentBattle()->field->getEntity(0)->setHealthCurrent(1);
    player.press("potionTile");
    if (player.see("BattleEntitySelectWindow/entity0/hitbox", 1))
        player.press("BattleEntitySelectWindow/entity0/hitbox");
    player.press("ItemSelectWindow/ItemSelectTile");
    ASSERT_TRUE(player.see("DialogWindow/yesBtn"));
    const auto asks = make<Asks>();
    BattleDALC::family().on(Event::CHANGE, asks.get(), [&] { asks->count += BattleDALC::waiting(); });
    // The world does not think that the fight is over, so its answers hold no results.
    pushQueue(player, {record(BattleAction::COMPLETE)});
    player.step(5);
    EXPECT_FALSE(DialogManager::hasPopup());
    EXPECT_EQ(asks->count, 2);
    EXPECT_TRUE(player.see("DialogWindow", 60)) << "the watchdog ends the connection";
}

TEST(BattlePlay, TheNextBattleTakesNothingAwayThatTheLastOneHasBrought) {
    TownPlayer player;
    spar(player, "zone boars 2 3");
    player.press("Battle/exitBtn");
    ASSERT_TRUE(player.see("DialogWindow"));
    const int gold = me().gold(), owned = me().getItemQty(*FamiliarBook::lookup(3));
    pushQueue(player, {record(BattleAction::DELAY).put(BATTLE_DELAY, 9000),
                       record(BattleAction::CAPTURE_COMPLETE)
                           .put(BATTLE_ENTITY_INDEX, 2)
                           .put(BATTLE_ENTITY_CAPTURE_SUCCESS, true)
                           .add(toMessage(world::Item(3, world::FAMILIAR))),
                       record(BattleAction::VICTORY).put(BATTLE_ENTITY_ID, me().id()).put(CHARACTER_GOLD, gold + 7)});
    spar(player, "zone boars 2 3");
    EXPECT_EQ(me().gold(), gold + 7);
    EXPECT_EQ(me().getItemQty(*FamiliarBook::lookup(3)), owned + 1);
}

TEST(BattlePlay, SpaceDoesNotStartALockedAutoPilot) {
    TownPlayer player({.newcomer = true});
    spar(player, "zone boars 1 3");
    player.key(SDLK_SPACE);
    EXPECT_FALSE(me().autoPilot());
    EXPECT_TRUE(player.see("DialogWindow"));
}

TEST(BattlePlay, ADisconnectEndsAFlightAndADrag) {
    for (const bool dragging : {false, true}) {
        TownPlayer player;
        const Weak<Battle> battle = &spar(player, "zone frogs 2 3");
        if (dragging) {
            player.press("formationTile");
            player.get("entity0/hitbox").dispatchEvent(MouseEvent(MouseEvent::DOWN, player.centreOf("entity0/hitbox")));
            player.hover(player.centreOf("entity1/hitbox"));
            ASSERT_FALSE(battle->field->getEntity(0)->overlay->visible());
        } else {
            player.press("speedTile");
            player.key(SDLK_SPACE);
            ASSERT_TRUE(player.see("BattleProjectile", 60));
        }
        player.command("hangup");
        EXPECT_TRUE(player.see("DialogWindow"));
        player.press(Point{20, 20});
        player.step(4);
        EXPECT_FALSE(battle);
    }
}

TEST(BattlePlay, AReplayEndsOnceAndChangesNothing) {
    TownPlayer player;
    saveState().setAnimations(false);
    saveState().setBattleText(false);
    const int gold = me().gold();
    player.command("battle me replay");
    const BattleField& field = *currentBattle()->field;
    const Point front = field.getEntity(0)->place;
    pushQueue(player, {record(BattleAction::ORDER).put(BATTLE_ENTITIES.as<std::vector<int>>(), {1, 0})});
    EXPECT_TRUE(player.until([&] { return field.getEntity(1)->place == front; }, 60)) << "nobody drags in a replay";
    pushQueue(player, {record(BattleAction::VICTORY).put(BATTLE_ENTITY_ID, me().id()).put(CHARACTER_GOLD, 5),
                       record(BattleAction::DEFEAT)});
    const auto moves = [&] { return player.sees("BattleText") || player.sees("BattleProjectile"); };
    player.until([&] { return moves() || player.sees("DialogWindow"); }, 60);
    EXPECT_FALSE(moves());
    player.step(12);
    EXPECT_EQ(DialogManager::dialogCount(), 1);
    player.press("DialogWindow/closeBtn");
    EXPECT_TRUE(backInTown(player));
    EXPECT_EQ(me().gold(), gold);
}

TEST(BattlePlay, TheGuideLeadsANewPlayerAndFightsLeaveNothingBehind) {
    TownPlayer player({.prepare = [](world::Player& character) {
        std::vector<bool> steps(Tutorial::STEP_COUNT, true);
        steps[Tutorial::BATTLE_ABILITY_BASIC] = false;
        character.put(CHARACTER_TUTORIAL, steps);
    }});
    spar(player, "zone rival 1 0.01");
    ASSERT_TRUE(player.see("Spotlight/ability1"));
    player.step(1);
    player.press("ability1");
    ASSERT_TRUE(player.see("VictoryWindow/closeBtn"));
    player.key(SDLK_ESCAPE);
    player.step(4);
    ASSERT_TRUE(player.sees("VictoryWindow")) << "it cannot be closed before the count begins";
    player.press("VictoryWindow/closeBtn");
    ASSERT_TRUE(backInTown(player));

    me().setAutoPilot(true);
    player.command("battle me zone frogs 2 0.5");
    const Weak<DisplayObject> held[] = {currentBattle(), currentBattle()->field->getEntity(0),
                                        &player.get("BattleText"), &player.get("VictoryResults")};
    ASSERT_TRUE(backInTown(player));
    player.step(3);
    for (const Weak<DisplayObject>& object : held)
        EXPECT_FALSE(object) << &object - held;
}

}  // namespace
