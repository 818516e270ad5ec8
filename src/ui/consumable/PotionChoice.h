// Offers a fighter the potions that would help it, in a battle and on a dungeon run.
#pragma once

#include <functional>
#include <string>

class Object;

struct Patient {
    int health, healthTotal, shield, shieldTotal;
    // How many potions it may still take.
    int potions;
    // For the question, as HTML; may be empty.
    std::string name = {};
};

// Whether it may take a potion that would help it.
bool canTakePotion(const Patient& patient);
// Lets the player pick a potion, or tells why there is none to pick. `chosen` gets its id, and ends with `owner`.
void choosePotion(const Patient& patient, const std::string& economyContext, Object& owner,
                  std::function<void(int potion)> chosen);
