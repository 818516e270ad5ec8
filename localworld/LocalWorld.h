// A world on this machine, for playing and testing: a web server and a game server on loopback addresses. It keeps its
// state only if it is given a file.
//
// It works while the program runs MessageStream::run() and Timers::run(), as every program's loop does.
#pragma once

#include <map>
#include <memory>
#include <string>

#include "localworld/Faults.h"
#include "localworld/Tables.h"

class SaveFile;
class PublisherService;
class WebServer;

namespace world {
class GameServer;
}

class LocalWorld {
public:
    explicit LocalWorld(Tables tables = Tables());
    ~LocalWorld();

    struct Options {
        // Where the world is saved; empty to keep nothing.
        std::filesystem::path file = {};
        // Sets a saved world aside and begins a new one.
        bool afresh = false;
        // Of the world's random numbers; 0 for the default.
        unsigned seed = 0;
    };

    void start();
    void start(const Options& options);
    // Saves, and ends all connections.
    void stop();
    // Writes the file, if there is one and anything has changed.
    void save();

    // The start parameters with which a client finds this world.
    std::map<std::string, std::string> startParameters() const;

    Faults& faults() { return _faults; }
    WebServer& web() { return *_web; }
    bool delaysDownload() const;
    PublisherService& publisher() { return *_publisher; }
    world::GameServer& game() { return *_game; }

private:
    void load(const Options& options);

    Tables _tables;
    std::unique_ptr<SaveFile> _file;
    Faults _faults;
    std::unique_ptr<PublisherService> _publisher;
    std::unique_ptr<WebServer> _web;
    std::unique_ptr<world::GameServer> _game;
};
