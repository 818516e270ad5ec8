#include "tools/player/Player.h"

#include <SDL_events.h>
#include <cxxabi.h>

#include <stdexcept>
#include <typeinfo>

#include "model/platform/AppInfo.h"
#include "model/utility/SaveState.h"
#include "runtime/display/ImageFile.h"
#include "runtime/render/Renderer.h"
#include "runtime/storage/Storage.h"
#include "runtime/text/TextField.h"
#include "runtime/time/PropertyTween.h"

namespace {

std::string className(const DisplayObject& object) {
    int status = 0;
    char* name = abi::__cxa_demangle(typeid(object).name(), nullptr, nullptr, &status);
    std::string result = name ? name : "";
    std::free(name);
    return result;
}

// Goes from the front to the back, as a player looks.
DisplayObject* findBelow(const Sprite& parent, const std::string& path) {
    const std::size_t slash = path.find('/');
    const std::string name = path.substr(0, slash);
    for (int i = parent.childCount() - 1; i >= 0; --i) {
        DisplayObject* child = parent.childAt(i);
        if (!child->visible())
            continue;
        const auto* container = dynamic_cast<Sprite*>(child);
        if (child->name() == name || className(*child) == name) {
            if (slash == path.npos)
                return child;
            if (DisplayObject* found = container ? findBelow(*container, path.substr(slash + 1)) : nullptr)
                return found;
        }
        if (DisplayObject* found = container ? findBelow(*container, path) : nullptr)
            return found;
    }
    return nullptr;
}

}  // namespace

Player::Player(LocalWorld& world) : Player(world, Options()) {}

Player::Player(LocalWorld& world, const Options& options) {
    std::map<std::string, std::string> parameters = options.parameters;
    parameters.merge(world.startParameters());
    AppInfo::clear();
    AppInfo::init(parameters, "Test");
    if (!options.keepSettings)
        saveState().clear();
    saveState().setLanguage(options.language);
    saveState().setLogosDisabled(!options.logos);
    _application = std::make_unique<Application>(Application::Options{
        .width = options.width, .height = options.height, .offscreen = true, .steppedTime = true, .sound = false});
    _root = make<Main>(&_application->stage());
    _application->stage().addChild(_root);
    _root->start();
}

Player::~Player() {
    _root->removeFromParent();
    _root = nullptr;
}

DisplayObject* Player::find(const std::string& path) const {
    return findBelow(*_root, path);
}

bool Player::see(const std::string& path, double seconds) {
    return until([&] { return find(path); }, seconds);
}

DisplayObject& Player::get(const std::string& path) {
    if (!see(path))
        throw std::runtime_error("there is no " + path);
    return *find(path);
}

std::string Player::text(const std::string& path) {
    return dynamic_cast<TextField&>(get(path)).text();
}

void Player::press(const std::string& path) {
    get(path);
    // Windows begin to slide after a frame. Whatever slides is let come to rest.
    step(0.04);
    until([] { return !PropertyTween::anyRunning(); }, 2);
    DisplayObject& object = get(path);
    const Rectangle bounds = object.boundsIn(_application->stage());
    const Point middle{bounds.x + bounds.width / 2, bounds.y + bounds.height / 2};
    const DisplayObject* target = _application->pointer().target(middle);
    const DisplayObject* above = target;
    while (above && above != &object)
        above = above->parent();
    if (!above)
        throw std::runtime_error(path + " lies under " + (target ? className(*target) : "nothing"));
    press(middle);
}

void Player::press(Point stagePoint) {
    _application->pointer().move(stagePoint);
    step(0.04);
    _application->pointer().press(stagePoint);
    step(0.04);
    _application->pointer().release(stagePoint);
    step(0.04);
}

void Player::type(const std::string& path, const std::string& text) {
    press(path);
    dynamic_cast<TextField&>(get(path)).selectAll();
    for (char character : text) {
        SDL_Event event{};
        event.type = SDL_TEXTINPUT;
        event.text.text[0] = character;
        SDL_PushEvent(&event);
    }
    step(0.04);
}

void Player::hold(SDL_Keycode code, double seconds) {
    for (std::uint32_t type : {SDL_KEYDOWN, SDL_KEYUP}) {
        SDL_Event event{};
        event.type = type;
        event.key.keysym.sym = code;
        SDL_PushEvent(&event);
        step(seconds);
    }
}

void Player::draw(const std::filesystem::path& png) {
    Stage& stage = _application->stage();
    _application->renderer().drawStage(stage, stage.stageWidth(), stage.stageHeight());
    if (!writeFileSafely(png, encodePng(_application->renderer().readBack())))
        throw std::runtime_error("cannot write " + png.string());
}
