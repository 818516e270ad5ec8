/*
 * Holds an object's position, scale and rotation together with the matrix made from them, which
 * every setter keeps in step. Sizes and conversions between coordinates come from that matrix,
 * from bounds() and from the chain of parents. announceStage() compares the present stage with the
 * last known state and passes a change on to the hook, the listeners and then the objects below.
 */
#include "runtime/display/DisplayObject.h"

#include <algorithm>
#include <numbers>

#include "runtime/display/Stage.h"
#include "runtime/input/MouseEvent.h"

namespace {

struct Turning {
    double cosine, sine;
};

// Exact for quarter turns, so that turned objects still end on whole pixels.
Turning turning(double degrees) {
    double quarters = degrees / 90;
    if (quarters == std::floor(quarters)) {
        static constexpr Turning QUARTERS[] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}};
        // The inner remainder may be negative, so 4 is added and the remainder taken again: -90
        // degrees is -1 quarter, then 3, which gives {0, -1}.
        return QUARTERS[int(std::fmod(std::fmod(quarters, 4) + 4, 4))];
    }
    double radians = degrees * std::numbers::pi / 180;
    return {std::cos(radians), std::sin(radians)};
}

// The scale that gives an extent, mirrored as before.
double scaleFor(double size, double ownSize, double scale) {
    // Without an extent of its own no scale can give the size, so the old one stays. Size 50 for
    // an own size of 100 at scale -1 gives -0.5. Even a size of 0 keeps the sign, as -0.0, so a
    // later size is still mirrored.
    return ownSize > 0 ? std::copysign(std::max(0.0, size) / ownSize, scale) : scale;
}

}  // namespace

DisplayObject::DisplayObject() = default;
DisplayObject::~DisplayObject() = default;

void DisplayObject::setX(double x) {
    // A move touches only the offset, so the rotation need not be worked out again.
    _x = _matrix.tx = x;
}

void DisplayObject::setY(double y) {
    _y = _matrix.ty = y;
}

void DisplayObject::setPosition(double x, double y) {
    setX(x);
    setY(y);
}

void DisplayObject::setScaleX(double scale) {
    _scaleX = scale;
    updateMatrix();
}

void DisplayObject::setScaleY(double scale) {
    _scaleY = scale;
    updateMatrix();
}

void DisplayObject::setScale(double scale) {
    _scaleX = _scaleY = scale;
    updateMatrix();
}

void DisplayObject::setRotation(double degrees) {
    _rotation = degrees;
    updateMatrix();
}

void DisplayObject::updateMatrix() {
    auto [cosine, sine] = turning(_rotation);
    // Scales along the object's own axes first, then turns, then moves.
    _matrix = {cosine * _scaleX, sine * _scaleX, -sine * _scaleY, cosine * _scaleY, _x, _y};
}

bool DisplayObject::turned() const {
    auto [cosine, sine] = turning(_rotation);
    // True when the own x axis lies nearer to the vertical: at 60 degrees, but not at 30.
    return std::abs(sine) > std::abs(cosine);
}

double DisplayObject::width() const {
    return (_matrix * bounds()).width;
}

double DisplayObject::height() const {
    return (_matrix * bounds()).height;
}

void DisplayObject::setWidth(double width) {
    // On a turned object the own height runs across, so at 90 degrees it is scaleY that sets the
    // width.
    if (turned())
        setScaleY(scaleFor(width, bounds().height, _scaleY));
    else
        setScaleX(scaleFor(width, bounds().width, _scaleX));
}

void DisplayObject::setHeight(double height) {
    if (turned())
        setScaleX(scaleFor(height, bounds().width, _scaleX));
    else
        setScaleY(scaleFor(height, bounds().height, _scaleY));
}

Stage* DisplayObject::stage() const {
    DisplayObject* top = const_cast<DisplayObject*>(this);
    while (Sprite* parent = top->_parent) {
        // Such a parent may be on the stage itself while everything below it counts as off.
        if (parent->_childrenOffStage)
            return nullptr;
        top = parent;
    }
    return top->asStage();
}

void DisplayObject::removeFromParent() {
    if (_parent)
        _parent->removeChild(this);
}

Rectangle DisplayObject::boundsIn(const DisplayObject& target) const {
    // Going up needs no inversion, so whole numbers stay whole on the way to an ancestor.
    Matrix way;
    const DisplayObject* object = this;
    // Ends at null if the target is not above this object. The way then leads through the root,
    // and the target's inverse brings it back down. For the object itself the way is the identity.
    for (; object && object != &target; object = object->_parent)
        way = object->_matrix * way;
    return (object ? way : target.globalMatrix().inverse() * way) * bounds();
}

Matrix DisplayObject::globalMatrix() const {
    Matrix matrix = _matrix;
    for (const DisplayObject* object = _parent; object; object = object->_parent)
        matrix = object->_matrix * matrix;
    return matrix;
}

Point DisplayObject::localToGlobal(Point point) const {
    return globalMatrix() * point;
}

Point DisplayObject::globalToLocal(Point point) const {
    return globalMatrix().inverse() * point;
}

std::optional<Point> DisplayObject::parentToLocal(Point point) const {
    // A scale of 0 flattens the object, so no single own point answers to the given one.
    if (_scaleX == 0 || _scaleY == 0)
        return {};
    // Without rotation a division is enough: x 10 and scale 2 turn 30 into 10.
    if (_matrix.b == 0 && _matrix.c == 0)
        return Point{(point.x - _x) / _matrix.a, (point.y - _y) / _matrix.d};
    return _matrix.inverse() * point;
}

bool DisplayObject::hits(Point point) const {
    return bounds().contains(point);
}

bool DisplayObject::hasPointerListener() const {
    static constexpr EventType<MouseEvent> TYPES[] = {MouseEvent::CLICK, MouseEvent::DOWN,       MouseEvent::UP,
                                                      MouseEvent::MOVE,  MouseEvent::OVER,       MouseEvent::OUT,
                                                      MouseEvent::WHEEL, MouseEvent::RIGHT_CLICK};
    // Asks only this object; listeners on its parents do not count.
    return std::any_of(std::begin(TYPES), std::end(TYPES), [this](auto type) { return hasEventListener(type); });
}

EventDispatcher* DisplayObject::eventParent() const {
    return _parent;
}

void DisplayObject::announceStage() {
    bool shown = stage() != nullptr;
    if (shown == _shown)
        return;
    // Recorded before anything is called, so that a handler which adds or removes the object again
    // is compared with the new state. The hook runs ahead of the event, and the objects below hear
    // of the change after this one.
    _shown = shown;
    stageChanged(shown);
    dispatchEvent(shown ? Event::ADDED_TO_STAGE : Event::REMOVED_FROM_STAGE);
    announceBelow();
}
