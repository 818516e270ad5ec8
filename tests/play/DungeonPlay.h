// What the tests of the zone map and of dungeons do again and again.
#pragma once

#include <gtest/gtest.h>

#include "extensions/DungeonExtension.h"
#include "hub/DungeonScenes.h"
#include "localworld/game/Player.h"
#include "model/character/Character.h"
#include "tools/player/Player.h"
#include "ui/assets/Asset.h"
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
