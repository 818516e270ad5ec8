#include "ui/hall/InstanceGuildHallInterface.h"

#include "dalcs/GuildDALC.h"
#include "model/character/Character.h"
#include "model/character/CharacterGuildData.h"
#include "model/guild/GuildData.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/guild/GuildOpeners.h"
#include "ui/hall/InstanceGuildHallEditBar.h"
#include "ui/instance/Instance.h"
#include "ui/instance/RoomMode.h"

bool mayEditHall(const Instance& room) {
    const Ref<CharacterGuildData>& guild = me().guildData();
    return guild && room.data() && room.data()->guildID == guild->info.id &&
           guild->hasPermission(Guild::PERMISSION_HALL_COSMETICS);
}

InstanceGuildHallInterface::InstanceGuildHallInterface(Instance& instance)
    : GameSprite("hall/InstanceGuildHallInterface"),
      editBar(place("placeholderBar", make<InstanceGuildHallEditBar>(instance))) {
    setMouseEnabled(false);
    part<DisplayObject>("screenFrame").setMouseEnabled(false);
    onPress("inventoryBtn", [this] { showGuildInventoryWindow(_guildData); });
    onPress("exitBtn", [] { setRoomMode(RoomMode::NONE); });
    editBar.addEventListener(Event::CHANGE, this, &InstanceGuildHallInterface::updateButtons);
    for (const CharacterEvent::Type change : {CharacterEvent::GUILD_CHANGE, CharacterEvent::GUILD_PERMISSIONS_CHANGE})
        me().addEventListener(change, this, &InstanceGuildHallInterface::checkPermission);
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, this, &InstanceGuildHallInterface::fitScreen);
    addEventListener(Event::ADDED_TO_STAGE, this, &InstanceGuildHallInterface::loadData);
    fitScreen();
    updateButtons();
}

InstanceGuildHallInterface::~InstanceGuildHallInterface() = default;

void InstanceGuildHallInterface::loadData() {
    const auto show = [this](const Message& reply) {
        _guildData = make<GuildData>(reply);
        editBar.setGuildLevel(_guildData->level);
        updateButtons();
    };
    ask(*this, GuildDALC::doLoadData(), {.disable = false, .loading = std::nullopt, .show = show});
}

void InstanceGuildHallInterface::fitScreen() {
    DisplayObject& frame = part<DisplayObject>("screenFrame");
    frame.setWidth(Screen::BOUNDS().width);
    frame.setHeight(Screen::BOUNDS().height);
    Util::reposition(&part<DisplayObject>("inventoryBtn"), Util::POSITION_TOP_LEFT);
    Util::reposition(&part<DisplayObject>("title"), Util::POSITION_TOP_CENTER);
    Util::reposition(&part<DisplayObject>("exitBtn"), Util::POSITION_TOP_RIGHT);
    Util::reposition(&editBar, Util::POSITION_BOTTOM_CENTER);
}

// The exit does not wait for the guild's data, which may never come.
void InstanceGuildHallInterface::updateButtons() {
    Util::setObjectEnabled(&part<DisplayObject>("inventoryBtn"), _guildData && !editBar.saving());
    Util::setObjectEnabled(&part<DisplayObject>("exitBtn"), !editBar.saving());
}

void InstanceGuildHallInterface::checkPermission() {
    if (roomMode() == RoomMode::HALL_EDIT && !mayEditHall(editBar.instance))
        setRoomMode(RoomMode::NONE);
}
