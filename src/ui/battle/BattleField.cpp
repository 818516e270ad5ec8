#include "ui/battle/BattleField.h"

#include <set>

#include "dalcs/BaseDALC.h"
#include "events/game/GameEvent.h"
#include "model/assets/AssetLoader.h"
#include "model/assets/ClipAsset.h"
#include "model/character/Character.h"
#include "model/game/GameModifierTypes.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/SaveState.h"
#include "model/variable/VariableBook.h"
#include "server/BattleConstants.h"
#include "ui/battle/BattleEntityOverlay.h"
#include "ui/battle/BattleText.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/display/Tween.h"

namespace {

constexpr int ENTITY_POSITION_OFFSET_X = 200, ENTITY_POSITION_OFFSET_Y = 75, ENTITY_SPREAD_X = 260;
constexpr int ENTITY_POSITION_START_OFFSET = 100;
// The rows that the members of a side take in turn.
constexpr int ENTITY_POSITIONS[] = {75, 107, 42, 91, 58};
// Brings the rows onto the path that the backgrounds show.
constexpr double GROUND_DROP = 36;

bool attackersAreFocused(const Messages& records) {
    const auto mine = std::ranges::find(records, me().id(),
                                        [](const Message& each) { return each.get(wire::BATTLE_ENTITY_CONTROLLER); });
    return mine == records.end() || mine->get(wire::BATTLE_ENTITY_ATTACKER);
}

template <class Condition>
BattleEntities entitiesWhere(BattleEntities entities, Condition condition) {
    std::erase_if(entities, [&](const Ref<BattleEntity>& entity) { return !condition(*entity); });
    return entities;
}

BattleEntities focusTeam(const BattleEntities& entities, bool focused) {
    return entitiesWhere(entities, [&](const BattleEntity& entity) { return entity.focused == focused; });
}

}  // namespace

BattleField::BattleField(const Messages& records, const BattleVenue& venue, bool scrolls)
    : attackerFocus(attackersAreFocused(records)) {
    setMouseEnabled(false);
    for (const Ref<Sprite>& layer : {_backdrop, _figures, _effects}) {
        layer->setMouseEnabled(false);
        layer->setMouseChildren(layer == _figures);
        addChild(layer);
    }
    getDeathAsset();
    buildBackground(venue, scrolls);
    addEntities(records);
    BattleField::center();
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, this, &BattleField::center);
    // After the movers, so that the depth order is that of the frame's positions.
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &BattleField::onFrame, -1);
    addEventListener(Event::ADDED_TO_STAGE, this, &BattleField::playBackground);
}

Ref<Asset> BattleField::getDeathAsset() {
    return AssetLoader::getAsset(VariableBook::battleDeathAsset(),
                                 {.center = true, .loadLocal = true, .scale = ASSET_SCALE});
}

// A scrolling background goes on with copies of itself. Every second one is mirrored, so that there is no seam.
void BattleField::buildBackground(const BattleVenue& venue, bool scrolls) {
    constexpr int SCROLLING_COPIES = 3;
    for (int copy = 0; venue.background && copy < (scrolls ? SCROLLING_COPIES : 1); copy++) {
        const Ref<Asset> art = venue.background(ASSET_SCALE);
        if (!art)
            return;
        art->setScaleX(copy % 2 ? -1 : 1);
        _backdrop->addChild(art);
        art->whenLoaded(this, &BattleField::playBackground);
        if (copy == 0)
            _background = art;
    }
}

void BattleField::playBackground() {
    center();
    for (int copy = 0; copy < _backdrop->childCount(); copy++) {
        DisplayObject* art = _backdrop->childAt(copy);
        art->setX(copy * art->width());
        if (auto* clip = dynamic_cast<ClipAsset*>(art); clip && stage())
            clip->playAnimation(ClipAsset::ANIMATION_IDLE, false, getSpeed());
    }
}

// Goes on by a whole picture, so that a screen of any width rests on one and shows no seam.
void BattleField::scroll(std::function<void()> then) {
    constexpr double SECONDS = 2.5;
    if (!_background || _background->bounds().empty())
        return then();
    const auto play = [this](const char* label) {
        for (const Ref<BattleEntity>& entity : focusTeam(_entities, true))
            entity->playAnimation(entity->isDead() ? ClipAsset::ANIMATION_IDLE : label);
    };
    play(ClipAsset::ANIMATION_WALK);
    const int target = int(_backdrop->x() - _background->width() * _backdrop->scaleX());
    Tween::startMovement(_backdrop.get(), target, int(_backdrop->y()), SECONDS / getSpeed(), 0, this, [=, this] {
        play(ClipAsset::ANIMATION_IDLE);
        _mirrored = !_mirrored;
        center();
        then();
    });
}

Point BattleField::origin() {
    return {roundHalfUp(Screen::CENTER().x), roundHalfUp(Screen::CENTER().y) + GROUND_DROP};
}

// A background is wider than most screens, so that a wide one shows more of it. It grows only to leave no gap.
void BattleField::center() {
    setPosition(origin().x, origin().y);
    _backdrop->setY(-GROUND_DROP);
    if (!_background || _background->bounds().empty())
        return;
    const double width = _background->width();
    _backdrop->setScale(
        std::max({1.0, Screen::BOUNDS().width / width, Screen::BOUNDS().height / _background->height()}));
    _backdrop->setX(_mirrored ? -width * _backdrop->scaleX() : 0);
}

double BattleField::getSpeed() const {
    const double speed = BATTLE_SPEEDS[speedIndex] * Util::testingSpeed();
    const double bonus = speedIndex == 0 ? 0 : me().getGameModifierValueTotal(GameModifier::TYPE_MOVEMENT_SPEED_MULT);
    return speed + speed * std::max(bonus, 0.0);
}

double BattleField::getMovementDuration(Point from, Point to, double pace) const {
    const double distance = std::hypot(std::trunc(to.x) - std::trunc(from.x), std::trunc(to.y) - std::trunc(from.y));
    return pace * distance / 300 / getSpeed();
}

Point BattleField::getSideCenter(bool focused) {
    return {focused ? -double(ENTITY_POSITION_OFFSET_X) : ENTITY_POSITION_OFFSET_X, ENTITY_POSITION_OFFSET_Y};
}

Point BattleField::getFormationSpot(int member, int count, bool focused) {
    const int spread = int(ENTITY_SPREAD_X - double(ENTITY_SPREAD_X) / count);
    const int step = count > 1 ? spread / (count - 1) : 0;
    const double x = ENTITY_POSITION_OFFSET_X + member * step - (count - 1) * step / 2.0;
    return {focused ? -x : x, double(ENTITY_POSITIONS[member % std::size(ENTITY_POSITIONS)])};
}

double BattleField::getOffscreenPosition(bool left) {
    const int x = int(Screen::BOUNDS().width / 2 + ENTITY_POSITION_START_OFFSET);
    return left ? -x : x;
}

BattleEntity* BattleField::getEntity(int index) const {
    const auto found = std::ranges::find(_entities, index, &BattleEntity::index);
    return found == _entities.end() ? nullptr : found->get();
}

BattleEntity* BattleField::entityOf(const Message& record) const {
    return record.has(wire::BATTLE_ENTITY_INDEX) ? getEntity(record.get(wire::BATTLE_ENTITY_INDEX)) : nullptr;
}

BattleEntities BattleField::getTeam(bool attacker) const {
    return focusTeam(_entities, attacker == attackerFocus);
}

BattleEntities BattleField::getControlledEntities() const {
    return entitiesWhere(_entities, std::mem_fn(&BattleEntity::controlled));
}

bool BattleField::realtime() const {
    std::set<int> players;
    for (const Ref<BattleEntity>& entity : _entities)
        if (entity->controller > 0)
            players.insert(entity->controller);
    return players.size() > 1;
}

BattleEntities BattleField::addEntities(const Messages& records) {
    BattleEntities added;
    for (const Message& record : records) {
        if (!record.has(wire::BATTLE_ENTITY_INDEX) || entityOf(record))
            continue;
        added.push_back(make<BattleEntity>(record, *this, record.get(wire::BATTLE_ENTITY_ATTACKER) == attackerFocus));
        _entities.push_back(added.back());
        added.back()->loadAssets();
    }
    for (const bool focused : {true, false})
        layOut(focusTeam(added, focused), focused);
    updateDepths();
    return added;
}

void BattleField::layOut(const BattleEntities& group, bool focused) {
    for (int member = 0; member < int(group.size()); member++)
        group[member]->place = getFormationSpot(member, int(group.size()), focused);
    updateHomes(group);
    for (const Ref<BattleEntity>& entity : group) {
        entity->setPosition(entity->isDead() ? entity->home.x : getOffscreenPosition(focused), entity->home.y);
        entity->setVisible(entity->isDead());
        entity->setLayer(*_figures);
    }
}

// Returns those who have a new home. Riders stand behind the others, whose bars would cover a mount's head, and those
// side by side in two rows, so that no mount covers a face.
BattleEntities BattleField::updateHomes(const BattleEntities& entities) {
    BattleEntities moved;
    for (const bool focused : {true, false}) {
        bool lastRow = false;
        for (const Ref<BattleEntity>& entity : focusTeam(entities, focused)) {
            lastRow = entity->rides() && !lastRow;
            const Point home = entity->getHome(lastRow);
            if (std::exchange(entity->home, home) != home)
                moved.push_back(entity);
        }
    }
    return moved;
}

void BattleField::removeEntity(BattleEntity& entity) {
    entity.remove();
    std::erase(_entities, &entity);
}

// The two sides take turns.
void BattleField::walkIn(const BattleEntities& entities, std::function<void()> then) {
    const BattleEntities sides[] = {focusTeam(entities, true), focusTeam(entities, false)};
    double delay = 0.3 / getSpeed();
    for (std::size_t member = 0; member < entities.size(); member++)
        for (const BattleEntities& side : sides)
            if (member < side.size() && side[member]->spot() != side[member]->home)
                delay += side[member]->walkTo(side[member]->home, delay) / 2;
    DelayFunction::delay(delay, this, std::move(then));
}

BattleEntities BattleField::reorder(const std::vector<int>& indices) {
    BattleEntities named;
    for (const int index : indices)
        if (BattleEntity* entity = getEntity(index); entity && std::ranges::count(named, entity) == 0)
            named.emplace_back(entity);
    std::vector<Point> places;
    std::ranges::transform(_entities, std::back_inserter(places), &BattleEntity::place);
    auto next = named.begin();
    for (std::size_t slot = 0; slot < _entities.size(); slot++) {
        if (std::ranges::count(named, _entities[slot]) > 0)
            _entities[slot] = *next++;
        _entities[slot]->place = places[slot];
    }
    return updateHomes(_entities);
}

void BattleField::whenIdle(BattleEntity& entity, std::function<void()> step) {
    _whenIdle = nullptr;
    if (entity.isIdle())
        return step();
    _awaited = &entity;
    _whenIdle = std::move(step);
}

void BattleField::onFrame() {
    if (_whenIdle && (!_awaited || _awaited->isIdle()))
        std::exchange(_whenIdle, nullptr)();
    updateDepths();
}

// Each combatant is sorted within its own parent, which may be a window's layer.
void BattleField::updateDepths() {
    BattleEntities sorted = entitiesWhere(_entities, [](const BattleEntity& entity) { return entity.parent(); });
    std::ranges::stable_sort(sorted, {}, [](const Ref<BattleEntity>& entity) {
        return std::tuple(entity->highlighted(), entity->y(), entity->x());
    });
    for (const Ref<BattleEntity>& entity : sorted)
        entity->setLayer(*entity->parent());
    if (saveState().battleBarOverlay())
        for (const Ref<BattleEntity>& entity : sorted)
            entity->parent()->addChild(entity->overlay);
}

void BattleField::showTexts(const Texts& texts) {
    constexpr double STEP = 10;
    for (Texts& older : _texts) {
        std::erase_if(older, [](const Ref<BattleText>& text) { return !text->parent(); });
        double height = 0;
        const auto covered = [&](const Ref<BattleText>& old) {
            return std::ranges::any_of(texts, [&](const Ref<BattleText>& text) { return text->covers(*old, height); });
        };
        while (std::ranges::any_of(older, covered))
            height += STEP;
        if (height > 0)
            for (const Ref<BattleText>& text : older)
                text->makeWay(height);
    }
    std::erase_if(_texts, &Texts::empty);
    for (const Ref<BattleText>& text : texts)
        addChild(text);
    _texts.push_back(texts);
}

void BattleField::clear() {
    cancelCallbacks(this);
    _whenIdle = nullptr;
    for (const Ref<BattleEntity>& entity : _entities)
        entity->clear();
    for (const Ref<DisplayObject>& effect : _effects->children())
        cancelCallbacks(effect.get());
    _effects->removeAllChildren();
    _texts.clear();
}
