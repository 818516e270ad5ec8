#include "ui/game/GameScreen.h"

#include "Main.h"
#include "events/tween/TweenEvent.h"
#include "model/audio/AudioManager.h"
#include "model/sound/SoundRef.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/DisplayTree.h"

void GameScreen::center() {
    Util::center(this);
}

Shape* GameScreen::addBG(double alpha) {
    return Util::addBG(*this, alpha);
}

void GameScreen::disable(bool changeMouse) {
    _disabled = true;
    if (changeMouse)
        setMouseChildren(false);
}

void GameScreen::enable(bool changeMouse) {
    _disabled = false;
    if (changeMouse)
        setMouseChildren(true);
}

void GameScreen::scrollIn(double speed, bool sound, bool alpha) {
    if (_scrollingIn)
        return;
    disable();
    setVisible(true);
    _scrollingOut = false;
    _scrollingIn = true;
    Util::tweenIn(this, {.yOffset = -Main::BOUNDS().height,
                         .ease = ease::backOut,
                         .speed = speed,
                         .complete =
                             [this] {
                                 enable();
                                 _scrollingIn = false;
                                 dispatchEvent(TweenEvent::SCROLL_IN_COMPLETE);
                             },
                         .alphaStart = alpha ? 0.0 : 1.0});
    dispatchEvent(TweenEvent::SCROLL_IN_START);
    if (sound)
        playSlide(SoundRef::SCROLL_IN);
}

void GameScreen::scrollOut(double speed, bool hide, bool sound) {
    if (_scrollingOut)
        return;
    disable();
    _scrollingIn = false;
    _scrollingOut = true;
    Util::tweenOut(this,
                   {.yOffset = -Main::BOUNDS().height, .ease = ease::backIn, .speed = speed, .complete = [=, this] {
                        if (!hide)
                            return scrolledOut();
                        setVisible(false);
                        enable();
                    }});
    if (!hide)
        dispatchEvent(TweenEvent::SCROLL_OUT_START);
    if (sound)
        playSlide(SoundRef::SCROLL_OUT);
}

void GameScreen::setScrolledOut() {
    if (_scrollingIn || _scrollingOut)
        return;
    disable();
    setAlpha(0);
    scrolledOut();
}

void GameScreen::lightUp(DisplayObject& part) {
    part.addEventListener(MouseEvent::OVER, this, &GameScreen::onPartOver);
    part.addEventListener(MouseEvent::OUT, this, &GameScreen::onPartOut);
}

void GameScreen::onPartOver(const MouseEvent& event) {
    Util::adjustBrightness(static_cast<DisplayObject*>(event.currentTarget()), 0.2);
}

void GameScreen::onPartOut(const MouseEvent& event) {
    Util::adjustBrightness(static_cast<DisplayObject*>(event.currentTarget()), 0);
}

void GameScreen::playPress() {
    AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
}

void GameScreen::scrolledOut() {
    remove();
    dispatchEvent(TweenEvent::SCROLL_OUT_COMPLETE);
    enable();
}

// Windows that open from windows slide silently.
void GameScreen::playSlide(const char* link) const {
    if (!silent() && DialogManager::dialogCount() <= 1)
        AudioManager::playSoundLink(link);
}

void GameScreen::KeyHandler::listen(Object* newOwner, std::function<void()> newCall) {
    if (!owner.holds())
        *this = {Tie(newOwner), std::move(newCall)};
}

bool GameScreen::press(const KeyHandler& handler) {
    if (!handler.owner.holds() || _disabled || _scrollingIn || _scrollingOut)
        return false;
    // The handler may clear itself.
    std::function<void()> call = handler.call;
    call();
    return true;
}

void GameScreen::remove() {
    if (!parent())
        return;
    removeFromParent();
    dispatchEvent(Event::CLOSE);
}
