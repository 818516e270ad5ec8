// A tab of the settings: a scrolling list of check boxes, sliders and drop-downs.
#pragma once

#include "ui/game/GameSpriteContainer.h"

class CheckBox;

class GameSettingsPanel : public GameSprite {
public:
    // Called when the window is closed. Returns whether the character's options are to be sent to the server.
    virtual bool saveChanges() { return true; }

protected:
    GameSettingsPanel();
    void created() override;

    // Rows are added in the constructor. An indented one belongs to the option above it.
    void addTile(GameScreen& widget, bool indented = false, double gap = 0);
    CheckBox& addCheckBox(const std::string& label, bool checked, bool indented = false);

private:
    ListView& list;
    std::vector<Ref<GameSpriteContainer>> _tiles;
};
