// What the publisher learns of the players of the game.
#pragma once

class Character;

class FernwickAnalytics {
public:
    // Remembers the character's present figures on the device: reports between two logins tell of the last one.
    static void updateCommonFields(const Character& character);
};
