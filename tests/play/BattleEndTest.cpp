// The end of a fight while one of its messages is lost, refused or late: the player always gets on.

#include <fmt/format.h>
#include <gtest/gtest.h>

#include "extensions/ServerExtension.h"
#include "hub/BattleScene.h"
#include "localworld/game/Fight.h"
#include "localworld/game/GameServer.h"
#include "model/character/Character.h"
#include "model/utility/SaveState.h"
#include "server/BattleConstants.h"
#include "server/ErrorCode.h"
#include "tools/player/Player.h"
#include "ui/battle/Battle.h"
#include "ui/battle/BattleCaptureWindow.h"
#include "ui/dialog/DialogManager.h"

namespace {

// Begins a fight that the first blows win. Two familiars can be captured then, of which the second resists persuasion.
void startFight(TownPlayer& player, bool wild) {
    world::GameServer& server = player.world().game();
    std::vector<world::Fighter> enemies = world::Fighter::encounter(server, "boars", 0.01);
    if (wild)
        enemies = {world::Fighter::ofWildFamiliar(server, 3, 0.01), world::Fighter::ofWildFamiliar(server, 4, 0.01)};
    // Has to follow the replacement above, since it marks the last of whichever list goes into the
    // fight.
    enemies.back().stubborn = true;
    make<world::Fight>(server, world::Fight::TEST, Message(), world::Fighter::party(server, player.character(), {}),
                       enemies)
        ->start();
    // A failed ASSERT leaves only this helper, not the test that called it, and it can stand here
    // only because the helper returns void.
    ASSERT_TRUE(player.until([] { return currentBattle() && currentBattle()->awaitsPlayer(); }, 20));
}

// Lets familiars go, leaves a fight in which nothing happens, and agrees to whatever else is asked. Returns whether
// that leads to the town, perhaps through a new login.
bool getsOn(Player& player) {
    for (int second = 0; second < 150; ++second) {
        player.step(1);
        if (!ServerExtension::connected()) {
            player.press("DialogWindow/closeBtn");
            player.enterTown();
        }
        // Both conditions are needed, because a window may still wait for an answer after the
        // fight has closed.
        if (!currentBattle() && !DialogManager::hasPopup())
            return true;
        // Asked anew each second, since a key may have brought another window to the front.
        const GameScreen* front = Main::getScreenFocus();
        const bool leaves = front == currentBattle() || dynamic_cast<const BattleCaptureWindow*>(front);
        player.key(leaves ? SDLK_ESCAPE : SDLK_SPACE);
    }
    return false;
}

constexpr const char *AUTO = "MenuInterfaceAutoPilotTile", *EXIT = "Battle/exitBtn", *YES = "DialogWindow/yesBtn",
                     *BRIBE = "BattleCaptureWindow/guaranteeBtn", *PERSUADE = "BattleCaptureWindow/chanceBtn",
                     *DECLINE = "BattleCaptureWindow/closeBtn";

TEST(BattleEnd, NoMessageThatGoesWrongKeepsThePlayerInAFight) {
    // What the player presses before and while a message goes wrong. The queue always tells what comes of a request.
    const struct {
        // Pressed while everything still works; the fault is set only after the last of these.
        std::vector<const char*> before;
        // Null if the message comes without another press, as in the last case, where the final
        // yes already belongs to the earlier presses.
        const char* press;
        BattleCommand message;
        // Cases that leave this out fight two familiars that can be captured.
        bool wild = true;
    } CASES[] = {
        {{}, AUTO, BattleCommand::AUTO, false},
        {{}, AUTO, BattleCommand::QUEUE, false},
        {{EXIT}, YES, BattleCommand::QUIT, false},
        {{EXIT}, YES, BattleCommand::QUEUE, false},
        {{}, AUTO, BattleCommand::QUEUE},
        {{AUTO, BRIBE}, YES, BattleCommand::CAPTURE_ACCEPT},
        {{AUTO, BRIBE}, YES, BattleCommand::QUEUE},
        {{AUTO, DECLINE}, YES, BattleCommand::CAPTURE_DECLINE},
        {{AUTO, DECLINE}, YES, BattleCommand::QUEUE},
        {{AUTO, DECLINE, YES, PERSUADE}, YES, BattleCommand::RESULTS},
        {{AUTO, DECLINE, YES, PERSUADE, YES}, nullptr, BattleCommand::QUEUE},
    };
    TownPlayer player({.drawsSteps = false});
    const std::pair<const char*, std::function<void(BattleCommand)>> FAULTS[] = {
        {"lost", [&](BattleCommand message) { player.drop(message); }},
        {"refused", [&](BattleCommand message) { player.refuse(message, ErrorCode::BATTLES_DISABLED); }},
        {"0.2 s late", [&](BattleCommand message) { player.delay(message, 200); }},
        {"1.2 s late", [&](BattleCommand message) { player.delay(message, 1200); }},
        {"5 s late", [&](BattleCommand message) { player.delay(message, 5000); }},
    };
    // Two speeds, five faults and eleven cases make 110 fights for a single player, so each round
    // has to leave that player ready for the next.
    for (const int speed : {0, 2})
        for (const auto& [fault, fail] : FAULTS)
            for (const auto& [before, press, message, wild] : CASES) {
                SCOPED_TRACE(
                    fmt::format("command {} {} after {} presses, speed {}", int(message), fault, before.size(), speed));
                saveState().setBattleSpeed(me().id(), speed);
                // An earlier round may have left the auto-pilot on, and the cases press its tile
                // themselves.
                me().setAutoPilot(false);
                startFight(player, wild);
                for (const char* earlier : before)
                    player.press(earlier);
                // Set after the earlier presses, so that their messages pass, and before the press
                // whose message is to go wrong.
                fail(message);
                if (press)
                    player.press(press);
                // The fault has 3 s to take effect before the command. The longest delay, 5 s, is
                // not over by then.
                player.step(3);
                player.command("clear");
                // A player who is still stuck would spoil the following rounds, so the test stops
                // here.
                ASSERT_TRUE(getsOn(player));
            }
}

// Drops the reply to the bribe and pushes it by hand after 0.2, 1.2 or 5 s. The queue is not held
// up meanwhile and can tell the outcome first, so the reply meets a client that may already have
// moved on to the second familiar.
TEST(BattleEnd, TheNextFamiliarIsOfferedAlsoWhenAReplyComesAfterItsOutcome) {
    TownPlayer player({.drawsSteps = false});
    for (const int speed : {0, 2})
        for (const double late : {0.2, 1.2, 5.0}) {
            saveState().setBattleSpeed(me().id(), speed);
            me().setAutoPilot(false);
            startFight(player, true);
            player.press(AUTO);
            player.press(BRIBE);
            // Has to stand before YES, which sends the request whose reply is to be lost.
            player.drop(BattleCommand::CAPTURE_ACCEPT);
            player.press(YES);
            player.step(late);
            // Comes before the push, so that the drop is no longer in force when the reply is sent
            // again.
            player.command("clear");
            player.push(BattleCommand::CAPTURE_ACCEPT);
            // Only an EXPECT, so that getsOn still brings the fight to its end and the remaining
            // delays are tried as well.
            EXPECT_TRUE(player.see("BattleCaptureWindow/entity2", 5)) << late << " s late, speed " << speed;
            ASSERT_TRUE(getsOn(player));
        }
}

}  // namespace
