/*
 * Keeps an event's window in step with the schedule, the player's standing and the loot that
 * waits. Opening the window, the refresh button and the end of the countdown all lead to refresh,
 * which reads the schedule first and then sends the loot check and the request for the standings.
 * The two requests wait independently of each other. Their answers end in setLootID and setStats,
 * which bring the buttons and texts up to date.
 */
#include "ui/event/EventWindow.h"

#include "dalcs/CharacterDALC.h"
#include "dalcs/LeaderboardDALC.h"
#include "events/character/CharacterEvent.h"
#include "hub/EventLoot.h"
#include "model/character/Inventory.h"
#include "model/event/EventBook.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Numbers.h"
#include "model/utility/Parse.h"
#include "ui/currency/CurrencyTile.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/dialog/TextWindow.h"
#include "ui/display/DisplayColor.h"
#include "ui/event/BonusDropdown.h"
#include "ui/event/EventOpeners.h"
#include "ui/event/EventRewardsWindow.h"
#include "ui/event/Trophy.h"
#include "ui/item/ItemOpeners.h"
#include "ui/team/TeamOpeners.h"
#include "ui/team/TeamWindow.h"
#include "ui/utility/Spinner.h"

namespace {

ItemDatas entryConsumables(int eventType) {
    return me().inventory->getConsumablesByCurrencyID(EventRef::getCurrencyID(eventType));
}

}  // namespace

void showEntryConsumables(int eventType) {
    showUsableItems(entryConsumables(eventType));
}

EventWindow::EventWindow(const EventDescription& description, const WindowOptions& options)
    : GameSpriteWindow(description.layout, options),
      description(description),
      _countdown(make<EventCountdown>(*this, description.type, description.plainLine)),
      _cooldown(make<RefreshCooldown>(*this)) {
    showText("nameTxt", EventRef::getEventTypeName(description.type));
    listenForClose();
    onPress("refreshBtn", &EventWindow::refresh);
    onPress("ranksBtn", &EventWindow::showRanks);
    onPress("rewardsBtn", &EventWindow::showRewards);
    _countdown->addEventListener(Event::COMPLETE, this, &EventWindow::refresh);
    wireOptionalParts();
}

void EventWindow::wireOptionalParts() {
    static constexpr std::pair<const char*, void (EventWindow::*)()> BUTTONS[] = {
        {"playBtn", &EventWindow::play},
        {"lootBtn", &EventWindow::doEventLootItems},
        {"helpBtn", &EventWindow::showHelp},
        {"teamBtn", &EventWindow::selectTeam}};
    // Layouts differ, so a missing button is passed over. The table holds member pointers, and
    // play is virtual, so its button reaches the subclass's override.
    for (const auto& [name, action] : BUTTONS)
        if (DisplayObject* button = findPart<DisplayObject>(name))
            onPress(*button, action);
    if (findPart<DisplayObject>("currency"))
        place("currency", make<CurrencyTile>(&me(), EventRef::getCurrencyID(description.type)));
    if (findPart<DisplayObject>("consumablesBtn")) {
        onPress("consumablesBtn", [this] { showEntryConsumables(description.type); });
        // The consumables can run out or arrive while the window is open, so a change of the
        // inventory decides anew whether the button shows.
        me().addEventListener(CharacterEvent::INVENTORY_CHANGE, this, &EventWindow::updateConsumablesButton);
        updateConsumablesButton();
    }
}

// This work cannot move into the constructor: showEvent, showStats and checkTutorial are virtual,
// and calls from there would not reach the subclass.
void EventWindow::created() {
    GameSpriteWindow::created();
    setLootID(-1);
    refresh();
}

void EventWindow::refresh() {
    updateEvent();
    doEventLootCheck();
    doEventStats();
}

void EventWindow::updateEvent() {
    // This has to be a copy. event() returns a reference, which would follow the update and hide
    // the change from the comparison below.
    const Ref<EventRef> before = event();
    _countdown->update();
    // A switch to another event, or to none, blanks the standings, so that the old numbers do not
    // stand under the new event.
    if (event() != before)
        setStats({});
    if (findPart<DisplayObject>("valueLabelTxt"))
        showText("valueLabelTxt", event() ? event()->getCurrentTypeName()
                                          : EventRef::getRankingName(description.type, EventRef::RANKING_HIGHEST));
    if (findPart<DisplayObject>("altLabelTxt"))
        showText("altLabelTxt", event() ? event()->getAltTypeName() : lang::UI_POINTS());
    if (DisplayObject* teamBtn = findPart<DisplayObject>("teamBtn"))
        Util::setObjectEnabled(teamBtn, bool(event()));
    updatePlayButton();
    updateBonusDropdown();
    showEvent();
}

void EventWindow::updatePlayButton() {
    // Without an event the button is disabled for all types; a pending request for the standings
    // disables it only where the description says so.
    if (playBtn)
        Util::setObjectEnabled(playBtn, event() && !(_standing->pending() && description.playAwaitsStats));
}

void EventWindow::updateBonusDropdown() {
    if (findPart<DisplayObject>("cost"))
        _bonus = &place("cost", make<BonusDropdown>(description.type, event(), description.bonus));
}

// Needs a layout with the place "cost", since _bonus stays null without it. The same holds for
// allowEnter below.
int EventWindow::bonusID() const {
    return _bonus->bonusID();
}

bool EventWindow::allowEnter() const {
    return _bonus->checkCost();
}

void EventWindow::doEventStats() {
    // While an answer is awaited, neither the cooldown nor the shown standings are touched.
    if (_standing->pending())
        return;
    _cooldown->restart();
    if (event()) {
        const int id = event()->id;
        // The id is fixed when the question is put and handed on with the reply, so that onStats
        // can tell whether the event has changed since.
        _standing->ask([=, this] { return description.stats(id); },
                       [=, this](const Message& reply) { onStats(id, reply); });
    }
    // Comes after the question, when pending() is already true: the texts go blank, the spinner
    // runs and play may be disabled. Without an event nothing is pending, and the spinner stays
    // off.
    setStats({});
}

// The inquiry is no longer pending when this runs, so a new question for the current event is
// accepted, and setStats stops the spinner.
void EventWindow::onStats(int eventID, const Message& reply) {
    // The event has ended while the reply was on its way.
    if (!event() || event()->id != eventID)
        return doEventStats();
    const bool failed = reply.has(wire::ERROR_CODE);
    setStats(failed ? EventCharacterData() : EventCharacterData(reply));
    if (failed)
        showErrorCode(reply.get(wire::ERROR_CODE));
}

void EventWindow::setStats(const EventCharacterData& stats) {
    _stats = stats;
    if (Clip* loadingIcon = findPart<Clip>("loadingIcon"))
        showSpinner(*loadingIcon, _standing->pending());
    updatePlayButton();
    showStats();
}

void EventWindow::showStats() {
    const int rank = _stats.rank, highest = _stats.highest, points = _stats.points;
    showTrophy(part<Clip>("trophy"), rank);
    showText("rankTxt", rank > 0 ? Util::numberFormat(rank, false) : "-");
    showText("valueTxt", standingText(rank, event() ? event()->getCurrentValue(highest, points) : 0));
    if (findPart<DisplayObject>("altTxt"))
        showText("altTxt", standingText(rank, event() ? event()->getAltValue(highest, points) : 0));
}

std::string EventWindow::standingText(int rank, int value) const {
    return rank > 0 && event() ? event()->formatValue(value) : "-";
}

// A refusal has no id, and so counts as no loot.
void EventWindow::doEventLootCheck() {
    _lootCheck->ask(description.lootCheck, [this](const Message& reply) {
        // An answer that arrives during a claim is dropped: it may name the loot that is just
        // being claimed, and the claim reports the next id itself.
        if (!_claiming)
            setLootID(reply.get(wire::EVENT_ID, -1));
        checkTutorial();
    });
}

void EventWindow::setLootID(int lootID) {
    _lootID = lootID;
    // One of the two buttons shows at a time, so a layout with a lootBtn needs a playBtn as well.
    // Ids from 0 up count as loot.
    if (lootBtn) {
        lootBtn->setVisible(lootID >= 0);
        playBtn->setVisible(lootID < 0);
    } else if (lootID >= 0) {
        // The claim's callback comes back to setLootID, so several ended events are claimed one
        // after another until the id is -1.
        doEventLootItems();
    }
}

void EventWindow::doEventLootItems() {
    _claiming = true;
    claimEventLoot(*this, description.type, _lootID, [this](std::optional<int> nextID) {
        _claiming = false;
        // Without a value the id stays as it was, and a loot button remains for another try.
        if (nextID)
            setLootID(*nextID);
    });
}

void EventWindow::updateConsumablesButton() {
    showPart("consumablesBtn", !entryConsumables(description.type).empty());
}

void EventWindow::showRanks() {
    showEventRanks(*this, description.type, LeaderboardDALC::TYPE_PLAYERS);
}

void EventWindow::showRewards() {
    const EventRewardsOptions options{
        .rank = _stats.rank, .points = _stats.points, .communityPoints = _stats.communityPoints};
    DialogManager::showDialog(make<EventRewardsWindow>(description.type, options), {.parent = this});
}

void EventWindow::showHelp() {
    DialogManager::showDialog(
        make<TextWindow>(EventRef::getEventTypeName(description.type), Util::parseMultiLine(description.help())),
        {.parent = this});
}

// Relies on a running event; updateEvent disables teamBtn when there is none. Rules and type are
// copied, because the event may end while the team is chosen.
void EventWindow::selectTeam() {
    const TeamRules rules = event()->teamRules;
    const int type = event()->getTeamType();
    showTeamWindow(*this, type, rules, [rules, type](const Teammates& team) {
        // The window is looked up only now and may be gone already; the team is saved either way.
        if (TeamWindow* window = DialogManager::find<TeamWindow>())
            window->scrollOut();
        CharacterDALC::doSaveTeam(TeamData(type, rules, team));
    });
}
