/*
 * Drives a countdown tile. A one-second timer, started in the constructor, calls update(), from
 * where a subclass can pass its figures to setTime() and its picture to setAsset(). The picture
 * may load later; placeAsset() then puts it in and takes the loading icon away.
 */
#include "ui/menu/GameTimeTile.h"

#include "model/assets/Asset.h"
#include "model/utility/Times.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayPlace.h"
#include "ui/game/GameModifierTimeWindow.h"
#include "ui/utility/FillBar.h"

GameTimeTile::GameTimeTile() : ClickTile("menu/GameTimeTile", 0.15) {
    addEventListener(Event::SELECT, this, &GameTimeTile::onClick);
    _timer->addEventListener(Timer::TIMER, this, &GameTimeTile::update);
    _timer->start();
}

GameTimeTile::~GameTimeTile() = default;

void GameTimeTile::created() {
    ClickTile::created();
    update();
}

void GameTimeTile::clear() {
    cancelCallbacks(this);
}

// With 90000 of 360000 milliseconds left, the bar is a quarter full and the text is made from 90
// seconds. Parts of a second are cut off.
void GameTimeTile::setTime(double current, double total) {
    fillBar(part<Clip>("timeBar"), current / total);
    showText("timeTxt", Util::timeAbbreviation(std::int64_t(current / 1000)));
}

void GameTimeTile::setAsset(const Ref<Asset>& asset) {
    // The old asset must lose its listener, or its late load would run placeAsset() on the new
    // one, which may not be ready.
    if (const Ref<Asset> old = std::exchange(_asset, asset)) {
        old->removeEventListener(Event::COMPLETE, this, &GameTimeTile::placeAsset);
        old->removeFromParent();
    }
    // The icon goes on before whenLoaded(), since placeAsset() is what turns it off.
    showPart("loadingIcon", bool(asset));
    if (asset)
        asset->whenLoaded(this, &GameTimeTile::placeAsset);
}

void GameTimeTile::placeAsset() {
    Util::usePlaceHolder(part<DisplayObject>("placeholderImage"), *_asset, true, false);
    showPart("loadingIcon", false);
}

void GameTimeTile::showDetails(const std::string& name, double remaining, double total,
                               const GameModifiers& modifiers) {
    if (remaining > 0)
        DialogManager::showDialog(make<GameModifierTimeWindow>(name, remaining, total, modifiers));
}
