#include "ui/dungeon/DungeonPartyTiles.h"

#include "extensions/DungeonExtension.h"
#include "model/audio/AudioManager.h"
#include "model/dungeon/DungeonEntity.h"
#include "model/fernwick/AnalyticsNames.h"
#include "model/platform/AppInfo.h"
#include "model/sound/SoundRef.h"
#include "ui/consumable/PotionChoice.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/dungeon/Dungeon.h"
#include "ui/dungeon/DungeonEntityTile.h"
#include "ui/dungeon/DungeonPlayer.h"
#include "ui/utility/DragSwap.h"

namespace {

constexpr double PARTY_TILE_PITCH = 72;

}  // namespace

DungeonPartyTiles::DungeonPartyTiles(Dungeon& dungeon, DisplayObject& anchor, DisplayObject& end)
    : _dungeon(dungeon),
      _anchor(anchor),
      _end(end),
      _drag(make<DragSwap>(DragSwap::Options{
          .swapped = [this](DisplayObject& dragged, DisplayObject& target) { swap(dragged, target); },
          .clicked = [this](DisplayObject& tile) { offerPotions(static_cast<DungeonEntityTile&>(tile).entity); },
          .movable = [this](DisplayObject&) { return _tiles.size() > 1; }})) {
    setMouseEnabled(false);
    for (const Ref<DungeonEntity>& entity : dungeon.party().entities()) {
        DungeonEntityTile* tile = addChild(_tiles.emplace_back(make<DungeonEntityTile>(entity)));
        _drag->add(*tile, tile->frame);
    }
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, this, &DungeonPartyTiles::update);
    Screen::DISPATCHER().addEventListener(GameEvent::ORIENTATION_UPDATE, this, &DungeonPartyTiles::update);
    update();
}

DungeonPartyTiles::~DungeonPartyTiles() = default;

DungeonEntityTile* DungeonPartyTiles::tileOf(const DungeonEntity& entity) const {
    const auto found = std::ranges::find(_tiles, &entity, [](const auto& tile) { return tile->entity.get(); });
    return found == _tiles.end() ? nullptr : found->get();
}

// Tiles beside a notch of the screen, which is never in a corner, keep clear of it. A large party moves
// closer together, and shrinks if it must, to end above the menu.
void DungeonPartyTiles::update() {
    _drag->cancel();
    Util::reposition(&_anchor, Util::POSITION_TOP_LEFT);
    Util::reposition(&_end, Util::POSITION_BOTTOM_LEFT);
    const double room = _end.y() - _anchor.y();
    const double pitch = std::min(PARTY_TILE_PITCH, std::floor(room / std::max(1, int(_tiles.size()) - 1)));
    double y = _anchor.y();
    for (const Ref<DungeonEntity>& entity : _dungeon.party().entities()) {
        const bool besideNotch = y > _anchor.height() && y < Screen::BOUNDS().height - _anchor.height();
        tileOf(*entity)->setPosition(_anchor.x() + (besideNotch ? AppInfo::getLeftOffset() : 0), y);
        tileOf(*entity)->setScale(std::min(1.0, pitch / _anchor.height()));
        y += pitch;
    }
}

void DungeonPartyTiles::setLocked(bool locked) {
    if (locked)
        _drag->cancel();
    for (const Ref<DungeonEntityTile>& tile : _tiles)
        Util::setObjectEnabled(tile.get(), !locked);
}

void DungeonPartyTiles::swap(DisplayObject& dragged, DisplayObject& target) {
    const Point home{dragged.x(), dragged.y()};
    dragged.setPosition(target.x(), target.y());
    target.setPosition(home.x, home.y);
    std::ranges::sort(_tiles, {}, [](const auto& tile) { return std::pair(tile->y(), tile->x()); });
    std::vector<int> order;
    for (const Ref<DungeonEntityTile>& tile : _tiles)
        order.push_back(tile->entity->index);
    _dungeon.extension->doEntityOrder(order);
}

void DungeonPartyTiles::offerPotions(const Ref<DungeonEntity>& entity) {
    AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
    const Patient patient{entity->healthCurrent(), entity->healthTotal(), entity->shieldCurrent(),
                          entity->shieldTotal(),   entity->consumables(), entity->name()};
    choosePotion(patient, ECONOMY_CONTEXT_DUNGEON, *this,
                 [=, this](int potion) { _dungeon.extension->doUseConsumable(potion, entity->index); });
}

void DungeonPartyTiles::clear() {
    _drag->clear();
    cancelCallbacks(this);
}
