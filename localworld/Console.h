// What one can tell the local world while it runs: to push something to the players, to change them, and to let things
// go wrong.
#pragma once

#include <string>

class LocalWorld;

class Console {
public:
    explicit Console(LocalWorld& world) : _world(world) {}

    // Gives what is to be shown.
    std::string execute(const std::string& line);

private:
    LocalWorld& _world;
};
