// The current scenes: a shared room, a dungeon, a battle. The server decides which to enter; a scene appears behind a
// transition, once its art has loaded.
//
// A battle hides what lies below it until it is over. A dungeon ends the room from which it was entered.
#pragma once

#include <array>
#include <functional>

#include "extensions/Timeout.h"
#include "runtime/base/Object.h"
#include "ui/game/GameScreen.h"

class Asset;
class DALCEvent;
class Instance;
class Project;

class Scenes : public Object {
public:
    // Owned by the hub for the length of a login. Scenes are drawn below the hub's other children.
    explicit Scenes(Project& hub) : _hub(hub) {}

    // From bottom to top; only the topmost existing scene is visible.
    enum Place { INSTANCE, DUNGEON, BATTLE, PLACES };

    // What else happens in a change of scene. Both calls end with `owner`.
    struct Steps {
        Object* owner;
        // Behind the closed cover, after the swap; and when the transition has gone.
        std::function<void()> swapped = {}, done = {};
        // The picture that the transition covers the screen with.
        const char* cover = "show/cover";
    };

    // Shows a scene as soon as its assets have loaded, replacing the one at that place.
    void enter(Place place, const Ref<GameScreen>& scene, const std::vector<Ref<Asset>>& assets,
               const Steps& steps = {nullptr, {}, {}, "show/cover"});
    // Ends a scene and shows the one below it again.
    void leave(Place place, const Steps& steps = {nullptr, {}, {}, "show/cover"});
    // Tells the player that a scene cannot be entered.
    void refuse(int errorCode);

    // The room, visible or not; null in a dungeon.
    Instance* instance() const;
    // The visible scene; null before the first.
    GameScreen* current() const;
    // Its place; INSTANCE before the first.
    Place currentPlace() const;

    // Walks the player to an object of this InstanceObjectRef type after entering the next room.
    void setAutoTravelType(int type) { _autoTravelType = type; }

    // Removes all scenes, pending ones included.
    void clear();

private:
    void created() override;
    void onEnterInstance(const DALCEvent& event);
    void awaitFirstScene();

    void change(Place place, std::function<void()> change, const std::vector<Ref<Asset>>& assets, const Steps& steps);
    void discard(Place place);
    void show();

    Project& _hub;
    std::array<Ref<GameScreen>, PLACES> _scenes;
    // Scenes that still wait behind their transition.
    std::vector<Ref<GameScreen>> _coming;
    int _autoTravelType = -1;
    // Runs from the login until the first scene is announced.
    Timeout _firstScene;
    bool _announced = false;
};

// The scenes of the logged-in game; null before the login and after the logout.
Scenes* scenes();
