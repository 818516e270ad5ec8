/*
 * Builds a dungeon run from the server's entry message and looks after its view and its lifetime.
 * fromMessage checks the message, the constructor sets up the helpers, created() builds rooms,
 * parties and tiles, and onFirstShown starts movement and contact once the scene is on the stage.
 * From then on onFrame keeps camera, overlays and culling up to date. A battle lies between
 * pauseForBattle and resumeAfterBattle, and clear() stops the helpers before it takes the scene
 * apart.
 */
#include "ui/dungeon/Dungeon.h"

#include "dalcs/BaseDALC.h"
#include "extensions/DungeonExtension.h"
#include "model/assets/AssetLoader.h"
#include "model/assets/ClipAsset.h"
#include "model/character/Character.h"
#include "model/dungeon/DungeonBook.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/Random.h"
#include "model/utility/SaveState.h"
#include "model/zone/ZoneBook.h"
#include "server/DungeonConstants.h"
#include "server/GameConstants.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/dungeon/DungeonContact.h"
#include "ui/dungeon/DungeonMovement.h"
#include "ui/dungeon/DungeonNode.h"
#include "ui/dungeon/DungeonObject.h"
#include "ui/dungeon/DungeonOverlay.h"
#include "ui/dungeon/DungeonPartyTiles.h"
#include "ui/dungeon/DungeonPlayer.h"
#include "ui/dungeon/DungeonProgress.h"
#include "ui/dungeon/DungeonReport.h"
#include "ui/menu/MenuInterfaceAutoPilotTile.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/utility/LoadingOverlay.h"

namespace {

// The grid's own frame step has the priority -1.
constexpr int AFTER_THE_GRID = -2;

// Null if the party's cell has no room. fromMessage and createParties both use it, so they agree
// on which parties count.
const DungeonRoomData* startRoomOf(const DungeonPlan& plan, const Message& party) {
    return plan.at(party.get(wire::DUNGEON_PLAYER_ROW), party.get(wire::DUNGEON_PLAYER_COLUMN));
}

Ref<ZoneNodeDifficultyRef> zoneEntryOf(const Message& message) {
    if (message.get(wire::DUNGEON_TYPE) != Dungeon::TYPE_ZONE)
        return nullptr;
    const Ref<ZoneNodeRef> node = ZoneBook::lookupNode(message.get(wire::ZONE_ID), message.get(wire::ZONE_NODE_ID));
    return node ? node->getDifficultyRef(message.get(wire::ZONE_DIFFICULTY)) : nullptr;
}

bool advertsWanted() {
    return !saveState().adsDisabled() && AppInfo::allowAds() && AppInfo::adsAvailable();
}

}  // namespace

Ref<Dungeon> Dungeon::fromMessage(const Message& message) {
    const Ref<DungeonRef> dungeonRef = DungeonBook::lookup(message.get(wire::DUNGEON_ID, -1));
    DungeonPlan plan(message);
    const bool hasParty = std::ranges::any_of(message.get(wire::DUNGEON_PLAYERS),
                                              [&](const Message& party) { return startRoomOf(plan, party); });
    // The plan is moved only after hasParty has been worked out from it.
    return dungeonRef && hasParty ? make<Dungeon>(message, dungeonRef, std::move(plan)) : nullptr;
}

// The base class is built first, so it still reads the size from the parameter before the member
// takes the plan over. The helpers receive a scene that is not finished: while they are
// constructed, nodes and party do not exist yet.
Dungeon::Dungeon(const Message& message, const Ref<DungeonRef>& dungeonRef, DungeonPlan plan)
    : Grid({.width = DungeonSizes::NODE_SIZE * plan.columns(),
            .height = DungeonSizes::NODE_SIZE * plan.rows(),
            .size = DungeonSizes::TILE_SIZE,
            .lockCamera = false,
            .footsteps = dungeonRef->footstepsDefault,
            .layout = "dungeon/Dungeon"}),
      dungeonRef(dungeonRef),
      type(message.get(wire::DUNGEON_TYPE)),
      zoneEntry(zoneEntryOf(message)),
      plan(std::move(plan)),
      extension(make<DungeonExtension>(message)),
      movement(make<DungeonMovement>(*this)),
      contact(make<DungeonContact>(*this)),
      progress(make<DungeonProgress>(*this)),
      report(make<DungeonReport>(*this)),
      _entry(message) {}

Dungeon::~Dungeon() = default;

void Dungeon::created() {
    Grid::created();
    for (GridTile& tile : tiles())
        tile.walkable = plan.walkable(tile.xPos, tile.yPos);
    // The rooms come before the parties, because each party starts on the tile of its room's node.
    // The message is given up with the second call, since nothing needs it afterwards.
    createNodes(_entry);
    createParties(std::exchange(_entry, {}));
    // At an outer room the view reaches beyond the dungeon.
    const Point margin{Screen::BOUNDS().width, Screen::BOUNDS().height};
    // One screen is added on every side. For a screen of 800 × 600 and a dungeon of 1000 × 1000
    // the area starts at -800, -600 and measures 2600 × 2200.
    const Rectangle inView{-margin.x, -margin.y, width() + 2 * margin.x, height() + 2 * margin.y};
    for (const DungeonOverlayRef& overlay : dungeonRef->overlays)
        container().addToLayer(_overlays.emplace_back(make<DungeonOverlay>(overlay, inView)), GRID_LAYER_OVERLAY);
    _partyTiles = make<DungeonPartyTiles>(*this, part<DisplayObject>("placeholderEntities"),
                                          part<DisplayObject>("placeholderEntitiesEnd"));
    addChild(_partyTiles);
    _loadingOverlay = make<LoadingOverlay>(this);
    // At its full size it would cover the party's exclamation mark.
    _loadingOverlay->setScale(0.5);
    extension->setDungeon(progress.get());
    checkObjects();
    loadArt();

    onPress(exitBtn, &Dungeon::confirmExit);
    listenForBack(this, &Dungeon::confirmExit);
    listenForForward(&toggleAutoPilot);
    addEventListener(Event::ADDED_TO_STAGE, this, &Dungeon::onFirstShown);
}

void Dungeon::createNodes(const Message& message) {
    Messages records = message.get(wire::DUNGEON_NODES);
    std::ranges::stable_sort(records, {}, [](const Message& record) { return record.get(wire::DUNGEON_NODE_ROW); });
    for (const Message& record : records) {
        const DungeonRoomData* room =
            plan.at(record.get(wire::DUNGEON_NODE_ROW), record.get(wire::DUNGEON_NODE_COLUMN));
        // A record without a room in the plan is skipped, and of two records for one room the
        // first counts.
        if (!room || _nodesByRoom.contains(room))
            continue;
        const Ref<DungeonNode> node = make<DungeonNode>(*this, *room, record.get(wire::DUNGEON_NODE_SEEN));
        // The list owns the node and the map only points to it. The keys point into the plan,
        // which is constant and lives as long as the scene.
        _nodesByRoom[room] = _nodes.emplace_back(node).get();
        // An unwanted advert leaves its room in place, but empty.
        if (record.get(wire::DUNGEON_OBJECT_TYPE) != DungeonObject::TYPE_AD || advertsWanted())
            node->setObject(DungeonObject::fromMessage(record));
    }
}

void Dungeon::createParties(const Message& message) {
    for (const Message& record : message.get(wire::DUNGEON_PLAYERS))
        if (const DungeonRoomData* room = startRoomOf(plan, record))
            _players.push_back(make<DungeonPlayer>(record, *this, getNode(*room)->getTile()));
    DungeonPlayer* own = getPlayer(me().id());
    // The list has at least one entry, because fromMessage refuses a message in which no party
    // stands in a room.
    _party = own ? own : _players.front();
    setFocus(_party.get());
}

void Dungeon::loadArt() {
    _asset = dungeonRef->getAsset();
    _asset->whenLoaded(this, &Dungeon::onArtLoaded);
}

void Dungeon::onArtLoaded() {
    // The load can end without any art. The nodes are then left as they are, and loadArt runs
    // again after the pause, as often as it takes.
    if (!_asset->object())
        return DelayFunction::delay(ART_RETRY_SECONDS, this, [this] { loadArt(); });
    for (const Ref<DungeonNode>& node : _nodes)
        node->updateAsset();
}

void Dungeon::reloadAssets() {
    AssetLoader::clearCache();
    loadArt();
}

void Dungeon::onFirstShown() {
    // Only the first showing starts the run; a later return to the stage must not add the
    // listeners or start the helpers again.
    removeEventListener(Event::ADDED_TO_STAGE, this, &Dungeon::onFirstShown);
    // The lower priority puts onFrame behind the grid's step, so camera and culling work with the
    // result of that step in the same frame.
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &Dungeon::onFrame, AFTER_THE_GRID);
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, this, &Dungeon::fitScreen);
    movement->start();
    // Starts after the movement, because it handles the first room at once and halts the movement
    // if a forced enemy stands there.
    contact->start();
    fitScreen();
    report->trackStart();
}

void Dungeon::fitScreen() {
    DisplayObject& loadingPlace = part<DisplayObject>("placeholderLoading");
    Util::reposition(&exitBtn, Util::POSITION_TOP_RIGHT);
    Util::reposition(&loadingPlace, Util::POSITION_TOP_CENTER);
    // The overlay takes its place from the placeholder, which therefore has to be moved first.
    _loadingOverlay->setPosition(loadingPlace.x(), loadingPlace.y());
    updateBounds(dungeonRef->colorUint, 1);
    updateCamera(false);
    // Which rooms are in view depends on the camera, so this follows its update.
    std::ranges::for_each(_nodes, &DungeonNode::cull);
}

void Dungeon::onFrame() {
    // The listener sits on the screen's dispatcher, not on the scene, so it can be called while
    // the scene is off the stage.
    if (!stage())
        return;
    updateCamera();
    std::ranges::for_each(_overlays, &DungeonOverlay::scroll);
    std::ranges::for_each(_nodes, &DungeonNode::cull);
}

DungeonNode* Dungeon::getNode(int row, int column) const {
    // For a cell without a room the key is null. createNodes never enters a null key, so the
    // search finds nothing.
    const auto found = _nodesByRoom.find(plan.at(row, column));
    return found == _nodesByRoom.end() ? nullptr : found->second;
}

DungeonNode* Dungeon::getNodeByPoint(Point point) const {
    // Rounds down instead of towards zero: a point just left of the dungeon, at -0.1 of a room,
    // gives column -1 and thus no node, where a plain cast would give column 0. The row comes from
    // y, the column from x.
    return getNode(int(std::floor(point.y / DungeonSizes::NODE_SIZE)),
                   int(std::floor(point.x / DungeonSizes::NODE_SIZE)));
}

DungeonNode* Dungeon::getPartyNode() const {
    return getNodeByPoint({_party->x(), _party->y()});
}

DungeonPlayer* Dungeon::getPlayer(int charID) const {
    const auto found = std::ranges::find(_players, charID, &DungeonPlayer::charID);
    return found == _players.end() ? nullptr : found->get();
}

// The party that the player steers stays.
void Dungeon::removePlayer(int charID) {
    // This reference keeps the party alive after it is erased from the list, so that leave() can
    // still run.
    const Ref<DungeonPlayer> player = getPlayer(charID);
    if (!player || player == _party)
        return;
    std::erase(_players, player);
    player->leave();
}

bool Dungeon::isCleared() const {
    const DungeonNode* here = getPartyNode();
    // A room is done if it is empty, or if its object does not count for clearing. In the party's
    // own room an object may also remain, unless it is a forced one. After a defeat the dungeon is
    // never cleared.
    return !progress->defeated() && std::ranges::all_of(_nodes, [here](const Ref<DungeonNode>& node) {
        return node->empty() || node->object()->ignoreClear() || (node == here && !node->forced());
    });
}

void Dungeon::checkTutorial() {
    if (Tutorial::hasPopup() || !stage())
        return;
    const DungeonNode* here = getPartyNode();
    const std::vector<const DungeonRoomData*> ways = Util::randomize(plan.connectedRooms(here->room));
    // Without a first step to show, or without a way out of the room, the auto-pilot gets its turn
    // instead.
    if (Tutorial::getState(Tutorial::DUNGEON_NODE) || ways.empty())
        return movement->checkAutoPilot();
    // Halfway to the next room, seen from the middle of the screen, above which the party stands.
    const DungeonNode& next = *getNode(*ways.front());
    // If the next room lies 400 to the right, across is 200 and down is 0; the point then moves up
    // by a quarter of a room. If it lies 400 below, across is 0, down is 200 and the arrow points
    // up at it.
    const double across = (next.x() - here->x()) / 2, down = (next.y() - here->y()) / 2;
    Tutorial::showStep(
        Tutorial::DUNGEON_NODE,
        {.arrow = down > 0 ? Tutorial::UP : Tutorial::DOWN,
         .point = Point{across, (down != 0 ? down : -DungeonSizes::NODE_SIZE / 4) - DungeonSizes::CAMERA_DEPTH},
         .indicator = true,
         .mouse = MouseEvent::DOWN,
         .save = false});
}

void Dungeon::checkObjects() {
    const bool free = !extension->busy();
    free ? _loadingOverlay->hide() : _loadingOverlay->show();
    Util::setObjectEnabled(&exitBtn, free);
    _partyTiles->setLocked(!free);
}

void Dungeon::confirmExit() {
    // Asked here as well, because the back listener gets here without the exit button that
    // checkObjects locks.
    if (!extension->busy())
        confirm(this, lang::UI_EXIT(), lang::DUNGEON_EXIT_CONFIRM(), [this] { progress->doPlayerExit(); });
}

void Dungeon::pauseForBattle() {
    // pauseRun does nothing in a run that is already paused, so it has to come before the phase
    // changes to BATTLE.
    contact->pauseRun();
    contact->dropApproach();
    extension->setPhase(DungeonExtension::BATTLE);
}

void Dungeon::resumeAfterBattle() {
    // A copy, taken before resume(), because the messages held during the battle may change the
    // outcome.
    const std::string outcomeBefore = progress->outcome();
    extension->resume();
    if (extension->busy())
        return;
    // At most one of these follows. A cleared dungeon goes first, then the auto-pilot moves on;
    // otherwise the completion shows only if the outcome is new and the party is alive.
    if (isCleared())
        progress->showCleared();
    else if (me().autoPilot())
        movement->checkAutoPilot();
    else if (progress->outcome() != outcomeBefore && !_party->isDead())
        progress->showComplete();
}

void Dungeon::clear() {
    // Whatever could still act on the scene is stopped first: the server's messages, the progress,
    // the movement and the contact. Only then do the tiles, the grid and the rooms go.
    extension->clear();
    cancelCallbacks(progress.get());
    movement->stop();
    contact->stop();
    _partyTiles->clear();
    Grid::clear();
    std::ranges::for_each(_nodes, &DungeonNode::clear);
    cancelCallbacks(this);
    removeAllChildren();
}
