/*
 * Leads a story dialog from its first frame to the fade-out. Clicks and the back and forward
 * inputs all end in doNext(), which turns the pages of the current frame first, then goes to the
 * next frame, and closes after the last.
 */
#include "ui/story/DialogPopup.h"

#include "model/audio/AudioManager.h"
#include "model/dialog/DialogRef.h"
#include "model/sound/SoundRef.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/Screen.h"
#include "ui/story/DialogFrame.h"

DialogPopup::DialogPopup(const Ref<DialogRef>& dialogRef)
    : GameSpriteWindow("story/DialogPopup", {.scroll = false, .backgroundAlpha = 0.25}),
      dialogRef(dialogRef) {
    dialogRef->setSeen();
    dialogRef->loadAssets();
    addEventListener(MouseEvent::CLICK, this, &DialogPopup::onClick);
    listenForBack(this, &DialogPopup::doNext);
    listenForForward(this, &DialogPopup::doNext);
    showFrame(0);
    setAlpha(0);
    PropertyTween::to(this, Util::TWEEN_DURATION, {.alpha = 1}, {.ease = ease::quintOut});
}

DialogPopup::~DialogPopup() = default;

// Speakers are cut off by the lower edge of the screen, so the frame keeps to it.
void DialogPopup::center() {
    GameSpriteWindow::center();
    // With the screen's centre at y = 400 and the default one at 320, the frame goes to y = 80.
    _dialogFrame->setY(roundHalfUp(Screen::CENTER().y - Screen::DEFAULT_CENTER.y));
}

void DialogPopup::onClick() {
    // The click that closes the popup makes no sound, as doNext() returns false for it.
    if (doNext())
        AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
}

bool DialogPopup::doNext() {
    if (_dialogFrame->showNextContent())
        return true;
    if (_index + 1 == int(dialogRef->frames.size())) {
        close();
        return false;
    }
    showFrame(_index + 1);
    return true;
}

void DialogPopup::showFrame(int index) {
    _index = index;
    // Has to be set before center(), which moves the frame through this pointer.
    _dialogFrame = &place("placeholderFrame", make<DialogFrame>(dialogRef->frames[index]));
    center();
}

void DialogPopup::close() {
    // Input during the fade-out still gets here; only the first call may send CLEAR and start the
    // tween.
    if (std::exchange(_closing, true))
        return;
    dispatchEvent(CLEAR);
    Util::tweenOut(this, {.complete = [this] { remove(); }});
}
