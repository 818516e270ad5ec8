#include "model/character/ShopRotation.h"

#include <algorithm>

#include "dalcs/CharacterDALC.h"
#include "events/character/CharacterEvent.h"
#include "model/character/Character.h"
#include "model/character/Countdown.h"

namespace {

// A server that refuses the next offer, or has none yet, is not asked again at once.
constexpr std::int64_t PAUSE = 10'000;

}  // namespace

ShopRotation::ShopRotation(Character& character) : _character(character), _countdown(make<Countdown>()) {
    _countdown->addEventListener(Event::CHANGE, this, &ShopRotation::onSecond);
    _countdown->addEventListener(Event::COMPLETE, this, &ShopRotation::update);
}

ShopRotation::~ShopRotation() = default;

double ShopRotation::milliseconds() const {
    return _countdown->milliseconds();
}

int ShopRotation::seconds() const {
    return _countdown->seconds();
}

void ShopRotation::checkChanges(const Message& message) {
    if (message.has(wire::CHARACTER_SHOP_ROTATION_ID)) {
        _id = message.get(wire::CHARACTER_SHOP_ROTATION_ID);
        _character.dispatchEvent(CharacterEvent::SHOP_ROTATION_ID_CHANGE);
    }
    if (message.has(wire::CHARACTER_SHOP_ROTATION_MILLISECONDS))
        setMilliseconds(double(message.get(wire::CHARACTER_SHOP_ROTATION_MILLISECONDS)));
}

void ShopRotation::setMilliseconds(double milliseconds) {
    _countdown->setMilliseconds(milliseconds);
    if (!_countdown->start())
        update();
    _character.dispatchEvent(CharacterEvent::SHOP_ROTATION_MILLISECONDS_CHANGE);
}

void ShopRotation::update() {
    CharacterDALC::doUpdateShopRotation()->then(this, [this](const Message& answer) { onUpdated(answer); });
}

void ShopRotation::onUpdated(const Message& answer) {
    Message next = answer;
    next.put(wire::CHARACTER_SHOP_ROTATION_MILLISECONDS,
             std::min<std::int64_t>(answer.get(wire::CHARACTER_SHOP_ROTATION_MILLISECONDS), -PAUSE));
    checkChanges(next);
}

void ShopRotation::stop() {
    _countdown->stop();
    // An answer may still be on its way.
    cancelCallbacks(this);
}

void ShopRotation::onSecond() {
    _character.dispatchEvent(CharacterEvent::SHOP_ROTATION_SECONDS_CHANGE);
}
