#include "hub/Hud.h"

#include "Main.h"
#include "hub/Project.h"
#include "hub/Scenes.h"
#include "model/character/Character.h"
#include "ui/dialog/DialogManager.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstanceInterface.h"
#include "ui/instance/RoomMode.h"
#include "ui/menu/MenuContainer.h"
#include "ui/menu/MenuInterface.h"
#include "ui/notification/GameNotification.h"
#include "ui/story/DialogPopup.h"

namespace {

// The menu bar lasts for a login, a room's interface as long as its room.
class Hud : public LoginPart {
public:
    Hud() {
        me().addEventListener(CharacterEvent::LEVEL_CHANGE, this, &Hud::updateRestrictions);
        // Before the check chain, which points at what is shown here.
        DialogManager::DISPATCHER().on(Event::CHANGE, this, updateHud, 1);
    }

    void update();
    void clear() override;

    const Ref<MenuContainer> container = make<MenuContainer>();
    Ref<MenuInterface> menu;
    Ref<InstanceInterface> room;

private:
    void followRoom();
    void updateRestrictions();

    Weak<Instance> _instance;
};

template <class Interface>
void discardInterface(Ref<Interface>& held) {
    if (const Ref<Interface> shown = std::exchange(held, nullptr)) {
        shown->clear();
        shown->remove();
    }
}

void Hud::update() {
    const Scenes::Place place = scenes()->currentPlace();
    const bool inRoom = place == Scenes::INSTANCE, inMode = roomMode() != RoomMode::NONE;
    // A story has the screen to itself.
    const bool busy = inMode || DialogManager::find<DialogPopup>();
    DialogManager::showUI({.currencies = inRoom && !busy, .chat = !busy, .battleControls = !inRoom});
    notifications().setVisible(!inMode);
    notifications().settle();
    if (place == Scenes::BATTLE)
        return container->removeFromParent();

    Main::PROJECT()->addChild(container);
    const bool first = !menu;
    if (first) {
        menu = make<MenuInterface>();
        container->addToLayer(menu, MenuContainer::MENU_LAYER_MENU);
    }
    followRoom();
    menu->setVisible(!busy);
    if (room)
        room->setVisible(!busy);
    updateRestrictions();
    if (first)
        checkMenuTutorial();
}

void Hud::followRoom() {
    Instance* instance = scenes()->shownRoom();
    if (!instance || instance != _instance.get())
        discardInterface(room);
    _instance = instance;
    if (instance && !room) {
        room = make<InstanceInterface>(*instance);
        container->addToLayer(room, MenuContainer::MENU_LAYER_INSTANCE, false);
    }
}

void Hud::updateRestrictions() {
    if (menu)
        menu->updateRestrictions();
    if (room)
        room->updateRestrictions();
}

void Hud::clear() {
    discardInterface(menu);
    discardInterface(room);
    container->removeFromParent();
}

bool mayShowHint(const DisplayObject* holder) {
    return holder && holder->stage() && holder->visible() && scenes()->currentPlace() == Scenes::INSTANCE;
}

}  // namespace

void updateHud() {
    if (scenes())
        mine<Hud>().update();
}

MenuContainer& menuContainer() {
    return *mine<Hud>().container;
}

bool checkMenuTutorial() {
    return scenes() && mayShowHint(mine<Hud>().menu.get()) && mine<Hud>().menu->checkTutorial();
}

bool checkRoomTutorial() {
    return scenes() && mayShowHint(mine<Hud>().room.get()) && mine<Hud>().room->checkTutorial();
}
