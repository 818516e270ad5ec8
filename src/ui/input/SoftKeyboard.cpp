#include "ui/input/SoftKeyboard.h"

#include "runtime/display/Stage.h"
#include "runtime/input/MouseEvent.h"
#include "runtime/time/PropertyTween.h"
#include "ui/display/Screen.h"
#include "ui/display/TextFields.h"
#include "ui/game/GameContainer.h"

namespace {

// How far below the upper edge the text then stands.
constexpr double FIELD_Y = 100;
constexpr double MOVE_SECONDS = 0.5;

}  // namespace

void SoftKeyboard::created() {
    Stage& stage = Screen::STAGE();
    stage.addEventListener(Stage::SOFT_KEYBOARD_ACTIVATE, this, &SoftKeyboard::onActivate);
    stage.addEventListener(Stage::SOFT_KEYBOARD_DEACTIVATE, this, &SoftKeyboard::onDeactivate);
    stage.addEventListener(Stage::DEACTIVATE, this, &SoftKeyboard::onDeactivate);
}

void SoftKeyboard::onActivate() {
    if (const auto* field = dynamic_cast<TextField*>(Screen::STAGE().focus()))
        moveContainer(FIELD_Y * Screen::STAGE_SCALE() - (field->localToGlobal({}).y - Screen::CONTAINER().y()));
    Screen::STAGE().addEventListener(MouseEvent::DOWN, this, &SoftKeyboard::onPress);
}

void SoftKeyboard::onPress(const MouseEvent& event) {
    if (!Util::objectIsTyping(dynamic_cast<DisplayObject*>(event.target())))
        onDeactivate();
}

void SoftKeyboard::onDeactivate() {
    Screen::STAGE().removeEventListener(MouseEvent::DOWN, this, &SoftKeyboard::onPress);
    moveContainer(0);
}

void SoftKeyboard::moveContainer(double y) {
    PropertyTween::stop(&Screen::CONTAINER());
    PropertyTween::to(&Screen::CONTAINER(), MOVE_SECONDS, {.y = y});
}
