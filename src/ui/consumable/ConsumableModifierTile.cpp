/*
 * Feeds a timed tile from a consumable's running effect: the icon once, the remaining time at each
 * update, and the details at a click.
 */
#include "ui/consumable/ConsumableModifierTile.h"

#include "model/assets/Asset.h"
#include "model/consumable/ConsumableRef.h"

ConsumableModifierTile::ConsumableModifierTile(const Ref<ConsumableModifierData>& effect) : _effect(effect) {
    setAsset(effect->consumableRef->getIconAsset(true));
}

double ConsumableModifierTile::total() const {
    return _effect->consumableRef->duration;
}

void ConsumableModifierTile::update() {
    setTime(_effect->getMillisecondsRemaining(), total());
    // std::exchange is reached only once the effect is inactive, and returns the old flag, so
    // CHANGE goes out a single time however often update() runs.
    if (!_effect->isActive() && !std::exchange(_ended, true))
        dispatchEvent(Event::CHANGE);
}

void ConsumableModifierTile::onClick() {
    const ConsumableRef& consumable = *_effect->consumableRef;
    showDetails(consumable.coloredName(), _effect->getMillisecondsRemaining(), total(), consumable.modifiers);
}
