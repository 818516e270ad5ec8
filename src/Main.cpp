#include "Main.h"

#include <algorithm>

#include "Project.h"
#include "StartUp.h"
#include "dalcs/RequestFamily.h"
#include "extensions/ServerExtension.h"
#include "model/audio/AudioManager.h"
#include "model/language/Language.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/utility/GameDispatcher.h"
#include "model/utility/SaveState.h"
#include "runtime/display/Stage.h"
#include "runtime/layout/Layout.h"
#include "runtime/platform/Application.h"
#include "runtime/time/Timer.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"

namespace {

// How long the size of the screen must have stood still before the game connects.
constexpr double RESIZE_WAIT = 500;

}  // namespace

Main* Main::_current = nullptr;

Main::Main(Stage* stage)
    : _stage(stage),
      _dispatcher(make<GameDispatcher>(stage)),
      _container(make<GameContainer>()),
      _startUp(make<StartUp>()),
      _resizeWait(make<Timer>(RESIZE_WAIT, 1)) {
    _current = this;
    addChild(_container);
}

Main::~Main() {
    if (_current != this)
        return;
    DialogManager::reset();
    _current = nullptr;
}

void Main::created() {
    Language::initClient(AppInfo::getLanguage());
    Layout::setTextSource([](const std::string& key) { return Language::getString(key); });
    ServerExtension::init();
    ServerExtension::DISPATCHER().addEventListener(ServerEvent::CLOSE, this, &Main::onConnectionClosed);
    _stage->addEventListener(Stage::RESIZE, this, &Main::onResize);
    _stage->addEventListener(Stage::ACTIVATE, this, &Main::onActivate);
    _stage->addEventListener(Stage::DEACTIVATE, this, &Main::onDeactivate);
    updateBounds();
}

void Main::start() {
    Application::current().addPoller(this, &RequestFamily::busy);
    DialogManager::showLoading(Language::getString(LanguageLink::UI_RESIZING), true, 0.4, true);
    _resizeWait->addEventListener(Timer::TIMER, this, &Main::onResizeWait);
    _resizeWait->start();
}

void Main::close() {
    Application::current().quit();
}

Stage& Main::STAGE() {
    return *_current->_stage;
}

GameDispatcher& Main::DISPATCHER() {
    return *_current->_dispatcher;
}

Project* Main::PROJECT() {
    return _current ? _current->_project.get() : nullptr;
}

SaveState& Main::SAVE_STATE() {
    static SaveState state;
    return state;
}

const Rectangle& Main::BOUNDS() {
    return _current ? _current->_bounds : DEFAULT_BOUNDS;
}

Point Main::CENTER() {
    return {BOUNDS().width / 2, BOUNDS().height / 2};
}

double Main::STAGE_SCALE() {
    return _current ? _current->_stageScale : 1;
}

double Main::SCREEN_SCALE() {
    return _current ? _current->_screenScale : 1;
}

double Main::BORDER_SCALE() {
    return std::min(BOUNDS().width / DEFAULT_BOUNDS.width, BOUNDS().height / DEFAULT_BOUNDS.height);
}

GameScreen* Main::getScreenFocus() {
    if (DialogManager::isLoading() || DialogManager::getDialogLayerCount(GameContainer::LAYER_TRANSITION))
        return nullptr;
    return DialogManager::getLastDialog();
}

void Main::setProject(const Ref<Project>& project) {
    _project = project;
    _container->addToLayer(project, GameContainer::LAYER_PROJECT);
}

// A phone's screen is settled once the game connects, whatever it reports later.
void Main::onResize() {
    if (_resizeWait && _resizeWait->running())
        _resizeWait->setDelay(RESIZE_WAIT);
    if (_resizeWait || AppInfo::resizable())
        updateBounds();
}

void Main::onResizeWait() {
    _resizeWait = nullptr;
    updateBounds();
    _startUp->start();
}

void Main::updateBounds() {
    double width = _stage->stageWidth(), height = _stage->stageHeight();
    // A phone held upright is read as if it were turned.
    if (AppInfo::isMobile() && width < height)
        std::swap(width, height);
    const double across = width / DEFAULT_BOUNDS.width, down = height / DEFAULT_BOUNDS.height;
    _stageScale = std::min(across, down);
    _screenScale = std::max(across, down) / _stageScale;
    _bounds = {0, 0, DEFAULT_BOUNDS.width * across / _stageScale, DEFAULT_BOUNDS.height * down / _stageScale};
    _container->setScale(_stageScale);
    _dispatcher->dispatchEvent(GameEvent(GameEvent::SCREEN_UPDATE));
    DialogManager::repositionUI();
}

void Main::onActivate() {
    _active = true;
    AudioManager::unpauseMusic();
}

void Main::onDeactivate() {
    _active = false;
    AudioManager::pauseMusic();
}

// The one way out of the game, whatever has ended the connection.
void Main::onConnectionClosed(const ServerEvent& event) {
    if (_disconnected)
        return;
    _disconnected = true;
    _kept = event.disconnect;
    clearGame();
    if (_kept.relog)
        return reconnect();
    auto textOr = [](const std::string& text, const char* key) { return text.empty() ? Language::getString(key) : text; };
    auto dialog = make<DialogWindow>(DialogWindow::TYPE_OK, DialogManager::getErrorName(),
                                     textOr(_kept.error, LanguageLink::UI_DISCONNECTED_ERROR), true,
                                     textOr(_kept.closeText, LanguageLink::UI_RECONNECT));
    dialog->answered(DialogEvent::DIALOG_CLOSE, this, [this] { reconnect(); });
    DialogManager::showDialog(dialog, {.force = true});
    if (!_active && AppInfo::isMobile())
        close();
}

void Main::reconnect() {
    _disconnected = false;
    _startUp->start();
}

void Main::clearGame() {
    _startUp->stop();
    AudioManager::stopMusic();
    DialogManager::clearDialogs({});
    if (_project)
        _project->remove();
}
