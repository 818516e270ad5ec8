#include "Main.h"

#include "dalcs/RequestFamily.h"
#include "extensions/ServerExtension.h"
#include "hub/Project.h"
#include "hub/Scenes.h"
#include "model/audio/AudioManager.h"
#include "model/language/Language.h"
#include "model/language/LanguageLink.h"
#include "model/news/NewsBook.h"
#include "model/platform/AppInfo.h"
#include "model/platform/PlatformStart.h"
#include "model/sound/SoundBook.h"
#include "model/utility/Memory.h"
#include "model/utility/SaveState.h"
#include "model/xml/XMLDocument.h"
#include "runtime/display/Stage.h"
#include "runtime/layout/Layout.h"
#include "runtime/layout/PackagedArt.h"
#include "runtime/net/Http.h"
#include "runtime/platform/Application.h"
#include "runtime/platform/Package.h"
#include "runtime/text/Inks.h"
#include "runtime/time/Timer.h"
#include "start/StartLogos.h"
#include "start/StartUp.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Tween.h"
#include "ui/game/GameBackground.h"
#include "ui/input/DeveloperKeys.h"
#include "ui/input/Keys.h"
#include "ui/input/SoftKeyboard.h"
#include "ui/item/ItemTooltip.h"
#include "ui/payment/PaymentOpeners.h"
#include "ui/payment/utility/PaymentUtility.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/utility/DebugText.h"

namespace {

// How long the screen size must be unchanged before the game connects.
constexpr double RESIZE_WAIT = 500;

// Markup and rules name pure signal colours, which glare beside the art. Each is drawn as its neighbour in the palette.
void usePaletteInks() {
    constexpr std::pair<Color, char> KEYS[] = {{0x00FF00, 'w'}, {0xFFFF00, 'm'}, {0xFFFF77, 'n'}, {0xFF9900, 'l'},
                                               {0xFF0000, 'r'}, {0x00CCFF, 'I'}, {0xFF77FF, 'N'}, {0xFF2FAA, 'P'},
                                               {0xFFFFFF, '8'}, {0x999999, '5'}, {0x666666, '4'}};
    std::map<Color, Color> inks;
    for (const auto& [color, key] : KEYS)
        inks[color] = PackagedArt::palette()[key].value_or(color);
    setInks(std::move(inks));
}

}  // namespace

Main* Main::_current = nullptr;

Main::Main(Stage* stage) : Screen(stage), _startUp(make<StartUp>()), _resizeTimer(make<Timer>(RESIZE_WAIT, 1)) {
    _current = this;
    NewsBook::setViewed(std::nullopt);
}

Main::~Main() {
    if (_current != this)
        return;
    DialogManager::reset();
    PaymentUtility::reset();
    Tween::clear();
    _current = nullptr;
}

void Main::created() {
    Language::initClient(AppInfo::getLanguage());
    // The few sounds of the start. The others come with the tables of the server.
    SoundBook::init(XMLDocument(packagedFile("ClientSounds.xml").value_or("")).root());
    Layout::setPhone(AppInfo::isMobile());
    Layout::setTextSource([](const std::string& key) { return Language::getString(key); });
    usePaletteInks();
    ServerExtension::init();
    ServerExtension::DISPATCHER().addEventListener(ServerEvent::CLOSE, this, &Main::onConnectionClosed);
    STAGE().addEventListener(Stage::RESIZE, this, &Main::onResize);
    STAGE().addEventListener(Stage::ACTIVATE, this, &Main::onActivate);
    STAGE().addEventListener(Stage::DEACTIVATE, this, &Main::onDeactivate);
    _keys = make<Keys>();
    _developerKeys = make<DeveloperKeys>();
    _softKeyboard = make<SoftKeyboard>();
    updateBounds();
}

void Main::start() {
    Application::current().addPoller(this, [] { return ServerExtension::client().busy() || RequestFamily::busy(); });
    Application::current().keepAwake(AppInfo::isMobile());
    startPlatform(this);
    // Pages may ask other hosts only after this file; its answer is for the browser.
    if (AppInfo::isWeb())
        Http::send({.url = AppInfo::getPolicyUrl(), .allowPlain = true}, this, [](const HttpResponse&) {});
    updateResolution();
    updateFullscreen();
    startStores(this);
    loadExtensions(this);
    if (saveState().logosDisabled()) {
        showBackground();
        return doResizeTimer();
    }
    _logos = make<StartLogos>();
    _logos->addEventListener(Event::COMPLETE, this, &Main::doResizeTimer);
    _logos->showFernwickLogo();
}

void Main::doResizeTimer() {
    _logos = nullptr;
    _loading.start({.text = lang::UI_RESIZING(), .dim = GameBackground::BG_ALPHA, .fade = true});
    _resizeTimer->addEventListener(Timer::TIMER, this, &Main::onResizeTimer);
    _resizeTimer->start();
}

void Main::close() {
    Application::current().quit();
}

Project* Main::PROJECT() {
    return _current ? _current->_project.get() : nullptr;
}

void Main::showBackground() {
    if (BACKGROUND())
        return;
    _current->_background = make<GameBackground>();
    CONTAINER().addToLayer(BACKGROUND(), GameContainer::LAYER_BACKGROUND);
}

void Main::hideBackground() {
    if (const Ref<GameBackground> background = std::exchange(_current->_background, nullptr))
        background->remove();
}

void Main::updateResolution() {
    const int width = saveState().resolutionX(), height = saveState().resolutionY();
    // It may have been chosen on a larger screen.
    const Point screen = Application::current().screenResolution();
    if (AppInfo::resizable() && width > 0 && height > 0 && width <= screen.x && height <= screen.y)
        Application::current().setWindowSize(width, height);
}

void Main::updateFullscreen() {
    Application& application = Application::current();
    if (AppInfo::resizable() && application.fullScreen() != saveState().fullscreen())
        application.setFullScreen(saveState().fullscreen());
}

void Main::debug(const std::string& text, bool force, bool html) {
    if (AppInfo::live() && !force)
        return;
    Ref<DebugText>& shown = _current->_debugText;
    if (!shown)
        shown = make<DebugText>(20, DebugText::Margins{6, -4, 10});
    CONTAINER().addToLayer(shown, GameContainer::LAYER_DEBUGGER);
    shown->setVisible(!text.empty());
    shown->setText(text, html);
}

GameScreen* Main::getScreenFocus() {
    if (DialogManager::isLoading() || DialogManager::getDialogLayerCount(GameContainer::LAYER_TRANSITION) ||
        Tutorial::hasPopup())
        return nullptr;
    if (GameScreen* dialog = DialogManager::getLastDialog())
        return dialog;
    return scenes() ? scenes()->current() : nullptr;
}

void Main::setProject(const Ref<Project>& project) {
    _project = project;
    CONTAINER().addToLayer(project, GameContainer::LAYER_PROJECT);
}

// A phone's screen is settled once the game connects, whatever it reports later.
void Main::onResize() {
    if (_resizeTimer && _resizeTimer->running())
        _resizeTimer->setDelay(RESIZE_WAIT);
    if (_resizeTimer || AppInfo::resizable())
        updateBounds();
}

void Main::onResizeTimer() {
    _resizeTimer = nullptr;
    updateBounds();
    Application::current().setResizable(AppInfo::resizable());
    _startUp->start();
    _loading.stop();
}

void Main::updateBounds() {
    fitStage();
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

// Every disconnect ends here, whatever its cause.
void Main::onConnectionClosed(const ServerEvent& event) {
    if (_disconnected)
        return;
    _disconnected = true;
    _kept = event.disconnect;
    clearGame();
    if (_kept.relog)
        return reconnect();
    auto textOr = [](const std::string& text, TextKey key) { return text.empty() ? key() : text; };
    auto dialog =
        make<DialogWindow>(DialogWindow::TYPE_OK, lang::ERROR_NAME(), textOr(_kept.error, lang::UI_DISCONNECTED_ERROR),
                           true, textOr(_kept.closeText, lang::UI_RECONNECT));
    dialog->on(DialogEvent::DIALOG_CLOSE, this, [this] { reconnect(); });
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
    // Remove the hub first: a closing transition would otherwise still switch scenes.
    if (_project)
        _project->remove();
    hideItemTooltip();
    DialogManager::clearDialogs(DialogManager::Clear::RESTART);
    showBackground();
    Util::runGarbageCollection();
}
