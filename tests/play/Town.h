// Short ways about the shared rooms, for the tests of what happens there.
#pragma once

#include <gtest/gtest.h>

#include "hub/Project.h"
#include "hub/Scenes.h"
#include "localworld/game/GameServer.h"
#include "model/character/Character.h"
#include "model/instance/InstanceBook.h"
#include "tools/player/Player.h"
#include "ui/dialog/DialogManager.h"
#include "ui/instance/EnterInstance.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstanceMovement.h"
#include "ui/instance/InstanceObject.h"

namespace town {

inline Instance& room() {
    return *scenes()->instance();
}

inline bool arrives(Player& player, int roomType) {
    return player.until(
        [&] {
            return scenes() && scenes()->instance() && room().instanceRef->type == roomType &&
                   !player.sees("TransitionScreen");
        },
        30);
}

inline bool travel(Player& player, int roomType) {
    doEnterInstance(InstanceBook::getFirstInstanceByType(roomType));
    return arrives(player, roomType);
}

// Walks up to the first object of a type, or to the one with that value.
inline void use(int objectType, const std::string& value = {}) {
    for (InstanceObject* object : room().getObjectsByRefType(objectType))
        if (value.empty() || object->objectRef->value == value)
            return room().movement->moveToObject(*object);
    FAIL() << "the room has no such object";
}

// Reads a story to its end.
inline bool hearOut(Player& player) {
    if (!player.see("DialogPopup", 30))
        return false;
    for (int page = 0; page < 40 && player.sees("DialogPopup"); ++page) {
        player.step(0.5);
        if (player.sees("DialogPopup") && !DialogManager::isLoading())
            player.press(Point{790, 240});
    }
    return !player.sees("DialogPopup");
}

// Whether no window opens for some seconds.
inline bool staysQuiet(Player& player) {
    return player.until([] { return !DialogManager::hasPopup(); }) && !player.until(DialogManager::hasPopup, 3);
}

}  // namespace town
