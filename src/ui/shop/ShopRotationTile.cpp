/*
 * Fills an item tile with the offer that belongs to the character's rotation ID. update() looks
 * the offer up again each time and swaps the item, while the character's seconds event renews the
 * time and a timer turns the ribbon between two texts.
 */
#include "ui/shop/ShopRotationTile.h"

#include "model/character/Character.h"
#include "model/character/ShopRotation.h"
#include "model/language/LanguageLink.h"
#include "model/shop/ShopBook.h"
#include "model/utility/Times.h"
#include "model/variable/VariableBook.h"

namespace {

constexpr double RIBBON_MILLISECONDS = 2000;

Ref<ShopSaleRef> currentOffer() {
    return ShopBook::lookupRotation(me().shopRotationID());
}

}  // namespace

ShopRotationTile::ShopRotationTile()
    : ShopItemTile(nullptr, "shop/ShopRotationTile"),
      _ribbonTimer(make<Timer>(RIBBON_MILLISECONDS)) {
    setRibbonText(lang::UI_FLASH());
    showPart("timeTxt", VariableBook::shopRotationVisible());
    me().on(CharacterEvent::SHOP_ROTATION_SECONDS_CHANGE, this, [this] { updateTime(); });
    _ribbonTimer->on(Timer::TIMER, this, [this] { turnRibbon(); });
    _ribbonTimer->start();
    ShopRotationTile::update();
}

void ShopRotationTile::update() {
    const Ref<ShopSaleRef> offer = currentOffer();
    setItem(offer ? offer->itemRef : nullptr);
    // setItem() has just dropped the icon, so a new one is made before the base class sets its
    // quantity.
    loadAssets();
    ShopItemTile::update();
    updateTime();
}

void ShopRotationTile::updateTime() {
    const Ref<ShopSaleRef> offer = currentOffer();
    // An offer with a date counts down to its end, any other to the next rotation. 90500
    // milliseconds become 90.5 and are shown as 90.
    const double seconds =
        offer && offer->dateRef ? offer->dateRef->getMillisecondsUntilEnd() / 1000 : me().shopRotation->seconds();
    showText("timeTxt", Util::timeFormatClean(std::floor(seconds)));
}

void ShopRotationTile::turnRibbon() {
    if (!stage())
        return;
    _flash = !_flash;
    setRibbonText(_flash ? lang::UI_FLASH() : lang::UI_SALE());
}
