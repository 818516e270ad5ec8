// What the player sees of the game: a room that players share, a dungeon or a battle. The server decides which; its
// scenes come from behind a transition, when all their art is there.
//
// A battle hides what lies below it until it is over. A dungeon ends the room from which it was entered.
#pragma once

#include <array>
#include <functional>

#include "runtime/base/Object.h"

class Asset;
class DALCEvent;
class GameScreen;
class Instance;
class Project;

class Scenes : public Object {
public:
    // The hub holds it from a login to its end, and shows the scenes below all that it shows itself.
    explicit Scenes(Project& hub) : _hub(hub) {}

    // Each may be held without being seen.
    Instance* instance() const;
    // The one that is seen; nothing before the first.
    GameScreen* current() const;

    // Sends the player to an object of a type, of InstanceObjectRef, as soon as he has entered the next room.
    void setAutoTravelType(int type) { _autoTravelType = type; }

    // Ends them all, and those that were about to come.
    void clear();

private:
    // From the bottom to the top.
    enum Place { INSTANCE, DUNGEON, BATTLE, PLACES };

    void created() override;
    void onEnterInstance(const DALCEvent& event);
    void refuse(int errorCode);

    void enter(Place place, const Ref<GameScreen>& scene, const std::vector<Ref<Asset>>& assets);
    void set(Place place, const Ref<GameScreen>& scene);
    void discard(Place place);

    Project& _hub;
    std::array<Ref<GameScreen>, PLACES> _scenes;
    int _autoTravelType = -1;
};
