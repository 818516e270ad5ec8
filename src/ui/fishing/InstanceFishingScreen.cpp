/*
 * Joins the button and the forward key in tryAct(), which calls the derived act() only while the
 * screen is ready and on the stage. setReady() is the one switch for both and also decides whether
 * the hint may appear.
 */
#include "ui/fishing/InstanceFishingScreen.h"

#include "model/audio/AudioManager.h"
#include "model/sound/SoundRef.h"
#include "model/utility/DelayFunction.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayColor.h"
#include "ui/tutorial/Tutorial.h"

InstanceFishingScreen::InstanceFishingScreen(InstanceFishingInterface& controller, const Options& options)
    : GameSprite(options.layout),
      controller(controller),
      _options(options),
      _button(part<DisplayObject>(options.button)) {
    constexpr double HINT_DELAY = 0.1;
    _button.addEventListener(options.press, this, &InstanceFishingScreen::onButton);
    listenForForward(this, &InstanceFishingScreen::tryAct);
    // The delay lets the derived constructor finish, so that the hint sees the final _ready.
    // remove() cancels it along with the screen's other callbacks.
    DelayFunction::delay(HINT_DELAY, this, [this] { checkTutorial(); });
}

// Disabling the button does not stop the forward key, hence the separate flag.
void InstanceFishingScreen::setReady(bool ready) {
    _ready = ready;
    Util::setObjectEnabled(&_button, ready);
}

void InstanceFishingScreen::onButton() {
    AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
    Tutorial::clear();
    tryAct();
}

void InstanceFishingScreen::tryAct() {
    // The next screen may take this one's place.
    const Ref<InstanceFishingScreen> keep(this);
    // A screen that has been removed has no stage and must not act again.
    if (_ready && stage())
        act();
}

void InstanceFishingScreen::checkTutorial() {
    if (_ready && !DialogManager::blocksGame())
        Tutorial::showStep(_options.tutorialStep,
                           {.object = &_button, .position = {0, -_options.hintRise}, .shadow = false});
}

void InstanceFishingScreen::remove() {
    cancelCallbacks(this);
    GameSprite::remove();
}
