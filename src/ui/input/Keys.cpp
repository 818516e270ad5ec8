#include "ui/input/Keys.h"

#include "Main.h"
#include "hub/Project.h"
#include "model/platform/AppInfo.h"
#include "runtime/display/Stage.h"
#include "runtime/input/KeyboardEvent.h"
#include "ui/display/Screen.h"
#include "ui/display/TextFields.h"

namespace {

void doBack() {
    if (GameScreen* focus = Main::getScreenFocus()) {
        focus->doBack();
        return;
    }
    // The player may choose another login while an outside service is being asked, but not while the game server is
    // checking the login.
    Project* project = Main::PROJECT();
    if (project && project->stage() && project->state() == Project::State::LOGGED_OUT)
        project->showLoginWindow();
}

void doForward() {
    if (GameScreen* focus = Main::getScreenFocus())
        focus->doForward();
}

struct GameKey {
    int code;
    bool (*exists)();
    void (*press)();
};
constexpr GameKey GAME_KEYS[] = {
    {KeyboardEvent::BACK, AppInfo::isMobile, doBack},
    {KeyboardEvent::ESCAPE, AppInfo::allowKeycodes, doBack},
    {KeyboardEvent::BACKSPACE, AppInfo::allowKeycodes, doBack},
    {KeyboardEvent::SPACE, AppInfo::allowKeycodes, doForward},
    {KeyboardEvent::ENTER, AppInfo::allowKeycodes, doForward},
};

// A listener before this one may have taken the focus from the text, but the key was still meant for it.
bool forText(const KeyboardEvent& event) {
    return Util::objectIsTyping(dynamic_cast<DisplayObject*>(event.target()));
}

}  // namespace

void Keys::created() {
    Screen::STAGE().addEventListener(KeyboardEvent::KEY_DOWN, this, &Keys::onKeyDown);
    Screen::STAGE().addEventListener(KeyboardEvent::KEY_UP, this, &Keys::onKeyUp);
}

void Keys::onKeyDown(const KeyboardEvent& event) {
    if (forText(event))
        _typed.insert(event.keyCode);
}

void Keys::onKeyUp(const KeyboardEvent& event) {
    const bool typed = _typed.erase(event.keyCode) || forText(event);
    for (const GameKey& key : GAME_KEYS) {
        // Phones have no text on their back key.
        if (key.code != event.keyCode || !key.exists() || (typed && key.code != KeyboardEvent::BACK))
            continue;
        event.preventDefault();
        key.press();
    }
}
