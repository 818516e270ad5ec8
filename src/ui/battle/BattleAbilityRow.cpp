/*
 * Shows the abilities that the acting combatant can use and hands the picked one, by click or by
 * key, to the `_choose` callback. show() fills `_tiles` and `_entity`, the other methods work on
 * them, and hide() empties both. Each slide starts a staggered tween per tile and one timer that
 * spans them all; sliding() reads that timer, and its end sends the event.
 */
#include "ui/battle/BattleAbilityRow.h"

#include "runtime/time/PropertyTween.h"
#include "runtime/time/Timer.h"
#include "ui/ability/AbilityTile.h"
#include "ui/battle/BattleField.h"
#include "ui/tutorial/Tutorial.h"

BattleAbilityRow::BattleAbilityRow(const BattleField& field, Choose choose)
    : _field(field),
      _choose(std::move(choose)),
      _slideTimer(make<Timer>(0, 1)) {
    setMouseEnabled(false);
    _slideTimer->addEventListener(Timer::TIMER_COMPLETE, this, &BattleAbilityRow::onSlid);
}

// Timers run before tweens, whose last step would otherwise move a tile that the guide has just lifted out of the row.
void BattleAbilityRow::onSlid() {
    // After hide() the list is already empty, so only the event is sent, and the leaving tiles
    // finish their own tweens.
    for (const Ref<AbilityTile>& tile : _tiles) {
        PropertyTween::stop(tile.get());
        tile->setY(0);
        tile->setAlpha(1);
    }
    dispatchEvent(Event::CHANGE);
}

BattleAbilityRow::~BattleAbilityRow() = default;

void BattleAbilityRow::show(BattleEntity& entity) {
    constexpr double TILE_WIDTH = 58;
    _entity = &entity;
    _tiles = entity.getAbilityTiles();
    // With room 400 and `_step` 80, six tiles stand 66.7 apart at full scale; ten stop at 58 and
    // shrink to 400 / 580 = 0.69. std::clamp needs a `_step` of at least TILE_WIDTH.
    const double step = std::clamp(_room / std::max(1, count()), TILE_WIDTH, _step);
    setScale(std::min(1.0, _room / (step * count())));
    for (int place = 0; place < count(); place++) {
        AbilityTile& tile = *addChild(_tiles[place]);
        tile.setX(roundHalfUp((place - (count() - 1) / 2.0) * step));
        tile.setShimmer();
        tile.on(Event::SELECT, this, [this, &tile] { _choose(tile.abilityRef); });
    }
    setLocked(true);
    slide(true);
}

void BattleAbilityRow::hide() {
    // The guide may have lifted one of them.
    if (std::ranges::any_of(_tiles, [this](const Ref<AbilityTile>& tile) { return tile->parent() != this; }))
        Tutorial::clear();
    // Locking and sliding both walk `_tiles`, and locking reads `_entity`, so they must come
    // before the two are emptied.
    setLocked(true);
    slide(false);
    for (const Ref<AbilityTile>& tile : std::exchange(_tiles, {}))
        tile->off(Event::SELECT, this);
    _entity = nullptr;
}

void BattleAbilityRow::slide(bool inward) {
    constexpr double OFFSET = 50, DURATION = 0.25, STAGGER = 0.05;
    // Without tiles the timer does not start, so no event follows.
    if (_tiles.empty())
        return;
    const double seconds = DURATION / _field.getSpeed(), stagger = STAGGER / _field.getSpeed();
    for (int place = 0; place < count(); place++) {
        AbilityTile* tile = _tiles[place].get();
        PropertyTween::stop(tile);
        if (inward) {
            tile->setY(OFFSET);
            tile->setAlpha(0);
            PropertyTween::to(tile, seconds, {.y = 0, .alpha = 1}, {.delay = place * stagger});
        } else {
            PropertyTween::to(tile, seconds, {.y = OFFSET, .alpha = 0},
                              {.delay = place * stagger, .complete = [tile] { tile->remove(); }});
        }
    }
    _slideTimer->reset();
    // In milliseconds: four tiles at speed 1 take 1000 * (0.25 + 0.05 * 3) = 400.
    _slideTimer->setDelay(1000 * (seconds + stagger * (count() - 1)));
    _slideTimer->start();
}

bool BattleAbilityRow::sliding() const {
    return _slideTimer->running();
}

void BattleAbilityRow::setLocked(bool locked) {
    for (const Ref<AbilityTile>& tile : _tiles) {
        const bool usedUp = _entity->getAbilityDisabled(*tile->abilityRef);
        const bool clickable = !locked && !usedUp && _entity->meter() >= tile->abilityRef->meterCost();
        if (tile->clickable() != clickable)
            tile->setClickable(clickable);
        // A used-up ability is marked even while the row is locked.
        tile->setDisabled(usedUp);
    }
}

void BattleAbilityRow::pressKey(const std::string& key) {
    for (const Ref<AbilityTile>& tile : _tiles)
        if (tile->clickable() && !key.empty() && tile->key() == key)
            return _choose(tile->abilityRef);
}

AbilityTile* BattleAbilityRow::firstTile(bool costly) const {
    const auto found =
        std::ranges::find(_tiles, costly, [](const auto& tile) { return tile->abilityRef->meterCost() > 0; });
    return found != _tiles.end() && (*found)->clickable() ? found->get() : nullptr;
}
