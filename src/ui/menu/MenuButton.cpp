/*
 * Builds a button whose art sits in one inner container, so that a lock can grey and fade it in
 * one go while the button still takes presses. update() tests the requirement and goes through
 * enable() or disable() to showLock(), which sets the look. A press runs onClick(), which checks
 * the lock, and then doClick(). Brightness follows the pointer apart from this, with _pressed
 * shared between the handlers.
 */
#include "ui/menu/MenuButton.h"

#include "hub/Features.h"
#include "model/game/GameRequirement.h"
#include "model/variable/VariableBook.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Stage.h"
#include "runtime/layout/PackagedArt.h"
#include "runtime/text/TextField.h"
#include "runtime/text/Utf.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/Screen.h"

namespace {

constexpr double OVER_BRIGHTNESS = 0.2, PRESSED_BRIGHTNESS = -0.15, LOCKED_ALPHA = 0.5;

}  // namespace

MenuButton::MenuButton(const Options& options)
    : GameSprite(options.layout),
      _action(options.action),
      _requirement(options.requirement) {
    // The container itself is added after this loop, so that it takes in the layout's children
    // without being one of them.
    for (const Ref<DisplayObject>& child : children())
        _container->addChild(child);
    addChild(_container);
    // The plate stays opaque behind the faded art of a locked button, so that the scenery does not show through.
    if (DisplayObject* plate = findPart<DisplayObject>("lockedBg")) {
        addChildAt(plate, 0);
        Util::showLocked(plate);
    }
    setMouseChildren(false);
    setHandCursor(true);
    if (!options.icon.empty())
        setIcon(options.icon);
    setCaption(options.text);

    onPress(*this, &MenuButton::onClick);
    addEventListener(MouseEvent::DOWN, this, &MenuButton::onDown);
    // If the pointer comes back while it is still held down, the button gets its pressed look
    // again and not the bright one.
    on(MouseEvent::OVER, this,
       [this] { Util::adjustBrightness(this, _pressed ? PRESSED_BRIGHTNESS : OVER_BRIGHTNESS); });
    on(MouseEvent::OUT, this, [this] { Util::adjustBrightness(this, 0); });
}

void MenuButton::created() {
    GameSprite::created();
    // Called here and not in the constructor, where a virtual call would stop at MenuButton and
    // miss a subclass's update().
    update();
}

void MenuButton::setIcon(const std::string& icon) {
    place("icon", make<Bitmap>(PackagedArt::picture("feature/" + icon, 1)));
}

// Plain captions stand in capitals; markup is left as it is.
void MenuButton::setCaption(const std::string& html) {
    // "Shop" becomes "SHOP". Text with a "<" or "&" is passed on unchanged, because capitals would
    // also alter the names of tags and entities.
    if (TextField* nameTxt = findPart<TextField>("nameTxt"))
        showText(*nameTxt, html.find_first_of("<&") == std::string::npos ? toUpper(html) : html);
}

Ref<GameRequirement> MenuButton::requirement() const {
    return VariableBook::getGameRequirement(_requirement);
}

void MenuButton::update() {
    const Ref<GameRequirement> needed = requirement();
    // A null requirement counts as met.
    if (needed && !needed->requirementsMet())
        disable();
    else
        enable();
}

void MenuButton::enable(bool) {
    GameSprite::enable(false);
    showLock();
}

void MenuButton::disable(bool) {
    GameSprite::disable(false);
    showLock();
}

// Visibility is touched only when the lock's own wish changes, so that the holder can hide the button, too.
void MenuButton::showLock() {
    // Hiding takes both a lock and a requirement that asks for it. Otherwise a locked button stays
    // in view, grey and at half alpha.
    const bool hide = disabled() && requirement() && requirement()->hide;
    if (std::exchange(_hiddenByLock, hide) != hide)
        setVisible(!hide);
    Util::showLocked(_container.get(), disabled());
    _container->setAlpha(disabled() ? LOCKED_ALPHA : 1);
    if (DisplayObject* plate = findPart<DisplayObject>("lockedBg"))
        plate->setVisible(disabled());
}

void MenuButton::clear() {
    cancelCallbacks(this);
}

void MenuButton::onClick() {
    // The requirement is checked first, so that a press on a locked button gets its explanation.
    // enabled() still stops the press if the requirement has been met since the last update() but
    // the button has not been refreshed.
    if (checkGameRequirement(_requirement) && enabled())
        doClick();
}

void MenuButton::doClick() {
    if (_action)
        _action();
}

void MenuButton::showNotice(const std::string& name, bool shown) {
    Clip& notice = part<Clip>(name);
    notice.setVisible(shown);
    // Hiding also rewinds the clip to frame 1, from where it plays when it is shown again.
    shown ? notice.play() : notice.gotoAndStop(1);
}

void MenuButton::onDown() {
    _pressed = true;
    Util::adjustBrightness(this, PRESSED_BRIGHTNESS);
    // The release is awaited on the stage, because the pointer may have left the button by then.
    // onRelease() takes the listener off again.
    Screen::STAGE().addEventListener(MouseEvent::UP, this, &MenuButton::onRelease);
}

void MenuButton::onRelease() {
    _pressed = false;
    Util::adjustBrightness(this, 0);
    Screen::STAGE().removeEventListener(MouseEvent::UP, this, &MenuButton::onRelease);
}
