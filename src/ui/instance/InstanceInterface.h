// The buttons over a room: the main activities down the left edge; fishing, events and offers up the right one; and in
// the player's own guild hall the way to edit it.
#pragma once

#include "ui/menu/MenuButton.h"

class Instance;
class MenuInterfaceEventTile;
class MenuInterfaceNBPTile;

class InstanceInterface : public GameSprite {
public:
    explicit InstanceInterface(Instance& instance);
    ~InstanceInterface() override;

    // Shows the intro or the first tutorial step that is due on one of the buttons. Returns whether it did.
    bool checkTutorial();
    // Looks at every button's requirement again.
    void updateRestrictions();
    void clear() override;

private:
    void addEventTile(const Ref<MenuInterfaceEventTile>& tile);
    void updateNBPButton();
    // A button that is not present takes no slot; one that its lock hides keeps it.
    void setPresent(MenuButton& button, bool present);
    void updateEditButton();
    void repositionButtons();
    void onEdit();

    const Weak<Instance> _instance;
    const Ref<MenuButton> _questTile, _pvpTile, _craftTile, _fishingTile, _editBtn;
    const Ref<MenuInterfaceNBPTile> _nbpTile;
    std::vector<Ref<MenuButton>> _left, _right;
};
