// Steps shared by the tests of the zone map and of dungeons.
#pragma once

#include <gtest/gtest.h>

#include "extensions/DungeonExtension.h"
#include "hub/DungeonScenes.h"
#include "localworld/game/Player.h"
#include "model/assets/Asset.h"
#include "model/character/Character.h"
#include "model/utility/SaveState.h"
#include "tools/player/Player.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dungeon/Dungeon.h"
#include "ui/zone/ZoneNode.h"

// Waits until the run is on the screen and nothing covers it.
inline Dungeon& awaitRun(Player& player) {
    const auto free = [] {
        return currentDungeon() && currentDungeon()->stage() && !currentDungeon()->extension->busy() &&
               !DialogManager::hasPopup();
    };
    if (!player.until(free))
        throw std::runtime_error("the run does not go on");
    return *currentDungeon();
}

inline ZoneNode& mapNode(Player& player, int id) {
    player.get("ZoneWindow/ZoneNode");
    return player.which<ZoneNode>([id](const ZoneNode& node) { return node.row->id == id; });
}

inline void pressNode(Player& player, int id) {
    player.until([] { return DialogManager::getLastDialog() && DialogManager::getLastDialog()->enabled(); });
    player.press(mapNode(player, id).asset());
}

inline void answer(Player& player, const std::string& button) {
    DisplayObject& dialog = player.get("DialogWindow");
    const Weak<DisplayObject> asked(&dialog);
    player.press("DialogWindow/" + button);
    player.until([&] { return !asked || !asked->stage(); });
}

// After an offered familiar, the results wait for the player too.
inline constexpr const char *CAPTURE = "BattleCaptureWindow/closeBtn", *RESULTS = "BattleResultsWindow/closeBtn";

// Answers only what the auto-pilot leaves to the player, until the run is over.
inline void letAutoPilotPlay(Player& player) {
    saveState().setDeclineMerchants(true);
    saveState().setDeclineTreasures(true);
    saveState().setAutoPilotDeathDisable(false);
    me().setAutoPilot(true);
    while (currentDungeon() && !mine<DungeonScenes>().ending()) {
        ASSERT_TRUE(player.until(
            [&] {
                return mine<DungeonScenes>().ending() || player.sees("DialogWindow") || player.sees(CAPTURE) ||
                       player.sees(RESULTS);
            },
            300));
        for (const char* button : {CAPTURE, RESULTS})
            if (player.sees(button))
                player.press(button);
        // A window that slides away cannot be pressed again.
        player.gone(RESULTS, 1);
        if (player.sees("DialogWindow"))
            answer(player, player.sees("DialogWindow/yesBtn") ? "yesBtn" : "closeBtn");
    }
}
