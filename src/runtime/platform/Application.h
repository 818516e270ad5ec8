// The host: a window or none, the loop, and what a system offers a program.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "runtime/base/EventDispatcher.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"

class Renderer;
class Window;

class Application {
public:
    struct Options {
        std::string title = "Ormsgate";
        int width = 800;
        int height = 480;
        bool fullScreen = false;
        // Draws into memory. The window, if any, never appears.
        bool offscreen = false;
        // Time stands still but for step(); for tests and pictures.
        bool steppedTime = false;
        bool sound = true;
    };

    explicit Application(const Options& options);
    ~Application();
    // The one that runs.
    static Application& current();

    Stage& stage() { return *_stage; }
    Pointer& pointer() { return *_pointer; }
    Renderer& renderer() { return *_renderer; }

    // Runs until quit(): input, network and timers, running clips, the frame event, property tweens, drawing.
    void run();
    // One pass without waiting: input, network and timers, and a frame if one is due or `frame` says so.
    void pass(bool frame);
    void quit() { _quit = true; }
    bool quitting() const { return _quit; }

    // For the driver of tests and pictures: moves stepped time on, frame by frame.
    void step(double milliseconds);

    // Something that the loop must serve, such as a connection. It ends with its owner.
    void addPoller(Object* owner, std::function<void()> poll);

    void setWindowSize(int width, int height);
    void setFullScreen(bool fullScreen);
    bool fullScreen() const;
    Point screenResolution() const;
    void setHandCursor(bool hand);
    void setTitle(const std::string& title);

    // The soft keyboard and the composing of Chinese go with the text field that has the focus.
    void startTextInput(const Rectangle& field);
    void stopTextInput();
    std::string clipboard() const;
    void setClipboard(const std::string& text);

    bool openAddress(const std::string& url);
    // "en", "zh" and so on, as the system names its language and country ("zh_CN").
    std::string locale() const;
    // Nothing when the player cancels or the system has no such dialog.
    std::optional<std::string> chooseFileToOpen(const std::string& title, const std::string& filter);
    std::optional<std::string> chooseFileToSave(const std::string& title, const std::string& name);
    void keepAwake(bool awake);

private:
    void handleInput();
    void frame();

    std::unique_ptr<Window> _window;
    std::unique_ptr<Renderer> _renderer;
    Ref<Stage> _stage;
    Ref<Pointer> _pointer;
    std::vector<std::pair<Tie, std::function<void()>>> _pollers;
    double _nextFrame = 0;
    bool _quit = false;
    bool _offscreen;
};
