// The row of one option. Sends Event::SELECT when it is chosen.
#pragma once

#include "runtime/display/Button.h"
#include "runtime/text/TextField.h"
#include "ui/dropdown/DropdownObject.h"
#include "ui/game/GameSpriteContainer.h"

class DropdownTile : public GameSpriteContainer {
public:
    // The distance from one row to the next.
    static constexpr double PITCH = 48;

    DropdownTile(int index, const DropdownObject& object, bool current);

    const int index;

    void loadAssets() override;

private:
    void select() { dispatchEvent(Event::SELECT); }
    void showModifiers();

    const DropdownObject _object;

    Button& bg = part<Button>("bg");
    TextField& labelTxt = part<TextField>("labelTxt");
    TextField& descTxt = part<TextField>("descTxt");
    Button& modifiersBtn = part<Button>("modifiersBtn");
};
