// The local world's console: commands that push messages, change players and inject faults.
#pragma once

#include <string>

class LocalWorld;

class Console {
public:
    explicit Console(LocalWorld& world) : _world(world) {}

    // Runs a command line and returns its output.
    std::string execute(const std::string& line);

private:
    LocalWorld& _world;
};
