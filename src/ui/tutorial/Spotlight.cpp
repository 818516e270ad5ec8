#include "ui/tutorial/Spotlight.h"

#include "runtime/display/Stage.h"
#include "runtime/time/Timer.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/DisplayTree.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/tutorial/TutorialPopup.h"

namespace {

constexpr int BEFORE_ALL_LISTENERS = 9999;
constexpr double SHADOW_ALPHA = 0.8;

}  // namespace

Spotlight::Spotlight(std::string text, const TutorialOptions& options)
    : _text(std::move(text)),
      _options(options),
      _object(options.object),
      _dispatcher(options.dispatcher ? options.dispatcher : options.object),
      _funcOwner(options.owner    ? options.owner
                 : options.object ? static_cast<Object*>(options.object)
                                  : &Screen::STAGE()) {
    setMouseEnabled(bool(_object));
    setMouseChildren(bool(_object));
    for (const auto change : {GameEvent::SCREEN_UPDATE, GameEvent::ORIENTATION_UPDATE})
        Screen::DISPATCHER().addEventListener(change, this, &Spotlight::onScreenUpdate, BEFORE_ALL_LISTENERS);
    // So that the pointer takes a press on it for a press on something, and a double press skips no text.
    on(MouseEvent::CLICK, this, [] {});
    // From the next turn on: the press that led here may still be on its way up to the stage.
    const Ref<DisplayObject> trigger = options.trigger ? options.trigger : &Screen::STAGE();
    Timers::after(0, this, [this, trigger] {
        trigger->addEventListener(_options.mouse, this, &Spotlight::onPressed, BEFORE_ALL_LISTENERS);
    });
}

Spotlight::~Spotlight() = default;

void Spotlight::light() {
    center();
    if (_object && _options.shadow) {
        Shape* backdrop = addBG(SHADOW_ALPHA);
        if (std::exchange(_options.tween, false))
            Util::tweenIn(backdrop, {.alpha = backdrop->alpha()});
    }
    if (_object)
        lift();
    _popup = make<TutorialPopup>(_text, _options);
    addChild(_popup);
}

void Spotlight::lift() {
    const Point at = Util::localizePoint(*this, *_object);
    // After a resize a point follows the control that it belongs to.
    if (_liftedAt && _options.point)
        _options.point = Point{_options.point->x + at.x - _liftedAt->x, _options.point->y + at.y - _liftedAt->y};
    _liftedAt = at;

    Sprite& home = *_object->parent();
    _placeholder->setPosition(_object->x(), _object->y());
    home.addChildAt(_placeholder.get(), home.childIndex(_object.get()));
    _placeholder->addEventListener(Event::REMOVED_FROM_STAGE, this, &Spotlight::remove);
    addChild(_object);
    _object->setPosition(at.x, at.y);
}

// A control that its owner has taken elsewhere meanwhile stays there; one whose place is gone is dropped.
void Spotlight::lower() {
    if (const Ref<TutorialPopup> popup = std::exchange(_popup, nullptr))
        popup->remove();
    _placeholder->removeEventListener(Event::REMOVED_FROM_STAGE, this, &Spotlight::remove);
    Sprite* home = _placeholder->parent();
    if (_object && _object->parent() == this) {
        _object->setPosition(_placeholder->x(), _placeholder->y());
        if (home)
            home->addChildAt(_object.get(), home->childIndex(_placeholder.get()));
        else
            _object->removeFromParent();
    }
    _placeholder->removeFromParent();
}

void Spotlight::remove() {
    cancelCallbacks(this);
    lower();
    GameSprite::remove();
}

void Spotlight::onPressed(const MouseEvent& event) {
    const auto* pressed = static_cast<const DisplayObject*>(event.target());
    const auto isOn = [pressed](DisplayObject* part) { return pressed == part || Util::isWithin(pressed, part); };
    const bool onTarget = !_options.point && isOn(_object.get());
    const bool substitute = isOn(this) && !onTarget && !isOn(_dispatcher.get());
    remove();
    if (substitute && _dispatcher)
        _dispatcher->dispatchEvent(MouseEvent(_options.event, event.stagePoint));
    if (_options.func && _funcOwner.holds())
        _options.func();
}

// The control goes home while the screens lay themselves out anew.
void Spotlight::onScreenUpdate() {
    lower();
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &Spotlight::relight);
}

void Spotlight::relight() {
    Screen::DISPATCHER().removeEventListener(GameEvent::FRAME_UPDATE, this, &Spotlight::relight);
    if (_object && !_object->stage())
        remove();
    else
        light();
}
