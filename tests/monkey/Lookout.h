// The monkey's eyes: finds what can be pressed, and keeps a record of the screens that it has met.
#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "ui/game/GameScreen.h"

class Instance;

struct Pressable {
    Weak<DisplayObject> object;
    // "Screen/name", for the log.
    std::string path;
    Point point;
};

class Lookout {
public:
    // Returns everything that listens for the pointer and can be reached by it. `seed` varies the points.
    std::vector<Pressable> look(unsigned seed);
    // The classes of which two windows are open.
    static std::vector<std::string> doubledWindows();
    // The scene and the open windows, in one line.
    static std::string situation();
    // After the game has ended: the classes of screens that are still alive, held by a cycle or a global.
    std::vector<std::string> takeSurvivors();

    // The classes of all screens that have been visible.
    const std::set<std::string>& seen() const { return _seen; }

private:
    void walk(const Sprite& parent, const std::string& owner, unsigned seed, std::vector<Pressable>& found);

    std::map<const GameScreen*, Weak<GameScreen>> _screens;
    std::set<std::string> _seen;
};

// The visible room, dungeon or battle; null if there is none.
GameScreen* currentScene();
// The room that the player can walk about in. Null while a window covers it, and in dungeons and battles.
Instance* openRoom();
