#include "ui/character/CharacterDisplay.h"

#include "events/assets/AssetEvent.h"
#include "model/assets/ImageAsset.h"
#include "runtime/display/Clip.h"
#include "ui/character/CharacterPuppet.h"
#include "ui/display/DisplayTree.h"
#include "ui/display/Rasterise.h"

namespace {

constexpr Rectangle ICON{-12, -34, 24, 24};

bool knows(const ClipAsset& asset, const std::string& label) {
    const Clip* clip = dynamic_cast<const Clip*>(asset.object());
    return clip && clip->hasLabel(label);
}

}  // namespace

// Keeps the figure until it can be drawn.
class CharacterDisplay::Icon : public ImageAsset {
public:
    Icon(const Ref<CharacterDisplay>& figure, bool center, double scale) : ImageAsset(center, scale), _figure(figure) {}

private:
    void created() override {
        ImageAsset::created();
        _figure->whenLoaded(this, &Icon::onFigureLoaded);
    }
    void onFigureLoaded() {
        const Ref<CharacterDisplay> figure = std::exchange(_figure, nullptr);
        createShape(Picture::snapshot(*figure, ICON));
        figure->clear();
        complete();
    }

    Ref<CharacterDisplay> _figure;
};

CharacterDisplay::CharacterDisplay(const CharacterLook& look, double scale)
    : _scale(scale),
      _character(make<CharacterPuppet>(look)),
      _mount(look.mount ? dynamic_cast<ClipAsset*>(look.mount->getAsset().get()) : nullptr) {
    setScale(scale);
}

CharacterDisplay::~CharacterDisplay() = default;

void CharacterDisplay::created() {
    ClipAsset::created();
    _character->addEventListener(Event::CHANGE, this, &CharacterDisplay::pass<Event>);
    _character->addEventListener(AssetEvent::ANIMATION_END, this, &CharacterDisplay::pass<AssetEvent>);
    _character->addEventListener(AssetEvent::ANIMATION_TRIGGER, this, &CharacterDisplay::pass<AssetEvent>);
    if (_mount)
        _mount->whenLoaded(this, &CharacterDisplay::onMountLoaded);
    else
        addChild(_character);
    _character->whenLoaded(this, &CharacterDisplay::checkLoaded);
}

template <class E>
void CharacterDisplay::pass(const E& event) {
    dispatchEvent(EventType<E>{event.type()});
}

// The character has its place only when the mount has come.
void CharacterDisplay::checkLoaded() {
    if (!loaded() && _character->loaded() && _character->parent())
        complete();
}

// The art of a mount has a place for its rider. Without one, the character stands before the animal.
void CharacterDisplay::onMountLoaded() {
    _mount->playAnimation(ANIMATION_IDLE);
    addChild(_mount);
    if (Sprite* seat = dynamic_cast<Sprite*>(Util::getChildWithName(_mount.get(), "character"))) {
        _character->ride();
        seat->addChild(_character);
    } else {
        _mount = nullptr;
        addChild(_character);
    }
    checkLoaded();
}

Asset* CharacterDisplay::mainhandAsset() const {
    return _character->mainhandAsset();
}

Asset* CharacterDisplay::petAsset() const {
    return _character->petAsset();
}

bool CharacterDisplay::goToLabel(const std::string& label, bool play) {
    if (_mount)
        _mount->goToLabel(label, play);
    return _character->goToLabel(label, play);
}

void CharacterDisplay::goToFrame(int frame, bool play) {
    if (_mount)
        _mount->goToFrame(frame, play);
    _character->goToFrame(frame, play);
}

void CharacterDisplay::setFrame(int frame) {
    if (_mount)
        _mount->setFrame(frame);
    _character->setFrame(frame);
}

std::string CharacterDisplay::getCurrentLabel() const {
    return _character->getCurrentLabel();
}

bool CharacterDisplay::playAnimation(const std::string& label, bool loop, double speed, const std::string& endLabel) {
    if (_mount && knows(*_mount, label))
        _mount->playAnimation(label, loop, speed, endLabel);
    else if (_mount)
        _mount->playAnimation(ANIMATION_IDLE);
    return _character->playAnimation(_mount && label == ANIMATION_WALK ? ANIMATION_IDLE : label, loop, speed, endLabel);
}

void CharacterDisplay::stopAnimation() {
    if (_mount)
        _mount->stopAnimation();
    _character->stopAnimation();
}

const std::string& CharacterDisplay::label() const {
    const bool walks = _mount && !_subanimating && _mount->label() == ANIMATION_WALK;
    return walks ? _mount->label() : _character->label();
}

bool CharacterDisplay::playSubAnimation(const std::string& label, bool loop, double speed,
                                        const std::string& endLabel) {
    if (!_mount || !knows(*_mount, label) || _mount->getCurrentLabel() == label)
        return false;
    _mount->stopAnimation();
    _mount->playAnimation(label, loop, speed, endLabel);
    _subanimating = true;
    return true;
}

void CharacterDisplay::stopSubAnimation() {
    if (!_mount || _mount->getCurrentLabel() == label())
        return;
    _mount->stopAnimation();
    _mount->playAnimation(ANIMATION_IDLE);
    _subanimating = false;
}

void CharacterDisplay::stopOverlays() {
    _character->stopOverlays();
}

void CharacterDisplay::setEquipmentVisibility(const EquipmentRef& item, bool visible) {
    _character->setEquipmentVisibility(item, visible);
}

void CharacterDisplay::rest() {
    stopAnimation();
    stopOverlays();
    for (ClipAsset* clip : Util::getChildrenByClass<ClipAsset>(this, true))
        clip->goToFrame(1);
}

Ref<ImageAsset> CharacterDisplay::convertToIcon(bool center, double scale) {
    rest();
    return make<Icon>(Ref(this), center, scale);
}

void CharacterDisplay::convertToStillframe() {
    whenLoaded(this, &CharacterDisplay::onStill);
}

void CharacterDisplay::onStill() {
    removeEventListener(Event::COMPLETE, this, &CharacterDisplay::onStill);
    rest();
    const Ref<Shape> still = Util::convertToShape(*this);
    clear();
    addChild(still);
}

void CharacterDisplay::clear() {
    _character->clear();
    if (_mount)
        _mount->clear();
    ClipAsset::clear();
}
