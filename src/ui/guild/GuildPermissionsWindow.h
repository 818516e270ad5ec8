// Edits what the ranks below the player's may do. Closing it saves the changes.
#pragma once

#include "model/character/CharacterGuildData.h"
#include "model/guild/GuildPermissions.h"
#include "ui/game/GameSpriteWindow.h"

class CheckBox;
class Dropdown;

class GuildPermissionsWindow : public GameSpriteWindow {
public:
    explicit GuildPermissionsWindow(const Ref<CharacterGuildData>& guild);

private:
    void placeBoxes();
    int getSelectedRank() const;
    void showRank();
    void saveAndClose();

    const Ref<CharacterGuildData> _guild;
    Dropdown& rankDropdown;
    std::vector<std::pair<Guild::Permission, CheckBox*>> _boxes;
    // Empty until it is loaded.
    GuildPermissions _permissions;
};
