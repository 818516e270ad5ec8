/*
 * Counts down to the next shop rotation and asks the server for it when the time is up. Server
 * values enter through checkChanges, which sets _deadline; when that completes, update sends a
 * request, and the answer goes through onUpdated back to checkChanges for the next countdown. A
 * second timer, _saleChange, runs beside it for sales. Listeners learn of both through events that
 * the character dispatches.
 */
#include "model/character/ShopRotation.h"

#include <algorithm>

#include "dalcs/CharacterDALC.h"
#include "events/character/CharacterEvent.h"
#include "model/character/Character.h"
#include "model/date/Deadline.h"
#include "model/shop/ShopBook.h"
#include "model/utility/Saturated.h"

namespace {

// A server that refuses the next offer, or has none yet, is not asked again at once.
constexpr std::int64_t PAUSE = 10'000, SHORTEST_WAIT = 1000;

}  // namespace

ShopRotation::ShopRotation(Character& character)
    : _character(character),
      _deadline(make<Deadline>()),
      _saleChange(make<Deadline>()) {
    _deadline->addEventListener(Event::CHANGE, this, &ShopRotation::onSecond);
    _deadline->on(Event::COMPLETE, this, [this] { update(true); });
    _saleChange->on(Event::COMPLETE, this, [this] {
        awaitSaleChange();
        _character.dispatchEvent(CharacterEvent::SHOP_ROTATION_ID_CHANGE);
    });
    awaitSaleChange();
}

// Defaulted here because the header only declares Deadline, while this file has its full
// definition.
ShopRotation::~ShopRotation() = default;

// With no sale change ahead the timer is left unset, so nothing fires.
void ShopRotation::awaitSaleChange() {
    if (const double milliseconds = ShopBook::getSaleChangeMilliseconds(); milliseconds > 0)
        _saleChange->setMillisecondsLeft(milliseconds);
}

// The server's value is negative before the change and the deadline's is positive, so the sign
// flips here and in setMilliseconds: -5000 from the server is 5000 left.
double ShopRotation::milliseconds() const {
    return -double(_deadline->millisecondsLeft());
}

// Takes one second off without going below 0: 5 left reads as 4, and both 1 and 0 read as 0.
int ShopRotation::seconds() const {
    return Util::saturated(double(std::max<std::int64_t>(0, _deadline->secondsLeft() - 1)));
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
    _deadline->setMillisecondsLeft(-milliseconds);
    // Refreshes the displayed seconds at once, without waiting for the next tick.
    onSecond();
    _character.dispatchEvent(CharacterEvent::SHOP_ROTATION_MILLISECONDS_CHANGE);
}

// Asks until an answer brings the next rotation. The repeats are no sign that the player is there.
void ShopRotation::update(bool idleTimer) {
    CharacterDALC::doUpdateShopRotation(idleTimer)->then(this, [this](const Message& answer) { onUpdated(answer); });
    // A usable answer has the deadline running again by now. If not, the request is repeated, and
    // each repeat sets up its own check.
    Timers::after(PAUSE, this, [this] {
        if (!_deadline->running())
            update(false);
    });
}

void ShopRotation::onUpdated(const Message& answer) {
    const std::int64_t told = answer.get(wire::CHARACTER_SHOP_ROTATION_MILLISECONDS);
    // Answers of 0 or more are dropped whole, the id included, and left to the repeat in update. A
    // very short wait is stretched, so -300 becomes -1000 while -5000 stays, which keeps requests
    // from following each other at once.
    if (told < 0)
        checkChanges(Message(answer).put(wire::CHARACTER_SHOP_ROTATION_MILLISECONDS, std::min(told, -SHORTEST_WAIT)));
}

void ShopRotation::stop() {
    _deadline->stop();
    _saleChange->stop();
    // An answer may still be on its way.
    cancelCallbacks(this);
}

void ShopRotation::onSecond() {
    _character.dispatchEvent(CharacterEvent::SHOP_ROTATION_SECONDS_CHANGE);
}
