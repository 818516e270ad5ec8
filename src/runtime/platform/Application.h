// The host application: the window, the main loop, and the system's services.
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
        // The packaged picture that stands for the window in the system's task bar.
        std::string icon = {};
        int width = 800;
        int height = 480;
        bool fullScreen = false;
        // Draws into memory, without a window.
        bool offscreen = false;
        // Time advances only by step(); for tests and pictures.
        bool steppedTime = false;
        // Whether run() opens the sound device.
        bool sound = true;
    };

    explicit Application(const Options& options);
    ~Application();
    // The running application.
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

    // For tests and pictures: advances stepped time from frame to frame and timer to timer. With `awaitAnswers`, it
    // waits briefly for pending replies before each move. Only the last frame is drawn.
    void step(double milliseconds, bool awaitAnswers = true);
    // Moves stepped time on without drawing, and calls `wait` before each move and after the last. Returns whether a
    // frame has passed.
    bool advanceBy(double milliseconds, const std::function<void()>& wait);

    // Adds a function that the loop calls on every pass until its owner ends. It returns whether a reply is pending.
    void addPoller(Object* owner, std::function<bool()> poll);

    void setWindowSize(int width, int height);
    void setResizable(bool resizable);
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

    // Opens the URL in the system's browser. Returns false if it is not a web or mail address, or if there is no
    // browser.
    bool openAddress(const std::string& url);
    // "en", "zh_CN" and so on, as the system names its language and country; empty if it names none.
    static std::string locale();
    void keepAwake(bool awake);

    // The system's file dialogs. They end with their owner, and call back only if the player chooses a file. A pattern
    // looks like "*.xml".
    using FileChosen = std::function<void(const std::filesystem::path&)>;
    void chooseFileToOpen(const std::string& title, const std::string& pattern, Object* owner, FileChosen chosen);
    void chooseFileToSave(const std::string& title, const std::string& name, Object* owner, FileChosen chosen);

private:
    // A pass without drawing. Returns whether a frame was run.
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
