// The host: a window or none, the loop, and what a system offers a program.
#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "runtime/display/Geometry.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"

class HostInput;
class Renderer;
class Window;

class Application {
public:
    struct Options {
        std::string title = "Ormsgate";
        int width = 800;
        int height = 480;
        bool fullScreen = false;
        // Draws into memory, without a window.
        bool offscreen = false;
        // Time stands still but for step(); for tests and pictures.
        bool steppedTime = false;
        // From run() on.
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

    // For the driver of tests and pictures: moves stepped time on, from frame to frame and timer to timer. It stands
    // still while an answer is out, unless it is the waiting itself that is tested. Only the last frame is drawn.
    void step(double milliseconds, bool awaitAnswers = true);
    // Moves stepped time on without drawing, and calls `wait` before each move and after the last. Returns whether a
    // frame has passed.
    bool advanceBy(double milliseconds, const std::function<void()>& wait);

    // Something that the loop must serve. It gives whether an answer is out, and ends with its owner.
    void addPoller(Object* owner, std::function<bool()> poll);

    void setWindowSize(int width, int height);
    void setFullScreen(bool fullScreen);
    bool fullScreen() const;
    Point screenResolution() const;
    // Whether the device is held the wrong way round.
    bool upsideDown() const;

    // The soft keyboard and the composing of Chinese go with the text field that has the focus. The rectangle is in
    // pixels of the device.
    void startTextInput(const Rectangle& caret);
    void stopTextInput();
    std::string clipboard() const;
    void setClipboard(const std::string& text);

    // In the system's browser. False for what is no address of the web or of mail, and where there is no browser.
    bool openAddress(const std::string& url);
    // "en", "zh_CN" and so on, as the system names its language and country; empty if it names none.
    static std::string locale();
    void keepAwake(bool awake);

    // The system's dialogs. They end with their owner and tell a path only when the player has chosen one. A pattern is
    // one like "*.xml".
    using FileChosen = std::function<void(const std::filesystem::path&)>;
    void chooseFileToOpen(const std::string& title, const std::string& pattern, Object* owner, FileChosen chosen);
    void chooseFileToSave(const std::string& title, const std::string& name, Object* owner, FileChosen chosen);

private:
    // A pass but for the drawing. Whether there was a frame.
    bool advance(bool frame);
    bool poll();
    void awaitAnswers();
    void frame();
    void draw();
    double untilNextFrame() const;

    std::unique_ptr<Window> _window;
    std::unique_ptr<Renderer> _renderer;
    Ref<Stage> _stage;
    Ref<Pointer> _pointer;
    std::unique_ptr<HostInput> _input;
    std::vector<std::pair<Tie, std::function<bool()>>> _pollers;
    double _nextFrame = 0;
    bool _sound;
    bool _waiting = false;
    bool _quit = false;
};
