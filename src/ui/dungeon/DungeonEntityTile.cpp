/*
 * Draws the tile of one party member and keeps it in step with its entity through events. Changes
 * of health, shield, meter or consumables refresh the bars and the mark, while a general entity
 * update replaces the picture. The constructor runs both refreshes once to show the starting
 * state. A picture may load later, so its size or animation is settled in a callback.
 */
#include "ui/dungeon/DungeonEntityTile.h"

#include "events/dungeon/DungeonEvent.h"
#include "model/assets/ClipAsset.h"
#include "model/dungeon/DungeonEntity.h"
#include "model/variable/VariableBook.h"
#include "ui/display/DisplayColor.h"
#include "ui/utility/FillBar.h"

namespace {

constexpr double DEAD_TINT = 0.3, DEAD_ALPHA = 0.75, TILE_HOVER_BRIGHTNESS = 0.2;
constexpr Color DEAD_COLOR = 0xFF0000;
constexpr double PICTURE_SIZE = 48;

// A whole of 0 gives an empty bar instead of a division by zero, and 150 of 100 is cut to a full
// one.
double shareOf(double part, double whole) {
    return whole > 0 ? std::clamp(part / whole, 0.0, 1.0) : 0;
}

}  // namespace

DungeonEntityTile::DungeonEntityTile(const Ref<DungeonEntity>& entity)
    : GameSprite("dungeon/DungeonEntityTile"),
      entity(entity) {
    for (const Ref<DisplayObject>& child : contents.children())
        if (child != &frame)
            child->setMouseEnabled(false);
    // updateDisplay() adds the pictures later, so they are shut out from the mouse through their
    // holder.
    pictureHolder.setMouseChildren(false);
    contents.setMouseEnabled(false);
    setMouseEnabled(false);
    frame.setHandCursor(true);
    frame.on(MouseEvent::OVER, this, [this] { Util::adjustBrightness(&contents, TILE_HOVER_BRIGHTNESS); });
    frame.on(MouseEvent::OUT, this, [this] { Util::adjustBrightness(&contents, 0); });
    for (const DungeonEvent::Type change : {DungeonEvent::ENTITY_HEALTH, DungeonEvent::ENTITY_SHIELD,
                                            DungeonEvent::ENTITY_METER, DungeonEvent::CONSUMABLE_CHANGE})
        entity->addEventListener(change, this, &DungeonEntityTile::update);
    entity->addEventListener(DungeonEvent::ENTITY_UPDATE, this, &DungeonEntityTile::updateDisplay);
    update();
    updateDisplay();
}

DungeonEntityTile::~DungeonEntityTile() = default;

void DungeonEntityTile::update() {
    fillBar(contents.part<Clip>("healthBar"), shareOf(entity->healthCurrent(), entity->healthTotal()));
    // The share is clamped before it is multiplied, so with a multiplier of 0.5 a full shield
    // fills half the bar.
    fillBar(contents.part<Clip>("shieldBar"),
            shareOf(entity->shieldCurrent(), entity->shieldTotal()) * VariableBook::shieldMult());
    fillBar(contents.part<Clip>("meterBar"), shareOf(entity->meter(), VariableBook::battleMeterMax()));
    Util::adjustColor(&frame, entity->isDead() ? DEAD_TINT : 0, DEAD_COLOR);
    contents.setAlpha(entity->isDead() ? DEAD_ALPHA : 1);

    const bool usesLeft = entity->consumables() > 0;
    consumableMark.gotoAndStop(usesLeft ? 2 : 1);
    // The mark is hidden only when uses are left and health is full: at 80 of 100 it shows, and
    // without uses it shows at 100 too.
    consumableMark.setVisible(!usesLeft || entity->healthCurrent() < entity->healthTotal());
}

void DungeonEntityTile::updateDisplay() {
    pictureHolder.removeAllChildren();
    _picture = entity->getIconAsset(1);
    if (_picture)
        pictureHolder.addChild(_picture)->whenLoaded(this, &DungeonEntityTile::onPictureLoaded);
}

void DungeonEntityTile::onPictureLoaded() {
    if (auto* clip = dynamic_cast<ClipAsset*>(_picture.get()))
        clip->playAnimation(ClipAsset::ANIMATION_IDLE);
    else if (_picture && _picture->object())
        _picture->setScale(PICTURE_SIZE / _picture->bounds().width);
}
