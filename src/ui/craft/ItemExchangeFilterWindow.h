// Lets the player choose which rarities and kinds of items the exchange offers. Closing it saves the choice and sends
// Event::CHANGE.
#pragma once

#include "model/utility/SaveState.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/CheckBox.h"

class ItemExchangeFilterWindow : public GameSpriteWindow {
public:
    ItemExchangeFilterWindow();

private:
    // One column of check boxes, by the index that each is saved under.
    using Boxes = std::map<int, CheckBox*>;

    void addBox(Boxes& boxes, const std::string& column, int index, const std::string& label, bool checked);
    static SaveState::Flags flagsOf(const Boxes& boxes);
    void close();

    Boxes _rarities, _equipment, _items;
};
