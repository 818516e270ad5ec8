#include "ui/zone/ZoneWindow.h"

#include "dalcs/CharacterDALC.h"
#include "events/tween/TweenEvent.h"
#include "model/achievement/Achievements.h"
#include "model/assets/Asset.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/utility/CountText.h"
#include "model/zone/ZoneBook.h"
#include "model/zone/Zones.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"
#include "ui/dropdown/DropdownWindow.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/zone/MapView.h"
#include "ui/zone/ZoneNode.h"
#include "ui/zone/ZoneOpeners.h"

namespace {

// Those that are completed, or those that are not, among the unlocked ones.
std::vector<ZoneNode*> openNodes(const MapView& map, bool completed) {
    std::vector<ZoneNode*> nodes;
    for (const Ref<MapNode>& node : map.nodes())
        if (node->unlocked() && node->completed() == completed)
            nodes.push_back(static_cast<ZoneNode*>(node.get()));
    return nodes;
}

}  // namespace

ZoneWindow::ZoneWindow(const Ref<ZoneRef>& zone)
    : GameSpriteWindow("zone/ZoneWindow", {.scroll = false}),
      map(place("placeholderZone", make<MapView>())) {
    listenForClose();
    onPress("zonesBtn", &ZoneWindow::showZoneList);
    onPress("arrowLeftBtn", [this] { setZoneRef(getPreviousZone()); });
    onPress("arrowRightBtn", [this] { setZoneRef(getNextZone()); });
    map.addEventListener(MouseEvent::WHEEL, this, &ZoneWindow::onWheel);
    map.addEventListener(Event::COMPLETE, this, &ZoneWindow::onLoaded);
    addEventListener(Event::ADDED_TO_STAGE, this, &ZoneWindow::onAdded);
    addEventListener(TweenEvent::SCROLL_IN_COMPLETE, this, &ZoneWindow::onScrolledIn);
    setZoneRef(zone);
}

ZoneWindow::~ZoneWindow() = default;

// The dialog stack itself slides in a window that has slid out before.
void ZoneWindow::onAdded() {
    if (scrollingOut())
        return;
    center();
    scrollIn();
}

void ZoneWindow::onScrolledIn() {
    map.doUpdate(true);
    updateControls();
    checkChanges();
}

void ZoneWindow::setZoneRef(const Ref<ZoneRef>& zone) {
    if (!zone)
        return;
    _zone = zone;
    _loaded = false;
    _complete = me().zoneIsCompleted(zone->id);
    _loading.start({.giveUp = [this] { onLoaded(); }});
    showText("nameTxt", zone->name());
    updateControls();
    std::vector<Ref<MapNode>> nodes;
    for (const Ref<ZoneNodeRef>& nodeRef : zone->nodes())
        nodes.emplace_back(make<ZoneNode>(nodeRef))->on(Event::SELECT, this, [this, nodeRef] {
            showZoneNodeWindow(nodeRef, *this);
        });
    map.setMap(zone, std::move(nodes));
    if (me().zoneID() != zone->id) {
        me().setZoneID(zone->id);
        CharacterDALC::doSaveZoneID(zone->id);
    }
}

void ZoneWindow::reloadAssets() {
    map.reloadAssets();
}

void ZoneWindow::onLoaded() {
    if (std::exchange(_loaded, true))
        return;
    _loading.stop();
    if (stage() && !scrollingIn() && !scrollingOut())
        checkChanges();
}

void ZoneWindow::onWheel(const MouseEvent& event) {
    setZoneRef(event.delta < 0 ? getNextZone() : getPreviousZone());
}

void ZoneWindow::updateControls() {
    showText("starsTxt", formatCount(me().zones->getZoneStars(*_zone), _zone->getStarCount()));
    Util::setObjectEnabled(&part<DisplayObject>("arrowLeftBtn"), bool(getPreviousZone()));
    Util::setObjectEnabled(&part<DisplayObject>("arrowRightBtn"), bool(getNextZone()));
    for (const char* button : {"zonesBtn", "arrowLeftBtn", "arrowRightBtn"})
        showPart(button, me().zones->getHighestCompletedZoneID() > 0);
}

Ref<ZoneRef> ZoneWindow::getPreviousZone() const {
    for (int id : _zone->requiredZones)
        if (me().zoneIsUnlocked(id))
            return ZoneBook::lookup(id);
    return nullptr;
}

Ref<ZoneRef> ZoneWindow::getNextZone() const {
    for (const Ref<ZoneRef>& zone : ZoneBook::rows())
        if (me().zoneIsUnlocked(zone->id) && std::ranges::count(zone->requiredZones, _zone->id) > 0)
            return zone;
    return nullptr;
}

void ZoneWindow::showZoneList() {
    const std::vector<Ref<ZoneRef>> zones = ZoneBook::rows();
    std::vector<DropdownObject> options;
    for (const Ref<ZoneRef>& zone : zones)
        options.push_back({.label = zone->name(), .enabled = me().zoneIsUnlocked(zone->id)});
    const int current = int(std::ranges::find(zones, _zone) - zones.begin());
    DropdownWindow* list = DialogManager::showDialog(make<DropdownWindow>(lang::UI_ZONES(), options, current));
    list->on(Event::SELECT, this, [=, this] { setZoneRef(zones[list->selectedIndex()]); });
}

void ZoneWindow::checkChanges() {
    if (!_loaded)
        return;
    const bool wasComplete = std::exchange(_complete, me().zoneIsCompleted(_zone->id));
    if (_complete && !wasComplete) {
        updateAchievements();
        if (showCompleteNotification())
            return;
    }
    checkTutorial();
    _defeated = false;
}

bool ZoneWindow::showCompleteNotification() {
    const ZoneNotification* notification = _zone->getNotificationByType(ZoneNotification::TYPE_COMPLETE);
    if (!notification || Tutorial::hasPopup() || !stage())
        return false;
    inform(notification->name, notification->desc)->addEventListener(Event::CLOSE, this, &ZoneWindow::checkChanges);
    return true;
}

void ZoneWindow::checkTutorial() {
    if (!stage() || scrollingOut())
        return;
    const std::vector<ZoneNode*> available = openNodes(map, false), repeatable = openNodes(map, true);
    if (!available.empty()) {
        if (pointAt(Tutorial::ZONE_NODE, *available.front()))
            return;
        ZoneNode& last = *available.back();
        const Ref<ZoneNodeDifficultyRef> entry = last.zoneNodeRef->getFirstDifficultyRef();
        if (const TeamRules* rules = entry && entry->teamRules.slots > 1 ? &entry->teamRules : nullptr)
            if ((rules->allowFamiliars && pointAt(Tutorial::ZONE_NODE_FAMILIAR, last)) ||
                (rules->allowFriends && rules->allowGuildmates && pointAt(Tutorial::ZONE_NODE_PLAYERS, last)))
                return;
    }
    if (_defeated && !repeatable.empty() && pointAt(Tutorial::ZONE_NODE_DEFEAT, *repeatable.front()))
        return;
    if (getNextZone())
        Tutorial::showStep(Tutorial::ZONE_COMPLETE,
                           {.object = &part<DisplayObject>("arrowRightBtn"), .arrow = Tutorial::RIGHT, .tween = true});
}

// Only the very first step dims the map, and it is saved with the next one.
bool ZoneWindow::pointAt(int step, ZoneNode& node) {
    const bool first = step == Tutorial::ZONE_NODE;
    // A node that has just opened is still zooming in, and the bubble is to stand above its final size.
    const double zoom = node.scaleX();
    node.setScale(1);
    const bool shown = Tutorial::showStep(step, {.object = &node,
                                                 .arrow = Tutorial::DOWN,
                                                 .tween = first,
                                                 .shadow = first,
                                                 .dispatcher = &node.asset(),
                                                 .save = !first});
    node.setScale(zoom);
    return shown;
}
