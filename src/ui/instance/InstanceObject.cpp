#include "ui/instance/InstanceObject.h"

#include "events/assets/AssetEvent.h"
#include "model/assets/ClipAsset.h"
#include "model/guild/GuildHallBook.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/Random.h"
#include "ui/display/DisplayTree.h"
#include "ui/display/GameDispatcher.h"
#include "ui/event/EventStatues.h"
#include "ui/instance/Instance.h"

namespace {

// The shortest pause between an object's actions, so that many objects cannot keep the loop busy.
constexpr double SHORTEST_WAIT = 1 / GameDispatcher::CLIP_RATE;

// These may have no art of their own, and never look to the left.
bool isMonument(const InstanceObjectRef& object) {
    return object.type == InstanceObjectRef::OBJECT_TYPE_PVP_STATUES ||
           object.type == InstanceObjectRef::OBJECT_TYPE_FISHING_STATUES ||
           object.type == InstanceObjectRef::OBJECT_TYPE_RAID;
}

}  // namespace

InstanceObject::InstanceObject(Instance& instance, GridTile* tile, const Ref<InstanceObjectRef>& objectRef)
    : GridObject({.grid = &instance,
                  .tile = tile,
                  .speed = double(objectRef->speed),
                  .clickable = objectRef->getClickable(),
                  .data = objectRef,
                  .order = objectRef->order}),
      objectRef(objectRef),
      _missing(make<Shape>()) {
    addChild(_missing);
    setOffset(objectRef->offset);
}

void InstanceObject::created() {
    GridObject::created();
    loadAssets();
    checkActions();
}

void InstanceObject::loadAssets() {
    const Ref<Asset> asset =
        objectRef->displayRef ? objectRef->displayRef->getAsset(true, Instance::OBJECT_SCALE) : nullptr;
    setAsset(nullptr);
    setAsset(asset);
    showMissing(!asset && !isMonument(*objectRef));
    showStatues();
    if (!asset)
        return;
    asset->addEventListener(AssetEvent::ANIMATION_END, this, &InstanceObject::checkActions);
    if (objectRef->flipped && !isMonument(*objectRef))
        setFacing(-1);
    asset->whenLoaded(this, &InstanceObject::onAssetLoaded);
}

Ref<GuildHallCosmeticRef> InstanceObject::getCosmeticRef() const {
    return static_cast<Instance*>(grid())->getCosmeticRef(*objectRef);
}

void InstanceObject::update() {
    auto* clip = dynamic_cast<ClipAsset*>(asset().get());
    if (!clip || objectRef->type != InstanceObjectRef::OBJECT_TYPE_GUILD_HALL_COSMETIC)
        return;
    clip->stopAnimation();
    if (const Ref<GuildHallCosmeticRef> cosmetic = getCosmeticRef())
        clip->setFrame(cosmetic->frame);
}

void InstanceObject::showStatues() {
    if (_statues)
        _statues->removeFromParent();
    const PreviousEventData* event = static_cast<Instance*>(grid())->getPreviousEventData(objectRef->type);
    _statues = event ? make<EventStatues>(event->leaders) : nullptr;
    if (_statues)
        addChild(_statues);
}

void InstanceObject::onAssetLoaded() {
    update();
    setLight(Util::getChildWithName(asset().get(), "light"));
    // Art that arrives starts with "idle", so the end of the animation that it interrupts never comes.
    if (_animating)
        checkActions();
}

void InstanceObject::showMissing(bool missing) {
    _missing->clear();
    if (!missing)
        return;
    const double size = grid()->size();
    const Rectangle square{-size / 2, -size / 2, size, size};
    _missing->fillRectangle(square, 0x00FF00, 0.5);
    _missing->strokeRectangle(square, 1, 0);
}

void InstanceObject::setLight(DisplayObject* light) {
    if (_light)
        _light->removeFromParent();
    _light = light;
    if (!light)
        return;
    grid()->container().addToLayer(light, Grid::GRID_LAYER_BACKGROUND);
    light->setScale(Instance::OBJECT_SCALE);
    light->setPosition(x(), y());
}

void InstanceObject::clear() {
    setLight(nullptr);
    GridObject::clear();
}

void InstanceObject::checkActions() {
    _animating = false;
    if (!data() || !grid() || objectRef->actions.empty())
        return;
    const InstanceActionRef& action = objectRef->actions[_action % objectRef->actions.size()];
    ++_action;
    if (action.type == InstanceActionRef::TYPE_WAIT)
        return wait(action.values);
    const std::string value =
        action.values.empty() ? "" : action.values[Util::randomInt(0, int(action.values.size()) - 1)];
    // An action that ends at once is followed by the next after a short pause, because all of them might end at once.
    if (!(action.type == InstanceActionRef::TYPE_MOVE ? move(value) : animate(value)))
        wait({});
}

void InstanceObject::wait(const std::vector<std::string>& seconds) {
    auto number = [&](std::size_t i) { return i < seconds.size() ? XMLValue(seconds[i]).real() : 0; };
    const double delay = seconds.size() > 1 ? Util::randomNumber(number(0), number(1)) : number(0);
    DelayFunction::delay(std::max(delay, SHORTEST_WAIT), this, [this] { checkActions(); });
}

bool InstanceObject::move(const std::string& tile) {
    const std::vector<GridTile*> path = grid()->generatePath(*this, grid()->getTileByID(XMLValue(tile).integer(-1)));
    if (path.empty())
        return false;
    setPath(path);
    return true;
}

bool InstanceObject::animate(const std::string& label) {
    const auto* clip = dynamic_cast<const ClipAsset*>(asset().get());
    if (!clip || clip->label() == label)
        return false;
    playAnimation(label, false);
    return _animating = clip->label() == label;
}
