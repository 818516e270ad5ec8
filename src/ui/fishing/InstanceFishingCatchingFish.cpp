/*
 * Moves the fish by a chain of tweens, each of which calls startMovement() again when it
 * completes. The same chain serves normal swimming and the final run; _captureMult alone tells
 * them apart. startCapture() sets the factor and restarts the chain, which ends by itself when the
 * factor is used up.
 */
#include "ui/fishing/InstanceFishingCatchingFish.h"

#include "model/fishing/FishingBook.h"
#include "model/utility/Random.h"
#include "runtime/time/PropertyTween.h"

namespace {

constexpr double CAPTURE_START = 0.9, CAPTURE_GAIN = 0.1, CAPTURE_SPEED = 3;
// In seconds. The longest keeps a row with a speed of 0 from stalling the final run.
constexpr double DURATION_MIN = 0.25, DURATION_MAX = 10;

}  // namespace

InstanceFishingCatchingFish::InstanceFishingCatchingFish(const Ref<FishingItemRef>& itemRef, double trackLength)
    : GameSprite("fishing/InstanceFishingCatchingFish"),
      _itemRef(itemRef),
      _trackLength(trackLength) {}

InstanceFishingCatchingFish::~InstanceFishingCatchingFish() = default;

void InstanceFishingCatchingFish::startMovement() {
    if (_captureMult && *_captureMult <= 0) {
        dispatchEvent(Event::COMPLETE);
        return;
    }
    double distance = _itemRef->getRandomDistance();
    double duration = 1 / std::max(1 / DURATION_MAX, _itemRef->getRandomSpeed());
    // In the final run the factor starts at 0.9 and loses 0.1 with each move, so a distance of 100
    // gives moves of about 90, 80, 70 and so on. Each takes a third of its usual time.
    if (_captureMult) {
        distance *= *_captureMult;
        duration /= CAPTURE_SPEED;
        *_captureMult -= CAPTURE_GAIN;
    }
    // A side without room for the whole move is avoided; chance decides only if both have room. On
    // a track of 100, a fish at 30 with a distance of 40 must go right, to 70. If neither side has
    // room it goes left and is clamped to 0.
    const bool rightward = x() + distance < _trackLength && (x() - distance <= 0 || Util::randomBoolean());
    // The lower limit comes after the speed-up: a speed of 2 gives 0.5 seconds, which the final
    // run cuts to 0.17 and this raises to 0.25.
    PropertyTween::to(this, std::max(duration, DURATION_MIN),
                      {.x = std::clamp(x() + (rightward ? distance : -distance), 0.0, _trackLength)},
                      {.ease = _itemRef->getEase(), .owner = parent(), .complete = [this] { startMovement(); }});
}

void InstanceFishingCatchingFish::startCapture() {
    _captureMult = CAPTURE_START;
    // The old tween has to be stopped before the new one starts, since both belong to this object.
    stopMovement();
    startMovement();
}

void InstanceFishingCatchingFish::stopMovement() {
    PropertyTween::stop(this);
}
