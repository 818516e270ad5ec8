/*
 * Builds a shared room from one server message and keeps its objects, players and hall furnishing
 * in step with later changes. fromMessage() makes the room and fills it; created() adds the
 * objects of the room's own rows, and the first onShown() starts the camera and the walking. The
 * grid owns the figures, while _players merely finds them by id. New furnishing passes through
 * setData() to updateData(), which compares the linked rows before and after. setMode() swaps the
 * controls laid over the room, and clear() takes everything down again.
 */
#include "ui/instance/Instance.h"

#include "hub/Hud.h"
#include "hub/Logout.h"
#include "model/assets/Asset.h"
#include "model/assets/AssetLoader.h"
#include "model/character/Character.h"
#include "model/fishing/InstanceFishingData.h"
#include "model/guild/GuildHallBook.h"
#include "model/guild/GuildHallData.h"
#include "model/instance/InstanceBook.h"
#include "model/platform/AppInfo.h"
#include "server/FishingConstants.h"
#include "server/InstanceConstants.h"
#include "server/PvPConstants.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/fishing/FishingOpeners.h"
#include "ui/hall/InstanceGuildHallInterface.h"
#include "ui/instance/ArrivalPopups.h"
#include "ui/instance/InstanceActions.h"
#include "ui/instance/InstanceMessages.h"
#include "ui/instance/InstanceMovement.h"
#include "ui/instance/InstanceObject.h"
#include "ui/instance/InstancePlayer.h"
#include "ui/menu/MenuContainer.h"

using namespace ServerConstants;

Ref<Instance> Instance::fromMessage(const Message& entry) {
    const Ref<InstanceRef> instanceRef = InstanceBook::lookup(entry.get(INSTANCE_ID, -1));
    if (!instanceRef)
        return nullptr;
    const Ref<Instance> instance = make<Instance>(instanceRef, make<InstanceExtension>(entry));
    instance->setData(GuildHallData::fromMessage(entry));
    for (const Message& player : entry.get(INSTANCE_PLAYERS))
        instance->addPlayer(player);
    instance->setPreviousEventData(InstanceObjectRef::OBJECT_TYPE_PVP_STATUES,
                                   PreviousEventData::fromMessage(EventRef::EVENT_TYPE_PVP, entry.get(PVP_EVENT_DATA)));
    instance->setPreviousEventData(
        InstanceObjectRef::OBJECT_TYPE_FISHING_STATUES,
        PreviousEventData::fromMessage(EventRef::EVENT_TYPE_FISHING, entry.get(FISHING_EVENT_DATA)));
    return instance;
}

// `instanceRef` must not be null, since its size goes to the grid before anything else is built.
// The helpers receive a room that is still under construction: the members declared after
// _messages, such as _players and _asset, do not exist yet.
Instance::Instance(const Ref<InstanceRef>& instanceRef, const Ref<InstanceExtension>& extension)
    : Grid({.width = instanceRef->width,
            .height = instanceRef->height,
            .size = instanceRef->size,
            .footsteps = instanceRef->footstepsDefault}),
      instanceRef(instanceRef),
      extension(extension),
      movement(make<InstanceMovement>(*this)),
      actions(make<InstanceActions>(*this)),
      popups(make<ArrivalPopups>(*this)),
      _messages(make<InstanceMessages>(*this)) {
    listenForBack(this, &Instance::onBack);
    listenForForward(this, &Instance::onForward);
    setTiles();
    showGround();
}

Instance::~Instance() = default;

void Instance::created() {
    Grid::created();
    extension->setInstance(_messages.get());
    // A hidden row gets no object here, but its art is requested now, so that it need not be
    // fetched first if the object is created later.
    for (const Ref<InstanceObjectRef>& object : instanceRef->objects())
        if (!object->hidden)
            createObjectRef(object);
        else if (object->displayRef)
            object->displayRef->loadAssets();
    addEventListener(Event::ADDED_TO_STAGE, this, &Instance::onShown);
}

// Copies the tiles' fixed properties from the room's row. updateObjectCollision() changes
// `walkable` afterwards, so a second call with objects in place would open the tiles they block.
void Instance::setTiles() {
    for (GridTile& tile : tiles()) {
        tile.walkable = instanceRef->getWalkable(tile.id);
        tile.spawn = instanceRef->getSpawn(tile.id);
        tile.offset = instanceRef->getTileOffset(tile.id);
        tile.footsteps = instanceRef->getFootstep(tile.id);
    }
}

void Instance::showGround() {
    if (_asset)
        _asset->removeFromParent();
    _asset = instanceRef->getAsset(false, OBJECT_SCALE);
    container().addToLayer(_asset, GRID_LAYER_BACKGROUND, false);
}

// Once only: after a battle the room comes back as it was.
void Instance::onShown() {
    // This stands before the guard because the popups must hear of every showing, not just the
    // first.
    popups->onShown();
    if (std::exchange(_initialized, true))
        return;
    const LoggedInPlayer* player = LoggedInPlayer::current();
    setFocus(player ? getPlayer(player->id()) : nullptr);
    // The listener reports later changes of the screen, so the first layout needs this direct
    // call.
    onScreenUpdate();
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, this, &Instance::onScreenUpdate);
    movement->start();
}

void Instance::onScreenUpdate() {
    updateBounds();
    updateCamera(false);
}

// Fishing handles the back press itself. In the other modes, hall editing included, the press
// leads to one of the confirmations.
void Instance::onBack() {
    if (_mode == RoomMode::FISHING && _modeInterface)
        _modeInterface->doBack();
    else if (AppInfo::isDesktop() || AppInfo::isMobile())
        doExitConfirm();
    else
        doLogoutConfirm();
}

void Instance::onForward() {
    if (_modeInterface)
        _modeInterface->doForward();
}

void Instance::setMode(RoomMode mode) {
    _mode = mode;
    // _modeInterface is already null while the old controls are cleared, so a call that comes back
    // into the room meanwhile does not find them.
    if (const Ref<GameScreen> old = std::exchange(_modeInterface, nullptr)) {
        old->clear();
        old->remove();
    }
    // Objects take presses in the NONE mode alone, but walking stops just for fishing: in the
    // hall's edit mode the player can still walk about.
    setMouse(mode == RoomMode::NONE);
    movement->setMovement(mode != RoomMode::FISHING);
    // The first edit makes the hall's controls, and later edits show the same ones again. Fishing
    // gets new controls each time, made for the object that was used last.
    if (mode == RoomMode::HALL_EDIT)
        _modeInterface = _hallInterface = _hallInterface ? _hallInterface : make<InstanceGuildHallInterface>(*this);
    else if (mode == RoomMode::FISHING)
        _modeInterface = makeFishingInterface(*this, actions->object());
    if (_modeInterface && parent())
        menuContainer().addToLayer(_modeInterface, MenuContainer::MENU_LAYER_INSTANCE);
}

void Instance::setData(const Ref<GuildHallData>& data) {
    // A room that is not a guild hall drops the data. updateData() runs even for null, so that
    // furnishing already in place is removed.
    _data = instanceRef->type == InstanceRef::INSTANCE_TYPE_GUILD ? data : nullptr;
    updateData();
}

Ref<GuildHallCosmeticRef> Instance::getCosmeticRef(const InstanceObjectRef& slot) const {
    return _data && slot.type == InstanceObjectRef::OBJECT_TYPE_GUILD_HALL_COSMETIC ? _data->getCosmeticRef(slot.value)
                                                                                    : nullptr;
}

// A linked row may be a slot whose cosmetic links further rows.
void Instance::addLinked(const std::vector<std::string>& links) {
    for (const std::string& link : links) {
        const Ref<InstanceObjectRef> row = instanceRef->getObjectByLink(link);
        if (!row || std::ranges::count(_linked, row))
            continue;
        // The row is noted before its cosmetic is followed, which ends circular links: if A links
        // B and B links A, the second visit to A finds it in the list and stops.
        _linked.push_back(row);
        if (const Ref<GuildHallCosmeticRef> cosmetic = getCosmeticRef(*row))
            addLinked(cosmetic->objects);
    }
}

// With A and B linked before and B and C linked now, A is removed, B is updated and C is created.
void Instance::updateData() {
    const std::vector<Ref<InstanceObjectRef>> before = std::exchange(_linked, {});
    if (_data)
        for (const Ref<GuildItemRef>& item : _data->getItems())
            addLinked(item->values);
    // Slots that stand in the room on their own also bring in rows. Those that were linked before
    // are left out, because they may be about to go and must not keep their own links alive.
    for (InstanceObject* object : objectsOf<InstanceObject>())
        if (const Ref<GuildHallCosmeticRef> cosmetic = object->getCosmeticRef();
            cosmetic && !std::ranges::count(before, object->objectRef))
            addLinked(cosmetic->objects);
    // objectsOf() returns a separate list, so removing objects from the grid does not disturb this
    // loop.
    for (InstanceObject* object : objectsOf<InstanceObject>())
        if (std::ranges::count(before, object->objectRef) && !std::ranges::count(_linked, object->objectRef))
            removeObject(object);
        else
            object->update();
    for (const Ref<InstanceObjectRef>& row : _linked)
        if (!getObjectByLink(row->link))
            createObjectRef(row);
    dispatchEvent(DATA_CHANGE);
}

void Instance::setPreviousEventData(int objectType, std::optional<PreviousEventData> data) {
    if (!data)
        return;
    // Newer data replaces the old. If no object of the type exists yet, the data waits here for
    // getPreviousEventData(); otherwise the first such object loads its art again to show it.
    _previousEvents.insert_or_assign(objectType, std::move(*data));
    if (const std::vector<InstanceObject*> objects = getObjectsByRefType(objectType); !objects.empty())
        objects.front()->loadAssets();
}

const PreviousEventData* Instance::getPreviousEventData(int objectType) const {
    const auto found = _previousEvents.find(objectType);
    return found == _previousEvents.end() ? nullptr : &found->second;
}

void Instance::createObjectRef(const Ref<InstanceObjectRef>& objectRef) {
    addObject(make<InstanceObject>(*this, getTileByID(objectRef->tileID), objectRef).get());
}

void Instance::updateObjectCollision(const GridObject& object, bool add) {
    const auto* ref = dynamic_cast<const InstanceObjectRef*>(object.data().get());
    if (!ref)
        return;
    // Removing an object gives the tile back the walkability of the room's row, not simply true: a
    // tile that the row itself blocks stays blocked.
    for (int id : ref->collision)
        if (GridTile* tile = getTileByID(id))
            tile->walkable = !add && instanceRef->getWalkable(id);
}

void Instance::addPlayer(const Message& record) {
    const Ref<CharacterData> data = CharacterData::fromMessage(record);
    if (!data)
        return warn("The server tells of a player without saying who");
    if (getPlayer(data->charID))
        return;
    const auto player = make<InstancePlayer>(*this, getTileByID(record.get(INSTANCE_TILE_ID, -1)), data,
                                             record.get(INSTANCE_FLIPPED), InstanceFishingData::fromMessage(record));
    // The map holds the figure weakly. The local reference keeps it alive until addObject() hands
    // it to the grid.
    _players[data->charID] = player;
    // Thousands may come in one message: the next frame sorts them all at once.
    addObject(player.get(), false);
}

void Instance::removePlayer(int charID) {
    if (InstancePlayer* player = getPlayer(charID))
        removeObject(player);
    _players.erase(charID);
}

// Gathers the grid's objects of one class, in grid order. It can stay in this file because no
// other code can call a private template.
template <class T>
std::vector<T*> Instance::objectsOf() const {
    std::vector<T*> found;
    for (const Ref<GridObject>& object : objects())
        if (T* fitting = dynamic_cast<T*>(object.get()))
            found.push_back(fitting);
    return found;
}

InstancePlayer* Instance::getPlayer(int charID) const {
    const auto found = _players.find(charID);
    return found == _players.end() ? nullptr : found->second.get();
}

InstanceObject* Instance::getObjectByLink(std::string_view link) const {
    // Objects are matched by their row, so a row that exists but has no object in the room gives
    // null. updateData() relies on this to find what it must create.
    const Ref<InstanceObjectRef> wanted = instanceRef->getObjectByLink(link);
    for (InstanceObject* object : objectsOf<InstanceObject>())
        if (object->objectRef == wanted)
            return object;
    return nullptr;
}

std::vector<InstanceObject*> Instance::getObjectsByRefType(int type) const {
    std::vector<InstanceObject*> found = objectsOf<InstanceObject>();
    std::erase_if(found, [type](const InstanceObject* object) { return object->objectRef->type != type; });
    return found;
}

std::vector<Ref<Asset>> Instance::getAssets() const {
    std::vector<Ref<Asset>> assets{_asset};
    for (const Ref<GridObject>& object : objects())
        if (object->asset())
            assets.push_back(object->asset());
    return assets;
}

void Instance::reloadAssets() {
    // The cache goes first, or the requests below could be answered with the old art.
    AssetLoader::clearCache();
    showGround();
    for (const Ref<GridObject>& object : objects())
        object->loadAssets();
}

void Instance::setMouse(bool enabled) {
    container().getLayer(GRID_LAYER_OBJECTS).setMouseChildren(enabled);
}

// The mode ends first, while the grid and its layers are still there. Since setMode() switches
// walking on again, movement must stop after it. The kept edit controls are dropped separately,
// because setMode() releases just the present ones. Callbacks of the helpers are cancelled before
// the figures they may use are gone.
void Instance::clear() {
    setMode(RoomMode::NONE);
    _hallInterface = nullptr;
    cancelCallbacks(actions.get());
    cancelCallbacks(popups.get());
    movement->stop();
    extension->clear();
    _players.clear();
    Grid::clear();
    Screen::DISPATCHER().removeEventListener(GameEvent::SCREEN_UPDATE, this, &Instance::onScreenUpdate);
}
