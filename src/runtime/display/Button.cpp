/*
 * Shows one of three sprites beneath the button's ordinary children. The sprites are adopted apart
 * from those children, so stage announcements, bounds, hit tests and drawing each have to bring
 * them in explicitly.
 */
#include "runtime/display/Button.h"

#include "runtime/render/Painter.h"

Button::Button() {
    for (Ref<Sprite>& drawing : _drawings) {
        drawing = make<Sprite>();
        adopt(*drawing);
    }
    setMouseChildren(false);
    setHandCursor(true);
}

Button::~Button() {
    for (const Ref<Sprite>& drawing : _drawings)
        abandon(*drawing);
}

void Button::announceBelow() {
    for (const Ref<Sprite>& drawing : _drawings)
        announce(*drawing);
    Sprite::announceBelow();
}

Rectangle Button::bounds() const {
    const Sprite& rest = *_drawings[UP];
    return Sprite::bounds().united(rest.matrix() * rest.bounds());
}

bool Button::hits(Point point) const {
    // Empty when the UP drawing is scaled to 0; nothing is hit then.
    std::optional<Point> inner = _drawings[UP]->parentToLocal(point);
    return inner && _drawings[UP]->targetAt(*inner);
}

void Button::draw(Painter& painter) const {
    painter.drawObject(*_drawings[_chosen ? DOWN : _state]);
    Sprite::draw(painter);
}
