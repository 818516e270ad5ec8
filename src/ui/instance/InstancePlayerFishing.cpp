// The fishing animations of a player, as everybody in the room sees them.

#include "events/assets/AssetEvent.h"
#include "model/character/CharacterData.h"
#include "model/equipment/EquipmentRef.h"
#include "model/fishing/InstanceFishingData.h"
#include "model/item/ItemRef.h"
#include "runtime/time/PropertyTween.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/display/DisplayPlace.h"
#include "ui/grid/Grid.h"
#include "ui/instance/InstanceFishingBobber.h"
#include "ui/instance/InstancePlayer.h"

namespace {

// Screen pixels for each unit of a cast.
constexpr double CAST_SCALE = 10;

}  // namespace

void InstancePlayer::setFishingData(const Ref<InstanceFishingData>& fishingData) {
    _fishingData = fishingData;
    loadAssets();
    loadCharacterData();
}

void InstancePlayer::setFishingState(int state) {
    if (!_fishingData)
        return;
    _fishingData->state = state;
    updateAnimation(true);
}

void InstancePlayer::cast(int distance) {
    if (_fishingData)
        _fishingData->distance = distance;
    setFishingState(InstanceFishingData::STATE_CAST);
}

void InstancePlayer::endFishing() {
    setFishingState(InstanceFishingData::STATE_IDLE);
    if (_fishingData)
        setFishingData(nullptr);
}

void InstancePlayer::updateAnimation(bool tween) {
    // Shows the looping animation at once, or its intro first.
    auto pose = [&](const char* start, const char* then) {
        if (tween)
            playAnimation(start, false, then);
        else
            playAnimation(then);
    };
    switch (_fishingData ? _fishingData->state : InstanceFishingData::STATE_IDLE) {
        case InstanceFishingData::STATE_CASTING:
            clearBobber();
            return pose(ClipAsset::ANIMATION_FISHING_CASTING_START, ClipAsset::ANIMATION_FISHING_CASTING_IDLE);
        case InstanceFishingData::STATE_CAST:
            if (tween)
                asset()->addEventListener(AssetEvent::ANIMATION_TRIGGER, this, &InstancePlayer::onCast);
            else
                showBobber(InstanceFishingBobber::SLOPE_TARGET_MIN, 1, false);
            return pose(ClipAsset::ANIMATION_FISHING_CAST, ClipAsset::ANIMATION_IDLE);
        case InstanceFishingData::STATE_CATCHING:
            pose(ClipAsset::ANIMATION_FISHING_CATCHING_START, ClipAsset::ANIMATION_FISHING_CATCHING_IDLE);
            return showBobber(InstanceFishingBobber::SLOPE_TARGET_MAX, InstanceFishingBobber::SLOPE_TIGHT_SPEED, tween);
        default:
            clearBobber();
    }
}

void InstancePlayer::onCast() {
    asset()->removeEventListener(AssetEvent::ANIMATION_TRIGGER, this, &InstancePlayer::onCast);
    if (_fishingData)
        showBobber(InstanceFishingBobber::SLOPE_TARGET_MIN, 1, true);
}

void InstancePlayer::showBobber(double slope, double speed, bool tween) {
    if (!_bobber) {
        const double way = CAST_SCALE * _fishingData->distance;
        _bobber = make<InstanceFishingBobber>(*this, Point{_flipped ? -way : way, 0}, tween);
        addChild(_bobber);
        if (tween && isMe())
            grid()->setFocus(_bobber.get());
        // A figure that is rebuilt in mid-cast never throws, and the turn waits for the landing.
        if (!tween)
            dispatchEvent(BOBBER_COMPLETE);
    }
    _bobber->setSlopeTarget(slope, speed, tween);
}

void InstancePlayer::clearBobber() {
    if (const Ref<InstanceFishingBobber> bobber = std::exchange(_bobber, nullptr)) {
        bobber->clear();
        bobber->remove();
        cancelCallbacks(bobber.get());
    }
}

Point InstancePlayer::getRodPosition() const {
    const auto* figure = static_cast<const CharacterDisplay*>(asset().get());
    const Asset* rod = figure ? figure->mainhandAsset() : nullptr;
    if (!rod || !_fishingData || !_fishingData->rodRef)
        return {};
    return Util::localizePoint(*this, *rod, _fishingData->rodRef->build().projectileStart(rod->bounds()));
}

void InstancePlayer::showItemObtained(const ItemRef& item) {
    _obtained = item.getIconAsset(true, 1);
    _obtained->whenLoaded(this, &InstancePlayer::onObtainedLoaded);
}

void InstancePlayer::onObtainedLoaded() {
    constexpr double HEIGHT = 10, RISE = 30, SCALE = 3, START_SCALE = 6;
    const Ref<Asset> icon = std::exchange(_obtained, nullptr);
    icon->setPosition(0, nameTxt.y() - HEIGHT);
    icon->setScale(START_SCALE);
    addChild(icon);
    PropertyTween::to(icon.get(), 1, {.alpha = 0}, {.ease = ease::backOut, .delay = 2});
    PropertyTween::to(icon.get(), 0.5, {.scaleX = SCALE, .scaleY = SCALE}, {.ease = ease::backInOut});
    PropertyTween::to(icon.get(), 3, {.y = icon->y() - RISE},
                      {.complete = [icon = icon.get()] { icon->removeFromParent(); }});
}
