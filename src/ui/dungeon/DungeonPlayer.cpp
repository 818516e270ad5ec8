#include "ui/dungeon/DungeonPlayer.h"

#include "dalcs/BaseDALC.h"
#include "model/assets/Asset.h"
#include "model/character/Character.h"
#include "model/dungeon/DungeonEntity.h"
#include "model/game/GameModifierTypes.h"
#include "server/DungeonConstants.h"
#include "ui/dungeon/Dungeon.h"
#include "ui/dungeon/DungeonFollower.h"
#include "ui/dungeon/DungeonNode.h"
#include "ui/dungeon/DungeonObject.h"

DungeonPlayer::DungeonPlayer(const Message& record, Grid& grid, GridTile* tile)
    : GridFigure({.grid = &grid, .tile = tile, .clickable = false, .layout = "dungeon/DungeonPlayer"}),
      charID(record.get(wire::CHARACTER_ID)) {
    for (const Message& member : record.get(wire::DUNGEON_ENTITIES))
        _entities.push_back(make<DungeonEntity>(member));
}

DungeonPlayer::~DungeonPlayer() = default;

void DungeonPlayer::created() {
    GridFigure::created();
    GridObject* ahead = this;
    for (int place = 1; place < int(_entities.size()); ++place) {
        ahead = _followers.emplace_back(make<DungeonFollower>(*ahead, place)).get();
        grid()->addObject(ahead);
    }
    updateFormation();
    grid()->addObject(this);
}

DungeonEntity* DungeonPlayer::getEntity(int index) const {
    const auto found = std::ranges::find(_entities, index, &DungeonEntity::index);
    return found == _entities.end() ? nullptr : found->get();
}

void DungeonPlayer::setEntityOrder(const std::vector<int>& order) {
    std::vector<Ref<DungeonEntity>> ordered;
    for (int index : order)
        ordered.emplace_back(getEntity(index));
    if (!std::ranges::is_permutation(ordered, _entities))
        return;
    _entities = ordered;
    updateFormation();
}

void DungeonPlayer::updateFormation() {
    for (std::size_t place = 0; place < _entities.size(); ++place) {
        GridObject& figure = place == 0 ? static_cast<GridObject&>(*this) : *_followers[place - 1];
        figure.setAsset(_entities[place]->getAsset(DungeonSizes::OBJECT_SCALE));
    }
}

bool DungeonPlayer::isDead() const {
    return std::ranges::all_of(_entities, &DungeonEntity::isDead);
}

// An enemy that comes from above stands no higher than the middle of the screen, clear of the waiting mark.
Point DungeonPlayer::getCameraPoint() const {
    const Point feet = gridPoint();
    const double y = feet.y + DungeonSizes::CAMERA_DEPTH / grid()->zoom();
    const DungeonNode* here = static_cast<const Dungeon*>(grid())->getPartyNode();
    return {feet.x, here && here->forced() ? std::min(y, here->object()->y()) : y};
}

void DungeonPlayer::setPath(const std::vector<GridTile*>& path) {
    if (charID == me().id()) {
        setSpeedMult(1 + me().getGameModifierValueTotal(GameModifier::TYPE_MOVEMENT_SPEED_MULT));
        for (const Ref<DungeonFollower>& follower : _followers)
            follower->setSpeedMult(speedMult());
    }
    GridFigure::setPath(path);
}

void DungeonPlayer::leave() {
    for (const Ref<DungeonFollower>& follower : _followers)
        grid()->removeObject(follower.get());
    grid()->removeObject(this);
}
