#include "runtime/platform/HostInput.h"

#include <SDL.h>

#include <algorithm>
#include <iterator>

#include "runtime/display/Stage.h"
#include "runtime/input/KeyboardEvent.h"
#include "runtime/input/Pointer.h"
#include "runtime/platform/Application.h"
#include "runtime/platform/Window.h"
#include "runtime/render/Renderer.h"

namespace {

struct KeyCode {
    SDL_Keycode key;
    int code;
};

constexpr KeyCode KEY_CODES[] = {
    {SDLK_BACKSPACE, KeyboardEvent::BACKSPACE},
    {SDLK_TAB, KeyboardEvent::TAB},
    {SDLK_RETURN, KeyboardEvent::ENTER},
    {SDLK_KP_ENTER, KeyboardEvent::ENTER},
    {SDLK_LSHIFT, KeyboardEvent::SHIFT},
    {SDLK_RSHIFT, KeyboardEvent::SHIFT},
    {SDLK_LCTRL, KeyboardEvent::CONTROL},
    {SDLK_RCTRL, KeyboardEvent::CONTROL},
    {SDLK_LALT, KeyboardEvent::ALTERNATE},
    {SDLK_RALT, KeyboardEvent::ALTERNATE},
    {SDLK_PAUSE, 19},
    {SDLK_CAPSLOCK, 20},
    {SDLK_ESCAPE, KeyboardEvent::ESCAPE},
    {SDLK_SPACE, KeyboardEvent::SPACE},
    {SDLK_PAGEUP, KeyboardEvent::PAGE_UP},
    {SDLK_PAGEDOWN, KeyboardEvent::PAGE_DOWN},
    {SDLK_END, KeyboardEvent::END},
    {SDLK_HOME, KeyboardEvent::HOME},
    {SDLK_LEFT, KeyboardEvent::LEFT},
    {SDLK_UP, KeyboardEvent::UP},
    {SDLK_RIGHT, KeyboardEvent::RIGHT},
    {SDLK_DOWN, KeyboardEvent::DOWN},
    {SDLK_INSERT, KeyboardEvent::INSERT},
    {SDLK_DELETE, KeyboardEvent::DELETE},
    {SDLK_AC_BACK, KeyboardEvent::BACK},
    {SDLK_KP_0, 96},
    {SDLK_KP_MULTIPLY, 106},
    {SDLK_KP_PLUS, 107},
    {SDLK_KP_MINUS, 109},
    {SDLK_KP_PERIOD, 110},
    {SDLK_KP_DIVIDE, 111},
    {SDLK_NUMLOCKCLEAR, 144},
    {SDLK_SCROLLLOCK, 145},
    {SDLK_SEMICOLON, 186},
    {SDLK_EQUALS, 187},
    {SDLK_COMMA, 188},
    {SDLK_MINUS, 189},
    {SDLK_PERIOD, 190},
    {SDLK_SLASH, 191},
    {SDLK_BACKQUOTE, 192},
    {SDLK_LEFTBRACKET, 219},
    {SDLK_BACKSLASH, 220},
    {SDLK_RIGHTBRACKET, 221},
    {SDLK_QUOTE, 222},
};

int codeOf(SDL_Keycode key) {
    if (key >= SDLK_a && key <= SDLK_z)
        return 'A' + key - SDLK_a;
    if (key >= SDLK_0 && key <= SDLK_9)
        return key;
    if (key >= SDLK_F1 && key <= SDLK_F12)
        return KeyboardEvent::F1 + key - SDLK_F1;
    if (key >= SDLK_KP_1 && key <= SDLK_KP_9)
        return 97 + key - SDLK_KP_1;
    const KeyCode* found = std::ranges::find(KEY_CODES, key, &KeyCode::key);
    return found == std::end(KEY_CODES) ? 0 : found->code;
}

// Command on one system is what Control is on the others.
bool controlHeld() {
    return SDL_GetModState() & (KMOD_CTRL | KMOD_GUI);
}

SDL_Cursor* cursorFor(bool hand) {
    static SDL_Cursor* const cursors[] = {SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_ARROW),
                                          SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_HAND)};
    return cursors[hand];
}

}  // namespace

HostInput::HostInput(Window& window, Stage& stage, Pointer& pointer)
    : _window(window),
      _stage(stage),
      _pointer(pointer),
      _textInput(make<TextInput>(
          &stage, TextInput::Host{[] { return Application::current().clipboard(); },
                                  [](const std::string& text) { Application::current().setClipboard(text); },
                                  [](const Rectangle& caret) { Application::current().startTextInput(caret); },
                                  [] { Application::current().stopTextInput(); }})) {}

void HostInput::run() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        if (event.type != SDL_MOUSEMOTION)
            tellMove();
        handle(event);
        Turn::end();
    }
    tellMove();
    Turn::end();
}

void HostInput::update() {
    _pointer.updateHover();
    _textInput->update();
    if (_pointer.handCursor() != _hand) {
        _hand = !_hand;
        SDL_SetCursor(cursorFor(_hand));
    }
    bool shown = SDL_HasScreenKeyboardSupport() && SDL_IsTextInputShown();
    if (shown != _softKeyboard) {
        _softKeyboard = shown;
        _stage.dispatchEvent(shown ? Stage::SOFT_KEYBOARD_ACTIVATE : Stage::SOFT_KEYBOARD_DEACTIVATE);
    }
}

void HostInput::handle(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT:
            Application::current().quit();
            break;
        case SDL_RENDER_DEVICE_RESET:
            Application::current().renderer().renew();
            break;
        case SDL_MOUSEMOTION:
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
        case SDL_MOUSEWHEEL:
            handleMouse(event);
            break;
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            handleKey(event);
            break;
        case SDL_TEXTINPUT:
            _textInput->typed(event.text.text);
            break;
        case SDL_TEXTEDITING:
            _textInput->composing(event.edit.text, event.edit.start);
            break;
        case SDL_TEXTEDITING_EXT:
            _textInput->composing(event.editExt.text, event.editExt.start);
            SDL_free(event.editExt.text);
            break;
        case SDL_WINDOWEVENT:
            handleWindow(event);
            break;
        case SDL_DISPLAYEVENT:
            if (event.display.event == SDL_DISPLAYEVENT_ORIENTATION)
                _stage.dispatchEvent(Stage::ORIENTATION_CHANGE);
            break;
    }
}

void HostInput::tellMove() {
    if (std::optional<Point> point = std::exchange(_move, {}))
        _pointer.move(*point);
}

void HostInput::handleMouse(const SDL_Event& event) {
    if (event.type == SDL_MOUSEMOTION) {
        _move = _window.toPixels(event.motion.x, event.motion.y);
        return;
    }
    if (event.type == SDL_MOUSEWHEEL) {
        if (event.wheel.y != 0)
            _pointer.wheel(_pointer.position(), event.wheel.y, controlHeld());
        return;
    }
    const SDL_MouseButtonEvent& button = event.button;
    Point point = _window.toPixels(button.x, button.y);
    bool down = event.type == SDL_MOUSEBUTTONDOWN;
    if (button.button == SDL_BUTTON_LEFT)
        down ? _pointer.press(point, controlHeld()) : _pointer.release(point, controlHeld());
    else if (button.button == SDL_BUTTON_RIGHT && !down)
        _pointer.rightClick(point);
    if (button.which == SDL_TOUCH_MOUSEID && !down)
        _pointer.leave();
}

void HostInput::handleKey(const SDL_Event& event) {
    int code = codeOf(event.key.keysym.sym);
    if (code == 0)
        return;
    bool down = event.type == SDL_KEYDOWN;
    KeyboardEvent key(down ? KeyboardEvent::KEY_DOWN : KeyboardEvent::KEY_UP, code, controlHeld(),
                      SDL_GetModState() & KMOD_SHIFT);
    _stage.dispatchKey(std::move(key));
    if (down && !key.defaultPrevented())
        _textInput->keyDown(code, key.control, key.shift);
    if (code == KeyboardEvent::BACK && !down && !key.defaultPrevented())
        SDL_MinimizeWindow(SDL_GetWindowFromID(event.key.windowID));
}

void HostInput::handleWindow(const SDL_Event& event) {
    switch (event.window.event) {
        case SDL_WINDOWEVENT_SIZE_CHANGED:
            _stage.setSize(_window.width(), _window.height());
            break;
        case SDL_WINDOWEVENT_FOCUS_GAINED:
            _stage.dispatchEvent(Stage::ACTIVATE);
            break;
        case SDL_WINDOWEVENT_FOCUS_LOST:
            _stage.dispatchEvent(Stage::DEACTIVATE);
            break;
        case SDL_WINDOWEVENT_LEAVE:
            _pointer.leave();
            break;
    }
}
