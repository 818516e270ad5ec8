/*
 * Puts together the bar over a scene and keeps it in place. Invisible bookkeeping is small: the
 * layout's placeholders are moved to the screen's corners, and the tiles are then set by them,
 * again at each SCREEN_UPDATE. The timed tiles are rebuilt whenever the character's consumable
 * effects change or one of the tiles reports a change. checkTutorial() refreshes the locks and
 * then tries the hints in a fixed order. clear() passes the clean-up on to the tiles.
 */
#include "ui/menu/MenuInterface.h"

#include "model/character/Character.h"
#include "model/daily/DailyQuests.h"
#include "model/equipment/EquipmentRef.h"
#include "model/platform/AppInfo.h"
#include "ui/consumable/ConsumableModifierTile.h"
#include "ui/daily/DailyBonusTile.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/menu/MenuInterfaceCharacterTile.h"
#include "ui/menu/MenuInterfaceDailyQuestTile.h"
#include "ui/menu/MenuInterfaceFriendsTile.h"
#include "ui/menu/MenuTiles.h"
#include "ui/tutorial/Tutorial.h"

// _guildTile and _shopTile are declared before _row and so are made first; _row holds the same two
// buttons, not second copies. _modifierTiles starts with the daily bonus tile, which stays in
// front for the whole life of the bar.
MenuInterface::MenuInterface()
    : GameSprite("menu/MenuInterface"),
      _guildTile(makeMenuTile(MenuTile::GUILD)),
      _shopTile(makeMenuTile(MenuTile::SHOP)),
      _dailyQuestTile(make<MenuInterfaceDailyQuestTile>()),
      _characterTile(make<MenuInterfaceCharacterTile>()),
      _row{makeMenuTile(MenuTile::SETTINGS), make<MenuInterfaceFriendsTile>(), _guildTile,
           makeMenuTile(MenuTile::FAMILIARS), _shopTile},
      _modifierTiles{make<DailyBonusTile>()} {
    setMouseEnabled(false);
    addChild(_modifierTiles.front());
    addChild(_characterTile);
    addChild(_dailyQuestTile);
    for (const Ref<MenuButton>& button : _row)
        addChild(button);
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, this, &MenuInterface::layOut);
    me().addEventListener(CharacterEvent::CONSUMABLE_MODIFIER_CHANGE, this, &MenuInterface::updateModifierTiles);
    layOut();
    updateModifierTiles();
}

MenuInterface::~MenuInterface() = default;

void MenuInterface::layOut() {
    // Moves a placeholder to its corner before its coordinates are read, so the tiles follow the
    // current screen size.
    const auto anchored = [this](const char* name, Util::ScreenPosition corner) -> DisplayObject& {
        DisplayObject& placeholder = part<DisplayObject>(name);
        Util::reposition(&placeholder, corner);
        return placeholder;
    };
    // The slot counts in widths of the placeholder. Were that 60 wide at x 800, slot -2 would put
    // a tile at 680, which is how the row grows to the left.
    const auto put = [](GameSprite& tile, const DisplayObject& placeholder, int slot = 0) {
        tile.setPosition(placeholder.x() + slot * placeholder.width(), placeholder.y());
        tile.roundPosition();
    };
    const DisplayObject& row = anchored("placeholderButtons", Util::POSITION_BOTTOM_RIGHT);
    for (int index = 0; index < int(_row.size()); ++index)
        put(*_row[index], row, -index);
    put(*_characterTile, anchored("placeholderCharacterTile", Util::POSITION_BOTTOM_LEFT));
    put(*_dailyQuestTile, anchored("placeholderDailyQuestTile", Util::POSITION_BOTTOM_LEFT));
    // Called just for the move: placeModifierTiles() reads this placeholder's position next.
    anchored("placeholderDailyBonusTile", Util::POSITION_BOTTOM_LEFT);
    placeModifierTiles();
}

void MenuInterface::updateModifierTiles() {
    // Stops at size 1, so the daily bonus tile survives. The others are cleared before they leave
    // the display, which ends their callbacks.
    for (; _modifierTiles.size() > 1; _modifierTiles.pop_back()) {
        _modifierTiles.back()->clear();
        _modifierTiles.back()->remove();
    }
    for (const Ref<ConsumableModifierData>& effect : me().consumableModifiers()) {
        if (!effect->isActive())
            continue;
        const Ref<GameTimeTile> tile = make<ConsumableModifierTile>(effect);
        // A tile whose effect has ended or been replaced starts a new round, in which effects that
        // are no longer active are skipped.
        tile->addEventListener(Event::CHANGE, this, &MenuInterface::updateModifierTiles);
        // Index 0 puts the tile behind the buttons and the daily bonus on the display, although it
        // comes last in _modifierTiles.
        addChildAt(tile.get(), 0);
        _modifierTiles.push_back(tile);
    }
    placeModifierTiles();
}

// Visibility is not looked at, so a hidden daily bonus keeps its slot. With a placeholder 50 wide
// at x 10, the first effect stands at 60 and the second at 110.
void MenuInterface::placeModifierTiles() {
    const DisplayObject& first = part<DisplayObject>("placeholderDailyBonusTile");
    double x = first.x();
    for (const Ref<GameTimeTile>& tile : _modifierTiles) {
        tile->setPosition(x, first.y());
        tile->roundPosition();
        x += first.width();
    }
}

// The character tile is left out, as it names no requirement; its marks follow the character's own
// events.
void MenuInterface::updateRestrictions() {
    for (const Ref<MenuButton>& button : _row)
        button->update();
    _dailyQuestTile->update();
}

bool MenuInterface::checkTutorial() {
    if (Tutorial::hasPopup())
        return false;
    // The hints below read enabled(), so the locks have to be fresh.
    updateRestrictions();
    // With a `height` the arrow ends so far above the button's middle, and the button does not glow.
    const auto hint = [](int step, MenuButton& button, std::optional<double> height = {}) {
        TutorialOptions options{
            .object = &button, .arrow = Tutorial::DOWN, .tween = true, .save = step != Tutorial::SHOP_BUTTON};
        if (height) {
            options.point = Tutorial::pointOf(button, {0, -*height});
            options.position = {AppInfo::getLeftOffset(), 0};
        }
        // A disabled button gives false, which lets the chain below go on to its next candidate.
        return button.enabled() && Tutorial::showStep(step, options);
    };
    // A portrait background 80 high would end the arrow 50 above the button's middle.
    const double abovePortrait = _characterTile->part<DisplayObject>("bg").height() / 1.6;
    // The order is the priority: the chain stops at the first hint that is shown, so one call
    // shows one step at most. The conditions on points, upgrades and loot stand before their
    // hints, so a step without a cause is not tried. The upgrade is not even looked for once that
    // step's state is set.
    return hint(Tutorial::SHOP_BUTTON, *_shopTile) || hint(Tutorial::GUILD_BUTTON, *_guildTile) ||
           (me().points() > 0 && hint(Tutorial::EXTRA_STATS_ICON, *_characterTile, abovePortrait)) ||
           (!Tutorial::getState(Tutorial::INVENTORY_UPGRADE_TILE) && me().getUpgradeEquipment() &&
            hint(Tutorial::INVENTORY_UPGRADE_TILE, *_characterTile, abovePortrait)) ||
           (mine<DailyQuests>().hasQuestDataLootable() && hint(Tutorial::DAILY_QUEST_BUTTON, *_dailyQuestTile, 55));
}

void MenuInterface::clear() {
    cancelCallbacks(this);
    // The row includes the guild and shop buttons, so they need no call of their own.
    for (const Ref<MenuButton>& button : _row)
        button->clear();
    _dailyQuestTile->clear();
    _characterTile->clear();
    for (const Ref<GameTimeTile>& tile : _modifierTiles)
        tile->clear();
}
