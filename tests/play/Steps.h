// Steps with windows and drop-down lists that many play tests take.
#pragma once

#include <gtest/gtest.h>

#include "tools/player/Player.h"

// Opens a drop-down list and picks the option that shows this text.
inline void pickOption(Player& player, const std::string& dropdown, const std::string& option) {
    player.press(dropdown);
    player.press("DropdownWindow/DropdownTile['" + option + "']");
    ASSERT_TRUE(player.gone("DropdownWindow"));
}

// The time-outs count real time, so a low frame rate only saves frames.
inline void waitLong(Player& player, double seconds) {
    player.application().stage().setFrameRate(2);
    player.step(seconds);
    player.application().stage().setFrameRate(30);
}

inline void closeWindow(Player& player, const std::string& window) {
    player.press(window + "/closeBtn");
    ASSERT_TRUE(player.gone(window));
}
