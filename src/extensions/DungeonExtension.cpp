#include "extensions/DungeonExtension.h"

#include "dalcs/BaseDALC.h"
#include "model/audio/AudioManager.h"
#include "model/character/Analytics.h"
#include "model/character/Character.h"
#include "model/dungeon/DungeonEntity.h"
#include "model/platform/AppInfo.h"
#include "model/sound/SoundRef.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/Numbers.h"
#include "model/variable/VariableBook.h"
#include "model/zone/ZoneNodeRef.h"
#include "model/zone/Zones.h"
#include "runtime/net/ConnectionEvent.h"
#include "server/ServerNames.h"
#include "ui/battle/BattleText.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"
#include "ui/dialog/Dialogs.h"
#include "ui/dungeon/Dungeon.h"
#include "ui/dungeon/DungeonContact.h"
#include "ui/dungeon/DungeonEntityTile.h"
#include "ui/dungeon/DungeonMerchantWindow.h"
#include "ui/dungeon/DungeonMovement.h"
#include "ui/dungeon/DungeonNode.h"
#include "ui/dungeon/DungeonObject.h"
#include "ui/dungeon/DungeonObjectWindow.h"
#include "ui/dungeon/DungeonPartyTiles.h"
#include "ui/dungeon/DungeonPlayer.h"
#include "ui/dungeon/DungeonReport.h"
#include "ui/item/ItemListWindow.h"
#include "ui/menu/MenuInterfaceAutoPilotTile.h"
#include "ui/tutorial/Tutorial.h"

namespace {

// How long the auto-pilot leaves found items on the screen.
constexpr double ITEM_WINDOW_SECONDS = 1.5;
// How far below a party tile's centre its floating texts begin.
constexpr double GAIN_TEXT_OFFSET = 10;

void playSoundOf(const DungeonObject& object) {
    if (object.type == DungeonObject::TYPE_TREASURE)
        AudioManager::playSoundLink(SoundRef::TREASURE);
    else if (object.type == DungeonObject::TYPE_SHRINE)
        AudioManager::playSoundLink(SoundRef::SHRINE);
}

// Ends the window of an object, and the wait in it; for null, that of any object.
void closeObjectWindow(const DungeonObject* object) {
    DungeonObjectWindow* window = DialogManager::find<DungeonObjectWindow>();
    if (!window || window->scrollingOut() || (object && window->object != object))
        return;
    DialogManager::hideLoading();
    window->scrollOut();
}

}  // namespace

DungeonExtension::DungeonExtension(const Message& entry) : RoomExtension(ServerExtensions::DUNGEON_EXTENSION, entry) {}

void DungeonExtension::setDungeon(Dungeon* dungeon) {
    _dungeon = dungeon;
}

void DungeonExtension::clear() {
    RoomExtension::clear();
    _queue.clear();
    _dungeon = {};
}

// The messages themselves do not name their room, but the connection may; 0 where it does not.
bool DungeonExtension::isFromRoom(const ConnectionEvent& event) const {
    return _dungeon && (event.room() == 0 || event.room() == roomID());
}

void DungeonExtension::request(DungeonAction action, const Message& message, bool wait) {
    if (!_dungeon || _ended)
        return;
    send(int(action), message, wait);
    if (wait)
        setWaiting(true);
}

void DungeonExtension::doPlayerExit() {
    if (!_dungeon || _ended)
        return;
    request(DungeonAction::PLAYER_EXIT);
    _ended = true;
    _dungeon->movement->halt();
    _dungeon->report->trackEnd(getCompleteType());
    DialogManager::showLoading();
}

void DungeonExtension::abandon() {
    send(int(DungeonAction::PLAYER_EXIT), {}, false);
}

void DungeonExtension::doObjectActivate(const std::vector<const DungeonRoomData*>& path, bool wait, int currencyID,
                                        int currencyCost) {
    std::vector<int> rows, columns;
    for (const DungeonRoomData* room : path) {
        rows.push_back(room->row);
        columns.push_back(room->column);
    }
    request(DungeonAction::OBJECT_ACTIVATE,
            Message()
                .put(wire::DUNGEON_ROWS.as<std::vector<int>>(), rows)
                .put(wire::DUNGEON_COLUMNS.as<std::vector<int>>(), columns)
                .putIf(currencyID >= 0, wire::CURRENCY_ID, currencyID)
                .putIf(currencyCost >= 0, wire::CURRENCY_COST, currencyCost),
            wait);
}

void DungeonExtension::doEntityOrder(const std::vector<int>& order) {
    request(DungeonAction::ENTITY_ORDER, Message().put(wire::DUNGEON_ENTITIES.as<std::vector<int>>(), order));
}

void DungeonExtension::doUseConsumable(int consumableID, int entityIndex) {
    request(DungeonAction::USE_CONSUMABLE,
            Message().put(wire::ITEM_ID, consumableID).put(wire::DUNGEON_ENTITY_INDEX, entityIndex));
}

void DungeonExtension::setWaiting(bool waiting) {
    _waiting = waiting;
    if (_dungeon)
        _dungeon->checkObjects();
}

void DungeonExtension::endWait() {
    stopTimeout();
    setWaiting(false);
}

void DungeonExtension::onBattleBegun() {
    _inBattle = true;
    endWait();
}

void DungeonExtension::setPaused(bool paused) {
    _paused = paused;
    _inBattle &= paused;
    if (_dungeon)
        _dungeon->checkObjects();
    // A handler may clear the run or pause it again.
    _replaying = true;
    while (!_paused && !_queue.empty()) {
        const Message message = std::move(_queue.front());
        _queue.pop_front();
        handle(message);
    }
    _replaying = false;
}

bool DungeonExtension::queueContains(DungeonAction action) const {
    return std::ranges::any_of(_queue,
                               [=](const Message& message) { return message.get(wire::ACTION_TYPE) == int(action); });
}

void DungeonExtension::parse(int action, const Message& message) {
    setWaiting(false);
    // No battle will come to end the pause.
    if (DungeonAction(action) == DungeonAction::ERROR && !_inBattle)
        _dungeon->contact->cancelEncounter();
    if (_paused)
        _queue.push_back(message);
    else
        handle(message);
}

void DungeonExtension::handle(const Message& message) {
    using enum DungeonAction;
    static constexpr std::pair<DungeonAction, void (DungeonExtension::*)(const Message&)> HANDLERS[] = {
        {PLAYER_EXIT, &DungeonExtension::onPlayerExit},
        {PLAYER_DEFEAT, &DungeonExtension::onPlayerDefeat},
        {OBJECT_ADD, &DungeonExtension::onObjectAdd},
        {OBJECT_REMOVE, &DungeonExtension::onObjectRemove},
        {ENTITY_VALUES, &DungeonExtension::onEntityValues},
        {ENTITY_UPDATE, &DungeonExtension::onEntityUpdate},
        {ENTITY_ORDER, &DungeonExtension::onEntityOrder},
        {DUNGEON_COMPLETE, &DungeonExtension::onDungeonComplete},
        {USE_CONSUMABLE, &DungeonExtension::onUseConsumable},
        {ITEMS_ADDED, &DungeonExtension::onItemsAdded},
        {ITEMS_REMOVED, &DungeonExtension::onItemsRemoved},
        {OBJECT_DISABLE, &DungeonExtension::onObjectDisable},
        {ERROR, &DungeonExtension::onError},
        {CURRENCY, &DungeonExtension::onCurrency},
    };
    for (const auto& [action, handler] : HANDLERS)
        if (_dungeon && int(action) == message.get(wire::ACTION_TYPE))
            (this->*handler)(message);
}

const char* DungeonExtension::getCompleteType() const {
    return _defeated ? END_TYPE_LOSE : _complete ? END_TYPE_WIN : END_TYPE_QUIT;
}

DungeonNode* DungeonExtension::nodeOf(const Message& message) const {
    return _dungeon->getNode(message.get(wire::DUNGEON_NODE_ROW, -1), message.get(wire::DUNGEON_NODE_COLUMN, -1));
}

DungeonPlayer* DungeonExtension::playerOf(const Message& message) const {
    return _dungeon->getPlayer(message.get(wire::DUNGEON_PLAYER_CHARID));
}

DungeonEntity* DungeonExtension::entityOf(const Message& message) const {
    const DungeonPlayer* player = playerOf(message);
    return player ? player->getEntity(message.get(wire::DUNGEON_ENTITY_INDEX)) : nullptr;
}

void DungeonExtension::onPlayerExit(const Message& message) {
    _dungeon->report->trackEnd(getCompleteType());
    if (const int charID = message.get(wire::DUNGEON_PLAYER_CHARID); charID != me().id())
        return _dungeon->removePlayer(charID);
    if (std::exchange(_left, true))
        return;
    _ended = true;
    DialogManager::hideLoading();
    _dungeon->dispatchEvent(Event::COMPLETE);
}

void DungeonExtension::onPlayerDefeat(const Message& message) {
    if (message.get(wire::DUNGEON_PLAYER_CHARID) != me().id())
        return;
    _defeated = true;
    doPlayerExit();
}

void DungeonExtension::onObjectAdd(const Message& message) {
    for (const Message& record : message.get(wire::DUNGEON_NODES))
        if (DungeonNode* node = nodeOf(record))
            node->setObject(DungeonObject::fromMessage(record));
}

void DungeonExtension::onObjectRemove(const Message& message) {
    DungeonNode* node = nodeOf(message);
    if (!node)
        return;
    const bool used = message.get(wire::DUNGEON_OBJECT_USED);
    if (const Ref<DungeonObject> object = node->object()) {
        if (used)
            playSoundOf(*object);
        closeObjectWindow(object.get());
    }
    node->setObject(nullptr);
    if (!used)
        checkAutoPilot();
}

void DungeonExtension::onObjectDisable(const Message& message) {
    DungeonNode* node = nodeOf(message);
    if (!node)
        return;
    if (const Ref<DungeonObject> object = node->object()) {
        playSoundOf(*object);
        closeObjectWindow(object.get());
    }
    node->disableObject();
    checkAutoPilot();
}

// During a replay the later messages may still add an object or end the run; whoever ends the pause looks afterwards.
void DungeonExtension::checkAutoPilot() {
    if (!_replaying)
        _dungeon->checkAutoPilot();
}

void DungeonExtension::onEntityValues(const Message& message) {
    const DungeonPlayer* player = playerOf(message);
    if (!player)
        return;
    bool healed = false;
    for (const Message& values : message.get(wire::DUNGEON_ENTITIES))
        if (DungeonEntity* entity = player->getEntity(values.get(wire::DUNGEON_ENTITY_INDEX))) {
            if (message.get(wire::DUNGEON_DISPLAY))
                healed |= showGains(*entity, values);
            entity->setValues(values);
        }
    if (healed)
        AudioManager::playSoundLink(SoundRef::HEAL);
}

bool DungeonExtension::showGains(const DungeonEntity& entity, const Message& values) const {
    const DungeonEntityTile* tile = _dungeon->partyTiles().tileOf(entity);
    if (!tile)
        return false;
    const auto show = [tile](const std::string& text, Color color) {
        tile->parent()->addChild(
            make<BattleText>(text, color, BattleText::Options{.at = {tile->x(), tile->y() + GAIN_TEXT_OFFSET}}));
    };
    const double gain = double(values.get(wire::DUNGEON_ENTITY_HEALTH_CURRENT)) - entity.healthCurrent();
    if (gain > 0)
        show("+" + Util::numberFormat(gain), BattleText::COLOR_GREEN);
    if (const int meter = values.get(wire::DUNGEON_ENTITY_METER);
        meter > entity.meter() && meter == VariableBook::battleMeterMax())
        show("ui_max"_text(), BattleText::COLOR_CYAN);
    return gain > 0;
}

void DungeonExtension::onEntityUpdate(const Message& message) {
    if (DungeonEntity* entity = entityOf(message)) {
        entity->update(message);
        playerOf(message)->updateFormation();
    }
}

void DungeonExtension::onEntityOrder(const Message& message) {
    if (DungeonPlayer* player = playerOf(message)) {
        player->setEntityOrder(message.get(wire::DUNGEON_ENTITIES.as<std::vector<int>>()));
        _dungeon->partyTiles().update();
    }
}

void DungeonExtension::onUseConsumable(const Message& message) {
    if (DungeonEntity* entity = entityOf(message))
        entity->setConsumables(message.get(wire::DUNGEON_ENTITY_CONSUMABLES));
}

void DungeonExtension::onDungeonComplete(const Message& message) {
    _complete = true;
    if (_dungeon->zoneEntry)
        me().zones->addCompletion(*_dungeon->zoneEntry);
    if (message.has(wire::ITEM_LIST)) {
        _rewards = ItemData::listFromMessage(message);
        FernwickAnalytics::checkEconomyTransaction(
            {ECONOMY_TYPE_ZONE_NODE_REWARD, ECONOMY_CONTEXT_ZONE, CURRENCY_TYPE_EARNED}, message, {}, _rewards);
        me().addItems(_rewards);
    }
    myAnalytics().incrementValue(Analytics::DUNGEONS_WON);
    FernwickAnalytics::trackCrossPromotion();
}

void DungeonExtension::onItemsAdded(const Message& message) {
    const ItemDatas items = ItemData::listFromMessage(message);
    me().addItems(items);
    _dungeon->report->addGains(items);
    if (auto* merchant = DialogManager::find<DungeonMerchantWindow>())
        merchant->reportSale();
    ItemListWindow* window = showItems(items, {.added = true});
    window->addEventListener(Event::CLOSE, _dungeon.get(), &Dungeon::checkAutoPilot);
    if (me().autoPilot())
        DelayFunction::delay(ITEM_WINDOW_SECONDS / (AppInfo::TESTING ? AppInfo::TESTING_SPEED : 1), window, [window] {
            if (me().autoPilot() && !Tutorial::hasPopup() && window->stage())
                window->scrollOut();
        });
    closeObjectWindow(nullptr);
}

void DungeonExtension::onItemsRemoved(const Message& message) {
    me().removeItems(ItemData::listFromMessage(message));
}

void DungeonExtension::onError(const Message& message) {
    if (DialogManager::find<DungeonObjectWindow>())
        DialogManager::hideLoading();
    showErrorCode(message.get(wire::ERROR_CODE));
}

void DungeonExtension::onCurrency(const Message& message) {
    me().checkCurrencyChanges(message, false);
}

bool DungeonExtension::dialogOpen() const {
    return _dialog && _dialog->stage() && !_dialog->scrollingOut();
}

void DungeonExtension::showComplete() {
    if (dialogOpen())
        return;
    _dialog = inform("ui_complete"_text(), "ui_complete_dungeon"_text());
    _dialog->on(Event::CLOSE, this, [] {
        DialogManager::updateRestrictions();
        if (auto* autoPilot = DialogManager::getBattleUI<MenuInterfaceAutoPilotTile>())
            autoPilot->checkTutorial();
    });
}

void DungeonExtension::showCleared() {
    if (dialogOpen())
        return;
    _dialog = confirm(this, "ui_cleared"_text(), "ui_cleared_dungeon_confirm"_text(), [this] {
        AudioManager::playSoundLink(SoundRef::DUNGEON_COMPLETE);
        doPlayerExit();
    });
}
