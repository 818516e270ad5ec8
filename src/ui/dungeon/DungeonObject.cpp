#include "ui/dungeon/DungeonObject.h"

#include "dalcs/BaseDALC.h"
#include "model/assets/ClipAsset.h"
#include "model/assets/ImageAsset.h"
#include "model/dungeon/DungeonBook.h"
#include "model/encounter/EncounterBook.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/Random.h"
#include "model/utility/SaveState.h"
#include "runtime/time/Timer.h"
#include "server/DungeonConstants.h"
#include "ui/dungeon/Dungeon.h"
#include "ui/dungeon/DungeonNode.h"

namespace {

constexpr double OBJECT_SPEED = 125;
constexpr int WANDER_MIN_MILLISECONDS = 1000, WANDER_MAX_MILLISECONDS = 4000;
// What takes the presses while there is no art.
constexpr Rectangle ARTLESS_SURFACE{-32, -52, 64, 64};

struct ObjectKind {
    const char* name;
    // Null for those that have no rows.
    Ref<DungeonObjectRef> (*lookup)(int id) = nullptr;
};
// By type.
constexpr ObjectKind OBJECT_KINDS[] = {
    {"Enemy"},
    {"Treasure", DungeonBook::lookupTreasure},
    {"Boss"},
    {"Shrine", DungeonBook::lookupShrine},
    {"Loot", DungeonBook::lookupLootable},
    {"Merchant", DungeonBook::lookupMerchant},
    {"Ad", DungeonBook::lookupAd},
};

const ObjectKind* kindOf(int type) {
    return type >= 0 && type < int(std::size(OBJECT_KINDS)) ? &OBJECT_KINDS[type] : nullptr;
}

}  // namespace

Ref<DungeonObject> DungeonObject::fromMessage(const Message& record) {
    if (!record.has(wire::DUNGEON_OBJECT_ID))
        return nullptr;
    const int id = record.get(wire::DUNGEON_OBJECT_ID), type = record.get(wire::DUNGEON_OBJECT_TYPE);
    const ObjectKind* kind = kindOf(type);
    const Ref<DungeonObjectRef> row = kind && kind->lookup ? kind->lookup(id) : nullptr;
    if (kind && (row || !kind->lookup) && (type != TYPE_MERCHANT || !ItemData::listFromMessage(record).empty()))
        return make<DungeonObject>(record, row);
    warn("Dungeon object " + std::to_string(id) + " of type " + std::to_string(type) + " cannot be used");
    return nullptr;
}

DungeonObject::DungeonObject(const Message& record, const Ref<DungeonObjectRef>& row)
    : GridFigure({.speed = OBJECT_SPEED, .clickable = !row || row->clickable, .layout = "dungeon/DungeonObject"}),
      id(record.get(wire::DUNGEON_OBJECT_ID)),
      type(record.get(wire::DUNGEON_OBJECT_TYPE)),
      objectRef(row),
      items(ItemData::listFromMessage(record)),
      _npcs(NPCRef::listFromMessage(record)) {
    setName(getTypeName(type));
}

DungeonObject::~DungeonObject() = default;

std::string DungeonObject::getTypeName(int type) {
    return kindOf(type) ? kindOf(type)->name : "";
}

void DungeonObject::setDungeon(Dungeon& dungeon, DungeonNode& node) {
    _dungeon = &dungeon;
    _node = &node;
    setGrid(&dungeon);
    setTile(chooseTile());
    if (canPath())
        startWandering();
    loadAssets();
}

GridTile* DungeonObject::chooseTile() const {
    if (canPath() || objectRef->spread == 1)
        return _node->getRandomCenterTile();
    return objectRef->spread > 1 ? _node->getRandomWalkableTile() : _node->getTile();
}

void DungeonObject::loadAssets() {
    if (objectRef && objectRef->displayRef)
        objectRef->displayRef->loadAssets();
    for (const Ref<NPCRef>& npc : _npcs)
        if (npc->displayRef)
            npc->displayRef->loadAssets();
    if (const Ref<EncounterRef> foes = encounter())
        foes->loadAssets();
}

void DungeonObject::appear() {
    loadingIcon.play();
    addChild(_surface)->fillRectangle(ARTLESS_SURFACE, 0, 0);
    loadArt();
    _dungeon->addObject(this);
}

void DungeonObject::loadArt() {
    setAsset(chooseAsset());
    if (asset())
        asset()->whenLoaded(this, &DungeonObject::onArtLoaded);
}

Ref<Asset> DungeonObject::chooseAsset() const {
    constexpr double SCALE = DungeonSizes::OBJECT_SCALE;
    if (objectRef)
        return objectRef->displayRef ? objectRef->displayRef->getAsset(true, SCALE) : nullptr;
    const Ref<EncounterRef> foes = encounter();
    if (Ref<Asset> art = foes ? foes->getAsset(true, SCALE) : nullptr; art || _npcs.empty())
        return art;
    const std::vector<Ref<NPCRef>> bosses = NPCRef::getBossesFromList(_npcs);
    const Ref<NPCRef> npc = Util::randomize(bosses.empty() ? _npcs : bosses).front();
    return npc->displayRef ? npc->displayRef->getAsset(true, SCALE) : nullptr;
}

void DungeonObject::onArtLoaded() {
    if (!asset())
        return;
    if (asset()->bounds().empty())
        return DelayFunction::delay(Dungeon::ART_RETRY_SECONDS, this, [this] { loadArt(); });
    loadingIcon.stop();
    loadingIcon.removeFromParent();
    if (dynamic_cast<ImageAsset*>(asset().get()))
        asset()->setY(asset()->y() - asset()->height() / 2);
    _surface->clear();
    _surface->fillRectangle(asset()->boundsIn(*this), 0, 0);
    if (disabled())
        playAnimation(ClipAsset::LABEL_INACTIVE);
}

DungeonNode* DungeonObject::node() const {
    return _node.get();
}

Ref<EncounterRef> DungeonObject::encounter() const {
    if (objectRef || !_dungeon)
        return nullptr;
    return type == TYPE_BOSS ? _dungeon->dungeonRef->boss : _dungeon->dungeonRef->getEnemy(id);
}

bool DungeonObject::collision() const {
    return objectRef && objectRef->collision;
}

bool DungeonObject::instant() const {
    return objectRef && objectRef->instant;
}

bool DungeonObject::clickable() const {
    return !disabled() && (!objectRef || objectRef->clickable);
}

int DungeonObject::distance() const {
    return objectRef ? objectRef->distance : 0;
}

bool DungeonObject::ignorePath() const {
    return ignoreClear() || (type == TYPE_BOSS && saveState().ignoreBoss());
}

bool DungeonObject::ignoreClear() const {
    return type == TYPE_SHRINE && saveState().ignoreShrines();
}

void DungeonObject::startWandering() {
    _wanderTimer = make<Timer>(Util::randomInt(WANDER_MIN_MILLISECONDS, WANDER_MAX_MILLISECONDS));
    _wanderTimer->addEventListener(Timer::TIMER, this, &DungeonObject::wander);
    _wanderTimer->start();
}

void DungeonObject::wander() {
    if (!visible() || !stage() || !_node)
        return;
    setPath(_dungeon->generatePath(*this, _node->getRandomCenterTile(tile())));
    _wanderTimer->setDelay(Util::randomInt(WANDER_MIN_MILLISECONDS, WANDER_MAX_MILLISECONDS));
}

void DungeonObject::stopPathing() {
    if (_wanderTimer)
        _wanderTimer->stop();
    clearPath(false);
}

void DungeonObject::deactivate() {
    stopPathing();
    setTile(tile());
    playAnimation(ClipAsset::LABEL_INACTIVE);
    setClickable(false);
    disable(false);
    onMouseOut();
}

void DungeonObject::destroy() {
    if (_dungeon)
        _dungeon->removeObject(this);
    clear();
}

void DungeonObject::clear() {
    stopPathing();
    setExclamation(false);
    cancelCallbacks(this);
    GridFigure::clear();
    _dungeon = {};
    _node = {};
}
