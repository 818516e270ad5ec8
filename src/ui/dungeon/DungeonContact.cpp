/*
 * Decides what happens when the party meets something. Each stop leads to onStep, which records
 * the room, renews the sight in a new one, and then starts a forced encounter or picks up what
 * lies there. executeObject chooses between a window, a fight and plain activation; activateObject
 * finally reports the object and the way walked to the server. An encounter runs from
 * startEncounter through approach to executeEncounter, and its callbacks belong to _encounter, so
 * they can be dropped without touching the others.
 */
#include "ui/dungeon/DungeonContact.h"

#include "events/grid/GridEvent.h"
#include "extensions/DungeonExtension.h"
#include "hub/Scenes.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/dungeon/DungeonBook.h"
#include "model/encounter/EncounterBook.h"
#include "model/language/LanguageLink.h"
#include "model/rarity/RarityRef.h"
#include "model/sound/SoundRef.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "model/utility/SaveState.h"
#include "ui/battle/BattleText.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/dungeon/Dungeon.h"
#include "ui/dungeon/DungeonAdWindow.h"
#include "ui/dungeon/DungeonMerchantWindow.h"
#include "ui/dungeon/DungeonMovement.h"
#include "ui/dungeon/DungeonNode.h"
#include "ui/dungeon/DungeonObject.h"
#include "ui/dungeon/DungeonPlayer.h"
#include "ui/dungeon/DungeonReport.h"
#include "ui/dungeon/DungeonTreasureWindow.h"
#include "ui/item/ItemPurchase.h"
#include "ui/story/DialogPopup.h"
#include "ui/story/Story.h"

namespace {

// How long the exclamation marks stand before the enemy comes, and how much faster than usual it walks.
constexpr double APPROACH_DELAY = 1, APPROACH_SPEED_MULT = 2;
// Flying loot is taken this near to the party. Each frame it covers its distance ÷ FLIGHT_DISTANCE of the way.
constexpr double PICK_UP_DISTANCE = DungeonSizes::TILE_SIZE / 1.1, FLIGHT_DISTANCE = 160;

bool locked(const DungeonObject& object) {
    return object.type == DungeonObject::TYPE_TREASURE && object.objectRef->locked;
}

// Whether the player's settings make the auto-pilot turn the object down without its window.
bool autoPilotDeclines(const DungeonObject& object) {
    const SaveState& settings = saveState();
    if (object.type == DungeonObject::TYPE_MERCHANT && settings.declineMerchants()) {
        // The merchant's first item decides. If it has no rarity, the merchant is turned down;
        // otherwise the player's choice for that rarity counts.
        const Ref<RarityRef> rarity = object.items.front().itemRef->rarityRef();
        return !rarity ||
               SaveState::getDeclineMerchantsRarity(*rarity, settings.getDeclineMerchantsRarities(me().id()));
    }
    // Adverts can still be met here after being switched off, because DungeonAdWindow lets the
    // player do so during the run.
    return (locked(object) && settings.declineTreasures()) ||
           (object.type == DungeonObject::TYPE_AD && settings.adsDisabled());
}

}  // namespace

void DungeonContact::start() {
    _dungeon.party().addEventListener(GridEvent::MOVEMENT_STOP, this, &DungeonContact::onStep);
    // No movement has stopped yet, so the starting room is handled by hand.
    onStep();
}

void DungeonContact::stop() {
    cancelCallbacks(_encounter.get());
    cancelCallbacks(this);
}

void DungeonContact::onStep() {
    const DungeonNode* node = _dungeon.getPartyNode();
    if (!node)
        return;
    addFootstep(node->room);
    // Stores the new room and compares the old one. Sight and forced enemies are dealt with on
    // entering only, not at each further stop in the same room.
    if (std::exchange(_focusNode, node) != node) {
        updateSight(*node);
        if (node->forced())
            return startEncounter(node->object());
    }
    checkPlayerTile();
}

void DungeonContact::enterAgain() {
    // Without a remembered room, onStep takes the present one as newly entered and checks it for a
    // forced enemy again.
    _focusNode = nullptr;
    onStep();
}

void DungeonContact::addFootstep(const DungeonRoomData& room) {
    // Only repeats in a row are left out: stops in A, B, B and A are recorded as A, B, A.
    if (_footsteps.empty() || _footsteps.back() != &room)
        _footsteps.push_back(&room);
}

void DungeonContact::updateSight(const DungeonNode& here) {
    const std::vector<const DungeonRoomData*> connected = _dungeon.plan.connectedRooms(here.room);
    // The party sees its own room and those directly connected to it.
    for (const Ref<DungeonNode>& node : _dungeon.nodes())
        node->setVis(node == &here || std::ranges::count(connected, &node->room) > 0);
    std::ranges::for_each(_dungeon.nodes(), &DungeonNode::updateFog);
}

void DungeonContact::use(DungeonObject& object) {
    if (!object.node() || object.disabled())
        return;
    if (object.instant())
        checkPlayerTile();
    else
        executeObject(object);
}

void DungeonContact::checkPlayerTile() {
    // The last footstep is the party's room. activateObject leaves one room in the list, so there
    // is still a last entry after an activation.
    DungeonNode& node = *_dungeon.getNode(*_footsteps.back());
    const Ref<DungeonObject> object = node.object();
    if (_dungeon.extension->busy() || node.empty() || !object->instant())
        return;
    const GridTile *here = _dungeon.party().tile(), *there = object->tile();
    // An object with a distance is picked up from a nearby tile; one without it needs the party on
    // its very tile.
    if (object->distance() > 0 ? std::ranges::count(_dungeon.getNearbyTiles(*there), here) == 0 : here != there)
        return;
    // Comes before the release, because activateObject sends nothing for an object without a node.
    // The loot is taken without waiting for the answer.
    executeObject(*object, false);
    node.releaseObject();
    if (object->distance() > 0)
        flyToParty(object);
    else
        take(*object);
}

void DungeonContact::flyToParty(const Ref<DungeonObject>& object) {
    object->stopPathing();
    Screen::DISPATCHER().on(GameEvent::FRAME_UPDATE, object.get(), [this, loot = object.get()] {
        // Read anew each frame, so the loot follows a party that walks on.
        const Point from{loot->x(), loot->y()}, to = _dungeon.party().gridPoint();
        const double distance = Util::getDistance(from, to);
        if (distance < PICK_UP_DISTANCE)
            return take(*loot);
        // At normal speed, loot 80 away covers half of the way in a frame, that is 40. From 160 on
        // the share is capped at 1, so that it does not shoot past the party.
        const double share = std::min(1.0, Util::testingSpeed() * distance / FLIGHT_DISTANCE);
        loot->setPosition(from.x + share * (to.x - from.x), from.y + share * (to.y - from.y));
    });
}

// The first stack is the player's at once, whatever the server will say.
void DungeonContact::take(DungeonObject& object) {
    if (!object.items.empty()) {
        const ItemData& stack = object.items.front();
        const DungeonPlayer& party = _dungeon.party();
        _dungeon.container().addToLayer(
            make<BattleText>(lang::UI_PLUS() + Util::numberFormat(stack.qty),
                             Util::colorUint(stack.itemRef->getItemColorHex()),
                             BattleText::Options{.at = {party.x(), party.y() - party.height() / 2}}),
            Grid::GRID_LAYER_TEXT);
        me().addItems({stack});
        _dungeon.report->addGains({stack});
        AudioManager::playSoundLink(std::string(stack.itemRef->getItemSoundLink()));
    }
    object.destroy();
    // The auto-pilot goes on only after the loot has arrived and is gone.
    _dungeon.movement->checkAutoPilot();
}

void DungeonContact::executeObject(DungeonObject& object, bool wait) {
    // Comes first, so that an object the player's settings refuse opens no window.
    if (me().autoPilot() && autoPilotDeclines(object))
        activateObject(object, true, DECLINED);
    else if (!object.objectRef)
        executeEncounter(&object);
    else if (locked(object))
        DialogManager::showDialog(make<DungeonTreasureWindow>(_dungeon, object));
    else if (object.type == DungeonObject::TYPE_MERCHANT)
        DialogManager::showDialog(make<DungeonMerchantWindow>(_dungeon, object),
                                  {.currencies = getPriceTiles(*object.items.front().itemRef)});
    else if (object.type == DungeonObject::TYPE_AD)
        DialogManager::showDialog(make<DungeonAdWindow>(_dungeon, object));
    else if (object.type == DungeonObject::TYPE_SHRINE && !me().autoPilot())
        confirmShrine(&object);
    else
        activateObject(object, wait);
}

void DungeonContact::confirmShrine(const Ref<DungeonObject>& shrine) {
    // The callback holds its own reference to the shrine while the question is open. A refusal
    // still hands over to the auto-pilot, which would otherwise stand still.
    confirm(
        this, shrine->objectRef->name(), lang::DUNGEON_OBJECT_CONFIRM({shrine->objectRef->name()}),
        [=, this] { activateObject(*shrine); }, [this] { _dungeon.movement->checkAutoPilot(); });
}

void DungeonContact::activateObject(const DungeonObject& object, bool wait, DungeonOffer offer) {
    _dungeon.movement->dropTarget();
    // The object may have left its room since it was chosen, for example while a question was
    // open; then nothing is sent.
    if (!object.node())
        return;
    addFootstep(object.node()->room);
    // Sends the way since the last activation and begins the next one in the object's room. After
    // stops in A and B, an object in C sends A, B, C and leaves C.
    _dungeon.extension->doObjectActivate(std::exchange(_footsteps, {&object.node()->room}), wait, offer.currencyID,
                                         offer.currencyCost);
}

void DungeonContact::pauseRun() {
    // An encounter calls this more than once; the later calls must not set the phase or pause the
    // music again.
    if (_dungeon.extension->paused())
        return;
    _dungeon.extension->setPhase(DungeonExtension::APPROACH);
    // Nothing that was still to be decided can be done now.
    DialogManager::clearDialogs(DialogManager::Clear::WINDOW);
    _dungeon.movement->halt();
    scenes()->pauseMusic();
}

void DungeonContact::cancelEncounter() {
    if (!_dungeon.extension->paused())
        return;
    // Drops the delay, the enemy's walk and the story's callbacks, so that no fight begins after
    // the run has resumed.
    cancelCallbacks(_encounter.get());
    scenes()->resumeMusic();
    _dungeon.extension->resume();
}

void DungeonContact::startEncounter(const Ref<DungeonObject>& enemy) {
    if (_dungeon.extension->busy()) {
        // The room counts as entered only when the answer has come.
        _focusNode = nullptr;
        return;
    }
    pauseRun();
    DungeonPlayer& party = _dungeon.party();
    enemy->stopPathing();
    AudioManager::playSoundLink(SoundRef::ENCOUNTER);
    enemy->setExclamation(true);
    party.setExclamation(true);
    // Only the sign of the difference gives a side: with the party at 100 and the enemy at 160 it
    // is -60. At the same x the enemy keeps its facing.
    if (party.x() != enemy->x())
        enemy->setFacing(party.x() - enemy->x());
    DelayFunction::delay(APPROACH_DELAY / Util::testingSpeed(), _encounter.get(), [=, this] { approach(enemy); });
}

void DungeonContact::approach(const Ref<DungeonObject>& enemy) {
    enemy->setExclamation(false);
    _dungeon.party().setExclamation(false);
    std::vector<GridTile*> path = _dungeon.generatePath(*enemy, _dungeon.party().tile());
    // A single tile would leave nothing to walk once the last one is removed, so the fight begins
    // at once.
    if (path.size() < 2)
        return executeEncounter(enemy);
    // The path ends on the party's own tile; without it the enemy stops just before the party.
    path.pop_back();
    enemy->on(GridEvent::MOVEMENT_END, _encounter.get(), [this, arrived = enemy.get()] {
        // Removed at once, so that a later walk of the same enemy does not start the fight again.
        arrived->off(GridEvent::MOVEMENT_END, _encounter.get());
        arrived->setSpeedMult(1);
        executeEncounter(arrived);
    });
    enemy->setSpeedMult(APPROACH_SPEED_MULT);
    enemy->setPath(path);
}

// The activation goes out once, also when the story is taken away before its last page.
void DungeonContact::executeEncounter(const Ref<DungeonObject>& enemy) {
    // executeObject comes straight here without startEncounter, so the run may not be paused yet.
    pauseRun();
    const auto fight = [=, this] {
        // The story's end and its closing both lead here. Whichever comes first drops the other.
        cancelCallbacks(_encounter.get());
        activateObject(*enemy);
    };
    const Ref<EncounterRef> encounter = enemy->encounter();
    // There is a popup to listen to only if a story is shown; an enemy without an encounter has
    // none.
    if (DialogPopup* story = showStoryOnce(encounter ? encounter->getDialogStart() : nullptr, _encounter.get(), fight))
        story->on(Event::CLOSE, _encounter.get(), fight);
}
