/*
 * Keeps at most one spotlight up and records which steps the character has seen. showStep() tests
 * a step, marks it and hands its text to show(), which replaces the current spotlight with a new
 * one.
 */
#include "ui/tutorial/Tutorial.h"

#include "ui/display/DisplayPlace.h"
#include "ui/display/Screen.h"
#include "ui/game/GameContainer.h"
#include "ui/game/TextTooltip.h"
#include "ui/tutorial/Spotlight.h"

namespace {

// Weak, so that this reference does not keep a spotlight alive after it has left its layer.
Weak<Spotlight>& currentSpotlight() {
    static Weak<Spotlight> spotlight;
    return spotlight;
}

}  // namespace

bool Tutorial::showStep(int step, const TutorialOptions& options) {
    // Tested before the step is marked, so a step that cannot be shown now stays due.
    if (hasPopup() || getState(step) || (options.object && !options.object->stage()))
        return false;
    setState(step);
    show(getText(step), options);
    if (options.save)
        checkTutorialChanges();
    return true;
}

bool Tutorial::getState(int step) {
    return !loggedIn() || mine<TutorialState>().getState(step);
}

void Tutorial::setState(int step) {
    if (loggedIn())
        mine<TutorialState>().setState(step);
}

void Tutorial::show(const std::string& text, const TutorialOptions& options) {
    clear();
    // Checked after clear(), which may just have put this very control back into its screen.
    if (options.object && !options.object->stage())
        return;
    TextTooltip::hide();
    const Ref<Spotlight> spotlight = make<Spotlight>(text, options);
    currentSpotlight() = spotlight;
    // The layer comes before light(), which converts the control's position into the spotlight's
    // coordinates.
    Screen::CONTAINER().addToLayer(spotlight, GameContainer::LAYER_TUTORIAL);
    spotlight->light();
}

void Tutorial::clear() {
    if (hasPopup())
        currentSpotlight()->remove();
}

bool Tutorial::hasPopup() {
    return currentSpotlight() && currentSpotlight()->stage();
}

Point Tutorial::pointOf(const DisplayObject& object, Point shift) {
    // An origin at x 500 with the centre at 400 and a shift of 10 gives 110.
    const Point origin = Util::localizePoint(Screen::CONTAINER(), object);
    return {origin.x - Screen::CENTER().x + shift.x, origin.y - Screen::CENTER().y + shift.y};
}
