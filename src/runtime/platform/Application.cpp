#include "runtime/platform/Application.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>

#include "runtime/audio/Sound.h"
#include "runtime/display/Clip.h"
#include "runtime/display/Picture.h"
#include "runtime/net/Http.h"
#include "runtime/net/MessageStream.h"
#include "runtime/platform/HostInput.h"
#include "runtime/platform/Window.h"
#include "runtime/render/Renderer.h"
#include "runtime/time/PropertyTween.h"
#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"

namespace {

Application* running = nullptr;

// How long the loop sleeps while an answer is out, in milliseconds.
constexpr int ANSWER_PAUSE = 1;
// For how many pauses stepped time waits before each frame. Some answers come only with time.
constexpr int MOST_PAUSES = 50;

}  // namespace

Application::Application(const Options& options)
    : _window(std::make_unique<Window>(options.title, options.width, options.height, options.offscreen)),
      _renderer(std::make_unique<Renderer>()),
      _stage(make<Stage>()),
      _pointer(make<Pointer>(_stage.get())),
      _input(std::make_unique<HostInput>(*_window, *_stage, *_pointer)) {
    running = this;
    _sound = options.sound;
    if (options.steppedTime)
        RunClock::step(0);
    _nextFrame = double(RunClock::now());
    if (!options.icon.empty())
        _window->setIcon(Picture::packaged(options.icon)->pixels());
    if (options.fullScreen)
        setFullScreen(true);
    SDL_StopTextInput();
    _stage->setSize(_window->width(), _window->height());
}

Application::~Application() {
    _pollers.clear();
    _stage->removeAllChildren();
    Turn::end();
    // Whatever the loop would still do.
    Timers::clear();
    PropertyTween::clear();
    Http::clear();
    RunClock::reset();
    SoundChannel::closeDevice();
    running = nullptr;
}

Application& Application::current() {
    return *running;
}

void Application::run() {
    pass(true);
    // After the first picture, since it takes its time.
    if (_sound)
        SoundChannel::openDevice();
    while (!_quit) {
        pass(false);
        double pause = untilNextFrame();
        if (double timer = Timers::untilNext(); timer >= 0)
            pause = std::min(pause, timer);
        if (_waiting)
            pause = std::min(pause, double(ANSWER_PAUSE));
        // Wakes up at once when the player does something. A timer may be due within a part of a millisecond.
        if (pause > 0 && !_quit)
            SDL_WaitEventTimeout(nullptr, int(std::ceil(pause)));
    }
}

void Application::pass(bool frame) {
    if (advance(frame))
        draw();
}

bool Application::advance(bool frame) {
    _input->run();
    _waiting = poll();
    Timers::run();
    if (!frame && untilNextFrame() > 0)
        return false;
    this->frame();
    return true;
}

void Application::step(double milliseconds, bool awaitAnswers) {
    const auto wait = [&] {
        if (awaitAnswers)
            this->awaitAnswers();
    };
    if (advanceBy(milliseconds, wait))
        draw();
}

bool Application::advanceBy(double milliseconds, const std::function<void()>& wait) {
    double end = double(RunClock::now()) + milliseconds;
    bool changed = false;
    for (double now; (now = double(RunClock::now())) < end && !_quit;) {
        wait();
        double next = std::min(untilNextFrame(), end - now);
        if (double timer = Timers::untilNext(); timer >= 0)
            next = std::min(next, timer);
        RunClock::step(std::max<std::int64_t>(1, std::int64_t(std::ceil(next))));
        changed |= advance(false);
    }
    wait();
    return changed;
}

void Application::awaitAnswers() {
    for (int pause = 0; pause < MOST_PAUSES && poll() && !_quit; ++pause)
        SDL_Delay(ANSWER_PAUSE);
}

void Application::addPoller(Object* owner, std::function<bool()> poll) {
    _pollers.emplace_back(owner, std::move(poll));
}

bool Application::poll() {
    MessageStream::run();
    Http::run();
    SoundChannel::run();
    std::erase_if(_pollers, [](const auto& poller) { return !poller.first.holds(); });
    bool waiting = Http::busy();
    // By number, since a poller may add others.
    for (std::size_t i = 0; i < _pollers.size(); ++i) {
        auto [owner, call] = _pollers[i];
        if (owner.holds())
            waiting |= call();
        Turn::end();
    }
    return waiting;
}

double Application::untilNextFrame() const {
    return std::round(_nextFrame) - double(RunClock::now());
}

void Application::frame() {
    // Keeps to the beat, but does not make up for frames that were missed.
    _nextFrame = std::max(_nextFrame + 1000 / _stage->frameRate(), double(RunClock::now()));
    _input->update();
    Turn::end();
    Clip::advanceAll();
    Turn::end();
    _stage->dispatchEvent(Stage::ENTER_FRAME);
    Turn::end();
    PropertyTween::run();
    Turn::end();
}

void Application::draw() {
    if (_window->unseen())
        return;
    _renderer->drawStage(*_stage, _window->width(), _window->height());
    if (!_window->offscreen())
        _window->present();
}

void Application::setWindowSize(int width, int height) {
    _window->setSize(width, height);
    _stage->setSize(_window->width(), _window->height());
}

void Application::setResizable(bool resizable) {
    _window->setResizable(resizable);
}

void Application::setFullScreen(bool fullScreen) {
    _window->setFullScreen(fullScreen);
}

bool Application::fullScreen() const {
    return _window->fullScreen();
}
