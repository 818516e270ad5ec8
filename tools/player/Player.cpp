#include "tools/player/Player.h"

#include <SDL_events.h>
#include <SDL_hints.h>

#include <stdexcept>

#include "dalcs/RequestFamily.h"
#include "localworld/Console.h"
#include "localworld/WebServer.h"
#include "localworld/game/People.h"
#include "model/assets/AssetLoader.h"
#include "model/platform/AppInfo.h"
#include "model/utility/Random.h"
#include "model/utility/SaveState.h"
#include "runtime/display/ImageFile.h"
#include "runtime/net/Http.h"
#include "runtime/net/MessageStream.h"
#include "runtime/net/MessageText.h"
#include "runtime/render/Renderer.h"
#include "runtime/storage/Storage.h"
#include "runtime/time/PropertyTween.h"
#include "tools/player/Finder.h"
#include "ui/payment/local/LocalStores.h"

namespace {

// A little more than one frame, in seconds.
constexpr double MOMENT = 0.04;

// How long a finger rests on what it wants explained, in seconds.
constexpr double LONG_PRESS = 0.6;

// Runs the network until no message and no download is under way. A download that the world delays on purpose is
// given only a moment, so that game time goes on.
void deliver(LocalWorld& world) {
    const auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(30);
    for (int pass = 0; MessageStream::inFlight() || (Http::busy() && (pass < 2 || !world.delaysDownload())); ++pass) {
        if (std::chrono::steady_clock::now() > deadline)
            throw std::runtime_error("the network does not come to rest");
        Http::run();
        MessageStream::run(1);
    }
}

Point centreOnStage(const DisplayObject& object) {
    const Rectangle bounds = object.boundsIn(Application::current().stage());
    return {bounds.x + bounds.width / 2, bounds.y + bounds.height / 2};
}

void pushKey(std::uint32_t type, SDL_Keycode code) {
    SDL_Event event{};
    event.type = type;
    event.key.keysym.sym = code;
    SDL_PushEvent(&event);
}

}  // namespace

Player::Player(LocalWorld& world) : Player(world, Options()) {}

Player::Player(LocalWorld& world, const Options& options) : _world(world), _options(options) {
    _options.parameters.emplace("platform", std::to_string(options.platform));
    Util::seedRandom(1);
    // SIGINT and SIGTERM must end the process. As a quit event they would only freeze the game's time, so that the
    // running test fails for no visible reason and the others go on.
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    begin();
}

Player::~Player() {
    end();
}

void Player::begin() {
    std::map<std::string, std::string> parameters = _options.parameters;
    parameters.merge(_world.startParameters());
    AppInfo::clear();
    AppInfo::init(parameters, "Test");
    if (!_options.keepSettings) {
        saveState().clear();
        LocalAppStore::forgetTransactions();
    }
    saveState().setLanguage(_options.language);
    saveState().setLogosDisabled(!_options.logos);
    _application = std::make_unique<Application>(Application::Options{
        .width = _options.width, .height = _options.height, .offscreen = true, .steppedTime = true, .sound = false});
    _root = make<Main>(&_application->stage());
    _application->stage().addChild(_root);
    _root->start();
    if (_options.residents)
        _residents = make<world::Bustle>(_world.game());
}

void Player::end() {
    _residents = nullptr;
    // Requests without a reply hold the windows that asked.
    RequestFamily::dropRequests();
    _root->removeFromParent();
    _root = nullptr;
    _application.reset();
    // A download that was still under way has ended with the application; the next game would wait for it for ever.
    AssetLoader::clearCache();
    // The pointer held the root until now. It must be gone before the next one is made, or its windows would stay.
    Turn::end();
}

void Player::restart() {
    end();
    _options.keepSettings = true;
    begin();
}

std::string Player::command(const std::string& line) {
    const std::string output = Console(_world).execute(line);
    step(MOMENT);
    return output;
}

void Player::push(const Place& place, const Message& message) {
    if (const std::string complaint = command("push " + place.forPush() + " " + toText(message)); !complaint.empty())
        throw std::runtime_error(complaint);
}

void Player::refuse(const Place& place, int errorCode) {
    command("refuse " + place.forFault() + " " + std::to_string(errorCode));
}

void Player::drop(const Place& place) {
    command("drop " + place.forFault());
}

void Player::delay(const Place& place, int milliseconds) {
    command("delay " + place.forFault() + " " + std::to_string(milliseconds));
}

void Player::garble(const Place& place) {
    command("garble " + place.forFault());
}

DisplayObject& Player::get(const std::string& path) {
    if (!see(path))
        throw std::runtime_error("there is no " + path + "; the screen says:\n" + finder::textsOf(*_root));
    return *finder::find(*_root, path);
}

DisplayObject& Player::first(const std::function<bool(DisplayObject&)>& test) {
    DisplayObject* found = nullptr;
    if (!until([&] { return found = finder::findInRows(*_root, test); }))
        throw std::runtime_error("no object passes the test");
    return *found;
}

bool Player::see(const std::string& path, double seconds) {
    return until([&] { return sees(path); }, seconds);
}

bool Player::gone(const std::string& path, double seconds) {
    return until([&] { return !sees(path); }, seconds);
}

bool Player::sees(const std::string& path) const {
    return finder::find(*_root, path);
}

int Player::count(const std::string& path) const {
    return finder::count(*_root, path);
}

std::string Player::text(const std::string& path) {
    return finder::textsOf(get(path));
}

bool Player::reads(const std::string& words, double seconds) {
    return until([&] { return finder::textsOf(*_root).find(words) != words.npos; }, seconds);
}

// Windows begin to slide after a frame.
void Player::awaitRest() {
    advance(MOMENT);
    until([] { return !PropertyTween::anyRunning(); }, 2);
}

Point Player::aimAt(DisplayObject& object, const std::string& name) {
    const Ref<DisplayObject> held(&object);
    if (!object.stage())
        throw std::runtime_error(name + " has left the screen");
    finder::reveal(object);
    // Who aims does not press twice by mistake.
    until([&] { return !_application->pointer().pressesAgain(centreOnStage(object)); });
    const Point centre = centreOnStage(object);
    const DisplayObject* target = _application->pointer().target(centre);
    std::string cover;
    for (const DisplayObject* above = target; above != &object; above = above->parent()) {
        if (!above)
            throw std::runtime_error(name + " lies under " + (target ? cover : "nothing"));
        cover = finder::className(*above) + (cover.empty() ? "" : "/") + cover;
    }
    return centre;
}

Point Player::centreOf(const std::string& path) {
    get(path);
    awaitRest();
    DisplayObject& object = get(path);
    finder::reveal(object);
    return centreOnStage(object);
}

void Player::press(const std::string& path) {
    centreOf(path);
    press(aimAt(get(path), path));
}

void Player::press(DisplayObject& object) {
    const Ref<DisplayObject> held(&object);
    awaitRest();
    press(aimAt(object, finder::className(object)));
}

void Player::press(Point stagePoint) {
    _application->pointer().move(stagePoint);
    advance(MOMENT);
    _application->pointer().press(stagePoint);
    advance(MOMENT);
    release(stagePoint);
}

// A finger that has left the screen points at nothing.
void Player::release(Point stagePoint) {
    _application->pointer().release(stagePoint);
    if (AppInfo::isMobile())
        _application->pointer().leave();
    step(MOMENT);
}

void Player::hover(const std::string& path) {
    centreOf(path);
    hover(aimAt(get(path), path));
}

void Player::hover(Point stagePoint) {
    _application->pointer().move(stagePoint);
    if (AppInfo::isMobile()) {
        _application->pointer().press(stagePoint);
        advance(LONG_PRESS);
        release(stagePoint);
    }
    step(2 * MOMENT);
}

void Player::drag(const std::string& from, const std::string& to) {
    const Point end = centreOf(to);
    drag(aimAt(get(from), from), end);
}

void Player::drag(Point from, Point to) {
    constexpr int MOVES = 8;
    Pointer& pointer = _application->pointer();
    pointer.move(from);
    advance(MOMENT);
    pointer.press(from);
    for (int i = 1; i <= MOVES; ++i) {
        advance(MOMENT);
        pointer.move({from.x + (to.x - from.x) * i / MOVES, from.y + (to.y - from.y) * i / MOVES});
    }
    step(2 * MOMENT);
    release(to);
}

void Player::wheel(const std::string& path, int notches) {
    _application->pointer().wheel(centreOf(path), notches);
    step(MOMENT);
}

void Player::type(const std::string& path, const std::string& text) {
    press(path);
    get<TextField>(path).selectAll();
    if (text.empty())
        key(SDLK_BACKSPACE);
    type(text);
}

// One event for each character, as a keyboard sends them.
void Player::type(const std::string& text) {
    for (std::size_t at = 0; at < text.size();) {
        SDL_Event event{};
        event.type = SDL_TEXTINPUT;
        int length = 0;
        do
            event.text.text[length++] = text[at++];
        while (length < 4 && (text[at] & 0xc0) == 0x80);
        SDL_PushEvent(&event);
    }
    step(MOMENT);
}

void Player::hold(SDL_Keycode code, double seconds) {
    pushKey(SDL_KEYDOWN, code);
    advance(seconds);
    pushKey(SDL_KEYUP, code);
    step(seconds);
}

void Player::advance(double seconds) {
    _application->advanceBy(seconds * 1000, [this] { deliver(_world); });
}

void Player::step(double seconds) {
    advance(seconds);
    if (_options.drawsSteps)
        render();
}

bool Player::stepUntil(const std::function<bool()>& condition, double seconds) {
    if (condition())
        return true;
    bool holds = false;
    for (double passed = 0; passed < seconds && !holds; passed += 0.1) {
        advance(0.1);
        holds = condition();
    }
    if (_options.drawsSteps)
        render();
    return holds;
}

// Drawing is most of the cost of a test, so only the last frame of each step is drawn.
void Player::render() {
    Stage& stage = _application->stage();
    _application->renderer().drawStage(stage, stage.stageWidth(), stage.stageHeight());
}

void Player::draw(const std::filesystem::path& png) {
    render();
    if (!writeFileSafely(png, encodePng(_application->renderer().readBack())))
        throw std::runtime_error("cannot write " + png.string());
}
