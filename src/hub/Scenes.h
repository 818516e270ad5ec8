// The current scenes: a shared room, a dungeon, a battle. The server decides which to enter; a scene appears behind a
// transition, once its art has loaded.
//
// A battle hides what lies below it until it is over. A dungeon ends the room from which it was entered.
#pragma once

#include <functional>

#include "model/assets/Asset.h"
#include "model/music/MusicBook.h"
#include "runtime/base/Object.h"
#include "ui/dialog/Loading.h"
#include "ui/game/GameScreen.h"

class DALCEvent;
class Instance;
class Project;

class Scenes : public Object {
public:
    // Owned by the hub for the length of a login. Scenes are drawn below the hub's other children.
    explicit Scenes(Project& hub);
    ~Scenes() override;

    // From bottom to top; only the topmost existing scene is visible.
    enum Place { INSTANCE, DUNGEON, BATTLE };

    // A scene with what it wants to be told. Its calls end with it.
    struct Scene {
        Place place;
        Ref<GameScreen> screen;
        // What must load before it can be shown.
        std::vector<Ref<Asset>> assets = {};
        // Plays while nothing is above the scene, from its announcement on; null for silence.
        Ref<MusicRef> music = {};
        // A scene above this one has been announced.
        std::function<void()> onCovered = {};
        // Nothing is above the scene any more, and no transition covers it: it begins or goes on.
        std::function<void()> onTop = {};
        // The picture that its transition covers the screen with.
        const char* cover = "show/cover";
    };

    // Shows a scene as soon as its assets have loaded, replacing the one at that place.
    void enter(const Scene& scene);
    // Ends a scene and shows the one below it again. `left` is called behind the closed cover, `settled` when no
    // transition is left; another scene may have come before either.
    void leave(const GameScreen& screen, std::function<void()> left = {}, std::function<void()> settled = {});
    // Tells the player that a scene cannot be entered.
    void refuse(int errorCode);

    // The scene that was announced last for a place, also while it waits behind its transition; null without one.
    GameScreen* latest(Place place) const;
    // The room, visible or not; null in a dungeon.
    Instance* instance() const;
    // The room while nothing hides it; null under a battle.
    Instance* shownRoom() const;
    // The visible scene; null before the first.
    GameScreen* current() const;
    // Its place; INSTANCE before the first.
    Place currentPlace() const;

    // Silences the topmost scene, whose music goes on from here when it is resumed or the scene is on top again.
    void pauseMusic();
    void resumeMusic();

    // Walks the player to an object of this InstanceObjectRef type after entering the next room.
    void setAutoTravelType(int type) { _autoTravelType = type; }

    // Removes all scenes, pending ones included.
    void clear();

private:
    struct Held : Scene {
        // Whether its transition has brought it in, and whether it knows that it is on top.
        bool shown = false, told = false;
        // Where its music begins, in milliseconds.
        double musicPosition = 0;
    };

    void created() override;
    void onEnterInstance(const DALCEvent& event);
    void awaitScene();

    void cover(const Scene& scene, std::function<void()> change);
    void settle(Place place);
    void discard(const std::function<bool(const Held&)>& which);
    void show();
    void playMusic();
    const Held* top() const;

    Project& _hub;
    // From bottom to top, at the same place in the order of their announcement.
    std::vector<Held> _scenes;
    // The number of transitions that have not gone yet, and the calls that wait for the last one.
    int _changes = 0;
    std::vector<std::function<void()>> _settled;
    // The scene whose music was started last.
    Weak<GameScreen> _heard;
    int _autoTravelType = -1;
    // Covers the screen while there is no scene and none has been announced.
    Loading _noScene;
};

// The scenes of the logged-in game; null before the login and after the logout.
Scenes* scenes();
