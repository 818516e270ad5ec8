// Forwards the system's input: pointer, keys and window events.
#pragma once

#include <optional>

#include "runtime/text/TextInput.h"

class Pointer;
class Window;
union SDL_Event;

class HostInput {
public:
    HostInput(Window& window, Stage& stage, Pointer& pointer);

    // Every event is a turn of its own.
    void run();
    // Once a frame.
    void update();

private:
    void handle(const SDL_Event& event);
    void handleMouse(const SDL_Event& event);
    void handleKey(const SDL_Event& event);
    void handleWindow(const SDL_Event& event);
    // Reports only the last of several moves.
    void tellMove();

    Window& _window;
    Stage& _stage;
    Pointer& _pointer;
    const Ref<TextInput> _textInput;
    std::optional<Point> _move;
    bool _hand = false, _softKeyboard = false;
};
