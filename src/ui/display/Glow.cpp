// The glowing objects.
#include <algorithm>
#include <vector>

#include "runtime/input/MouseEvent.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"

namespace Util {

namespace {

// Makes an object pulse in brightness between 0 and a peak, stepped by each FRAME_UPDATE. The
// `glows` list holds the running glows, one for each object, and glow() ignores an object that is
// already in it. A glow ends when the pointer moves over the object, when the object is gone or
// off the stage, or through disableGlow().
class Glow : public Object {
public:
    // The step scales with the peak, so a rise takes 255 / speed frames at any peak. Peak 51 with
    // speed 10 gives steps of 2 and reaches the top in 26 frames.
    Glow(DisplayObject* object, double peak, double speed) : object(object), _peak(peak), _step(speed * peak / 255) {
        adjustBrightness(object, 0);
        Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &Glow::onFrame);
        object->addEventListener(MouseEvent::OVER, this, &Glow::end);
    }

    void end();

    const Weak<DisplayObject> object;

private:
    void onFrame();

    const double _peak, _step;
    double _level = 0;
    bool _falling = false;
};

// Never destroyed, like the other movements. An entry goes when its object does not glow any more.
std::vector<Ref<Glow>>& glows = *new std::vector<Ref<Glow>>;

void Glow::end() {
    adjustBrightness(object.get(), 0);
    cancelCallbacks(this);
    // Must stay last: the list's reference may be the one that keeps this glow alive.
    std::erase(glows, this);
}

void Glow::onFrame() {
    if (!object || !object->stage()) {
        end();
        return;
    }
    _level = std::clamp(_level + (_falling ? -_step : _step), 0.0, _peak);
    // The exact comparison works because clamp returns the bound itself once it is reached.
    if (_level == (_falling ? 0 : _peak))
        _falling = !_falling;
    adjustBrightness(object.get(), _level);
}

Glow* glowOf(DisplayObject* object) {
    auto found = std::ranges::find_if(glows, [&](const Ref<Glow>& glow) { return glow->object.get() == object; });
    return found == glows.end() ? nullptr : found->get();
}

}  // namespace

void glow(DisplayObject* object, double brightness, double speed) {
    if (object && !glowOf(object))
        glows.push_back(make<Glow>(object, brightness, speed));
}

void disableGlow(DisplayObject* object) {
    if (Glow* glow = object ? glowOf(object) : nullptr)
        glow->end();
}

}  // namespace Util
