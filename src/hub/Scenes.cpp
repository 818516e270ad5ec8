#include "hub/Scenes.h"

#include <algorithm>
#include <ranges>

#include "Main.h"
#include "dalcs/GameDALC.h"
#include "hub/Hud.h"
#include "hub/Project.h"
#include "model/assets/Asset.h"
#include "model/audio/AudioManager.h"
#include "model/utility/Memory.h"
#include "runtime/base/ClassName.h"
#include "runtime/platform/Log.h"
#include "server/ErrorCode.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/game/TransitionScreen.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstanceMovement.h"
#include "ui/instance/RoomMode.h"

Scenes::Scenes(Project& hub) : _hub(hub) {}
Scenes::~Scenes() = default;

void Scenes::created() {
    GameDALC::addEventListener(GameDALC::ENTER_INSTANCE, this, &Scenes::onEnterInstance);
    DialogManager::DISPATCHER().addEventListener(Event::CHANGE, this, &Scenes::awaitScene);
    awaitScene();
}

// The server may be waiting for the player's answer to a dialog.
void Scenes::awaitScene() {
    if (current() || _changes > 0 || DialogManager::blocksGame())
        _noScene.stop();
    else
        _noScene.start();
}

GameScreen* Scenes::latest(Place place) const {
    const auto found = std::ranges::find(_scenes | std::views::reverse, place, &Held::place);
    return found == _scenes.rend() ? nullptr : found->screen.get();
}

Instance* Scenes::instance() const {
    const auto found = std::ranges::find(_scenes, INSTANCE, &Held::place);
    return found != _scenes.end() && found->shown ? static_cast<Instance*>(found->screen.get()) : nullptr;
}

Instance* Scenes::shownRoom() const {
    return instance() == current() ? instance() : nullptr;
}

const Scenes::Held* Scenes::top() const {
    const auto found = std::ranges::find(_scenes | std::views::reverse, true, &Held::shown);
    return found == _scenes.rend() ? nullptr : &*found;
}

GameScreen* Scenes::current() const {
    return top() ? top()->screen.get() : nullptr;
}

Scenes::Place Scenes::currentPlace() const {
    return top() ? top()->place : INSTANCE;
}

void Scenes::onEnterInstance(const DALCEvent& event) {
    if (event.message.has(wire::ERROR_CODE))
        return refuse(event.message.get(wire::ERROR_CODE));
    const Ref<Instance> instance = Instance::fromMessage(event.message);
    if (!instance)
        return refuse(ErrorCode::ROOM_NOT_AVAILABLE);
    enter({INSTANCE, instance, instance->getAssets(), instance->instanceRef->getMusicRef()});
}

void Scenes::refuse(int errorCode) {
    DialogManager::hideLoading();
    awaitScene();  // not every code has a dialog
    showErrorCode(errorCode);
}

void Scenes::enter(const Scene& scene) {
    trace("scene: " + className(*scene.screen) + " comes");
    for (const Held& below : _scenes)
        if (below.place < scene.place && below.onCovered)
            below.onCovered();
    _scenes.insert(std::ranges::upper_bound(_scenes, scene.place, {}, &Held::place), Held{scene});
    playMusic();
    ++_changes;
    // Windows belong to a room, and stay when another room comes.
    if (scene.place != INSTANCE)
        DialogManager::clearDialogs(DialogManager::Clear::SCENE);
    cover(scene, [this, place = scene.place, screen = scene.screen] {
        // A late answer may have opened one since.
        if (place != INSTANCE)
            DialogManager::clearDialogs(DialogManager::Clear::WINDOW);
        discard([=](const Held& each) {
            return each.shown && (each.place == place || (place == DUNGEON && each.place == INSTANCE));
        });
        std::ranges::find(_scenes, screen, &Held::screen)->shown = true;
        show();
    });
}

void Scenes::leave(const GameScreen& screen, std::function<void()> left, std::function<void()> settled) {
    const auto scene = std::ranges::find(_scenes, &screen, [](const Held& each) { return each.screen.get(); });
    if (scene == _scenes.end())
        return;
    trace("scene: " + className(screen) + " ends");
    ++_changes;
    cover({scene->place, scene->screen}, [=, this, gone = scene->screen] {
        discard([&](const Held& each) { return each.screen == gone; });
        show();
        if (settled)
            _settled.push_back(settled);
        if (left)
            left();
    });
}

// A change that is cut short by another one happens at once, so none is ever lost.
void Scenes::cover(const Scene& scene, std::function<void()> change) {
    _noScene.stop();
    const auto toggle = [this, change = std::move(change)] {
        setRoomMode(RoomMode::NONE);
        change();
    };
    DialogManager::showTransition(
        make<TransitionScreen>(TransitionScreen::Options{.owner = this,
                                                         .onToggle = toggle,
                                                         .onComplete = [this, place = scene.place] { settle(place); },
                                                         .assets = scene.assets},
                               scene.cover));
}

void Scenes::settle(Place place) {
    if (--_changes > 0)
        return;
    // The music carries over from room to room.
    if (place != INSTANCE)
        Util::runGarbageCollection();
    std::vector<std::function<void()>> calls = std::exchange(_settled, {});
    for (Held& scene : _scenes)
        if (scene.screen == current() && !std::exchange(scene.told, true) && scene.onTop)
            calls.insert(calls.begin(), scene.onTop);
    for (const auto& call : calls)
        call();
    awaitScene();
}

void Scenes::discard(const std::function<bool(const Held&)>& which) {
    std::vector<Ref<GameScreen>> gone;
    std::erase_if(_scenes, [&](const Held& scene) {
        const bool goes = which(scene);
        if (goes)
            gone.push_back(scene.screen);
        return goes;
    });
    for (const Ref<GameScreen>& screen : gone | std::views::reverse) {
        screen->removeFromParent();
        screen->clear();
    }
}

void Scenes::show() {
    for (Held& scene : _scenes)
        if (scene.shown && scene.screen != current()) {
            scene.screen->removeFromParent();
            scene.told = false;
        }
    if (current() && !current()->parent()) {
        trace("scene: " + className(*current()) + " is shown");
        _hub.addChildAt(current(), 0);
    }
    playMusic();
    Main::hideBackground();
    updateHud();
    if (current() != instance())
        return;
    if (const int type = std::exchange(_autoTravelType, -1); type >= 0 && instance())
        instance()->movement->moveToObjectRefType(type, InstanceMovement::ANY);
}

// A scene that comes below another one is not heard before it is seen.
void Scenes::playMusic() {
    if (_scenes.empty() || _heard.get() == _scenes.back().screen)
        return;
    _heard = _scenes.back().screen;
    AudioManager::playMusic(_scenes.back().music, true, true, _scenes.back().musicPosition);
}

void Scenes::pauseMusic() {
    if (!_scenes.empty())
        _scenes.back().musicPosition = AudioManager::getMusicPosition();
    AudioManager::stopMusic();
}

void Scenes::resumeMusic() {
    _heard = {};
    playMusic();
}

void Scenes::clear() {
    cancelCallbacks(this);
    _noScene.stop();
    _settled.clear();
    discard([](const Held&) { return true; });
}

Scenes* scenes() {
    return Main::PROJECT() ? Main::PROJECT()->scenes() : nullptr;
}
