/*
 * Lays the menu buttons over a room in two columns and keeps them up to date. The left column is
 * settled when the interface is built, while the event and NBP tiles on the right come and go.
 * Those pass through setPresent(), which adds or removes the button and lays out both columns
 * again. Screen and character events trigger the same updates later, and checkTutorial() points
 * its hints at these buttons.
 */
#include "ui/instance/InstanceInterface.h"

#include "model/character/Character.h"
#include "model/character/CharacterGuildData.h"
#include "model/event/PvPEventBook.h"
#include "model/guild/Guild.h"
#include "model/guild/GuildHallData.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/variable/VariableBook.h"
#include "server/ErrorCode.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/instance/Instance.h"
#include "ui/instance/RoomMode.h"
#include "ui/menu/MenuInterfaceEventTile.h"
#include "ui/menu/MenuInterfaceNBPTile.h"
#include "ui/menu/MenuTiles.h"
#include "ui/story/Story.h"
#include "ui/tutorial/Tutorial.h"

InstanceInterface::InstanceInterface(Instance& instance)
    : GameSprite("instance/InstanceInterface"),
      _instance(&instance),
      _questTile(makeMenuTile(MenuTile::QUEST)),
      _pvpTile(makeMenuTile(MenuTile::PVP)),
      _craftTile(makeMenuTile(MenuTile::CRAFT)),
      _fishingTile(makeMenuTile(MenuTile::FISHING)),
      _editBtn(make<MenuButton>(
          MenuButton::Options{.icon = "hall-edit", .text = lang::UI_EDIT_HALL(), .action = [this] { onEdit(); }})),
      _nbpTile(make<MenuInterfaceNBPTile>()),
      _left{_questTile, _pvpTile, _craftTile},
      _right{_fishingTile} {
    setMouseEnabled(false);
    place("editBtn", _editBtn);
    // The order of adding is the order on screen, from top to bottom. Visibility is read once, so
    // a later change does not alter this column.
    if (VariableBook::brawlVisible())
        _left.push_back(makeMenuTile(MenuTile::BRAWL));
    if (VariableBook::raidVisible())
        _left.push_back(makeMenuTile(MenuTile::RAID));
    for (const Ref<MenuButton>& button : _left)
        addChild(button);
    addChild(_fishingTile);
    addEventTile(make<MenuInterfaceEventTokenTile>());
    addEventTile(make<MenuInterfaceEventBadgeTile>());
    if (AppInfo::allowMonthCard())
        _right.push_back(addChild(makeMenuTile(MenuTile::MONTH)));
    // The tile has its place in the column but no parent yet; updateNBPButton() adds it if the
    // offer runs.
    _right.push_back(_nbpTile);
    updateNBPButton();
    updateEditButton();
    // Needed although setPresent() also lays out the columns: it returns early when nothing
    // changes, and the fixed buttons must be placed in any case.
    repositionButtons();

    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, this, &InstanceInterface::repositionButtons);
    Screen::DISPATCHER().addEventListener(GameEvent::ORIENTATION_UPDATE, this, &InstanceInterface::repositionButtons);
    for (CharacterEvent::Type change : {CharacterEvent::NBP_DATE_CHANGE, CharacterEvent::INVENTORY_CHANGE})
        me().addEventListener(change, this, &InstanceInterface::updateNBPButton);
    for (CharacterEvent::Type change : {CharacterEvent::GUILD_CHANGE, CharacterEvent::GUILD_PERMISSIONS_CHANGE})
        me().addEventListener(change, this, &InstanceInterface::updateEditButton);
}

InstanceInterface::~InstanceInterface() = default;

void InstanceInterface::addEventTile(const Ref<MenuInterfaceEventTile>& tile) {
    _right.push_back(tile);
    // The listener captures a plain pointer, because a counted reference would make the tile keep
    // itself alive. The call below sets the first state, which no CHANGE event would report.
    const auto follow = [this, button = tile.get()] { setPresent(*button, bool(button->eventRef())); };
    tile->on(Event::CHANGE, this, follow);
    follow();
}

void InstanceInterface::updateNBPButton() {
    const bool runs = MenuInterfaceNBPTile::offerRuns();
    setPresent(*_nbpTile, runs);
    runs ? _nbpTile->show() : _nbpTile->hide();
}

void InstanceInterface::setPresent(MenuButton& button, bool present) {
    // Without this check, each repeated update would start the zoom again on a button that is
    // already there.
    if (present == bool(button.parent()))
        return;
    if (present) {
        addChild(&button);
        // A zoom stopped halfway may have left another scale, so the next one starts from full
        // size.
        button.setScale(1);
        Util::zoomIn(&button, 4);
    } else {
        Util::stopTween(&button);
        button.removeFromParent();
    }
    repositionButtons();
}

void InstanceInterface::updateEditButton() {
    const GuildHallData* hall = _instance ? _instance->data().get() : nullptr;
    // All members of the hall's own guild see the button; whether they may edit is decided in
    // onEdit().
    _editBtn->setVisible(hall && me().guildData() && me().guildData()->info.id == hall->guildID);
}

void InstanceInterface::repositionButtons() {
    DisplayObject &left = part<DisplayObject>("placeholderLeft"), &right = part<DisplayObject>("placeholderRight");
    Util::reposition(_editBtn.get(), Util::POSITION_TOP_RIGHT);
    Util::reposition(&right, Util::POSITION_BOTTOM_RIGHT);
    // A phone's notch reaches into the middle of an edge only. A button in the tutorial's spotlight is not moved.
    const auto put = [this](MenuButton& button, Point at, double step, double notch) {
        // With a step of 80 and a screen height of 600, the notch offset applies between 80 and
        // 520, both excluded. A button that is elsewhere keeps its slot in the column, since the
        // callers move on regardless.
        if (button.parent() == this)
            button.setPosition(at.x + (at.y > step && at.y < Screen::BOUNDS().height - step ? notch : 0), at.y);
    };

    Point at{std::floor(left.x()), std::floor(left.y())};
    for (const Ref<MenuButton>& button : _left) {
        put(*button, at, left.height(), AppInfo::getLeftOffset());
        at.y += left.height();
    }
    at = {std::floor(right.x()), std::floor(right.y())};
    for (const Ref<MenuButton>& button : _right) {
        // An absent button takes no slot here, so the others close up.
        if (!button->parent())
            continue;
        put(*button, at, right.height(), AppInfo::getRightOffset());
        at.y -= right.height();
        // The column grows upwards and turns to a new one on its left near the top. Starting at
        // 500 with a height of 80, buttons stand at 500, 420, 340, 260, 180 and 100; the next
        // would be at 20, so it starts again at 500, one width further left.
        if (at.y <= right.height())
            at = {at.x - right.width(), std::floor(right.y())};
    }
}

void InstanceInterface::onEdit() {
    // Permissions can differ between members who see the same button, so they are checked at the
    // press.
    if (me().guildData() && me().guildData()->hasPermission(Guild::PERMISSION_HALL_COSMETICS))
        setRoomMode(RoomMode::HALL_EDIT);
    else
        showErrorCode(ErrorCode::INVALID_GUILD_PERMISSIONS);
}

void InstanceInterface::updateRestrictions() {
    for (const auto* column : {&_left, &_right})
        for (const Ref<MenuButton>& button : *column)
            button->update();
}

bool InstanceInterface::checkTutorial() {
    if (Tutorial::hasPopup())
        return false;
    // Must come before the hints, which pass over disabled buttons.
    updateRestrictions();
    if (!Tutorial::getState(Tutorial::ZONE_BUTTON_DIALOG) && !Tutorial::getState(Tutorial::ZONE_BUTTON)) {
        // The step is marked before the story is requested, so it is tried once even if nothing
        // opens. In that case the hints below get their turn at once.
        Tutorial::setState(Tutorial::ZONE_BUTTON_DIALOG);
        if (showStory(DialogBook::lookup(VariableBook::tutorialDialogIntro())))
            return true;
    }
    const auto hint = [](int step, MenuButton& button, TutorialOptions options) {
        options.object = &button;
        options.tween = true;
        return button.enabled() && Tutorial::showStep(step, options);
    };
    const Point leftNotch{AppInfo::getLeftOffset(), 0}, rightNotch{AppInfo::getRightOffset(), 0};
    // The order is the priority: the first hint that shows ends the chain, and the others wait for
    // a later call. The PvP hint also needs a current event.
    return hint(Tutorial::ZONE_BUTTON, *_questTile, {.arrow = Tutorial::LEFT, .save = false}) ||
           (PvPEventBook::getCurrentEventRef() &&
            hint(Tutorial::PVP_BUTTON, *_pvpTile, {.arrow = Tutorial::UP, .position = leftNotch})) ||
           hint(Tutorial::CRAFT_BUTTON, *_craftTile, {.arrow = Tutorial::UP, .position = leftNotch}) ||
           hint(Tutorial::FISHING_BUTTON, *_fishingTile, {.arrow = Tutorial::DOWN, .position = rightNotch}) ||
           hint(Tutorial::ZONE_BUTTON_CONTINUE, *_questTile, {.arrow = Tutorial::LEFT, .shadow = false});
}

void InstanceInterface::clear() {
    cancelCallbacks(this);
    // This reaches absent buttons as well, such as an NBP tile without an offer. The edit button
    // is in neither column and is cleared on its own.
    for (const auto* column : {&_left, &_right})
        for (const Ref<MenuButton>& button : *column)
            button->clear();
    _editBtn->clear();
}
