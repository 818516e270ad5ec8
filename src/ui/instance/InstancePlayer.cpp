#include "ui/instance/InstancePlayer.h"

#include "model/character/Character.h"
#include "model/fishing/InstanceFishingData.h"
#include "model/game/GameModifierTypes.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstanceFishingBobber.h"

namespace {

constexpr double NAME_MARGIN = 10;
// How much higher the name of a rider is.
constexpr double MOUNT_NAME_OFFSET = -50;
// How far above the feet the camera looks, in pixels of the screen.
constexpr double CAMERA_HEIGHT = 20, MOUNT_CAMERA_HEIGHT = 40;

}  // namespace

InstancePlayer::InstancePlayer(Instance& instance, GridTile* tile, const Ref<CharacterData>& characterData,
                               bool flipped, const Ref<InstanceFishingData>& fishingData)
    : GridObject({.grid = &instance, .tile = tile, .layout = "instance/InstancePlayer"}),
      _characterData(characterData),
      _flipped(flipped),
      _fishingData(fishingData) {
    setClickable(!isMe());
}

InstancePlayer::~InstancePlayer() = default;

void InstancePlayer::created() {
    GridObject::created();
    nameTxt.layoutPosition = {nameTxt.x(), nameTxt.y()};
    nameTxt.setVisible(!isMe());
    setCharacterData(_characterData);
    setFlipped(_flipped);
    updateMovementSpeedMult();
}

bool InstancePlayer::isMe() const {
    return LoggedInPlayer::current() && LoggedInPlayer::current()->id() == _characterData->charID;
}

void InstancePlayer::setCharacterData(const Ref<CharacterData>& characterData) {
    _characterData = characterData;
    loadAssets();
    loadCharacterData();
}

void InstancePlayer::setFlipped(bool flipped) {
    _flipped = flipped;
    setFacing(flipped ? -1 : 1);
}

void InstancePlayer::loadAssets() {
    std::vector<Ref<EquipmentRef>> instead;
    if (_fishingData)
        instead.push_back(_fishingData->rodRef);
    // A fishing player stands on his own feet.
    setAsset(_characterData->toCharacterDisplay(Instance::OBJECT_SCALE, !_fishingData, instead));
    // It lies on the ground, around feet alone.
    addChildAt(&ring, 0);
    ring.setVisible(isMe() && !rides());
    asset()->whenLoaded(this, &InstancePlayer::onFigureLoaded);
}

void InstancePlayer::onFigureLoaded() {
    updateAnimation(false);
}

void InstancePlayer::loadCharacterData() {
    nameTxt.setHtmlText(_characterData->parsedName());
    nameTxt.setWidth(nameTxt.textWidth() + NAME_MARGIN);
    nameTxt.setX(-nameTxt.width() / 2);
    nameTxt.setY(nameTxt.layoutPosition->y + (rides() ? MOUNT_NAME_OFFSET : 0));
}

void InstancePlayer::setPath(const std::vector<GridTile*>& path) {
    updateMovementSpeedMult();
    GridObject::setPath(path);
}

void InstancePlayer::updateMovementSpeedMult() {
    if (isMe() && loggedIn())
        setSpeedMult(1 + me().getGameModifierValueTotal(GameModifier::TYPE_MOVEMENT_SPEED_MULT));
}

Point InstancePlayer::getCameraPoint() const {
    const Point feet = gridPoint();
    return {feet.x, feet.y - (rides() ? MOUNT_CAMERA_HEIGHT : CAMERA_HEIGHT) / grid()->zoom()};
}

bool InstancePlayer::rides() const {
    const auto* figure = dynamic_cast<const CharacterDisplay*>(asset().get());
    return figure && figure->mount();
}

void InstancePlayer::clear() {
    clearBobber();
    GridObject::clear();
}
