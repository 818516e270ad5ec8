#include "hub/Scenes.h"

#include <algorithm>
#include <ranges>

#include "Main.h"
#include "dalcs/GameDALC.h"
#include "extensions/ServerExtension.h"
#include "hub/Hud.h"
#include "hub/Project.h"
#include "hub/RoomMode.h"
#include "model/assets/Asset.h"
#include "model/audio/AudioManager.h"
#include "model/language/ErrorMessage.h"
#include "model/music/MusicBook.h"
#include "model/utility/Memory.h"
#include "server/ErrorCode.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/game/TransitionScreen.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstanceMovement.h"

void Scenes::created() {
    GameDALC::addEventListener(GameDALC::ENTER_INSTANCE, this, &Scenes::onEnterInstance);
    DialogManager::DISPATCHER().addEventListener(Event::CHANGE, this, &Scenes::awaitFirstScene);
    awaitFirstScene();
}

// The server may be waiting for the player's answer to a dialog.
void Scenes::awaitFirstScene() {
    if (_announced || DialogManager::hasPopup())
        _firstScene.stop();
    else
        _firstScene.start();
}

Instance* Scenes::instance() const {
    return static_cast<Instance*>(_scenes[INSTANCE].get());
}

GameScreen* Scenes::current() const {
    const auto top = std::ranges::find_if(_scenes | std::views::reverse, [](const auto& scene) { return bool(scene); });
    return top == _scenes.rend() ? nullptr : top->get();
}

Scenes::Place Scenes::currentPlace() const {
    return _scenes[BATTLE] ? BATTLE : _scenes[DUNGEON] ? DUNGEON : INSTANCE;
}

void Scenes::onEnterInstance(const DALCEvent& event) {
    if (event.message.has(wire::ERROR_CODE))
        return refuse(event.message.get(wire::ERROR_CODE));
    const Ref<Instance> instance = Instance::fromMessage(event.message);
    if (!instance)
        return refuse(ErrorCode::ROOM_NOT_AVAILABLE);
    AudioManager::playMusic(instance->instanceRef->getMusicRef());
    enter(INSTANCE, instance, instance->getAssets());
}

// With no scene shown or pending, the only way on is back to the start screen.
void Scenes::refuse(int errorCode) {
    if (current() || DialogManager::find<TransitionScreen>())
        showErrorCode(errorCode);
    else
        ServerExtension::disconnect({.error = ErrorCode::getErrorMessage(errorCode)});
}

void Scenes::enter(Place place, const Ref<GameScreen>& scene, const std::vector<Ref<Asset>>& assets,
                   const Steps& steps) {
    _coming.push_back(scene);
    // Windows belong to a room, and stay when another room comes.
    if (place != INSTANCE)
        DialogManager::clearDialogs({.removeChat = false, .scrollOut = true});
    change(
        place,
        [this, place, scene] {
            discard(place);
            if (place == DUNGEON)
                discard(INSTANCE);
            _scenes[place] = scene;
            std::erase(_coming, scene);
        },
        assets, steps);
}

void Scenes::leave(Place place, const Steps& steps) {
    change(
        place,
        [this, place] {
            discard(place);
            if (instance() && current() == instance())
                AudioManager::playMusic(instance()->instanceRef->getMusicRef());
        },
        {}, steps);
}

// A change that is cut short by another one happens at once, so none is ever lost.
void Scenes::change(Place place, std::function<void()> change, const std::vector<Ref<Asset>>& assets,
                    const Steps& steps) {
    _announced = true;
    _firstScene.stop();
    const auto toggle = [this, change = std::move(change), owner = Tie(steps.owner), swapped = steps.swapped] {
        setRoomMode(RoomMode::NONE);
        change();
        show();
        if (swapped && owner.holds())
            swapped();
    };
    // The music carries over from room to room.
    const auto complete = [place, owner = Tie(steps.owner), done = steps.done] {
        if (place != INSTANCE)
            Util::runGarbageCollection();
        if (done && owner.holds())
            done();
    };
    DialogManager::showTransition(make<TransitionScreen>(
        TransitionScreen::Options{.owner = this, .onToggle = toggle, .onComplete = complete, .assets = assets},
        steps.cover));
}

void Scenes::discard(Place place) {
    if (const Ref<GameScreen> scene = std::exchange(_scenes[place], nullptr)) {
        scene->removeFromParent();
        scene->clear();
    }
}

void Scenes::show() {
    for (const Ref<GameScreen>& scene : _scenes)
        if (scene && scene != current())
            scene->removeFromParent();
    if (current() && !current()->parent())
        _hub.addChildAt(current(), 0);
    Main::hideBackground();
    updateHud();
    if (current() != instance())
        return;
    if (const int type = std::exchange(_autoTravelType, -1); type >= 0 && instance())
        instance()->movement->moveToObjectRefType(type, InstanceMovement::ANY);
}

void Scenes::clear() {
    cancelCallbacks(this);
    _firstScene.stop();
    for (const Ref<GameScreen>& scene : std::exchange(_coming, {}))
        scene->clear();
    for (int place = PLACES - 1; place >= 0; --place)
        discard(Place(place));
}

Scenes* scenes() {
    return Main::PROJECT() ? Main::PROJECT()->scenes() : nullptr;
}
