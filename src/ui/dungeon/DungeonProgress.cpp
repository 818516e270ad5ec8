#include "ui/dungeon/DungeonProgress.h"

#include "dalcs/BaseDALC.h"
#include "model/audio/AudioManager.h"
#include "model/character/Analytics.h"
#include "model/character/Character.h"
#include "model/dungeon/DungeonEntity.h"
#include "model/language/LanguageLink.h"
#include "model/sound/SoundRef.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/Numbers.h"
#include "model/variable/VariableBook.h"
#include "model/zone/ZoneNodeRef.h"
#include "model/zone/Zones.h"
#include "server/DungeonConstants.h"
#include "ui/battle/BattleText.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayEffects.h"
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
// How far below a party tile's centre its floating texts begin, and the height of a line.
constexpr double GAIN_TEXT_OFFSET = 10, GAIN_TEXT_HEIGHT = 24;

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
    window->endWait();
    window->scrollOut();
}

}  // namespace

void DungeonProgress::doPlayerExit() {
    if (!_dungeon.extension->doPlayerExit())
        return;
    _dungeon.movement->halt();
    _exit.start();
}

void DungeonProgress::onBusyChange() {
    _dungeon.checkObjects();
}

void DungeonProgress::onPlayerExit(int charID) {
    if (charID == me().id())
        end();
    else
        _dungeon.removePlayer(charID);
}

void DungeonProgress::end() {
    if (_dungeon.extension->phase() == DungeonExtension::LEFT)
        return;
    _dungeon.extension->setPhase(DungeonExtension::LEFT);
    _dungeon.report->trackEnd(_outcome);
    _exit.stop();
    _dungeon.dispatchEvent(Event::COMPLETE);
}

void DungeonProgress::onPlayerDefeat(int charID) {
    if (charID != me().id())
        return;
    _outcome = COMPLETE_TYPE_LOSE;
    doPlayerExit();
}

void DungeonProgress::onObjectAdd(int row, int column, const Message& record) {
    if (DungeonNode* node = _dungeon.getNode(row, column))
        node->setObject(DungeonObject::fromMessage(record));
}

void DungeonProgress::onObjectRemove(int row, int column, bool used) {
    DungeonNode* node = _dungeon.getNode(row, column);
    if (!node)
        return;
    if (const Ref<DungeonObject> object = node->object()) {
        if (used)
            playSoundOf(*object);
        closeObjectWindow(object.get());
    }
    node->setObject(nullptr);
    if (!used)
        _dungeon.movement->checkAutoPilot();
}

void DungeonProgress::onObjectDisable(int row, int column) {
    DungeonNode* node = _dungeon.getNode(row, column);
    if (!node)
        return;
    if (const Ref<DungeonObject> object = node->object()) {
        playSoundOf(*object);
        closeObjectWindow(object.get());
    }
    node->disableObject();
    _dungeon.movement->checkAutoPilot();
}

DungeonEntity* DungeonProgress::getEntity(int charID, int entityIndex) const {
    const DungeonPlayer* player = _dungeon.getPlayer(charID);
    return player ? player->getEntity(entityIndex) : nullptr;
}

void DungeonProgress::onEntityValues(int charID, const std::vector<Message>& records, bool display) {
    bool healed = false, hurt = false;
    for (const Message& values : records)
        if (DungeonEntity* entity = getEntity(charID, values.get(wire::DUNGEON_ENTITY_INDEX))) {
            const int health = entity->healthCurrent(), shield = entity->shieldCurrent();
            if (display)
                healed |= showGains(*entity, values);
            entity->setValues(values);
            hurt |= display && _dungeon.partyTiles().tileOf(*entity) &&
                    (entity->healthCurrent() < health || entity->shieldCurrent() < shield);
        }
    if (hurt)
        AudioManager::playSoundPoolLink(SoundPoolRef::DAMAGE);
    if (healed)
        AudioManager::playSoundLink(SoundRef::HEAL);
}

bool DungeonProgress::showGains(const DungeonEntity& entity, const Message& values) const {
    const DungeonEntityTile* tile = _dungeon.partyTiles().tileOf(entity);
    if (!tile)
        return false;
    double y = tile->y() + GAIN_TEXT_OFFSET;
    const auto show = [&](const std::string& text, Color color) {
        tile->parent()->addChild(make<BattleText>(text, color, BattleText::Options{.at = {tile->x(), y}}));
        y += GAIN_TEXT_HEIGHT;
    };
    const double gain = double(values.get(wire::DUNGEON_ENTITY_HEALTH_CURRENT)) - entity.healthCurrent();
    if (gain > 0)
        show("+" + Util::numberFormat(gain), BattleText::COLOR_GREEN);
    if (const int meter = values.get(wire::DUNGEON_ENTITY_METER);
        meter > entity.meter() && meter == VariableBook::battleMeterMax())
        show(lang::UI_MAX(), BattleText::COLOR_CYAN);
    return gain > 0;
}

void DungeonProgress::onEntityUpdate(int charID, int entityIndex, const Message& record) {
    if (DungeonEntity* entity = getEntity(charID, entityIndex)) {
        entity->update(record);
        _dungeon.getPlayer(charID)->updateFormation();
    }
}

void DungeonProgress::onEntityOrder(int charID, const std::vector<int>& order) {
    if (DungeonPlayer* player = _dungeon.getPlayer(charID)) {
        player->setEntityOrder(order);
        _dungeon.partyTiles().update();
    }
    goOn();
}

void DungeonProgress::onUseConsumable(int charID, int entityIndex, int consumablesLeft) {
    if (DungeonEntity* entity = getEntity(charID, entityIndex))
        entity->setConsumables(consumablesLeft);
    goOn();
}

void DungeonProgress::goOn() {
    _dungeon.contact->onStep();
    _dungeon.movement->resumeAutoPilot();
}

void DungeonProgress::onDungeonComplete(const ItemDatas& rewards) {
    if (!defeated())
        _outcome = COMPLETE_TYPE_WIN;
    if (_dungeon.zoneEntry)
        me().addCompletion(*_dungeon.zoneEntry);
    _rewards = rewards;
    FernwickAnalytics::checkEconomyTransaction(
        {ECONOMY_TYPE_ZONE_NODE_REWARD, ECONOMY_CONTEXT_ZONE, CURRENCY_TYPE_EARNED}, {}, {}, rewards);
    me().addItems(rewards);
    myAnalytics().incrementValue(Analytics::DUNGEONS_WON);
    FernwickAnalytics::trackCrossPromotion();
}

void DungeonProgress::onItemsAdded(const ItemDatas& items) {
    me().addItems(items);
    _dungeon.report->addGains(items);
    if (auto* merchant = DialogManager::find<DungeonMerchantWindow>())
        merchant->reportSale();
    ItemListWindow* window = showItems(items, {.added = true});
    window->addEventListener(Event::CLOSE, _dungeon.movement.get(), &DungeonMovement::checkAutoPilot);
    if (me().autoPilot())
        DelayFunction::delay(ITEM_WINDOW_SECONDS / Util::testingSpeed(), window, [window] {
            if (me().autoPilot() && !Tutorial::hasPopup() && window->stage())
                window->scrollOut();
        });
    closeObjectWindow(nullptr);
}

void DungeonProgress::onItemsRemoved(const ItemDatas& items) {
    me().removeItems(items);
}

void DungeonProgress::onCurrency(const Message& balance) {
    me().checkCurrencyChanges(balance, false);
}

// A refused battle or exit gives the run back to the player.
void DungeonProgress::onError(int errorCode) {
    if (auto* window = DialogManager::find<DungeonObjectWindow>())
        window->endWait();
    if (_dungeon.extension->phase() == DungeonExtension::LEAVING) {
        _exit.stop();
        _dungeon.extension->resume();
    }
    _dungeon.contact->cancelEncounter();
    _dungeon.contact->onStep();
    // A refused formation goes back.
    _dungeon.partyTiles().update();
    showErrorCode(errorCode);
}

bool DungeonProgress::dialogOpen() const {
    return _dialog && _dialog->stage() && !_dialog->scrollingOut();
}

void DungeonProgress::showComplete() {
    if (dialogOpen())
        return;
    _dialog = inform(lang::UI_COMPLETE(), lang::UI_COMPLETE_DUNGEON());
    _dialog->on(Event::CLOSE, this, [] {
        DialogManager::updateRestrictions();
        if (auto* autoPilot = DialogManager::getBattleUI<MenuInterfaceAutoPilotTile>())
            autoPilot->checkTutorial();
    });
}

void DungeonProgress::showCleared() {
    if (dialogOpen())
        return;
    _dialog = confirm(this, lang::UI_CLEARED(), lang::UI_CLEARED_DUNGEON_CONFIRM(), [this] {
        AudioManager::playSoundLink(SoundRef::DUNGEON_COMPLETE);
        doPlayerExit();
    });
}
