// A world on this machine, to play and test in: the web server with its files, and the game server. It listens to this
// machine only, and forgets everything when it ends.
//
// It works while the program runs MessageStream::run() and Timers::run(), as every program's loop does.
#pragma once

#include <map>
#include <memory>
#include <string>

#include "localworld/Faults.h"
#include "localworld/Tables.h"

class WebServer;

namespace world {
class GameServer;
}

class LocalWorld {
public:
    explicit LocalWorld(Tables tables = Tables());
    ~LocalWorld();

    void start();
    void stop();

    // What the client has to be told to find this world, by the names of its start parameters.
    std::map<std::string, std::string> startParameters() const;

    Faults& faults() { return _faults; }
    WebServer& web() { return *_web; }
    world::GameServer& game() { return *_game; }

private:
    const Tables _tables;
    Faults _faults;
    std::unique_ptr<WebServer> _web;
    std::unique_ptr<world::GameServer> _game;
};
