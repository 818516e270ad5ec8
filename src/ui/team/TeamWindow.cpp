/*
 * Edits a team that lives in the slot tiles themselves: getTileTeammates() reads it back from
 * them, and no second list is kept. fillSlots(), setSlot() and swapSlots() all end in
 * updateTiles(), which drops lost teammates and recomputes the ranges and the total. accept() asks
 * about gaps or empty slots first, and complete() then stores the team and sends Event::SELECT.
 */
#include "ui/team/TeamWindow.h"

#include "events/tween/TweenEvent.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/sound/SoundRef.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"
#include "ui/team/TeamGroupTile.h"
#include "ui/team/TeamObject.h"
#include "ui/team/TeamSelectWindow.h"
#include "ui/team/TeamTile.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/utility/DragSwap.h"
#include "ui/utility/ListView.h"

namespace {

constexpr int DRAG_THRESHOLD = 5;
// More than any content has; limits what a broken table can ask for.
constexpr int MAX_SLOTS = 100;

// The cast is unchecked. It holds because createTiles() adds nothing but TeamTiles to the
// DragSwap.
TeamTile& asTile(DisplayObject& item) {
    return static_cast<TeamTile&>(item);
}

}  // namespace

TeamWindow::TeamWindow(int type, const TeamRules& teamRules)
    : GameSpriteWindow("team/TeamWindow"),
      type(type),
      teamRules(teamRules) {
    listenForClose();
    listenForForward(this, &TeamWindow::accept);
    onPress("acceptBtn", &TeamWindow::accept);
    // this-> picks the member: the constructor's parameter has the same name but is gone by the
    // time the button is pressed.
    onPress("autoBtn", [this] { fillSlots(getAutoAssignedTeam(this->teamRules)); });
    onPress("clearBtn", [this] { fillSlots({}); });
    DisplayObject& total = part<DisplayObject>("total");
    total.setHandCursor(true);
    lightUp(total, 0.15);
    onPress(total, [] { inform(lang::UI_STATS(), lang::UI_TOTAL_STATS()); });
    addEventListener(TweenEvent::SCROLL_IN_COMPLETE, this, &TeamWindow::checkTutorial);
    for (const CharacterEvent::Type change :
         {CharacterEvent::FRIEND_CHANGE, CharacterEvent::GUILD_MEMBER_CHANGE, CharacterEvent::GUILD_CHANGE})
        me().addEventListener(change, this, &TeamWindow::updateTiles);

    // The tiles must exist first, since fillSlots() only writes into those it finds.
    createTiles();
    const TeamData* saved = me().teams->getTeam(type, teamRules);
    // A saved team passes through the rules again. If nobody is left of it, fillSlots() still puts
    // the player in the first slot.
    fillSlots(saved ? getAllowedTeammates(saved->teammates, teamRules) : getAutoAssignedTeam(teamRules));
}

TeamWindow::~TeamWindow() = default;

void TeamWindow::createTiles() {
    ListView& list = placeList({}, hasGroups() ? "groups" : "slots");
    // At least one tile is made, and the group size is at least 1 because it divides below. A size
    // of 0 with 3 slots still counts as grouped and gives three groups of one.
    const int slots = std::clamp(teamRules.slots, 1, MAX_SLOTS), groupSize = std::max(1, teamRules.size);
    std::vector<Ref<GameSpriteContainer>> entries;
    double height = 0;
    for (int slot = 0; slot < slots; ++slot) {
        // With 6 slots in groups of 3, headings 1 and 2 come before slots 0 and 3. Headings go
        // into the entries only, so an index into _tiles remains the slot number.
        if (hasGroups() && slot % groupSize == 0)
            entries.push_back(make<TeamGroupTile>(slot / groupSize + 1));
        entries.push_back(_tiles.emplace_back(make<TeamTile>(*this, slot, slot == slots - 1)));
    }
    for (const Ref<GameSpriteContainer>& entry : entries)
        height += entry->box().height;
    list.stackTiles(entries);

    // In a list that scrolls, a drag is a swipe.
    if (height > list.height()) {
        // Without a DragSwap to report clicks, the frames need their own press handlers.
        for (const Ref<TeamTile>& tile : _tiles)
            onPress(tile->frame, [slot = tile.get()] { slot->activate(); });
        return;
    }
    // Made only when all entries fit the list. An empty slot is not movable, and a drag resets the
    // brightness that the frame's highlight may have left.
    _drag = make<DragSwap>(DragSwap::Options{
        .threshold = DRAG_THRESHOLD,
        .centered = false,
        .swapped = [this](auto& dragged, auto& target) { swapSlots(asTile(dragged).slot, asTile(target).slot); },
        .clicked =
            [](DisplayObject& item) {
                AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
                asTile(item).activate();
            },
        .movable = [](DisplayObject& item) { return asTile(item).object() != nullptr; },
        .dragging = [](DisplayObject& item, bool) { Util::adjustBrightness(&asTile(item).frame, 0); }});
    for (const Ref<TeamTile>& tile : _tiles)
        _drag->add(*tile, tile->frame);
}

// Gaps close here: A, empty, B gives {A, B}, so a position in the result need not be a slot
// number.
Teammates TeamWindow::getTileTeammates() const {
    Teammates teammates;
    for (const Ref<TeamTile>& tile : _tiles)
        if (tile->object())
            teammates.push_back(tile->object()->data);
    return teammates;
}

void TeamWindow::fillSlots(const Teammates& teammates) {
    const Teammates team = teammates.empty() ? Teammates{TeammateData::own()} : teammates;
    // Teammates beyond the last slot are dropped: a team of three in two slots loses its third.
    for (const Ref<TeamTile>& tile : _tiles)
        tile->setTeammate(tile->slot < int(team.size()) ? std::optional(team[tile->slot]) : std::nullopt);
    updateTiles();
}

void TeamWindow::setSlot(int slot, const std::optional<TeammateData>& teammate) {
    _tiles.at(slot)->setTeammate(teammate);
    updateTiles();
}

void TeamWindow::swapSlots(int first, int second) {
    // The copy comes first because setTeammate() replaces the object that holds the data. An index
    // out of range throws in at() before any tile has changed, and setSlot() refreshes the stats
    // once for both.
    const std::optional<TeammateData> moved = _tiles.at(first)->teammate();
    _tiles[first]->setTeammate(_tiles.at(second)->teammate());
    setSlot(second, moved);
}

void TeamWindow::chooseTeammate(int slot) {
    const auto window = make<TeamSelectWindow>(me().getTeammates(teamRules), getTileTeammates(), teamRules);
    // The slot number is kept with the listener, so the choice lands in the slot that asked for
    // it. The list is a plain pointer, as the listener belongs to that same window.
    window->on(Event::SELECT, this, [this, slot, list = window.get()] { setSlot(slot, list->selectedTeammate()); });
    DialogManager::showDialog(window, {.parent = this});
}

// A friend or a guildmate may have been lost since he was chosen.
void TeamWindow::updateTiles() {
    // Lost teammates go first, so that they count neither in the ranges nor in the total.
    for (const Ref<TeamTile>& tile : _tiles)
        if (tile->object() && !tile->object()->data.resolves())
            tile->setTeammate(std::nullopt);
    StatRanges ranges;
    double total = 0;
    for (const Ref<TeamTile>& tile : _tiles)
        if (const TeamObject* object = tile->object()) {
            ranges.include(object->stats);
            total += object->stats.total();
        }
    // A second pass is needed: the ranges are complete only after the last teammate, and one
    // change can affect how all the others are shown.
    for (const Ref<TeamTile>& tile : _tiles)
        if (tile->object())
            tile->object()->updateStats(ranges);
    showText(part<Sprite>("total").part<DisplayObject>("totalTxt"), Util::numberFormat(total, false));
}

void TeamWindow::accept() {
    const auto filled = [](const Ref<TeamTile>& tile) { return tile->object() != nullptr; };
    // Partitioned means that no filled slot follows an empty one. Filled, empty, filled asks to
    // close the gap, which only rearranges the tiles, so the player has to accept again. Filled,
    // filled, empty goes on to the question about a team that is not full. Without groups, a gap
    // leads to that question too.
    if (hasGroups() && !std::ranges::is_partitioned(_tiles, filled))
        confirm(this, lang::UI_TEAM(), lang::UI_TEAM_REORDER_CONFIRM(), [this] { fillSlots(getTileTeammates()); });
    else if (!std::ranges::all_of(_tiles, filled))
        confirm(this, lang::UI_TEAM(), lang::UI_TEAM_NOT_FULL_CONFIRM(), [this] { complete(); });
    else
        complete();
}

void TeamWindow::complete() {
    // Type and rules go along with the team, as the constructor looks a saved team up by both.
    me().teams->setTeam({type, teamRules, getTileTeammates()});
    dispatchEvent(Event::SELECT);
}

// Runs once the window has scrolled in, because the spotlight measures the button's position when
// it lifts it.
void TeamWindow::checkTutorial() {
    if (teamRules.allowFamiliars)
        Tutorial::showStep(Tutorial::TEAM_SELECT_BUTTON,
                           {.object = &part<DisplayObject>("acceptBtn"), .arrow = Tutorial::DOWN, .shadow = false});
}
