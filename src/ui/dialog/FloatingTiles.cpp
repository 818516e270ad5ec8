// What floats over the scene: the player's currencies, the way to the chat, and what belongs to battles.

#include <algorithm>

#include "events/tween/TweenEvent.h"
#include "model/character/Character.h"
#include "model/currency/CurrencyRef.h"
#include "ui/chat/MenuInterfaceChatTile.h"
#include "ui/currency/CurrencyTile.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/LoadingWindow.h"
#include "ui/display/Screen.h"
#include "ui/game/GameMovieclipWindow.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/game/TextTooltip.h"
#include "ui/item/ItemTooltip.h"
#include "ui/menu/MenuInterfaceAutoPilotTile.h"

namespace {

constexpr int BEFORE_THE_WINDOW = 1;

// Returns no tiles while nobody is logged in. TileSet then still counts as hidden, so a later
// show() calls this again.
TileSet::Tiles makeCurrencies() {
    TileSet::Tiles tiles;
    if (!loggedIn())
        return tiles;
    const Ref<Character> character(&me());
    const Ref<Sprite> places = make<Sprite>("currency/DialogTiles");
    for (int currency : {CurrencyRef::CURRENCY_GOLD, CurrencyRef::CURRENCY_CREDITS, CurrencyRef::CURRENCY_ENERGY,
                         CurrencyRef::CURRENCY_TICKETS}) {
        // One tile is added per round, so the size is also the index of the next place: gold takes
        // child 0, credits 1, energy 2 and tickets 3. The children of the sprite must keep the
        // order of this list, and the place must be read before the tile is pushed.
        const DisplayObject& place = *places->childAt(int(tiles.size()));
        tiles.push_back(make<CurrencyTile>(character, currency));
        tiles.back()->setName(place.name() + "Tile");
        tiles.back()->setPosition(place.x(), place.y());
    }
    return tiles;
}

TileSet::Tiles makeChat() {
    if (!loggedIn())
        return {};
    const Ref<Sprite> places = make<Sprite>("chat/ChatTiles");
    const DisplayObject& place = places->part<DisplayObject>("chat");
    const Ref<GameScreen> chat = make<MenuInterfaceChatTile>();
    chat->setPosition(place.x(), place.y());
    return {chat};
}

TileSet::Tiles makeBattle() {
    const Ref<Sprite> places = make<Sprite>("battle/BattleTiles");
    const DisplayObject& place = places->part<DisplayObject>("autoPilot");
    const Ref<GameScreen> autoPilot = make<MenuInterfaceAutoPilotTile>();
    autoPilot->setPosition(place.x(), place.y());
    return {autoPilot};
}

}  // namespace

// The sets receive the functions, not their results, so no tile is built here. Each show() of a
// hidden set builds its tiles, with the login state of that moment.
DialogManager::DialogManager()
    : _dialogUI(make<TileSet>(GameContainer::LAYER_DIALOG, Util::POSITION_TOP_CENTER, makeCurrencies)),
      _chatUI(make<TileSet>(GameContainer::LAYER_UI, Util::POSITION_BOTTOM_RIGHT, makeChat)),
      _battleUI(make<TileSet>(GameContainer::LAYER_UI, Util::POSITION_CENTER_RIGHT, makeBattle)) {}

// Keeps the scene's wish apart from what the open windows ask for. When the last asking window has
// gone, updateDialogUI() can thus fall back to what the scene wanted.
void DialogManager::setDialogUI(bool shown) {
    _dialogUIWanted = shown;
    updateDialogUI();
}

// Tiles that the top window asks for stand above it, the rest behind all windows.
void DialogManager::updateDialogUI() {
    // A window anywhere in the list keeps the currencies in existence, but only the last entry
    // decides, through raised(), which of them stand in front.
    const bool asked = std::ranges::any_of(_entries, [](const Entry& entry) { return !entry.currencies.empty(); });
    if (!loggedIn() || !(_dialogUIWanted || asked))
        return _dialogUI->hide();
    _dialogUI->show();
    // raised() reads the last entry, so an empty list must not get past this point.
    if (_entries.empty())
        return;
    // Each tile is put into the layer again on every update, because the top window may have
    // changed. If that window asks for gold only, the gold tile goes to the front and the other
    // three to the back.
    for (const Ref<GameScreen>& tile : _dialogUI->tiles())
        Screen::CONTAINER().addToLayer(tile, GameContainer::LAYER_DIALOG, raised(*tile));
}

// Needs at least one entry, and a tile from _dialogUI: the cast is unchecked and holds because
// makeCurrencies() creates nothing but CurrencyTile. The count serves as a yes or no, so a
// currency listed twice does no harm.
bool DialogManager::raised(const GameScreen& tile) const {
    return std::ranges::count(_entries.back().currencies, static_cast<const CurrencyTile&>(tile).currencyID);
}

// With the tiles present, they count if nothing blocks the game, or else if the top window raises
// at least one of them. raised() is reached only while blocksGame() is true, and needs an entry in
// _entries then.
bool DialogManager::hasDialogOffset() {
    const DialogManager& all = DISPATCHER();
    return hasDialogUI() &&
           (!blocksGame() || std::ranges::any_of(all._dialogUI->tiles(),
                                                 [&](const Ref<GameScreen>& tile) { return all.raised(*tile); }));
}

void DialogManager::showUI(const SceneTiles& tiles) {
    DialogManager& all = DISPATCHER();
    all.setDialogUI(tiles.currencies);
    // The chat tile is created even if the scene doesn't want it, and is then made invisible.
    // show() has to come first, since setVisible() reaches only tiles that exist. The battle
    // tiles, in contrast, are created and removed as the scene asks.
    all._chatUI->show();
    all._chatUI->setVisible(tiles.chat);
    all._chatUI->update();
    tiles.battleControls ? all._battleUI->show() : all._battleUI->hide();
}

// This withdraws only the scene's wish for the currencies: they stay if an open window asks for
// them.
void DialogManager::hideUI() {
    DISPATCHER().setDialogUI(false);
    DISPATCHER()._chatUI->hide();
    DISPATCHER()._battleUI->hide();
}

void DialogManager::updateRestrictions() {
    DISPATCHER()._chatUI->update();
    DISPATCHER()._battleUI->update();
}

void DialogManager::repositionUI() {
    // A hidden set has no tiles, so nothing happens for it here; show() positions new tiles
    // itself.
    for (const Ref<TileSet>& tiles : {DISPATCHER()._dialogUI, DISPATCHER()._chatUI, DISPATCHER()._battleUI})
        tiles->reposition();
    // What they point at has moved.
    hideItemTooltip();
    TextTooltip::hide();
    for (const Ref<GameScreen>& dialog : dialogs()) {
        // Only these two kinds of window are centred again; other dialogs stay where they are.
        if (!dynamic_cast<GameSpriteWindow*>(dialog.get()) && !dynamic_cast<GameMovieclipWindow*>(dialog.get()))
            continue;
        // A slide ends where it was aimed when it began. Windows drop their own listeners, so this one is the
        // manager's.
        dialog->off(TweenEvent::SCROLL_IN_COMPLETE, &DISPATCHER());
        // A window that is sliding in is centred when it arrives, one that stands is centred at
        // once, and one that is hidden or sliding out is left alone. Removing the earlier listener
        // first leaves a single one even if the screen changes twice during a slide. The plain
        // pointer is enough because the window itself raises the event.
        if (dialog->scrollingIn())
            dialog->on(
                TweenEvent::SCROLL_IN_COMPLETE, &DISPATCHER(), [window = dialog.get()] { window->center(); },
                BEFORE_THE_WINDOW);
        else if (dialog->visible() && !dialog->scrollingOut())
            dialog->center();
    }
}
