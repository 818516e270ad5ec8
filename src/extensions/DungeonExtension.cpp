#include "extensions/DungeonExtension.h"

#include <algorithm>

#include "model/dungeon/DungeonPlan.h"
#include "runtime/net/ConnectionEvent.h"
#include "server/DungeonConstants.h"
#include "server/ServerNames.h"

using namespace ServerConstants;

DungeonExtension::DungeonExtension(const Message& entry) : RoomExtension(ServerExtensions::DUNGEON_EXTENSION, entry) {}

void DungeonExtension::clear() {
    RoomExtension::clear();
    _phase = LEFT;
    _queue.clear();
    _dungeon = {};
}

// The messages themselves do not name their room, but the connection may; 0 where it does not.
bool DungeonExtension::isFromRoom(const ConnectionEvent& event) const {
    return _dungeon && (event.room() == 0 || event.room() == roomID());
}

// The battle that was asked for does not come from the room, whatever else the room may tell meanwhile.
bool DungeonExtension::answers(int, const Message& message) const {
    return _phase != CHALLENGE || message.get(ACTION_TYPE) == int(DungeonAction::ERROR);
}

void DungeonExtension::setPhase(Phase phase) {
    if (_phase == LEFT)
        return;
    stopTimeout();
    _phase = phase;
    if (_dungeon)
        _dungeon->onBusyChange();
}

void DungeonExtension::parse(int action, const Message& message) {
    using Run = DungeonListener;
    using enum DungeonAction;
    // From an enemy's approach until its battle is over, the messages wait.
    constexpr int OPEN = EXPLORING | RESUMING | LEAVING;
    struct Push {
        DungeonAction action;
        // Those in which the run takes the message at once.
        int phases;
        void (*tell)(Run& run, const Message& push);
    };
    static constexpr Push PUSHES[] = {
        {PLAYER_EXIT, OPEN, [](Run& run, const Message& push) { run.onPlayerExit(push.get(DUNGEON_PLAYER_CHARID)); }},
        {PLAYER_DEFEAT, OPEN,
         [](Run& run, const Message& push) { run.onPlayerDefeat(push.get(DUNGEON_PLAYER_CHARID)); }},
        {OBJECT_ADD, OPEN,
         [](Run& run, const Message& push) {
             for (const Message& object : push.get(DUNGEON_NODES))
                 run.onObjectAdd(object.get(DUNGEON_NODE_ROW, -1), object.get(DUNGEON_NODE_COLUMN, -1), object);
         }},
        {OBJECT_REMOVE, OPEN,
         [](Run& run, const Message& push) {
             run.onObjectRemove(push.get(DUNGEON_NODE_ROW, -1), push.get(DUNGEON_NODE_COLUMN, -1),
                                push.get(DUNGEON_OBJECT_USED));
         }},
        {OBJECT_DISABLE, OPEN,
         [](Run& run, const Message& push) {
             run.onObjectDisable(push.get(DUNGEON_NODE_ROW, -1), push.get(DUNGEON_NODE_COLUMN, -1));
         }},
        {ENTITY_VALUES, OPEN,
         [](Run& run, const Message& push) {
             run.onEntityValues(push.get(DUNGEON_PLAYER_CHARID), push.get(DUNGEON_ENTITIES), push.get(DUNGEON_DISPLAY));
         }},
        {ENTITY_UPDATE, OPEN,
         [](Run& run, const Message& push) {
             run.onEntityUpdate(push.get(DUNGEON_PLAYER_CHARID), push.get(DUNGEON_ENTITY_INDEX), push);
         }},
        {ENTITY_ORDER, OPEN,
         [](Run& run, const Message& push) {
             run.onEntityOrder(push.get(DUNGEON_PLAYER_CHARID), push.get(DUNGEON_ENTITIES.as<std::vector<int>>()));
         }},
        {USE_CONSUMABLE, OPEN,
         [](Run& run, const Message& push) {
             run.onUseConsumable(push.get(DUNGEON_PLAYER_CHARID), push.get(DUNGEON_ENTITY_INDEX),
                                 push.get(DUNGEON_ENTITY_CONSUMABLES));
         }},
        // What the player receives counts after the exit too.
        {DUNGEON_COMPLETE, OPEN | LEFT,
         [](Run& run, const Message& push) { run.onDungeonComplete(ItemData::listFromMessage(push)); }},
        {ITEMS_ADDED, OPEN | LEFT,
         [](Run& run, const Message& push) { run.onItemsAdded(ItemData::listFromMessage(push)); }},
        {ITEMS_REMOVED, OPEN | LEFT,
         [](Run& run, const Message& push) { run.onItemsRemoved(ItemData::listFromMessage(push)); }},
        {CURRENCY, OPEN | LEFT, [](Run& run, const Message& push) { run.onCurrency(push); }},
        // The battle that was asked for will not come.
        {ERROR, OPEN | LEFT | CHALLENGE, [](Run& run, const Message& push) { run.onError(push.get(ERROR_CODE)); }},
    };

    const auto push = std::ranges::find(PUSHES, DungeonAction(action), &Push::action);
    if (!_dungeon || push == std::end(PUSHES))
        return;
    _dungeon->onBusyChange();
    if (_phase & push->phases)
        push->tell(*_dungeon, message);
    else
        _queue.push_back(message);
}

void DungeonExtension::resume() {
    setPhase(RESUMING);
    for (const Message& message : std::exchange(_queue, {}))
        parse(message.get(ACTION_TYPE), message);
    if (_phase == RESUMING)
        setPhase(EXPLORING);
}

void DungeonExtension::request(DungeonAction action, int phases, const Message& message, bool wait) {
    if (!_dungeon || !(_phase & phases))
        return;
    send(int(action), message, wait);
    _dungeon->onBusyChange();
}

bool DungeonExtension::doPlayerExit() {
    if (!(_phase & (EXPLORING | RESUMING)))
        return false;
    setPhase(LEAVING);
    request(DungeonAction::PLAYER_EXIT, LEAVING);
    return true;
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
    if (_phase == APPROACH)
        setPhase(CHALLENGE);
    request(DungeonAction::OBJECT_ACTIVATE, EXPLORING | CHALLENGE,
            Message()
                .put(DUNGEON_ROWS.as<std::vector<int>>(), rows)
                .put(DUNGEON_COLUMNS.as<std::vector<int>>(), columns)
                .putIf(currencyID >= 0, CURRENCY_ID, currencyID)
                .putIf(currencyCost >= 0, CURRENCY_COST, currencyCost),
            wait);
}

void DungeonExtension::doEntityOrder(const std::vector<int>& order) {
    request(DungeonAction::ENTITY_ORDER, EXPLORING, Message().put(DUNGEON_ENTITIES.as<std::vector<int>>(), order));
}

void DungeonExtension::doUseConsumable(int consumableID, int entityIndex) {
    request(DungeonAction::USE_CONSUMABLE, EXPLORING,
            Message().put(ITEM_ID, consumableID).put(DUNGEON_ENTITY_INDEX, entityIndex));
}
